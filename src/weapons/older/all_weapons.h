#pragma once

#include <memory>
#include <span>
#include <vector>

#include "progress/older_weapons.h"

namespace pellorin {

// All weapons in the form of the older class WeaponData. First come those from the older list, then the newer
// weapons that aren't in that list. They are created by the first call.
class Weapons {
public:
    static std::span<const std::shared_ptr<redev::WeaponData>> AllWeaponDatas();

private:
    static void Initialize();

    static inline std::vector<std::shared_ptr<redev::WeaponData>> _all;
};

}  // namespace pellorin
