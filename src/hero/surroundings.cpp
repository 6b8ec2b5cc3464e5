/*
 * Keeps the state of sandstorm, hot sand, water and speed-up around the hero and turns it into
 * movement, damage, particles and sounds. The calls for entering and leaving set this state and
 * switch sounds; Drift, Burn and UpdateSounds apply it as time passes. Burn changes the heat, and
 * Drift shows it as smoke and fire once LoadEffects has copied these effects. Steps get their
 * sound from the ground that the foot touched last, or from the hot sand.
 */
#include "hero/surroundings.h"

#include <string_view>

#include "combat/attack_formula.h"
#include "engine/asset_manager.h"
#include "hero/hero_manager.h"
#include "host/physics/physics.h"
#include "weapons/attack_data2.h"
#include "world/drop_items.h"

namespace redev::quastel {
namespace {

constexpr float kWeakStormSpeed = 0.5f, kStrongStormSpeed = 1.25f;  // units per second
constexpr float kMaxHeat = 3;           // greatest heat; the hero reaches it after 3 seconds in hot sand
constexpr float kBurnThreshold = 1.5f;  // with more heat than this the hero is hurt
// heat that is lost per second; in hot sand the heat rises by 1 per second
constexpr float kCoolingRate = 1.25f;
constexpr float kBurnInterval = 0.7f;  // seconds between two hits by the heat
constexpr float kBurnDamage = 10;
constexpr float kVacuumReach = 0.3f;  // in units, around the point at which the hero aims
constexpr int kVacuumEffects = 2;
constexpr Vec3 kEffectsPlace{0, -0.133f, 0};

// Gives up the old instance before its handle is overwritten; afterwards nothing here could stop
// it.
void Restart(SoundInstance& sound, std::string_view path) {
    sound.FadeOut();
    sound.Release();
    sound = CreateSound(path);
    sound.Start();
}
// The handle is emptied as well, because UpdateSounds takes a valid one to mean that the sound
// still runs.
void FadeAway(SoundInstance& sound) {
    sound.FadeOut();
    sound.Release();
    sound = {};
}

// Acts only when the state changes, so it can be called in each frame without restarting the
// particles.
void PlayWhile(bool on, Particles& particles) {
    if (on != particles.IsPlaying()) {
        on ? particles.Play() : particles.Stop();
    }
}

}  // namespace

// --- Things on the ground ---

void HeroSurroundings::Vacuum() {
    if (!HasKeyItem("Vacuum")) {
        return;
    }
    const Vec2 place = _hero.AimPoint->Position().XY();
    _near.clear();
    OverlapCircle(place, kVacuumReach, _near);
    for (const Collider* near : _near) {
        DropItem* drop = BattleManager::Instance().FindDropItem(*near);
        if (!drop || drop->Picked || !drop->ItemData) {
            continue;
        }
        ItemPicker::Obtain(*drop);
        // The effect is created at the first pick-up and then reused. If that fails, the next
        // pick-up tries again.
        if (!_vacuumFx) {
            _vacuumFx =
                pellorin::Fx::TryCreate(pellorin::AssetManager::Instance->vacuumFx.Get(), kVacuumEffects);
        }
        if (_vacuumFx) {
            _vacuumFx->Launch(place);
        }
    }
}

// --- Sandstorm ---

void HeroSurroundings::EnterSandstorm(Vec2 direction, bool isStrong) {
    Restart(_stormSound, isStrong ? "event:/_Chpt03_04_Desert/Gale" : "event:/_Chpt03_04_Desert/Wind");
    // This velocity is also the flag that InSandstorm reads, so a direction of zero counts as no
    // storm.
    _storm = direction * (isStrong ? kStrongStormSpeed : kWeakStormSpeed);
}

void HeroSurroundings::LeaveSandstorm() {
    _storm = {};
    FadeAway(_stormSound);
}

void HeroSurroundings::Drift(float dt) {
    if (InSandstorm()) {
        _hero.SetWorldPosition(_hero.WorldPosition() + _storm * dt);
    }
    // LoadEffects sets _smoke and _fire together, so one check covers both. Smoke shows with any
    // heat, fire only above the threshold.
    if (_smoke) {
        PlayWhile(_heat > 0, *_smoke);
        PlayWhile(_heat > kBurnThreshold, *_fire);
    }
}

// --- Hot sand ---

void HeroSurroundings::EnterHotSand() {
    _inHotSand = true;
    Restart(_hotSandSound, "event:/_Chpt03_04_Desert/HotSandStorm");
}

void HeroSurroundings::LeaveHotSand() {
    _inHotSand = false;
    FadeAway(_hotSandSound);
}

// Clears the heat at once, whereas after LeaveHotSand it falls gradually in Burn.
void HeroSurroundings::ResetHotSandTimer() {
    _inHotSand = false;
    _heat = 0;
}

void HeroSurroundings::Burn(float dt) {
    if (_hero.InWater()) {
        _heat = 0;
    } else {
        // From the maximum of 3, the heat falls to 1.5 in 1.2 seconds and to 0 in 2.4, so the hero
        // can still be hurt shortly after he has left the sand.
        _heat = _inHotSand ? std::min(_heat + dt, kMaxHeat) : std::max(_heat - kCoolingRate * dt, 0.0f);
    }
    // Starting cold, the first hit comes after 1.5 seconds in the sand, and further ones about 0.7
    // seconds apart.
    if (_heat >= kBurnThreshold && _burnCooldown <= 0) {
        if (!_heatAttack) {
            auto record = std::make_shared<pellorin::AttackData2>();
            record->Damage = kBurnDamage;
            _heatAttack = CreateObject("HotSand").Add<Offensive>();
            _heatAttack->Apply(record);
        }
        // The attack comes from the hero's own place. So the hit doesn't push him back.
        _heatAttack->SetPositionFrom(_hero.WorldPosition());
        AttackFormulaManager::Instance().Push(*_heatAttack, *_hero.Defensive);
        _burnCooldown = kBurnInterval;
    }
    if (_burnCooldown > 0) {
        _burnCooldown -= dt;
    }
}

// --- Effects and sounds ---

void HeroSurroundings::LoadEffects() {
    _effects.Update();
    // The copies are made in the one frame in which the scene reports that it is ready; once there
    // is smoke, later calls stop here.
    if (_smoke || !_effects.IsReadyThisFrame) {
        return;
    }
    auto take = [this](std::string_view name) -> Object* {
        for (Object* root : _effects.GetRoots()) {
            if (root->Name() == name) {
                // The copy hangs below the hero's root, so it moves with him.
                Object& copy = Copy(*root, _hero.Root.Get());
                copy.SetLocalPosition(kEffectsPlace);
                return &copy;
            }
        }
        LogError("the scene Fx has no such effect", name);
        return nullptr;
    };
    Object *smoke = take("Smoke"), *fire = take("OnFire");
    // Takes both or neither, because Drift uses _fire after checking only _smoke.
    if (smoke && fire) {
        _smoke = smoke->Get<Particles>();
        _fire = fire->Get<Particles>();
    }
    _speedUpFx = take("SeeedUpFxOnHero");
    if (_speedUpFx) {
        _speedUpFx->SetLocalPosition({});
        // Stays off until UpdateSounds finds that the hero has speed-up time left.
        _speedUpFx->SetActive(false);
    }
}

void HeroSurroundings::UpdateSounds(float dt) {
    // Only a change starts or fades the bubbles; otherwise they would begin anew in each frame.
    if (bool under = _hero.EarInWater(); under != _earInWater) {
        _earInWater = under;
        if (under) {
            Restart(_bubbles, "event:/EnvironmentAmbiences/UnderwaterBubbles");
        } else {
            FadeAway(_bubbles);
        }
    }
    if (_hero.SpeedUpSeconds > 0) {
        if (!_speedUpSound.IsValid()) {
            Restart(_speedUpSound, "event:/_Chpt03_00_DeepRuin_1/SpeedupItem_Maintain");
        }
        _speedUpSound.SetPlace(_hero.WorldPosition());
        _hero.SpeedUpSeconds -= dt;
        if (_speedUpFx) {
            // The effect goes off in the same call in which the time runs out; the sound fades in
            // the next one, through the branch below.
            _speedUpFx->SetActive(_hero.SpeedUpSeconds > 0);
        }
    } else if (_speedUpSound.IsValid()) {
        FadeAway(_speedUpSound);
    }
}

void HeroSurroundings::End() {
    LeaveSandstorm();
    LeaveHotSand();
    FadeAway(_bubbles);
    FadeAway(_speedUpSound);
}

// --- Steps ---

void FootCollidingDetector::OnCollisionEnter(const Contact& contact) {
    // Contacts of the body's other colliders neither give back the jump nor change the sound of
    // the steps.
    if (!(contact.Own == FootCollider)) {
        return;
    }
    if (AirJumpOnece) {
        AirJumpOnece->ResetJumpCount();
    }
    const GroundSound* ground = contact.Other ? contact.Other->Owner().GetAbove<GroundSound>() : nullptr;
    // Ground without a GroundSound brings back the usual sound, so that of the previous ground
    // doesn't linger.
    Run.assign(ground ? std::string_view(ground->Run) : "event:/HeroSfx/HeroRun");
}

void StepSound::OnEnable() {
    if (Feet) {
        // Hot sand takes precedence over the sound of the ground.
        const bool isHot = HeroManager::Instance && HeroManager::Instance->Surroundings.InHotSand();
        PlayOnce(isHot ? "event:/HeroSfx/HeroRun (HotSand)" : Feet->Run, Feet->Owner().Position().XY());
    }
}

}  // namespace redev::quastel
