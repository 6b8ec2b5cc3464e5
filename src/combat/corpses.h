#pragma once

#include <array>

#include "combat/damage_modules.h"

namespace redev::quastel {

// The souls of dead monsters, for a hero who reaps them: three objects that lie in turn where the last
// monsters died. One hit of the hero's scythe takes a soul away. The battle makes them anew in each stage.
class Corpses {
public:
    static Corpses& Instance();

    void Initialize(const Object& freshCorpse);
    // The more health the monster had at most, the larger is its soul.
    void Summon(Vec2 position, float health);

private:
    std::array<Ref<quastel::Defensive>, 3> _list;
    size_t _index = 0;
};

}  // namespace redev::quastel
