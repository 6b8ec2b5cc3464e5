// Scythes, who rises at their stroke, and what lies or burns on the ground.

#include "content/weapons/weapon_kinds.h"

namespace content {

const WeaponKind& Summons() {
    static constexpr WeaponKind kind;
    return kind;
}

}  // namespace content
