/*
 * Lets a small animal grow, feed on sunlight, flee and breed. UpdateWith drives the growth and
 * both cooldowns. Hurt and action 0 lead to FleeFrom, which stores the threat and starts the
 * flight; until it ends, UpdateWith steers the elf itself and SetStick is ignored. Action 1 leads
 * to Breed, and Behaviours offers it only while the elf feels love.
 */
#include "wildlife/tea_elf.h"

#include "host/base/random.h"
#include "host/physics/physics.h"
#include "progress/item_data.h"

namespace redev::quastel {
namespace {

constexpr float kFleeSeconds = 7, kFirstFleeDelay = 1;
// Seconds until an elf breeds for the first time, and between later times.
constexpr float kFirstBreedingDelay = 20, kBreedingInterval = 30;
constexpr float kYoungSize = 0.5f;

}  // namespace

void TeaElf::Fields(FieldList& fields) {
    HeroBase::Fields(fields);
    fields.Add("Age", Age).Add("MatureSize", MatureSize).Add("NormalDrops", NormalDrops);
}

void TeaElf::OnEnable() {
    HeroBase::OnEnable();
    // Each activation picks a new adult size around 1: a random x of 0.4 gives 1.2.
    MatureSize = 1 + 0.5f * RandomInBall().x;
}

void TeaElf::Start() {
    HeroBase::Start();
    // This makes the elf the source of the drops, which GenerateNewItemsToDrop lists.
    Motor().Dropper = this;
    Equip(_flee, SightRange);
    _flee.OwnFilter = FactionFilter::Enemy;
    _flee.Data = std::make_shared<AttackData>();
    _flee.Data->Filter = FactionFilter::Enemy;
    // This only runs the cooldown. Without the flag _flees, the elf doesn't run away during it.
    _flee.Start(kFirstFleeDelay);
}

void TeaElf::Revive() {
    HeroBase::Revive();
    _breed.Start(kFirstBreedingDelay);
}

void TeaElf::UpdateWith(float dt) {
    if (!Owner().IsActive()) {
        return;
    }
    Age += dt;
    if (Age < kMatureAge) {
        // With an adult size of 1.2, an elf of 150 seconds is half grown and gets 0.5 + 0.7 * 0.5
        // = 0.85. From 300 seconds on the scale isn't touched any more.
        const float size = kYoungSize + (MatureSize - kYoungSize) * Growth();
        Owner().SetLocalScale({size, size, size});
    }
    HeroBase::UpdateWith(dt);
    Motor().Float(dt, MovingCollider()->Owner().Layer == CreatureUtility::LayerRolling);
    if (BattleManager::Instance().SunLight.rate() > 0.5f && Motor().Stomach.rate() < 1 &&
        !Motor().InWater() && Feeling() != redev::Feeling::Scared) {
        Feed();
    }
    _breed.Update(dt);
    _flee.Update(dt);
    // The flag is needed besides the cooldown, because Start runs the same cooldown without a
    // threat. Once the flag is cleared, only FleeFrom sets it again.
    _flees = _flees && _flee.Running();
    if (_flees) {
        // The elf runs away from the threat, at full speed from a distance of one unit. With the
        // threat at x = 3 and the elf at 2.5 the direction is -0.5, which is half speed to the
        // left.
        Run(std::clamp(Owner().Position().x - _threat.x, -1.0f, 1.0f));
        Jump();
    }
}

void TeaElf::Hurt(const AttackResult& result) {
    HeroBase::Hurt(result);
    // The threat is a random point close to the elf, not the attacker, so the direction of the
    // flight is random.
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

// Returns the behaviours that are possible now. The second one, breeding, needs the feeling love.
std::span<IBehaviour* const> TeaElf::Behaviours() {
    return std::span(_behaviours).first(Feeling() == redev::Feeling::Love ? 2 : 1);
}

void TeaElf::SetStick(Vec2 direction) {
    if (!_flees) {
        Run(direction.x);
    }
}

void TeaElf::Run(float direction) {
    // The speed rises from 0.2 for a newborn to 0.5 for an adult.
    Motor().SetHorizontalSpeed(direction * (0.2f + 0.3f * Growth()));
}

void TeaElf::Jump() {
    Motor().Jump(2 + 2 * Growth());
}

void TeaElf::Act(const redev::ActionArgs& action) {
    // These numbers follow the order of _behaviours: fleeing first, then breeding.
    if (action.Index == 0) {
        FleeFrom(action.Positon.XY());
    } else if (action.Index == 1) {
        Breed();
    }
}

// Creates a young elf. This empties the stomach.
void TeaElf::Breed() {
    // An elf with a stomach less than half full returns before the cooldown is started, so it can
    // try again as soon as it has eaten.
    if (Motor().Stomach.rate() < 0.5f) {
        return;
    }
    _breed.Start(kBreedingInterval);
    constexpr int kDigestionCount = 7;
    constexpr float kDigestionTime = 100000;
    for (int i = 0; i < kDigestionCount; ++i) {
        Motor().Stomach.Update(kDigestionTime);
    }
}

std::vector<std::shared_ptr<ItemData>> TeaElf::GenerateNewItemsToDrop() {
    std::vector<std::shared_ptr<ItemData>> items;
    // A young elf drops nothing, not even the items that it carries.
    if (Age < kMatureAge) {
        return items;
    }
    for (pellorin::Ingredient3* item : NormalDrops) {
        items.push_back(item->GetBackwardCapacity_ItemData());
    }
    const BasicInventory& dock = Motor().Dock;
    for (int slot = 0; slot < dock.Count(); ++slot) {
        if (const std::shared_ptr<Item> carried = dock[slot]; Item::Exists(carried.get())) {
            items.push_back(carried->Data);
        }
    }
    return items;
}

}  // namespace redev::quastel
