#pragma once

#include "bullets/card_parts.h"
#include "cuisine/poisons.h"
#include "monsters/action_conditions.h"
#include "monsters/boss_callbacks.h"
#include "monsters/chain_cage.h"
#include "monsters/defensive_modules.h"
#include "monsters/event_delegates.h"
#include "monsters/gliding_methods.h"
#include "monsters/melee_callbacks.h"
#include "monsters/moving_callbacks.h"
#include "monsters/stage_monsters.h"
#include "monsters/summoning_callbacks.h"
#include "monsters/timeline_action.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/monsters/monster_list.h"
#include "weapons/attack_data2.h"
#include "weapons/changing_ranges.h"

// Functions for writing the table of monsters. Each attack, shot and move is one function call. Its arguments
// are the parts of the monster's template that it needs, and the values that differ from the defaults.
namespace pellorin {

using List = MonsterDataList;
using Food = IngredientDatas;

template <class T, class... Arguments>
std::shared_ptr<T> New(Arguments&&... arguments) {
    return std::make_shared<T>(std::forward<Arguments>(arguments)...);
}

std::shared_ptr<Fx> Effect(const char* path);

// --- What a hit does ---

struct AttackRow {
    float ControlDuration = 0;  // how long the target is stunned, in seconds
    bool ControlFx = false;     // whether an effect on the target shows that it is stunned
    int DamageToShield = 0;
    float HitCooldown = 1;  // seconds until the attack can hit the same target again
    int PushingForce = 0;
    float PushingDuration = 0;  // how long the target is pushed, in seconds
    std::shared_ptr<AttackDataHitCallback> CustomHit;
};
std::shared_ptr<AttackData2> Attack(int damage, const AttackRow& more = {});

// --- Shots ---

struct AimRow {
    Range Count = 1, Speed = 5;
    Range Angle = 45, AngleOffset = 0;  // in degrees
    int NoiseDegree = 0, VerticalsAngleMax = 90;
    float Acceleration = 0;
    std::optional<SinOvertimeData> Acceleration2;
    Range TimeOffset = 0;
    bool IsAwlaysAimingHero = true;
    const char* Sfx = "";
};
template <class Pattern = BulletEmitPattern_Aim>
std::shared_ptr<Pattern> Aim(const AimRow& row) {
    auto pattern = New<Pattern>();
    pattern->Count = row.Count;
    pattern->Speed = row.Speed;
    pattern->Angle = row.Angle;
    pattern->AngleOffset = row.AngleOffset;
    pattern->NoiseDegree = row.NoiseDegree;
    pattern->VerticalsAngleMax = row.VerticalsAngleMax;
    pattern->Acceleration = row.Acceleration;
    pattern->Acceleration2 = row.Acceleration2;
    pattern->TimeOffset = row.TimeOffset;
    pattern->IsAwlaysAimingHero = row.IsAwlaysAimingHero;
    pattern->Sfx = row.Sfx;
    return pattern;
}
// Bullets that always fly in the same direction.
std::shared_ptr<BulletEmitPattern> Towards(Vec2 direction, const AimRow& row);

struct LobRow {
    Range Count = 1, UpForce = 4;
    Range Speed = 1;
    float Noise = 0.3f;
    bool IsAwlaysAimingHero = true;
    const char* Sfx = "";
};
template <class Pattern = BulletEmitPattern_Parabola>
std::shared_ptr<Pattern> Lob(const LobRow& row) {
    auto pattern = New<Pattern>();
    pattern->Count = row.Count;
    pattern->UpForce = row.UpForce;
    pattern->Speed = row.Speed;
    pattern->Noise = row.Noise;
    pattern->IsAwlaysAimingHero = row.IsAwlaysAimingHero;
    pattern->Sfx = row.Sfx;
    return pattern;
}

struct BulletsRow {
    Range Damage = 10;
    int DamageToShield = 0;
    int MaxCount = 300, Take = 1;
    float Radius = BulletHellManager::kUsualRadius;
    pellorin::Rotating Rotating = Rotating::None;
    float MaxDistance = std::numeric_limits<float>::infinity();
    bool CanBeAttack = true, WillCollide = true;
    std::shared_ptr<IBulletEnd> BulletEnding;
};
template <class Pool = BulletHellManagerLinner>
std::shared_ptr<Pool> Bullets(const char* bullet, const char* end, const BulletsRow& row) {
    auto pool = New<Pool>();
    pool->BulletPrefabPath = bullet;
    pool->BulletEndPrefabPath = end;
    pool->AttackData->Damage = row.Damage;
    pool->AttackData->DamageToShield = row.DamageToShield;
    pool->MaxCount = row.MaxCount;
    pool->Take = row.Take;
    pool->Radius = row.Radius;
    pool->Rotating = row.Rotating;
    pool->MaxDistance = row.MaxDistance;
    pool->CanBeAttack = row.CanBeAttack;
    pool->WillCollide = row.WillCollide;
    pool->BulletEnding = row.BulletEnding;
    return pool;
}
std::shared_ptr<GravityBulletHellManager> Falling(float gravityScaler, const char* bullet, const char* end,
                                                  const BulletsRow& row);

// `rate`: how many times per second the emitter shoots. 0: it shoots once each time it is started.
std::shared_ptr<BulletEmitter2> Shots(Range rate, std::shared_ptr<BulletEmitPattern> pattern,
                                      std::shared_ptr<BulletHellManager> bullets);
// Missiles that turn towards the hero. In each step they turn by the fraction `turns` of the angle that is
// left.
std::shared_ptr<BulletEmitter2> HomingMissiles(float turns = 0.06f);

// --- Callbacks for the parts of the body that a clip switches on ---

using Callback = std::shared_ptr<MonsterAnimationOnEnableCallback>;

Callback Melee(const char* path, int damage);
Callback Melee(const char* path, std::shared_ptr<AttackData2> attack,
               std::shared_ptr<quastel::IHitCallback2> hit = nullptr);
// The monster clings to a target that it has hit. It lets go after it has been hit `hitsToDisable` times.
std::shared_ptr<Stick> Clings(int damagePerSecond, int hitsToDisable, const char* clip,
                              std::vector<std::shared_ptr<AnimationEventCallback>> events = {});

struct DashRow {
    bool Rotating = false;  // true: the monster flies to where its target was at the start; false: it runs
    const char* TurnedPart = "";  // name of a part of the body that turns in the direction of the flight
    int StunWhenEnd = 0;          // how long the monster itself is stunned after the dash, in seconds
    Vec2 LocalAcceleration;
    int DamageToShield = 0;
};
Callback Dash(const char* path, int damage, float speed, const DashRow& more = {});

Callback Leap(const char* path, int upForce);
Callback Shoot(std::string path, std::shared_ptr<BulletEmitter2> shots);
Callback ShootFromChain(const char* path, std::shared_ptr<BulletEmitter2> shots);
Callback Blink(const char* path, Vec2 besideHero = {});
Callback Summon(const char* path, MonsterData2& minion, int count, int atMost);
inline Callback Summon(const char* path, MonsterData2& minion, int count) {
    return Summon(path, minion, count, count);
}
Callback Shake(const char* path, const char* pattern);
Callback Bubbles(const char* path);

// Each of these functions starts an effect from the monster's template. The place is the hero, the ground
// under the hero, or the ground under the part at `path`.
Callback FxAtHero(const char* path, const char* fx, std::shared_ptr<AttackData2> attack);
Callback FxOnGround(const char* path, const char* fx, std::shared_ptr<AttackData2> attack,
                    std::string sfx = "");
Callback FxBelow(const char* path, const char* fx, int damage);

// --- Actions ---

struct ActionRow {
    int Weight = 1;
    float Cooldown = 0;  // in seconds
    bool IgnoreMaxActing = false, ForFormationOffset = true;
    bool FindOffensiveInRange = false, rangeReverse = false;
    int Layer = 0;
    std::shared_ptr<ActionCondition> Condition;
};
// Returns an action: a clip, and the range in which the action can begin. If `range` is empty, it can begin
// anywhere.
std::shared_ptr<ActionData2> ClipAction(const char* clip, const char* range, const ActionRow& when,
                                        std::vector<Callback> callbacks);

// Returns a step of an attack that consists of several timed steps. Without `guns`, the step is a pause.
inline std::shared_ptr<TimelineNode3> Fires(float seconds, const char* gunPoint = "",
                                            std::vector<std::shared_ptr<BulletEmitter2>> guns = {}) {
    return New<TimelineNode3>(seconds, gunPoint, std::move(guns));
}

// --- Moves ---

struct FloatRow {
    Vec2 Offset;
    const char* AnimationClipLoop = "";
    bool OnlyMoveWhenCanAct = false, DieToFall = false;
};
std::shared_ptr<Floating> Floats(float smoothTime, const FloatRow& more = {});
std::shared_ptr<MovingMethodData> Swims(float smoothTime, bool onlyMoveWhenCanAct = false);
std::shared_ptr<MovingMethodData> Walks(float speed, float jumpingChance = 0.008f);
std::shared_ptr<MovingMethodData> Climbs(float speed, float distanceToGround = 0.14f);
// The monster walks if its target is nearer than `distance`; otherwise it floats.
std::shared_ptr<MovingMethodData> WalksThenFloats(float speed, float distance,
                                                  std::shared_ptr<Floating> floats);
std::shared_ptr<MovingMethodData> Always(std::shared_ptr<MovingMethodData> mover);

// --- The groups of the table, each in its own file ---

void FillAllies();
void FillCancer();
void FillLake();
void FillSnow();
void FillLab();
void FillPlants();
void FillSimmerArmy();
void FillRuin();
void FillDesert();
void FillOlderBosses();

}  // namespace pellorin
