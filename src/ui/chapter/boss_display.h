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

// Additional data about how the display shows a boss from the table of monsters.
struct BossLook {
    std::string_view Key, Portrait;  // the boss's key in the table of monsters; the name of his portrait
    Area BodyMargin{};               // units by which the boss is larger than his hit box
    Rounds Bodies{};  // how many bodies the boss uses one after the other, and how many are still to come
    // may correct the calculated `fight`
    void (*CorrectFight)(const Monster& boss, BossFight& fight) = nullptr;
    std::array<std::string_view, 3> Tricks{};  // advice for each card: how to damage its lid without blows
    // The glass lid over this boss, and the cracks in it: names of pictures in `boss/lid`.
    std::string_view Lid = "dome", Cracks = "web";
};

// Shows the fight with a boss: his portrait, his name, and a single health bar for the whole fight, which is
// only empty when he is beaten. A strip below it shows for how long his spell card can't be broken. While a
// glass lid protects him, a steel bar with the lid's health covers his own. The display also tells the player
// what helps at the moment. Part of the battle's scene.
class BossDisplay : public Component {
public:
    static constexpr size_t kMostCards = 6;

    Ref<Object> Card;  // the whole panel
    Vec2 Place;        // position of the panel in points
    // Points by which the panel moves up while the strip is visible, so that the strip doesn't cover
    // anybody's feet.
    float RisesByWithStrip = 0;
    Ref<Image> Portrait, Health, Shield;
    Ref<Text> Name;
    Ref<Rect> Slip;  // the strip that slides out below the panel
    // `Steel` shows the lid's health. `Chipped` shows for a moment how much the lid has lost by a hit.
    Ref<Image> Steel, Chipped;
    std::vector<Ref<Rect>> Tears;  // marks in the health bar, one for each possible spell card
    Ref<GlassLid> Lid;
    std::span<const BossLook> Looks;
    // the part of the boss's body that leans when he strikes; the lid leans in the same way
    std::string_view Pose;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    // Reports the present state of a fight. Only bosses with their own code need this. They call it in each
    // frame until they have no health left. The display itself finds the bosses that are in the table of
    // monsters.
    static void ReportFight(BossFight fight);
    // Call this when something other than a blow hits the boss's glass lid at `place`. The lid loses the
    // fraction `part` of its health.
    static void CrackLid(Vec2 place, float part);
    static const BossFight* Shown();  // null before the hero can fight, and after the fight

private:
    const Monster* Boss() const;
    const BossLook& LookOf(std::string_view key) const;
    std::optional<BossFight> FightToShow();
    void Introduce(const BossFight& fight);
    void HideLossUntilHit(BossFight& fight);
    void Draw(const BossFight& fight, float dt);
    void ShowAdvice(const BossFight& fight, float dt);
    std::string_view ChooseAdvice(const BossFight& fight, float dt);
    // Returns true if only one more hit by the hero himself is needed to break the boss's glass lid. Waits a
    // moment before it returns true, because the lid may also break without the hero.
    bool WaitsForHero() const { return _timeWaitingForLastHit > 1.2f; }

    std::optional<BossFight> _told;
    BossFight _shown;  // the state of the fight in the last frame
    bool _isFightOn = false;
    bool _isCracked = false;  // whether something other than a blow has hit the lid since the last frame
    float _slipProgress = 0;  // how far `Slip` has slid out, from 0 to 1
    // Seconds until the advice disappears, and seconds for which a single hit has been enough to break the
    // lid.
    float _readingTimeLeft = 0, _timeWaitingForLastHit = 0;
    std::string_view _advice;
};

}  // namespace pellorin
