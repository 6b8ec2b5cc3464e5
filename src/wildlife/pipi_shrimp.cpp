/*
 * Controls a shrimp that swims, jumps, strikes with its claw and mates. Commands arrive through
 * SetStick and Act, while UpdateWith advances its age and the mating. `_matingCounter` is the
 * state of the mating: while it is above zero, the shrimp is hidden, and Act and RealJump do
 * nothing. When it runs out, StopMating must follow, or the shrimp would stay hidden.
 */
#include "wildlife/pipi_shrimp.h"

#include "host/base/random.h"
#include "monsters/monster_data2.h"
#include "tables/cuisine_items/ingredient_datas.h"

namespace redev::quastel {
namespace {

using Items = pellorin::IngredientDatas;
const pellorin::Drops kRemains{
    {&Items::ShrimpShell, 750}, {&Items::ShrimpSickle, 735}, {&Items::PipiShrimp, 406}};

constexpr float kLandSpeed = 1.15f;
constexpr float kWaterJumpSpeed = 4, kLandJumpSpeed = 1.3f;
constexpr float kWaterGravity = 0.5f;

}  // namespace

void PipiShrimp::Fields(FieldList& fields) {
    HeroBase::Fields(fields);
    fields.Add("ClawRange", ClawRange).Add("HitSlashFx", HitSlashFx).Add("ClawDamage", ClawDamage);
    fields.Add("Mate", Mate).Add("MatingFx", MatingFx).Add("ToDrop", ToDrop);
}

void PipiShrimp::Start() {
    HeroBase::Start();
    Motor().Dropper = this;
    // Gives the shrimps different ages at the start. A random value of 0.25 gives 15 seconds, so
    // this one is an adult after 45 more.
    _age = RandomValue() * kMatureAge;
    Equip(_claw, ClawRange);
    _claw.Data = std::make_shared<AttackData>();
    _claw.Data->SetDamage2(ClawDamage);
}

void PipiShrimp::Claw::HitCallback(const AttackResult& result) {
    Meal::HitCallback(result);
    // The effect appears in the middle of the target's collider, so a hit without a target shows
    // none.
    if (_owner.HitSlashFx && result.Defensive) {
        _owner.HitSlashFx->Launch(result.Defensive->Collider()->Bounds().Center());
    }
}

void PipiShrimp::Revive() {
    HeroBase::Revive();
    _age = 0;
    // Without this, a shrimp that is revived during the mating would stay hidden until the rest of
    // the countdown has passed.
    if (IsMating()) {
        _matingCounter = 0;
        StopMating();
    }
}

void PipiShrimp::UpdateWith(float dt) {
    // Comes before the test for activity, so an inactive shrimp gets here too.
    DropOneOf(kRemains);
    if (!Owner().IsActive()) {
        return;
    }
    // Set again in each update, because the shrimp can enter or leave the water at any time.
    Motor().Rigidbody->GravityScale = Motor().InWater() ? kWaterGravity : 1;
    HeroBase::UpdateWith(dt);
    if (!Motor().Dead) {
        GrowOlder(dt);
    }
}

void PipiShrimp::GrowOlder(float dt) {
    // Age and claw rest during the mating; only the countdown runs.
    if (!IsMating()) {
        _claw.Update(dt);
        _age += dt;
        return;
    }
    _matingCounter -= dt;
    // The counter was above zero a moment ago, so this is true only in the update in which it runs
    // out. With 0.01 seconds left and a `dt` of 0.02, it becomes -0.01 and StopMating runs once.
    if (!IsMating()) {
        StopMating();
    }
}

DamageTypes PipiShrimp::Scaler() const {
    DamageTypes scaler = DamageTypes::One;
    scaler.Sharpness = scaler.Fire = scaler.Water = 0.5f;
    scaler.Electricity = 2;
    return scaler;
}

// Returns the present feeling. A shrimp is always hungry while it is calm. When it is badly hurt, it gets
// angry, not scared.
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
    // Otherwise the speed stays as it is; it isn't set to zero.
    if (!IsMating() && !Motor().IsAttacking && Motor().IsVisible()) {
        Motor().SetHorizontalSpeed(direction.x * (Motor().InWater() ? 1 : kLandSpeed));
    }
}

void PipiShrimp::Act(const redev::ActionArgs& action) {
    // So a second request can't start the countdown again, and a hidden shrimp can't strike.
    if (IsMating()) {
        return;
    }
    if (action.Index == 1) {
        TryMate();
    } else if (action.Index == 0 && !Motor().Dead) {
        FaceTo(action.Positon.XY());
        Motor().PlayAttack(0);
        _claw.Execute();
    }
}

void PipiShrimp::RealJump() {
    if (!IsMating()) {
        Motor().Jump(Motor().InWater() ? kWaterJumpSpeed : kLandJumpSpeed);
    }
}

std::vector<std::shared_ptr<ItemData>> PipiShrimp::GenerateNewItemsToDrop() {
    std::vector<std::shared_ptr<ItemData>> items;
    constexpr float kNewbornTime = 1;  // seconds after its birth in which a shrimp drops nothing of `ToDrop`
    // The age stands still after death, so this tests how long the shrimp has lived since its
    // revival.
    if (_age >= kNewbornTime) {
        for (pellorin::Ingredient3* item : ToDrop) {
            items.push_back(item->GetBackwardCapacity_ItemData());
        }
    }
    return items;
}

// --- Mating ---

void PipiShrimp::TryMate() {
    if (Mate && IsMature() && Mate->IsMature() && Mate->CanBreed() && !Mate->IsMating()) {
        // Both countdowns start together, but afterwards each shrimp counts and reappears on its
        // own.
        StartMating(true);
        Mate->StartMating(false);
    }
}

void PipiShrimp::StartMating(bool asks) {
    constexpr float kSeconds = 10, kDigestionTime = 1000;
    _matingCounter = kSeconds;
    // Lets the stomach digest for this long at once, which is how mating costs food.
    Motor().Stomach.Update(kDigestionTime);
    Hide(true);
    if (asks && MatingFx) {
        MatingFx->Play();
    }
}

void PipiShrimp::StopMating() {
    // TryMate does nothing until another mate is set.
    Mate = nullptr;
    Hide(false);
    if (MatingFx) {
        MatingFx->End();
    }
}

// Hides the shrimp or shows it again. A hidden shrimp can't be seen or hit, and collides with nothing.
void PipiShrimp::Hide(bool hides) {
    MovingCollider()->Owner().Layer = hides ? CreatureUtility::LayerRolling : CreatureUtility::LayerCreature;
    Motor().DamageReciever->Owner().SetActive(!hides);
    Motor().SpriteRenderer->Owner().SetActive(!hides);
}

}  // namespace redev::quastel
