#pragma once

#include "wildlife/digestion.h"

// The older hero's foods, and the buffs that they leave. The content defines them; the hero only compares
// with them.
namespace redev::quastel {

struct HeroFoods {
    using Food = std::shared_ptr<FoodData>;

    // Foods that give the hero new moves.
    Food _enSuiZanFood, _foodGroundHyperJump, _foodAirDashing, _foodAirHyperJump, _foodGroundDash,
        _foodCooldownReset, _foodDoubleJump, _foodDashingAttack, _foodDashSpeedBoost;
    // Foods that change the hero's body and his fights.
    Food _PoppyFlower, _CookedShrimp, _CookedToad, _BoiledToad, _GrilledWholeSnail, _GrilledSnailMeat,
        _GreenTea, _SnailSoup, _BoiledWholeSnail, _CookedBeef, _ShrimpPowder, _WillTea, _HappyWeed,
        _RoastShrimpWithTea, _RoastRibbon, _Analgesics, _PoppyFruit, _ShrimpSickle, _BlackTea, _TeaFrogSoup;

    std::vector<Food> diarrheaFoods, _teas;
};

struct HeroBuffs {
    using Buff = std::shared_ptr<BuffData>;

    Buff _hyperJumpBuff, _foodDashSpeedBoostBuff, _foodAirHyperJumpBuff, _foodAirDashingBuff,
        _foodGroundDashBuff, _foodDashingAttackBuff, _foodCooldownResetBuff, _doubleJumpBuff, _ensuiZanBuff;
    Buff _foodDoubleJumpBuff;  // does nothing
    Buff _KatanaDashSlashBuff, _SwordJumperSlashBuff, _SwordFallingSlashBuff, _SwordWindSlashBuff,
        _SwordDashSlashBuff;
    Buff _ElectricCounter, _SnailShell, _BananaBuff, GrilledFish, _dashingCooldownReduce, _diarrheabuff,
        _BiggerHackBuff, _MosquitoLeaf, _Vaccum, _Aqualung, _ElectricReduce;

    // Buffs whose values add to the hero's maximum health, or heal him every two seconds.
    std::vector<Buff> _IncreaseHealhMaxFoods, _HealthRegenerationBuffs;
};

// An object on the hero that is visible while he has a certain buff or food.
struct MealSign {
    Ref<Object> Shown;
    HeroBuffs::Buff Buff;
    HeroFoods::Food Food;

    void Fields(FieldList& fields) { fields.Add("Shown", Shown).Add("Buff", Buff).Add("Food", Food); }
};

// An additional hit with each hit of the hero, while he has eaten the right food.
struct ExtraAttacker {
    std::shared_ptr<AttackData> Data;
    Ref<Fx> HitEffect;

    void Fields(FieldList& fields) { fields.Add("AttackData", Data).Add("HitEffect", HitEffect); }
};

}  // namespace redev::quastel
