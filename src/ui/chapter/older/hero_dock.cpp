/*
 * Shows the hero's ten quick slots and the two hands that use them. A hand holds no item itself:
 * LeftHand and RightHand in IDockHero are slot indices, and the items stay in the hero's
 * inventory. Dock turns keys and the wheel into a new LeftHand, while Hands::Click stores the
 * pointer's item in a free slot and points the clicked hand at it. Both then redraw the hands from
 * the hero's state.
 */
#include "ui/chapter/older/hero_dock.h"

#include "engine/extension.h"
#include "framework/hierarchy.h"
#include "host/input/input.h"
#include "localization/translated_words.h"

namespace redev::quastel {
namespace {

constexpr float kRefreshInterval = 1;  // seconds between two updates of the slots
constexpr std::string_view kShortCuts[Dock::kSlots] = {"快速鍵1", "快速鍵2", "快速鍵3", "快速鍵4", "快速鍵5",
                                                       "快速鍵6", "快速鍵7", "快速鍵8", "快速鍵9", "快速鍵0"};

// Slot 0 gives digit 1, and slot 9 gives 10 % 10 = 0, so the last slot has the key 0. The key
// codes of the digits must be consecutive.
KeyCode KeyOf(int slot) {
    const int digit = (slot + 1) % Dock::kSlots;
    return static_cast<KeyCode>(static_cast<int>(KeyCode::Alpha0) + digit);
}

std::shared_ptr<Item> ItemIn(const IReadOnlyInventory& dock, int slot) {
    // Accepts any index, and returns null for one outside the dock as well as for an item that
    // doesn't count as existing.
    auto item = slot >= 0 && slot < dock.Count() ? dock[slot] : nullptr;
    return Item::Exists(item.get()) ? item : nullptr;
}

// Returns a free slot for the item that the player holds with the pointer. Prefers the slot that was changed
// last, because the item often came from there. Returns -1 if all slots are full.
int FreeSlot(const IReadOnlyInventory& dock) {
    if (!ItemIn(dock, dock.LastChangedIndex)) {
        return dock.LastChangedIndex;
    }
    for (int slot = 0; slot < dock.Count(); ++slot) {
        if (!ItemIn(dock, slot)) {
            return slot;
        }
    }
    return -1;
}

}  // namespace

// --- The dock ---

void Dock::Fields(FieldList& fields) {
    fields.Add("Indicator", Indicator).Add("Inventory", Inventory).Add("Hands", Hands);
}

void Dock::Start() {
    // Keeps the distance that the marker has from the first cell, so that Update can place it at
    // any cell in the same way.
    _indicatorOffset = Indicator->Position() - Inventory->Cells[0]->Owner().Position();
    Inventory->HoverDelegate = *this;
}

void Dock::Update(float dt) {
    IDockHero* hero = IDockHero::Instance.Get();
    if (!hero) {
        return;
    }
    // The counter starts at 0, so the slots are filled in the first frame with a positive dt, not
    // after a whole interval.
    _counter -= dt;
    if (_counter < 0) {
        _counter = kRefreshInterval;
        Refresh();
    }
    for (int slot = 0; slot < kSlots; ++slot) {
        if (KeyDown(KeyOf(slot))) {
            SelectCell(slot);
        }
    }
    if (const float wheel = Axis("Mouse ScrollWheel"); wheel != 0) {
        // Stepping back adds 9 instead of subtracting 1, because % would give a negative result:
        // from slot 0, (0 + 9) % 10 is 9. Forward from slot 9 gives 0.
        SelectCell((hero->LeftHand + (wheel < 0 ? 1 : kSlots - 1)) % kSlots);
    }
    // Set in each frame, because a click on a hand or in the grid can change LeftHand without
    // SelectCell.
    Indicator->SetPosition(Inventory->Cells[hero->LeftHand]->Owner().Position() + _indicatorOffset);
}

void Dock::Refresh() {
    Inventory->Datas = IDockHero::Instance->Dock();
    Inventory->Refresh();
    Hands->Refresh();
}

void Dock::SelectCell(int index) {
    // Doesn't check for a hero; Update has done so before calling it.
    IDockHero::Instance->LeftHand = index;
    Hands->Refresh();
    Inventory->Hover(index);
}

std::string Dock::Name(int, const Item* item) {
    return item ? item->Name() : "";
}

std::string Dock::Describe(int index, const Item* item) {
    // An empty slot shows the text of its key instead, so the index must be from 0 to 9.
    return item ? item->Description() : pellorin::Translate(kShortCuts[index]);
}

// --- The hands ---

void HandCell::Refresh(const Item* item) {
    Icon->Owner().SetActive(item != nullptr);
    Icon->Look = item ? item->Icon() : nullptr;
}

void HandCell::OnPointerEnter(const PointerEvent&) {
    Container->Hover(*this);
}

void HandCell::OnPointerClick(const PointerEvent&) {
    Container->Click(*this);
}

void Hands::Fields(FieldList& fields) {
    fields.Add("Left", Left).Add("Right", Right);
    fields.Add("NameText", NameText).Add("DescriptionText", DescriptionText);
}

void Hands::Refresh() {
    if (const IDockHero* hero = IDockHero::Instance.Get()) {
        const auto dock = hero->Dock();
        Left->Refresh(ItemIn(*dock, hero->LeftHand).get());
        Right->Refresh(ItemIn(*dock, hero->RightHand).get());
    }
}

void Hands::Hover(HandCell& cell) {
    const IDockHero* hero = IDockHero::Instance.Get();
    if (!hero) {
        return;
    }
    const bool isLeft = Left == cell;
    const auto item = ItemIn(*hero->Dock(), isLeft ? hero->LeftHand : hero->RightHand);
    ShowTranslated(*NameText, item ? item->Name() : pellorin::Translate(isLeft ? LeftHand : RightHand));
    ShowTranslated(*DescriptionText, pellorin::Translate(Description));
}

void Hands::Click(HandCell& cell) {
    IDockHero* hero = IDockHero::Instance.Get();
    auto& pointer = FindOnce<HoverIconManager>();
    if (!hero || !pointer || !pointer->Picked()) {
        return;
    }
    const auto dock = hero->Dock();
    const int slot = FreeSlot(*dock);
    if (slot < 0) {
        return;
    }
    // The item is stored before the pointer lets go of it. The hand's earlier item stays in its
    // own slot, since only the hand's index changes.
    dock->Set(slot, pointer->Picked());
    pointer->SetPicked(nullptr);
    (Left == cell ? hero->LeftHand : hero->RightHand) = slot;
    Refresh();
}

}  // namespace redev::quastel
