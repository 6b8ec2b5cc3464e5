#include "stages/final_boss/platforms.h"

#include <algorithm>

#include "framework/hierarchy.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "world/ground_checks.h"

namespace pellorin::final_boss {
namespace {

constexpr float kFeetDepth = 0.17f;  // distance from the hero's position down to his feet, in units

}  // namespace

void FallingPlatforms::Make() {
    constexpr int kPlatformCount = 30;
    // In units per second. The speed of a platform is kMinSpeed plus a random part of kRandomSpeed.
    constexpr float kMinSpeed = 0.2f, kRandomSpeed = 0.5f;
    constexpr float kFirstPlatformSpeed = 0.6f, kStartingPlatformSpeed = 0.3f;
    constexpr Vec2 kStartOffset{0, 3};  // in units, from the place where the hero starts
    _all.clear();
    _topLeft = host::Find("Top")->Position().XY();
    _topRight = host::Find("TopRight")->Position().XY();
    _bottom = host::Find("Bottom")->Position().y;
    Object& templates = *host::Find("FallingPlatforms");
    const auto anyOne = [&]() -> Object& {
        const auto kinds = templates.Children();
        return Copy(*kinds[static_cast<size_t>(RandomRange(0, static_cast<int>(kinds.size())))]);
    };
    for (int i = 0; i < kPlatformCount; ++i) {
        Add(anyOne(), RandomPlaceAbove(), kMinSpeed + kRandomSpeed * RandomValue());
    }
    Add(anyOne(), host::Find("[StartPoint]")->Position().XY() + kStartOffset, kFirstPlatformSpeed);
    Object& starting = *host::Find("_startingPlatform");
    Add(starting, starting.LocalPosition().XY(), kStartingPlatformSpeed, true);
    templates.SetActive(false);
}

void FallingPlatforms::Add(Object& root, Vec2 place, float speed, bool once) {
    root.SetLocalPosition(place);
    _all.push_back({root, place, {0, -speed}, once});
    if (auto* floor = root.GetBelow<Collider>(true)) {
        quastel::HeroManager::Instance->StickyGrounds_Add(*floor);
        quastel::OneWayColliders::Instance()->Add(*floor);
    }
}

// Returns a random place between the two upper corners, or at most ten units higher.
Vec2 FallingPlatforms::RandomPlaceAbove() const {
    constexpr float kMaxHeightAboveView = 10;
    return {Lerp(_topLeft.x, _topRight.x, RandomValue()), _topLeft.y + kMaxHeightAboveView * RandomValue()};
}

void FallingPlatforms::Clear() {
    for (const Platform& platform : _all) {
        if (platform.Root) {
            Destroy(platform.Root.Get());
        }
    }
    _all.clear();
}

void FallingPlatforms::Update(float dt, float speed) {
    for (Platform& platform : _all) {
        platform.Position += platform.Velocity * (dt * speed);
        platform.Root->SetLocalPosition(platform.Position);
        if (platform.Position.y <= _bottom && !platform.FallsOnce) {
            platform.Position = RandomPlaceAbove();
        }
    }
}

std::shared_ptr<WaitForOr> FallingPlatforms::LiftHero(const Area& shown, float seconds) {
    auto lifts = std::make_shared<CustomCallback>(
        [this, shown, lift = static_cast<Platform*>(nullptr), goal = Vec2(), isThere = false]() mutable {
            if (isThere || !quastel::ClampHeroInsideCamera::Instance || !IHero::Instance || _all.empty()) {
                return false;
            }
            if (!lift) {
                lift = &BelowHero();
                goal = GoalOfLift(shown);
            }
            isThere = Lift(*lift, goal);
            return false;  // only `seconds` ends this step, even if the platform arrives earlier
        });
    return std::make_shared<WaitForOr>(std::vector<std::shared_ptr<ITriggerTimelineNode>>{
        std::make_shared<WaitForSeconds2>(seconds), lifts});
}

// Returns the platform on which the hero stands. If there is none, puts a platform under him at the lower
// edge of the view.
FallingPlatforms::Platform& FallingPlatforms::BelowHero() {
    const auto ground = std::ranges::find_if(_all, [](const Platform& platform) {
        return quastel::HeroManager::IsGrounded() && quastel::HeroManager::TheGround() == platform.Root.Get();
    });
    if (ground != _all.end()) {
        return *ground;
    }
    _all.front().Position = {IHero::Instance->WorldPosition().x,
                             quastel::ClampHeroInsideCamera::Instance->BotttomLeft().y};
    return _all.front();
}

// Returns the position to which the platform carries the hero's feet. The caller calculates it only once: the
// hero stands a little higher than `kFeetDepth` above the platform, so a goal that is calculated again in
// each frame would never stop rising.
Vec2 FallingPlatforms::GoalOfLift(const Area& shown) {
    // In units. The hero is lifted at least this far above the lower edge of the view.
    constexpr float kMinHeightInView = 1.5f;
    const Vec2 hero = IHero::Instance->WorldPosition();
    const float lowest = quastel::ClampHeroInsideCamera::Instance->BotttomLeft().y + kMinHeightInView;
    return {Beside(shown, hero.x), std::max(hero.y - kFeetDepth, lowest)};
}

// Returns the x position to which the hero is carried, so that he doesn't cover the area `shown`. This is on
// the nearer side of the area, or on the other side if the view ends there.
float FallingPlatforms::Beside(const Area& shown, float x) {
    // In units: how far beside the area `shown` the hero must be, and how far inside the view.
    constexpr float kDistanceOutsideView = 1.2f, kEdgeMargin = 0.5f;
    const auto& view = *quastel::ClampHeroInsideCamera::Instance;
    const float left = shown.min.x - kDistanceOutsideView, right = shown.max.x + kDistanceOutsideView;
    if (x <= left || x >= right) {
        return x;
    }
    const bool isFreeLeft = left > view.BotttomLeft().x + kEdgeMargin,
               isFreeRight = right < view.TopRight().x - kEdgeMargin;
    return isFreeLeft && (!isFreeRight || x - left < right - x) ? left : right;
}

bool FallingPlatforms::Lift(Platform& platform, Vec2 goal) {
    constexpr float kRiseSpeed = 3;  // in units per second, for moving up and to the side
    IHero& hero = *IHero::Instance;
    const float step = kRiseSpeed * Time().Delta, x = hero.WorldPosition().x,
                aside = host::MoveTowards(x, goal.x, step);
    platform.Position = {platform.Position.x + aside - x, std::min(platform.Position.y + step, goal.y)};
    platform.Root->SetLocalPosition(platform.Position);
    hero.SetVelocity({});
    hero.SetWorldPosition({aside, std::max(hero.WorldPosition().y, platform.Position.y + kFeetDepth)});
    return platform.Position.y >= goal.y && aside == goal.x;
}

}  // namespace pellorin::final_boss
