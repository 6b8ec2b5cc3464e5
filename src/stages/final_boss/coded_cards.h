#pragma once

#include "stages/final_boss/coded_actions.h"

// Spell cards with their own code. The settings contain the names of these classes. A spell card gets harder
// while its progress falls from 1 to 0.
namespace pellorin::final_boss {

// One ring of souls after the other closes around the hero.
class BatteryArmy : public PutridSpellCard {
public:
    void Update(float dt, SceneDataFinalStage& stage) override;
    void Clear() override;
    void AddNeeds(StageNeeds& needs) const override;

private:
    std::unique_ptr<HumanBatteriesArmy> _humanBatteries;
    std::unique_ptr<ExplodingBlood> _explodingBlood;
    float _counter = 0;  // seconds until the next ring
};

// Repeats the action Implosion, with a pause after each one.
class ImplositionSpell : public PutridSpellCard {
public:
    void Update(float dt, SceneDataFinalStage& stage) override;
    void Clear() override {}

private:
    std::unique_ptr<Implosion> _implosion;
    float _restDuration = 1;  // seconds until the next implosion
};

// Repeats the action GravityField.
class GravityFieldSpell : public PutridSpellCard {
public:
    void Update(float dt, SceneDataFinalStage& stage) override;
    void Clear() override {}

private:
    std::unique_ptr<GravityField> _gravityField;
};

}  // namespace pellorin::final_boss
