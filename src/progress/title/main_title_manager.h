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

// The title screen. HeroControlState finds this component in the title screen's scene, starts it once, and
// updates it until the player is in a stage. It creates the menu and its pages, and starts the game that the
// player chooses.
class MainTitleManager : public Component, public IAnimationEventListener {
public:
    static constexpr std::string_view _4_Tutorial = "_4_Tutorial";  // the stage in which a new game begins

    static inline Ref<MainTitleManager> instance;  // the instance that was last started
    // The texts of the title screen and its notice. They are hidden while a page covers them.
    static inline Ref<Object> States, EarlyAccess;

    Ref<AnimationEvent> BlackCover;  // its clip calls `Callback` when the screen is black
    Ref<Text> Version;
    std::unique_ptr<quastel::JoystickDisplayer> JoystickDisplayer;  // null without a controller

    std::weak_ptr<pellorin::HeroControlState> State;  // the input state that updates the title screen

    MainTitleManager();
    ~MainTitleManager() override;

    static bool IsLoaded() { return static_cast<bool>(instance); }
    Rect* Cursor() const;  // returns the frame around the current entry of the menu

    void Fields(FieldList& fields) override;
    void Awake() override;
    void Initialize(pellorin::MainEngine& engine);
    void UpdateWith(pellorin::MainEngine& engine);
    void OnDestroy() override;

    void OpenSaveSlotsUi();
    void Active();  // gives the input back to the menu
    void PlayBlackCover();
    // A player who hasn't finished the tutorial yet immediately chooses a difficulty; other players first
    // choose a slot.
    void NewGame();
    static void Quit();

    // --- For the title's older menu ---
    void Continue() { Deactive(); }
    void Deactive();        // hides the cursor of the menu
    void DeleteSaveFile();  // deletes the player's game, and immediately starts a new one
    void Confirm();         // called when the player confirms that the game should be deleted
    void Cancel() { Active(); }
    // Asks the player which make of controller is connected, but only once until the program ends. Returns
    // true if this call has opened the question.
    bool DetectJoystick(pellorin::MainEngine& engine);

    // Called when the screen is black. Starts the game with the current UserData.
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
