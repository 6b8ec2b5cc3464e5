#pragma once

#include "wildlife/digestion.h"

// The food of the older hero, and the effects (buffs) that he gets when he has digested it. Code in
// src/content creates both. The hero only checks which of them he has.
namespace redev::quastel {

struct HeroFoods {
    using Food = std::shared_ptr<FoodData>;

    // Food that lets the hero move in new ways.
    Food _enSuiZanFood, _foodGroundHyperJump, _foodAirDashing, _foodAirHyperJump, _foodGroundDash,
        _foodCooldownReset, _foodDoubleJump, _foodDashingAttack, _foodDashSpeedBoost;
    // Food that changes the hero's body and his attacks.
    Food _PoppyFlower, _CookedShrimp, _CookedToad, _BoiledToad, _GrilledWholeSnail, _GrilledSnailMeat,
        _GreenTea, _SnailSoup, _BoiledWholeSnail, _CookedBeef, _ShrimpPowder, _WillTea, _HappyWeed,
        _RoastShrimpWithTea, _RoastRibbon, _Analgesics, _PoppyFruit, _ShrimpSickle, _BlackTea, _TeaFrogSoup;

    std::vector<Food> diarrheaFoods, _teas;
};

struct HeroBuffs {
    using Buff = std::shared_ptr<BuffData>;

    Buff _hyperJumpBuff, _foodDashSpeedBoostBuff, _foodAirHyperJumpBuff, _foodAirDashingBuff,
        _foodGroundDashBuff, _foodDashingAttackBuff, _foodCooldownResetBuff, _doubleJumpBuff, _ensuiZanBuff;
    Buff _foodDoubleJumpBuff;  // has no effect
    Buff _KatanaDashSlashBuff, _SwordJumperSlashBuff, _SwordFallingSlashBuff, _SwordWindSlashBuff,
        _SwordDashSlashBuff;
    Buff _ElectricCounter, _SnailShell, _BananaBuff, GrilledFish, _dashingCooldownReduce, _diarrheabuff,
        _BiggerHackBuff, _MosquitoLeaf, _Vaccum, _Aqualung, _ElectricReduce;

    // The values of the first list are added to the hero's maximum health. Those of the second list heal him
    // every two seconds.
    std::vector<Buff> _IncreaseHealhMaxFoods, _HealthRegenerationBuffs;
};

// An object on the hero that is visible while he has a certain food or its effect.
struct MealSign {
    Ref<Object> Shown;
    HeroBuffs::Buff Buff;
    HeroFoods::Food Food;

    void Fields(FieldList& fields) { fields.Add("Shown", Shown).Add("Buff", Buff).Add("Food", Food); }
};

// An additional hit that a food adds to the hero's own hits, for example poison if he has eaten a cooked
// toad.
struct ExtraAttacker {
    std::shared_ptr<AttackData> Data;
    Ref<Fx> HitEffect;

    void Fields(FieldList& fields) { fields.Add("AttackData", Data).Add("HitEffect", HitEffect); }
};

}  // namespace redev::quastel
