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
        // Position on the screen, each coordinate from 0 to 1; offset from there in points.
        Vec2 Anchor, Offset;
    };

    Ref<Image> Slip;  // the panel behind the text, as wide as the text
    Ref<Text> Words;
    Place Usual;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    // Seconds for which one call shows the text. If they were fewer, the text would flicker between two
    // frames.
    static constexpr float kStep = 0.05f;
    static void Say(std::string_view advice, float seconds = kStep);
    // Shows the advice at the upper edge of the screen, or below a bar there. For stages in which the player
    // needs to see what is behind the usual place.
    static constexpr float kAtEdge = 66, kBelowBar = 145, kBelowCards = 110;  // points from the upper edge
    static void SayAbove(std::string_view advice, float seconds = kStep, float belowEdge = kAtEdge);

private:
    void Write(std::string_view advice, float seconds, const Place& place);

    float _stays = 0;  // seconds until the line disappears
};

}  // namespace pellorin
