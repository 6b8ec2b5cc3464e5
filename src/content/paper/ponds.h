#pragma once

#include <vector>

#include "content/maps/stage_map.h"
#include "content/paper/region.h"
#include "host/drawing/paint.h"
#include "host/drawing/renderer.h"

namespace content {

// Water that looks like cut paper, with waves at its upper edge. A pond has one such layer behind the hero,
// and a transparent one in front of him.
class PaperWater : public host::Renderer {
public:
    static constexpr float kStep = StageMap::kCell;

    host::Vec2 Surface;  // position of the left end of the surface, in world units
    // height of the ground below the water at each step to the right, in world units
    std::vector<float> Bottoms;
    std::vector<char> Covered;  // true for each step that has a ceiling, and therefore no waves
    // height of the surface where light comes into the water; this may be the surface of a connected pond
    float Highest = 0;
    float DeepAt = 3;         // how far below `Highest` the water gets its darkest colour, in units
    host::Color Light, Deep;  // the colours at `Highest`, and at `DeepAt` below it
    float Pace = 1;           // factor for the speed of the waves
    bool HasFoam = false;     // true: there is foam on the surface

    void Fields(host::FieldList& fields) override;
    void Update(float dt) override { _time += dt; }
    host::Area Bounds() const override;
    void Draw(const host::Mat& toScreen) override;

private:
    float HeightAt(float x) const;
    host::Color ColorAt(float y) const;

    float _time = 0;
    std::vector<host::PaintCorner> _corners;  // a member, so that its memory is used again in each frame
};

// Builds the water of the stage: its visible layers, the areas in which the hero swims, the splashes and the
// bubbles.
void BuildPonds(const StageMap& map, const Region& region);

}  // namespace content
