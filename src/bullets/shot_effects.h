#pragma once

#include "bullets/bullet_emitter.h"

// Effects at the end of monsters' bullets, and effects that shoot bullets.
namespace pellorin {

// Shows an effect where a bullet ends. The effect points in the direction in which the bullet flew.
class FletchingFx : public IBulletEnd {
public:
    FletchingFx(std::shared_ptr<Fx> fx, float offset) : _fx(std::move(fx)), _offset(offset) {}
    void Install(Object& root, bool isHero) override { _fx->Install(root, isHero); }
    void End(BulletHellManager& manager, const BulletPara& bullet) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    std::shared_ptr<Fx> _fx;
    float _offset;  // additional rotation of the effect in degrees
};

// Shoots bullets where an effect appears.
class FxBulletEmitter : public IFxOnEnable {
public:
    explicit FxBulletEmitter(std::shared_ptr<BulletEmitter2> emitter) : _emitter(std::move(emitter)) {}
    void Callback(Fx& fx, FxItem& item, Object& part) override;
    void AddNeeds(MonsterNeeds& needs) const override;

private:
    std::shared_ptr<BulletEmitter2> _emitter;
};

}  // namespace pellorin
