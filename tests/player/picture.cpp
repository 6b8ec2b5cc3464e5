/*
 * Measures how well the hero and his boss fit into the camera's view and reports it as the state
 * section "picture". WhoIsSeen gathers the hero's sprites with BoundsOf, takes the boss's collider
 * from BodyOfBoss, and passes both areas to Inside. The section stays empty as long as there is no
 * hero to be seen.
 */
#include "picture.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "combat/defensive.h"
#include "hero/hero_manager.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "older_bosses/grill_king.h"
#include "older_bosses/vine_golem.h"
#include "older_bosses/wancai.h"
#include "state.h"

namespace player {
namespace {

using host::Area;
using host::Json;
using pellorin::Monster;
using redev::quastel::HeroManager;

// The smallest of the four gaps counts. In a view from (0, 0) to (16, 9), a figure from (1, 3) to
// (2, 5) has gaps of 1, 3, 14 and 4, so the result is 1.
float Inside(const Area& figure) {
    const Area seen = host::Camera::Main()->VisibleArea();
    return std::min({figure.min.x - seen.min.x, figure.min.y - seen.min.y, seen.max.x - figure.max.x,
                     seen.max.y - figure.max.y});
}

}  // namespace

const host::Collider* BodyOfBoss() {
    const Monster* boss = Monster::FightingBoss();
    for (const host::Ref<Monster>& foe : Monster::monsters) {
        // A boss with spell cards is never replaced. Otherwise the living foe with the highest
        // maximum health wins, and of equals the first.
        if (foe && !foe->IsDead() && !foe->isHeroFaction() &&
            (!boss || (boss->SpellCards.empty() &&
                       foe->Defensive->CurrentHealth.max > boss->Defensive->CurrentHealth.max))) {
            boss = foe.Get();
        }
    }
    if (boss) {
        return boss->DamageReciever.Get();
    }
    using namespace redev::quastel;
    if (const auto* golem = host::FindFirst<vinegolem::BossVineGolem>();
        golem && golem->Enabled() && !golem->Defeated) {
        return golem->Collider();
    }
    if (const auto* king = host::FindFirst<BossGrill>()) {
        return king->Collider();
    }
    const auto* hound = host::FindFirst<BossWanCai>();
    return hound && hound->WanCaiState == WanCaiState::Battle ? hound->Owner().Get<Defensive>()->OwnCollider()
                                                              : nullptr;
}

namespace {

const StateSection kPicture("picture", [] {
    const std::optional<InPicture> seen = WhoIsSeen();
    if (!seen) {
        return Json();
    }
    Json state;
    state.Add("hero", seen->Hero);
    if (seen->Boss) {
        state.Add("boss", *seen->Boss);
    }
    return state;
});

}  // namespace

Area BoundsOf(const host::Object& figure) {
    std::vector<host::Sprite*> parts;
    figure.CollectBelow(parts);
    Area all = parts.front()->Bounds();
    for (const host::Sprite* part : parts) {
        const Area own = part->Bounds();
        all = {{std::min(all.min.x, own.min.x), std::min(all.min.y, own.min.y)},
               {std::max(all.max.x, own.max.x), std::max(all.max.y, own.max.y)}};
    }
    return all;
}

std::optional<InPicture> WhoIsSeen() {
    const HeroManager* hero = HeroManager::Instance.Get();
    // The camera is checked here because Inside uses it unchecked.
    if (!hero || !hero->Figure() || !hero->Figure()->IsActive() || !host::Camera::Main()) {
        return {};
    }
    InPicture seen{.Hero = Inside(BoundsOf(*hero->Figure()->Find("Figure")))};
    if (const host::Collider* boss = BodyOfBoss()) {
        seen.Boss = Inside(boss->Bounds());
    }
    return seen;
}

}  // namespace player
