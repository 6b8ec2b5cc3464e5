#pragma once

#include <memory>
#include <vector>

#include "combat/attack_data.h"
#include "progress/inventory.h"
#include "world/interactable.h"

namespace redev::quastel {

// Base class of the two chests that the hero can break.
class BreakableChest : public Component, public IInteract, public IDefensive {
public:
    Ref<redev::Animator> Animator;  // needs the states "ChestHurt" and "Chest_open"
    Ref<host::Collider> DamageReciever;
    float ChestHealth = 0;

    void Fields(FieldList& fields) override;
    void Start() override;

    bool IsOpen() const { return ChestHealth <= 0; }

    bool Availible() const override { return _availible; }
    void SetAvailable(bool available) override;
    void Interact() override {}
    // there is no prompt, because the hero has to break the chest
    std::string_view Verb() const override { return {}; }

    DamageTypes Scaler() const override;
    host::Collider* Collider() const override { return DamageReciever.Get(); }
    const quastel::Faction* Faction() const override { return nullptr; }
    Vec3 Velocity() const override { return _velocity; }
    void SetVelocity(Vec3 velocity) override { _velocity = velocity; }

protected:
    Vec3 _velocity;

private:
    bool _availible = false;
};

// Contains dried food, which the hero gets by breaking the chest. Not used by any stage.
class FoodChest : public BreakableChest {
public:
    std::shared_ptr<redev::ItemData> DryFood;

    FoodChest() { ChestHealth = kMaxHealth; }
    void Fields(FieldList& fields) override;
    void SetIsOpen(bool isOpen);  // called by `StarterForestManager`, which saves whether the chest is open
    void Hurt(const AttackResult& result) override;
    void SetAvailable(bool available) override;

private:
    static constexpr float kMaxHealth = 5, kHealthWhenClosedAgain = 30;
};

// Drops all its items when the hero opens it, or when it has no health left. Hits also push it.
class VrunaChest : public BreakableChest {
public:
    std::vector<std::shared_ptr<redev::ItemData>> ToDrop;
    float MaxHealth = 1;
    bool OpensByHand = true;  // false: the hero has to break the chest

    void Fields(FieldList& fields) override;
    void SetAvailable(bool available) override { _inReach = available; }
    bool Availible() const override { return _inReach && OpensByHand && !IsOpen(); }
    void Interact() override { ChestHealth = 0; }
    std::string_view Verb() const override { return "打開"; }
    void Update(float dt) override;
    void Hurt(const AttackResult& result) override;
    void Attack();  // drops the items, but doesn't open the chest

private:
    void Dead();

    bool _inReach = false;
};

// A chest with a page where the hero can store items until he leaves the stage.
class Chest : public Component, public IInteract {
public:
    const std::shared_ptr<BasicInventory> Inventory = std::make_shared<BasicInventory>(30);

    void Start() override { Owner().Add<Interactable>().Delegate = *this; }
    bool Availible() const override { return _Activated; }
    void SetAvailable(bool available) override;  // closes the page of the chest when the hero leaves
    void Interact() override;                    // opens the page of the chest
    std::string_view Verb() const override { return "調查"; }

private:
    bool _Activated = false;  // true: the hero is near enough to use the chest
};

}  // namespace redev::quastel
