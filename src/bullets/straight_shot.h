#pragma once

#include "bullets/bullet_motion.h"
#include "monsters/on_enable_callback.h"

namespace pellorin {

// One bullet straight at the hero, each time that the part is switched on. In a stage where the world moves
// past, its mover lets the bullets fly along.
class LinnerShoot2 : public MonsterAnimationOnEnableCallback {
public:
    LinnerShoot2(std::string path, int speed)
        : MonsterAnimationOnEnableCallback(std::move(path)), _speed(speed) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void AddNeeds(MonsterNeeds& needs) const override;

    // The bullets of all monsters of the kind; none before the first shot.
    BulletHellManagerLinnerRelateive* BulletHellManager() const { return _bullets->get(); }

private:
    using Pool = std::shared_ptr<BulletHellManagerLinnerRelateive>;

    int _speed;
    std::shared_ptr<Pool> _bullets = std::make_shared<Pool>();  // shared by all copies of the record
};

}  // namespace pellorin
