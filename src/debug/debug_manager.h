#pragma once

#include <memory>
#include <span>
#include <string_view>

#include "framework/names.h"
#include "host/input/key_code.h"
#include "host/scene/component.h"
#include "host/scene/object.h"
#include "progress/debug_switches.h"

namespace host {
class Image;
class Text;
}  // namespace host
namespace pellorin {
class MainEngine;
}

namespace redev {
class AllItem;
class FxManager;
}  // namespace redev

namespace redev::quastel {

class DebugManager;

// A key of the debug mode. A key without a callback is only listed: other code checks it.
struct DebugButtonsData {
    KeyCode Key;
    std::string_view Description;
    void (DebugManager::*Callback)() = nullptr;
};

// The developers' console of a battle: six letters typed in a row turn the debug mode on and off; then single
// keys heal, give items, travel and show what is invisible. It is in the scene "Debug", which is loaded again
// beside each stage; the mode itself belongs to the game manager and lasts for the whole run.
class DebugManager : public Component, public DebugSwitches {
public:
    static constexpr std::string_view CheatCode = "KOVELT";

    // --- What an editor sets ---
    Ref<Object> _canvas;
    Ref<Text> insctruction, _timeScale;
    Ref<FxManager> SpellBreakFx;  // plays on the hero when he is revived
    bool EnableLogicCulling = true;
    // A panel of items: a click on an icon drops that item beside the hero.
    Ref<Object> _itemUiGroup, _parent;  // the panel, and the parent of its icons
    Ref<Image> _image;                  // the template of the icons
    std::shared_ptr<AllItem> _allItem;

    static DebugManager* Instance();  // null outside a battle
    static void Init();               // loads the scene "Debug"

    static void Log(std::string_view text);  // on the screen

    void ToggleDevMode();
    bool ShowsInterface() const { return _toogle; }  // false: hidden, to record a video

    // --- Actions without a key ---
    void GainItem(const Image& image);
    void TelportToStartPoint();
    void ResetSaveData();
    static void OpenBuffShop();
    static void RegenerateBuffShop();  // opens the shop with new offers

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

private:
    static std::span<const DebugButtonsData> Buttons();  // debug_actions.cpp

    void SetUp();
    void ShowCanvas();
    void ShowInstruction(std::string_view more = {});
    void ShowItems();

    // --- A frame ---
    void FollowCheatCode();
    void FollowTouches();
    void PressKeys();
    void DragHero() const;
    void EditPage();

    // --- The keys' actions (debug_actions.cpp) ---
    void ReFightBoss();
    void Revive();
    void KillHero();
    void Toggle100PercentUserData();
    void ReloadThisRoom();
    void ToggleAllMovingAbility();
    void IncreaseTimeScale();
    void DescreaseTimescale();
    void ToggleActionCouncilInfo();
    void ToggleBackgroundCamera();
    void CreateCoppse();
    void NewAll();
    void Telported();
    void ClearExp();
    void OpenCuisineUI();
    void OpenWeaponUi();
    void OpenCookingUIRemake();
    void WeaponUiRemake();
    void TeleportingUiRemake();
    void BattleUi();
    void StatusUi();
    void HideUi();
    void SwitchNG();
    void SwitchDifficulty();
    void DropRabbitMeat();
    void ClearDialogusRecords();
    void ClearTelporting();
    void ClearCuisineLevel();
    void Create222Exp();  // sets the player's experience to 44,544,646
    void Create22Exp();
    void OpenResult();
    void OpenTeleportingUi();

    static void ForgetRecord();
    static void ClosePages();
    void OpenAlone(void (*open)());
    void DelayToReloadThisRoom();
    void ScaleTime(float factor);

    // --- Where later chapters begin (chapter_starts.cpp) ---
    void StartFromChapter2();
    void StartFromChapter3();

    size_t cheatCodeIndex = 0;  // letters that were typed in a row
    float _counterTouches = 0;  // seconds until five fingers turn the mode on or off
    Ref<Text> _logText;

    // --- The state of single keys ---
    bool ClearingOrGetAll = false;  // the player has got everything
    bool allOn = false;             // the hero has all abilities to move
    bool _toogle = true;            // the interface is shown
    bool _background = true;        // the background layers are shown
    float _speed = 1;               // of the game's time
    bool _helps = false;            // whether the list explains the keys for the open page
    bool _secondDishes = false, _secondWeapons = false;  // the older books show the second chapter
    Ref<Object> _canvasOld;
    RoutineHandle _reload;
};

}  // namespace redev::quastel
