#pragma once

#include "host/scene/object.h"
#include "monsters/monster_needs.h"

namespace content {

// What a monster sends out or leaves behind: shots, marks on the ground, blasts, links of chains. The object
// has the name that the record gives it, by which the look is chosen; the links of a
// body are sheets of its figure.
void BuildMonsterEffect(host::Object& object, const pellorin::MonsterNeeds::Part& part,
                        std::string_view figure);

}  // namespace content
