// The sheet "stages": each from its beginning on, part by part, wherever one gets. They are seen without the
// display, as one who stops there looks round.

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <deque>
#include <set>

#include "content/maps/stage_map.h"
#include "content/stages/stage_maker.h"
#include "script.h"
#include "sheets.h"

namespace {

using content::StageMap;
using host::Area;
using host::Vec2;

constexpr Vec2 kPart{9.4f, 5.5f};  // units, of which a neighbour shows some as well
constexpr float kNext = 9;
constexpr float kBelow = 1.8f, kAbove = 1;  // of a part, below who comes there, and above whom it still shows
constexpr int kWidth = 376;                 // pixels; four lie in a row

// In the order in which one comes there, without those that one only flies through.
std::vector<Area> PartsOf(const StageMap& map) {
    using Place = std::pair<int, int>;
    const Vec2 start = map.Mark('@') / StageMap::kCell, most = map.Bounds().max - kPart;
    std::deque<Place> open{{static_cast<int>(start.x), static_cast<int>(start.y)}};
    std::set<Place> reached;
    std::vector<Area> parts;
    for (; !open.empty(); open.pop_front()) {
        const auto [column, row] = open.front();
        const bool isInside = column >= 0 && column < map.Width() && row >= 0 && row < map.Height();
        if (!isInside || map.IsSolid(column, row) || !reached.insert(open.front()).second) {
            continue;
        }
        const Vec2 place = Vec2(static_cast<float>(column), static_cast<float>(row)) * StageMap::kCell;
        const Vec2 corner{std::floor(place.x / kNext) * kNext, place.y - kBelow};
        const Vec2 above{place.x, std::min(place.y + kAbove, map.Bounds().max.y)};
        const auto shows = [&](const Area& part) { return part.Contains(place) && part.Contains(above); };
        if ((map.IsSolid(column, row - 1) || map.IsWater(column, row)) &&
            std::ranges::none_of(parts, shows)) {
            const Vec2 kept{std::clamp(corner.x, 0.0f, std::max(most.x, 0.0f)),
                            std::clamp(corner.y, 0.0f, std::max(most.y, 0.0f))};
            parts.push_back({kept, kept + kPart});
        }
        for (const auto [right, up] : {Place{1, 0}, {0, -1}, {-1, 0}, {0, 1}}) {
            open.emplace_back(column + right, row + up);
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
