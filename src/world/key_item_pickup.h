#pragma once

#include "host/drawing/sprite.h"
#include "progress/key_items.h"

namespace redev {
class ItemData;
}

// The key items that the hero can find in a stage.
namespace pellorin {

// Gives a key item to the hero when he touches it. Belongs on the item's sprite.
class ImportantItemPicker : public Component {
public:
    std::shared_ptr<redev::ItemData> Item;  // the same item in the older table of items
    ImportantItem2* ImportantItem = nullptr;

    void OnTriggerEnter(Collider& other) override;
};

// Turns the object of a marker in the stage into this key item, so that the hero can pick it up.
ImportantItemPicker& PlaceImportantItem(ImportantItem2& item, Sprite& marker);

}  // namespace pellorin
