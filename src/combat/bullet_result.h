#pragma once

#include "host/scene/ref.h"

namespace redev::quastel {
class Defensive;
}

namespace pellorin {

class BulletHellManager;

// A hit by a bullet: the bullet's pool, its index there, and the defender. Without a pool, no bullet hits.
struct BulletHellResult {
    BulletHellManager* Manager = nullptr;
    int Index = -1;
    host::Ref<redev::quastel::Defensive> Defensive;  // the defender that it hits

    bool IsValid() const { return Manager != nullptr; }
};

}  // namespace pellorin
