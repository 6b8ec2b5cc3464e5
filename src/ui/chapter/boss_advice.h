#pragma once

#include <string_view>

#include "framework/names.h"
#include "host/ui/graphics.h"

namespace pellorin {

// A line of text below the boss's health that says what the hero has to do if hits alone don't help. The
// boss's code calls Say in each step of the fight, or once with a duration. Part of the battle's scene.
class BossAdvice : public Component {
public:
    struct Place {
        Vec2 Anchor, Offset;  // a point of the screen (0 to 1), and points from there
    };

    Ref<Image> Slip;  // the panel behind the text, as wide as the text
    Ref<Text> Words;
    Place Usual;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    static constexpr float kStep = 0.05f;  // seconds that a call shows the line; with fewer it would flicker
    static void Say(std::string_view advice, float seconds = kStep);
    // Shows the advice at the screen's upper edge, or under a bar there, for stages where the player needs to
    // see what is at the usual place.
    static constexpr float kAtEdge = 66, kBelowBar = 145, kBelowCards = 152;  // points below that edge
    static void SayAbove(std::string_view advice, float seconds = kStep, float belowEdge = kAtEdge);

private:
    void Write(std::string_view advice, float seconds, const Place& place);

    float _stays = 0;  // seconds until the line disappears
};

}  // namespace pellorin
