#pragma once

#include "bullets/numbered_shots.h"
#include "monsters/event_delegate.h"

// How Shawama spits. Two shots are numbered ones; the others leave parts of him that clips switch on.
namespace pellorin {

// A spiral that begins at the hero and takes thirteen shots to go round, with sparks.
class ShawamaShootDataCast : public ShootOnce {
public:
    using ShootOnce::ShootOnce;
    std::shared_ptr<BulletHellManager> CreateNewBulletHell() const override;
    std::shared_ptr<IBulletEmitter> GetEmitter(std::shared_ptr<BulletHellManager> pool,
                                               Monster& monster) const override;
};

// Blobs at the hero.
class ShawamaSpittDataCast : public ShootOnce {
public:
    using ShootOnce::ShootOnce;
    std::shared_ptr<BulletHellManager> CreateNewBulletHell() const override;
    std::shared_ptr<IBulletEmitter> GetEmitter(std::shared_ptr<BulletHellManager> pool,
                                               Monster& monster) const override;
};

// Gives him the parts that spit. He hangs there, and looks after the hero while he does nothing else.
class ShawamaParts : public MonsterEventDelegate {
public:
    std::shared_ptr<MonsterEventDelegate> Copy() const override {
        return std::make_shared<ShawamaParts>(*this);
    }
    void Initialize(Monster& monster) override;
    void Update(Monster& monster, float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override;
};

}  // namespace pellorin
