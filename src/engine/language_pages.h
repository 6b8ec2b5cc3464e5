#pragma once

#include <string>

#include "engine/option_pages.h"

namespace pellorin {

class SystemOptionsUiMainNav;

// The languages, each in its own words. A choice counts at once for the whole menu, and for everything else
// when it is shown again.
class Languages : public OptionSubPage {
public:
    Languages(Object& root, SystemOptionsUiMainNav& menu);

    // What the language calls itself.
    static std::string_view NameOf(std::string_view language);
    // Records forget the texts that they have put together.
    static void ClearCache();

    void Confirm() override;
    void RefreshLite() override;

private:
    SystemOptionsUiMainNav& _navMain;
    TextRadio _textRadio;
};

// Leads to the folder for languages of the player's own making.
class LanguageCommands : public OptionSubPage {
public:
    static std::string FolderPath();

    explicit LanguageCommands(Object& root);
    void Confirm() override;
    void Cancel() override { GoLeft(); }
    void RefreshLite() override;

private:
    TextRadio _textRadio;
};

}  // namespace pellorin
