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

// What the display knows of a boss of the monsters' table, beside what his health and his cards tell.
struct BossLook {
    std::string_view Key, Portrait;  // of his record, and a picture
    Area Beyond{};                   // that sticks out of what can be hit of him
    Rounds Bodies{};                 // in which he comes one after the other
    void (*Tell)(const Monster& boss, BossFight& fight) = nullptr;  // what else there is to tell
};

// Shows the fight with a boss as he tells it: his face, his name and his health, in one bar for the whole
// fight, which is empty only once he is beaten; a slip below it with the time for which his card can't be
// broken; the glass lid over him, which also lies on his health as steel; and what helps now. Lies in the
// battle's scene.
class BossDisplay : public Component {
public:
    static constexpr size_t kMostCards = 6;

    Ref<Object> Card;  // all of it
    Vec2 Place;        // where it stands, in points,
    float Lifts = 0;   // and how much higher on the slip: without one nobody's feet are behind it
    Ref<Image> Portrait, Health, Shield;
    Ref<Text> Name;
    Ref<Rect> Slip;                // that comes out
    Ref<Image> Steel, Chipped;     // what was just hit off falls behind
    std::vector<Ref<Rect>> Tears;  // as many as there may be cards
    Ref<GlassLid> Lid;
    std::span<const BossLook> Looks;
    std::string_view Pose;  // of a boss: it leans with his blows, though he can be hit where he stood

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    // In each frame of a fight, until he has nothing left. For a boss of the monsters' table the display asks
    // by itself.
    static void Tell(BossFight fight);
    static const BossFight* Shown();  // none before the hero can fight, and afterwards

private:
    const Monster* Boss() const;
    const BossLook& LookOf(std::string_view key) const;
    std::optional<BossFight> TakeFight();
    void Introduce(const BossFight& fight);
    void Draw(const BossFight& fight, float dt);
    void Advise(const BossFight& fight, float dt);
    std::string_view WhatHelps(const BossFight& fight, float dt);
    // The lid needs one more blow, and poison and the hero's friends had time enough for it.
    bool WaitsForHero() const { return _lacksBlow > 1.2f; }

    std::optional<BossFight> _told;
    BossFight _shown;  // a frame ago
    bool _fights = false;
    float _out = 0;                    // how far the slip is out, 0 to 1
    float _reads = 0, _lacksBlow = 0;  // seconds
    std::string_view _advice;
};

}  // namespace pellorin
