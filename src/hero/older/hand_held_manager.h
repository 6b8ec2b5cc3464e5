#pragma once

#include <array>
#include <unordered_map>

#include "host/drawing/sprite.h"
#include "progress/inventory.h"
#include "weapons/older/hand_items.h"

namespace redev::quastel {

class CreatureHero;

// The older hero's two hands: slot 0 is the main hand, slot 1 the other. The saved game says which items they
// hold. A hand shows the `IHandheld` of its item, or a fist.
class HandHeldManager : public RedevBehaviour, public IReadOnlyInventory {
public:
    static constexpr std::string_view _shield = "Shield";  // animator parameter: the hero guards

    Ref<redev::Animator> Animator;
    Ref<CreatureHero> Hero;
    Ref<Sprite> _foodOnHand;  // shows the icon of an item that has no `IHandheld`
    Ref<arms::IHandheld> _bareHand, _bareHandForward;
    std::vector<Ref<Component>> _Components;  // each an IHandheld

    HandHeldManager();

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void OnDisable() override;

    arms::IHandheld& Get(int hand);
    redev::Item* Item(int hand) const { return _items.Item(hand).get(); }  // the item may be used up
    arms::IHandheld& Find(const std::shared_ptr<ItemData>& data) const;
    void Refresh(int rightHand);  // called after the item in that hand may have changed
    void ShowHide();
    void PressDown(int hand, const redev::Item* item) { Get(hand).PressDown(item); }
    bool HasRoomFor(const redev::Item* item, bool rapidTransfor);

    int Count() const override { return 2; }
    std::shared_ptr<redev::Item> operator[](int hand) const override { return _items.Item(hand); }

private:
    // Keeps an item for each slot, made from the weapon that the saved game names there. The items have
    // durability of their own, because saved weapons have none.
    class ItemRelector {
    public:
        ItemRelector();
        const std::shared_ptr<redev::Item>& Item(int hand) const;

    private:
        std::array<std::shared_ptr<redev::Item>, 2> _items;
    };

    ItemRelector _items;
    std::unordered_map<std::shared_ptr<ItemData>, Ref<arms::IHandheld>> _findingHandHeld;
    std::array<Ref<arms::IHandheld>, 2> _last;  // by hand: the item that was shown last
};

}  // namespace redev::quastel
