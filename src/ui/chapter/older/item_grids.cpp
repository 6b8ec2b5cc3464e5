/*
 * Moves stacks of items between inventories, the pointer and the ground. A DockSlot reports
 * pointer events with its index to InventoryUIController, whose Select decides between a quick
 * transfer, choosing the left hand, putting down and picking up. The picked stack is in the single
 * HoverIconManager, which different grids and the DropArea share, so a stack taken from one grid
 * can be put into another. Grids draw what is in Datas and also refresh on a timer, so changes
 * made elsewhere appear after a short delay.
 */
#include "ui/chapter/older/item_grids.h"

#include <algorithm>
#include <utility>

#include "combat/battle_manager.h"
#include "dialogue/dialogues.h"
#include "engine/extension.h"
#include "framework/collections.h"
#include "framework/game_side.h"
#include "framework/hierarchy.h"
#include "framework/text.h"
#include "hero/older/player_input.h"
#include "host/input/input.h"
#include "localization/translated_words.h"
#include "ui/chapter/hud_parts.h"
#include "ui/chapter/older/hero_dock.h"
#include "world/drop_items.h"
#include "world/heap.h"

namespace redev::quastel {
namespace {

constexpr int kRightButton = 1, kMiddleButton = 2;  // numbers of the mouse buttons
constexpr float kRefreshInterval = 0.5f;            // seconds between two updates of the grid

HoverIconManager* Hand() {
    return FindOnce<HoverIconManager>().Get();
}

}  // namespace

// --- What the pointer holds ---

void HoverIconManager::SetPicked(std::shared_ptr<Item> item) {
    // Stacks that don't count as existing become null here, so the rest of the class needs to test
    // only the pointer.
    _picked = Item::Exists(item.get()) ? std::move(item) : nullptr;
    HoverIcon->Look = _picked ? _picked->Icon() : nullptr;
    HoverIcon->Owner().SetActive(_picked != nullptr);
    // Moves the icon at once, so that it doesn't appear at its last place first.
    Follow();
}

void HoverIconManager::Follow() {
    if (_picked) {
        HoverIcon->Owner().SetPosition(MousePlace());
    }
}

void HoverIconManager::Drop(DropOption option) {
    if (!_picked || !IHero::Instance) {
        return;
    }
    // If nothing is created, the count stays as it is and the pointer keeps the stack.
    if (DropItem* drop = BattleManager::Instance().Drop(_picked->Data, IHero::Instance->WorldPosition())) {
        Heap& heap = drop->Owner().GetOrAdd<Heap>();
        heap.Count = option == DropOption::One ? 1 : _picked->Count;
        // From a stack of 5, One leaves 4 and All leaves 0. The stack is changed in place, so
        // SetPicked below must test it again and update the icon.
        _picked->Count -= static_cast<uint8_t>(heap.Count);
    }
    SetPicked(_picked);
}

void DropArea::OnPointerClick(const PointerEvent& event) {
    if (HoverIconManager* hand = Hand()) {
        // The right button drops one item, and any other button the whole stack.
        hand->Drop(event.Button == kRightButton ? HoverIconManager::DropOption::One
                                                : HoverIconManager::DropOption::All);
    }
}

// --- A slot ---

void DockSlot::Fields(FieldList& fields) {
    fields.Add("Container", Container).Add("Icon", Icon).Add("OfferTo", OfferTo);
    fields.Add("Count", Count).Add("ShortCut", ShortCut);
}

void DockSlot::Refresh(const Item* item, int index) {
    constexpr int kKeys = 10;
    // The pointer events below carry no slot number, so the slot reports this index to its
    // container.
    _index = index;
    const bool exists = Item::Exists(item);
    Icon->Owner().SetActive(exists);
    Icon->Look = exists ? item->Icon() : nullptr;
    // A single item shows no number.
    Count->Words = exists && item->Count > 1 ? ToStringCache(item->Count) : "";
    if (ShortCut) {
        // Follows the keys of the dock: index 0 shows 1, and index 9 shows 0.
        ShortCut->Words = ToStringCache((index + 1) % kKeys);
    }
    if (OfferTo) {
        const Character* friendly = exists ? item->OfferTo : nullptr;
        OfferTo->Owner().SetActive(friendly != nullptr);
        OfferTo->Look = friendly ? friendly->Icon : nullptr;
    }
}

void DockSlot::OnPointerEnter(const PointerEvent&) {
    IsPointerInside = true;
    Container->Hover(_index);
}

void DockSlot::OnPointerExit(const PointerEvent&) {
    IsPointerInside = false;
    Container->ClearHover(0);
}

void DockSlot::OnPointerDown(const PointerEvent& event) {
    Container->Select(_index, event.Button);
}

// --- A grid ---

void InventoryUIController::Fields(FieldList& fields) {
    fields.Add("Cells", Cells).Add("Title", Title).Add("Description", Description);
    fields.Add("HoverDelegate", HoverDelegate).Add("RapidTransforPriority", RapidTransferPriority);
}

void InventoryUIController::Update(float dt) {
    // Finds changes that didn't go through this grid, such as an item that Hands::Click puts into
    // the dock.
    _refreshingCounter -= dt;
    if (_refreshingCounter <= 0) {
        _refreshingCounter = kRefreshInterval;
        Refresh();
    }
}

std::shared_ptr<Item> InventoryUIController::StackIn(int index) const {
    // Covers a missing inventory, an index out of range and an item that doesn't exist, so callers
    // need to test only for null.
    auto item = Datas && index >= 0 && index < Datas->Count() ? (*Datas)[index] : nullptr;
    return Item::Exists(item.get()) ? item : nullptr;
}

void InventoryUIController::Refresh() {
    for (int i = 0; i < CountOf(Cells); ++i) {
        // Cells beyond the inventory's size are hidden; slots beyond the number of cells aren't
        // shown.
        const bool isThere = Datas && i < Datas->Count();
        Cells[i]->Owner().SetActive(isThere);
        if (isThere) {
            Cells[i]->Refresh(StackIn(i).get(), i);
        }
    }
}

void InventoryUIController::Hover(int index) {
    if (const auto item = StackIn(index)) {
        Describe(index, item.get());
    } else {
        ClearHover(index);
    }
}

void InventoryUIController::ClearHover(int index) {
    Describe(index, nullptr);
    // Comes after Describe because it replaces the description written there. The title stays.
    if (PlayerInput::IsRapidShortCutHold()) {
        ShowTranslated(*Description, pellorin::Translate(MsgQuickSet));
    }
}

void InventoryUIController::Describe(int index, const Item* item) {
    // A delegate is also asked about empty slots, with a null item, and so can give them their own
    // text. Without one, an empty slot shows the name and description of the inventory.
    if (HoverDelegate) {
        ShowTranslated(*Title, HoverDelegate->Name(index, item));
        ShowTranslated(*Description, HoverDelegate->Describe(index, item));
    } else if (item) {
        ShowTranslated(*Title, item->Name());
        ShowTranslated(*Description, item->Description());
    } else {
        ShowTranslated(*Title, Datas ? pellorin::Translate(Datas->Name) : "");
        ShowTranslated(*Description, Datas ? pellorin::Translate(Datas->Description) : "");
    }
}

void InventoryUIController::Select(int index, int button) {
    HoverIconManager* hand = Hand();
    if (!Datas || !hand || index >= Datas->Count()) {
        return;
    }
    // The quick transfer comes first, whatever button is pressed and even if the pointer holds a
    // stack.
    if (PlayerInput::IsRapidShortCutHold()) {
        RapidTransfer(index);
    } else if (button == kMiddleButton) {
        IDockHero* hero = IDockHero::Instance.Get();
        // Compares the pointers, so the middle button has an effect only in the grid that shows
        // the hero's own dock.
        if (hero && hero->Dock() == Datas) {
            hero->LeftHand = index;
        }
    } else if (hand->Picked()) {
        PutDown(index);
    } else {
        PickUp(index, button == kRightButton);
    }
    // Shows the result at once instead of waiting for the timer, and updates the text for what the
    // slot now contains.
    Refresh();
    Hover(index);
}

void InventoryUIController::PickUp(int index, bool half) {
    const auto stack = StackIn(index);
    if (stack && half && stack->Count > 1) {
        // Makes a separate item so that the two counts are independent. From 5, the pointer takes
        // 5 / 2 = 2 and the slot keeps 3. A single item can't be halved and is taken whole below.
        auto taken = std::make_shared<Item>(*stack);
        taken->Count /= 2;
        stack->Count -= taken->Count;
        Hand()->SetPicked(std::move(taken));
        return;
    }
    // The local pointer keeps the stack alive while neither the slot nor the pointer holds it.
    Datas->Set(index, nullptr);
    Hand()->SetPicked(stack);
}

// Puts the pointer's stack into a slot. If the slot contains the same items, they become one stack, and the
// pointer keeps what doesn't fit. Different items are exchanged.
void InventoryUIController::PutDown(int index) {
    const auto stack = StackIn(index), picked = Hand()->Picked();
    if (stack && stack->CanMerge(picked.get())) {
        Datas->Set(index, std::make_shared<Item>(Item::Merge(*stack, *picked)));
        // Setting the same stack again makes SetPicked test what is left of it and update the
        // icon.
        Hand()->SetPicked(picked);
    } else {
        Datas->Set(index, picked);
        // For an empty slot, this is null and the pointer ends up empty.
        Hand()->SetPicked(stack);
    }
}

// Moves the stack of a slot to another open grid. If that grid is full, the stack is exchanged with the first
// one there.
void InventoryUIController::RapidTransfer(int index) {
    const auto stack = StackIn(index);
    // The order of the list decides: the first active grid is the target, and null entries are
    // skipped.
    const auto target = std::ranges::find_if(
        RapidTransferPriority, [](const auto& grid) { return grid && grid->Owner().IsActive(); });
    if (!stack || target == RapidTransferPriority.end() || !(*target)->Datas) {
        return;
    }
    IInventory& other = *(*target)->Datas;
    // Tested before anything is moved, so a forbidden item stays in its slot.
    if (Contains(other.BlackList, stack->Data)) {
        if (ScreenConsole::Instance) {
            ScreenConsole::Instance->Log(other.Name, ForbiddenMSG);
        }
        return;
    }
    // A negative result means that the other inventory had no place for the stack.
    if (IInventoryExtension::Add(other, stack) >= 0) {
        Datas->Set(index, nullptr);
    } else {
        // Must read the other grid's first stack before the next line overwrites it. The moved
        // stack is still held by the local pointer.
        Datas->Set(index, other[0]);
        other.Set(0, stack);
    }
    (*target)->Refresh();
}

// --- Chests ---

namespace UI {

Chest* Chest::Instance() {
    return FindOnce<Chest>().Get();
}

void Chest::Show(std::shared_ptr<IInventory> chest) {
    // The new inventory must be set before Refresh, which draws from it. ClearHover then replaces
    // the text left from the chest shown before.
    Inventory->Datas = std::move(chest);
    Inventory->Owner().SetActive(true);
    Inventory->Refresh();
    Inventory->ClearHover(0);
}

}  // namespace UI
}  // namespace redev::quastel
