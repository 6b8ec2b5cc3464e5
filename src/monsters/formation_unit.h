#pragma once

#include "framework/names.h"
#include "host/scene/object.h"
#include "monsters/monster_data2.h"

namespace pellorin {

// A monster's place in the formation around the hero. The monster owns it, the formation fills in the place.
struct MonsterFormationUnit {
    FormationPositon FormationPosition = FormationPositon::Forward;
    Vec2 CurrentPosition;
    Vec2 MovingTarget;             // the monster's place in the formation
    Vec2 PathFindingMovingTarget;  // `MovingTarget`, or a place that the monster can reach instead
    Vec2 Offset;                   // from the monster's body to where its attacks land
    Ref<Object> OtherTarget;       // an object that the monster follows instead of the hero
    Ref<pellorin::Monster> Monster;

    bool Disabled() const;  // the monster is dead, gone or out of sight
    bool IsHero() const;
};

}  // namespace pellorin
