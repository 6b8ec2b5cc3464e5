/*
 * Turns the short argument lists and row structs of the monster tables into the objects that make
 * up a monster's attacks and moves. The builders nest: a pattern and a pool of bullets make an
 * emitter, an emitter makes a callback, and a clip action holds callbacks. A row is read while the
 * object is built, so a later change to the row has no effect. The functions keep no state of
 * their own. Shared pointers are handed on without cloning what they point to, so one pool or
 * attack given to two builders stays one object.
 */
#include "tables/monsters/monster_rows.h"

namespace pellorin {

std::shared_ptr<Fx> Effect(const char* path) {
    auto fx = New<Fx>();
    fx->Path = New<RelativeToPrefab>(path);
    fx->AttackData->Damage = 0;  // if an effect causes damage, it gets its own attack later
    return fx;
}

// The stun and its visible effect are independent: `ControlDuration` is copied even if `ControlFx`
// is false, and the target is then stunned without a sign of it. With `ControlFx`, the template
// needs parts with the two names below, one shown during the stun and one for its end.
std::shared_ptr<AttackData2> Attack(int damage, const AttackRow& more) {
    auto attack = New<AttackData2>(damage);
    attack->ControlDuration = more.ControlDuration;
    if (more.ControlFx) {
        attack->ControlFx = New<ControlFx>();
        attack->ControlFx->Controlling = New<FxToggleGameObject>();
        attack->ControlFx->Controlling->Path = New<RelativeToPrefab>("ControlingFx");
        attack->ControlFx->Break = Effect("ControlingBreak");
    }
    attack->DamageToShield = more.DamageToShield;
    attack->HitCooldown = more.HitCooldown;
    attack->PushingForce = more.PushingForce;
    attack->PushingDuration = more.PushingDuration;
    attack->CustomHit = more.CustomHit;
    return attack;
}

// --- Shots ---

std::shared_ptr<BulletEmitPattern> Towards(Vec2 direction, const AimRow& row) {
    // `Aim` copies the fields that all these patterns share, so that only the direction is left to
    // set here.
    auto pattern = Aim<BulletEmitPattern_Constant>(row);
    pattern->Direction = direction;
    return pattern;
}

std::shared_ptr<GravityBulletHellManager> Falling(float gravityScaler, const char* bullet, const char* end,
                                                  const BulletsRow& row) {
    auto pool = Bullets<GravityBulletHellManager>(bullet, end, row);
    pool->GravityScaler = gravityScaler;
    return pool;
}

// The emitter keeps the pointer to `bullets`. Emitters that get the same pointer therefore draw on
// one pool, and a later change to that pool reaches all of them.
std::shared_ptr<BulletEmitter2> Shots(Range rate, std::shared_ptr<BulletEmitPattern> pattern,
                                      std::shared_ptr<BulletHellManager> bullets) {
    auto emitter = New<BulletEmitter2>();
    emitter->EmissionRateCountPerSeconds = std::move(rate);
    emitter->EmitPattern = std::move(pattern);
    emitter->BulletHellManager = std::move(bullets);
    return emitter;
}

// Rate 0 gives one missile per start. It leaves upwards with up to 15 degrees of noise and then
// bends towards the hero. With `turns` = 0.06 and 90 degrees left, a step turns it by 5.4 degrees,
// and the next step takes 6% of the remaining 84.6.
std::shared_ptr<BulletEmitter2> HomingMissiles(float turns) {
    auto missiles = Bullets<BulletHellManagerSlerper>(
        "Missile", "MissileBulletEnd", {.Damage = 6, .MaxCount = 20, .Rotating = Rotating::Fletching});
    missiles->WillReflect = true;
    missiles->Lerping = turns;
    missiles->FxStart = "SmallExplode";
    return Shots(0, Towards({0, 1}, {.Speed = 3.5f, .NoiseDegree = 15, .Acceleration = 4}), missiles);
}

// --- Callbacks for the parts of the body that a clip switches on ---

Callback Melee(const char* path, int damage) {
    return New<AnimationOnEnableCallbackMelee>(path, damage);
}

Callback Melee(const char* path, std::shared_ptr<AttackData2> attack,
               std::shared_ptr<quastel::IHitCallback2> hit) {
    auto melee = New<AnimationOnEnableCallbackMelee>(path, std::move(attack));
    // This also runs for the default `hit`, and then stores null as the callback.
    melee->HitCallback = std::move(hit);
    return melee;
}

std::shared_ptr<Stick> Clings(int damagePerSecond, int hitsToDisable, const char* clip,
                              std::vector<std::shared_ptr<AnimationEventCallback>> events) {
    auto stick = New<Stick>();
    stick->DamagePerSeconds = damagePerSecond;
    stick->HitsToDisable = hitsToDisable;
    // The path is fixed, so a template whose monster clings needs a part with this name.
    stick->OffsetPathInPrefabRoot = "StickTo";
    stick->Animation.ClipName = clip;
    stick->Animation.Events = std::move(events);
    return stick;
}

Callback Dash(const char* path, int damage, float speed, const DashRow& more) {
    auto dash = New<KeepMovingForward>(path, damage, speed);
    dash->Rotating = more.Rotating;
    dash->RotatingSpritePathFromAnimator = more.TurnedPart;
    dash->StunWhenEnd = more.StunWhenEnd;
    dash->LocalAcceleration = more.LocalAcceleration;
    // The constructor has already made the attack from `damage`; the shield damage is added to
    // that same object.
    dash->AttackData->DamageToShield = more.DamageToShield;
    return dash;
}

Callback Leap(const char* path, int upForce) {
    return New<LongLeap>(path, upForce);
}

Callback Shoot(std::string path, std::shared_ptr<BulletEmitter2> shots) {
    return New<MonsterBulletLaunch>(std::move(path), std::move(shots));
}

Callback ShootFromChain(const char* path, std::shared_ptr<BulletEmitter2> shots) {
    return New<ChainNodeBulletEmitter>(path, std::move(shots));
}

Callback Blink(const char* path, Vec2 besideHero) {
    return New<Teleport>(path, besideHero);
}

Callback Summon(const char* path, MonsterData2& minion, int count, int atMost) {
    return New<SummonMinion>(path, minion, count, atMost);
}

Callback Shake(const char* path, const char* pattern) {
    return New<MonsterAnimationOnEnableShakeCamera>(path, pattern);
}

Callback Bubbles(const char* path) {
    return New<BubbleFx>(path, Vec2{1, 0}, 20);
}

namespace {

// Replaces the harmless attack from `Effect` with the caller's. The whole object is exchanged, so
// nothing of the zero damage remains, and a null `attack` would leave the effect with no attack
// data.
std::shared_ptr<Fx> Striking(const char* path, std::shared_ptr<AttackData2> attack) {
    auto fx = Effect(path);
    fx->AttackData = std::move(attack);
    return fx;
}

}  // namespace

Callback FxAtHero(const char* path, const char* fx, std::shared_ptr<AttackData2> attack) {
    return New<SummonFxAtHeroPosition>(path, Striking(fx, std::move(attack)));
}

Callback FxOnGround(const char* path, const char* fx, std::shared_ptr<AttackData2> attack, std::string sfx) {
    auto summon = New<SummonFxAtGround_AlignToHeroX>(path, Striking(fx, std::move(attack)));
    // The sound belongs to the callback that starts the effect, not to the effect itself.
    summon->Sfx = std::move(sfx);
    return summon;
}

// Takes a plain number, so the hit has the defaults of `AttackRow`: no stun, no push and no extra
// damage to shields.
Callback FxBelow(const char* path, const char* fx, int damage) {
    auto summon = New<MonsterSummonFxAt>(path, Striking(fx, Attack(damage)));
    summon->SnapOnGround = true;
    return summon;
}

// --- Actions ---

std::shared_ptr<ActionData2> ClipAction(const char* clip, const char* range, const ActionRow& when,
                                        std::vector<Callback> callbacks) {
    auto action = New<ActionData2>();
    action->AnimationClipName = clip;
    action->rangeNameRelativeToPrefabRoot = range;
    action->OnEnableToCallback = std::move(callbacks);
    action->Weight = when.Weight;
    action->Cooldown = when.Cooldown;
    action->IgnoreMaxActing = when.IgnoreMaxActing;
    action->ForFormationOffset = when.ForFormationOffset;
    action->FindOffensiveInRange = when.FindOffensiveInRange;
    action->rangeReverse = when.rangeReverse;
    action->Layer = when.Layer;
    action->Condition = when.Condition;
    return action;
}

// --- Moves ---

std::shared_ptr<Floating> Floats(float smoothTime, const FloatRow& more) {
    // Returns the concrete type, because `Swims` copies the object and `WalksThenFloats` accepts
    // nothing else.
    auto mover = New<Floating>();
    mover->SmoothTime = smoothTime;
    mover->Offset = more.Offset;
    mover->AnimationClipLoop = more.AnimationClipLoop;
    mover->OnlyMoveWhenCanAct = more.OnlyMoveWhenCanAct;
    mover->DieToFall = more.DieToFall;
    return mover;
}

std::shared_ptr<MovingMethodData> Swims(float smoothTime, bool onlyMoveWhenCanAct) {
    // Builds a temporary `Floating` and constructs the swimmer from it, so swimmers get the same
    // defaults as floaters, such as a zero offset.
    return New<FloatingInWater>(*Floats(smoothTime, {.OnlyMoveWhenCanAct = onlyMoveWhenCanAct}));
}

std::shared_ptr<MovingMethodData> Walks(float speed, float jumpingChance) {
    auto mover = New<GroundMoverData>(speed);
    mover->JumpingChance = jumpingChance;
    return mover;
}

std::shared_ptr<MovingMethodData> Climbs(float speed, float distanceToGround) {
    return New<WallClimber>(speed, distanceToGround);
}

std::shared_ptr<MovingMethodData> WalksThenFloats(float speed, float distance,
                                                  std::shared_ptr<Floating> floats) {
    // The first pair carries the limit: with `distance` = 3, a target 2 away makes the monster
    // walk. The second pair names no distance and keeps the default of `RangePair`; it serves the
    // targets that are farther away.
    return New<Transformer>(
        std::vector<Transformer::RangePair>{{Walks(speed), distance}, {std::move(floats)}});
}

std::shared_ptr<MovingMethodData> Always(std::shared_ptr<MovingMethodData> only) {
    // A list with a single pair and no distance leaves the `Transformer` nothing else to change
    // to.
    return New<Transformer>(std::vector<Transformer::RangePair>{{std::move(only)}});
}

}  // namespace pellorin
