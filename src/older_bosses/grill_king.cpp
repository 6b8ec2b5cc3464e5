/*
 * Carries out the moves of a flying boss, while another class decides which move comes next. Most
 * moves only start a clip and set `IsStucked`; the clip then calls `CallbackWithNumber`, which
 * does the actual blow, shot, jump in place or dash, and event -10 gives control back through
 * `FreeStuck`. Positions chosen at the start of a move are therefore stored in fields until the
 * clip needs them. `_BulletSpellCard` decides what the gun fires and which extra attacks join in.
 * `Update` handles what runs without clips: ground fire, death, the drain of the spell card,
 * flying and the machine gun.
 */
#include "older_bosses/grill_king.h"

#include <cmath>

#include "bullets/boss_effects.h"
#include "combat/damage_numbers.h"
#include "framework/geometry.h"
#include "framework/layers.h"
#include "host/base/log.h"
#include "host/base/random.h"
#include "host/input/input.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "monsters/targets.h"
#include "older_bosses/spell_steps.h"
#include "progress/game_manager.h"

namespace redev::quastel {
namespace {

constexpr float kDebugDamageFraction = 0.17f;  // fraction of the king's full health
constexpr float kBigBulletCharge = 2;
constexpr float kAimDistance = 10;  // units from the king's hand to the point at which he aims
constexpr float kCardDamageScale = 0.1f;
// The health that the king loses in each second of his spell card.
constexpr float kCardDrainPerSecond = 10.0f / 3;
constexpr float kCrescentInterval = 0.5f, kGroundFireInterval = 0.5f, kCatcherInterval = 2;  // seconds
constexpr float kGroundSearchDepth = 2;                                                      // units

// Returns the point on the ground below a position. Returns `otherwise` if no ground is near, or if the
// position is inside rock.
Vec2 GroundNear(Vec2 place, Vec2 otherwise) {
    const RayHit ground = CastRay(place, {0, -1}, kGroundSearchDepth, GroundFilter);
    return ground && ground.Distance > 0 ? ground.Point : otherwise;
}

}  // namespace

BossGrill* BossGrill::Instance() {
    static Ref<BossGrill> instance;
    // Searches the scene only while the stored reference is empty, so that later calls are cheap.
    if (!instance) {
        instance = host::FindFirst<BossGrill>(true);
    }
    return instance.Get();
}

void BossGrill::SetShowing(bool showing) {
    // The flag is stored even if there is no king in the scene.
    _showing = showing;
    if (BossGrill* king = Instance()) {
        king->Owner().SetActive(showing);
    }
}

void BossGrill::Start() {
    _bulletCrescent.UnparentAll();
    _bullets.UnparentAll();
    _smallBullets.UnparentAll();
    _warningPoo.UnparentAll();
    _groundFirePool.UnparentAll();
    _warningPoo.EndAll();
    _AnimationEvent->Delegate = *this;
    // This points into the king himself, so it is valid only as long as he exists.
    _AfterImageFx->FaceRotator = &_faceRotator;
    _flyCatcherPool.UnparentAll();
    BattleManager::Instance().AddDefensive(*this);
    SetShowing(false);
}

// Refills the health, so that the king is at full strength when he is shown again. The pattern
// isn't changed here; `Retreated` resets it.
void BossGrill::OnDisable() {
    _groundFirePool.EndAll();
    _warningPoo.EndAll();
    if (InSpellCard) {
        HideSpellCard();
    }
    InSpellCard = false;
    Health = HealthMax;
}

// --- Each frame ---

void BossGrill::Update(float dt) {
    // Runs before the checks below, so the ground also burns while the king is dead or a clip
    // controls him.
    BurnGround(dt);
    _bar->RefreshHealth(Health, HealthMax);
    if (QSManager::Instance && QSManager::Instance->DebugMode && KeyDown(KeyCode::F12)) {
        // Takes 85 of 500 health, so six presses are enough to defeat a king at full health.
        Health -= HealthMax * kDebugDamageFraction;
    }
    // `Dead` makes this run once for each defeat. The health stays at or below zero, which
    // `BossGrillAnger` takes as the sign to start the recovery or the retreat.
    if (Health <= 0 && !Dead) {
        SetDead(true);
        _animator->Play("Die");
        IsStucked = true;
        InSpellCard = false;
        _spellBreakFx->Toggle(true);
        HideSpellCard();
    }
    if (Dead) {
        return;
    }
    // Comes before the check of `IsStucked`, so the drain and the catchers continue during clips.
    if (InSpellCard) {
        UpdateSpellCard(dt);
    }
    if (_dashing) {
        // The attack is sent again in each frame, because the king moves on during the dash.
        Send(_dashOffensive);
        if (_BulletSpellCard == BulletSpellCard::StrongBullet) {
            Crescent(dt, Position().XY() + RandomInDisc().Normalized());
        }
    }
    if (IsStucked) {
        return;
    }
    // The king either fires his remaining rounds or flies, never both in one frame.
    _machingunBullets > 0 ? FireMachineGun(dt) : Fly();
}

// Sets the ground below the king on fire at regular intervals.
void BossGrill::BurnGround(float dt) {
    constexpr float kRayStartDepth = 1, kMaxRayLength = 100;  // units
    if (!RepeatCounterUpdate(_groundFireFx, kGroundFireInterval, dt)) {
        return;
    }
    const Vec2 below = Position().XY() - Vec2{0, kRayStartDepth};
    const RayHit ground = CastRay(below, {0, -1}, kMaxRayLength, GroundFilter);
    if (!ground) {
        return;
    }
    // Searches again from the king's own position. The ray above starts below him, and if he flies low, this
    // is inside the ground.
    const Vec2 place = GroundNear(Position().XY(), ground.Point);
    if (redev::Fx* fire = _groundFirePool.Spawn()) {
        fire->Launch(place);
    }
    // The range has to be moved to the fire before the attack is sent, because `Send` sets only
    // the side and the origin, which is the king's own position.
    _groundFire.Range->Owner().SetPosition(place);
    Send(_groundFire);
}

void BossGrill::UpdateSpellCard(float dt) {
    constexpr Vec2 kTargetOffset{0, 1.5f};
    // The drain never takes the last bit of health, so it can't defeat the king by itself. From
    // 100 health it would need about 30 seconds.
    if (const float left = Health - kCardDrainPerSecond * dt; left > 0) {
        Health = left;
    }
    const Vec2 way = _lookAt + kTargetOffset - Position().XY();
    // Within one unit of the goal the stick gets shorter, so the king slows down instead of flying
    // past it. At a distance of 0.5 he flies at 0.5 * 0.3 = 0.15 units per second.
    _stick = way.Length() > 1 ? way.Normalized() : way;
    Shoot(_lookAt);
    // Depends on the order of the enum: `Shotgun` and the patterns after it also send catchers.
    if (_BulletSpellCard >= BulletSpellCard::Shotgun &&
        RepeatCounterUpdate(_catcherCounter, kCatcherInterval, dt)) {
        _catchTarget = _lookAt;
        Catch();
    }
    // `Fly` doesn't run while a clip controls the king, so he is turned here as well.
    _faceRotator.SetFaceRight(_lookAt.x > Position().x);
}

void BossGrill::Fly() {
    constexpr float kSpeed = 0.3f;
    const bool right = _lookAt.x > Position().x;
    _faceRotator.SetFaceRight(right);
    // Positive when the king flies the way he faces, and negative when he flies backwards. Facing
    // left with a stick of -1 gives 1.
    _animator->SetFloat("Forwarding", right ? _stick.x : -_stick.x);
    _rigidbody->SetVelocity(_stick * kSpeed);
}

void BossGrill::FireMachineGun(float dt) {
    constexpr float kShotInterval = 0.1f, kSpeed = 5;
    _rigidbody->SetVelocity({});
    if (RepeatCounterUpdate(_machinggunCounter, kShotInterval, dt)) {
        Fire(_smallBullets.Spawn(), Aim(), kSpeed);
        // Counts the round even if the pool had no bullet, so that the burst always comes to an
        // end.
        --_machingunBullets;
    }
}

// --- Steering ---

void BossGrill::Look(Vec2 position) {
    // Stored even while `IsStucked`, because dashes, teleports and the spell card use this point
    // later.
    _lookAt = position;
    if (!IsStucked) {
        const Vec2 way = position - _handRoot->Position().XY();
        _handRoot->SetAngles({0, 0, Degree(way)});
        // Mirrors the gun when it points to the left. Otherwise it would be upside down.
        _handRoot->SetLocalScale({1, way.x < 0 ? -1.0f : 1.0f, 1});
    }
    // Each look with a charged gun adds a mark. `Fire` removes the marks and the charge together.
    if (_gunCharge > kBigBulletCharge) {
        WarnMark(position);
    }
}

void BossGrill::Act(const ActionArgs& action) {
    if (action.Index == 1) {
        Shoot(action.Positon.XY());
    } else if (action.Index == 0) {
        Melee2();
    }
}

// --- Moves ---

void BossGrill::Shoot(Vec2 target) {
    // Only aims and starts the clip. The bullet leaves in `Fire`, at event 10. Because `IsStucked`
    // isn't set here, the king can go on flying.
    if (!IsStucked) {
        Look(target);
        _animator->SetTrigger("Gun");
    }
}

// Restarts the clip from its beginning. The king stays stuck until `FreeStuck` runs, so a clip
// used here needs event -10.
void BossGrill::StrikeWith(std::string_view state) {
    if (!IsStucked) {
        _warningPoo.EndAll();
        IsStucked = true;
        _animator->Play(state, 0, 0);
    }
}

void BossGrill::PrepareToCatch(Vec2 position) {
    if (!IsStucked) {
        IsStucked = true;
        _catchTarget = position;
        _animator->Play("BossGrillCastCatch", 0, 0);
    }
}

// Doesn't check `IsStucked`, unlike the strikes. `CastSpellCard` needs this, because it can come
// in the middle of another clip or right after `Revive`.
void BossGrill::PrepareToTelport(Vec2 position) {
    _telportTo = position;
    IsStucked = true;
    WarnMark(position);
    _animator->Play("BossGrillTelport", 0, 0);
}

void BossGrill::PrepareToDash() {
    // Fixes the goal now, so the dash doesn't follow a hero who moves away. Callers have to `Look`
    // at the target first.
    _dashTarget = _lookAt;
    IsStucked = true;
    _animator->Play("BossGrillDash", 0, 0);
}

void BossGrill::Retreat() {
    constexpr const char* kRetreatClip = "BossGrillRetreat";
    // `BossGrillAnger` can call this again in each update while the health is zero. The check
    // keeps the freeze effect from starting again once the clip runs.
    if (!_animator->IsIn(kRetreatClip)) {
        pellorin::BossDefeatFx::PlayDefeatFreeze(Position().XY());
    }
    QSManager::Instance->UserData.AreRiShanBossGrillDefeated = true;
    if (StatusEvent) {
        StatusEvent->Beaten();
    }
    _animator->Play(kRetreatClip);
}

void BossGrill::WarnMark(Vec2 position) {
    if (redev::Fx* mark = _warningPoo.Spawn()) {
        mark->Launch(position);
    }
}

void BossGrill::CastSpellCard() {
    PrepareToTelport(_lookAt);
    // From now on the health drains and hits count only a tenth, until the king dies or is
    // disabled.
    InSpellCard = true;
    ShowSpellCard(TachieIndex::Grill);
}

// The caller has to refill the health first. Otherwise the next `Update` would find a living king
// without health and let him die again.
void BossGrill::Revive() {
    SetDead(false);
    IsStucked = true;
    // Lifts the king from the place where he fell back to his hovering height.
    Telport(Position().XY());
    _animator->Play("Appear", 0, 0);
    BattleManager::Instance().CameraShake("CameraShakeExplode");
}

CasterMelee& BossGrill::MeleeCaster() {
    // The side is set here too, because callers use this area to search for enemies before any
    // attack was sent.
    _melees[0].Side = _faction;
    return _melees[0];
}

// --- Called by the king's clips ---

void BossGrill::CallbackWithNumber(int event) {
    // The numbers are set in the clips, so a changed case needs the same change there. Blows start
    // from the king's present position, so event 21 hits at the new place only if event 20 came
    // before it.
    switch (event) {
        case 0:
        case 1:
            BothCrescents();
            // The event is also the index: 0 sends the first blow and 1 the second.
            Send(_melees[static_cast<size_t>(event)]);
            break;
        case 10:
            Fire();
            break;
        case 11:
            _gunCharge = 0;
            break;
        case 20:
            Telport(_telportTo);
            break;
        case 21:
            Send(_telportDamages[0]);
            BattleManager::Instance().CameraShake("CameraShakeExplode");
            BothCrescents();
            break;
        case 22:
            Send(_telportDamages[1]);
            break;
        case 30:
            Dash();
            break;
        case 40:
            Catch();
            break;
        case 100:
            Retreated();
            break;
        case -10:
            FreeStuck();
            break;
        default:
            break;
    }
}

void BossGrill::Send(CasterMelee& attack) {
    // Set anew for each attack, because the king moves and the stored attack is used again.
    attack.Side = _faction;
    attack.From = Position();
    BattleManager::Instance().SendAttack(attack, attack);
}

Vec3 BossGrill::Aim() const {
    // `Look` mirrors only the y axis of the arm, so its right side still points to the target.
    return _handRoot->Position() + _handRoot->Right() * kAimDistance;
}

void BossGrill::Fire(Bullet* bullet, Vec3 target, float speed) {
    // A pool may have no bullet to give. The shot is then left out.
    if (bullet) {
        bullet->Launch(target, speed, true, _gunpoint->Position(), *_faction, _damageReciever.Get(), nullptr);
    }
}

void BossGrill::Fire() {
    constexpr int kRoundCount = 3, kRoundCountInCard = 10, kSprayCount = 5;
    constexpr float kSpeed = 5, kBigBulletSpeed = 7, kMinSpraySpeed = 2, kRandomSpraySpeed = 2;
    const Vec3 target = Aim();
    switch (_BulletSpellCard) {
        case BulletSpellCard::SingleBullet:
            Fire((_gunCharge > kBigBulletCharge ? _bullets : _smallBullets).Spawn(), target, kSpeed);
            break;
        case BulletSpellCard::MachingGun:
            // Only loads the rounds. `FireMachineGun` shoots them one by one, so ten rounds take
            // about a second. Setting the number, not adding to it, keeps repeated shots from
            // piling up.
            _machingunBullets = InSpellCard ? kRoundCountInCard : kRoundCount;
            break;
        case BulletSpellCard::Shotgun:
            for (int i = 0; i < kSprayCount; ++i) {
                // Different directions and speeds pull the spray apart. A random value of 0.5
                // gives a speed of 2 + 2 * 0.5 = 3.
                Fire(_smallBullets.Spawn(), target + Vec3(RandomInDisc()),
                     kMinSpraySpeed + kRandomSpraySpeed * RandomValue());
            }
            break;
        case BulletSpellCard::StrongBullet:
            Fire(_bullets.Spawn(), target, kBigBulletSpeed);
            break;
        // Nothing leaves the gun in this pattern. Its attacks are the catchers from
        // `UpdateSpellCard`.
        case BulletSpellCard::LastSpell:
            break;
    }
    _warningPoo.EndAll();
    _gunCharge = 0;
}

void BossGrill::Crescent(float dt, Vec2 target) {
    constexpr float kSpeed = 3;
    constexpr Vec3 kLaunchOffset{0, -1, 0};
    // Dashes and strikes share this counter, so a strike also delays the next wave of a dash.
    if (RepeatCounterUpdate(_CrescentCounter, kCrescentInterval, dt)) {
        if (Bullet* crescent = _bulletCrescent.Spawn()) {
            crescent->Launch(target, kSpeed, true, Position() + kLaunchOffset, *_faction,
                             _damageReciever.Get(), nullptr);
        }
    }
}

// Sends waves to both sides when the king strikes or lands. He only does this with his strongest pattern,
// `StrongBullet`.
void BossGrill::BothCrescents() {
    // In seconds. Longer than `kCrescentInterval`, so that each call sends a wave at once.
    constexpr float kTimeStepToLaunch = 10;
    if (_BulletSpellCard == BulletSpellCard::StrongBullet) {
        Crescent(kTimeStepToLaunch, Position().XY() + Vec2{1, -1});
        Crescent(kTimeStepToLaunch, Position().XY() + Vec2{-1, -1});
    }
}

void BossGrill::Catch() {
    constexpr Vec2 kTargetOffset{0, 1};
    if (Object* catcher = _flyCatcherPool.Spawn()) {
        // Switching it off and on makes a catcher from the pool start anew, even if it was still
        // active.
        catcher->SetActive(false);
        catcher->SetActive(true);
        // Places the catcher on the ground near the hero. The search starts one unit above him and ends one
        // unit below him. If it finds no ground, or starts inside rock, the catcher is placed at `lands`,
        // which may be far below him.
        const Vec2 lands = pellorin::GroundBelow(_catchTarget).value_or(_catchTarget);
        catcher->SetPosition(GroundNear(_catchTarget + kTargetOffset, lands));
    }
}

void BossGrill::Telport(Vec2 target) {
    constexpr Vec2 kHoverOffset{0, 0.8f};
    _rigidbody->SetVelocity({});
    _warningPoo.EndAll();
    // Over ground at y = 3 the king hovers at 3.8. Without ground within two units he appears 0.8
    // above the target itself.
    SetPosition(GroundNear(target, target) + kHoverOffset);
    _faceRotator.SetFaceRight(_lookAt.x >= target.x);
}

void BossGrill::Dash() {
    constexpr float kSpeed = 5;
    // Set only once. `Fly` doesn't run during the clip, so the king keeps this speed, even past
    // the target, until `FreeStuck`.
    _rigidbody->SetVelocity((_dashTarget - Position().XY()).Normalized() * kSpeed);
    _AfterImageFx->SetEnabled(true);
    _dashing = true;
}

void BossGrill::FreeStuck() {
    // Drops rounds that are left, so an interrupted burst doesn't continue after the clip.
    _machingunBullets = 0;
    IsStucked = false;
    _AfterImageFx->SetEnabled(false);
    _dashing = false;
    _warningPoo.EndAll();
}

// Called when the king has left. Resets him to his first pattern for the next fight.
void BossGrill::Retreated() {
    SetShowing(false);
    if (StatusEvent) {
        StatusEvent->Retreated();
    }
    // Without this the king would still be stuck from the retreat clip when he is shown again.
    FreeStuck();
    SetDead(false);
    _BulletSpellCard = BulletSpellCard::SingleBullet;
}

// --- When the king is hit ---

// While the king is dead, gravity pulls him to the ground. Otherwise he floats.
void BossGrill::SetDead(bool dead) {
    Dead = dead;
    _rigidbody->GravityScale = dead ? 1 : 0;
}

void BossGrill::Hurt(const AttackResult& result) {
    // In the spell card, a hit of 30 costs only 3 health. The health may fall below zero; `Update`
    // handles the defeat.
    const float lost = result.Damage.Sum() * (InSpellCard ? kCardDamageScale : 1);
    Health -= lost;
    _Defensive->Hurt(result);
    DamageNumberManager* numbers = DamageNumberManagers::OfMonsters(InSpellCard);
    if (numbers && lost > 0) {
        // Rounded up, so that a small loss such as 0.4 shows as 1 and not as 0.
        numbers->Summon(static_cast<int>(std::ceil(lost)), _damageReciever->Bounds());
    }
}

const RedevRadioData* BossGrill::HealthGauge() const {
    // Fills the same gauge in each call, so the returned pointer shows the health at the latest
    // call, not a copy for the caller to keep.
    _gauge.SetMax(HealthMax);
    _gauge.value = Health;
    return &_gauge;
}

// --- For developers ---

void BossGrillFactory::Start() {
    // Needs a king in the scene at this point, and replaces any listener that he had.
    BossGrill::Instance()->StatusEvent = *this;
}

void BossGrillFactory::Update(float) {
    if (QSManager::Instance && QSManager::Instance->DebugMode && KeyDown(KeyCode::F1)) {
        BossGrill::SetShowing(!BossGrill::Showing());
    }
}

void BossGrillFactory::Retreated() {
    LogMessage("Retreated", Owner().Path());
}

}  // namespace redev::quastel
