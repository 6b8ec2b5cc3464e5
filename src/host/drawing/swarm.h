#pragma once

#include <limits>

#include "host/drawing/paper_sheet.h"
#include "host/drawing/picture.h"
#include "host/drawing/renderer.h"

namespace host {

// Draws thousands of copies of one picture in the world, such as bullets, straight from their owner's arrays.
// Nothing is copied: the arrays must live, and keep their address, until the frame is drawn or the swarm is
// switched off.
class Swarm : public Renderer {
public:
    const Picture* Image = nullptr;
    PaintMany Copies;  // places in the world

    void Fields(FieldList& fields) override;
    void OnDisable() override;

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
};

// A background layer of the stage: it follows the camera, the more the deeper it lies. The rotation and scale
// of its object apply to the picture, around its pivot.
class Backdrop : public Renderer {
public:
    const Picture* Image = nullptr;
    float Depth = 0;  // 1 lies at the horizon and never moves, 0 moves like the world, below 0 faster
    Vec2 Offset;      // points from the middle of the screen, where its object stands
    Vec2 Drift;       // movement of the layer in points per second
    // The most points by which the layer sinks while the camera climbs, or rises while the camera goes down;
    // it slows down on the way. So the layer's lower edge stays near the screen's in a high stage too. Layers
    // in front never rise.
    float MostSink = std::numeric_limits<float>::infinity();
    float ShadowDrop = 0;              // points; its shadow falls on the layer behind
    bool Repeats = true;               // sideways; every second copy is mirrored, so that the edges meet
    const Picture* Between = nullptr;  // a picture of the same size, shown instead of the mirrored copies

    Backdrop() { Sorting = SortingLayer::Background; }
    void Fields(FieldList& fields) override;
    void Update(float dt) override;

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;

private:
    // Most layers have the shadow in their texture. For layers that fade, rotate or are scaled this returns
    // none, and the shadow is drawn separately.
    PaperShadow ShadowInPicture() const;
    static void MakeSheets();

    Vec2 _drifted;
    bool _isMade = false;  // whether the pixels of its picture are ready
};

}  // namespace host
