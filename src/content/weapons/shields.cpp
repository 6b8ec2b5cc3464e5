// What shields look like as they are raised, struck and broken.

#include "content/weapons/weapon_kinds.h"

namespace content {

const WeaponKind& Shields() {
    static constexpr WeaponKind kind;
    return kind;
}

}  // namespace content
