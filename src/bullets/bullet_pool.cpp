#include "bullets/bullet_pool.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <span>

#include "bullets/bullet_hits.h"
#include "bullets/bullet_motion.h"
#include "combat/defensive.h"
#include "components/camera_prisoner.h"
#include "components/game/sfx.h"
#include "components/game/voice.h"
#include "cuisine/poisons.h"
#include "engine/asset_manager.h"
#include "framework/game_side.h"
#include "framework/geometry.h"
#include "framework/layers.h"
#include "host/animation/animator.h"
#include "host/drawing/camera.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/drawing/swarm.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "scene/battle_area.h"

namespace pellorin {
namespace {

constexpr Vec2 kNowhere{-100000, -100000};
// Greatest number of bullets that usually end in one step. The lists of ended bullets reserve this much
// space.
constexpr int kUsualEndsPerStep = 50;
// largest radius of a bullet, as a fraction of half the sprite's width
constexpr float kMaxRadiusFraction = 0.6f;
constexpr int kOrderBehindGround = -11;
constexpr float kReflectionSpeed = 4;  // speed of a bullet that an attack has sent back, in units per second

// A component of the effect that appears where a bullet ends. Bullets end inside the ground, which would hide
// the effect. So this component moves the sprites of the effect out of the ground each time that the effect
// appears. The effect's colliders stay in place.
class ShownBeside : public Component {
public:
    void Set(Vec2 way) {
        const Vec2 more = way - std::exchange(_way, way);
        const Vec3 scale = Owner().LocalScale();
        for (Object* part : Owner().Children()) {
            if (more != Vec2{} && part->GetBelow<host::Sprite>(true) && !part->GetBelow<Collider>(true)) {
                part->SetLocalPosition(part->LocalPosition() + Vec3{more.x / scale.x, more.y / scale.y, 0});
            }
        }
    }

private:
    Vec2 _way;
};

// Returns how far the effect of a bullet's end must be moved so that the ground doesn't hide it: up to the
// surface, or back out of a wall.
Vec2 OffsetOutOfGround(const BulletPara& ended, GroundCells& ground) {
    constexpr float kSearchStep = 0.05f, kMaxSearchDistance = 0.4f;  // units
    constexpr Vec2 kOutOfSight{0, -1000};
    if (!ground.IsGround(ended.Position)) {
        return {};
    }
    for (const Vec2 way : {Vec2{0, 1}, -ended.Velocity.Normalized()}) {
        for (float far = 0; far <= kMaxSearchDistance; far += kSearchStep) {
            if (!host::HasColliderAt(ended.Position + way * far, GroundFilter)) {
                return way * far;
            }
        }
    }
    return kOutOfSight;  // the bullet has ended deep in the ground
}

// Returns the factor by which a monster's bullet is drawn larger than its sprite. The bullet looks at least
// as large as the circle in which it hits, and larger still if it costs much health. The circle doesn't grow,
// so such a bullet isn't harder to avoid.
float Emphasis(float width, float radius, float damage) {
    constexpr float kUsualDamage = 15, kMaxForDamage = 1.5f;
    return std::max(2 * radius / width, std::clamp(damage / kUsualDamage, 1.0f, kMaxForDamage));
}

// Returns the area in which bullets fly. Usually this is a little more than the screen. In a room where the
// camera can't move sideways, bullets end at the walls.
Area FieldOfFlight() {
    constexpr float kViewMargin = 0.3f, kWidthTolerance = 0.1f;  // units
    Area field{BattleArea::DownLeft, BattleArea::UpRight};
    const redev::CameraPrisoner* room = redev::CameraPrisoner::TheActive.Get();
    const Camera* camera = Camera::Main();
    if (camera && !(room && room->TopRight.x - room->BottomLeft.x < field.Size().x + kWidthTolerance)) {
        const Area seen = camera->VisibleArea();
        field.min.x = std::min(field.min.x, seen.min.x - kViewMargin);
        field.max.x = std::max(field.max.x, seen.max.x + kViewMargin);
    }
    return field;
}

}  // namespace

// Draws the pool's bullets. In each frame it passes the places of all flying bullets to the swarm.
class BulletHellManager::Picture : public Component {
public:
    BulletHellManager* Pool = nullptr;
    // the swarm that draws the bullets; null if each bullet is a copy of the template
    Ref<host::Swarm> Shown;
    std::vector<Vec2> Places;
    std::vector<float> Turns, Sizes;
    std::vector<Ref<Object>> Copies;
    float Scale = 1;  // size of the bullets, relative to their template

    void LateUpdate(float) override {
        const bool flies = Pool && Pool->IsActive();
        if (Shown) {
            const size_t count = flies ? Collect() : 0;
            Shown->Copies = {.Places = std::span(Places).first(count),
                             .Turns = std::span(Turns).first(count),
                             .Sizes = std::span(Sizes).first(std::min(count, Sizes.size()))};
        } else {
            MoveCopies(flies);
        }
    }

private:
    // Copies the data of all flying bullets to the start of the arrays, and returns the number of these
    // bullets. To save time, this works on blocks of eight bullets. In most blocks either all bullets fly or
    // none, so the whole block is copied or skipped at once.
    size_t Collect() {
        constexpr size_t kBlockSize = 8;
        constexpr std::array<char, kBlockSize> kAllActive{1, 1, 1, 1, 1, 1, 1, 1}, kNoneActive{};
        const float part = Time().FixedFraction;
        const size_t all = Pool->Position.size();
        const Vec2 *before = Pool->_before.data(), *now = Pool->_now.data();
        const float* turn = Pool->_turn.data();
        const char* active = Pool->_active.data();
        size_t count = 0;
        for (size_t from = 0; from < all; from += kBlockSize) {
            const size_t to = std::min(from + kBlockSize, all);
            if (to - from == kBlockSize && std::memcmp(active + from, kAllActive.data(), kBlockSize) == 0) {
                std::array<Vec2, kBlockSize> places;
                for (size_t i = 0; i < kBlockSize; ++i) {
                    places[i] = Lerp(before[from + i], now[from + i], part);
                }
                std::ranges::copy(places, Places.begin() + static_cast<std::ptrdiff_t>(count));
                std::copy_n(turn + from, kBlockSize, Turns.data() + count);
                count += kBlockSize;
            } else if (to - from < kBlockSize ||
                       std::memcmp(active + from, kNoneActive.data(), kBlockSize) != 0) {
                for (size_t i = from; i < to; ++i) {
                    Places[count] = Lerp(before[i], now[i], part);
                    Turns[count] = turn[i];
                    count += active[i] != 0;
                }
            }
        }
        return count;
    }

    void MoveCopies(bool flies) {
        const float part = Time().FixedFraction;
        for (size_t i = 0; i < Copies.size(); ++i) {
            if (flies && Pool->_active[i]) {
                Move(static_cast<int>(i), Lerp(Pool->_before[i], Pool->_now[i], part));
            } else if (Copies[i] && Copies[i]->ActiveSelf()) {
                Copies[i]->SetActive(false);
            }
        }
    }

    // Creates the copy of the template when the bullet is first used. Switching the copy off and on restarts
    // its clip and its particles.
    void Move(int index, Vec2 place) {
        Ref<Object>& copy = Copies[static_cast<size_t>(index)];
        if (!copy) {
            copy = Copy(*Pool->_prefab, &Owner());
            copy->SetLocalScale(copy->LocalScale() * Scale);
            auto& group = copy->GetOrAdd<host::SortingGroup>();
            group.Sorting = host::SortingLayer::Fx;
            if (const auto* sprite = Pool->_prefab->Get<host::Sprite>()) {
                group.Order = sprite->Order;
            }
        }
        copy->SetPosition(place);
        copy->SetLocalAngles({0, 0, Pool->_turn[index]});
        if (std::exchange(Pool->_isNew[index], false)) {
            copy->SetActive(false);
        }
        copy->SetActive(true);
    }
};

BulletHellManager::~BulletHellManager() {
    if (_picture) {
        _picture->Pool = nullptr;
        Destroy(&_picture->Owner());
    }
    if (Offensive) {
        Destroy(&Offensive->Owner());
    }
}

// --- Creation ---

void BulletHellManager::Init(int maxBullets, Object& prefab) {
    Init(maxBullets, prefab, BulletHellFaction::Monster);
}

void BulletHellManager::Init(int maxBullets, Object& prefab, BulletHellFaction& faction) {
    const auto count = static_cast<size_t>(maxBullets);
    MaxCount = maxBullets;
    _prefab = prefab;
    Removed = false;
    for (std::vector<Vec2>* places : {&Position, &StartPosition, &_before, &_now}) {
        places->assign(count, kNowhere);
    }
    for (std::vector<Vec2>* vectors : {&Velocity, &Acceleration}) {
        vectors->assign(count, {});
    }
    for (std::vector<float>* numbers : {&Degree, &RotationVelocity, &Health, &_turn}) {
        numbers->assign(count, 0);
    }
    _active.assign(count, false);
    _isNew.assign(count, false);
    BulletData.assign(count, {});
    _sounds.assign(Sfx.empty() ? 0 : count, {});
    _toRemove.reserve(kUsualEndsPerStep);
    _ending.reserve(kUsualEndsPerStep);
    Faction = &faction;
    MakePicture();
    const AssetManager* assets = AssetManager::Instance;
    if (!FxBulletEnd && assets && assets->DefaultBulletEndFx) {
        FxBulletEnd =
            std::make_shared<FxObsolete>(*assets->DefaultBulletEndFx, Fx::kSmallCount, false, false, true);
    }
    if (!Offensive) {
        MakeOffensive();
    }
    if (!IsActive()) {
        faction.AddFifo(*this);
    }
}

void BulletHellManager::MakePicture() {
    _ownTurn = _prefab->LocalAngles().z + AngleOffset;
    Object& object = CreateObject("Bullets of " + _prefab->Name());
    auto& picture = object.Add<Picture>();
    picture.Pool = this;
    picture.Places.resize(Position.size());
    picture.Turns.resize(Position.size());
    if (_prefab->GetBelow<host::Particles>(true) || _prefab->GetBelow<host::Animator>(true)) {
        picture.Copies.resize(Position.size());
    } else {
        picture.Shown = object.Add<host::Swarm>();
        picture.Shown->Sorting = host::SortingLayer::Fx;
    }
    if (const auto* sprite = _prefab->GetBelow<host::Sprite>(true); sprite && sprite->Image) {
        float size = _prefab->LocalScale().x;
        if (&sprite->Owner() != _prefab.Get()) {
            size *= sprite->Owner().LocalScale().x;
        }
        if (picture.Shown) {
            picture.Shown->Image = sprite->Image;
            picture.Shown->Order = sprite->Order;
            picture.Shown->Tint = sprite->Tint;
            if (sprite->Order < 0) {
                picture.Shown->Sorting = host::SortingLayer::Default;  // draws the bullets behind people
            }
            if (!WillCollide && dynamic_cast<const GravityBulletHellManager*>(this)) {
                picture.Shown->Sorting =
                    host::SortingLayer::Default;  // draws the bullets behind the ground into which they fall
                picture.Shown->Order = kOrderBehindGround;
            }
        }
        const float width = sprite->Image->WorldArea().Size().x * size;
        if (Radius == kUsualRadius) {
            Radius = std::min(Radius, width * 0.5f * kMaxRadiusFraction);
        }
        if (Faction == &BulletHellFaction::Monster) {
            picture.Scale = Emphasis(width, Radius, AttackData->Damage);
        }
        picture.Sizes.assign(Position.size(), size * picture.Scale);
    }
    _picture = picture;
}

void BulletHellManager::MakeOffensive() {
    Offensive = CreateObject("BulletHellOffesnive").Add<quastel::Offensive>();
    Offensive->Apply(AttackData);
    Offensive->AddOffensivePipeLineNode(std::make_shared<BulletConsume>(weak_from_this()));
    if (!Debuffes.empty()) {
        Offensive->AddHitCallbackDistincly(std::make_shared<DebuffAppender>(Debuffes, PrefabRoot.Get()));
    }
}

// --- Shooting ---

BulletData& BulletHellManager::Emit(Vec2 position, Vec2 velocity, Vec2 acceleration, float degree,
                                    float rotationVelocity) {
    return EmitAs(Next(), position, velocity, acceleration, degree, rotationVelocity);
}

BulletData& BulletHellManager::EmitAs(int i, Vec2 position, Vec2 velocity, Vec2 acceleration, float degree,
                                      float rotationVelocity) {
    UseRow(i);
    Position[i] = StartPosition[i] = _before[i] = _now[i] = position;
    Velocity[i] = velocity;
    Acceleration[i] = acceleration;
    Degree[i] = degree;
    RotationVelocity[i] = rotationVelocity;
    pellorin::BulletData& data = BulletData[i];
    data.Time = 0;
    data.StartVelocity = velocity;
    data.AwayVelocity = velocity.Length();
    data.StartDegree = redev::Degree(velocity);
    data.PositionLiner = position;
    data.DirectionVelocity = 0;
    data.LastOlder = nullptr;
    Turn(i);
    if (!Sfx.empty()) {
        _sounds[i].Stop();
        _sounds[i] = pellorin::Sfx::PlayOneShot(Sfx, position);
    } else if (Faction == &BulletHellFaction::Monster) {
        PlayBulletSound(position);
    }
    return data;
}

int BulletHellManager::Next() {
    if (_indexEmitting >= Count()) {
        _indexEmitting = 0;
    }
    UseRow(_indexEmitting);
    Health[_indexEmitting] = static_cast<float>(Take) * HealthPerTake;
    return _indexEmitting++;
}

int BulletHellManager::NextUnActive() {
    for (int i = _indexEmitting; i < Count(); ++i) {
        if (!_active[i]) {
            UseRow(i);
            return i;
        }
    }
    return Next();
}

// Marks a row of the arrays as used by a new bullet. The bullet is drawn after the next step, which sets its
// place.
void BulletHellManager::UseRow(int index) {
    if (!_picture) {
        MakePicture();
    }
    if (!IsActive()) {
        Faction->AddFifo(*this);
    }
    _active[index] = _isNew[index] = true;
    _before[index] = _now[index] = kNowhere;
}

void BulletHellManager::LaunchFxStart(Vec2 gunPoint) {
    if (FxStart.empty() || !PrefabRoot) {
        return;
    }
    if (!_fxStart || !_fxStart->IsValid()) {
        Object* prefab = PrefabRoot->Find(FxStart);
        if (!prefab) {
            return;
        }
        _fxStart = std::make_unique<Fx>(*prefab, Fx::kUsualCount, false, false, true);
    }
    _fxStart->Launch(gunPoint);
}

// --- A step ---

void BulletHellManager::FixedUpdate(float dt, const host::Area& field, GroundCells& ground) {
    if (TargetTransform) {
        TargetPosition = TargetTransform->Position().XY();
    }
    const float farthest = MaxDistance * MaxDistance;
    for (int i = 0; i < Count(); ++i) {
        if (!_active[i]) {
            continue;
        }
        pellorin::BulletData& data = BulletData[i];
        data.Time += dt;
        if (data.Acceleration) {
            Acceleration[i] = data.Acceleration->Calculate(data.Time);
        }
        Velocity[i] = (Velocity[i] + Acceleration[i] * dt) * Damping;
        _before[i] = Position[i];
        const Vec2 place = _now[i] = GetPosition(i, dt);
        if (Rotating == Rotating::Constant) {
            Degree[i] += RotationVelocity[i];
        }
        Turn(i);
        if (!_sounds.empty()) {
            _sounds[i].SetPlace(place);
        }
        // `inside` is also false if the position is NaN, so that such a bullet ends.
        const bool inside = field.Contains(place) && (place - StartPosition[i]).LengthSquared() <= farthest;
        if (!inside || (WillCollide && ground.IsGround(place))) {
            Disable(i);
        }
    }
    // The effects below may shoot or end other bullets, which changes `_toRemove`. So the loop runs over
    // `_ending`.
    std::swap(_toRemove, _ending);
    for (const BulletPara& ended : _ending) {
        if (BulletEnding) {
            BulletEnding->End(*this, ended);
        }
        const auto burst = FxBulletEnd ? FxBulletEnd->Launch(ended.Position) : nullptr;
        if (burst && burst->Transform) {
            burst->Transform->GetOrAdd<ShownBeside>().Set(OffsetOutOfGround(ended, ground));
        }
    }
    _ending.clear();
}

void BulletHellManager::Turn(int index) {
    const float own = Rotating == Rotating::Constant    ? Degree[index]
                      : Rotating == Rotating::Fletching ? redev::Degree(Velocity[index])
                                                        : 0;
    _turn[index] = own + _ownTurn;
}

// --- Collisions ---

bool BulletHellManager::IsActive() const {
    return Faction && Faction->IsActive(*this);
}

BulletHellResult BulletHellManager::Found(int index) {
    Offensive->SetPositionFrom(Position[index] - Velocity[index]);
    return {this, index, {}};
}

// Returns the first bullet for whose position `touches` returns true. To be fast, this tests the positions of
// a whole block first, and only searches the block if one of them fits.
template <class Touches>
BulletHellResult BulletHellManager::First(const Touches& touches) {
    constexpr int kBlockSize = 16;
    const Vec2* places = Position.data();
    for (int from = 0; from < Count(); from += kBlockSize) {
        const int to = std::min(from + kBlockSize, Count());
        int near = to - from < kBlockSize;
        if (!near) {
            for (int i = 0; i < kBlockSize; ++i) {
                near |= touches(places[from + i]);
            }
        }
        for (int i = from; near && i < to; ++i) {
            if (_active[i] && touches(places[i])) {
                return Found(i);
            }
        }
    }
    return {};
}

BulletHellResult BulletHellManager::CollideFirst(float radius, Vec2 position) {
    const float reach = (Radius + radius) * (Radius + radius);
    return First([=](Vec2 place) { return (place - position).LengthSquared() <= reach; });
}

BulletHellResult BulletHellManager::CollideFirst(const host::Area& box) {
    const host::Area reach{box.min - Vec2{Radius, Radius}, box.max + Vec2{Radius, Radius}};
    return First([=](Vec2 place) { return reach.Contains(place); });
}

BulletHellResult BulletHellManager::CollideNext(const host::Area& box, float ahead) {
    for (int i = 0; i < Count(); ++i) {
        const Vec2 step = _now[i] - _before[i];
        const float far = ahead > 0 ? Position[i].x - box.max.x : box.min.x - Position[i].x;
        if (!_active[i] || far < 0 || far > std::abs(ahead) || step.x * ahead >= 0) {
            continue;
        }
        const float height = Position[i].y + step.y * far / std::abs(step.x);
        if (height >= box.min.y - Radius && height <= box.max.y + Radius) {
            return Found(i);
        }
    }
    return {};
}

void BulletHellManager::Attack(const BulletHellResult& result, float damage, Vec2 positionFrom) {
    const int i = result.Index;
    if (!result.Defensive || result.Defensive->CanHurtBullets()) {
        Health[i] -= damage;
    }
    if (WillReflect) {
        Velocity[i] = (Position[i] - positionFrom).Normalized() * kReflectionSpeed;
        Degree[i] = redev::Degree(Velocity[i]);
    }
    if (Health[i] <= 0) {
        Disable(result);
    }
}

void BulletHellManager::Disable(const BulletHellResult& result) {
    const int i = result.Index;
    _toRemove.push_back({Position[i], Velocity[i]});
    const bool inFlesh = !BulletHitMeatSfx.empty() && result.Defensive && result.Defensive->IsMeat();
    if (const std::string& sound = inFlesh ? BulletHitMeatSfx : BulletEndSfx; !sound.empty()) {
        pellorin::Sfx::PlayOneShot(sound, Position[i]);
    }
    if (!_sounds.empty()) {
        _sounds[i].FadeOut();
    }
    _active[i] = false;
    Position[i] = kNowhere;
}

// --- The sides ---

BulletHellFaction BulletHellFaction::Monster, BulletHellFaction::Hero;
const AtScenesEnd forgetPools(BulletHellFaction::ClearAll);

void BulletHellFaction::AddFifo(BulletHellManager& manager) {
    _index = (_index + 1) % kPools;
    _managers[_index] = manager.shared_from_this();
}

bool BulletHellFaction::IsActive(const BulletHellManager& manager) const {
    return std::ranges::any_of(_managers, [&](const auto& pool) { return pool.get() == &manager; });
}

void BulletHellFaction::Remove(const BulletHellManager& manager) {
    for (BulletHellFaction* side : {&Monster, &Hero}) {
        for (auto& pool : side->_managers) {
            if (pool.get() == &manager) {
                pool = nullptr;
            }
        }
    }
}

template <class Call>
BulletHellResult BulletHellFaction::First(const Call& collide) const {
    for (const auto& pool : _managers) {
        if (const BulletHellResult found = pool ? collide(*pool) : BulletHellResult{}; found.IsValid()) {
            return found;
        }
    }
    return {};
}

BulletHellResult BulletHellFaction::CollideFirstWith(float radius, Vec2 position) const {
    return First([&](BulletHellManager& pool) { return pool.CollideFirst(radius, position); });
}

BulletHellResult BulletHellFaction::CollideFirstWith(const host::Area& box) const {
    return First([&](BulletHellManager& pool) { return pool.CollideFirst(box); });
}

void BulletHellFaction::FixedUpdateAll() {
    static GroundCells ground;
    ground.NextStep();
    if (!IGameManager::Instance || !IGameManager::Instance->Talking()) {
        Monster.FixedUpdate(ground);  // monsters' bullets don't move during a conversation
    }
    Hero.FixedUpdate(ground);
    for (int i = 0; i < kPools; ++i) {
        if (const std::shared_ptr<BulletHellManager> pool = Hero._managers[i]) {
            HitOlderReceivers(*pool);
        }
    }
}

void BulletHellFaction::FixedUpdate(GroundCells& ground) {
    const Area field = FieldOfFlight();
    for (int i = 0; i < kPools; ++i) {
        if (const std::shared_ptr<BulletHellManager> pool = _managers[i]) {
            pool->FixedUpdate(Time().FixedDelta, field, ground);
        }
    }
}

void BulletHellFaction::ClearAll() {
    Monster.Clear();
    Hero.Clear();
}

void BulletHellFaction::Clear() {
    for (auto& pool : _managers) {
        if (pool) {
            pool->Removed = true;
            pool = nullptr;
        }
    }
}

}  // namespace pellorin
