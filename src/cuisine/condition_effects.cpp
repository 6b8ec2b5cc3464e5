/*
 * Keeps conditions and effects in pairs, and sorts their parts into the separate lists that the
 * code for hits needs. Equip and Update pass the dish on to both halves of each pair, the
 * condition first. The lists are built anew at each call and share ownership of the parts.
 */
#include "cuisine/condition_effects.h"

namespace pellorin {

// Neither may be null, since the methods below use both without a test.
void Condition_Effects::Add(std::shared_ptr<Condition> condition, std::shared_ptr<Effect> effect) {
    _pairs.push_back({std::move(condition), std::move(effect)});
}

std::vector<std::shared_ptr<IEffect>> Condition_Effects::Effects() const {
    std::vector<std::shared_ptr<IEffect>> effects;
    for (const Pair& pair : _pairs) {
        effects.push_back(pair.Effect);
    }
    return effects;
}

std::vector<std::shared_ptr<quastel::IHitCallback2>> Condition_Effects::Hitcallbacks() const {
    std::vector<std::shared_ptr<quastel::IHitCallback2>> callbacks;
    for (const Pair& pair : _pairs) {
        callbacks.push_back(pair.Condition);
        // Only some effects react to hits. The callback of such an effect comes after that of its
        // condition.
        if (auto callback = std::dynamic_pointer_cast<quastel::IHitCallback2>(pair.Effect)) {
            callbacks.push_back(std::move(callback));
        }
    }
    return callbacks;
}

std::vector<std::shared_ptr<quastel::DefensiveModule>> Condition_Effects::DefensiveModules() const {
    std::vector<std::shared_ptr<quastel::DefensiveModule>> modules;
    for (const Pair& pair : _pairs) {
        modules.push_back(pair.Condition->DefensiveModule);
        modules.push_back(pair.Effect->IDefensiveModule);
    }
    // Either half may have no module, so the gaps are removed once at the end.
    std::erase(modules, nullptr);
    return modules;
}

std::vector<std::shared_ptr<quastel::IOffensivePipeNode>> Condition_Effects::OffensivePipelines() const {
    std::vector<std::shared_ptr<quastel::IOffensivePipeNode>> nodes;
    for (const Pair& pair : _pairs) {
        nodes.push_back(pair.Effect);
    }
    return nodes;
}

void Condition_Effects::Equip(CuisineData& dish) {
    for (const Pair& pair : _pairs) {
        pair.Condition->Equip(dish);
        pair.Effect->Equip(dish);
    }
}

void Condition_Effects::Update(float dt, CuisineData& dish) {
    for (const Pair& pair : _pairs) {
        // The condition goes first, so its effect sees this frame's state and not the last one's.
        pair.Condition->Update(dt, dish);
        pair.Effect->Update(dt, dish);
    }
}

std::string Condition_Effects::GetFormattedDescription() const {
    std::vector<std::string> pairs;
    for (const Pair& pair : _pairs) {
        pairs.push_back(GetColoredDescription(*pair.Condition) + "，" +  // untranslated
                        GetColoredDescription(*pair.Effect));
    }
    return Join(pairs, "；");  // untranslated
}

}  // namespace pellorin
