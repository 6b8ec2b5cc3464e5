/*
 * Changes the damage that the hero deals and takes, and runs the frame-by-frame state of several
 * dishes. For his own hits, AddAbilityDamage adds fixed amounts and ScaleByAbilities multiplies;
 * for hits on him, the modules from AbilityModules read or change the damage. The modules reach
 * into the dishes in the static tables, so hits, frame updates and menus work on the same counters
 * and shield points. Initialize fetches what a dish needs from its asset, and Update then counts
 * the timers down. A dish that isn't in his stomach gives a neutral result: a factor of 1, or no
 * addition.
 */
#include "cuisine/ability_dishes.h"

#include <fmt/format.h>

#include "combat/attack_formula.h"
#include "combat/battle_manager.h"
#include "combat/corpses.h"
#include "cuisine/damage_effects.h"
#include "cuisine/own_attacks.h"
#include "hero/hero_manager.h"
#include "hero/keys.h"
#include "host/base/log.h"
#include "progress/debug_switches.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/weapons/weapon_tables.h"
#include "ui/chapter/status_bars.h"
#include "weapons/attack_data2.h"
#include "weapons/raising_shield.h"
#include "weapons/weapon_data2.h"

namespace pellorin {
namespace {

using Dishes = CuisineData2List_c3;

// The dish CuisineHokutoShinken leaves marks on enemies, and a text over each enemy shows how many. This is
// the greatest number of such texts at the same time.
constexpr int kMaxTexts = 20;
constexpr float kPushSeconds = 0.5f;
constexpr Vec2 kAboveTarget{0, 0.6f};

// Can be null. The damage code below then leaves the damage as it is.
quastel::HeroManager* Hero() {
    return quastel::HeroManager::Instance.Get();
}

}  // namespace

quastel::DamageTypes AddAbilityDamage(quastel::DamageTypes damage, quastel::Offensive& attacker,
                                      quastel::Defensive& target) {
    // Hits from anyone but the hero pass through unchanged. Both calls take the damage by
    // reference and add to its `Mass`; the shotgun also writes a push into the target.
    if (attacker.IsFromHero) {
        Dishes::ShotgunBuff.Hit(attacker, target, damage);
        Dishes::ShieldBuff.Hit(attacker, damage);
    }
    return damage;
}

quastel::DamageTypes ScaleByAbilities(quastel::DamageTypes damage, quastel::Offensive& attacker,
                                      quastel::Defensive&) {
    // The factors multiply each other, so 1.2 and 1.5 together give 1.8. Each is 1 while its dish
    // isn't eaten, which lets all three stand here without a test.
    return attacker.IsFromHero ? damage * (Dishes::MagiciansRed.DamageScale(attacker) *
                                           Dishes::OnlyShield.DamageScale() * Dishes::Hecarim.DamageScale())
                               : damage;
}

// The bonus is the part of the speed above normal, limited by the dish's value in percent. With a
// `Scale` of 0.75 and a striking pace of 0.5, the real speed is 1.5, so `faster` is 0.5. A dish
// value of 30 limits this to 0.3, and the result is 1.3.
float Hecarim::DamageScale() {
    if (!IsEquipt() || !Hero()) {
        return 1;
    }
    // `Scale` also contains the slower pace at which the hero moves while he strikes. This is divided out, so
    // that striking doesn't make his blows weaker.
    const auto& striking = Hero()->StrikingPace;
    // A missing or disabled pace isn't part of `Scale`, so it counts as 1 and nothing is divided
    // out.
    const float pace = striking && striking->Enabled() ? striking->Value : 1;
    // Without the lower limit of 0, a slowed hero would do less damage than without the dish.
    const float faster = std::max(0.0f, Hero()->SpeedModules->Scale / pace - 1);
    return 1 + std::min(GetValueByLevel(0) / 100, faster);
}

// --- MagicianRed ---

float MagicianRed::DamageScale(const quastel::Offensive& attacker) {
    if (!IsEquipt() || !Hero() || !attacker.AttackData2 || !attacker.AttackData2->IsMagic) {
        return 1;
    }
    // Clamped so that a rate above 1 can't turn into a penalty. At a rate of 0.7, `lost` is 0.3; a
    // dish value of 5 then gives 1 + 5 * 10 * 0.3 / 100 = 1.15.
    const float lost = 1 - Clamp01(Hero()->Health().rate());
    // The dish's value is the additional damage in percent for each tenth of the maximum health that the
    // hero has lost.
    return 1 + GetValueByLevel(0) * 10 * lost / 100;
}

float MagicianRed::Pay(float mana) {
    // Without the dish, a negative number goes back to the caller unchanged, and health isn't
    // touched.
    if (mana > 0 || !IsEquipt() || !Hero()) {
        return mana;
    }
    float& health = Hero()->Health().value;
    // `mana` is 0 or negative here, so adding it lowers health. Health 10 with mana -3 leaves 7.
    // Health 2 with mana -5 leaves 1, because paying can't kill the hero. Health that is already
    // below 1, such as 0.5, stays as it is: the inner min keeps the limit from raising it to 1.
    health = std::max(std::min(health, 1.0f), health + mana);
    return 0;
}

// --- The hero's modules ---

namespace {

// Writes each hit on the hero to the log, for developers.
class HeroLog : public quastel::DefensiveModule {
public:
    void HitCallback(const quastel::AttackFormulaBelt& belt) override {
        if (quastel::DebugSwitches::ShowsMarks()) {
            // The attacker can be null, and the log line then has an empty path.
            const quastel::Offensive* attacker = belt.offensive.Get();
            LogMessage(fmt::format("damage:{}", belt.Result.Sum()), attacker ? attacker->Owner().Path() : "");
        }
    }
};

// Each hit that costs the hero health leaves a soul in the stage. His scythe uses souls.
class SacrificeForCorpse : public quastel::DefensiveModule {
public:
    void HitCallback(const quastel::AttackFormulaBelt& belt) override {
        auto& dish = CuisineData2List_c2::Sacrifice;
        const float lost = belt.Result.Sum();
        // A soul needs all three: a hit that did damage, a way to harvest souls, and the dish. The
        // soul gets a percentage of the damage: a hit of 20 with a dish value of 50 summons one of
        // 20 * 50 * 0.01 = 10.
        if (lost > 0 && UserStatus::Current().HasCorpseHarvesters() && dish.IsEquipt()) {
            quastel::Corpses::Instance().Summon(belt.defensive->WolrdPosition(),
                                                lost * dish.GetValueByLevel(0) * 0.01f);
        }
    }
};

// Puts the dish's shield between a hit and the hero. The points are in the dish and not here, so
// that OnlyShield::Update can refill the same shield that hits wear down.
class OnlyShieldShield : public quastel::DefensiveModule, public quastel::IShield {
public:
    float GetShieldValue() const override { return _dish.IsEquipt() ? _dish.Shield.Value : 0; }
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override {
        return _dish.IsEquipt() ? _dish.Shield.Calculate(damage, offensive, defensive) : damage;
    }
    // Looks neither at the damage nor at the attacker: each hit that is reported here starts the
    // full wait again, and OnlyShield::Update refills nothing until it is over.
    void HitCallback(const quastel::AttackFormulaBelt&) override {
        _dish.DelayCounter = static_cast<float>(_dish.DelayToRecover);
    }

private:
    OnlyShield& _dish = CuisineData2List_c3::OnlyShield;
};

// Uses the calculation of damage only as a signal. It returns the damage unchanged, but hands the
// amount, as it stands at this point, to ShieldBuff::Restore, which decides whether the shield was
// raised in time.
class ShieldBuffHit : public quastel::DefensiveModule {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive&,
                                   quastel::Defensive& defensive) override {
        CuisineData2List_c3::ShieldBuff.Restore(damage, defensive.WolrdPosition());
        return damage;
    }
};

// Adds the dish's second number to the damage of each hit that hurts the hero.
class GlassCannonDefensive : public quastel::DefensiveModule {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive&,
                                   quastel::Defensive&) override {
        auto& dish = CuisineData2List_c2::GlassCannon;
        // A hit without damage stays without damage; otherwise the dish would make harmless
        // touches hurt.
        damage.Mass += dish.IsEquipt() && damage.Sum() > 0 ? dish.GetValueByLevel(1) : 0;
        return damage;
    }
};

}  // namespace

const std::vector<std::shared_ptr<quastel::DefensiveModule>>& AbilityModules() {
    // Built at the first call and shared from then on, so each caller gets the same objects.
    // GlassCannonDefensive stands before both shield modules; a caller that runs them in this
    // order shows the shields the damage with that dish's addition.
    static const std::vector<std::shared_ptr<quastel::DefensiveModule>> modules = {
        std::make_shared<HeroLog>(), std::make_shared<SacrificeForCorpse>(),
        std::make_shared<GlassCannonDefensive>(), std::make_shared<OnlyShieldShield>(),
        std::make_shared<ShieldBuffHit>()};
    return modules;
}

void OnlyShield::Initialize() {
    // The shield starts full, since Update uses the same value as its upper limit.
    Shield.Value = GetValueByLevel(0);
}

float OnlyShield::DamageScale() {
    // Each 10 points of shield increase the damage. The dish's third value says by how many percent.
    constexpr float kShieldStep = 10;
    // Steps aren't rounded, so 5 points give half a step. With 50 points and a third value of 4,
    // the factor is 1 + 50 / 10 * 4 / 100 = 1.2. The points come from the status bars, not
    // directly from this dish's `Shield`.
    return IsEquipt() ? 1 + quastel::StatusBars::GetShieldValue() / kShieldStep * GetValueByLevel(2) / 100
                      : 1;
}

void OnlyShield::WearDown(RedevRadioData& health) {
    constexpr float kHealthKeptPerFrame = 0.99f;
    // Takes no time step, so the loss depends on how often it is called. Rounding down makes whole
    // health fall by at least 1 in each call: 50 becomes 49.5 and then 49, and 2 becomes 1.
    // Without it, low health would shrink ever more slowly.
    if (health.value > 1 && IsEquipt()) {
        // The hero always keeps at least 1 health, because the dish must not kill him.
        health.value = std::max(std::floor(health.value * kHealthKeptPerFrame), 1.0f);
    }
}

void OnlyShield::Update(float dt) {
    // The counter may run far below 0. Only a hit sets it back, through OnlyShieldShield.
    DelayCounter -= dt;
    if (DelayCounter <= 0) {
        // The second value is in points per second: 5 at a `dt` of 0.02 adds 0.1 in this frame.
        // The limit is read again each time, so it follows the dish's level.
        Shield.Value = std::min(Shield.Value + GetValueByLevel(1) * dt, GetValueByLevel(0));
    }
}

// --- ShotgunBuff ---

void ShotgunBuff::Hit(const quastel::Offensive& attacker, quastel::Defensive& target,
                      quastel::DamageTypes& damage) {
    if (!attacker.AttackData2->IsShotgun || !IsEquipt() || !Hero()) {
        return;
    }
    const float reach = static_cast<float>(Distance);
    // Compares squares, which saves a square root. With a `Distance` of 1, an enemy at an offset
    // of (0.6, 0.7) is near, because 0.36 + 0.49 = 0.85 is below 1. An enemy at exactly 1 isn't.
    if ((target.WolrdPosition() - Hero()->WorldPosition()).LengthSquared() < reach * reach) {
        damage.Mass += GetValueByLevel(0);
    }
    // Outside the test for distance on purpose of the rule that far targets are pushed too, though
    // they take no additional damage. It replaces the push that the target had before.
    target.PushingForce = quastel::AttackFormulaBelt::DefensivePushingForce(PushingForce);
    target.PushingDuration = kPushSeconds;
}

// --- ShieldBuff ---

void ShieldBuff::Initialize() {
    // The effect may be missing; Restore tests for that before it launches it.
    _fx = Fx::TryCreate(GetAsset()->Find("Work"));
}

void ShieldBuff::OnShieldRaised() {
    constexpr float kJustRaisedTime = 0.5f;
    // Opens the window in which Restore works. Without the dish it is set to 0, so a window from
    // before can't stay open.
    _counter = IsEquipt() ? kJustRaisedTime : 0;
}

void ShieldBuff::Update(float dt) {
    _counter -= dt;
    // The spines show exactly as long as the window is open, so the player can see when a hit will
    // repair the shield. The asset is looked up each time, and may be absent.
    if (Object* spines = FindEquippingAsset("Active")) {
        spines->SetActive(_counter > 0);
    }
}

void ShieldBuff::Hit(const quastel::Offensive& attacker, quastel::DamageTypes& damage) {
    // Counts both an attack that is itself marked as a shield's and a melee attack with a weapon
    // that is a shield. An attack can come without a weapon, hence the test for null.
    const bool isBlow = attacker.AttackData2->IsShield ||
                        (attacker.AttackData2->IsMelee && attacker.Weapon && attacker.Weapon->IsShield());
    damage.Mass += isBlow && IsEquipt() ? GetValueByLevel(0) : 0;
}

void ShieldBuff::Restore(const quastel::DamageTypes& damage, Vec2 place) {
    RaisingShield* raised = RaisingShield::Active();
    // Each test guards a later step: `raised` is used below, and a shield that is lowered again
    // mustn't gain points even if the window is still open.
    if (_counter <= 0 || !IsEquipt() || !raised || !raised->IsRaised()) {
        return;
    }
    // Gives back the whole hit and a bonus in percent. With a second value of 50, a hit of 10 adds
    // 10 * 1.5 = 15 points, but never beyond what the shield can hold.
    raised->Shield->Value = std::min(raised->Shield->Value + damage.Sum() * (1 + GetValueByLevel(1) / 100),
                                     static_cast<float>(raised->AbsorbDamageMax));
    if (_fx) {
        _fx->Launch(place);
    }
}

// --- CuisineOraOraPunchMain ---

void CuisineOraOraPunchMain::Initialize() {
    const auto clips = GetClips();
    // Without clips this becomes null, so that no clip of an earlier stage stays in use.
    Clip = clips.empty() ? nullptr : clips.front();
    auto attack = std::make_shared<AttackData2>(10);
    attack->HitCooldown = 0.1f;
    // `IsBareHand` also matters to CuisineHokutoShinken::Hit, which leaves marks only for attacks
    // that have it.
    attack->IsBareHand = attack->IsMelee = attack->IsIntentionalAttack = true;
    attack->CustomHit = std::make_shared<HitToShakeCamera>();
    quastel::Offensive& fists = CreateOffensive("Hand/OraHitFx/orapunchfx", attack);
    // Without this, AddAbilityDamage and ScaleByAbilities would ignore these punches.
    fists.IsFromHero = true;
    // Assigned and not appended, so the fists from an earlier call drop out of the list.
    Offensives = {fists};
}

// --- FallingHammer ---

void FallingHammer::Initialize() {
    constexpr int kDamage = 11;
    _shockWave.Path = std::make_shared<RelativeToPrefab>("ShockWave");
    _shockWave.AttackData = std::make_shared<AttackData2>(kDamage);
    _shockWave.AttackData->PushingForce = 5;
    _shockWave.AttackData->PushingDuration = 1;
    _shockWave.Max = 3;
    _shockWave.Install(*GetAsset(), true);
    _isFalling = false;  // this could still be true if the last stage ended while the hero was falling
}

void FallingHammer::Update(float) {
    using quastel::InputName;
    namespace keys = quastel::keys;
    // The two halves mirror each other, so it doesn't matter which of the two keys comes first.
    const bool asks = (keys::Press(InputName::Down) && keys::Down(InputName::MainAttack)) ||
                      (keys::Down(InputName::Down) && keys::Press(InputName::MainAttack));
    const auto& hammer = WeaponDataChapter3::WarHammer;
    // The hammer must be loaded because both clips come from its asset. The cast checks that the
    // hero holds the war hammer as his main weapon, and the strike can only start in the air.
    if (!asks || !Initialized() || !hammer.IsInited() || quastel::HeroManager::IsGrounded() ||
        !dynamic_cast<const WeaponDataWarHammer*>(UserStatus::Current().MainWeapon())) {
        return;
    }
    // Kept for Land, which plays it when the hero touches the ground.
    _hit = hammer.Asset()->FindClip("HeroLandsHammer");
    // The call names the base class, so it runs that class's Replace even if the hero's own graph
    // has one too.
    Hero()->HeroAnimationGraph->AnimationGraphBase::Replace(0, hammer.Asset()->FindClip("Charging_1"),
                                                            AnimationPriority::FallingSlash);
    _isFalling = true;
}

// Update only sets the flag; the movement happens here. The frame in which he lands also returns
// true, and the next call returns false because Land has cleared the flag.
bool FallingHammer::Fall(quastel::HeroManager& hero) {
    constexpr float kSpeed = 7;  // units per second
    if (!_isFalling) {
        return false;
    }
    // Must come before the test below, which could otherwise use an old result and miss the
    // landing: the caller skips the rest of the hero's update while he falls.
    quastel::GroundDash::Instance->GroundCheck();
    if (quastel::HeroManager::IsGrounded()) {
        Land(hero);
    } else {
        hero.SetVelocity({0, -kSpeed});
    }
    return true;
}

void FallingHammer::Land(quastel::HeroManager& hero) {
    _isFalling = false;
    _shockWave.Launch(hero.WorldPosition());
    // Cleared before the landing clip starts. Clearing afterwards could also remove the idle clip
    // that is to follow it.
    hero.HeroAnimationGraph->Queue.Clear(0);
    WeaponDataWarHammer::Clear();
    WeaponDataChapter3::WarHammer.Reset();
    hero.HeroAnimationGraph->PlayOnce(0, _hit, hero.HeroAnimationGraph->HeroAnimations.Idle,
                                      AnimationPriority::FallingSlash);
    quastel::BattleManager::Instance().CameraShake("CameraShakeExplode");
}

// --- CuisineHokutoShinken ---

namespace {

// Passes hits on to the dish, which holds this object in its `Hitcallbacks`. The reference doesn't
// keep the dish alive, so the dish must outlive each copy of the pointer.
class MarkingHit : public quastel::IHitCallback2 {
public:
    explicit MarkingHit(CuisineHokutoShinken& dish) : _dish(dish) {}
    void Callback(const quastel::AttackFormulaBelt& belt) override { _dish.Hit(belt); }

private:
    CuisineHokutoShinken& _dish;
};

}  // namespace

CuisineHokutoShinken::CuisineHokutoShinken() {
    Hitcallbacks = {std::make_shared<MarkingHit>(*this)};
    _fx.Path = std::make_shared<RelativeToPrefab>("Explode (1)");
}

void CuisineHokutoShinken::Initialize() {
    _fx.Install(*GetAsset(), true);
    // Labels of a stage that has ended are null by now. They are dropped, and the loop fills the
    // list up again: after a change of stage it makes new ones, and a second call in the same
    // stage makes none.
    std::erase_if(_texts, [](const Ref<host::Label>& text) { return !text; });
    while (CountOf(_texts) < kMaxTexts) {
        auto& text = CreateObject("HokutoShinkenMark").Add<Label>();
        text.Style.Size = 40;
        text.Style.Bold = true;
        text.Style.Outline = 4;
        text.Sorting = SortingLayer::Fx;
        // Hidden means free: FreeText looks for labels that aren't active.
        text.Owner().SetActive(false);
        _texts.emplace_back(text);
    }
}

// Doesn't reserve the label. The caller must activate it at once, or the next call returns the
// same one.
Ref<host::Label> CuisineHokutoShinken::FreeText() const {
    const auto free =
        std::ranges::find_if(_texts, [](const auto& text) { return text && !text->Owner().IsActive(); });
    return free == _texts.end() ? nullptr : *free;
}

void CuisineHokutoShinken::UnEquip() {
    // Does nothing while the dish is still in the stomach, so it must be taken out before this
    // call. The marks then vanish without exploding.
    if (!IsEquipt()) {
        std::ranges::for_each(_marks, Hide);
        _marks.clear();
    }
}

void CuisineHokutoShinken::Hide(const Mark& mark) {
    if (mark.Text) {
        mark.Text->Owner().SetActive(false);
    }
}

void CuisineHokutoShinken::Hit(const quastel::AttackFormulaBelt& belt) {
    if (!IsEquipt() || !Initialized() || !belt.defensive) {
        return;
    }
    // There is at most one entry for each target; further hits raise its `Stack`.
    auto mark = std::ranges::find(_marks, belt.defensive, &Mark::Target);
    const AttackData2* attack = belt.offensive ? belt.offensive->AttackData2.get() : nullptr;
    if (attack && attack->IsBareHand) {
        if (mark == _marks.end()) {
            // Inserting can move the whole vector, so the iterator is taken anew from the result.
            mark = _marks.insert(mark, Mark{belt.defensive, FreeText()});
            if (mark->Text) {
                mark->Text->Owner().SetActive(true);
            }
        }
        // With a third value of 5, the fifth hit gives 5 marks and the sixth leaves it at 5. The
        // target still counts if it got no label.
        mark->Stack = std::min(mark->Stack + 1, static_cast<int>(GetValueByLevel(2)));
    }
    // A hit with another weapon adds no mark, but it does restart the countdown of marks that are
    // there.
    if (mark != _marks.end()) {
        mark->DurationCounter = GetValueByLevel(0);
    }
}

void CuisineHokutoShinken::Update(float dt) {
    for (Mark& mark : _marks) {
        mark.DurationCounter -= dt;
        if (!mark.Target || !mark.Target->Active || mark.DurationCounter <= 0) {
            Hide(mark);
            // A target that is gone or inactive loses its marks without an explosion. Explode
            // reads the target's position, so it must run before `Target` is cleared.
            if (mark.Target && mark.Target->Active) {
                Explode(mark);
            }
            // Null flags the entry for removal after the loop. Erasing it here would invalidate
            // the loop's iterators.
            mark.Target = nullptr;
        } else if (mark.Text) {
            // The text stays white until the last second and then turns red: with 0.25 seconds
            // left, green and blue are 0.25.
            const float left = Clamp01(mark.DurationCounter);
            mark.Text->Owner().SetPosition(mark.Target->WolrdPosition() + kAboveTarget);
            mark.Text->Text = ToStringCache(mark.Stack);
            mark.Text->Tint = {1, left, left, 1};
        }
    }
    std::erase_if(_marks, [](const Mark& mark) { return !mark.Target; });
}

void CuisineHokutoShinken::Explode(const Mark& mark) {
    // Set just before each launch, because all targets share one `_fx`. Four marks with a second
    // value of 5 do 20 damage.
    _fx.AttackData->Damage = static_cast<float>(mark.Stack) * GetValueByLevel(1);
    _fx.Launch(mark.Target->WolrdPosition());
}

}  // namespace pellorin
