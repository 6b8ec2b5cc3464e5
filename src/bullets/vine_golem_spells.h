#pragma once

#include "bullets/numbered_shots.h"
#include "monsters/event_delegate.h"

// Attacks of the newer vine golem: he throws stones, and spiky vines run along the ground. The first two
// classes are the shots of his clips "Shoot_0" and "Shoot_1". The other attacks are components on parts of
// the golem, and his clips switch these parts on.
namespace pellorin {

// Throws rocks at the hero, more of them at a higher difficulty.
class VineGolemShoot0 : public ShootOnce {
public:
    using ShootOnce::ShootOnce;
    std::shared_ptr<BulletHellManager> CreateNewBulletHell() const override;
    std::shared_ptr<IBulletEmitter> GetEmitter(std::shared_ptr<BulletHellManager> pool,
                                               Monster& monster) const override;
};

// A track of spikes along the ground.
class VineGolemShoot1 : public ShootOnce {
public:
    using ShootOnce::ShootOnce;
    std::shared_ptr<BulletHellManager> CreateNewBulletHell() const override;
    std::shared_ptr<IBulletEmitter> GetEmitter(std::shared_ptr<BulletHellManager> pool,
                                               Monster& monster) const override;
};

// Adds components to the parts of the golem's figure. These components make his attacks.
class VineGolemParts : public MonsterEventDelegate {
public:
    std::shared_ptr<MonsterEventDelegate> Copy() const override {
        return std::make_shared<VineGolemParts>(*this);
    }
    void Initialize(Monster& monster) override;
    void AddNeeds(MonsterNeeds& needs) const override;
};

}  // namespace pellorin
