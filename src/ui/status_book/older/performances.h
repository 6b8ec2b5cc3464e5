#pragma once

#include <functional>

#include "framework/names.h"
#include "host/animation/director.h"
#include "host/ui/canvas.h"
#include "progress/user_data.h"

// The cut-scenes that show how the player makes something for the first time. They are in the battle's scene,
// where all older pages can find them.
namespace redev::quastel {

// A short cut-scene that covers the screen, so that the pointer can't reach the page behind it. It pauses the
// game. The code that plays it waits for its end and then lets the game continue.
class PerformanceBaseTimeline : public Component {
public:
    static inline bool Playing = false;

    Ref<Object> EndMark;  // the cut-scene switches this object on at its end
    Ref<host::Director> Director;
    bool CanCancel = false;  // true: a key can end the cut-scene
    bool Canceled = false;   // true: a key has ended the cut-scene

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

    void Play();
    void End();
    bool Done() const { return EndMark->ActiveSelf(); }

private:
    CanvasGroup& Cover();

    Ref<CanvasGroup> _cover;
    float _counter = 0;  // unscaled seconds until a key can end the cut-scene
};

// These components mark the cut-scenes for cooking a dish and for making a weapon. Each one is on the object
// of its cut-scene.
class CookPerformance : public Component {
public:
    static PerformanceBaseTimeline* PerformanceBase();
};
class WeaponCraftingPerformance : public Component {
public:
    static PerformanceBaseTimeline* PerformanceBase();
};

// Shows a cut-scene when a dish or weapon is made for the first time. Then `Present` shows the new thing to
// the player, and `Count` stores that it was made. If the player skips the cut-scene, `Present` isn't called.
// The first cut-scene can't be skipped (see `Seen`).
struct FirstMaking {
    Ref<PerformanceBaseTimeline> Performance;  // null: `Count` is called at once
    // the value in the saved game that tells whether a cut-scene of this kind was already seen
    bool UserData::* Seen;
    std::function<void()> Present, Count;

    void Begin() const;
    // Returns true until the player has read about the new dish or weapon. Until then, nothing can be cooked,
    // made or eaten on any page.
    static bool IsUnderWay();
};

}  // namespace redev::quastel
