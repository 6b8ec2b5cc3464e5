#pragma once

#include <string_view>

#include "framework/names.h"
#include "host/ui/graphics.h"

namespace pellorin {

// A line of text below the boss's health. It tells the player what to do if hits alone don't help. The boss's
// code calls Say in each frame, or once with a duration. Part of the battle's scene.
class BossAdvice : public Component {
public:
    struct Place {
        // The position on the screen, from (0, 0) to (1, 1), and the offset from there in points.
        Vec2 Anchor, Offset;
    };

    Ref<Image> Slip;  // the panel behind the text, which is as wide as the text
    Ref<Text> Words;
    Place DefaultPlace;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    // Seconds for which one call shows the text. This is longer than a frame, so that the text doesn't
    // flicker if `Say` is called in each frame.
    static constexpr float kStep = 0.05f;
    static void Say(std::string_view advice, float seconds = kStep);
    // `SayAbove` is for stages in which the text would hide something important at its usual position. It
    // shows the text at the upper edge of the screen, or below a bar there.
    static constexpr float kAtEdge = 66, kBelowBar = 145, kBelowCards = 110;  // points from the upper edge
    static void SayAbove(std::string_view advice, float seconds = kStep, float belowEdge = kAtEdge);

private:
    void Write(std::string_view advice, float seconds, const Place& place);

    float _timeLeft = 0;  // seconds until the text disappears
};

}  // namespace pellorin
