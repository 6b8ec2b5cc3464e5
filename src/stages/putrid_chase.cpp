/*
 * Sets up and runs a chase in which Putrid follows the hero ever faster and shoots at ever shorter
 * intervals. PutridComing::Enter finds his object, prepares a PutruidChasing and stores it in
 * BattleManager2Component::PutruidChasing, where it stays until EndsChase clears that pointer.
 * Each update moves Putrid first, then fires if a shot is due, and then moves the bullets. The
 * bullets are copied once during setup and reused in turn.
 */
#include "stages/putrid_chase.h"

#include <algorithm>
#include <limits>

#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "combat/offensive.h"
#include "combat/spared_health.h"
#include "components/game/sfx.h"
#include "framework/game_side.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "host/scene/scene.h"
#include "scene/battle_runtime.h"
#include "scene/scene_utilities.h"
#include "scene/start_actions.h"
#include "ui/chapter/boss_advice.h"

namespace pellorin {
namespace {

constexpr const char* kStage = "_Chpt03_00_DeepRuin_PutridBoss";
constexpr const char *kBoss = "Putrid_Boss", *kMiddle = "Putrid_Boss_Mid", *kFlesh = "SpikeFlesh";
constexpr const char *kBullet = "PutruidBullet", *kHitEffect = "PutridHitFx";
constexpr const char* kCoffin = "Putrid_Revive/Putrid_Revive/Putrid_Revive_Coffen";

constexpr int kDeadlyDamage = 4444, kBulletDamage = 10;
constexpr float kAcceleration = 0.03f;       // units per second squared
constexpr float kMaxDistanceBehindHero = 3;  // in units; Putrid never stays farther behind the hero than this
// In units per second: how fast a bullet first flies away from the hero, and how fast it can fly up or down.
constexpr float kThrowSpeed = 7, kMaxSideSpeed = 3;
// After each shot the interval is multiplied by the first value. It never becomes shorter than the second
// value, in seconds.
constexpr float kShotIntervalScale = 0.93f, kMinShotInterval = 0.6f;
// The fraction of its speed that a bullet keeps in each frame while it turns towards the hero.
constexpr float kSpeedKeptPerFrame = 0.85f;

void Push(Object& object, Vec2 way) {
    object.SetPosition(object.Position() + Vec3(way.x, way.y, 0));
}

// Ends the chase when Putrid's object is destroyed.
class EndsChase : public Component {
public:
    void OnDestroy() override { BattleManager2Component::PutruidChasing = nullptr; }
};

void MakeUnhurtable(Object& middle) {
    Collider& shape = AreaOf(middle);
    auto& defender = quastel::Defensive::Append(shape, false, shape);
    // The effect is optional: without it, hits show and play nothing, but his health is still
    // infinite.
    if (Object* effect = FindDescribed(kHitEffect)) {
        defender.AddModuleDistinctly(PutridFx::Create(*effect));
    }
    // Subtracting finite damage from infinity leaves infinity, so ordinary hits can't lower this
    // value.
    defender.CurrentHealth.value = std::numeric_limits<float>::infinity();
    defender.CurrentHealth.SetMax(defender.CurrentHealth.value);
    quastel::KeepHealthAbove(defender, defender.CurrentHealth.value);
}

}  // namespace

void PutridFx::HitCallback(const quastel::AttackFormulaBelt& belt) {
    // This is the defender's own position, not the point of contact.
    const Vec2 place = belt.defensive->WolrdPosition();
    _fx.Launch(place);
    Sfx::PlayOneShot("event:/_Chpt03_00_DeepRuin_PutridBoss/Putrid_AttackTest", place);
}

// --- The things that Putrid throws ---

void PutridBullet::Update(float dt, Vec2 hero) {
    if (!Root) {
        return;
    }
    _counter -= dt;
    // The slowing counts frames, not seconds: a speed of 7 falls to about 1.4 after ten frames.
    // The direction is renewed in each of these frames, so the last one stays in force once the
    // counter runs out.
    if (_counter > 0) {
        Velocity *= kSpeedKeptPerFrame;
        _direction = hero - Root->LocalPosition().XY();
    } else {
        Velocity += _direction.Normalized() * dt;
    }
    Push(*Root, Velocity * dt);
}

// --- The chase ---

void PutruidChasing::Initialize() {
    if (Object* flesh = Root->Find(kFlesh)) {
        quastel::Offensive::Create(AreaOf(*flesh), false, kDeadlyDamage);
    }
    _gunPoint = Root->Find(kMiddle);
    const Object* bullet = FindDescribed(kBullet);
    // Without the prefab each Root stays null. Shoot and PutridBullet::Update then skip the
    // bullets, and Putrid only follows.
    if (!bullet) {
        return;
    }
    for (PutridBullet& each : _bullets) {
        each.Root = Copy(*bullet);
        quastel::Offensive::Create(AreaOf(*each.Root), false, kBulletDamage);
    }
}

void PutruidChasing::Update(float dt) {
    if (!Root || !IHero::Instance) {
        return;
    }
    _readingTimeLeft -= dt;
    if (_readingTimeLeft > 0) {
        BossAdvice::SayAbove("打不死它，往左跑到升降梯！");
    }
    const Vec2 hero = IHero::Instance->WorldPosition();
    // Measured before Follow moves Putrid, so Shoot also aims from his earlier position.
    const Vec2 way = Root->Position().XY() - hero;  // vector from the hero to Putrid
    Follow(dt, way);
    _shootingCounter -= dt;
    if (_shootingCounter <= 0) {
        Shoot(way);
    }
    for (PutridBullet& bullet : _bullets) {
        bullet.Update(dt, hero);
    }
}

void PutruidChasing::Follow(float dt, Vec2 way) {
    _speed += kAcceleration * dt;
    Push(*Root, way.Normalized() * (-_speed * dt));
    // Only the right side is limited, as the hero flees to the left. With the hero at x = -10 and
    // Putrid at -6, way.x is 4 and Putrid is put at -7. His height stays as Push left it.
    if (way.x > kMaxDistanceBehindHero) {
        const Vec3 place = Root->Position();
        Root->SetPosition({IHero::Instance->WorldPosition().x + kMaxDistanceBehindHero, place.y, place.z});
    }
}

void PutruidChasing::Shoot(Vec2 way) {
    // Takes the interval before it shrinks: the first shot comes after 5 seconds, the next ones
    // after 2, 1.86 and about 1.73 more.
    _shootingCounter = _duration;
    _duration = std::max(_duration * kShotIntervalScale, kMinShotInterval);
    PutridBullet& bullet = _bullets[_indexBullet];
    // Timer and index advance before the check below, so a missing bullet costs one shot instead
    // of a new attempt in each frame.
    _indexBullet = (_indexBullet + 1) % _bullets.size();
    if (!bullet.Root || !_gunPoint) {
        return;
    }
    // Restarts the two seconds of turning; a reused bullet would otherwise speed up at once in its
    // old direction.
    bullet.Init();
    // The vector points from the hero to Putrid, so the minus sign sends the bullet towards the
    // hero.
    bullet.Velocity =
        way.Normalized() * -kThrowSpeed + Vec2{0, host::RandomRange(-kMaxSideSpeed, kMaxSideSpeed)};
    bullet.Root->SetPosition(_gunPoint->Position());
}

// --- Putrid wakes ---

void PutridComing::Enter(const TimelinePlace&) {
    Object* boss = FindDescribed(kBoss);
    Object* middle = boss ? boss->Find(kMiddle) : nullptr;
    // Checked before anything is changed, so a failure leaves the scene as it was.
    if (!middle) {
        LogError("the putrid one can't rise without his body", kStage);
        return;
    }
    _root = boss;
    _root->SetLocalScale({-1, 1, 1});
    _root->GetOrAdd<EndsChase>();
    auto chase = std::make_shared<PutruidChasing>(*_root);
    chase->Initialize();
    MakeUnhurtable(*middle);
    BattleManager2Component::PutruidChasing = chase;
    if (const Object* coffin = FindDescribed(kCoffin)) {
        // Moves the whole boss so that his middle lies on the coffin: with the root at 10, the
        // middle at 12 and the coffin at 20, the root goes to 18. The mirroring above must come
        // first, because it shifts the middle.
        _root->SetPosition(_root->Position() + coffin->Position() - middle->Position());
    }
    if (auto* stage = dynamic_cast<SceneData*>(SceneEvent::FindBy(kStage))) {
        // Undoes what PutridsRoom sets in its constructor and in Reset.
        stage->SpawningAlly = true;
        for (const auto& action : stage->Starts) {
            const auto* putAway = dynamic_cast<const DisableButTriggerAfterActivatingPutrid*>(action.get());
            if (putAway && putAway->Nickle) {
                putAway->Nickle->SetActive(true);
            }
        }
    }
    AchievementManager::GainAchievement(Achievement::NEW_ACHIEVEMENT_Putrid_Revived);
}

// These names must match what Enter and Initialize look up; the middle and the flesh are sought
// beneath the boss, hence the joined paths.
void PutridComing::AddNeeds(StageNeeds& needs, std::string_view) const {
    needs.Add(Use::Object, kBoss);
    needs.Add(Use::Area, std::string(kBoss) + "/" + kMiddle);
    needs.Add(Use::Area, std::string(kBoss) + "/" + kFlesh);
    needs.Add(Use::Area, kBullet);
    needs.Add(Use::Object, kHitEffect);
    needs.Add(Use::Object, kCoffin);
}

}  // namespace pellorin
