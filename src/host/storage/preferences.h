#pragma once

#include <string>
#include <string_view>

// Small values of this installation, such as the last save slot. They are in one file of the data folder,
// which is read at the first use and written at each change.
namespace host {

bool HasPreference(std::string_view key);
int PreferenceInt(std::string_view key, int otherwise = 0);
std::string PreferenceText(std::string_view key, std::string_view otherwise = {});
void SetPreference(std::string_view key, int value);
void SetPreference(std::string_view key, float value);
void SetPreference(std::string_view key, std::string_view value);

}  // namespace host
