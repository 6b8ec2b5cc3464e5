#pragma once

#include "framework/names.h"
#include "host/scene/object.h"
#include "monsters/monster_data2.h"

namespace pellorin {

// A monster's place in the formation around the hero. The monster owns this object, and the formation sets
// the place.
struct MonsterFormationUnit {
    FormationPositon FormationPosition = FormationPositon::Forward;
    Vec2 CurrentPosition;
    Vec2 MovingTarget;             // the monster's place in the formation
    Vec2 PathFindingMovingTarget;  // `MovingTarget`, or another place if the monster can't reach it
    Vec2 Offset;                   // offset from the monster's body to the point that its attacks hit
    Ref<Object> OtherTarget;       // if set, the monster follows this object instead of the hero
    Ref<pellorin::Monster> Monster;

    bool Disabled() const;  // true if the monster is dead, destroyed or out of sight
    bool IsHero() const;
};

}  // namespace pellorin
