#pragma once

#include "wildlife/councillors.h"
#include "wildlife/light_creature.h"
#include "world/ground_checks.h"

namespace redev::quastel {

// A calf. It wanders, and fears everybody for some time after a hit. It cries when the hero hits it. Old
// calves are slow and lose health. Their corpses stay for a long time and drop nothing.
class BullKid : public LightCreature, public IFearNerve {
public:
    static constexpr std::string_view CryMsg = "小牛發出哭聲";

    Ref<host::Collider> NuzzleRange;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void UpdateWith(float dt) override;

    DamageTypes Scaler() const override;
    void Hurt(const AttackResult& result) override;
    redev::Feeling Feeling() const override;
    std::span<IBehaviour* const> Behaviours() override { return _behaviours; }
    void SetStick(Vec2 direction) override { LightCreature::SetStick(direction); }
    void Jump() override;
    // after any action the calf is no longer hungry
    void Act(const redev::ActionArgs&) override { _hungerTime = 0; }
    bool CanBreed() const override { return Owner().IsActive() && Health.value >= 0; }

    // --- Read by the calf's `Fear` ---
    // returns the recent damage; each hit is only added when the next one comes (see Hurt)
    float DamaeRecieved() const override { return _damageReceived; }
    const AttackResult& Result() const override { return LightCreature::Result(); }
    host::Collider* MovingCollider() const override { return LightCreature::MovingCollider(); }
    int CountHostilesIn(redev::ICaster&) const override { return 0; }  // a calf never attacks

private:
    bool IsIll() const;

    SerializedBehaviour _nuzzle;
    std::array<IBehaviour*, 1> _behaviours{&_nuzzle};
    GroundChecker _groundCheck;
    // Seconds since its birth, since its last meal, and until it is no longer afraid.
    float _age = 0, _hungerTime = 0, _battleCooldown = 0;
    float _damageReceived = 0;
    static inline float _jumpCooldown = 0;  // seconds until a calf can jump; all calves share this
};

}  // namespace redev::quastel
