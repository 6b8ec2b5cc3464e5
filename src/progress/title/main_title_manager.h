#pragma once

#include <memory>
#include <string_view>

#include "components/animation_event.h"
#include "framework/names.h"
#include "host/scene/component.h"
#include "host/ui/graphics.h"

namespace pellorin {
class HeroControlState;
class MainEngine;
class MainUINavigation;
class UiSlotNavigator;
}  // namespace pellorin

namespace redev {

namespace quastel {
class JoystickDisplayer;
}

// The title screen. The hero control state finds it in the title's scene, starts it once, and updates it
// until the player is in a stage. It makes the menu and its pages, and starts the game that was chosen on
// them.
class MainTitleManager : public Component, public IAnimationEventListener {
public:
    static constexpr std::string_view _4_Tutorial = "_4_Tutorial";  // where a new game begins

    static inline Ref<MainTitleManager> instance;  // the instance that started last
    // The title's words and its notice, hidden while pages cover them.
    static inline Ref<Object> States, EarlyAccess;

    Ref<AnimationEvent> BlackCover;  // its clip calls back once the screen is black
    Ref<Text> Version;
    std::unique_ptr<quastel::JoystickDisplayer> JoystickDisplayer;  // null if the title shows no controller

    std::weak_ptr<pellorin::HeroControlState> State;  // the state that runs the title

    MainTitleManager();
    ~MainTitleManager() override;

    static bool IsLoaded() { return static_cast<bool>(instance); }
    Rect* Cursor() const;  // the menu's frame

    void Fields(FieldList& fields) override;
    void Awake() override;
    void Initialize(pellorin::MainEngine& engine);
    void UpdateWith(pellorin::MainEngine& engine);
    void OnDestroy() override;

    void OpenSaveSlotsUi();
    void Active();  // gives the input back to the menu
    void PlayBlackCover();
    // A new player chooses a difficulty at once, others choose the slot first.
    void NewGame();
    static void Quit();

    // --- For the title's older menu ---
    void Continue() { Deactive(); }
    void Deactive();        // hides its cursor
    void DeleteSaveFile();  // deletes the player's game, and begins a new one at once
    void Confirm();         // confirms the deletion
    void Cancel() { Active(); }
    // Asks the player once which make of controller is connected. Returns true if it asks now.
    bool DetectJoystick(pellorin::MainEngine& engine);

    // Called once the screen is black: starts the game from the current UserData.
    void Callback() override;
    void CallbackWithNumber(int) override {}

private:
    void MakePages();
    void MakeMenu();

    pellorin::MainEngine* _engine = nullptr;
    std::shared_ptr<pellorin::UiSlotNavigator> _uiSaveSlots;
    std::unique_ptr<pellorin::MainUINavigation> _mainUINavigation;
};

}  // namespace redev
