#pragma once

#include <array>

#include "framework/names.h"
#include "host/drawing/sprite.h"
#include "stages/final_boss/records.h"

namespace pellorin::final_boss {

// The icon of a dish or a weapon that the hero loses. It bursts away from him, comes to rest, and flies off
// with a trail of pale copies. The arena updates it until it has arrived, and then destroys it.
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
    float _startingDuration;    // seconds for which the icon drifts away
    float _counter = 0;         // seconds until the next copy
    size_t _index = 0;          // of the copy that was placed last
    Ref<Object> _group, _root;  // the parent of all sprites, and the icon that flies ahead
    std::array<Ref<Sprite>, kPostImageCount> _postImages;
};

}  // namespace pellorin::final_boss
