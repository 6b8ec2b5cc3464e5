#pragma once

#include "host/scene/object.h"

namespace pellorin {
class MonsterData2;
}

namespace content {

// Builds the template of a kind of monster: its figure, its clips, and all child objects that the monster's
// data needs. Returns null if `LookOf` has no row for this kind.
host::Object* BuildMonsterAsset(const pellorin::MonsterData2& kind);

}  // namespace content
