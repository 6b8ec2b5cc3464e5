#pragma once

#include "host/scene/ref.h"

namespace redev::quastel {
class Defensive;
}

namespace pellorin {

class BulletHellManager;

// A hit by a bullet: the bullet's pool, its index there, and the defender. Manager is null if no bullet has
// hit.
struct BulletHellResult {
    BulletHellManager* Manager = nullptr;
    int Index = -1;
    host::Ref<redev::quastel::Defensive> Defensive;

    bool IsValid() const { return Manager != nullptr; }
};

}  // namespace pellorin
