#pragma once

#include "host/scene/ref.h"

namespace redev::quastel {
class Defensive;
}

namespace pellorin {

class BulletHellManager;

// Which bullet of which pool touches which defender; without a pool, none does.
struct BulletHellResult {
    BulletHellManager* Manager = nullptr;
    int Index = -1;
    host::Ref<redev::quastel::Defensive> Defensive;  // that it hits

    bool IsValid() const { return Manager != nullptr; }
};

}  // namespace pellorin
