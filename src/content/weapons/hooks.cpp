// Chains in the air, and what hangs at their ends.

#include "content/weapons/weapon_kinds.h"

namespace content {

const WeaponKind& Hooks() {
    static constexpr WeaponKind kind;
    return kind;
}

}  // namespace content
