/*
 * Lets the hero's raised shield soak up damage, and runs the dish that rewards a full block. Raise
 * puts the shield into the PostModules of the hero's defender. There, Calculate reduces a hit and
 * lowers the shield's points, and HitCallback looks at the final result. If no damage is left, it
 * attaches a ShieldRevengeDamageModule to the hero, which strengthens melee blows until its Count
 * runs out. Shield2 adds conditions for blocking, and Shield3 adds an effect.
 */
#include "combat/hero_shields.h"

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "components/game/fx_pool.h"
#include "cuisine/cuisine_data.h"
#include "cuisine/older/charges.h"
#include "cuisine/older/hero_modules.h"
#include "engine/asset_manager.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

constexpr float kPointsPerDifficulty = 6.5f;
constexpr float kHitStopTime = 0.1f;  // seconds for which a blocked hit stops the figures

bool IsEaten(pellorin::CuisineID dish) {
    return QSManager::Instance && QSManager::Instance->UserData.Buffes().Contains(dish);
}

// Shows or hides the effect of the dish ShieldRevenge. It is shown in front of the hero as long as his blows
// are stronger after a block.
void ShowRevenge(bool on) {
    HeroManager* hero = HeroManager::Instance.Get();
    if (hero && pellorin::AssetManager::Instance) {
        const auto look = pellorin::AssetManager::GetCuisineAsset(pellorin::CuisineID::ShieldRevenge);
        on ? hero->BuffActivate(look) : hero->CuisineFxDeactivate(look);
    }
}

}  // namespace

// Callers rely on the 0 for a missing value: it turns a factor such as 1 + value into 1, which
// changes nothing.
float ShieldDishValue(std::string_view dish, size_t index) {
    const pellorin::CuisineData* data = Buff(dish).GetCusineData2();
    return data && index < data->Values.size() ? data->Values[index] : 0;
}

void ShowShieldDish(pellorin::CuisineID dish, Ref<FxManager>& made, Object& owner,
                    const AttackFormulaBelt& belt) {
    if (!made && pellorin::AssetManager::Instance) {
        const auto& effect = pellorin::AssetManager::GetCuisineAsset(dish).HitFx;
        made = effect ? Copy(*effect, &owner).Get<FxManager>() : nullptr;
    }
    if (made && belt.defensive) {
        made->PlayAt(belt.defensive->Place());
    }
}

// --- HeroShield ---

void HeroShield::Fields(FieldList& fields) {
    fields.Add("AbsorbDamageCurrent", AbsorbDamageCurrent)
        .Add("AbsorbDamageMax", AbsorbDamageMax)
        .Add("BlockEffect", BlockEffect)
        .Add("DefensiveFx", DefensiveFx)
        .Add("DebugLog", DebugLog);
}

float HeroShield::GetAbsorbDamageMax() const {
    const int difficulty = ISavedGame::Instance ? ISavedGame::Instance->Difficulty() : 0;
    // Difficulty is added before the dishes multiply: 50 points at difficulty 2 become 50 + 2 *
    // 6.5 = 63. The value of ShieldMaster below is a percentage, so 20 gives a factor of 1.2.
    float max = AbsorbDamageMax + static_cast<float>(difficulty) * kPointsPerDifficulty;
    if (IsEaten(pellorin::CuisineID::ShieldMaster)) {
        max *= 1 + ShieldDishValue("ShieldMaster", 0) * 0.01f;
    }
    if (HeroManager::Instance && IsEaten(pellorin::CuisineID::ShieldBerserker)) {
        const float health = Clamp01(HeroManager::Instance->Health().rate());
        // This value is a fraction, not a percentage, and counts more the less health is left. A
        // value of 0.5 gives a factor of 1.5 at no health, 1.375 at a quarter and 1 at full
        // health.
        max *= std::lerp(ShieldDishValue("ShieldBerserker", 0) + 1, 1.0f, health);
    }
    return max;
}

bool HeroShield::IsRaised() const {
    const quastel::Defensive* hero = IHero::Instance ? IHero::Instance->Defender() : nullptr;
    return hero && IsActive() && hero->PostModules->Contains(*this);
}

// Needs an existing hero, whereas Lower does nothing without one.
void HeroShield::Raise() {
    HeroManager::Instance->Defensive->PostModules->AppendDistincly(*this);
}

void HeroShield::Lower() {
    if (HeroManager* hero = HeroManager::Instance.Get()) {
        hero->Defensive->PostModules->Remove(*this);
    }
}

DamageTypes HeroShield::Calculate(DamageTypes input) {
    const Offensive* attacker = PipelineOffensive();
    if (DebugLog) {
        LogMessage("DebugLog", attacker ? attacker->Owner().Path() : "");
    }
    const DamageTypes rest = CalculateForUI(input);
    // An unchanged sum means that nothing was blocked, so the points stay and no effect is shown.
    if (rest.Sum() == input.Sum()) {
        return input;
    }
    // The loss is the whole hit, not only the blocked part. With 20 points, 25 poison and 30
    // sharpness come through as 5 and 10, and the points fall to 20 - 55 = -35.
    AbsorbDamageCurrent -= input.Sum();
    dishes::ShieldRevenge::OnDamageAbsorbed(input.Sum());
    ShowBlock(input, attacker ? attacker->PositionFrom() : Vec3(),
              attacker && attacker->AttackData && attacker->AttackData->HitStuck);
    return rest;
}

// Menus call this for a preview. So it doesn't lower the shield's points, as Calculate does.
DamageTypes HeroShield::CalculateForUI(DamageTypes input) {
    if (!CanBlock()) {
        return input;
    }
    DamageTypes rest = input - DamageTypes(AbsorbDamageCurrent);
    rest.Normalize();
    return rest;
}

void HeroShield::ShowBlock(const DamageTypes& damage, Vec3 from, bool stops) {
    if (BlockEffect) {
        BlockEffect->Toggle(true);
    }
    if (DefensiveFx) {
        DefensiveFx->Hurt(damage, from, stops, kHitStopTime);
    }
}

void HeroShield::HitCallback(const AttackFormulaBelt& belt) {
    if (!IsEaten(pellorin::CuisineID::ShieldRevenge) || belt.Result.Sum() > 0) {
        return;
    }
    if (!_ShieldRevenge) {
        _ShieldRevenge = CreateObject("ShieldRevenge").Add<ShieldRevengeDamageModule>();
    }
    // Sets the number instead of adding to it, so several blocks in a row don't pile up blows.
    _ShieldRevenge->Count = static_cast<int>(ShieldDishValue("ShieldRevenge", 1));
    dishes::EnableToAddDamageModulesToHero::Attach(*_ShieldRevenge);
    ShowRevenge(true);
}

// --- Shield2 ---

bool Shield2::CanBlock() const {
    return HeroShield::CanBlock() && QSManager::Instance &&
           QSManager::Instance->UserData.SubWeapons().Current();
}

AttackResult Shield2::AbsorbDamage(AttackResult result) {
    // If the attacker is nearer than this, the shield also blocks hits from behind. This is the square of a
    // distance in units.
    constexpr float kCloseDistanceSquared = 0.5f;
    const HeroManager* hero = HeroManager::Instance.Get();
    if (!hero || !QSManager::Instance->UserData.SubWeapons().Current()) {
        return result;
    }
    const Vec2 way = result.PositionFrom().XY() - hero->WorldPosition();
    // `way` points from the hero to the attacker, so the sign of its x must match the facing. An
    // attacker 0.6 units behind and 0.3 above gives 0.45, which is below 0.5 and still counts as
    // frontal.
    const bool isFrontal = way.LengthSquared() < kCloseDistanceSquared || (way.x > 0 && hero->FacesRight()) ||
                           (way.x < 0 && !hero->FacesRight());
    if (!isFrontal) {
        return result;
    }
    const DamageTypes incoming = result.Damage;
    // Takes at most 1 from each kind, however many points the shield has. Unlike Calculate, this
    // leaves the points as they are.
    result.Damage = incoming - DamageTypes(std::min(AbsorbDamageCurrent / DamageTypes::One.Sum(), 1.0f));
    if (result.Damage.Sum() < 0) {
        result.Damage = {};
    }
    ShowBlock(incoming, result.PositionFrom(), true);
    return result;
}

// --- Shield3 ---

void Shield3::ShowBlock(const DamageTypes& damage, Vec3 from, bool stops) {
    constexpr Vec2 kBlockFxOffset{0, 0.521f};
    if (blockEffect2 && Defensive()) {
        blockEffect2->Launch(Defensive()->WolrdPosition() + kBlockFxOffset);
    }
    // Without this call, BlockEffect and DefensiveFx wouldn't react to the block.
    HeroShield::ShowBlock(damage, from, stops);
}

// --- ShieldRevengeDamageModule ---

DamageTypes ShieldRevengeDamageModule::Calculate(DamageTypes input) {
    const Offensive* attacker = PipelineOffensive();
    const bool isMelee =
        attacker && attacker->AttackData && attacker->AttackData->CanTriggerMeleeWeaponEffort;
    // The value is a percentage: 50 turns 10 damage into 15.
    return isMelee ? input * (1 + ShieldDishValue("ShieldRevenge", 0) / 100) : input;
}

void ShieldRevengeDamageModule::HitCallback(const AttackFormulaBelt& belt) {
    ShowShieldDish(pellorin::CuisineID::ShieldRevenge, _hitFx, Owner(), belt);
    // With a Count of 2, the first hit leaves 1, and the second reaches 0 and takes the module off
    // the hero.
    if (--Count <= 0) {
        dishes::EnableToAddDamageModulesToHero::Detach(*this);
        ShowRevenge(false);
    }
}

}  // namespace redev::quastel
