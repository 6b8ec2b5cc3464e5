/*
 * Turns actions of the boss into spell cards that repeat. Each card creates its objects in the
 * first Update and registers the bullets that can hurt the hero. It then restarts the same objects
 * with values that depend on `SpellCardProgress`. The action object is kept between rounds,
 * because its flying bullets are found by its address.
 */
#include "stages/final_boss/coded_cards.h"

#include "stages/final_boss/final_stage.h"

namespace pellorin::final_boss {

// --- BatteryArmy ---

void BatteryArmy::Update(float dt, SceneDataFinalStage& stage) {
    constexpr int kSoulCount = 300;
    // True in the first frame, and again after Clear, which resets both pointers.
    if (!_humanBatteries) {
        _humanBatteries = std::make_unique<HumanBatteriesArmy>(kSoulCount);
        _explodingBlood = std::make_unique<ExplodingBlood>();
        _explodingBlood->ExplodingBloodBulletsInit();
        SetHeroBullets({_explodingBlood->Bullets()});
    }
    _counter -= dt;
    if (_counter <= 0) {
        // 5 seconds at progress 1, 4 at 0.5 and 3 at 0.
        _counter = Lerp(3, 5, stage.SpellCardProgress());
        _humanBatteries->EmitCircleBattery();
    }
    _humanBatteries->Step(dt, *_explodingBlood);
}

void BatteryArmy::Clear() {
    if (_humanBatteries) {
        _humanBatteries->Clear();
        _humanBatteries->Destroy();
        _humanBatteries = nullptr;
        _explodingBlood->Clear();
        _explodingBlood->Destroy();
        _explodingBlood = nullptr;
    }
}

void BatteryArmy::AddNeeds(StageNeeds& needs) const {
    SoulLadders().AddNeeds(needs);
}

// --- ImplositionSpell ---

void ImplositionSpell::Update(float dt, SceneDataFinalStage& stage) {
    const float progress = stage.SpellCardProgress();
    if (!_implosion) {
        _implosion = std::make_unique<Implosion>();
        _implosion->MaxSqrSpeed = 4;
        _implosion->MaxDistance = 2;
        _implosion->DistanceGrowth = 2 / 75.0f;
        _implosion->Init(1, stage);
        _implosion->Enter(stage);
        SetHeroBullets({stage.MatterReshaperBullets});
    }
    if (_restDuration > 0) {
        _restDuration -= dt;
        if (_restDuration <= 0) {
            _implosion->Enter(stage);
            _implosion->MaxDistance = Lerp(0.7f, 1, progress);
            // At progress 1 the spiral grows in about 1 / (2 / 75) = 38 calls, at progress 0 in
            // about 0.7 / (0.5 / 75) = 105.
            _implosion->DistanceGrowth = Lerp(0.5f, 2, progress) / 75;
        }
    } else if (_implosion->IsGrown()) {
        _restDuration = Lerp(2, 4, progress);
    }
    // The result is ignored, since the card times the restarts itself, but without this call
    // nothing would be shot.
    _implosion->IsDone(dt, stage);
    _implosion->Update(dt, stage);
}

// --- GravityFieldSpell ---

void GravityFieldSpell::Update(float dt, SceneDataFinalStage& stage) {
    if (!_gravityField) {
        _gravityField = std::make_unique<GravityField>();
        _gravityField->duration = 15;
        _gravityField->Init(1, stage);
        _gravityField->Enter(stage);
        SetHeroBullets({stage.MatterReshaperBullets});
    }
    if (_gravityField->IsDone(dt, stage)) {
        const float progress = stage.SpellCardProgress();
        // Must be set before Enter, which copies it to the countdown. Speed and GridCount are read
        // later, so they may follow.
        _gravityField->duration = Lerp(10, 15, progress);
        _gravityField->Enter(stage);
        _gravityField->Speed = Lerp(1.5f, 1, progress);
        _gravityField->GridCount = Lerp(7, 5, progress);
    }
    _gravityField->Update(dt, stage);
}

}  // namespace pellorin::final_boss
