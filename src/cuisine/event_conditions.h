#pragma once

#include "components/game/fx_pool.h"
#include "cuisine/dish_parts.h"
#include "framework/text.h"

// Conditions that remember events: a hit has landed, the hero was hurt, he hasn't attacked for a while. Their
// counters only run while the dish lies in the stomach.
namespace pellorin {

// --- Building blocks ---

// Holds as long as the condition `Checker` holds, and shows an effect during that time.
class CuisineCondition : public ICuisineCondition, public ICuisineUpdater {
public:
    std::shared_ptr<ICuisineCondition> Checker;
    std::shared_ptr<FxToggleGameObject> FxActive;  // the effect: a part of the dish's asset

    bool Okay(CuisineData& dish) override { return _okay = Checker->Okay(dish); }
    bool HitOkay(const DishHit& hit, CuisineData& dish) override { return Checker->HitOkay(hit, dish); }
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;

private:
    bool _okay = false;
};

// An effect that shows while a condition holds.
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

// Stops holding when the dish has acted, and holds again after a cooldown.
class Coolodwn : public ICuisineCondition, public ICuisineUpdater, public IConsumable, public ICooldown {
public:
    float Duration = 1;  // seconds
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

// A condition for `Condition_Effects`. It receives the hero's hits, and shows a part of the dish on him.
class Condition : public ICuisineUpdater, public quastel::IHitCallback2, public IColoredDescriber {
public:
    std::string ActiveFxName;  // name of the dish's part that is shown; empty: the first part
    std::string ActiveFxPath;  // path of a part of the hero that is shown instead of the dish's
    std::shared_ptr<quastel::DefensiveModule> DefensiveModule;  // added to the hero's defender

    void Callback(const quastel::AttackFormulaBelt&) override {}
    void Equip(CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;  // shows the part while the dish has charges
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

// Holds from a hit until the end of the dish's next frame. It doesn't yet hold for that hit itself, because
// callbacks run after the hit is calculated.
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
    CuisineData* _dish = nullptr;  // null before the dish's first frame
    bool _active = false;
};

// Holds when the hero hasn't attacked for a while. After the first attack it holds a moment longer, so that
// further hits count, too.
class DontAttackUntil : public Condition,
                        public ICuisineCondition,
                        public ICooldown,
                        public IRecommendingScore {
public:
    float Delay = 0.1f;  // seconds for which the condition still holds after the first attack

    explicit DontAttackUntil(int cooldown, std::string activeFxName = {}) : _cooldown(cooldown) {
        ActiveFxName = std::move(activeFxName);
    }
    bool Okay(CuisineData&) override { return _counter <= 0; }
    void Callback(const quastel::AttackFormulaBelt& belt) override;
    void Update(float dt, CuisineData& dish) override;  // shows the part while the condition holds
    std::string DescriptionTemplate() const override;
    std::vector<DescribedValue> ColoredValues() const override { return {_cooldown}; }
    float Counter() const override { return _counter; }
    void SetCounter(float seconds) override { _counter = seconds; }
    int RecommendingScore(CuisineData& dish) const override;

private:
    int _cooldown;  // seconds
    float _counter = 0, _startingCooldown = 0;
};

// Holds if two different attacks hit the same enemy at almost the same time, at most once a second. There is
// only one condition of this kind, because the stronger variant of its dish shares its counters.
class DoubleHitCondition : public ICuisineCondition, public quastel::IHitCallback2, public ICuisineUpdater {
public:
    static const std::shared_ptr<DoubleHitCondition> Instance;
    static inline float ImprovedCounter = 0;  // seconds until the stronger variant works again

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

// Holds when the stronger variant of DoubleHitCondition is ready.
class DoubleHitImprovedCounter : public ICuisineCondition {
public:
    bool Okay(CuisineData& dish) override;
};

// --- Hits on the hero ---

// Holds for some time after each hit on the hero.
class WhenHurt : public quastel::DefensiveModule,
                 public ICuisineCondition,
                 public ICuisineUpdater,
                 public IRecommendingScore {
public:
    float Cooldown;  // seconds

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

// Holds if the hero hasn't been hurt for a while. One of the two callbacks below sets that time.
class DontLosingHealth : public ICuisineCondition {
public:
    bool Okay(CuisineData& dish) override;
};
class DontGetHurt : public DontLosingHealth {};

class AddCounterWhenGetHurt : public CuisineDefensiveHitCallback {
public:
    int Duration;  // seconds

    explicit AddCounterWhenGetHurt(int duration) : Duration(duration) {}
    void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
};
// Counts only hits that cost the hero health.
class AddCounterWhenLosingHealth : public AddCounterWhenGetHurt {
public:
    using AddCounterWhenGetHurt::AddCounterWhenGetHurt;
    void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
};

// --- The hero's moves ---

// Holds from a jump until shortly after the first hit that follows.
class JumpFromGround : public ICuisineCondition, public ICuisineUpdater {
public:
    bool Okay(CuisineData&) override { return _active; }
    bool HitOkay(const DishHit& hit, CuisineData& dish) override;
    void Update(float dt, CuisineData& dish) override;

private:
    bool _active = false;
    float _usedCounter = 0;
};

// Counts charges: each jump, dodge and quick fall adds one, and a perfect dodge adds all. An arrow that hits
// uses them up.
class ThunderArrowRecipeCondition : public ICuisineCondition {
public:
    static constexpr int MaxStack = 3;
    static inline int Stack = 0;
    bool Okay(CuisineData&) override { return Stack >= MaxStack; }
};

// Removes all charges of the dish LikeAMonkey when the hero is hit. Jumps, dodges and quick falls add its
// charges. As a condition, this always holds.
class WhenDodge : public ICuisineCondition, public CuisineDefensiveHitCallback {
public:
    bool Okay(CuisineData&) override { return true; }
    void Callback(const quastel::AttackFormulaBelt& belt, CuisineData& dish) override;
};

// Count a move (a jump, a dodge or a quick fall) for the conditions and dishes that depend on moves. A
// perfect dodge counts as many moves as they need.
void CountMove();
void CountPerfectDodge();

// Allows leaps with a dagger, a spear or a shield. In mid-air the hero can only leap once, until he lands,
// swims or climbs.
class SpearThrustData : public ICuisineCondition, public ICuisineUpdater {
public:
    static const std::shared_ptr<SpearThrustData> Instance;
    int Energy = 1;

    bool Okay(CuisineData&) override { return Energy > 0; }
    void Update(float, CuisineData&) override { Refill(); }
    void Refill();
    void Played() { --Energy; }
};

// After a dodge the next shots are faster, until the magazine is empty.
class QuickDraw : public ICuisineCondition {
public:
    static inline int Counter = 0;  // number of faster shots that are left
    static void Refill();           // called when the hero has dodged
    static int Use();               // returns the percentage by which the next shot is faster
    bool Okay(CuisineData&) override { return Counter > 0; }
};

}  // namespace pellorin
