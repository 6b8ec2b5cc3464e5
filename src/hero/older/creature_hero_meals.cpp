// The older hero's meals, and their effects on him.

#include <algorithm>

#include "engine/extension.h"
#include "framework/text.h"
#include "hero/older/creature_hero.h"

namespace redev::quastel {
namespace {

// The counter for this interval restarts at 2 and drops the time by which it overshot. With frames
// of 0.3 seconds, the update comes after seven frames, which is every 2.1 seconds.
constexpr float kUpdateInterval = 2;  // seconds between two updates of the hero's health, will and digestion
constexpr float kUpsetSeconds = 100;  // seconds for which the hero digests faster
constexpr float kShellCooldown = 15;  // seconds until the snail shell can block the next hit
constexpr float kSickleCooldown = 4;  // seconds until the effect "ShrimpSickle" can add the next hit
// These are the seconds for which `_PoppyPoison` and `_LightlingCounter` stay visible after a hit
// on the hero.
constexpr float kPoppySeconds = 1, kLightningSeconds = 2;
constexpr float kPickUpRange = 0.1756439f, kFarPickUpRange = 3;  // units
constexpr float kHealth = 100;
// The hero's `Will` recovers while his stomach is at least this full, as a fraction of a full stomach.
constexpr float kMinFullness = 0.1f;
// `Foods._Analgesics` protects the hero only while his health is at or below this fraction of its
// maximum.
constexpr float kNearDeathHealth = 0.3f;

using Ability = bool MovingAbility::*;

// Links a food to an ability through pointers to members. The table can thus be constant, although
// the foods themselves are only known at run time.
struct Lesson {
    HeroFoods::Food HeroFoods::* Food;
    Ability Learns;
};
// EatFinished switches these abilities on at once. Each of them also occurs in kBuffKeeps, so the
// next RefreshAbilities takes it away again unless the matching buff is active by then.
constexpr Lesson kFoodTeaches[] = {
    {&HeroFoods::_foodGroundHyperJump, &MovingAbility::CanGroundHyperJump},
    {&HeroFoods::_foodDashSpeedBoost, &MovingAbility::HorizontalSpeedBossted},
    {&HeroFoods::_foodAirHyperJump, &MovingAbility::CanAirHyperJump},
    {&HeroFoods::_foodAirDashing, &MovingAbility::CanAirDash},
    {&HeroFoods::_foodGroundDash, &MovingAbility::CanGroundDash},
    {&HeroFoods::_foodDoubleJump, &MovingAbility::CanDoubleJump},
    {&HeroFoods::_foodCooldownReset, &MovingAbility::CanResetAirDashingCooldown},
};

// Links a buff to the ability that lasts exactly as long as the buff. RefreshAbilities applies
// these pairs.
struct Skill {
    HeroBuffs::Buff HeroBuffs::* Buff;
    Ability Keeps;
};
constexpr Skill kBuffKeeps[] = {
    {&HeroBuffs::_hyperJumpBuff, &MovingAbility::CanGroundHyperJump},
    {&HeroBuffs::_foodDashSpeedBoostBuff, &MovingAbility::HorizontalSpeedBossted},
    {&HeroBuffs::_foodAirHyperJumpBuff, &MovingAbility::CanAirHyperJump},
    {&HeroBuffs::_foodAirDashingBuff, &MovingAbility::CanAirDash},
    {&HeroBuffs::_foodGroundDashBuff, &MovingAbility::CanGroundDash},
    {&HeroBuffs::_foodDashingAttackBuff, &MovingAbility::DashingAttack},
    {&HeroBuffs::_foodCooldownResetBuff, &MovingAbility::CanResetAirDashingCooldown},
    {&HeroBuffs::_doubleJumpBuff, &MovingAbility::CanDoubleJump},
    {&HeroBuffs::_ensuiZanBuff, &MovingAbility::EnSuiZan},
};

}  // namespace

// A food counts from the moment it enters the stomach and for as long as its buff lasts. A food
// that was never set is null and gives false, so callers needn't check it.
bool CreatureHero::Has(const HeroFoods::Food& food) const {
    return food && (_CreatureUtility->Stomach.Contains(*food) || HasBuff(food->Buff));
}

void CreatureHero::ClampGauges() {
    _CreatureUtility->Health.clamp();
    _CreatureUtility->Will.clamp();
}

// --- Eating ---

void CreatureHero::UseItem(std::shared_ptr<Item> item) {
    // Items that are null or used up, and items that aren't food, all end as a null pointer here
    // and are ignored.
    const auto food = Item::Exists(item.get()) ? std::dynamic_pointer_cast<FoodData>(item->Data) : nullptr;
    if (!food) {
        return;
    }
    CreatureUtility& body = *_CreatureUtility;
    // Only a completely full stomach refuses food. The size of the new food plays no part in this
    // check.
    if (body.Stomach.CurrentSpace() >= static_cast<float>(body.Stomach.SpaceCapacity)) {
        ShowOnConsole("吃不下了");
        _fxStomachFull->Launch(WorldPosition());
        return;
    }
    body.FrictionX = 0.8f;
    // Chew counts this down while `Eating` is set and calls EatFinished at the end. The duration
    // must be above zero, because Chew ignores a counter that has already run out.
    chewingCounter = food->ChewingDuration;
    _EatingFood = std::move(item);
    body.Eating = true;
    _foodOnHand->Image = food->Sprite;
    _foodOnHand->Owner().SetActive(true);
}

// Leaves the counter and the item as they are. If this is called before the chewing ends, Chew
// stops counting, and the food is neither used up nor digested.
void CreatureHero::StopEating() {
    _CreatureUtility->Eating = false;
    _foodOnHand->Owner().SetActive(false);
}

void CreatureHero::Chew(float dt) {
    if (chewingCounter > 0 && _CreatureUtility->Eating) {
        chewingCounter -= dt;
        if (chewingCounter <= 0) {
            EatFinished();
        }
    }
}

void CreatureHero::EatFinished() {
    CreatureUtility& body = *_CreatureUtility;
    // The unchecked cast is enough, because UseItem stores an item in `_EatingFood` only if its
    // data is FoodData.
    const auto food = std::static_pointer_cast<FoodData>(_EatingFood->Data);
    StopEating();
    body.FreeStuck();
    body.Stomach.Add(food);
    ShowOnConsole(food->EatingMsg());
    if (_EatingFood->Count > 0) {
        --_EatingFood->Count;
    }
    // StopEating has just hidden the food. It appears again if some of the item is left after this
    // bite: a count of 2 becomes 1 and stays visible, a count of 1 becomes 0 and stays hidden.
    _foodOnHand->Owner().SetActive(_EatingFood->Count > 0);
    // This comes before the lessons below, so clearing the buffs doesn't touch an ability that the
    // same food teaches.
    if (std::ranges::find(Foods.diarrheaFoods, food) != Foods.diarrheaFoods.end()) {
        EmptyStomach();
    }
    for (const Lesson& lesson : kFoodTeaches) {
        if (Foods.*lesson.Food == food) {
            _ability.*lesson.Learns = true;
        }
    }
    // RefreshAbilities sets the number of jumps too, but only every two seconds. This line lets
    // the hero use the second jump right after the meal.
    if (food == Foods._foodDoubleJump) {
        body.JumpCountMax = 2;
    }
    if (food == Foods._CookedShrimp || food == Foods._RoastShrimpWithTea) {
        body.Health.value += 30;
        body.Will.value += 20;
    }
    // Black tea gives its 35 only if it is also in the list `_teas`. Any other tea in the list
    // gives 10.
    if (std::ranges::find(Foods._teas, food) != Foods._teas.end()) {
        body.Will.value += food == Foods._BlackTea ? 35 : 10;
    }
    ClampGauges();
}

// Starts the time of faster digestion anew, even if it is already running, and overwrites each
// slot of the buff list. The list keeps its length, because Comsumed looks for free slots and
// doesn't add new ones.
void CreatureHero::EmptyStomach() {
    _diarrheaTimeCounter = kUpsetSeconds;
    std::ranges::fill(_buffes->List, Buff());
}

void CreatureHero::Comsumed(FoodData& food) {
    _CreatureUtility->Health.value += food.HealthRecover;
    _CreatureUtility->Will.value += food.WillRecover;
    // Food may raise the health above its maximum. If this were corrected later, the health would fall as if
    // something had hurt the hero.
    ClampGauges();
    if (!food.Buff) {
        return;
    }
    // The buff takes the first slot whose buff is no longer valid. If all slots are in use, the
    // new buff is lost, and the recovery above still counts. A buff that is already running isn't
    // looked for, so the same buff can fill two slots.
    const auto free = std::ranges::find_if_not(_buffes->List, &Buff::IsValid);
    if (free != _buffes->List.end()) {
        *free = Buff(*food.Buff);
    }
}

// --- Time ---

void CreatureHero::UpdateMeals(float dt) {
    // Chewing comes first, so a food that is finished in this frame already counts if the
    // two-second update is due in the same frame.
    Chew(dt);
    // The cooldown may fall far below zero. Every value up to zero means that the effect is ready.
    _SharpnessHitCoolDown -= dt;
    Show(SharpnessHitBuff,
         _SharpnessHitCoolDown <= 0 && Foods._ShrimpSickle && HasBuff(Foods._ShrimpSickle->Buff));
    Show(_PoppyPoison, _PoppyPoisonTime > 0);
    _PoppyPoisonTime -= dt;
    Show(_LightlingCounter, _LightingCounterTime > 0);
    _LightingCounterTime -= dt;
    // Unlike the other timers here, this one counts up. The shell is ready from 15 seconds on, and
    // ReactToHit sets the timer back to zero.
    _SnailShellTime += dt;
    Show(_SnailShellFx, _SnailShellTime >= kShellCooldown && HasBuff(Buffs._SnailShell));
    counterASeconds -= dt;
    if (counterASeconds <= 0) {
        counterASeconds = kUpdateInterval;
        UpdatePer2Seconds();
    }
}

// Each food in the stomach adds its own share, so several foods work side by side. The gauges are
// clamped once, after the whole sum.
void CreatureHero::NutritionUpate(float dt) {
    CreatureUtility& body = *_CreatureUtility;
    for (int i = 0; i < body.Stomach.Count(); ++i) {
        const FoodData& food = *body.Stomach[i].Data;
        body.Health.value += food.HealthRecover / dt;
        body.Will.value += food.WillRecover / dt;
    }
    ClampGauges();
}

void CreatureHero::UpdatePer2Seconds() {
    constexpr float kMinClearedCooldown = 0.6f, kStarvationDamage = 0.2f;
    CreatureUtility& body = *_CreatureUtility;
    if (IsGrounded() && !_Dashing) {
        _hyperJumpCooldown = 0;
        // On the ground, a long remaining cooldown is cancelled and a short one runs on: 0.8
        // becomes 0, while 0.5 stays 0.5.
        _dashCooldown = _dashCooldown > kMinClearedCooldown ? 0 : _dashCooldown;
        DashFx(Dashing::None);
    }
    // The range is set in both cases, so it shrinks again once the buff has ended.
    _itemCollectRange->Size = HasBuff(Buffs._Vaccum) ? kFarPickUpRange : kPickUpRange;
    NutritionUpate(kUpdateInterval);
    // This must come before RefreshAbilities and ShowMeals, so that they work with the buff list
    // after it has been cleared.
    if (HasBuff(Buffs._diarrheabuff)) {
        EmptyStomach();
    }
    RefreshAbilities();
    ShowMeals();
    // The maximum is built up from 100 in each update. Buffs with the values 20 and 30 give 150,
    // and when one ends, its share disappears without any bookkeeping.
    float most = kHealth;
    for (const HeroBuffs::Buff& buff : Buffs._IncreaseHealhMaxFoods) {
        most += HasBuff(buff) ? buff->Value : 0;
    }
    // The new maximum must be set before the healing below is clamped. Otherwise the health would
    // be cut to the old one.
    body.Health.SetMax(most);
    for (const HeroBuffs::Buff& buff : Buffs._HealthRegenerationBuffs) {
        body.Health.value += HasBuff(buff) ? buff->Value : 0;
        Show(_GuavaFx, HasBuff(buff));
    }
    ClampGauges();
    if (body.Stomach.rate() >= kMinFullness) {
        // Per second, this is 4 with green tea and 1 without it.
        body.Will.value += Has(Foods._GreenTea) ? 8 : 2;
        body.Will.clamp();
    }
    Show(HungerWarning, false);
    if (body.Stomach.rate() <= 0) {
        // An empty stomach costs 0.1 health per second, so 100 health would last about 1000
        // seconds without other influences.
        body.Health.value -= kStarvationDamage;
    }
    // Checked after all recovery and loss, so healing in the same update can still save the hero.
    if (body.Health.value <= 0) {
        Die();
    }
}

// Assigns each flag instead of only switching it on. An ability therefore ends here when its buff
// has ended.
void CreatureHero::RefreshAbilities() {
    for (const Skill& skill : kBuffKeeps) {
        _ability.*skill.Keeps = HasBuff(Buffs.*skill.Buff);
    }
    _CreatureUtility->JumpCountMax = _ability.CanDoubleJump ? 2 : 1;
}

void CreatureHero::ShowMeals() {
    constexpr float kBigHitScale = 1.3f, kSickleWillCost = 5;
    const bool bigger = HasBuff(Buffs._BiggerHackBuff);
    const float size = bigger ? kBigHitScale : 1;
    _HitFx->SetLocalScale({size, size, 1});
    Show(_BiggerHackBuffFx, bigger);
    for (const MealSign& sign : MealSigns) {
        // A sign may name just a buff or just a food. Has returns false for a missing food.
        Show(sign.Shown, HasBuff(sign.Buff) || Has(sign.Food));
    }
    // This sign needs the food in the stomach and enough `Will`. `SharpnessHitBuff` in UpdateMeals
    // depends on the buff and the cooldown instead.
    Show(SharpBuff, Foods._ShrimpSickle && _CreatureUtility->Stomach.Contains(*Foods._ShrimpSickle) &&
                        _CreatureUtility->Will.value >= kSickleWillCost);
}

// --- Hits on the hero ---

DamageTypes CreatureHero::Scaler() const {
    // Starts with full damage of every kind and lowers single kinds. The painkiller must still be
    // in the stomach, since its buff isn't asked for here.
    DamageTypes scaler = DamageTypes::One;
    if (Foods._Analgesics && _CreatureUtility->Stomach.Contains(*Foods._Analgesics) &&
        _CreatureUtility->Health.rate() <= kNearDeathHealth) {
        scaler.Mass = scaler.Sharpness = scaler.Spike = 0.5f;
    }
    if (HasBuff(Buffs._ElectricReduce)) {
        scaler.Electricity = 0.5f;
    }
    return scaler;
}

// Returns true only if the hit was taken and the hero survived it. A blocked hit and a deadly one
// both return false.
bool CreatureHero::ReactToHit(const AttackResult& result) {
    CreatureUtility& body = *_CreatureUtility;
    if (HasBuff(Buffs._SnailShell) && _SnailShellTime >= kShellCooldown) {
        _SnailShellTime = 0;
        Show(_SnailShellFx, false);
        return false;
    }
    const float damage = result.Damage.Sum();
    // The hit is split between the two gauges: a damage of 20 takes 10 health and 10 `Will`. Only
    // the health decides below whether the hero dies.
    if (Has(Foods._PoppyFruit)) {
        body.Health.value -= damage / 2;
        body.Will.value -= damage / 2;
    } else {
        body.Health.value -= damage;
    }
    ClampGauges();
    if (body.Health.rate() <= 0) {
        Die();
        return false;
    }
    if (Has(Foods._PoppyFlower)) {
        // The effect is shown at once. UpdateMeals counts the time down and hides it again.
        _PoppyPoisonTime = kPoppySeconds;
        Show(_PoppyPoison, true);
    }
    if (HasBuff(Buffs._ElectricCounter)) {
        _LightingCounterTime = kLightningSeconds;
        Show(_LightlingCounter, true);
    }
    return true;
}

// --- The hero's hits on others ---

void CreatureHero::ExtraHits(const AttackResult& result) {
    const std::shared_ptr<AttackData> blow = result.Offensive->AttackData();
    // The banana reacts to blows without the ranged flag, and the effects further down need the
    // melee flag. The two flags are checked separately, so one blow can cause both groups.
    if (HasBuff(Buffs._BananaBuff) && !blow->CanTriggerRangeWeaponEffort) {
        ExtraHit(_Banana, result);
    }
    if (!blow->CanTriggerMeleeWeaponEffort) {
        return;
    }
    if (Has(Foods._CookedToad)) {
        ExtraHit(_ToadPoison, result);
    }
    if (Foods._ShrimpSickle && HasBuff(Foods._ShrimpSickle->Buff) && _SharpnessHitCoolDown <= 0) {
        ExtraHit(ShrimpSickle, result);
        // The cooldown starts with the first target. If the same swing hits a second one within 4
        // seconds, that target doesn't get this hit.
        _SharpnessHitCoolDown = kSickleCooldown;
    }
    if (Has(Foods._GrilledSnailMeat)) {
        ExtraHit(_SnailLighting, result);
    }
}

void CreatureHero::ExtraHit(const ExtraAttacker& attacker, const AttackResult& result) {
    if (!result.Defensive) {
        return;  // the first hit has already killed the target
    }
    // All extra hits share the one object `_extra`, so its data and position must be set before
    // each use of AttackFormula.
    _extra->Data = attacker.Data;
    _extra->From = Vec3(WorldPosition());
    IDefensive& hit = *result.Defensive;
    const AttackResult extra = BattleManager::AttackFormula(*_extra, hit);
    // The effect needs the target's collider, so it is launched before Hurt, which may kill the
    // target.
    attacker.HitEffect->Launch(hit.Collider()->Bounds().Center());
    hit.Hurt(extra);
}

// --- Descriptions ---

std::string CreatureHero::Describe(const Item& item) {
    // The lookup creates an empty text for new data, and empty means that it hasn't been written
    // yet. The text is filled in through this reference and then kept, so it stays in the language
    // of the first call.
    std::string& text = _descriptions[item.Data.get()];
    if (!text.empty()) {
        return text;
    }
    // The casts to int cut off the fraction, so a recovery of 2.9 is shown as 2.
    if (auto* food = dynamic_cast<FoodData*>(item.Data.get())) {
        const std::string facts[] = {std::to_string(static_cast<int>(food->HealthRecover)),
                                     std::to_string(static_cast<int>(food->DurationInStomach)),
                                     pellorin::Translate(food->DescriptionInStomach)};
        text = FormatText(pellorin::Translate("營養{0}，消化{1}秒。{2}"), facts);
    } else {
        text = _HandHeld->Find(item.Data).Description();
    }
    return text;
}

}  // namespace redev::quastel
