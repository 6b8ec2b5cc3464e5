#pragma once

#include <array>

#include "framework/names.h"
#include "host/drawing/sprite.h"
#include "stages/final_boss/records.h"

namespace pellorin::final_boss {

// The icon of a dish or weapon that the hero loses. It flies away from him, stops, and then flies to its goal
// with a trail of pale copies. The arena updates the icon until it has arrived, and then destroys it.
class LosingCuisine {
public:
    bool Active = true;

    LosingCuisine(const Picture* icon, Vec2 from, Vec2 target, const LosingCusine& data);
    ~LosingCuisine();
    LosingCuisine(const LosingCuisine&) = delete;

    void UpdateActive(float dt);
    void Update(float dt);

private:
    static constexpr size_t kPostImageCount = 20;

    void MovePostImages();

    const LosingCusine& _data;
    Vec2 _position, _targetPosition, _velocity;
    float _startingDuration;    // how many seconds the icon flies away from the hero
    float _counter = 0;         // seconds until the next copy appears in the trail
    size_t _index = 0;          // index of the newest copy
    Ref<Object> _group, _root;  // `_group` is the parent of all sprites, `_root` is the icon itself
    std::array<Ref<Sprite>, kPostImageCount> _postImages;
};

}  // namespace pellorin::final_boss
