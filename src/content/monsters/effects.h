#pragma once

#include "host/scene/object.h"
#include "monsters/monster_needs.h"

namespace content {

// Builds a thing that a monster sends out or leaves behind: a shot, a mark on the ground, a blast, a link of
// a chain. The object has the name that the record gives it; the monster's rows of that name tell how it
// looks.
void BuildMonsterEffect(host::Object& object, const pellorin::MonsterNeeds::Part& part,
                        std::string_view monster);

}  // namespace content
