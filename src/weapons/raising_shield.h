#pragma once

#include "cuisine/shields.h"
#include "framework/text.h"
#include "host/sound/sound.h"
#include "weapons/weapon_parts.h"

namespace pellorin {

class BulletEmitter2;

// Shoots bullets in all directions when the shield has blocked a hit.
class ShieldBlockedCallback {
public:
    float Cooldown = 1;  // seconds that must pass before this can happen again
    std::shared_ptr<BulletEmitter2> BulletEmiiter;

    void Equipped(WeaponData2Base& weapon);
    void Blocked(const quastel::Defensive& hero);
    void Update(float dt) { _coolingDownCounter -= dt; }

private:
    float _coolingDownCounter = 0;
};

// A shield. While the player holds the key, the hero holds the shield up, and it takes the hits instead of
// him. While it is lowered, it recovers and doesn't stop hits. The weapon updates it.
class RaisingShield : public IWeaponKeyPress, public IWeaponUpdater, public IWeaponEquipping {
public:
    // --- Set by the tables ---
    int AbsorbDamageMax = 10;
    float GetRegeneratedDuration = 1.5f;  // seconds that an empty shield needs to recover while it is lowered
    float LosingWhenRaisingPerSeconds = 0;  // strength that the shield loses per second while it is raised
    std::string AnimationClipName = "HeroHandDefense";
    // These paths are relative to the weapon's template.
    std::string ActiveFxPath = "FxActive", BlockFxPath = "Blockffect", BreakFxPath = "WeaponBreakFx",
                DeactivateFxPath = "HeroModel/Hand/HandSprite (1)/ShieldType/WoodShield (1)/FxDeactive";
    std::string sfxActive = "event:/Weapon/Shield/Active";  // used if the weapon has no sound for the clip
    std::string SfxDeactive = "event:/Weapon/Shield/Deactive", SfxBlock = "event:/Weapon/Shield/Block",
                SfxBreak = "event:/Weapon/Shield/Break";

    // --- Its state ---
    std::shared_ptr<pellorin::Shield> Shield =
        std::make_shared<pellorin::Shield>();  // the raised shield; its `Value` is the strength that is left
    float ShieldValue = 0;                     // contains the strength of the shield while it is lowered

    // Returns the shield in the hero's hands, or null if he has none or it is broken. If he has two, returns
    // the one that he holds up.
    static RaisingShield* Active();
    // Returns true if the hero has raised a shield in this frame and it isn't broken.
    static bool WasJustRaised();

    bool IsRaised() const { return Shield->Value > 0; }
    // True if the shield is broken while the player still holds the key.
    bool IsInPieces() const { return _held && !IsRaised(); }
    void LetBlowBegin();  // delays the shield's clip, so that an attack's clip can play
    void Equipped(WeaponData2Base& weapon) override;
    void Pressing(WeaponData2Base& weapon, float dt) override;
    void KeyUp(WeaponData2Base& weapon) override { Lower(weapon); }
    void Hide(WeaponData2Base& weapon) override { Lower(weapon); }
    void Update(float dt, WeaponData2Base& weapon) override;
    void Lower(WeaponData2Base& weapon);

private:
    bool IsBroken() const { return ShieldValue <= 0 && !IsRaised(); }
    void ShowGuard(const WeaponData2Base& weapon);
    void HideGuard(const WeaponData2Base& weapon);
    // Stops shots at the distance `ahead` to the right of the hero, or to the left if `ahead` is negative. If
    // it is 0, shots aren't stopped.
    static void StopShots(float ahead);
    void Announce(const WeaponData2Base& weapon);

    const host::Clip* _guard = nullptr;
    std::shared_ptr<Fx> _fxActive, _fxDeactivate;
    SoundInstance _sfxHolding;
    bool _held = false;  // whether the player holds the shield's key; stays true if the shield breaks
    // Before this time (game time), the clip in which the hero holds up the shield can't play again.
    double _guardClipAllowedAt = 0;
};

// Returns two values for descriptions: how much damage the shield of this weapon absorbs, and how many
// seconds it needs to recover.
std::vector<DescribedValue> ShieldValueRecoverDuration(const WeaponData2Base& weapon);

// While the player holds the weapon's key, the hero can't be stunned.
class PreventToFrozen : public IWeaponKeyPress {
public:
    void Pressing(WeaponData2Base& weapon, float dt) override;
};

}  // namespace pellorin
