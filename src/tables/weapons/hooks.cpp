// What hangs on chains and pulls.

#include "tables/weapons/weapon_tables.h"

namespace pellorin {

void FillHooks() {}

}  // namespace pellorin
