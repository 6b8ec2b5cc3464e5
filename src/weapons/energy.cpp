#include "weapons/energy.h"

#include "progress/user_status.h"

namespace pellorin {
namespace {

constexpr int kFirstMana = 10;

}  // namespace

Mana& Mana::Instance() {
    static Mana instance;
    return instance;
}

Mana::Mana() : WeaponEnergy(kFirstMana) {
    _shared = kFirstMana;
}

int Mana::Max() const {
    return UserStatus::MaxMana;
}

}  // namespace pellorin
