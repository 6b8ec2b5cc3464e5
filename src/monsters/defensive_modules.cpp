/*
 * Changes what hits do to monsters: modules weaken or cancel damage, start dodges and
 * counter-attacks, and show effects. Most of them work in two ways: `Calculate` can replace the
 * damage of a hit, and `HitCallback` reacts to the hit and often starts a pause, kept in a
 * counter. Clinging works from the attacker's side: `Stick::Callback` creates a `StickingStatus`,
 * which takes over the monster's movement and bites until `Detach` gives the movement back.
 */
#include "monsters/defensive_modules.h"

#include <stdexcept>

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "components/gestures.h"
#include "hero/animation_graph.h"
#include "monsters/drone_boss.h"
#include "monsters/monster.h"
#include "monsters/monster_actions.h"
#include "monsters/monster_data2.h"
#include "monsters/moving_methods.h"

namespace pellorin {
namespace {

constexpr int kDodgeSteps = 3;      // physics steps for which hits have no effect after a dodge
constexpr float kBiteInterval = 1;  // seconds between two bites of a monster that clings to a target
constexpr float kToadPoisonInterval = 1;
// A hit stops the monster's animation for a moment. The next hit can only stop it when `HitFx::_counter` is
// this low, which is two seconds after the end of the last stop.
constexpr float kStopAgainThreshold = -2;
// Seconds from one flinch to the next. Without this pause quick shots would hold the figure in one pose.
constexpr float kFlinchInterval = 0.4f;

}  // namespace

// --- Weaker hits ---

std::shared_ptr<MonsterModule> DamageImmunityWhenGetHurt::Copy() const {
    return std::make_shared<DamageImmunityWhenGetHurt>(*this);
}

quastel::DamageTypes DamageImmunityWhenGetHurt::Calculate(quastel::DamageTypes input, quastel::Offensive&,
                                                          quastel::Defensive&) {
    // The hit that starts the immunity still does its damage, because `_counter` is only set in
    // `HitCallback`. Each callback sets the full `Duration` again and doesn't add to what is left.
    return _counter > 0 ? quastel::DamageTypes{} : input;
}

void DamageImmunityWhenGetHurt::HitCallback(const quastel::AttackFormulaBelt&) {
    _counter = Duration;
}

quastel::DamageTypes BarrierFx::Calculate(quastel::DamageTypes input, quastel::Offensive&,
                                          quastel::Defensive&) {
    // The result doesn't depend on the input, so strong and weak hits become equal while the
    // barrier is up. The flag is static, so it applies to all monsters with this module.
    return Lab_DroneBossData::Barrier ? quastel::DamageTypes::OfMass(1) : input;
}

void BarrierFx::HitCallback(const quastel::AttackFormulaBelt& belt) {
    const Monster* monster = belt.defensive ? belt.defensive->Monster.Get() : nullptr;
    if (!Lab_DroneBossData::Barrier || !monster) {
        return;
    }
    if (!Fx->IsValid()) {
        Fx->Install(*monster->Asset.Prefab, monster->isHeroFaction());
    }
    Fx->Launch(belt.defensive->WolrdPosition());
}

void RichterToadBuff::HitCallback(const quastel::AttackFormulaBelt&) {
    Monster* monster = Defensive ? Defensive->Monster.Get() : nullptr;
    // The counter belongs to the monster, not to this module, so several such buffs on one monster
    // share a single pause.
    if (monster && monster->RichterToadBuffCounter <= 0) {
        Fx->Launch(Defensive->WolrdPosition());
        monster->RichterToadBuffCounter = kToadPoisonInterval;
    }
}

// --- Shared by dodges and counter-attacks: each plays a clip with callbacks, and an effect ---

namespace {

template <class Reaction>
void AddNeedsOf(const Reaction& reaction, MonsterNeeds& needs) {
    needs.BeginClip(reaction.AnimationClipName);
    for (const auto& callback : reaction.OnEnableToCallback) {
        callback->AddNeeds(needs);
    }
    needs.EndClip();
    if (reaction.Fx) {
        needs.Add(*reaction.Fx);
    }
}

// Must run before the clip is played, so that the monster already watches the parts whose
// callbacks the clip sets off.
template <class Reaction>
void Install(const Reaction& reaction, Monster& monster) {
    for (const auto& callback : reaction.OnEnableToCallback) {
        const auto own = callback->For(monster, monster.Animator->Owner(), nullptr);
        monster.WatchPart(*own->Transform, own, monster.FindClip(reaction.AnimationClipName));
    }
}

template <class Reaction>
ClipPlayer PlayReaction(const Reaction& reaction, Monster& monster, Vec2 place) {
    if (reaction.Fx) {
        // Installs the effect at its first use, so callers needn't prepare it.
        if (!reaction.Fx->IsValid()) {
            reaction.Fx->Install(*monster.Asset.Prefab, monster.isHeroFaction());
        }
        reaction.Fx->Launch(place);
    }
    return monster.PlayOnce(monster.FindClip(reaction.AnimationClipName));
}

}  // namespace

// --- Dodging ---

void DodgeSensor::AddNeeds(MonsterNeeds& needs) const {
    AddNeedsOf(*this, needs);
    needs.Add(BodyUse::Sensor, Path);
}

MonsterDodge::MonsterDodge(Monster& monster) : _monster(monster) {
    Install(*monster.MonsterData.DodgeSencor, monster);
}

// Aborts the hit on the sensor in any case, even if the monster can't dodge yet. The comparison is
// strict: at a `DodgeCounter` of exactly 0 there is still no dodge.
quastel::DamageTypes MonsterDodge::Calculate(quastel::DamageTypes input, quastel::Offensive&,
                                             quastel::Defensive& sensor) {
    if (_monster->DodgeCounter < 0) {
        Dodge();
    }
    sensor.ApplyingAborted = true;
    return input;
}

void MonsterDodge::Dodge() {
    const DodgeSensor& data = *_monster->MonsterData.DodgeSencor;
    _monster->DodgePlay =
        PlayReaction(data, *_monster, _monster->DodgeSensor->WolrdPosition() + data.FxOffset);
    _monster->DodgeFrame = kDodgeSteps;
    _monster->DodgeCounter = static_cast<float>(data.Cooldown);
    // The body needs the flag and the abort as well as the sensor, because the same attack may
    // reach both. `Calculate` sets the sensor's flag after this method returns.
    _monster->Defensive->ApplyingAborted = true;
    _monster->Dodgeed();
    quastel::AttackFormulaManager& hits = quastel::AttackFormulaManager::Instance();
    hits.Abort(*_monster->Defensive);
    hits.Abort(*_monster->DodgeSensor);
}

// --- Counter-attacks ---

class Counter::CounterModule : public quastel::DefensiveModule {
public:
    explicit CounterModule(Counter& stance) : _stance(stance) {}

    // Needs no check whether the stance is on, because the module is only in the monster's
    // `Defensive` between `OnEnable` and `OnDisable`. An attack without `AttackData` gets the
    // ranged reaction.
    quastel::DamageTypes Calculate(quastel::DamageTypes, quastel::Offensive& offensive,
                                   quastel::Defensive&) override {
        const bool isMelee = offensive.AttackData && offensive.AttackData->IsMeleeAttack();
        _stance.Act(isMelee ? _stance.WhenMelee : _stance.WhenRanged);
        return {};
    }

private:
    Counter& _stance;  // the `Counter` that adds this module to the monster and removes it again
};

void Counter::Initialize() {
    Install(WhenMelee, *Monster);
    Install(WhenRanged, *Monster);
    // Only creates the module; `OnEnable` adds it. The same object is used each time, so
    // `OnDisable` can name the one to remove.
    _counterModule = std::make_shared<CounterModule>(*this);
}

void Counter::OnEnable() {
    Monster->Defensive->AddModuleDistinctly(_counterModule);
}

void Counter::OnDisable() {
    Monster->Defensive->Remove(*_counterModule);
}

void Counter::Act(const CounterReact& react) {
    // Keeps the player of the latest reaction; another hit in the stance replaces it.
    Monster->CounterPlay = PlayReaction(react, *Monster, Monster->WorldPosition());
}

void Counter::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Callback, Path);
    AddNeedsOf(WhenMelee, needs);
    AddNeedsOf(WhenRanged, needs);
}

// --- Clinging ---

void Stick::Callback(const quastel::AttackFormulaBelt& belt) {
    Monster* monster = belt.offensive ? belt.offensive->Monster.Get() : nullptr;
    // A target that has no `Monster` can always be clung to. `CanBeStick` is only asked if there
    // is one.
    if (!monster || !belt.defensive || monster->IsDead() ||
        (belt.defensive->Monster && !belt.defensive->Monster->CanBeStick())) {
        return;
    }
    // The status is built at the first successful hit and then kept, together with its bite. Later
    // hits go straight to `ClingTo`, which sets what changes from victim to victim.
    if (!monster->StickingStatus) {
        auto status = std::make_shared<StickingStatus>();
        status->Data = this;
        status->monster = *monster;
        status->movingMethodBase = std::make_shared<MovingMethodBaseStickingInstance>();
        if (const Object* mouth = monster->FindInPrefab(OffsetPathInPrefabRoot)) {
            status->movingMethodBase->Offset = mouth->LocalPosition().XY();
        }
        auto& bite = CreateObject("Bite", monster->Root.Get()).Add<quastel::Offensive>();
        bite.AttackData = std::make_shared<quastel::AttackData>();
        // One bite does the damage of a whole second, which is right only as long as
        // `kBiteInterval` is 1. At 0.5, a monster with 4 damage per second would do 8.
        bite.AttackData->SetDamage2(DamagePerSeconds);
        bite.SetShowingNumber(false);
        bite.Monster = *monster;
        status->offensive = bite;
        Animation.Initialize(*monster);
        monster->StickingStatus = status;
        monster->Defensive->AddModuleDistinctly(status);  // after some hits the monster lets go
    }
    monster->StickingStatus->ClingTo(*belt.defensive);
}

void Stick::AddNeeds(MonsterNeeds& needs) const {
    Animation.AddNeeds(needs);
    if (!OffsetPathInPrefabRoot.empty()) {
        needs.Add(BodyUse::Point, OffsetPathInPrefabRoot);
    }
}

StickingStatus::~StickingStatus() = default;

void StickingStatus::ClingTo(quastel::Defensive& victim) {
    target = victim;
    // The monster may hit again while it already clings. Without this check, the clinging method
    // would be saved as the normal one, and `Detach` could never restore the real one.
    if (monster->MovingMethod2 != movingMethodBase) {
        normalMovingMethodBase = monster->MovingMethod2;
        monster->MovingMethod2 = movingMethodBase;
    }
    movingMethodBase->Target = *victim.Position;
    movingMethodBase->Direction = victim.WolrdPosition() - monster->WorldPosition();
    HitCount = Data->HitsToDisable;
    Clings = true;
    // Keeps the monster from starting other attacks while it clings. `Detach` turns the actions on
    // again.
    for (const auto& action : monster->AllActions) {
        action->Active2 = false;
    }
    monster->PlayOnLayer(monster->FindClip(Data->Animation.ClipName), Data->Animation.Layer);
}

void StickingStatus::HitCallback(const quastel::AttackFormulaBelt&) {
    // Hits count only while the monster clings and lives. With `HitsToDisable` at 3, the count
    // goes 2, 1, 0, and the third hit makes it let go. `ClingTo` starts the count again.
    if (Clings && !monster->IsDead() && --HitCount <= 0) {
        Detach();
    }
}

void StickingStatus::UpdateBite(float dt) {
    if (!Clings) {
        return;
    }
    // The counter stands still while the monster doesn't cling, so the rest of a pause carries
    // over to the next victim.
    counter -= dt;
    // With no damage per second, the monster clings without biting.
    if (counter < 0 && Data->DamagePerSeconds > 0 && target) {
        counter = kBiteInterval;
        quastel::AttackFormulaManager::Instance().Push(*offensive, *target);
    }
    // Checked after the bite, and in each update, so the monster also lets go of a victim that
    // something else has killed or removed.
    if (!target || target->IsDead()) {
        Detach();
    }
}

void StickingStatus::Detach() {
    // Makes a second call do nothing. Otherwise it would put back an old moving method over one
    // that was set since.
    if (std::exchange(Clings, false)) {
        monster->MovingMethod2 = normalMovingMethodBase;
        // Rotates the monster back. Otherwise a floating monster would stay tilted until it turns around.
        monster->RotatingRoot->SetLocalAngles({0, monster->FaceToRight() ? 0.0f : 180.0f, 0});
        for (const auto& action : monster->AllActions) {
            action->Active2 = true;
        }
    }
}

// --- Visible effects ---

quastel::DamageTypes HitFx::Calculate(quastel::DamageTypes input) {
    // Never changes the damage; it only uses the hit as a signal to stop the animation. Hits
    // during a stop or soon after it don't make the stop longer.
    if (_counter < kStopAgainThreshold && monster) {
        _counter = Duration;
        monster->Graph->SetSpeed(0);
    }
    return input;
}

void HitFx::Update(float dt) {
    // Compares the state before and after the step, so the speed is set back only once, in the
    // step in which the stop ends. The counter then falls on towards `kStopAgainThreshold`.
    const bool stopped = Stops();
    _counter -= dt;
    if (stopped && !Stops() && monster && monster->Graph) {
        monster->Graph->SetSpeed(1);
    }
}

void Flinch::HitCallback(const quastel::AttackFormulaBelt& belt) {
    // Hits that did no damage, such as those an immunity cancelled, cause no flinch, nor does
    // damage over time.
    if (_counter > 0 || belt.Result.Sum() <= 0 || !belt.offensive || belt.offensive->IsDot) {
        return;
    }
    if (auto* gestures = belt.defensive->Monster->Animator->Owner().Get<redev::Gestures>()) {
        gestures->Flinch(belt.offensive->PositionFrom().XY(), belt.defensive->Bounds());
        // Set only when a flinch was really played, so a figure without `Gestures` never starts
        // the pause.
        _counter = kFlinchInterval;
    }
}

}  // namespace pellorin
