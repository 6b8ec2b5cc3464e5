#pragma once

#include <memory>
#include <string>
#include <vector>

#include "host/ui/graphics.h"
#include "host/ui/pointer.h"
#include "progress/inventory.h"

// Inventories as grids of slots. The pointer takes a stack out of one and puts it into another.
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
    // Drops the stack, or one piece of it, at the hero's feet. If nothing can be dropped there, the pointer
    // keeps it.
    void Drop(DropOption option);

private:
    void Follow();

    std::shared_ptr<Item> _picked;
};

// An area where a click drops what the pointer holds. The right mouse button drops only one piece of it.
class DropArea : public Component, public PointerClickListener {
public:
    void OnPointerClick(const PointerEvent& event) override;
};

// One slot of an inventory. Its grid refreshes it, and handles the pointer's events on it.
class DockSlot : public Component, public PointerHoverListener, public PointerPressListener {
public:
    // True while the pointer is in any slot. A click doesn't make the hero strike then.
    static inline bool IsPointerInside = false;

    Ref<InventoryUIController> Container;
    Ref<Image> Icon, OfferTo;   // the second shows the character who wants the item; may be null
    Ref<Text> Count, ShortCut;  // the second shows the number of the slot's key; may be null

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

// Names and describes the content of a slot; `item` is null for an empty slot.
class IHoverCallback {
public:
    virtual ~IHoverCallback() = default;
    virtual std::string Name(int index, const Item* item) = 0;
    virtual std::string Describe(int index, const Item* item) = 0;
};

// Shows an inventory as a grid. Checks the inventory twice a second, because other code changes the
// inventory, too.
class InventoryUIController : public Component {
public:
    static constexpr std::string_view MsgQuickSet = "Ctrl + Click 快速整理",
                                      ForbiddenMSG = "無法容納該項物品";

    std::vector<Ref<DockSlot>> Cells;
    Ref<Text> Title, Description;       // describe what is in the slot under the pointer
    Ref<IHoverCallback> HoverDelegate;  // if null, the texts of the item or of the inventory are shown
    // A click with Control sends a stack to the first of these grids that is open.
    std::vector<Ref<InventoryUIController>> RapidTransferPriority;
    std::shared_ptr<IInventory> Datas;

    void Fields(FieldList& fields) override;
    void Start() override { ClearHover(0); }
    void OnEnable() override { _refreshingCounter = 0; }
    void Update(float dt) override;

    void Refresh();
    void Hover(int index);
    void ClearHover(int index);
    void Select(int index, int button);  // a click; `button` is the mouse button's number

private:
    std::shared_ptr<Item> StackIn(int index) const;  // null if the slot holds nothing valid
    void Describe(int index, const Item* item);
    void PickUp(int index, bool half);
    void PutDown(int index);
    void RapidTransfer(int index);

    float _refreshingCounter = 0;  // seconds until the next refresh
};

namespace UI {

// The page of the chest that the hero uses.
class Chest : public Component {
public:
    Ref<InventoryUIController> Inventory;  // on the page's object

    static Chest* Instance();  // null if no stage with chests is loaded

    void Fields(FieldList& fields) override { fields.Add("Inventory", Inventory); }
    void Start() override { Hide(); }
    bool Showing() const { return Inventory->Owner().ActiveSelf(); }
    void Show(std::shared_ptr<IInventory> chest);
    void Hide() { Inventory->Owner().SetActive(false); }
};

}  // namespace UI
}  // namespace redev::quastel
