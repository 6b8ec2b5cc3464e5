// The sheet "dishes": what the hero wears of each, and whatever else it shows once he strikes, dashes or is
// hurt.

#include <algorithm>

#include "cuisine/cuisine_data.h"
#include "hero_cells.h"
#include "script.h"
#include "sheets.h"

namespace {

using pellorin::CuisineDataBase;
using player::Do;

// What he has in his hands, at first nothing. Most dishes help but some kinds of weapons.
constexpr std::pair<const char*, const char*> kOutfits[] = {
    {nullptr, nullptr},
    {"GrassSword", "SnailShield"},
    {"PipiAxe", "ClamHatchet"},
    {"PipiSpear", "ChainHook"},
    {"SnailDagger", "PeaGun"},
    {"MantisBow_Recipe", "ShotGun"},
    {"FireStaff", "GasolineBottle"},
    {"WarHammer", "SubGrassSword"},
    {"Scythe", "MantisScythe"},
};

// What he tries, and how it begins.
struct Try {
    const char* Name;
    std::vector<const char*> Lines;
};
const Try kTries[] = {
    {"at a blow", {"press MainAttack"}},
    {"at the other hand's", {"press SubAttack"}},
    {"upwards", {"hold Up", "wait 0.05", "press MainAttack"}},
    {"downwards", {"hold Down", "wait 0.05", "press MainAttack"}},
    {"in a jump", {"press Jump", "wait 0.2", "press MainAttack"}},
    {"from above", {"press Jump", "wait 0.3", "hold Down", "press MainAttack"}},
    {"dashing", {"hold Dodge", "wait 0.1"}},
    {"out of a dash", {"hold Dodge", "wait 0.03", "hold MainAttack"}},
    {"into a dash", {"hold MainAttack", "wait 0.03", "hold Dodge"}},
    {"held back", {"hold MainAttack", "wait 1.2", "release MainAttack"}},
    {"as he strikes on", {"hold MainAttack", "hold SubAttack", "wait 2.5"}},
    {"after a pull", {"press SubAttack", "wait 0.4", "press SubAttack", "wait 0.4", "press MainAttack"}},
    {"hurt", {"press key:F1"}},
    {"behind a shield", {"press key:F1", "hold SubAttack"}},
};

std::vector<std::string> Keys() {
    std::vector<std::string> keys;
    for (const CuisineDataBase* dish : pellorin::CuisineData::AllData()) {
        keys.push_back(dish->Key());
    }
    return keys;
}

void LetGo() {
    for (const char* key : {"Up", "Down", "Dodge", "MainAttack", "SubAttack"}) {
        Do(std::string("release ") + key);
    }
}

void Show(const std::string& key) {
    constexpr float kReach = 0.55f;
    constexpr int kLongest = 60, kMost = 5;  // frames, and cells
    std::set<std::string> known;
    int cells = 0;
    for (const auto& [main, sub] : kOutfits) {
        if (cells > 1) {
            return;
        }
        player::EnterRange();
        const CuisineDataBase& dish = *pellorin::CuisineData::FindById(key);
        if (main) {
            Do(std::string("take ") + main);
            Do(std::string("take ") + sub);
        }
        Do("eat " + key);
        player::Stand(kReach);
        Do("wait 2");
        if (!dish.GetAsset()) {
            return;
        }
        if (cells == 0) {
            player::HeroCell("at rest");
            ++cells;
        }
        known.merge(player::InSight(*dish.GetAsset()));
        for (const Try& one : kTries) {
            player::Stand(kReach);
            for (const char* line : one.Lines) {
                Do(line);
            }
            for (int i = 0; i < kLongest && cells < kMost; ++i) {
                player::StepFrame();
                std::set<std::string> seen = player::InSight(*dish.GetAsset());
                if (!std::ranges::includes(known, seen)) {
                    known.merge(seen);
                    Do("wait 0.05");
                    player::HeroCell(one.Name);
                    ++cells;
                }
            }
            LetGo();
            Do("wait 1");
        }
        Do("eat nothing");
    }
}

const player::Sheet kDishes("dishes", Keys, Show);

}  // namespace
