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

// The shop that opens after a death, and the older pages of dishes and weapons, one for each of the first two
// chapters. They are made together, in this order, when one of them is first needed, and last as long as the
// program; each battle binds them to objects of its own.
class UiPages {
public:
    static constexpr std::string_view locked = "--";         // shown for something unknown in the status book
    static constexpr std::string_view LockedString = "???";  // shown for something unknown on these pages

    const std::unique_ptr<UIPage2WeaponUI3> WeaponUI_c1, WeaponUI_c2;
    const std::unique_ptr<SmartCuisineUi2> Cuisine_c1, Cuisine_c2;
    const std::unique_ptr<UiBuffShop> BuffShop;            // not one of the battle's pages
    const std::shared_ptr<TeleportingUi3> TeleportingUi2;  // not one of the battle's pages

    static UiPages& Instance();

    std::vector<IPage*> All() const;  // the pages that a battle binds
    std::array<IDishPage*, 2> DishPages() const;
    std::array<IWeaponPage*, 2> WeaponPages() const;

private:
    UiPages();
    ~UiPages();
};

// Returns the second chapter's page if it is open, otherwise the first one's.
template <class Page>
Page& ShownOrFirst(const std::array<Page*, 2>& pages) {
    return pages[1]->Showing() ? *pages[1] : *pages[0];
}

}  // namespace pellorin
