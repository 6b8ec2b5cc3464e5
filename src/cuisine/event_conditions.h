#pragma once

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "framework/text.h"

// Conditions that depend on events: something was hit, the hero was hurt, or he hasn't attacked for some
// time. Their time only passes while the dish is in the stomach.
namespace pellorin {

// --- Building blocks ---

// Is met while the condition `Checker` is met. Shows an effect during this time.
class CuisineCondition : public ICuisineCondition, public ICuisineUpdater {
public:
    std::shared_ptr<ICuisineCondition> Checker;
    std::shared_ptr<FxToggleGameObject> FxActive;  // the effect, which is a part of the dish's template

    bool Okay(CuisineData& dish) override { return _okay = Checker->Okay(dish); }
    bool HitOkay(const DishHit& hit, CuisineData& dish) override { return Checker->HitOkay(hit, dish); }
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;

private:
    bool _okay = false;
};

// An effect that is visible while a condition is met.
class ConditionFx {
public:
    enum class PathRelativeTo { PrefabRoot, HeroAnimator };
    std::string Path;  // empty: no effect
    PathRelativeTo RelativeTo = PathRelativeTo::PrefabRoot;

    void Equip(CuisineData& dish);
    void UpdateFx(CuisineData& dish, ICuisineCondition& condition);

private:
    std::shared_ptr<FxToggleGameObject> _fx;
};

// After the dish has had its effect, this condition isn't met until the cooldown has ended.
class Coolodwn : public ICuisineCondition, public ICuisineUpdater, public IConsumable, public ICooldown {
public:
    float Duration = 1;  // cooldown in seconds
    ConditionFx FxOkay;

    explicit Coolodwn(float duration, ConditionFx fxOkay = {})
        : Duration(duration), FxOkay(std::move(fxOkay)) {}
    bool Okay(CuisineData&) override { return _counter < 0; }
    void Equip(CuisineData& dish) override { FxOkay.Equip(dish); }
    void Update(float dt, CuisineData& dish) override;
    void Consume(int, CuisineData&) override { _counter = Duration; }
    float Counter() const override { return _counter; }
    void SetCounter(float seconds) override { _counter = seconds; }

private:
    float _counter = 0;
};

// A condition for `Condition_Effects`. `Callback` is called when the hero has hit somebody. A dish adds parts
// to the hero's figure. One of them is visible while the dish has stacks.
class Condition : public ICuisineUpdater, public quastel::IHitCallback2, public IColoredDescriber {
public:
    std::string ActiveFxName;  // name of the visible part of the dish; empty: the first part
    std::string ActiveFxPath;  // path of a part of the hero that is shown instead of a part of the dish
    std::shared_ptr<quastel::DefensiveModule> DefensiveModule;  // is added to the hero's defender

    void Callback(const quastel::AttackFormulaBelt&) override {}
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;
    std::vector<DescribedValue> ColoredValues() const override { return {}; }

protected:
    void Fx(bool active);

private:
    std::shared_ptr<FxToggleGameObject> _fxActive;
};

// --- Hits of the hero ---

struct EverlyMeleeHit : Condition {
    std::string DescriptionTemplate() const override;
};

// Is met after a hit by the hero, until the dish's next LateUpdate. The hit itself doesn't profit, because
// callbacks run after its damage was calculated. Hits by the dish's own attacks don't count.
class WhenHit : public ICuisineCondition,
                public quastel::IHitCallback2,
                public ILateUpdate,
                public IRecommendingScore {
public:
    bool Log = false;  // logs each hit that counts

    bool Okay(CuisineData&) override { return _active; }
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void LateUpdate(float dt, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;

private:
    CuisineData* _dish = nullptr;  // null until the dish is updated for the first time
    bool _active = false;
};

// Is met when the hero hasn't attacked for some time. It stays met for `Delay` seconds after his first hit,
// so that the dish also changes the other hits of the same attack.
class DontAttackUntil : public Condition,
                        public ICuisineCondition,
                        public ICooldown,
                        public IRecommendingScore {
public:
    float Delay = 0.1f;  // seconds after the first attack for which the condition is still met

    explicit DontAttackUntil(int cooldown, std::string activeFxName = {}) : _cooldown(cooldown) {
        ActiveFxName = std::move(activeFxName);
    }
    bool Okay(CuisineData&) override { return _counter <= 0; }
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void Update(float dt, CuisineData& dish) override;  // shows `ActiveFxName` while the condition is met
    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override { return {_cooldown}; }
    float Counter() const override { return _counter; }
    void SetCounter(float seconds) override { _counter = seconds; }
    int RecommendingScore(CuisineData& dish) const override;

private:
    int _cooldown;  // seconds without an attack until the condition is met
    float _counter = 0, _startingCooldown = 0;
};

// Is met if two different attacks hit the same enemy at almost the same time, but at most once a second.
// There is only one object of this class, because the stronger variant of its dish uses the same counters.
class DoubleHitCondition : public ICuisineCondition, public quastel::IHitCallback2, public ICuisineUpdater {
public:
    static const std::shared_ptr<DoubleHitCondition> Instance;
    static inline float ImprovedCounter = 0;  // seconds until the stronger variant can have its effect again

    bool Okay(CuisineData&) override { return static_cast<bool>(_offensive); }
    bool HitOkay(const DishHit& hit, CuisineData& dish) override;
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void Update(float dt, CuisineData& dish) override;

private:
    Ref<quastel::Offensive> _offensive;  // the attack that has just hit
    Ref<quastel::Defensive> _defensive;
    float _counter = 0, _cooldownCounter = 0;
    bool _mark = false;
};

// Is met if the hero has eaten the dish "DoubleHitRecipe", and the cooldown `ImprovedCounter` is over.
class DoubleHitImprovedCounter : public ICuisineCondition {
public:
    bool Okay(CuisineData& dish) override;
};

// --- Hits on the hero ---

// Is met for some seconds after each hit on the hero.
class WhenHurt : public quastel::DefensiveModule,
                 public ICuisineCondition,
                 public ICuisineUpdater,
                 public IRecommendingScore {
public:
    float Cooldown;  // seconds after a hit for which the condition is met

    explicit WhenHurt(float cooldown) : Cooldown(cooldown) {}
    bool Okay(CuisineData&) override { return _counter > 0; }
    void HitCallback(const quastel::AttackFormulaBelt& belt) override;
    void Equip(CuisineData& dish) override { Cuisine = &dish; }
    void Update(float dt, CuisineData& dish) override;
    int RecommendingScore(CuisineData& dish) const override;
    using quastel::DefensiveModule::Update;

private:
    float _counter = 0;
};

// Is met if nothing has hurt the hero for some time. The dish also needs one of the two callbacks below,
// which restart this time when the hero is hit.
class DontLosingHealth : public ICuisineCondition {
public:
    bool Okay(CuisineData& dish) override;
};
class DontGetHurt : public DontLosingHealth {};

class AddCounterWhenGetHurt : public CuisineDefensiveHitCallback {
public:
    int Duration;  // seconds after a hit until the condition is met again

    explicit AddCounterWhenGetHurt(int duration) : Duration(duration) {}
    void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
};
// Like AddCounterWhenGetHurt, but only counts hits that cost the hero health.
class AddCounterWhenLosingHealth : public AddCounterWhenGetHurt {
public:
    using AddCounterWhenGetHurt::AddCounterWhenGetHurt;
    void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
};

// --- The hero's moves ---

// This condition is met from the hero's jump until a moment after his next hit, even if he lands before that
// hit.
class JumpFromGround : public ICuisineCondition, public ICuisineUpdater {
public:
    bool Okay(CuisineData&) override { return _active; }
    bool HitOkay(const DishHit& hit, CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;

private:
    bool _active = false;
    float _usedCounter = 0;
};

// Is met while there are at least `MaxStack` stacks. Each jump, dodge and quick fall adds one stack, and a
// perfect dodge adds `MaxStack`. If an arrow hits while the condition is met, all stacks are removed.
class ThunderArrowRecipeCondition : public ICuisineCondition {
public:
    static constexpr int MaxStack = 3;
    static inline int Stack = 0;
    bool Okay(CuisineData&) override { return Stack >= MaxStack; }
};

// When the hero is hit, removes all stacks of the dish LikeAMonkey. (Jumps, dodges and quick falls add them.)
// As a condition, this is always met.
class WhenDodge : public ICuisineCondition, public CuisineDefensiveHitCallback {
public:
    bool Okay(CuisineData&) override { return true; }
    void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
};

// Call CountMove at each jump, dodge and quick fall. It adds a stack to the dishes that count such moves.
// CountPerfectDodge gives these dishes all their stacks at once.
void CountMove();
void CountPerfectDodge();

// Allows leaps with a dagger, a spear or a shield. In mid-air the hero can leap only once. He must land, swim
// or climb before he can do it again.
class SpearThrustData : public ICuisineCondition, public ICuisineUpdater {
public:
    static const std::shared_ptr<SpearThrustData> Instance;
    int Energy = 1;

    bool Okay(CuisineData&) override { return Energy > 0; }
    void Update(float, CuisineData&) override { Refill(); }
    void Refill();
    void Played() { --Energy; }
};

// After the hero has dodged, his next shots are faster, until the magazine is empty.
class QuickDraw : public ICuisineCondition {
public:
    static inline int Counter = 0;  // how many more shots are faster
    static void Refill();           // call this when the hero has dodged
    static int Use();  // call this for each shot; returns by how many percent this shot is faster
    bool Okay(CuisineData&) override { return Counter > 0; }
};

}  // namespace pellorin
