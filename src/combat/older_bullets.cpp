/*
 * Flies a reusable bullet and ends it. Start puts it to rest, Launch resets the last flight's
 * state and wakes it, UpdateWith checks the range and the counted hits, and End disables it again.
 * Hits come from three sides: OnTriggerEnter, the counter module, and Hurt when something strikes
 * the bullet; they use up the same allowance in ConsumePiercing. Start must have run before the
 * first Launch, because it disables the bullet.
 */
#include "combat/older_bullets.h"

#include "combat/hurt_modules.h"
#include "combat/offensive.h"
#include "combat/trigger_attack.h"
#include "engine/extension.h"
#include "framework/text.h"
#include "host/base/log.h"

namespace redev::quastel {
namespace {

// Square of a distance in units. A bullet that is nearer to its start than this flies through walls.
constexpr float kFreeDistanceSquared = 0.5f;

void Switch(const Ref<host::Collider>& collider, bool on) {
    if (collider) {
        collider->SetEnabled(on);
    }
}

void Launch(const Ref<Fx>& effect, Vec3 position) {
    if (effect) {
        effect->Launch(position);
    }
}

}  // namespace

void Bullet::Fields(FieldList& fields) {
    fields.Add("Rigidbody2D", Rigidbody2D)
        .Add("AttackCaster", AttackCaster)
        .Add("DamageReciever", DamageReciever)
        .Add("CollisionCollider", CollisionCollider)
        .Add("FxActive", FxActive)
        .Add("StartFx", StartFx)
        .Add("EndFx", EndFx)
        .Add("Excluding", Excluding)
        .Add("Data", Data)
        .Add("TriggerAttack_2", TriggerAttack_2)
        .Add("Distance", Distance)
        .Add("Take", Take)
        .Add("HasFletching", HasFletching)
        .Add("StopRigibody", StopRigibody)
        .Add("DebugLog", DebugLog);
}

void Bullet::Start() {
    if (TriggerAttack_2 && TriggerAttack_2->offensive() && Counter()) {
        TriggerAttack_2->offensive()->DamageModules().AppendDistincly(*Counter());
    }
    Rigidbody2D->Simulated = false;
    Switch(CollisionCollider, false);
    BattleManager::Instance().AddUpdater(*this);
    if (DamageReciever) {
        BattleManager::Instance().AddDefensive(*this);
    }
    for (const Ref<Fx>& effect : {StartFx, EndFx}) {
        if (effect) {
            effect->Unparent();
        }
    }
    SetEnabled(false);
}

void Bullet::Launch(Vec3 position, const quastel::Faction& side, host::Collider* launcher,
                    IHitCallback* callback) {
    if (Counter()) {
        // Hits left over from the previous flight would otherwise use up the new one.
        Counter()->Count = 0;
    }
    _hitCallback = callback;
    _hits.clear();
    _launcher = launcher;
    _side = &side;
    SetEnabled(true);
    Rigidbody2D->Simulated = true;
    if (AttackCaster) {
        AttackCaster->Owner().Layer = side.AttackLayer;
    }
    if (DamageReciever) {
        DamageReciever->Owner().Layer = side.Layer;
    }
    Switch(AttackCaster, true);
    Switch(DamageReciever, true);
    Owner().SetParent(nullptr);
    Owner().SetPosition(position);
    quastel::Launch(StartFx, position);
    if (StartFx) {
        StartFx->Owner().SetRotation(Owner().Rotation());
    }
    quastel::Launch(FxActive, position);
    _startPosition = position;
    // Walls matter only after the bullet has left its start; UpdateWith switches this collider on
    // then.
    Switch(CollisionCollider, false);
    _count = 0;
    if (BulletLanched) {
        BulletLanched(*this);
    }
}

void Bullet::Launch(Vec3 target, float speed, bool lookAt, Vec3 position, const quastel::Faction& side,
                    host::Collider* launcher, IHitCallback* callback) {
    // BulletLanched runs inside this call, before the velocity and the new rotation are set.
    Launch(position, side, launcher, callback);
    // With an offset of (3, 4, 0) and speed 10, `way` is (0.6, 0.8) and the velocity (6, 8). A
    // difference in z shortens the flat part and so slows the bullet.
    const Vec2 way = (target - position).Normalized().XY();
    Rigidbody2D->SetVelocity(way * speed);
    if (lookAt) {
        LookAlong(way);
        if (StartFx) {
            StartFx->Owner().SetRotation(Owner().Rotation());
        }
    }
}

void Bullet::LookAlong(Vec2 way) {
    if (way.LengthSquared() > 0) {
        Owner().SetAngles({0, 0, std::atan2(way.y, way.x) * kRadToDeg});
    }
}

void Bullet::UpdateWith(float) {
    if (!IsActive()) {
        return;
    }
    // Takes the counted hits and sets the counter to 0, so none is used twice. The loop stops as
    // soon as one hit ends the bullet, or End would run again.
    for (int hits = Counter() ? std::exchange(Counter()->Count, 0) : 0; hits > 0 && IsActive(); --hits) {
        ConsumePiercing();
    }
    if (!IsActive()) {
        return;
    }
    const float way = (Owner().Position() - _startPosition).LengthSquared();
    // Both sides are squares: the limit of 0.5 is about 0.71 units. An update beyond it also gives
    // a bouncing bullet back its wall collider, which OnCollisionEnter switches off.
    if (way > kFreeDistanceSquared) {
        Switch(DamageReciever, true);
        Switch(CollisionCollider, true);
    }
    if (way > Distance * Distance) {
        End();
    } else if (HasFletching) {
        LookAlong(Rigidbody2D->Velocity());
    }
}

void Bullet::OnTriggerEnter(host::Collider& other) {
    // `_hits` lets a collider be hit once per launch, even if the bullet leaves it and enters it
    // again.
    if (!IsActive() || !AttackCaster || _launcher.Get() == &other || Contains(_hits, other)) {
        return;
    }
    IDefensive* defensive = BattleManager::Instance().GetReciever(other);
    AttackFormulaOldToNewBridge* bridge = AttackFormulaOldToNewBridge::Instance.Get();
    if (!defensive || !bridge || Contains(Excluding, defensive->Faction())) {
        return;
    }
    _hits.emplace_back(other);
    if (TriggerAttack_2) {
        TriggerAttack_2->Trigger(other);
    } else {
        bridge->AttackFormula(*this, *defensive);
    }
    ConsumePiercing();
}

void Bullet::OnCollisionEnter(const Contact&) {
    if (!IsActive()) {
        return;
    }
    if (StopRigibody) {
        End();
    } else {
        quastel::Launch(EndFx, Owner().Position());
    }
    Switch(CollisionCollider, false);
}

void Bullet::HitCallback(const AttackResult& result) {
    if (_hitCallback) {
        _hitCallback->HitCallback(result);
    }
}

void Bullet::ConsumePiercing() {
    ++_count;
    if (DebugLog) {
        LogMessage("ComsumePiercing", Owner().Path());
    }
    // With Take at 3, the third hit ends the bullet.
    if (Take != 0 && _count >= Take) {
        End();
    }
}

void Bullet::End() {
    quastel::Launch(EndFx, Owner().Position());
    if (FxActive) {
        FxActive->End();
    }
    Switch(AttackCaster, false);
    if (StopRigibody) {
        Rigidbody2D->SetVelocity({});
        Rigidbody2D->Simulated = false;
    }
    SetEnabled(false);
    Switch(DamageReciever, false);
    if (DebugLog) {
        LogMessage("Bullet.End", Owner().Path());
    }
    if (BulletEnded) {
        // Called last, so a listener that launches the bullet again finds nothing left in End that
        // would undo it.
        BulletEnded(*this);
    }
}

std::string Bullet::Describe() const {
    const std::string values[] = {std::to_string(Take), TriggerAttack_2 ? TriggerAttack_2->Describe() : ""};
    return FormatText(pellorin::Translate(Description), values);
}

std::span<const Ref<Object>> Bullet::ChildrenIncludingDetached() {
    const auto object = [](const Ref<Fx>& effect) {
        return effect ? Ref<Object>(effect->Owner()) : Ref<Object>();
    };
    // A missing effect leaves a null entry, so the list has three entries in either case. The next
    // call overwrites it.
    _children = {object(StartFx), object(EndFx), object(FxActive)};
    return _children;
}

DamageModuleCounter* Bullet::Counter() {
    // The optional tells "not looked up yet" from "has none", so a missing module is searched for
    // only once, and one added later isn't found.
    if (!_counter) {
        _counter = Owner().Get<DamageModuleCounter>();
    }
    return _counter->Get();
}

}  // namespace redev::quastel
