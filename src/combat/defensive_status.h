#pragma once

#include "combat/attack_data.h"
#include "components/fx_manager.h"
#include "framework/game_side.h"
#include "progress/item_data.h"

namespace redev::quastel {

class HealthBar;

// The health of an older creature: hits wear it down, and so does what they leave, once a second. A creature
// that dies may drop something, and is gone after a while.
class DefensiveStatus : public Component, public IMortal {
public:
    DamageTypes DamageScaler = DamageTypes::One;
    RedevRadioData Gauge;
    std::vector<std::shared_ptr<ItemData>> ToDrops;  // one of them
    Ref<FxManager> BleedFx, PoisonFx, DeadFx;
    Ref<quastel::HealthBar> HealthBar;
    Ref<host::Collider> DamageReceiver;  // off while dead
    Ref<Object> DeathToDeactive;
    bool UsingKindnessHealthComsumer = true;  // it isn't the hero's own

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void Update(float dt) override;

    float Health() const override { return Gauge.value; }
    void Hurt(const AttackResult& result);
    void ClearDot() { _dots.clear(); }
    void RemoveTheSameAttackData(const AttackData& attackData);

private:
    struct Dot {
        Ref<IDefensive> Defensive;
        int RemainingCount = 0;  // seconds
        std::shared_ptr<DotData> Data;
    };

    void Tick();
    void Die();

    std::vector<Dot> _dots;
    const std::unique_ptr<PlainOffensive> _dotOffensive = std::make_unique<PlainOffensive>();
    float _dotCounter = 0;   // seconds until all of them tick
    float _deadCounter = 0;  // seconds until it is gone
    float _lastHealth = 0;
};

}  // namespace redev::quastel
