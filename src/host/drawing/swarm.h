#pragma once

#include <limits>

#include "host/drawing/paper_sheet.h"
#include "host/drawing/picture.h"
#include "host/drawing/renderer.h"

namespace host {

// Thousands of copies of one picture in the world, such as bullets, drawn straight from their owner's arrays.
// Handing them over costs nothing; the arrays must live, and keep their place, until the frame is drawn or
// the swarm is switched off.
class Swarm : public Renderer {
public:
    const Picture* Image = nullptr;
    PaintMany Copies;  // places in the world

    void Fields(FieldList& fields) override;
    void OnDisable() override;

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;
};

// A sheet of the stage's paper theatre, drawn point by point: it follows the camera, the more the deeper it
// lies. Its object's turn and size are those of the picture around its pivot.
class Backdrop : public Renderer {
public:
    const Picture* Image = nullptr;
    float Depth = 0;  // 1 lies at the horizon and never moves, 0 moves like the world, below 0 faster
    Vec2 Offset;      // points from the middle of the screen, where its object stands
    Vec2 Drift;       // points a second
    // Points by which it sinks at most while the camera climbs, and rises while it goes down, less and less
    // on the way: the foot of a sheet stays near the screen's in a high stage too. Sheets in front never
    // rise.
    float MostSink = std::numeric_limits<float>::infinity();
    float ShadowDrop = 0;              // points; its shadow falls on the sheet behind
    bool Repeats = true;               // sideways; every second copy is mirrored, so that the edges meet
    const Picture* Between = nullptr;  // of the same size, in place of the mirrored copies

    Backdrop() { Sorting = SortingLayer::Background; }
    void Fields(FieldList& fields) override;
    void Update(float dt) override;

    Area Bounds() const override;
    void Draw(const Mat& toScreen) override;

private:
    // Most sheets have their shadow in their picture. Where they fade or turn it is a copy of its own.
    PaperShadow ShadowInPicture() const;
    static void MakeSheets();

    Vec2 _drifted;
    bool _isMade = false;  // its pixels
};

}  // namespace host
