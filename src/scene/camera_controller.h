#pragma once

#include <optional>

#include "combat/battle_manager.h"
#include "host/scene/scene.h"
#include "world/ground_checks.h"

namespace redev::quastel {

// The stage's camera: follows somebody smoothly to the sides, and up and down to the height where he stands;
// jumps move it only when he leaves a band. It stays within the camera's room, if there is one.
class CameraController : public Component, public ICameraController {
public:
    static constexpr int kOrder = 1000;  // after everything that moves

    Ref<Object> Target;
    Vec2 Position;         // the place to follow: the target's, as long as there is a target
    float PaddingY = 1;    // half the height of the band, in units
    float Lerping = 0.2f;  // the share of the way to the side, each frame
    float Rise = 0;        // units by which the view's middle is above the target, on level ground
    // Units by which the view is ahead of the hero on the side that he faces, and up or down where his way
    // leads.
    float Ahead = 0, Down = 0;
    float GlideSeconds = 0;  // for the way to where a script holds the view, and back; 0: it jumps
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
    // Moves the view a step towards the hero. Only used during a quick teleport.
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
    float _stood = 0, _settles = 0;     // the height at which the hero stood last; the speed of the way there
    float _usual = 0, _usualSpeed = 0;  // where the hero has stood for a while
    float _rise = 0, _riseSpeed = 0;
    Vec2 _ahead, _aheadSpeed;
    Vec2 _aside, _asideSpeed;  // the way to `Stays`
    float _glides = 0;         // seconds left
    Vec2 _before, _speed;      // where the view would be without the glide; units a second
    float _looks = 0;          // seconds for which the hero has stood still; less than 0 after a blow
    bool _hasArrived = true;   // lets the view look ahead at once
};

}  // namespace redev::quastel
