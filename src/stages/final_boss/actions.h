#pragma once

#include <memory>
#include <span>
#include <string_view>
#include <vector>

#include "stages/final_boss/bullets.h"
#include "stages/final_boss/records.h"

namespace pellorin::final_boss {

// GetNextActionIndex in final_stage.cpp chooses the boss's next action.

// An action of the boss. Only one action shoots at a time, but the stage updates all of them, so that their
// bullets continue to fly.
class PutridAction {
public:
    int damage = 8;
    std::string prefab;
    float duration = 0;
    float CooldownCounter = 0;  // seconds until the action can be used again

    virtual ~PutridAction() = default;

    int Cooldown() const { return _cooldown; }
    void SetCooldown(int seconds);

    virtual BulletList Bullets() { return {}; }  // the bullets that only this action uses
    // Prepares the action. `listNumber` is 1 plus the `State` of the fight in which the boss uses the action.
    // The function may look for objects in the scene.
    virtual void Init(int listNumber, SceneDataFinalStage& stage) = 0;
    virtual void Enter(SceneDataFinalStage& stage) = 0;
    // Called in each frame of the present action. Shoots, and returns true when the action is over.
    virtual bool IsDone(float dt, SceneDataFinalStage& stage) = 0;
    // Called in each frame for all actions of the boss, not only for the present one. Not called in the
    // arena.
    virtual void Update(float /*dt*/, SceneDataFinalStage& /*stage*/) {}
    virtual void BulletClear() {}  // called when all bullets are removed
    virtual void Destroy();        // called when the boss gets other actions
    virtual void AddNeeds(StageNeeds& /*needs*/) const {}

private:
    int _cooldown = 0;  // seconds
};

// A spell card: bullets that replace the boss's actions until both his health and the spell card's time have
// run out.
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

// A part of an action or a spell card, such as the web of hands. `CreateController` creates it from its
// settings, which are in records.h.
class Pattern {
public:
    virtual ~Pattern() = default;
    virtual void Enter(SceneDataFinalStage& /*stage*/) {}
    // Called in each frame of the present action or spell card. `rate` falls from 1 to 0 during a spell card;
    // in an action it is always 1.
    virtual void UpdateActive(float /*dt*/, SceneDataFinalStage& /*stage*/, float /*rate*/) {}
    virtual void Exit() {}  // called when the action ends
    // Called in each frame, even while another action is active. Isn't called in the arena.
    virtual void Update(float /*dt*/, SceneDataFinalStage& /*stage*/) {}
    virtual void Clear() {}    // called when the spell card ends
    virtual void Destroy() {}  // called when the boss gets other actions
    // Returns the bullets that only this pattern uses, or null.
    virtual std::shared_ptr<BulletPool> Bullets() { return nullptr; }
};

// --- Creation from the settings. Actions and spell cards of an unknown class are logged and left out. ---

std::vector<std::unique_ptr<PutridAction>> ToActions(const std::vector<Data::Action>& records);
std::vector<std::unique_ptr<PutridSpellCard>> ToSpells(const std::vector<Data::Spell>& records);

// The classes of actions and spell cards by name. The tables are in coded_patterns.cpp.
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
