#pragma once

#include "components/redev_fx.h"
#include "framework/locomotion.h"
#include "framework/switches.h"
#include "host/animation/animator.h"
#include "wildlife/brain.h"
#include "world/water.h"

namespace redev::quastel {

// Base class of animals without a `CreatureUtility`. Each one has its own health and moves its own body. The
// older battle updates the animal and handles its hits. The brain on the same object controls it.
class LightCreature : public RedevBehaviour,
                      public IDefensive,
                      public IUpdate,
                      public ISensor,
                      public IMotorNerve,
                      public IReproducible,
                      public IMarkable {
public:
    // --- What an editor sets ---
    const quastel::Faction* Side = nullptr;
    Ref<Body> Rigidbody;
    Ref<host::Collider> Shape, DamageReciever, SightRange;
    Ref<redev::Animator> Animator;
    redev::FaceRotator Face;
    DisablingRigidbodyWhenInvisible Rest;
    Ref<RedevFxShake> Shaker;  // shakes the animal after a hit
    RedevRadioData Health;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Health.SetRate(1); }
    void Start() override;

    // --- For attacks and other creatures ---
    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult& result) override;
    host::Collider* Collider() const override { return DamageReciever.Get(); }
    const quastel::Faction* Faction() const override { return Side; }
    Vec3 Velocity() const override { return Rigidbody->Velocity(); }
    void SetVelocity(Vec3 velocity) override { Rigidbody->SetVelocity(velocity.XY()); }
    const RedevRadioData* HealthGauge() const override { return &Health; }
    bool CanBreed() const override { return IsActive(); }
    Vec3 Position() const override { return Owner().Position(); }

    // --- For its brain ---
    bool IsVital() const override { return IsActive() && !IsDead(); }
    const ICaster& NearSight() override { return _eyes; }
    const AttackResult& Result() const override { return _result; }
    host::Collider* MovingCollider() const override { return Shape.Get(); }
    std::span<IBehaviour* const> Behaviours() override { return {}; }
    void SetStick(Vec2 direction) override { Stick = direction; }
    void Jump() override {}
    void Act(const redev::ActionArgs&) override {}

protected:
    bool IsDead() const { return Health.value <= 0; }
    void SetSpeed(float horizontal) { Rigidbody->SetVelocity({horizontal, Rigidbody->Velocity().y}); }
    void Equip(SerializedBehaviour& behaviour, const Ref<host::Collider>& reach);
    void SetVerticalSpeed(float vertical) { Rigidbody->SetVelocity({Rigidbody->Velocity().x, vertical}); }

    Vec2 Stick;
    WaterChecker Water;
    AttackResult _result;

private:
    Sight _eyes;
};

}  // namespace redev::quastel
