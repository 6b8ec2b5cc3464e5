#pragma once

#include <optional>

#include "combat/battle_manager.h"
#include "host/scene/scene.h"
#include "world/ground_checks.h"

namespace redev::quastel {

// The stage's camera: follows its target smoothly to the sides, and up and down to the ground on which the
// target stands. A jump moves the camera only if the target leaves a band around the middle. The camera stays
// within the current `CameraPrisoner`, if there is one.
class CameraController : public Component, public ICameraController {
public:
    static constexpr int kOrder = 1000;  // after everything that moves

    Ref<Object> Target;
    Vec2 Position;         // the position to follow; the target's, as long as there is a target
    float PaddingY = 1;    // units by which the target may jump or fall before the camera follows
    float Lerping = 0.2f;  // fraction of the horizontal distance, per frame
    float Rise = 0;        // units by which the view's middle is above the target, on level ground
    // Units by which the view is ahead of the hero on the side that he faces, and up or down where his way
    // leads.
    float Ahead = 0, Down = 0;
    float GlideSeconds = 0;  // seconds for the way to a place set by a script, and back; 0: none
    Ref<ClampHeroInsideCamera> Clamper;
    // If set, the view's middle comes to rest there instead of at the target, until there is another target.
    std::optional<Vec2> Stays;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    void SetTarget(Object* target) override {
        Target = target;
        Stays.reset();
    }
    void Teleport(float x, float y, float z) override;
    std::string_view SceneName() const override { return Owner().InScene().Name(); }
    // Moves the view towards the hero, by a fraction of the distance. Only used during a quick teleport.
    void ForceUpdate() override;
    void Glide();
    // Returns where the view's middle would come to rest without `Stays`, if the hero stays where he is.
    Vec2 RestsAt() const { return InRoom(InRoom(Position) + Vec2{WayAhead().x, _rise}); }
    Vec2 InRoom(Vec2 middle) const;  // the nearest place that the view's middle may have

private:
    void FollowHeight(float dt, bool looksDown);
    Vec2 WayAhead() const;
    void StayInRoom();
    Vec2 Middle() const;
    void Place(float dt);

    Vec2 _position;
    // Height at which the hero stood last; speed at which the view moves to it.
    float _stood = 0, _settles = 0;
    float _usual = 0, _usualSpeed = 0;  // the hero's usual height, which follows `_stood` slowly
    float _rise = 0, _riseSpeed = 0;
    Vec2 _ahead, _aheadSpeed;
    Vec2 _aside, _asideSpeed;  // offset of the view towards `Stays`
    float _glides = 0;         // seconds of the glide that are left
    Vec2 _before, _speed;      // where the view would be without the glide; its speed in units per second
    float _looks = 0;          // seconds for which the hero has stood still; below 0 after he has attacked
    bool _hasArrived = true;   // after a teleport: the view is ahead of the hero at once
};

}  // namespace redev::quastel
