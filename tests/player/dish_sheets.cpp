// The sheet "dishes": the parts that each dish adds to the hero's figure, and all effects that it shows when
// he strikes, dashes or is hurt.

#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "cuisine/cuisine_data.h"
#include "hero/hero_manager.h"
#include "hero_cells.h"
#include "host/drawing/renderer.h"
#include "host/scene/scene.h"
#include "script.h"
#include "sheets.h"
#include "sounds.h"

namespace {

using pellorin::CuisineDataBase;
using player::Do;
using player::DoAll;

// The weapons in the hero's hands, at first none. Most dishes help only some kinds of weapons.
constexpr std::pair<const char*, const char*> kOutfits[] = {
    {"", ""},
    {"GrassSword", "SnailShield"},
    {"PipiAxe", "ClamHatchet"},
    {"PipiSpear", "ChainHook"},
    {"SnailDagger", "PeaGun"},
    {"MantisBow_Recipe", "ShotGun"},
    {"FireStaff", "GasolineBottle"},
    {"WarHammer", "SubGrassSword"},
    {"Scythe", "MantisScythe"},
};

// An action of the hero, and the script's lines that begin it.
struct Try {
    const char* Name;
    std::vector<std::string> Lines;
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

// The renderer's path below the hero's figure, or below the object that was launched, and its colour, because
// most flashes have the same name.
std::string PathOf(const host::Renderer& picture) {
    const host::Color& tint = picture.Tint;
    std::string path = fmt::format(" {:.2f} {:.2f} {:.2f}", tint.r, tint.g, tint.b);
    const host::Object* figure = redev::quastel::HeroManager::Instance->Figure();
    for (const host::Object* part = &picture.Owner(); part && part != figure && part->Name() != "HeroModel";
         part = part->Parent()) {
        path.insert(0, "/" + part->Name().substr(0, part->Name().find("(Clone)")));
    }
    return path;
}

// The parts of a dish's template that can be seen just now: on the hero, launched or shot.
std::set<std::string> InSight(const host::Object& prefab) {
    std::vector<host::Renderer*> own, all;
    prefab.CollectBelow(own, true);
    host::CollectAll(all);
    std::set<std::string> parts, seen;
    const std::string root = "/" + prefab.Name();  // the copies' paths don't have it
    for (const host::Renderer* picture : own) {
        const std::string path = PathOf(*picture);
        parts.insert(path.starts_with(root) ? path.substr(root.size()) : path);
    }
    for (const host::Renderer* picture : all) {
        if (picture->IsVisible() && parts.contains(PathOf(*picture))) {
            seen.insert(PathOf(*picture));
        }
    }
    return seen;
}

void Show(const std::string& key) {
    constexpr float kReach = 0.55f;
    constexpr int kMaxFrames = 60, kMaxCells = 5;  // frames, and cells
    constexpr float kGestureTime = 0.3f;           // seconds before this, in which the sound may have begun
    std::set<std::string> known;
    int cells = 0;
    for (const auto& [main, sub] : kOutfits) {
        player::EnterRange();
        if (*main) {
            DoAll({fmt::format("take {}", main), fmt::format("take {}", sub)});
        }
        Do("eat " + key);
        player::Stand(kReach);
        Do("wait 2");
        if (cells == 0) {
            player::HeroCell("at rest");
            ++cells;
        }
        const host::Object* dish = pellorin::CuisineData::FindById(key)->GetAsset();
        if (!dish) {
            return;
        }
        known.merge(InSight(*dish));
        for (const auto& [name, lines] : kTries) {
            player::Stand(kReach);
            DoAll(lines);
            for (int i = 0; i < kMaxFrames && cells < kMaxCells; ++i) {
                player::StepFrame();
                std::set<std::string> seen = InSight(*dish);
                if (!std::ranges::includes(known, seen)) {
                    known.merge(seen);
                    player::Moment(name, kGestureTime);
                    Do("wait 0.05");
                    player::HeroCell(name);
                    ++cells;
                }
            }
            DoAll({"release Up", "release Down", "release Dodge", "release MainAttack", "release SubAttack",
                   "wait 1"});
        }
        if (cells > 1) {
            return;
        }
        Do("eat nothing");
    }
}

const player::Sheet kDishes("dishes", Keys, Show);

}  // namespace
