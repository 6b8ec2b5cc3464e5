#pragma once

#include <vector>

#include "content/maps/stage_map.h"
#include "content/paper/region.h"
#include "host/drawing/paint.h"
#include "host/drawing/renderer.h"

namespace content {

// A block of a stage's ground, cut from the region's paper: earth, a fringe of what grows on it, and an ink
// edge where it ends. It is drawn from triangles that are made once.
class PaperGround : public host::Renderer {
public:
    host::Area Covers;  // relative to the object, like the triangles
    std::vector<host::PaintCorner> Triangles;

    void Fields(host::FieldList& fields) override;
    host::Area Bounds() const override;
    void Draw(const host::Mat& toScreen) override;
};

// Builds the ground of a whole stage with its planks, both what is drawn and the colliders. Returns the
// parent of all that.
host::Object& BuildGround(const StageMap& map, const Region& region);

}  // namespace content
