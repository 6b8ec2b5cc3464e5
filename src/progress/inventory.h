#pragma once

#include <memory>
#include <span>
#include <string>
#include <vector>

#include "progress/item_data.h"

// Stacks of items in slots, as chests, cooking stations and older creatures hold them. A slot is empty if it
// has no stack, or a spent one.
namespace redev::quastel {

class IReadOnlyInventory {
public:
    std::string Name, Description;                     // untranslated
    int LastChangedIndex = 0;                          // the slot written last
    std::vector<std::shared_ptr<ItemData>> BlackList;  // items that never go in

    virtual ~IReadOnlyInventory() = default;
    virtual int Count() const = 0;  // the number of slots
    virtual std::shared_ptr<Item> operator[](int slot) const = 0;
};

class IInventory : public IReadOnlyInventory {
public:
    virtual void Set(int slot, std::shared_ptr<Item> item) = 0;
};

// How many pieces of one item a recipe or the like takes.
struct Ingredient {
    std::shared_ptr<ItemData> Data;
    uint8_t Count = 1;
};

// Functions for any inventory. Lists of items have an entry for each single piece.
struct IInventoryExtension {
    static bool Exists(const Item* item) { return Item::Exists(item); }
    static int ValidCount(const IReadOnlyInventory& inventory);
    static int FindValidIndex(const IReadOnlyInventory& inventory);  // the first stack, or -1

    // Returns false if the item doesn't fit. If it is on the inventory's black list, also tells the player
    // so.
    static bool HasRoomFor(const IReadOnlyInventory* inventory, const Item& item);
    // Adds the item to a stack of its kind and returns that slot, or -1. `item` itself doesn't change.
    static int TryMerge(IInventory& inventory, const Item& item);
    // Merges the item into a stack, or puts it into the first empty slot. Returns -1 if there is no space.
    static int Add(IInventory& inventory, std::shared_ptr<Item> item);

    static bool Contains(const IReadOnlyInventory* inventory,
                         std::span<const std::shared_ptr<ItemData>> ingredients);
    static bool Contains(const IReadOnlyInventory& inventory, std::span<const Ingredient> ingredients);
    // Removes all of `ingredients` and returns true, or removes nothing and returns false.
    static bool Remove(IInventory& inventory, std::span<const Ingredient> ingredients);
};

// An inventory that only stores its stacks.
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

// Tells the player that something broke.
class ItemBrokenMsg : public IInventoryEventListener {
public:
    static constexpr std::string_view Broken = "因使用而損壞";

    void NewAdded(Item&) override {}
    void Removed(Item&) override;
};

// The usual inventory, which tells the player what comes and goes.
class BasicInventory : public ItemsSaveFile {
public:
    IInventoryEventListener* Listener = nullptr;

    explicit BasicInventory(int size);

    int ValidCount() const { return IInventoryExtension::ValidCount(*this); }
    bool HasRoomFor(const Item& item) const;  // ignores the black list
    bool Contains(std::span<const Ingredient> ingredients) const {
        return IInventoryExtension::Contains(*this, ingredients);
    }

    void Set(int slot, std::shared_ptr<Item> item) override;
    void Insert(int slot, std::shared_ptr<Item> item);  // only into a slot without a stack, even a spent one
    void RemoveAt(int slot);
    void Remove(const Item& item);  // removes exactly this stack, not an equal one
    int IndexOf(const Item& item) const;
    bool Contains(const Item& item) const { return IndexOf(item) >= 0; }
    void Shuffle();

    // Removes one piece for each entry, and returns the sum of their freshness. Stops at the first that is
    // missing.
    static float RemoveAndGetLifeSum(IInventory& inventory,
                                     std::span<const std::shared_ptr<ItemData>> ingredients);
};

}  // namespace redev::quastel
