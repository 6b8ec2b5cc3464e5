#pragma once

#include <array>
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
    Area Beyond{};                   // units by which the boss is larger than his hit box
    Rounds Bodies{};                 // for a boss with several bodies, one after the other
    void (*Tell)(const Monster& boss, BossFight& fight) = nullptr;  // adds what only this boss needs
    std::array<std::string_view, 3> Tricks{};                       // `BossFight::Trick` of each spell card
};

// Shows the fight with a boss as the boss's code reports it: his face, his name, and one health bar for the
// whole fight, which is empty only once he is beaten. A strip slides out below and shows for how long his
// spell card can't be broken. While a glass lid protects him, its health covers his own as a bar of steel.
// Also shows advice on what helps at the moment. Part of the battle's scene.
class BossDisplay : public Component {
public:
    static constexpr size_t kMostCards = 6;

    Ref<Object> Card;  // the whole panel
    Vec2 Place;        // position of the panel, in points
    // Points by which the panel rises while the strip is out, so that it doesn't cover anybody's feet.
    float Lifts = 0;
    Ref<Image> Portrait, Health, Shield;
    Ref<Text> Name;
    Ref<Rect> Slip;  // the strip that slides out below the panel
    // `Steel`: bar of the lid's health; `Chipped`: shows for a moment how much of it a hit has taken.
    Ref<Image> Steel, Chipped;
    std::vector<Ref<Rect>> Tears;  // marks in the health bar, one for each possible spell card
    Ref<GlassLid> Lid;
    std::span<const BossLook> Looks;
    std::string_view Pose;  // name of the part of the boss that leans when he strikes; the lid leans with it

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    // Bosses with code of their own call it in each frame of a fight until they have no health left. The
    // display finds bosses of the monsters' table by itself.
    static void Tell(BossFight fight);
    static void CrackLid(Vec2 place, float part);  // something but a blow hits the lid there
    static const BossFight* Shown();               // null before the hero can fight, and after the fight

private:
    const Monster* Boss() const;
    const BossLook& LookOf(std::string_view key) const;
    std::optional<BossFight> TakeFight();
    void Introduce(const BossFight& fight);
    void Draw(const BossFight& fight, float dt);
    void Advise(const BossFight& fight, float dt);
    std::string_view WhatHelps(const BossFight& fight, float dt);
    // Returns true if one more hit would break the lid, and the hero has to make it, because poison and his
    // allies haven't done so in a while.
    bool WaitsForHero() const { return _lacksBlow > 1.2f; }

    std::optional<BossFight> _told;
    BossFight _shown;  // the fight a frame ago
    bool _fights = false;
    float _out = 0;  // how far the strip is out, 0 to 1
    // Seconds for which the advice is still visible; seconds for which one more hit has been enough.
    float _reads = 0, _lacksBlow = 0;
    std::string_view _advice;
};

}  // namespace pellorin
