/*
 * Turns dishes, weapons and ingredients into the older item form, and calculates with stacks and
 * lists of such items. The Apply overloads fill an item from a newer or older record, and Items
 * unfolds pairs of ingredient and count into single pieces. Counting and comparing goes by the
 * address of the item data, so two items with equal keys are still different ones.
 */
#include "progress/item_data.h"

#include <algorithm>

#include "cuisine/cuisine_data.h"
#include "engine/extension.h"
#include "framework/text.h"
#include "progress/key_items.h"
#include "weapons/weapon_data2.h"

namespace redev {

void ItemData::Apply(pellorin::ImportantItem2& item) {
    _key = item.Key;
    Name().Original = item.Name;
    Description().Original = item.Description;
    Sprite = item.IconSprite();
}

void ItemData::Apply(pellorin::Ingredient3& ingredient) {
    _key = ingredient.Key;
    Name().Original = ingredient.Name;
    Description().Original = ingredient.Description;
    Sprite = ingredient.IconSprite();
    Exp = ingredient.Exp;
}

void ItemData::Apply(Ingredient& ingredient) {
    _key = ingredient.ID;
    Name().Original = ingredient.Name;
    Description().Original = ingredient.Description;
    Sprite = ingredient.IconSprite();
}

void ItemData::Apply(pellorin::CuisineData& dish) {
    _key = dish.IdInString;
    Name().Original = dish.Name;
    Description().Original = dish.Description;
    // The function keeps a reference to the dish and asks it for the text at each call, so the
    // dish must outlive this item and its copies.
    Describes = [&dish] { return dish.GetDescription(0); };
    Sprite = pellorin::GetCuisineIcon(dish.IdInString);
}

void ItemData::Apply(pellorin::WeaponData2Base& weapon) {
    _key = weapon.Key();
    Name().Original = weapon.Name;
    Description().Original = weapon.DescriptionTemplate;
    Sprite = weapon.Icon();
}

IngredientID ItemData::GetIngredientID() const {
    auto* items = AllDataList<ItemData>::Instance;
    auto made = Ingredient::IngredientFromItemdata();
    // Both lists have the same order, so the position of this item leads to its number. Before
    // Ingredient::BackwardCapacity has run, the second list is empty and the result is None.
    for (int i = 0; items && i < items->Count() && i < CountOf(made); ++i) {
        if ((*items)[i].get() == this) {
            return made[i]->IngredientID;
        }
    }
    return IngredientID::None;
}

std::string ItemData::Export() const {
    const TranslationRow& name = ForTranslation.Name;
    const TranslationRow& description = ForTranslation.Description;
    return Join(std::array{name.Original, name.SimpifedChinese, name.English, description.Original,
                           description.SimpifedChinese, description.English},
                "\t");
}

void ItemData::Import(std::string_view row) {
    // The columns have the same order as in Export. The null entries skip the original texts, so
    // an import can't change them. A short row leaves the remaining texts as they were, and
    // additional cells are ignored.
    std::string* const columns[] = {nullptr, &Name().SimpifedChinese,        &Name().English,
                                    nullptr, &Description().SimpifedChinese, &Description().English};
    const std::vector<std::string_view> cells = Split(row, '\t');
    for (size_t i = 0; i < std::min(cells.size(), std::size(columns)); ++i) {
        if (columns[i]) {
            *columns[i] = cells[i];
        }
    }
}

Item Item::Merge(Item& a, Item& b) {
    if (a.Data != b.Data) {
        throw std::invalid_argument("Item data is not the same");
    }
    int sum = a.Count + b.Count;
    Item merged = a;
    // What exceeds the maximum stays in `b`, while `a` always ends up empty. If the sum is 3 too
    // high, `b` keeps 3.
    merged.Count = static_cast<uint8_t>(std::min(sum, kMaxCount));
    // The average is weighted by count: one item with a Life of 4 and three with 8 give 28 / 4 =
    // 7. Two empty stacks would divide by zero, hence the check.
    merged.Life = sum == 0 ? 0 : (a.Life * a.Count + b.Life * b.Count) / static_cast<float>(sum);
    merged.OfferTo = a.OfferTo ? a.OfferTo : b.OfferTo;
    a.Count = 0;
    b.Count = static_cast<uint8_t>(sum - merged.Count);
    return merged;
}

std::string Item::Name() const {
    return IsValid() ? Data->Name().Text() : "";
}

std::string Item::Description() const {
    return IsValid() ? Data->DescriptionText() : "";
}

Items::Items(const pellorin::IngredientPairs3& pairs) {
    std::vector<std::shared_ptr<ItemData>> pieces;
    for (const pellorin::IngredientPair3& pair : pairs) {
        // The item is created once for each pair, and all its pieces share it; otherwise CountOf
        // would not count them together. A negative count must become 0, as it would turn into a
        // huge number of copies.
        pieces.insert(pieces.end(), std::max(0, pair.Count), pair.Ingredient->GetBackwardCapacity_ItemData());
    }
    SetArray(std::move(pieces));
}

int Items::CountOf(const ItemData* item) const {
    auto isItem = [item](const auto& piece) { return piece.get() == item; };
    return static_cast<int>(std::min<int64_t>(Item::kMaxCount, std::count_if(begin(), end(), isItem)));
}

void Extention::SafeAdd(IIngredients& ingredients, ItemData* item, int number) {
    // Only the upper end is limited here. A negative `number` reduces the count.
    ingredients.SetCount(item, std::min(Item::kMaxCount, ingredients.CountOf(item) + number));
}

bool Extention::CotnainsIngredients(const IReadonlyIngredients& inventory, const Items& ingredients) {
    return std::ranges::all_of(ingredients, [&](const auto& piece) {
        // CountOf covers the whole list, so a repeated piece just repeats the same check. Two
        // entries of A need a count of at least 2.
        return inventory.CountOf(piece.get()) >= ingredients.CountOf(piece.get());
    });
}

void Extention::Substract(IIngredients& inventory, const Items& ingredients) {
    HashSet2<ItemData*> distinct;
    for (const auto& piece : ingredients) {
        // The whole amount is subtracted at the first occurrence. Without this check, three
        // entries of A would take away 3 up to three times.
        if (!distinct.Add(piece.get())) {
            continue;
        }
        int held = inventory.CountOf(piece.get()), needed = ingredients.CountOf(piece.get());
        // An ingredient with too few pieces is left as it is, while the others are still
        // subtracted. For all or nothing, call CotnainsIngredients first.
        if (held >= needed) {
            inventory.SetCount(piece.get(), held - needed);
        }
    }
}

}  // namespace redev
