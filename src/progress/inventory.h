#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "progress/item_data.h"

// Stacks of items in slots. Chests, cooking stations and older creatures have such inventories. A slot is
// empty if it has no stack, or a stack that is used up.
namespace redev::quastel {

class IReadOnlyInventory {
public:
    std::string Name, Description;                     // untranslated
    int LastChangedIndex = 0;                          // the slot that was changed last
    std::vector<std::shared_ptr<ItemData>> BlackList;  // items that can't be put into this inventory

    virtual ~IReadOnlyInventory() = default;
    virtual int Count() const = 0;  // returns the number of slots
    virtual std::shared_ptr<Item> operator[](int slot) const = 0;
};

class IInventory : public IReadOnlyInventory {
public:
    virtual void Set(int slot, std::shared_ptr<Item> item) = 0;
};

// An item, and how many of it are needed, for example for a recipe.
struct Ingredient {
    std::shared_ptr<ItemData> Data;
    uint8_t Count = 1;
};

// Functions for any inventory. If a list of items contains an item three times, it means three of that item.
struct IInventoryExtension {
    static bool Exists(const Item* item) { return Item::Exists(item); }
    static int ValidCount(const IReadOnlyInventory& inventory);
    static int FindValidIndex(const IReadOnlyInventory& inventory);  // first slot that isn't empty, or -1

    // Returns false if the item doesn't fit. If the item is on the inventory's black list, also shows a
    // message to the player.
    static bool HasRoomFor(const IReadOnlyInventory* inventory, const Item& item);
    // Adds the item to an existing stack of the same item. Returns the slot of that stack, or -1 if there is
    // none. `item` itself doesn't change.
    static int TryMerge(IInventory& inventory, const Item& item);
    // Adds the item to an existing stack, or puts it into the first empty slot. Returns -1 if there is no
    // space.
    static int Add(IInventory& inventory, std::shared_ptr<Item> item);

    static bool Contains(const IReadOnlyInventory* inventory,
                         std::span<const std::shared_ptr<ItemData>> ingredients);
    static bool Contains(const IReadOnlyInventory& inventory, std::span<const Ingredient> ingredients);
    // If all `ingredients` are there, removes them and returns true. Otherwise removes nothing and returns
    // false.
    static bool Remove(IInventory& inventory, std::span<const Ingredient> ingredients);
};

// An inventory that only stores stacks, without messages to the player.
class ItemsSaveFile : public IInventory {
public:
    explicit ItemsSaveFile(int size) : _items(size) {}

    int Count() const override { return static_cast<int>(_items.size()); }
    std::shared_ptr<Item> operator[](int slot) const override { return _items.at(slot); }
    void Set(int slot, std::shared_ptr<Item> item) override;

protected:
    std::vector<std::shared_ptr<Item>> _items;
};

class IInventoryEventListener {
public:
    virtual ~IInventoryEventListener() = default;
    virtual void NewAdded(Item& item) = 0;
    virtual void Removed(Item& item) = 0;
};

// Shows the player a message that something has broken.
class ItemBrokenMsg : public IInventoryEventListener {
public:
    static constexpr std::string_view Broken = "因使用而損壞";

    void NewAdded(Item&) override {}
    void Removed(Item&) override;
};

// The usual inventory. It shows the player a message when an item is added or removed.
class BasicInventory : public ItemsSaveFile {
public:
    IInventoryEventListener* Listener = nullptr;

    explicit BasicInventory(int size);

    int ValidCount() const { return IInventoryExtension::ValidCount(*this); }
    bool HasRoomFor(const Item& item) const;  // doesn't check the black list
    bool Contains(std::span<const Ingredient> ingredients) const {
        return IInventoryExtension::Contains(*this, ingredients);
    }

    void Set(int slot, std::shared_ptr<Item> item) override;
    // Does nothing if the slot already has a stack, even one that is used up.
    void Insert(int slot, std::shared_ptr<Item> item);
    void RemoveAt(int slot);
    void Remove(const Item& item);  // only removes this stack, not another one with the same item
    int IndexOf(const Item& item) const;
    bool Contains(const Item& item) const { return IndexOf(item) >= 0; }
    void Shuffle();

    // Removes one item for each entry in the list, and returns the sum of their freshness. Stops at the first
    // item that is missing.
    static float RemoveAndGetLifeSum(IInventory& inventory,
                                     std::span<const std::shared_ptr<ItemData>> ingredients);
};

}  // namespace redev::quastel
