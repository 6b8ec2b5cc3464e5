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
    HitBox,    // likewise, with a collider: it strikes
    Muzzle,    // likewise: shots leave there
    Arrival,   // before the attack's sign: it stands elsewhere from then on
    Aim,       // during the sign: something follows the hero
    Leap,      // with the blow: it jumps, and strikes as it comes down
    Halfway,   // in the middle of the blow
    Farewell,  // last of all: the monster is gone
    Limb,      // always there: it is turned, or holds others
    Arm,       // a limb of two bones that reach for something (Ik)
    Sparks,    // always there: particles that play and stop
    Spike,     // a collider: its touch hurts
    Sensor,    // a collider: hits on it are noticed

    // --- Below "Prefab" ---
    Range,      // a collider: an attack begins while somebody is in it
    Bullet,     // a picture, of which there are many
    Effect,     // is shown once at a time; it strikes where it has a collider
    Spawn,      // a part of an effect: on from the beginning, its clip switches it off and on again
    Link,       // a piece of a chain
    Beam,       // a picture with "Head" and "End", which are drawn apart
    Bomb,       // its clip switches "OnFireCollider" on, and then "[Explode]"
    Particles,  // burst
    Point,      // its place counts
    Rig,        // the things that a spell card brings into the room
};
constexpr bool IsBelowAnimator(BodyUse use) {
    return use <= BodyUse::Sensor;
}

class MonsterNeeds {
public:
    struct Part {
        std::string Path;
        BodyUse Use;
        std::string Clip;      // that switches it on; empty where none has to
        bool Strikes = false;  // of an effect or a link

        bool operator==(const Part&) const = default;
    };

    std::vector<std::string> Clips;  // each once, like all that follow
    std::vector<Part> Parts;
    std::vector<const MonsterData2*> Summoned;  // whose bodies the stage needs, too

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
    std::vector<std::string> _clips;  // one within another
};

}  // namespace pellorin
