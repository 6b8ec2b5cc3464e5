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

// Names of what was done in older games: talks heard, key items got. The latest one is the last.
class Achievements {
public:
    int Count() const { return static_cast<int>(_list.size()); }
    const Achievement& operator[](int i) const { return _list.at(i); }
    auto begin() const { return _list.begin(); }
    auto end() const { return _list.end(); }

    Achievement FindByName(std::string_view name) const;  // returns an empty one if there is none
    bool Contains(std::string_view key) const;
    bool Contains(IngredientID id) const;
    void Update(std::string_view key);
    // Adds the key. If it is new, also throws `exp` experience as orbs at `position`.
    void Update(std::string_view key, int exp, Vec2 position);
    void Remove(std::string_view key);  // leaves an empty entry in its place
    void Clear() { _list.clear(); }

    void Members(auto&& visit) { visit("_list_userWithCare", _list); }

private:
    std::vector<Achievement> _list;
};

struct IngredientPair {
    std::string Key;  // key of an older item
    int Index = 0;    // its place in the list
    uint8_t Value = 0;

    redev::IngredientID IngredientID() const;
    void Members(auto&& visit) {
        visit("Key", Key);
        visit("Index", Index);
        visit("Value", Value);
    }
};

// Ingredient counts of older games, in the order in which each was first counted. No count passes 255.
class IngredientsDic : public IIngredients {
public:
    int Count() const { return static_cast<int>(IngredientPairs.size()); }
    std::shared_ptr<ItemData> operator[](int i) const;  // null if the key names no item

    int CountOf(const ItemData* item) const override;
    void SetCount(ItemData* item, int count) override;  // a count of 0 keeps its pair
    int GetCount(IngredientID id) const;
    void SafeAdd(IngredientID id, int count);  // does nothing if the ingredient was never counted
    void Clear() { IngredientPairs.clear(); }

    std::vector<IngredientPair> IngredientPairs;
    void Members(auto&& visit) { visit("IngredientPairs", IngredientPairs); }
};

// A dish eaten in an older game.
struct Buff {
    // Four dishes of the first generation that have no keys of their own, and the keys that older code gives
    // them.
    static const std::array<NameOf<pellorin::CuisineID>, 4> ShieldDishes;

    std::string DataKey;  // key of the dish, and of its effect
    float Time = 0;       // seconds for which the dish still acts; 0: for ever

    Buff() = default;
    explicit Buff(std::string_view key) : DataKey(key) {}
    explicit Buff(const BuffData& data);

    bool IsValid() const { return !DataKey.empty(); }
    pellorin::CuisineID CusineID() const;    // None if no dish has the key
    std::shared_ptr<BuffData> Data() const;  // null if the list of buffs doesn't know it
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
    int IndexOf(pellorin::CuisineID dish) const;  // -1: it wasn't eaten
    int IndexOf(const BuffData* buff) const;
    // Returns the dish's slot, otherwise the first free slot, otherwise -1.
    int IndexOfReplacement(pellorin::CuisineID dish) const;

    void Members(auto&& visit) {
        std::vector<Buff> datas(begin(), end());
        visit("_datas", datas);
        SetArray(std::move(datas));
    }
};

}  // namespace redev
