#pragma once

#include <cmath>

#include "combat/battle_manager.h"
#include "host/scene/scene.h"
#include "world/ground_checks.h"

namespace redev::quastel {

// The stage's camera: follows somebody softly to the sides, and up and down to where he stands; jumps move it
// only when he leaves a band. It stays within the camera's room, where there is one.
class CameraController : public Component, public ICameraController {
public:
    static constexpr int kOrder = 1000;  // after all who move

    Ref<Object> Target;
    Vec2 Position;         // followed; the target's as long as there is one
    float PaddingY = 1;    // half the height of the band, in units
    float Lerping = 0.2f;  // the share of the way to the side, each frame
    float Rise = 0;        // units by which the view's middle lies above who is followed, on level ground
    // Units by which it goes ahead of the hero to where he looks, and down to where his way leads.
    float Ahead = 0, Down = 0;
    float GlideSeconds = 0;  // to where a script holds the view or lets it go; without them it jumps there
    Ref<ClampHeroInsideCamera> Clamper;
    float TalkersFeet = INFINITY;  // the height at which the lowest of those stands who talk with him
    float TalkersLeft = INFINITY, TalkersRight = -INFINITY;  // from where to where they stand

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    void SetTarget(Object* target) override { Target = target; }
    void Teleport(float x, float y, float z) override;
    std::string_view SceneName() const override { return Owner().InScene().Name(); }
    // Towards the hero at once; for the time of a quick teleport.
    void ForceUpdate() override;
    void Glide();
    // Where the view's middle comes to rest, from left to right, unless the hero goes on.
    float RestsAt() const {
        const float middle = InRoom(InRoom(Position) + WayAhead()).x;
        return middle + WayAside(middle);
    }

private:
    void FollowHeight(float dt, bool looksDown);
    Vec2 WayAhead() const;
    float WayBelow() const;
    float WayAside(float middle) const;
    Vec2 InRoom(Vec2 middle) const;
    void StayInRoom();
    Vec2 Middle() const;
    void Place(float dt);

    Vec2 _position;
    float _stood = 0, _settles = 0;     // the height at which he stood last; the speed of the way there
    float _usual = 0, _usualSpeed = 0;  // where he has stood for a while
    float _rise = 0, _riseSpeed = 0;
    Vec2 _ahead, _aheadSpeed;
    float _below = 0, _belowSpeed = 0;
    float _aside = 0, _asideSpeed = 0;
    float _glides = 0;        // seconds left
    Vec2 _before, _speed;     // where the view would be without that; units a second
    float _looks = 0;         // seconds for which he has stood still and struck nobody
    bool _hasArrived = true;  // and looks ahead at once
};

}  // namespace redev::quastel
