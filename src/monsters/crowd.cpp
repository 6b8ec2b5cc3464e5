#include "monsters/crowd.h"

#include <algorithm>

#include "combat/defensive.h"
#include "monsters/monster.h"
#include "monsters/monster_list.h"

namespace pellorin {

Vec2 AwayFromOthers(const Monster& monster) {
    constexpr float kGivesWay = 3;  // times what is missing between two
    const float width = monster.SpellCards.empty() ? monster.Defensive->Bounds().Size().x : 0;
    const Vec2 place = monster.WorldPosition();
    Vec2 away;
    for (const Ref<Monster>& each : MonsterList::Instance()) {
        const Monster* other = each.Get();
        if (!other || other == &monster) {
            continue;
        }
        const Vec2 between = place - other->WorldPosition();
        const float missing = width - between.Length();
        const Vec2 order =
            monster.MonsterFormationUnit.MovingTarget - other->MonsterFormationUnit.MovingTarget;
        const bool passes = between.x * order.x < 0;  // else whoever is behind would never get round the hero
        if (missing > 0 && !passes && !other->IsDead() && other->SpellCards.empty() &&
            other->isHeroFaction() == monster.isHeroFaction()) {
            const Vec2 aside{monster.Index < other->Index ? -1.0f : 1.0f, 0};
            away += (between == Vec2{} ? aside : between.Normalized()) * (missing * kGivesWay);
        }
    }
    return away;
}

float PaceAmongOthers(float ahead) {
    constexpr float kMost = 0.5f;
    return 1 + std::clamp(ahead, -kMost, kMost);
}

}  // namespace pellorin
