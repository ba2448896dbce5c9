#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace host {

enum class LogLevel { Information, Warning, Error };

// The one log of the program, on standard error. Any thread may write; a line always comes out whole, with
// its control characters made visible. Information may wait in a buffer, warnings and errors never do.
class Log {
public:
    static void Information(std::string_view text) { Write(LogLevel::Information, text); }
    static void Warning(std::string_view text) { Write(LogLevel::Warning, text); }
    static void Error(std::string_view text) { Write(LogLevel::Error, text); }
    static void Write(LogLevel level, std::string_view text);

    // Information behind one of two marks that take turns, so that it stands out and neighbours keep apart.
    static void Marked(std::string_view text);

    // An error that would repeat every frame: a text that was written lately isn't written again.
    static void ErrorOnce(std::string_view text);

    // Hears every line after it was written, on the thread that wrote it. An empty listener ends it.
    using Listener = std::function<void(LogLevel, const std::string &)>;
    static void Listen(Listener listener);

    static void Flush();  // the main loop calls it once a frame
};

}  // namespace host
