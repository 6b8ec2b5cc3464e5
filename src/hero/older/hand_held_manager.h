#pragma once

#include <array>
#include <unordered_map>

#include "host/drawing/sprite.h"
#include "progress/inventory.h"
#include "weapons/older/hand_items.h"

namespace redev::quastel {

class CreatureHero;

// The two hands of the older hero. Slot 0 is the main hand, slot 1 the other hand. The saved game says which
// items they hold. A hand shows the `IHandheld` of its item. If it has no item, it shows a fist.
class HandHeldManager : public RedevBehaviour, public IReadOnlyInventory {
public:
    // parameter of the animator: the hero holds a shield up
    static constexpr std::string_view _shield = "Shield";

    Ref<redev::Animator> Animator;
    Ref<CreatureHero> Hero;
    Ref<Sprite> _foodOnHand;  // shows the icon of an item that has no `IHandheld`
    Ref<arms::IHandheld> _bareHand, _bareHandForward;
    std::vector<Ref<Component>> _Components;  // each of them is an IHandheld

    HandHeldManager();

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void OnDisable() override;

    arms::IHandheld& Get(int hand);
    // Returns the item in this hand, never null. If the hand is empty or the item is used up, `Item::Exists`
    // returns false for it.
    redev::Item* Item(int hand) const { return _items.Item(hand).get(); }
    arms::IHandheld& Find(const std::shared_ptr<ItemData>& data) const;
    void Refresh(int rightHand);  // call this when the item in this hand (0 or 1) may have changed
    void ShowHide();
    void PressDown(int hand, const redev::Item* item) { Get(hand).PressDown(item); }
    bool HasRoomFor(const redev::Item* item, bool rapidTransfor);

    int Count() const override { return 2; }
    std::shared_ptr<redev::Item> operator[](int hand) const override { return _items.Item(hand); }

private:
    // Stores the item in each hand. It is created from the weapon in the saved game, and also has a
    // durability, which isn't saved.
    class ItemRelector {
    public:
        ItemRelector();
        const std::shared_ptr<redev::Item>& Item(int hand) const;

    private:
        std::array<std::shared_ptr<redev::Item>, 2> _items;
    };

    ItemRelector _items;
    std::unordered_map<std::shared_ptr<ItemData>, Ref<arms::IHandheld>> _findingHandHeld;
    std::array<Ref<arms::IHandheld>, 2> _last;  // the item that each hand has shown last
};

}  // namespace redev::quastel
