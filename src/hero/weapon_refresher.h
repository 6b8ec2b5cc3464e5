#pragma once

#include <array>

#include "framework/names.h"

namespace pellorin {
class MainEngine;
class WeaponData2Base;
}  // namespace pellorin

namespace redev::quastel {

// Leads the two weapons that the hero holds through each frame, and shows others when the player has changed
// them. Empty hands hold fists. The battle's runtime owns the only one.
class HeroWeaponComponentRefresher {
public:
    static inline HeroWeaponComponentRefresher* Instance = nullptr;

    HeroWeaponComponentRefresher();
    HeroWeaponComponentRefresher(const HeroWeaponComponentRefresher&) = delete;
    ~HeroWeaponComponentRefresher();

    // The hero holds other weapons than those that show.
    bool IsDirty() const;
    void Refresh();
    void Update(float dt, pellorin::MainEngine& engine);

private:
    using Hands = std::array<pellorin::WeaponData2Base*, 2>;
    static Hands Carried();

    Hands _lasts{};  // as they were shown last
};

}  // namespace redev::quastel
