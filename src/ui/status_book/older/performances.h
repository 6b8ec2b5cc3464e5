#pragma once

#include <functional>

#include "framework/names.h"
#include "host/animation/director.h"
#include "host/ui/canvas.h"
#include "progress/user_data.h"

// The cut-scenes that show how the player makes something for the first time. They lie in the battle's scene,
// where all older pages find them.
namespace redev::quastel {

// A short cut-scene over the whole screen, which keeps the pointer from the page below. It pauses the game.
// The code that plays it waits until it is done, and lets the game go on.
class PerformanceBaseTimeline : public Component {
public:
    static inline bool Playing = false;

    Ref<Object> EndMark;  // the cut-scene activates it at its end
    Ref<host::Director> Director;
    bool CanCancel = false;  // a key ends the cut-scene
    bool Canceled = false;   // a key has ended the cut-scene

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

    void Play();
    void End();
    bool Done() const { return EndMark->ActiveSelf(); }

private:
    CanvasGroup& Cover();

    Ref<CanvasGroup> _cover;
    float _counter = 0;  // unscaled seconds until a key may end the cut-scene
};

// Mark the cut-scenes of cooking a dish and of forging a weapon: each component is on the object of its
// cut-scene.
class CookPerformance : public Component {
public:
    static PerformanceBaseTimeline* PerformanceBase();
};
class WeaponCraftingPerformance : public Component {
public:
    static PerformanceBaseTimeline* PerformanceBase();
};

// The steps when something is made for the first time: a cut-scene shows how it is made, then `Present` shows
// it to the player, and then `Count` records it. Only the first cut-scene of a game has to be seen to its
// end. A thing whose cut-scene was skipped isn't presented.
struct FirstMaking {
    Ref<PerformanceBaseTimeline> Performance;  // if null, `Count` is called at once
    bool UserData::* Seen;                     // flag in the saved game: such a cut-scene was seen before
    std::function<void()> Present, Count;

    void Begin() const;
    // True until the new thing has been presented, and the player has read it. Meanwhile nothing is cooked,
    // forged or eaten on any page.
    static bool IsUnderWay();
};

}  // namespace redev::quastel
