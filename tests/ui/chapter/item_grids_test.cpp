/*
 * Tests how clicks move stacks between the chest, the hero's pockets, his hands and the pointer.
 * Setup creates the hero first, then the grids, and opens the chest page on a box with a single
 * slot. Tests click slots through the controllers and read the inventories afterwards. Pockets and
 * box are small, with three slots and one, so that full grids are easy to reach.
 */
#include "ui/chapter/older/item_grids.h"

#include "content/pages/item_grids_looks.h"
#include "host/input/devices.h"
#include "host/scene/scene.h"
#include "host_fixture.h"
#include "ui/chapter/older/hero_dock.h"

namespace redev::quastel {
namespace {

constexpr int kLeft = 0, kMiddle = 2;  // buttons

class Porter : public Component, public IDockHero {
public:
    const std::shared_ptr<BasicInventory> Pockets = std::make_shared<BasicInventory>(3);

    // Makes this hero the current one, so that the grids find his pockets through Dock.
    void Awake() override { Instance = *this; }
    std::shared_ptr<IInventory> Dock() const override { return Pockets; }
};

class ItemGrids : public HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        _porter = CreateObject("Porter").Add<Porter>();
        content::AddItemGrids();
        // The new grids get two frames before the page is fetched and shown.
        Run(2);
        _page = UI::Chest::Instance();
        _page->Show(_box);
    }
    static std::shared_ptr<Item> Some(const std::shared_ptr<ItemData>& data, int count = 1) {
        auto item = std::make_shared<Item>(data);
        item->Count = static_cast<uint8_t>(count);
        return item;
    }
    // The first target for quick transfers from the chest's grid, which here is the grid of the
    // hero's pockets.
    InventoryUIController& Dock() const { return *_page->Inventory->RapidTransferPriority.at(0); }

    const std::shared_ptr<ItemData> _bread = std::make_shared<ItemData>(),
                                    _fish = std::make_shared<ItemData>();
    const std::shared_ptr<BasicInventory> _box = std::make_shared<BasicInventory>(1);
    Ref<Porter> _porter;
    UI::Chest* _page = nullptr;
};

TEST_F(ItemGrids, ControlSendsAStackToTheOtherGrid) {
    BasicInventory& pockets = *_porter->Pockets;
    pockets.Set(0, Some(_bread, 4));
    pockets.Set(1, Some(_fish, 2));
    // The key stays down for the rest of the test, so each left click below is a quick transfer.
    Devices().Key(KeyCode::LeftControl, true);
    Run(1);

    Dock().Select(2, kLeft);  // the slot is empty
    EXPECT_EQ(_box->ValidCount(), 0);
    // The box refuses bread now, and the refused stack of 4 must stay whole in its pocket.
    _box->BlackList = {_bread};
    Dock().Select(0, kLeft);
    EXPECT_EQ(_box->ValidCount(), 0);
    EXPECT_EQ(pockets[0]->Count, 4);

    _box->BlackList.clear();
    Dock().Select(0, kLeft);
    EXPECT_EQ((*_box)[0]->Data, _bread);
    EXPECT_EQ(pockets[0], nullptr);
    // The box is full: its first stack comes back.
    Dock().Select(1, kLeft);
    EXPECT_EQ((*_box)[0]->Data, _fish);
    EXPECT_EQ(pockets[1]->Data, _bread);
}

TEST_F(ItemGrids, OnlyTheDockPutsASlotIntoTheHand) {
    // Starts at 1, so a wrong reaction to slot 0 of the chest would be seen.
    _porter->LeftHand = 1;
    _page->Inventory->Select(0, kMiddle);
    EXPECT_EQ(_porter->LeftHand, 1);
    Dock().Select(2, kMiddle);
    EXPECT_EQ(_porter->LeftHand, 2);
}

TEST_F(ItemGrids, AHandTakesNothingWhileAllPocketsAreFull) {
    for (int slot = 0; slot < 3; ++slot) {
        _porter->Pockets->Set(slot, Some(_bread));
    }
    auto& pointer = *FindFirst<HoverIconManager>();
    pointer.SetPicked(Some(_fish));
    auto& hands = *FindFirst<Hands>();
    // A hand holds no item itself but names a pocket. With all three full there is nowhere to put
    // the fish, so it stays on the pointer.
    hands.Click(*hands.Right);
    EXPECT_EQ(pointer.Picked()->Data, _fish);
    // Once pocket 1 is free, the same click puts the fish away and the right hand points to that
    // pocket.
    _porter->Pockets->Set(1, nullptr);
    hands.Click(*hands.Right);
    EXPECT_EQ(pointer.Picked(), nullptr);
    EXPECT_EQ(_porter->RightHand, 1);
}

}  // namespace
}  // namespace redev::quastel
