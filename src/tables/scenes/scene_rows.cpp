/*
 * Turns table rows into stages and supplies the helpers that fill them. `MakeStages` creates and
 * keeps each stage, sets its name, music and exits, and then lets the row add the rest. Most
 * helpers append a trigger to a given stage, while others return a statement, a condition or names
 * for the caller to place. Conditions on a heard dialogue that go through `HasHeard` are evaluated
 * when they are asked, not when the stage is built.
 */
#include "tables/scenes/scene_rows.h"

#include <stdexcept>

#include "dialogue/written.h"
#include "framework/game_side.h"
#include "scene/exits.h"
#include "scene/menu_openers.h"
#include "scene/play_animator_state.h"
#include "scene/talk.h"

namespace pellorin {
namespace {

// Each call makes a new object. The two numbers needn't agree: `CookingOfChapter1` passes 0 and 2,
// but `StoveOfChapter1` passes 0 and 0 and a sound.
std::shared_ptr<ITrigger> MakeStation(Station kind) {
    using enum UiOpener::Menu;
    constexpr std::string_view kStove = UiOpener::CuisineUiOpenerSfx, kForge = UiOpener::WeaponUiOpenerSfx;
    switch (kind) {
        case Station::WeaponsOfChapter1:
            return std::make_shared<UiOpener>(UiOpener::Settings{Weapons, 0, 0, kForge});
        case Station::WeaponsOfChapter2:
            return std::make_shared<UiOpener>(UiOpener::Settings{Weapons, 1, 1, kForge});
        case Station::WeaponsOfChapter3:
            return std::make_shared<UiOpener>(UiOpener::Settings{Weapons, 2, 2});
        case Station::CookingOfChapter1:
            return std::make_shared<UiOpener>(UiOpener::Settings{Dishes, 0, 2});
        case Station::StoveOfChapter1:
            return std::make_shared<UiOpener>(UiOpener::Settings{Dishes, 0, 0, kStove});
        case Station::CookingOfChapter2:
            return std::make_shared<UiOpener>(UiOpener::Settings{Dishes, 1, 1, kStove});
        case Station::CookingOfChapter3:
            return std::make_shared<UiOpener>(UiOpener::Settings{Dishes, 2, 2});
        case Station::BossRefight:
            return std::make_shared<BossRefight>();
        case Station::BuffShop:
            return std::make_shared<BuffShopStall>();
    }
    // Without a `default` label, compilers can warn about a forgotten enumerator. A value that
    // matches no case ends up here.
    throw std::invalid_argument("no such station");
}

}  // namespace

std::vector<Pair<SceneData*>> MakeStages(std::span<const StageRow> rows) {
    // Owns the stages until the program ends. Growth of the vector moves only the owning pointers,
    // so the addresses handed out stay valid. A second call adds new stages and keeps the old
    // ones.
    static std::vector<std::unique_ptr<SceneData>> kept;
    std::vector<Pair<SceneData*>> stages;
    for (const StageRow& row : rows) {
        // `Make` must not return null, because the result is dereferenced at once.
        SceneData& stage = *kept.emplace_back(row.Make());
        stage.Name = row.Name;
        stage.BGM = row.Music;
        for (const StageRow::Way& way : row.Ways) {
            stage.Triggers.emplace_back(way.Exit, ExitThrough(way.Scene, way.Entrance));
        }
        // Optional, and last, so that it finds the name, music and exits in place and can still
        // change them.
        if (row.AddRest) {
            row.AddRest(stage);
        }
        stages.push_back({row.Key, &stage});
    }
    return stages;
}

// Copies both names, so the arguments needn't outlive the call.
std::shared_ptr<ITrigger> ExitThrough(std::string_view scene, std::string_view entrance) {
    return std::make_shared<ExitTo>(std::string(scene), std::string(entrance));
}

void AddTalker(SceneData& stage, std::string_view path, std::initializer_list<std::string_view> dialogues,
               std::string_view hint) {
    // A text without a speaker. The hint says "read", not "talk".
    class Notice : public Talk {
    public:
        std::string_view Verb() const override { return "閱讀"; }
    };
    // Only the first dialogue decides between the two hints. The size check comes first because an
    // empty list has no first element; it gives a plain `Talk`.
    const bool isWritten = dialogues.size() > 0 && IsWritten(Dialogues2::Named(*dialogues.begin()));
    const std::shared_ptr<Talk> talk = isWritten ? std::make_shared<Notice>() : std::make_shared<Talk>();
    for (std::string_view dialogue : dialogues) {
        talk->Dialogues.push_back(&Dialogues2::Named(dialogue));
    }
    talk->CustomHintPath = hint;
    stage.Triggers.emplace_back(path, talk);
}

// With no saved game the answer is false, as if the dialogue had not been heard.
IF::Predicate HasHeard(std::string_view dialogue) {
    return [&heard = Dialogues2::Named(dialogue)](const IF&) {
        return ISavedGame::Instance && ISavedGame::Instance->IsTalked(heard);
    };
}

void AddStations(SceneData& stage, Station kind, std::initializer_list<std::string_view> paths) {
    for (std::string_view path : paths) {
        stage.Triggers.emplace_back(path, MakeStation(kind));
    }
}

// Alternates by position, starting with weapons: for paths A, B, C, the stations are weapons,
// cooking, weapons. The order of the paths therefore matters.
void AddStationPairs(SceneData& stage, std::initializer_list<std::string_view> paths) {
    bool cooks = false;
    for (std::string_view path : paths) {
        AddStations(stage, cooks ? Station::CookingOfChapter2 : Station::WeaponsOfChapter2, {path});
        cooks = !cooks;
    }
}

void AddFork(SceneData& stage, std::string_view path, std::string_view dialogue,
             std::shared_ptr<IStatement> heard, std::shared_ptr<IStatement> notYet) {
    auto fork = std::make_shared<IF>(HasHeard(dialogue));
    fork->Then = std::move(heard);
    fork->Else = std::move(notYet);
    stage.Triggers.emplace_back(path, fork);
}

std::shared_ptr<IStatement> PlayState(std::string_view state, std::string_view path) {
    auto play = std::make_shared<PlayAnimatorState>(std::string(state));
    play->Path = path;
    return play;
}

// Sets no `Else`, unlike `AddFork`, which fills both branches.
std::shared_ptr<SceneStart> IfHeard(std::string_view dialogue, std::shared_ptr<IStatement> then) {
    auto start = std::make_shared<IF>(HasHeard(dialogue));
    start->Then = std::move(then);
    return start;
}

void AddStateOnceHeard(SceneData& stage, std::string_view path, std::string_view state,
                       std::string_view dialogue) {
    stage.PlayAnimatorStateIf.push_back(
        {std::string(path), {std::string(state), Talked(Dialogues2::Named(dialogue))}});
}

// Both ends are included, and 0 gives the bare name: "Crop", 0, 2 gives "Crop", "Crop (1)", "Crop
// (2)". If `last` is below `first`, the result is empty.
std::vector<std::string> NumberedNames(std::string_view name, int first, int last) {
    std::vector<std::string> names;
    for (int i = first; i <= last; ++i) {
        names.push_back(i == 0 ? std::string(name) : std::string(name) + " (" + std::to_string(i) + ")");
    }
    return names;
}

// `more` is taken by value, so its strings can be moved out without touching a list the caller
// still holds.
void AddAll(std::vector<std::string>& to, std::vector<std::string> more) {
    to.insert(to.end(), std::make_move_iterator(more.begin()), std::make_move_iterator(more.end()));
}

}  // namespace pellorin
