#pragma once

#include "framework/names.h"
#include "host/scene/object.h"

namespace pellorin {

// The area in which a fight takes place: a box around the camera. The battle updates it in each physics step.
// Monsters and bullets outside of it don't take part in the fight. Pools put their unused objects far away
// from it.
class BattleArea {
public:
    static constexpr Vec2 kHalfSize{4, 3};

    static inline Vec2 DownLeft = -kHalfSize, UpRight = kHalfSize;
    static inline bool IsEverywhere = false;  // true in the arena of the last fight, which has no limits
    Ref<Object> camera;

    void Start();  // uses the main camera, if there is one
    void FixedUpdate();

    static Vec2 OuterSpace() { return UpRight * 32534236; }
    static Vec2 GetCenter() { return {(DownLeft.x + UpRight.x) / 2, DownLeft.y + 1}; }
    static bool InRange(float x, float y) {
        return IsEverywhere || (x > DownLeft.x && x < UpRight.x && y > DownLeft.y && y < UpRight.y);
    }
    static bool InRange(Vec2 place) { return InRange(place.x, place.y); }
};

}  // namespace pellorin
