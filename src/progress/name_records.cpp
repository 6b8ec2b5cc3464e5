/*
 * Keeps the records of the older part of a saved game: keys already met, ingredient counts and
 * eaten dishes. The entries store text keys, and the items, ingredients and dishes are looked up
 * from them at each call. An achievement or buff whose key is empty counts as removed or free, so
 * its place in the list can remain without being found as an entry.
 */
#include "progress/name_records.h"

#include "cuisine/cuisine_data.h"
#include "progress/experience.h"
#include "progress/older_lists.h"
#include "tables/cuisines/cuisine_tables.h"

namespace redev {

Achievement Achievements::FindByName(std::string_view name) const {
    auto found = std::ranges::find(_list, name, &Achievement::Name);
    return found == _list.end() ? Achievement{} : *found;
}

bool Achievements::Contains(std::string_view key) const {
    // `FindByName` returns an empty record for an unknown name, so an empty name means "not
    // found". Entries emptied by `Remove` therefore never count as contained.
    return !FindByName(key).Name.empty();
}

bool Achievements::Contains(IngredientID id) const {
    const Ingredient* ingredient = Ingredient::QuickFind(id);
    return ingredient && Contains(ingredient->ID);
}

void Achievements::Update(std::string_view key) {
    std::string name(key);  // a copy, because `key` may point into the list
    // Erasing before appending keeps each key in the list once and moves a repeated key to the
    // end, as the latest entry.
    std::erase_if(_list, [&name](const Achievement& record) { return record.Name == name; });
    _list.push_back({name});
}

void Achievements::Update(std::string_view key, int exp, Vec2 position) {
    auto* orbs = quastel::ExpManager::Instance();
    // This test has to come before `Update(key)`, which adds the key. Afterwards the key would
    // always be known and no orbs would appear.
    if (orbs && !Contains(key)) {
        orbs->Generate(exp, position);
    }
    Update(key);
}

void Achievements::Remove(std::string_view key) {
    // Copied because `key` may point into a record that the loop empties while it still compares
    // names.
    std::string name(key);
    for (Achievement& record : _list) {
        if (record.Name == name) {
            record = {};
        }
    }
}

IngredientID IngredientPair::IngredientID() const {
    return Ingredient::QuickFind(Key);
}

std::shared_ptr<ItemData> IngredientsDic::operator[](int i) const {
    const auto* items = AllDataList<ItemData>::Instance;
    return items ? items->Find(IngredientPairs.at(i).Key) : nullptr;
}

int IngredientsDic::CountOf(const ItemData* item) const {
    // A null item matches no entry, so its count is 0.
    auto found = std::ranges::find_if(
        IngredientPairs, [item](const IngredientPair& pair) { return item && pair.Key == item->Key(); });
    return found == IngredientPairs.end() ? 0 : found->Value;
}

void IngredientsDic::SetCount(ItemData* item, int count) {
    if (!item) {
        return;
    }
    auto found = std::ranges::find(IngredientPairs, item->Key(), &IngredientPair::Key);
    if (found == IngredientPairs.end()) {
        // The new entry goes to the end, and its `Index` is the count before the insertion: with
        // three entries it gets 3. `found` takes the result because inserting can invalidate the
        // old iterator.
        found = IngredientPairs.insert(found, {item->Key(), Count()});
    }
    // Limited before the cast, because a `uint8_t` would turn 300 into 44. Here 300 becomes 255
    // and -5 becomes 0.
    found->Value = static_cast<uint8_t>(std::clamp(count, 0, Item::kMaxCount));
}

int IngredientsDic::GetCount(IngredientID id) const {
    auto found = std::ranges::find(IngredientPairs, id, &IngredientPair::IngredientID);
    return found == IngredientPairs.end() ? 0 : found->Value;
}

void IngredientsDic::SafeAdd(IngredientID id, int count) {
    auto found = std::ranges::find(IngredientPairs, id, &IngredientPair::IngredientID);
    if (found != IngredientPairs.end()) {
        // The sum is an `int`, so 250 + 10 gives 260 and is then cut to 255. A negative `count`
        // takes items away, down to 0.
        found->Value = static_cast<uint8_t>(std::clamp(found->Value + count, 0, Item::kMaxCount));
    }
}

const std::array<NameOf<pellorin::CuisineID>, 4> Buff::ShieldDishes = {{
    {"ShieldRevenge", pellorin::CuisineID::ShieldRevenge},
    {"ShieldMaster", pellorin::CuisineID::ShieldMaster},
    {"ShieldPower", pellorin::CuisineID::ShieldPower},
    {"ShieldBerserker", pellorin::CuisineID::ShieldBerserker},
}};

Buff::Buff(const BuffData& data) : DataKey(data.AssetName) {}

std::shared_ptr<BuffData> Buff::Data() const {
    const auto* buffs = AllBuffs::Instance;
    return buffs ? buffs->Find(DataKey) : nullptr;
}

pellorin::CuisineData* Buff::GetCusineData2() const {
    const auto shield = std::ranges::find(ShieldDishes, DataKey, &NameOf<pellorin::CuisineID>::first);
    if (shield == ShieldDishes.end()) {
        // The cast gives null if the key belongs to a dish of another type than `CuisineData`.
        return dynamic_cast<pellorin::CuisineData*>(pellorin::CuisineData::FindById(DataKey));
    }
    auto& firstDishes = pellorin::CuisineData2List_WorkingInProgress::datas;
    const auto dish = std::ranges::find(firstDishes, shield->second, &pellorin::CuisineData::cusineID);
    return dish != firstDishes.end() ? &*dish : nullptr;
}

pellorin::CuisineID Buff::CusineID() const {
    const auto* dish = GetCusineData2();
    return dish ? dish->cusineID : pellorin::CuisineID::None;
}

bool BuffesList::IsEmpty() const {
    return std::ranges::none_of(*this, &Buff::IsValid);
}

int BuffesList::IndexOf(pellorin::CuisineID dish) const {
    // Tests the slot first, so that a search for `None` can't match a free slot.
    const auto isDish = [dish](const Buff& buff) { return buff.IsValid() && buff.CusineID() == dish; };
    const auto found = std::ranges::find_if(*this, isDish);
    return found == end() ? -1 : static_cast<int>(found - begin());
}

int BuffesList::IndexOf(const BuffData* buff) const {
    const auto found = buff ? std::ranges::find(*this, buff->AssetName, &Buff::DataKey) : end();
    return found == end() ? -1 : static_cast<int>(found - begin());
}

int BuffesList::IndexOfReplacement(pellorin::CuisineID dish) const {
    int free = -1;
    // Doesn't stop at the first free slot, because the dish may be in a later one. With the slots
    // soup, free, rice, the result for rice is 2 and for an unknown dish 1.
    for (int i = 0; i < Count(); ++i) {
        const Buff& buff = (*this)[i];
        if (buff.IsValid() && buff.CusineID() == dish) {
            return i;
        }
        if (!buff.IsValid() && free < 0) {
            free = i;
        }
    }
    return free;
}

}  // namespace redev
