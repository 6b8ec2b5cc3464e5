#pragma once

#include <array>
#include <span>
#include <unordered_map>

#include "combat/attack_data.h"
#include "combat/damage_modules.h"
#include "combat/faction.h"
#include "combat/fight_frame.h"

// How older attackers find and hit the older targets (IDefensive): animals, plants and the hero.
namespace redev::quastel {

class AttackFormula;
class DefaultHitFx;
class Offensive;

// The targets that an AttackSender has found with an attacker's collider.
struct OverlapResult {
    int Count = 0;
    host::Collider *Nearest = nullptr, *Farest = nullptr;
    std::span<IDefensive* const> Defensives;  // valid until the AttackSender's next search
};

// Finds the registered targets that a caster touches and that its side may hit. The battle manager has an
// AttackSender for general use; each animal has its own.
class AttackSender {
public:
    static constexpr size_t kMaxFound = 10;

    OverlapResult Overlap(const ICaster& caster) { return Overlap(caster, caster.Faction()); }
    OverlapResult Overlap(const ICaster& caster, const Faction* faction);
    void SendAttack(const ICaster& caster, const Faction* faction, IOffensive& offensive);

    // If the collider touches the hero, returns him as the only target. `Count` is then the number of all
    // colliders that it touches.
    OverlapResult HasHero(const host::Collider& collider);
    // Returns how many targets of the type T the collider touches. Until the next search, Colliders() returns
    // their colliders.
    template <class T>
    int Find(const host::Collider& collider) {
        return Find(collider, [](IDefensive* found) { return dynamic_cast<T*>(found) != nullptr; });
    }
    std::span<host::Collider* const> Colliders() const { return _colliders; }

private:
    void Touch(const host::Collider& collider);
    int Find(const host::Collider& collider, bool (*fits)(IDefensive* found));

    std::vector<host::Collider*> _colliders;
    std::array<IDefensive*, kMaxFound> _defensives{};
};

// --- Between the older and the newer fighting code. Each hit is calculated by the newer formula. ---

// Lets older attackers hit a newer defender. It is a component on the defender's object.
class DefenceBackwardCompatibility : public Component, public IDefensive {
public:
    Ref<quastel::Defensive> Defensive;
    const quastel::Faction* Side = nullptr;

    void Fields(FieldList& fields) override;
    void Start() override;
    DamageTypes Scaler() const override;
    void Hurt(const AttackResult&) override {}  // AttackFormulaOldToNewBridge has already applied the hit
    host::Collider* Collider() const override;
    const quastel::Faction* Faction() const override { return Side; }
    Vec3 Velocity() const override { return _velocity; }
    void SetVelocity(Vec3 velocity) override { _velocity = velocity; }

private:
    Vec3 _velocity;
};

// Lets older attackers use the newer damage formula. It copies the data of an older attacker and an older
// target to a newer attacker and defender, and calculates the hit with these. The battle's scene has one such
// component.
class AttackFormulaOldToNewBridge : public Component {
public:
    static inline Ref<AttackFormulaOldToNewBridge> Instance;

    Ref<quastel::Offensive> Attacker;
    Ref<quastel::Defensive> Defender;
    Ref<quastel::AttackFormula> Formula;
    Ref<DefaultHitFx> HitFx;

    void Fields(FieldList& fields) override;
    void Awake() override { Instance = *this; }

    AttackResult AttackFormula(IOffensive& offensive, IDefensive& defensive);
    // Both functions return a newer defender that represents an older target. The result of Apply is only
    // valid for the current hit, the result of FindStandIn as long as the target exists.
    quastel::Defensive& Apply(IDefensive& older);
    quastel::Defensive& FindStandIn(IDefensive& older);

private:
    std::unordered_map<Ref<const host::Collider>, Ref<quastel::Defensive>> _standIns;
};

// Belongs to a newer defender that represents an animal, so that newer attacks can hit the animal. While the
// animal lives and is active, this component updates the effects of the hits, such as poison. If the hero has
// a weapon that reaps souls, the component also leaves a soul where the animal died.
class StandIn : public Component {
public:
    static constexpr int kOrder = FightFrame::Wounds;

    Ref<IDefensive> Older;

    void Update(float dt) override;

private:
    bool _lives = true;
};

// Lets a newer attack hit older targets (IDefensive). It is a component on the object of the attack's
// trigger.
class NewOffensiveToOldIDefensive : public Component {
public:
    const Faction* OffensiveFaction = nullptr;

    void Fields(FieldList& fields) override { fields.Add("OffensiveFaction", OffensiveFaction); }
    // Returns false if the collider belongs to no target, or if the attack may not hit that target.
    bool SendAttack(const Collider& other, quastel::Offensive& offensive);
};

// A module of a newer defender that also passes each hit on to an older target.
class ToOldDefensive : public DefensiveModule {
public:
    Ref<IDefensive> OldDef;

    void HitCallback(const AttackFormulaBelt& belt) override;
};

}  // namespace redev::quastel
