/*
 * Keeps the health of an older creature. Hurt subtracts damage at once and lists the attack's
 * damage over time; Update then runs Tick once a second while health is above 0, and Tick sends
 * each entry through the attack formula. Death is noticed in Update, not in Hurt, by comparing the
 * health with that of the previous frame. Die then picks a drop, clears the list and starts the
 * countdown to disappearing.
 */
#include "combat/defensive_status.h"

#include "combat/battle_manager.h"
#include "combat/built_in_modules.h"
#include "combat/defensive.h"
#include "combat/dot_data.h"
#include "host/base/random.h"
#include "ui/chapter/status_bars.h"

namespace redev::quastel {
namespace {

constexpr float kCorpseTime = 5;  // seconds until a dead creature disappears

void Toggle(const Ref<FxManager>& effect, bool on) {
    if (effect && effect->OnOff != on) {
        effect->Toggle(on);
    }
}

void PlayIf(bool plays, const Ref<FxManager>& effect) {
    if (effect) {
        effect->Toggle(plays);
    }
}

}  // namespace

void DefensiveStatus::Fields(FieldList& fields) {
    fields.Add("DamageScaler", DamageScaler)
        .Add("Gauge", Gauge)
        .Add("ToDrops", ToDrops)
        .Add("BleedFx", BleedFx)
        .Add("PoisonFx", PoisonFx)
        .Add("DeadFx", DeadFx)
        .Add("HealthBar", HealthBar)
        .Add("DamgeReciever", DamageReceiver)
        .Add("DeathToDeactive", DeathToDeactive);
}

void DefensiveStatus::OnEnable() {
    if (DamageReceiver) {
        DamageReceiver->SetEnabled(true);
    }
}

void DefensiveStatus::Start() {
    // With the default of 0, a creature brought to 0 health before its first Update would not
    // count as dying, and Die would not run.
    _lastHealth = Gauge.value;
    DefaultFxManager::Fill(PoisonFx, &DefaultFxManager::Poison, *this);
    DefaultFxManager::Fill(BleedFx, &DefaultFxManager::Bleed, *this);
    const DefaultFxManager* usual = DefaultFxManager::Instance();
    if (!HealthBar && usual && usual->HealthBar) {
        HealthBar = InstantiateAsChild(*this, *usual->HealthBar->Get<quastel::HealthBar>());
    }
}

void DefensiveStatus::Hurt(const AttackResult& result) {
    Gauge.value -= result.Damage.Sum();
    const std::shared_ptr<AttackData> attack = result.Offensive ? result.Offensive->AttackData() : nullptr;
    if (!attack) {
        return;
    }
    for (const std::shared_ptr<DotData>& data : attack->DotDatas) {
        if (data && data->AttackData) {
            // The old entry goes first, so the same attack doesn't stack but starts again: with 4
            // of 10 ticks left, a new hit gives 10, not 14.
            RemoveTheSameAttackData(*data->AttackData);
            _dots.push_back({result.Defensive, data->Duration, data});
        }
    }
}

void DefensiveStatus::RemoveTheSameAttackData(const AttackData& attackData) {
    std::erase_if(_dots, [&](const Dot& dot) {
        // Compares addresses, so two attacks with equal values still count as different.
        return dot.RemainingCount < 1 || dot.Data->AttackData.get() == &attackData;
    });
}

void DefensiveStatus::Update(float dt) {
    if (Gauge.value > 0) {
        _dotCounter -= dt;
        if (_dotCounter <= 0) {
            // Adding keeps the overshoot, so ticks don't drift: -0.02 becomes 0.98. All entries
            // share this counter, so a new entry's first tick may come sooner than a second after
            // the hit.
            _dotCounter += DotData::kTickInterval;
            Tick();
        }
    }
    const bool isDead = Gauge.value <= 0;
    // True only in the frame in which health has dropped to 0 or less, so a corpse doesn't drop
    // items again. It comes after Tick to notice a death by that tick in the same frame.
    if (isDead && _lastHealth > 0) {
        Die();
    }
    _lastHealth = Gauge.value;
    Toggle(DeadFx, isDead);
    if (isDead && DamageReceiver) {
        DamageReceiver->SetEnabled(false);
    }
    if (_deadCounter > 0 && DeathToDeactive) {
        _deadCounter -= dt;
        if (_deadCounter <= 0) {
            DeathToDeactive->SetActive(false);
        }
    }
    if (UsingKindnessHealthComsumer) {
        DPSHealthComsumer::Update(Gauge, Owner().Position().XY(), dt);
    }
    if (HealthBar) {
        HealthBar->RefreshHealth(Gauge);
    }
}

void DefensiveStatus::Tick() {
    AttackFormulaOldToNewBridge* bridge = AttackFormulaOldToNewBridge::Instance.Get();
    const std::vector<Dot> ticking = _dots;  // a copy, because a tick may add damage over time to the list
    for (const Dot& dot : ticking) {
        if (bridge && dot.Defensive) {
            // One attack object serves all entries, so its data and origin must be set before each
            // call.
            _dotOffensive->Data = dot.Data->AttackData;
            _dotOffensive->From = Owner().Position();
            const DamageTypes damage = bridge->AttackFormula(*_dotOffensive, *dot.Defensive).Damage;
            const float highest = damage.Highest();
            // The effect of the weaker kind is switched off; if both are equally high, both play.
            PlayIf(highest == damage.Poison, PoisonFx);
            PlayIf(highest == damage.Sharpness, BleedFx);
        }
    }
    // Counting down after the damage gives a duration of 3 exactly three ticks.
    for (Dot& dot : _dots) {
        --dot.RemainingCount;
    }
    std::erase_if(_dots, [](const Dot& dot) { return dot.RemainingCount < 1; });
}

void DefensiveStatus::Die() {
    if (!ToDrops.empty()) {
        const auto& item = ToDrops[static_cast<size_t>(RandomRange(0, static_cast<int>(ToDrops.size())))];
        BattleManager::Instance().Drop(item, Owner().Position().XY());
    }
    _deadCounter = kCorpseTime;
    ClearDot();
}

}  // namespace redev::quastel
