/*
 * Shows a small turning Shawama once the saved game records his defeat: after a short delay if it
 * happens during this visit, at once if it happened before. PlaceRegrownShawama builds the meat,
 * its note and its animator under an inactive child, and a component on the active parent polls
 * the saved game. That component switches the child on and then disables itself.
 */
#include "content/bosses/regrown_shawama.h"

#include "content/paper/figure.h"
#include "content/stages/signs.h"
#include "framework/game_side.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/scene/scene.h"
#include "host/sound/sound.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;

class GrowsAfterFight : public host::Component {
public:
    host::Ref<Object> Grown, Calm;

    void Fields(host::FieldList& fields) override { fields.Add("Grown", Grown).Add("Calm", Calm); }
    void Start() override {
        // This path plays no sound and leaves Calm off. Without the disabling, Update would repeat
        // the whole entrance 1.6 seconds later.
        if (IsBeaten()) {  // on an earlier visit
            Grown->SetActive(true);
            SetEnabled(false);
        }
    }
    void Update(float dt) override {
        constexpr float kGrowingDelay = 1.6f;  // seconds; by then the pieces of the boss have fallen
        // Time counts only while the trigger is set, so a long fight does not use up the delay.
        _passed += IsBeaten() ? dt : 0;
        if (_passed > kGrowingDelay) {
            Grown->SetActive(true);
            Calm->SetActive(true);
            host::PlayOnce("event:/Shawama/Regrown", Owner());
            SetEnabled(false);
        }
    }

private:
    bool IsBeaten() const {
        const redev::ISavedGame* game = redev::ISavedGame::Instance;
        // Without a saved game he counts as not beaten, and nothing grows.
        return game && game->HasTriggered(Owner().InScene().Name() + ":Shawama");
    }

    float _passed = 0;  // seconds since the defeat
};

const host::AnimatorPlan* GrowsAndTurns() {
    constexpr float kGrowTime = 0.5f, kTurnTime = 1.2f;
    host::AnimatorPlan plan("Small Shawama");
    plan.State("Grows", host::KeepClip(Clip("Small Shawama grows")
                                           .Scale("Meat", {{0, {0.1f, 0.1f}},
                                                           {kGrowTime * 0.6f, {0.3f, 0.42f}},
                                                           {kGrowTime, {0.35f, 0.35f}}})))
        .GoAtEnd("Turns");
    // The width passes through zero to -0.35, which mirrors the picture and looks like half a
    // turn. The first key equals the last one of "Grows", so the size does not jump between the
    // states.
    plan.State("Turns", host::KeepClip(Clip("Small Shawama turns")
                                           .Loops()
                                           .Scale("Meat", {{0, {0.35f, 0.35f}},
                                                           {kTurnTime / 2, {-0.35f, 0.35f}},
                                                           {kTurnTime, {0.35f, 0.35f}}})));
    return host::KeepPlan(std::move(plan));
}

}  // namespace

void PlaceRegrownShawama(Vec2 ground, Object& calm) {
    constexpr float kHeight = 0.7f, kNoteHeight = 1.05f;  // units
    Object& place = host::CreateObject("Regrown Shawama");
    place.SetPosition(ground);
    Object& grown = Child(place, "Grown");
    PlaceProp("boss/shawama", ground + Vec2{0, kHeight}, kPersonOrder, 0, &grown).SetName("Meat");
    AddNote(grown, "它會再長回來。下一位！").SetLocalPosition({0, kNoteHeight});
    grown.Add<host::Animator>().Plan = GrowsAndTurns();
    grown.SetActive(false);
    // It sits on the parent, because on the inactive child it would get no updates.
    auto& grows = place.Add<GrowsAfterFight>();
    grows.Grown = grown;
    grows.Calm = calm;
}

}  // namespace content
