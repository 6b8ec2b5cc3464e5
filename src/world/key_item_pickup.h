#pragma once

#include "host/drawing/sprite.h"
#include "progress/key_items.h"

namespace redev {
class ItemData;
}

// The key items that can be found in a stage.
namespace pellorin {

// Sits on a key item's sprite, and gives the item to the hero when he touches it.
class ImportantItemPicker : public Component {
public:
    std::shared_ptr<redev::ItemData> Item;  // the same item in the older item table
    ImportantItem2* ImportantItem = nullptr;

    void OnTriggerEnter(Collider& other) override;
};

// Turns the object of a map marker into the key item that it stands for.
ImportantItemPicker& PlaceImportantItem(ImportantItem2& item, Sprite& marker);

}  // namespace pellorin
