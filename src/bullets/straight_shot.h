#pragma once

#include "bullets/bullet_motion.h"
#include "monsters/on_enable_callback.h"

namespace pellorin {

// Shoots one bullet straight at the hero each time that the part is switched on. In a stage whose whole world
// moves, the code that moves the world also moves the bullets.
class LinnerShoot2 : public MonsterAnimationOnEnableCallback {
public:
    LinnerShoot2(std::string path, int speed)
        : MonsterAnimationOnEnableCallback(std::move(path)), _speed(speed) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

    // Returns the pool that all monsters of this kind share; null before the first shot.
    BulletHellManagerLinnerRelateive* BulletHellManager() const { return _bullets->get(); }

private:
    using Pool = std::shared_ptr<BulletHellManagerLinnerRelateive>;

    int _speed;
    std::shared_ptr<Pool> _bullets = std::make_shared<Pool>();  // shared by all copies of this object
};

}  // namespace pellorin
