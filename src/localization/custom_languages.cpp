/*
 * Keeps custom translations as JSON files in one folder, where the file name without its ending is
 * the language. Languages lists them and Read turns one into a map from source text to
 * translation.
 */
#include "localization/custom_languages.h"

#include "host/base/log.h"
#include "host/storage/files.h"
#include "host/storage/json.h"

namespace redev {
namespace {

constexpr std::string_view kFolder = "Localization";
constexpr std::string_view kEnding = ".json";
constexpr std::string_view kStarterName = "CustomLanguage";
constexpr std::string_view kStarter = R"({"測試":"測試"})";  // untranslated

std::string FileOf(std::string_view language) {
    return std::string(kFolder).append("/").append(language).append(kEnding);
}

}  // namespace

std::string LocalizationJson::FolderPath() {
    return DataFolder() + "/" + std::string(kFolder);
}

void LocalizationJson::CreateFile(std::string_view fileName) {
    WriteFile(FileOf(fileName), kStarter);
}

std::vector<std::string> LocalizationJson::Languages() {
    // Puts a starter file into an empty folder. The folder is then listed again, so that the new
    // file is included.
    if (ListFiles(kFolder).empty()) {
        CreateFile(kStarterName);
    }
    std::vector<std::string> languages = ListFiles(kFolder);
    for (std::string& language : languages) {
        // "French.json" becomes "French". Without a dot, rfind returns npos, the largest size_t,
        // and the minimum keeps the whole name.
        language.resize(std::min(language.rfind('.'), language.size()));
    }
    return languages;
}

std::unordered_map<std::string, std::string> LocalizationJson::Read(std::string_view language) {
    std::unordered_map<std::string, std::string> texts;
    std::string file = FileOf(language), reason;
    Json json;
    if (!FileExists(file)) {
        return texts;
    }
    // An unreadable file is parsed as empty text. A parse error is only logged, and the loop below
    // still runs over whatever `json` holds.
    if (!Json::Read(ReadFile(file).value_or(""), json, &reason)) {
        LogWarning(reason, file);
    }
    for (const auto& [source, translation] : json.Members()) {
        texts[source] = translation.ToText();
    }
    return texts;
}

}  // namespace redev
