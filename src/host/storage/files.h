#pragma once

#include <cstddef>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

// The player's files. A relative name lies in the data folder; every write goes to a temporary file first and
// then takes the old one's place, so that whatever happens in between leaves one of the two whole.
namespace host {

// Made at its first use. By default the desktop's place for application data; the scripted player and the
// tests set their own.
const std::string& DataFolder();
void SetDataFolder(std::string_view folder);

// None if it can't be read.
std::optional<std::string> ReadFile(std::string_view name);
// False if the old file had to stay; the reason is logged once for each folder.
bool WriteFile(std::string_view name, std::string_view content);
bool WriteFile(std::string_view name, std::span<const std::byte> content);
bool FileExists(std::string_view name);
bool DeleteFile(std::string_view name);
// Renames a damaged file to "name.damaged" (or .damaged2 and so on), before something new is written in its
// place.
bool KeepAside(std::string_view name);
// The names in a folder of the data folder, sorted; files only.
std::vector<std::string> ListFiles(std::string_view folder = {});

}  // namespace host
