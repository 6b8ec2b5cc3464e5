#pragma once

#include "host/drawing/screen.h"
#include "host/scene/component.h"

namespace host {

struct ScreenPass;

// Screen points per world unit at the camera's usual size.
inline constexpr float kPointsPerUnit = 135;
inline constexpr float kUsualCameraSize = kScreenSize.y / 2 / kPointsPerUnit;

// Decides which part of the world fills the screen, by the position of its object. Only the main camera
// draws, and decides what is visible. The main camera is the oldest active one with the tag "MainCamera". If
// no camera has that tag, it is the oldest active one.
class Camera : public Component {
public:
    float OrthographicSize = kUsualCameraSize;  // half the height of the visible area, in world units
    Color Background = Color::Hex(0x2b2434);
    // Effects on the finished frame. Code that adds one also removes it.
    std::vector<const ScreenPass*> Passes;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void Update(float dt) override;

    // Returns null if no camera is active.
    static Camera* Main();

    Area VisibleArea() const;
    // Points of the screen: (0, 0) is the lower left corner. ScreenToWorld returns z = 0.
    Vec2 WorldToScreen(Vec3 place) const;
    Vec3 ScreenToWorld(Vec2 point) const;
    // Transform from the world to the screen, without the shake.
    Mat ToScreen() const;

    // Shakes the view: by `strength` units at first, then less and less. A weaker shake doesn't replace a
    // stronger one.
    void Shake(float strength, float seconds);
    Vec2 ShakeOffset() const;

private:
    float _strength = 0;
    float _seconds = 0;
    float _left = 0;
};

}  // namespace host
