#include "host/storage/files.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <set>
#include <sstream>
#include <utility>

#include "host/base/log.h"

namespace host {
namespace {

namespace fs = std::filesystem;

constexpr const char* kFolderName = "leftovers";

std::string dataFolder;

std::string DefaultFolder() {
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) {
        return std::string(data) + "/" + kFolderName;
    }
    const char* home = std::getenv("HOME");
    return (home && *home ? std::string(home) + "/.local/share/" : std::string("/tmp/")) + kFolderName;
}

// Returns the full path of a file. Names are in UTF-8, as the system expects them.
std::string PathOf(std::string_view name) {
    return name.starts_with('/') ? std::string(name) : DataFolder() + "/" + std::string(name);
}

// Logs an error once for each folder and reason, because a full disk or a locked folder affects all files.
void LogOnce(const std::string& folder, const std::string& path, const std::string& reason) {
    static std::set<std::pair<std::string, std::string>> logged;
    if (logged.emplace(folder, reason).second) {
        LogError("can't be written: " + reason, path);
    }
}

bool WriteAll(int file, std::string_view content) {
    while (!content.empty()) {
        ssize_t written = ::write(file, content.data(), content.size());
        if (written < 0 && errno != EINTR) {
            return false;
        }
        content.remove_prefix(written > 0 ? static_cast<size_t>(written) : 0);
    }
    return true;
}

// Returns the file to which a link leads, even if that file doesn't exist.
std::string TargetOf(std::string path) {
    constexpr int kMaxLinks = 40;  // the same limit as the system's; ends the loop for a link to itself
    std::error_code failure;
    for (int i = 0; i < kMaxLinks && fs::is_symlink(path, failure); ++i) {
        path = fs::path(path).parent_path() / fs::read_symlink(path, failure);
    }
    return path;
}

std::string FreeNameFor(const std::string& damaged) {
    std::string aside = damaged + ".damaged";
    std::error_code ignored;
    for (int i = 2; fs::symlink_status(aside, ignored).type() != fs::file_type::not_found; ++i) {
        aside = damaged + ".damaged" + std::to_string(i);
    }
    return aside;
}

int keptAside = 0;

void TellKept(const std::string& path, const std::string& aside) {
    ++keptAside;
    LogWarning("can't be read; kept as " + fs::path(aside).filename().string(), path);
}

// Moves the new file `whole` to `path`, and keeps the old file under another name. The old file gets its
// second name before it loses the first, so that `path` always exists. Only on disks without hard links,
// `path` is missing for a moment.
bool KeepAndReplace(const std::string& whole, const std::string& path) {
    const std::string aside = FreeNameFor(path);
    const bool hasBoth = ::link(path.c_str(), aside.c_str()) == 0;
    if (!hasBoth && ::rename(path.c_str(), aside.c_str()) != 0) {
        return false;
    }
    if (::rename(whole.c_str(), path.c_str()) != 0) {
        const int reason = errno;
        hasBoth ? ::unlink(aside.c_str()) : ::rename(aside.c_str(), path.c_str());
        errno = reason;
        return false;
    }
    TellKept(path, aside);
    return true;
}

std::string_view TextOf(std::span<const std::byte> content) {
    return {reinterpret_cast<const char*>(content.data()), content.size()};
}

// Writes a file. Returns the reason if that fails, otherwise an empty text.
std::string Write(const std::string& path, std::string_view content, OldFile old) {
    const std::string folderPath = fs::path(path).parent_path(), temporary = path + ".new";
    std::error_code failure;
    fs::create_directories(folderPath, failure);
    if (failure) {
        return failure.message();
    }
    ::unlink(temporary.c_str());  // removes what an interrupted write has left
    int file = ::open(temporary.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0644);
    bool whole = file >= 0 && WriteAll(file, content) && ::fsync(file) == 0;
    int reason = errno;
    if (file >= 0 && ::close(file) != 0 && whole) {
        whole = false;
        reason = errno;
    }
    if (whole && !(old == OldFile::KeptAside ? KeepAndReplace(temporary, path)
                                             : ::rename(temporary.c_str(), path.c_str()) == 0)) {
        whole = false;
        reason = errno;
    }
    if (!whole) {
        ::unlink(temporary.c_str());
        return std::error_code(reason, std::generic_category()).message();
    }
    // Also writes the folder to the disk, because it contains the names of the files. Otherwise the old file
    // might be back after a power cut.
    int folder = ::open(folderPath.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder >= 0) {
        ::fsync(folder);
        ::close(folder);
    }
    return {};
}

}  // namespace

const std::string& DataFolder() {
    if (dataFolder.empty()) {
        SetDataFolder(DefaultFolder());
    }
    return dataFolder;
}

void SetDataFolder(std::string_view folder) {
    dataFolder = folder;
    std::error_code failure;
    fs::create_directories(dataFolder, failure);
    if (failure) {
        LogOnce(dataFolder, dataFolder, failure.message());
    }
}

bool LockDataFolder() {
    // The folder stays open, because closing it would end the lock.
    const int folder = ::open(DataFolder().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    // If the disk doesn't support locks, the folder counts as locked by this program.
    return ::flock(folder, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

std::optional<std::string> ReadFile(std::string_view name, size_t largest) {
    std::string path = PathOf(name);
    std::error_code failure;
    if (!fs::is_regular_file(path, failure) || fs::file_size(path, failure) > largest) {
        return std::nullopt;
    }
    std::ifstream file(path, std::ios::binary);
    std::ostringstream content;
    if (!file || (file.peek() != EOF && !(content << file.rdbuf()))) {
        return std::nullopt;
    }
    return std::move(content).str();
}

bool FileExists(std::string_view name) {
    std::error_code ignored;
    return fs::status(PathOf(name), ignored).type() != fs::file_type::not_found;
}

bool DeleteFile(std::string_view name) {
    std::error_code ignored;
    return fs::remove(PathOf(name), ignored);
}

bool WriteFile(std::string_view name, std::string_view content, OldFile old) {
    const std::string path = TargetOf(PathOf(name)), reason = Write(path, content, old);
    if (!reason.empty()) {
        LogOnce(fs::path(path).parent_path(), path, reason);
    }
    return reason.empty();
}

bool WriteFile(std::string_view name, std::span<const std::byte> content) {
    return WriteFile(name, TextOf(content));
}

std::string ReplaceFile(std::string_view path, std::span<const std::byte> content) {
    return Write(TargetOf(std::string(path)), TextOf(content), OldFile::Replaced);
}

bool RenameDamagedFile(std::string_view name) {
    const std::string path = TargetOf(PathOf(name)), aside = FreeNameFor(path);
    const bool kept = ::rename(path.c_str(), aside.c_str()) == 0;
    if (kept) {
        TellKept(path, aside);
    }
    return kept;
}

int CountDamagedFiles() {
    return std::exchange(keptAside, 0);
}

std::vector<std::string> ListFiles(std::string_view folder) {
    std::vector<std::string> names;
    std::error_code failure;
    for (fs::directory_iterator entry(PathOf(folder), failure), end; !failure && entry != end;
         entry.increment(failure)) {
        if (entry->is_regular_file(failure)) {
            names.push_back(entry->path().filename().string());
        }
    }
    std::sort(names.begin(), names.end());
    return names;
}

}  // namespace host
