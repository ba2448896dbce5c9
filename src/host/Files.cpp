/*
 * Reads and replaces whole files and settles where they lie. A write goes into a hidden temporary
 * file beside the target and takes the target's name by a rename at the end, so a reader finds the
 * old file or the new one. The data folder is chosen at first use or by SetDataFolder, under a
 * mutex, and each choice also sweeps out stale temporary files.
 */
#include "host/Files.h"

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <fcntl.h>
#include <mutex>
#include <pwd.h>
#include <sys/file.h>
#include <sys/stat.h>

#include "host/Log.h"

namespace host {
namespace {

namespace fs = std::filesystem;

std::mutex folderMutex;

fs::path &TheDataFolder() {
    static fs::path &folder = *new fs::path;
    return folder;
}

// The environment variable holds the place, or it is the usual one below the user's home.
fs::path UserFolder(const char *variable, const char *usual) {
    const char *place = std::getenv(variable);
    if (place && fs::path(place).is_absolute()) return fs::path(place) / "zorvaan";
    const char *home = std::getenv("HOME");
    const passwd *user = home ? nullptr : getpwuid(getuid());
    if (user) home = user->pw_dir;
    return fs::path(home ? home : "/") / usual / "zorvaan";
}

// False: errno says why.
bool MakeFolder(const fs::path &folder) {
    // An empty path ends the climb for relative names: the parent of "a" is empty. For /a/b/c with
    // only /a there, b is made first, then c. EEXIST lets a folder pass that somebody else made in
    // between.
    std::error_code ignored;
    if (folder.empty() || fs::is_directory(folder, ignored)) return true;
    return MakeFolder(folder.parent_path()) && (mkdir(folder.c_str(), 0700) == 0 || errno == EEXIST);
}

constexpr std::string_view temporaryPrefix = ".new-";

// A file that takes its real name only when it is complete and on the disk.
class NewFile {
public:
    explicit NewFile(const fs::path &file) : file(file) {
        if (!MakeFolder(file.parent_path())) throw Failed();
        // In the target's own folder, because a rename can't cross file systems. mkostemp writes
        // the chosen name over the six X.
        name = file.parent_path() / (std::string(temporaryPrefix) + "XXXXXX");
        into = Descriptor(mkostemp(name.data(), O_CLOEXEC));
        if (!into) throw Failed();
    }
    NewFile(const NewFile &) = delete;
    ~NewFile() {
        // A cleared name means that Replace went through, and there is nothing to remove.
        if (into && !name.empty()) unlink(name.c_str());
    }

    void Write(const Bytes &content) {
        for (std::size_t done = 0; done < content.size();) {
            // The system may take fewer bytes than offered: of 100 it may take 60, and the next
            // turn offers the other 40. An interrupted call is simply repeated.
            auto count = write(into.Number(), content.data() + done, content.size() - done);
            if (count < 0 && errno != EINTR) throw Failed();
            if (count > 0) done += count;
        }
    }

    void Flush() {
        if (fdatasync(into.Number()) != 0) throw Failed();
    }

    // The disk begins, so that the new name hardly ever gets there before the content.
    void BeginFlush() { sync_file_range(into.Number(), 0, 0, SYNC_FILE_RANGE_WRITE); }

    void Replace() {
        if (rename(name.c_str(), file.c_str()) != 0) throw Failed();
        name.clear();
    }

private:
    std::system_error Failed() const { return SystemFailure("can't write " + file.string()); }

    // Only a reference: the caller's path must outlive this object.
    const fs::path &file;
    std::string name;
    Descriptor into;
};

// Removes what a crash in the middle of writing left behind. An hour spares the writers of this moment.
void Sweep(const fs::path &folder) {
    std::error_code ignored;
    auto old = fs::file_time_type::clock::now() - std::chrono::hours(1);
    for (const auto &entry : fs::directory_iterator(folder, ignored)) {
        if (!entry.path().filename().string().starts_with(temporaryPrefix)) continue;
        if (entry.last_write_time(ignored) < old) fs::remove(entry.path(), ignored);
    }
}

}  // namespace

fs::path Files::DataFolder() {
    std::lock_guard lock(folderMutex);
    fs::path &folder = TheDataFolder();
    if (folder.empty()) {
        folder = UserFolder("XDG_DATA_HOME", ".local/share");
        Sweep(folder);
    }
    return folder;
}

fs::path Files::SettingsFolder() {
    return UserFolder("XDG_CONFIG_HOME", ".config");
}

void Files::SetDataFolder(fs::path folder) {
    std::lock_guard lock(folderMutex);
    TheDataFolder() = fs::absolute(folder);
    Sweep(TheDataFolder());
}

std::optional<Bytes> Files::Read(const fs::path &file, std::size_t most) {
    Descriptor from(open(file.c_str(), O_RDONLY | O_CLOEXEC));
    // errno counts only when the open failed. EACCES may come from a folder that can't be
    // searched; then Exists can't see the file either, and it passes for missing. A file that is
    // seen but can't be opened goes on to the throw.
    const bool isMissing = errno == ENOENT || errno == ENOTDIR || errno == ENAMETOOLONG;
    if (!from && (isMissing || (errno == EACCES && !Exists(file)))) return std::nullopt;
    auto failed = [&] { return SystemFailure("can't read " + file.string()); };
    struct stat about;
    if (!from || fstat(from.Number(), &about) != 0) throw failed();
    if (S_ISDIR(about.st_mode)) {  // some file systems would give nothing, and no failure
        errno = EISDIR;
        throw failed();
    }
    // The size is taken once: a file of 10 bytes with `most` 4 gives the first 4, and what is
    // added during the reading is left out.
    Bytes content(std::min(static_cast<std::size_t>(about.st_size), most));
    for (std::size_t done = 0; done < content.size();) {
        auto count = read(from.Number(), content.data() + done, content.size() - done);
        if (count == 0) errno = EIO;  // somebody is cutting the file
        if (count == 0 || (count < 0 && errno != EINTR)) throw failed();
        if (count > 0) done += count;
    }
    return content;
}

void Files::Replace(const fs::path &file, const Bytes &content, bool waitForDisk) {
    NewFile fresh(file);
    fresh.Write(content);
    waitForDisk ? fresh.Flush() : fresh.BeginFlush();
    fresh.Replace();
}

void Files::SetAside(const fs::path &file) {
    const std::string name = file.filename();
    // Both "a" and ".a" become ".a.damaged", and the rename replaces an earlier file of that name.
    const fs::path aside = file.parent_path() / ((name.starts_with('.') ? "" : ".") + name + ".damaged");
    if (rename(file.c_str(), aside.c_str()) != 0) throw SystemFailure("can't keep " + file.string());
    Log::Warning(file.string() + " is damaged, and kept as " + aside.string());
}

Descriptor Files::Lock(const fs::path &folder) {
    Descriptor lock(MakeFolder(folder) ? open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC) : -1);
    if (!lock) throw SystemFailure("can't open " + folder.string());
    // Waits until the lock is free. It hangs on the open descriptor, so it ends when the result is
    // closed.
    flock(lock.Number(), LOCK_EX);  // where that isn't known, there is hardly anybody else
    return lock;
}

bool Files::Exists(const fs::path &file) {
    std::error_code ignored;
    return fs::is_regular_file(file, ignored);
}

bool Files::Delete(const fs::path &file) {
    std::error_code error;
    // A file that wasn't there gives no error, so the answer is true.
    fs::remove(file, error);
    return !error;
}

std::vector<fs::path> Files::List(const fs::path &folder) {
    std::vector<fs::path> files;
    std::error_code missing;
    for (const auto &entry : fs::directory_iterator(folder, missing)) {
        if (entry.is_regular_file(missing) && entry.path().filename().native()[0] != '.')
            files.push_back(entry.path());
    }
    // The system lists a folder in no particular order. A missing folder gives an empty list.
    std::sort(files.begin(), files.end());
    return files;
}

}  // namespace host
