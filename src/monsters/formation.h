#pragma once

#include <vector>

#include "monsters/formation_unit.h"

namespace pellorin {

// Where monsters stand in a fight. The code that chooses which of them attacks next is in action_council.h.

// Gives each monster a place around the hero: in a row on each side of him, or on a ring that turns. The
// hero's allies get places around an enemy: the one nearest to the point at which the hero aims. The battle
// updates the formation once a frame.
class MonsterFormation {
public:
    Vec2 NearestMonsterPosition;  // position of the enemy that is nearest to the point at which the hero aims
    bool HasEnemy = false;        // if false, `NearestMonsterPosition` is the point at which the hero aims

    static MonsterFormation& Instance();
    void FixedUpdate(float dt);

    // `Right` and `Left` return the monsters in the row on that side, from the front to the back. `Surround`
    // returns those on the ring. Updated in FixedUpdate.
    using Units = std::vector<MonsterFormationUnit*>;
    const Units& Right() const { return _right; }
    const Units& Left() const { return _left; }
    const Units& Surround() const { return _zombies; }

private:
    Vec2 GetNearestMonsterPosition();  // also sets HasEnemy
    Vec2 CentreOf(const MonsterFormationUnit& unit) const;
    static void Add(Units& side, MonsterFormationUnit& unit);
    void Place(const Units& side, float direction) const;
    void PlaceZombies(float dt);
    void ApplyPathFinding(const Units& side) const;

    Units _left, _right, _zombies;
    float _zombieTime = 0;
};

}  // namespace pellorin
