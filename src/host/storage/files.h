#pragma once

#include <cstddef>
#include <limits>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// The player's files. A relative name lies in the data folder; every write goes to a temporary file first and
// then takes the old one's place, so that whatever happens in between leaves one of the two whole. Where the
// name is a link, as in a folder that machines share, its target is written.
namespace host {

// Made at its first use. By default the desktop's place for application data; the scripted player and the
// tests set their own.
const std::string& DataFolder();
void SetDataFolder(std::string_view folder);
// Takes the folder for this program alone, until it ends. False if another one has it: each would undo what
// the other saves.
bool TakeDataFolder();

// The game's own files have a few KB. A larger one isn't its own, and would fill the memory.
inline constexpr size_t kLargestRecord = 4 << 20;

// None if it can't be read, or is larger.
std::optional<std::string> ReadFile(std::string_view name,
                                    size_t largest = std::numeric_limits<size_t>::max());
// Whether something of that name is there, readable or not.
bool FileExists(std::string_view name);
bool DeleteFile(std::string_view name);

// Says what becomes of the file that was there. One that can't be read may be worth something to its owner:
// it is kept as "name.damaged" (or .damaged2 and so on).
enum class OldFile { Replaced, KeptAside };
// False if the old file had to stay; the reason is logged once for each folder.
bool WriteFile(std::string_view name, std::string_view content, OldFile old = OldFile::Replaced);
bool WriteFile(std::string_view name, std::span<const std::byte> content);
// The same for a whole path and any thread. Answers why it failed, or nothing.
std::string ReplaceFile(std::string_view path, std::span<const std::byte> content);
// The same for an old file in whose place nothing is written yet.
bool KeepAside(std::string_view name);
// How many were kept since the last call, so that the player can be told.
int TakeKeptAside();
// The names in a folder of the data folder, sorted; files only.
std::vector<std::string> ListFiles(std::string_view folder = {});

}  // namespace host
