/*
 * Checks which addresses System::OpenAddress passes to the browser, and in what form. A script
 * named xdg-open stands in for the browser and writes its arguments to a file, which Opened waits
 * for, reads and deletes.
 */
#include <chrono>
#include <cstdlib>
#include <thread>

#include "host/Files.h"
#include "host/System.h"
#include "tests/support/ClientTest.h"

namespace {

using namespace host;

// The browser that the system would start writes down what it was given.
class OpenAddressTest : public ClientTest {
protected:
    // Each argument is followed by a bar, so one split in two would show. The script writes to
    // another name and then renames, so Opened can't see half a file. The folder goes to the front
    // of PATH to be searched first, and the rest stays because the script needs mv.
    OpenAddressTest() {
        const auto browser = dataFolder / "xdg-open";
        const std::string script = "#!/bin/sh\nprintf '%s|' \"$@\" >" + opened.string() + ".new\nmv " +
                                   opened.string() + ".new " + opened.string() + "\n";
        Files::Replace(browser, Bytes(script.begin(), script.end()));
        std::filesystem::permissions(browser, std::filesystem::perms::owner_all);
        setenv("PATH", (dataFolder.string() + ":" + getenv("PATH")).c_str(), 1);
    }

    std::string Opened() {
        const auto limit = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        // The browser is a process of its own and may finish after OpenAddress has returned. If
        // nothing comes in ten seconds, the result is empty.
        while (!Files::Exists(opened) && std::chrono::steady_clock::now() < limit) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        const Bytes content = Files::Read(opened).value_or(Bytes{});
        // Removed so that the next address isn't answered with this one.
        Files::Delete(opened);
        return std::string(content.begin(), content.end());
    }

    const std::filesystem::path opened = dataFolder / "opened";
};

TEST_F(OpenAddressTest, OpensWebPagesAndNothingElse) {
    const struct {
        const char *address, *opened;
    } pages[] = {{"https://example.com/a?user=x%20y&b=$(z);'", "https://example.com/a?user=x%20y&b=$(z);'|"},
                 {"HTTP://Example.com:8080", "HTTP://Example.com:8080|"},
                 {"example.com/shop", "https://example.com/shop|"},
                 {"example.com/bảng?q=a b\n\"`", "https://example.com/b%E1%BA%A3ng?q=a%20b%0A%22%60|"}};
    for (const auto &page : pages) {
        SCOPED_TRACE(page.address);
        EXPECT_TRUE(System::OpenAddress(page.address));
        EXPECT_EQ(Opened(), page.opened);
    }
    for (const char *address :
         {"", "file:///etc/passwd", "javascript:alert(1)", "mailto:a@b.c", "-e", "/etc/passwd", "https://",
          "https://-x", "https://a b", "https://a@b", "https://a:b", "ftp://a", "https://bảng"}) {
        SCOPED_TRACE(address);
        EXPECT_FALSE(System::OpenAddress(address));
    }
}

}  // namespace
