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

// The lid: the share of it that lasts as long as the card can't be broken. The rest goes with hits.
constexpr float kOfTime = 0.15f;
constexpr float kSeemsNew = 0.6f;                 // until then he is told what to do
constexpr float kFallsBehind = 0.25f, kDims = 4;  // a second
constexpr float kPale = 0.55f, kRoom = 1.25f;     // of the glass; times his own size
constexpr float kSwells = 0.05f;                  // at a hit

}  // namespace

void BossDisplay::Fields(FieldList& fields) {
    fields.Add("Card", Card).Add("Portrait", Portrait).Add("Health", Health).Add("Shield", Shield);
    fields.Add("Name", Name).Add("Slip", Slip).Add("Tears", Tears).Add("Lid", Lid).Add("Glass", Glass);
    fields.Add("Cracks", Cracks).Add("Steel", Steel).Add("Chipped", Chipped).Add("Advice", Advice);
}

// The plant boss casts no cards in its first body: who has a portrait here is a boss all the same.
Monster* BossDisplay::Boss() const {
    if (Monster* boss = Monster::FightingBoss()) {
        return boss;
    }
    for (const Ref<Monster>& monster : MonsterList::Instance()) {
        if (monster && !monster->isHeroFaction() && !monster->IsDead() && LookOf(*monster)) {
            return monster.Get();
        }
    }
    return nullptr;
}

const BossLook* BossDisplay::LookOf(const Monster& boss) const {
    const auto look = std::ranges::find(Looks, boss.MonsterData.Key(), &BossLook::Key);
    return look == Looks.end() ? nullptr : &*look;
}

void BossDisplay::LateUpdate(float dt) {
    Monster* boss = Boss();
    Card->SetActive(boss);
    if (!boss) {
        _boss = nullptr;
        Lid->SetActive(false);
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
    ShowLid(*boss, dt);
}

void BossDisplay::ShowLid(const Monster& boss, float dt) {
    const bool protects = static_cast<bool>(boss.SpellCard);
    Lid->SetActive(protects);
    const float health = boss.Defensive->CurrentHealth.value;
    _lit = health < _health ? 1 : std::max(0.0f, _lit - kDims * dt);
    _health = health;
    if (!protects) {
        Steel->Filled = Chipped->Filled = 0;
        Advise(false);
        return;
    }
    const float time = boss.SpellCard->Runs() ? boss.SpellCard->ShieldRate() : 1;
    const float left = Lerp(1 - boss.SpellCardProgress, time, kOfTime);
    Advise(left > kSeemsNew);
    Steel->Filled = left;
    Chipped->Filled = std::max(left, Chipped->Filled - kFallsBehind * dt);

    Area body = boss.Defensive->Bounds();
    if (const BossLook* look = LookOf(boss)) {
        body.min.y += look->LidHigher;
        body.max.y += look->LidHigher + look->LidTaller;
    }
    const Vec2 size = Glass->Image->WorldArea().Size();
    const float scale = kRoom * std::max(body.Size().x / size.x, body.Size().y / size.y);
    Lid->SetPosition(Vec2{body.Center().x, body.min.y});
    Lid->SetLocalScale({scale * (1 + kSwells * _lit), scale * (1 - kSwells * _lit), 1});
    Glass->Tint.a = Lerp(kPale, 1, _lit);
    const auto worn = static_cast<size_t>((1 - left) * static_cast<float>(CrackLooks.size() + 1));
    Cracks->Image = worn > 0 ? CrackLooks[std::min(worn, CrackLooks.size()) - 1] : nullptr;
}

void BossDisplay::Advise(bool advises) {
    Advice->SetEnabled(advises);
    Name->SetEnabled(!advises);
}

void BossDisplay::Introduce(const Monster& boss) {
    _boss = const_cast<Monster&>(boss);
    _out = 0;
    const std::string& key = boss.MonsterData.Key();
    ShowTranslated(*Name, boss.MonsterData.Name.empty() ? key : Translate(boss.MonsterData.Name));
    const BossLook* look = LookOf(boss);
    Portrait->Look = look ? look->Portrait : nullptr;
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
