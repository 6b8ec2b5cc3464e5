#pragma once

#include "framework/names.h"
#include "host/scene/object.h"

namespace pellorin {

// The field of play: a box around the camera that the battle refreshes in each fixed step. Monsters and
// bullets outside take no part in the fight. Pools put their unused objects far outside.
class BattleArea {
public:
    static constexpr Vec2 kHalfSize{4, 3};

    static inline Vec2 DownLeft = -kHalfSize, UpRight = kHalfSize;
    static inline bool IsEverywhere = false;  // true in the arena of the last fight, where nothing is outside
    Ref<Object> camera;

    void Start();  // takes the main camera, if there is one
    void FixedUpdate();

    static Vec2 OuterSpace() { return UpRight * 32534236; }
    static Vec2 GetCenter() { return {(DownLeft.x + UpRight.x) / 2, DownLeft.y + 1}; }
    static bool InRange(float x, float y) {
        return IsEverywhere || (x > DownLeft.x && x < UpRight.x && y > DownLeft.y && y < UpRight.y);
    }
    static bool InRange(Vec2 place) { return InRange(place.x, place.y); }
};

}  // namespace pellorin
