#include "tables/scenes/scene_table.h"

#include <algorithm>

#include "tables/scenes/chapter1.h"
#include "tables/scenes/chapter2.h"
#include "tables/scenes/chapter3.h"
#include "tables/scenes/example.h"
#include "tables/scenes/hard_vine_room.h"

namespace pellorin {

std::span<const Pair<SceneData*>> SceneData2::Table() {
    static const std::vector<Pair<SceneData*>> table = [] {
        std::vector<Pair<SceneData*>> all;
        for (const auto& stages :
             {ScenesOfChapter1(), StagesFromMountainToLake(), StagesFromLabToHighway(), ScenesOfChapter3()}) {
            all.insert(all.end(), stages.begin(), stages.end());
        }
        return all;
    }();
    return table;
}

SceneData* SceneData2::Find(std::string_view key) {
    const auto table = Table();
    auto found = std::ranges::find(table, key, &Pair<SceneData*>::Name);
    return found != table.end() ? found->Data : nullptr;
}

StageNeeds NeedsOfStage(std::string_view key) {
    const bool isHard = key == kHardVineRoom;
    const SceneData* stage = isHard ? &HardVineRoom() : SceneData2::Find(key);
    if (!stage) {
        return {};
    }
    StageNeeds needs = stage->Needs();
    for (const auto& [name, other] : SceneData2::Table()) {
        for (const StageNeeds::Way& way : other->Needs().Ways) {
            if (way.Scene == (isHard ? kVineRoom : key)) {
                needs.Add(Use::Arrival, way.Entrance);
            }
        }
    }
    return needs;
}

void RegisterScenes() {
    std::vector<SceneEvent::Named> events{{kHardVineRoom, &HardVineRoom()}};
    for (const auto& [name, scene] : SceneData2::Table()) {
        events.push_back({name, scene});
    }
    events.push_back({"_Example", &SceneData_Hide::Example()});
    SceneEvent::Initialize(events);
}

}  // namespace pellorin
