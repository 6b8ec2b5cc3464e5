// Who fights beside the hero, what burns on the ground, and what his blades leave in a wound.

#include "tables/weapons/weapon_tables.h"

namespace pellorin {

void FillSummons() {}

}  // namespace pellorin
