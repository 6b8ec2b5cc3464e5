#include "cuisine/wound_signs.h"

#include <algorithm>

#include "cuisine/poisons.h"
#include "engine/asset_manager.h"
#include "monsters/health_bar.h"
#include "monsters/monster.h"
#include "tables/monsters/monster_list.h"
#include "tables/weapons/weapon_tables.h"

namespace pellorin {
namespace {

template <class Kind>
bool Is(const DeBuff& debuff) {
    return dynamic_cast<const Kind*>(&debuff);
}

// For the debuffs of these weapons, the icons from `kSigns` wouldn't fit the weapon's description. Each row
// has the icons that fit.
constexpr std::pair<const WeaponData2Base*, std::string_view> kDescribedIcons[] = {
    {&WeaponDataChapter1::SpiderDagger, "Poisoned"},
    {&WeaponDataChapter1::SwineDagger, "Bleeding Poisoned"},
    {&WeaponDataChapter2::BloodLetter, "Bleeding"},
    {&WeaponDataChapter2::DarkFlameShotGun, "Burning"},
};

bool IsLeechBite(const DeBuff& debuff) {
    const std::vector<Spike>& spikes = MonsterDataList::SmallLeech.Spikes;
    return !spikes.empty() && spikes.front().AttackData->DeBuff.get() == &debuff;
}

// The icon of a debuff is the first one in this list that fits. Debuffs that aren't in the list have no icon,
// but visible effects of their own.
constexpr std::pair<std::string_view, bool (*)(const DeBuff&)> kSigns[] = {
    {"Burning", Is<Burn>},
    {"Bleeding", Is<DaggerDot>},
    {"Bleeding", Is<HeavyBleeding>},
    {"Bleeding", IsLeechBite},
    {"Poisoned", Is<Poison>},
    {"Infected", Is<DotStack>},
    {"Weak", [](const DeBuff& debuff) { return typeid(debuff) == typeid(IncreasingHurting); }},
};

std::string_view SignsOf(const DeBuff& debuff) {
    const auto* told =
        std::ranges::find_if(kDescribedIcons, [&](const auto& each) { return each.first == debuff.Weapon; });
    if (told != std::end(kDescribedIcons)) {
        return told->second;
    }
    const auto* sign = std::ranges::find_if(kSigns, [&](const auto& each) { return each.second(debuff); });
    return sign == std::end(kSigns) ? "" : sign->first;
}

}  // namespace

void WoundSigns::ShowOver(quastel::Defensive& target) {
    const AssetManager* assets = AssetManager::Instance;
    Object& body = target.Owner();
    if (assets && assets->WoundSigns && body.IsActive() && !body.Get<WoundSigns>()) {
        body.Add<WoundSigns>().Signs = CopyAt(*assets->WoundSigns, target.Place(), {}, body.Parent());
    }
}

float WoundSigns::TopOf(const quastel::Defensive& target) {
    const float head = target.Bounds().max.y;
    return target.Monster ? std::max(head, target.Monster->HealthBarUpdater->Height().value_or(head)) : head;
}

void WoundSigns::LateUpdate(float) {
    // In units. There is space for the stars of a stunned target between the target and these icons. The hero
    // and bosses have other signs there, too, so their icons are higher (kHeightAboveSigns).
    constexpr float kHeightAboveStars = 0.36f, kHeightAboveSigns = 0.62f, kSignSpacing = 0.34f;
    if (!Signs) {
        return;
    }
    const auto& target = *Owner().Get<quastel::Defensive>();
    // a target without a size is hidden, and nothing can hit it
    const bool isThere = target.Bounds().Size().x > 0;
    const int count =
        Show(target.IsAlive() && isThere ? target.DeBuffs() : std::vector<std::shared_ptr<DeBuff>>());
    const bool hasSigns = target.Monster ? !target.Monster->SpellCards.empty() : target.IsHero;
    const float top = TopOf(target) + (hasSigns ? kHeightAboveSigns : kHeightAboveStars);
    float x = target.Bounds().Center().x - static_cast<float>(count - 1) / 2 * kSignSpacing;
    for (Object* sign : Signs->Children()) {
        if (sign->ActiveSelf()) {
            sign->SetPosition({x, top, 0});
            x += kSignSpacing;
        }
    }
}

void WoundSigns::OnDisable() {
    if (Signs) {
        Show({});
    }
}

void WoundSigns::OnDestroy() {
    Destroy(Signs.Get());
}

int WoundSigns::Show(const std::vector<std::shared_ptr<DeBuff>>& debuffs) {
    int count = 0;
    for (Object* sign : Signs->Children()) {
        sign->SetActive(std::ranges::any_of(debuffs, [&](const auto& debuff) {
            return SignsOf(*debuff).find(sign->Name()) != std::string_view::npos;
        }));
        count += sign->ActiveSelf();
    }
    return count;
}

}  // namespace pellorin
