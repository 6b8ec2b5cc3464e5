// The sheet "stages": each stage part by part, from its beginning on, wherever the hero can get. The cells
// leave out the display, as the game does when players stop and look round.

#include <fmt/format.h>

#include <algorithm>
#include <ranges>

#include "content/maps/stage_map.h"
#include "content/stages/stage_maker.h"
#include "script.h"
#include "sheets.h"

namespace {

using content::StageMap;
using host::Area;
using host::Vec2;

constexpr Vec2 kPartSize{9.4f, 5.5f};  // units; neighbouring parts overlap
constexpr float kPartInterval = 9;
constexpr int kWidth = 376;  // pixels; four lie in a row

// Returns the parts from left to right and from below, wherever the hero can stand or swim.
std::vector<Area> PartsOf(const StageMap& map) {
    constexpr float kSpaceBelow = 1.8f, kSpaceAbove = 1;  // units, from a floor
    constexpr int kColumns = static_cast<int>(kPartInterval / StageMap::kCell);
    const Vec2 most = map.Bounds().max - kPartSize;
    std::vector<Area> parts;
    for (int left = 0; left < map.Width(); left += kColumns) {
        float seen = 0;  // the height up to which all is seen
        for (int row = 1; row < map.Height(); ++row) {
            const auto holds = [&](int column) {
                return !map.IsSolid(column, row) &&
                       (map.IsSolid(column, row - 1) || map.IsWater(column, row));
            };
            const float height = static_cast<float>(row) * StageMap::kCell;
            if (height + kSpaceAbove > seen &&
                std::ranges::any_of(std::views::iota(left, std::min(left + kColumns, map.Width())), holds)) {
                const Vec2 corner{
                    std::min(static_cast<float>(left) * StageMap::kCell, std::max(most.x, 0.0f)),
                    std::clamp(height - kSpaceBelow, 0.0f, std::max(most.y, 0.0f))};
                parts.push_back({corner, corner + kPartSize});
                seen = std::max(parts.back().max.y, height + kSpaceAbove);
            }
        }
    }
    return parts;
}

std::vector<std::string> Names() {
    std::vector<std::string> names;
    for (const content::StagePlan& stage : content::AllStages()) {
        names.emplace_back(stage.Scene);
    }
    return names;
}

void Show(const std::string& name) {
    const auto& stages = content::AllStages();
    const StageMap map(std::ranges::find(stages, name, &content::StagePlan::Scene)->Map);
    player::Do("load " + name);
    player::Do("wait 3");
    for (const Area& part : PartsOf(map)) {
        player::Cell(fmt::format("{:.0f} {:.0f}", part.min.x, part.min.y), part, kWidth);
    }
}

const player::Sheet kStages("stages", Names, Show);

}  // namespace
