#pragma once

#include "components/ropes.h"
#include "host/drawing/particles.h"

namespace pellorin {

// A chain that keeps whom it holds near its head. Whoever threw it owns it; the held defender updates it.
class Cage {
public:
    Ref<Object> EndTransform, HeadTransform;
    float Radius = 0;  // how far he can get from the head
    Ref<Particles> ParticleSystem;

    void Initialize(Object& link);
    void Hang(Vec2 start, float weight);  // all links begin there; light ones hardly hang through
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

// From whichever holds him.
void FreeHeroFromCage();

}  // namespace pellorin
