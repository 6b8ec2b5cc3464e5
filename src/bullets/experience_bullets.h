#pragma once

#include <vector>

#include "bullets/older/bullet_emitter.h"
#include "bullets/older/bullet_receivers.h"
#include "components/fx_manager.h"
#include "host/drawing/swarm.h"

namespace redev::quastel {

// Orbs of experience, which replace bullets that effects remove. An orb flies to the hero, and gives him a
// point of experience and half a point of health. There may be a thousand orbs at once, so they aren't
// objects but rows of numbers, drawn as one swarm. This component is in the battle's scene.
class ExpBulletHellManager : public Component {
public:
    static inline Ref<ExpBulletHellManager> Instance;
    Ref<host::Swarm> Shown;
    std::vector<Ref<FxManager>> FxGain;  // effects where orbs reach the hero; they play in turn

    void Fields(FieldList& fields) override { fields.Add("Shown", Shown).Add("FxGain", FxGain); }
    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override { CollectAll(); }  // the hero also gets orbs that still fly

    void Shoot(Vec2 worldPosition);
    void CollectAll();
    int Count() const { return static_cast<int>(_places.size()); }

private:
    struct Flight {
        Vec2 Velocity;
        float Time = 0;  // seconds
    };

    void Gain(int orbs);
    void Fx();

    std::vector<Vec2> _places;
    std::vector<float> _turns, _sizes;  // rotations and sizes of the orbs, for the swarm
    std::vector<Flight> _flights;
    size_t _index = 0;   // index of the next effect
    float _counter = 0;  // seconds until another effect is possible
    bool _isHit = false;
};

// Creates an orb for each older bullet that its receiver finds. No stage uses it.
class BulletHitEventGainExp : public bullethell2d::BulletHitEvent {
public:
    void Hitting() override;
};

// Centres the rectangle in which bullets can fly on the hero. No stage uses it.
class BulletHellManagerRangeHeroFollow : public Component {
public:
    Ref<bullethell2d::BulletHellManager> BulletHellManager;

    void Fields(FieldList& fields) override { fields.Add("BulletHellManager", BulletHellManager); }
    void Update(float dt) override;
};

// Fires an emitter all over a rectangle at once, to see how so many bullets look. No stage uses it.
class ExampleBulletEmitter : public Component {
public:
    Ref<bullethell2d::BulletEmitter> SpellCardBulletEmitter;
    Vec2 Range{10, 10}, Interval{0.1f, 0.1f};  // units

    void Fields(FieldList& fields) override;
    void OnYourFace();
};

}  // namespace redev::quastel
