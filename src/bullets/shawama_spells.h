#pragma once

#include "bullets/numbered_shots.h"
#include "monsters/event_delegate.h"

// The attacks in which Shawama spits. Two of them are numbered shots (see numbered_shots.h). The others are
// components on parts of his body, which clips switch on.
namespace pellorin {

// Shoots bullets in a spiral, thirteen in a full turn. The first one flies towards the hero. Sparks fly
// between them.
class ShawamaShootDataCast : public ShootOnce {
public:
    using ShootOnce::ShootOnce;
    std::shared_ptr<BulletHellManager> CreateNewBulletHell() const override;
    std::shared_ptr<IBulletEmitter> GetEmitter(std::shared_ptr<BulletHellManager> pool,
                                               Monster& monster) const override;
};

// Throws blobs at the hero.
class ShawamaSpittDataCast : public ShootOnce {
public:
    using ShootOnce::ShootOnce;
    std::shared_ptr<BulletHellManager> CreateNewBulletHell() const override;
    std::shared_ptr<IBulletEmitter> GetEmitter(std::shared_ptr<BulletHellManager> pool,
                                               Monster& monster) const override;
};

// Adds Shawama's spitting attacks to the parts of his body. Also moves him: he drops from his rail when the
// hero is in the pit, hangs there, and turns to the hero while he does nothing else.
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

    static constexpr float kCalmTime = 2.2f;  // seconds without attacks after Shawama has dropped

    bool _isUp = true;
    float _calm = kCalmTime;
};

}  // namespace pellorin
