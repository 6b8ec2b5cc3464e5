/*
 * Switches small effects on and off to match the state of the game, which is checked in each
 * frame. Toggle is only called when the answer differs from the effect's state or from the last
 * answer. The two book icons share one Update and differ only in the list that they search.
 */
#include "ui/chapter/new_hints.h"

#include <algorithm>
#include <utility>

#include "cuisine/cuisine_data.h"
#include "hero/hero_manager.h"
#include "progress/game_manager.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/weapon_data2.h"

namespace redev::quastel {
namespace {

template <class List>
bool AnyNewIn(const List& recipes) {
    return std::ranges::any_of(recipes, [](const auto* recipe) { return recipe->IsNewArrival(); });
}

}  // namespace

bool DyingHint::IsHeroAlmostDead() {
    constexpr float kLowHealth = 20;
    HeroManager* hero = HeroManager::Instance.Get();
    // This dish leaves the hero with only one point of health, and replaces the rest with a shield.
    auto& onlyShield = pellorin::CuisineData2List_c3::OnlyShield;
    const float shield = onlyShield.IsEquipt() ? onlyShield.Shield.Value : 0;
    // Without the dish, 19 points are low and 20 are not. With it, 1 point of health and a shield
    // of 30 make 31, which isn't low. Without a hero the result is false.
    return hero && hero->Health().value + shield < kLowHealth;
}

void DyingHint::Update(float) {
    const bool isLow = IsHeroAlmostDead();
    if (isLow != Fx->OnOff) {
        Fx->Toggle(isLow);
    }
}

void AnyItemNew::Update(float) {
    const bool isNew = !QSManager::Instance->UserData.NewItems.empty();
    if (isNew != Fx->OnOff) {
        Fx->Toggle(isNew);
    }
}

void RecipeNewDisplayer::Update(float) {
    // Stores the new answer while comparing it with the old one. `_last` begins as false, which
    // matches the effect stopped in Start.
    if (const bool isNew = AnyNew(); std::exchange(_last, isNew) != isNew) {
        New->Toggle(isNew);
    }
}

bool WeaponCraftingNewHintDisplayer::AnyNew() const {
    return AnyNewIn(pellorin::WeaponData2Base::Chapters[0]);
}

bool BuffboockNewDisplayer::AnyNew() const {
    return AnyNewIn(pellorin::CuisineData::Chapters[0]);
}

}  // namespace redev::quastel
