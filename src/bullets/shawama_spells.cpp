#include "bullets/shawama_spells.h"

#include "bullets/boss_parts.h"
#include "bullets/bullet_motion.h"
#include "components/game/voice.h"
#include "framework/collections.h"
#include "framework/geometry.h"
#include "hero/animation_graph.h"
#include "host/base/random.h"
#include "host/drawing/sprite.h"
#include "monsters/monster.h"
#include "monsters/monster_actions.h"
#include "monsters/targets.h"
#include "ui/chapter/flies_at_lid.h"

namespace pellorin {
namespace {

constexpr float kNoiseSpeed = 0.8f;  // speed of sparks in units per second

Vec2 AnyWay() {
    return RandomInDisc().Normalized();
}

// --- Numbered shots ---

class ShawamaCastEmitter : public IBulletEmitter {
public:
    explicit ShawamaCastEmitter(std::shared_ptr<BulletHellManager> pool)
        : _pool(std::move(pool)), _fan(_pool) {
        _fan.Speed = 2;
    }

    void Emit(Vec2 position, bool faceToRight) override {
        constexpr int kSparks = 3;
        _fan.Emit(position, faceToRight);
        for (int i = 0; i < kSparks; ++i) {
            _pool->Emit(position, AnyWay() * kNoiseSpeed);
        }
    }

private:
    std::shared_ptr<BulletHellManager> _pool;
    OddRoatingEmiiter _fan;
};

// --- Parts that a clip switches on. They make their bullets at their first step. ---

constexpr int kBullets = 500;

class SpittingPart : public BossPart {
protected:
    std::shared_ptr<BulletHellManager> Blobs() const {
        return GetBulletHellSystemCache(ShawamaSpittDataCast().CreateNewBulletHell(), *Monster, 1, kBullets);
    }

    // Throws three blobs that land `ahead` units in front of Shawama. He hangs from above, so the blobs aim
    // at the ground below him.
    void Lob(ParabolaEmiter& gun, float ahead, float upForce) const {
        constexpr int kLobCount = 3;
        constexpr float kTargetSpread = 0.3f, kMaxExtraForce = 0.5f;
        const Vec2 place = Monster->WorldPosition(), ground = GroundBelow(place).value_or(place);
        const Vec2 target = ground + Vec2{Monster->FaceToRight() ? ahead : -ahead, 0};
        for (int i = 0; i < kLobCount; ++i) {
            gun.Emit(Place(), target + RandomInDisc() * kTargetSpread,
                     upForce + RandomRange(0.0f, kMaxExtraForce));
        }
    }

    void TurnToHero() const {
        if (Monster && Monster->IsValid()) {
            Monster->FaceToTarget(0);
        }
    }
};

// Spits a row of blobs. Each lands farther away from Shawama than the one before.
class MassSpit : public SpittingPart {
public:
    void Start() override { _spit = std::make_unique<ParabolaEmiter>(Blobs()); }
    void OnEnable() override {
        _counter = 0;
        Voice(Monster->Asset.ID, "Shoot_1", Place());
    }
    void Update(float dt) override {
        // units to the first blob; units per second by which the distance grows
        constexpr float kStartDistance = 1, kRunSpeed = 4.6f;
        _counter += dt;
        Lob(*_spit, kStartDistance + kRunSpeed * _counter, _counter + 1);
    }

private:
    std::unique_ptr<ParabolaEmiter> _spit;
    float _counter = 0;
};

// Shoots a spiral of bullets that gets denser and faster for ten seconds, with more and more sparks.
class ShawamaSpell_0 : public SpittingPart {
public:
    void Start() override {
        _bullets =
            GetBulletHellSystemCache(ShawamaShootDataCast().CreateNewBulletHell(), *Monster, 0, kBullets);
    }
    void OnEnable() override { _counter = 0; }

    void FixedUpdate(float dt) override {
        constexpr float kGrowTime = 10;  // seconds until the spiral has its full density and speed
        _counter += dt;
        _noiseCounter -= dt;
        _mainIntersection -= dt;
        const float grown = Clamp01(_counter / kGrowTime);
        if (_mainIntersection < 0) {
            _mainIntersection = 0.2f - 0.2f * grown;
            EmitSpiral(60 - 30 * grown, 0.7f + 1.3f * grown);
        }
        if (_noiseCounter < 0) {
            _noiseCounter = 0.1f - 0.08f * grown;
            _bullets->Emit(Place(), AnyWay() * kNoiseSpeed);
        }
    }

private:
    void EmitSpiral(float around, float speed) {
        if (static_cast<float>(_loopIndex) >= around) {
            _loopIndex = 0;
        }
        const float step = (Monster->FaceToRight() ? 360.0f : -360.0f) / around;
        const float aim = Degree(HeroPlace() - Place());
        _bullets->Emit(Place(), Rotate({speed, 0}, aim + step * static_cast<float>(_loopIndex++)));
    }

    std::shared_ptr<BulletHellManager> _bullets;
    // seconds since the start, until the next spark, until the next bullet
    float _counter = 0, _noiseCounter = 0, _mainIntersection = 0;
    int _loopIndex = 0;
};

// Throws blobs near and far in turn. Now and then Shawama also calls a small monster and sprays drops.
class ShawamaSpell_1 : public SpittingPart {
public:
    void Start() override {
        _spit = std::make_unique<ParabolaEmiter>(Blobs());
        _randomEmitter = std::make_unique<RandomEmitter>(Blobs());
    }
    void OnEnable() override { _counter = 0; }
    void OnDisable() override { TurnToHero(); }

    void Update(float dt) override {
        constexpr float kGrowTime = 10;  // seconds until the attack has its full strength
        _counter += dt;
        _counterSpawning -= dt;
        const float grown = Clamp01(_counter / kGrowTime);
        // The blobs land near and far in turn, slowly at first, and then faster.
        const float sways = grown * grown * (2 - grown);
        const float swing = 0.5f + 0.5f * std::sin(6 * kPi * sways);
        Lob(*_spit, 1 + 3 * swing, swing + 1);
        if (_counterSpawning < 0) {
            _counterSpawning = 1 - 0.8f * grown;
            SpawnSome();
            Spray();
        }
    }

private:
    void SpawnSome() {
        std::vector<Spawn*> spawns;
        for (const auto& action : Monster->AllActions) {
            if (auto* spawn = dynamic_cast<Spawn*>(action.get())) {
                spawns.push_back(spawn);
            }
        }
        if (!spawns.empty()) {
            spawns[static_cast<size_t>(RandomRange(0, CountOf(spawns)))]->DoSpawn();
        }
    }
    void Spray() {
        constexpr int kDropCount = 20;
        for (int i = 0; i < kDropCount; ++i) {
            _randomEmitter->Speed = RandomRange(1.0f, 5.0f);
            _randomEmitter->Emit(Place());
        }
    }

    std::unique_ptr<ParabolaEmiter> _spit;
    std::unique_ptr<RandomEmitter> _randomEmitter;
    // In seconds. `_counter`: since the attack began. `_counterSpawning`: until the next small monster is
    // called and the next drops are sprayed.
    float _counter = 0, _counterSpawning = 0;
};

// Throws a volley at the place where the hero was at the end of the last volley. The first call throws
// nothing, because there is no such place yet and Start hasn't created the guns.
class ShawamaSpell_2 : public SpittingPart {
public:
    void Start() override {
        _parabolaEmitter = std::make_unique<ParabolaEmiter>(Blobs());
        _randomEmitter = std::make_unique<RandomEmitter>(Blobs());
    }
    void OnEnable() override {
        constexpr int kShots = 30;
        constexpr float kTargetSpread = 0.3f;
        for (int i = 0; _parabolaEmitter && i < kShots; ++i) {
            _parabolaEmitter->Emit(Place(), _target + RandomInDisc() * kTargetSpread,
                                   RandomRange(4.0f, 5.0f));
            _randomEmitter->Speed = RandomRange(2.0f, 4.0f);
            _randomEmitter->Emit(Place());
        }
        if (_parabolaEmitter) {
            for (const float aside : {-0.3f, 0.0f, 0.3f}) {
                FliesAtLid::Backfire(_target, Place() + Vec2{aside, 0}, nullptr);
            }
        }
    }
    void OnDisable() override {
        TurnToHero();
        _target = HeroPlace();
    }
    Vec2 Target() const { return _target; }

private:
    std::unique_ptr<ParabolaEmiter> _parabolaEmitter;
    std::unique_ptr<RandomEmitter> _randomEmitter;
    Vec2 _target;
};

// Marks the ground where the volley of ShawamaSpell_2 will land.
class VolleyMark : public Component {
public:
    Ref<ShawamaSpell_2> Volley;

    void OnEnable() override {
        const Vec2 target = Volley ? Volley->Target() : Vec2{};
        _place = GroundBelow(target).value_or(target);
    }
    void LateUpdate(float) override { Owner().SetPosition({_place.x, _place.y, 0}); }

private:
    Vec2 _place;
};

constexpr const char *kMassSpit = "[keyed]MassSpit", *kSpiral = "[SpellCard0]", *kLobs = "[SpellCard1]",
                     *kVolley = "[SpellCard3]", *kMark = "VolleyMark";
constexpr const char *kWaitClip = "WaitsAtRail", *kDropClip = "DropsFromRail";

// The rail on which Shawama hangs. Rock hides the rail, and hides Shawama, too, until he has come down.
class Rail : public Component {
public:
    static constexpr int kOrderInRock = -11;

    Ref<Monster> Hangs;

    void Start() override {
        Object& pose = *Hangs->FindPart("MainSprite/Look/Stage/Pose");
        _drive = *pose.Find("Drive");
        _figure = *pose.Get<host::SortingGroup>();
        _usual = _figure->Order;
    }
    void Update(float) override {
        if (!Hangs) {
            return;  // the `Monster` was destroyed, but its figure with this rail still exists
        }
        Owner().SetPosition(_drive->Position());
        Owner().Get<host::Sprite>()->SetEnabled(!Hangs->IsDead());
        const Clip* clip = Hangs->Graph->Playable().Current(0).Played();
        const bool comes = clip && (clip->Name() == kWaitClip || clip->Name() == kDropClip);
        _figure->Order = comes ? kOrderInRock : _usual;
    }

private:
    Ref<Object> _drive;
    Ref<host::SortingGroup> _figure;
    int _usual = 0;
};

void SetReady(const Monster& monster, bool ready) {
    for (const auto& action : monster.AllActions) {
        action->InState = ready;
    }
}

}  // namespace

std::shared_ptr<BulletHellManager> ShawamaShootDataCast::CreateNewBulletHell() const {
    return std::make_shared<BulletHellManagerLinner>();
}

std::shared_ptr<IBulletEmitter> ShawamaShootDataCast::GetEmitter(std::shared_ptr<BulletHellManager> pool,
                                                                 Monster&) const {
    return std::make_shared<ShawamaCastEmitter>(std::move(pool));
}

std::shared_ptr<BulletHellManager> ShawamaSpittDataCast::CreateNewBulletHell() const {
    auto falling = std::make_shared<GravityBulletHellManager>();
    falling->Rotating = Rotating::Fletching;
    return falling;
}

std::shared_ptr<IBulletEmitter> ShawamaSpittDataCast::GetEmitter(std::shared_ptr<BulletHellManager> pool,
                                                                 Monster&) const {
    return std::make_shared<ParabolaEmiter>(std::move(pool));
}

void ShawamaParts::Initialize(Monster& monster) {
    AddPart<MassSpit>(monster, kMassSpit);
    AddPart<ShawamaSpell_0>(monster, kSpiral);
    AddPart<ShawamaSpell_1>(monster, kLobs);
    auto* volley = AddPart<ShawamaSpell_2>(monster, kVolley);
    if (Object* mark = monster.FindPart(kMark); mark && volley) {
        mark->GetOrAdd<VolleyMark>().Volley = *volley;
    }
    Object& rail = host::CreateObject("Rail", monster.FindPart("MainSprite")->Parent());
    rail.SetLocalAngles({0, 0, 180});
    auto& rod = rail.Add<host::Sprite>();
    rod.Show("boss/shawama/spit");
    rod.Order = Rail::kOrderInRock;
    rail.Add<Rail>().Hangs = monster;
    Revive(monster);
}

void ShawamaParts::Revive(Monster& monster) {
    _isUp = true;
    _calm = kCalmTime;
    monster.Play(monster.FindClip(kWaitClip));
    SetReady(monster, false);
}

// Shawama waits on his rail until the hero is in the pit. Then he drops, and doesn't attack for a moment.
void ShawamaParts::Arrive(Monster& monster, float dt) {
    constexpr float kPitHalfWidth = 3.6f;  // units
    if (_isUp && std::abs(HeroPlace().x - monster.WorldPosition().x) < kPitHalfWidth) {
        _isUp = false;
        monster.PlayOnce(monster.FindClip(kDropClip));
    }
    _calm -= _isUp ? 0 : dt;
    SetReady(monster, _calm <= 0);
}

void ShawamaParts::Update(Monster& monster, float dt) {
    constexpr float kMinTurnDistance = 0.2f;
    if (_calm > 0) {
        Arrive(monster, dt);
    }
    if (!monster.SpellCard && !monster.IsDead() && monster.CanAct()) {
        monster.FaceToTarget(kMinTurnDistance);
    }
}

void ShawamaParts::AddNeeds(MonsterNeeds& needs) const {
    AddMuzzles(
        needs,
        {{"Shoot_2", kMassSpit}, {"SpellCard_0", kSpiral}, {"SpellCard_1", kLobs}, {"SpellCard_3", kVolley}});
    needs.Add(BodyUse::Range, "Shoot_2_Range");
    needs.AddClip(kWaitClip);
    needs.AddClip(kDropClip);
}

}  // namespace pellorin
