#pragma once

#include <optional>
#include <vector>

#include "dangers.h"
#include "hands.h"
#include "host/base/math.h"

namespace player {

// Plays the hero like somebody who has met this foe a few times: he looks almost a second ahead, sees what
// flies, and remembers where each clip strikes. He goes where least of it will be, as near to the foe as his
// weapon needs. New things he notices a moment late.
class Swordsman {
public:
    static constexpr float kDecides = 0.1f;  // seconds between two thoughts
    static constexpr float kReach = 0.75f;   // units, of a blade

    std::optional<host::Vec2> Place;  // the place that the hero holds; if none, he goes to the foe

    void Think(const pellorin::Monster& foe);
    // Walks on between two thoughts. `Think` may have turned the hero to the foe for a moment.
    void GoOn() const;

private:
    float Eagerness(const pellorin::Monster& foe);
    void Strike(const host::Area& body, host::Vec2 here, bool free);

    std::vector<Danger> _dangers;
    int _way = 0;  // the direction in which the hero walks
    Legs _legs;
    float _health = 0, _hurt = 0;  // the foe's, and when that has changed
    bool _struck = false;          // a key has to be let go before it counts again
};

// How far a swimmer rises at that speed in such a time, and what is left of the speed then: water slows each
// stroke, until he sinks again.
float RiseOfSwimmer(float& speed, float seconds);

// How far the hero can go from there: up to the walls, or to the picture's edges if the camera stands still.
struct Standing {
    float Left, Right;
};
Standing Walls(host::Vec2 at);
// Where the monster can be struck.
host::Area BodyOf(const pellorin::Monster& monster);

}  // namespace player
