/*
 * Runs the closing stage's fade out of white, and gives stage objects their special behaviour
 * according to their names. In the closing stage, `Init` prepares the white image and the hero,
 * then `Update` counts down, makes the image more transparent and starts the script at zero. Both
 * ask `IsEndDue` anew, so a visit without the ending shows the plain stage. The two generators do
 * their work in `Start`: they look up a root object and add components to its matching children.
 */
#include "scene/special_scenes.h"

#include <algorithm>

#include "components/game/fx_pool.h"
#include "dialogue/dialogues2.h"
#include "engine/main_engine.h"
#include "framework/game_side.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "progress/debug_switches.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "scene/battle_runtime.h"
#include "scene/scene_utilities.h"
#include "scene/talk.h"
#include "ui/chapter/battle_ui_manager.h"
#include "world/ground_checks.h"
#include "world/hazards.h"

namespace pellorin {
namespace {

constexpr float kWhiteFadeTime = 10;  // seconds

// A key without a conversation counts as not heard.
bool IsHeard(std::string_view talk) {
    const Dialogues2* dialogue = Dialogues2::FindByKey(talk);
    return dialogue && dialogue->IsTalked();
}

// Returns true if the ending should start. It only comes once in a game. If the player has restarted the
// story, the hero can travel here before he has beaten the last boss. Then the ending doesn't start yet.
bool IsEndDue() {
    // In a first game it is enough that "_Chpt03_GameEnd" hasn't been heard. In a restarted story
    // "_Chpt03_EndGame" must have been heard as well. Without a saved game the first case applies.
    const ISavedGame* game = ISavedGame::Instance;
    const bool isAgain = game && game->HasTriggered(redev::UserData::StoryAgain);
    return !IsHeard("_Chpt03_GameEnd") && (!isAgain || IsHeard("_Chpt03_EndGame"));
}

// With true, hides the hero and pauses the game, because the player only watches this stage. With false,
// undoes both.
void LetWatch(bool on) {
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        on ? display->Pause() : display->UnPause();
    }
    if (HeroManager::Instance) {
        HeroManager::Instance->Root->SetActive(!on);
    }
}

}  // namespace

Routine SceneDataEndingArk::Init(BattleManager2Component& runtime) {
    // Gives the hero back the dishes and weapons that he has lost to the last boss.
    UserStatus::Current().RestoreBuilds();
    // Both fields are set anew, so that a repeated `Init` begins with a full fade and can start
    // the script again.
    _counter = kWhiteFadeTime;
    _bool = false;
    Object* white = host::Find("WhiteOverlay");
    _image = white ? white->Get<Image>() : nullptr;
    if (_image) {
        auto& group = white->Root().GetOrAdd<CanvasGroup>();
        // The image stays active even when it is fully transparent, so its canvas must not catch
        // the pointer.
        group.Interactable = false;
        group.BlocksPointer = false;
    } else {
        LogError("the ending has no WhiteOverlay to appear out of", SceneName());
    }
    // Also matters when no ending is due: the hero is then shown and the display unpaused.
    LetWatch(IsEndDue());
    if (!IsEndDue()) {
        if (Object* lying = host::Find("LyingHero")) {
            lying->SetActive(false);
        }
        if (_image) {
            // `Update` returns before the fade if no ending is due, so the image must be made
            // transparent here.
            _image->Tint = {0, 0, 0, 0};
        }
    }
    return SceneData::Init(runtime);
}

void SceneDataEndingArk::Update(float dt) {
    SceneData::Update(dt);
    if (DebugSwitches::CanSkip()) {
        _counter = 0.1f;
    }
    if (!IsEndDue()) {
        return;
    }
    _counter -= dt;
    if (_image) {
        // The opacity follows the remaining time: 10 seconds give 1, 5 seconds give 0.5. The
        // counter goes on falling below zero, where the clamp holds the opacity at 0.
        _image->Tint = Color(1, 1, 1, std::clamp(_counter / kWhiteFadeTime, 0.0f, 1.0f));
    }
    // The counter stays below zero in later frames, so without `_bool` the script would start
    // again in each of them.
    if (_counter <= 0 && !_bool) {
        _bool = true;
        BattleManager2Component::StartTimeline(Timeline, nullptr, MainEngine::Instance());
    }
}

StageNeeds SceneDataEndingArk::Needs() const {
    StageNeeds needs = SceneData::Needs();
    needs.Add(Use::Object, "WhiteOverlay");
    needs.Add(Use::Object, "LyingHero");
    needs.AddScript(Timeline, {});
    return needs;
}

std::vector<const Dialogues2*> SceneDataEndingArk::CustomeDias() const {
    std::vector<const Dialogues2*> dialogues;
    for (const TimelineNode2& step : Timeline) {
        // Steps of other kinds give null here and are skipped. The conversations keep the order of
        // the script, and duplicates stay.
        if (const auto* talk = dynamic_cast<const Talk*>(step.Content.get())) {
            dialogues.insert(dialogues.end(), talk->Dialogues.begin(), talk->Dialogues.end());
        }
    }
    return dialogues;
}

void SoulWallCrackMechanicGenerator::Start(SceneData&) {
    const Object* root = host::Find(MidAirPlatformRootName);
    if (!root) {
        LogError("the stage has no platforms to crack", MidAirPlatformRootName);
        return;
    }
    for (Object* platform : root->Children()) {
        if (platform->Name().starts_with("MidAirPlatform")) {
            platform->Add<SoulWallCrackMidAirPlatform>();
        }
    }
}

Vec2 DesertMechanicGenerator::WindOf(std::string_view name) {
    constexpr std::pair<std::string_view, Vec2> kWinds[] = {
        {"Left", {-1, 0}}, {"Right", {1, 0}}, {"Up", {0, 1}}, {"Down", {0, -1}}};
    // The first word of the table that occurs anywhere in the name wins. "Sandstorm_LeftUp"
    // therefore gives (-1, 0), because "Left" is tried before "Up". Upper and lower case matter.
    for (const auto& [word, wind] : kWinds) {
        if (name.find(word) != name.npos) {
            return wind;
        }
    }
    return {};
}

void DesertMechanicGenerator::Start(SceneData&) {
    const Object* root = host::Find(ObjectRootName);
    if (!root) {
        LogError("the stage has no areas for storms and hot sand", ObjectRootName);
        return;
    }
    for (Object* area : root->Children()) {
        const std::string_view name = area->Name();
        // The kinds are told apart by the beginning of the name. A search within the name wouldn't
        // do: "UnstableSandstorm_Left" also contains "Sandstorm_". Children with other names are
        // left alone.
        if (name.starts_with("ConeBossUnstableSandstorm_")) {
            area->Add<ConeBossUnstableSandstorm>().Direction = WindOf(name);
        } else if (name.starts_with("UnstableSandstorm_")) {
            area->Add<DesertUnstableSandstorm>().Direction = WindOf(name);
        } else if (name.starts_with("Sandstorm_")) {
            auto& storm = area->Add<DesertSandstorm>();
            storm.Direction = WindOf(name);
            // Strength and direction are read independently: "Sandstorm_StrongLeft" gives a strong
            // storm with the wind (-1, 0).
            storm.isStrong = name.find("Strong") != name.npos;
        } else if (name.starts_with("HotSand")) {
            area->Add<DesertHotSand>();
        }
    }
}

const std::shared_ptr<AttackData2>& SceneDataAsset::IceSpike() {
    // Built at the first call and then shared, so a change to the returned attack affects everyone
    // who uses it.
    static const auto spike = [] {
        auto attack = std::make_shared<AttackData2>(5);
        attack->ControlDuration = 0.4f;
        attack->ControlFx = std::make_shared<ControlFx>();
        attack->ControlFx->Controlling = std::make_shared<FxToggleGameObject>();
        attack->ControlFx->Controlling->Path = std::make_shared<RelativeToScene>("ControlingFx");
        attack->ControlFx->Break = std::make_shared<Fx>();
        attack->ControlFx->Break->Path = std::make_shared<RelativeToScene>("ControlingBreak");
        return attack;
    }();
    return spike;
}

}  // namespace pellorin
