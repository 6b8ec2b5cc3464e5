#pragma once

#include <limits>

#include "framework/names.h"
#include "host/drawing/screen_pass.h"
#include "host/scene/component.h"

namespace redev {

// Something with a rectangle in which all of its action happens.
class IPlayfield {
public:
    virtual ~IPlayfield() = default;
    virtual Area Playfield() const = 0;  // in the world
};

// The part of the world that the camera may show: a room, or a tunnel. The one that was enabled last is
// active, and the camera stays inside it. Scenes move its corners as the story continues.
class CameraPrisoner : public Component {
public:
    static inline Ref<CameraPrisoner> TheActive;  // null: the camera is free

    static constexpr Area kFree{
        {-std::numeric_limits<float>::infinity(), -std::numeric_limits<float>::infinity()},
        {std::numeric_limits<float>::infinity(), std::numeric_limits<float>::infinity()}};

    Vec2 BottomLeft, TopRight;  // in the world

    void Fields(FieldList& fields) override;
    // Sets the corners to those of the IPlayfield on its object or, without one, of the sprite there.
    void OnEnable() override;
    void OnDisable() override;

    void FreeBorder();  // removes the limits on all sides
    bool InRange(Vec2 point) const;
};

// Applies an effect to everything that the camera on its object shows, while it is enabled.
class CameraPostEffect : public Component {
public:
    ScreenPass mat;

    void Fields(FieldList& fields) override { fields.Add("mat", mat); }
    void OnEnable() override;
    void OnDisable() override;
};

}  // namespace redev
