#include "combat/older_bullets.h"

namespace redev::quastel {
namespace {

constexpr float kFree = 0.5f;  // squared distance from its start up to which nothing stops it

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
        .Add("Distance", Distance)
        .Add("Take", Take)
        .Add("HasFletching", HasFletching)
        .Add("StopRigibody", StopRigibody);
}

void Bullet::Start() {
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
    quastel::Launch(FxActive, position);
    _startPosition = position;
    Switch(CollisionCollider, false);
    _count = 0;
    if (BulletLanched) {
        BulletLanched(*this);
    }
}

void Bullet::Launch(Vec3 target, float speed, bool lookAt, Vec3 position, const quastel::Faction& side,
                    host::Collider* launcher, IHitCallback* callback) {
    Launch(position, side, launcher, callback);
    const Vec2 way = (target - position).Normalized().XY();
    Rigidbody2D->SetVelocity(way * speed);
    if (lookAt) {
        LookAlong(way);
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
    const float way = (Owner().Position() - _startPosition).LengthSquared();
    if (way > kFree) {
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
    if (!IsActive() || !AttackCaster || _launcher.Get() == &other || Contains(_hits, other)) {
        return;
    }
    IDefensive* defensive = BattleManager::Instance().GetReciever(other);
    AttackFormulaOldToNewBridge* bridge = AttackFormulaOldToNewBridge::Instance.Get();
    if (!defensive || !bridge || Contains(Excluding, defensive->Faction())) {
        return;
    }
    _hits.emplace_back(other);
    bridge->AttackFormula(*this, *defensive);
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
    if (BulletEnded) {
        BulletEnded(*this);
    }
}

}  // namespace redev::quastel
