/*
 * Feeds lists of servers to the login screen and checks which are taken, and which server is then
 * chosen. Table writes the parsed servers, the text set and the default into one line, so a single
 * comparison covers all that a list may change.
 */
#include <fmt/format.h>
#include <set>

#include "core/Failure.h"
#include "core/RecordStore.h"
#include "core/UiTexts.h"
#include "screens/login/LoginScreen.h"
#include "tests/support/ClientTest.h"

namespace {

using Login = LoginScreen;

class ServerListTest : public ClientTest {
protected:
    static std::string Table() {
        std::string table;
        for (const auto &[name, host, port, region] : Login::servers)
            table += fmt::format("{}={}:{}/{} ", name, host, port, region);
        return table + fmt::format("{} {}", UiTexts::currentTextSet, Login::defaultServer);
    }
};

TEST_F(ServerListTest, OnlyAWholeListReplacesTheTable) {
    // Servers are name:host:port:region, and two numbers end the list. Blanks around a part and
    // anything after the region are ignored. Ports 1 and 65535 pass, 0 and 65536 don't; neither do
    // the regions 3 and -1, an empty entry or a missing last number.
    const struct {
        const char *text, *table;  // no table: the list is refused
    } lists[] = {
        {"Mai:127.0.0.1:3636:0,0,0", "Mai=127.0.0.1:3636/0 0 0"},
        {" Sao Mai : a.b : 1 : 0 ,\tHôm:c:65535:2:more\n, 2 , -1 \n", "Sao Mai=a.b:1/0 Hôm=c:65535/2 2 -1"},
        {""},
        {"0,0"},
        {"Mai:a:1:0,,0,0"},
        {"Mai:a:1,0,0"},
        {"Mai:a:1:0,Hôm:b:0:0,0,0"},
        {"Mai:a:1:0,Hôm:b:65536:0,0,0"},
        {"Mai:a:1:0,Hôm:b:one:0,0,0"},
        {"Mai:a:1:3,0,0"},
        {"Mai:a:1:-1,0,0"},
        {"Mai:a:1:0,0,x"},
        {"Mai:a:1:0,Hôm:b:1:0"},
    };
    // Holds the last table that was taken. A refused list must leave all of it as it was, even if
    // its first server was good.
    std::string table = Table();
    for (const auto &list : lists) {
        SCOPED_TRACE(list.text);
        if (list.table) {
            table = list.table;
            Login::FillServerTable(list.text);
        } else {
            EXPECT_THROW(Login::FillServerTable(list.text), Failure);
        }
        EXPECT_EQ(Table(), table);
    }
}

// Earlier versions saved the row alone.
TEST_F(ServerListTest, TheSavedServerComesBeforeTheDefaultAndThatBeforeTheRegion) {
    const std::string servers = "A:127.0.0.1:1:1,B:127.0.0.1:2:0,C:127.0.0.1:40000:1,";
    // The ending is the region and the default row. With nothing saved, "1,-1" allows rows 0 and
    // 2, which have region 1; "0,3" names no existing row, so region 0 leads to row 1; no server
    // has region 2, so any row will do.
    const struct {
        int saved;
        const char *ending;
        std::set<int> possible;
    } choices[] = {
        {-1, "1,-1", {0, 2}}, {-1, "1,1", {1}}, {-1, "0,3", {1}},   {-1, "2,-1", {0, 1, 2}},
        {2, "0,0", {2}},      {5, "0,0", {0}},  {5, "1,9", {0, 2}}, {-2, "0,-1", {1}},
    };
    for (const auto &choice : choices) {
        SCOPED_TRACE(fmt::format("{}, saved {}", choice.ending, choice.saved));
        // Where several rows are possible one try says little, so each choice is made eight times
        // from a clean start.
        for (int i = 0; i < 8; ++i) {
            RecordStore::DeleteAll();
            RecordStore::SaveInt("svselect", choice.saved);
            Login::selectedServer = {};
            Login::ParseServerList(servers + choice.ending);
            const int row = RecordStore::LoadInt("svselect");
            EXPECT_TRUE(choice.possible.contains(row)) << row;
            EXPECT_EQ(LoginScreen::selectedServer.port, Login::servers[row].port);
            EXPECT_EQ(UiTexts::currentTextSet, Login::servers[row].region);
        }
    }
}

}  // namespace
