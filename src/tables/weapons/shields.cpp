// What shields take, and how they strike back.

#include "tables/weapons/weapon_tables.h"
#include "weapons/play_animation_clip.h"
#include "weapons/raising_shield.h"

namespace pellorin {
namespace {

struct Row {
    WeaponData2* Weapon;
    int Absorbs;
    float Seconds;  // from empty to full
    int Bash;       // damage
    bool CountsAsShield, IsIntentional;
};
const Row kRows[] = {
    {&WeaponDataChapter1::WoodShield, 10, 2, 5, true, true},
    {&WeaponDataChapter1::SnailShield, 13, 2.5f, 5, true, true},
    {&WeaponDataChapter1::CrabShield, 15, 2, 5, true, true},
    {&WeaponDataChapter1::WaterElementalShield, 12, 0.5f, 10, false, false},
    {&WeaponDataChapter1::DurianShield, 15, 1.5f, 65, false, true},
    {&WeaponDataChapter1::GorgonShield, 40, 4.5f, 25, false, false},
};

}  // namespace

void FillShields() {
    for (const Row& row : kRows) {
        auto shield = std::make_shared<RaisingShield>();
        shield->AbsorbDamageMax = row.Absorbs;
        shield->GetRegeneratedDuration = row.Seconds;
        auto bash = std::make_shared<PlayAnimationClip>();
        bash->AnimationClipName = "HeroLitPunch";
        bash->AttackData_Any = std::make_shared<AttackData2>(row.Bash);
        bash->AttackData_Any->IsMelee = true;
        bash->AttackData_Any->IsShield = row.CountsAsShield;
        bash->AttackData_Any->IsIntentionalAttack = row.IsIntentional;
        row.Weapon->OnKeyPress = {shield};
        row.Weapon->OnKeyUp = {bash};
        row.Weapon->DescribingValues = ShieldValueRecoverDuration;
    }
    WeaponDataChapter1::GorgonShield.RaisingShield()->SfxBlock = "event:/Weapon/Shield/BlockMetal";
}

}  // namespace pellorin
