// What blades do beyond their usual blows: charges and what belongs to them.

#include "tables/weapons/weapon_tables.h"

namespace pellorin {

void FillBlades() {}

}  // namespace pellorin
