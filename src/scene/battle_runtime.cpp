/*
 * Runs a stage from loading to teardown. Start is a coroutine that spreads the setup over several
 * frames: scenes are loaded first, then the contents are collected, then the hero is set up, and
 * about a second after the display appears he may play. Meanwhile Update can already run, so it
 * tests `_weapons`, `_heroPlays` and `_sceneReady`, which Start fills in step by step. Once the
 * hero plays, Play decides who gets the input, and passes control to HeroUpdate and BattleUpdate
 * if no menu or older object takes the frame. OnDestroy ends the effects of weapons and dishes and
 * empties static state that would outlive this object.
 */
#include "scene/battle_runtime.h"

#include <algorithm>

#include "bullets/bullet_pool.h"
#include "combat/corpses.h"
#include "components/game/gizmos.h"
#include "debug/debug_views.h"
#include "engine/asset_manager.h"
#include "engine/dialogue_boxes.h"
#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/nav_queue.h"
#include "engine/navigation_states.h"
#include "engine/ui.h"
#include "engine/user_input.h"
#include "framework/action_councils.h"
#include "framework/utility.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/sound/sound.h"
#include "host/ui/controls.h"
#include "localization/localization_manager.h"
#include "monsters/action_council.h"
#include "monsters/crowd.h"
#include "monsters/formation.h"
#include "monsters/monster_list.h"
#include "monsters/path_finder.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "scene/exits.h"
#include "scene/scene_event.h"
#include "scene/scene_host.h"
#include "stages/putrid_chase.h"
#include "ui/chapter/battle_overlay.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/result_screen.h"
#include "ui/framework/navigation_cursor.h"
#include "ui/legacy/cuisine_page.h"
#include "ui/status_book/older/status_book.h"
#include "weapons/chain_hook.h"
#include "world/ground_checks.h"

namespace pellorin {
namespace {

// From silence to full volume takes two seconds; a frame of 0.02 s adds 0.01.
constexpr float kListenerFadePerSecond = 0.5f;  // as a fraction of the full volume

constexpr std::string_view kInventory = "CanvasInterative/TopRight/Inventory";
constexpr std::string_view kHud = "CanvasInterative";
constexpr Vec2 kBagSize{50, 50}, kBagPlace{-74.4f, -29.7f};

void GotoMainTitle() {
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        display->GotoMainTitle();
    }
}

// Opens the status page when the player clicks on its object.
class ClickToOpenStatusUi : public Component {
public:
    // Must be set before the first click, because the click handler reads it at that moment, not
    // when Start registers the handler.
    MainEngine* Engine = nullptr;

    void Start() override {
        Owner().GetOrAdd<Button>().Clicked.push_back(
            [this] { Engine->SetNextInputState(Engine->Ui->Status->Entrance); });
    }
};

}  // namespace

// --- The start ---

Routine BattleManager2Component::Start(std::shared_ptr<HeroControlState> state) {
    MainEngine& engine = *state->Engine;
    // Stays false until the last part of this routine. The early returns below leave it false.
    state->FadedOut = false;
    BattleArea.Start();
    // Set before the first wait, so other code can reach this object while the stage is still
    // loading.
    _instance = this;
    // The steps after the fade use this manager without another check, so the routine can't go on
    // without it.
    if (!ComponentBattleManager::Instance()) {
        LoadScene("_Example");
        co_return;
    }
    _interactables.CollectOpeners();
    co_await NextFrame();

    UINavigatorInput::Instance().Init();
    // In stages with the older hero, `hero` is null. Only these stages may have no SceneEvent.
    const Ref<HeroManager> hero = HeroManager::Instance;
    SceneEvent* stage = SceneEvent::FindBy(ActiveScene().Name());
    if (!stage && hero) {
        LogMessage("sceneEvent == null;name:" + ActiveScene().Name());
        GotoMainTitle();
        co_return;
    }
    if (stage) {
        // The searches for platforms and stage contents below must wait until this has finished,
        // or they would run before the required scenes are there.
        co_await stage->LoadRequiredScenes();
    }

    if (OneWayColliders* planks = OneWayColliders::Instance()) {
        std::vector<OneWayPlatform*> platforms;
        CollectAll(platforms);
        for (OneWayPlatform* platform : platforms) {
            // Platforms without a collider, or with `OneWay` off, aren't registered. The list is
            // built once, so this loop doesn't cover platforms created later.
            if (Collider* collider = platform->Owner().Get<Collider>(); collider && platform->OneWay) {
                planks->Add(*collider);
            }
        }
    }
    Contents.Init(*this, engine);
    co_await Seconds(0.2f);

    // The function may be empty if there is nothing to wait for. `begin` must stay alive during
    // the wait: if it holds a lambda that is a coroutine, the captures live in this object and not
    // in the routine.
    if (std::function<Routine()> begin = SceneEvent::Start(*this)) {
        co_await begin();
    }

    // With the older hero this block is skipped, so `_sceneReady` and `_weapons` stay null, and
    // the frame code leaves out the updates that depend on them.
    if (hero) {
        _sceneReady = SceneEvent::Current;
        hero->Initialize();
        _weapons = std::make_unique<quastel::HeroWeaponComponentRefresher>();
        quastel::UI::CuisineUI::RefreshHero();
        UserStatus::Current().Refresh();
    }
    GizmosPipi::Instance().Init();
    HealthPoint.Initialize();
    if (_assets.FreshCorpse) {
        Corpses::Instance().Initialize(*_assets.FreshCorpse);
    }
    MakeBagButton(engine);
    // Only sets a flag; Update raises the volume gradually from the next frame that it handles.
    _audioListneingFadeIn = true;
    if (BattleUiManager* display = BattleUiManager::Instance()) {
        display->BlackCoverFade();
    }
    state->ShowBattleUi();
    co_await Seconds(1);

    ComponentBattleManager::Instance()->Teleported();
    // From here on Update calls Play instead of the reduced update for the waiting time.
    // `FadedOut` follows one second later, so the stage already runs during that second.
    _heroPlays = true;
    _scanner = FindFirst<InteracableUpdater>();
    co_await Seconds(1);

    state->FadedOut = true;
    // Reads and clears the flag in one step, so the callbacks run once per revival and not again
    // at the start of the next stage.
    if (std::exchange(HeroManager::IsReviving, false)) {
        const auto revived = HeroManager::Revived;  // a copy, because callbacks may remove themselves
        for (const auto& callback : revived) {
            if (callback) {
                callback();
            }
        }
    }
}

// Replaces the older button for the bag, which would open an older page.
void BattleManager2Component::MakeBagButton(MainEngine& engine) {
    Object* inventory = FindBelowActive(kInventory);
    Image* old = inventory ? inventory->Get<Image>() : nullptr;
    Object* hud = FindBelowActive(kHud);
    // Both objects are needed: one supplies the look, the other becomes the parent. If this
    // returns early, the two bag members keep their values, and ShowNewInBag tests both before
    // use.
    if (!old || !hud) {
        LogWarning("the battle's display has no bag");
        return;
    }
    _garbageBagNewHint = inventory->Find("FxNew");
    Rect& place = CreateRect("New Garbage Icon", hud, kBagSize);
    place.SetPivot(inventory->Get<Rect>()->Pivot()).SetAnchor({1, 1}).SetAnchoredPosition(kBagPlace);
    auto& icon = place.Owner().Add<Image>();
    icon.Look = old->Look;
    place.Owner().Add<ClickToOpenStatusUi>().Engine = &engine;
    // The hint moves to the new button, so it is placed relative to that one. An inventory without
    // a hint is accepted.
    if (_garbageBagNewHint) {
        _garbageBagNewHint->SetParent(&place.Owner(), false);
    }
    _garbageButtonOnUi = icon;
    // Comes last because the look and the pivot are read from the older object above. Only its
    // image and button are removed; the object itself stays.
    Destroy(old);
    Destroy(inventory->Get<Button>());
}

// --- A frame ---

void BattleManager2Component::Update(float dt, HeroControlState& state) {
    MainEngine& engine = *state.Engine;
    if (_weapons && keys::Scheme()) {
        _weapons->Update(dt, engine);
    }
    // The volume is capped at 1, so once it is full this branch is no longer entered, although the
    // flag stays set.
    if (_audioListneingFadeIn && ListenerVolume() < 1) {
        SetListenerVolume(std::min(1.0f, ListenerVolume() + dt * kListenerFadePerSecond));
    }
    GizmosPipi::Instance().Clear();
    if (_weapons && !_heroPlays) {
        // Applies the effects of the hero's dishes while the screen is still black. So if a dish summons an
        // ally, the ally is already there when the stage appears.
        UserStatus::Current().Update(0);
        MonsterFormation::Instance().FixedUpdate(dt);
        MonsterList::Instance().Update(dt, true);
    }
    // Play isn't called before the hero has arrived or without a key scheme, and the lines below
    // still run then. They are skipped only if Play has handed the input to a menu.
    if (_heroPlays && keys::Scheme() && !Play(dt, engine)) {
        return;
    }
    UINavigatorCursor::Instance().Update();
    // Set again in each frame that gets here, so time resumes in the first such frame after the
    // queue has become empty.
    SetTimeScale(NavQueue::Count() > 0 ? 0 : 1, "open menus");
}

// Updates the stage. Returns false if a menu has the player's input; then nothing else may be updated in this
// frame.
bool BattleManager2Component::Play(float dt, MainEngine& engine) {
    // The older objects come first. If one of them is used, the menu test is skipped, so the two
    // flags are never both true.
    const bool hasUsedOlderThing = _scanner && _scanner->UpdateWith(dt);
    const bool isMenuOpen = !hasUsedOlderThing && UINavigatorInput::Instance().Current();
    HeroManager* hero = HeroManager::Instance.Get();
    if (hero) {
        // The hero can't move in a frame in which something else gets the input.
        hero->Locomotion->WillFixedUpdate = !hasUsedOlderThing && !isMenuOpen;
    }
    if (hasUsedOlderThing) {
        return true;  // the hero has used an older object, so the stage isn't updated in this frame
    }
    if (isMenuOpen) {
        engine.SetNextInputState(std::make_shared<UINavi>());
        return false;
    }
    if (hero && HeroManager::CanControlled()) {
        const ResultUIOpener* result = ResultUIOpener::Instance();
        if (redev::Porting::IsMobile && !ExitTo::Pending && !(result && result->Showing())) {
            engine.Input->VirtualStickUpdate();
        }
        UserStatus::Current().Update(dt);
        // The local copy keeps the chaser alive until its update returns, even if that update
        // resets the static pointer.
        if (const auto chaser = PutruidChasing) {
            chaser->Update(dt);
        }
    } else if (redev::Porting::IsMobile && QSManager::Instance->Pause()) {
        engine.Input->Destroy();  // removes the on-screen controls, which would cover the scripted scene
    }
    HeroUpdate(dt);
    if (_sceneReady) {
        _sceneReady->Update(dt);
    }
    BattleUpdate(dt, engine);
    return true;
}

void BattleManager2Component::HeroUpdate(float dt) {
    if (HeroManager* hero = HeroManager::Instance.Get()) {
        hero->UpdateWith(dt);
        // Tested after the hero's update, so a death in this frame already stops the mana.
        // Otherwise mana grows by 1 per second up to the maximum: with a maximum of 10, 9.99 plus
        // a frame of 0.02 s gives 10, not 10.01.
        if (!hero->Dead) {
            Mana& mana = Mana::Instance();
            mana.SetValue(std::min(mana.Value() + dt, static_cast<float>(mana.Max())));
        }
    }
}

void BattleManager2Component::BattleUpdate(float dt, MainEngine& engine) {
    Contents.SpawnersUpdater.Update();
    ActionCouncil3::UpdateAll(dt);
    MonsterFormation::Instance().FixedUpdate(dt);
    PathFinder::Instance().Update();
    DebugViews::Instance().Update();
    _interactables.UpdateOpeners(QSManager::Instance->UserData.CookbookRecipesRecords().AnyNew());
    _interactables.CheckInteracable(engine);
    _interactables.Interact(engine);
    _timeline.UpdateWith(dt, &engine);
    MonsterList::Instance().Update(dt);
    KeepArmsLength(dt);
    // Read after the interactions and the script, so an exit that they make pending gets its first
    // update in this same frame.
    if (ExitTo* exit = ExitTo::Pending) {
        exit->Update(dt);
    }
    Update(UpdateList, dt);
    HealthPoint.Update(dt);
    ChainLighteningEffect::Instance().Update(dt);
    ExtraChain::Instance().Update(dt, keys::Press(InputName::SubAttack));
    ShowNewInBag();
}

void BattleManager2Component::ShowNewInBag() {
    // Until `Tutored` is set, the hint keeps the state that it has in the scene.
    if (_garbageBagNewHint && QSManager::Instance->UserData.Tutored) {
        _garbageBagNewHint->SetActive(UserStatus::AnyNewForGarbageBag());
    }
    if (_garbageButtonOnUi) {
        _garbageButtonOnUi->SetEnabled(QSManager::Instance->HasKeyItem("GarbageBag"));
    }
}

// If an updater is added during the loop, it is updated in the same frame.
void BattleManager2Component::Update(const std::vector<std::shared_ptr<IUpdate>>& updates, float dt) {
    // Uses an index and rereads the size, because an updater may add to the list, which can move
    // its elements and would invalidate iterators. The copied pointer keeps the updater alive if
    // it removes itself from the list. Null entries are skipped.
    for (size_t i = 0; i < updates.size(); ++i) {
        if (std::shared_ptr<IUpdate> updater = updates[i]) {
            RunGuarded("an updater of the stage", [&] { updater->Update(dt); });
        }
    }
}

void BattleManager2Component::FixedUpdate() {
    // The bullets move before the area does, so a range test made during this call still sees the
    // bounds of the previous step.
    BulletHellFaction::FixedUpdateAll();
    BattleArea.FixedUpdate();
}

// --- The end ---

void BattleManager2Component::OnDestroy() {
    for (WeaponData2Base* weapon : UserStatus::Current().Weapons()) {
        if (weapon) {
            weapon->Destroy();
        }
    }
    for (CuisineDataBase* dish : UserStatus::Current().Stomach()) {
        if (dish) {
            dish->LeavingMap();
        }
    }
    _weapons = nullptr;
    UINavigatorInput::Instance().SetCurrent(nullptr);
    Contents.SpawnersUpdater.Destory();
    if (_sceneReady) {
        _sceneReady->Destroy();
        _sceneReady = nullptr;
    }
    // An empty list of nodes replaces the current script, so none of its steps remain.
    _timeline.Start({}, nullptr, nullptr);
    // The list is static. Without this, updaters of this stage would go on running in the next
    // one.
    UpdateList.clear();
    HealthPoint.Destroy();
    if (MainEngine* engine = MainEngine::Instance()) {
        engine->Input->Destroy();
    }
    // If another instance has already registered itself, its pointer must survive the end of this
    // one.
    if (_instance == this) {
        _instance = nullptr;
    }
}

// --- For scripts and pages ---

void BattleManager2Component::StartTimeline(std::vector<TimelineNode2> nodes, Object* root,
                                            MainEngine* engine) {
    // This method is static and has no timeline of its own, so it needs one that is running.
    // Otherwise the nodes are dropped after the message.
    if (!Timeline::Running) {
        LogError("a script can't start outside a stage");
        return;
    }
    Timeline::Running->Start(std::move(nodes), root, engine);
}

void BattleManager2Component::ShowReturnTitleDialogue(MainEngine& engine) {
    const ITranslator& translator = *ITranslator::Translator;
    // Both answers use this to close the page and return the input to the hero. It holds a
    // reference to the engine, which must therefore outlive the dialogue.
    auto giveBack = [&engine] {
        UINavigatorInput::Instance().SetCurrent(nullptr);
        engine.SetNextInputState(engine.HeroControlState);
    };
    ConfirmingDiaBox::Show(translator.Translate(PauseText),
                           {.Confirm =
                                [giveBack] {
                                    giveBack();
                                    GotoMainTitle();
                                },
                            .Cancel = giveBack},
                           translator.Translate("繼續遊戲"), translator.Translate("回到主標題"));
}

}  // namespace pellorin
