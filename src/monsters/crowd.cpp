#include "monsters/crowd.h"

#include <algorithm>

#include "combat/defensive.h"
#include "framework/game_side.h"
#include "monsters/monster.h"
#include "monsters/monster_list.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

// Returns the offset that moves a monster away from another monster, or from the hero. `between` is the
// vector from that other figure to this monster. `order` is above 0 if this monster's place in the formation
// is to the right of the other's place. If both are at exactly the same point, the monster moves in the
// direction `aside`.
Vec2 AwayFrom(Vec2 between, float order, float width, float aside) {
    constexpr float kPushPerUnit = 3;  // units per second for each unit by which the distance is too small
    const float missing = width - between.Length();
    const bool passes = between.x * order < 0;  // the monster is passing the other one: don't push it back
    if (missing <= 0 || passes) {
        return {};
    }
    return (between == Vec2{} ? Vec2{aside, 0} : between.Normalized()) * (missing * kPushPerUnit);
}

}  // namespace

Vec2 AwayFromOthers(const Monster& monster) {
    if (!monster.SpellCards.empty()) {
        return {};
    }
    const float width = monster.Defensive->Bounds().Size().x;
    const Vec2 place = monster.WorldPosition(), goal = monster.MonsterFormationUnit.MovingTarget;
    Vec2 away;
    for (const Ref<Monster>& each : MonsterList::Instance()) {
        const Monster* other = each.Get();
        if (other && other != &monster && !other->IsDead() &&
            other->isHeroFaction() == monster.isHeroFaction()) {
            // Other monsters keep away from a boss's whole body. Otherwise the player couldn't tell whose
            // blow is coming.
            const float wide = other->SpellCards.empty() ? width : other->Defensive->Bounds().Size().x;
            away +=
                AwayFrom(place - other->WorldPosition(), goal.x - other->MonsterFormationUnit.MovingTarget.x,
                         (width + wide) / 2, monster.Index < other->Index ? -1.0f : 1.0f);
        }
    }
    return away;
}

Vec2 AwayFromHero(const Monster& monster) {
    const bool waits = monster.MonsterFormationUnit.Offset == Vec2{} && monster.MonsterData.Spikes.empty();
    if (!waits || !IHero::Instance || monster.isHeroFaction() || !monster.SpellCards.empty()) {
        return {};
    }
    const Vec2 hero = HeroPlace();
    return AwayFrom(monster.WorldPosition() - hero, monster.MonsterFormationUnit.MovingTarget.x - hero.x,
                    monster.Defensive->Bounds().Size().x, 1);
}

float SpeedFactorInCrowd(float ahead) {
    constexpr float kMaxSpeedChange = 0.5f;
    return 1 + std::clamp(ahead, -kMaxSpeedChange, kMaxSpeedChange);
}

}  // namespace pellorin
