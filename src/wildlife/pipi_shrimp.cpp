#include "wildlife/pipi_shrimp.h"

#include "host/base/random.h"
#include "tables/cuisine_items/ingredient_datas.h"

namespace redev::quastel {
namespace {

constexpr float kLandSpeed = 1.15f;
constexpr float kWaterJump = 4, kLandJump = 1.3f;
constexpr float kWaterGravity = 0.5f;

}  // namespace

void PipiShrimp::Fields(FieldList& fields) {
    HeroBase::Fields(fields);
    fields.Add("ClawRange", ClawRange).Add("HitSlashFx", HitSlashFx).Add("ClawDamage", ClawDamage);
}

void PipiShrimp::Start() {
    HeroBase::Start();
    Equip(_claw, ClawRange);
    _claw.Data = std::make_shared<AttackData>();
    _claw.Data->SetDamage2(ClawDamage);
}

void PipiShrimp::Revive() {
    HeroBase::Revive();
    _hasRemains = true;
}

void PipiShrimp::UpdateWith(float dt) {
    LeaveRemains();
    Motor().Rigidbody->GravityScale = Motor().InWater() ? kWaterGravity : 1;
    HeroBase::UpdateWith(dt);
    if (!Motor().Dead) {
        _claw.Update(dt);
    }
}

// One of three, drawn until there is one.
void PipiShrimp::LeaveRemains() {
    if (!_hasRemains || !Motor().Dead) {
        return;
    }
    using Items = pellorin::IngredientDatas;
    pellorin::Ingredient3* remains = nullptr;
    if (RandomValue() < 0.3f) {
        remains = &Items::ShrimpShell;
    } else if (RandomValue() > 0.3f && RandomValue() < 0.6f) {
        remains = &Items::ShrimpSickle;
    } else if (RandomValue() > 0.6f) {
        remains = &Items::PipiShrimp;
    }
    if (remains) {
        BattleManager::Instance().Drop(*remains, Owner().Position().XY());
        _hasRemains = false;
    }
}

DamageTypes PipiShrimp::Scaler() const {
    DamageTypes scaler = DamageTypes::One;
    scaler.Sharpness = scaler.Fire = scaler.Water = 0.5f;
    scaler.Electricity = 2;
    return scaler;
}

// Alive, it is never scared, and always hungry.
redev::Feeling PipiShrimp::Feeling() const {
    const redev::Feeling feeling = HeroBase::Feeling();
    if (feeling == redev::Feeling::None) {
        return redev::Feeling::Hunger;
    }
    return feeling == redev::Feeling::Scared && !Motor().Dead ? redev::Feeling::Anger : feeling;
}

void PipiShrimp::SetStick(Vec2 direction) {
    if (direction.y > 0 && Motor().InWater()) {
        Jump();
    }
    if (!Motor().IsAttacking && Motor().IsVisible()) {
        Motor().SetHorizontalSpeed(direction.x * (Motor().InWater() ? 1 : kLandSpeed));
    }
}

void PipiShrimp::Act(const redev::ActionArgs& action) {
    if (!Motor().Dead) {
        FaceTo(action.Positon.XY());
        Motor().PlayAttack(0);
        _claw.Execute();
    }
}

void PipiShrimp::RealJump() {
    Motor().Jump(Motor().InWater() ? kWaterJump : kLandJump);
}

}  // namespace redev::quastel
