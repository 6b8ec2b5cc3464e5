#pragma once

#include <vector>

#include "framework/containers.h"
#include "host/animation/animator.h"
#include "host/physics/physics.h"

// Checks for ground below a body, and limits where the hero can go.
namespace redev::quastel {

// The colliders of all platforms through which the hero can jump from below. Each stage has one such
// component.
class OneWayColliders : public Component {
public:
    static OneWayColliders* Instance();
    static bool IsOneWayPlatform(const Collider& collider);

    void Start() override;  // finds the platforms of the active scene
    void Add(Collider& collider) { _hash.Add(collider); }

private:
    HashSet2<Ref<const Collider>> _hash;
};

// Checks whether the feet of a body touch ground, and remembers the ground that they touch. The owner sets
// the collider and calls `Check`.
class GroundChecker {
public:
    Ref<host::Collider> Collider;
    bool IncludingOneWay = true;

    bool Check();  // ignores the body's own colliders, and one-way platforms through which the body moves
    void Forget() { _ground = nullptr; }
    bool IsGrounded() const { return _isGrounded; }
    Object* TheGround() const { return _ground ? &_ground->Owner() : nullptr; }  // in the air: the last one
    host::Collider* TheGroundCollider() const { return _ground.Get(); }

private:
    static constexpr size_t kMaxGrounds = 3;

    bool _isGrounded = false;
    Ref<host::Collider> _ground;
    std::vector<host::Collider*> _found;
};

// A platform in the air that a boss can break.
class SoulWallCrackMidAirPlatform : public Component {
public:
    void Start() override { _animator = Owner().Get<Animator>(); }
    void Crack();

private:
    Ref<Animator> _animator;
};

// Keeps the hero within the view of an arena's camera. If he falls far below the view, he loses health.
class ClampHeroInsideCamera : public Component {
public:
    static inline Ref<ClampHeroInsideCamera> Instance;  // the component that was started last

    Ref<Object> TopRightMarker, LeftBotMarker;  // at the corners of the view

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void Refresh();
    bool InRange(Vec2 point) const;
    Vec2 TopRight() const { return _topRight; }
    Vec2 BotttomLeft() const { return _bottomLeft; }

private:
    Vec2 _topRight, _bottomLeft;
    float _delay = 0;  // remaining seconds in which a fall below the view doesn't hurt the hero
};

}  // namespace redev::quastel
