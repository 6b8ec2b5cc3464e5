#include "content/last_boss.h"

namespace pellorin {

// PENDING: the objects
void AddLastBossPatterns() {}

}  // namespace pellorin
