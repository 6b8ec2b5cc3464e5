#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "framework/containers.h"
#include "framework/text.h"
#include "progress/item_data.h"

namespace pellorin {
class CuisineData;
enum class CuisineID : uint16_t;
}  // namespace pellorin

namespace redev {

struct BuffData;

struct Achievement {
    std::string Name;

    void Members(auto&& visit) { visit("Name", Name); }
};

// A list of keys in the older part of a saved game: of the dialogues that the player has heard, or of the key
// items that the hero has found. The latest entry is the last one.
class Achievements {
public:
    int Count() const { return static_cast<int>(_list.size()); }
    const Achievement& operator[](int i) const { return _list.at(i); }
    auto begin() const { return _list.begin(); }
    auto end() const { return _list.end(); }

    Achievement FindByName(std::string_view name) const;  // returns an empty one if the name is unknown
    bool Contains(std::string_view key) const;
    bool Contains(IngredientID id) const;
    void Update(std::string_view key);
    // Adds the key. If it wasn't in the list yet, also gives the player `exp` experience points, as orbs at
    // `position`.
    void Update(std::string_view key, int exp, Vec2 position);
    void Remove(std::string_view key);  // empties the entry, but leaves it in the list
    void Clear() { _list.clear(); }

    void Members(auto&& visit) { visit("_list_userWithCare", _list); }

private:
    std::vector<Achievement> _list;
};

struct IngredientPair {
    std::string Key;  // the key of an older item
    int Index = 0;    // index of this entry in `IngredientsDic`
    uint8_t Value = 0;

    redev::IngredientID IngredientID() const;
    void Members(auto&& visit) {
        visit("Key", Key);
        visit("Index", Index);
        visit("Value", Value);
    }
};

// How many of each ingredient the player had in older games, in the order in which the ingredients were
// found. A count is at most 255.
class IngredientsDic : public IIngredients {
public:
    int Count() const { return static_cast<int>(IngredientPairs.size()); }
    std::shared_ptr<ItemData> operator[](int i) const;  // the item of entry `i`; null if the item is unknown

    int CountOf(const ItemData* item) const override;
    void SetCount(ItemData* item, int count) override;  // if the count is 0, the entry stays in the list
    int GetCount(IngredientID id) const;
    void SafeAdd(IngredientID id, int count);  // does nothing if the ingredient isn't in the list
    void Clear() { IngredientPairs.clear(); }

    std::vector<IngredientPair> IngredientPairs;
    void Members(auto&& visit) { visit("IngredientPairs", IngredientPairs); }
};

// A dish that the hero has eaten, as the older part of a saved game stores it.
struct Buff {
    // The keys of four dishes of the first generation. They are listed here because these dishes have no keys
    // in their own table.
    static const std::array<NameOf<pellorin::CuisineID>, 4> ShieldDishes;

    std::string DataKey;  // key of the dish and of its effect
    float Time = 0;       // how many more seconds the dish has an effect; 0: for ever

    Buff() = default;
    explicit Buff(std::string_view key) : DataKey(key) {}
    explicit Buff(const BuffData& data);

    bool IsValid() const { return !DataKey.empty(); }
    pellorin::CuisineID CusineID() const;    // returns None if no dish has this key
    std::shared_ptr<BuffData> Data() const;  // returns null if the key isn't in the list of buffs
    pellorin::CuisineData* GetCusineData2() const;
    void Members(auto&& visit) {
        visit("DataKey", DataKey);
        visit("Time", Time);
    }
};

class BuffesList : public NonAllocArray<Buff> {
public:
    static constexpr int kSlots = 7;

    explicit BuffesList(int slots = kSlots) : NonAllocArray(slots) {}
    bool IsEmpty() const;
    bool Contains(pellorin::CuisineID dish) const { return IndexOf(dish) >= 0; }
    bool Contains(const BuffData* buff) const { return IndexOf(buff) >= 0; }
    int IndexOf(pellorin::CuisineID dish) const;  // returns -1 if the dish wasn't eaten
    int IndexOf(const BuffData* buff) const;
    // Returns the slot that already has the dish. If there is none, returns the first free slot, or -1.
    int IndexOfReplacement(pellorin::CuisineID dish) const;

    void Members(auto&& visit) {
        std::vector<Buff> datas(begin(), end());
        visit("_datas", datas);
        SetArray(std::move(datas));
    }
};

}  // namespace redev
