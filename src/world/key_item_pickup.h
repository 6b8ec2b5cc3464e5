#pragma once

#include "host/drawing/sprite.h"
#include "progress/key_items.h"

namespace redev {
class ItemData;
}

// The key items that can be found in a stage.
namespace pellorin {

// On the picture of a key item: the hero gets the item when he touches it.
class ImportantItemPicker : public Component {
public:
    std::shared_ptr<redev::ItemData> Item;  // the same item, as older records know it
    ImportantItem2* ImportantItem = nullptr;

    void OnTriggerEnter(Collider& other) override;
};

// Turns a marker into the item that it stands for.
ImportantItemPicker& PlaceImportantItem(ImportantItem2& item, Sprite& marker);

}  // namespace pellorin
