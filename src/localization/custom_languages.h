#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "framework/names.h"

// Languages that players have made themselves: one file for each in a folder of the data folder, named after
// the language. It contains one JSON object, with a translation for each source text.
namespace redev {

struct LocalizationJson {
    static std::string FolderPath();
    // Makes a file with one line, as an example for the player. It replaces a file of that name.
    static void CreateFile(std::string_view fileName);
    // Returns the existing languages. An empty folder gets an example file.
    static std::vector<std::string> Languages();
    // Returns the translations by source text; an empty map if there is no such language or if its file is
    // damaged, which is logged.
    static std::unordered_map<std::string, std::string> Read(std::string_view language);
};

}  // namespace redev
