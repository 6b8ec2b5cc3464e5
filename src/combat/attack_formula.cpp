/*
 * Turns an attack into lost health. A hit passes through a fixed chain: base damage, the
 * attacker's modules and nodes, then the defender's scaler, modules and pipeline, with dishes
 * stepping in at four points. Without a delay the health is lost within the same call; otherwise
 * the finished result waits in a list that the manager or an AttackFormula component counts down.
 * Updates skip hits whose delay is already zero, so a hit applied at once isn't applied again.
 * Callbacks may destroy either side or add hits, which decides much of the order here.
 */
#include "combat/attack_formula.h"

#include "combat/attack_data.h"
#include "combat/battle_manager.h"
#include "combat/damage_numbers.h"
#include "combat/dull_hits.h"
#include "combat/fight_rests.h"
#include "cuisine/damage_effects.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/scene/world.h"
#include "progress/debug_switches.h"
#include "ui/chapter/glass_lid.h"
#include "weapons/attack_data2.h"

namespace redev::quastel {
namespace {

using pellorin::ApplyDishes;
using pellorin::HitStep;

// Scratch list for the calculation in progress: cleared at its start, handed to the attacker to
// fill, and read only for the log.
std::vector<float> results;

// Returns the damage from the attack's data. Dishes may change it at the step HitStep::Bare.
DamageTypes BaseDamage(Offensive& offensive, Defensive& defensive) {
    // The newer record wins over the older AttackData. Attacks without a record return early, so
    // dishes can't change them at the step Bare, and an attack with neither kind of data deals 10
    // as mass.
    const pellorin::AttackData2* record = offensive.AttackData2.get();
    if (!record) {
        return offensive.AttackData ? offensive.AttackData->Damage : DamageTypes::OfMass(10);
    }
    DamageTypes damage = offensive.Cuisine && record->DamageByLevel
                             ? record->DamageByLevel->GetDamage(*offensive.Cuisine)
                             : DamageTypes::OfMass(record->Damage);
    return ApplyDishes(HitStep::Bare, damage, offensive, defensive);
}

// Some blows of the hero end the stun of a stunned target. Returns the additional damage of such a blow.
float EndStun(const Offensive& offensive, Defensive& defensive) {
    // Clearing the stun makes the bonus a one-time gain: a second blow finds StunDuration at 0 and
    // adds nothing. Calculate calls this after BaseDamage, so dishes at the step Bare still see a
    // stunned target and don't see the bonus.
    const pellorin::AttackData2* record = offensive.AttackData2.get();
    if (!offensive.IsFromHero || !record || !record->RemovingControl || defensive.StunDuration <= 0) {
        return 0;
    }
    defensive.StunDuration = 0;
    return static_cast<float>(record->RemovingControl->Damage);
}

// With raw 40 and left 30 this gives 75; with left 60 it gives 150. A raw damage of 0 counts as
// normal, which also avoids a division by zero.
int Effectiveness(float raw, float left) {
    return raw == 0 ? static_cast<int>(EffectivenessInPercent::Normal) : TruncateToInt(left / raw * 100);
}

// Updates the delayed hits. Loops by index, because the callbacks of a hit may add hits to the list.
void UpdateBelts(std::vector<AttackFormulaBelt>& belts, float dt, bool debug) {
    // The count is taken before the loop, so hits that callbacks add now start their countdown in
    // the next update.
    size_t count = belts.size();
    for (size_t i = 0; i < count; ++i) {
        if (belts[i].Update(dt)) {
            // Applies a copy, because a callback that adds a hit can make the vector move its
            // elements while ApplyResult is still running on one of them.
            AttackFormulaBelt due = belts[i];
            if (debug) {
                LogMessage("_delayApplyingCounter:" + DescribedValue(due.Delay()).Text);
            }
            RunGuarded("a delayed hit", [&due] { due.ApplyResult(); });
        }
        if (debug) {
            LogMessage("after beltAupdate:" + DescribedValue(dt).Text);
        }
    }
    // Removal waits until the loop has ended, so that the indexes stay valid. It also takes out
    // cancelled hits and those that were applied without a delay.
    std::erase_if(belts, [](const AttackFormulaBelt& belt) { return belt.IsOver(); });
}

// Only marks the hits as over. The list keeps its length, and the next update removes them.
void DropAll(std::vector<AttackFormulaBelt>& belts) {
    for (AttackFormulaBelt& belt : belts) {
        belt.Drop();
    }
}

}  // namespace

// --- AttackFormulaBelt ---

void AttackFormulaBelt::Calculate(Offensive& attacker, Defensive& defender) {
    // A new belt that returns here keeps null references, an empty result and a delay of 0, so the
    // next update just removes it.
    if ((defender.IsCorpse && !attacker.IsCorpseHarvester) || IsFightPaused()) {
        return;
    }
    results.clear();
    offensive = attacker;
    defensive = defender;

    DamageModules& modules = attacker.DamageModules();
    modules.Input = BaseDamage(attacker, defender);
    modules.Input.Mass += EndStun(attacker, defender);
    modules.Calculate(&attacker, &defender);
    DamageTypes damage = ApplyDishes(HitStep::BeforeNodes, modules.Output, attacker, defender);
    damage = attacker.Calculate(damage, defender, results);
    damage = ApplyDishes(HitStep::AfterNodes, damage, attacker, defender);
    if (attacker.Log) {
        attacker.Print();
        std::string sums;
        for (float sum : results) {
            sums += " " + DescribedValue(sum).Text;
        }
        LogMessage("after each of them:" + sums);
    }

    // Taken after everything on the attacker's side, so the percentage measures only what the
    // defender's side changes. Raw 40 with a scaler of 0.5 leaves 20, which is 50 percent.
    float raw = damage.Sum();
    damage = damage * defender.BasicScaler;
    if (DamageModules* post = defender.PostModules.Get()) {
        post->Input = damage;
        post->Calculate(&attacker, &defender);
        damage = post->Output;
    }
    effectiveness = Effectiveness(raw, damage.Sum());
    // The pipeline affects the percentage only if it stops the damage completely. If it lowers 20
    // to 5, the 50 percent stay; if it lowers 20 to 0, they become 0. An attack that had no damage
    // before the pipeline keeps its value.
    const bool counts = damage.Sum() > 0;
    Result = defender.DefensivePipeline(damage, attacker);
    if (counts && Result.Sum() <= 0) {
        effectiveness = static_cast<int>(EffectivenessInPercent::CompletelyIneffective);
    }
    // Runs after the percentage is fixed: dishes change the lost health here, but not the
    // effectiveness.
    Result = ApplyDishes(HitStep::Last, Result, attacker, defender);

    _delayApplyingCounter = defender.DelayApplyingDuration;
    // Holds its own share of the record, because the push below needs it after ApplyResult may
    // have destroyed the attacker.
    const std::shared_ptr<pellorin::AttackData2> record = attacker.AttackData2;
    if (_delayApplyingCounter == 0) {
        ApplyResult();  // may destroy the attacker and the defender
    }
    if (offensive && offensive == DebugSwitches::Offensive) {
        LogMessage("the watched attacker has hit", offensive->Owner().Path());
    }
    // The push begins at once, even if the damage is still waiting for its delay.
    if (record && record->PushingDuration > 0 && defensive) {
        defensive->PushingForce = DefensivePushingForce(record->PushingForce);
        defensive->PushingDuration = record->PushingDuration;
    }
}

void AttackFormulaBelt::ApplyResult() {
    Defensive* defender = defensive.Get();
    if (!defender) {
        return;
    }
    // Rounds the sum of all damage types, not each type: 1.2 and 1.3 cost 3 health, not 4. The
    // shown number is the same value.
    float damage = std::ceil(Result.Sum());
    defender->CurrentHealth.value -= damage;

    // The flag alone isn't enough: the defender must belong to the current hero. The hero's number
    // appears even if the attacker hides numbers, while a flagged defender that isn't the current
    // hero's gets none.
    bool isHero = defender->IsHero && IHero::Instance && IHero::Instance->Defender() == defender;
    // An attacker that no longer exists can't object to the number.
    bool attackerShows = !offensive || offensive->ShowingNumber();
    if (isHero || (attackerShows && !defender->IsHero && defender->ShowingNumber)) {
        if (DamageNumberManager* numbers = GetDamageNumberManager()) {
            numbers->Summon(static_cast<int>(damage), defender->Bounds(), defender->Sequence());
        }
    }
    if (offensive && offensive->IsDot && !isHero) {
        pellorin::GlassLid::SkipHitEffects();
    }
    if (IsDull(*this)) {
        ShowDullHit(*this);
    }
    // From here on, callbacks may destroy the attacker or the defender. So each use checks the reference
    // first.
    if (offensive) {
        offensive->HitCallback(*this);
    }
    if (defensive && defensive->PostModules) {
        defensive->PostModules->HitCallback(*this);
    }
    if (defensive) {
        defensive->HitCallback(*this);
    }
    if (offensive && offensive->HeroMelee) {
        BattleManager::Instance().CameraShake("Hit");
    }
}

bool AttackFormulaBelt::Update(float dt) {
    // Cancelling sets the delay to 0, so the next test returns false and the hit is never reported
    // as due.
    if (!defensive || defensive->ApplyingAborted) {
        Drop();
    }
    if (IsOver()) {
        return false;
    }
    // A delay of 0.5 with steps of 0.25 returns false, then true; after that the test above
    // returns false.
    _delayApplyingCounter -= dt;
    return IsOver();
}

// Nothing is calculated again: the copy keeps the result, the effectiveness and the remaining
// delay. If the original attacker is gone, neither side receives modules or data, and only the
// references are replaced.
AttackFormulaBelt AttackFormulaBelt::CopyTo(Offensive& attacker, Defensive& defender) const {
    if (offensive) {
        attacker.AttackData = offensive->AttackData;
        attacker.SetPositionFrom(offensive->PositionFrom());
        attacker.DamageModules().Modules = offensive->DamageModules().Modules;
        if (defender.PostModules && defensive && defensive->PostModules) {
            defender.PostModules->Modules = defensive->PostModules->Modules;
        }
    }
    AttackFormulaBelt copy = *this;
    copy.offensive = attacker;
    copy.defensive = defender;
    return copy;
}

// Needs a living defender, so ApplyResult calls it before the callbacks. If there is no managers
// object, even the hero's number goes to the display for monsters.
DamageNumberManager* AttackFormulaBelt::GetDamageNumberManager() const {
    const DamageNumberManagers* managers = DamageNumberManagers::Instance();
    return managers && defensive->IsHero ? managers->Hero.Get()
                                         : DamageNumberManagers::OfMonsters(IsDull(*this));
}

// The hero's facing decides, not the attacker's position. A force of 5 gives (5, 1) when he faces
// right or doesn't exist, and (-5, 1) when he faces left.
Vec2 AttackFormulaBelt::DefensivePushingForce(int force) {
    bool right = !IHero::Instance || IHero::Instance->FacesRight();
    return {static_cast<float>(right ? force : -force), 1};
}

// --- AttackFormulaManager ---

AttackFormulaManager& AttackFormulaManager::Instance() {
    // The reference becomes null when the object is destroyed, so a later call searches again
    // before it creates a new one.
    static Ref<AttackFormulaManager> instance;
    if (!instance) {
        instance = FindFirst<AttackFormulaManager>();
    }
    if (!instance) {
        instance = CreateObject("AttackFormulaManager").Add<AttackFormulaManager>();
    }
    return *instance;
}

void AttackFormulaManager::Update(float dt) {
    // Tells Abort not to erase during the loop, which would shift the entries and leave the loop's
    // count too high.
    _updating = true;
    UpdateBelts(Belts, dt, DebugLog);
    _updating = false;
}

void AttackFormulaManager::OnDisable() {
    DropAll(Belts);
}

// Hits that were applied at once enter the list too, until the next update removes them. The
// caller gets a snapshot whose delay doesn't count down.
AttackFormulaBelt AttackFormulaManager::Push(Offensive& offensive, Defensive& defensive) {
    AttackFormulaBelt belt;
    belt.Calculate(offensive, defensive);
    Belts.push_back(belt);
    return belt;
}

void AttackFormulaManager::Abort(const Defensive& defensive) {
    auto isOn = [&](const AttackFormulaBelt& belt) { return belt.defensive.Get() == &defensive; };
    if (!_updating) {
        std::erase_if(Belts, isOn);
        return;
    }
    // An update is looping over the list. So this only marks the hits as cancelled, and the update removes
    // them.
    for (AttackFormulaBelt& belt : Belts) {
        if (isOn(belt)) {
            belt.Drop();
        }
    }
}

// --- AttackFormula ---

void AttackFormula::Fields(FieldList& fields) {
    fields.Add("offensive", offensive).Add("defensive", defensive);
}

void AttackFormula::Update(float dt) {
    UpdateBelts(Belts, dt, false);
}

void AttackFormula::OnDisable() {
    DropAll(Belts);
}

// Both references must be set. Result is known here even if the health is lost later; when the
// calculation is refused, for example during a pause, Result and effectiveness are reset to their
// empty values.
void AttackFormula::Calculate() {
    AttackFormulaBelt belt;
    belt.Calculate(*offensive, *defensive);
    Belts.push_back(belt);
    Result = belt.Result;
    effectiveness = belt.effectiveness;
}

}  // namespace redev::quastel
