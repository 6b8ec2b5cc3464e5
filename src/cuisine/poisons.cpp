/*
 * Puts debuffs on defenders, which then take damage at each tick or suffer more from every hit. A
 * hit callback appends the debuff; from then on Execute works out the damage of a tick and sends
 * it through an attacker object that is created at first use. Damage, duration and percentage are
 * asked for through virtual methods, so a debuff that belongs to a dish reads them from the dish's
 * current numbers. One debuff object can serve many targets, so what differs between targets is
 * stored on the defender.
 */
#include "cuisine/poisons.h"

#include "combat/attack_data.h"
#include "engine/asset_manager.h"
#include "progress/user_status.h"
#include "tables/cuisines/cuisine_tables.h"
#include "weapons/attack_data2.h"
#include "weapons/weapon_data2.h"

namespace pellorin {

Poison::Poison(std::string_view name, int totalDamage, float seconds)
    : _totalDamage(totalDamage), _attackData(std::make_shared<AttackData2>()) {
    Name = name;
    // The placeholders follow the order of GetValues: first the duration, then the attack of a
    // tick.
    Description = ColoredTemplate(N0, "秒內每秒{1}，相同名稱不重疊");
    SetDuration(seconds);
}

void Poison::Equip(CuisineData& dish) {
    Cuisine = &dish;
    // ToadPoison calls this at each hit, so the effect is set up only if there is none or it is no
    // longer valid.
    if (Object* asset = dish.GetAsset(); asset && !(FxActive && FxActive->IsValid())) {
        SetPrefabRoot(*asset);
    }
    dish.Add(Attacker());
}

quastel::Offensive& Poison::Attacker() {
    if (!_offensive) {
        _offensive = CreateObject(Name).Add<quastel::Offensive>();
        _offensive->Apply(_attackData);
        // Read only when the attacker is created, so Weapon must be set before the first call.
        _offensive->AttackData->isDagger |= Weapon && Weapon->IsDagger;
        _offensive->IsDot = _offensive->DontTriggerDot = true;
        _offensive->Add({std::make_shared<PoisonMasterEffect>()});
    }
    return *_offensive;
}

void Poison::Execute(quastel::Defensive& defensive) {
    quastel::Offensive& attacker = Attacker();
    // Spreads the total over the seconds: 10 over 5 seconds makes 2 a tick.
    _attackData->Damage = static_cast<float>(TotalDamage()) / Duration();
    // A poison with neither a weapon nor a dish gets no effects from the user's status.
    if (Weapon || Cuisine) {
        UserStatus::Current().AppendEffect(attacker);
    }
    quastel::AttackFormulaManager::Instance().Push(attacker, defensive);
    if (FxActive) {
        FxActive->Launch(defensive.WolrdPosition());
    }
}

std::vector<DescribedValue> Poison::GetValues() const {
    // The divisor is at least 1, because a ToadPoison without a dish has the duration 0 and the
    // damage 0, and 0 / 0 is not a number. Though const, this method writes to the shared attack
    // data; Execute sets the damage again before it attacks.
    _attackData->Damage = static_cast<float>(TotalDamage()) / std::max(Duration(), 1.0f);
    return {Duration(), GetColoredDescription(*_attackData)};
}

// The base gets zeros because the overrides below replace both values.
ToadPoison::ToadPoison(std::string_view name, int damage, int duration, std::string fxActivePath)
    : Poison(name, 0, 0), _damage(damage), _duration(duration) {
    FxActivePath = std::move(fxActivePath);
}

int ToadPoison::TotalDamage() const {
    return Cuisine ? static_cast<int>(Cuisine->GetValueByLevel(_damage)) : 0;
}

float ToadPoison::Duration() const {
    return Cuisine ? Cuisine->GetValueByLevel(_duration) : 0;
}

void ToadPoison::OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) {
    Equip(dish);
    // This pointer doesn't own the poison. The dish owns it, and exists as long as the program runs.
    TryAppendTo(*belt.offensive, *belt.defensive, std::shared_ptr<DeBuff>(std::shared_ptr<void>(), this));
}

int ToadPoison::RecommendingScore(CuisineData&) const {
    return UserStatus::Current().PoisonCount();
}

void Burn::SetPrefabRoot(Object& root) {
    // The shared effect is only for a debuff without a path of its own, and is set before the base
    // method runs.
    if (FxActivePath.empty() && AssetManager::Instance) {
        FxPrefab = AssetManager::Instance->BurFx;
    }
    Poison::SetPrefabRoot(root);
}

DebuffAppender::DebuffAppender(std::vector<std::shared_ptr<DeBuff>> debuffs, Object* prefab)
    : Debuffes(std::move(debuffs)), _always(true) {
    for (const auto& debuff : Debuffes) {
        if (prefab) {
            debuff->SetPrefabRoot(*prefab);
        }
    }
}

DotStack::DotStack() : _attackData(std::make_shared<AttackData2>()) {
    Name = "病毒感染";
    SetDuration(10);
}

void DotStack::OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) {
    Cuisine = &dish;
    quastel::Defensive& target = *belt.defensive;
    // With a limit of 5, a count of 4 becomes 5 and then stays there.
    target.DotStack = std::min(target.DotStack + 1, static_cast<int>(dish.GetValueByLevel(1)));
    target.AddDeBuff(std::shared_ptr<DeBuff>(std::shared_ptr<void>(), this));
    _fxHit.Launch(dish, target);
}

void DotStack::Execute(quastel::Defensive& defensive) {
    if (!_offensive) {
        _offensive = CreateObject("DotStackOffensive").Add<quastel::Offensive>();
        _offensive->Apply(_attackData);
    }
    // With a first number of 3 and a count of 4, a tick does 12.
    _attackData->Damage = Cuisine->GetValueByLevel(0) * static_cast<float>(defensive.DotStack);
    defensive.SendAttack2(_offensive.Get());
    _fxDot.Launch(*Cuisine, defensive);
}

namespace {

// Asks the debuff for its percentage at each hit, so that overrides take effect: 20 percent turns
// 50 into 60. It holds only a reference, so it must not outlive the debuff, and a copy of the
// debuff would share a module that still refers to the original.
class DefensiveModuleScalerIncreasingHurting : public quastel::DefensiveModule {
public:
    explicit DefensiveModuleScalerIncreasingHurting(const IncreasingHurting& debuff) : _debuff(debuff) {}
    quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive&,
                                   quastel::Defensive&) override {
        return damage * (1 + static_cast<float>(_debuff.Percent()) / 100);
    }

private:
    const IncreasingHurting& _debuff;
};

}  // namespace

IncreasingHurting::IncreasingHurting(int percent, float seconds) : _percent(percent) {
    Name = "傷害加深";
    Description = ColoredTemplate(N0, "秒之內受到的任何傷害增加", N, "％，相同名稱無法疊加");
    SetDuration(seconds);
    DefensiveModule = std::make_shared<DefensiveModuleScalerIncreasingHurting>(*this);
}

std::vector<DescribedValue> IncreasingHurting::GetValues() const {
    return {static_cast<int>(Duration()), Percent()};
}

int IncreasingHurtingDaggerDash::Percent() const {
    return Cuisine ? static_cast<int>(Cuisine->GetValueByLevel(2)) : 0;
}

int IncreasingHurtingCoronaVirus::Percent() const {
    return Cuisine ? static_cast<int>(Cuisine->GetValueByLevel(0)) : 0;
}

void DebuffAppender::Equip(CuisineData& dish) {
    _dish = &dish;
    for (const auto& debuff : Debuffes) {
        if (auto* poison = dynamic_cast<Poison*>(debuff.get())) {
            // This also registers the attacker of the ticks with the dish.
            poison->Equip(dish);
        } else if (Object* asset = dish.GetAsset()) {
            debuff->Cuisine = &dish;
            debuff->SetPrefabRoot(*asset);
        }
    }
}

void DebuffAppender::Callback(const quastel::AttackFormulaBelt& belt) {
    // An appender made without a prefab argument adds nothing until Equip has given it a dish.
    if (_always || (_dish && _dish->ConditionOkay(belt))) {
        for (const auto& debuff : Debuffes) {
            DeBuff::TryAppendTo(*belt.offensive, *belt.defensive, debuff);
        }
    }
}

quastel::DamageTypes PoisonMasterEffect::Calculate(quastel::DamageTypes damage, quastel::Offensive&,
                                                   quastel::Defensive& defensive) {
    static DishHitFx fx("BananaHit");
    auto& dish = CuisineData2List_c1::PoisonMasterRecipe;
    if (!dish.IsEquipt()) {
        return damage;
    }
    fx.Launch(dish, defensive);
    // Folds all kinds of damage into mass before Poison is overwritten, so that earlier poison
    // damage still counts: 3 mass and 4 poison become 7 mass, and a first number of 5 then sets
    // Poison to 5.
    damage = quastel::DamageTypes::OfMass(damage.Sum());
    damage.Poison = dish.GetValueByLevel(0);
    return damage;
}

}  // namespace pellorin
