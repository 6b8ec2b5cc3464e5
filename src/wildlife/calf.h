#pragma once

#include "wildlife/light_creature.h"
#include "world/ground_checks.h"

namespace redev::quastel {

// A calf: wanders about, and fears everybody for a while after a hit. It cries when the hero strikes it. Old
// ones are slow and fade; what is left of one lies there for long, and is good for nothing.
class BullKid : public LightCreature {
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
    void Jump() override;
    void Act(const redev::ActionArgs&) override { _hungerTime = 0; }  // whatever it does feeds it

private:
    bool IsIll() const;

    SerializedBehaviour _nuzzle;
    std::array<IBehaviour*, 1> _behaviours{&_nuzzle};
    GroundChecker _groundCheck;
    float _age = 0, _hungerTime = 0, _battleCooldown = 0;  // seconds
    static inline float _jumpCooldown = 0;                 // of all calves
};

}  // namespace redev::quastel
