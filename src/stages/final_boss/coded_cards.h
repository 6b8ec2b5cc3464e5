#pragma once

#include "stages/final_boss/coded_actions.h"

// Spell cards that have code of their own. The settings name these classes. A spell card gets harder as its
// progress falls from 1 to 0.
namespace pellorin::final_boss {

// Ring after ring of souls closes around the hero.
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

// Implosions with a rest after each.
class ImplositionSpell : public PutridSpellCard {
public:
    void Update(float dt, SceneDataFinalStage& stage) override;
    void Clear() override {}

private:
    std::unique_ptr<Implosion> _implosion;
    float _restDuration = 1;  // seconds until the next implosion
};

// One field of gravity after another.
class GravityFieldSpell : public PutridSpellCard {
public:
    void Update(float dt, SceneDataFinalStage& stage) override;
    void Clear() override {}

private:
    std::unique_ptr<GravityField> _gravityField;
};

}  // namespace pellorin::final_boss
