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

// The input state while no page is open. It leads from the first scene to the title, binds the battle once
// its scene is loaded, and runs it while this state is current: a page that takes the input stops the battle.
class HeroControlState : public UserInputState, public std::enable_shared_from_this<HeroControlState> {
public:
    // A component in the battle's scene. It ends the battle when the scene is destroyed.
    class SceneEventCallback : public Component {
    public:
        std::shared_ptr<BattleRuntime> BattleManager;  // the `BattleManager2Component`
        RoutineHandle Starting;

        // Updates the battle, except while a dialogue is open and for a moment after it.
        void UpdateWith(HeroControlState& state, float deltaTime);
        void FixedUpdate(float) override { BattleManager->FixedUpdate(); }
        void OnDestroy() override;

    private:
        float _delayCounter = 0;  // seconds until the battle goes on
    };

    bool FadedOut = false;  // whether the screen is no longer black
    std::unique_ptr<BattleUiRemake> BattleUi;

    void Enter(pellorin::MainEngine& engine) override;
    void Initialize(pellorin::MainEngine& engine) override;
    void Update(float deltaTime, pellorin::MainEngine& engine) override;
    void Exit() override;
    void Hover(Rect& rect, pellorin::MainEngine& engine) override;
    void HoverExit(Rect& rect, pellorin::MainEngine& engine) override;
    void Click(Rect& rect, pellorin::MainEngine& engine) override;  // clicking the bag opens the status page

    // Shows the bars in a battle, and only while this state is current.
    void ShowBattleUi();
    void HideBattleUi();

    // Call ExitMainTitle when the player leaves the title for a stage, GotoMainTitle when the title comes
    // back.
    void ExitMainTitle() { _logo = false; }
    void GotoMainTitle();
    bool IsAtTitle() const { return _logo; }  // true also on the way to the title

private:
    bool LeaveFirstScene();
    void UpdateTitle(pellorin::MainEngine& engine);
    bool BindBattle(pellorin::MainEngine& engine);
    bool CanOpenStatusUi(const pellorin::MainEngine& engine) const;
    bool OpenBag(pellorin::MainEngine& engine);

    float _delay = 0;        // seconds until the first scene is left
    bool _logo = false;      // the logo or the title is on the screen
    bool _wantsBag = false;  // the bag opens as soon as the stage has faded in
    Ref<redev::MainTitleManager> _mainTitleManager;
    Ref<SceneEventCallback> _eventCallbac;
    Ref<BattleUiManager> _battleUiManager;
};

}  // namespace pellorin
