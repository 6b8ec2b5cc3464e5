#pragma once

#include <set>

#include "combat/attack_data.h"

// Slashes, clouds and a shield of the older fights. Clips switch their objects on and off. A trigger on each
// object finds what it touches.
namespace redev::quastel {

// Hits targets of the older code (IDefensive) when they enter its collider.
class ContactHazard : public Component, public ICaster, public IOffensive {
public:
    Ref<host::Collider> _CastCollider;
    const quastel::Faction* _Self = nullptr;  // the hazard's own side
    std::shared_ptr<quastel::AttackData> _AttackData;
    Vec3 Speed;

    void Fields(FieldList& fields) override;

    host::Collider* Collider() const override { return _CastCollider.Get(); }
    int Filter() const override { return FactionFilter::Enemy; }
    const quastel::Faction* Faction() const override { return _Self; }
    const IDefensive* Self() const override { return nullptr; }

    Vec3 PositionFrom() const override { return Owner().Position(); }
    std::shared_ptr<quastel::AttackData> AttackData() const override { return _AttackData; }
    Vec3 Velocity() const override { return Speed; }
    void HitCallback(const AttackResult&) override { _cooldownTime = Pause(); }

protected:
    static constexpr float kShortPause = 0.1f;

    // seconds after a hit in which the hazard can't hit again
    virtual float Pause() const { return kShortPause; }

    float _cooldownTime = 0;  // seconds until the hazard can hit again
};

// Hits each receiver once, until this slash is enabled again.
class KatanaSlash : public ContactHazard {
public:
    void OnEnable() override { _hits.clear(); }
    void Update(float dt) override { _cooldownTime -= dt; }
    void OnTriggerEnter(host::Collider& other) override;

private:
    // Receivers that this slash has hit. Don't dereference these pointers, because a receiver may have been
    // destroyed since.
    std::set<const host::Collider*> _hits;
};

// A cloud. Each time that somebody enters the cloud, it hurts everybody inside.
class HurtingCloud : public ContactHazard {
public:
    void Update(float dt) override;
    void OnTriggerEnter(host::Collider& other) override;
};

class PoppyPoison : public HurtingCloud {
public:
    int Filter() const override { return FactionFilter::Basic; }

protected:
    float Pause() const override { return 0.3f; }
};

// A cloud that older attacks can also hit, without any effect on the cloud. No stage uses it.
class VapourerSmoke : public HurtingCloud, public IDefensive {
public:
    const IDefensive* Self() const override { return this; }
    host::Collider* Collider() const override { return HurtingCloud::Collider(); }
    const quastel::Faction* Faction() const override { return HurtingCloud::Faction(); }
    Vec3 Velocity() const override { return Speed; }
    void SetVelocity(Vec3 velocity) override { Speed = velocity; }
    DamageTypes Scaler() const override { return DamageTypes::One; }
    void Hurt(const AttackResult&) override {}
};

// A wooden shield. It takes half of the damage of blows, and double the damage of fire. It never breaks: it
// only counts the damage.
class VrunaShield : public Component, public IDefensive {
public:
    const quastel::Faction* _faction = nullptr;
    Ref<host::Collider> _damageReciever;
    float Health = 0;
    Vec3 Speed;

    void Fields(FieldList& fields) override;
    void Start() override;

    DamageTypes Scaler() const override;
    void Hurt(const AttackResult& result) override { Health -= result.Damage.Sum(); }
    host::Collider* Collider() const override { return _damageReciever.Get(); }
    const quastel::Faction* Faction() const override { return _faction; }
    Vec3 Velocity() const override { return Speed; }
    void SetVelocity(Vec3 velocity) override { Speed = velocity; }
};

// A flower that has a collider to find enemies nearby, but does nothing to them.
class BadFlower : public Component, public ICaster {
public:
    Ref<host::Collider> _caster;

    void Fields(FieldList& fields) override { fields.Add("_caster", _caster); }
    host::Collider* Collider() const override { return _caster.Get(); }
    int Filter() const override { return FactionFilter::Enemy; }
    const quastel::Faction* Faction() const override { return nullptr; }
    IDefensive* Self() const override { return nullptr; }
};

}  // namespace redev::quastel
