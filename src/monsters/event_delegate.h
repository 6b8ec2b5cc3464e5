#pragma once

#include <memory>

namespace pellorin {

class Monster;
class MonsterNeeds;

// Is notified of the events in a monster's life. For kinds that carry more than a body: chains, arms, lights.
// The data of a kind lists its delegates, and each monster gets copies.
class MonsterEventDelegate {
public:
    virtual ~MonsterEventDelegate() = default;
    virtual std::shared_ptr<MonsterEventDelegate> Copy() const = 0;

    virtual void Initialize(Monster& /*monster*/) {}
    virtual void Update(Monster& /*monster*/, float /*dt*/) {}  // also while the monster is out of sight
    virtual void Die(Monster& /*monster*/) {}
    virtual void Revive(Monster& /*monster*/) {}
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

}  // namespace pellorin
