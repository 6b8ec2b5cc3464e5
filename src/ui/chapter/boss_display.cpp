#include "ui/chapter/boss_display.h"

#include <algorithm>

#include "bullets/boss_phases.h"
#include "bullets/spell_card.h"
#include "combat/defensive.h"
#include "engine/extension.h"
#include "localization/translated_words.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "monsters/monster_list.h"

namespace pellorin {
namespace {

constexpr float kSlides = 5;   // a second
constexpr float kInside = 30;  // points by which the slip is hidden

}  // namespace

void BossDisplay::Fields(FieldList& fields) {
    fields.Add("Card", Card).Add("Portrait", Portrait).Add("Health", Health).Add("Shield", Shield);
    fields.Add("Name", Name).Add("Slip", Slip).Add("Tears", Tears);
}

// The plant boss casts no cards in its first body: who has a portrait here is a boss all the same.
Monster* BossDisplay::Boss() const {
    if (Monster* boss = Monster::FightingBoss()) {
        return boss;
    }
    for (const Ref<Monster>& monster : MonsterList::Instance()) {
        if (monster && !monster->isHeroFaction() && !monster->IsDead() && PortraitOf(*monster)) {
            return monster.Get();
        }
    }
    return nullptr;
}

const Picture* BossDisplay::PortraitOf(const Monster& boss) const {
    auto portrait =
        std::ranges::find(Portraits, boss.MonsterData.Key(), &std::pair<std::string, const Picture*>::first);
    return portrait == Portraits.end() ? nullptr : portrait->second;
}

void BossDisplay::LateUpdate(float dt) {
    Monster* boss = Boss();
    Card->SetActive(boss);
    if (!boss) {
        _boss = nullptr;
        return;
    }
    if (_boss.Get() != boss) {
        Introduce(*boss);
    }
    Health->Filled = Clamp01(boss->Defensive->CurrentHealth.rate());
    const float shield = boss->SpellCard ? boss->SpellCard->ShieldRate() : 0;
    Shield->Filled = shield;
    _out = Clamp01(_out + (shield > 0 ? kSlides : -kSlides) * dt);
    Slip->SetAnchoredPosition({Slip->AnchoredPosition().x, (1 - _out) * kInside});
}

void BossDisplay::Introduce(const Monster& boss) {
    _boss = const_cast<Monster&>(boss);
    _out = 0;
    const std::string& key = boss.MonsterData.Key();
    ShowTranslated(*Name, boss.MonsterData.Name.empty() ? key : Translate(boss.MonsterData.Name));
    Portrait->Look = PortraitOf(boss);
    Portrait->SetEnabled(Portrait->Look != nullptr);
    const float all = boss.Defensive->CurrentHealth.max;
    for (size_t i = 0; i < Tears.size(); ++i) {
        const bool waits = i < boss.SpellCards.size();
        Tears[i]->Owner().SetActive(waits);
        if (waits) {
            const float rate = boss.SpellSteps3->GetThresholdAfter(2 * static_cast<int>(i) + 1) / all;
            Tears[i]->SetAnchor({rate, 0.5f}).SetAnchoredPosition({});
        }
    }
}

}  // namespace pellorin
