// The tower defence: how much its pots have left, and what the hero has brought.

#include "stages/tower_defence.h"
#include "state.h"

namespace {

using host::Json;

const player::StateSection kPots("pots", [] {
    const auto* stage = dynamic_cast<const pellorin::SceneDataTowerDefence*>(pellorin::SceneEvent::Current);
    if (!stage || !stage->Pots().front().Root) {
        return Json();
    }
    Json state;
    for (const pellorin::PotToDefence& pot : stage->Pots()) {
        Json one;
        one.Add("health", pot.HealthRate());
        one.Add("seen", pot.IsVisible);
        one.Add("ready", pot.CookingDuration <= 0);
        state.Add(pot.Path, one);
    }
    state.Add("deliveries", stage->MyPotProgress());
    state.Add("carries", pellorin::HeroCarriesDish());
    state.Add("wave", stage->Wave());
    state.Add("won", stage->Won());
    return state;
});

}  // namespace
