/*
 * Keeps a set of souls and leads each through its life with two countdowns: first the fade-in,
 * then the remaining duration, which decides whether the soul rises, drifts, reddens or ends. Each
 * Unit is shared between the list and the soul's OnStep component, so a collision can shorten the
 * countdown that Update reads. A soul that ends is only switched off, and EmitCircleBattery can
 * show it again. Destroy removes the objects themselves.
 */
#include "bullets/human_batteries.h"

#include "bullets/experience_bullets.h"
#include "components/game/voice.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"
#include "host/scene/scene.h"

namespace redev::quastel {
namespace {

constexpr float kFadeInTime = 2;                        // seconds
constexpr float kLifetime = 10, kMaxExtraLifetime = 5;  // seconds
constexpr float kReddeningTime = 2.5f;  // seconds before its end at which a soul begins to turn red
// Seconds before its end at which a soul begins to drift; until then the soul rises.
constexpr float kDriftTime = 8;
constexpr float kDriftSpeed = 0.1f;  // units per second
// units; fraction of the remaining distance in each frame
constexpr float kHoverHeight = 0.3f, kRiseFraction = 0.05f;
constexpr float kCrumbleTime = 0.6f;  // seconds that a soul has left after the hero has stepped on it
// if a soul has fewer seconds left than this, stepping on the soul doesn't shorten its life
constexpr float kMinTimeToCrumble = 2;
constexpr int kRingCount = 20;
constexpr float kRingRadius = 3, kRingLifetime = 7;
constexpr Vec3 kOutside{0, -10000, 0};

}  // namespace

void HumanBatteries::Init(float verticalDistance, float width, Object& parent, int count) {
    // Only forgets the souls. Their objects stay in the scene unless Destroy was called first.
    _units.clear();
    for (int i = 0; i < count; ++i) {
        Object& soul =
            Copy(*Find(Templates[RandomRange(0, static_cast<int>(std::size(Templates)))]), &parent);
        soul.SetLocalPosition({-width / 2 + width * RandomValue(), -verticalDistance / 2, 0});
        const float size = RandomRange(0.8f, 1.2f);
        soul.SetLocalScale({size, size, size});
        const auto& shared = _units.emplace_back(std::make_shared<Unit>());
        Unit& unit = *shared;
        unit.root = soul;
        unit.spriteRenderer = soul.GetBelow<Sprite>(true);
        unit.spriteRenderer->Tint = {0, 0, 0, 0};
        unit.duration = kLifetime + kMaxExtraLifetime * RandomValue();
        unit.direction = RandomInDisc().Normalized();
        unit.durationToDetach = kFadeInTime;
        unit.collider = soul.GetBelow<host::Collider>(true);
        // The component owns the Unit too, so a late collision still finds it after Destroy has
        // emptied the list.
        soul.Add<OnStep>().Unit = shared;
    }
}

void HumanBatteries::Update(float dt, const std::function<void(Object&)>& onEnd) {
    for (const auto& shared : _units) {
        Unit& unit = *shared;
        if (!unit.root) {
            continue;
        }
        Vec2 place = unit.root->LocalPosition().XY();
        // The duration stands still during the fade-in, so a soul exists two seconds longer than
        // its duration says. It moves all the same.
        if (unit.durationToDetach > 0) {
            unit.durationToDetach -= dt;
            const float shown = Clamp01(1 - unit.durationToDetach / kFadeInTime);
            unit.spriteRenderer->Tint = {shown, shown, shown, shown};
        } else {
            // Green and blue fade from 2.5 seconds before the end to 0.5 seconds before it; with
            // 1.5 seconds left they are at half.
            const float pale = 1 - Clamp01((kReddeningTime - unit.duration) / 2);
            unit.spriteRenderer->Tint = {1, pale, pale, 1};
            if (unit.duration > 0) {
                unit.duration -= dt;
                // Reached once per life, since the test above fails as soon as the duration is
                // used up. So onEnd is called once for each ending.
                if (unit.duration <= 0) {
                    unit.root->SetActive(false);
                    if (onEnd) {
                        onEnd(*unit.root);
                    }
                }
            }
        }
        if (unit.duration > 0) {
            place = LocalPosition(unit, place, dt);
        }
        unit.root->SetLocalPosition(place);
    }
}

Vec2 HumanBatteries::LocalPosition(Unit& unit, Vec2 localPosition, float dt) {
    // Souls from Init start with 10 to 15 seconds and rise first. Those of a ring start with 7,
    // below kDriftTime, and so drift from the beginning.
    if (unit.duration < kDriftTime) {
        return localPosition + unit.direction * (dt * kDriftSpeed);
    }
    return {localPosition.x, Lerp(localPosition.y, kHoverHeight, kRiseFraction)};
}

void HumanBatteries::EmitCircleBattery() {
    const IHero* hero = IHero::Instance.Get();
    if (_units.empty() || !hero) {
        return;
    }
    const Vec2 middle = hero->WorldPosition();
    Voice("Putrid", "Summon", middle);
    for (int i = 1; i <= kRingCount; ++i) {
        // Takes the souls in turn, so a new ring uses those that were shown longest ago. With
        // fewer than twenty souls, some are placed twice and keep only their last place, which
        // leaves the ring incomplete.
        index = (index + 1) % _units.size();
        Unit& unit = *_units[index];
        const float angle = 360.0f / kRingCount * static_cast<float>(i) * kDegToRad;
        const Vec2 place = middle + Vec2{std::cos(angle), std::sin(angle)} * kRingRadius;
        unit.root->SetPosition(place);
        unit.root->SetActive(true);
        // The ring closes in on the place where the hero stood: 0.1 units per second for 2 + 7
        // seconds, about 0.9 of its radius of 3.
        unit.direction = (middle - place).Normalized();
        unit.durationToDetach = kFadeInTime;
        unit.duration = kRingLifetime;
    }
}

void HumanBatteries::Clear() {
    for (const auto& unit : _units) {
        if (unit->duration <= 0 || !unit->root) {
            continue;
        }
        if (ExpBulletHellManager* orbs = ExpBulletHellManager::Instance.Get()) {
            orbs->Shoot(unit->root->Position().XY());
        }
        // The soul is moved away but not ended. Its duration runs on, and Update switches it off
        // and calls onEnd as usual.
        unit->root->SetPosition(kOutside);
    }
}

void HumanBatteries::Destroy() {
    for (const auto& unit : _units) {
        if (unit->root) {
            host::Destroy(unit->root.Get());
        }
    }
    _units.clear();
}

void HumanBatteries::OnStep::OnCollisionEnter(const Contact& contact) {
    const HeroManager* hero = HeroManager::Instance.Get();
    const bool isHero =
        hero && contact.Other && contact.Other->OwnBody() == hero->Locomotion->Rigidbody.Get();
    // The limit lies above kCrumbleTime, so further contacts can't give a crumbling soul its 0.6
    // seconds again. That time is within the reddening, so the soul turns almost fully red at
    // once.
    if (isHero && Unit && Unit->duration > kMinTimeToCrumble) {
        Unit->duration = kCrumbleTime;
    }
}

// --- Souls ---

void Souls::Fields(FieldList& fields) {
    fields.Add("width", width).Add("verticalDistance", verticalDistance);
}

void Souls::OnEnable() {
    // Must come before Init, which would otherwise leave the souls of the last time in the scene.
    _humanBatteries.Destroy();
    _humanBatteries.Init(verticalDistance, width, Owner(), 10);
}

}  // namespace redev::quastel
