/*
 * Runs the life of walking plants: growth, feeding, breeding, fruits and fear.
 * PlantBase::UpdateWith first advances the age, then runs the update of HeroBase, and lets only a
 * living plant float, feed and breed. TreePerson extends Start, Revive, UpdateWith and Hurt with
 * wood and fruits, each time after PlantBase has done its part. Plant chooses its movement by
 * feeling, and TreePersonHurt passes damage on to a linked creature.
 */
#include "wildlife/plants.h"

#include "host/base/random.h"
#include "host/physics/physics.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "world/drop_items.h"

namespace redev::quastel {
namespace {

constexpr float kSeedlingSize = 0.8f, kSizeNoise = 0.2f;
constexpr float kFirstBreedingDelay = 20;  // seconds until a new plant breeds for the first time
// The longest time in seconds until a tree has its first guavas, and the shortest time until the next ones.
constexpr float kFirstFruitTime = 90, kNextFruitTime = 60;
constexpr float kScaredThreshold = 0.4f;
constexpr int kSwingDamage = 10;

}  // namespace

// --- PlantBase ---

void PlantBase::Fields(FieldList& fields) {
    HeroBase::Fields(fields);
    fields.Add("BonePowder", BonePowder);
}

void PlantBase::Start() {
    HeroBase::Start();
    // Must come before the random age, because it sets the age to 0. It is virtual, so for a
    // TreePerson it also hides the fruits and sets their countdown.
    Revive();
    Age = RandomValue() * kMatureAge;
}

void PlantBase::Revive() {
    HeroBase::Revive();
    // If x is 0.5, the adult size is 1.1.
    MatureSize = 1 + kSizeNoise * RandomInDisc().x;
    Age = 0;
    _fertilized = false;
    _breed.Start(kFirstBreedingDelay);
}

void PlantBase::OnTriggerEnter(host::Collider& other) {
    DropItem* drop = BattleManager::Instance().FindDropItem(other);
    // Tests for null before the keys are compared. The drop is picked only if the plant can eat
    // the powder, otherwise it stays.
    if (drop && !drop->Picked && drop->ItemData && BonePowder && BonePowder->Key() == drop->ItemData->Key() &&
        CanEat(*BonePowder)) {
        Comsumed(*BonePowder);
        drop->Pick();
    }
}

void PlantBase::Comsumed(FoodData& food) {
    constexpr float kGrowthScale = 2.5f;
    // The exchange comes last, so other food doesn't set the mark. Only the first powder in a life
    // has an effect; Revive clears the mark.
    if (BonePowder && food.Key() == BonePowder->Key() && !std::exchange(_fertilized, true)) {
        // Also ends the normal growth. Otherwise the next Grow would replace the enlarged scale. A
        // plant of size 0.8 becomes 2 and stays so.
        Age = kMatureAge;
        Owner().SetLocalScale(Owner().LocalScale() * kGrowthScale);
    }
}

void PlantBase::UpdateWith(float dt) {
    if (!Owner().IsActive()) {
        return;
    }
    CreatureUtility& motor = Motor();
    Age += dt;
    if (Age < kMatureAge) {
        Grow();
    }
    HeroBase::UpdateWith(dt);
    if (motor.Dead) {
        motor.MovingCollider->Owner().Layer = CreatureUtility::LayerRolling;
        return;
    }
    motor.Float(dt, _dives);
    // Light feeds a plant only if its stomach is less than half full. Feeling is virtual, so a
    // TreePerson with little health, which is scared, gets nothing either.
    if (BattleManager::Instance().SunLight.rate() > 0.5f && motor.Stomach.rate() < 0.5f && !motor.InWater() &&
        Feeling() != redev::Feeling::Scared) {
        Feed();
    }
    _breed.Update(dt);
    // A countdown apart from `_breed`. It only spaces out the calls of Breed.
    _breedingCounter -= dt;
    if (_breedingCounter <= 0) {
        _breedingCounter = kBreedingInterval;
        Breed();
    }
}

void PlantBase::Grow() {
    // With an adult size of 1.1 and a growth of 0.5, this is 0.3 * 0.5 + 0.8 = 0.95.
    const float size = (MatureSize - kSeedlingSize) * Growth() + kSeedlingSize;
    Owner().SetLocalScale({size, size, size});
    Motor().Health.clamp();
}

DamageTypes PlantBase::Scaler() const {
    DamageTypes scaler = DamageTypes::One;
    scaler.Mass = 0.7f;
    scaler.Fire = 2;
    scaler.Poison = 1.5f;
    scaler.Electricity = 0.5f;
    return scaler;
}

redev::Feeling PlantBase::Feeling() const {
    const redev::Feeling feeling = HeroBase::Feeling();
    // A plant never gets angry: it is scared instead, and also whenever it is in water.
    return Motor().InWater() || feeling == redev::Feeling::Anger ? redev::Feeling::Scared : feeling;
}

void PlantBase::SetStick(Vec2 direction) {
    Motor().SetHorizontalSpeed(direction.x * (1 + 0.1f * Growth()));
}

void PlantBase::Jump() {
    // The speed is 2 at a growth of 0 and 4 at a growth of 1.
    Motor().Jump(2 + 2 * Growth());
}

// --- TreePerson ---

void TreePerson::Fields(FieldList& fields) {
    PlantBase::Fields(fields);
    fields.Add("Fruits", Fruits).Add("SwingRange", SwingRange);
}

void TreePerson::Start() {
    PlantBase::Start();
    Equip(_swing, SwingRange);
    _swing.Data = std::make_shared<AttackData>();
    _swing.Data->SetDamage2(kSwingDamage);
}

void TreePerson::Revive() {
    PlantBase::Revive();
    _hasWood = true;
    Fruits->SetActive(false);
    _fruitCounter = RandomValue() * kFirstFruitTime;
}

void TreePerson::UpdateWith(float dt) {
    PlantBase::UpdateWith(dt);
    if (Motor().Dead) {
        // This runs in each update of the corpse, but the exchange lets the wood drop only once
        // until Revive.
        if (std::exchange(_hasWood, false)) {
            BattleManager::Instance().Drop(pellorin::IngredientDatas::Wood, Owner().Position().XY());
        }
        return;
    }
    // The countdown begins when the tree is an adult. Below zero it rests, until Hurt sets it for
    // the next fruits.
    if (Age >= kMatureAge && _fruitCounter >= 0) {
        _fruitCounter -= dt;
        if (_fruitCounter <= 0) {
            Fruits->SetActive(true);
        }
    }
}

void TreePerson::Hurt(const AttackResult& result) {
    PlantBase::Hurt(result);
    // Each crop gives one guava, because hiding the fruits makes this test fail until UpdateWith
    // shows them again. A random value of 0.5 makes that wait 90 seconds.
    if (result.Damage.Sum() > 0 && Fruits->ActiveSelf()) {
        _fruitCounter = kNextFruitTime * (1 + RandomValue());
        Fruits->SetActive(false);
        BattleManager::Instance().Drop(pellorin::IngredientDatas::Guava, Owner().Position().XY());
    }
}

redev::Feeling TreePerson::Feeling() const {
    // Low health comes before the other feelings: 39 of 100 is scared, even if the tree is also
    // hungry.
    return Motor().Health.rate() < kScaredThreshold ? redev::Feeling::Scared : PlantBase::Feeling();
}

void TreePerson::Act(const redev::ActionArgs& action) {
    if (action.Index == 1 && !Motor().Dead) {
        Motor().Animator->Play("Melee");
    }
}

// --- Plant ---

void Plant::Think() {
    // The order is the priority. A plant that flees doesn't reach TryAct.
    if (const IDefensive* predator = FindPredator()) {
        Flee(predator->Collider()->Bounds().Center());
        return;
    }
    if (_feeling == redev::Feeling::Scared || _feeling == redev::Feeling::Hunger) {
        Wander();
    } else {
        Stand();
        // A plant that feels neither fear, hunger nor love only stands and doesn't act.
        if (_feeling != redev::Feeling::Love) {
            return;
        }
        // Takes the area, side and owner from the normal sight, so that friends are searched for
        // in the same place without changing that sight.
        const ICaster& sight = Sensor->NearSight();
        _friendlySight.Range = sight.Collider();
        _friendlySight.Side = sight.Faction();
        _friendlySight.Own = sight.Self();
        if (const OverlapResult friends = BattleManager::Instance().AttackOverlap(_friendlySight);
            friends.Nearest) {
            KeepDistanceWith(*friends.Nearest);
        }
    }
    TryAct();
}

// --- TreePersonHurt ---

DamageTypes TreePersonHurt::Calculate(DamageTypes input) {
    // Only reports the damage to the linked creature. The input is returned unchanged, so the
    // newer defender still takes all of it.
    if (Linked) {
        Linked->Hurt({nullptr, *Linked, input, 0});
    }
    return input;
}

}  // namespace redev::quastel
