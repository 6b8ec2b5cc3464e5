#pragma once

#include <memory>
#include <span>
#include <vector>

#include "progress/older_weapons.h"

namespace pellorin {

// All weapons as objects of the older WeaponData: those of the older list first, and then the newer weapons
// that the list lacks. Created at the first call.
class Weapons {
public:
    static std::span<const std::shared_ptr<redev::WeaponData>> AllWeaponDatas();

private:
    static void Initialize();

    static inline std::vector<std::shared_ptr<redev::WeaponData>> _all;
};

}  // namespace pellorin
