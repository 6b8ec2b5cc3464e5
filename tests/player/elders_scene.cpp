// What scripts can see of the older bosses: "elder" is the one who fights.

#include "host/scene/scene.h"
#include "older_bosses/grill_king.h"
#include "older_bosses/spell_steps.h"
#include "older_bosses/vine_golem.h"
#include "older_bosses/wancai.h"
#include "state.h"

namespace {

using namespace redev::quastel;

host::Json Fighter(const char* key, float health, int step, bool card, host::Animator& animator) {
    host::Json state;
    state.Add("key", key);
    state.Add("health", health);
    state.Add("step", step);
    state.Add("card", card);
    state.Add("clip", std::string(animator.StateName()));
    return state;
}

const player::StateSection kElder("elder", [] {
    if (const auto* golem = host::FindFirst<vinegolem::BossVineGolem>(); golem && golem->Enabled()) {
        return Fighter("VineGolem", golem->Health(), golem->Spells().Index, golem->InSpellCard,
                       *golem->_animator);
    }
    if (const auto* king = host::FindFirst<BossGrill>()) {
        return Fighter("GrillKing", king->Health, static_cast<int>(king->CurrentSpellCard()), king->InSpellCard,
                       *king->_animator);
    }
    const auto* hound = host::FindFirst<BossWanCai>();
    if (hound && hound->WanCaiState == WanCaiState::Battle) {
        const host::Object& body = hound->Owner();
        const int step = body.GetBelow<SpellSteps>()->Index();
        return Fighter("WanCai", body.Get<Defensive>()->CurrentHealth.value, step, step % 5 == 3,
                       *body.Get<host::Animator>());
    }
    return host::Json();
});

}  // namespace
