#include "wildlife/tea_elf.h"

#include "host/base/random.h"
#include "host/physics/physics.h"
#include "progress/item_data.h"
#include "tables/cuisine_items/ingredient_datas.h"

namespace redev::quastel {
namespace {

constexpr float kFleeSeconds = 7, kFirstRest = 1;
constexpr float kWaterGravity = 0.5f, kLift = 0.4f;  // of its weight
constexpr float kYoungSize = 0.5f;

}  // namespace

void TeaElf::Fields(FieldList& fields) {
    HeroBase::Fields(fields);
    fields.Add("Age", Age).Add("MatureSize", MatureSize);
}

void TeaElf::OnEnable() {
    HeroBase::OnEnable();
    MatureSize = 1 + 0.5f * RandomInBall().x;
}

void TeaElf::Start() {
    HeroBase::Start();
    Equip(_flee, SightRange);
    _flee.OwnFilter = FactionFilter::Enemy;
    _flee.Data = std::make_shared<AttackData>();
    _flee.Data->Filter = FactionFilter::Enemy;
    _flee.Start(kFirstRest);
}

void TeaElf::UpdateWith(float dt) {
    if (!Owner().IsActive()) {
        return;
    }
    Age += dt;
    if (Age < kMatureAge) {
        const float size = kYoungSize + (MatureSize - kYoungSize) * Growth();
        Owner().SetLocalScale({size, size, size});
    }
    HeroBase::UpdateWith(dt);
    Body& body = *Motor().Rigidbody;
    body.GravityScale = Motor().InWater() ? kWaterGravity : 1;
    const bool passes = MovingCollider()->Owner().Layer == CreatureUtility::LayerRolling;
    if (Motor().InWater() && !passes && body.Simulated) {
        body.SetVelocity(body.Velocity() - Gravity() * (dt * kLift));
    }
    _flee.Update(dt);
    _flees = _flees && _flee.Running();
    if (_flees) {
        SetStick({std::clamp(Owner().Position().x - _threat.x, -1.0f, 1.0f), 0});
        Jump();
    }
}

void TeaElf::Hurt(const AttackResult& result) {
    HeroBase::Hurt(result);
    FleeFrom(Owner().Position().XY() + RandomInBall().XY());
}

void TeaElf::FleeFrom(Vec2 position) {
    _threat = position;
    _flees = true;
    _flee.Start(kFleeSeconds);
}

redev::Feeling TeaElf::Feeling() const {
    return Motor().InWater() ? redev::Feeling::Scared : HeroBase::Feeling();
}

void TeaElf::SetStick(Vec2 direction) {
    Motor().SetHorizontalSpeed(direction.x * (0.2f + 0.3f * Growth()));
}

void TeaElf::Jump() {
    Motor().Jump(2 + 2 * Growth());
}

void TeaElf::Act(const redev::ActionArgs& action) {
    FleeFrom(action.Positon.XY());
}

std::vector<std::shared_ptr<ItemData>> TeaElf::GenerateNewItemsToDrop() {
    if (Age < kMatureAge) {
        return {};
    }
    auto leaves = std::make_shared<ItemData>();
    leaves->Apply(pellorin::IngredientDatas::TeaLeaf);
    return {std::move(leaves)};
}

}  // namespace redev::quastel
