#pragma once

#include <vector>

#include "content/maps/stage_map.h"
#include "content/paper/region.h"
#include "host/drawing/paint.h"
#include "host/drawing/renderer.h"

namespace content {

// Water cut from paper, with waves along its upper edge. A pond has one such layer behind a swimmer, and a
// transparent one in front of him.
class PaperWater : public host::Renderer {
public:
    static constexpr float kStep = StageMap::kCell;

    host::Vec2 Surface;          // left end of the surface
    std::vector<float> Bottoms;  // height of the bed at each step to the right, in world units
    std::vector<char> Covered;   // whether each step has a ceiling, and therefore no waves
    float Highest = 0;           // height of the surface where light enters, here or in a joined pond
    float DeepAt = 3;            // units below that surface
    host::Color Light, Deep;     // the colours at `Highest`, and at `DeepAt` below it
    float Pace = 1;              // speed of the waves to the right
    bool HasFoam = false;        // foam along the surface

    void Fields(host::FieldList& fields) override;
    void Update(float dt) override { _time += dt; }
    host::Area Bounds() const override;
    void Draw(const host::Mat& toScreen) override;

private:
    float HeightAt(float x) const;
    host::Color ColorAt(float y) const;

    float _time = 0;
    std::vector<host::PaintCorner> _corners;  // reused in each frame, to avoid allocations
};

// Builds the stage's water: its visible layers, the areas in which the hero swims, splashes and bubbles.
void BuildPonds(const StageMap& map, const Region& region);

}  // namespace content
