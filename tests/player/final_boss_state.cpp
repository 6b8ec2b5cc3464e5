/*
 * Reports the state of the last boss's fight as the section "putrid", read from the current scene.
 */
#include "stages/final_boss/final_stage.h"
#include "state.h"

// How far the fight with the last boss has got.
namespace player {
namespace {

using host::Json;

const StateSection kPutrid("putrid", [] {
    Json state;
    const auto* stage = dynamic_cast<const pellorin::SceneDataFinalStage*>(pellorin::SceneEvent::Current);
    // In another scene, or if there is none, the cast gives null and the section stays empty.
    if (!stage) {
        return state;
    }
    const pellorin::final_boss::Shaft& shaft = stage->Shaft();
    state.Add("stage", pellorin::SceneDataFinalStage::PutridStage);
    // Counts from 1, so that 0 can mean that no card is active.
    state.Add("card", shaft.IsSpellCardActive() ? shaft.SpellIndex() + 1 : 0);
    state.Add("simmer", shaft.HealthOf(0));
    state.Add("health", shaft.HealthOf(1));
    state.Add("grill", shaft.HealthOf(2));
    state.Add("counter", stage->CounterStage3());
    state.Add("page", stage->StatusUiOpened());
    return state;
});

}  // namespace
}  // namespace player
