#pragma once

#include "bullets/numbered_shots.h"
#include "monsters/event_delegate.h"

// How the newer vine golem throws stones and lets vines run along the ground. Two shots are numbered ones;
// the others leave parts of the golem that clips switch on.
namespace pellorin {

// Rocks at the hero, more of them in a harder game.
class VineGolemShoot0 : public ShootOnce {
public:
    using ShootOnce::ShootOnce;
    std::shared_ptr<BulletHellManager> CreateNewBulletHell() const override;
    std::shared_ptr<IBulletEmitter> GetEmitter(std::shared_ptr<BulletHellManager> pool,
                                               Monster& monster) const override;
};

// A track of spikes.
class VineGolemShoot1 : public ShootOnce {
public:
    using ShootOnce::ShootOnce;
    std::shared_ptr<BulletHellManager> CreateNewBulletHell() const override;
    std::shared_ptr<IBulletEmitter> GetEmitter(std::shared_ptr<BulletHellManager> pool,
                                               Monster& monster) const override;
};

// Gives the golem the parts from which these shots leave.
class VineGolemParts : public MonsterEventDelegate {
public:
    std::shared_ptr<MonsterEventDelegate> Copy() const override {
        return std::make_shared<VineGolemParts>(*this);
    }
    void Initialize(Monster& monster) override;
    void AddNeeds(MonsterNeeds& needs) const override;
};

}  // namespace pellorin
