#pragma once

#include <utility>
#include <vector>

#include "framework/fx_item.h"
#include "host/drawing/sprite.h"

namespace redev {

// All pictures below an object blink while its group is on.
class FxBlink : public FxItem {
public:
    static constexpr float kHalf = 0.07f;   // seconds, of a blink
    static constexpr float kFirst = 0.25f;  // seconds until then: one sees first what happened to him
    static constexpr float kFaint = 0.65f;

    Ref<Object> Figure;

    void Fields(FieldList& fields) override { fields.Add("Figure", Figure); }
    void Toggle(bool onOff) override;
    void Update(float dt) override;

private:
    void Show(bool faint);

    std::vector<std::pair<Ref<Sprite>, float>> _pictures;  // and how solid they are
    float _time = 0;
    bool _on = false, _faint = false;
};

}  // namespace redev
