/*
 * Chooses which feeling drives a creature and turns that feeling into movement. The council
 * collects its councilors once in Start, then updates the current chairman and from time to time
 * elects the heaviest one again. Anger passes its updates on to its Mind, where CreatureAi::Update
 * asks FindTarget for a place, steers towards it and picks behaviours, whose reach in turn shifts
 * the place to walk to. Map converts between world positions and cell indexes.
 */
#include "framework/creature_minds.h"

#include <algorithm>
#include <cmath>

#include "framework/collections.h"
#include "framework/layers.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/base/random.h"

namespace redev {

namespace {

constexpr float kTargetInterval = 1;  // seconds between two searches for a target
constexpr float kActionInterval = 2;  // seconds between two choices of a behaviour
constexpr float kArrivalDistance = 0.13f;

constexpr float kAngryJumpSeconds = 0.1f;
constexpr float kWeightOfFullAnger = 100;

constexpr float kMaxWanderDistance = 5;
constexpr size_t kMaxMembers = 10;
constexpr QueryFilter kMemberFilter{.Layers = 1u << BodyLayer, .Triggers = false};

constexpr float kExploringDistance = 10;
constexpr int kExploringTries = 100;

Vec2 ClosestIn(const Area& area, Vec2 point) {
    return {std::clamp(point.x, area.min.x, area.max.x), std::clamp(point.y, area.min.y, area.max.y)};
}

}  // namespace

// --- DecisionCouncil ---

void DecisionCouncil::Start() {
    for (Component* component : Owner().Components()) {
        if (ICouncilor* councilor = As<ICouncilor>(*component)) {
            _concilers.push_back(councilor);
        }
    }
    if (_concilers.empty()) {
        LogWarning("No council found", Owner().Path());
    }
    _chairMan = ChooseChairMan();
}

void DecisionCouncil::Update(float dt) {
    if (_chairMan) {
        _chairMan->UpdateWith(dt);
    }
    // The chairman was updated above, so a newly chosen one gets its first update in the next
    // call.
    _thinkCounter -= dt;
    if (_thinkCounter <= 0) {
        _thinkCounter = thinkingCooldown + RandomValue();
        _chairMan = ChooseChairMan();
    }
}

ICouncilor* DecisionCouncil::ChooseChairMan() const {
    auto heaviest = std::max_element(_concilers.begin(), _concilers.end(),
                                     [](const Ref<ICouncilor>& a, const Ref<ICouncilor>& b) {
                                         return a->PriorityWeight() < b->PriorityWeight();
                                     });
    return heaviest == _concilers.end() ? nullptr : heaviest->Get();
}

// --- Steering ---

void CreatureAi::Update(float deltaSeconds, float randomJumpCooldown) {
    Area body = Sense().MovingCollider()->Bounds();
    Vec2 place = Target;
    _renewTargetCounter -= deltaSeconds;
    if (_renewTargetCounter <= 0) {
        _renewTargetCounter = kTargetInterval;
        Target = FindTarget();
        if (ICaster* reach = _aciton ? _aciton->Caster() : nullptr) {
            // Aims the centre of the reach at the target, not the body. If the body spans x 0 to
            // 1, the reach is centred at 2 and the target is at 5, the place is 5 - 2 + 1 = 4.
            // That is 3 from the body's edge, just as far as the reach has to move.
            place = Target - reach->Collider()->Bounds().Center() + ClosestIn(body, Target);
        }
    }
    Vec2 way = place - ClosestIn(body, place);
    // Only the horizontal distance counts as arrival, so a target straight above the body doesn't
    // move the stick.
    if (std::abs(way.x) > kArrivalDistance) {
        Motor().SetStick(way.Normalized());
    }

    _randomJumpCounter -= deltaSeconds;
    if (_randomJumpCounter <= 0) {
        Motor().Jump();
        _randomJumpCounter = randomJumpCooldown;
    }
    _actionChangeCounter -= deltaSeconds;
    if (_actionChangeCounter <= 0) {
        _actionChangeCounter = kActionInterval;
        _aciton = ChooseBehaviour();
    }
    for (ICreatureBehaviour* behaviour : Behaviours) {
        behaviour->Update(deltaSeconds);
    }
}

IBehaviour* CreatureAi::ChooseBehaviour() {
    _candiates.clear();
    for (ICreatureBehaviour* behaviour : Behaviours) {
        if (behaviour->Running()) {
            continue;
        }
        ICaster* reach = behaviour->Caster();
        // A behaviour without a caster is never started here; it can only become a random
        // candidate.
        if (reach && Sense().CountHostilesIn(*reach) > 0) {
            Motor().Act({Target, behaviour->Index()});
            behaviour->Execute();
            return behaviour;
        }
        _candiates.push_back(behaviour);
    }
    return RandomChooseNonAlloc(_candiates);
}

bool CreatureAi::CamparerNearest(Vec2& nearest, Vec2 challenger) const {
    return Map::CamparerNearest(nearest, MyPosition(), challenger);
}

// --- Anger ---

uint8_t Anger::PriorityWeight() const {
    float rate = Enabled() ? Mind.Nerve->AngerRate() : 0;
    // A rate of 0.75 gives weight 75. A disabled Anger weighs 0 and so loses to DoNothing, which
    // weighs 1. Negative rates are cut off before the conversion to an unsigned type.
    return rate < 0 ? 0 : static_cast<uint8_t>(TruncateToInt(rate * kWeightOfFullAnger));
}

void Anger::UpdateWith(float deltaSeconds) {
    Mind.Update(deltaSeconds, kAngryJumpSeconds);
}

Vec2 Anger::Updater::FindTarget() {
    bool sees = Sight && Nerve->CountHostilesIn(*Sight) > 0;
    if ((sees || Nerve->WasHurt()) && IHero::Instance) {
        return IHero::Instance->WorldPosition();
    }
    return MyPosition() + RandomInBall().XY();
}

// --- MemberAi ---

Vec2 MemberAi::FindTarget() {
    Vec2 nearest = Target;
    // Keeps walking to the old target until it is less than one unit away horizontally, then draws
    // a new point to wander to. A member found below replaces this point only if it is nearer to
    // the creature.
    if (std::abs(Target.x - MyPosition().x) < 1) {
        nearest = MyPosition() + RandomInBall().XY() * kMaxWanderDistance;
    }
    Count = 0;
    _colliders.clear();
    Overlap(*SerchRange, _colliders, kMemberFilter);
    // The limit applies before the members are picked out, so the creature's own collider and
    // unrelated ones also use up places.
    _colliders.resize(std::min(_colliders.size(), kMaxMembers));
    for (Collider* collider : _colliders) {
        Vec2 place;
        if (collider != Sense().MovingCollider() && FindMember(*collider, place)) {
            ++Count;
            CamparerNearest(nearest, place);
        }
    }
    return nearest;
}

// --- Map ---

void Map::Fields(FieldList& fields) {
    fields.Add("StartPosition", StartPosition).Add("Explored", _explored);
    fields.Add("Width", Width).Add("Height", Height).Add("Size", Size);
}

std::vector<bool>& Map::Explored() {
    size_t cells = static_cast<size_t>(Width) * static_cast<size_t>(Height);
    // A change in the number of cells discards all marks, because the old indexes would no longer
    // fit the grid.
    if (_explored.size() != cells) {
        _explored.assign(cells, false);
    }
    return _explored;
}

int Map::GetIndex(Vec2 worldPosition) const {
    Vec2 way = worldPosition - StartPosition;
    int x = std::max(0, RoundToInt(Width * 0.5f + way.x / Size.x));
    int y = std::max(0, RoundToInt(way.y / Size.y + Height * 0.5f));
    // With the default grid of 60 by 10 unit cells, StartPosition gives x 30 and y 5, so index
    // 330. The 64-bit product can't overflow for distant positions before it is clamped.
    int64_t index = x + int64_t{y} * Width;
    return static_cast<int>(std::clamp<int64_t>(index, 0, int64_t{Width} * Height - 1));
}

Vec2 Map::GetPosition(int index) const {
    Vec2 cell{index % Width - Width * 0.5f, index / Width - Height * 0.5f};
    return StartPosition + cell * Size;
}

Vec2 Map::RandomValidPosition(Vec2 positionStart) {
    auto draw = [&] { return positionStart + RandomInDisc().Normalized() * kExploringDistance; };
    Vec2 candidate = draw();
    // Makes up to 100 further draws after the first; the last of them is returned without a test.
    for (int i = 0; i < kExploringTries && !Contains(candidate); ++i) {
        candidate = draw();
    }
    return candidate;
}

bool Map::CamparerNearest(Vec2& nearest, Vec2 anchor, Vec2 challenger) {
    if ((challenger - anchor).LengthSquared() >= (nearest - anchor).LengthSquared()) {
        return false;
    }
    nearest = challenger;
    return true;
}

}  // namespace redev
