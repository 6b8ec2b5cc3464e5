#pragma once

#include "host/scene/object.h"
#include "monsters/monster_needs.h"

namespace content {

// Builds a thing that a monster sends out or leaves behind, such as a bullet, a mark on the ground, an
// explosion or a link of a chain. The object gets its name from the monster's data. The `AttackEffect` with
// this name says how it looks.
void BuildMonsterEffect(host::Object& object, const pellorin::MonsterNeeds::Part& part,
                        std::string_view monster);

}  // namespace content
