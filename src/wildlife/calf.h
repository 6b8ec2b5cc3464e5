#pragma once

#include "wildlife/councillors.h"
#include "wildlife/light_creature.h"
#include "world/ground_checks.h"

namespace redev::quastel {

// A calf: wanders about, and fears everybody for a while after a hit. It cries when the hero strikes it. Old
// calves are slow and lose health. Their remains stay for a long time, and drop nothing.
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
    void Act(const redev::ActionArgs&) override { _hungerTime = 0; }  // every action stills its hunger
    bool CanBreed() const override { return Owner().IsActive() && Health.value >= 0; }

    // --- Read by the calf's `Fear` ---
    float DamaeRecieved() const override { return _damageReceived; }  // recent damage, without the last hit
    const AttackResult& Result() const override { return LightCreature::Result(); }
    host::Collider* MovingCollider() const override { return LightCreature::MovingCollider(); }
    int HostilesIn(redev::ICaster&) const override { return 0; }  // a calf attacks nobody

private:
    bool IsIll() const;

    SerializedBehaviour _nuzzle;
    std::array<IBehaviour*, 1> _behaviours{&_nuzzle};
    GroundChecker _groundCheck;
    // Seconds since birth, since the last meal, and until the calf is no longer afraid.
    float _age = 0, _hungerTime = 0, _battleCooldown = 0;
    float _damageReceived = 0;
    static inline float _jumpCooldown = 0;  // shared by all calves
};

}  // namespace redev::quastel
