/*
 * Drives the exchange of game data at login, with the client and a practice server in one process.
 * The server tells its versions, the client sends requests, and a loop answers them until nothing
 * more is asked. The requests, joined into one string, show whether the client took its tables
 * from stored records or had to fetch them. Records outlive a login, so several logins in one test
 * build on each other.
 */
#include <sstream>

#include "actors/AuraCharacter.h"
#include "actors/Monster.h"
#include "actors/Templates.h"
#include "actors/items/ItemTemplateTable.h"
#include "actors/skills/SkillTable.h"
#include "core/RecordStore.h"
#include "practice/server/Answers.h"
#include "practice/server/World.h"
#include "screens/login/LoginScreen.h"
#include "tests/support/CanvasTest.h"
#include "ui/Dialogs.h"

namespace {

// The client logs in at the practice server, which answers at once, and may damage what it sends.
class DataPhaseTest : public CanvasTest {
protected:
    // What the client asks for before it is ready, and from then on.
    std::string LogIn() {
        practice::SendVersions(server);
        return Answered();
    }
    std::string Answered() {
        std::string asked;
        // Answers queued in the last pass are delivered before the next request is read, because
        // they may be what makes the client send it. The loop ends when a delivery brings no
        // further request.
        for (std::string request; server.Deliver(), std::getline(Requests(), request);) {
            asked += (asked.empty() ? "" : ", ") + request;
            Answer(request);
        }
        return asked;
    }

    // From now on, so many of these answers are cut in half.
    static constexpr int any = -1;
    void Damage(int command, int kind, int times) { server.damage = {command, kind, times}; }

private:
    struct Server : practice::Client {
        Server() : Client(true) {}
        void Write(const std::string &) const override {}
        void Send(int command, const practice::Payload &payload) override {
            Bytes bytes = payload.GetBytes();
            // With any, the first byte is not looked at. Otherwise it is the kind that has to
            // match.
            const bool isMeant = command == damage.command && (damage.kind == any || bytes[0] == damage.kind);
            // The count goes down for matching answers alone, since the left side is tested first.
            // With times at 1, the first match is halved and the second goes out whole.
            if (isMeant && damage.times-- > 0) bytes.resize(bytes.size() / 2);
            answers.push_back({command, std::move(bytes)});
        }
        void Deliver() {
            // The queue is emptied before the first answer is handled, so each is delivered once,
            // and whatever is queued meanwhile waits for the next call.
            for (const Heard &answer : std::exchange(answers, {})) Receive(answer.command, answer.payload);
        }

        struct {
            int command, kind, times;
        } damage{};
        std::vector<Heard> answers;
    } server;

    std::istream &Requests() {
        // New requests are fetched when the old ones are used up. Replacing the stream also clears
        // its end-of-file state, which would otherwise stop later reads.
        if (requests.peek() == EOF) requests = std::istringstream(sent.Take());
        return requests;
    }
    std::istringstream requests;

    void Answer(const std::string &request) {
        MessageReader nothing{Bytes()};
        if (request == "-87:") practice::SendFigures(world, server, nothing);
        if (request == "-28: 06") practice::SendMapData(world, server, nothing);
        if (request == "-28: 07") practice::SendSkillData(world, server, nothing);
        if (request == "-28: 08") practice::SendItemData(world, server, nothing);
    }
    practice::World world;
};

constexpr const char *all = "-87:, -28: 06, -28: 07, -28: 08, ";
constexpr const char *ready = "-28: 0D, -38:";

TEST_F(DataPhaseTest, FillsEveryTableOnceAndThenFromTheRecords) {
    // The first login finds no records and asks for everything. The second starts with cleared
    // templates but stored records, so the two closing requests are all that remain.
    for (const std::string &asked : {std::string(all) + ready, std::string(ready)}) {
        Monster::templates.clear();
        Templates::partTemplates.clear();
        EXPECT_EQ(LogIn(), asked);
        EXPECT_EQ(AuraCharacter::npcTemplates[5]->id, 5);
        EXPECT_FALSE(Monster::templates.empty());
        EXPECT_FALSE(Templates::partTemplates.empty());
        EXPECT_TRUE(ItemTemplateTable::GetById(0));
        EXPECT_EQ(Templates::skillAnimations.Size(), SkillTable::Size());
    }
}

TEST_F(DataPhaseTest, AsksForWhatIsMissingOrDamaged) {
    ExpectError("QX_part");
    ExpectError("readPart");
    ExpectError("readImage");
    ExpectError("record QX");
    ExpectError("animated heads");
    // Fills all records first, so that each round below damages one of them among whole ones.
    LogIn();
    const struct {
        const char *record;
        const char *asked;
    } damages[] = {
        {"QX_part", "-87:, "},
        {"QX_image", "-87:, "},
        {"QXdataVersion", "-87:, "},
        {"QXmap", "-28: 06, "},
        {"QXmapVersion", "-28: 06, "},
        {"QXskill", "-28: 07, "},
        {"QXskillVersion", "-28: 07, "},
        {"QXitem0", "-28: 08, "},
        {"QXitem1", "-28: 08, "},
        {"QXitem2", "-28: 08, "},
        {"QXitem100", ""},
        {"QXitemVersion", "-28: 08, "},
    };
    for (const auto &[record, asked] : damages) {
        // The copy is taken before the record goes, because the halved and the zeroed versions are
        // made from it.
        const Bytes whole = RecordStore::LoadData(record).value();
        RecordStore::Delete(record);
        EXPECT_EQ(LogIn(), std::string(asked) + ready) << "without " << record;
        RecordStore::SaveData(record, Bytes(whole.begin(), whole.begin() + whole.size() / 2));
        EXPECT_EQ(LogIn(), std::string(asked) + ready) << "half of " << record;
        // The length is right and the content wrong, so a check of the size alone would not
        // notice.
        RecordStore::SaveData(record, Bytes(whole.size()));
        EXPECT_EQ(LogIn(), std::string(asked) + ready) << record << " full of zeros";
    }
}

TEST_F(DataPhaseTest, AsksOnceMoreForDamagedAnswersAndThenGivesUp) {
    ExpectError("game data: ");
    constexpr int figures = -87, data = -28;
    // Damaged once, an answer is asked for again and the login goes on. Damaged twice, it ends the
    // login without the closing requests. That case comes last, since it leaves a dialog open and
    // each round expects none at its start.
    const struct {
        int command, kind, times;
        std::string asked;
    } damages[] = {
        {figures, any, 1, std::string(all) + "-87:, " + ready},
        {data, 6, 1, std::string(all) + "-28: 06, " + ready},
        {data, 7, 1, std::string(all) + "-28: 07, " + ready},
        {data, 8, 1, std::string(all) + "-28: 08, " + ready},
        {data, 7, 2, std::string(all) + "-28: 07"},
    };
    for (const auto &[command, kind, times, asked] : damages) {
        SCOPED_TRACE(fmt::format("{} {} damaged {} times", command, kind, times));
        // With the records of the round before, the client would not ask for everything again.
        RecordStore::DeleteAll();
        EXPECT_FALSE(Dialogs::current);
        Damage(command, kind, times);
        EXPECT_EQ(LogIn(), asked);
    }
    EXPECT_TRUE(Dialogs::current);
    EXPECT_TRUE(LoginScreen::returnRequested);
}

// They come with the download, too, before anybody has logged in.
TEST_F(DataPhaseTest, IsReadyForALoginOnly) {
    RequestService::SendRequestDataUpdate();
    // The figures are answered in full, yet the closing requests of a login must not follow.
    EXPECT_EQ(Answered(), "-87:");
}

}  // namespace
