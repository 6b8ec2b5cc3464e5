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

// Paths relative to the animated object. MainSprite turns in the direction of some dashes, Stage opens like a
// pop-up book when the figure appears, and clips move Pose.
inline constexpr std::string_view kLook = "MainSprite/Look", kStage = "MainSprite/Look/Stage",
                                  kPose = "MainSprite/Look/Stage/Pose";

// Drawing order of the figures. An attacking monster is in front of other monsters, and a boss's glass lid is
// in front of the boss. The hero is in front of everything except a tool that strikes at him.
inline constexpr int kFigureOrder = 2;
inline constexpr int kBossOrder = kFigureOrder - 1;  // behind all helpers, even while the boss strikes

// Return the names of parts that a monster has in addition to those in its data: the glow of a muzzle, and
// the sound of a warning.
std::string GlowNameOf(std::string_view muzzle);
std::string_view WarningSoundOf(const AttackParts& parts);

// The part that a monster holds in front of itself while it walks. The part only hurts while the monster
// walks.
inline constexpr std::string_view kLevelled = "MovingAttack";

// Parts of a ball with spikes: the spikes, the hit box that is on while they are out, and the sound of the
// warning.
inline constexpr std::string_view kSpikes = "MainSprite/Look/Stage/Pose/Spikes", kBristles = "Spike",
                                  kWarnsOfSpikes = "Warn_Melee";
// size of the spikes while they are inside, as a fraction of their full size
inline constexpr float kDrawnInScale = 0.6f;

// Returns the animation of a figure that appears: it opens like a pop-up book. Most bosses already stand
// there during the talk before the fight, so they only bounce once.
const host::AnimatorPlan* AppearingAnimation(bool isBoss);

// Makes the clips of a monster. Its figure faces left.
class MonsterMoves {
public:
    static constexpr float kRunTime = 0.5f;  // seconds for which a monster moves during an attack

    MonsterMoves(const MonsterLook& look, std::span<const struct FigurePart> parts, bool isBoss);

    const host::Clip* Idle() const;
    const host::Clip* Move(bool levels) const;
    const host::Clip* Jump(bool inAir) const;
    const host::Clip* TurnAround() const;
    const host::Clip* Die(const std::vector<std::string>& spikes) const;  // also switches `spikes` off
    const host::Clip* Feint() const;  // plays while the monster is stunned
    const host::Clip* Attack(std::string_view name, const AttackParts& parts) const;
    const host::Clip* SpellBreak() const;
    // Returns the clip that plays when something hits the figure from the front. `Gestures` adds its
    // movements to those of the current clip. The paths in the clip begin below `kLook`.
    const host::Clip* Flinch(std::span<const FigurePart> parts) const;
    // Returns the clip for a name that is neither "Idle" nor an attack.
    const host::Clip* Other(std::string_view name, const AttackParts& parts) const;

    Gesture GestureFor(const AttackParts& parts) const;
    // Moves the figure of an animated object into a pose at once, so that the caller can measure the figure.
    void ApplyPose(host::Object& animated, const Pose& pose) const;
    const std::vector<std::string>& Tools() const { return _tools; }  // paths of the tool and its parts

private:
    const host::Clip* Keep(host::Clip clip) const;
    AttackParts SwitchTimed(host::Clip& clip, AttackParts parts) const;
    void Sway(host::Clip& clip, float seconds, float strength) const;
    // adds the beating of the wings to the clip
    void Beat(host::Clip& clip, float seconds, float stroke) const;
    void Walk(host::Clip& clip, float step) const;
    void Hop(host::Clip& clip, float step) const;

    const std::vector<std::string>& Swung() const;

    const MonsterLook& _look;
    const bool _isBoss;
    const std::vector<PosedPart> _posed;  // parts that have their own poses; most of them belong to bosses
    float _middle;                        // height of the body's middle above the feet, in points
    float _width;                         // of the figure, in units
    float _fallAngle;                     // degrees by which a dying monster turns when it falls
    // In units: position of the body after its fall, and position of the crumpled paper into which it then
    // turns.
    host::Vec2 _fallenPlace, _scrap;
    // true: a chain of links follows the body; then the body makes no sudden moves, because the links would
    // stay behind
    bool _trails;
    std::string _held;                 // path of the tool in the monster's hand; empty: no tool
    host::Vec2 _hand;                  // usual local position of this tool, in points
    std::vector<std::string> _loads;   // paths of the things that the monster throws
    std::vector<std::string> _ground;  // paths of the parts that stay horizontal when the figure turns
    // paths of parts that have movements of their own
    std::vector<std::string> _legs, _wings, _loose, _tools;
};

}  // namespace content
