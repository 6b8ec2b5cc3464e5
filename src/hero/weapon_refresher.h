#pragma once

#include <array>

#include "framework/names.h"

namespace pellorin {
class MainEngine;
class WeaponData2Base;
}  // namespace pellorin

namespace redev::quastel {

// Updates the two weapons that the hero holds, in each frame. If the player has chosen other weapons,
// replaces them. An empty hand has a fist as its weapon. The battle's runtime owns the only object of this
// class.
class HeroWeaponComponentRefresher {
public:
    static inline HeroWeaponComponentRefresher* Instance = nullptr;

    HeroWeaponComponentRefresher();
    HeroWeaponComponentRefresher(const HeroWeaponComponentRefresher&) = delete;
    ~HeroWeaponComponentRefresher();

    // Returns whether the player has chosen other weapons than those in the hero's hands.
    bool IsDirty() const;
    void Refresh();
    void Update(float dt, pellorin::MainEngine& engine);

private:
    using Hands = std::array<pellorin::WeaponData2Base*, 2>;
    static Hands Carried();

    Hands _lasts{};  // the weapons that were in the hero's hands last
};

}  // namespace redev::quastel
