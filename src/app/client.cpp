/*
 * Starts the program: it reads the command line, sets the folders, loads the settings and runs the
 * game in a window. The order matters, because the game is made only when folders and settings
 * stand. A failure that arrives as a standard exception ends in a message with the usage and the
 * exit code 2.
 */
#include <cstdlib>
#include <fmt/format.h>
#include <map>
#include <stdexcept>

#include "app/Main.h"
#include "host/Application.h"
#include "host/Files.h"
#include "host/Resources.h"
#include "host/Settings.h"
#include "host/System.h"

namespace {

constexpr const char *usage =
    R"(client [OPTION]...
  --data DIR       where the records lie
  --resources DIR  pictures, sounds and maps, instead of the folder beside the program
  --settings FILE  instead of the player's own
  --play FILE      plays the game as the file says; src/host/PlayFile.h describes its lines
  --offscreen      without a display
  --fast           as fast as the machine can
  --help           this list
)";

struct CommandLine {
    bool help = false;
    host::LaunchOptions launch;
    std::filesystem::path data, play;
    // This default is set before the constructor's body runs, so an option can replace it.
    std::filesystem::path resources = std::filesystem::path(host::System::ProgramFolder()) / "resources";
    std::filesystem::path settings;

    CommandLine(int count, char **arguments) {
        // Each option points to the member that it fills; a new one needs an entry here and a line
        // in the usage text.
        const std::map<std::string, bool *> switches = {
            {"--help", &help}, {"--offscreen", &launch.offscreen}, {"--fast", &launch.fast}};
        const std::map<std::string, std::filesystem::path *> paths = {
            {"--data", &data}, {"--resources", &resources}, {"--settings", &settings}, {"--play", &play}};
        for (int i = 1; i < count; ++i) {
            const std::string option = arguments[i];
            if (switches.contains(option)) {
                *switches.at(option) = true;
            } else if (!paths.contains(option)) {
                throw std::runtime_error("unknown option " + option);
            } else if (i + 1 == count) {
                // Only a missing value is noticed: "--data --fast" takes "--fast" as the folder.
                throw std::runtime_error(option + " needs a value");
            } else {
                *paths.at(option) = arguments[++i];
            }
        }
        if (!play.empty()) launch.play = play;
        // Checked before the default is filled in: a file that the player names must exist, the
        // usual one may be missing.
        if (!settings.empty() && !exists(settings))
            throw std::runtime_error("there is no file " + settings.string());
        if (settings.empty()) settings = host::Files::SettingsFolder() / "settings.json";
        // Help can be shown without the resources.
        if (!help && !is_directory(resources))
            throw std::runtime_error("there is no folder " + resources.string());
    }
};

}  // namespace

int main(int count, char **arguments) try {
    const CommandLine line(count, arguments);
    if (line.help) {
        fmt::print("{}", usage);
        return 0;
    }
    if (!line.data.empty()) host::Files::SetDataFolder(line.data);
    host::Resources::SetFolder(line.resources);
    host::Settings::Load(line.settings);

    // On the normal way out its destructor doesn't run: what is to be kept must be written before
    // Run returns.
    Main game;
    // Class-wide state knows no order in which it could end; the system frees all of it at once.
    std::_Exit(host::Window::Run(game, line.launch));
} catch (const std::exception &failure) {
    fmt::print(stderr, "client: {}\n\n{}", failure.what(), usage);
    return 2;
}
