#pragma once

#include "host/scene/object.h"

namespace pellorin {
class MonsterData2;
}

namespace content {

// Makes the asset of a kind, as an asset scene holds it: the template of the monster's body, with every part
// that its record looks for, and its clips. Returns null for a kind without a look.
host::Object* BuildMonsterAsset(const pellorin::MonsterData2& kind);

}  // namespace content
