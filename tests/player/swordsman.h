#pragma once

#include <optional>
#include <vector>

#include "dangers.h"
#include "hands.h"
#include "host/base/math.h"

namespace player {

// How somebody fights a foe whom he has met a few times: he looks half a second ahead, sees what flies and
// remembers where each clip strikes, and goes where least of it will be, as near to the foe as his weapon
// needs. He needs a moment to notice what is new.
class Swordsman {
public:
    static constexpr float kDecides = 0.1f;  // seconds between two thoughts
    static constexpr float kReach = 0.75f;   // units, of a blade

    std::optional<host::Vec2> Place;  // that he holds; else he goes where he reaches the foe

    void Think(const pellorin::Monster& foe);
    // Between two thoughts. To turn takes a moment; then he goes where he wants to.
    void GoOn() const;

private:
    float Eagerness(const pellorin::Monster& foe);
    void Strike(const host::Area& body, host::Vec2 here, bool free);

    std::vector<Danger> _dangers;
    int _way = 0;  // of his feet
    Legs _legs;
    float _health = 0, _hurt = 0;  // of whom he strikes, and when that has changed
    bool _struck = false;          // a key has to be let go before it counts again
};

// How far that speed lifts him under water in such a time, and what is left of it then: water slows each
// stroke, until he sinks again.
float RiseOfSwimmer(float& speed, float seconds);

// How far one can go from there, up to the walls, or to the edges of the picture where it stands still.
struct Standing {
    float Left, Right;
};
Standing Walls(host::Vec2 at);
// Where one strikes it.
host::Area BodyOf(const pellorin::Monster& monster);

}  // namespace player
