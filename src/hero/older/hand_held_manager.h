#pragma once

#include <array>
#include <unordered_map>

#include "host/drawing/sprite.h"
#include "progress/inventory.h"
#include "weapons/older/hand_items.h"

namespace redev::quastel {

class CreatureHero;

// The older hero's two hands: slot 0 is the main one, 1 the other. The older record says which items lie in
// them, and each item shows as the thing that stands for it, or as a fist.
class HandHeldManager : public RedevBehaviour, public IReadOnlyInventory {
public:
    static constexpr std::string_view _shield = "Shield";  // of the hero's animator: he guards

    Ref<redev::Animator> Animator;
    Ref<CreatureHero> Hero;
    Ref<Sprite> _foodOnHand;  // shows an item that has no thing of its own
    Ref<arms::IHandheld> _bareHand, _bareHandForward;
    std::vector<Ref<Component>> _Components;  // each an IHandheld

    HandHeldManager();

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void OnDisable() override;

    arms::IHandheld& Get(int hand);
    redev::Item* Item(int hand) const { return _items.Item(hand).get(); }  // it may be spent
    arms::IHandheld& Find(const std::shared_ptr<ItemData>& data) const;
    void Refresh(int rightHand);  // after another item may have come into that hand
    void ShowHide();
    void PressDown(int hand, const redev::Item* item) { Get(hand).PressDown(item); }
    bool HasRoomFor(const redev::Item* item, bool rapidTransfor);

    int Count() const override { return 2; }
    std::shared_ptr<redev::Item> operator[](int hand) const override { return _items.Item(hand); }

private:
    // Keeps an item for each slot, filled from the weapon that the record names there. The item has a life of
    // its own, because a weapon of the record has none.
    class ItemRelector {
    public:
        ItemRelector();
        const std::shared_ptr<redev::Item>& Item(int hand) const;

    private:
        std::array<std::shared_ptr<redev::Item>, 2> _items;
    };

    ItemRelector _items;
    std::unordered_map<std::shared_ptr<ItemData>, Ref<arms::IHandheld>> _findingHandHeld;
    std::array<Ref<arms::IHandheld>, 2> _last;  // that was shown
};

}  // namespace redev::quastel
