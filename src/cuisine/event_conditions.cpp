/*
 * Implements conditions that depend on recent events such as hits, injuries and jumps. Callbacks
 * note an event in a flag or counter, the updates let it expire, and the checks for a hit or a
 * frame read what is left. Some counters belong to the dish or are static, so several parts share
 * them. The functions at the end charge particular dishes when the hero moves, dodges or reloads.
 */
#include "cuisine/event_conditions.h"

#include "combat/own_blows.h"
#include "cuisine/hero_effects.h"
#include "cuisine/older/charges.h"
#include "cuisine/shields.h"
#include "engine/extension.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

constexpr float kDoubleHitWindow = 0.2f;  // greatest time between the two hits of a double hit, in seconds
constexpr float kDoubleHitCooldown = 1;   // seconds until the next double hit is possible
constexpr float kJumpUseTime = 0.2f;      // seconds after a hit until the condition JumpFromGround ends

template <class T>
int CountEaten() {
    return UserStatus::Current().Stomach().GetCount<T>();
}

}  // namespace

// --- Building blocks ---

void CuisineCondition::Equip(CuisineData& dish) {
    if (Object* asset = dish.GetAsset(); asset && FxActive) {
        FxActive->InstallWithOutInstantiate(*asset);
    }
}

void CuisineCondition::Update(float, CuisineData&) {
    if (FxActive) {
        // Shows the stored result; the condition isn't evaluated here.
        FxActive->Toggle(_okay);
    }
}

void ConditionFx::Equip(CuisineData& dish) {
    if (Path.empty()) {
        return;
    }
    Object* root = RelativeTo == PathRelativeTo::HeroAnimator ? quastel::HeroManager::Instance->Figure()
                                                              : dish.GetAsset();
    Object* part = root ? root->Find(Path) : nullptr;
    if (!part) {
        LogError("the dish " + dish.Key() + " has no '" + Path + "'");
    }
    // A missing part also drops the effect from an earlier Equip, so UpdateFx does nothing.
    _fx = part ? std::make_shared<FxToggleGameObject>(*part) : nullptr;
}

void ConditionFx::UpdateFx(CuisineData& dish, ICuisineCondition& condition) {
    if (_fx) {
        // This is an extra call of Okay in each update, so an Okay that counts its calls would
        // count too many.
        _fx->Toggle(condition.Okay(dish));
    }
}

void Coolodwn::Update(float dt, CuisineData& dish) {
    FxOkay.UpdateFx(dish, *this);
    _counter -= dt;
}

// Chooses the object that shows whether the dish has stacks. The condition's own ActiveFxPath is
// handled last and so wins over the part named ActiveFxName, for which the dish's first part is
// the fallback.
void Condition::Equip(CuisineData& dish) {
    if (!dish.EquippingAssets.empty() && dish.ActiveFxPath.empty()) {
        Object* part = dish.FindEquippingAsset(ActiveFxName);
        if (!part) {
            part = dish.EquippingAssets.front().Copy.Get();
        }
        _fxActive = part ? std::make_shared<FxToggleGameObject>(*part) : nullptr;
    }
    if (!ActiveFxPath.empty()) {
        // Switches on the object that is about to be replaced, because Update will only toggle the
        // new one.
        Fx(true);
        Object* part = IHero::Instance->Figure()->Find(ActiveFxPath);
        _fxActive = part ? std::make_shared<FxToggleGameObject>(*part) : nullptr;
    }
}

void Condition::Update(float, CuisineData& dish) {
    Fx(dish.Stacks > 0);
}

void Condition::Fx(bool active) {
    if (_fxActive) {
        _fxActive->Toggle(active);
    }
}

// --- Hits of the hero ---

std::string EverlyMeleeHit::DescriptionTemplate() const {
    return Translate("每次近戰擊中");
}

void WhenHit::Callback(const quastel::AttackFormulaBelt& belt) {
    // Hits by the dish's own attacks don't count, so it can't trigger itself. Hits before the
    // first LateUpdate are ignored too, as _dish is still null.
    if (_dish && !Contains(_dish->Offensives, belt.offensive)) {
        _active = true;
        if (Log) {
            LogMessage("Callback", belt.offensive->Owner().Path());
        }
    }
}

void WhenHit::LateUpdate(float, CuisineData& dish) {
    _dish = &dish;
    // Cleared after the dish's other updates, so that they all see a hit from this frame. Clearing
    // it in Update would hide the hit from parts that come later in the lists.
    _active = false;
}

int WhenHit::RecommendingScore(CuisineData&) const {
    return CountOf(UserStatus::Current().GetOffensives()) + CountEaten<WhenHit>() +
           CountEaten<IIncreaseAttackingSpeed>();
}

// Starts the wait after a delay, and hits during the delay don't prolong it. With Delay 1 and
// _cooldown 3, a hit at 0 s sets _counter to 3 at 1 s, and the effect returns at about 4 s. Delay
// must be above 0, or Update never starts the wait.
void DontAttackUntil::Callback(const quastel::AttackFormulaBelt& belt) {
    const bool isOwn = belt.offensive && quastel::IsOwnAttack(*belt.offensive);
    if (isOwn && _startingCooldown <= 0) {
        _startingCooldown = Delay;
    }
}

void DontAttackUntil::Update(float dt, CuisineData&) {
    _counter -= dt;
    Fx(_counter <= 0);
    if (_startingCooldown > 0 && (_startingCooldown -= dt) <= 0) {
        _counter = static_cast<float>(_cooldown);
    }
}

std::string DontAttackUntil::DescriptionTemplate() const {
    return Translate("維持{0}秒不攻擊，");
}

int DontAttackUntil::RecommendingScore(CuisineData&) const {
    constexpr int kScorePerSpeedDish = -4;
    // For example, two DontAttackUntil dishes, one ReduceCooldown and one speed dish give 2 + 1 -
    // 4 = -1.
    return CountEaten<DontAttackUntil>() + CountEaten<ReduceCooldown>() +
           kScorePerSpeedDish * CountEaten<IIncreaseAttackingSpeed>();
}

const std::shared_ptr<DoubleHitCondition> DoubleHitCondition::Instance =
    std::make_shared<DoubleHitCondition>();

bool DoubleHitCondition::HitOkay(const DishHit& hit, CuisineData&) {
    // The second hit must come from another attack and strike the same target. If A hits at 0 s
    // and B at 0.1 s, B passes; at 0.3 s it wouldn't, because Update has already forgotten A.
    const bool isSecond =
        _offensive && _offensive.Get() != &hit.Offensive && _defensive.Get() == &hit.Defensive;
    _offensive = hit.Offensive;
    _defensive = hit.Defensive;
    _counter = kDoubleHitWindow;
    const bool passes = isSecond && _cooldownCounter < 0;
    // A pass is only marked here, and Callback starts the cooldown. The mark is kept until then,
    // even if another hit fails in between.
    _mark = _mark || passes;
    return passes;
}

void DoubleHitCondition::Callback(const quastel::AttackFormulaBelt&) {
    if (std::exchange(_mark, false)) {
        _cooldownCounter = kDoubleHitCooldown;
    }
}

void DoubleHitCondition::Update(float dt, CuisineData&) {
    _counter -= dt;
    if (_counter <= 0) {
        // Forgetting the attack is enough to end the window, since a second hit needs both it and
        // the target.
        _offensive = nullptr;
    }
    _cooldownCounter -= dt;
    ImprovedCounter -= dt;
}

bool DoubleHitImprovedCounter::Okay(CuisineData&) {
    // ImprovedCounter is counted down by DoubleHitCondition::Update, not here. At exactly 0 the
    // condition isn't met yet.
    return UserStatus::Current().Stomach().Find("DoubleHitRecipe") && DoubleHitCondition::ImprovedCounter < 0;
}

// --- Hits on the hero ---

void WhenHurt::HitCallback(const quastel::AttackFormulaBelt&) {
    if (Cuisine && Cuisine->IsEquipt()) {
        _counter = Cooldown;
    }
}

void WhenHurt::Update(float dt, CuisineData&) {
    _counter -= dt;
}

int WhenHurt::RecommendingScore(CuisineData&) const {
    const auto shields =
        std::ranges::count_if(UserStatus::Current().Weapons(),
                              [](const WeaponData2Base* weapon) { return weapon && weapon->IsShield(); });
    return CountEaten<WhenHurt>() + CountEaten<GainShieldByStacks>() + static_cast<int>(shields) -
           CountEaten<DontLosingHealth>();
}

bool DontLosingHealth::Okay(CuisineData& dish) {
    return dish.DontHurtCounter <= 0;
}

void AddCounterWhenGetHurt::Callback(const quastel::AttackFormulaBelt&, CuisineData& dish) {
    // Restarts the time instead of adding to it. CuisineData::Update counts it down, and
    // DontLosingHealth is met again at 0. Hits without damage count here, but not in
    // AddCounterWhenLosingHealth.
    dish.DontHurtCounter = static_cast<float>(Duration);
}

void AddCounterWhenLosingHealth::Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) {
    if (belt.Result.Sum() > 0) {
        AddCounterWhenGetHurt::Callback(belt, dish);
    }
}

// --- The hero's moves ---

bool JumpFromGround::HitOkay(const DishHit&, CuisineData&) {
    // A hit doesn't end the condition at once, so that others shortly after it still pass. They
    // don't restart the timer: after hits at 0 s and 0.1 s, it still ends at about 0.2 s.
    if (_usedCounter <= 0) {
        _usedCounter = kJumpUseTime;
    }
    return _active;
}

void JumpFromGround::Update(float dt, CuisineData&) {
    quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    // Reading the flag also clears it, otherwise one jump would activate the condition in every
    // update.
    if (hero && std::exchange(hero->HeroAnimationDelegate->Jumpped, false)) {
        _active = true;
    }
    // Without the first test, an idle timer would end the condition before any hit could use it.
    if (_usedCounter > 0 && (_usedCounter -= dt) <= 0) {
        _active = false;
    }
}

void WhenDodge::Callback(const quastel::AttackFormulaBelt&, CuisineData& dish) {
    dish.Stacks = 0;
}

namespace {

void Charge(CuisineData& dish, int charges) {
    // UnEquip empties the stacks, and without this check a dish outside the stomach would fill up
    // again. The sum is capped: 4 stacks plus 2 charges with MaxStacks 5 give 5.
    if (dish.IsEquipt()) {
        dish.Stacks = std::min(dish.Stacks + charges, static_cast<int>(dish.MaxStacks));
    }
}

}  // namespace

void CountMove() {
    ++ThunderArrowRecipeCondition::Stack;
    Charge(CuisineData2List_WorkingInProgress::LikeAMonkey, 1);
    quastel::dishes::LikeAMonkey::AddStack(1);
}

void CountPerfectDodge() {
    // Adds a full load on top of what is there; unlike Charge, this line sets no upper limit.
    ThunderArrowRecipeCondition::Stack += ThunderArrowRecipeCondition::MaxStack;
    CuisineData& monkey = CuisineData2List_WorkingInProgress::LikeAMonkey;
    Charge(monkey, static_cast<int>(monkey.MaxStacks));
    quastel::dishes::LikeAMonkey::Fill();
}

const std::shared_ptr<SpearThrustData> SpearThrustData::Instance = std::make_shared<SpearThrustData>();

void SpearThrustData::Refill() {
    const quastel::HeroManager* hero = quastel::HeroManager::Instance.Get();
    // In mid-air the energy stays as it is, so a thrust used there isn't given back before the
    // hero touches ground, water or a wall.
    if (hero && (quastel::HeroManager::IsGrounded() || hero->InWater() || hero->IsWallClimbing)) {
        Energy = 1;
    }
}

void QuickDraw::Refill() {
    CuisineData& dish = CuisineData2List_c2::QuickDraw;
    if (!dish.IsEquipt()) {
        return;
    }
    for (const WeaponData2Base* weapon : UserStatus::Current().Weapons()) {
        // Weapon slots may be null, and only energy of the type Clip is filled.
        if (weapon && dynamic_cast<WeaponEnergy::Clip*>(weapon->Energy.get())) {
            weapon->Energy->Fill();
        }
    }
    IHero::Instance->AnimationGraph()->ClearLayer(static_cast<int>(quastel::AnimationLayer::Reload));
    // Uses that are left don't add up. If the dish's value 1 is 3, a Counter of 2 stays 2, but 0
    // becomes 3.
    if (Counter < 1) {
        Counter = static_cast<int>(dish.GetValueByLevel(1));
    }
}

int QuickDraw::Use() {
    CuisineData& dish = CuisineData2List_c2::QuickDraw;
    // Returns 0 without spending a use when none is left or the dish isn't equipped. Otherwise
    // each call costs one use and returns the dish's value 0, cut to an integer.
    if (Counter <= 0 || !dish.IsEquipt()) {
        return 0;
    }
    --Counter;
    return static_cast<int>(dish.GetValueByLevel(0));
}

}  // namespace pellorin
