/*
 * Tells whether the hero's weapons, keys, surroundings, health or mana meet a dish's condition at
 * the moment of the call. Okay reads the current state, while HitOkay reads flags of the attack
 * that has hit, so the two can differ for the same weapon. Only the kind of the last hit and the
 * mana delay are kept between calls.
 */
#include "cuisine/hero_conditions.h"

#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "progress/user_status.h"
#include "weapons/bows.h"
#include "weapons/raising_shield.h"

namespace pellorin {
namespace {

constexpr int kSuitableWeaponScore = 10, kOtherWeaponScore = -5;
constexpr int kMeleeScore = 2, kBowScore = -10;

const quastel::HeroManager* Hero() {
    return quastel::HeroManager::Instance.Get();
}

// A null `kind` means that there is no flag to look for, and an attack can come without
// AttackData. Both count as no match.
bool IsOfKind(const quastel::Offensive& attacker, bool quastel::AttackData::* kind) {
    return kind && attacker.AttackData && (*attacker.AttackData).*kind;
}

}  // namespace

// --- Weapons ---

bool IsWeaponType::Okay(CuisineData&) {
    return std::ranges::any_of(UserStatus::Current().Weapons(),
                               [this](const WeaponData2Base* weapon) { return weapon && Suits(*weapon); });
}

// `_weapon` must not be null here, because a null member pointer can't be applied. IsBowOrArrow
// and IsShield pass nullptr for it and therefore override this method.
bool IsWeaponType::Suits(const WeaponData2Base& weapon) const {
    return weapon.*_weapon;
}

bool IsWeaponType::HitOkay(const DishHit& hit, CuisineData&) {
    return IsOfKind(hit.Offensive, _attack);
}

int IsWeaponType::RecommendingScore(CuisineData&) const {
    int score = 0;
    for (const WeaponData2Base* weapon : UserStatus::Current().Weapons()) {
        // An empty hand counts like an unsuitable weapon. One suitable weapon and one empty hand
        // give 10 - 5 = 5, two suitable weapons give 20.
        score += weapon && Suits(*weapon) ? kSuitableWeaponScore : kOtherWeaponScore;
    }
    return score;
}

bool IsBowOrArrow::Suits(const WeaponData2Base& weapon) const {
    return IsBow(weapon);
}

bool IsShield::Suits(const WeaponData2Base& weapon) const {
    return weapon.IsShield();
}

bool UsingShield::Okay(CuisineData&) {
    const RaisingShield* shield = RaisingShield::Active();
    return shield && shield->IsRaised();
}

bool StrikesWithBareHand::Okay(CuisineData&) {
    const UserStatus& user = UserStatus::Current();
    return (!user.MainWeapon() && quastel::keys::Press(quastel::InputName::MainAttack)) ||
           (!user.SubWeapon() && quastel::keys::Press(quastel::InputName::SubAttack));
}

bool WhenBowFullCharged::Okay(CuisineData&) {
    const WeaponData2Base* weapon = UserStatus::Current().MainWeapon();
    return weapon && IsBow(*weapon) && weapon->DrawTheBowForce >= weapon->MaxDuration;
}

bool IsDagger::HitOkay(const DishHit& hit, CuisineData& dish) {
    return IsWeaponType::HitOkay(hit, dish) ||
           (hit.Offensive.AttackData2 && hit.Offensive.AttackData2->IsDagger);
}

// The constructor passes no attack flag, so the inherited check would reject each hit. The flag
// for sword arts is on the attack itself.
bool IsSwordArt::HitOkay(const DishHit& hit, CuisineData&) {
    return hit.Offensive.IsSwordArt;
}

int IsSwordArt::RecommendingScore(CuisineData& dish) const {
    constexpr std::string_view kSwordArts[] = {"SwordJumperSlashRecipe", "EnSuiZanRecipe",
                                               "KatanaDashSlashRecipe", "SwordDashSlashRecipe",
                                               "SwordFallingSlashRecipe"};
    const Stomach2& stomach = UserStatus::Current().Stomach();
    auto isEaten = [&](std::string_view key) { return stomach.Find(key) != nullptr; };
    // Each eaten dish of the list adds 1: a sword, an empty hand and three of these dishes give 5
    // + 3 = 8.
    return IsWeaponType::RecommendingScore(dish) +
           static_cast<int>(std::ranges::count_if(kSwordArts, isEaten));
}

bool IsMelee::IsRecommended() const {
    return std::ranges::any_of(UserStatus::Current().Weapons(),
                               [](const WeaponData2Base* weapon) { return weapon && weapon->IsMelee(); });
}

bool IsMelee::HitOkay(const DishHit& hit, CuisineData&) {
    return IsOfKind(hit.Offensive, &quastel::AttackData::CanTriggerMeleeWeaponEffort);
}

// Empty hands cost nothing here, unlike in IsWeaponType. A melee weapon and a bow that isn't one
// give 2 - 10 = -8, although IsRecommended is still true for them.
int IsMelee::RecommendingScore(CuisineData&) const {
    int score = 0;
    for (const WeaponData2Base* weapon : UserStatus::Current().Weapons()) {
        score += weapon && weapon->IsMelee() ? kMeleeScore : 0;
        score += weapon && IsBow(*weapon) ? kBowScore : 0;
    }
    return score;
}

// Uses its place in the damage calculation only to look at the attack, and passes the damage on
// unchanged. The stored answer stays until the next call overwrites it.
quastel::DamageTypes MeleeAttack::Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                            quastel::Defensive&) {
    _isMelee = IsOfKind(offensive, &quastel::AttackData::CanTriggerMeleeWeaponEffort);
    return damage;
}

bool IsDot::HitOkay(const DishHit& hit, CuisineData&) {
    return hit.Offensive.IsDot;
}

int IsDot::RecommendingScore(CuisineData&) const {
    return UserStatus::Current().PoisonCount();
}

bool DoubleWeapon::IsRecommended() const {
    const WeaponData2Base *main = UserStatus::Current().MainWeapon(),
                          *sub = UserStatus::Current().SubWeapon();
    return main && sub && main->IsIntersecdWith(*sub);
}

int DoubleWeapon::RecommendingScore(CuisineData&) const {
    return IsRecommended() ? kMeleeScore : 0;
}

bool IsDoubleAxe::Okay(CuisineData&) {
    return UserStatus::Current().IsDoubleAxes();
}

bool IsDoubleAxe::HitOkay(const DishHit& hit, CuisineData&) {
    return IsOfKind(hit.Offensive, &quastel::AttackData::IsAxe);
}

bool IsChainMeleeActive::IsIt() {
    return std::ranges::any_of(UserStatus::Current().Weapons(), [](const WeaponData2Base* weapon) {
        return weapon && weapon->IsChainMeleeActive();
    });
}

// --- The hero ---

bool InAir::Okay(CuisineData&) {
    return !quastel::HeroManager::IsGrounded();
}

bool InWater::Okay(CuisineData&) {
    return Hero() && Hero()->EarInWater();
}

bool HeroHealthGreaterThan::Okay(CuisineData&) {
    return Hero() && Hero()->Defensive->CurrentHealth.value > static_cast<float>(Value);
}

bool ManaReFilled::Okay(CuisineData& dish) {
    const Mana& mana = Mana::Instance();
    if (mana.Value() >= static_cast<float>(mana.Max())) {
        // Full mana restarts the delay at each call. `Delay` must be above 0, since a counter of 0
        // doesn't meet the condition, even at full mana.
        dish.ActiveCounter = Delay;
    }
    return dish.ActiveCounter > 0;
}

bool ComboInput::Okay(CuisineData&) {
    const MainEngine* engine = MainEngine::Instance();
    // Without an engine, only `Inputs` decides. An empty list counts as pressed, because all_of is
    // true for an empty range.
    return (OrSpecialInput && engine && engine->Input->IsSpecialKeyDown()) ||
           std::ranges::all_of(Inputs, quastel::keys::Press);
}

}  // namespace pellorin
