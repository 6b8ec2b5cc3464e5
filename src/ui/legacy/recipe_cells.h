#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "components/fx.h"
#include "cuisine/older/buffs.h"
#include "host/ui/graphics.h"
#include "host/ui/pointer.h"
#include "progress/older_recipes.h"
#include "progress/older_weapons.h"
#include "progress/recipe_states.h"

// How the older menus show recipes and their ingredients.

// --- Dishes and weapons, tinted by whether the player can make them ---
namespace redev::quastel::UIRecipe {

class RecipeCell : public Component {
public:
    std::optional<UnlockRecipe> Data;
    Ref<Image> Icon, Frame;
    Color Unavaible = pellorin::RecipeStates::Unavailable,
          UnavaibleFrame = pellorin::RecipeStates::UnavailableFrame,
          NotPracticed = pellorin::RecipeStates::NotPracticed;
    bool CanEquip = false;  // true if the player has made it before or can make it now; set by Refresh

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    Color IconColor() const;
    void Refresh();
};

// All recipes on a page.
class RecipeCells : public Component {
public:
    std::vector<Ref<RecipeCell>> Cells;
    std::vector<std::optional<UnlockRecipe>> Datas;  // recipes of the first cells; other cells aren't changed

    void Fields(FieldList& fields) override { fields.Add("Cells", Cells); }
    void OnEnable() override { Refresh(); }
    void Refresh();
};

}  // namespace redev::quastel::UIRecipe

// --- The ingredients of a recipe: a cell for each kind of item ---
namespace redev::quastel::BuffBook {

struct IngredientPair {
    std::string ItemName;  // key of the item; may be empty
    uint8_t Count = 0;
    std::shared_ptr<ItemData> Data;
};

struct Recipe {
    std::string Name;
    std::vector<IngredientPair> IngredientPairs;

    // Creates a pair for each different item, with its count, in the order in which the items first appear.
    // If an item appears several times, there are empty pairs at the end of the list.
    void SetIngredients(const Items& ingredients);
};

// An ingredient: how many of it the recipe needs, and how many the player has.
class IngredientCell : public Component {
public:
    IngredientPair Data;
    Ref<Image> Icon;
    Ref<Text> Number;       // how many the recipe needs
    Ref<Text> Name, Total;  // `Total` shows how many the player has; both are null in small cells
    Color Enough{0, 1, 0, 1}, NotEnough{1, 0, 0, 1};
    bool Hide = false;  // whether a placeholder is shown, because the player doesn't know the recipe
    const Picture* DefaultIcon = nullptr;

    void Fields(FieldList& fields) override;
    void Refresh();
};

// The cells for the ingredients of a recipe.
class IngredientsUI : public Component {
public:
    std::vector<Ref<IngredientCell>> Ingredients;
    BuffBook::Recipe Recipe;
    bool Hide = true;

    void Start() override { Setup(); }
    void Setup();  // collects the cells on child objects
    void Refresh();

private:
    bool _setUp = false;
};

// A panel with the details of one dish. It is updated each time it becomes visible.
class BuffRecipeDescriber : public Component {
public:
    std::shared_ptr<BuffRecipe> Data;
    Ref<Text> Name, Description, Components;  // `Components` describes the effects of the dish
    Ref<Image> Icon;
    Ref<IngredientsUI> IngredientsUICookbook;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

}  // namespace redev::quastel::BuffBook
