#include "monsters/fight_bounds.h"

#include <algorithm>
#include <limits>

#include "host/drawing/camera.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "monsters/monster.h"
#include "older_bosses/fight_room.h"
#include "scene/battle_area.h"
#include "scene/camera_tunnels.h"

namespace pellorin {

void KeepWithin(Monster& monster, const Area& fight) {
    // How far a monster is moved in one physics step, in units. The steps are small, so that it doesn't jump
    // back into the area.
    constexpr float kMaxStep = 0.2f;
    const Ref<Collider>& receiver = monster.DamageReciever;
    if (monster.rigid2D->Kind == BodyKind::Kinematic || !receiver || !receiver->IsActive()) {
        return;
    }
    const Area body = receiver->Bounds();
    const float right = std::max(fight.min.x - body.min.x, 0.0f) + std::min(fight.max.x - body.max.x, 0.0f),
                up = std::min(fight.max.y - body.max.y, 0.0f);
    if (right != 0 || up < 0) {
        monster.SetWorldPosition(monster.WorldPosition() +
                                 Vec2{std::clamp(right, -kMaxStep, kMaxStep), std::max(up, -kMaxStep)});
    }
    if (up < 0) {
        monster.SetVelocity({monster.Velocity().x, std::min(monster.Velocity().y, 0.0f)});
    }
}

void StayInArena(Monster& monster) {
    const Camera* camera = Camera::Main();
    if ((DetainCamera::IsHeroLockedIn() || quastel::FightRoom::IsFightOn()) && camera &&
        (monster.isHeroFaction() || BattleArea::InRange(monster.WorldPosition()))) {
        constexpr float kHeadMargin = 0.6f,
                        // In units; a boss's head and coat are larger than the area in which the boss can be
                        // hit.
            kCoatMargin = 0.3f;
        const bool isBoss =
            // only bosses are moved down: other monsters come down by themselves, or live on the ceiling
            !monster.SpellCards.empty();
        const float top =
            isBoss ? camera->VisibleArea().max.y - kHeadMargin : std::numeric_limits<float>::infinity();
        const float aside = isBoss ? kCoatMargin : 0;
        KeepWithin(monster, {BattleArea::DownLeft + Vec2{aside, 0}, {BattleArea::UpRight.x - aside, top}});
    }
}

}  // namespace pellorin
