#pragma once

#include "combat/damage_modules.h"

// What the hero himself makes of the hits that he takes.
namespace redev::quastel {

// By how much the game's difficulty changes them. There may be several: each counts for itself.
class Scalar : public DefensiveModule {
public:
    explicit Scalar(float scale) : _scale(scale) {}
    DamageTypes Calculate(DamageTypes input, Offensive&, quastel::Defensive&) override {
        return input * _scale;
    }

private:
    float _scale;
};

}  // namespace redev::quastel
