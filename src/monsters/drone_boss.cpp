#include "monsters/drone_boss.h"

#include "bullets/shot_effects.h"
#include "combat/defensive.h"
#include "framework/geometry.h"
#include "monsters/action_conditions.h"
#include "monsters/drone_boss_states.h"
#include "monsters/event_delegates.h"
#include "monsters/moving_callbacks.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

constexpr int kSearchWidth = 8;
// In units. How much higher or lower than the hero the nearest platform may be.
constexpr float kMaxHeightDifference = 1;

std::shared_ptr<Teleport> ToThePlatform(Vec2 offset) {
    auto teleport = std::make_shared<Teleport>("[Teleport]", offset);
    teleport->OnTheGround = true;
    teleport->PlatformSpace = Lab_DroneBossData::PlatformSpace;
    return teleport;
}

// Returns drops of silver that glide to a place, and then shoot at the hero.
std::shared_ptr<SilverFx> Silver() {
    auto spike = std::make_shared<Fx>();
    spike->Path = std::make_shared<RelativeToPrefab>("BulletGroundSpikeEnd");
    spike->AttackData = std::make_shared<AttackData2>(10);
    auto pattern = std::make_shared<BulletEmitPattern_Aim>();
    pattern->Speed = 3;
    auto silver = std::make_shared<SilverFx>();
    silver->FromOffset = {0, -4};
    silver->Duration = 2;
    silver->PrefabPath = "Bullet03WithAnimation";
    silver->BulletEmitter = std::make_shared<BulletEmitter2>();
    silver->BulletEmitter->EmitPattern = pattern;
    BulletHellManager& bullets = *silver->BulletEmitter->BulletHellManager;
    bullets.BulletPrefabPath = "Bullet03WithAnimation";
    bullets.BulletEndPrefabPath = "BulletEnd";
    bullets.AttackData->Damage = 8;
    bullets.AttackData->ControlDuration = 0.2f;
    bullets.BulletEnding = std::make_shared<FletchingFx>(spike, 90.0f);
    return silver;
}

// Prevents all damage while the boss's barrier is up. `Barrier::Update` sets `Scale`, the factor for the
// damage, but isn't called while the boss is small. So `Calculate` also checks whether the barrier is gone.
class BarrierScalar : public DefensiveScalar {
public:
    quastel::DamageTypes Calculate(quastel::DamageTypes input, quastel::Offensive& offensive,
                                   quastel::Defensive& defensive) override {
        if (!Lab_DroneBossData::Barrier) {
            Scale = 1;
        }
        return DefensiveScalar::Calculate(input, offensive, defensive);
    }
};

void InstallFor(Fx& effect, Monster& monster) {
    if (!effect.IsValid()) {
        effect.Install(*monster.Asset.Prefab, monster.isHeroFaction());
    }
}

}  // namespace

const std::shared_ptr<PlatformSpace> Lab_DroneBossData::PlatformSpace =
    std::make_shared<pellorin::PlatformSpace>(kSearchWidth, Height);
const std::shared_ptr<TransformCondition> Lab_DroneBossData::SmallMode =
    std::make_shared<MovingTargetGridSmallerThan>(Width, Height);
const std::shared_ptr<Teleport> Lab_DroneBossData::Teleport = ToThePlatform({-1, -0.1f});
const std::shared_ptr<SilverFx> Lab_DroneBossData::Phase3ThrowingSilverUpdater = Silver();

// --- When the boss changes its form ---

bool ToBigMode::IsOkay(MonsterTransformState& state, float) {
    const Monster& monster = state.Monster;
    if (Lab_DroneBossData::Barrier) {
        return false;
    }
    const PathFinder& ground = PathFinder::Instance();
    return !monster.HasPathToTarget() || !monster.IsInRange() ||
           (ground.HasSpace(monster.MovingTarget, _width, _height) &&
            ground.HasSpace(monster.WorldPosition(), _width, _height));
}

bool MovingTargetGridSmallerThan::IsOkay(MonsterTransformState& state, float) {
    const Monster& monster = state.Monster;
    if (!monster.IsInRange() || Lab_DroneBossData::Barrier) {
        return true;
    }
    // No other code updates the nearest platform while the boss is small. Without this, the boss would stay
    // small, even if the hero has gone to another platform.
    Lab_DroneBossData::PlatformSpace->UpdateNearest();
    const auto& platform = Lab_DroneBossData::PlatformSpace->Nearest();
    return (platform && std::abs(platform->y - HeroPlace().y) > kMaxHeightDifference) ||
           !PathFinder::Instance().HasSpace(monster.MovingTarget, _width, _height);
}

// --- What the boss does in a form ---

std::shared_ptr<TransformStateUpdator> SpawnOnGround::Copy() const {
    return std::make_shared<SpawnOnGround>(*this);
}

void SpawnOnGround::Initialize(MonsterTransformState& state) {
    InstallFor(*Effect, state.Monster);
}

void SpawnOnGround::Update(MonsterTransformState& state, float dt) {
    _counter -= dt;
    if (_counter >= 0) {
        return;
    }
    const Vec2 place = state.Monster.WorldPosition();
    const std::optional<Vec2> ground = GroundBelow(place);
    if (ground && place.y - ground->y <= Distance) {
        Effect->Launch(*ground);
        _counter = Seconds;
    }
}

std::shared_ptr<TransformStateUpdator> SummonEffectAndRotateToHero::Copy() const {
    return std::make_shared<SummonEffectAndRotateToHero>(*this);
}

void SummonEffectAndRotateToHero::Initialize(MonsterTransformState& state) {
    InstallFor(*Effect, state.Monster);
}

void SummonEffectAndRotateToHero::Update(MonsterTransformState& state, float dt) {
    _counter -= dt;
    const Vec2 place = state.Monster.WorldPosition(), way = HeroPlace() - place;
    const auto range = static_cast<float>(Range);
    if (_counter >= 0 || way.LengthSquared() >= range * range) {
        return;
    }
    if (auto item = Effect->Launch(place)) {
        const float degrees = SignedAngle({1, 0}, way) + static_cast<float>(AngleOffset);
        item->Transform->SetLocalAngles({0, 0, degrees});
    }
    _counter = Seconds;
}

std::shared_ptr<TransformStateUpdator> Barrier::Copy() const {
    return std::make_shared<Barrier>(*this);
}

void Barrier::Initialize(MonsterTransformState& state) {
    _scalar = std::make_shared<BarrierScalar>();
    state.Monster.Defensive->AddModuleDistinctly(_scalar);
}

void Barrier::Update(MonsterTransformState& state, float) {
    _scalar->Scale = Lab_DroneBossData::Barrier ? 0 : 1;
    if (Lab_DroneBossData::Barrier) {
        state.Monster.Defensive->StunDuration = 0;
    }
}

}  // namespace pellorin
