#pragma once

#include <array>

#include "combat/damage_modules.h"

namespace redev::quastel {

// The souls that monsters leave behind when the hero has a weapon that reaps souls. Each stage creates three
// soul objects and uses them in turn: when a monster dies, the next soul moves to the monster's place. A
// single hit by such a weapon removes a soul.
class Corpses {
public:
    static Corpses& Instance();

    void Initialize(const Object& freshCorpse);
    // `health` is the maximum health of the dead monster. The higher it is, the larger the soul.
    void Summon(Vec2 position, float health);

private:
    std::array<Ref<quastel::Defensive>, 3> _list;
    size_t _index = 0;
};

}  // namespace redev::quastel
