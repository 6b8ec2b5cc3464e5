#pragma once

#include <memory>
#include <span>
#include <vector>

#include "progress/older_weapons.h"

namespace pellorin {

// Every weapon as an older one: those of the older list, and then the newer ones that it lacks. Made at the
// first call.
class Weapons {
public:
    static std::span<const std::shared_ptr<redev::WeaponData>> AllWeaponDatas();

private:
    static void Initialize();

    static inline std::vector<std::shared_ptr<redev::WeaponData>> _all;
};

}  // namespace pellorin
