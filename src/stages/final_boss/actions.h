#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "stages/final_boss/bullets.h"
#include "stages/final_boss/records.h"

namespace pellorin::final_boss {

// `GetNextActionIndex` in final_stage.cpp chooses which of these the boss does next.

// An action of the boss. The stage lets one act at a time, but updates all of them, so that their bullets fly
// on.
class PutridAction {
public:
    int damage = 8;
    std::string prefab;
    float duration = 0;
    float CooldownCounter = 0;  // seconds until it is ready again

    virtual ~PutridAction() = default;

    int Cooldown() const { return _cooldown; }
    void SetCooldown(int seconds);

    virtual BulletList Bullets() { return {}; }  // its own pools, besides the stage's
    // `listNumber` is the state's number plus one. This may look up objects of the scene.
    virtual void Init(int listNumber, SceneDataFinalStage& stage) = 0;
    virtual void Enter(SceneDataFinalStage& stage) = 0;
    // Called in each frame of its turn, and shoots. Returns true when its turn is over.
    virtual bool IsDone(float dt, SceneDataFinalStage& stage) = 0;
    virtual void Update(float /*dt*/, SceneDataFinalStage& /*stage*/) {}  // each frame of the shaft
    virtual void BulletClear() {}                                         // when all bullets are cleared
    virtual void Destroy();                                               // when the boss gets another list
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
    virtual void Clear() = 0;  // when the card is broken or dropped
    virtual void AddNeeds(StageNeeds& /*needs*/) const {}
};

// One part of an action or of a card, such as the web of hands. Its record makes it.
class Pattern {
public:
    virtual ~Pattern() = default;
    virtual void Enter(SceneDataFinalStage& /*stage*/) {}
    // Called in each frame of its action's turn. `rate` is a card's progress, 1 to 0, and 1 in an action.
    virtual void UpdateActive(float /*dt*/, SceneDataFinalStage& /*stage*/, float /*rate*/) {}
    virtual void Exit() {}                                                // when the turn is over
    virtual void Update(float /*dt*/, SceneDataFinalStage& /*stage*/) {}  // each frame of the shaft
    virtual void Clear() {}                                               // when its card is broken
    virtual void Destroy() {}                                             // when its action is destroyed
    virtual std::shared_ptr<BulletPool> Bullets() { return nullptr; }     // its own pool, if any
};

// --- From the record. An unknown class is logged, and its action or card left out. ---

std::vector<std::unique_ptr<PutridAction>> ToActions(const std::vector<Data::Action>& records);
std::vector<std::unique_ptr<PutridSpellCard>> ToSpells(const std::vector<Data::Spell>& records);

// The coded classes by name. The tables are in coded_patterns.cpp.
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
