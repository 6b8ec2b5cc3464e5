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

void HealthBarController::Fields(FieldList& fields) {
    fields.Add("Defensive", Defensive).Add("HealthBar", HealthBar);
}

void HealthBarController::OnDisable() {
    if (Defensive && HealthBar) {
        Refresh();
    }
}

void HealthBarController::GetDefaultHealhBar() {
    const DefaultFxManager* usual = DefaultFxManager::Instance();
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

void HealthBarControllerVineGolem::Fields(FieldList& fields) {
    HealthBarController::Fields(fields);
    fields.Add("Spells", Spells);
}

void HealthBarControllerVineGolem::OnEnable() {
    AllHealth = Spells->HealthFrom(0);
}

void HealthBarControllerVineGolem::Refresh() {
    const int now = Spells->Index;
    const bool fights = now >= 0 && now < CountOf(Spells->SpellSteps);
    // As a step begins, it is filled only in the next frame.
    const float present = Spells->HealhFulled ? Defensive->CurrentHealth.value : Spells->MaxHealth();
    const float left = fights ? present + Spells->HealthFrom(now + 1) : 0;
    Show(left, AllHealth);
    pellorin::BossDisplay::Present({"VineGolemEx", left / AllHealth, CountOf(Spells->SpellSteps),
                                    Spells->SpellSteps.front()->SpellCardThreshold});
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
        if (!Contains(_Recovers, *each)) {
            _Recovers.emplace_back(*each);
        }
    }
}

void HealthBarControllerWangCai::OnEnable() {
    ArraySetup();
    TotalHealth = 0;
    for (const Ref<Recover>& each : _Recovers) {
        TotalHealth += each->HealthMax();
    }
}

float HealthBarControllerWangCai::Left() const {
    float left = Defensive->CurrentHealth.value;
    const auto phase = static_cast<size_t>(SpellSteps->Index() / kStepsOfPhase);
    for (size_t next = phase + 1; next < _Recovers.size(); ++next) {
        left += _Recovers[next]->HealthMax();
    }
    return left;
}

void HealthBarControllerWangCai::Refresh() {
    const float left = Left();
    Show(left, TotalHealth);
    const auto* fights = Owner().GetBelow<SpellCardStepHealthThreshold>(true);
    pellorin::BossDisplay::Present(
        {"WangCaiEx", left / TotalHealth, CountOf(_Recovers), fights ? fights->HealthThreshold : 0});
}

// --- EnemyDie ---

void EnemyDie::Fields(FieldList& fields) {
    fields.Add("Defensive", Defensive).Add("ToDrops", ToDrops).Add("DeathToDeactive", DeathToDeactive);
}

void EnemyDie::OnEnable() {
    if (damgeReciever()) {
        damgeReciever()->SetEnabled(true);
    }
}

void EnemyDie::Update(float dt) {
    constexpr float kLies = 3;  // seconds
    const float health = Defensive->CurrentHealth.value;
    if (health <= 0 && _lastHealth > 0) {
        if (!ToDrops.empty()) {
            const auto chosen = static_cast<size_t>(RandomRange(0, CountOf(ToDrops)));
            BattleManager::Instance().Drop(ToDrops[chosen], Owner().Position().XY());
        }
        _deadCounter = kLies;
    }
    _lastHealth = health;
    if (health <= 0 && damgeReciever()) {
        damgeReciever()->SetEnabled(false);
    }
    if (DeathToDeactive && IsTimesUp(_deadCounter, dt)) {
        DeathToDeactive->SetActive(false);
    }
}

}  // namespace redev::quastel
