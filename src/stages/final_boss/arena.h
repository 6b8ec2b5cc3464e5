#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "host/drawing/sprite.h"
#include "scene/timeline.h"
#include "stages/final_boss/lost_items.h"

namespace pellorin::final_boss {

// The third part of the last fight. The hero can't die any more, but loses his dishes one after the other,
// then his weapons. He wins when the clock has run out, and hits on the clock shorten the time. The status
// key opens a broken page. A hand that reaches for the hero's bag also opens this page, unless the hero hits
// the hand in time. The clock stops until the player has destroyed the page.
class Arena {
public:
    static constexpr float kDuration = 90;  // seconds

    float CounterStage3 = 0;  // seconds until the boss is beaten

    explicit Arena(SceneDataFinalStage& stage) : _stage(stage) {}

    void Hide();    // hides all objects that are only visible in the arena
    void Enter();   // starts a script that darkens the screen and brings the hero to the arena
    void Return();  // for a boss who is already beaten: brings the hero to the arena for the last talk
    void UpdateStage3(float dt);

    // Returns true when the hero is in the arena, and also after the fight.
    bool HasBegun() const { return _hasBegun; }
    float Stage3Progress() const { return CounterStage3 / kDuration; }
    bool StatusUiOpened() const { return _statusUiOpened; }
    void OpenCurrptStatsUi();

private:
    class HitCore;

    std::vector<TimelineNode2> Entrance();
    bool BlackIn();  // returns true when the screen is black
    bool ShowHand();
    bool Appear();  // returns true when the screen is completely visible again
    bool Begin();
    void MakeCore();
    void LoseItems(float dt);
    void LoseDish(int slot);
    void LoseWeapons();
    void ShowLostItem(const Picture* icon);
    void UpdatePage(float dt);
    void StrikePage();
    void ResetCurrptUi();
    void ShakePage(float dt);

    SceneDataFinalStage& _stage;

    bool _hasBegun = false;
    Ref<Sprite> _black;
    // While the screen turns black: seconds until it is black. While it gets clear again: seconds since this
    // began.
    float _blackIn = 0;
    float _counterInterval = 0;  // seconds until the hero loses the next dish
    int _stomachIndex = 0;
    std::vector<std::unique_ptr<LosingCuisine>> _flyingCuisines;

    bool _statusUiOpened = false;
    int _healthOfCurroptUi = 0;  // number of visible cracks in the page
    float _breakingCounter = 0;  // seconds until a key press can crack the page again
    float _shakingDuration = 0;  // seconds for which the broken page still shakes
};

}  // namespace pellorin::final_boss
