#pragma once

#include "framework/names.h"
#include "host/scene/object.h"
#include "monsters/monster_data2.h"

namespace pellorin {

// A monster's place among the others about the hero. The monster owns it, the formation fills in the place.
struct MonsterFormationUnit {
    FormationPositon FormationPosition = FormationPositon::Forward;
    Vec2 CurrentPosition;
    Vec2 MovingTarget;             // its place
    Vec2 PathFindingMovingTarget;  // the same, or one that it can reach instead
    Vec2 Offset;                   // from its body to where its attacks land
    Ref<Object> OtherTarget;       // followed in place of the hero
    Ref<pellorin::Monster> Monster;

    bool Disabled() const;  // it is dead, gone or out of sight
    bool IsHero() const;
};

}  // namespace pellorin
