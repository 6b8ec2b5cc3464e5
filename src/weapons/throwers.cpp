/*
 * Runs two weapons that launch through rigid body emitters. Weapon_C4 looks at its bombs before it
 * reads the key, because their state decides whether a press throws or explodes. FlameThrower
 * turns a held key into a steady row of drops and reports each such frame to Roar, which keeps the
 * sound going or fades it.
 */
#include "weapons/throwers.h"

#include <utility>

#include "combat/battle_manager.h"
#include "components/game/sfx.h"
#include "hero/hero_manager.h"
#include "host/base/random.h"

namespace pellorin {

// --- Weapon_C4 ---

void Weapon_C4::UpdateWith(float dt, MainEngine&) {
    constexpr float kMaxSpin = 100;  // degrees per second
    UpdateOnEnableToCallbacks();
    UpdateParts(dt);
    IsLanched = false;
    for (const Ref<BulletRigidBody>& bomb : Bombs->Bullets) {
        IsLanched |= bomb && bomb->Alive;
        // The flag is cleared as it is read, so a bomb gets one random spin per throw.
        if (bomb && std::exchange(bomb->JustLaunched, false)) {
            bomb->Rigidbody->SetSpin(host::RandomRange(-kMaxSpin, kMaxSpin));
        }
    }
    _keys = GetInput();
    if (_keys.Down && IsLanched) {
        Explode();
    } else if (_keys.Down) {
        PlayClip();
    }
}

void Weapon_C4::Explode() {
    // The explosion effect is built at the first blast, and rebuilt if it has become invalid.
    if (!_explosions || !_explosions->IsValid()) {
        _explosions = std::make_unique<Fx>();
        _explosions->AttackData = AttackData_Any;
        _explosions->Path = std::make_shared<RelativeToPrefab>(ExplosionPath);
        _explosions->Install(*Asset()->Prefab, true, nullptr);
    }
    for (const Ref<BulletRigidBody>& bomb : Bombs->Bullets) {
        if (!bomb) {
            continue;
        }
        const Vec2 place = bomb->Owner().Position().XY();
        const std::shared_ptr<FxItem> blast = _explosions->Launch(place);
        if (blast && blast->Offensive) {
            Add(*blast->Offensive);
        }
        Sfx::PlayOneShot("event:/Weapon/Weapon_C4/C4Explode", place);
        bomb->MoveOutOfSight();
    }
    quastel::BattleManager::Instance().CameraShake("CameraShakeExplode");
}

void Weapon_C4::UnEquip() {
    WeaponData2::UnEquip();
    for (const Ref<BulletRigidBody>& bomb : Bombs->Bullets) {
        if (bomb) {
            bomb->MoveOutOfSight();
        }
    }
}

// --- FlameThrower ---

// The sound of the flames. This component is on the hero and ends the sound by itself, because the weapon
// isn't updated while the player reads a dialogue or a page.
class FlameThrower::Roar : public Component {
public:
    void GoOn(const std::string& sound) {
        _goesOn = true;
        if (!_sound.IsPlaying()) {
            _sound = CreateSound(sound);
            _sound.Start();
            _sound.Release();
        }
    }
    void LateUpdate(float) override {
        // GoOn must be called again before each LateUpdate; one frame without it fades the sound.
        if (!std::exchange(_goesOn, false)) {
            _sound.FadeOut();
        }
    }
    void OnDisable() override { _sound.FadeOut(); }

private:
    SoundInstance _sound;
    bool _goesOn = false;
};

void FlameThrower::Attached(quastel::HeroManager& hero) {
    Globs->Install(*this);
    _roar = hero.Owner().GetOrAdd<Roar>();
}

void FlameThrower::UpdateWith(float dt, MainEngine&) {
    constexpr float kGlobInterval = 0.1f;  // seconds between two drops of burning oil
    // The emitter is updated before the early return, so it goes on while the key is up.
    Globs->Update(dt);
    _cooldown -= dt;
    _keys = GetInput();
    Active = _keys.Pressing;
    if (!Active) {
        return;
    }
    if (_cooldown <= 0) {
        // The interval ends on a whole frame: with frames of 0.03 seconds the counter passes 0.07,
        // 0.04 and 0.01, and the next drop comes after 0.12 seconds.
        _cooldown = kGlobInterval;
        Globs->OnKeyDown(dt, *this);
    }
    _roar->GoOn(SFXs.at("Shoot"));
}

void FlameThrower::Render(float, MainEngine&) {
    if (!quastel::HeroManager::CanControlled()) {
        // UpdateWith may not run while the hero can't be controlled, and Active would then keep
        // its last value.
        Active = false;
    }
}

}  // namespace pellorin
