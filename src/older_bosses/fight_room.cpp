/*
 * Narrows the camera's limits to the room of a fight and holds both fighters inside. `OnEnable`
 * stores the final area in `_fight` and widens the working corners around the present view.
 * `Update` then closes these corners step by step, and `OnDisable` puts everything back. The boss
 * is held by `_fight` from the start, but the hero by the moving corners.
 */
#include "older_bosses/fight_room.h"

#include <algorithm>

#include "framework/game_side.h"
#include "host/drawing/camera.h"
#include "host/physics/body.h"
#include "host/scene/object.h"
#include "monsters/monster.h"

namespace redev::quastel {

void FightRoom::OnEnable() {
    constexpr Vec2 kMinHalfView{5, 4};  // units
    _before = TheActive;
    CameraPrisoner::OnEnable();
    // Must be stored before the corners are widened below, because `Update` closes them to this
    // area and `OnDisable` restores them from it.
    _fight = {BottomLeft, TopRight};
    if (const host::Camera* camera = host::Camera::Main()) {
        const Vec2 middle = camera->Owner().Position().XY();
        // With the camera at x = 10 and the room's left side at 7, the view starts at 5. A left
        // side at 3 stays at 3.
        BottomLeft = {std::min(BottomLeft.x, middle.x - kMinHalfView.x),
                      std::min(BottomLeft.y, middle.y - kMinHalfView.y)};
        TopRight = {std::max(TopRight.x, middle.x + kMinHalfView.x),
                    std::max(TopRight.y, middle.y + kMinHalfView.y)};
    }
}

void FightRoom::OnDisable() {
    CameraPrisoner::OnDisable();
    BottomLeft = _fight.min;
    TopRight = _fight.max;
    // The previous limits return only if no others have taken over and if they are still active.
    if (!TheActive && _before && _before->IsActive()) {
        TheActive = _before;
    }
}

void FightRoom::Update(float dt) {
    constexpr float kClosingSpeed = 8;  // units per second
    const float step = kClosingSpeed * dt;
    // `min` and `max` stop each side exactly at its final place, even if a long frame makes the
    // step too big.
    BottomLeft = {std::min(BottomLeft.x + step, _fight.min.x), std::min(BottomLeft.y + step, _fight.min.y)};
    TopRight = {std::max(TopRight.x - step, _fight.max.x), std::max(TopRight.y - step, _fight.max.y)};
    KeepBossInRoom();
    if (Boss) {
        KeepHeroInRoom();
    }
}

bool FightRoom::CanBossGoTo(float x) {
    const auto* room = dynamic_cast<const FightRoom*>(TheActive.Get());
    // Other camera limits fail the cast and count as no fight room. In a room from 0 to 10, the
    // boss may go from 0.5 to 9.5.
    return !room || (x >= room->_fight.min.x + kBossMargin.x && x <= room->_fight.max.x - kBossMargin.x);
}

bool FightRoom::IsFightOn() {
    const auto* room = dynamic_cast<const FightRoom*>(TheActive.Get());
    return room && ((room->Boss && room->Boss->IsActive()) || pellorin::Monster::FightingBoss());
}

// Keeps the hero away from the sides of the room that have no wall. Otherwise the things that he carries
// would be partly outside of the screen.
void FightRoom::KeepHeroInRoom() const {
    constexpr float kHeroHalfWidth = 0.2f;
    IHero* hero = IHero::Instance.Get();
    const Vec2 place = hero ? hero->WorldPosition() : Vec2{};
    const float x = std::clamp(place.x, BottomLeft.x + kHeroHalfWidth, TopRight.x - kHeroHalfWidth);
    if (hero && x != place.x) {
        hero->SetWorldPosition({x, place.y});
    }
}

// Keeps the older boss in the room. If the boss is a `Monster`, `StayInArena` does this instead.
void FightRoom::KeepBossInRoom() const {
    Object* boss = Boss && Boss->IsActive() ? Boss.Get() : nullptr;
    if (!boss) {
        return;
    }
    const Vec3 place = boss->Position();
    // There is no lower limit for y. With the top at 8, the boss can't rise above 6.1.
    const float x = std::clamp(place.x, _fight.min.x + kBossMargin.x, _fight.max.x - kBossMargin.x),
                y = std::min(place.y, _fight.max.y - kBossMargin.y);
    if (x != place.x || y != place.y) {
        boss->SetPosition({x, y, place.z});
    }
    if (auto* body = boss->Get<Body>(); body && y != place.y) {
        // Removes only the upward speed, so that he doesn't push against the top again. Falling
        // and sideways movement continue.
        body->SetVelocity({body->Velocity().x, std::min(body->Velocity().y, 0.0f)});
    }
}

void RoomOfPit::Update(float) {
    if (const IHero* hero = IHero::Instance.Get()) {
        const float x = hero->WorldPosition().x;
        // The fight only keeps a room on that is already on. A fight elsewhere doesn't open this
        // one.
        const bool fights = Room->ActiveSelf() && pellorin::Monster::FightingBoss();
        Room->SetActive(fights || (x > Left && x < Right));
    }
}

}  // namespace redev::quastel
