#pragma once

#include "components/ropes.h"
#include "host/drawing/particles.h"

namespace pellorin {

// A chain that keeps a captive near the chain's head. The monster that threw it owns it; the captive's
// `Defensive` updates it.
class Cage {
public:
    Ref<Object> EndTransform, HeadTransform;
    float Radius = 0;  // how far the captive can get from the head
    Ref<Particles> ParticleSystem;

    void Initialize(Object& link);
    void Hang(Vec2 start, float weight);  // all links start at `start`; light links hardly sag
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

// Frees the hero from any cage that holds him.
void FreeHeroFromCage();

}  // namespace pellorin
