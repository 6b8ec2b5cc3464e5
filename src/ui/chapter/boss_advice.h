#pragma once

#include <string_view>

#include "framework/names.h"
#include "host/ui/graphics.h"

namespace pellorin {

// A line above the boss's health, in the place of his name: what the hero has to do where blows alone don't
// help. Who knows it says so in each of his steps, or for a while. Lies in the battle's scene.
class BossAdvice : public Component {
public:
    Ref<Image> Slip;  // below the words, and as wide
    Ref<Text> Words, Name;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    static constexpr float kStep = 0.05f;  // seconds: one step of the boss may end before the next begins
    static void Say(std::string_view advice, float seconds = kStep);
    // At the screen's upper edge, in stages where one needs to see what is below, or under a bar there.
    static constexpr float kAtEdge = 66, kBelowBar = 136;  // points
    static void SayAbove(std::string_view advice, float seconds = kStep, float belowEdge = kAtEdge);
    // To who has worn a card down before its time: whether the next blow ends it, or only time does.
    static std::string_view OfWornCard(bool endsNow);
    // To who sees a lid that blows break, and to who strikes somebody under one that only time breaks.
    static constexpr std::string_view kBreakLid = "玻璃罩擋下大部分傷害，打破它！";
    static constexpr std::string_view kSheltered = "罩子碎掉之前，誰也打不倒！";

private:
    float _stays = 0;  // seconds, unless it is said again
};

}  // namespace pellorin
