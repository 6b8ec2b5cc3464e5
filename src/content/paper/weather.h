#pragma once

#include <array>
#include <vector>

#include "content/maps/stage_map.h"
#include "content/paper/region.h"
#include "host/drawing/picture.h"
#include "host/drawing/renderer.h"

namespace content {

// Things that fall, rise or float through a stage's air. The same few copies wrap around the screen wherever
// the camera stands, so that a large stage costs no more than a small one.
class Weather : public host::Renderer {
public:
    const host::Picture* Image = nullptr;
    int Count = 40;
    host::Vec2 Speed;  // speed of the nearest copies in points per second; the farthest are a third as fast
    float Sway = 0;    // greatest distance to each side in points
    host::Vec2 Size{0.5f, 1};  // scale of the farthest and of the nearest copies

    void Fields(host::FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override { _time += dt; }
    host::Area Bounds() const override;
    void Draw(const host::Mat& toScreen) override;

private:
    float _time = 0;  // seconds
    std::vector<host::Vec2> _places;
    std::vector<float> _sizes;
    std::vector<host::Color> _tints;
};

// Splashes of rain on the highest ground of each column of the stage, where the camera sees it.
class RainSplashes : public host::Renderer {
public:
    std::vector<float> Tops;  // the highest ground of each map column, in world units; 0 or less: no splashes

    void Fields(host::FieldList& fields) override;
    void Update(float dt) override;
    host::Area Bounds() const override;
    void Draw(const host::Mat& toScreen) override;

private:
    static constexpr size_t kSplashes = 24;

    float _sinceLast = 0;  // seconds since the last splash
    size_t _next = 0;
    uint32_t _chance = 1;
    std::array<host::Vec2, kSplashes> _places;
    std::array<float, kSplashes> _sizes{};
};

// Adds the region's weather, if it has any. `isUnderGlass`: the stage is indoors, and the weather is seen
// through a glass roof.
void BuildWeather(const Region& region, bool isUnderGlass);
// Adds the splashes of rain on the stage's ground, if it rains in the region.
void BuildSplashes(const Region& region, const StageMap& map);

}  // namespace content
