/*
 * Sorts possible targets by side and finds the one to which a collider belongs. Each FactionDic
 * keeps two separate maps, one for IDefensive and one for Defensive, and a list of the defenders
 * in the order of joining. FactionManager holds one FactionDic for each side of the fight, and
 * empties both when its scene-end callback runs.
 */
#include "combat/faction.h"

#include "combat/defensive.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"

namespace redev::quastel {

// A receiver in neither list counts as neutral, even if it is `self`. With a filter of Enemy |
// Self, an ally other than the attacker gives 0, so it can't be hit.
bool Faction::FilterCheck(const IDefensive* self, int filter, const IDefensive& reciever) const {
    const Faction* other = reciever.Faction();
    if (Contains(_Enemies, other)) {
        return filter & Enemy;
    }
    if (Contains(_Ally, other)) {
        return filter & (&reciever == self ? Self : Ally);
    }
    return filter & Neutral;
}

void FactionDic::Join(IDefensive& defensive) {
    if (!_dic.emplace(*defensive.Collider(), defensive).second) {
        throw std::invalid_argument("two receivers have the same collider");
    }
}

void FactionDic::Join(Defensive& defensive, Collider& collider) {
    // A collider that joins again gets the new defender, whereas the other Join throws. A defender
    // may join with several colliders, but is listed once.
    _pairs[collider] = defensive;
    AddDistinclty(_defensives, Ref<Defensive>(defensive));
}

bool FactionDic::TryGet(const Collider& collider, IDefensive*& defensive) const {
    auto found = _dic.find(collider);
    defensive = found != _dic.end() ? found->second.Get() : nullptr;
    return defensive;
}

bool FactionDic::TryGet(const Collider& collider, Defensive*& defensive) const {
    defensive = GetOrDefault(collider);
    return defensive;
}

Defensive* FactionDic::GetOrDefault(const Collider& collider) const {
    auto found = _pairs.find(collider);
    return found != _pairs.end() ? found->second.Get() : nullptr;
}

// Tests each defender of this side instead of searching in the physics world. Such a search returns a limited
// number of colliders, and these could all belong to the other side.
int FactionDic::FindIn(const Collider& range, std::span<Defensive*> defs) const {
    size_t count = 0;
    for (const auto& [shape, defensive] : _pairs) {
        // The null checks skip colliders and defenders that no longer exist. The map has no fixed
        // order, so it is arbitrary which defenders are left out when `defs` is full.
        if (count < defs.size() && shape && defensive && AreTouching(range, *shape)) {
            defs[count++] = defensive.Get();
        }
    }
    return static_cast<int>(count);
}

void FactionDic::Remove(const Ref<Defensive>& defensive, const Ref<Collider>& collider) {
    _pairs.erase(collider);
    std::erase(_defensives, defensive);
}

void FactionDic::Clear() {
    _dic.clear();
    _pairs.clear();
    _defensives.clear();
}

FactionManager& FactionManager::Instance() {
    static FactionManager instance;
    return instance;
}

const AtScenesEnd forgetReceivers([] { FactionManager::Instance().Clear(); });

void FactionManager::Remove(const Ref<Defensive>& defensive, const Ref<Collider>& collider) {
    Hero.Remove(defensive, collider);
    Monsters.Remove(defensive, collider);
}

void FactionManager::Clear() {
    Hero.Clear();
    Monsters.Clear();
}

}  // namespace redev::quastel
