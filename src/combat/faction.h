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

// A side of the older fights, with a list of allied sides and a list of enemy sides.
class Faction {
public:
    std::string Name;
    int Layer = ReceiverLayer, AttackLayer = AttackerLayer;
    std::vector<const Faction*> _Enemies, _Ally;

    explicit Faction(std::string name = {}) : Name(std::move(name)) {}
    bool IsHeroFaction() const { return Name == "Hero" || Name == "SummoningSkeleton"; }
    // Returns whether an attacker of this side may hit the target `reciever`. `filter` says which kinds of
    // targets the attack can hit. `self` is the attacker, or null if it can't be a target itself. A side that
    // is listed both as a friend and as a foe counts as a foe.
    bool FilterCheck(const IDefensive* self, int filter, const IDefensive& reciever) const;
};

// The targets of one side and their colliders. With this, an attack finds the target to which a collider
// belongs.
class FactionDic {
public:
    static constexpr int kMaxFound = 10;

    void Join(IDefensive& defensive);  // throws if another target already has the same collider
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

    // Fills `defs` with the defenders whose colliders touch the range, and returns their number.
    int FindIn(const Collider& range, std::span<Defensive*> defs) const;
    // This also works if the defender or the collider no longer exists.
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
