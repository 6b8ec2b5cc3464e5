#pragma once

#include "combat/battle_manager.h"
#include "combat/defensive_fx.h"
#include "framework/locomotion.h"
#include "world/ground_checks.h"

namespace redev::quastel::newtype {

// The body of the small monsters in chapter 1, which walk. It has the health, receives older attacks, and
// walks and jumps as other code tells it to. The monster on the same object updates it. The clip for jumping
// calls "RealJump", and then "RleaseStuck", after which the monster can move again.
class GroundMover : public RedevBehaviour, public IDefensive {
public:
    // --- What an editor sets ---
    Ref<host::Collider> DamageReciever;
    const quastel::Faction* Side = nullptr;
    // Needs the parameters "AniDead", "AniMoving" and "AniGrounded", and the trigger "AniJump".
    Ref<redev::Animator> Animator;
    redev::FaceRotator FaceRotator;
    Ref<Body> Rigidbody;
    Ref<host::Collider> Feet;
    std::vector<Ref<Object>> MovingColliders;  // moved to the layer for corpses when the monster dies
    Ref<quastel::DefensiveFx> DefensiveFx;
    float Speed = 1;  // units per second

    // --- Its state ---
    Vec2 Stick;                       // x: walking speed from -1 to 1; y: above 0.3 the monster jumps
    bool isStuck = false;             // true while an attack plays, and the monster can't move
    RedevRadioData Health{0, 0, 40};  // after death it sinks below 0 until the corpse disappears

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void Start() override;
    void UpdateWith(float dt);

    bool Dead() const { return Health.value <= 0; }
    float HealthRate() const { return Health.value / 100; }
    bool IsHiddenByOther() const;  // whether another monster stands at the same place and hides this one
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
    void SetUpNewerDefensive();
    void Walk();
    bool IsWallBeforeHero();
    const std::vector<host::Collider*>& Others() const;  // the list is valid until the next call
    float AwayFromOthers() const;

    GroundChecker _groundChecker;
    Ref<quastel::Defensive> _defensive;  // null if newer attacks can't hit the monster
    float _jumpsLeft = 1;                // how many more times the monster can jump before it lands
    float _wall = 0;  // which side the wall that the monster touches is on: below 0 left, above 0 right
    float _wallTimeLeft = 0;  // how many more seconds `_wall` is valid
    float _lastWallX = 0;     // x position at which a wall last blocked the monster
    int _vainJumps = 0;       // how often the monster has jumped against that wall without getting over it
};

}  // namespace redev::quastel::newtype
