/*
 * Turns touches of an attack's collider into hits. In TriggerAttack_2, RuntimeUpdate searches for
 * colliders and passes them to Trigger, which looks for a newer defender through the
 * FactionManager and otherwise tries an older target through NewOffensiveToOldIDefensive. `_hash`
 * remembers the colliders that were already handled, and `_clearCounter` decides when they are
 * forgotten; together they prevent a hit in every frame. TriggerAttack gets its colliders from
 * OnTriggerStay instead, and hits the BattleManager's targets through AttackFormulaOldToNewBridge.
 */
#include "combat/trigger_attack.h"

#include "combat/attack_formula.h"
#include "combat/battle_manager.h"
#include "combat/faction.h"
#include "combat/older_hits.h"
#include "combat/shell.h"
#include "engine/asset_manager.h"
#include "engine/extension.h"
#include "framework/hierarchy.h"
#include "framework/layers.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "scene/battle_area.h"
#include "weapons/attack_data2.h"

namespace redev::quastel {
namespace {

// The colliders of all attacks in the stage.
std::unordered_set<Ref<Collider>> attackColliders;
const AtScenesEnd forgetColliders(TriggerAttack_2::ClearStatic);

// Returns the defender's position. If it is the hero, the position is moved a little towards the middle of
// the area in which attacks hit. So attacks also hit him when he stands just outside of this area.
Vec2 PlaceOf(const Defensive& defender) {
    constexpr float kMaxShiftInwards = 0.25f;
    Vec2 place = defender.WolrdPosition();
    if (IHero::Instance && IHero::Instance->Defender() == &defender) {
        // Only x is moved, and never past the middle: with the middle at 0, a hero at 5.1 counts
        // as being at 4.85, and one at 0.1 as being at 0.
        place.x +=
            std::clamp(pellorin::BattleArea::GetCenter().x - place.x, -kMaxShiftInwards, kMaxShiftInwards);
    }
    return place;
}

}  // namespace

// --- TriggerAttack_2 ---

void TriggerAttack_2::Fields(FieldList& fields) {
    fields.Add("Collider", Collider)
        .Add("ToHero", ToHero)
        .Add("ToMonster", ToMonster)
        .Add("ToHeroMinions", ToHeroMinions)
        .Add("Cooldown", Cooldown)
        .Add("OnEnableToReset", OnEnableToReset)
        .Add("Exculdes", Exculdes)
        .Add("AttackFormula", AttackFormula)
        .Add("offensive", _offensive)
        .Add("Log", Log)
        .Add("DebugLog", DebugLog);
}

void TriggerAttack_2::Start() {
    AttackFormulaManager::Instance();
    Owner().Layer = AttackerLayer;
    if (!Collider) {
        Collider = Owner().Get<host::Collider>();
        attackColliders.insert(Collider);
    }
    // OnEnable does nothing before this point, because the collider may not be known yet. That is
    // why Start calls Begin itself.
    _started = true;
    Begin();
}

void TriggerAttack_2::OnEnable() {
    if (_started) {
        Begin();
    }
}

// Example: with 0.2 seconds left when disabled, 0.05 are left after a pause of 0.15, and the
// targets stay blocked. After a pause of 0.3 the counter is at -0.1, and they are forgotten.
void TriggerAttack_2::Begin() {
    // The cooldown also runs while this component is disabled, so the time since OnDisable is subtracted.
    _clearCounter -= static_cast<float>(Time().Now - _timeRecord);
    if (_clearCounter <= 0) {
        Clear();
    }
    if (OnEnableToReset) {
        Clear();
        // Searches right now instead of waiting for the next Update. `_hash` must be empty by
        // then, or targets from the previous swing would be skipped.
        RuntimeUpdate(0);
    }
    if (Offensive* attacker = offensive()) {
        attacker->ImpalerCounter = 0;
    }
    _callbackEnabled = true;
}

void TriggerAttack_2::OnDisable() {
    _timeRecord = Time().Now;
    if (Offensive* attacker = offensive(); attacker && attacker->AttackData2) {
        attacker->AttackData2->OnDisable(*this);
    }
}

void TriggerAttack_2::Update(float dt) {
    RuntimeUpdate(dt);
}

// Looks the attacker up on first use and keeps it. If there is none, the result is null and the
// next call searches again, so callers have to check it.
Offensive* TriggerAttack_2::offensive() {
    if (!_offensive) {
        _offensive = Owner().Get<Offensive>();
    }
    return _offensive.Get();
}

void TriggerAttack_2::Setup() {
    FindOrAddIfNull(*this, AttackFormula);
    AttackFormula->offensive = offensive();
    // Only a collider that is found here becomes a trigger; one that was set beforehand keeps its
    // own `IsTrigger`.
    if (!Collider) {
        Collider = Owner().GetBelow<host::Collider>();
        if (Collider) {
            Collider->IsTrigger = true;
        }
    }
}

void TriggerAttack_2::Clear() {
    _hash.clear();
}

void TriggerAttack_2::RuntimeUpdate(float dt) {
    _clearCounter -= dt;
    if (_clearCounter <= 0) {
        Clear();
    }
    if (!Collider || !Collider->IsActive()) {
        // Arms the callbacks again, so that they also run when only the collider, and not this
        // component, was switched off and on.
        _callbackEnabled = true;
        return;
    }
    // The flag is reset before the callbacks run, so a callback that leads back into this function
    // doesn't start them a second time.
    if (std::exchange(_callbackEnabled, false)) {
        for (const auto& callback : CallbackOnEnables) {
            if (callback) {
                callback->Callback(*this, Position);
            }
        }
    }
    // takes the buffer out of the member, because a hit may call this function again
    std::vector<host::Collider*> touched = std::move(_touchedRoom);
    // The buffer still holds pointers from the previous search, whose colliders may be gone by
    // now. Clearing it drops them but keeps the memory.
    touched.clear();
    Overlap(*Collider, touched, ReceiverFilter);
    // The limit counts colliders, not defenders: of 12 touched colliders, the last two are left
    // out in this frame.
    touched.resize(std::min<size_t>(touched.size(), kMaxTouched));
    if (Log) {
        LogMessage("length:" + std::to_string(touched.size()), Owner().Path());
    }
    for (host::Collider* other : touched) {
        if (other->Alive()) {
            // If both the shell and the fighter inside are touched, both lead to the same collider
            // here. Trigger finds it in `_hash` the second time, so the fighter is hit once.
            Trigger(Shell::InsideOf(*other));
        }
    }
    _touchedRoom = std::move(touched);
}

void TriggerAttack_2::LogIfDebugging(std::string_view text, const Component& about) const {
    if (DebugLog) {
        LogMessage(text, about.Owner().Path());
    }
}

void TriggerAttack_2::Trigger(host::Collider& other) {
    LogIfDebugging("Trigger Attack Log Started:", *this);
    if (Contains(_hash, other)) {
        LogIfDebugging("_hash.Contains(other)", *this);
        LogIfDebugging("other collider:", other);
        return;
    }
    // Remembered before it is known whether there is anything to hit. If nothing is hit and no
    // cooldown is running, the next RuntimeUpdate forgets the collider and it is tried again;
    // during a cooldown it has to wait.
    _hash.emplace_back(other);
    Defensive* defender = FindDefender(other);
    if (!defender) {
        auto* older = Owner().Get<NewOffensiveToOldIDefensive>();
        if (older && offensive() && older->SendAttack(other, *offensive())) {
            // An older target starts the cooldown only if it was really hit, so walls and allies
            // don't delay the next attempt.
            _clearCounter = Cooldown;
            LogIfDebugging("NewOffensiveToOldIDefensive.SendAttack:", *older);
        }
        LogIfDebugging("Defensive not found:", *this);
        LogIfDebugging("other collider:", other);
    } else if (Contains(Exculdes, *defender)) {
        LogIfDebugging("Defensive is in Exludes list:", *this);
        LogIfDebugging("other defensiv:", *defender);
    } else if (Reaches(PlaceOf(*defender))) {
        LogIfDebugging("Hit:", *this);
        LogIfDebugging("other defensiv:", *defender);
        LogIfDebugging("other collider:", other);
        defender->SendAttack2(offensive());
        // All targets share this counter. With a cooldown of 0.2, if A is hit at 0 and B at 0.1,
        // both can be hit again from about 0.3.
        _clearCounter = Cooldown;
    }
}

bool TriggerAttack_2::Reaches(Vec2 place) const {
    return pellorin::BattleArea::InRange(place);
}

Defensive* TriggerAttack_2::FindDefender(const host::Collider& other) const {
    const FactionManager& sides = FactionManager::Instance();
    Defensive* defender = ToHero || ToHeroMinions ? sides.Hero.GetOrDefault(other) : nullptr;
    if (ToHero && !defender) {
        LogIfDebugging("heros not found:", other);
    }
    // The hero's table also yields the hero himself, so he is taken out here. `ToHeroMinions` does
    // this even if `ToHero` is set, too.
    if (ToHeroMinions && defender && IHero::Instance && IHero::Instance->Defender() == defender) {
        defender = nullptr;
    }
    // Monsters are only looked up if the hero's side gave no defender.
    if (!defender && ToMonster) {
        defender = sides.Monsters.GetOrDefault(other);
        if (!defender) {
            LogIfDebugging("Monsters not found:", other);
        }
    }
    return defender;
}

namespace {

// Returns two texts for menus: the attack's damage, and the kinds of weapon to which it belongs.
std::pair<std::string, std::string> DescribeAttack(Offensive* attacker) {
    if (!attacker || !attacker->AttackData) {
        return {};
    }
    attacker->DamageModules().offensive = *attacker;
    return {attacker->DamageModules().CalculateForUI(attacker->AttackData->Damage).Describe(),
            attacker->AttackData->DescribeTags()};
}

}  // namespace

std::string TriggerAttack_2::Describe() {
    const auto [damage, kinds] = DescribeAttack(offensive());
    const std::string values[] = {damage, kinds, ""};
    return FormatText(pellorin::Translate(Description), values);
}

std::string TriggerAttack_2::DescribeWithCooldown() {
    const auto [damage, kinds] = DescribeAttack(offensive());
    // The cooldown comes first in this text, so the damage moves from {0} to {1} and the kinds to
    // {2}. The order must match the placeholders of `DescriptionWithCooldown`.
    const std::string values[] = {DescribedValue(Cooldown).Text, damage, kinds, ""};
    return FormatText(pellorin::Translate(DescriptionWithCooldown), values);
}

bool TriggerAttack_2::Find(const host::Collider& range) {
    static std::vector<host::Collider*> touched;
    touched.clear();
    Overlap(range, touched);
    return std::ranges::any_of(touched,
                               [](host::Collider* other) { return attackColliders.contains(*other); });
}

void TriggerAttack_2::ClearStatic() {
    attackColliders.clear();
}

// --- TriggerAttack_3 ---

void TriggerAttack_3::Setup(int damage) {
    // Must come first, because the base's Setup already asks for the attacker and hands it to the
    // formula.
    Offensive::Create(damage, *this);
    TriggerAttack_2::Setup();
    if (const pellorin::AssetManager* assets = pellorin::AssetManager::Instance) {
        // Trigger needs this component to reach older targets.
        Owner().GetOrAdd<NewOffensiveToOldIDefensive>().OffensiveFaction = assets->HeroFaction;
    }
}

// --- TriggerAttackDescriber ---

void TriggerAttackDescriber::Describe(std::string& text) const {
    if (auto* trigger = Owner().Get<TriggerAttack_2>()) {
        text += trigger->Describe();
    }
}

// --- TriggerAttack ---

void TriggerAttack::Fields(FieldList& fields) {
    fields.Add("HitCallback", HitCallbackListener)
        .Add("Defensive", Defensive)
        .Add("Faction", Faction)
        .Add("Cooldown", Cooldown)
        .Add("Position", Position)
        .Add("AttackData", Data)
        .Add("Locomotion", Locomotion);
}

void TriggerAttack::Start() {
    Owner().Layer = AttackerLayer;
}

void TriggerAttack::Update(float dt) {
    _clearCounter -= dt;
    // The period runs on whether or not there are hits, unlike in TriggerAttack_2: with 0.2, a
    // target first touched 0.15 into the period can be hit again about 0.05 later.
    if (_clearCounter <= 0) {
        _clearCounter = Cooldown;
        Clear();
    }
}

void TriggerAttack::OnTriggerStay(host::Collider& other) {
    if (IsActive()) {
        Trigger(other);
    }
}

void TriggerAttack::Trigger(host::Collider& other) {
    if (Contains(_hash, other)) {
        return;
    }
    _hash.emplace_back(other);
    IDefensive* receiver = BattleManager::Instance().GetReciever(other);
    AttackFormulaOldToNewBridge* bridge = AttackFormulaOldToNewBridge::Instance.Get();
    // Without a faction nothing is hit. The collider is in `_hash` even then, so it isn't checked
    // again until the period ends.
    if (receiver && bridge && Faction &&
        Faction->FilterCheck(Defensive.Get(), FactionFilter::Basic, *receiver)) {
        bridge->AttackFormula(*this, *receiver);
    }
}

Vec3 TriggerAttack::PositionFrom() const {
    return (Position ? *Position : Owner()).Position();
}

Vec3 TriggerAttack::Velocity() const {
    return Locomotion ? Locomotion->Velocity() : Vec3();
}

void TriggerAttack::HitCallback(const AttackResult& result) {
    if (HitCallbackListener) {
        HitCallbackListener->HitCallback(result);
    }
}

}  // namespace redev::quastel
