#pragma once

#include <limits>

#include "host/drawing/paper_sheet.h"
#include "host/drawing/picture.h"
#include "host/drawing/renderer.h"

namespace host {

// Draws thousands of copies of one picture in the world, such as bullets. It reads their positions directly
// from their owner's arrays and copies nothing. So the arrays must exist, at the same address, until the
// frame is drawn or the swarm is switched off.
class Swarm : public Renderer {
public:
    const Picture* Image = nullptr;
    PaintMany Copies;  // positions and looks of the copies, in the world

    void Fields(FieldList& fields) override;
    void OnDisable() override;

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
};

// A background layer of the stage. It follows the camera: the deeper the layer, the more closely. The
// rotation and scale of its object apply to the picture, around the picture's pivot.
class Backdrop : public Renderer {
public:
    const Picture* Image = nullptr;
    // 0: moves on the screen like the rest of the world; 1: at the horizon, never moves; below 0: in front,
    // moves faster.
    float Depth = 0;
    Vec2 Offset;  // in points on the screen; moves the layer away from its object's position
    Vec2 Drift;   // movement of the layer in points per second
    // When the camera moves up or down, the layer moves by less than this many points on the screen. So its
    // lower edge stays near the lower edge of the screen, even in a high stage. Layers in front of the world
    // only move down.
    float MostSink = std::numeric_limits<float>::infinity();
    float ShadowDrop = 0;  // how far the layer's shadow lies below the layer, in points
    // Whether the picture repeats to both sides; every second copy is mirrored, so that the edges match.
    bool Repeats = true;
    const Picture* Between = nullptr;  // a picture of the same size, shown instead of the mirrored copies

    Backdrop() { Sorting = SortingLayer::Background; }
    void Fields(FieldList& fields) override;
    void Update(float dt) override;

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;

private:
    // Returns the shadow that is drawn into the layer's texture. Layers that fade, rotate or are scaled have
    // no shadow in their texture: it is drawn separately.
    PaperShadow ShadowInPicture() const;
    static void MakeSheets();

    Vec2 _drifted;
    bool _isMade = false;  // whether the pixels of the picture are ready
};

}  // namespace host
