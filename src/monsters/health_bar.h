#pragma once

#include <optional>
#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"

namespace pellorin {

// The small bar above a monster. It is visible for four seconds after each change of health, and then fades
// out. The monster owns it and updates it in each physics step.
class HealthBarUpdater {
public:
    explicit HealthBarUpdater(Sprite& healthBar);
    // Creates a bar as a child of `root`.
    static std::shared_ptr<HealthBarUpdater> CreateHealthBar(Object& root);

    // Returns whether health was lost since the last call.
    bool Update(float dt, float rate);
    void Hide();
    void SetSide(bool isHeros);           // the bar is green for friends of the hero
    std::optional<float> Height() const;  // y of the bar in the world; null if the bar is hidden

private:
    Ref<Sprite> _bar, _value;
    Color _foeColor, _valueColor;
    float _lastRate = 1, _counter = 0;
};

// Keeps a bar above a body. The bar is always horizontal and never mirrored, even if the body turns. If there
// are already other bars, it moves up, so that the player can read all of them.
class StaysLevelAboveBody : public Component {
public:
    static constexpr int kOrder = 1;  // updated after everything that moves the body

    Ref<Collider> Body;

    void Fields(FieldList& fields) override { fields.Add("Body", Body); }
    void Start() override;
    void LateUpdate(float dt) override;

private:
    void Fade(float dt, float wanted);

    std::optional<Vec2> _below;  // the point above which the bar stays, relative to the body's object
    float _above = 0, _steppedUp = 0;
    struct Sheet {
        Ref<Sprite> Shown;
        Color Own, Now;  // the colour that the bar's owner has set, and the colour that was drawn last
    };
    std::vector<Sheet> _sheets;
    float _alpha = 1;  // opacity of the bar
};

}  // namespace pellorin
