#pragma once

#include "framework/names.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {

// Switches something that the hero wears on and off. This applies to its particles, or to its sprite if it
// has no particles.
class ToggleFx {
public:
    explicit ToggleFx(Object& worn)
        : _particles(worn.Get<host::Particles>()), _picture(worn.Get<host::Sprite>()) {}
    void SetActive(bool on) {
        if (_particles) {
            on ? _particles->Play() : _particles->Stop();
        } else if (_picture) {
            _picture->SetEnabled(on);
        }
    }

private:
    Ref<host::Particles> _particles;
    Ref<host::Sprite> _picture;
};

}  // namespace redev::quastel
