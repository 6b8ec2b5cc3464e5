#pragma once

#include <string>

#include "engine/option_pages.h"

namespace pellorin {

class SystemOptionsUiMainNav;

// The list of languages, each with its own name for itself. A choice applies at once to the whole menu, and
// to everything else when it is shown again.
class Languages : public OptionSubPage {
public:
    Languages(Object& root, SystemOptionsUiMainNav& menu);

    // Returns the language's own name for itself.
    static std::string_view NameOf(std::string_view language);

    void Confirm() override;
    void RefreshLite() override;

private:
    SystemOptionsUiMainNav& _navMain;
    TextRadio _textRadio;
};

// Opens the folder for languages that the player has made.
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

// A list with the players' own languages below three of the game's. A choice applies until the game ends. The
// options menu has no place for it.
class LanguagesSelection : public OptionSubPage {
public:
    explicit LanguagesSelection(Object& root);

    void Refresh();  // call it after a change in the folder
    std::span<const std::string> Data() const { return _data; }
    void Confirm() override;
    void Cancel() override {}
    void RefreshLite() override;

private:
    std::vector<std::string> _data;
    TextRadio _textRadio;
};

}  // namespace pellorin
