#pragma once

#include <vector>

#include "combat/attack_data.h"
#include "combat/fight_frame.h"
#include "combat/offensive.h"
#include "framework/locomotion.h"

namespace redev::quastel {

class AttackFormula;
class TriggerAttack_2;

// A callback that runs each time that an attack's collider is enabled.
class CallbackAfterAttackTriggerEnable {
public:
    virtual ~CallbackAfterAttackTriggerEnable() = default;
    virtual void Callback(TriggerAttack_2& trigger, Vec2 position) = 0;
};

// Finds the targets that the attack on the same object touches, and sends one hit to each. After the cooldown
// it can hit them again. It is enabled as long as the attack hurts: a clip, a weapon or a monster's action
// switches it on and off.
class TriggerAttack_2 : public Component {
public:
    static constexpr int kOrder = FightFrame::Attacks;
    static constexpr int kMaxTouched = 10;  // greatest number of targets in one frame
    static constexpr std::string_view Description = "造成{0}{1}傷害 {2}",
                                      DescriptionWithCooldown = "每 {0}秒 造成{1}{2}傷害 {3} ";

    Ref<host::Collider> Collider;
    bool ToHero = false, ToMonster = true, ToHeroMinions = false;
    float Cooldown = 0.2f;  // seconds after the latest hit until targets can be hit again
    // true: when this component is enabled, the cooldown ends, and the attack hits at once
    bool OnEnableToReset = false;
    std::vector<Ref<Defensive>> Exculdes;  // defenders that are never hit
    std::vector<std::shared_ptr<CallbackAfterAttackTriggerEnable>> CallbackOnEnables;
    Vec2 Position;  // the position that is passed to CallbackOnEnables
    Ref<quastel::AttackFormula> AttackFormula;
    bool Log = false, DebugLog = false;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnEnable() override;
    void OnDisable() override;
    void Update(float dt) override;

    Offensive* offensive();
    void SetOffensive(Offensive& offensive) { _offensive = offensive; }
    void Setup();
    void Clear();  // forgets the targets that were hit
    void Trigger(host::Collider& other);
    void RuntimeUpdate(float dt);

    std::string Describe();
    std::string DescribeWithCooldown();

    // Returns whether the collider of any attack touches `range`.
    static bool Find(const host::Collider& range);
    static void ClearStatic();

protected:
    // returns false if the place is outside of the area in which attacks hit
    virtual bool Reaches(Vec2 place) const;

private:
    void Begin();
    Defensive* FindDefender(const host::Collider& other) const;
    // writes to the log if DebugLog is on
    void LogIfDebugging(std::string_view text, const Component& about) const;

    std::vector<Ref<host::Collider>> _hash;  // colliders that were hit and can't be hit again yet
    std::vector<host::Collider*> _touchedRoom;
    Ref<Offensive> _offensive;
    float _clearCounter = 0;
    double _timeRecord = 0;  // game time at which the trigger was disabled
    bool _started = false, _callbackEnabled = false;
};

// An attack of the hero's side that can be anywhere in the stage. The code that creates it must call Setup.
// The attack has its own attacker, and also hits targets off the screen. No stage uses it.
class TriggerAttack_3 : public TriggerAttack_2 {
public:
    void Setup(int damage);

protected:
    bool Reaches(Vec2) const override { return true; }
};

// Returns the text for menus about the attack on the same object. No stage uses it.
class TriggerAttackDescriber : public Component, public IDescribeForUI {
public:
    void Describe(std::string& text) const override;
};

// The trigger of the older code, for targets that are registered with the BattleManager. It can hit each
// target once every `Cooldown` seconds.
class TriggerAttack : public Component, public IOffensive {
public:
    Ref<IHitCallback> HitCallbackListener;
    Ref<IDefensive> Defensive;  // the attacker itself as a target; the trigger doesn't hit it
    const quastel::Faction* Faction = nullptr;
    float Cooldown = 0.2f;
    Ref<Object> Position;
    std::shared_ptr<quastel::AttackData> Data;
    Ref<redev::Locomotion> Locomotion;

    void Fields(FieldList& fields) override;
    void OnEnable() override { _clearCounter = Cooldown; }
    void Start() override;
    void Update(float dt) override;
    void OnTriggerStay(host::Collider& other) override;
    void Trigger(host::Collider& other);
    void Clear() { _hash.clear(); }

    Vec3 PositionFrom() const override;
    std::shared_ptr<quastel::AttackData> AttackData() const override { return Data; }
    Vec3 Velocity() const override;
    void HitCallback(const AttackResult& result) override;

private:
    std::vector<Ref<host::Collider>> _hash;
    float _clearCounter = 0;
};

}  // namespace redev::quastel
