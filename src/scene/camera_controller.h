#pragma once

#include "combat/battle_manager.h"
#include "host/scene/scene.h"
#include "world/ground_checks.h"

namespace redev::quastel {

// The stage's camera: follows somebody softly to the sides, and up and down only when he leaves a band. It
// stays within the camera's room, where there is one. Of the hero's way it shows more than of where he was.
class CameraController : public Component, public ICameraController {
public:
    static constexpr int kOrder = 1000;  // after all who move

    Ref<Object> Target;
    Vec2 Position;         // followed; the target's as long as there is one
    float PaddingY = 1;    // half the height of the band, in units
    float Lerping = 0.2f;  // the share of the way to the side, each frame
    float Rise = 0;        // units by which the view's middle lies above who is followed
    Ref<ClampHeroInsideCamera> Clamper;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    void SetTarget(Object* target) override { Target = target; }
    void Teleport(float x, float y, float z) override;
    std::string_view SceneName() const override { return Owner().InScene().Name(); }
    // Towards the hero at once; for the time of a quick teleport.
    void ForceUpdate() override;

private:
    Vec2 Ahead() const;
    Vec2 InRoom(Vec2 position) const;
    void Place() { Owner().SetPosition(InRoom(_position + _ahead) + Vec2{0, Rise}); }

    Vec2 _position;
    Vec2 _ahead, _turning;  // of it, and how fast that changes
};

}  // namespace redev::quastel
