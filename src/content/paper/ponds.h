#pragma once

#include <vector>

#include "content/maps/stage_map.h"
#include "content/paper/region.h"
#include "host/drawing/paint.h"
#include "host/drawing/renderer.h"

namespace content {

// Water cut from paper, with waves along its upper edge. A pond has one sheet behind a swimmer, and a clear
// one in front of him.
class PaperWater : public host::Renderer {
public:
    static constexpr float kStep = StageMap::kCell;

    host::Vec2 Surface;          // its left end
    std::vector<float> Bottoms;  // of each step to the right, in world units
    std::vector<char> Covered;   // which of them have a ceiling, and no waves
    float Highest = 0;           // where the light comes in, here or elsewhere
    float DeepAt = 3;            // units below that
    host::Color Light, Deep;     // there, and so deep
    float Pace = 1;              // of the waves, to the right
    bool HasFoam = false;        // along its surface

    void Fields(host::FieldList& fields) override;
    void Update(float dt) override { _time += dt; }
    host::Area Bounds() const override;
    void Draw(const host::Mat& toScreen) override;

private:
    float HeightAt(float x) const;
    host::Color ColorAt(float y) const;

    float _time = 0;
    std::vector<host::PaintCorner> _corners;  // reused each frame
};

// The stage's water, what one sees of it and what swims in it, with its splashes and bubbles.
void BuildPonds(const StageMap& map, const Region& region);

}  // namespace content
