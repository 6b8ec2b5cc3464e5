#pragma once

#include <vector>

#include "combat/battle_manager.h"
#include "progress/item_data.h"

// The items that animals drop.
namespace redev::quastel {

// The items that an animal drops two seconds after its death.
class IDropper {
public:
    virtual ~IDropper() = default;
    virtual std::vector<std::shared_ptr<ItemData>> GenerateNewItemsToDrop() = 0;
};

// For animals that drop nothing.
class EmptyDropper : public IDropper {
public:
    static EmptyDropper Instance;
    std::vector<std::shared_ptr<ItemData>> GenerateNewItemsToDrop() override { return {}; }
};
inline EmptyDropper EmptyDropper::Instance;

// Replaces the items that this animal's kind drops. Belongs on the animal's object.
class Dropper : public Component, public IDropper {
public:
    std::vector<std::shared_ptr<ItemData>> Drops;

    void Fields(FieldList& fields) override { fields.Add("Drops", Drops); }
    std::vector<std::shared_ptr<ItemData>> GenerateNewItemsToDrop() override { return Drops; }
};

// Drops its item each time that a clip switches it on.
class OnEnableToDropItem : public Component {
public:
    std::shared_ptr<redev::ItemData> ItemData;

    void Fields(FieldList& fields) override { fields.Add("ItemData", ItemData); }
    void OnEnable() override { BattleManager::Instance().Drop(ItemData, Owner().Position().XY()); }
};

}  // namespace redev::quastel
