#pragma once

#include <memory>

#include "engine/input_state.h"
#include "engine/running_battle.h"
#include "ui/chapter/battle_ui_remake.h"

namespace redev {
class MainTitleManager;
namespace quastel {
class BattleUiManager;
}
}  // namespace redev

namespace pellorin {

// The input state while no page is open. At the start of the program it loads the scene with the logo, and
// then waits until the title screen is loaded. In a stage it creates the battle and updates it in each frame.
// While a page has the input, the battle stops.
class HeroControlState : public UserInputState, public std::enable_shared_from_this<HeroControlState> {
public:
    // A component in the battle's scene. Ends the battle when that scene is destroyed.
    class SceneEventCallback : public Component {
    public:
        std::shared_ptr<BattleRuntime> BattleManager;  // the battle of this scene
        RoutineHandle Starting;

        // Updates the battle, except while a dialogue is open and for a moment after it.
        void UpdateWith(HeroControlState& state, float deltaTime);
        void FixedUpdate(float) override { BattleManager->FixedUpdate(); }
        void OnDestroy() override;

    private:
        float _delayCounter = 0;  // seconds until the battle continues after a dialogue
    };

    bool FadedOut = false;  // true once the black cover has faded out and the player sees the stage
    std::unique_ptr<BattleUiRemake> BattleUi;

    void Enter(pellorin::MainEngine& engine) override;
    void Initialize(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void HoverExit(Rect& rect, pellorin::MainEngine& engine) override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;  // clicking the bag opens the status page

    // Shows the battle's bars. HeroControlState shows them when it begins, and hides them when it ends.
    void ShowBattleUi();
    void HideBattleUi();

    // Call ExitMainTitle when the player goes from the title to a stage, and GotoMainTitle when the title
    // returns.
    void ExitMainTitle() { _logo = false; }
    void GotoMainTitle();
    bool IsAtTitle() const { return _logo; }  // already true while the title is loading

private:
    bool LeaveFirstScene();
    void UpdateTitle(pellorin::MainEngine& engine);
    bool BindBattle(pellorin::MainEngine& engine);
    bool CanOpenStatusUi(const pellorin::MainEngine& engine) const;
    bool OpenBag(pellorin::MainEngine& engine);

    float _delay = 0;        // seconds until the game leaves the first scene
    bool _logo = false;      // whether the logo or the title is on the screen
    bool _wantsBag = false;  // whether the bag has to open as soon as the stage has faded in
    Ref<redev::MainTitleManager> _mainTitleManager;
    Ref<SceneEventCallback> _eventCallbac;
    Ref<BattleUiManager> _battleUiManager;
};

}  // namespace pellorin
