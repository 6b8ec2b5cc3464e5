#pragma once

#include <array>
#include <limits>
#include <utility>

#include "progress/inventory.h"

// Classes for the data of older animals. No animal uses them.
namespace redev::quastel {

// The actions of an animal, stored as items that never run out. Reading an item from a list that isn't const
// also stores its slot in `LastChangedIndex`.
class AnimalActions : public DataAsset, public IInventory {
public:
    static constexpr int kSlots = 10;

    std::array<std::shared_ptr<Item>, kSlots> Items;

    AnimalActions() {
        Name = "動物技能";
        Description = "動物技能使用的列表";
    }
    int Count() const override { return kSlots; }
    std::shared_ptr<Item> operator[](int slot) const override {
        for (const std::shared_ptr<Item>& item : Items) {
            if (item) {
                item->Count = 1;
                item->Life = std::numeric_limits<float>::infinity();
                item->OfferTo = nullptr;
            }
        }
        return Items.at(static_cast<size_t>(slot));
    }
    std::shared_ptr<Item> operator[](int slot) {
        LastChangedIndex = slot;
        return std::as_const(*this)[slot];
    }
    void Set(int slot, std::shared_ptr<Item>) override { LastChangedIndex = slot; }
};

struct CreatureData : DataAsset {
    const Picture* Icon = nullptr;
    Ref<Object> Prefab;
};

}  // namespace redev::quastel
