/*
 * Holds what one attack carries into a hit: its damage records, an ordered list of pipe nodes, and
 * its callbacks. Create or Apply fills in the records; on a hit, Calculate sends the damage
 * through the nodes one after the other, and HitCallback reports the outcome. The damage modules
 * and the trigger live on the same object and are looked up when first needed; the modules are
 * created if absent. The lists kept here are run from copies, so a node or callback may change
 * them during a hit.
 */
#include "combat/offensive.h"

#include "combat/attack_data.h"
#include "combat/built_in_modules.h"
#include "combat/older_hits.h"
#include "combat/trigger_attack.h"
#include "combat/walk.h"
#include "engine/asset_manager.h"
#include "host/base/log.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "weapons/attack_data2.h"

namespace redev::quastel {
namespace {

std::shared_ptr<AttackData> NewAttackData(int damage) {
    auto data = std::make_shared<AttackData>();
    data->SetDamage2(damage);
    return data;
}

template <class T>
void RemoveFrom(std::vector<std::shared_ptr<T>>& list, const T& item) {
    // Compares addresses, so only this very object is removed, not another one with equal values.
    std::erase_if(list, [&](const std::shared_ptr<T>& listed) { return listed.get() == &item; });
}

}  // namespace

void Offensive::Fields(FieldList& fields) {
    fields.Add("AttackData", AttackData)
        .Add("HitCallbacks", HitCallbacks)
        .Add("HitFx", HitFx)
        .Add("IsCorpseHarvester", IsCorpseHarvester)
        .Add("IsElectricity", IsElectricity)
        .Add("IsBasicWeaponAttack", IsBasicWeaponAttack)
        .Add("IsSwordArt", IsSwordArt)
        .Add("IsDot", IsDot)
        .Add("DontTriggerDot", DontTriggerDot)
        .Add("HeroMelee", HeroMelee)
        .Add("Log", Log)
        .Add("ShowingNumber", _showingNumber)
        .Add("PositionFrom", _positionFrom);
}

void Offensive::Start() {
    DamageModules().offensive = *this;
    Collider = Owner().Get<host::Collider>();
    if (Collider) {
        ColliderName = Owner().Name();
    }
}

Offensive& Offensive::Create(host::Collider& collider, bool isHero, int damage) {
    Object& object = collider.Owner();
    auto& trigger = object.GetOrAdd<TriggerAttack_2>();
    trigger.ToHero = !isHero;
    trigger.ToMonster = isHero;
    // Only a hero's attack gets this component, which carries hits over to targets of the older
    // code. Its SendAttack refuses a hit while OffensiveFaction is null.
    if (const pellorin::AssetManager* assets = pellorin::AssetManager::Instance; isHero && assets) {
        object.GetOrAdd<NewOffensiveToOldIDefensive>().OffensiveFaction = assets->HeroFaction;
    }
    auto& offensive = object.GetOrAdd<Offensive>();
    offensive.AttackData2 = std::make_shared<pellorin::AttackData2>(damage);
    offensive.AttackData = NewAttackData(damage);
    return offensive;
}

Offensive& Offensive::Create(int damage, TriggerAttack_2& triggerAttack) {
    auto& offensive = CreateObject("Offensive").Add<Offensive>();
    triggerAttack.SetOffensive(offensive);
    offensive.AttackData = NewAttackData(damage);
    return offensive;
}

void Offensive::Setup() {
    // An existing source object is kept. A position fixed with SetPositionFrom before this call
    // gives way to the object's own, because PositionFrom prefers an object over `_position`.
    if (!_positionFrom) {
        _positionFrom = Owner();
    }
}

void Offensive::Apply(std::shared_ptr<pellorin::AttackData2> record) {
    if (!record) {
        throw std::invalid_argument("attackDAta");
    }
    if (!AttackData) {
        AttackData = std::make_shared<quastel::AttackData>();
    }
    AttackData->Apply(*record);
    if (TriggerAttack_2* trigger = TriggerAttack()) {
        trigger->Cooldown = record->HitCooldown;
        trigger->OnEnableToReset = record->OnEnableToReset;
        trigger->ToHeroMinions = record->ToHeroMinions;
    }
    // The record serves both as callback and as pipe node, so both lists share ownership of it
    // with AttackData2.
    AddHitCallbackDistincly(record);
    AddOffensivePipeLineNode(record);
    IsCorpseHarvester = record->CorpseHarvester;
    // A record with its own effect replaces the default one, which would otherwise stay among the
    // modules.
    if (record->Fx && HitFx) {
        DamageModules().Remove(*HitFx);
    }
    AttackData2 = std::move(record);
}

Vec3 Offensive::PositionFrom() const {
    return _positionFrom ? _positionFrom->Position() : _position;
}

void Offensive::SetPositionFrom(Vec3 position) {
    _position = position;
    _positionFrom = nullptr;
}

DamageModules& Offensive::DamageModules() {
    if (!_damageModules) {
        _damageModules = Owner().GetOrAdd<quastel::DamageModules>();
    }
    return *_damageModules;
}

TriggerAttack_2* Offensive::TriggerAttack() {
    // A trigger that is missing now is looked up again at the next call, so one added later is
    // still found.
    if (!_triggerAttack) {
        _triggerAttack = Owner().Get<TriggerAttack_2>();
    }
    return _triggerAttack.Get();
}

bool Offensive::ShowingNumber() const {
    return AttackData2 ? AttackData2->ShowingNumber : _showingNumber;
}

bool Offensive::IsHeroBullet() const {
    return AttackData2 && AttackData2->IsHeroBullet;
}

bool Offensive::HitStuck() const {
    // Monster attacks start from false. Others start from true if the record asks for it or the
    // cooldown has run out, which the initial 0 already satisfies. The pipeline can then change
    // the answer.
    const bool stops = !Monster && ((AttackData2 && AttackData2->HitStuck) || HitStuckCoolDownCounter <= 0);
    return redev::Calculate<bool>(HitStuckPipeline, stops);
}

// --- Nodes and callbacks of the attack's hits ---

void Offensive::Add(const std::vector<std::shared_ptr<IOffensivePipeNode>>& nodes) {
    for (const auto& node : nodes) {
        if (node->IsInsertingToHead()) {
            // Taken out first so that the node is listed once. Each node goes before the previous
            // one: adding A and then B, both for the head, gives B, A.
            Remove(*node);
            _pipeNodes.insert(_pipeNodes.begin(), node);
        } else {
            AddOffensivePipeLineNode(node);
        }
    }
}

void Offensive::AddOffensivePipeLineNode(std::shared_ptr<IOffensivePipeNode> node) {
    AddDistinclty(_pipeNodes, std::move(node));
}

void Offensive::Remove(const IOffensivePipeNode& node) {
    RemoveFrom(_pipeNodes, node);
}

void Offensive::Add(const std::vector<std::shared_ptr<IHitCallback2>>& callbacks) {
    for (const auto& callback : callbacks) {
        AddHitCallbackDistincly(callback);
    }
}

void Offensive::AddHitCallbackDistincly(std::shared_ptr<IHitCallback2> callback) {
    AddDistinclty(_hitCallbacks, std::move(callback));
}

void Offensive::Remove(const IHitCallback2& callback) {
    RemoveFrom(_hitCallbacks, callback);
}

DamageTypes Offensive::Calculate(DamageTypes damage, Defensive& defensive, std::vector<float>& results) {
    // Each node gets the damage left by the one before it. From 10, a node that doubles and one
    // that adds 5 append 20 and 25, and 25 is returned. Without nodes the damage comes back
    // unchanged.
    ForEachInCopy(_pipeNodes, _pipeNodesRoom, [&](IOffensivePipeNode& node) {
        damage = node.Calculate(damage, *this, defensive);
        results.push_back(damage.Sum());
    });
    return damage;
}

void Offensive::HitCallback(const AttackFormulaBelt& belt) {
    // The order is fixed: components first, then the damage modules, then the plain callbacks.
    ForEachInCopy(HitCallbacks, _hitComponentsRoom,
                  [&](quastel::HitCallback& callback) { callback.Callback(belt); });
    DamageModules().HitCallback(belt);
    ForEachInCopy(_hitCallbacks, _hitCallbacksRoom,
                  [&](IHitCallback2& callback) { callback.Callback(belt); });
}

std::string Offensive::Describe(int times) {
    if (!AttackData) {
        LogError("an attack without a record can't be described", Owner().Path());
        return {};
    }
    std::string text;
    RunGuarded("the description of an attack", [&] {
        DamageModules().offensive = *this;
        // `times` multiplies the damage before the modules see it: 10 with 3 times enters as 30.
        DamageTypes damage = DamageModules().CalculateForUI(AttackData->Damage * static_cast<float>(times));
        text = damage.Describe() + AttackData->DescribeTags();
    });
    return text;
}

void Offensive::Print() const {
    std::vector<std::string> names;
    for (const auto& listed : _pipeNodes) {
        // typeid on a reference to the node yields its actual class, where the shared_ptr would
        // give only the pointer's type.
        const IOffensivePipeNode& node = *listed;
        names.push_back(NameOfType(typeid(node)));
    }
    float damage = AttackData ? AttackData->Damage.Sum() : 0;
    LogMessage("damage:" + DescribedValue(damage).Text + " ,pipelines:" + Join(names, ",") + " ",
               Owner().Path());
}

void Offensive::UpdateWith(float dt) {
    HitStuckCoolDownCounter -= dt;
}

}  // namespace redev::quastel
