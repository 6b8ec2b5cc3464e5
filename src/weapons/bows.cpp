/*
 * Draws the bow while the key is held, and shoots when it is released. The two classes work
 * together through the weapon: BowDrawing adds up the time in DrawTheBowForce, and BowReleasing
 * turns this into a rate that sets the arrow's speed and damage. On release, the arrows are
 * launched first, and then ApplyDamage gives the new ones their values. Hide resets the draw
 * without a shot.
 */
#include "weapons/bows.h"

#include "combat/attack_data.h"
#include "components/game/sfx.h"
#include "cuisine/shot_effects.h"
#include "framework/layers.h"
#include "hero/hero_manager.h"
#include "host/physics/physics.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

constexpr float kMinDraw = 0.2f;  // how far the bow must be drawn for a shot, as a fraction of a full draw

// The result is from 0 to 1, because Pressing limits the force to MaxDuration, which must not be
// 0. A force of 0.5 with a MaxDuration of 2 gives 0.25.
float RateOf(const WeaponData2Base& weapon) {
    return weapon.DrawTheBowForce / weapon.MaxDuration;
}

// Returns the place where the arrow starts. Usually this is the bow. If the hero aims at his feet, the bow
// may be in the ground; then the arrow starts just above the ground.
Vec2 ArrowStart(Vec2 bow) {
    constexpr float kGroundClearance = 0.1f;  // in units
    const Vec2 middle = IHero::Instance->WorldPosition(), way = bow - middle;
    // The ray goes past the bow by the clearance, so it also finds ground just behind the bow. If
    // the bow is 1 unit from the hero's middle and the ground 1.05, the arrow starts at 0.95.
    const RayHit ground = CastRay(middle, way.Normalized(), way.Length() + kGroundClearance, GroundFilter);
    return ground ? ground.Point - way.Normalized() * kGroundClearance : bow;
}

}  // namespace

bool IsBow(const WeaponRecord& weapon) {
    return !weapon.OnKeyPress.empty() && dynamic_cast<const BowDrawing*>(weapon.OnKeyPress.front().get());
}

// --- BowDrawing ---

void BowDrawing::Pressing(WeaponData2Base& weapon, float dt) {
    // Set even if the hero can't move, so Update still treats the key as held.
    _pressing = true;
    if (IGameManager::Instance && !IGameManager::Instance->HeroCanMove()) {
        return;
    }
    const bool begins = weapon.DrawTheBowForce == 0;
    if (auto sound = weapon.SFXs.find(drawing); begins && sound != weapon.SFXs.end()) {
        _drawingInstance = Sfx::PlayOneShot(sound->second, {});
    }
    if (!weapon.FxPulling) {
        weapon.FxPulling = Fx::TryCreate(weapon.Asset()->Prefab->Find(FxPullingPath), 1);
    }
    // Tested before the time is added, so overdrawing begins one frame after the bow is fully
    // drawn.
    if (weapon.DrawTheBowForce >= weapon.MaxDuration) {
        SunlightYellowOverdraw::Instance->Charge(dt);
    }
    weapon.DrawTheBowForce = std::min(weapon.DrawTheBowForce + dt, weapon.MaxDuration);
    HeroManager::Graph().BowForceRate = RateOf(weapon);
}

void BowDrawing::KeyUp(WeaponData2Base&) {
    _drawingInstance.FadeOut();
}

void BowDrawing::Hide(WeaponData2Base& weapon) {
    KeyUp(weapon);
    if (weapon.FxPulling) {
        weapon.FxPulling->Stop();
    }
    if (std::exchange(weapon.DrawTheBowForce, 0.0f) > 0 && IHero::Instance) {
        HeroManager::Graph().BowForceRate = 0;
    }
}

void BowDrawing::Update(float, WeaponData2Base& weapon) {
    // True only in the first frame of a press, so the effect is launched once. Pressing has to set
    // the flag again each frame, because the exchange below clears it.
    if (_pressing && !_lastPressing && weapon.FxPulling) {
        weapon.FxPulling->Launch(IHero::Instance->WorldPosition());
    }
    _lastPressing = std::exchange(_pressing, false);
}

// --- BowReleasing ---

void BowReleasing::Equipped(WeaponData2Base& weapon) {
    if (bulletEmitter->IsInstalled()) {
        return;
    }
    bulletEmitter->Install(weapon);
    for (const Ref<BulletRigidBody>& arrow : bulletEmitter->Bullets) {
        arrow->Offensive->AttackData->IsArrow = true;
        arrow->Offensive->IsBasicWeaponAttack = true;
    }
}

void BowReleasing::Update(float dt, WeaponData2Base&) {
    bulletEmitter->Update(dt);
}

void BowReleasing::KeyUp(float, WeaponData2Base& weapon) {
    if (!_releaseTheBow) {
        _releaseTheBow = weapon.Asset()->FindClip(AnimationClipName);
    }
    if (!_releaseTheBow) {
        _releaseTheBow = HeroManager::Graph().HeroAnimations.ReleaseTheBow;
    }
    HeroManager::Graph().PlayOnce(static_cast<int>(quastel::AnimationLayer::MainStrong), _releaseTheBow,
                                  nullptr);
    HeroManager::Graph().BowForceRate = 0;
    // Must be read before the force is reset in the next line.
    const float rate = RateOf(weapon);
    weapon.DrawTheBowForce = 0;
    if (weapon.FxPulling) {
        weapon.FxPulling->Stop();
    }
    // The clip has already started and the draw is reset, so a short draw releases the string
    // without an arrow.
    if (rate <= kMinDraw) {
        return;
    }
    if (!_gunPoint) {
        Object* point = IHero::Instance->Figure()->Find(GunpointPath);
        _gunPoint = point ? point : IHero::Instance->Hand();
    }
    // With the default speeds, a rate of 0.5 gives 1.5 + 7 * 0.5 = 5 units per second.
    const float speed = Lerp(MinSpeed, MaxSpeed, rate);
    bulletEmitter->EmitPattern->Time = rate;
    bulletEmitter->EmitPattern->Speed = speed;
    bulletEmitter->Launch(BulletHellFaction::Hero, ArrowStart(_gunPoint->Position().XY()));
    ApplyDamage(rate, speed);
    if (auto sound = weapon.SFXs.find(AnimationClipName); sound != weapon.SFXs.end()) {
        Sfx::PlayOneShot(sound->second, {});
    }
}

void BowReleasing::ApplyDamage(float rate, float speed) {
    SunlightYellowOverdraw& overdraw = *SunlightYellowOverdraw::Instance;
    auto& full = CuisineData2List_c1::BowChargeBuffRecipe;
    // In percent. The dish for a full draw counts only at a rate of 1, which the limit in Pressing
    // makes exactly reachable. If the damage at this rate is 20 and the bonus is -25, the arrow
    // gets 20 * 0.75 = 15.
    const float bonus = (full.IsEquipt() && rate >= 1 ? std::trunc(full.GetValueByLevel(0)) : 0) -
                        SplitBulletCost() + overdraw.AddingPercent();
    const float damage = Lerp(Damage.BaseValue, Damage.To, rate) * (1 + bonus * 0.01f);
    for (const Ref<BulletRigidBody>& arrow : bulletEmitter->Bullets) {
        // Arrows that are still flying from earlier shots keep their own damage.
        if (!arrow || !arrow->JustLaunched) {
            continue;
        }
        arrow->Rigidbody->GravityScale = Gravity;
        arrow->OriginalSpeed = speed;
        arrow->Offensive->AttackData2->Damage = std::trunc(damage);
        arrow->Offensive->ImpalerCounter = 0;
        // Arrows are used again, so this one may still have the effect from its last flight.
        arrow->Offensive->Remove(*WeaknessSpotEffect::WeaknessSpotOffensive);
        overdraw.Tune(*arrow);
        arrow->JustLaunched = false;
    }
    // Comes last, because the bonus and Tune use the overdraw for the whole shot.
    overdraw.Release();
}

}  // namespace pellorin
