/*
 * Turns the hit of an attack into a chain on its victim. `Initialize` prepares one cage from parts
 * of the template, `Hit` hangs it between attacker and victim, and `Disable` opens it when the
 * attack ends. The same cage serves hit after hit.
 */
#include "monsters/chain_cage.h"

#include <stdexcept>

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "framework/collections.h"
#include "monsters/monster.h"
#include "monsters/monster_needs.h"

namespace pellorin {
namespace {

constexpr float kLinkWeight = 0.1f;  // a heavier chain would hang down to the floor

}  // namespace

void LaunchChainCage::Initialize(Object& prefab, bool) {
    Object* link = prefab.Find(Prefab);
    if (!link) {
        throw std::invalid_argument(Prefab);
    }
    _cage->Radius = Radius;
    // The link is required, but this effect is optional: without it the chain breaks with no
    // splinters.
    if (Object* burst = prefab.Find(ParticleNodeBreakFx)) {
        Object& copy = host::Copy(*burst);
        copy.SetPosition({});
        copy.SetActive(true);
        _cage->ParticleSystem = copy.GetBelow<Particles>();
    }
    // Computes the number of links from the radius, which therefore had to be set above.
    _cage->Initialize(*link);
    if (Monster) {
        AddDistinclty(Monster->Cages, _cage);
    }
}

void LaunchChainCage::Hit(AttackData2&, const quastel::AttackFormulaBelt& belt) {
    if (!belt.defensive || !belt.offensive) {
        return;
    }
    _cage->EndTransform = belt.defensive->Position;
    _cage->HeadTransform = belt.offensive->Owner();
    // All links start at the attacker; the chain reaches the victim once the cage is updated.
    _cage->Hang(belt.offensive->Owner().Position().XY(), kLinkWeight);
    _cage->Activate();
    belt.defensive->Cage = _cage;
    _defensive = belt.defensive;
}

void LaunchChainCage::Disable(AttackData2&, quastel::TriggerAttack_2&) {
    _cage->DeActivate();
    // The victim may be held by another cage by now, and that one must stay.
    if (_defensive && _defensive->Cage == _cage) {
        _defensive->Cage = nullptr;
    }
}

void LaunchChainCage::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Link, Prefab);
    needs.Add(BodyUse::Particles, ParticleNodeBreakFx);
}

}  // namespace pellorin
