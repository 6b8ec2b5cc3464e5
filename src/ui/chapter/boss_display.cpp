#include "ui/chapter/boss_display.h"

#include <algorithm>
#include <utility>

#include "combat/defensive.h"
#include "engine/extension.h"
#include "framework/hierarchy.h"
#include "hero/hero_manager.h"
#include "host/drawing/camera.h"
#include "localization/text_localizer.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "ui/chapter/boss_advice.h"
#include "ui/chapter/foes_bar.h"
#include "ui/chapter/glass_lid.h"

namespace pellorin {

void BossDisplay::Fields(FieldList& fields) {
    fields.Add("Card", Card).Add("Portrait", Portrait).Add("Health", Health).Add("Shield", Shield);
    fields.Add("Name", Name).Add("Slip", Slip).Add("Tears", Tears).Add("Lid", Lid);
    fields.Add("Steel", Steel).Add("Chipped", Chipped);
}

void BossDisplay::ReportFight(BossFight fight) {
    BossDisplay* display = redev::FindOnce<BossDisplay>().Get();
    if (display && fight.RemainingFraction() > 0) {
        display->_told = std::move(fight);
    }
}

void BossDisplay::CrackLid(Vec2 place, float part) {
    const BossFight* fight = Shown();
    if (fight && fight->Lid && fight->Crack) {
        fight->Crack(part);
        redev::FindOnce<BossDisplay>()->_isCracked = true;
        redev::FindOnce<GlassLid>()->HitAt(place);
    }
}

const BossFight* BossDisplay::Shown() {
    const BossDisplay* display = redev::FindOnce<BossDisplay>().Get();
    return display && display->_isFightOn ? &display->_shown : nullptr;
}

const BossLook& BossDisplay::LookOf(std::string_view key) const {
    static constexpr BossLook kUnknown;
    const auto look = std::ranges::find(Looks, key, &BossLook::Key);
    return look == Looks.end() ? kUnknown : *look;
}

// Returns the living boss among the stage's monsters, or null. A boss is a monster with spell cards or with a
// portrait in `Looks`. The plant boss only has a portrait, because its first body has no spell cards.
const Monster* BossDisplay::Boss() const {
    const auto boss = std::ranges::find_if(Monster::monsters, [this](const Ref<Monster>& each) {
        return each && !each->isHeroFaction() && !each->IsDead() &&
               (!each->SpellCards.empty() || !LookOf(each->MonsterData.Key()).Portrait.empty());
    });
    return boss == Monster::monsters.end() ? nullptr : boss->Get();
}

std::optional<BossFight> BossDisplay::FightToShow() {
    std::optional<BossFight> fight = std::exchange(_told, {});
    if (const Monster* boss = fight ? nullptr : Boss()) {
        const BossLook& look = LookOf(boss->MonsterData.Key());
        fight = FightOf(*boss, look.Bodies);
        fight->BodyMargin = look.BodyMargin;
        if (const auto card = static_cast<size_t>(boss->spellCardIndex);
            boss->SpellCard && card <= look.Tricks.size()) {
            fight->Trick = look.Tricks[card - 1];
        }
        if (look.CorrectFight) {
            look.CorrectFight(*boss, *fight);
        }
        if (const Object* pose = boss->FindPart(Pose)) {
            const Vec2 middle = fight->Body.Center();
            const Vec2 leans{pose->ToWorld(pose->Parent()->ToLocal(middle)).x - middle.x, 0};
            fight->Body = {fight->Body.min + leans, fight->Body.max + leans};
        }
    }
    return fight;
}

// Shows the fight when the hero can act and the boss is on the screen. If the boss has several bodies, the
// bar stays visible until the next body appears, and shows the health of the remaining ones.
void BossDisplay::LateUpdate(float dt) {
    if (dt <= 0) {
        return;  // the game is paused
    }
    const std::optional<BossFight> told = FightToShow();
    const Camera* camera = Camera::Main();
    const bool canAct = redev::quastel::HeroManager::CanControlled();
    const bool goesOn = told && _isFightOn && told->Key == _shown.Key;
    const bool begins = told && !goesOn && canAct && !told->IsAway &&
                        (!camera || camera->VisibleArea().Contains(told->Body.Center()));
    if (begins) {
        Introduce(*told);
    }
    _isFightOn = goesOn || begins;
    BossFight fight =
        _isFightOn ? *told : BossFight{.Key = _shown.Key, .Left = 0, .Round = LookOf(_shown.Key).Bodies};
    HideLossUntilHit(fight);
    Card->SetActive(_isFightOn ? !fight.Key.empty() : fight.RemainingFraction() > 0 && canAct);
    Draw(fight, dt);
    ShowAdvice(fight, dt);
    _shown = std::move(fight);
}

// While a spell card can't be broken yet, the boss's glass lid also loses health as time passes. The display
// only shows this loss at the next hit. So the player sees that each hit damages the lid.
void BossDisplay::HideLossUntilHit(BossFight& fight) {
    const bool isHit = std::exchange(_isCracked, false) || fight.AllHits != _shown.AllHits;
    if (fight.Clock > 0 && fight.Lid && _shown.Lid && !isHit) {
        fight.Lid = std::max(*fight.Lid, *_shown.Lid);
        fight.Left = std::max(fight.Left, _shown.Left);
    }
}

void BossDisplay::Introduce(const BossFight& fight) {
    _slipProgress = Chipped->Filled = 0;
    const BossLook& look = LookOf(fight.Key);
    Lid->SetPictures(look.Lid, look.Cracks);
    const MonsterData2& record = MonsterData2::FindByString(fight.Key);
    auto& name = *Name->Owner().Get<redev::LocalizeOnStart>();
    name.Original = record.Name.empty() ? record.Key() : record.Name;
    name.ChangeLanguage();
    const std::string_view face = look.Portrait;
    Portrait->Look = face.empty() ? nullptr : host::FindPicture(face);
    Portrait->SetEnabled(!face.empty());
    for (size_t i = 0; i < Tears.size(); ++i) {
        Tears[i]->Owner().SetActive(i < fight.BarMarks.size());
        if (i < fight.BarMarks.size()) {
            const float place = fight.BarMarks[i] / static_cast<float>(fight.Round.All);
            Tears[i]->SetAnchor({VisibleBarFraction(place, false), 0.5f}).SetAnchoredPosition({});
        }
    }
}

void BossDisplay::Draw(const BossFight& fight, float dt) {
    // How fast `Chipped` shrinks after a hit, and how fast `Slip` slides out, as fractions of the whole per
    // second.
    constexpr float kChipSpeed = 0.25f, kSlideSpeed = 5;
    // points by which the strip is higher while it is hidden behind the panel
    constexpr float kHidingHeight = 30;
    const float lid = fight.Lid ? VisibleBarFraction(*fight.Lid, false) : 0;
    Health->Filled = VisibleBarFraction(fight.RemainingFraction(), false);
    Steel->Filled = lid;
    Chipped->Filled = lid > 0 ? std::max(lid, Chipped->Filled - kChipSpeed * dt) : 0;
    Shield->Filled = fight.Clock;
    _slipProgress = Clamp01(_slipProgress + (fight.Clock > 0 ? kSlideSpeed : -kSlideSpeed) * dt);
    Slip->SetAnchoredPosition({Slip->AnchoredPosition().x, (1 - _slipProgress) * kHidingHeight});
    Card->Get<Rect>()->SetAnchoredPosition(Place + Vec2{0, RisesByWithStrip * _slipProgress});
    Lid->ShowHealth(fight, lid, dt);
}

// Shows the player how to damage the boss, for as long as it takes to read. The text appears again when the
// advice changes, when the hero hits the boss without effect, or after some time. If only one more hit is
// needed, the text stays until that hit.
void BossDisplay::ShowAdvice(const BossFight& fight, float dt) {
    // In seconds: how long most advice is visible, how long advice about a trick is visible, and the pause
    // before the text appears again. A trick needs a shot or a helper, so the player may have to wait for it.
    constexpr float kReadingTime = 5, kTrickTime = 10, kTimeUntilRepeated = 12;
    const std::string_view last = std::exchange(_advice, ChooseAdvice(fight, dt));
    const bool isIgnored = (fight.AdviceWhileProtected && fight.HeroHits != _shown.HeroHits) ||
                           _readingTimeLeft < -kTimeUntilRepeated;
    const float time = !_advice.empty() && _advice == fight.Trick ? kTrickTime : kReadingTime;
    _readingTimeLeft = isIgnored || WaitsForHero() || _advice != last ? time : _readingTimeLeft - dt;
    if (_readingTimeLeft > 0 && !_advice.empty()) {
        fight.Key.empty() ? BossAdvice::SayAbove(_advice, BossAdvice::kStep, BossAdvice::kBelowBar)
                          : BossAdvice::Say(_advice);
    }
}

std::string_view BossDisplay::ChooseAdvice(const BossFight& fight, float dt) {
    const bool waited = WaitsForHero();
    _timeWaitingForLastHit = fight.NeedsOneBlow() ? _timeWaitingForLastHit + dt : 0;
    if (fight.NeedsOneBlow() && !WaitsForHero()) {
        return {};  // hides the last advice, which is no longer true
    }
    // While the boss is away, the last advice stays, because a new advice could be about the glass lid, which
    // isn't visible yet. The advice also stays in the shaft of the last boss, because it would change with
    // each floor that the hero passes while he falls.
    const bool stays = fight.IsAway || (fight.Key.empty() && waited && WaitsForHero());
    return stays ? _advice : fight.Advice();
}

}  // namespace pellorin
