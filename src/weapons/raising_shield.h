#pragma once

#include "cuisine/shields.h"
#include "framework/text.h"
#include "host/sound/sound.h"
#include "weapons/weapon_parts.h"

namespace pellorin {

class BulletEmitter2;

// Shoots a volley in all directions when the shield has blocked a hit.
class ShieldBlockedCallback {
public:
    float Cooldown = 1;  // least seconds between two volleys
    std::shared_ptr<BulletEmitter2> BulletEmiiter;

    void Equipped(WeaponData2Base& weapon);
    void Blocked(const quastel::Defensive& hero);
    void Update(float dt) { _coolingDownCounter -= dt; }

private:
    float _coolingDownCounter = 0;
};

// A shield that the hero holds up while its key is held, and that takes hits in his place. When lowered, it
// takes no hits and recovers. The weapon updates it.
class RaisingShield : public IWeaponKeyPress, public IWeaponUpdater, public IWeaponEquipping {
public:
    // --- Set by the tables ---
    int AbsorbDamageMax = 10;
    float GetRegeneratedDuration = 1.5f;    // seconds from empty to full while lowered
    float LosingWhenRaisingPerSeconds = 0;  // points lost per second while held up
    std::string AnimationClipName = "HeroHandDefense";
    // Paths from the weapon's template.
    std::string ActiveFxPath = "FxActive", BlockFxPath = "Blockffect", BreakFxPath = "WeaponBreakFx",
                DeactivateFxPath = "HeroModel/Hand/HandSprite (1)/ShieldType/WoodShield (1)/FxDeactive";
    std::string sfxActive = "event:/Weapon/Shield/Active";  // used if the weapon has no sound for the clip
    std::string SfxDeactive = "event:/Weapon/Shield/Deactive", SfxBlock = "event:/Weapon/Shield/Block",
                SfxBreak = "event:/Weapon/Shield/Break";

    // --- Its state ---
    std::shared_ptr<pellorin::Shield> Shield =
        std::make_shared<pellorin::Shield>();  // holds the shield's points while it is raised
    float ShieldValue = 0;                     // holds the shield's points while it is lowered

    // Returns the shield in the hero's hands that isn't broken, or null. If he carries two, it is the one
    // that he holds up.
    static RaisingShield* Active();
    // Returns whether the hero has raised a shield in this frame, and the shield isn't broken.
    static bool JustRaised();

    bool IsRaised() const { return Shield->Value > 0; }
    bool IsInPieces() const { return _held && !IsRaised(); }  // broken, and the key is still held
    void LetBlowBegin();  // lets the clip of a blow play for a moment before the shield's clip replaces it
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
    // Stops shots at this distance to the right of the hero (below 0: to the left). 0: shots reach him.
    static void StopShots(float ahead);
    void Announce(const WeaponData2Base& weapon);

    const host::Clip* _guard = nullptr;
    std::shared_ptr<Fx> _fxActive, _fxDeactivate;
    SoundInstance _sfxHolding;
    bool _held = false;      // whether the shield's key is held, even after the shield broke
    double _guardShows = 0;  // game time at which the clip that holds the shield up may play again
};

// For descriptions: how much damage the weapon's shield absorbs, and its seconds from empty to full.
std::vector<DescribedValue> ShieldValueRecoverDuration(const WeaponData2Base& weapon);

// Keeps the hero from being stunned while the weapon's key is held.
class PreventToFrozen : public IWeaponKeyPress {
public:
    void Pressing(WeaponData2Base& weapon, float dt) override;
};

}  // namespace pellorin
