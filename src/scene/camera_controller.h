#pragma once

#include <optional>

#include "combat/battle_manager.h"
#include "host/scene/scene.h"
#include "world/ground_checks.h"

namespace redev::quastel {

// The camera of a stage. It follows its target smoothly: horizontally always, vertically only to the ground
// on which the target stands. When the target jumps, the camera only moves if the target gets too far from
// the middle. The camera stays within the present `CameraPrisoner`, if there is one.
class CameraController : public Component, public ICameraController {
public:
    static constexpr int kOrder = 1000;  // updated after everything that moves

    Ref<Object> Target;
    Vec2 Position;         // the position to follow; equal to the target's position if there is a target
    float PaddingY = 1;    // units by which the target can jump or fall before the camera follows
    float Lerping = 0.2f;  // fraction of the horizontal distance that the camera moves in each frame
    float Rise = 0;        // units by which the middle of the view is above the target on level ground
    // Units by which the view is ahead of the hero. `Ahead`: to the side that he faces. `Down`: downwards
    // when he falls or stands at an edge, upwards in a lift.
    float Ahead = 0, Down = 0;
    // seconds in which the camera moves to a position set by a script, and back; 0: at once
    float GlideSeconds = 0;
    Ref<ClampHeroInsideCamera> Clamper;
    // The position at which the middle of the view stays, until the camera gets another target. Empty: the
    // view follows the target.
    std::optional<Vec2> FixedPlace;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    void SetTarget(Object* target) override {
        Target = target;
        FixedPlace.reset();
    }
    void Teleport(float x, float y, float z) override;
    std::string_view SceneName() const override { return Owner().InScene().Name(); }
    // Moves the view towards the hero by a fraction of the distance. Only used during a quick teleport.
    void ForceUpdate() override;
    void GlideToTarget();
    // Returns where the middle of the view comes to rest if the hero stands still and `FixedPlace` is empty.
    Vec2 RestingPlace() const { return ClampToRoom(ClampToRoom(Position) + Vec2{WayAhead().x, _rise}); }
    Vec2 ClampToRoom(Vec2 middle) const;  // returns the closest position that the middle of the view may have

private:
    void FollowHeight(float dt, bool looksDown);
    Vec2 WayAhead() const;
    void StayInRoom();
    Vec2 Middle() const;
    void Place(float dt);

    Vec2 _position;
    // The height of the ground on which the hero stood last, and the vertical speed with which the view
    // approaches this height.
    float _stood = 0, _stoodSpeed = 0;
    // Follows `_stood` more slowly. If the two differ much, the ground isn't level, so the view is centred on
    // the hero. `_usualSpeed` is the speed of this change.
    float _usual = 0, _usualSpeed = 0;
    float _rise = 0, _riseSpeed = 0;
    Vec2 _ahead, _aheadSpeed;
    Vec2 _aside, _asideSpeed;  // how far `FixedPlace` has moved the view away from its target, and how fast
    float _glides = 0;         // seconds until the glide ends
    // the position of the view if there were no glide, and its speed in units per second
    Vec2 _before, _speed;
    float _standingTime = 0;  // seconds without moving; below 0 after an attack, so the view looks down later
    bool _hasArrived = true;  // true after a teleport: the view looks ahead at once, not gradually
};

}  // namespace redev::quastel
