#pragma once

#include "components/gestures.h"
#include "framework/names.h"
#include "host/drawing/particles.h"

namespace redev::quastel {

class HeroManager;

// Bends the hero by how he moves, over his clips: he gives way as he lands, stretches as long as a jump
// carries him, clings to walls, swims, braces himself against storms, and isn't to be seen before he arrives.
class HeroGestures : public Component {
public:
    Ref<redev::Gestures> Gestures;
    Ref<Particles> Puffs;  // from under the hero's feet
    const host::Clip *GivesWay = nullptr, *Rises = nullptr, *Swims = nullptr, *Clings = nullptr,
                     *Braces = nullptr, *Away = nullptr;

    void Fields(FieldList& fields) override;
    void Update(float) override;

private:
    const host::Clip* HeldBy(const HeroManager& hero) const;  // the clip for how the hero moves now

    float _fall = 0, _fallBefore = 0;  // units a second, in the last two frames
    bool _lastGrounded = true;
};

}  // namespace redev::quastel
