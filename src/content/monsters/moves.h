#pragma once

#include <span>
#include <string>
#include <vector>

#include "content/monsters/attack_details.h"
#include "content/monsters/attacks.h"
#include "host/animation/animator_plan.h"
#include "host/animation/clip.h"
#include "host/scene/object.h"

namespace content {

// Paths below the animated object. MainSprite turns in the direction of some dashes, Stage unfolds when
// the figure appears, and clips move Pose.
inline constexpr std::string_view kLook = "MainSprite/Look", kStage = "MainSprite/Look/Stage",
                                  kPose = "MainSprite/Look/Stage/Pose";

// The figures' order of drawing. Attackers are drawn in front of other monsters, a boss's glass lid in front
// of the boss, and the hero in front of everything except a tool that is swung at him.
inline constexpr int kFigureOrder = 2;
inline constexpr int kBossOrder = kFigureOrder - 1;  // behind all helpers, even while the boss strikes

// The names of parts that a body has besides those in the monster's data: the glow of a muzzle, and the sound
// of a warning.
std::string GlowOf(std::string_view muzzle);
std::string_view WarningOf(const AttackParts& parts);

// The part that a monster holds out in front of itself while it walks. It only hurts then.
inline constexpr std::string_view kLevelled = "MovingAttack";

// Parts of a ball with spikes: the spikes, their hit box while they are out, and the sound that warns of
// them.
inline constexpr std::string_view kSpikes = "MainSprite/Look/Stage/Pose/Spikes", kBristles = "Spike",
                                  kWarnsOfSpikes = "Warn_Melee";
inline constexpr float kDrawnInScale = 0.6f;  // fraction of the spikes' full size while they are drawn in

// A figure that appears unfolds as in a pop-up book. Most bosses already stand there for the talk before the
// fight, so they only bounce once.
const host::AnimatorPlan* RisesUp(bool isBoss);

// Makes the clips of a monster, whose figure looks left.
class MonsterMoves {
public:
    static constexpr float kRunTime = 0.5f;  // seconds for which an attack moves the monster

    MonsterMoves(const MonsterLook& look, std::span<const struct FigurePart> parts, bool isBoss);

    const host::Clip* Idle() const;
    const host::Clip* Move(bool levels) const;
    const host::Clip* Jump(bool inAir) const;
    const host::Clip* TurnAround() const;
    const host::Clip* Die(const std::vector<std::string>& spikes) const;  // also switches the spikes off
    const host::Clip* Feint() const;  // plays while the monster is stunned
    const host::Clip* Attack(std::string_view name, const AttackParts& parts) const;
    const host::Clip* SpellBreak() const;
    // Returns any other clip that the monster's data names.
    const host::Clip* Other(std::string_view name, const AttackParts& parts) const;

    Gesture GestureFor(const AttackParts& parts) const;
    // Puts the figure below an animated object into a pose at once, so that it can be measured.
    void Take(host::Object& animated, const Pose& pose) const;
    const std::vector<std::string>& Tools() const { return _tools; }  // paths

private:
    const host::Clip* Keep(host::Clip clip) const;
    AttackParts SwitchTimed(host::Clip& clip, AttackParts parts) const;
    void Sway(host::Clip& clip, float seconds, float strength) const;
    void Beat(host::Clip& clip, float seconds, float stroke) const;  // moves the monster's wings
    void Walk(host::Clip& clip, float step) const;
    void Hop(host::Clip& clip, float step) const;

    const std::vector<std::string>& Swung() const;

    const MonsterLook& _look;
    const bool _isBoss;
    const std::vector<PosedPart> _posed;  // parts with poses of their own; mostly bosses have some
    float _middle;                        // height of the body's middle above the feet, in points
    float _falls;                         // degrees by which a dying monster turns as it falls over
    host::Vec2 _lies, _scrap;  // the place of the fallen body, and of the scrap of paper that is left of it
    bool _trails;              // true: the body has links, which would stay behind if it lunged
    std::string _held;         // path of the tool in the monster's hand; empty: none
    host::Vec2 _hand;          // the place of the held tool, in points
    std::vector<std::string> _loads;   // paths of the things that the monster throws
    std::vector<std::string> _ground;  // paths of parts that stay level however the figure turns
    std::vector<std::string> _legs, _wings, _loose, _tools;  // paths of parts that move by themselves
};

}  // namespace content
