// What shields hold off, and how they strike back.

#include "tables/weapons/weapon_tables.h"

namespace pellorin {

void FillShields() {}

}  // namespace pellorin
