#pragma once

#include <optional>
#include <vector>

#include "dangers.h"
#include "hands.h"
#include "host/base/math.h"

namespace player {

// Plays the hero like a player who has met this foe a few times: he looks almost a second ahead, sees
// bullets, and remembers where each clip strikes. He goes to the safest place from which his weapon reaches
// the foe. New dangers he notices a moment late.
class Swordsman {
public:
    static constexpr float kDecisionInterval = 0.1f;  // seconds from one `Think` to the next
    static constexpr float kReach = 0.75f;            // of a blade, in units

    std::optional<host::Vec2> Place;  // the place that the hero defends; without one he goes to the foe

    void Think(const pellorin::Monster& foe);
    // Keeps walking from one `Think` to the next, which may have turned the hero to the foe for a moment.
    void GoOn() const;

private:
    float Eagerness(const pellorin::Monster& foe);
    void Strike(const host::Area& body, host::Vec2 here, bool free);

    std::vector<Danger> _dangers;
    int _way = 0;  // the direction in which the hero walks
    Legs _legs;
    float _health = 0, _hurt = 0;  // the foe's health, and when it last changed
    bool _struck = false;          // the attack key must be released before it counts again
};

// Returns how far a swimmer rises in that time, and reduces `speed` to what is left of it then: water slows
// each stroke, until the swimmer sinks again.
float RiseOfSwimmer(float& speed, float seconds);

// How far the hero can go to each side: up to the walls, or to the screen's edges if the camera is fixed.
struct Standing {
    float Left, Right;
};
Standing Walls(host::Vec2 at);
// Where the monster can be struck.
host::Area BodyOf(const pellorin::Monster& monster);

}  // namespace player
