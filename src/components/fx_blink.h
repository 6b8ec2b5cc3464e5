#pragma once

#include <utility>
#include <vector>

#include "framework/fx_item.h"
#include "host/drawing/sprite.h"

namespace redev {

// Makes all sprites of a figure blink while the effect group of this item is on. The sprites get darker, not
// transparent: otherwise players would see monsters through the hero.
class FxBlink : public FxItem {
public:
    // In seconds. The sprites are dark for this time, and then normal for the same time.
    static constexpr float kHalfBlinkTime = 0.07f;
    // Seconds until the blinking begins, so that players first see the hit.
    static constexpr float kBlinkDelay = 0.25f;
    static constexpr float kDarkFactor = 0.6f;  // factor for the sprites' colours while they are dark

    Ref<Object> Figure;

    void Fields(FieldList& fields) override { fields.Add("Figure", Figure); }
    void Toggle(bool onOff) override;
    void Update(float dt) override;

private:
    void Show(bool dark);

    std::vector<std::pair<Ref<Sprite>, Color>> _pictures;  // the sprites and their usual colours
    float _time = 0;
    bool _on = false, _dark = false;
};

}  // namespace redev
