#pragma once

#include <cstddef>
#include <limits>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// The player's files. A relative name lies in the data folder; every write goes to a temporary file first and
// then takes the old one's place, so that one of the two is intact whatever happens in between. If the name
// is a link, as in a folder that machines share, its target is written.
namespace host {

// The folder is made at its first use. By default it is the desktop's place for application data; the
// scripted player and the tests set their own.
const std::string& DataFolder();
void SetDataFolder(std::string_view folder);
// Locks the folder for this program until it ends. Returns false if another program has locked it: each would
// undo what the other saves.
bool TakeDataFolder();

// The game's own files have a few KB. A larger one isn't its own, and would fill the memory.
inline constexpr size_t kLargestRecord = 4 << 20;

// Returns nothing if the file can't be read, or is larger.
std::optional<std::string> ReadFile(std::string_view name,
                                    size_t largest = std::numeric_limits<size_t>::max());
// Whether something of that name is there, readable or not.
bool FileExists(std::string_view name);
bool DeleteFile(std::string_view name);

// What happens to the old file. A damaged file may still be worth something to the player: it is kept as
// "name.damaged" (or .damaged2 and so on).
enum class OldFile { Replaced, KeptAside };
// Returns false if that fails and the old file stays; the reason is logged once for each folder.
bool WriteFile(std::string_view name, std::string_view content, OldFile old = OldFile::Replaced);
bool WriteFile(std::string_view name, std::span<const std::byte> content);
// The same for an absolute path, on any thread. Returns the reason if it fails, otherwise an empty text.
std::string ReplaceFile(std::string_view path, std::span<const std::byte> content);
// Only renames a damaged file to "name.damaged", without writing a new one.
bool KeepAside(std::string_view name);
// Returns how many files were kept as damaged since the last call, to tell the player.
int TakeKeptAside();
// Returns the sorted names of the files in a folder of the data folder.
std::vector<std::string> ListFiles(std::string_view folder = {});

}  // namespace host
