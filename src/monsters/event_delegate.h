#pragma once

#include <memory>

namespace pellorin {

class Monster;
class MonsterNeeds;

// Follows a monster through its life, for kinds that carry more about than their body: chains, arms, lights.
// The record lists the delegates of its kind, and each monster gets copies.
class MonsterEventDelegate {
public:
    virtual ~MonsterEventDelegate() = default;
    virtual std::shared_ptr<MonsterEventDelegate> Copy() const = 0;

    virtual void Initialize(Monster& /*monster*/) {}
    virtual void Update(Monster& /*monster*/, float /*dt*/) {}  // also while it is out of sight
    virtual void Die(Monster& /*monster*/) {}
    virtual void Revive(Monster& /*monster*/) {}
    virtual void AddNeeds(MonsterNeeds& /*needs*/) const {}
};

}  // namespace pellorin
