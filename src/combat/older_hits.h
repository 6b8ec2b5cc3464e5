#pragma once

#include <array>
#include <span>
#include <unordered_map>

#include "combat/attack_data.h"
#include "combat/damage_modules.h"
#include "combat/faction.h"
#include "combat/fight_frame.h"

// How older attackers find and hit older receivers: creatures of the wild, and the hero as they know him.
namespace redev::quastel {

class AttackFormula;
class DefaultHitFx;
class Offensive;

// The receivers that a caster has found.
struct OverlapResult {
    int Count = 0;
    host::Collider *Nearest = nullptr, *Farest = nullptr;
    std::span<IDefensive* const> Defensives;  // until the sender looks again
};

// Looks for the registered receivers that a caster touches and its side may hit. The battle manager has one
// for everybody; creatures have their own.
class AttackSender {
public:
    static constexpr size_t kMostFound = 10;

    OverlapResult Overlap(const ICaster& caster) { return Overlap(caster, caster.Faction()); }
    OverlapResult Overlap(const ICaster& caster, const Faction* faction);
    void SendAttack(const ICaster& caster, const Faction* faction, IOffensive& offensive);

    // The hero, if the collider touches him. `Count` is then the number of all receivers that it touches.
    OverlapResult HasHero(const host::Collider& collider);
    // How many receivers of that kind it touches. Colliders() has them, until the sender looks again.
    template <class T>
    int Find(const host::Collider& collider) {
        return Find(collider, [](IDefensive* found) { return dynamic_cast<T*>(found) != nullptr; });
    }
    std::span<host::Collider* const> Colliders() const { return _colliders; }

private:
    void Touch(const host::Collider& collider);
    int Find(const host::Collider& collider, bool (*fits)(IDefensive* found));

    std::vector<host::Collider*> _colliders;
    std::array<IDefensive*, kMostFound> _defensives{};
};

// --- Between the two ways of fighting. Each hit is calculated by the newer formula. ---

// A newer defender as older attackers see it. It stands on the defender's object.
class DefenceBackwardCompatibility : public Component, public IDefensive {
public:
    Ref<quastel::Defensive> Defensive;
    const quastel::Faction* Side = nullptr;

    void Fields(FieldList& fields) override;
    void Start() override;
    DamageTypes Scaler() const override;
    void Hurt(const AttackResult&) override {}  // the formula has done it
    host::Collider* Collider() const override;
    const quastel::Faction* Faction() const override { return Side; }
    Vec3 Velocity() const override { return _velocity; }
    void SetVelocity(Vec3 velocity) override { _velocity = velocity; }

private:
    Vec3 _velocity;
};

// Dresses an attacker and a defender of its own with the data of an older pair and lets the formula judge
// them. The battle's scene has one.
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
    // The newer defender that stands for an older one: during this hit, or for good.
    quastel::Defensive& Apply(IDefensive& older);
    quastel::Defensive& FindStandIn(IDefensive& older);

private:
    std::unordered_map<Ref<const host::Collider>, Ref<quastel::Defensive>> _standIns;
};

// Lies beside the defender that stands for an older creature which newer attacks have hit. The states that
// they leave go on working for as long as the creature lives and is there: poison ticks, and a hero who reaps
// finds a soul where it died. Things without a gauge of health, and the dead, bear nothing.
class StandIn : public Component {
public:
    static constexpr int kOrder = FightFrame::Wounds;

    Ref<IDefensive> Older;

    void Update(float dt) override;

private:
    bool _lives = true;
};

// On a newer attack's trigger: hits the older receivers that it touches.
class NewOffensiveToOldIDefensive : public Component {
public:
    const Faction* OffensiveFaction = nullptr;

    void Fields(FieldList& fields) override { fields.Add("OffensiveFaction", OffensiveFaction); }
    // False if there is nobody whom it may hit.
    bool SendAttack(const Collider& other, quastel::Offensive& offensive);
};

// Among a newer defender's modules: passes each of its hits on to an older receiver, too.
class ToOldDefensive : public DefensiveModule {
public:
    Ref<IDefensive> OldDef;

    void HitCallback(const AttackFormulaBelt& belt) override;
};

}  // namespace redev::quastel
