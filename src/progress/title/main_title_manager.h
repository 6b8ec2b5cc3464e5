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

// The title screen. The hero control state finds it in the title's scene, starts it once, and runs it until
// the player is in a stage. It makes the menu and its pages, and starts the game that was chosen on them.
class MainTitleManager : public Component, public IAnimationEventListener {
public:
    static constexpr std::string_view _4_Tutorial = "_4_Tutorial";  // where a new game begins

    static inline Ref<MainTitleManager> instance;  // the one started last
    // Its words and its notice, hidden while pages lie over them.
    static inline Ref<Object> States, EarlyAccess;

    Ref<AnimationEvent> BlackCover;  // its clip calls back once the screen is black
    Ref<Text> Version;
    std::unique_ptr<quastel::JoystickDisplayer> JoystickDisplayer;  // none: no stick is pictured

    std::weak_ptr<pellorin::HeroControlState> State;  // that runs it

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
    void Active();  // the menu has the input again
    void PlayBlackCover();
    // A new player chooses a difficulty at once, others choose the slot first.
    void NewGame();
    static void Quit();

    // --- For the title's older menu ---
    void Continue() { Deactive(); }
    void Deactive();        // its cursor goes
    void DeleteSaveFile();  // the player's game begins anew, and at once
    void Confirm();         // yes, it shall be deleted
    void Cancel() { Active(); }
    // Asks once for the make of a controller that is there. True if it does.
    bool DetectJoystick(pellorin::MainEngine& engine);

    // The screen is black: the game starts from the live record.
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
