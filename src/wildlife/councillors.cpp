#include "wildlife/councillors.h"

#include <algorithm>

#include "host/base/random.h"
#include "host/physics/physics.h"
#include "wildlife/creature_utility.h"
#include "world/drop_items.h"

namespace redev::quastel {
namespace {

constexpr size_t kMaxSeen = 5;
// Distance to the position to which the animal flees or wanders, in units.
constexpr float kFleeingDistance = 1000, kWanderDistance = 30;
constexpr int kContentWeight = 10, kWeightOfNewPlace = 3;
constexpr int kMaxRepeats = 3;  // how often an animal may choose the same position in a row
constexpr size_t kMaxPutOff = 10;

Vec2 Somewhere(Vec2 from) {
    return from + RandomInBall().XY() * kWanderDistance;
}

}  // namespace

// --- Hunger ---

void Hunger::Fields(FieldList& fields) {
    fields.Add("Sight", Mind.Sight).Add("toEat", Mind.ToEat).Add("factionsToEat", Mind.FactionsToEat);
}

void Hunger::Start() {
    Mind.Nerve = Owner().Get<IHungerNerve>();
    Mind.Memory = Owner().Get<Memory>();
}

uint8_t Hunger::PriorityWeight() const {
    constexpr int kMaxWeight = 50, kMaxHunger = 255;
    return Enabled() ? static_cast<uint8_t>(1 + kMaxWeight * Mind.Nerve->HungerRate() / kMaxHunger) : 0;
}

void Hunger::UpdateWith(float dt) {
    Mind.Update(dt, 1 + 2 * RandomValue());
}

Vec2 Hunger::Updater::FindTarget() {
    constexpr QueryFilter kFood{.Layers =
                                    1u << BattleManager::RecieverLayer | 1u << CreatureUtility::LayerRolling};
    _colliders.clear();
    Overlap(*Sight, _colliders, kFood);
    _colliders.resize(std::min(_colliders.size(), kMaxSeen));
    Vec2 target = Memory->Map.RandomValidPosition(MyPosition());
    for (const host::Collider* collider : _colliders) {
        if (Vec2 place; IsFood(*collider, place)) {
            CamparerNearest(target, place);
        }
    }
    return target;
}

bool Hunger::Updater::IsFood(const host::Collider& collider, Vec2& place) const {
    const BattleManager& battle = BattleManager::Instance();
    if (const IDefensive* prey = battle.GetReciever(collider)) {
        place = collider.Bounds().Center();
        return Contains(FactionsToEat, prey->Faction());
    }
    const DropItem* drop = battle.FindDropItem(collider);
    if (!drop) {
        return false;
    }
    place = drop->Owner().Position().XY();
    return std::ranges::any_of(ToEat, [&](const auto& food) { return food->Key() == drop->ItemData->Key(); });
}

// --- Fear ---

void Fear::Start() {
    Mind.Nerve = Owner().Get<IFearNerve>();
}

uint8_t Fear::PriorityWeight() const {
    const float damage = Enabled() ? Mind.Nerve->DamaeRecieved() : 0;
    return damage < 0 ? 0 : static_cast<uint8_t>(TruncateToInt(damage));
}

Vec2 Fear::FearAi::FindTarget() {
    const AttackResult& hit = Nerve->Result();
    const Vec2 here = MyPosition();
    return hit.Offensive ? here + (here - hit.PositionFrom().XY()).Normalized() * kFleeingDistance : here;
}

// --- Explorer ---

void Explorer::Start() {
    Mind.Nerve = Owner().Get<IHappyNerve>();
    Mind.Memory = Owner().Get<Memory>();
}

uint8_t Explorer::PriorityWeight() const {
    if (!Enabled()) {
        return 0;
    }
    if (Weight <= 0) {
        return kContentWeight;
    }
    Weight = static_cast<float>(kWeightOfNewPlace * Mind.Stimulus);
    return static_cast<uint8_t>(kWeightOfNewPlace * Mind.Stimulus);
}

void Explorer::UpdateWith(float dt) {
    Mind.Update(dt, 1 + 3 * RandomValue());
    Weight -= dt;
}

Vec2 Explorer::AI::FindTarget() {
    Map& map = Memory->Map;
    std::vector<bool>& explored = map.Explored();
    const Vec2 here = MyPosition();
    ++_counter;
    explored[static_cast<size_t>(map.GetIndex(here))] = true;
    Vec2 target = Somewhere(here);
    int chosen = 0;
    Stimulus = 0;
    for (int i = 0; i < CountOf(explored); ++i) {
        if (!explored[static_cast<size_t>(i)] && !Contains(_abandonedPlaces, i)) {
            ++Stimulus;
            if (CamparerNearest(target, map.GetPosition(i))) {
                chosen = i;
            }
        }
    }
    if (chosen != _currentIndex) {
        _currentIndex = chosen;
        --_counter;
    }
    if (_counter > kMaxRepeats) {
        if (_abandonedPlaces.size() > kMaxPutOff) {
            _abandonedPlaces.pop_front();
        }
        _abandonedPlaces.push_back(_currentIndex);
        _counter = 0;
    }
    return target;
}

// --- PlayItem ---

void PlayItem::Start() {
    Mind.Nerve = Owner().Get<IHappyNerve>();
}

void PlayItem::UpdateWith(float dt) {
    Mind.Update(dt, 1 + 3 * RandomValue());
}

Vec2 PlayItem::AI::FindTarget() {
    const OverlapResult seen = _eyes.Overlap(Sight, Nerve->Faction());
    return seen.Nearest ? seen.Nearest->Owner().Position().XY() : Somewhere(MyPosition());
}

}  // namespace redev::quastel
