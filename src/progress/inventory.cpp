/*
 * Stores stacks of items in slots, and adds, counts and removes them. The functions of
 * IInventoryExtension work on any inventory through its interface, and treat a used-up stack like
 * an empty slot. ItemsSaveFile stores the stacks, and BasicInventory adds calls to a listener.
 * Stacks are shared pointers, so changing the count of a stack takes effect in its slot at once,
 * but only Set, Insert and RemoveAt can tell the listener.
 */
#include "progress/inventory.h"

#include <algorithm>
#include <unordered_map>

#include "framework/collections.h"
#include "ui/chapter/hud_parts.h"

namespace redev::quastel {
namespace {

// Returns the stack in a slot, or null if the slot is empty.
std::shared_ptr<Item> StackIn(const IReadOnlyInventory& inventory, int slot) {
    auto item = inventory[slot];
    return Item::Exists(item.get()) ? item : nullptr;
}

// The whole item must fit, since it is never split between two stacks. A stack that is one below
// the maximum doesn't accept an item with a count of 2.
bool FitsOn(const Item& stack, const Item& item) {
    return stack.CanMerge(&item) && stack.Count + item.Count <= Item::kMaxCount;
}

bool HasRoom(const IReadOnlyInventory& inventory, const Item& item) {
    for (int slot = 0; slot < inventory.Count(); ++slot) {
        auto stack = StackIn(inventory, slot);
        if (!stack || FitsOn(*stack, item)) {
            return true;
        }
    }
    return false;
}

// Compares the address of the item data, not its key. The sum is an int because several stacks
// together can exceed the range of a single count.
int CountOf(const IReadOnlyInventory& inventory, const ItemData* data) {
    int count = 0;
    for (int slot = 0; slot < inventory.Count(); ++slot) {
        auto stack = StackIn(inventory, slot);
        count += stack && stack->Data.get() == data ? stack->Count : 0;
    }
    return count;
}

// Shows a message on the battle's display. Does nothing if there is no display.
void ShowMessage(std::string_view text, std::string_view center = {}, std::string_view right = {}) {
    if (ScreenConsole* console = ScreenConsole::Instance.Get()) {
        console->Log(text, center, right);
    }
}

}  // namespace

int IInventoryExtension::ValidCount(const IReadOnlyInventory& inventory) {
    int count = 0;
    for (int slot = 0; slot < inventory.Count(); ++slot) {
        count += StackIn(inventory, slot) ? 1 : 0;
    }
    return count;
}

int IInventoryExtension::FindValidIndex(const IReadOnlyInventory& inventory) {
    for (int slot = 0; slot < inventory.Count(); ++slot) {
        if (StackIn(inventory, slot)) {
            return slot;
        }
    }
    return -1;
}

bool IInventoryExtension::HasRoomFor(const IReadOnlyInventory* inventory, const Item& item) {
    if (!inventory) {
        return false;
    }
    // The black list comes before the search for space, so the player sees the message even if the
    // inventory is full.
    if (std::ranges::find(inventory->BlackList, item.Data) != inventory->BlackList.end()) {
        ShowMessage(inventory->Name, "無法放入", item.Data->Name().Original);
        return false;
    }
    return HasRoom(*inventory, item);
}

int IInventoryExtension::TryMerge(IInventory& inventory, const Item& item) {
    for (int slot = 0; slot < inventory.Count(); ++slot) {
        auto stack = StackIn(inventory, slot);
        if (stack && FitsOn(*stack, item)) {
            stack->Count = static_cast<uint8_t>(stack->Count + item.Count);
            // This is the plain average of the two values, whatever the counts are: 8 and 4 give
            // 6. Item::Merge weights them by count instead.
            stack->Life = (stack->Life + item.Life) / 2;
            // The stack is in this slot already. Set is called so that LastChangedIndex is updated
            // and a listener hears of it; the listener gets the merged stack, not `item`.
            inventory.Set(slot, stack);
            return slot;
        }
    }
    return -1;
}

int IInventoryExtension::Add(IInventory& inventory, std::shared_ptr<Item> item) {
    if (!item) {
        return -1;
    }
    // Merging comes first, so an empty slot is only used if no stack can take the item. After a
    // merge the caller's item isn't part of the inventory; in an empty slot, the inventory shares
    // that very object with the caller.
    int slot = TryMerge(inventory, *item);
    for (int empty = 0; slot < 0 && empty < inventory.Count(); ++empty) {
        if (!StackIn(inventory, empty)) {
            inventory.Set(empty, item);
            slot = empty;
        }
    }
    return slot;
}

bool IInventoryExtension::Contains(const IReadOnlyInventory* inventory,
                                   std::span<const std::shared_ptr<ItemData>> ingredients) {
    // For the list A, A, B the inventory needs two of A and one of B. An empty list gives false
    // here, while the overload below returns true for it.
    return inventory && !ingredients.empty() && std::ranges::all_of(ingredients, [&](const auto& piece) {
               return CountOf(*inventory, piece.get()) >= std::ranges::count(ingredients, piece);
           });
}

bool IInventoryExtension::Contains(const IReadOnlyInventory& inventory,
                                   std::span<const Ingredient> ingredients) {
    return std::ranges::all_of(ingredients, [&inventory](const Ingredient& ingredient) {
        return CountOf(inventory, ingredient.Data.get()) >= ingredient.Count;
    });
}

bool IInventoryExtension::Remove(IInventory& inventory, std::span<const Ingredient> ingredients) {
    // Checking everything first means that a missing ingredient is noticed before any stack has
    // been changed.
    if (!Contains(inventory, ingredients)) {
        return false;
    }
    for (const Ingredient& ingredient : ingredients) {
        int needed = ingredient.Count;
        for (int slot = 0; slot < inventory.Count() && needed > 0; ++slot) {
            auto stack = StackIn(inventory, slot);
            if (!stack || stack->Data != ingredient.Data) {
                continue;
            }
            // An ingredient may be spread over several stacks. If 5 are needed and the stacks hold
            // 3 and 4, the first is emptied and the second keeps 2.
            const int taken = std::min<int>(needed, stack->Count);
            needed -= taken;
            stack->Count = static_cast<uint8_t>(stack->Count - taken);
            if (stack->Count == 0) {
                inventory.Set(slot, nullptr);
            }
        }
    }
    return true;
}

void ItemsSaveFile::Set(int slot, std::shared_ptr<Item> item) {
    // An invalid slot throws here, before LastChangedIndex changes.
    _items.at(slot) = std::move(item);
    LastChangedIndex = slot;
}

void ItemBrokenMsg::Removed(Item&) {
    ShowMessage(Broken);
}

BasicInventory::BasicInventory(int size) : ItemsSaveFile(size) {
    Name = "儲物箱";
    Description = "本儲物箱僅供民眾置放空間，不負保管責任。";
}

bool BasicInventory::HasRoomFor(const Item& item) const {
    return HasRoom(*this, item);
}

void BasicInventory::Set(int slot, std::shared_ptr<Item> item) {
    // The old stack must be fetched before it is overwritten, since the listener may need it.
    auto previous = StackIn(*this, slot);
    ItemsSaveFile::Set(slot, item);
    // Replacing one stack with another only reports the new one. Removed is called just when null
    // replaces a stack that wasn't used up.
    if (Listener && Item::Exists(item.get())) {
        Listener->NewAdded(*item);
    } else if (Listener && !item && previous) {
        Listener->Removed(*previous);
    }
}

void BasicInventory::Insert(int slot, std::shared_ptr<Item> item) {
    if (_items.at(slot) || !item) {
        return;
    }
    _items[slot] = item;
    if (Listener) {
        Listener->NewAdded(*item);
    }
}

void BasicInventory::RemoveAt(int slot) {
    // The slot is emptied before the listener is called, so a listener that looks at the inventory
    // no longer finds the stack there. Unlike Set with null, this also reports a stack that was
    // used up.
    auto previous = std::exchange(_items.at(slot), nullptr);
    if (Listener && previous) {
        Listener->Removed(*previous);
    }
}

void BasicInventory::Remove(const Item& item) {
    for (int slot = 0; slot < Count(); ++slot) {
        // Only the address is compared, because RemoveAt may release the last reference to `item`,
        // which must not be read after that. The loop goes on in case the same stack is in several
        // slots.
        if (_items[slot].get() == &item) {
            RemoveAt(slot);
        }
    }
}

int BasicInventory::IndexOf(const Item& item) const {
    // Searches by address, and so also finds a stack that is used up.
    auto found = std::ranges::find(_items, &item, &std::shared_ptr<Item>::get);
    return found == _items.end() ? -1 : static_cast<int>(found - _items.begin());
}

void BasicInventory::Shuffle() {
    redev::Shuffle(_items);
}

float BasicInventory::RemoveAndGetLifeSum(IInventory& inventory,
                                          std::span<const std::shared_ptr<ItemData>> ingredients) {
    float sum = 0;
    for (const auto& piece : ingredients) {
        std::shared_ptr<Item> stack;
        for (int slot = 0; slot < inventory.Count() && !stack; ++slot) {
            auto found = StackIn(inventory, slot);
            stack = found && found->Data == piece ? found : nullptr;
        }
        if (!stack) {
            // Pieces taken before this point stay removed, and their freshness is in the sum. Call
            // Contains first if the list must be complete.
            break;
        }
        // Changes the shared stack directly, without Set, so LastChangedIndex stays the same and
        // no listener is called.
        --stack->Count;
        // Life is added once for each piece: two pieces from a stack with a Life of 3 add 6.
        sum += stack->Life;
    }
    return sum;
}

}  // namespace redev::quastel
