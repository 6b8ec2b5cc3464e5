#pragma once

#include <span>
#include <string>
#include <unordered_map>
#include <vector>

#include "combat/attack_data.h"
#include "framework/containers.h"
#include "framework/layers.h"

namespace redev::quastel {

class Defensive;

// A side of the older fights, with its friends and foes.
class Faction {
public:
    std::string Name;
    int Layer = ReceiverLayer, AttackLayer = AttackerLayer;
    std::vector<const Faction*> _Enemies, _Ally;

    explicit Faction(std::string name = {}) : Name(std::move(name)) {}
    bool IsHeroFaction() const { return Name == "Hero" || Name == "SummoningSkeleton"; }
    // Whether an attacker of this side may hit the receiver. `self` is the attacker's own receiver. A side
    // that is listed as both friend and foe counts as a foe.
    bool FilterCheck(const IDefensive* self, int filter, const IDefensive& reciever) const;
};

// The receivers of one side by their colliders, so that an attack can find the receiver of a collider that it
// touches.
class FactionDic {
public:
    static constexpr int kMaxFound = 10;

    void Join(IDefensive& defensive);  // throws if the collider already has a receiver
    void Join(Defensive& defensive, Collider& collider);

    bool TryGet(const Collider& collider, IDefensive*& defensive) const;
    bool TryGet(const Collider& collider, Defensive*& defensive) const;
    Defensive* GetOrDefault(const Collider& collider) const;
    bool Contains(const Collider& collider) const { return GetOrDefault(collider) != nullptr; }

    // The defenders, in the order in which they joined.
    int Count() const { return static_cast<int>(_defensives.size()); }
    Defensive& operator[](int index) const { return *_defensives.at(index); }
    auto begin() const { return _defensives.begin(); }
    auto end() const { return _defensives.end(); }

    // Fills `defs` with the defenders whose colliders touch the range; returns how many.
    int FindIn(const Collider& range, std::span<Defensive*> defs) const;
    // Also works if the defender or the collider was already destroyed.
    void Remove(const Ref<Defensive>& defensive, const Ref<Collider>& collider);
    void Clear();

private:
    std::unordered_map<Ref<const Collider>, Ref<IDefensive>> _dic;
    std::unordered_map<Ref<const Collider>, Ref<Defensive>> _pairs;
    std::vector<Ref<Defensive>> _defensives;
};

// The two sides of the fight.
class FactionManager {
public:
    FactionDic Hero, Monsters;

    static FactionManager& Instance();
    void Remove(const Ref<Defensive>& defensive, const Ref<Collider>& collider);
    void Clear();
};

}  // namespace redev::quastel
