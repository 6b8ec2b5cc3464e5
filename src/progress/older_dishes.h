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

// A dish as the first dish table has it. The developers' importer makes these from the table's rows. Older
// cooking pages call it to find out what the player may do with the dish.
class CusineData {
public:
    static constexpr int kCells = 17, kIngredients = 10;

    std::string ID;  // key of its entry in the cookbook
    pellorin::CuisineID CusineID{};
    std::string Name, Description;  // untranslated
    int ExpRequired = 0;
    std::string Icon;
    bool Beta = false;
    std::string InfoUnlocker;  // key of the item that reveals the dish
    IngredientID InfoUnlockerID = IngredientID::None;
    std::array<std::string, kIngredients> IngredientKeys;
    std::vector<IngredientID> Ingredients;        // an entry for each piece
    std::vector<IngredientPair2> IngredientPais;  // the same ingredients with their counts

    // Makes a dish from a row of the table. Returns an empty dish if the row is too short.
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
    // Returns the index of the first dish of that number in the dish table, or -1.
    static int IndexOf(pellorin::CuisineID id);
};

}  // namespace redev
