#pragma once

#include <limits>

#include "framework/names.h"
#include "host/drawing/screen_pass.h"
#include "host/scene/component.h"

namespace redev {

// Something with a rectangle of its own, within which all of it happens.
class IPlayfield {
public:
    virtual ~IPlayfield() = default;
    virtual Area Playfield() const = 0;  // in the world
};

// The part of the world that the camera may show: a room, or a tunnel. The one that was enabled last is in
// force, and the camera keeps within it. Scenes move its corners as the story goes on.
class CameraPrisoner : public Component {
public:
    static inline Ref<CameraPrisoner> TheActive;  // none: the camera is free

    static constexpr Area kFree{
        {-std::numeric_limits<float>::infinity(), -std::numeric_limits<float>::infinity()},
        {std::numeric_limits<float>::infinity(), std::numeric_limits<float>::infinity()}};

    Vec2 BottomLeft, TopRight;  // in the world

    void Fields(FieldList& fields) override;
    // Takes the rectangle of the playfield on its object, or else of the picture, if there is one.
    void OnEnable() override;
    void OnDisable() override;

    void FreeBorder();  // on all sides
    bool InRange(Vec2 point) const;
};

// Changes the whole picture of the camera on its object while it is enabled.
class CameraPostEffect : public Component {
public:
    ScreenPass mat;

    void Fields(FieldList& fields) override { fields.Add("mat", mat); }
    void OnEnable() override;
    void OnDisable() override;
};

}  // namespace redev
