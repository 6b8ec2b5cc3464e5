#pragma once

#include <memory>
#include <string>
#include <vector>

#include "host/ui/graphics.h"
#include "host/ui/pointer.h"
#include "progress/inventory.h"

// Shows inventories as grids of slots. The pointer can take a stack out of a slot and put it into another
// one.
namespace redev::quastel {

class InventoryUIController;

// Holds what the pointer has taken, for all grids.
class HoverIconManager : public Component {
public:
    enum class DropOption { All, One };

    Ref<Image> HoverIcon;  // follows the pointer

    void Fields(FieldList& fields) override { fields.Add("HoverIcon", HoverIcon); }
    void Start() override { SetPicked(nullptr); }
    void Update(float) override { Follow(); }

    const std::shared_ptr<Item>& Picked() const { return _picked; }
    void SetPicked(std::shared_ptr<Item> item);  // an empty stack counts as null
    // Drops the stack, or one item of it, at the hero's feet. If this isn't possible there, the pointer keeps
    // it.
    void Drop(DropOption option);

private:
    void Follow();

    std::shared_ptr<Item> _picked;
};

// An area in which a click drops what the pointer holds. The right mouse button drops only one item.
class DropArea : public Component, public PointerClickListener {
public:
    void OnPointerClick(const PointerEvent& event) override;
};

// A slot of an inventory. The grid updates the slot, and handles the pointer's events.
class DockSlot : public Component, public PointerHoverListener, public PointerPressListener {
public:
    // True: the pointer is in a slot, so a click doesn't let the hero strike.
    static inline bool IsPointerInside = false;

    Ref<InventoryUIController> Container;
    Ref<Image> Icon, OfferTo;   // `OfferTo` shows the character who wants the item, and may be null
    Ref<Text> Count, ShortCut;  // `ShortCut` shows the number of the slot's key, and may be null

    void Fields(FieldList& fields) override;
    void OnDisable() override { IsPointerInside = false; }
    void Refresh(const Item* item, int index);
    int Index() const { return _index; }

    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override;
    void OnPointerDown(const PointerEvent& event) override;

private:
    int _index = 0;
};

// Returns the texts for a slot's content. `item` is null for an empty slot.
class IHoverCallback {
public:
    virtual ~IHoverCallback() = default;
    virtual std::string Name(int index, const Item* item) = 0;
    virtual std::string Describe(int index, const Item* item) = 0;
};

// Shows an inventory as a grid. It is updated twice a second, because other code also changes the inventory.
class InventoryUIController : public Component {
public:
    static constexpr std::string_view MsgQuickSet = "Ctrl + Click 快速整理",
                                      ForbiddenMSG = "無法容納該項物品";

    std::vector<Ref<DockSlot>> Cells;
    Ref<Text> Title, Description;       // texts about the slot under the pointer
    Ref<IHoverCallback> HoverDelegate;  // null: the texts of the item or the inventory are shown
    // A click with Control moves a stack to the first of these grids that is open.
    std::vector<Ref<InventoryUIController>> RapidTransferPriority;
    std::shared_ptr<IInventory> Datas;

    void Fields(FieldList& fields) override;
    void Start() override { ClearHover(0); }
    void OnEnable() override { _refreshingCounter = 0; }
    void Update(float dt) override;

    void Refresh();
    void Hover(int index);
    void ClearHover(int index);
    void Select(int index, int button);  // called for a click; `button` is the number of the mouse button

private:
    std::shared_ptr<Item> StackIn(int index) const;  // returns null if the slot contains nothing valid
    void Describe(int index, const Item* item);
    void PickUp(int index, bool half);
    void PutDown(int index);
    void RapidTransfer(int index);

    float _refreshingCounter = 0;  // seconds until the next update
};

namespace UI {

// The page of the chest that the hero is using.
class Chest : public Component {
public:
    Ref<InventoryUIController> Inventory;  // on the object of the page

    static Chest* Instance();  // null if no stage with chests is loaded

    void Fields(FieldList& fields) override { fields.Add("Inventory", Inventory); }
    void Start() override { Hide(); }
    bool Showing() const { return Inventory->Owner().ActiveSelf(); }
    void Show(std::shared_ptr<IInventory> chest);
    void Hide() { Inventory->Owner().SetActive(false); }
};

}  // namespace UI
}  // namespace redev::quastel
