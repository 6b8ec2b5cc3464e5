#include "ui/chapter/boss_display.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "bullets/spell_card.h"
#include "combat/defensive.h"
#include "engine/extension.h"
#include "framework/hierarchy.h"
#include "hero/hero_manager.h"
#include "host/drawing/camera.h"
#include "localization/text_localizer.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "monsters/monster_list.h"
#include "ui/chapter/boss_advice.h"
#include "ui/chapter/foes_bar.h"
#include "ui/chapter/glass_lid.h"

namespace pellorin {
namespace {

constexpr float kSlides = 5;   // a second
constexpr float kInside = 30;  // points by which the slip is hidden

// The lid: the share of it that lasts as long as the card can't be broken. The rest goes with hits, unless
// the card is so long that one only has to live through it.
constexpr float kOfTime = 0.15f;
constexpr int kLong = 40;              // seconds
constexpr float kFallsBehind = 0.25f;  // a second

}  // namespace

void BossDisplay::Fields(FieldList& fields) {
    fields.Add("Card", Card).Add("Portrait", Portrait).Add("Health", Health).Add("Shield", Shield);
    fields.Add("Name", Name).Add("Slip", Slip).Add("Tears", Tears);
    fields.Add("Steel", Steel).Add("Chipped", Chipped);
}

// The plant boss casts no cards in its first body: who has a portrait here is a boss all the same.
Monster* BossDisplay::Boss() const {
    if (Monster* boss = Monster::FightingBoss()) {
        return boss;
    }
    for (const Ref<Monster>& monster : MonsterList::Instance()) {
        if (monster && !monster->isHeroFaction() && !monster->IsDead() && LookOf(monster->MonsterData)) {
            return monster.Get();
        }
    }
    return nullptr;
}

const BossLook* BossDisplay::LookOf(const MonsterData2& record) const {
    const auto look = std::ranges::find(Looks, record.Key(), &BossLook::Key);
    return look == Looks.end() ? nullptr : &*look;
}

Rounds BossDisplay::RoundsOf(const MonsterData2& record) const {
    const BossLook* look = LookOf(record);
    return look ? look->Bodies : Rounds{};
}

// Whoever is on his way to a boss, or sees him come, doesn't fight him yet.
void BossDisplay::LateUpdate(float dt) {
    const std::optional<ElderBoss> elder = std::exchange(_elder, {});
    const bool canAct = redev::quastel::HeroManager::CanControlled();
    const Camera* camera = Camera::Main();
    Monster* boss = Boss();
    const bool isSeen = boss && (!camera || camera->VisibleArea().Contains(boss->WorldPosition()));
    const bool fightsBoss = boss && (_boss.Get() == boss || (canAct && isSeen));
    const bool fightsElder = !fightsBoss && elder && (_introduced == elder->Key || canAct);
    Card->SetActive(fightsBoss || fightsElder || (_later > 0 && canAct));
    if (fightsBoss) {
        return ShowMonster(*boss, dt);
    }
    _boss = nullptr;
    _out = Shield->Filled = 0;
    Slip->SetAnchoredPosition({Slip->AnchoredPosition().x, kInside});
    fightsElder ? ShowElder(*elder, dt) : ShowNobody();
}

void BossDisplay::ShowNobody() {
    _introduced = {};
    Health->Filled = _later;
    Steel->Filled = Chipped->Filled = 0;
}

void BossDisplay::ShowMonster(Monster& boss, float dt) {
    const Rounds rounds = RoundsOf(boss.MonsterData);
    if (_boss.Get() != &boss) {
        _boss = boss;
        Introduce(boss.MonsterData, TearsOfBar(boss, rounds));
    }
    Health->Filled = ShownOfBar(LeftOfBar(boss, boss.Defensive->CurrentHealth.value, rounds), false);
    const bool hasGuard = boss.SpellCard && boss.SpellCard->Guard() > 0;  // then his health is what counts
    const float shield = boss.SpellCard && !hasGuard ? boss.SpellCard->ShieldRate() : 0;
    if (boss.SpellCard && !hasGuard && shield <= 0 && Shield->Filled > 0) {
        constexpr float kReads = 3;  // seconds
        BossAdvice::Say(BossAdvice::kBreakLid, kReads);
    }
    Shield->Filled = shield;
    _out = Clamp01(_out + (shield > 0 ? kSlides : -kSlides) * dt);
    Slip->SetAnchoredPosition({Slip->AnchoredPosition().x, (1 - _out) * kInside});
    ShowLid(boss, dt);
    // What the golden bar is for, while his first one is new: until it is empty no blow breaks the lid,
    // though that asks for it.
    constexpr float kSeemsNew = 0.7f;
    if (shield > kSeemsNew && boss.spellCardIndex == 1) {
        BossAdvice::Say(BossAdvice::OfWornCard(false));
    }
}

void BossDisplay::ShowLid(const Monster& boss, float dt) {
    if (!boss.SpellCard) {
        Steel->Filled = Chipped->Filled = 0;
        return;
    }
    const SpellCardData& card = *boss.SpellCard;
    const bool isLong = card.MinDurationInSeconds >= kLong;
    const std::optional<float> guard = card.Guard();
    const float left =
        std::max(guard.value_or(Lerp(1 - boss.SpellCardProgress, card.ShieldRate(), isLong ? 1 : kOfTime)),
                 GlassLid::kRest);
    Steel->Filled = left;
    Chipped->Filled = std::max(left, Chipped->Filled - kFallsBehind * dt);

    Area body = boss.Defensive->Bounds();
    if (const BossLook* look = LookOf(boss.MonsterData)) {
        body.min.y += look->LidHigher;
        body.max.y += look->LidHigher + look->LidTaller;
    }
    constexpr float kHasBegun = 0.9f;  // until then the player is told whom to strike
    constexpr float kWorn = 1;         // of his health, at most, that this card still has
    const float rest = boss.Defensive->CurrentHealth.value - boss.GetNextHealthThreshold();
    const bool isWorn = rest <= kWorn;
    const bool hasGuard = guard > 0;
    const bool isLast =  // without a rest it breaks by itself
        isWorn && rest > 0 && boss.CanBreakCard() && !hasGuard;
    if (card.Runs() && hasGuard) {
        if (isWorn || left > kHasBegun) {
            BossAdvice::Say("先打鏈子那頭的人！");
        }
    } else if (card.Runs() && isWorn && !isLast) {  // else the lid says it
        BossAdvice::Say(BossAdvice::OfWornCard(false));
    }
    GlassLid::Cover(body, boss.Defensive->CurrentHealth.value, left, {},
                    isLast            ? GlassLid::Falls::AtNextBlow
                    : guard || isLong ? GlassLid::Falls::Otherwise
                                      : GlassLid::Falls::ByBlows);
}

void BossDisplay::Present(const ElderBoss& boss) {
    BossDisplay* display = redev::FindOnce<BossDisplay>().Get();
    if (display && boss.Left > 0) {
        display->_elder = boss;
    }
}

void BossDisplay::ShowElder(const ElderBoss& boss, float dt) {
    if (std::exchange(_introduced, boss.Key) != boss.Key) {
        Introduce(MonsterData2::FindByString(boss.Key), TearsOfBar(boss.Rounds, boss.Casts));
    }
    Health->Filled = ShownOfBar(boss.Left, false);
    Steel->Filled = GlassLid::Left();
    Chipped->Filled =  // it goes with the lid
        Steel->Filled > 0 ? std::max(Steel->Filled, Chipped->Filled - kFallsBehind * dt) : 0;
}

void BossDisplay::Introduce(const MonsterData2& record, const std::vector<float>& tears) {
    _out = Chipped->Filled = 0;
    auto& name = *Name->Owner().Get<redev::LocalizeOnStart>();
    name.Original = record.Name.empty() ? record.Key() : record.Name;
    name.ChangeLanguage();
    const BossLook* look = LookOf(record);
    _later = RoundsOf(record).From();
    Portrait->Look = look ? look->Portrait : nullptr;
    Portrait->SetEnabled(Portrait->Look != nullptr);
    for (size_t i = 0; i < Tears.size(); ++i) {
        Tears[i]->Owner().SetActive(i < tears.size());
        if (i < tears.size()) {
            Tears[i]->SetAnchor({ShownOfBar(tears[i], false), 0.5f}).SetAnchoredPosition({});
        }
    }
}

}  // namespace pellorin
