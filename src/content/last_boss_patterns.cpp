#include "content/last_boss.h"

namespace content {

// PENDING: the objects
void AddLastBossPatterns() {}

}  // namespace content
