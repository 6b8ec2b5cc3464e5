#pragma once

#include <array>

#include "framework/names.h"

namespace pellorin {
class MainEngine;
class WeaponData2Base;
}  // namespace pellorin

namespace redev::quastel {

// In each frame, updates the two weapons that the hero holds, and replaces them if the player has chosen
// others. An empty hand has a fist as its weapon. The battle's runtime owns the only instance.
class HeroWeaponComponentRefresher {
public:
    static inline HeroWeaponComponentRefresher* Instance = nullptr;

    HeroWeaponComponentRefresher();
    HeroWeaponComponentRefresher(const HeroWeaponComponentRefresher&) = delete;
    ~HeroWeaponComponentRefresher();

    // Whether the player has chosen other weapons than those that are shown.
    bool IsDirty() const;
    void Refresh();
    void Update(float dt, pellorin::MainEngine& engine);

private:
    using Hands = std::array<pellorin::WeaponData2Base*, 2>;
    static Hands Carried();

    Hands _lasts{};  // the weapons that were shown last
};

}  // namespace redev::quastel
