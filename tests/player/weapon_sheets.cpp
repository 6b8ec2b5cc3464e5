// The sheet "weapons": each weapon in the hero's hand, at rest and at work.

#include <fmt/format.h>

#include "hero/hero_manager.h"
#include "script.h"
#include "sheets.h"
#include "weapons/weapon_data2.h"

namespace {

using host::Vec2;
using pellorin::WeaponData2Base;

std::vector<std::string> Keys() {
    std::vector<std::string> keys;
    for (const WeaponData2Base* weapon : WeaponData2Base::AllData()) {
        keys.push_back(weapon->Key());
    }
    return keys;
}

void Look(std::string_view name) {
    constexpr Vec2 kAbove{0, 0.3f}, kSize{2.2f, 2.2f};
    const Vec2 hero = redev::quastel::HeroManager::Instance->WorldPosition();
    player::Cell(name, host::Area::Around(hero + kAbove, kSize));
}

void Show(const std::string& key) {
    player::Do("load Range");
    player::Do("wait 3.5");
    player::Do("take " + key);
    player::Do("wait 1");
    Look("rest");
}

const player::Sheet kWeapons("weapons", Keys, Show);

}  // namespace
