#pragma once

#include <string>
#include <string_view>
#include <vector>

// The clips and parts that the body of a monster must have. Each class that looks for a clip or a part also
// adds it here, in `AddNeeds`. The list is used to create the bodies and to check them.
namespace pellorin {

class AttackData2;
class BulletEmitter2;
class Fx;
class MonsterData2;

// What a part of the body is used for.
enum class BodyUse {
    // --- Below the animated object ---
    Callback,  // switched on at the moment of a blow; this calls a callback
    HitBox,    // like `Callback`, with a collider that hits others
    Muzzle,    // like `Callback`; shots begin there
    Arrival,   // switched on before the attack's warning, when the monster has moved elsewhere
    Aim,       // switched on during the warning, while the monster aims at the hero
    Leap,      // switched on at the moment of the blow: the monster jumps, and hits when it lands
    Halfway,   // switched on in the middle of the blow
    Farewell,  // switched on last, when the monster disappears
    Limb,      // always on; a part that turns or holds other parts
    Arm,       // a limb with two bones that reaches for something (see Ik)
    Sparks,    // always on; particles that start and stop
    Spike,     // a collider that hurts when it is touched
    Sensor,    // a collider that notices hits

    // --- Below "Prefab" ---
    Range,   // a collider; an attack begins while a target is in it
    Bullet,  // a sprite that is copied many times
    Effect,  // an effect; it hits others if it has a collider
    // A part of an effect that is on from the beginning. The effect's clip switches it off and on again.
    Spawn,
    Link,       // a part of a chain
    Beam,       // a sprite that is stretched between its children "Head" and "End"
    Bomb,       // a bomb; its clip switches on "OnFireCollider", then "[Explode]"
    Particles,  // a single burst of particles
    Point,      // only the position is used
    Rig,        // objects that a spell card adds to the room
};
constexpr bool IsBelowAnimator(BodyUse use) {
    return use <= BodyUse::Sensor;
}

class MonsterNeeds {
public:
    struct Part {
        std::string Path;
        BodyUse Use;
        std::string Clip;      // the clip that switches the part on, or empty
        bool Strikes = false;  // true: this effect or chain part hits others

        bool operator==(const Part&) const = default;
    };

    std::vector<std::string> Clips;  // without duplicates, like the other lists
    std::vector<Part> Parts;
    std::vector<const MonsterData2*> Summoned;  // kinds whose bodies the stage needs, too

    void AddClip(std::string_view name);
    void Add(BodyUse use, std::string_view path, bool strikes = false);
    void Add(const Fx& effect);
    void Add(const AttackData2& attack);      // adds the effects of the attack's hits
    void Add(const BulletEmitter2& emitter);  // adds the bullets, and the effects that show their end
    void AddSummoned(const MonsterData2& minion);

    // From now on, parts of the animated object that are added belong to this clip.
    void BeginClip(std::string_view name);
    void EndClip() { _clips.pop_back(); }

private:
    // The clips that have begun and not ended yet. One may be inside another.
    std::vector<std::string> _clips;
};

}  // namespace pellorin
