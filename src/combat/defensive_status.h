#pragma once

#include "combat/attack_data.h"
#include "components/fx_manager.h"
#include "framework/game_side.h"
#include "progress/item_data.h"

namespace redev::quastel {

class HealthBar;

// The health of an older creature. Hits lower it, and so does damage over time, once a second. A creature
// that dies may drop something. It disappears after a while.
class DefensiveStatus : public Component, public IMortal {
public:
    DamageTypes DamageScaler = DamageTypes::One;
    RedevRadioData Gauge;
    // when the creature dies, it drops one of these at random
    std::vector<std::shared_ptr<ItemData>> ToDrops;
    Ref<FxManager> BleedFx, PoisonFx, DeadFx;
    Ref<quastel::HealthBar> HealthBar;
    Ref<host::Collider> DamageReceiver;  // is disabled while the creature is dead
    Ref<Object> DeathToDeactive;
    // true: the creature slowly loses health by itself while the player needs help; false for the hero
    bool UsingKindnessHealthComsumer = true;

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
        int RemainingCount = 0;  // number of ticks that are still to come, one each second
        std::shared_ptr<DotData> Data;
    };

    void Tick();
    void Die();

    std::vector<Dot> _dots;
    const std::unique_ptr<PlainOffensive> _dotOffensive = std::make_unique<PlainOffensive>();
    float _dotCounter = 0;   // seconds until the next tick of all damage over time
    float _deadCounter = 0;  // seconds until the dead creature disappears
    float _lastHealth = 0;
};

}  // namespace redev::quastel
