/*
 * Goes through the marks in the stages' maps and works out which teleport stop is nearest to a
 * monster or animal. AddNeighbours reads one stage plan: StopsOf finds its stops, MonsterIconOf
 * turns names into icons, and the pairs go into one list for the whole game. Only then does
 * SetStopNeighbours sort this list and write to the stops' panels, because the order depends on
 * homes in other stages too.
 */
#include "content/stages/stop_neighbours.h"

#include <algorithm>
#include <map>
#include <set>
#include <string>
#include <utility>
#include <vector>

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

// Returns the name of the icon for the monster or animal at a mark in a map. Returns an empty text if it
// drops nothing that the hero can use for cooking or forging.
std::string MonsterIconOf(std::string_view mark) {
    constexpr std::string_view kMonster = "monster/", kAnimal = "wild/";
    // Some names in the maps differ from those in the tables: "monster/SimpleRibbon" loses its
    // prefix and is then looked up as "VampireRibbon".
    static const std::map<std::string_view, std::string> kOtherwise{{"SimpleRibbon", "VampireRibbon"},
                                                                    {"SwordGrassLeaf", "SwordGrass"}};
    const bool isMonster = mark.starts_with(kMonster);
    if (!isMonster && !mark.starts_with(kAnimal)) {
        return "";
    }
    mark.remove_prefix(isMonster ? kMonster.size() : kAnimal.size());
    const std::string name = redev::GetOrDefault(kOtherwise, mark, std::string(mark));
    // A monster counts if its own drops contain the ingredient, an animal if the ingredient's icon
    // has the animal's name. The first match in the order of the table wins, so a monster with
    // several drops still gets one icon. If that drop has no icon, the monster's name stands in
    // for it.
    for (const pellorin::Ingredient3* drop : pellorin::Ingredient3::AllDatas()) {
        if (isMonster ? MonsterData2::FindByString(name).ToDrops3.Contains(*drop) : drop->DropIcon == name) {
            return drop->DropIcon.empty() ? name : drop->DropIcon;
        }
    }
    return "";
}

struct Stop {
    TelportingStopData* Card;
    Vec2 Place;
};

std::vector<Stop> StopsOf(const StagePlan& plan, const StageMap& map) {
    constexpr std::string_view kStop = "Stop ";
    std::vector<Stop> stops;
    for (const StagePlace& place : plan.Places) {
        if (place.Name.starts_with(kStop)) {
            // A place named "Stop " and a key belongs to the stop with this key. Keys that aren't
            // in the table are left out, so `Card` is never null.
            if (auto* card = TelportingStopData::FindByKey(place.Name.substr(kStop.size()))) {
                stops.push_back({card, map.Mark(place.Mark)});
            }
        }
    }
    return stops;
}

struct Neighbour {
    float Away;
    TelportingStopData* Card;  // the panel of the teleport stop that is nearest to the monster
    std::string Face;
};

void AddNeighbours(const StagePlan& plan, std::vector<Neighbour>& neighbours) {
    const StageMap map(plan.Map);
    const std::vector<Stop> stops = StopsOf(plan, map);
    // min_element below needs at least one stop, because its result is dereferenced at once.
    if (stops.empty()) {
        return;
    }
    for (const StagePlace& place : plan.Places) {
        const std::string face = MonsterIconOf(place.Name);
        if (face.empty()) {
            continue;
        }
        // One place can have several marks. Each adds an entry, so the same face and card can be
        // in the list more than once.
        for (const Vec2 home : map.Marks(place.Mark)) {
            const auto away = [home](const Stop& stop) { return Distance(home, stop.Place); };
            const Stop& nearest = *std::ranges::min_element(stops, {}, away);
            neighbours.push_back({away(nearest), nearest.Card, face});
        }
    }
}

}  // namespace

void SetStopNeighbours() {
    // This is a copy from before the panels change. If the loop at the end looked at the panels
    // themselves, a monster added to one stop would count as known and be missing from its other
    // stops.
    std::set<std::string> told;
    for (const TelportingStopData* stop : TelportingStopData::Datas()) {
        told.insert(stop->MonsterIcons.begin(), stop->MonsterIcons.end());
    }
    std::vector<Neighbour> neighbours;
    for (const StagePlan& plan : AllStages()) {
        AddNeighbours(plan, neighbours);
    }
    // Counts different stops, not marks: three marks nearest to the same stop are one home.
    std::map<std::string, std::set<TelportingStopData*>> homes;
    for (const auto& [away, card, face] : neighbours) {
        homes[face].insert(card);
    }
    // false sorts before true, so a monster with a single home that is 40 units away comes before
    // one with two homes that is 3 units away. Every face is already a key in `homes`, so the
    // lookup adds nothing.
    std::ranges::sort(neighbours, {}, [&homes](const Neighbour& neighbour) {
        return std::pair(homes[neighbour.Face].size() > 1, neighbour.Away);
    });
    for (const auto& [away, card, face] : neighbours) {
        // New icons go behind those from the table. Of several entries with the same face and
        // card, the nearest comes first and the others are skipped.
        if (!told.contains(face) && !redev::Contains(card->MonsterIcons, face)) {
            card->MonsterIcons.push_back(face);
        }
    }
}

}  // namespace content
