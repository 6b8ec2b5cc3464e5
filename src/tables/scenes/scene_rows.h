#pragma once

#include <initializer_list>
#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "framework/containers.h"
#include "scene/scene_data.h"

// The format in which the stages of a chapter are written: one row for each stage, with a function for things
// that only a few stages have.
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

// Creates the stages, which live for the whole run.
std::vector<Pair<SceneData*>> MakeStages(std::span<const StageRow> rows);

// --- For AddRest ---

std::shared_ptr<ITrigger> ExitThrough(std::string_view scene, std::string_view entrance);
void AddTalker(SceneData& stage, std::string_view path, std::initializer_list<std::string_view> dialogues,
               std::string_view hint = {});
// Returns a condition that is true once the conversation was heard.
IF::Predicate Heard(std::string_view dialogue);

enum class Station {
    WeaponsOfChapter1,
    WeaponsOfChapter2,
    WeaponsOfChapter3,
    CookingOfChapter1,
    StoveOfChapter1,  // also has a sound, and an icon that shows when its chapter has a new dish
    CookingOfChapter2,
    CookingOfChapter3,
    BuffShop,
    BossRefight,
};
void AddStations(SceneData& stage, Station kind, std::initializer_list<std::string_view> paths);
// Adds stations in pairs: the first path of a pair is for weapons, the second for cooking.
void AddStationPairs(SceneData& stage, std::initializer_list<std::string_view> paths);

// Adds an exit with two destinations: `heard` after the conversation, `notYet` before.
void AddFork(SceneData& stage, std::string_view path, std::string_view dialogue,
             std::shared_ptr<IStatement> heard, std::shared_ptr<IStatement> notYet);
std::shared_ptr<IStatement> PlayState(std::string_view state, std::string_view path);
// Returns an action that runs `then` when the stage starts, if the conversation was heard.
std::shared_ptr<SceneStart> OnceHeard(std::string_view dialogue, std::shared_ptr<IStatement> then);
void AddStateOnceHeard(SceneData& stage, std::string_view path, std::string_view state,
                       std::string_view dialogue);

// Returns "Name (first)" to "Name (last)"; for 0 it is just the name.
std::vector<std::string> Numbered(std::string_view name, int first, int last);
void AddAll(std::vector<std::string>& to, std::vector<std::string> more);

}  // namespace pellorin
