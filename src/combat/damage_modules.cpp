/*
 * Sends a hit through an ordered list of modules, where each calculation starts from the damage
 * that the last one returned. The caller sets Input before Calculate and reads Output after it.
 * Calculate also stores attacker and defender, which CalculateForUI hands to the modules again.
 */
#include "combat/damage_modules.h"

#include "combat/defensive.h"
#include "combat/offensive.h"
#include "combat/walk.h"

namespace redev::quastel {

void DamageModules::Fields(FieldList& fields) {
    fields.Add("Modules", Modules);
}

void DamageModules::Awake() {
    for (Component* component : Owner().Components()) {
        // Modules that the list already has are skipped, so that none of them runs twice per hit.
        if (auto* module = As<DamageModule>(*component); module && !Contains(*module)) {
            Modules.emplace_back(module);
        }
    }
}

void DamageModules::Calculate(Offensive* attacker, Defensive* defender) {
    offensive = attacker;
    def = defender;
    DamageTypes damage = Input;
    int place = 0;
    // Goes through a copy, so a module may change the list during its own call.
    ForEachInCopy(Modules, _tmp, [&](DamageModule& module) {
        module.TranportingBelt = {attacker, defender};
        // Disabled modules use up places too: with 3 of them among the first 20, only 17
        // calculate.
        if (place++ < kMaxCalculated && module.Enabled()) {
            damage = module.Calculate(damage);
        }
    });
    Output = damage;
}

DamageTypes DamageModules::CalculateForUI(DamageTypes input) {
    for (const Ref<DamageModule>& module : Modules) {
        if (module) {
            module->TranportingBelt = {offensive, def};
            input = module->CalculateForUI(input);
        }
    }
    return input;
}

void DamageModules::HitCallback(const AttackFormulaBelt& belt) {
    ForEachInCopy(Modules, _tmp, [&](DamageModule& module) { module.HitCallback(belt); });
}

void DamageModules::AppendDistincly(DamageModule& module) {
    AddDistinclty(Modules, Ref<DamageModule>(module));
}

void DamageModules::InsertDistincly(DamageModule& module) {
    // Removing it first means that a module already in the list moves to the front.
    Remove(module);
    Modules.insert(Modules.begin(), Ref<DamageModule>(module));
}

bool DamageModules::Contains(const DamageModule& module) const {
    return std::ranges::find(Modules, &module, &Ref<DamageModule>::Get) != Modules.end();
}

void DamageModules::Remove(DamageModule& module) {
    std::erase(Modules, Ref<DamageModule>(module));
}

}  // namespace redev::quastel
