#pragma once

#include <memory>
#include <string>

#include "host/ui/graphics.h"
#include "host/ui/pointer.h"
#include "ui/chapter/older/item_grids.h"

// The ten quick slots of older heroes. The hero holds the items of two slots in his hands.
namespace redev::quastel {

// A hero with ten quick slots. The newer hero has none.
class IDockHero {
public:
    static inline Ref<IDockHero> Instance;

    int LeftHand = 0, RightHand = 1;  // indices of the slots in the hero's hands

    virtual ~IDockHero() = default;
    virtual std::shared_ptr<IInventory> Dock() const = 0;
};

class Hands;

// The ten slots on the display. The keys 1 to 0 and the mouse wheel choose the item in the left hand.
class Dock : public Component, public IHoverCallback {
public:
    static constexpr int kSlots = 10;

    Ref<Object> Indicator;  // marks the chosen slot; must be placed at the first slot before Start runs
    Ref<InventoryUIController> Inventory;
    Ref<quastel::Hands> Hands;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    std::string Name(int index, const Item* item) override;
    std::string Describe(int index, const Item* item) override;

private:
    void Refresh();
    void SelectCell(int index);

    Vec3 _indicatorOffset;
    float _counter = 0;  // seconds until the next update
};

class HandCell : public Component, public PointerHoverListener, public PointerClickListener {
public:
    Ref<Hands> Container;
    Ref<Image> Icon;

    void Fields(FieldList& fields) override { fields.Add("Container", Container).Add("Icon", Icon); }
    void Refresh(const Item* item);
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerClick(const PointerEvent&) override;
};

// The hero's two hands on the page. If the pointer holds an item and the player clicks a hand, the item goes
// to a free slot of the hero's dock, and the hand uses this slot.
class Hands : public Component {
public:
    static constexpr std::string_view LeftHand = "左手", RightHand = "右手",
                                      Description = "將物品裝備於此以使用";

    Ref<HandCell> Left, Right;
    Ref<Text> NameText, DescriptionText;

    void Fields(FieldList& fields) override;
    void Refresh();
    void Hover(HandCell& cell);
    void Click(HandCell& cell);
};

}  // namespace redev::quastel
