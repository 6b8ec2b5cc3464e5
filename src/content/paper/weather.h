#pragma once

#include <array>
#include <vector>

#include "content/maps/stage_map.h"
#include "content/paper/region.h"
#include "host/drawing/picture.h"
#include "host/drawing/renderer.h"

namespace content {

// Things that fall, rise or float in the air of a stage, such as rain. There are only a few copies of the
// image. When a copy leaves the screen, it appears again on the other side. So a large stage needs no more
// time than a small one.
class Weather : public host::Renderer {
public:
    const host::Picture* Image = nullptr;
    int Count = 40;
    // speed of the nearest copies in points per second; the farthest copies have a third of this speed
    host::Vec2 Speed;
    float Sway = 0;            // how far copies swing to each side, in points
    host::Vec2 Size{0.5f, 1};  // scale of the farthest copies and of the nearest ones

    void Fields(host::FieldList& fields) override;
    void OnEnable() override;
    void Update(float dt) override { _time += dt; }
    host::Area Bounds() const override;
    void Draw(const host::Mat& toScreen) override;

private:
    float _time = 0;  // time of the animation, in seconds
    std::vector<host::Vec2> _places;
    std::vector<float> _sizes;
    std::vector<host::Color> _tints;
};

// Splashes of rain on the ground. In each column of the stage they are on the highest ground, if the camera
// shows it.
class RainSplashes : public host::Renderer {
public:
    // height of the highest ground in each column of the map, in world units; 0 or less: no splashes
    std::vector<float> Tops;

    void Fields(host::FieldList& fields) override;
    void Update(float dt) override;
    host::Area Bounds() const override;
    void Draw(const host::Mat& toScreen) override;

private:
    static constexpr size_t kSplashes = 24;

    float _timeSinceSplash = 0;  // seconds since the last splash
    size_t _next = 0;
    uint32_t _chance = 1;
    std::array<host::Vec2, kSplashes> _places;
    std::array<float, kSplashes> _sizes{};
};

// Adds the weather of the region, if it has any. `isUnderGlass` is true for a stage inside a building, where
// players see the weather through a glass roof.
void BuildWeather(const Region& region, bool isUnderGlass);
// Adds splashes of rain on the ground of the stage, if it rains in the region.
void BuildSplashes(const Region& region, const StageMap& map);

}  // namespace content
