/*
 * Creates the older pages and the shop together at the first call of Instance(), and hands out the
 * pages in groups by what they can do.
 */
#include "ui/status_book/ui_pages.h"

#include "ui/status_book/buff_shop.h"
#include "ui/status_book/older/smart_cuisine_page.h"
#include "ui/status_book/older/stop_list.h"
#include "ui/status_book/older/weapon_pages.h"

namespace pellorin {

UiPages::UiPages()
    : WeaponUI_c1(std::make_unique<UIPage2WeaponUI3Chpater1>()),
      WeaponUI_c2(std::make_unique<UIPage2WeaponUI3Chapter2>()),
      Cuisine_c1(std::make_unique<SmartCuisineUI2Chapter1>()),
      Cuisine_c2(std::make_unique<SmartCuisineUi2Chapter2>()),
      BuffShop(std::make_unique<UiBuffShop>()),
      TeleportingUi2(std::make_shared<TeleportingUi3>()) {}
// Defined here because the header only declares the page classes, and unique_ptr needs the
// complete types to delete them.
UiPages::~UiPages() = default;

UiPages& UiPages::Instance() {
    static UiPages& instance = *new UiPages;
    return instance;
}

std::vector<IPage*> UiPages::All() const {
    return {WeaponUI_c1.get(), WeaponUI_c2.get(), Cuisine_c1.get(), Cuisine_c2.get()};
}

std::array<IDishPage*, 2> UiPages::DishPages() const {
    return {Cuisine_c1.get(), Cuisine_c2.get()};
}

// ShownOrFirst depends on this order: chapter 2 has to be at index 1.
std::array<IWeaponPage*, 2> UiPages::WeaponPages() const {
    return {WeaponUI_c1.get(), WeaponUI_c2.get()};
}

}  // namespace pellorin
