#pragma once

#include <cstddef>
#include <limits>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// The player's files. Relative names are in the data folder. Each file is first written under a temporary
// name and then replaces the old one, so that one of the two is always intact. If the name is a link, the
// file to which it leads is written.
namespace host {

// Returns the data folder, which is created at its first use. By default it is in the desktop's folder for
// application data. The scripted player and the tests set their own.
const std::string& DataFolder();
void SetDataFolder(std::string_view folder);
// Locks the data folder until the program ends. Returns false if another program has locked it: two programs
// would overwrite each other's saves.
bool LockDataFolder();

// The greatest size of the game's own files in bytes. They only have a few KB. A much larger file can't come
// from the game, and reading it could fill the memory.
inline constexpr size_t kLargestRecord = 4 << 20;

// Returns the content of a file, or nothing if the file can't be read or is larger than `largest`.
std::optional<std::string> ReadFile(std::string_view name,
                                    size_t largest = std::numeric_limits<size_t>::max());
// Returns true if a file with this name exists, even if it can't be read.
bool FileExists(std::string_view name);
bool DeleteFile(std::string_view name);

// Whether the old file is replaced or kept. A damaged file may still be useful to the player, so it is
// renamed to "name.damaged", "name.damaged2" and so on.
enum class OldFile { Replaced, KeptAside };
// Writes a file. If that fails, the old file stays, and false is returned. The reason is logged once for each
// folder.
bool WriteFile(std::string_view name, std::string_view content, OldFile old = OldFile::Replaced);
bool WriteFile(std::string_view name, std::span<const std::byte> content);
// Writes a file with an absolute path. May be called on any thread. Returns the reason if it fails, otherwise
// an empty text.
std::string ReplaceFile(std::string_view path, std::span<const std::byte> content);
// Renames a damaged file to "name.damaged", so that a new file can't overwrite it. Returns false if this
// fails.
bool RenameDamagedFile(std::string_view name);
// Returns how many damaged files were kept since the last call, so that the player can be told.
int CountDamagedFiles();
// Returns the sorted names of the files in a folder, relative to the data folder.
std::vector<std::string> ListFiles(std::string_view folder = {});

}  // namespace host
