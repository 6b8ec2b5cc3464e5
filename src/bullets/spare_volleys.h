#pragma once

#include "bullets/bullet_motion.h"
#include "monsters/on_enable_callback.h"

// Volleys that no record fires at present. The scripts' pit of the newer King of the Forest tries them.
namespace pellorin {

// Lobs at the hero, each higher and a little shorter than the one before.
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
    std::string _bullet;  // below the template
    float _force;         // upwards, units a second
    std::shared_ptr<GravityBulletHellManager> _pool;
};

// A charge of shot where the king's arm points, in a cloud of sparks.
class Shotgun : public MonsterAnimationOnEnableCallback {
public:
    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    std::shared_ptr<BulletHellManagerLinner> _shot;
};

// Two rings that lie on each other, at rest at first. All who make such a ring share the newest pool.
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

    std::string _bulletName;  // below the template
    Ref<Object> _gunpoint;
};

// Rings from its object, as long as that is on: the further a spell card has got, the sooner the next.
class HellBurstOrbMono : public Component {
public:
    Ref<pellorin::Monster> Monster;
    std::shared_ptr<BulletHellManager> BulletHell;
    float speed = 3;  // units a second

    void Start() override;
    void FixedUpdate(float dt) override;

private:
    float _counter = 0;  // seconds until the next
};

}  // namespace pellorin
