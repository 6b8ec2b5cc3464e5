#pragma once

#include <string>
#include <string_view>
#include <vector>

// The clips and parts that the body of a monster must have so that its record can be used. Everything in a
// record that looks for one also names it here; the code that makes the bodies, and the code that checks
// them, ask for the whole list.
namespace pellorin {

class AttackData2;
class BulletEmitter2;
class Fx;
class MonsterData2;

// The purpose of a part.
enum class BodyUse {
    // --- Below the animated object ---
    Callback,  // clips switch it on with the blow: something happens
    HitBox,    // the same, with a collider: it strikes
    Muzzle,    // the same: shots leave there
    Arrival,   // before the attack's sign: the monster has moved elsewhere
    Aim,       // during the sign: something follows the hero
    Leap,      // with the blow: the monster jumps, and strikes as it comes down
    Halfway,   // in the middle of the blow
    Farewell,  // last of all: the monster disappears
    Limb,      // always there: it is turned, or holds others
    Arm,       // a limb of two bones that reach for something (Ik)
    Sparks,    // always there: particles that play and stop
    Spike,     // a collider: its touch hurts
    Sensor,    // a collider: hits on it are noticed

    // --- Below "Prefab" ---
    Range,      // a collider: an attack begins while somebody is in it
    Bullet,     // a picture, of which there are many
    Effect,     // shown once at a time; strikes if it has a collider
    Spawn,      // a part of an effect: on from the beginning, its clip switches it off and on again
    Link,       // a piece of a chain
    Beam,       // a picture with "Head" and "End", which are drawn apart
    Bomb,       // its clip switches "OnFireCollider" on, and then "[Explode]"
    Particles,  // burst
    Point,      // only its position is used
    Rig,        // the objects that a spell card brings into the room
};
constexpr bool IsBelowAnimator(BodyUse use) {
    return use <= BodyUse::Sensor;
}

class MonsterNeeds {
public:
    struct Part {
        std::string Path;
        BodyUse Use;
        std::string Clip;      // the clip that switches it on; empty if none has to
        bool Strikes = false;  // whether an effect or a link strikes

        bool operator==(const Part&) const = default;
    };

    std::vector<std::string> Clips;  // without duplicates, like the other lists
    std::vector<Part> Parts;
    std::vector<const MonsterData2*> Summoned;  // the stage needs their bodies, too

    void AddClip(std::string_view name);
    void Add(BodyUse use, std::string_view path, bool strikes = false);
    void Add(const Fx& effect);
    void Add(const AttackData2& attack);      // the effects of its hits
    void Add(const BulletEmitter2& emitter);  // bullets and how they end
    void AddSummoned(const MonsterData2& minion);

    // Parts below the animated object that are added from now on belong to this clip.
    void BeginClip(std::string_view name);
    void EndClip() { _clips.pop_back(); }

private:
    std::vector<std::string> _clips;  // the open clips, one within another
};

}  // namespace pellorin
