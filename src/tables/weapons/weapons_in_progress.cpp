/*
 * Sets up two hooks that share animation clips and the numbers of SubHook. The shared values are
 * collected once and feed both descriptions, whose placeholders are filled by position. Everything
 * is assigned rather than appended, so running it again gives the same data.
 */
#include "tables/weapons/weapons_in_progress.h"

#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "tables/weapons/tuning.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

// Used for both the description and the attack, so that the text can't differ from the damage
// dealt.
constexpr int kSpinDamage = 40;  // damage of the main hand's hook while the hero spins it

}  // namespace

void WeaponDataWorkInProgress::Fill() {
    using quastel::AnimationLayer;
    for (WeaponChainHook* hook : {&ChainHook_oldBackup, &ChainHook_main}) {
        hook->ChargingClip = "Charging_1";
        hook->ThrowClip = "ChargedReleasing_1";
        hook->PullClip = "Pull";
    }
    // The order must match {0} to {3} in the first template: damage 10, stun 2, pulling damage 2
    // and pulling stun 0.2.
    const std::vector<DescribedValue> values = {SubHook::Damage, SubHook::ControlDuration,
                                                SubHook::PullingDamage, SubHook::PullingControlDuration};

    WeaponChainHook& sub = ChainHook_oldBackup;
    sub.Name = "水蛭勾索";
    sub.DescriptionTemplate =
        "按住以收回勾索、放開以擲出之；擊中造成{0}點傷害與{1}秒暈眩並勾住對方。勾住敵人時向後退可以造成{2}"
        "點傷害與{3}暈眩效果";
    sub.DescribingValues = ValueGiver(values);
    sub.WeaponSlot = WeaponSlot::Sub;
    sub.AnimationLayer = AnimationLayer::SubStrong;
    sub.AnimationClipName = "Charging_0";
    sub.OnHandSprite = "Hand/HandSprite (1)/SubWeapon/ChainHook_Root/WeaponSprite";
    sub.ExpRequired = 1400;
    sub.RequirdRecipe = &CookBooks::LakeCusineMenu;
    sub.Ingredients3 = {{&IngredientDatas::LeechMeat, 4}, {&IngredientDatas::OozeMeat, 8}};

    WeaponChainHook& main = ChainHook_main;
    main.Name = "主手勾索";
    main.DescriptionTemplate =
        "按住以收回並旋轉鉤索，造成{0}點傷害；放開以擲出之；擊中造成{1}點傷害與{2}秒暈眩並勾住對方。勾住時"
        "向後退可以造成{3}點傷害與{4}暈眩效果";
    // The spin damage comes first and moves the shared values up by one: {0} is 40, {1} is 10 and
    // {4} is 0.2.
    std::vector<DescribedValue> all = {kSpinDamage};
    all.insert(all.end(), values.begin(), values.end());
    main.DescribingValues = ValueGiver(all);
    main.AnimationLayer = AnimationLayer::MainStrong;
    main.OnHandSprite = "Hand/Weapon/ChainHook_Root/WeaponSprite";
    main.Ingredients3 = {{&IngredientDatasExample::Test2, 2}};
    auto spin = std::make_shared<AttackData2>(kSpinDamage);
    spin->ColliderName = "Effect";
    spin->HitCooldown = 0.2f;
    spin->IsMelee = true;
    main.AttackDatas = {spin};
}

}  // namespace pellorin
