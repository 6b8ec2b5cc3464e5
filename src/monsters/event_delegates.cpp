/*
 * Adds moving parts to monsters: a chain of links that trails behind, arms made of ropes, silver
 * drops that glide and then shoot, and a limit for the camera. `Initialize` copies the parts from
 * the monster's prefab, `Update` moves them, and the destructors destroy the copies. A dying chain
 * is driven by `BattleManager2Component::UpdateList` instead of by its delegate. `AddNeeds` names
 * the prefab parts that `Initialize` looks up, so the two must change together.
 */
#include "monsters/event_delegates.h"

#include <algorithm>
#include <cmath>

#include "bullets/experience_bullets.h"
#include "combat/trigger_attack.h"
#include "components/camera_prisoner.h"
#include "framework/collections.h"
#include "host/base/random.h"
#include "host/base/smooth.h"
#include "host/drawing/sprite.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "monsters/monster.h"
#include "monsters/monster_needs.h"
#include "monsters/targets.h"
#include "scene/battle_area.h"
#include "world/ground_checks.h"

namespace pellorin {
namespace {

constexpr host::Color kDeadTint{0.5f, 0.5f, 0.5f, 1};
constexpr float kBurstInterval = 0.3f;  // seconds until the next link bursts
constexpr float kLinkFadeTime = 1.5f;   // seconds until a link that has burst is invisible
constexpr float kSinkSpeed = 0.1f;      // units per second; links sink while the chain is slack

constexpr float kArmLinkRadius = 0.16f, kArmGravity = 0.7f;
constexpr int kSilverDropCount = 10;
constexpr float kCameraHeight = 5;

void DestroyIfThere(const Ref<Object>& object) {
    if (object) {
        host::Destroy(object.Get());
    }
}

// For parts that a delegate can't work without: a wrong path in the data throws, with the path as
// the message. Optional parts, such as bursts, are looked up with `FindInPrefab` directly and may
// be null.
Object& TemplatePart(const Monster& monster, std::string_view path) {
    Object* part = monster.FindInPrefab(path);
    if (!part) {
        throw std::invalid_argument(std::string(path));
    }
    return *part;
}

}  // namespace

// --- A body of links ---

ChainDyingEffect::ChainDyingEffect(const std::vector<Ref<Object>>& links) {
    for (const Ref<Object>& link : links) {
        _nodes.push_back({link});
    }
}

// All links turn grey at once, but burst one after another. As `_counter` starts at 0, the first
// link bursts in the next update with a positive `dt`, and the others follow about 0.3 seconds
// apart. With 5 links, the last one bursts after about 1.2 seconds and is invisible after about
// 2.7.
void ChainDyingEffect::Explode() {
    _index = 0;
    _counter = 0;
    for (Node& node : _nodes) {
        node.Left = 1;
        Tint(node, kDeadTint);
    }
}

// Resets only the colour. `OneWayChainUpdater::Update` pulls the links back to the monster, and
// each link gets a new velocity when it bursts, so old ones don't matter.
void ChainDyingEffect::RestoreLinks() {
    for (const Node& node : _nodes) {
        Tint(node, {});
    }
}

void ChainDyingEffect::Tint(const Node& node, host::Color colour) {
    if (auto* sprite = node.Link ? node.Link->GetBelow<host::Sprite>() : nullptr) {
        sprite->Tint = colour;
    }
}

void ChainDyingEffect::Update(float dt) {
    _counter -= dt;
    // At most one link bursts per update, even after a long frame. `_index` counts the links that
    // have burst, so the loop below moves and fades only those, including the one that bursts now.
    if (_counter < 0 && _index < _nodes.size()) {
        Node& bursting = _nodes[_index++];
        _counter = kBurstInterval;
        bursting.Velocity = host::RandomInDisc();
        if (Fx && bursting.Link) {
            Fx->Launch(bursting.Link->Position().XY());
        }
    }
    for (size_t i = 0; i < _index; ++i) {
        Node& node = _nodes[i];
        // A negative `GravityScale` lets the links rise instead of fall.
        node.Velocity.y += host::Gravity().y * GravityScale * dt;
        if (node.Link) {
            node.Link->SetLocalPosition(node.Link->LocalPosition() + node.Velocity * dt);
        }
        // A link that has burst fades before it can sink into the ground or rise out of the water.
        node.Left = std::max(node.Left - dt / kLinkFadeTime, 0.0f);
        Tint(node, kDeadTint.WithAlpha(node.Left));
    }
}

// The update list shares ownership of the dying effect. If it weren't erased there, it would go on
// running after its chain is destroyed.
OneWayChainUpdater::~OneWayChainUpdater() {
    std::erase(BattleManager2Component::UpdateList, std::shared_ptr<IUpdate>(_dying));
    DestroyIfThere(_chain);
}

std::shared_ptr<MonsterEventDelegate> OneWayChainUpdater::Copy() const {
    return std::make_shared<OneWayChainUpdater>(*this);
}

// Makes one link for each entry of `Structure` and appends it to `monster.ChainNodes`. `Update`
// uses the same index for both lists, so their order must stay the same.
void OneWayChainUpdater::Initialize(Monster& monster) {
    _chain = host::CreateObject(monster.InstanceName + " chain");
    _chain->Add<host::SortingGroup>();
    int order = 0;
    for (const OneWayChainNode& node : Structure) {
        Object& link = host::Copy(TemplatePart(monster, node.PrefabPath), _chain.Get());
        link.SetPosition(monster.WorldPosition());
        link.SetActive(true);
        if (auto* sprite = link.GetBelow<host::Sprite>()) {
            sprite->Order = order--;
        }
        monster.ChainNodes.emplace_back(link);
        // Links only hurt if the data gives them positive damage. `AddNeeds` tests the same
        // condition. A link without a collider of its own gets a circle.
        if (AttackData && AttackData->Damage.AsInt() > 0) {
            auto* shape = link.Get<Collider>();
            quastel::Offensive& attacker =
                quastel::Offensive::Create(shape ? *shape : link.Add<host::CircleCollider>(),
                                           monster.isHeroFaction(), AttackData->Damage.AsInt());
            attacker.Monster = monster;
            attacker.Apply(AttackData);
            _attackers.emplace_back(attacker);
        }
    }
    _dying = std::make_shared<ChainDyingEffect>(monster.ChainNodes);
    _dying->GravityScale = GravityScale;
    if (Object* burst = monster.FindInPrefab(FxExplodePath)) {
        _dying->Fx = std::make_shared<Fx>(*burst, Fx::kSmallCount, false, false, true);
    }
}

// Works outwards from the monster. `before` is the place of the monster or of the last link that
// still exists, and each link follows the place that its predecessor has just been given.
void OneWayChainUpdater::Update(Monster& monster, float dt) {
    // In units. If the first link is farther away from the monster than this, code has moved the monster to
    // another place. Then all links are moved there, too.
    constexpr float kTeleportThreshold = 1;
    Vec2 before = monster.WorldPosition();
    const Object* first = monster.ChainNodes.empty() ? nullptr : monster.ChainNodes.front().Get();
    if (first &&
        (first->Position().XY() - before).LengthSquared() > kTeleportThreshold * kTeleportThreshold) {
        for (const Ref<Object>& link : monster.ChainNodes) {
            if (link) {
                link->SetPosition(before);
            }
        }
    }
    for (size_t i = 0; i < monster.ChainNodes.size(); ++i) {
        if (!monster.ChainNodes[i]) {
            continue;
        }
        Object& link = *monster.ChainNodes[i];
        const OneWayChainNode& node = Structure[i];
        const Vec2 place = link.Position().XY(), way = before - place;
        const bool right = way.x > 0;
        const float distance = way.Length();
        // `std::abs` gives the same angle on both sides. The turn by 180 degrees then mirrors
        // links whose predecessor isn't to their right. If both places coincide, there is no
        // direction, and the angle is 0.
        const float rise = distance > 0 ? std::atan2(way.y, std::abs(way.x)) * host::kRadToDeg : 0;
        const float lean = std::clamp(rise, -node.MaxAngle, node.MaxAngle);
        link.SetLocalAngles({0, right ? 0.0f : 180.0f, lean});
        Vec2 now = place - Vec2{0, kSinkSpeed * dt};
        // A taut link is pulled along, while a slack one sinks until the ground stops it. The
        // height comes from the clamped angle: with `way` (3, 4), `MaxAngle` 30 and `Distance`
        // 0.5, the angle drops from about 53 to 30 degrees, so the link is put 0.3 to the left and
        // 0.25 below its predecessor, not 0.4 below.
        if (distance >= node.Distance) {
            now = before - Vec2{way.Normalized().x, std::sin(lean * host::kDegToRad)} * node.Distance;
        } else if (IsInGround(now)) {
            now = place;
        }
        link.SetPosition(now);
        before = now;
    }
}

// The links stop hurting at once, although they take a while to burst.
void OneWayChainUpdater::Die(Monster&) {
    redev::AddDistinclty(BattleManager2Component::UpdateList, std::shared_ptr<IUpdate>(_dying));
    _dying->Explode();
    SetStrikes(false);
}

void OneWayChainUpdater::Revive(Monster&) {
    // Without this, the effect would go on moving and fading the links of the living monster.
    std::erase(BattleManager2Component::UpdateList, std::shared_ptr<IUpdate>(_dying));
    _dying->RestoreLinks();
    SetStrikes(true);
}

void OneWayChainUpdater::SetStrikes(bool strikes) {
    for (const Ref<quastel::Offensive>& attacker : _attackers) {
        if (attacker) {
            attacker->TriggerAttack()->SetEnabled(strikes);
        }
    }
}

void OneWayChainUpdater::AddNeeds(MonsterNeeds& needs) const {
    const bool strikes = AttackData && AttackData->Damage.AsInt() > 0;
    for (const OneWayChainNode& node : Structure) {
        needs.Add(BodyUse::Link, node.PrefabPath, strikes);
    }
    needs.Add(BodyUse::Effect, FxExplodePath);
}

// --- Arms ---

Getter3Arms::~Getter3Arms() {
    for (const Arm& arm : _arms) {
        arm.Rope->Destroy();
    }
    if (_particle) {
        host::Destroy(&_particle->Owner());
    }
}

std::shared_ptr<MonsterEventDelegate> Getter3Arms::Copy() const {
    return std::make_shared<Getter3Arms>(*this);
}

void Getter3Arms::Initialize(Monster& monster) {
    for (const auto& [shoulder, hand] : Hands) {
        auto rope = std::make_shared<RopeSimple>(TemplatePart(monster, PrefabNode));
        rope->SetRadius(kArmLinkRadius);
        rope->GravityScalar = kArmGravity;
        _arms.push_back({monster.FindPart(shoulder), monster.FindPart(hand), std::move(rope)});
    }
    if (Object* burst = monster.FindInPrefab("BreakParticle")) {
        _particle = host::Copy(*burst).GetBelow<Particles>();
    }
}

// If a shoulder or hand is missing, its rope is left as it was.
void Getter3Arms::Update(Monster&, float) {
    for (Arm& arm : _arms) {
        if (arm.Shoulder && arm.Hand) {
            RopeSimple& rope = *arm.Rope;
            rope.Head = arm.Shoulder->Position().XY();
            rope.Tail = arm.Hand->Position().XY();
            if ((rope.Head - rope.Tail).Length() < rope.Radius()) {
                rope.Hide();  // the hand is at the shoulder, so the arm has no length
                continue;
            }
            // The nodes are about one radius apart. For an arm 1 unit long and a radius of 0.16, 1
            // / 0.16 is 6.25, which gives 6 + 1 = 7 nodes.
            rope.NodesCount = static_cast<int>((rope.Head - rope.Tail).Length() / rope.Radius()) + 1;
            rope.Update();
        }
    }
}

void Getter3Arms::Die(Monster&) {
    if (!_particle) {
        return;
    }
    // One particle per node, so the burst has the shape that the arm had last.
    for (const Arm& arm : _arms) {
        for (int i = 0; i < arm.Rope->Nodes(); ++i) {
            _particle->EmitAt(arm.Rope->GetNodePosition(i), 1);
        }
        arm.Rope->Hide();
    }
}

void Getter3Arms::AddNeeds(MonsterNeeds& needs) const {
    for (const auto& [shoulder, hand] : Hands) {
        needs.Add(BodyUse::Limb, shoulder);
        needs.Add(BodyUse::Limb, hand);
    }
    needs.Add(BodyUse::Link, PrefabNode);
    needs.Add(BodyUse::Particles, "BreakParticle");
}

// --- Silver ---

SilverFx::~SilverFx() {
    // A newer instance may have replaced this one in `Current`, and must stay there.
    if (Current == this) {
        Current = nullptr;
    }
    for (const Bullet& bullet : _instances) {
        DestroyIfThere(bullet.Root);
    }
}

std::shared_ptr<MonsterEventDelegate> SilverFx::Copy() const {
    return std::make_shared<SilverFx>(*this);
}

void SilverFx::Initialize(Monster& monster) {
    Current = this;
    // All drops are created in advance and wait out of sight. `Start` only picks the next one.
    for (int i = 0; i < kSilverDropCount; ++i) {
        Bullet& bullet = _instances.emplace_back();
        bullet.Root = host::Copy(TemplatePart(monster, PrefabPath));
        bullet.Root->SetActive(true);
        Hide(bullet);
    }
    BulletEmitter->Install(*monster.Asset.Prefab, false);
}

// Needs `Initialize` first, which fills `_instances`. The drops are used in turn, so an eleventh
// start takes the first drop again, even if it is still gliding. With `FromOffset` (0, -4), a drop
// for (2, 5) starts at (2, 1) and glides upwards.
void SilverFx::Start(Vec2 position) {
    _index = (_index + 1) % kSilverDropCount;
    Bullet& bullet = _instances[static_cast<size_t>(_index)];
    bullet.Target = position;
    bullet.Position = position + FromOffset;
    bullet.Velocity = {};
    bullet.Time = 0;
}

void SilverFx::Update(Monster&, float dt) {
    for (Bullet& bullet : _instances) {
        // Skips drops that are waiting, as well as those whose object is gone.
        if (bullet.Time >= Duration || !bullet.Root) {
            continue;
        }
        bullet.Time += dt;
        bullet.Position = host::Smooth(bullet.Position, bullet.Target, bullet.Velocity, SmoothTime, dt);
        bullet.Root->SetPosition(bullet.Position);
        if (bullet.Time > Duration) {
            EmitBullet(bullet.Position);
            Hide(bullet);
        }
    }
}

void SilverFx::EmitBullet(Vec2 position) {
    const Vec2 hero = HeroPlace();
    // The aim is set for each shot, because the hero moves while a drop glides.
    BulletEmitter->EmitPattern->Target = hero;
    BulletEmitter->EmitPattern->FaceToRight = position.x < hero.x;
    BulletEmitter->Launch(BulletHellFaction::Monster, position);
}

void SilverFx::Hide(Bullet& bullet) const {
    // Infinity marks a drop as free: `Update` and `Die` both ignore it until `Start` sets the time
    // to 0. This also makes each drop shoot only once.
    bullet.Time = std::numeric_limits<float>::infinity();
    if (bullet.Root) {
        bullet.Root->SetPosition(BattleArea::OuterSpace());
    }
}

// Drops that are still gliding turn into experience where they are, instead of shooting at the
// hero. They are hidden even if there is no manager for experience.
void SilverFx::Die(Monster&) {
    for (Bullet& bullet : _instances) {
        if (bullet.Time < Duration) {
            if (auto* experience = quastel::ExpBulletHellManager::Instance.Get()) {
                experience->Shoot(bullet.Position);
            }
            Hide(bullet);
        }
    }
}

void SilverFx::AddNeeds(MonsterNeeds& needs) const {
    needs.Add(BodyUse::Bullet, PrefabPath);
    needs.Add(*BulletEmitter);
}

// --- The camera ---

std::shared_ptr<MonsterEventDelegate> Phase3CameraClampper::Copy() const {
    return std::make_shared<Phase3CameraClampper>(*this);
}

// Searches the root objects, because the barrier may be inactive, and `host::Find` ignores inactive objects.
void Phase3CameraClampper::Initialize(Monster& monster) {
    for (const Object* root : monster.Root->InScene().Roots()) {
        if (root->Name() == "[DisableBossBarrier] (2)") {
            _ground = root->Find("Animator/Ground");
        }
    }
}

void Phase3CameraClampper::Update(Monster& monster, float) {
    if (_ground && !monster.SpellCard) {  // during a spell card, the card decides what the camera shows
        ClampHero(_ground->Position().XY());
    }
}

// The top of the room ends up at least `kCameraHeight` above the ground. With the ground at 10,
// that is 15. If the clamp's top is 18, the room gets 18, even if it was 20 before. If the clamp's
// top is 14, a room at 12 is raised to 15, and one at 20 stays.
void Phase3CameraClampper::ClampHero(Vec2 groundPosition) {
    redev::CameraPrisoner* room = redev::CameraPrisoner::TheActive.Get();
    if (!room) {
        return;
    }
    const float top = groundPosition.y + kCameraHeight;
    const auto* clamp = quastel::ClampHeroInsideCamera::Instance.Get();
    if (clamp && clamp->TopRight().y > top) {
        room->TopRight.y = clamp->TopRight().y;
    }
    room->TopRight.y = std::max(room->TopRight.y, top);
}

}  // namespace pellorin
