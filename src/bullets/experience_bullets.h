#pragma once

#include <vector>

#include "bullets/older/bullet_emitter.h"
#include "bullets/older/bullet_receivers.h"
#include "components/fx_manager.h"
#include "host/drawing/swarm.h"

namespace redev::quastel {

// Orbs of experience. They appear when an effect removes bullets. An orb flies to the hero, and gives him one
// point of experience and half a point of health. There may be a thousand orbs at once, so they aren't
// objects but rows of numbers, drawn as one swarm. This component is in the battle's scene.
class ExpBulletHellManager : public Component {
public:
    static inline Ref<ExpBulletHellManager> Instance;
    Ref<host::Swarm> Shown;
    std::vector<Ref<FxManager>> FxGain;  // the effects at the hero when orbs reach him; they are used in turn

    void Fields(FieldList& fields) override { fields.Add("Shown", Shown).Add("FxGain", FxGain); }
    void OnEnable() override;
    void Update(float dt) override;
    void OnDisable() override { CollectAll(); }  // the hero also gets the orbs that still fly

    void Shoot(Vec2 worldPosition);
    void CollectAll();
    int Count() const { return static_cast<int>(_places.size()); }

private:
    struct Flight {
        Vec2 Velocity;
        float Time = 0;  // seconds since the orb appeared
    };

    void Gain(int orbs);
    void Fx();

    std::vector<Vec2> _places;
    std::vector<float> _turns, _sizes;  // rotations and sizes of the orbs, for the swarm
    std::vector<Flight> _flights;
    size_t _index = 0;   // index of the next effect in FxGain
    float _counter = 0;  // seconds until the next effect may play
    bool _isHit = false;
};

// Creates an orb of experience for each older bullet that touches the receiver. No stage uses it.
class BulletHitEventGainExp : public bullethell2d::BulletHitEvent {
public:
    void Hitting() override;
};

// Moves the rectangle in which bullets can fly, so that the hero is always at its centre. No stage uses it.
class BulletHellManagerRangeHeroFollow : public Component {
public:
    Ref<bullethell2d::BulletHellManager> BulletHellManager;

    void Fields(FieldList& fields) override { fields.Add("BulletHellManager", BulletHellManager); }
    void Update(float dt) override;
};

// Shoots from many points of a rectangle at once, to show how thousands of bullets look. No stage uses it.
class ExampleBulletEmitter : public Component {
public:
    Ref<bullethell2d::BulletEmitter> SpellCardBulletEmitter;
    // size of the rectangle, and distances between the points, in units
    Vec2 Range{10, 10}, Interval{0.1f, 0.1f};

    void Fields(FieldList& fields) override;
    void OnYourFace();
};

}  // namespace redev::quastel
