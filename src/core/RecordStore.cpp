#include "core/RecordStore.h"

#include <algorithm>
#include <cerrno>
#include <fmt/format.h>
#include <map>
#include <system_error>

#include "core/Failure.h"
#include "core/Guard.h"
#include "core/MessageReader.h"
#include "core/MessageWriter.h"
#include "host/Files.h"
#include "host/Log.h"
#include "host/Secrets.h"
#include "host/Threads.h"

namespace {

// Keys can hold text from the server, and must never name a file outside the folder or a hidden one, which
// belong to the host. Ordinary keys are their own file names: the player finds "music_0.ogg" under that name.
std::filesystem::path FileFor(const std::string &key) {
    std::string name;
    for (unsigned char byte : key) {
        bool isControl = byte < 0x20 || byte == 0x7F;
        bool isHidden = name.empty() && byte == '.';
        if (isControl || isHidden || std::string_view("/\\:*?\"<>|%").find(byte) != std::string_view::npos) {
            name += fmt::format("%{:02X}", byte);
        } else {
            name += static_cast<char>(byte);
        }
    }
    return host::Files::DataFolder() / (name.empty() ? "%" : name);
}

template <class Work>
auto OnMainThread(const std::string &task, Work work) {
    auto result = host::MainThread::Ask(std::move(work), std::chrono::milliseconds(2500));
    if (!result) throw Failure("TOO LONG TO " + task);
    return *std::move(result);
}

// What only the player could bring back.
bool IsPlayersOwn(std::string_view name) {
    constexpr std::string_view names[] = {"acc", "pass", "accManager", "musicSize", "autoItemSel"};
    constexpr std::string_view beginnings[] = {"userAo", "passAo", "phimtat_"};
    auto begins = [&](auto beginning) { return name.starts_with(beginning); };
    return std::ranges::count(names, name) || std::ranges::any_of(beginnings, begins) ||
           (name.starts_with("music_") && name.ends_with(".ogg"));
}

// Records that the disk hasn't taken. Main thread only.
class Unwritten {
public:
    static const Bytes *Find(const std::filesystem::path &file) {
        const auto found = records.find(file);
        return found == records.end() ? nullptr : &found->second;
    }

    // False: it is kept here.
    static bool Write(const std::filesystem::path &file, const Bytes &data) {
        try {
            host::Files::Replace(file, data, IsPlayersOwn(file.filename().native()));
            records.erase(file);
            return true;
        } catch (const std::system_error &failure) {
            constexpr int hopeless[] = {EISDIR, ENAMETOOLONG, EINVAL, EILSEQ};  // no such name
            if (std::ranges::count(hopeless, failure.code().value())) throw;
            host::Log::ErrorOnce(failure.what());
            records[file] = data;
            return false;
        }
    }

    // The smallest first: it may have room where others don't. Nobody could read secrets without their key.
    static void WriteAgain() {
        while (host::Secrets::KeepKey() && !records.empty()) {
            const auto next =
                *std::ranges::min_element(records, {}, [](auto &record) { return record.second.size(); });
            if (!Write(next.first, next.second)) return;
        }
    }

    static void Forget(auto isMeant) {
        std::erase_if(records, [&](const auto &record) { return isMeant(record.first); });
    }

    static bool HasRoomFor(std::size_t size) {
        constexpr std::size_t most = 64 << 20;
        for (const auto &[file, data] : records) size += data.size();
        return size <= most;
    }

private:
    static inline std::map<std::filesystem::path, Bytes> records;
};

// What the records take on the disk, counted when the first download comes. Main thread only.
class Room {
public:
    static std::int64_t Of(std::uintmax_t size) {
        constexpr std::int64_t leastOnDisk = 4096;
        return std::max(static_cast<std::int64_t>(size), leastOnDisk);
    }
    static std::int64_t Of(const std::filesystem::path &file) {
        std::error_code missing;
        const std::uintmax_t size = std::filesystem::file_size(file, missing);
        return missing ? 0 : Of(size);
    }
    static std::int64_t &Used() {
        if (!used) used = Sum([](const auto &) { return true; });
        return *used;
    }
    static std::int64_t OfPlayersOwn() {
        return Sum([](const auto &file) { return IsPlayersOwn(file.filename().native()); });
    }
    static void CountAnew() { used.reset(); }

private:
    static std::int64_t Sum(auto counts) {
        std::int64_t sum = 0;
        for (const auto &file : host::Files::List(host::Files::DataFolder()))
            if (counts(file)) sum += Of(file);
        return sum;
    }

    static inline std::optional<std::int64_t> used;
};

}  // namespace

std::optional<Bytes> RecordStore::LoadData(const std::string &key) {
    return OnMainThread("LOAD RMS " + key, [file = FileFor(key)] {
        const Bytes *unwritten = Unwritten::Find(file);
        return unwritten ? std::optional(*unwritten) : host::Files::Read(file);
    });
}

bool RecordStore::SaveData(const std::string &key, Bytes data) {
    return OnMainThread("SAVE RMS " + key, [file = FileFor(key), data = std::move(data)] {
        return Unwritten::Write(file, data);
    });
}

void RecordStore::WriteAgain() {
    Guarded("records", Unwritten::WriteAgain);
}

std::optional<Bytes> RecordStore::LoadDownload(const std::string &key) {
    try {
        return LoadData(key);
    } catch (const std::exception &failure) {
        host::Log::Error(failure.what());
        return std::nullopt;
    }
}

bool RecordStore::SaveDownload(const std::string &key, Bytes data) {
    return OnMainThread("SAVE RMS " + key, [file = FileFor(key), data = std::move(data)] {
        const bool isKeptForGood = IsPlayersOwn(file.filename().native());
        if (isKeptForGood && host::Files::Exists(file)) return true;
        std::int64_t &used = Room::Used();
        const std::int64_t growth = Room::Of(data.size()) - Room::Of(file);
        // Music can't take all of it: DeleteAll doesn't make room there.
        const bool isTooMuchMusic = isKeptForGood && Room::OfPlayersOwn() + growth > mostDownloads / 4;
        if (growth > 0 && (used + growth > mostDownloads || isTooMuchMusic)) {
            host::Log::ErrorOnce("there is no room for more downloads");
            return false;
        }
        if (!Unwritten::HasRoomFor(data.size())) return false;
        if (Unwritten::Write(file, data)) used += growth;
        return true;
    });
}

void RecordStore::KeepDownload(const std::string &key, Bytes data) {
    if (!SaveDownload(key, std::move(data))) throw Failure("there is no room for " + key);
}

int RecordStore::LoadInt(const std::string &key) {
    const auto data = LoadDownload(key);
    return data && !data->empty() ? static_cast<std::int8_t>(data->front()) : -1;
}

void RecordStore::SaveInt(const std::string &key, int value) {
    try {
        SaveData(key, {static_cast<std::uint8_t>(value)});
    } catch (const std::exception &failure) {
        host::Log::Error(failure.what());
    }
}

std::optional<std::string> RecordStore::LoadString(const std::string &key) {
    auto data = LoadData(key);
    if (!data) return std::nullopt;
    try {
        return MessageReader(*std::move(data)).ReadUtf();
    } catch (const std::exception &failure) {
        host::Log::Error("record " + key + " is damaged: " + failure.what());
        return std::nullopt;
    }
}

bool RecordStore::SaveString(const std::string &key, const std::string &text) {
    try {
        MessageWriter writer;
        writer.WriteUtf(text);
        return SaveData(key, writer.ToByteArray());
    } catch (const std::exception &failure) {
        host::Log::Error(failure.what());
        return false;
    }
}

std::optional<std::string> RecordStore::LoadSecret(const std::string &key) {
    std::optional<std::string> text;
    Guarded(key, [&] {
        if (const auto stored = LoadString(key)) text = host::Secrets::Decipher(*stored);
    });
    return text;
}

bool RecordStore::SaveSecret(const std::string &key, const std::string &text) {
    try {
        const std::string secret = host::Secrets::Encipher(text);
        if (IsLostSecret(key)) SetAside(key);
        return SaveString(key, secret) && host::Secrets::KeepKey();
    } catch (const std::exception &failure) {
        host::Log::Error(failure.what());
        return false;
    }
}

bool RecordStore::IsLostSecret(const std::string &key) {
    static const Bytes emptyText(2);
    if (!LoadSecret(key).value_or("").empty() || !host::Files::Exists(FileFor(key))) return false;
    return LoadDownload(key) != emptyText;
}

// Where that fails, the new one mostly can't be written either, and is good until the program ends.
void RecordStore::SetAside(const std::string &key) {
    Guarded(key, [&] { host::Files::SetAside(FileFor(key)); });
}

void RecordStore::Delete(const std::string &key) {
    const auto file = FileFor(key);
    Unwritten::Forget([&](const auto &unwritten) { return unwritten == file; });
    host::Files::Delete(file);
}

void RecordStore::DeleteAll() {
    host::Log::Warning("clean rms");
    const auto isErased = [](const auto &file) { return !IsPlayersOwn(file.filename().native()); };
    Unwritten::Forget(isErased);
    for (const auto &file : host::Files::List(DataPath()))
        if (isErased(file)) host::Files::Delete(file);
    Room::CountAnew();
}

std::string RecordStore::DataPath() {
    return host::Files::DataFolder();
}
