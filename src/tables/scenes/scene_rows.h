#pragma once

#include <initializer_list>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "framework/containers.h"
#include "scene/scene_data.h"

// The format of the tables that contain the stages of a chapter. There is one row for each stage. Things that
// only a few stages have are added by functions.
namespace pellorin {

struct StageRow {
    struct Way {
        const char *Exit, *Scene, *Entrance;
    };

    const char *Key, *Name, *Music;
    std::vector<Way> Ways;
    void (*AddRest)(SceneData& stage) = nullptr;
    std::unique_ptr<SceneData> (*Make)() = [] { return std::make_unique<SceneData>(); };
};

// Creates the stages. They exist until the program ends.
std::vector<Pair<SceneData*>> MakeStages(std::span<const StageRow> rows);

// --- For AddRest ---

std::shared_ptr<ITrigger> ExitThrough(std::string_view scene, std::string_view entrance);
void AddTalker(SceneData& stage, std::string_view path, std::initializer_list<std::string_view> dialogues,
               std::string_view hint = {});
// Returns a condition that is true after the hero has heard the conversation.
IF::Predicate HasHeard(std::string_view dialogue);

enum class Station {
    WeaponsOfChapter1,
    WeaponsOfChapter2,
    WeaponsOfChapter3,
    CookingOfChapter1,
    StoveOfChapter1,  // also has a sound, and an icon that appears when there is a new dish in this chapter
    CookingOfChapter2,
    CookingOfChapter3,
    BuffShop,
    BossRefight,
};
void AddStations(SceneData& stage, Station kind, std::initializer_list<std::string_view> paths);
// Adds cooking and weapon stations in pairs. The first path of each pair is for the weapon station, the
// second for the cooking station.
void AddStationPairs(SceneData& stage, std::initializer_list<std::string_view> paths);

// Adds an exit that has two destinations. It leads to `heard` if the hero has heard the conversation,
// otherwise to `notYet`.
void AddFork(SceneData& stage, std::string_view path, std::string_view dialogue,
             std::shared_ptr<IStatement> heard, std::shared_ptr<IStatement> notYet);
std::shared_ptr<IStatement> PlayState(std::string_view state, std::string_view path);
// Returns an action for the start of the stage. It runs `then` if the hero has heard the conversation.
std::shared_ptr<SceneStart> IfHeard(std::string_view dialogue, std::shared_ptr<IStatement> then);
void AddStateOnceHeard(SceneData& stage, std::string_view path, std::string_view state,
                       std::string_view dialogue);

// Returns the names from "Name (first)" to "Name (last)". The name with the number 0 is just "Name".
std::vector<std::string> NumberedNames(std::string_view name, int first, int last);
void AddAll(std::vector<std::string>& to, std::vector<std::string> more);

}  // namespace pellorin
