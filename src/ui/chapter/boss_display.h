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

// How the display shows a boss of the monsters' table, besides his health and his spell cards.
struct BossLook {
    std::string_view Key, Portrait;  // the boss's key in that table, and an image's name
    Area Beyond{};                   // how far the boss reaches beyond his hit box
    Rounds Bodies{};                 // for a boss with several bodies, one after the other
    void (*Tell)(const Monster& boss, BossFight& fight) = nullptr;  // adds the details of this boss
};

// Shows the fight with a boss as the boss's code reports it: his face, his name, and one health bar for the
// whole fight, which is empty only once he is beaten. A strip slides out below and shows for how long his
// spell card can't be broken. While a glass lid protects him, its health covers his own as a bar of steel.
// Also shows advice on what helps at the moment. Part of the battle's scene.
class BossDisplay : public Component {
public:
    static constexpr size_t kMostCards = 6;

    Ref<Object> Card;  // the whole panel
    Vec2 Place;        // of the panel, in points
    float Lifts = 0;   // points by which the panel rises while the strip is out, to cover nobody's feet
    Ref<Image> Portrait, Health, Shield;
    Ref<Text> Name;
    Ref<Rect> Slip;             // the strip that slides out below the panel
    Ref<Image> Steel, Chipped;  // bars of the lid's health; the second shows for a moment how much a hit took
    std::vector<Ref<Rect>> Tears;  // marks in the health bar, one for each possible spell card
    Ref<GlassLid> Lid;
    std::span<const BossLook> Looks;
    std::string_view Pose;  // name of the boss's part that leans when he strikes; the lid follows this part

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
    // True if one more hit would break the lid, and the hero has to deal it: poison and his allies had time
    // enough.
    bool WaitsForHero() const { return _lacksBlow > 1.2f; }

    std::optional<BossFight> _told;
    BossFight _shown;  // the fight a frame ago
    bool _fights = false;
    float _out = 0;                    // how far the strip is out, 0 to 1
    float _reads = 0, _lacksBlow = 0;  // seconds left to read advice; seconds since one hit would be enough
    std::string_view _advice;
};

}  // namespace pellorin
