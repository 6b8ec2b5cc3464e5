#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "framework/containers.h"
#include "framework/game_side.h"
#include "progress/item_data.h"

// The recipes of the first cooking stations and of the cookbook that lists them.
namespace redev::quastel {

// Ways in which something is made, as flags.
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

// The names of one method, untranslated.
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
    Items Ingredients;                   // an entry for each piece
    int Method = quastel::Method::None;  // flags
    float RequiringSeconds = 5;
    bool HideInCookbookWhenLocked = false;
    std::string Description;
    Comment QevQA, PelkoQA, VrunaQA;

    const std::string& Key() const { return AssetName; }
    std::vector<std::shared_ptr<ItemData>> Products() const;  // an entry for each piece
    bool IsValid() const { return Result.IsValid() && Ingredients.Count() > 0; }
    bool InBeta() const;    // something in it isn't released
    bool QAPassed() const;  // all three reviewers voted for it

    // --- For the developers' tables: cells with tabs between them ---
    std::string Export() const;
    // Throws, and changes nothing, if a cell is missing or invalid.
    void Import(std::string_view row);
};

// A recipe as the cookbook shows it.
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

// The templates of the heroes into which a potion can turn the player's hero.
struct TransformPotionPair : DataAsset {
    std::vector<Ref<Component>> Pairs;

    void RemoveOthers();  // removes entries that aren't heroes, and logs them
};

}  // namespace redev::quastel
