#include "world/chests.h"

#include "combat/battle_manager.h"
#include "ui/chapter/older/item_grids.h"

namespace redev::quastel {
namespace {

constexpr std::string_view kHurtClip = "ChestHurt", kOpenClip = "Chest_open";

}  // namespace

// --- BreakableChest ---

void BreakableChest::Fields(FieldList& fields) {
    fields.Add("Animator", Animator).Add("DamageReciever", DamageReciever).Add("ChestHealth", ChestHealth);
}

void BreakableChest::Start() {
    Interactable::Register(*this);
    BattleManager::Instance().AddDefensive(*this);
}

void BreakableChest::SetAvailable(bool available) {
    if (IsOpen()) {
        _availible = available;
    }
}

DamageTypes BreakableChest::Scaler() const {
    DamageTypes scaler = DamageTypes::One;
    scaler.Mass = 0.5f;
    scaler.Fire = 2;
    return scaler;
}

// --- FoodChest ---

void FoodChest::Fields(FieldList& fields) {
    BreakableChest::Fields(fields);
    fields.Add("DryFood", DryFood);
}

void FoodChest::SetIsOpen(bool isOpen) {
    ChestHealth = isOpen ? 0 : kHealthWhenClosedAgain;
    if (isOpen) {
        Animator->Play(kOpenClip);
    }
    DamageReciever->SetEnabled(!isOpen);
}

void FoodChest::Hurt(const AttackResult& result) {
    Animator->Play(kHurtClip, 0, 0);
    if (IsOpen()) {
        return;
    }
    ChestHealth -= result.Damage.Sum();
    if (IsOpen()) {
        BattleManager::Instance().Drop(DryFood, Owner().Position().XY());
        DamageReciever->SetEnabled(false);
    }
}

void FoodChest::SetAvailable(bool available) {
    BreakableChest::SetAvailable(available);
    if (IsOpen()) {
        Animator->SetBool("dead", available);
    }
}

// --- VrunaChest ---

void VrunaChest::Fields(FieldList& fields) {
    BreakableChest::Fields(fields);
    fields.Add("ToDrop", ToDrop).Add("MaxHealth", MaxHealth).Add("OpensByHand", OpensByHand);
}

// Handles a hit. An open chest ignores hits, so that its lid stays open and shows that it is empty.
void VrunaChest::Hurt(const AttackResult& result) {
    if (IsOpen()) {
        return;
    }
    Animator->Play(kHurtClip, 0, 0);
    ChestHealth -= result.Damage.Sum();
}

// `_velocity` is the movement of the chest in one frame, not in a second.
void VrunaChest::Update(float) {
    Owner().SetPosition(Owner().Position() + _velocity);
    if (std::min(1.0f, ChestHealth / MaxHealth) <= 0) {
        Dead();
    }
}

// Throws the items out slowly, so that all of them land near the chest, which may stand on a narrow board.
void VrunaChest::Attack() {
    constexpr Vec2 kVelocityScale{0.2f, 0.8f};
    const Vec2 place = Owner().Position().XY();
    const Vec2 velocity = BattleManager::Instance().DropVelocity(Owner().Position()).XY() * kVelocityScale;
    for (const auto& item : ToDrop) {
        BattleManager::Instance().Drop(item, place, velocity);
    }
}

void VrunaChest::Dead() {
    Attack();
    Animator->Play(kOpenClip);
    DamageReciever->SetEnabled(false);  // a hit would close the lid
    SetEnabled(false);
}

// --- Chest ---

void Chest::SetAvailable(bool available) {
    _Activated = available;
    UI::Chest* page = UI::Chest::Instance();
    if (page && !available) {
        page->Hide();
    }
}

void Chest::Interact() {
    UI::Chest* page = UI::Chest::Instance();
    if (page && page->Showing()) {
        page->Hide();
    } else if (page) {
        page->Show(Inventory);
    }
}

}  // namespace redev::quastel
