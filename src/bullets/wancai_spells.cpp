#include "bullets/wancai_spells.h"

#include "bullets/boss_parts.h"
#include "bullets/boss_pools.h"
#include "bullets/bullet_motion.h"
#include "bullets/small_guns.h"
#include "components/game/voice.h"
#include "framework/geometry.h"
#include "hero/animation_graph.h"
#include "host/base/random.h"
#include "host/scene/world.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

constexpr const char *kBullet = "Bullet", *kCircleBullet = "CircleBullet", *kGhost = "WanCaiBullet";
constexpr const char *kSpokes = "SpellCard_0_Emit", *kSpokesGun = "SpellCard_0", *kBlades = "SpellCard_1",
                     *kSpray = "[AnimaitonKeyed]DashUp", *kFists = "Stand/BigBullet",
                     *kSlash = "SlopeSlash/SlopeAttack", *kSlashFrom = "SlopeSlashStart",
                     *kSlashTo = "SlopeSlashEnd";
constexpr float kBulletRadius = 0.05f;
constexpr int kFistPoints = 7;

// Base class of the components on WanCai's parts that clips switch on. Each derived class creates its bullets
// in Start.
class WanCaiPart : public BossPart {
protected:
    float ToHero(Vec2 from) const { return Degree(HeroPlace() - from); }
};

// Shoots two streams of bullets from one point in opposite directions. The bullets slow down.
class Blades {
public:
    float Damp = 0.9f;  // in each fixed step the bullets' speed is multiplied by this

    void Make(const Monster& monster, int count) {
        _bullets = MakeBossPool<BulletManagerDamping>(monster, kBullet, count, kBulletRadius);
    }
    void Emit(Vec2 from, float turn) {
        constexpr float kSpeed = 5;
        _degree += turn;
        for (float degree : {_degree, _degree + 180}) {
            const auto bullet = static_cast<size_t>(_bullets->Next());
            _bullets->Position[bullet] = from;
            _bullets->damp[bullet] = Damp;
            _bullets->Velocity[bullet] = Rotate({1, 0}, degree) * kSpeed;
            _bullets->Degree[bullet] = degree;
        }
        PlayBulletSound(from);
    }

private:
    std::shared_ptr<BulletManagerDamping> _bullets;
    float _degree = 0;
};

// The first spell card: ten streams of bullets like the spokes of a wheel. One of them always points at the
// hero. The bullets get faster.
class WanCaiSpellCardEx_0 : public WanCaiPart {
public:
    void Start() override {
        _bullets = MakeBossPool<BulletHellManagerLinner>(*Monster, kBullet, 500, kBulletRadius);
    }
    void OnEnable() override { _speed = 1; }
    void FixedUpdate(float dt) override {
        constexpr int kSpokesAround = 10;
        constexpr float kSpokeAcceleration = 4;  // units per second squared
        const Object* gun = Monster->FindPart(kSpokesGun);
        const Vec2 from = gun ? gun->Position().XY() : Place();
        EmitRing(*_bullets, from, kSpokesAround, ToHero(from), _speed);
        _speed += kSpokeAcceleration * dt;
    }

private:
    std::shared_ptr<BulletHellManagerLinner> _bullets;
    float _speed = 1;
};

// The second spell card: two streams of bullets swing to and fro around WanCai like blades, and rings of slow
// bullets spread.
class WanCaiSpellCardEx_1 : public WanCaiPart {
public:
    void Start() override {
        _blades.Make(*Monster, 500);
        _rings = MakeBossPool<BulletHellManagerLinner>(*Monster, kCircleBullet, 200);
    }
    void OnEnable() override {
        if (Monster) {
            Monster->SetVelocity({});
        }
    }
    void OnDisable() override {
        if (Monster) {
            Monster->SetGravityScale(1);
        }
    }
    void FixedUpdate(float dt) override {
        constexpr float kMaxSwingAngle = 13;  // degrees per step
        constexpr int kBulletsPerRing = 30;
        _intervalCircleCounter -= dt;
        _blades.Emit(Place(), kMaxSwingAngle * static_cast<float>(std::sin(host::Time().Now)));
        if (_intervalCircleCounter < 0) {
            _intervalCircleCounter = 2 - Clamp01(Monster->SpellCardProgress);
            EmitRing(*_rings, Place(), kBulletsPerRing, ToHero(Place()) + 180, 0.3f);
        }
    }

private:
    Blades _blades;
    std::shared_ptr<BulletHellManagerLinner> _rings;
    float _intervalCircleCounter = 0;  // seconds until the next ring
};

// Shoots rings of five bullets while WanCai leaps up.
class WanCaiBulletDashUP : public WanCaiPart {
public:
    void Start() override {
        _bullets = MakeBossPool<BulletHellManagerLinner>(*Monster, kBullet, 100, kBulletRadius);
    }
    void FixedUpdate(float dt) override {
        constexpr float kShotInterval = 0.04f;
        _counter -= dt;
        if (_counter < 0) {
            _counter = kShotInterval;
            const Vec2 from = Monster->Animator->Owner().Position().XY();
            EmitRing(*_bullets, from, 5, ToHero(from), 2);
        }
    }

private:
    std::shared_ptr<BulletHellManagerLinner> _bullets;
    float _counter = 0;  // seconds until the next ring
};

// Shoots from seven points, one after the other. At each point bullets fly in seven directions.
class HokutoNoKen : public WanCaiPart {
public:
    void Start() override {
        _bullets = MakeBossPool<BulletHellManagerLinner>(*Monster, kBullet, 210, kBulletRadius);
    }
    void OnEnable() override {
        _positions.clear();
        for (const Object* point : Owner().Children()) {
            _positions.push_back(point->Position().XY());
        }
        _index = 0;
        _delay = 0.2f;
    }
    void FixedUpdate(float dt) override {
        constexpr float kDistanceBehind = 0.1f, kBulletAcceleration = 0.1f;
        _delay -= dt;
        const auto point = static_cast<size_t>(_index / kFistPoints);
        if (_delay > 0 || point >= _positions.size()) {
            return;
        }
        const float degree = 360.0f / kFistPoints * static_cast<float>(_index % kFistPoints);
        _bullets->Emit(_positions[point] - Rotate({1, 0}, degree) * kDistanceBehind, {},
                       Rotate({1, 0}, degree) * kBulletAcceleration, degree);
        ++_index;
    }

private:
    std::shared_ptr<BulletHellManagerLinner> _bullets;
    std::vector<Vec2> _positions;
    int _index = 0;
    float _delay = 0;  // seconds until the next point shoots
};

// A cut across the screen, which `SlopSlash` starts. In each step bullets appear at the next point of the
// cut, and drift to both sides. This continues even if the clip has already switched `SlopSlash` off.
class Zizarazova_SlopSlashEmitter : public WanCaiPart {
public:
    void Start() override {
        _bullets = MakeBossPool<BulletHellManagerLinner>(*Monster, kBullet, 500, kBulletRadius);
        _bullets->Rotating = Rotating::Fletching;
    }
    void Emit() {
        const Object *from = Monster->FindPart(kSlashFrom), *to = Monster->FindPart(kSlashTo);
        if (from && to) {
            _start = from->Position().XY();
            _end = to->Position().XY();
            _index = 0;
        }
    }
    void FixedUpdate(float) override {
        if (++_index >= kCount) {
            return;
        }
        const float part = static_cast<float>(_index) / kCount, turned = 360 * part;
        const float along = Degree(_end - _start);
        const Vec2 place = _start + (_end - _start) * part;
        for (float side : {-1.0f, 1.0f}) {
            const Vec2 pull = Rotate({1, 0}, along + side * turned);
            _bullets->Emit(place, Rotate({1, 0}, along + side * 90), pull * 0.3f);
            _bullets->Emit(place, {}, pull * 0.5f);
        }
    }

private:
    static constexpr int kCount = 30;

    std::shared_ptr<BulletHellManagerLinner> _bullets;
    Vec2 _start, _end;
    int _index = kCount;
};

class SlopSlash : public WanCaiPart {
public:
    void OnEnable() override {
        auto* emitter = Monster ? Monster->Animator->Owner().Get<Zizarazova_SlopSlashEmitter>() : nullptr;
        if (emitter) {
            emitter->Emit();
        }
    }
};

// --- Methods that WanCai's clips call by name ---

// WanCai hangs over the hero, and blades of bullets turn around WanCai.
class WangCaiEx_TelportUpBullets : public WanCaiPart {
public:
    void Fields(FieldList& fields) override {
        fields.Method("TelportToHeroTop", &WangCaiEx_TelportUpBullets::TelportToHeroTop)
            .Method("BulletCircleBlade", &WangCaiEx_TelportUpBullets::BulletCircleBlade)
            .Method("BulletCircleBlade_Stop", &WangCaiEx_TelportUpBullets::BulletCircleBladeStop)
            .Method("TelportAway", &WangCaiEx_TelportUpBullets::TelportAway);
    }
    void Start() override { _blades.Make(*Monster, 100); }
    void FixedUpdate(float dt) override {
        constexpr float kTurnStep = 10, kDampingLoss = 0.12f;
        if (_hangs && !Monster->Graph->IsActive(Monster->FindClip("CustomActions_1"), 0)) {
            // usually a clip calls this at its end, but another clip has replaced that clip
            BulletCircleBladeStop();
        }
        if (_shoots) {
            _blades.Emit(Monster->Animator->Owner().Position().XY(), kTurnStep);
            _blades.Damp -= kDampingLoss * dt;
        }
    }
    void TelportToHeroTop() {
        Monster->Teleport(0, 1.3f);
        Monster->SetVelocity({});
        Monster->SetGravityScale(0);
        _hangs = true;
    }
    void BulletCircleBlade() {
        _blades.Damp = 0.93f;
        _shoots = true;
    }
    void BulletCircleBladeStop() {
        _hangs = _shoots = false;
        Monster->SetGravityScale(1);
    }
    void TelportAway() { Monster->Teleport(-0.6f, 0.4f); }

private:
    Blades _blades;
    bool _hangs = false, _shoots = false;
};

// Puts WanCai beside the hero, alternately to the hero's right and left.
class SpellCard_1_TelportAnimationEvent : public WanCaiPart {
public:
    void Fields(FieldList& fields) override {
        fields.Method("SpellCard_1_Telport", &SpellCard_1_TelportAnimationEvent::Telport);
    }
    void Telport() {
        _right = !_right;
        Monster->SetWorldPosition(HeroPlace() + Vec2{_right ? 0.8f : -0.8f, 0.2f});
        Monster->FaceToTarget(0);
    }

private:
    bool _right = false;
};

// WanCai's ghost runs past the hero three times. The bullets that the ghost drops fly off in a spiral.
class WanCai_Telport_DashWave : public WanCaiPart {
public:
    void Fields(FieldList& fields) override {
        fields.Method("CustomAction2_DashStart", &WanCai_Telport_DashWave::Reset);
    }
    void Start() override {
        _ghost = Copy(*Monster->FindInPrefab(kGhost));
        _bullets = MakeBossPool<BulletHellManagerLinner>(*Monster, kBullet, 500, kBulletRadius);
    }
    void OnDestroy() override { Destroy(_ghost.Get()); }
    void Reset() {
        _step = 0;
        _counter = 0;
        StandAside(RandomRange(0, 2) == 0, 0);
        _ghost->SetActive(true);
    }
    void Update(float dt) override {
        constexpr struct {
            // when this run ends, in seconds; how far above the hero the next run is, in units
            float Until, Above;
        } kWays[kRunCount] = {{2, 1}, {4, 0.32f}, {8, 0}};
        if (_step >= kRunCount) {
            return;
        }
        if (Monster->SpellCard || Monster->IsDead()) {  // the ghost doesn't come during a spell card
            _step = kRunCount;
            _ghost->SetActive(false);
            return;
        }
        _ghost->SetPosition(_ghost->Position() + Vec3{_right ? kSpeed : -kSpeed, 0, 0} * dt);
        _counter += dt;
        if (_counter > kWays[_step].Until) {
            if (++_step == kRunCount) {
                _ghost->SetActive(false);
                return;
            }
            StandAside(!_right, kWays[_step - 1].Above);
        }
    }
    // This runs in fixed steps, so that the number of bullets doesn't depend on the frame rate.
    void FixedUpdate(float) override {
        constexpr float kTurnStep = 10, kBulletAcceleration = 0.5f;  // degrees; units per second squared
        if (_step < kRunCount) {
            _degree += kTurnStep;
            _bullets->Emit(_ghost->Position().XY(), {}, Rotate({1, 0}, _degree) * kBulletAcceleration,
                           _degree);
        }
    }

private:
    static constexpr size_t kRunCount = 3;
    static constexpr float kSpeed = 4;

    void StandAside(bool right, float above) {
        constexpr float kSideOffset = 4;
        _right = right;
        const Vec2 place = HeroPlace() + Vec2{right ? -kSideOffset : kSideOffset, above};
        _ghost->SetPosition({place.x, place.y, 0});
        _ghost->SetLocalScale({right ? -1.0f : 1.0f, 1, 1});
    }

    Ref<Object> _ghost;
    std::shared_ptr<BulletHellManagerLinner> _bullets;
    size_t _step = kRunCount;  // kRunCount: no run is in progress, and the ghost is hidden
    float _counter = 0;        // seconds since the ghost appeared
    float _degree = 0;
    bool _right = false;
};

}  // namespace

void WanCaiParts::Initialize(Monster& monster) {
    AddPart<WanCaiBulletDashUP>(monster, kSpray);
    AddPart<HokutoNoKen>(monster, kFists);
    AddPart<Zizarazova_SlopSlashEmitter>(monster, {});
    AddPart<SlopSlash>(monster, kSlash);
    AddPart<WanCaiSpellCardEx_0>(monster, kSpokes);
    AddPart<WanCaiSpellCardEx_1>(monster, kBlades);
    AddPart<SpellCard_1_TelportAnimationEvent>(monster, {});
    AddPart<WangCaiEx_TelportUpBullets>(monster, {});
    AddPart<WanCai_Telport_DashWave>(monster, {});
}

void WanCaiParts::AddNeeds(MonsterNeeds& needs) const {
    for (const char* clip : {"Telport", "CustomActions_1", "CustomActions_2"}) {
        needs.AddClip(clip);
    }
    AddMuzzles(needs, {{"Dash_1", kSpray},
                       {"SpellCard_0", kSpokes},
                       {"SpellCard_Slash_Start", kSlash},
                       {"SpellCard_Slash_Loop", kBlades},
                       {"SpellCard_Slash_End", kFists}});
    for (const char* place : {kSpokesGun, kSlashFrom, kSlashTo}) {
        needs.Add(BodyUse::Limb, place);
    }
    for (int i = 0; i < kFistPoints; ++i) {
        needs.Add(BodyUse::Limb, std::string(kFists) + "/Point" + std::to_string(i));
    }
    for (const char* bullet : {kBullet, kCircleBullet, kGhost}) {
        needs.Add(BodyUse::Bullet, bullet);
    }
}

}  // namespace pellorin
