#pragma once

#include <string_view>

#include "framework/names.h"
#include "host/ui/graphics.h"

namespace pellorin {

// A line below the boss's health: what the hero has to do if blows alone don't help. The boss's code calls it
// in each step of the fight, or once with a time. Lies in the battle's scene.
class BossAdvice : public Component {
public:
    struct Place {
        Vec2 Anchor, Offset;  // on the screen, and points from there
    };

    Ref<Image> Slip;  // the paper behind the words, and as wide
    Ref<Text> Words;
    Place Usual;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    static constexpr float kStep = 0.05f;  // seconds: one step of the boss may end before the next begins
    static void Say(std::string_view advice, float seconds = kStep);
    // Shows the advice at the screen's upper edge, for stages where the player needs to see what is below, or
    // under a bar there.
    static constexpr float kAtEdge = 66, kBelowBar = 145, kBelowCards = 152;  // points
    static void SayAbove(std::string_view advice, float seconds = kStep, float belowEdge = kAtEdge);

private:
    void Write(std::string_view advice, float seconds, const Place& place);

    float _stays = 0;  // seconds until the line disappears
};

}  // namespace pellorin
