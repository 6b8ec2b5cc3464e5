/*
 * Drives a block of bullets through lists of small steps. A step holds only its settings, while
 * the bullet holds the clock, the threshold, the position and the velocity that the steps work on.
 * The manager writes new lists in `Start` and `End`, and its `Update` moves each bullet along its
 * list. `Initialize` has to come before `Start`, which only loops over bullets that exist;
 * `YellowAkumaStart` takes care of this.
 */
#include "monsters/bullet_nodes.h"

#include "bullets/experience_bullets.h"
#include "combat/offensive.h"
#include "components/game/voice.h"
#include "framework/collections.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/physics/collider.h"
#include "monsters/monster.h"
#include "scene/battle_area.h"
#include "weapons/attack_data2.h"

namespace pellorin {
namespace {

constexpr float kGridSpacing = 0.4f;  // distance between two bullets in the block, in units
constexpr int kColumns = 3;

// Turns the index into a place in the block, with the middle column at x = 0. Index 7 is in column
// 1 and row 2, which gives (0, 0.8). Index 15 is alone in the top row, at (-0.4, 2).
Vec2 InBlock(const BulletNode& bullet) {
    return Vec2{static_cast<float>(bullet.Index % kColumns - 1),
                static_cast<float>(bullet.Index / kColumns)} *
           kGridSpacing;
}

// --- Steps ---

class TimeNodePrepare : public TimeNode {
public:
    explicit TimeNodePrepare(float duration) : _duration(duration) {}
    // `Begin` calls this for the whole list before the first `Enter`, so the bullet is out of
    // sight from the start.
    void Initialize(BulletNode& bullet) override { bullet.Transform->SetPosition(BattleArea::OuterSpace()); }
    // Compares with the bullet's clock itself, not with a threshold. This measures the duration
    // only if the step is the first in its list, where the clock starts at 0.
    bool CanNext(const BulletNode& bullet) const override { return _duration < bullet.Time; }

private:
    float _duration;
};

// The bullet appears. This step lasts until the bullet's clip activates the object "[StartMoving]".
class TimeNodeSpawn : public TimeNode {
public:
    void Enter(BulletNode& bullet) override {
        bullet.Transform->SetPosition(bullet.Position);
        bullet.Play("BulletSpawn");
    }
    bool CanNext(const BulletNode& bullet) const override {
        return bullet.Transform->Find("[StartMoving]")->IsActive();
    }
};

// Glides the bullet towards a target. The time ends this step, not the arrival, so a short
// duration can end it before the bullet is quite there. The velocity stays in the bullet, and the
// next glide begins with it.
class TimeNodeMove : public TimeNode {
public:
    TimeNodeMove(Vec2 target, float duration, float smoothTime = 0.2f)
        : _target(target), _duration(duration), _smoothTime(smoothTime) {}
    void Enter(BulletNode& bullet) override {
        // The threshold is relative to the bullet's clock, so this step can stand anywhere in a
        // list.
        bullet.TimeThrehold = bullet.Time + _duration;
        bullet.Play("BulletMoving");
        PlayBulletSound(bullet.Position);
    }
    void Update(BulletNode& bullet, float dt) override {
        bullet.Position = host::Smooth(bullet.Position, _target, bullet.Velocity, _smoothTime, dt);
        bullet.Transform->SetPosition(bullet.Position);
    }
    bool CanNext(const BulletNode& bullet) const override { return bullet.Time >= bullet.TimeThrehold; }

private:
    Vec2 _target;
    float _duration, _smoothTime;
};

// Moves the bullet to its target like TimeNodeMove, and also plays the sound of the boss's shot.
class TimeNodeCross : public TimeNodeMove {
public:
    using TimeNodeMove::TimeNodeMove;
    void Enter(BulletNode& bullet) override {
        TimeNodeMove::Enter(bullet);
        Voice("Lab_DroneBoss", "Shoot_0", bullet.Position);
    }
};

// Lets the bullet rest where it is. The end is checked in an update after `Enter`, so even a
// duration of 0 lasts until the next frame.
class TimeNodeStop : public TimeNode {
public:
    explicit TimeNodeStop(float duration) : _duration(duration) {}
    void Enter(BulletNode& bullet) override {
        bullet.TimeThrehold = bullet.Time + _duration;
        bullet.Play("BulletIdle");
    }
    bool CanNext(const BulletNode& bullet) const override { return bullet.TimeThrehold < bullet.Time; }

private:
    float _duration;
};

// Returns the step as a pointer to the base class, so that different kinds of steps fit into one
// list.
template <class Step, class... Arguments>
std::shared_ptr<TimeNode> Do(Arguments... arguments) {
    return std::make_shared<Step>(arguments...);
}

}  // namespace

// Needs at least one step in `Timeline`. The clock and the index must be reset, because both still
// belong to the previous list.
void BulletNode::Begin() {
    Time = 0;
    _timelineIndex = 0;
    for (const auto& step : Timeline) {
        step->Initialize(*this);
    }
    Timeline.front()->Enter(*this);
}

void BulletNode::Update(float dt) {
    Time += dt;
    TimeNode& step = *Timeline[_timelineIndex];
    step.Update(*this, dt);
    // At most one step ends per call, and the new step gets its first `Update` in the next frame.
    // The last step has no successor, so it goes on being updated.
    if (step.CanNext(*this) && _timelineIndex + 1 < Timeline.size()) {
        Timeline[++_timelineIndex]->Enter(*this);
    }
}

void BulletNode::Play(std::string_view state) const {
    Transform->Get<host::Animator>()->Play(state);
}

// --- The volley ---

YellowAkumaBulletManager::~YellowAkumaBulletManager() {
    for (const BulletNode& bullet : _bullets) {
        if (bullet.Transform) {
            Destroy(bullet.Transform.Get());
        }
    }
}

// The first bullet stands for all, as they are created and destroyed together. An empty list or a
// destroyed object means that the set must be built again.
bool YellowAkumaBulletManager::Initialized() const {
    return !_bullets.empty() && _bullets.front().Transform;
}

void YellowAkumaBulletManager::Initialize(const Monster& monster) {
    auto attack = std::make_shared<AttackData2>(15);
    attack->ControlDuration = 2;
    _bullets.clear();
    for (int i = 0; i < kBulletCount; ++i) {
        BulletNode& bullet = _bullets.emplace_back();
        bullet.Index = i;
        bullet.Transform = host::Copy(*monster.FindInPrefab(BulletPrefab), nullptr);
        bullet.Transform->SetActive(true);
        quastel::Offensive::Create(*bullet.Transform->Get<Collider>(), false, attack->Damage).Apply(attack);
    }
}

void YellowAkumaBulletManager::Start(Vec2 from, Vec2 to) {
    // Only the order in time becomes random. Each bullet keeps its `Index`, and with it its place
    // in the block.
    Shuffle(_bullets);
    float place = 0;
    for (BulletNode& bullet : _bullets) {
        const Vec2 offset = InBlock(bullet);
        // The bullet starts in its column but at the height of `from`; the first glide then lifts
        // it to its row.
        bullet.Position = from + Vec2{offset.x, 0};
        // Without this, speed left from an earlier glide would push the bullet off its column.
        bullet.Velocity = {};
        // The waits grow with the place in the shuffled order. The bullet at place 5 waits 0.5 s,
        // appears, rises for 0.5 s, rests for 2.8 s and glides across for 3 s. At place 15 the
        // wait is 1.5 s and the rest 7.8 s.
        bullet.Timeline = {Do<TimeNodePrepare>(place * 0.1f),          Do<TimeNodeSpawn>(),
                           Do<TimeNodeMove>(from + offset, 0.5f),      Do<TimeNodeStop>(place * 0.5f + 0.3f),
                           Do<TimeNodeCross>(to + offset, 3.0f, 1.5f), Do<TimeNodeStop>(0.0f)};
        bullet.Begin();
        ++place;
    }
}

void YellowAkumaBulletManager::End() {
    constexpr Vec2 kFallOffset{0, -3};
    float place = 0;
    for (BulletNode& bullet : _bullets) {
        // Replaces the old list, whatever step the bullet was in. The fall starts from the
        // position that the bullet has now, and the bullet at place 15 starts to fall after about
        // 1.5 s.
        bullet.Timeline = {Do<TimeNodeStop>(place * 0.1f),
                           Do<TimeNodeMove>(bullet.Position + kFallOffset, 2.0f)};
        bullet.Begin();
        ++place;
    }
}

void YellowAkumaBulletManager::Update(float dt) {
    for (BulletNode& bullet : _bullets) {
        if (bullet.Transform) {
            bullet.Update(dt);
        }
    }
}

void YellowAkumaBulletManager::Clear(int orbs) {
    constexpr float kScatterRadius = 0.3f;  // how far experience orbs are scattered, in units
    auto* experience = quastel::ExpBulletHellManager::Instance.Get();
    for (const BulletNode& bullet : _bullets) {
        for (int i = 0; experience && i < orbs; ++i) {
            // Uses `Position` and not the object's place: a bullet that is still waiting is parked
            // far outside, but its orbs belong where it would have appeared.
            experience->Shoot(bullet.Position + host::RandomInDisc() * kScatterRadius);
        }
        if (bullet.Transform) {
            Destroy(bullet.Transform.Get());
        }
    }
    // The empty list makes `Initialized` false, so the next start of the clip builds new bullets.
    _bullets.clear();
}

// --- Callbacks of the spell card's clip ---

void YellowAkumaStart::OnEnable() {
    constexpr float kAimDistance = 4;  // from the starting point to the target of the volley, in units
    if (!BulletManager->Initialized()) {
        BulletManager->Initialize(*Monster);
    }
    const Vec2 from = Transform->Position().XY();
    // The volley goes where the boss faces: from x = 10, facing left, the target is x = 6.
    BulletManager->Start(from, from + Vec2{Monster->FaceToRight() ? kAimDistance : -kAimDistance, 0});
}

void YellowAkumaStart::AddNeeds(MonsterNeeds& needs) const {
    YellowAkumaPart::AddNeeds(needs);
    needs.Add(BodyUse::Rig, YellowAkumaBulletManager::BulletPrefab);
}

}  // namespace pellorin
