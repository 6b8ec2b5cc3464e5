/*
 * Chooses in each frame whether the cone boss rests, shoots or burns, and sets the winds in his
 * room. `MonsterDataConeBoss` decides from the spell card, the current action and his state, and
 * `ConeBossArms` carries it out. `Take` has to run first, because it gathers the parts that the
 * other methods use without a check. Guns and flame thrower share one aim, which trails the hero.
 * Bullets in flight are updated whatever the arms do, so they fly on while he rests.
 */
#include "bullets/bullet_emitter.h"
#include "bullets/bullet_hits.h"
#include "combat/attack_formula.h"
#include "combat/defensive.h"
#include "combat/defensive_fx.h"
#include "combat/trigger_attack.h"
#include "components/ik.h"
#include "components/redev_fx.h"
#include "framework/collections.h"
#include "framework/geometry.h"
#include "host/base/smooth.h"
#include "host/drawing/particles.h"
#include "monsters/boss_kinds.h"
#include "monsters/figure_events.h"
#include "monsters/monster.h"
#include "monsters/targets.h"
#include "stages/putrid_chase.h"
#include "world/hazards.h"

// The cone boss's arms and the winds in his arena. One arm holds a flame thrower, and two guns aim by
// themselves. The winds blow up or down, depending on his spell card.
namespace pellorin {
namespace {

constexpr std::string_view kCone = "BoneRoot/BoneBodyRoot/BoneHead/BoneCone/Cone",
                           kWall = "BoneRoot/BoneBodyRoot/Wall", kAim = "BoneRoot/BoneBodyRoot/BoneGunTarget",
                           kHand = "BoneRoot/BoneBodyRoot/BoneHandLeft",
                           kFlame = "BoneRoot/BoneBodyRoot/BoneHandLeft/FlameAttack",
                           kFlameOn = "BoneRoot/BoneBodyRoot/BoneHandLeft/FlameThrower",
                           kFlameWait = "BoneRoot/BoneBodyRoot/BoneHandLeft/FlameSmall",
                           kHitEffect = "PutridHitFxNoEffect";
constexpr std::string_view kGuns[] = {"BoneRoot/BoneBodyRoot/BoneGunRight/GunPoint",
                                      "BoneRoot/BoneBodyRoot/BoneGunLeft/GunPoint (1)"};
// In the same order as `kGuns`, since `ShootingUpdate` uses one index for both.
constexpr std::string_view kFlashes[] = {"BoneRoot/BoneBodyRoot/BoneGunRight/GunPoint/Uzi_Shoot",
                                         "BoneRoot/BoneBodyRoot/BoneGunLeft/GunPoint (1)/Uzi_Shoot (1)"};

constexpr float kAimSeconds = 0.5f;  // seconds by which the guns' aim lags behind the hero
constexpr int kMagazineSize = 7;
constexpr float kReloadTime = 1, kShotInterval = 0.2f;  // seconds for reloading, and between two shots
// These ranges count while he uses the flame thrower: nearer than 2.5 he burns, from 2.5 to just
// under 4 he shoots, and farther away he does neither.
constexpr float kFlameRange = 2.5f, kGunRange = 4;      // units
constexpr float kMaxSteadySpeed = 0.5f;                 // units per second; a slower hand counts as steady
constexpr float kFlameDamageDelay = 0.75f, kFlameRestTime = 1;  // seconds
constexpr Vec2 kHandOffset{0.2f, 0.2f}, kHandRestPlace{0.024f, 0.23f};
constexpr float kRestingDegrees = 10.279f;

// The strength of the winds that lift the hero, and of those that press him down.
struct Draughts {
    int Up, Down;
};
// `Stir` uses the card as an index without a check, so a further spell card needs a row here.
constexpr Draughts kDraughts[] = {{0, 0}, {1, 0}, {2, 0}, {0, 1}};  // index: spell card; 0: no spell card

// Throws if the part is missing, so that an incomplete template shows when the boss is set up and
// not later in a fight.
Object& Part(const Monster& monster, std::string_view path) {
    if (Object* part = monster.FindPart(path)) {
        return *part;
    }
    throw std::invalid_argument(std::string(path));
}

// Aims and fires the boss's guns and his flame thrower, and sets the winds in his room. `MonsterDataConeBoss`
// updates this component.
class ConeBossArms : public Component {
public:
    void Take(Monster& monster);

    void HideFlashes() {
        for (const Ref<Object>& flash : _flashes) {
            flash->SetActive(false);
        }
    }
    void AimAndShoot(float dt) { ShootingUpdate(dt, GunAimingUpdate(dt)); }
    void AimAndBurn(float dt);
    void Rest();
    void UpdateBullets(float dt) { _guns.Update(dt); }
    void Stir(int card);  // sets the winds for this spell card

private:
    void MakeWall(Monster& monster);
    Vec2 GunAimingUpdate(float dt);
    void ShootingUpdate(float dt, Vec2 aim);
    void SeasingFire();
    void Burn(float dt, Vec2 hand);

    Ref<Monster> _monster;
    Ref<Object> _gunAimingTarget, _hand;
    Ref<Ik> _ik;
    Ref<Collider> _flame;
    Ref<Particles> _flameOn, _flameWait;
    std::vector<Ref<Object>> _gunPoints, _flashes;
    BulletEmitter2 _guns;
    std::shared_ptr<BulletEmitPattern_Constant> _pattern = std::make_shared<BulletEmitPattern_Constant>();
    // `_vel` belongs to the smoothing of the aim and must survive from frame to frame.
    // `_lasthandposition` is where the hand was aimed in the previous frame, to measure its speed.
    Vec2 _vel, _lasthandposition;
    // `_delayOn` runs until a burning flame begins to hurt, and 0 means that no such countdown
    // runs. `_enterDelay` keeps the flame small for a while after a rest.
    float _delayOn = 0, _enterDelay = 0, _shootingCooldown = 0;
    // With no ammunition at first, the guns begin by reloading. Card 0 stands for no wind, so a
    // first `Stir(0)` changes nothing.
    int _ammo = 0, _card = 0;
};

void ConeBossArms::Take(Monster& monster) {
    _monster = monster;
    monster.Animator->Owner().SetParent(monster.RotatingRoot.Get());
    // When the boss is hit, only the cone on his head shakes.
    Object &cone = Part(monster, kCone), &shaking = monster.shaker->Owner();
    // The shaker's object goes between the cone and the cone's parent. It has to move first: once
    // the cone is below it, `cone.Parent()` would be the shaker itself.
    shaking.SetParent(cone.Parent());
    shaking.SetLocalPosition({});
    cone.SetParent(&shaking);
    monster.DefensiveFx->Figure = cone.Get<Sprite>();

    _gunAimingTarget = Part(monster, kAim);
    _hand = Part(monster, kHand);
    _ik = _hand->Get<Ik>();
    _flame = Part(monster, kFlame).Get<Collider>();
    _flame->IsTrigger = true;
    auto burning = std::make_shared<AttackData2>(3);
    burning->HitCooldown = 0.2f;
    auto& attacker = quastel::Offensive::Create(*_flame, monster.isHeroFaction(), 10);
    attacker.Monster = monster;
    attacker.Apply(burning);
    _flameOn = Part(monster, kFlameOn).Get<Particles>();
    _flameWait = Part(monster, kFlameWait).Get<Particles>();

    _pattern->Speed = 4;
    // The emitter shares this pattern, so a direction set in `ShootingUpdate` counts for the
    // launch that follows it.
    _guns.EmitPattern = _pattern;
    BulletHellManager& bullets = *_guns.BulletHellManager;
    bullets.BulletPrefabPath = "Bullet";
    bullets.BulletEndPrefabPath = "BulletEnd";
    bullets.WillCollide = false;
    bullets.Rotating = Rotating::Constant;
    bullets.AttackData->Damage = 7;
    _guns.Install(*monster.Asset.Prefab, monster.isHeroFaction());
    for (std::string_view gun : kGuns) {
        _gunPoints.emplace_back(Part(monster, gun));
    }
    for (std::string_view flash : kFlashes) {
        _flashes.emplace_back(Part(monster, flash));
    }
    MakeWall(monster);
}

// Makes the boss's body solid, so that the hero can't walk through it.
void ConeBossArms::MakeWall(Monster& monster) {
    Object& wall = Part(monster, kWall);
    Collider& shape = *Copy(wall, &wall).Get<Collider>();
    auto& defender = quastel::Defensive::Append(shape, monster.isHeroFaction(), shape);
    if (Object* effect = monster.FindInPrefab(kHitEffect)) {
        defender.AddModuleDistinctly(PutridFx::Create(*effect));
    }
    // Infinity minus any finite damage is still infinity, so hits can't use up the wall's health.
    defender.CurrentHealth.value = std::numeric_limits<float>::infinity();
    defender.CurrentHealth.SetMax(defender.CurrentHealth.value);
    defender.ShowingNumber = false;
    defender.Initialize();
    if (defender.BulletHellTrigger) {
        // The boss's own bullets start close to his body, and the wall must not stop them.
        defender.BulletHellTrigger->Ignoring.push_back(_guns.BulletHellManager);
    }
}

Vec2 ConeBossArms::GunAimingUpdate(float dt) {
    // Moves the aim one step further with each call, so it may run only once per frame. This is
    // why `AimAndBurn` hands its aim to `ShootingUpdate` and doesn't call `AimAndShoot`.
    const Vec2 aim = Smooth(_gunAimingTarget->Position().XY(), HeroPlace(), _vel, kAimSeconds, dt);
    _gunAimingTarget->SetPosition({aim.x, aim.y, 0});
    _gunAimingTarget->SetActive(true);
    return aim;
}

void ConeBossArms::ShootingUpdate(float dt, Vec2 aim) {
    _shootingCooldown -= dt;
    // A magazine counts volleys, not bullets: both guns fire for each unit, so 7 volleys make 14
    // bullets. The frame after the last volley fills the magazine and replaces the short interval
    // with the reload time.
    if (_ammo <= 0) {
        _ammo = kMagazineSize;
        _shootingCooldown = kReloadTime;
    } else if (_shootingCooldown <= 0) {
        _shootingCooldown = kShotInterval;
        --_ammo;
        for (size_t i = 0; i < _gunPoints.size(); ++i) {
            const Vec2 muzzle = _gunPoints[i]->Position().XY();
            // The direction is taken from each muzzle separately, so the two lines of fire meet at
            // the aim.
            _pattern->Direction = aim - muzzle;
            _guns.Launch(BulletHellFaction::Monster, muzzle);
            // Stays visible for one frame, because the boss's next `Update` begins by hiding the
            // flashes.
            _flashes[i]->SetActive(true);
        }
    }
}

void ConeBossArms::AimAndBurn(float dt) {
    const Vec2 aim = GunAimingUpdate(dt), shoulder = _ik->Root->Position().XY(), way = aim - shoulder;
    const float reach = 1.5f * _ik->DistanceRoot, far = way.Length();
    const Vec2 direction = way.Normalized();
    // Holds the hand on the line from shoulder to aim, at most `reach` away, or else half a unit
    // short of the aim. If `reach` is 1.5, an aim 3 units away puts the hand at 1.5, and an aim 1
    // unit away puts it at 0.5.
    const Vec2 hand = far > reach ? shoulder + direction * reach : aim - direction * 0.5f;
    const Vec2 before = std::exchange(_lasthandposition, hand);
    if (_delayOn > 0) {
        _delayOn -= dt;
        if (_delayOn <= 0) {
            // If the hero has left the range in this same frame, `SeasingFire` below switches the
            // flame off again.
            _flame->SetEnabled(true);
        }
    }
    _enterDelay -= dt;
    // Only `Rest` sets this delay. Until it has run out, the guns are silent too, even if the hero
    // is in their range.
    if (_enterDelay > 0) {
        SeasingFire();
    } else if (far >= kFlameRange) {
        SeasingFire();
        if (far < kGunRange) {
            ShootingUpdate(dt, aim);
        }
    } else if ((hand - before).Length() < kMaxSteadySpeed * dt) {
        _flameWait->Stop();
        _flameOn->Play();
        // Starts the countdown only once. If it began again in each frame, it would never run out
        // and the flame would never hurt.
        if (!_flame->Enabled() && _delayOn <= 0) {
            _delayOn = kFlameDamageDelay;
        }
    }
    const float behind = _monster->FaceToRight() ? -kHandOffset.x : kHandOffset.x;
    const Vec2 place = hand + Vec2{behind, -kHandOffset.y};
    _hand->SetPosition({place.x, place.y, 0});
    // The angle is measured from the shifted place, not from `hand`, so that the offset doesn't
    // turn the flame away from the aim.
    _hand->SetAngles({0, 0, Degree(aim - place)});
}

// Goes back to the small flame. It also drops a running countdown, which could otherwise make the
// flame hurt after it has gone out.
void ConeBossArms::SeasingFire() {
    _flameWait->Play();
    _flameOn->Stop();
    _flame->SetEnabled(false);
    _delayOn = 0;
}

// Unlike `SeasingFire`, this puts out the small flame as well. It runs in each frame of a rest and
// sets the delay anew, so the second of waiting counts from the end of the rest.
void ConeBossArms::Rest() {
    _gunAimingTarget->SetActive(false);
    _hand->SetLocalPosition({kHandRestPlace.x, kHandRestPlace.y, 0});
    _hand->SetLocalAngles({0, 0, kRestingDegrees});
    _flameWait->Stop();
    _flameOn->Stop();
    _flame->SetEnabled(false);
    _enterDelay = kFlameRestTime;
}

void ConeBossArms::Stir(int card) {
    // Stores the new card and compares it with the old one, so the scene is searched for storms
    // only when the card changes.
    if (card == std::exchange(_card, card)) {
        return;
    }
    std::vector<ConeBossUnstableSandstorm*> storms;
    host::CollectAll(storms);
    const auto strength = [card](const ConeBossUnstableSandstorm* storm) {
        // A storm that doesn't blow upwards counts as one that presses down, even if it blows
        // sideways.
        return storm->Direction.y > 0 ? kDraughts[card].Up : kDraughts[card].Down;
    };
    // Ends storms before it starts others. The end of a storm frees the hero from all storms, even from a new
    // one.
    for (const bool begins : {false, true}) {
        for (ConeBossUnstableSandstorm* storm : storms) {
            // The first pass handles storms whose new strength is 0, the second the others. From
            // card 2 to card 3, the rising winds go from 2 to 0 before the falling ones go from 0
            // to 1.
            if ((strength(storm) > 0) == begins) {
                storm->ChangeMagnitude(strength(storm));
            }
        }
    }
}

}  // namespace

void MonsterDataConeBoss::Inited(Monster& monster) {
    monster.Root->Add<ConeBossArms>().Take(monster);
}

void MonsterDataConeBoss::Update(float dt, Vec2, Monster& monster) {
    auto& arms = *monster.Root->Get<ConeBossArms>();
    arms.HideFlashes();
    // The index counts only while a spell card runs. Otherwise the card is 0, which also ends the
    // winds between two cards.
    const int card = monster.SpellCard ? monster.spellCardIndex : 0;
    arms.Stir(card);
    const bool acts = monster.CurrentAction && !monster.CurrentAction->IsDone();
    // The order of these cases matters. Being out of breath makes him rest with any card, but a
    // stun does so only without a card. Card 1 shoots and card 2 burns even during an action, and
    // card 3 rests. Without a card he burns unless an action is running.
    if (OutOfBreath::Has(monster) || (card == 0 && monster.Stunned())) {
        arms.Rest();
    } else if (card == 1) {
        arms.AimAndShoot(dt);
    } else if (card != 2 && (acts || card > 0)) {
        arms.Rest();
    } else {
        arms.AimAndBurn(dt);
    }
    arms.UpdateBullets(dt);
}

void MonsterDataConeBoss::Died(Monster& monster) {
    // The storms are objects of the scene and not parts of the boss, so they have to be told to
    // stop.
    monster.Root->Get<ConeBossArms>()->Stir(0);
}

void MonsterDataConeBoss::SpellCasting(Monster& monster) {
    monster.Root->Get<ConeBossArms>()->Rest();
}

// Names the parts that `Take` and `MakeWall` look up. A path that is added there belongs here too.
void MonsterDataConeBoss::AddNeeds(MonsterNeeds& needs) const {
    MonsterData2::AddNeeds(needs);
    needs.Add(BodyUse::Limb, kCone);
    needs.Add(BodyUse::Sensor, kWall);
    needs.Add(BodyUse::Limb, kAim);
    needs.Add(BodyUse::Arm, kHand);
    needs.Add(BodyUse::Spike, kFlame, true);
    for (std::string_view flame : {kFlameOn, kFlameWait}) {
        needs.Add(BodyUse::Sparks, flame);
    }
    for (std::string_view gun : kGuns) {
        needs.Add(BodyUse::Limb, gun);
    }
    for (std::string_view flash : kFlashes) {
        needs.Add(BodyUse::Limb, flash);
    }
    needs.Add(BodyUse::Bullet, "Bullet");
    needs.Add(BodyUse::Effect, "BulletEnd");
    needs.Add(BodyUse::Effect, kHitEffect);
}

}  // namespace pellorin
