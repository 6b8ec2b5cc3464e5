#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "stages/final_boss/bullets.h"
#include "stages/final_boss/records.h"

namespace pellorin::final_boss {

// The boss's next action is chosen by `GetNextActionIndex` in final_stage.cpp.

// An action of the boss. Only one action shoots at a time, but the stage updates all of them, so that their
// bullets fly on.
class PutridAction {
public:
    int damage = 8;
    std::string prefab;
    float duration = 0;
    float CooldownCounter = 0;  // seconds until the action is ready again

    virtual ~PutridAction() = default;

    int Cooldown() const { return _cooldown; }
    void SetCooldown(int seconds);

    virtual BulletList Bullets() { return {}; }  // the action's own bullet pools
    // `listNumber` is the number of the fight's `State` plus one. `Init` may look up objects of the scene.
    virtual void Init(int listNumber, SceneDataFinalStage& stage) = 0;
    virtual void Enter(SceneDataFinalStage& stage) = 0;
    // Called in each frame while the action is the current one. Shoots, and returns true when the action is
    // over.
    virtual bool IsDone(float dt, SceneDataFinalStage& stage) = 0;
    // Called in each frame, except in the arena.
    virtual void Update(float /*dt*/, SceneDataFinalStage& /*stage*/) {}
    virtual void BulletClear() {}  // called when all bullets are removed
    virtual void Destroy();        // called when the boss gets other actions
    virtual void AddNeeds(StageNeeds& /*needs*/) const {}

private:
    int _cooldown = 0;  // seconds
};

// A spell card: a pattern that replaces the boss's actions until the card's time and his health are used up.
class PutridSpellCard {
public:
    float normalHealth = 3000;
    int Health = 0;
    float Duration = 5;  // seconds

    virtual ~PutridSpellCard() = default;
    virtual void Update(float dt, SceneDataFinalStage& stage) = 0;
    virtual void Clear() = 0;  // called when the spell card ends
    virtual void AddNeeds(StageNeeds& /*needs*/) const {}
};

// One part of an action or of a spell card, such as the web of hands. Its settings in records.h create it.
class Pattern {
public:
    virtual ~Pattern() = default;
    virtual void Enter(SceneDataFinalStage& /*stage*/) {}
    // Called in each frame of the current action or spell card. `rate` falls from 1 to 0 during a spell card,
    // and is 1 in an action.
    virtual void UpdateActive(float /*dt*/, SceneDataFinalStage& /*stage*/, float /*rate*/) {}
    virtual void Exit() {}  // called when the action is over
    // Called in each frame, except in the arena.
    virtual void Update(float /*dt*/, SceneDataFinalStage& /*stage*/) {}
    virtual void Clear() {}    // called when the spell card ends
    virtual void Destroy() {}  // called when the action is destroyed
    // Returns the pattern's own bullets, or null.
    virtual std::shared_ptr<BulletPool> Bullets() { return nullptr; }
};

// --- Creation from the settings. Actions and spell cards of an unknown class are logged and left out. ---

std::vector<std::unique_ptr<PutridAction>> ToActions(const std::vector<Data::Action>& records);
std::vector<std::unique_ptr<PutridSpellCard>> ToSpells(const std::vector<Data::Spell>& records);

// Classes of actions and spell cards, by name. The tables are in coded_patterns.cpp.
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
