/*
 * Feeds the health of older bosses to their bars and to `BossDisplay`, and handles the death of
 * monsters. The base class calls the virtual `Refresh` in each frame; the two boss classes
 * override it to add the health of later phases, so that a refill doesn't make the bar jump back
 * to full. They compute the full length of the bar in `OnEnable`, which therefore has to run
 * before `Refresh`. `EnemyDie` is independent of the bars and compares the health with that of the
 * previous frame.
 */
#include "older_bosses/boss_bars.h"

#include "combat/battle_manager.h"
#include "combat/built_in_modules.h"
#include "framework/collections.h"
#include "framework/geometry.h"
#include "framework/hierarchy.h"
#include "host/base/random.h"
#include "host/scene/scene.h"
#include "older_bosses/vine_golem.h"
#include "ui/chapter/boss_display.h"

namespace redev::quastel {

using pellorin::BossFight;

void HealthBarController::Fields(FieldList& fields) {
    fields.Add("Defensive", Defensive).Add("HealthBar", HealthBar);
}

void HealthBarController::OnDisable() {
    // `Update` no longer runs after this, so a last refresh is needed to show the final health.
    // The references are checked because `Refresh` uses `Defensive` without a test.
    if (Defensive && HealthBar) {
        Refresh();
    }
}

void HealthBarController::GetDefaultHealhBar() {
    const DefaultFxManager* usual = DefaultFxManager::Instance();
    // Without a default bar `HealthBar` stays null, and `Show` tries again at its next call.
    if (usual && usual->HealthBar) {
        Object& bar = Copy(*usual->HealthBar, &Owner());
        bar.SetLocalPosition({});
        HealthBar = bar.Get<quastel::HealthBar>();
    }
}

void HealthBarController::Refresh() {
    Show(Defensive->CurrentHealth.value, Defensive->CurrentHealth.length());
}

void HealthBarController::Show(float health, float max) {
    if (!HealthBar) {
        GetDefaultHealhBar();
    }
    if (HealthBar) {
        HealthBar->RefreshHealth(health, max);
    }
}

// --- The golem's ---

// Advice on how the golem's own attacks damage his glass lid, for each of his three spell cards.
constexpr std::string_view kGolemTricks[] = {"玻璃罩很硬。站在旁邊閃開藤蔓，引它砸裂罩子！",
                                             BossFight::kLureCharge, "在罩子邊跳過尖刺，讓它們扎裂罩子！"};

void HealthBarControllerVineGolem::Fields(FieldList& fields) {
    HealthBarController::Fields(fields);
    fields.Add("Spells", Spells);
}

void HealthBarControllerVineGolem::OnEnable() {
    AllHealth = Spells->HealthFrom(0);
}

void HealthBarControllerVineGolem::Refresh() {
    const int now = Spells->Index, steps = CountOf(Spells->SpellSteps);
    // The index can lie outside of the steps. Then the bar shows 0, and the table of tricks must
    // not be read.
    const bool fights = now >= 0 && now < steps;
    // The health of a new step is refilled one frame later. Until then its maximum is shown.
    const float present = Spells->HealhFulled ? Defensive->CurrentHealth.value : Spells->MaxHealth();
    // For example, with three steps of 100 health each, 40 left in step 1 gives 40 + 100 = 140 of
    // 300.
    Show(fights ? present + Spells->HealthFrom(now + 1) : 0, AllHealth);

    const vinegolem::BossVineGolem& golem = *Spells->BossVineGolem;
    // The second number counts the rounds after the present one: with three steps and `now` = 0 it
    // is 2.
    BossFight fight =
        pellorin::FightInRounds("VineGolemEx", {steps, steps - 1 - now}, Defensive->CurrentHealth,
                                Spells->SpellSteps.front()->SpellCardThreshold, golem.InSpellCard);
    // Until the refill the health still belongs to the step before, so the display is told that
    // the round is full.
    fight.Left = Spells->HealhFulled ? fight.Left : 1;
    if (fights) {
        // The table has three entries, so a golem with more steps needs more advice there.
        fight.Trick = kGolemTricks[now];
    }
    if (golem.InSpellCard) {
        // The lid is measured against the health at the threshold, not against 0. With a maximum
        // of 200 and a threshold of 0.5, that is 100.
        fight.Crack = pellorin::CrackLidOf(
            Defensive->CurrentHealth.value,
            Spells->MaxHealth() * Spells->SpellSteps.front()->SpellCardThreshold, *golem._damgeCollider);
    }
    fight.HitBox = golem._damgeCollider;
    fight.Body = fight.HitBox->Bounds();
    fight.BodyMargin = {{-0.3f, 0}, {0.3f, 0.25f}};  // fists and leaves are outside of the collider
    if (golem.Enabled() && !Defensive->Active) {
        fight.AdviceWhileProtected = "他睡眼惺忪，還不覺得痛！";
    }
    pellorin::BossDisplay::ReportFight(std::move(fight));
}

// --- WanCai's ---

void HealthBarControllerWangCai::Fields(FieldList& fields) {
    HealthBarController::Fields(fields);
    fields.Add("SpellSteps", SpellSteps).Add("Recovers", _Recovers);
}

void HealthBarControllerWangCai::ArraySetup() {
    std::vector<Recover*> below;
    GetInterfacesInChildren(Owner(), below);
    for (Recover* each : below) {
        // This method runs from both `OnEnable` and `Start`, and `Add` may have entered a step
        // before. A step listed twice would count as an additional phase.
        if (!Contains(_Recovers, *each)) {
            _Recovers.emplace_back(*each);
        }
    }
}

void HealthBarControllerWangCai::OnEnable() {
    ArraySetup();
    // Starts again from 0, or the total would grow each time the object is switched on.
    TotalHealth = 0;
    for (const Ref<Recover>& each : _Recovers) {
        TotalHealth += each->HealthMax();
    }
}

float HealthBarControllerWangCai::Left() const {
    float left = Defensive->CurrentHealth.value;
    // With five steps per phase, index 7 is step 2 of phase 1, so the loop starts at
    // `_Recovers[2]`. The list has to be in the order of the phases.
    const auto phase = static_cast<size_t>(SpellSteps->Index() / kStepsPerPhase);
    for (size_t next = phase + 1; next < _Recovers.size(); ++next) {
        left += _Recovers[next]->HealthMax();
    }
    return left;
}

void HealthBarControllerWangCai::Refresh() {
    Show(Left(), TotalHealth);

    const auto* fights = SpellSteps->Owner().GetBelow<SpellCardStepHealthThreshold>(true);
    const int phases = CountOf(_Recovers), phase = SpellSteps->Index() / kStepsPerPhase,
              step = SpellSteps->Index() % kStepsPerPhase;
    // Both the casting step and the attack after it count as the spell card, hence `>=`.
    BossFight fight =
        pellorin::FightInRounds("WangCaiEx", {phases, phases - 1 - phase}, Defensive->CurrentHealth,
                                fights ? fights->HealthThreshold : 0, step >= kCastingStep);
    fight.HitBox = Defensive->Collider;
    fight.Body = fight.HitBox->Bounds();
    fight.BodyMargin = {{-0.45f, 0}, {0.45f, 0}};  // nose and tail are outside of the collider
    if (step == kCastingStep) {
        // At 0 the display would say that the next hit breaks the lid. But no hit can break it while WanCai
        // is still casting the spell card.
        fight.Lid = std::max(*fight.Lid, 0.01f);
    }
    pellorin::BossDisplay::ReportFight(std::move(fight));
}

// --- EnemyDie ---

void EnemyDie::Fields(FieldList& fields) {
    fields.Add("Defensive", Defensive).Add("ToDrops", ToDrops).Add("DeathToDeactive", DeathToDeactive);
}

void EnemyDie::OnEnable() {
    // Undoes what `Update` does at death, so a monster that is switched on again can be hit.
    if (damgeReciever()) {
        damgeReciever()->SetEnabled(true);
    }
}

void EnemyDie::Update(float dt) {
    constexpr float kLyingTime = 3;  // seconds from the monster's death until its body is removed
    const float health = Defensive->CurrentHealth.value;
    // Only the change from above 0 to 0 counts as death, so the item drops once. `_lastHealth`
    // begins at 0, so a monster whose health isn't filled yet in its first frame doesn't die.
    if (health <= 0 && _lastHealth > 0) {
        if (!ToDrops.empty()) {
            const auto chosen = static_cast<size_t>(RandomRange(0, CountOf(ToDrops)));
            BattleManager::Instance().Drop(ToDrops[chosen], Owner().Position().XY());
        }
        _deadCounter = kLyingTime;
    }
    _lastHealth = health;
    if (health <= 0 && damgeReciever()) {
        damgeReciever()->SetEnabled(false);
    }
    // Without `DeathToDeactive` the countdown isn't run at all.
    if (DeathToDeactive && IsTimesUp(_deadCounter, dt)) {
        DeathToDeactive->SetActive(false);
    }
}

}  // namespace redev::quastel
