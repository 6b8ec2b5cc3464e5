/*
 * Steers an animal and picks its attacks. While the animal is near the hero or the view, each
 * update moves and turns it towards two stored points, `_movingTarget` and `_lookingTarget`.
 * Thinking runs less often. It moves these points according to the feeling that the sensor
 * reports, and may leave a behaviour in `_action`, which the next update carries out. `TryAct`
 * also fills `_ready`, from which `Chase` picks the behaviour whose reach it brings to the prey.
 * The derived classes replace parts of the thinking and leave the other feelings to their base
 * class.
 */
#include "wildlife/brain.h"

#include <algorithm>

#include "combat/boss_position.h"
#include "components/game/voice.h"
#include "framework/layers.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "host/drawing/camera.h"
#include "host/physics/physics.h"
#include "wildlife/creature_utility.h"

namespace redev::quastel {
namespace {

// Square units from the camera or the hero. Animals that are further away do nothing.
constexpr float kAwakeDistanceSquared = 25;
// Square units from the hero. If an animal's target is closer to him, a voice warns him.
constexpr float kWarningDistanceSquared = 1;
// Squared as well: a wandering animal has arrived when its body is within about 0.45 units of the
// target.
constexpr float kArrivalDistanceSquared = 0.2f;
constexpr float kWanderWidth = 3, kWanderHeight = 0.5f;
constexpr float kGroundSearchDepth = 10;

}  // namespace

// An override has to call this one, as `Predator` does, or its list lacks these fields.
void BasicAI_mod::Fields(FieldList& fields) {
    fields.Add("RunawayFrom", _RunawayFrom)
        .Add("ToLove", _ToLove)
        .Add("ThinkCooldown", ThinkCooldown)
        .Add("ThinkCooldownNoise", ThinkCooldownNoise)
        .Add("StopDistance", StopDistance)
        .Add("KeepDistance", KeepDistance);
}

void BasicAI_mod::Start() {
    Creature = Owner().Get<IMotorNerve>();
    Sensor = Owner().Get<ISensor>();
    // `UpdateWith` checks only `Sensor` before it uses `Creature`, so an animal that lacks either
    // part must not be registered.
    if (!Creature || !Sensor) {
        LogError("this.Creature==null", Owner().Path());
        return;
    }
    // `Steer` runs before the first `Think`, so the target has to be a sensible place by then.
    _movingTarget = Place();
    BattleManager::Instance().AddUpdater(*this);
}

void BasicAI_mod::OnDisable() {
    if (Creature) {
        Creature->SetStick({});  // otherwise the animal would continue to walk
    }
}

// --- Each frame ---

void BasicAI_mod::UpdateWith(float dt) {
    if (!Sensor || !Sensor->IsVital() || !IsActive()) {
        return;
    }
    // The previous call of `Think` has chosen this action. The exchange empties `_action`, so that
    // each choice is carried out once, even if the animal has just got too far away to stay awake.
    if (IBehaviour* action = std::exchange(_action, nullptr)) {
        const IHero* hero = IHero::Instance.Get();
        if (hero && (hero->WorldPosition() - _lookingTarget).LengthSquared() < kWarningDistanceSquared) {
            Voice(Owner().Name(), "Warn_Melee", Place());
        }
        Creature->Act({_lookingTarget, action->Index()});
        // The attack is done, so `Chase` may pick another behaviour to approach with.
        _toMove = nullptr;
    }
    if (!IsNearPlayer()) {
        // Lets go of the stick only in the update in which the animal falls asleep, not in each
        // one after it.
        if (std::exchange(_awake, false)) {
            Creature->SetStick({});  // otherwise the animal would continue to walk
        }
        return;
    }
    _awake = true;
    _randomJumpCounter -= dt;
    // `RandomJump` is asked only when the counter has run out. If it refuses, it is asked again in
    // the next update. After a jump, the counter starts between 1 and 4.
    if (_randomJumpCounter < 0 && RandomJump()) {
        Creature->Jump();
        _randomJumpCounter = 1 + 3 * RandomValue();
    }
    Steer();
    _thinkCounter -= dt;
    if (_thinkCounter < 0) {
        // Read once for each round of thinking, so that the overrides of `Think` and their base
        // classes decide by the same feeling.
        _feeling = Sensor->Feeling();
        Think();
        // The noise keeps animals from thinking in step. With a cooldown of 1 and a noise of 0.5,
        // the next round comes after 1 to 1.5.
        _thinkCounter = ThinkCooldown + RandomValue() * ThinkCooldownNoise;
    }
}

// Returns true if the animal is near the hero or near the middle of the view. At the edge of a stage these
// are different positions.
bool BasicAI_mod::IsNearPlayer() const {
    // Compares squared lengths, so the limit of 25 means 5 units. A missing camera or hero counts
    // as not near.
    const auto isNear = [this](Vec2 place) {
        return (place - Place()).LengthSquared() <= kAwakeDistanceSquared;
    };
    const Camera* camera = Camera::Main();
    const IHero* hero = IHero::Instance.Get();
    return (camera && isNear(camera->Owner().Position().XY())) || (hero && isNear(hero->WorldPosition()));
}

// Turns the two targets into input for the creature. The way is measured from the nearest point of
// the body, not from its middle, so a large animal stops with its edge at the target.
void BasicAI_mod::Steer() {
    const Vec2 nearest = Sensor->MovingCollider()->Bounds().Nearest(_movingTarget);
    Vec2 direction = (_movingTarget - nearest).Normalized();
    // The length is 1 before this line, so y below -0.1 afterwards means that it was below -0.6. A
    // target straight below gives -1 + 0.5 = -0.5, and the animal drops. One at 30 degrees below
    // gives -0.5 + 0.5 = 0, and it stays on the platform.
    direction.y += 0.5f;
    // the animal only drops through platforms if its target is clearly lower
    Creature->SetPassThrough(direction.y < -0.1f);
    Creature->Look(_lookingTarget);
    // `StopDistance` divides the stick's x and so must not be 0. With 2, a target at the same
    // height gives 0.5.
    Creature->SetStick({direction.x / StopDistance, direction.y});
}

// --- Thinking ---

void BasicAI_mod::Think() {
    const Vec2 attacker = Sensor->Result().PositionFrom().XY();
    IDefensive* predator = nullptr;
    switch (_feeling) {
        case redev::Feeling::Scared:
            // A scared animal strikes if something is within reach. Only otherwise does it get a
            // new target to flee to.
            if (!TryAct()) {
                Flee(attacker);
            }
            break;
        case redev::Feeling::Hunger:
        case redev::Feeling::Love:
            // Fleeing from a predator comes before both eating and mating.
            predator = FindPredator();
            if (predator) {
                Flee(predator->Collider()->Bounds().Center());
            } else if (_feeling == redev::Feeling::Hunger) {
                _patienceMax = kMaxHungryPatience;
                Hunt();
            } else {
                Wander();
                TryAct();
            }
            break;
        case redev::Feeling::Anger:
            Attack();
            break;
        default:
            _patienceMax = kMaxPatience;
            // Overrides of `GetPeaceTarget` need only return a place, because both targets are set
            // from it here.
            _lookingTarget = _movingTarget = GetPeaceTarget();
    }
}

// The later steps override the earlier ones: first the origin of the last hit, then the attacking
// animal or the hero, and last the boss. `Chase` runs before `TryAct` here, so it picks from the
// behaviours that an earlier round found ready.
void BasicAI_mod::Attack() {
    const AttackResult& result = Sensor->Result();
    const IHero* hero = BattleManager::Instance().Hero();
    const bool seesSomebody = FindFoes().Count > 0;
    if (seesSomebody) {
        _lookingTarget = _movingTarget = result.PositionFrom().XY();
    }
    const auto* blow = dynamic_cast<const ICaster*>(result.Offensive.Get());
    if (blow && dynamic_cast<const ISensor*>(blow->Self())) {
        // A blow counts as an animal's if the one behind it has a sensor. Otherwise the hero is
        // chased, provided that a foe is in sight or the hit did damage.
        Chase(result.PositionFrom().XY());  // chases the animal that has hit this one
    } else if (hero && (seesSomebody || (result.Offensive && result.Damage.Sum() > 0))) {
        Chase(hero->WorldPosition());
    }
    ChaseBoss();
    TryAct();
}

// Lets animals that fight for the hero chase the boss, too.
void BasicAI_mod::ChaseBoss() {
    const Faction* side = Sensor->NearSight().Faction();
    const Object* boss = BossPosition::Transform.Get();
    if (boss && boss->IsActive() && side && side->IsHeroFaction()) {
        Chase(boss->Position().XY());
    }
}

// Returns the next target of a peaceful animal, which wanders and keeps away from others.
Vec2 BasicAI_mod::GetPeaceTarget() {
    Wander();
    const OverlapResult met = BattleManager::Instance().AttackOverlap(Sensor->NearSight());
    if (met.Nearest) {
        _lookingTarget = met.Nearest->Bounds().Center();
        KeepDistanceWith(*met.Nearest);
    }
    return _movingTarget;
}

// Moves the target to `KeepDistance` from the other's edge. With `PointA` at x = 2, a normal of
// (1, 0) and a distance of 3, the target is x = 5. If the two touch or overlap, the target from
// `Wander` stays.
void BasicAI_mod::KeepDistanceWith(const Collider& other) {
    const Gap gap = GapBetween(other, *Sensor->MovingCollider());
    if (gap.Distance > 0) {
        _movingTarget = gap.PointA + gap.Normal * KeepDistance;
    }
}

void BasicAI_mod::Wander() {
    const Vec2 nearest = Sensor->MovingCollider()->Bounds().Nearest(_movingTarget);
    // Keeps the target until the animal arrives or its patience runs out. Patience counts calls,
    // not time, and stops an animal from trying forever to get to a place that it can't reach.
    if ((_movingTarget - nearest).LengthSquared() > kArrivalDistanceSquared && _patience > 0) {
        --_patience;
        return;
    }
    _patience = _patienceMax;
    // Up to 3 units sideways and 0.5 up or down: random values of 0.75 and 0.75 give (1.5, 0.25).
    const Vec2 chance{(2 * RandomValue() - 1) * kWanderWidth, (RandomValue() - 0.5f) * 2 * kWanderHeight};
    _movingTarget = Place() + chance + Sensor->WanderOffset();
    // Puts the target on the ground below it. If there is none within 10 units, it stays in the
    // air.
    if (const RayHit ground = CastRay(_movingTarget, {0, -1}, kGroundSearchDepth, GroundFilter)) {
        _movingTarget = ground.Point;
    }
    _lookingTarget = _movingTarget;
}

void BasicAI_mod::Flee(Vec2 position) {
    constexpr float kKeptDistance = 4, kNoiseRadius = 0.2f;
    _lookingTarget = position + RandomInDisc() * kNoiseRadius;
    // The 4 units count from the danger, not from the animal: with the danger at x = 0 and the
    // animal at x = 1, the target is x = 4.
    _movingTarget = _lookingTarget + (Place() - _lookingTarget).Normalized() * kKeptDistance;
}

// `TryAct` has to come first, because it fills `_ready` for `Chase`. The target from `Wander`
// holds if there is nothing to chase, or no ready behaviour to chase it with.
void BasicAI_mod::Hunt() {
    if (TryAct()) {
        return;
    }
    Wander();
    const OverlapResult prey = FindFoes();
    if (!prey.Nearest) {
        ChaseBoss();
        return;
    }
    Chase(prey.Nearest->Bounds().Center());
}

// Returns the enemies in sight. Animals that fight for the hero also see newer monsters.
OverlapResult BasicAI_mod::FindFoes() {
    const ICaster& sight = Sensor->NearSight();
    return sight.Faction()->IsHeroFaction() ? BattleManager::Instance().AttackOverlap(sight)
                                            : _observer.Overlap(sight);
}

// Walks so that the reach of an attack, not the body, gets to the position. If no behaviour is
// ready or the chosen one has no caster, the old target stays.
void BasicAI_mod::Chase(Vec2 position) {
    const Area body = Sensor->MovingCollider()->Bounds();
    if (body.min.x < position.x && position.x < body.max.x) {
        WalkPast(position);
        return;
    }
    // Keeps the choice until an action is carried out. A new choice in each round could send the
    // animal back and forth between attacks of different reach.
    if (!_toMove && !_ready.empty()) {
        _toMove = _ready[static_cast<size_t>(RandomRange(0, CountOf(_ready)))];
    }
    if (const ICaster* reach = _toMove ? _toMove->Caster() : nullptr) {
        _movingTarget = MoveTarget(*Sensor->MovingCollider(), *reach->Collider(), position);
    }
}

// Lets the animal walk past prey that it touches or that is below it, because its attacks only reach what is
// in front of it. It comes back when there is enough space to turn.
void BasicAI_mod::WalkPast(Vec2 position) {
    // In units: how far the animal walks past its prey, and how far it must get between two calls. If it gets
    // less far, there is a wall.
    constexpr float kWalkingDistance = 2, kMinProgress = 0.02f;
    const float x = Place().x;
    // Compares with the place at the last call.
    if (std::abs(x - _stoodAt) < kMinProgress) {
        _stepsRight = !_stepsRight;  // a wall has stopped the animal, so it turns round
    }
    _stoodAt = x;
    _movingTarget = {position.x + (_stepsRight ? kWalkingDistance : -kWalkingDistance), Place().y};
}

// Shifts the target by the offset between the reach and the body's edge. With a body from x = 0 to
// 1, a reach centred on 1.5 and prey at 5, the target is 5 - 1.5 + 1 = 4.5. The edge then walks
// 3.5 units, which brings the centre of the reach to 5.
Vec2 BasicAI_mod::MoveTarget(const Collider& moving, const Collider& reach, Vec2 position) {
    return position - reach.Bounds().Center() + moving.Bounds().Nearest(position);
}

// Chooses the first behaviour that is ready and has a target within reach.
bool BasicAI_mod::TryAct() {
    _action = nullptr;
    // After a failure, the list holds all ready behaviours; after a success, only those up to the
    // chosen one.
    _ready.clear();
    for (IBehaviour* behaviour : Sensor->Behaviours()) {
        if (!behaviour->Ready()) {
            continue;
        }
        _ready.push_back(behaviour);
        const ICaster* reach = behaviour->Caster();
        // A behaviour without a caster needs no target, so it is chosen at once and
        // `_lookingTarget` stays as it was.
        if (!reach) {
            _action = behaviour;
            return true;
        }
        const OverlapResult reached = BattleManager::Instance().AttackOverlap(*reach);
        if (reached.Count > 0) {
            _lookingTarget = reached.Nearest->Bounds().Center();
            _action = behaviour;
            return true;
        }
    }
    return false;
}

// All animals share the returned list, and the next call overwrites it. So finish with it before
// anything calls this again, and don't keep the reference.
const std::vector<IDefensive*>& BasicAI_mod::VisibleDefenders() const {
    static std::vector<host::Collider*> colliders;  // static, to reuse the memory of both lists
    static std::vector<IDefensive*> found;
    colliders.clear();
    found.clear();
    Overlap(*Sensor->NearSight().Collider(), colliders, ReceiverFilter);
    for (const host::Collider* collider : colliders) {
        if (IDefensive* receiver = BattleManager::Instance().GetReciever(*collider)) {
            found.push_back(receiver);
        }
    }
    return found;
}

IDefensive* BasicAI_mod::FindPredator() {
    if (_RunawayFrom.empty()) {
        return nullptr;
    }
    for (IDefensive* found : VisibleDefenders()) {
        const auto* sensor = dynamic_cast<const ISensor*>(found);
        // A receiver without a sensor can't be asked whether it is alive, so it counts as a
        // threat.
        if (Contains(_RunawayFrom, found->Faction()) && (!sensor || sensor->IsVital())) {
            return found;
        }
    }
    return nullptr;
}

// Prefers the sensor's mate, then the farthest visible member of a loved faction, and returns null
// if there is neither.
Object* BasicAI_mod::FindAlly() const {
    if (Object* mate = Sensor->FindMate()) {
        return mate;
    }
    const Collider* farthest = nullptr;
    float most = 0;
    for (const IDefensive* found : VisibleDefenders()) {
        const float distance = Distance(*Sensor->MovingCollider(), *found->Collider());
        // With `>=`, an ally at distance 0 still counts, and the later of two equally distant ones
        // wins.
        if (found != Sensor->NearSight().Self() && Contains(_ToLove, found->Faction()) && distance >= most) {
            farthest = found->Collider();
            most = distance;
        }
    }
    return farthest ? &farthest->Owner() : nullptr;
}

// --- Predator ---

void Predator::Fields(FieldList& fields) {
    BasicAI_mod::Fields(fields);
    fields.Add("SerachFor", _SerachFor);
}

void Predator::Think() {
    // A hungry predator hunts without looking for predators of its own first.
    if (_feeling == redev::Feeling::Hunger) {
        Hunt();
        return;
    }
    BasicAI_mod::Think();
    if (_feeling == redev::Feeling::Scared) {
        TryAct();
    }
}

Vec2 Predator::GetPeaceTarget() {
    // Heads for the item it has already found as long as that is active, and searches again only
    // afterwards.
    if (_dropItem && _dropItem->Owner().IsActive()) {
        return _dropItem->Owner().Position().XY();
    }
    _dropItem = nullptr;
    if (_SerachFor.empty()) {
        return BasicAI_mod::GetPeaceTarget();
    }
    constexpr QueryFilter kWhatLiesAbout{.Layers = 1u << CreatureUtility::LayerRolling};
    std::vector<host::Collider*> colliders;
    Overlap(*Sensor->NearSight().Collider(), colliders, kWhatLiesAbout);
    for (const host::Collider* collider : colliders) {
        DropItem* item = BattleManager::Instance().FindDropItem(*collider);
        // May be created while `item` is null, because it reads `item` only when it is called,
        // after the check in the condition below.
        const auto isIt = [&](const auto& food) { return food->Key() == item->ItemData->Key(); };
        if (item && std::ranges::any_of(_SerachFor, isIt)) {
            _dropItem = *item;
            return item->Owner().Position().XY();
        }
    }
    return BasicAI_mod::GetPeaceTarget();
}

// --- Amphibia ---

void Amphibia::Think() {
    if (_feeling != redev::Feeling::Love) {
        Predator::Think();
        return;
    }
    Wander();
    // In this mood it acts only in water. On land it heads for the first water in sight, which
    // replaces the target from `Wander`, or goes on wandering if there is none.
    if (Owner().Get<CreatureUtility>()->InWater()) {
        TryAct();
        return;
    }
    std::vector<host::Collider*> waters;
    Overlap(*Sensor->NearSight().Collider(), waters, WaterFilter);
    if (!waters.empty()) {
        _lookingTarget = _movingTarget = waters.front()->Bounds().Center();
    }
}

// --- CorpseEater ---

void CorpseEater::Think() {
    if (_feeling != redev::Feeling::Hunger) {
        Predator::Think();
        return;
    }
    if (const IDefensive* predator = FindPredator()) {
        // If `Find` returns null, the cast gives null too, and the animal wanders.
        Flee(predator->Collider()->Bounds().Center() + RandomInBall().XY());
    } else if (const IDefensive* corpse = Find(); dynamic_cast<const IReproducible*>(corpse)) {
        _lookingTarget = _movingTarget = corpse->Collider()->Bounds().Center();
    } else {
        Wander();
        if (corpse) {
            Chase(corpse->Collider()->Bounds().Center());  // no corpse, but prey that isn't an animal
        }
    }
    TryAct();
}

IDefensive* CorpseEater::Find() const {
    for (IDefensive* found : VisibleDefenders()) {
        const auto* animal = dynamic_cast<const IReproducible*>(found);
        // Passes over animals that can still breed. The first other receiver is returned, even if
        // a nearer one follows.
        if (!animal || !animal->CanBreed()) {
            return found;
        }
    }
    return nullptr;
}

}  // namespace redev::quastel
