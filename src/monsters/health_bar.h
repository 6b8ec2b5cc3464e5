#pragma once

#include <optional>

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace pellorin {

// The small bar under a monster: it shows for four seconds after each change of health and fades. The monster
// owns it and updates it in each of its steps.
class HealthBarUpdater {
public:
    explicit HealthBarUpdater(Sprite& healthBar);
    // A new bar below `root`.
    static std::shared_ptr<HealthBarUpdater> CreateHealthBar(Object& root);

    // Whether health was lost since the last one.
    bool Update(float dt, float rate);
    void Hide();
    void SetSide(bool isHeros);           // a friend's is green
    std::optional<float> Height() const;  // in the world; a boss's is elsewhere

private:
    Ref<Sprite> _bar, _value;
    Color _foeColor, _valueColor;
    float _lastRate = 1, _counter = 0;
};

}  // namespace pellorin
