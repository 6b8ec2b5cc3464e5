#pragma once

#include "host/scene/object.h"
#include "monsters/monster_needs.h"

namespace content {

// Builds a thing that a monster sends out or leaves behind: a shot, a mark on the ground, a blast, a link of
// a chain. The object has the name from the monster's data. An `AttackEffect` of that name says how it looks.
void BuildMonsterEffect(host::Object& object, const pellorin::MonsterNeeds::Part& part,
                        std::string_view monster);

}  // namespace content
