#pragma once

#include "weapons/weapon_data2.h"

namespace pellorin {

// A blade that is only held: its key does nothing. No stage uses it; swords that strike are rows in
// `tables/weapons/blades.cpp`.
class Sword : public WeaponData2Base {
public:
    using WeaponData2Base::WeaponData2Base;
};

}  // namespace pellorin
