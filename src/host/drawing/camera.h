#pragma once

#include "host/drawing/screen.h"
#include "host/scene/component.h"

namespace host {

struct ScreenPass;

// Points of the screen for a world unit at the camera's usual size.
inline constexpr float kPointsPerUnit = 135;
inline constexpr float kUsualCameraSize = kScreenSize.y / 2 / kPointsPerUnit;

// Decides which part of the world fills the screen, from where its object stands. The oldest active one with
// the tag "MainCamera", else the oldest active one, is the main camera, which alone draws and sees.
class Camera : public Component {
public:
    float OrthographicSize = kUsualCameraSize;  // half the height that it shows, in world units
    Color Background = Color::Hex(0x2b2434);
    // Effects through which its finished picture goes. Code that adds one also takes it out again.
    std::vector<const ScreenPass*> Passes;

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;
    void Update(float dt) override;

    // None if there is none.
    static Camera* Main();

    Area VisibleArea() const;
    // The screen's points: (0, 0) is the lower left corner. A point's z in the world is the camera's plane,
    // 0.
    Vec2 WorldToScreen(Vec3 place) const;
    Vec3 ScreenToWorld(Vec2 point) const;
    // Leads from the world to the screen, without the shake.
    Mat ToScreen() const;

    // Trembles what is drawn, by so many units at first; the strongest shake at the moment wins.
    void Shake(float strength, float seconds);
    Vec2 ShakeOffset() const;

private:
    float _strength = 0;
    float _seconds = 0;
    float _left = 0;
};

}  // namespace host
