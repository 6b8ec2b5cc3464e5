#include "wildlife/brain.h"

#include <algorithm>

#include "combat/boss_position.h"
#include "components/game/voice.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "host/drawing/camera.h"
#include "host/physics/physics.h"

namespace redev::quastel {
namespace {

constexpr float kAwake = 9;       // squared distance to the camera or the hero within which it thinks
constexpr float kMeansHim = 1;    // squared distance between the hero and what it strikes at
constexpr float kReached = 0.2f;  // squared distance to a place that counts as being there
constexpr float kWanderWide = 3, kWanderHigh = 0.5f;
constexpr float kGroundSearch = 10;
constexpr QueryFilter kGround{.Layers = 1, .Triggers = false};

}  // namespace

void BasicAI_mod::Fields(FieldList& fields) {
    fields.Add("RunawayFrom", _RunawayFrom)
        .Add("ThinkCooldown", ThinkCooldown)
        .Add("ThinkCooldownNoise", ThinkCooldownNoise)
        .Add("StopDistance", StopDistance)
        .Add("KeepDistance", KeepDistance);
}

void BasicAI_mod::Start() {
    Creature = Owner().Get<IMotorNerve>();
    Sensor = Owner().Get<ISensor>();
    if (!Creature || !Sensor) {
        LogError("this.Creature==null", Owner().Path());
        return;
    }
    _movingTarget = Place();
    BattleManager::Instance().AddUpdater(*this);
}

void BasicAI_mod::OnDisable() {
    if (Creature) {
        Creature->SetStick({});  // or it would go on for good
    }
}

// --- Each frame ---

void BasicAI_mod::UpdateWith(float dt) {
    if (!Sensor || !Sensor->IsVital() || !IsActive()) {
        return;
    }
    if (SerializedBehaviour* action = std::exchange(_action, nullptr)) {
        const IHero* hero = IHero::Instance.Get();
        if (hero && (hero->WorldPosition() - _lookingTarget).LengthSquared() < kMeansHim) {
            Voice(Owner().Name(), "Warn_Melee", Place());
        }
        Creature->Act({_lookingTarget, action->Index()});
        _toMove = nullptr;
    }
    if (!IsNearPlayer()) {
        if (std::exchange(_awake, false)) {
            Creature->SetStick({});  // or it would go on for good
        }
        return;
    }
    _awake = true;
    _randomJumpCounter -= dt;
    if (_randomJumpCounter < 0 && RandomJump()) {
        Creature->Jump();
        _randomJumpCounter = 1 + 3 * RandomValue();
    }
    Steer();
    _thinkCounter -= dt;
    if (_thinkCounter < 0) {
        _feeling = Sensor->Feeling();
        Think();
        _thinkCounter = ThinkCooldown + RandomValue() * ThinkCooldownNoise;
    }
}

// At a room's edge the camera stays behind him.
bool BasicAI_mod::IsNearPlayer() const {
    const auto isNear = [this](Vec2 place) { return (place - Place()).LengthSquared() <= kAwake; };
    const Camera* camera = Camera::Main();
    const IHero* hero = IHero::Instance.Get();
    return (camera && isNear(camera->Owner().Position().XY())) || (hero && isNear(hero->WorldPosition()));
}

void BasicAI_mod::Steer() {
    const Vec2 nearest = Sensor->MovingCollider()->Bounds().Nearest(_movingTarget);
    Vec2 direction = (_movingTarget - nearest).Normalized();
    direction.y += 0.5f;
    Creature->SetPassThrogh(direction.y < -0.1f);  // only to what lies clearly below
    Creature->Look(_lookingTarget);
    Creature->SetStick({direction.x / StopDistance, direction.y});
}

// --- Thinking ---

void BasicAI_mod::Think() {
    const Vec2 attacker = Sensor->Result().PositionFrom().XY();
    IDefensive* predator = nullptr;
    switch (_feeling) {
        case redev::Feeling::Scared:
            if (!TryAct()) {
                Flee(attacker);
            }
            break;
        case redev::Feeling::Hunger:
        case redev::Feeling::Love:
            predator = FindPredator();
            if (predator) {
                Flee(predator->Collider()->Bounds().Center());
            } else if (_feeling == redev::Feeling::Hunger) {
                _patienceMax = kHungryPatience;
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
            _patienceMax = kPatience;
            _lookingTarget = _movingTarget = GetPeaceTarget();
    }
}

void BasicAI_mod::Attack() {
    const AttackResult& result = Sensor->Result();
    const IHero* hero = BattleManager::Instance().Hero();
    const bool seesSomebody = _observer.Overlap(Sensor->NearSight()).Count > 0;
    if (seesSomebody) {
        _lookingTarget = _movingTarget = result.PositionFrom().XY();
    }
    if (hero && (seesSomebody || (result.Offensive && result.Damage.Sum() > 0))) {
        Chase(hero->WorldPosition());
    }
    const Faction* side = Sensor->NearSight().Faction();
    const Object* boss = BossPosition::Transform.Get();
    if (boss && boss->IsActive() && side && side->IsHeroFaction()) {
        Chase(boss->Position().XY());
    }
    TryAct();
}

// It wanders, and keeps away from whom it meets.
Vec2 BasicAI_mod::GetPeaceTarget() {
    Wander();
    const OverlapResult met = BattleManager::Instance().AttackOverlap(Sensor->NearSight());
    if (met.Nearest) {
        _lookingTarget = met.Nearest->Bounds().Center();
        const Gap gap = GapBetween(*met.Nearest, *Sensor->MovingCollider());
        if (gap.Distance > 0) {
            _movingTarget = gap.PointA + gap.Normal * KeepDistance;
        }
    }
    return _movingTarget;
}

void BasicAI_mod::Wander() {
    const Vec2 nearest = Sensor->MovingCollider()->Bounds().Nearest(_movingTarget);
    if ((_movingTarget - nearest).LengthSquared() > kReached && _patience > 0) {
        --_patience;
        return;
    }
    _patience = _patienceMax;
    const Vec2 chance{(2 * RandomValue() - 1) * kWanderWide, (RandomValue() - 0.5f) * 2 * kWanderHigh};
    _movingTarget = Place() + chance + Sensor->WanderOffset();
    if (const RayHit ground = CastRay(_movingTarget, {0, -1}, kGroundSearch, kGround)) {
        _movingTarget = ground.Point;
    }
    _lookingTarget = _movingTarget;
}

void BasicAI_mod::Flee(Vec2 position) {
    constexpr float kFar = 4, kNoise = 0.2f;
    _lookingTarget = position + RandomInDisc() * kNoise;
    _movingTarget = _lookingTarget + (Place() - _lookingTarget).Normalized() * kFar;
}

void BasicAI_mod::Hunt() {
    if (TryAct()) {
        return;
    }
    Wander();
    if (const OverlapResult prey = _observer.Overlap(Sensor->NearSight()); prey.Nearest) {
        Chase(prey.Nearest->Bounds().Center());
    }
}

void BasicAI_mod::Chase(Vec2 position) {
    if (!_toMove && !_ready.empty()) {
        _toMove = _ready[static_cast<size_t>(RandomRange(0, CountOf(_ready)))];
    }
    if (_toMove && _toMove->Collider()) {
        _movingTarget = MoveTarget(*Sensor->MovingCollider(), *_toMove->Collider(), position);
    }
}

Vec2 BasicAI_mod::MoveTarget(const Collider& moving, const Collider& reach, Vec2 position) {
    return position - reach.Bounds().Center() + moving.Bounds().Nearest(position);
}

// The first thing that is ready and reaches somebody.
bool BasicAI_mod::TryAct() {
    _action = nullptr;
    _ready.clear();
    for (SerializedBehaviour* behaviour : Sensor->Behaviours()) {
        if (!behaviour->Ready()) {
            continue;
        }
        _ready.push_back(behaviour);
        if (!behaviour->Collider()) {
            _action = behaviour;
            return true;
        }
        const OverlapResult reached = BattleManager::Instance().AttackOverlap(*behaviour);
        if (reached.Count > 0) {
            _lookingTarget = reached.Nearest->Bounds().Center();
            _action = behaviour;
            return true;
        }
    }
    return false;
}

IDefensive* BasicAI_mod::FindPredator() {
    if (_RunawayFrom.empty()) {
        return nullptr;
    }
    for (IDefensive* found : _observer.Overlap(Sensor->NearSight()).Defensives) {
        const auto* sensor = dynamic_cast<const ISensor*>(found);
        if (Contains(_RunawayFrom, found->Faction()) && (!sensor || sensor->IsVital())) {
            return found;
        }
    }
    return nullptr;
}

}  // namespace redev::quastel
