#include "monsters/behind_hero.h"

#include <algorithm>

#include "host/scene/object.h"
#include "monsters/formation.h"
#include "monsters/targets.h"

namespace pellorin {

void BehindHero::LateUpdate(float) {
    constexpr host::Color kShade{0.52f, 0.5f, 0.64f, 1};
    // Distances from the hero or the enemy, in units: at the first or nearer, a friend is darkest; from the
    // second on, a friend has its normal colours.
    constexpr float kFullShadeDistance = 0.6f, kNoShadeDistance = 1;
    const MonsterFormation& formation = MonsterFormation::Instance();
    const Vec2 place = Owner().Position().XY();
    float away = (place - HeroPlace()).Length();
    if (formation.HasEnemy) {
        away = std::min(away, (place - formation.NearestMonsterPosition).Length());
    }
    Tint = Lerp(kShade, {}, (away - kFullShadeDistance) / (kNoShadeDistance - kFullShadeDistance));
}

}  // namespace pellorin
