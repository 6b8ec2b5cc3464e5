#pragma once

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace pellorin {

// The face of a boss. Damage numbers and the health bars of the boss's helpers don't cover the face, so that
// the player can see how it announces an attack.
class BossFace : public Component {
public:
    void OnEnable() override { _shown = *this; }

    // Returns the area of the boss's face in the stage. Returns an empty area if there is no such face now.
    static Area Place() {
        return _shown && _shown->Owner().IsActive() ? _shown->Owner().Get<Sprite>()->Bounds() : Area{};
    }

private:
    static inline Ref<BossFace> _shown;
};

}  // namespace pellorin
