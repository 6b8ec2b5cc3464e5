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

// Gives Shawama the parts that spit. He drops from his rail once the hero is in the pit, hangs there, and
// turns to the hero while he does nothing else.
class ShawamaParts : public MonsterEventDelegate {
public:
    std::shared_ptr<MonsterEventDelegate> Copy() const override {
        return std::make_shared<ShawamaParts>(*this);
    }
    void Initialize(Monster& monster) override;
    void Update(Monster& monster, float dt) override;
    void Revive(Monster& monster) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    void Arrive(Monster& monster, float dt);

    static constexpr float kCalm = 2.2f;  // seconds, once Shawama comes down

    bool _isUp = true;
    float _calm = kCalm;
};

}  // namespace pellorin
