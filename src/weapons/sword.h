#pragma once

#include "weapons/weapon_data2.h"

namespace pellorin {

// A blade that the hero can only hold: its key does nothing. No stage uses it. The other swords are rows in
// `tables/weapons/blades.cpp`.
class Sword : public WeaponData2Base {
public:
    using WeaponData2Base::WeaponData2Base;
};

}  // namespace pellorin
