#include "monsters/behind_hero.h"

#include "host/scene/object.h"
#include "monsters/targets.h"

namespace pellorin {

void BehindHero::LateUpdate(float) {
    constexpr host::Color kShade{0.52f, 0.5f, 0.64f, 1};
    constexpr float kFull = 0.6f, kNone = 1;  // units from him
    const float away = (Owner().Position().XY() - HeroPlace()).Length();
    Tint = Lerp(kShade, {}, (away - kFull) / (kNone - kFull));
}

}  // namespace pellorin
