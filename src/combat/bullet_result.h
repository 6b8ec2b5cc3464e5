#pragma once

#include "host/scene/ref.h"

namespace redev::quastel {
class Defensive;
}

namespace pellorin {

class BulletHellManager;

// A bullet that hits: its pool, its index in the pool, and the defender that it hits. Manager is null if no
// bullet hits.
struct BulletHellResult {
    BulletHellManager* Manager = nullptr;
    int Index = -1;
    host::Ref<redev::quastel::Defensive> Defensive;

    bool IsValid() const { return Manager != nullptr; }
};

}  // namespace pellorin
