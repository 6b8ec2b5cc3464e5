#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "framework/names.h"

// Languages that players have made. Each one is a file in a folder of the data folder, named after the
// language. The file is a JSON object with a translation for each untranslated text.
namespace redev {

struct LocalizationJson {
    static std::string FolderPath();
    // Creates a file with one line as an example for the player. An existing file with this name is replaced.
    static void CreateFile(std::string_view fileName);
    // Returns the languages that exist. If the folder is empty, an example file is created.
    static std::vector<std::string> Languages();
    // Returns the translations by untranslated text. The result is empty if the language doesn't exist, or if
    // its file is damaged, which is logged.
    static std::unordered_map<std::string, std::string> Read(std::string_view language);
};

}  // namespace redev
