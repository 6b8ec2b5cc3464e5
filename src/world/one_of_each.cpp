#include "world/one_of_each.h"

#include <algorithm>
#include <limits>

#include "framework/game_side.h"
#include "host/scene/object.h"

namespace redev::quastel {

void OneOfEach::LateUpdate(float dt) {
    constexpr float kBetweenLooks = 0.1f;  // seconds
    _untilLook -= dt;
    if (_untilLook > 0 || !IHero::Instance) {
        return;
    }
    _untilLook = kBetweenLooks;
    const Vec2 hero = IHero::Instance->WorldPosition();
    float least = std::numeric_limits<float>::max();
    Sprite* nearest = nullptr;
    const bool acts = std::ranges::any_of(
        InStory, [](const Ref<Sprite>& actor) { return actor && actor->Owner().IsActive(); });
    for (const Ref<Sprite>& figure : Figures) {
        if (!acts && figure && figure->Owner().IsActive()) {
            const float away = (figure->Owner().Position().XY() - hero).LengthSquared();
            if (away < least) {
                least = away;
                nearest = figure.Get();
            }
        }
    }
    for (const Ref<Sprite>& figure : Figures) {
        if (figure) {
            figure->SetEnabled(figure.Get() == nearest);
        }
    }
}

}  // namespace redev::quastel
