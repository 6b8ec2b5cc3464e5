/*
 * Runs the part of the fight that is won by waiting, from the dark screen to the victory. `Enter`
 * resets the state and starts a script whose steps are the methods `BlackIn`, `ShowHand`, `Appear`
 * and `Begin`, in this order. `UpdateStage3` then does the work of a frame: it heals the hero,
 * takes his items, and advances either the clock and the boss's actions or the broken page. `Hide`
 * must run before `Enter` or `Return`, because it finds the black sprite that the script fades.
 */
#include "stages/final_boss/arena.h"

#include <limits>

#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "engine/extension.h"
#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "framework/game_side.h"
#include "host/animation/animator.h"
#include "host/base/random.h"
#include "host/drawing/particles.h"
#include "host/input/input.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "progress/debug_switches.h"
#include "progress/user_status.h"
#include "stages/final_boss/final_stage.h"
#include "tables/scenes/script.h"
#include "ui/chapter/battle_ui_remake.h"

namespace pellorin::final_boss {
namespace {

// Seconds until the screen is black, and until it is completely visible again.
constexpr float kBlackeningTime = 2, kClearingTime = 5;
constexpr float kTimeLostPerHit = 0.5f;  // seconds by which each hit on the clock shortens the fight
// The boss's face, relative to his position. In the arena, his rings of bullets and hands have their centre
// there.
constexpr Vec2 kFaceOffset{0, 1};

const Root& Record() {
    return SceneDataFinalStage::Data();
}

}  // namespace

// Belongs on the clock "Stage03Core". Each hit on the clock shortens the time that the hero must survive. The
// clock never breaks.
class Arena::HitCore : public DefensiveModule {
public:
    explicit HitCore(Arena& arena) : _arena(arena) {}
    // The strength of the attack doesn't matter. Twenty hits of any kind take 10 of the 90
    // seconds.
    void HitCallback(const AttackFormulaBelt&) override { _arena.CounterStage3 -= kTimeLostPerHit; }

private:
    Arena& _arena;
};

// --- The way in ---

void Arena::Hide() {
    _flyingCuisines.clear();
    _statusUiOpened = false;
    ResetCurrptUi();
    for (const std::string& name : {Record().corruptStatusUi, Record().uiCanvasStage3, Record().handToTapBag,
                                    Record().putridSTage3, std::string(kPageHint)}) {
        _stage.FindOrCache(name).SetActive(false);
    }
    _black = _stage.FindOrCache(Record().black).Get<Sprite>();
    // The fades change only the alpha value of this sprite, so it starts transparent.
    _black->Tint = {0, 0, 0, 0};
}

void Arena::Enter() {
    _hasBegun = false;
    _stomachIndex = 0;
    // This comes before `LoseDish` and `LoseWeapons` change the status, so the builds are stored
    // as the hero brought them.
    UserStatus::Current().StoreBuilds();
    SceneDataFinalStage::CloseErrorLogs = false;
    BattleUiRemake::Show(false);
    for (std::string_view name : {std::string_view(Record().canvasFinalStage), kTimeLeft}) {
        if (Object* display = host::Find(name)) {
            display->SetActive(false);
        }
    }
    _stage.ClearBullets();
    Monster::KillAllEnemy();
    // `BlackIn` counts this down to 0, and `Appear` then counts up from there.
    _blackIn = kBlackeningTime;
    SceneDataFinalStage::PutridStage = kArena;
    _stage.ReplaceActions(kArena);
    CounterStage3 = kDuration;
    SceneDataFinalStage::StartTimeline(Entrance(), nullptr);
}

// The script repeats a step until it returns true. `BlackIn` and `Appear` take many frames, while
// `ShowHand` and `Begin` return true at once. The steps keep a pointer to the arena, so it must
// live as long as the script runs.
std::vector<TimelineNode2> Arena::Entrance() {
    const auto until = [this](bool (Arena::*step)()) {
        return std::make_shared<CustomCallback>([this, step] { return (this->*step)(); });
    };
    Script script;
    script.Wait(4).Do(until(&Arena::BlackIn)).Wait(2).Silence().Talk("EnterPutridStage3");
    script.PlayOn(Record().black, "Stage03BackGround").Music("event:/BGM/_Chpt03_FinalBoss_PhaseIII");
    script.Do(until(&Arena::ShowHand)).Do(until(&Arena::Appear)).Do(until(&Arena::Begin));
    return script.Steps();
}

// Called when the stage is loaded, if the player has quit after the fight, but before the boss's last words.
// Restores the end of the fight: the hero has no dishes and weapons, and has survived long enough.
void Arena::Return() {
    Enter();
    while (_stomachIndex < Stomach2::kSlots) {
        // The index ends at `kSlots`, so `LoseItems` later goes straight to the weapons and finds
        // nothing left to take.
        LoseDish(_stomachIndex++);
    }
    LoseWeapons();
    // Each lost item has just created a flying icon. Here the items were lost before, so none of
    // them may be seen.
    _flyingCuisines.clear();
    // `Enter` has set this to 90. With 0, the first `UpdateStage3` without an open page calls
    // `Win`.
    CounterStage3 = 0;
    // This script has no `BlackIn` step, so the values that it would leave behind are set here: no
    // time left and a black screen.
    _blackIn = 0;
    _black->Tint = {0, 0, 0, 1};
    Script script;
    script.PlayOn(Record().black, "Stage03BackGround").Call([this] { ShowHand(); });
    script.Do(std::make_shared<CustomCallback>([this] { return Appear(); })).Call([this] { Begin(); });
    SceneDataFinalStage::StartTimeline(script.Steps(), nullptr);
}

bool Arena::BlackIn() {
    _blackIn -= Time().Delta;
    // After 0.5 of the 2 seconds, `_blackIn` is 1.5 and the alpha value 1 - 0.75 = 0.25. The clamp
    // keeps it at 1 when the last frame goes past the end.
    _black->Tint = {0, 0, 0, 1 - Clamp01(_blackIn / kBlackeningTime)};
    return _blackIn <= 0;
}

// Plays the clip of the hand that takes the hero to the arena.
bool Arena::ShowHand() {
    if (auto* animator = _stage.FindOrCache(Record().startingHand).GetBelow<Animator>()) {
        animator->Play({}, 0, 0);
    }
    return true;
}

bool Arena::Appear() {
    const Vec2 place = _stage.FindOrCache(Record().stage3StartingPoint).Position().XY();
    _stage.FindOrCache(Record().startingHand).SetPosition(place);
    // This is repeated in each frame of the fade, so the hero is held at the starting point until
    // the screen is clear.
    if (IHero* hero = IHero::Instance.Get()) {
        hero->SetWorldPosition(place);
        hero->SetVelocity({});
    }
    Object& putrid = _stage.FindOrCache(Record().putridSTage3);
    putrid.SetActive(true);
    _stage.FindOrCache(Record().putridPointStage2).SetPosition(putrid.Position().XY() + kFaceOffset);
    _stage.HoldCamera("ArenaRoom");
    _stage.DismantleShaft();
    _blackIn += Time().Delta;
    // After 1 of the 5 seconds, the alpha value is 1 - 0.2 = 0.8.
    _black->Tint = {0, 0, 0, 1 - Clamp01(_blackIn / kClearingTime)};
    return _blackIn >= kClearingTime;
}

void Arena::MakeCore() {
    Object& core = *host::Find("Stage03Core");
    // The clock keeps its module when the arena is entered again in the same scene. A second
    // `HitCore` would take the time twice for each hit.
    if (core.Get<quastel::Defensive>()) {
        return;
    }
    auto& defensive = quastel::Defensive::CreateDefensiveStructure(
        core, core.GetBelow<Sprite>(), *core.Get<Collider>(), std::numeric_limits<int>::max(), false);
    defensive.AddModuleDistinctly(std::make_shared<HitCore>(*this));
}

bool Arena::Begin() {
    _hasBegun = true;
    // From now on the clock can be hit. If this began earlier, the hero's allies would hit the clock before
    // the screen is visible.
    MakeCore();
    for (std::string_view name : {kTimeLeft, std::string_view(Record().uiCanvasStage3), kPageHint}) {
        _stage.FindOrCache(name).SetActive(true);
    }
    // Only the first dish has this delay. `LoseItems` uses `rate` for the others.
    _counterInterval = Record().losingCuisine.startingDelay;
    _stage.FindOrCache(Record().startingHand).SetActive(false);
    return true;
}

// --- A frame ---

void Arena::UpdateStage3(float dt) {
    if (quastel::Defensive* hero = IHero::Instance ? IHero::Instance->Defender() : nullptr) {
        // Healing in each frame keeps damage from adding up.
        hero->Heal();
    }
    // This is outside the test for the page, so the hero goes on losing items while the page is
    // open and the clock stands still.
    LoseItems(dt);
    for (const auto& item : _flyingCuisines) {
        item->UpdateActive(dt);
        item->Update(dt);
    }
    // Icons are removed only after the loop, because erasing inside it would invalidate its
    // iterator.
    std::erase_if(_flyingCuisines, [](const auto& item) { return !item->Active; });
    _stage.FindOrCache(Record().putridSTage3).SetLocalScale({1, 1, 1});
    if (_statusUiOpened) {
        UpdatePage(dt);
    } else {
        CounterStage3 -= dt;
        const MainEngine* engine = MainEngine::Instance();
        if (engine && engine->Input->OpenStatusUi.IsDown()) {
            OpenCurrptStatsUi();
        } else {
            _stage.UpdateActions(dt, true);
            // The bar follows the clock from 1 to 0; with 45 seconds left it gets 0.5.
            _stage.UpdateGrayBar(Stage3Progress());
        }
        // Hits on the clock can push the counter below 0, so a test for exactly 0 could miss the
        // end.
        if (CounterStage3 <= 0 || DebugSwitches::CanSkip()) {
            _stage.Win();
        }
    }
    // Also needed after the page has closed, so that the shaking fades out and the root returns to
    // its place.
    ShakePage(dt);
}

// --- What the hero loses ---

void Arena::LoseItems(float dt) {
    _counterInterval -= dt;
    if (_counterInterval > 0) {
        return;
    }
    if (_stomachIndex < Stomach2::kSlots) {
        _counterInterval = Record().losingCuisine.rate;
        LoseDish(_stomachIndex++);
    } else {
        // The interval isn't set again here, so from now on this runs in each frame. Weapons that
        // the hero gets later are therefore lost at once.
        LoseWeapons();
    }
}

void Arena::LoseDish(int slot) {
    UserStatus& status = UserStatus::Current();
    const CuisineDataBase* dish = status.Stomach()[slot];
    // An empty slot shows no icon, but it has used up its interval like a full one.
    if (!dish) {
        return;
    }
    status.Stomach().Set(slot, nullptr);
    status.Refresh();
    ShowLostItem(GetCuisineIcon(dish->Key()));
}

void Arena::LoseWeapons() {
    UserStatus& status = UserStatus::Current();
    // Without this test, the calls in each frame would refresh the status again and again.
    if (!status.MainWeapon() && !status.SubWeapon()) {
        return;
    }
    // The icons need the keys of the weapons, so they are created before both weapons are taken
    // away.
    for (const WeaponData2Base* weapon : {status.MainWeapon(), status.SubWeapon()}) {
        if (weapon) {
            ShowLostItem(GetWeaponIcon(weapon->Key()));
        }
    }
    status.SetMainWeapon(nullptr);
    status.SetSubWeapon(nullptr);
    status.Refresh();
}

void Arena::ShowLostItem(const Picture* icon) {
    _flyingCuisines.push_back(std::make_unique<LosingCuisine>(
        icon, SceneDataFinalStage::HeroPosition(),
        _stage.FindOrCache(Record().stage3StartingPoint).Position().XY(), Record().losingCuisine));
}

// --- The broken page ---

void Arena::ResetCurrptUi() {
    const std::vector<std::string>& states = Record().curroptUiStates;
    for (auto state = states.rbegin(); state != states.rend(); ++state) {
        _stage.FindOrCache(*state).SetActive(false);
    }
}

// The first state is visible before any strike, and the first strike shows it again. With 4
// states, the page takes 4 strikes that shake it, and the fifth breaks it. The list of states must
// not be empty.
void Arena::OpenCurrptStatsUi() {
    _statusUiOpened = true;
    _healthOfCurroptUi = 0;
    _breakingCounter = Record().durationOfBreakingUi;
    ResetCurrptUi();
    _stage.FindOrCache(Record().corruptStatusUi).SetActive(true);
    _stage.FindOrCache(Record().curroptUiStates.front()).SetActive(true);
}

void Arena::UpdatePage(float dt) {
    _breakingCounter -= dt;
    // Key presses before the counter has run out are lost, so hammering on the keys doesn't break
    // the page faster.
    if (_breakingCounter <= 0 && host::AnyKeyDown()) {
        StrikePage();
    }
}

// Shows the next crack in the page. After the last crack the page is broken.
void Arena::StrikePage() {
    const std::vector<std::string>& states = Record().curroptUiStates;
    if (_healthOfCurroptUi < static_cast<int>(states.size())) {
        _shakingDuration = Record().shakingDuration;
        _stage.FindOrCache(states[static_cast<size_t>(_healthOfCurroptUi)]).SetActive(true);
        _breakingCounter = Record().durationOfBreakingUi;
        ++_healthOfCurroptUi;
        return;
    }
    // The clock and the boss's actions continue in the next frame, because `UpdateStage3` reads
    // `_statusUiOpened`.
    _stage.FindOrCache(Record().corruptStatusUi).SetActive(false);
    _statusUiOpened = false;
    if (auto* pieces = _stage.FindOrCache(Record().breakUiPaticle).Get<Particles>()) {
        pieces->Play();
    }
    quastel::BattleManager::Instance().CameraShake("CameraShakeSpellBreak");
}

void Arena::ShakePage(float dt) {
    _shakingDuration -= dt;
    // The force falls evenly: half of the duration leaves half of it. When the time is over, the
    // clamp gives 0 and the root rests exactly at its origin.
    const float force = Record().shakingForce * Clamp01(_shakingDuration / Record().shakingDuration);
    _stage.FindOrCache(Record().shakingRoot).SetLocalPosition(RandomInDisc() * force);
}

}  // namespace pellorin::final_boss
