#pragma once

#include <string>

#include "engine/option_pages.h"

namespace pellorin {

class SystemOptionsUiMainNav;

// The list of languages, each written in that language. A choice changes the whole menu at once; other pages
// change when they are shown again.
class Languages : public OptionSubPage {
public:
    Languages(Object& root, SystemOptionsUiMainNav& menu);

    // Returns the name of a language in that language, such as "Deutsch".
    static std::string_view NameOf(std::string_view language);

    void Confirm() override;
    void RefreshLite() override;

private:
    SystemOptionsUiMainNav& _navMain;
    TextRadio _textRadio;
};

// Opens the folder with the languages that players have made themselves.
class LanguageCommands : public OptionSubPage {
public:
    explicit LanguageCommands(Object& root);
    static void OpenFolder();
    void Confirm() override;
    void Cancel() override { GoLeft(); }
    void RefreshLite() override;

private:
    TextRadio _textRadio;
};

// A list with three of the game's languages, and below them the languages that players have made. A choice is
// lost when the game ends. The options menu doesn't contain this list.
class LanguagesSelection : public OptionSubPage {
public:
    explicit LanguagesSelection(Object& root);

    void Refresh();  // call this after a change in the folder of languages
    std::span<const std::string> Data() const { return _data; }
    void Confirm() override;
    void Cancel() override {}
    void RefreshLite() override;

private:
    std::vector<std::string> _data;
    TextRadio _textRadio;
};

}  // namespace pellorin
