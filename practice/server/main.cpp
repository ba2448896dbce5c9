/*
 * Runs the practice server from the command line. The options fill a Manners object, which goes to
 * the Server together with the port and a log function; after that the main thread only passes on
 * lines from the standard input and then sleeps until a signal ends the process. The standard
 * output carries nothing but the help or the port that was picked, while log lines and errors go
 * to the standard error, so a script can read the port without filtering.
 */
#include <cerrno>
#include <charconv>
#include <cstdio>
#include <fmt/format.h>
#include <iostream>
#include <memory>
#include <stdexcept>
#include <string_view>
#include <system_error>
#include <unistd.h>
#include <vector>

#include "practice/server/Answers.h"
#include "practice/server/Server.h"

namespace {

// Nothing ties this text to the chain of comparisons in main, so a new option or a changed limit,
// such as the 127 of --key-size, has to be entered in both.
constexpr const char *options = R"(practice-server [OPTION]...
  --port N         instead of the one that the client's settings lead to; 0 takes a free one and prints it
  --key-size N     0 to 127 bytes
  --one-connection doesn't ask for a second one
  --key-after MS   lets the main connection wait for its key; --second-key-after MS the second one
  --delay MS       as if it were far away: everything that it says comes so much later
  --close-after MS hangs up on everyone after so many milliseconds
  --stall          takes connections and says nothing
  --cut            ends in the middle of its first message
  --take-turns     where another one serves already, it waits for its place instead of giving up
  --help           this list

Each line on the standard input is taken as if every player had said it in chat.
)";

// The separator goes before each word, so no line ends in a comma: ten words give a line of eight
// and a line of two. An empty list gives an empty string.
std::string ListOf(const std::vector<std::string_view> &words) {
    constexpr std::size_t inLine = 8;
    std::string list;
    for (std::size_t i = 0; i < words.size(); ++i)
        list.append(i % inLine == 0 ? "\n  " : ", ").append(words[i]);
    return list;
}

std::string Usage() {
    return fmt::format(
        "{}These words open something on the screen:{}\nIn the game, these let something happen:{}\n",
        options, ListOf(practice::DialogWords()), ListOf(practice::WonderWords()));
}

int Number(const std::string &text, int most) {
    // The -1 stays when from_chars stores nothing, so the range check also catches empty text and
    // numbers too large for an int. Comparing the end pointer catches the rest, such as "80x",
    // where reading stops at the x.
    int number = -1;
    const char *end = text.data() + text.size();
    if (std::from_chars(text.data(), end, number).ptr != end || number < 0 || number > most)
        throw std::runtime_error("expected a number up to " + std::to_string(most) + " instead of " + text);
    return number;
}

// While another one serves there, whoever plays meanwhile plays with that one.
std::unique_ptr<practice::Server> TakeTurns(int port, const practice::Manners &manners,
                                            const practice::Server::Log &log) {
    // Tries once a second without limit. Only an occupied port is waited for; other failures go on
    // to main and end the program. isFirst keeps the message from being logged at each try.
    for (bool isFirst = true;; isFirst = false) {
        try {
            return std::make_unique<practice::Server>(port, manners, log);
        } catch (const std::system_error &failure) {
            if (failure.code().value() != EADDRINUSE) throw;
            if (isFirst)
                log("another one runs here already, so you play with that; this one takes over when it ends");
            sleep(1);
        }
    }
}

}  // namespace

// The try covers the whole body, so a bad option and a server that can't start both end in the
// handler below, with the usage and exit code 2.
int main(int count, char **arguments) try {
    int port = 3636;
    practice::Manners manners;
    bool takesTurns = false;
    for (int i = 1; i < count; ++i) {
        const std::string option = arguments[i];
        // Moves i on to the option's value, so the loop won't take the value for an option. Call
        // it only once per option, and only after the name has matched.
        auto value = [&](int most) {
            if (++i == count) throw std::runtime_error(option + " needs a value");
            return Number(arguments[i], most);
        };
        auto millis = [&] { return std::chrono::milliseconds(value(1'000'000)); };
        if (option == "--port") {
            port = value(65535);
        } else if (option == "--key-size") {
            manners.keySize = value(127);
        } else if (option == "--one-connection") {
            manners.opensSecond = false;
        } else if (option == "--key-after") {
            manners.mainKeyAfter = millis();
        } else if (option == "--second-key-after") {
            manners.secondKeyAfter = millis();
        } else if (option == "--delay") {
            manners.answersAfter = millis();
        } else if (option == "--close-after") {
            manners.closesAfter = millis();
        } else if (option == "--stall") {
            manners.stalls = true;
        } else if (option == "--cut") {
            manners.cutsFrames = true;
        } else if (option == "--take-turns") {
            takesTurns = true;
        } else if (option == "--help") {
            fmt::print("{}", Usage());
            return 0;
        } else {
            throw std::runtime_error("unknown option " + option);
        }
    }

    const auto log = [](const std::string &line) { fmt::print(stderr, "practice server: {}\n", line); };
    const auto server =
        takesTurns ? TakeTurns(port, manners, log) : std::make_unique<practice::Server>(port, manners, log);
    // Without the flush the number could stay in the buffer when the output is a pipe, because the
    // process doesn't end by itself.
    if (port == 0) {
        fmt::print("{}\n", server->Port());
        std::fflush(stdout);
    }
    for (std::string words; std::getline(std::cin, words);) server->Say(words);
    // pause returns after a handled signal, hence the loop. Leaving main here would destroy the
    // server, so the end of the input mustn't end the program.
    for (;;) pause();  // until it is ended from outside
} catch (const std::exception &failure) {
    fmt::print(stderr, "practice-server: {}\n\n{}", failure.what(), Usage());
    return 2;
}
