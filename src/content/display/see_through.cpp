#include "content/display/see_through.h"

#include <algorithm>
#include <utility>

#include "framework/game_side.h"
#include "framework/hierarchy.h"
#include "framework/layers.h"
#include "host/base/smooth.h"
#include "host/drawing/camera.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/physics/physics.h"
#include "progress/game_manager.h"

namespace content {
namespace {

// One can't fight with who lives on another floor, however long he stands there.
bool IsWalledOff(host::Vec2 place) {
    static std::vector<host::RayHit> between;  // kept for its room
    between.clear();
    const host::Vec2 hero = redev::IHero::Instance ? redev::IHero::Instance->WorldPosition() : place;
    const host::Vec2 way = place - hero;
    host::CastRay(hero, way, way.Length(), between, redev::GroundFilter);
    return std::ranges::any_of(between, [](const host::RayHit& wall) {
        return !wall.Hit->Owner().Get<host::OneWayPlatform>() && !wall.Hit->Owner().GetAbove<host::Body>();
    });
}

// Whoever can be hit and moves, be it the hero, a foe or an animal. A chest is no part of a body.
// Nor is somebody hidden whose feet alone are behind the paper, however large they are.
bool HidesFighter(const host::Rect& paper, float soles, const host::Camera& camera) {
    constexpr float kFeet = 0.15f;               // of his height
    static std::vector<host::Collider*> behind;  // kept for its room
    behind.clear();
    host::Vec3 corners[4];
    paper.WorldCorners(corners);
    const host::Area area{camera.ScreenToWorld(corners[0].XY()).XY(),
                          camera.ScreenToWorld(corners[2].XY() - host::Vec2{0, soles}).XY()};
    host::OverlapArea(area, behind, redev::ReceiverFilter);
    return std::ranges::any_of(behind, [&area](const host::Collider* each) {
        const host::Area body = each->Bounds();
        const float hidden = std::min(body.max.y, area.max.y) - std::max(body.min.y, area.min.y);
        return hidden > kFeet * body.Size().y && each->Owner().GetAbove<host::Body>() &&
               !IsWalledOff(body.Center());
    });
}

}  // namespace

void SeeThrough::LateUpdate(float dt) {
    constexpr float kFaint = 0.5f;  // of their colours: they can still be read
    constexpr float kFades = 4;     // of them, a second
    constexpr float kStays = 0.5f;  // seconds: who dodges can't be hit, and is still there
    const host::Camera* camera = host::Camera::Main();
    const bool hides = camera && !(Matters && Matters()) &&
                       std::ranges::any_of(Papers, [&](const host::Ref<host::Rect>& paper) {
                           return paper->IsActive() && HidesFighter(*paper, Soles, *camera);
                       });
    _faint = hides ? kStays : _faint - dt;
    _alpha = host::MoveTowards(_alpha, _faint > 0 ? kFaint : 1, kFades * dt);
    for (const host::Ref<host::CanvasGroup>& layer : Layers) {
        layer->Alpha = _alpha;
    }
}

void HeroFights::Update(float dt) {
    constexpr float kCalm = 2;  // seconds after the last hit
    const host::Vec2 hits = Hits();
    _left = std::exchange(_hits, hits) != hits ? kCalm : _left - dt;
}

bool HeroFights::Now() {
    const HeroFights* fights = redev::FindOnce<HeroFights>().Get();
    return fights && fights->_left > 0;
}

host::Vec2 HeroFights::Hits() {
    const auto& record = redev::QSManager::Instance->UserData;
    return {record.TotoalDamageOuput, record.TotoalHurt};
}

}  // namespace content
