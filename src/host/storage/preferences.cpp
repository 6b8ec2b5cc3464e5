/*
 * Keeps the preferences as one JSON object in memory and in a file. Getters search the object in
 * memory; each setter changes it and writes the whole file again. Both go through one function
 * that loads the file on demand, so nothing has to be called beforehand.
 */
#include "host/storage/preferences.h"

#include "host/storage/files.h"
#include "host/storage/json.h"

namespace host {
namespace {

constexpr const char* kFile = "preferences.json";

// Returns the content of the preferences file in the present data folder.
Json& Values() {
    static Json values;
    static std::string folder;
    // After a change of the data folder, the next call loads the file of the new folder.
    if (folder != DataFolder()) {
        folder = DataFolder();
        values = Json::Object();
        const std::optional<std::string> text = ReadFile(kFile, kLargestRecord);
        // Valid JSON that isn't an object, such as a list, also counts as damaged. A missing file
        // doesn't: it just gives an empty object.
        const bool isRead = text && Json::Read(*text, values) && values.Type() == Json::Kind::Object;
        if (!isRead && FileExists(kFile)) {
            RenameDamagedFile(kFile);
        }
        if (!isRead) {
            values = Json::Object();
        }
    }
    return values;
}

void Set(std::string_view key, Json value) {
    Values()[key] = std::move(value);
    WriteFile(kFile, Values().Write(2));
}

}  // namespace

bool HasPreference(std::string_view key) {
    return Values().Find(key) != nullptr;
}
int PreferenceInt(std::string_view key, int otherwise) {
    return Values().Int(key, otherwise);
}
std::string PreferenceText(std::string_view key, std::string_view otherwise) {
    return Values().Text(key, otherwise);
}
void SetPreference(std::string_view key, int value) {
    Set(key, value);
}
void SetPreference(std::string_view key, float value) {
    Set(key, value);
}
void SetPreference(std::string_view key, std::string_view value) {
    Set(key, value);
}

}  // namespace host
