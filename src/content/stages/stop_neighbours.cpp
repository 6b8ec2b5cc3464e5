#include "content/stages/stop_neighbours.h"

#include <algorithm>
#include <limits>
#include <map>
#include <set>
#include <string>

#include "content/maps/stage_map.h"
#include "content/stages/stage_maker.h"
#include "framework/collections.h"
#include "monsters/monster_data2.h"
#include "progress/ingredients.h"
#include "progress/teleport_stops.h"

namespace content {
namespace {

using host::Vec2;
using pellorin::MonsterData2, pellorin::TelportingStopData;

// The name of the face by which cards know who stands at a map's mark. None for who leaves nothing to cook
// with or to forge.
std::string FaceOf(std::string_view mark) {
    constexpr std::string_view kMonster = "monster/", kAnimal = "wild/";
    static const std::map<std::string_view, std::string> kOtherwise{{"SimpleRibbon", "VampireRibbon"},
                                                                    {"SwordGrassLeaf", "SwordGrass"}};
    const bool isMonster = mark.starts_with(kMonster);
    if (!isMonster && !mark.starts_with(kAnimal)) {
        return "";
    }
    mark.remove_prefix(isMonster ? kMonster.size() : kAnimal.size());
    const std::string name = redev::GetOrDefault(kOtherwise, mark, std::string(mark));
    for (const pellorin::Ingredient3* drop : pellorin::Ingredient3::AllDatas()) {
        if (isMonster ? MonsterData2::FindByString(name).ToDrops3.Contains(*drop) : drop->DropIcon == name) {
            return drop->DropIcon.empty() ? name : drop->DropIcon;
        }
    }
    return "";
}

// The stop that lies nearest to one of somebody's places, if there is one in his stage.
TelportingStopData* NearestStop(const StagePlan& plan, const std::vector<Vec2>& places, const StageMap& map) {
    constexpr std::string_view kStop = "Stop ";
    TelportingStopData* nearest = nullptr;
    float way = std::numeric_limits<float>::max();
    for (const StagePlace& stop : plan.Places) {
        if (!stop.Name.starts_with(kStop)) {
            continue;
        }
        for (const Vec2 place : places) {
            const float distance = Distance(place, map.Mark(stop.Mark));
            if (distance < way) {
                way = distance;
                nearest = TelportingStopData::FindByKey(stop.Name.substr(kStop.size()));
            }
        }
    }
    return nearest;
}

}  // namespace

void TellStopsWhoLivesNear() {
    std::set<std::string> told;
    for (const TelportingStopData* stop : TelportingStopData::Datas()) {
        told.insert(stop->MonsterIcons.begin(), stop->MonsterIcons.end());
    }
    for (const StagePlan& plan : AllStages()) {
        for (const StagePlace& place : plan.Places) {
            const std::string face = FaceOf(place.Name);
            if (face.empty() || told.contains(face)) {
                continue;
            }
            const StageMap map(plan.Map);
            TelportingStopData* stop = NearestStop(plan, map.Marks(place.Mark), map);
            if (stop && std::ranges::find(stop->MonsterIcons, face) == stop->MonsterIcons.end()) {
                stop->MonsterIcons.push_back(face);
            }
        }
    }
}

}  // namespace content
