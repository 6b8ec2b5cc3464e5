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
    void SetPicked(std::shared_ptr<Item> item);  // a stack that is used up counts as none
    // Drops it at the hero's feet, piece by piece. Only so many pieces can lie there at once; the pointer
    // keeps the rest.
    void Drop(DropOption option);

private:
    void Follow();

    std::shared_ptr<Item> _picked;
};

// A click here drops what the pointer holds; the right button drops one piece of it.
class DropArea : public Component, public PointerClickListener {
public:
    void OnPointerClick(const PointerEvent& event) override;
};

// One slot. Its grid refreshes it, and hears what the pointer does to it.
class DockSlot : public Component, public PointerHoverListener, public PointerPressListener {
public:
    static inline bool IsPointerInside = false;  // in any of them: a click doesn't make the hero strike then

    Ref<InventoryUIController> Container;
    Ref<Image> Icon, OfferTo;   // the second shows for whom the item is, and can be missing
    Ref<Text> Count, ShortCut;  // so can the number of its key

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

// Says what is in a slot; `item` is none for an empty one.
class IHoverCallback {
public:
    virtual ~IHoverCallback() = default;
    virtual std::string Name(int index, const Item* item) = 0;
    virtual std::string Describe(int index, const Item* item) = 0;
};

// A grid. It looks at its inventory twice a second, since others change that too.
class InventoryUIController : public Component {
public:
    static constexpr std::string_view MsgQuickSet = "Ctrl + Click 快速整理",
                                      ForbiddenMSG = "無法容納該項物品";

    std::vector<Ref<DockSlot>> Cells;
    Ref<Text> Title, Description;       // of the slot under the pointer
    Ref<IHoverCallback> HoverDelegate;  // without one, items and the inventory speak for themselves
    // A click with Control sends a stack to the first of these that shows.
    std::vector<Ref<InventoryUIController>> RapidTransferPriority;
    std::shared_ptr<IInventory> Datas;

    void Fields(FieldList& fields) override;
    void Start() override { ClearHover(0); }
    void OnEnable() override { _refreshingCounter = 0; }
    void Update(float dt) override;

    void Refresh();
    void Hover(int index);
    void ClearHover(int index);
    void Select(int index, int button);  // a click, by the button's number

private:
    std::shared_ptr<Item> StackIn(int index) const;  // none where nothing valid lies
    void Describe(int index, const Item* item);
    void PickUp(int index, bool half);
    void PutDown(int index);
    void RapidTransfer(int index);

    float _refreshingCounter = 0;  // seconds
};

namespace UI {

// The page of whichever chest the hero uses.
class Chest : public Component {
public:
    Ref<InventoryUIController> Inventory;  // on the page's object

    static Chest* Instance();  // none where no stage has chests

    void Fields(FieldList& fields) override { fields.Add("Inventory", Inventory); }
    void Start() override { Hide(); }
    bool Showing() const { return Inventory->Owner().ActiveSelf(); }
    void Show(std::shared_ptr<IInventory> chest);
    void Hide() { Inventory->Owner().SetActive(false); }
};

}  // namespace UI
}  // namespace redev::quastel
