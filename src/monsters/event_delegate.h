#pragma once

#include <memory>

namespace pellorin {

class Monster;
class MonsterNeeds;

// Is called when a monster is created, updated, killed or revived. Subclasses add or move parts that other
// monsters don't have, such as chains, arms or lights. The data of a kind of monster has a list of delegates,
// and each monster of this kind gets copies of them.
class MonsterEventDelegate {
public:
    virtual ~MonsterEventDelegate() = default;
    virtual std::shared_ptr<MonsterEventDelegate> Copy() const = 0;

    virtual void Initialize(Monster& /*monster*/) {}
    // also called while the monster is out of sight
    virtual void Update(Monster& /*monster*/, float /*dt*/) {}
    virtual void Die(Monster& /*monster*/) {}
    virtual void Revive(Monster& /*monster*/) {}
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

}  // namespace pellorin
