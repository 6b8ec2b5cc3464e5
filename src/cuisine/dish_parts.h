#pragma once

#include "combat/attack_formula.h"
#include "progress/growing_status.h"

// The parts of a usual dish. The tables give each dish parts of its own. One part may have several of these
// interfaces, and the dish calls all of them. The order is in cuisine_data.cpp and dish_in_stomach.cpp.
namespace pellorin {

class CuisineData;

// A hit of the hero while it is calculated.
struct DishHit {
    quastel::DamageTypes Damage;  // the damage so far
    quastel::Offensive& Offensive;
    quastel::Defensive& Defensive;
};

// --- Conditions, which decide when a dish works ---
// HitOkay is called once for each hit, because some conditions count the calls.
class ICuisineCondition {
public:
    virtual ~ICuisineCondition() = default;
    virtual bool Okay(CuisineData& dish) = 0;  // whether the condition holds now
    virtual bool HitOkay(const DishHit& /*hit*/, CuisineData& dish) { return Okay(dish); }
};

// A condition only for hits. If it is in the dish's list of usual conditions, the dish moves it to the list
// of conditions for hits.
class IOffensiveCondition {
public:
    virtual ~IOffensiveCondition() = default;
    virtual bool HitOkay(const DishHit& hit, CuisineData& dish) = 0;
};

// A condition that holds again after a cooldown, which other effects may shorten.
class ICooldown {
public:
    virtual ~ICooldown() = default;
    virtual float Counter() const = 0;  // seconds left
    virtual void SetCounter(float seconds) = 0;
};

// A part that is consumed when the dish has acted.
class IConsumable {
public:
    virtual ~IConsumable() = default;
    virtual void Consume(int number, CuisineData& dish) = 0;
};

// How well the dish suits the hero's weapons and other dishes. Menus sort dishes by the sum of their parts'
// scores.
class IRecommendingScore {
public:
    virtual ~IRecommendingScore() = default;
    virtual int RecommendingScore(CuisineData& dish) const = 0;
};

// --- Effects ---

class IEffect {
public:
    virtual ~IEffect() = default;
};

class IConditionOkeyOffensivePipeNode {
public:
    virtual ~IConditionOkeyOffensivePipeNode() = default;
    virtual quastel::DamageTypes Calculate(quastel::DamageTypes damage, quastel::Offensive& offensive,
                                           quastel::Defensive& defensive, CuisineData& dish) = 0;
};

class IHitCallbackWhenConditionOkay {
public:
    virtual ~IHitCallbackWhenConditionOkay() = default;
    virtual void OkayCallback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) = 0;
};

class IGrowingStatusNode {
public:
    virtual ~IGrowingStatusNode() = default;
    virtual GrowingStatus Calcuate(GrowingStatus status, CuisineData& dish) = 0;
};

// Called whenever the hero is hit, whether the dish works or not.
class CuisineDefensiveHitCallback {
public:
    virtual ~CuisineDefensiveHitCallback() = default;
    virtual void Equip(CuisineData& /*dish*/) {}
    virtual void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) = 0;
};

// Called whenever a hit of the hero's lands.
class CuisineOffensiveHitCallback {
public:
    virtual ~CuisineOffensiveHitCallback() = default;
    virtual void Equip(CuisineData& /*dish*/) {}
    virtual void Hit(const quastel::AttackFormulaBelt& belt, CuisineData& dish) = 0;
};

// --- Called while the dish lies in the stomach ---

class ICuisineUpdater {
public:
    virtual ~ICuisineUpdater() = default;
    virtual void Equip(CuisineData& /*dish*/) {}  // also called each time that the hero's equipment changes
    virtual void Update(float /*dt*/, CuisineData& /*dish*/) {}
};

class ICuisineUnequiper {
public:
    virtual ~ICuisineUnequiper() = default;
    virtual void Unequip(CuisineData& dish) = 0;
};

// A part that needs the dish's asset. Initialize is called each time that the asset was loaded.
class CuisineUpdater {
public:
    virtual ~CuisineUpdater() = default;
    virtual void Initialize(CuisineData& /*dish*/) {}
    virtual void Equip(CuisineData& /*dish*/) {}
    virtual void Update(CuisineData& dish, float dt) = 0;
};

class ILateUpdate {
public:
    virtual ~ILateUpdate() = default;
    virtual void LateUpdate(float dt, CuisineData& dish) = 0;  // after the dish's other updates in a frame
};

// Calls `call` for each part that is a T, in order.
template <class T, class Parts, class Call>
void ForEach(const Parts& parts, const Call& call) {
    for (const auto& part : parts) {
        if (T* found = dynamic_cast<T*>(part.get())) {
            call(*found);
        }
    }
}

// Adds each part that is a T to the list, once.
template <class T, class Parts>
void JoinParts(std::vector<std::shared_ptr<T>>& list, const Parts& parts) {
    for (const auto& part : parts) {
        if (auto found = std::dynamic_pointer_cast<T>(part); found && !Contains(list, found)) {
            list.push_back(std::move(found));
        }
    }
}

}  // namespace pellorin
