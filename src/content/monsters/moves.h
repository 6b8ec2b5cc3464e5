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

// Below the animated object: flights turn the outermost, the figure rises in the third, clips move the last.
inline constexpr std::string_view kLook = "MainSprite/Look", kStage = "MainSprite/Look/Stage",
                                  kPose = "MainSprite/Look/Stage/Pose";

// An attacker is drawn before the other monsters, a boss's lid before him, and the hero before all but what a
// hand swings at him.
inline constexpr int kFigureOrder = 2;

// Beside the parts that a record names, a body has these: the glow of a muzzle, and the sound of a sign.
std::string GlowOf(std::string_view muzzle);
std::string_view WarningOf(const AttackParts& parts);

// The part that a walking monster carries before itself: it only hurts while the monster walks.
inline constexpr std::string_view kLevelled = "MovingAttack";

// A ball's spikes, what it hurts with while they are out, and what is heard before.
inline constexpr std::string_view kSpikes = "MainSprite/Look/Stage/Pose/Spikes", kBristles = "Spike",
                                  kWarnsOfSpikes = "Warn_Melee";
inline constexpr float kDrawnIn = 0.6f;  // their size at rest

// Whenever a figure appears, it is put up like those in a book that opens. Most bosses stand there already,
// for the talk before the fight: they only give a start.
const host::AnimatorPlan* RisesUp(bool isBoss);

// The clips of a monster, whose figure looks left.
class MonsterMoves {
public:
    static constexpr float kRun = 0.5f;  // seconds for which an attack carries it along

    MonsterMoves(const MonsterLook& look, std::span<const struct FigurePart> parts);

    const host::Clip* Idle() const;
    const host::Clip* Move(bool levels) const;
    const host::Clip* Jump(bool inAir) const;
    const host::Clip* TurnAround() const;
    const host::Clip* Die(const std::vector<std::string>& spikes) const;  // which hurt nobody any more
    const host::Clip* Feint() const;                                      // while it is stunned
    const host::Clip* Attack(std::string_view name, const AttackParts& parts) const;
    const host::Clip* SpellBreak() const;
    // Any other clip that a record names.
    const host::Clip* Other(std::string_view name, const AttackParts& parts) const;

    Gesture GestureFor(const AttackParts& parts) const;
    // Puts the figure below an animated object into a pose at once, to be measured.
    void Take(host::Object& animated, const Pose& pose) const;
    const std::vector<std::string>& Tools() const { return _tools; }  // paths

private:
    const host::Clip* Keep(host::Clip clip) const;
    AttackParts SwitchTimed(host::Clip& clip, AttackParts parts) const;
    void Sway(host::Clip& clip, float seconds, float strength) const;
    void Beat(host::Clip& clip, float seconds, float stroke) const;  // its wings
    void Walk(host::Clip& clip, float step) const;
    void Hop(host::Clip& clip, float step) const;

    const std::vector<std::string>& Swung() const;

    const MonsterLook& _look;
    const std::vector<PosedPart> _posed;  // of a boss
    float _middle;                        // of its body, above its feet, in points
    float _falls;                         // degrees, until it lies
    host::Vec2 _lies, _scrap;             // once it has fallen over; where nothing but a puff is left of it
    bool _trails;                         // links of its body, which would stay behind if it lunged
    std::string _held;                    // the path of what is in its hand; empty: nothing
    host::Vec2 _hand;                     // where that is, in points
    std::vector<std::string> _loads;      // what it throws
    std::vector<std::string> _ground;     // what lies level, however the figure turns
    std::vector<std::string> _legs, _wings, _loose, _tools;  // paths of what moves by itself
};

}  // namespace content
