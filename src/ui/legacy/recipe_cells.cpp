/*
 * Colours the cells of weapon recipes and fills the description of a dish. For a dish,
 * `BuffRecipeDescriber` turns the ingredients into pairs, `IngredientsUI` gives each pair to a
 * cell, and the cell compares the needed number with what the player holds. Data must be set
 * before each refresh, since the cells only show what they were given.
 */
#include "ui/legacy/recipe_cells.h"

#include "framework/text.h"
#include "localization/translated_words.h"
#include "progress/older_lists.h"
#include "ui/chapter/older/hero_dock.h"
#include "ui/legacy/page_grid.h"

namespace redev::quastel {

using pellorin::RecipeStates;

namespace UIRecipe {

void RecipeCell::Fields(FieldList& fields) {
    fields.Add("Icon", Icon).Add("Frame", Frame);
    fields.Add("Unavaible", Unavaible).Add("UnavaibleFrame", UnavaibleFrame);
    fields.Add("NotPracticed", NotPracticed);
}

// The order of the checks decides. Hidden information comes before everything else, and an
// available recipe that is not practised gets its own colour even if it can be equipped.
Color RecipeCell::IconColor() const {
    if (Data && !Data->InfoUnlocked()) {
        return RecipeStates::Hidden;
    }
    if (Data && Data->Availible() && !Data->IsPracticed()) {
        return NotPracticed;
    }
    return CanEquip ? Color() : Unavaible;
}

void RecipeCell::Refresh() {
    // Must come first, because `IconColor` and the frame both use it. Without data it is false, so
    // the cell looks unavailable.
    CanEquip = Data && Data->CanEquip();
    Icon->Tint = IconColor();
    Frame->Tint = CanEquip ? Color() : UnavaibleFrame;
}

void RecipeCells::Refresh() {
    for (size_t i = 0; i < Cells.size(); ++i) {
        if (!Cells[i]) {
            continue;
        }
        // If there are fewer recipes than cells, the remaining cells keep their data but are still
        // refreshed.
        if (i < Datas.size()) {
            Cells[i]->Data = Datas[i];
        }
        Cells[i]->Refresh();
    }
}

}  // namespace UIRecipe

namespace BuffBook {

// Merges entries with the same key into one pair. For the keys A, A, B the result is A, B and one
// blank pair, which `IngredientsUI` hides because its name is empty.
void Recipe::SetIngredients(const Items& ingredients) {
    IngredientPairs.assign(ingredients.size(), {});
    size_t next = 0;
    for (const std::shared_ptr<ItemData>& item : ingredients) {
        if (item && std::ranges::find(IngredientPairs, item->Key(), &IngredientPair::ItemName) ==
                        IngredientPairs.end()) {
            // The count is stored in 8 bits, so it must not be greater than 255.
            IngredientPairs[next++] = {item->Key(), static_cast<uint8_t>(ingredients.CountOf(item.get())),
                                       item};
        }
    }
}

void IngredientCell::Fields(FieldList& fields) {
    fields.Add("Icon", Icon).Add("Number", Number).Add("Name", Name).Add("Total", Total);
    fields.Add("Enough", Enough).Add("NotEnough", NotEnough).Add("DefaultIcon", DefaultIcon);
}

void IngredientCell::Refresh() {
    for (const Ref<Text>& words : {Number, Name, Total}) {
        if (words) {
            words->Owner().SetActive(!Hide);
        }
    }
    const auto* items = AllDataList<ItemData>::Instance;
    // The list is searched by name only if the pair does not already contain the item.
    const auto item = Data.Data || !items ? Data.Data : items->Find(Data.ItemName);
    if (item) {
        const int held = Game().Ingredients().CountOf(item.get());
        Icon->Look = item->Sprite;
        Number->Words = IntToStringNonAllocUnder1000(Data.Count);
        // Holding exactly the needed number is enough: with 3 needed, 3 is enough and 2 is not.
        Number->Tint = held < Data.Count ? NotEnough : Enough;
        if (Total) {
            Total->Words = IntToStringNonAllocUnder1000(held);
        }
        if (Name) {
            ShowTranslated(*Name, item->Name().Text());
        }
    }
    // Must stay after the block above, which sets the real picture.
    if (Hide) {
        Icon->Look = DefaultIcon;
    }
}

void IngredientsUI::Setup() {
    std::vector<IngredientCell*> cells;
    Owner().CollectBelow(cells, true);
    Ingredients.assign(cells.begin(), cells.end());
    _setUp = true;
}

void IngredientsUI::Refresh() {
    if (!_setUp) {
        Setup();
    }
    // Stops at the first empty reference, so cells after it are not updated.
    for (size_t i = 0; i < Ingredients.size() && Ingredients[i]; ++i) {
        IngredientCell& cell = *Ingredients[i];
        const IngredientPair pair =
            i < Recipe.IngredientPairs.size() ? Recipe.IngredientPairs[i] : IngredientPair{};
        cell.Owner().SetActive(!pair.ItemName.empty());
        if (!pair.ItemName.empty()) {
            cell.Data = pair;
            cell.Hide = Hide;
            cell.Refresh();
        }
    }
}

void BuffRecipeDescriber::Fields(FieldList& fields) {
    fields.Add("Data", Data)
        .Add("Name", Name)
        .Add("Description", Description)
        .Add("Components", Components)
        .Add("Icon", Icon)
        .Add("IngredientsUICookbook", IngredientsUICookbook);
}

void BuffRecipeDescriber::Refresh() {
    // Without a dish or its item, the previous description stays on the screen.
    if (!Data || !Data->ItemData) {
        return;
    }
    // This switch is shared. It is set before the description is requested and stays on
    // afterwards.
    DamageTypesColor::UsingDark = true;
    const std::string description = Data->ItemData->DescriptionText();
    ShowTranslated(*Name, Data->ItemData->Name().Text());
    ShowTranslated(*Description, description);
    ShowTranslated(*Components, description);
    Icon->Look = Data->ItemData->Sprite;
    IngredientsUICookbook->Recipe.Name = Data->Key();
    IngredientsUICookbook->Recipe.SetIngredients(Data->Ingredients());
    IngredientsUICookbook->Refresh();
}

}  // namespace BuffBook

}  // namespace redev::quastel
