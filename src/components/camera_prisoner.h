#pragma once

#include <limits>

#include "framework/names.h"
#include "host/drawing/screen_pass.h"
#include "host/scene/component.h"

namespace redev {

// Something that stays inside a rectangle.
class IPlayfield {
public:
    virtual ~IPlayfield() = default;
    virtual Area Playfield() const = 0;  // returns the limits in world coordinates
};

// The part of the world that the camera may show, such as a room or a tunnel. The CameraPrisoner that was
// enabled last is active, and the camera stays inside its rectangle. Scenes move its corners as the story
// continues.
class CameraPrisoner : public Component {
public:
    static inline Ref<CameraPrisoner> TheActive;  // null: the camera can go everywhere

    static constexpr Area kFree{
        {-std::numeric_limits<float>::infinity(), -std::numeric_limits<float>::infinity()},
        {std::numeric_limits<float>::infinity(), std::numeric_limits<float>::infinity()}};

    Vec2 BottomLeft, TopRight;  // in world coordinates

    void Fields(FieldList& fields) override;
    // Sets the corners to those of the IPlayfield on the same object. If there is none, uses the corners of
    // the sprite on this object.
    void OnEnable() override;
    void OnDisable() override;

    void FreeBorder();  // removes the limits on all sides
    bool InRange(Vec2 point) const;
};

// Applies an effect to the whole picture of the camera on the same object, as long as it is enabled.
class CameraPostEffect : public Component {
public:
    ScreenPass mat;

    void Fields(FieldList& fields) override { fields.Add("mat", mat); }
    void OnEnable() override;
    void OnDisable() override;
};

}  // namespace redev
