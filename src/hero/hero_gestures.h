#pragma once

#include "components/gestures.h"
#include "framework/names.h"
#include "host/drawing/particles.h"

namespace redev::quastel {

class HeroManager;

// Adds gestures to the hero's clips. They depend on how he moves: he bends his knees when he lands, stretches
// when he rises in a jump, holds on to walls, swims, and leans against storms. He is invisible until he has
// arrived in the stage.
class HeroGestures : public Component {
public:
    Ref<redev::Gestures> Gestures;
    Ref<Particles> Puffs;  // dust under the hero's feet
    const host::Clip *GivesWay = nullptr, *Rises = nullptr, *Swims = nullptr, *Clings = nullptr,
                     *Braces = nullptr, *Away = nullptr;

    void Fields(FieldList& fields) override;
    void Update(float) override;

private:
    // Returns the clip that fits the hero's movement at the moment, or null.
    const host::Clip* PoseFor(const HeroManager& hero) const;

    float _fall = 0, _fallBefore = 0;  // vertical speeds in the last two frames, in units per second
    bool _lastGrounded = true;
};

}  // namespace redev::quastel
