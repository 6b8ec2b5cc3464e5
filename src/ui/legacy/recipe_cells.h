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
    bool CanEquip = false;  // as calculated by the last refresh

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    Color IconColor() const;
    void Refresh();
};

// All recipes of a page.
class RecipeCells : public Component {
public:
    std::vector<Ref<RecipeCell>> Cells;
    std::vector<std::optional<UnlockRecipe>> Datas;  // by cell; cells past its end stay as they are

    void Fields(FieldList& fields) override { fields.Add("Cells", Cells); }
    void OnEnable() override { Refresh(); }
    void Refresh();
};

}  // namespace redev::quastel::UIRecipe

// --- The ingredients of a recipe: a cell for each kind of item ---
namespace redev::quastel::BuffBook {

struct IngredientPair {
    std::string ItemName;  // the item's key; may be empty
    uint8_t Count = 0;
    std::shared_ptr<ItemData> Data;
};

struct Recipe {
    std::string Name;
    std::vector<IngredientPair> IngredientPairs;

    // Makes a pair for each kind of item, in the order of first appearance. Empty pairs follow, up to the
    // length of `ingredients`.
    void SetIngredients(const Items& ingredients);
};

// One kind of item: how many the recipe takes, and how many the player has.
class IngredientCell : public Component {
public:
    IngredientPair Data;
    Ref<Image> Icon;
    Ref<Text> Number;       // how many the recipe takes
    Ref<Text> Name, Total;  // the second shows how many the player has; null in small cells
    Color Enough{0, 1, 0, 1}, NotEnough{1, 0, 0, 1};
    bool Hide = false;  // shows a placeholder, because the recipe isn't known
    const Picture* DefaultIcon = nullptr;

    void Fields(FieldList& fields) override;
    void Refresh();
};

// The ingredient cells of one recipe.
class IngredientsUI : public Component {
public:
    std::vector<Ref<IngredientCell>> Ingredients;
    BuffBook::Recipe Recipe;
    bool Hide = true;

    void Start() override { Setup(); }
    void Setup();  // collects the cells below its object
    void Refresh();

private:
    bool _setUp = false;
};

// A panel about one dish. It is refreshed whenever it is shown.
class BuffRecipeDescriber : public Component {
public:
    std::shared_ptr<BuffRecipe> Data;
    Ref<Text> Name, Description, Components;  // the last one describes what the dish does
    Ref<Image> Icon;
    Ref<IngredientsUI> IngredientsUICookbook;

    void Fields(FieldList& fields) override;
    void OnEnable() override { Refresh(); }
    void Refresh();
};

}  // namespace redev::quastel::BuffBook
