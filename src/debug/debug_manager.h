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

// A key of the debug mode. The list of keys on the screen shows its description. If the key has no callback,
// other code checks whether it is pressed.
struct DebugButtonsData {
    KeyCode Key;
    std::string_view Description;
    void (DebugManager::*Callback)() = nullptr;
};

// The developers' tools in a battle. A developer who types the letters of `CheatCode` turns the debug mode on
// or off. In this mode single keys heal the hero, give items, travel, and show invisible things. This
// component is in the scene "Debug", which is loaded again with each stage. But the mode lasts until the
// program ends, because the game manager stores it.
class DebugManager : public Component, public DebugSwitches {
public:
    static constexpr std::string_view CheatCode = "KOVELT";

    // --- What an editor sets ---
    Ref<Object> _canvas;
    Ref<Text> insctruction, _timeScale;
    Ref<FxManager> SpellBreakFx;  // plays at the hero's place when a key revives him
    bool EnableLogicCulling = true;
    // A panel with icons of items. A click on an icon drops this item beside the hero.
    Ref<Object> _itemUiGroup, _parent;  // the panel, and the parent of its icons
    Ref<Image> _image;                  // the template of the icons
    std::shared_ptr<AllItem> _allItem;

    static DebugManager* Instance();  // returns null outside of battles
    static void Init();               // loads the scene "Debug"

    static void Log(std::string_view text);  // shows the text on the screen

    void ToggleDevMode();
    // returns false if the display is hidden to record a video
    bool ShowsInterface() const { return _toogle; }

    // --- Actions without a key ---
    void GainItem(const Image& image);
    void TelportToStartPoint();
    void ResetSaveData();
    static void OpenBuffShop();
    static void RegenerateBuffShop();  // opens the shop with new things to buy

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

private:
    static std::span<const DebugButtonsData> Buttons();  // returns the keys; see debug_actions.cpp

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

    size_t cheatCodeIndex = 0;  // how many letters of the code the developer has typed
    // seconds for which five fingers must still touch the screen to turn the mode on or off
    float _counterTouches = 0;
    Ref<Text> _logText;

    // --- The state of single keys ---
    bool ClearingOrGetAll = false;                       // true: the last press gave the player all items
    bool allOn = false;                                  // true: the hero has all abilities to move
    bool _toogle = true;                                 // false: all displays are hidden for a video
    bool _background = true;                             // true: the background layers are visible
    float _speed = 1;                                    // speed of the game's time; 1 is the usual speed
    bool _showsPageKeys = false;                         // true: the list explains the keys for the open page
    bool _secondDishes = false, _secondWeapons = false;  // true: the older book shows the second chapter
    Ref<Object> _canvasOld;
    RoutineHandle _reload;
};

}  // namespace redev::quastel
