#pragma once

#include "host/scene/object.h"

namespace pellorin {
class MonsterData2;
}

namespace content {

// Builds the template of a kind of monster for an asset scene: the figure, its clips, and every child object
// that the kind's data refers to. Returns null if `LookOf` has no row for the kind.
host::Object* BuildMonsterAsset(const pellorin::MonsterData2& kind);

}  // namespace content
