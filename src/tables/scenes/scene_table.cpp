/*
 * Joins the stage lists of the chapters into one table and answers questions about it. Table()
 * builds the list on first use, and AllScenes() copies it and appends two more stages.
 * NeedsOfStage() and RegisterScenes() work on that longer list, while Find() searches only the
 * table.
 */
#include "tables/scenes/scene_table.h"

#include <algorithm>

#include "host/base/log.h"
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
            for (const Pair<SceneData*>& stage : stages) {
                // The first stage of a name wins and a later one is only logged, so the order of
                // the four lists decides which data stays.
                if (std::ranges::find(all, stage.Name, &Pair<SceneData*>::Name) != all.end()) {
                    LogError("two rows describe a stage of this name", stage.Name);
                } else {
                    all.push_back(stage);
                }
            }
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

namespace {

// Returns all stages, including the two that aren't in the table.
const std::vector<Pair<SceneData*>>& AllScenes() {
    static const std::vector<Pair<SceneData*>> all = [] {
        const auto table = SceneData2::Table();
        std::vector<Pair<SceneData*>> scenes(table.begin(), table.end());
        scenes.push_back({std::string(kHardVineRoom), &HardVineRoom()});
        scenes.push_back({"_Example", &SceneData_Hide::Example()});
        return scenes;
    }();
    return all;
}

}  // namespace

StageNeeds NeedsOfStage(std::string_view key) {
    const auto stage = std::ranges::find(AllScenes(), key, &Pair<SceneData*>::Name);
    if (stage == AllScenes().end()) {
        return {};
    }
    StageNeeds needs = stage->Data->Needs();
    // The loop also visits the stage itself, so a way that leads back into the same stage counts
    // as an arrival too.
    for (const auto& [name, other] : AllScenes()) {
        for (const StageNeeds::Way& way : other->Needs().Ways) {
            // For the hard vine room, ways to kVineRoom count instead of ways to its own key. It
            // thus gets the same arrival entrances as the ordinary room.
            if (way.Scene == (key == kHardVineRoom ? kVineRoom : key)) {
                needs.Add(Use::Arrival, way.Entrance);
            }
        }
    }
    return needs;
}

void RegisterScenes() {
    std::vector<SceneEvent::Named> events;
    for (const auto& [name, scene] : AllScenes()) {
        events.push_back({name, scene});
    }
    SceneEvent::Initialize(events);
}

}  // namespace pellorin
