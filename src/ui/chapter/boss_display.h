#pragma once

#include <optional>
#include <span>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"
#include "host/ui/graphics.h"
#include "ui/chapter/boss_fight.h"

namespace pellorin {

class GlassLid;

// How the display shows a boss of the monsters' table, besides his health and his cards.
struct BossLook {
    std::string_view Key, Portrait;  // the key of the boss's record, and a picture's name
    Area Beyond{};                   // the part of the boss that sticks out of what can be hit
    Rounds Bodies{};                 // the bodies in which the boss comes, one after the other
    void (*Tell)(const Monster& boss, BossFight& fight) = nullptr;  // adds the details of this boss
};

// Shows the fight with a boss as the boss's code reports it: his face, his name and his health, in one bar
// for the whole fight, which is empty only once he is beaten; a slip below it with the time for which his
// card can't be broken; the glass lid over him, which also lies on his health as steel; and what helps now.
// Lies in the battle's scene.
class BossDisplay : public Component {
public:
    static constexpr size_t kMostCards = 6;

    Ref<Object> Card;  // the whole display
    Vec2 Place;        // of the card, in points
    float Lifts = 0;   // points by which the card rises with the slip, so that it covers nobody's feet
    Ref<Image> Portrait, Health, Shield;
    Ref<Text> Name;
    Ref<Rect> Slip;                // comes out below the card
    Ref<Image> Steel, Chipped;     // the lid's health; the second shows for a moment what a hit took
    std::vector<Ref<Rect>> Tears;  // as many as there may be cards
    Ref<GlassLid> Lid;
    std::span<const BossLook> Looks;
    std::string_view Pose;  // the part of a boss that leans with his blows, so that the lid follows it

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    // Bosses with code of their own call it in each frame of a fight until they have no health left. The
    // display finds bosses of the monsters' table by itself.
    static void Tell(BossFight fight);
    static const BossFight* Shown();  // null before the hero can fight, and after the fight

private:
    const Monster* Boss() const;
    const BossLook& LookOf(std::string_view key) const;
    std::optional<BossFight> TakeFight();
    void Introduce(const BossFight& fight);
    void Draw(const BossFight& fight, float dt);
    void Advise(const BossFight& fight, float dt);
    std::string_view WhatHelps(const BossFight& fight, float dt);
    // The lid needs one more blow, and poison and the hero's friends had enough time to land it.
    bool WaitsForHero() const { return _lacksBlow > 1.2f; }

    std::optional<BossFight> _told;
    BossFight _shown;  // the fight a frame ago
    bool _fights = false;
    float _out = 0;                    // how far the slip is out, 0 to 1
    float _reads = 0, _lacksBlow = 0;  // seconds
    std::string_view _advice;
};

}  // namespace pellorin
