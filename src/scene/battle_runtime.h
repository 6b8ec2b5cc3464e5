#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/running_battle.h"
#include "hero/weapon_refresher.h"
#include "host/drawing/picture.h"
#include "host/ui/graphics.h"
#include "scene/battle_area.h"
#include "scene/battle_contents.h"
#include "scene/health_souls.h"
#include "scene/interactables.h"
#include "scene/timeline.h"
#include "world/interactable.h"

namespace pellorin {

class MainEngine;
class PutruidChasing;
class SceneEvent;

// Objects in the UpdateList of BattleManager2Component are updated in each frame of the battle, until the
// stage ends. The older battle has another class with this name (combat/battle_manager.h).
class IUpdate {
public:
    virtual ~IUpdate() = default;
    virtual void Update(float dt) = 0;
};

// Updates a stage. `HeroControlState` creates this object as soon as the battle's scene is loaded, and starts
// it. It then updates it in each frame in which no page has the input. The object is destroyed together with
// the battle's scene. It owns everything that exists until the hero leaves the stage: the contents of the
// stage, the things that he can use, and the current script.
class BattleManager2Component : public BattleRuntime {
public:
    static constexpr std::string_view PauseText = "遊戲暫停";

    static inline std::vector<std::shared_ptr<IUpdate>> UpdateList;
    static inline HealthSoulManager HealthPoint;
    static inline std::shared_ptr<pellorin::PutruidChasing> PutruidChasing;  // null if nobody chases the hero

    BattleManager2 Contents;
    pellorin::BattleArea BattleArea;

    // `owner` is an object in the battle's scene.
    BattleManager2Component(AssetManager& assets, Object& owner) : _assets(assets), _owner(owner) {}

    // Returns the current instance, or null if there is no battle.
    static BattleManager2Component* Instance() { return _instance; }
    Object& Owner() const { return *_owner; }

    Routine Start(std::shared_ptr<HeroControlState> state) override;
    void Update(float dt, HeroControlState& state) override;
    void FixedUpdate() override;
    void OnDestroy() override;

    // Runs a script of the stage, and stops the previous script.
    static void StartTimeline(std::vector<TimelineNode2> nodes, Object* root, MainEngine* engine);
    static void ShowReturnTitleDialogue(MainEngine& engine);
    static void Update(const std::vector<std::shared_ptr<IUpdate>>& updates, float dt);

private:
    // --- The start ---
    void MakeBagButton(MainEngine& engine);

    // --- A frame ---
    bool Play(float dt, MainEngine& engine);
    void HeroUpdate(float dt);
    void BattleUpdate(float dt, MainEngine& engine);
    void ShowNewInBag();

    static inline BattleManager2Component* _instance = nullptr;

    AssetManager& _assets;
    Ref<Object> _owner;
    Interactables _interactables;
    Ref<InteracableUpdater> _scanner;  // finds older things that the hero can use; null until he arrives
    Timeline _timeline;
    std::unique_ptr<quastel::HeroWeaponComponentRefresher> _weapons;
    SceneEvent* _sceneReady = nullptr;  // the data of the stage; null until the stage has started
    Ref<Object> _garbageBagNewHint;
    Ref<Image> _garbageButtonOnUi;
    bool _heroPlays = false;  // whether the hero has arrived in the stage
    bool _audioListneingFadeIn = false;
};

}  // namespace pellorin
