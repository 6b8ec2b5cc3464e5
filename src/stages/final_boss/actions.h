#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "stages/final_boss/bullets.h"
#include "stages/final_boss/records.h"

namespace pellorin::final_boss {

// `GetNextActionIndex` in final_stage.cpp chooses which of these the boss does next.

// Something that the boss does in his turn. The stage lets one act at a time, but updates all of them, so
// that what they have shot flies on.
class PutridAction {
public:
    int damage = 8;
    std::string prefab;
    float duration = 0;
    float CooldownCounter = 0;  // seconds until it is ready again

    virtual ~PutridAction() = default;

    int Cooldown() const { return _cooldown; }
    void SetCooldown(int seconds);

    virtual BulletList Bullets() { return {}; }  // that are its own, beside the stage's
    // `listNumber` is one more than the state. It may look objects up.
    virtual void Init(int listNumber, SceneDataFinalStage& stage) = 0;
    virtual void Enter(SceneDataFinalStage& stage) = 0;
    // Each frame of its turn: here it shoots. True when its turn is over.
    virtual bool IsDone(float dt, SceneDataFinalStage& stage) = 0;
    virtual void Update(float /*dt*/, SceneDataFinalStage& /*stage*/) {}  // each frame of the shaft
    virtual void BulletClear() {}                                         // all bullets are swept away
    virtual void Destroy();                                               // the boss goes on to another list
    virtual void AddNeeds(StageNeeds& /*needs*/) const {}

private:
    int _cooldown = 0;  // seconds
};

// A timed pattern that replaces the boss's actions until his health and its time are spent.
class PutridSpellCard {
public:
    float normalHealth = 3000;
    int Health = 0;
    float Duration = 5;  // seconds

    virtual ~PutridSpellCard() = default;
    virtual void Update(float dt, SceneDataFinalStage& stage) = 0;
    virtual void Clear() = 0;  // it is broken, or dropped
    virtual void AddNeeds(StageNeeds& /*needs*/) const {}
};

// One part of an action or of a card, such as the web of hands. Its record makes it.
class Pattern {
public:
    virtual ~Pattern() = default;
    virtual void Enter(SceneDataFinalStage& /*stage*/) {}
    // As long as its action has its turn. `rate` is a card's progress, 1 to 0, and 1 in an action.
    virtual void UpdateActive(float /*dt*/, SceneDataFinalStage& /*stage*/, float /*rate*/) {}
    virtual void Exit() {}                                                // the turn is over
    virtual void Update(float /*dt*/, SceneDataFinalStage& /*stage*/) {}  // each frame of the shaft
    virtual void Clear() {}                                               // its card is broken
    virtual void Destroy() {}                                             // its action goes
    virtual std::shared_ptr<BulletPool> Bullets() { return nullptr; }     // that are its own
};

// --- From the record. An unknown class is logged, and its action or card left out. ---

std::vector<std::unique_ptr<PutridAction>> ToActions(const std::vector<Data::Action>& records);
std::vector<std::unique_ptr<PutridSpellCard>> ToSpells(const std::vector<Data::Spell>& records);

// The coded classes by name. The tables stand in coded_patterns.cpp.
struct CodedAction {
    std::string_view ClassName;
    std::unique_ptr<PutridAction> (*Make)();
};
struct CodedCard {
    std::string_view ClassName;
    std::unique_ptr<PutridSpellCard> (*Make)();
};
std::span<const CodedAction> CodedActions();
std::span<const CodedCard> CodedCards();

}  // namespace pellorin::final_boss
