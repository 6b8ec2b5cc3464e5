/*
 * Makes the attacks of a boss: two numbered shots, and components on parts of his figure.
 * VineGolemParts::Initialize attaches the components, and AddNeeds names places, bullets and
 * effects that they use. Each component makes its pools in Start and then runs Begin, which later
 * enablings run again; longer attacks go on in Update or FixedUpdate. SpikeTrack serves both the
 * second shot and the second spell card. Difficulty, SpellCardProgress and SpellSteps3::Index
 * control the amounts, and the spell cards put their pools into Monster->SpellBulletHells.
 */
#include "bullets/vine_golem_spells.h"

#include "bullets/boss_parts.h"
#include "bullets/boss_phases.h"
#include "bullets/boss_pools.h"
#include "bullets/bullet_motion.h"
#include "components/game/sfx.h"
#include "framework/geometry.h"
#include "framework/layers.h"
#include "host/base/random.h"
#include "host/physics/physics.h"
#include "monsters/monster.h"
#include "monsters/targets.h"
#include "scene/battle_area.h"
#include "scene/fight_difficulty.h"

namespace pellorin {
namespace {

constexpr const char *kRock = "Shoot_0_Bullet", *kTinyRock = "BulletTinyRock", *kPebble = "BasicBullet",
                     *kRockEnd = "Shoot_0_BulletEndFx", *kSpike = "VineSpike";
constexpr const char *kSmash = "SpellCard_0_GunPoint", *kTracks = "[SpellCard_1]", *kBurst = "[SpellCard_2]";
constexpr int kMaxRockEndFx = 5;
constexpr float kPebbleSpeed = 0.5f;  // units per second
// From index 4 on, SmashRocks and BulletWave throw nothing even while switched on.
constexpr int kLastThrowingStep = 3;

// The end effect is set only if `bursts` is true and the prefab has kRockEnd; otherwise the pool
// stays as MakeBossPool returned it.
template <class Pool>
std::shared_ptr<Pool> MakePool(const Monster& monster, const char* bullet, int count, bool bursts) {
    auto pool = MakeBossPool<Pool>(monster, bullet, count);
    if (Object* end = bursts ? monster.FindInPrefab(kRockEnd) : nullptr) {
        pool->FxBulletEnd = std::make_shared<FxObsolete>(*end, kMaxRockEndFx, false, false, true);
    }
    return pool;
}

// Throws one rock at the hero, and `small` further rocks in random directions.
void ThrowRocks(GravityBulletHellManager& rocks, Vec2 from, int small) {
    constexpr float kUpForce = 7, kMaxSpin = 5;
    const Vec2 hero = HeroPlace();
    rocks.Emit(from, CalculateInitialVelocity({from.x, from.y, 0}, {hero.x, hero.y, 0}, kUpForce).XY(), {}, 0,
               RandomRange(-kMaxSpin, kMaxSpin));
    // The upward speed is at least 4, so these rocks rise first, to either side.
    for (int i = 0; i < small; ++i) {
        rocks.EmitAs(rocks.NextUnActive(), from, {RandomRange(-1.5f, 1.5f), RandomRange(4.0f, 6.0f)}, {}, 0,
                     RandomRange(-kMaxSpin, kMaxSpin));
    }
}

// --- Spikes that run along the ground ---

class SpikeTrack {
public:
    float Speed = 0.2f;  // distance between two spikes, in units
    int Life = 0;        // number of spikes that are still to come

    explicit SpikeTrack(const Monster& monster)
        : _spikes(*monster.FindInPrefab(kSpike), kSpikes, false),
          _bursts(*monster.FindInPrefab(kRockEnd), kMaxRockEndFx, false, false, true),
          _sound(SoundOf(monster)) {
        constexpr int kDamage = 3;
        _spikes.AttackData = std::make_shared<AttackData2>(kDamage);
    }

    void Begin(Vec2 from, bool toRight) {
        // Without ground below, the track takes the height of `from`. Update changes only x, so
        // this height holds for the whole run.
        _position = GroundBelow(from).value_or(from);
        _direction = toRight ? 1.0f : -1.0f;
    }

    // Launches at most one spike per call, even after a long frame. The counter also runs down
    // while the track rests, so the next run starts without delay.
    void Update(float dt) {
        constexpr float kSpikeInterval = 0.08f;  // seconds
        _counter -= dt;
        // Negative Life means that the track rests. At 0 one spike still comes and brings Life to
        // -1.
        if (Life < 0 || _counter >= 0) {
            return;
        }
        _counter = kSpikeInterval;
        if (_position.x < BattleArea::DownLeft.x) {
            _direction = 1;
        } else if (_position.x > BattleArea::UpRight.x) {
            _direction = -1;
        }
        // The ray runs 0.2 above the track, clear of the ground itself, and reaches as far as the
        // next step.
        if (CastRay(_position + kAboveGround, {_direction, 0}, Speed, GroundFilter)) {
            _direction = -_direction;  // a wall is ahead, so the track turns round
        }
        // The step comes before the launch: from x = 2 to the right with Speed 0.2, the first
        // spike stands at 2.2.
        _position.x += Speed * _direction;
        _spikes.Launch(_position);
        _bursts.Launch(_position);  // shows earth that bursts out of the ground
        Sfx::PlayOneShot(_sound, _position);
        --Life;
    }

private:
    static constexpr int kSpikes = 10;
    static constexpr Vec2 kAboveGround{0, 0.2f};
    static std::string SoundOf(const Monster& monster) {
        return "event:/" + monster.Asset.ID + "/Spell_1_TrackSpike";
    }

    Fx _spikes;
    FxObsolete _bursts;
    std::string _sound;
    Vec2 _position;
    float _direction = 1, _counter = 0;
};

// --- Numbered shots ---

// Starts a track of spikes each time that the golem shoots. The track grows while the golem is updated, and
// ends when the golem dies.
class TrackEmitter : public IBulletEmitter, public IMonsterUpdater {
public:
    // A new SpikeTrack has Life 0, which would still launch a spike, so -1 keeps it at rest until
    // Emit.
    explicit TrackEmitter(const Monster& monster) : _track(monster) { _track.Life = -1; }

    // An emitter has one track, so a shot during a run moves that run to the new place and refills
    // its Life.
    void Emit(Vec2 position, bool faceToRight) override {
        constexpr int kSpikes = 50;
        _track.Begin(position, faceToRight);
        _track.Life = kSpikes;
    }
    void Update(float dt) override { _track.Update(dt); }
    void Die() override { _track.Life = -1; }

private:
    SpikeTrack _track;
};

// --- Parts that a clip switches on. They make their bullets at their first step. ---

class GolemPart : public BossPart {
public:
    void Start() override {
        MakeBullets();
        Begin();
    }
    // Before Start the pools don't exist yet, so Begin is left to Start. Without the test of _made
    // it would use empty pointers.
    void OnEnable() override {
        if (Monster && _made) {
            Begin();
        }
    }

protected:
    // Overrides must call this one; otherwise _made stays false and later enablings don't reach
    // Begin.
    virtual void MakeBullets() { _made = true; }
    virtual void Begin() = 0;

    float Progress() const { return Clamp01(Monster->SpellCardProgress); }
    void Play(const char* sound) const {
        Sfx::PlayOneShot("event:/" + Monster->Asset.ID + "/" + sound, Place());
    }

private:
    bool _made = false;
};

// A blow of the golem that makes rocks fly off.
class SmashRocks : public GolemPart {
protected:
    void MakeBullets() override {
        GolemPart::MakeBullets();
        _rocks = MakePool<GravityBulletHellManager>(*Monster, kRock, 10, true);
    }
    void Begin() override {
        if (SpellSteps3::Index <= kLastThrowingStep) {
            // At difficulty 2 this gives 2 * 2 + 2 = 6 random rocks beside the aimed one.
            ThrowRocks(*_rocks, Place(), 2 * FightDifficulty() + 2);
        }
    }

private:
    std::shared_ptr<GravityBulletHellManager> _rocks;
};

// A blow of the golem that makes pebbles fly off in all directions.
class TinyRocks : public GolemPart {
protected:
    void MakeBullets() override {
        GolemPart::MakeBullets();
        _rocks = MakePool<BulletHellManagerLinner>(*Monster, kTinyRock, 100, true);
    }
    void Begin() override {
        EmitRing(*_rocks, Place(), FightDifficulty() >= 3 ? 50 : 30, 0, kPebbleSpeed, 1);
    }

private:
    std::shared_ptr<BulletHellManagerLinner> _rocks;
};

// Leaves a trail of bullets that spread like the petals of a flower.
class BulletWave : public GolemPart {
public:
    // Each fixed step makes one bullet that starts at rest and is pushed in its own direction.
    // Steps of 30 degrees give twelve directions: 30, 60 and so on to 330, then 0.
    void FixedUpdate(float) override {
        constexpr float kTurnStep = 30, kBulletAcceleration = 0.1f;  // degrees; units per second squared
        if (SpellSteps3::Index <= kLastThrowingStep) {
            _degree = std::fmod(_degree + kTurnStep, 360.0f);
            _bullets->Emit(Place(), {}, Rotate({1, 0}, _degree) * kBulletAcceleration, 0,
                           kTurnStep + RandomValue());
        }
    }

protected:
    void MakeBullets() override {
        GolemPart::MakeBullets();
        _bullets = MakePool<BulletHellManagerLinner>(*Monster, kPebble, 50, false);
    }
    // Nothing is reset, so _degree goes on from where the last enabling left it.
    void Begin() override {}

private:
    std::shared_ptr<BulletHellManagerLinner> _bullets;
    float _degree = 0;
};

// The first spell card: one rock flies at the hero, other rocks fly in random directions. Pebbles fly off in
// a ring with a gap towards the hero.
class VineGolemSpellCard_Smash : public GolemPart {
public:
    void OnDisable() override {
        if (Monster && Monster->IsValid()) {
            Monster->FaceToTarget(0);
        }
    }

protected:
    void MakeBullets() override {
        GolemPart::MakeBullets();
        _rocks = MakePool<GravityBulletHellManager>(*Monster, kRock, 30, true);
        _rocks->Radius = 0.1f;
        _pebbles = MakePool<BulletHellManagerLinner>(*Monster, kTinyRock, 1000, false);
    }
    void Begin() override {
        constexpr int kSmashesPerSeries = 5;
        constexpr int kMinPebbles = 20;
        // The other two spell cards write the same list, so each blow puts this card's pools back
        // in.
        Monster->SpellBulletHells = {_rocks, _pebbles};
        // _index runs from 0 to 4, so the blows of a series throw 2, 4, 6, 8 and 10 random rocks.
        ThrowRocks(*_rocks, Place(), 2 * _index + 2);
        const int count = _index * FightDifficulty() + kMinPebbles;
        // Pebbles fly 360 / count degrees apart, so a shift of 180 / count puts the hero in the
        // middle of a gap. With 20 pebbles, the gap is 18 degrees and the shift 9.
        EmitRing(*_pebbles, Place(), count,
                 Degree(HeroPlace() - Place()) + 180.0f / static_cast<float>(count), kPebbleSpeed, 5);
        _index = (_index + 1) % kSmashesPerSeries;
        Play("VineGolemSpellCard_Smash");
    }

private:
    std::shared_ptr<GravityBulletHellManager> _rocks;
    std::shared_ptr<BulletHellManagerLinner> _pebbles;
    int _index = 0;
};

// The second spell card: two tracks of spikes that cross the room, and stones that rise like bubbles.
class VineGolemSpellCard_VineSpikeTrack : public GolemPart {
public:
    void Update(float dt) override {
        constexpr int kEndless = 300;
        constexpr float kTrackAcceleration = 0.01f;
        for (SpikeTrack* track : {_tracks[0].get(), _tracks[1].get()}) {
            // Refilled before each update, so these tracks never run out; they grow only while
            // this Update is called.
            track->Life = kEndless;
            track->Update(dt);
        }
        // Only the first track's spacing grows, by 0.1 units in ten seconds, until Begin sets it
        // anew.
        _tracks[0]->Speed += kTrackAcceleration * dt;
        _noiseBulletCounter -= dt;
        if (_noiseBulletCounter < 0) {
            // The pause shrinks with progress, from 2 to 0.5 seconds at difficulty 3 and above,
            // and from 3 to 1 below that.
            _noiseBulletCounter = FightDifficulty() >= 3 ? 2 - 1.5f * Progress() : 3 - 2 * Progress();
            EmitNoise();
        }
    }

protected:
    void MakeBullets() override {
        GolemPart::MakeBullets();
        for (auto& track : _tracks) {
            track = std::make_unique<SpikeTrack>(*Monster);
        }
        _rocks = MakePool<GravityBulletHellManager>(*Monster, kTinyRock, 200, false);
        _rocks->Gravity = -0.98f;
        Monster->SpellBulletHells = {_rocks};
    }
    void Begin() override {
        Monster->FaceToTarget(0);
        _noiseBulletCounter = 0;
        // Both tracks start at the same place; the first runs to the right and the second to the
        // left.
        for (size_t i = 0; i < _tracks.size(); ++i) {
            _tracks[i]->Begin(Place(), i == 0);
            _tracks[i]->Speed = 0.1f + 0.05f * Progress();
        }
    }

private:
    void EmitNoise() {
        // Rounded up: 5 stones at the start, 8 halfway (from 7.5) and 10 at the end.
        const int count = static_cast<int>(std::ceil(5 + 5 * Progress()));
        const Vec2 from = Monster->Animator->Owner().Position().XY();
        for (int i = 0; i < count; ++i) {
            _rocks->Emit(from, {RandomRange(-0.5f, 0.5f), 2 + RandomRange(0.0f, 0.2f)}, {}, 0,
                         RandomRange(-1.0f, 1.0f));
        }
        Play("Spell_1_NoizeBulletEmiiter");
    }

    std::array<std::unique_ptr<SpikeTrack>, 2> _tracks;
    std::shared_ptr<GravityBulletHellManager> _rocks;
    float _noiseBulletCounter = 0;  // seconds until the next stones
};

// The third spell card: bullets fly out of a ring of points around the golem, wobble and get faster. Circles
// of stones appear, too.
class VineGolemSpellCard_Burst : public GolemPart {
public:
    void FixedUpdate(float dt) override {
        _intervalCounter -= dt;
        _rockIntervalCounter -= dt;
        // Begin doesn't reset _time, so the turning centre in EmitJets goes on from its last
        // angle.
        _time += dt;
        if (_time > 2) {
            _radius = std::min(_radius + 0.01f * dt, 0.04f);
        }
        if (_intervalCounter < 0) {
            _intervalCounter = 0.03f;
            // The speed rises only when a shot is due. With a dt of 0.02, every second step shoots
            // and adds 0.024.
            _speed = std::min(_speed + 1.2f * dt, 1.5f);
            EmitJets();
        }
        if (_rockIntervalCounter < 0) {
            _rockIntervalCounter = 2 - Progress();
            EmitRocks();
        }
    }

protected:
    void MakeBullets() override {
        GolemPart::MakeBullets();
        _bullets = MakePool<BulletHellManagerLinner>(*Monster, kPebble, 2000, false);
        _rocks = MakePool<BulletHellManagerLinner>(*Monster, kTinyRock, 100, true);
        Monster->SpellBulletHells = {_bullets, _rocks};
    }
    void Begin() override {
        // A higher level starts slower: 0.5 at level 0, 0.255 at level 0.5 and 0.01 at level 1.
        _speed = 0.5f - 0.49f * Clamp01(Level());
        _radius = 0;
        _rockIntervalCounter = 2;
        Monster->FaceToTarget(0);
    }

private:
    // Progress adds up to 0.5, and each difficulty step above 2 adds 0.5. The sum can pass 1, or
    // be negative below difficulty 2, so both callers clamp it.
    float Level() const { return 0.5f * Progress() + 0.5f * static_cast<float>(FightDifficulty() - 2); }
    void EmitJets() {
        Play("Spell_2_Burst");
        // The centre circles once per second around this part. Bullets fly away from it through
        // their muzzle, so its shift sways their direction; at radius 0 they fly straight
        // outwards.
        const Vec2 center = Place() + Rotate({1, 0}, 360 * _time) * _radius;
        for (const Object* muzzle : Owner().Children()) {
            const Vec2 from = muzzle->Position().XY();
            _bullets->EmitAs(_bullets->NextUnActive(), from, (from - center).Normalized() * _speed);
        }
    }
    void EmitRocks() {
        constexpr float kSpeed = 0.5f;
        Play("Spell_2_SFXRockEmit");
        const float count = 30 + 20 * Clamp01(Level());
        const auto muzzles = Owner().Children();
        // The directions are spread evenly, 9 degrees apart for 40 stones, though each stone
        // starts at a random muzzle. There must be at least one.
        for (float i = 0; i < count; ++i) {
            const auto muzzle = static_cast<size_t>(RandomRange(0, static_cast<int>(muzzles.size())));
            _rocks->Emit(muzzles[muzzle]->Position().XY(), Rotate({1, 0}, 360 * i / count) * kSpeed, {}, 0,
                         RandomRange(-1.0f, 1.0f));
        }
    }

    std::shared_ptr<BulletHellManagerLinner> _bullets, _rocks;
    // seconds until the next shot, until the next circle of stones, and since the start
    float _intervalCounter = 0, _rockIntervalCounter = 0, _time = 0;
    float _speed = 0, _radius = 0;
};

}  // namespace

std::shared_ptr<BulletHellManager> VineGolemShoot0::CreateNewBulletHell() const {
    auto falling = std::make_shared<GravityBulletHellManager>();
    falling->Rotating = Rotating::Constant;
    return falling;
}

std::shared_ptr<IBulletEmitter> VineGolemShoot0::GetEmitter(std::shared_ptr<BulletHellManager> pool,
                                                            Monster&) const {
    auto lobs = std::make_shared<ParabolaEmiter>(std::move(pool));
    lobs->ExtraBullets = 2 * FightDifficulty() + 2;
    return lobs;
}

std::shared_ptr<BulletHellManager> VineGolemShoot1::CreateNewBulletHell() const {
    return std::make_shared<BulletHellManagerLinner>();
}

// The given pool isn't used, because the track launches spikes from its own effects.
std::shared_ptr<IBulletEmitter> VineGolemShoot1::GetEmitter(std::shared_ptr<BulletHellManager>,
                                                            Monster& monster) const {
    auto track = std::make_shared<TrackEmitter>(monster);
    // The monster must hold the emitter too: Emit only sets the track up, and Update makes it
    // grow.
    monster.ExtraUpdaters.push_back(track);
    return track;
}

void VineGolemParts::Initialize(Monster& monster) {
    AddPart<SmashRocks>(monster, "Melee_2_Attack");
    AddPart<TinyRocks>(monster, "Melee_1_Attack");
    AddPart<BulletWave>(monster, "Dash_0_AttackRange");
    AddPart<BulletWave>(monster, "Dash_1_Attack");
    AddPart<VineGolemSpellCard_Smash>(monster, kSmash);
    AddPart<VineGolemSpellCard_VineSpikeTrack>(monster, kTracks);
    AddPart<VineGolemSpellCard_Burst>(monster, kBurst);
}

void VineGolemParts::AddNeeds(MonsterNeeds& needs) const {
    AddMuzzles(needs, {{"Dash_0", "Dash_0_AttackRange"},
                       {"SpellCard_0", kSmash},
                       {"SpellCard_1", kTracks},
                       {"SpellCard_2", kBurst}});
    // The third card shoots from the children of its part, so these four muzzles are asked for by
    // name.
    for (const char* muzzle : {"/Right", "/Top", "/Left", "/Bottom"}) {
        needs.Add(BodyUse::Limb, std::string(kBurst) + muzzle);
    }
    needs.Add(BodyUse::Bullet, kTinyRock);
    needs.Add(BodyUse::Bullet, kPebble);
    needs.Add(BodyUse::Effect, kRockEnd);
    needs.Add(BodyUse::Effect, kSpike, true);
}

}  // namespace pellorin
