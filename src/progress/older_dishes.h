#pragma once

#include <array>
#include <span>
#include <string>

#include "progress/ingredients.h"
#include "progress/older_weapons.h"

namespace pellorin {
enum class CuisineID : uint16_t;
}

namespace redev {

// A dish with the data of the first dish table. The importer for developers creates these objects from the
// rows of the table. Older cooking pages ask them what the player may do with the dish.
class CusineData {
public:
    static constexpr int kCells = 17, kIngredients = 10;

    std::string ID;  // the dish's key in the cookbook
    pellorin::CuisineID CusineID{};
    std::string Name, Description;  // untranslated
    int ExpRequired = 0;
    std::string Icon;
    bool Beta = false;
    std::string InfoUnlocker;  // key of the item without which the dish is unknown to the player
    IngredientID InfoUnlockerID = IngredientID::None;
    std::array<std::string, kIngredients> IngredientKeys;
    std::vector<IngredientID> Ingredients;  // an ingredient appears once for each time that it is needed
    std::vector<IngredientPair2> IngredientPais;  // the same ingredients, each with its count

    // Creates a dish from a row of the table. Returns an empty dish if the row has too few cells.
    static CusineData Create(std::span<const std::string> cells);

    bool IsValid() const { return CusineID != pellorin::CuisineID{}; }
    const Picture* IconSprite() const;
    struct Texts {
        std::string Name, Description;
    };
    Texts GetLocalization() const;
    redev::AchievementData GetAchievementData() const { return {ID, 0}; }

    // --- What the player may do with it; nothing without a game ---
    bool IsAvailible() const;
    bool InfoUnlocked() const;
    bool CanEquip() const;
    bool IsEquipt() const;
    bool IsNew() const;
};

struct CusineDataExtetio {
    // Returns the index of the first dish with this id in the dish table, or -1.
    static int IndexOf(pellorin::CuisineID id);
};

}  // namespace redev
