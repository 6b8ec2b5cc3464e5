#pragma once

#include <optional>
#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"

namespace pellorin {

// The small bar under a monster: it shows for four seconds after each change of health and fades. The monster
// owns it and updates it in each of its steps.
class HealthBarUpdater {
public:
    explicit HealthBarUpdater(Sprite& healthBar);
    // A new bar below `root`.
    static std::shared_ptr<HealthBarUpdater> CreateHealthBar(Object& root);

    // Returns whether health was lost since the last call.
    bool Update(float dt, float rate);
    void Hide();
    void SetSide(bool isHeros);           // a friend's is green
    std::optional<float> Height() const;  // in the world; a boss's is elsewhere

private:
    Ref<Sprite> _bar, _value;
    Color _foeColor, _valueColor;
    float _lastRate = 1, _counter = 0;
};

// A bar that stays above a body as it is at first, level and the right way round, however the body turns.
// Where others show already it steps up, so that each can be read.
class HangsLevel : public Component {
public:
    static constexpr int kOrder = 1;  // after everything that moves the body

    Ref<Collider> Body;

    void Fields(FieldList& fields) override { fields.Add("Body", Body); }
    void Start() override;
    void LateUpdate(float dt) override;

private:
    void Fade(float dt, float wanted);

    std::optional<Vec2> _below;  // the place in the body below its middle
    float _above = 0, _steppedUp = 0;
    struct Sheet {
        Ref<Sprite> Shown;
        Color Own, Now;  // as the bar's owner has set it, and as it was drawn last
    };
    std::vector<Sheet> _sheets;
    float _alpha = 1;  // of their colours
};

}  // namespace pellorin
