#pragma once

#include <utility>
#include <vector>

#include "framework/fx_item.h"
#include "host/drawing/sprite.h"

namespace redev {

// Makes all sprites below an object blink while its effect group is on. The sprites get darker, not
// transparent: otherwise monsters that crowd around the hero would be seen through him.
class FxBlink : public FxItem {
public:
    static constexpr float kHalfBlinkTime = 0.07f;  // seconds
    // Seconds until the blinking begins, so that players first see the hit.
    static constexpr float kBlinkDelay = 0.25f;
    static constexpr float kDarkFactor = 0.6f;  // multiplies the sprites' colours while they are dark

    Ref<Object> Figure;

    void Fields(FieldList& fields) override { fields.Add("Figure", Figure); }
    void Toggle(bool onOff) override;
    void Update(float dt) override;

private:
    void Show(bool dark);

    std::vector<std::pair<Ref<Sprite>, Color>> _pictures;  // the sprites with their usual colour
    float _time = 0;
    bool _on = false, _dark = false;
};

}  // namespace redev
