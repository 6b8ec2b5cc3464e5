#include "world/ground_checks.h"

#include "combat/defensive.h"
#include "framework/game_side.h"
#include "framework/hierarchy.h"
#include "framework/layers.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "scene/timeline.h"

namespace redev::quastel {
namespace {

constexpr uint32_t kGroundLayers = 1u << GroundLayer | 1u << BodyLayer;
// units by which the hero may be outside of the view on the left and right
constexpr float kSideMargin = 0.2f;
constexpr float kHurtingDepth = 2;  // units below the view at which a fall begins to hurt the hero
constexpr float kGraceTime = 5;  // seconds after the start of the stage in which a fall can't hurt the hero
constexpr float kHealthLossPerSecond = 0.5f;  // fraction of the hero's maximum health

}  // namespace

OneWayColliders* OneWayColliders::Instance() {
    return FindOnce<OneWayColliders>(true).Get();
}

bool OneWayColliders::IsOneWayPlatform(const Collider& collider) {
    OneWayColliders* known = Instance();
    return known && known->_hash.Contains(collider);
}

void OneWayColliders::Start() {
    if (Instance() != this) {
        Destroy(this);
        return;
    }
    _hash.Clear();
    std::vector<OneWayPlatform*> platforms;
    for (const Object* root : ActiveScene().Roots()) {
        root->CollectBelow(platforms, true);
    }
    for (const OneWayPlatform* platform : platforms) {
        Collider* collider = platform->Owner().Get<Collider>();
        if (platform->OneWay && collider) {
            Add(*collider);
        }
    }
}

bool GroundChecker::Check() {
    const Body* own = Collider->OwnBody();
    if (own && !own->Simulated) {
        return _isGrounded;  // during the short stop after a hit, the last result is still valid
    }
    _found.clear();
    Overlap(*Collider, _found, {.Layers = kGroundLayers, .Triggers = false});
    if (own) {
        // A body that rises or drops through a one-way platform doesn't stand on it.
        std::erase_if(_found, [own](const host::Collider* found) {
            return found->OwnBody() == own ||
                   (OneWayColliders::IsOneWayPlatform(*found) && !own->IsTouching(*found));
        });
    }
    _found.resize(std::min(_found.size(), kMaxGrounds));
    _isGrounded = !_found.empty();
    if (_isGrounded) {
        _ground = _found.front();
    }
    if (!IncludingOneWay) {
        auto solid = std::find_if(_found.begin(), _found.end(), [](const host::Collider* ground) {
            return !OneWayColliders::IsOneWayPlatform(*ground);
        });
        _isGrounded = solid != _found.end();
        if (_isGrounded) {
            _ground = *solid;
        }
    }
    return _isGrounded;
}

void SoulWallCrackMidAirPlatform::Crack() {
    if (_animator) {
        _animator->SetTrigger("Crack");
    }
}

void ClampHeroInsideCamera::Fields(FieldList& fields) {
    fields.Add("TopRightMarker", TopRightMarker).Add("LeftBotMarker", LeftBotMarker);
}

void ClampHeroInsideCamera::Start() {
    Instance = *this;
    _delay = kGraceTime;
}

void ClampHeroInsideCamera::Refresh() {
    _topRight = TopRightMarker->Position().XY();
    _bottomLeft = LeftBotMarker->Position().XY();
}

bool ClampHeroInsideCamera::InRange(Vec2 point) const {
    return point.x > _bottomLeft.x && point.x < _topRight.x && point.y > _bottomLeft.y &&
           point.y < _topRight.y;
}

void ClampHeroInsideCamera::Update(float dt) {
    IHero* hero = IHero::Instance.Get();
    if (!hero) {
        LogWarning("No Hero found", Owner().Path());
        SetEnabled(false);
        return;
    }
    Refresh();
    Vec2 place = hero->WorldPosition();
    Vec2 kept{std::max(std::min(place.x, _topRight.x + kSideMargin), _bottomLeft.x - kSideMargin), place.y};
    if (place.y > _topRight.y) {
        kept.y = _topRight.y;
        hero->SetVelocity({hero->Velocity().x, 0});
    }
    _delay -= dt;
    Defensive* defender = hero->Defender();
    if (_delay <= 0 && !pellorin::Timeline::IsAnyPlaying() && kept.y < _bottomLeft.y - kHurtingDepth &&
        defender) {
        RedevRadioData& health = defender->CurrentHealth;
        health.value -= kHealthLossPerSecond * dt * (health.max - health.min);
    }
    // The position is only set if it has changed. If it were set in each frame, the body wouldn't move
    // smoothly.
    if (kept != place) {
        hero->SetWorldPosition(kept);
    }
}

}  // namespace redev::quastel
