/*
 * Connects the weapons chosen in the saved game with the objects that appear in the hero's hands.
 * Start fills a map from item data to these objects, and Find reads it, so Start must run before
 * an item can be found. Get chooses the object for a hand and falls back to a fist. ShowHide
 * compares that choice with what the hand showed last and swaps the two if they differ.
 */
#include "hero/older/hand_held_manager.h"

#include "hero/older/creature_hero.h"
#include "host/input/input.h"
#include "progress/game_manager.h"

namespace redev::quastel {

// --- The items ---

HandHeldManager::ItemRelector::ItemRelector() {
    for (auto& item : _items) {
        item = std::make_shared<redev::Item>();
    }
}

const std::shared_ptr<redev::Item>& HandHeldManager::ItemRelector::Item(int hand) const {
    const std::shared_ptr<redev::Item>& item = _items.at(static_cast<size_t>(hand));
    // Hand 0 asks for the list with true, and hand 1 with false. Before the game manager exists,
    // both hands count as empty.
    const RuntimeWeapon* weapon =
        QSManager::Instance ? QSManager::Instance->UserData.GetWeaponList(hand != 1).Current() : nullptr;
    std::shared_ptr<ItemData> data = weapon ? weapon->ItemData() : nullptr;
    // The item is replaced only when its data changes, so the state of a weapon survives repeated
    // calls. It is overwritten in place, and whoever holds the shared pointer sees the new item.
    if (data != item->Data) {
        *item = redev::Item(std::move(data));
    }
    return item;
}

HandHeldManager::HandHeldManager() {
    Name = "雙手";
    Description = "手持以使用該物品";
}

void HandHeldManager::Fields(FieldList& fields) {
    fields.Add("Animator", Animator).Add("Hero", Hero).Add("_foodOnHand", _foodOnHand);
    fields.Add("_bareHand", _bareHand).Add("_bareHandForward", _bareHandForward);
    fields.Add("_Components", _Components);
}

void HandHeldManager::Start() {
    for (const Ref<Component>& part : _Components) {
        auto* thing = part ? As<arms::IHandheld>(*part) : nullptr;
        if (!thing) {
            continue;
        }
        // An object without item data is still hidden below, but Find can't return it.
        if (std::shared_ptr<ItemData> data = thing->ItemData()) {
            _findingHandHeld[std::move(data)] = *thing;
        }
        thing->Hide();
    }
    // All objects are hidden now, so the record of what was shown must be empty too. Otherwise
    // ShowHide could skip a hand.
    _last = {};
    ShowHide();
}

arms::IHandheld& HandHeldManager::Get(int hand) {
    const redev::Item* item = Item(hand);
    if (redev::Item::Exists(item)) {
        return Find(item->Data);
    }
    return hand == 1 ? *_bareHand : *_bareHandForward;
}

arms::IHandheld& HandHeldManager::Find(const std::shared_ptr<ItemData>& data) const {
    // Missing data and data without an object both lead to the bare hand, so callers always get
    // something to show.
    const auto found = data ? _findingHandHeld.find(data) : _findingHandHeld.end();
    return found != _findingHandHeld.end() ? *found->second : *_bareHand;
}

bool HandHeldManager::HasRoomFor(const redev::Item* item, bool /*rapidTransfor*/) {
    if (KeyHeld(KeyCode::Mouse0) || KeyHeld(KeyCode::Mouse1)) {
        return true;
    }
    const arms::Pose pose = (item ? Find(item->Data) : *_bareHand).Pose();
    if (pose == arms::Pose::Either) {
        return true;
    }
    // An item for two hands needs both slots empty. Slot 0 is checked here and slot 1 by the last
    // line.
    if (pose == arms::Pose::TwoHands && redev::Item::Exists(Item(0))) {
        return false;
    }
    return !redev::Item::Exists(Item(pose == arms::Pose::LeftHand ? 0 : 1));
}

// --- How the hands look ---

void HandHeldManager::Update(float) {
    Animator->SetBool(_shield, Get(0).Guarding() || Get(1).Guarding());
    Animator->SetLayerWeight(1, Get(0).HandLayerWeight() + Get(1).HandLayerWeight());
}

void HandHeldManager::OnDisable() {
    for (int hand = 0; hand < Count(); ++hand) {
        Get(hand).SetSwingFx(false);
    }
}

void HandHeldManager::ShowHide() {
    for (int hand = 0; hand < Count(); ++hand) {
        arms::IHandheld& held = Get(hand);
        Ref<arms::IHandheld>& last = _last[static_cast<size_t>(hand)];
        if (last.Get() == &held) {
            continue;
        }
        // The old object is hidden before the new one appears. At the first call there is no old
        // one.
        if (last) {
            last->Hide();
        }
        held.Show();
        last = held;
    }
}

void HandHeldManager::Refresh(int rightHand) {
    const redev::Item* item = Item(rightHand);
    ShowHide();
    const bool exists = redev::Item::Exists(item);
    const arms::IHandheld& held = Get(rightHand);
    _foodOnHand->Image = exists ? item->Data->Sprite : nullptr;
    // The icon appears only if the item exists and Get has fallen back to a fist for it.
    _foodOnHand->Owner().SetActive(exists && (&held == _bareHand.Get() || &held == _bareHandForward.Get()));
}

}  // namespace redev::quastel
