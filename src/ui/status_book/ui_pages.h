#pragma once

#include <array>
#include <memory>
#include <string_view>
#include <vector>

#include "ui/framework/page_registry.h"
#include "ui/status_book/older/book_page.h"

namespace pellorin {

class SmartCuisineUi2;
class TeleportingUi3;
class UIPage2WeaponUI3;
class UiBuffShop;

// The shop that opens after the hero's death, the older pages for the dishes and weapons of the first two
// chapters, and the older list of teleport stops. All are created when one of them is needed for the first
// time, and exist until the program ends.
class UiPages {
public:
    // Shown in the status book for empty cells, and for things that the player doesn't know. On some pages an
    // unknown dish has `LockedString` instead.
    static constexpr std::string_view locked = "--";
    // Shown on these pages for something that the player doesn't know.
    static constexpr std::string_view LockedString = "???";

    const std::unique_ptr<UIPage2WeaponUI3> WeaponUI_c1, WeaponUI_c2;
    const std::unique_ptr<SmartCuisineUi2> Cuisine_c1, Cuisine_c2;
    const std::unique_ptr<UiBuffShop> BuffShop;            // All() doesn't contain this page
    const std::shared_ptr<TeleportingUi3> TeleportingUi2;  // `All` doesn't return this page

    static UiPages& Instance();

    std::vector<IPage*> All() const;  // returns the pages that get new objects in each battle
    std::array<IDishPage*, 2> DishPages() const;
    std::array<IWeaponPage*, 2> WeaponPages() const;

private:
    UiPages();
    ~UiPages();
};

// Returns the page of chapter 2 if it is open, otherwise the page of chapter 1.
template <class Page>
Page& ShownOrFirst(const std::array<Page*, 2>& pages) {
    return pages[1]->Showing() ? *pages[1] : *pages[0];
}

}  // namespace pellorin
