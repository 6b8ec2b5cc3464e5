#pragma once

#include "bullets/bullet_motion.h"
#include "monsters/on_enable_callback.h"

// Volleys that no monster uses at present, only a test stage with the newer King of the Forest.
namespace pellorin {

// Throws bullets at the hero in arcs, each higher and a little shorter than the one before.
class ParabolaBullet : public MonsterAnimationOnEnableCallback {
public:
    ParabolaBullet(std::string gunPoint, int count, std::string bullet, float force)
        : MonsterAnimationOnEnableCallback(std::move(gunPoint)),
          _count(count),
          _bullet(std::move(bullet)),
          _force(force) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    int _count;
    std::string _bullet;  // path of the bullet, relative to the monster's template
    float _force;         // upward speed in units per second
    std::shared_ptr<GravityBulletHellManager> _pool;
};

// The King of the Forest shoots many bullets at once in the direction of his arm. Sparks fly to all sides.
class Shotgun : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    std::shared_ptr<BulletHellManagerLinner> _shot;
};

// Two rings of orbs that start slowly from the same place. No monster uses this attack.
class FireOrb : public MonsterAnimationOnEnableCallback {
public:
    FireOrb(std::string path, std::string bulletName)
        : MonsterAnimationOnEnableCallback(std::move(path)), _bulletName(std::move(bulletName)) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;
    static void Init(const pellorin::Monster& monster, const std::string& bulletName);

private:
    static inline std::shared_ptr<BulletHellManagerLinner> bulletManager;

    std::string _bulletName;  // path of the bullet, relative to the monster's template
    Ref<Object> _gunpoint;
};

// Shoots rings of bullets as long as its object is active. The rings follow each other faster towards the end
// of the spell card.
class HellBurstOrbMono : public Component {
public:
    Ref<pellorin::Monster> Monster;
    std::shared_ptr<BulletHellManager> BulletHell;
    float speed = 3;  // units per second

    void Start() override;
    void FixedUpdate(float dt) override;

private:
    float _counter = 0;  // seconds until the next ring
};

}  // namespace pellorin
