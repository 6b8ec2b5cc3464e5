#include "content/stages/stop_neighbours.h"

#include <algorithm>
#include <map>
#include <set>
#include <string>
#include <tuple>
#include <vector>

#include "content/maps/stage_map.h"
#include "content/stages/stage_maker.h"
#include "framework/collections.h"
#include "host/drawing/picture.h"
#include "monsters/monster_data2.h"
#include "progress/ingredients.h"
#include "progress/teleport_stops.h"

namespace content {
namespace {

using host::Vec2;
using pellorin::MonsterData2, pellorin::TelportingStopData;

// The name of the face by which cards know who stands at a map's mark. None for who has no picture.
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
    return isMonster && host::HasPicture("monster_icon/" + name) ? name : "";
}

struct Stop {
    TelportingStopData* Card;
    Vec2 Place;
};

// Without those of whom the table says that nobody knows who lives there.
std::vector<Stop> StopsOf(const StagePlan& plan, const StageMap& map) {
    constexpr std::string_view kStop = "Stop ";
    std::vector<Stop> stops;
    for (const StagePlace& place : plan.Places) {
        if (place.Name.starts_with(kStop)) {
            auto* card = TelportingStopData::FindByKey(place.Name.substr(kStop.size()));
            if (card && !redev::Contains(card->MonsterIcons, "unknown")) {
                stops.push_back({card, map.Mark(place.Mark)});
            }
        }
    }
    return stops;
}

struct Neighbour {
    float Away;
    TelportingStopData* Card;  // of a stop in his stage
    std::string Face;
    bool IsNearest;  // of them all that stop is
};

void AddNeighbours(const StagePlan& plan, std::vector<Neighbour>& neighbours) {
    const StageMap map(plan.Map);
    const std::vector<Stop> stops = StopsOf(plan, map);
    if (stops.empty()) {
        return;
    }
    for (const StagePlace& place : plan.Places) {
        const std::string face = FaceOf(place.Name);
        if (face.empty()) {
            continue;
        }
        for (const Vec2 home : map.Marks(place.Mark)) {
            const auto away = [home](const Stop& stop) { return Distance(home, stop.Place); };
            const auto nearest = std::ranges::min_element(stops, {}, away);
            for (const Stop& stop : stops) {
                neighbours.push_back({away(stop), stop.Card, face, stop.Card == nearest->Card});
            }
        }
    }
}

}  // namespace

void TellStopsWhoLivesNear() {
    std::set<std::string> told;
    for (const TelportingStopData* stop : TelportingStopData::Datas()) {
        told.insert(stop->MonsterIcons.begin(), stop->MonsterIcons.end());
    }
    std::vector<Neighbour> neighbours;
    for (const StagePlan& plan : AllStages()) {
        AddNeighbours(plan, neighbours);
    }
    std::map<std::string, std::set<TelportingStopData*>> homes;
    for (const Neighbour& neighbour : neighbours) {
        if (neighbour.IsNearest) {
            homes[neighbour.Face].insert(neighbour.Card);
        }
    }
    std::ranges::sort(neighbours, {}, [&](const Neighbour& neighbour) {
        const bool canWait = told.contains(neighbour.Face) || !neighbour.IsNearest;
        return std::tuple(canWait, !canWait && homes[neighbour.Face].size() > 1, neighbour.Away);
    });
    for (const Neighbour& neighbour : neighbours) {
        std::vector<std::string>& faces = neighbour.Card->MonsterIcons;
        if (!redev::Contains(faces, neighbour.Face)) {
            faces.push_back(neighbour.Face);
        }
    }
}

}  // namespace content
