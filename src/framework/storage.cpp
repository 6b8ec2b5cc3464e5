/*
 * Writes and reads text files, stores numbers in the preferences, and starts the desktop's opener
 * for a path. SaveToFile and LoadFromTextFile first put the name into FileName, because
 * SaveFilePath builds the full path from that shared field. So FileName also changes when the
 * write fails or nothing can be read.
 */
#include "framework/storage.h"

#include <spawn.h>
#include <sys/wait.h>

#include <filesystem>
#include <stdexcept>
#include <thread>

#include "host/base/log.h"
#include "host/storage/files.h"
#include "host/storage/preferences.h"

extern char** environ;

namespace redev {

namespace {

constexpr const char* kOpenCommand = "xdg-open";

// Starts the program that is used to open `path`. If there is no such program, nothing happens.
void StartOpener(const std::string& path) {
    const char* arguments[] = {kOpenCommand, path.c_str(), nullptr};
    pid_t process;
    if (posix_spawnp(&process, kOpenCommand, nullptr, nullptr, const_cast<char**>(arguments), environ) == 0) {
        // An ended child stays in the process table until its parent waits for it. The detached
        // thread does this, so the caller doesn't block.
        std::thread([process] { waitpid(process, nullptr, 0); }).detach();
    }
}

}  // namespace

std::string DiskSaveLoad::GetSaveFilePath(std::string_view fileName) {
    if (FolderPath.empty()) {
        FolderPath = DataFolder() + "/";
    }
    return FolderPath + std::string(fileName);
}

void DiskSaveLoad::SaveToFile(std::string_view text, std::string_view filename) {
    FileName = filename;
    if (!WriteFile(SaveFilePath(), text)) {
        throw std::runtime_error(SaveFilePath() + " can't be written");
    }
}

std::string DiskSaveLoad::LoadFromTextFile(std::string_view filename) {
    FileName = filename;
    return ReadFile(SaveFilePath()).value_or("");
}

int PlayerPrefInt::Value() const {
    return PreferenceInt(Key, DefaultValue);
}
void PlayerPrefInt::SetValue(int value) const {
    SetPreference(Key, value);
}

bool PlayerPrefsBool::OnOff() const {
    return PreferenceInt(Mute_Key) == 1;
}
void PlayerPrefsBool::SetOnOff(bool on) const {
    SetPreference(Mute_Key, on ? 1 : 0);
}

void OpenInFileBrowser::Open(const std::string& path) {
    std::filesystem::path place(path);
    std::error_code ignored;
    // For "/a/b.txt" this opens "/a". With the error code, a path that can't be checked doesn't
    // throw and is treated as a file.
    StartOpener(std::filesystem::is_directory(place, ignored) ? path : place.parent_path().string());
}

void OpenInFileBrowser::OpenWithApplication(const std::string& path) {
    StartOpener(path);
}

}  // namespace redev
