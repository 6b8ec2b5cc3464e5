#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "framework/containers.h"
#include "framework/game_side.h"
#include "progress/item_data.h"

// Recipes for the first cooking stations, and for the cookbook in which these recipes are listed.
namespace redev::quastel {

// Methods of cooking and crafting, as flags.
struct Method {
    enum Flags : int {
        None = 0,
        Grill = 1,
        Fry = 2,
        Simmer = 4,
        Steam = 8,
        Saute = 16,
        Chill = 32,
        Ru = 64,
        Dry = 128,
        Other = 256,
        Assemble = 512,
        Mill = 1024,
        Hatch = 2048,
        Brewing = 4096,
        Textile = 8192,
        Melting = 16384,
        Forging = 32768,
        Extraction = 65536,

        GrillMethods = 130688,
        SimmerMethods = 127,
    };
};

// The untranslated names of a cooking method.
struct MethodInfo {
    std::string_view ShortName, LoneName;
};

class Recipe : public DataAsset {
public:
    static constexpr std::string_view Head =
        "Name\tCount\tRequiringSeconds\tHideInCookbookWhenLocked\tDescription\tInBeta\tQevQA\tPelkoQA\t"
        "VrunaQA";

    Item Result;
    std::vector<Item> ByProducts;
    Items Ingredients;                   // if two are needed, the ingredient is listed twice
    int Method = quastel::Method::None;  // the ways to make the result, as flags
    float RequiringSeconds = 5;
    bool HideInCookbookWhenLocked = false;
    std::string Description;
    Comment QevQA, PelkoQA, VrunaQA;

    const std::string& Key() const { return AssetName; }
    std::vector<std::shared_ptr<ItemData>> Products() const;  // a product with the count 2 is listed twice
    bool IsValid() const { return Result.IsValid() && Ingredients.Count() > 0; }
    bool InBeta() const;    // true if a part of the recipe isn't released
    bool QAPassed() const;  // true if all three reviewers voted for the recipe

    // --- For the developers' tables: cells with tabs between them ---
    std::string Export() const;
    // If a cell is missing or invalid, throws and doesn't change anything.
    void Import(std::string_view row);
};

// A recipe in the cookbook.
struct RecipeStatus {
    quastel::Recipe* Recipe = nullptr;
    bool Unlocked = false;
    int UsageCount = 0;
    bool NewUnlocked = false, NewPracticed = false;
};

class Cookbook {
public:
    RecipeStatus Find(Recipe& recipe) const;
    void Update(const RecipeStatus& status) { _statuses.Set(status.Recipe, status); }

private:
    Dictionary2<Recipe*, RecipeStatus> _statuses;
};

// The templates of other heroes. A potion can turn the player's hero into one of them.
struct TransformPotionPair : DataAsset {
    std::vector<Ref<Component>> Pairs;

    void RemoveOthers();  // logs all entries that aren't heroes, and sets them to null
};

}  // namespace redev::quastel
