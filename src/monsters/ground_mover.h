#pragma once

#include "combat/battle_manager.h"
#include "combat/defensive_fx.h"
#include "framework/locomotion.h"
#include "world/ground_checks.h"

namespace redev::quastel::newtype {

// The walking body of the first chapter's small monsters: it has the health, is hit by older attacks, and
// walks and jumps as it is steered. The monster on the same object updates it. The clip of its jump calls
// "RealJump", and then "RleaseStuck", which lets the monster move again.
class GroundMover : public RedevBehaviour, public IDefensive {
public:
    // --- What an editor sets ---
    Ref<host::Collider> DamageReciever;
    const quastel::Faction* Side = nullptr;
    Ref<redev::Animator> Animator;  // with "AniDead", "AniMoving", "AniGrounded" and the trigger "AniJump"
    redev::FaceRotator FaceRotator;
    Ref<Body> Rigidbody;
    Ref<host::Collider> Feet;
    std::vector<Ref<Object>> MovingColliders;  // moved to the layer for corpses when the monster dies
    Ref<quastel::DefensiveFx> DefensiveFx;
    float Speed = 1;  // units per second

    // --- Its state ---
    Vec2 Stick;                       // x: walking speed from -1 to 1; y: above 0.3 the monster jumps
    bool isStuck = false;             // true while an attack plays
    RedevRadioData Health{0, 0, 40};  // keeps falling below 0 until the corpse disappears

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void UpdateWith(float dt);

    bool Dead() const { return Health.value <= 0; }
    float HealthRate() const { return Health.value / 100; }
    bool SharesPlace() const;  // whether another monster is at the same place and hides it
    void Jump();
    void RealJump();
    void RleaseStuck();

    // --- For attacks and other creatures ---
    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult& result) override;
    host::Collider* Collider() const override { return DamageReciever.Get(); }
    const quastel::Faction* Faction() const override { return Side; }
    Vec3 Velocity() const override { return Rigidbody->Velocity(); }
    void SetVelocity(Vec3 velocity) override { Rigidbody->SetVelocity(velocity.XY()); }
    const RedevRadioData* HealthGauge() const override { return &Health; }

    void OnCollisionEnter(const Contact& contact) override { OnCollisionStay(contact); }
    void OnCollisionStay(const Contact& contact) override;

private:
    void TakeNewerHits();
    void Walk();
    bool IsBarred();
    const std::vector<host::Collider*>& Others() const;  // valid until the next call
    float AwayFromOthers() const;

    GroundChecker _groundChecker;
    Ref<quastel::Defensive> _defensive;  // null if newer attacks can't hit the monster
    float _jumpsLeft = 1;                // jumps left until the monster lands
    float _wall = 0;       // the side of the wall that the monster touches: below 0 left, above 0 right
    float _wallFor = 0;    // seconds for which `_wall` is still valid
    float _barredAt = 0;   // x at which a wall last blocked the monster
    int _leapsInVain = 0;  // jumps against that wall
};

}  // namespace redev::quastel::newtype
