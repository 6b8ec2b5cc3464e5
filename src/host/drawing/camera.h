#pragma once

#include "host/drawing/screen.h"
#include "host/scene/component.h"

namespace host {

struct ScreenPass;

// Points on the screen for each world unit, if the camera has its usual size.
inline constexpr float kPointsPerUnit = 135;
inline constexpr float kUsualCameraSize = kScreenSize.y / 2 / kPointsPerUnit;

// Decides which part of the world the screen shows, by the position of its object. Only the main camera
// draws, and decides what is visible. The main camera is the oldest active camera with the tag "MainCamera",
// or the oldest active camera if none has this tag.
class Camera : public Component {
public:
    float OrthographicSize = kUsualCameraSize;  // half of the height of the visible area, in world units
    Color Background = Color::Hex(0x2b2434);
    // Effects on the camera's whole image, after everything was drawn. The code that adds an effect must also
    // remove it.
    std::vector<const ScreenPass*> Passes;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void Update(float dt) override;

    // Returns null if there is no active camera.
    static Camera* Main();

    Area VisibleArea() const;
    // These functions use points on the screen. (0, 0) is the lower left corner. ScreenToWorld returns a
    // position with z = 0.
    Vec2 WorldToScreen(Vec3 place) const;
    Vec3 ScreenToWorld(Vec2 point) const;
    // Returns the transform from the world to the screen. It doesn't include the shaking.
    Mat ToScreen() const;

    // Shakes the camera's image. The shake starts with `strength` units, and gets weaker. A weak shake
    // doesn't replace a stronger one.
    void Shake(float strength, float seconds);
    Vec2 ShakeOffset() const;

private:
    float _strength = 0;
    float _seconds = 0;
    float _left = 0;
};

}  // namespace host
