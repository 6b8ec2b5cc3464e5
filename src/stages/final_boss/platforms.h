#pragma once

#include <memory>
#include <vector>

#include "framework/names.h"
#include "scene/timeline.h"

namespace pellorin::final_boss {

// The platforms in the shaft. They fall past the hero, and then appear again at the top. The shaft owns them
// and moves them in each frame.
class FallingPlatforms {
public:
    void Make();
    void Clear();
    void Update(float dt, float speed);
    // Returns a step for a script that waits for `seconds`. During this time a platform appears under the
    // hero, lifts him above the panel with the dialogue, and carries him away from `shown`, the area that the
    // script wants to show.
    std::shared_ptr<WaitForOr> LiftHero(const Area& shown, float seconds);

private:
    struct Platform {
        Ref<Object> Root;
        Vec2 Position, Velocity;
        bool FallsOnce = false;
    };

    void Add(Object& root, Vec2 place, float speed, bool once = false);
    Vec2 RandomPlaceAbove() const;
    Platform& BelowHero();
    static float Beside(const Area& shown, float x);
    static Vec2 GoalOfLift(const Area& shown);
    static bool Lift(Platform& platform, Vec2 goal);

    std::vector<Platform> _all;
    Vec2 _topLeft, _topRight;  // platforms appear again between these two corners
    float _bottom = 0;
};

}  // namespace pellorin::final_boss
