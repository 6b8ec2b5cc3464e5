#pragma once

#include "bullets/spell_card.h"
#include "monsters/monster.h"
#include "monsters/moving_method.h"
#include "monsters/timeline_action.h"

// Building blocks for the spell cards of many bosses.
namespace pellorin {

// --- Callbacks of parts that a clip switches on ---

// Turns a part of the boss towards the hero, so that the gun on this part aims at him.
class RotateTowardHero : public MonsterAnimationOnEnableCallback {
public:
    float AnglePerSeconds = 10;  // despite its name: about how many seconds the turn takes

    using MonsterAnimationOnEnableCallback::MonsterAnimationOnEnableCallback;
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void OnEnable() override;
    void Update(float dt) override;
    void AddNeeds(MonsterNeeds& needs) const override { needs.Add(BodyUse::Aim, Path); }

private:
    float _currentAngle = 0, _vel = 0;  // degrees; degrees per second
    bool _aims = false;
};

// While the clip shows the part at `Path`, the boss moves in another way.
class ChangeMovingMethod : public MonsterAnimationOnEnableCallback {
public:
    std::shared_ptr<MovingMethodData> MovingMethod;

    ChangeMovingMethod(std::string path, std::shared_ptr<MovingMethodData> method)
        : MonsterAnimationOnEnableCallback(std::move(path)), MovingMethod(std::move(method)) {}
    std::shared_ptr<MonsterAnimationOnEnableCallback> Copy() const override { return CopyOf(*this); }
    void Initialize() override { _movingMethod = MovingMethod->CreateMovingMethod(); }
    void OnEnable() override;
    void OnDisable() override;

private:
    std::shared_ptr<MovingMethodBase> _originMovingMethod, _movingMethod;
};

// --- Effects as long as the spell card runs ---

// Changes the speed of the boss's clips gradually, from the beginning of the spell card.
class AnimationSpeed : public SpellCardUpdator {
public:
    // speed factors at the beginning and at the end; seconds from one to the other
    float From = 1, To = 1, Duration = 1;

    AnimationSpeed(float from, float to, float seconds) : From(from), To(to), Duration(seconds) {}
    void Enter(SpellCardData&) override { _counter = Duration; }
    void Update(SpellCardData& card, float dt) override;
    void Exit(SpellCardData& card) override { card.Monster->AnimationScalar = 1; }

private:
    float _counter = 0;
};

// Breaks the spell card after some time.
class AutoBreak : public SpellCardUpdator {
public:
    float Duration;  // seconds until the spell card breaks

    explicit AutoBreak(float seconds) : Duration(seconds) {}
    void Enter(SpellCardData&) override { _counter = Duration; }
    void Update(SpellCardData& card, float dt) override;

private:
    float _counter = 0;
};

// An attack described by a timeline. It repeats after each cooldown. While it runs, the clips of the spell
// card wait.
class SpellTimeline : public ISpellCardContent {
public:
    explicit SpellTimeline(std::shared_ptr<TimelineAction> timeline) : _timeline(std::move(timeline)) {}
    void Enter(Monster& monster) override;
    void Update(float dt) override;
    bool IsBusy() const override { return !_action->IsDone(); }
    void AddNeeds(MonsterNeeds& needs) const override { _timeline->AddNeeds(needs); }

private:
    std::shared_ptr<TimelineAction> _timeline;
    std::shared_ptr<CustomeAction2> _action;
};

}  // namespace pellorin
