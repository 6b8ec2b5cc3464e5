#pragma once

#include "components/ropes.h"
#include "host/drawing/particles.h"

namespace pellorin {

// A chain that holds a captive: the captive can't move far away from the chain's head. The monster that has
// thrown the chain owns this object. The captive's `Defensive` updates it.
class Cage {
public:
    Ref<Object> EndTransform, HeadTransform;
    float Radius = 0;  // how far the captive can move away from the head, in units
    Ref<Particles> ParticleSystem;

    void Initialize(Object& link);
    void Hang(Vec2 start, float weight);  // moves all links to `start`; `weight` scales their gravity
    bool IsActive() const { return _active; }
    void Activate() { _active = true; }
    void DeActivate();
    void Update(Vec3 position);
    Vec3 ClampPosition(Vec3 position) const;

private:
    void Hide();

    std::unique_ptr<RopeSimple> _rope;
    bool _active = false;
};

// Frees the hero if a cage holds him.
void FreeHeroFromCage();

}  // namespace pellorin
