#pragma once

#include <functional>

#include "framework/names.h"
#include "host/animation/director.h"
#include "host/ui/canvas.h"
#include "progress/user_data.h"

// What is seen while the player makes something for the first time. It lies in the battle's scene, where all
// older pages find it.
namespace redev::quastel {

// A short cut-scene over the whole screen, which keeps the pointer from the page below. It pauses the game;
// whoever plays it waits until it is done, and lets the game go on.
class PerformanceBaseTimeline : public Component {
public:
    static inline bool Playing = false;

    Ref<Object> EndMark;  // active: it is over. The cut-scene switches it on at its end.
    Ref<host::Director> Director;
    bool CanCancel = false;  // a key ends it
    bool Canceled = false;   // one has

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

    void Play();
    void End();
    bool Done() const { return EndMark->ActiveSelf(); }

private:
    CanvasGroup& Cover();

    Ref<CanvasGroup> _cover;
    float _counter = 0;  // unscaled seconds in which no key ends it yet
};

// Of a dish, and of a weapon. The scene has one of each, beside its cut-scene.
class CookPerformance : public Component {
public:
    static PerformanceBaseTimeline* PerformanceBase();
};
class WeaponCraftingPerformance : public Component {
public:
    static PerformanceBaseTimeline* PerformanceBase();
};

// Something is made for the first time. It is seen being made, then presented, and then it counts. Only the
// first one of a game has to be seen to its end; whoever skips one isn't told what he has made.
struct FirstMaking {
    Ref<PerformanceBaseTimeline> Performance;  // none: it counts at once
    bool UserData::* Seen;                     // of the saved game: one of this kind was seen before
    std::function<void()> Present, Count;

    void Begin() const;
    // Until what was made has been presented, and the player has read it. Meanwhile nothing is cooked, forged
    // or eaten on any page.
    static bool IsUnderWay();
};

}  // namespace redev::quastel
