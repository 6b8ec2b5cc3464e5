// The hooks that the hero can use as sub weapons.

#include "components/game/fx_pool.h"
#include "components/game/path.h"
#include "tables/weapons/weapon_tables.h"
#include "tables/weapons/weapons_in_progress.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

constexpr const char* kOnHand = "Hand/HandSprite (1)/SubWeapon/ChainHook_Root/WeaponSprite";

// Returns the attack of a hook. Where it hits, there is an effect and a sound.
std::shared_ptr<AttackData2> Bite(int damage, float stun) {
    auto bite = std::make_shared<AttackData2>(damage);
    bite->ControlDuration = stun;
    bite->Fx = std::make_shared<Fx>();
    bite->Fx->Path = std::make_shared<RelativeToPrefab>("HookBite");
    bite->Sfx = "event:/Weapon/ChainHook/Catch";
    return bite;
}

void FillLeech() {
    WeaponChainHookVruna& hook = WeaponDataChapter2::ChainHook;
    hook.ChargingClip = "Charging_1";
    hook.ThrowClip = "ChargedReleasing_1";
    hook.PullClip = "Pull";
    hook.OnHandSprite = kOnHand;
    hook.MaxDistance = 3;
    hook.MinDistance = 0;
    hook.MaxDistanceToBreak = 4;
    hook.AttackData_Any = Bite(WeaponChainHookVruna::Damage, WeaponChainHookVruna::Duration);
}

void FillScorpion() {
    ScorpionHook& hook = WeaponDataChapter3::ScorpionHook;
    hook.ChainNodePath = "HookChain";
    hook.OnHandSprite = kOnHand;
    hook.AttackData_Any = Bite(200, 0.3f);
    hook.AttackData_Any->IsMelee = true;
}

}  // namespace

void FillHooks() {
    FillLeech();
    FillScorpion();
    WeaponDataWorkInProgress::Fill();
}

}  // namespace pellorin
