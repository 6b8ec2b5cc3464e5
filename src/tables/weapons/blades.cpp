// Special abilities of blades: charged attacks and their effects.

#include <algorithm>

#include "tables/weapons/makers.h"
#include "tables/weapons/tuning.h"
#include "tables/weapons/weapon_tables.h"
#include "weapons/animation_callbacks.h"
#include "weapons/charge_light.h"
#include "weapons/ice_axe.h"

namespace pellorin {
namespace {

using First = WeaponDataChapter1;
using Second = WeaponDataChapter2;
using Third = WeaponDataChapter3;

constexpr const char* kDragonFire = "event:/Weapon/DragonFireSword/Hit";
constexpr const char* kMace = "event:/Weapon/StunMace/StunHit";

// One step of a charged attack. A weapon can have several steps, which follow each other while the key is
// held. If a step has no clip for the release, it only leads to the next step.
struct Charge {
    WeaponData2* Weapon;
    float Seconds;  // how many seconds the key must be held for this step
    int Damage;
    int Kinds;
    const char* Release = "ChargedReleasing_{0}";
    const char* HitFx = "HitFx";
    float Cooldown = 1;  // seconds
    const char* Sfx = "";
    float Stun = 0;  // how long the target is stunned, in seconds
};
const Charge kCharges[] = {
    {&First::SamuriceSword, 0.6f, 10, kHitStuck},
    {&First::SamuriceSword, 0.6f, 55, kMelee},
    {&Second::DragonFireSword, 1.2f, 42, kSword | kMelee | kIgnites, "Combo_2", "HitFx", 0.2f, kDragonFire},
    {&Second::BloodLetter, 0.4f, 10, kHitStuck},
    {&Second::BloodLetter, 1, 20, kDagger | kMelee | kHitStuck, "ChargeAttack", "HitFx_Slash"},
    {&Second::StunMace, 0.5f, 15, kMelee | kHitStuck, "Hack", "FxHitMass", 1, kMace},
    {&Second::StunMace, 1, 120, kMelee | kHitStuck, "Hack", "FxHitMass", 1, kMace, 1},
    {&Second::StunMace, 1.5f, StunMaceEffect::MaxDamage, kMelee | kHitStuck, "Hack", "FxHitMass", 1, kMace,
     StunMaceEffect::MaxDuration},
    {&Second::WaterSword, 1.5f, 90, kSword | kMelee | kHitStuck, "Combo_1"},
    {&Second::WaterSword, 0.1f, 250, kSword | kMelee, "Hack"},
    {&Second::CrawfishAxe, 2, 250, kAxe | kMelee | kHitStuck, "Combo_2"},
    {&Second::FishboneSpear, 1.5f, 200, kSpear | kMelee, "Combo_2", nullptr, 0.2f},
    {&Second::IceSpear, 1.2f, 100, kSpear | kMelee, "Combo_2", "HitFx", 0.2f},
    {&Second::BlackFireSword, 1.2f, 150, kSword | kMelee | kHitStuck | kIgnites, "Hack", "HitFx", 0.6f},
    {&Second::NightsEdge, 0.8f, 90, kSword | kMelee | kHitStuck, "Combo_1", "FxHitMass"},
    {&Second::NightsEdge, 0.1f, 300, kSword | kMelee, "Hack"},
    {&Third::GalacticEdge, 1.2f, 200, kSword | kMelee | kHitStuck | kIgnites, "Hack", "HitFx", 0.6f},
    {&Third::StarPiercer, 1.2f, 100, kSpear | kMelee, "Combo_2", "HitFx", 0.2f},
};

void AddCharge(const Charge& row) {
    if (row.Weapon->Charges.empty()) {
        row.Weapon->Updaters.push_back(std::make_shared<ChargeLight>());
    }
    WeaponCharge& charge = row.Weapon->Charges.emplace_back(row.Seconds);
    charge.animationRelease = row.Release;
    charge.AttackData_Any = Record(row.Damage, row.Kinds, row.HitFx, row.Cooldown);
    if (*row.Sfx) {
        charge.AttackData_Any->Sfx = row.Sfx;
    }
    charge.AttackData_Any->ControlDuration = row.Stun;
}

// A cut that stays in the air and burns.
struct Slash {
    WeaponData2* Weapon;
    const char* Part;  // path of a part in the hero's figure
};
const Slash kSlashes[] = {
    {&Second::BlackFireSword, "Hand/HitFxRight/BlackFireSlash"},
    {&Third::GalacticEdge, "Hand/HitFxRight/BlackFireSlash"},
    {&Third::SolarFlare, "Hand/HitFxRight/SolarSlash"},
};

void FillHammer() {
    WeaponDataWarHammer& hammer = Third::WarHammer;
    hammer.AnimationHold[0] = "Charging_0";
    hammer.AnimationHold[1] = "Charging_1";
    hammer.AnimationRlease = "HeroChopAxe";
    auto full = Record(StunMaceEffect::MaxDamage, kMelee | kHitStuck, "FxHitMass");
    full->Sfx = kMace;
    full->ControlDuration = StunMaceEffect::MaxDuration;
    full->PushingForce = 5;
    full->PushingDuration = 0.5f;
    hammer.AttackData_Any = full;
    auto light = Record(11, kMelee, nullptr);
    light->ColliderName = "HammerHit";
    hammer.AttackDatas = {light};
}

}  // namespace

void FillBlades() {
    std::ranges::for_each(kCharges, AddCharge);
    for (const Slash& slash : kSlashes) {
        slash.Weapon->OnEnableToCallbacks = {std::make_shared<WorldSpaceEffect>(slash.Part)};
    }
    First::SamuriceSword.Charges[1].AttackData_Any->IsIntentionalAttack = true;
    Second::DragonFireSword.SfxHitForSwordArt = kDragonFire;
    Second::CrawfishAxe.WillChopDuratingCharging = true;
    // If the target is stunned, the pickaxe ends the stun and causes extra damage.
    Third::SharkPickaxe.AttackData_Any->RemovingControl = std::make_shared<RemovingControl>(200);
    const auto freeze = std::make_shared<IceAxeHitCallback>();
    for (WeaponCombo& combo : Second::IceAxe.Combos) {
        combo.AttackData_Any->CustomHit = freeze;
    }
    FillHammer();
}

}  // namespace pellorin
