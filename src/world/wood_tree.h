#pragma once

#include "combat/attack_data.h"
#include "framework/behaviour.h"
#include "progress/item_data.h"
#include "world/interactable.h"

namespace redev::quastel {

// A tree that sometimes drops wood when the hero hits it with a weapon or by hand. After five hits it drops
// nothing more until the hero enters the stage again. Its animator shows each hit.
class WoodTree : public RedevBehaviour, public IInteract, public IDefensive {
public:
    static constexpr int kHitsUntilUsedUp = 5;
    static constexpr std::string_view Msg = "屋喔，好木材。攻擊之可以獲得木材。";

    DamageTypes Weakness = DamageTypes::One;
    Ref<host::Collider> DamageReciever;
    const quastel::Faction* Side = nullptr;
    std::shared_ptr<redev::ItemData> ItemDrop;
    Ref<redev::Animator> Animator;  // needs the triggers "Start", "End" and "Hurt"
    int Health = kHitsUntilUsedUp;

    void Fields(FieldList& fields) override;
    void Start() override;

    bool Availible() const override { return _availible && Health > 0; }
    void SetAvailable(bool available) override;
    void Interact() override;
    std::string_view Verb() const override { return "砍柴"; }

    DamageTypes Scaler() const override { return Weakness; }
    void Hurt(const AttackResult& result) override;
    host::Collider* Collider() const override { return DamageReciever.Get(); }
    const quastel::Faction* Faction() const override { return Side; }
    Vec3 Velocity() const override { return _velocity; }
    void SetVelocity(Vec3 velocity) override { _velocity = velocity; }

private:
    void Strike();

    bool _availible = false;
    Vec3 _velocity;
};

}  // namespace redev::quastel
