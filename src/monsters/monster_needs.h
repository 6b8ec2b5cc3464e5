#pragma once

#include <string>
#include <string_view>
#include <vector>

// The clips and parts that the body of a monster must have for the data of its kind. Each class that looks
// for a clip or a part also adds it here, in `AddNeeds`. The code that creates the bodies, and the code that
// checks them, use the whole list.
namespace pellorin {

class AttackData2;
class BulletEmitter2;
class Fx;
class MonsterData2;

// The purpose of a part.
enum class BodyUse {
    // --- Below the animated object ---
    Callback,  // clips switch it on when the blow lands: a callback runs
    HitBox,    // like `Callback`, with a collider that hits
    Muzzle,    // like `Callback`; shots start there
    Arrival,   // switched on before the attack's warning: the monster has moved elsewhere
    Aim,       // during the warning: something follows the hero
    Leap,      // switched on with the blow: the monster jumps, and hits as it lands
    Halfway,   // switched on in the middle of the blow
    Farewell,  // switched on last: the monster disappears
    Limb,      // always on: a part that is turned, or holds other parts
    Arm,       // a limb of two bones that reach for something (Ik)
    Sparks,    // always on: particles that play and stop
    Spike,     // a collider that hurts by touch
    Sensor,    // a collider: hits on it are noticed

    // --- Below "Prefab" ---
    Range,   // a collider: an attack begins while a target is in it
    Bullet,  // a sprite, of which there are many
    Effect,  // an effect; hits if it has a collider
    // A part of an effect that is on from the beginning; the effect's clip switches it off and on again.
    Spawn,
    Link,       // a piece of a chain
    Beam,       // a sprite that is stretched between its children "Head" and "End"
    Bomb,       // its clip switches "OnFireCollider" on, and then "[Explode]"
    Particles,  // particles that burst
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
        std::string Clip;      // the clip that switches the part on; may be empty
        bool Strikes = false;  // true for an effect or a link that hits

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
    // The clips that were begun and not yet ended; one may be inside another.
    std::vector<std::string> _clips;
};

}  // namespace pellorin
