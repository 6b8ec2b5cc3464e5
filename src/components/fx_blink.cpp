/*
 * Runs the blink on a clock that Toggle starts and Update advances; Show changes the tints only
 * when the phase flips.
 */
#include "components/fx_blink.h"

#include "host/scene/object.h"

namespace redev {

void FxBlink::Toggle(bool onOff) {
    if (onOff == _on) {
        return;
    }
    _on = onOff;
    _time = -kBlinkDelay;
    if (!_on) {
        // This reads the list, so it has to come before the clearing.
        Show(false);
        _pictures.clear();
        return;
    }
    static std::vector<Sprite*> found;  // static, to reuse its memory
    found.clear();
    Figure->CollectBelow(found, true);
    for (Sprite* picture : found) {
        _pictures.emplace_back(*picture, picture->Tint);
    }
}

void FxBlink::Update(float dt) {
    if (_on) {
        _time += dt;
        // A clock of -0.25 gives -3, whose remainder is -1, so the sprites stay bright; 0.08 gives
        // 1, which is dark.
        Show(static_cast<int>(_time / kHalfBlinkTime) % 2 == 1);
    }
}

void FxBlink::Show(bool dark) {
    if (dark == _dark) {
        return;
    }
    _dark = dark;
    for (const auto& [picture, usual] : _pictures) {
        if (picture) {
            picture->Tint = dark ? usual * Color{kDarkFactor, kDarkFactor, kDarkFactor, 1} : usual;
        }
    }
}

}  // namespace redev
