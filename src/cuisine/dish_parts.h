#pragma once

#include "combat/attack_formula.h"
#include "progress/growing_status.h"

// The parts of a usual dish. Each dish has its own parts, which the tables create. A part may have several of
// these interfaces, and the dish calls all of them. The order of the calls is in cuisine_data.cpp and
// dish_in_stomach.cpp.
namespace pellorin {

class CuisineData;

// A hit by the hero, while its damage is calculated.
struct DishHit {
    quastel::DamageTypes Damage;  // the damage as calculated so far
    quastel::Offensive& Offensive;
    quastel::Defensive& Defensive;
};

// --- Conditions, which decide when a dish works ---
// HitOkay is called once for each hit, because some conditions count the calls.
class ICuisineCondition {
public:
    virtual ~ICuisineCondition() = default;
    virtual bool Okay(CuisineData& dish) = 0;  // returns whether the condition is met now
    virtual bool HitOkay(const DishHit& /*hit*/, CuisineData& dish) { return Okay(dish); }
};

// A condition that can only be checked at a hit. The dish moves it from `Conditions` to
// `OffensiveConditions`.
class IOffensiveCondition {
public:
    virtual ~IOffensiveCondition() = default;
    virtual bool HitOkay(const DishHit& hit, CuisineData& dish) = 0;
};

// A condition with a cooldown, after which it is met again. Other effects may shorten the cooldown.
class ICooldown {
public:
    virtual ~ICooldown() = default;
    virtual float Counter() const = 0;  // returns the seconds until the cooldown ends
    virtual void SetCounter(float seconds) = 0;
};

// A part that is used up when the dish has had its effect.
class IConsumable {
public:
    virtual ~IConsumable() = default;
    virtual void Consume(int number, CuisineData& dish) = 0;
};

// Rates how well the dish fits the hero's weapons and his other dishes. Menus sort dishes by the sum of these
// numbers.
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

// Called each time that something hits the hero, even if the dish's conditions aren't met.
class CuisineDefensiveHitCallback {
public:
    virtual ~CuisineDefensiveHitCallback() = default;
    virtual void Equip(CuisineData& /*dish*/) {}
    virtual void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) = 0;
};

// `Hit` is called each time that the hero hits something.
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
    // called when the hero has eaten the dish, and again each time that he changes his weapons or dishes
    virtual void Equip(CuisineData& /*dish*/) {}
    virtual void Update(float /*dt*/, CuisineData& /*dish*/) {}
};

class ICuisineUnequiper {
public:
    virtual ~ICuisineUnequiper() = default;
    virtual void Unequip(CuisineData& dish) = 0;
};

// A part that uses objects or clips of the dish's template. Initialize is called each time that the template
// was loaded.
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
    // called after all other updates of the dish in this frame
    virtual void LateUpdate(float dt, CuisineData& dish) = 0;
};

// Runs `call` for each part that is a T, in the order of the list.
template <class T, class Parts, class Call>
void ForEach(const Parts& parts, const Call& call) {
    for (const auto& part : parts) {
        if (T* found = dynamic_cast<T*>(part.get())) {
            call(*found);
        }
    }
}

// Adds each part that is a T to the list, if it isn't there yet.
template <class T, class Parts>
void JoinParts(std::vector<std::shared_ptr<T>>& list, const Parts& parts) {
    for (const auto& part : parts) {
        if (auto found = std::dynamic_pointer_cast<T>(part); found && !Contains(list, found)) {
            list.push_back(std::move(found));
        }
    }
}

}  // namespace pellorin
