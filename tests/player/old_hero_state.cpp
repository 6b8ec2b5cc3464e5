// The older hero: where he is, what he has eaten, and where the nearest cow is.

#include <algorithm>
#include <cmath>

#include "hero/older/creature_hero.h"
#include "state.h"
#include "wildlife/cattle.h"

namespace {

// `away` is how far the cow is to the hero's right; it is below zero if she is to his left.
host::Json NearestCow(float hero) {
    const auto& cows = redev::quastel::Cow::Cows();
    const auto away = [&](const auto& cow) { return cow->Position().x - hero; };
    // The distance is compared without its sign, so a cow 2 to the left beats one 3 to the right,
    // and "away" is then reported as -2. When two are equally far, the one that comes first in the
    // herd is taken.
    const auto nearest =
        std::ranges::min_element(cows, {}, [&](const auto& cow) { return std::abs(away(cow)); });
    host::Json state;
    // An empty herd gives end(), which must not be dereferenced. The state then goes back without
    // "away" and "angry", so a reader has to expect both to be missing.
    if (nearest != cows.end()) {
        state.Add("away", away(*nearest));
        state.Add("angry", (*nearest)->Feeling() == redev::Feeling::Anger);
    }
    return state;
}

const player::StateSection kOldHero("old_hero", [] {
    // With no older hero in the scene the section is an empty Json, and none of the fields below
    // exist.
    const auto* hero = host::FindFirst<redev::quastel::CreatureHero>();
    if (!hero) {
        return host::Json();
    }
    const redev::quastel::CreatureUtility& body = *hero->_CreatureUtility;
    host::Json state, eaten = host::Json::List(), buffs = host::Json::List();
    state.Add("x", hero->WorldPosition().x);
    state.Add("y", hero->WorldPosition().y);
    state.Add("health", body.Health.value);
    state.Add("will", body.Will.value);
    state.Add("dead", body.Dead);
    state.Add("grounded", body.IsGrounded());
    state.Add("jumps", body.JumpCount);
    state.Add("rides", hero->IsMounted());
    state.Add("can_dodge", hero->CanDodge());
    state.Add("clip", body.Animator->StateName());
    for (int i = 0; i < body.Stomach.Count(); ++i) {
        eaten.Append(body.Stomach[i].Data->Key());
    }
    for (const redev::Buff& buff : hero->GetBuffes()) {
        // Slots that hold no valid buff are left out, so a place in this list is not the number of
        // a slot.
        if (buff.IsValid()) {
            buffs.Append(buff.DataKey);
        }
    }
    host::Json hands = host::Json::List();
    // An empty hand is written as "", so the list has two entries and an entry's place tells which
    // hand it is.
    for (int hand = 0; hand < 2; ++hand) {
        const redev::Item* item = hero->_HandHeld->Item(hand);
        hands.Append(redev::Item::Exists(item) ? item->Data->Key() : "");
    }
    state.Add("hands", hands);
    state.Add("eaten", eaten);
    state.Add("buffs", buffs);
    state.Add("cow", NearestCow(hero->WorldPosition().x));
    return state;
});

}  // namespace
