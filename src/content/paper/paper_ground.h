#pragma once

#include <vector>

#include "content/maps/stage_map.h"
#include "content/paper/region.h"
#include "host/drawing/paint.h"
#include "host/drawing/renderer.h"

namespace content {

// A block of a stage's ground. It is drawn with the colours of the region's paper: earth, things that grow on
// it, and a line of ink where the earth ends. Its triangles are calculated only once.
class PaperGround : public host::Renderer {
public:
    host::Area Covers;  // the area that the block covers, relative to the object, like the triangles
    std::vector<host::PaintCorner> Triangles;

    void Fields(host::FieldList& fields) override;
    host::Area Bounds() const override;
    void Draw(const host::Mat& toScreen) override;
};

// Builds the ground and the planks of a whole stage, their look as well as their colliders. Returns the
// parent of all these objects.
host::Object& BuildGround(const StageMap& map, const Region& region);

}  // namespace content
