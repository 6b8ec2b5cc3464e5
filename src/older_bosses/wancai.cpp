/*
 * Drives the parts of a boss fight: a timed last attack, short retreats, a trail of fires,
 * summoned objects and an effect tied to the hero's distance. `Fields` registers members by name,
 * and also the methods that the clips call. The components keep their own timers and don't call
 * each other; they work through shared objects such as `BattleManager`, which supplies the hero,
 * and `FxManager`, which switches effects.
 */
#include "older_bosses/wancai.h"

#include "bullets/boss_effects.h"
#include "combat/battle_manager.h"
#include "combat/boss_position.h"
#include "combat/faction.h"
#include "combat/fight_rests.h"
#include "dialogue/dialogues2.h"
#include "dialogue/last_words.h"
#include "framework/geometry.h"
#include "framework/layers.h"
#include "host/base/log.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"

namespace redev::quastel {

void BossWanCai::Start() {
    BossPosition::Transform = Owner();
}

// --- BossWanCaiSpellCard4 ---

void BossWanCaiSpellCard4::Fields(FieldList& fields) {
    fields.Add("FxEnd", FxEnd).Add("Duration", Duration).Add("CircleFlyer", CircleFlyer);
    fields.Add("Animator", Animator).Add("Emitters", Emitters);
}

void BossWanCaiSpellCard4::OnEnable() {
    Counter = 0;
    for (const Ref<bullethell2d::BulletEmitter>& emitter : Emitters) {
        emitter->SetEnabled(true);
    }
}

void BossWanCaiSpellCard4::Update(float dt) {
    // The fraction by which the clips are faster at the end, and the seconds between two flights at the
    // beginning.
    constexpr float kMaxSpeedGain = 0.5f, kFlightInterval = 1.5f;
    Counter += IsFightPaused() ? 0 : dt;
    const float progress = Clamp01(Counter / Duration);
    Animator->Speed = 1 + kMaxSpeedGain * progress;
    // The interval shrinks from 1.5 seconds to 1. After 15 of 30 seconds the speed is 1.25 and the
    // interval is 1.5 + 0.5 * (1.2 - 1.5) = 1.35.
    CircleFlyer->IntervalsSeconds =
        kFlightInterval + progress * (kFlightInterval / Animator->Speed - kFlightInterval);
    if (Counter > Duration) {
        FxEnd->Toggle(true);
        defeated = true;
    }
}

void FxExhaust::Toggle(bool onOff) {
    if (onOff) {
        Defensive->CurrentHealth.value = 0;
    }
}

void FxBeaten::Toggle(bool onOff) {
    if (onOff) {
        pellorin::BossDefeatFx::PlayDefeatFreeze(Owner().Position().XY());
        // `OnEnableToTalk` compares with this same key to recognize the end of the fight.
        pellorin::LastWords::Begin(pellorin::Dialogues2::Named("WancaiDefeated"));
    }
}

void DebutAnimationEventListener::Fields(FieldList& fields) {
    fields.Add("FxManager", FxManager).Method("Debut", &DebutAnimationEventListener::Debut);
}

// --- GivesWay ---

void GivesWay::Fields(FieldList& fields) {
    fields.Add("Rigidbody", Rigidbody).Method("GiveWay", &GivesWay::GiveWay);
    fields.Method("StandApart", &GivesWay::StandApart);
}

void GivesWay::GiveWay() {
    // In units. If there is a wall less than `kCornerDistance` behind the hero, WanCai moves back until he is
    // `kWallDrawBackDistance` away from the hero.
    constexpr float kWallDrawBackDistance = 1.8f, kCornerDistance = 1.6f;
    const IHero* hero = BattleManager::Instance().Hero();
    const float towards = hero && hero->WorldPosition().x < Owner().Position().x ? -1.0f : 1.0f;
    // The ray leads from the hero away from WanCai: with WanCai at x = 10 and the hero at 9, it
    // runs from 9 to 7.4.
    if (hero && CastRay(hero->WorldPosition(), {towards, 0}, kCornerDistance, GroundFilter)) {
        DrawBack(kWallDrawBackDistance);
    }
}

void GivesWay::StandApart() {
    constexpr float kTouchDistance = 1.1f;  // units; if they are closer, WanCai and the hero overlap
    DrawBack(kTouchDistance);
}

void GivesWay::DrawBack(float near) {
    constexpr float kDrawBackTime = 0.6f;
    const IHero* hero = BattleManager::Instance().Hero();
    // Without a hero this equals `near`, which fails the test below, so no step begins.
    const float away = hero ? hero->WorldPosition().x - Owner().Position().x : near;
    if (std::abs(away) < near) {
        _way = away < 0 ? 1.0f : -1.0f;
        // `near` only decides whether a step begins. Its length comes from the time: 0.6 seconds
        // at 3 units per second, about 1.8 units.
        _left = kDrawBackTime;
    }
}

void GivesWay::FixedUpdate(float dt) {
    constexpr float kSpeed = 3;  // units per second
    if (_left > 0) {
        _left -= dt;
        // The last step sets the horizontal speed to 0, or he would slide on. The vertical speed
        // is kept, so that he still falls.
        Rigidbody->SetVelocity({_left > 0 ? _way * kSpeed : 0, Rigidbody->Velocity().y});
    }
}

// --- GroundSpawner ---

void GroundSpawner::Fields(FieldList& fields) {
    fields.Add("MinDeltaHorizotal", MinDeltaHorizotal).Add("IntervalSeconds", IntervalSeconds);
    fields.Add("Distance", Distance).Add("_groundFirePool", _groundFirePool).Add("DebugLog", DebugLog);
}

void GroundSpawner::Start() {
    _Locator = CreateObject("GroundSpawner_Locator", &Owner());
}

void GroundSpawner::RuntimeUpdate(float dt) {
    if (!RepeatCounterUpdate(_groundFireFx, IntervalSeconds, dt)) {
        return;
    }
    const RayHit ground = CastRay(Owner().Position().XY(), {0, -1}, Distance, GroundFilter);
    // Height doesn't count. After a fire at x = 4, with the default of 1, x = 5 is too near and
    // 5.2 isn't.
    if (!ground || std::abs(ground.Point.x - LastPoint.x) <= MinDeltaHorizotal) {
        return;
    }
    if (FxManager* fire = _groundFirePool->FifoSpawn()) {
        fire->SetPosition(ground.Point);
        fire->Toggle(true);
    }
    _Locator->SetPosition(ground.Point);
    if (DebugLog) {
        LogMessage("_hits[0].collider", ground.Hit->Owner().Path());
    }
    // Moves on even if the pool gave no fire, so the trail gets a gap instead of a late fire.
    LastPoint = ground.Point;
}

// --- SummonAnimationEvent ---

void SummonAnimationEvent::Fields(FieldList& fields) {
    fields.Add("Position", Position).Add("Pool", Pool);
    fields.Method("Summon", &SummonAnimationEvent::Summon);
}

void SummonAnimationEvent::Summon() {
    if (Object* called = Pool ? Pool->FifoSpawn() : nullptr) {
        // Switching it off first makes `OnEnable` run again even if the pool returns an object
        // that is still active.
        called->SetActive(false);
        called->SetActive(true);
        called->SetPosition(Position->Position());
    }
}

// --- HeroInRangeAction ---

void HeroInRangeAction::Fields(FieldList& fields) {
    ActionBase::Fields(fields);
    fields.Add("Range", Range).Add("FxExecute", FxExecute).Add("StuckTime", StuckTime);
    fields.Add("OffWhenUnExecutable", OffWhenUnExecutable);
}

bool HeroInRangeAction::IsExecutable() {
    std::array<Defensive*, FactionDic::kMaxFound> found;
    return FactionManager::Instance().Hero.FindIn(*Range, found) > 0;
}

void HeroInRangeAction::Execute() {
    FxExecute->Toggle(true);
    _executed = true;
    StuckCounter = StuckTime;
}

void HeroInRangeAction::UpdateWith(float) {
    if (OffWhenUnExecutable && _executed) {
        // After `Execute`, the effect follows the hero both ways: it also comes back on when he
        // returns. `Toggle` is called only on a change, not in each update.
        if (const bool isNear = IsExecutable(); isNear != FxExecute->OnOff) {
            FxExecute->Toggle(isNear);
        }
    }
}

}  // namespace redev::quastel
