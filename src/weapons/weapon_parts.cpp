#include "weapons/weapon_parts.h"

#include <algorithm>

#include "host/base/log.h"

namespace pellorin {

const host::Clip* WeaponAsset::FindClip(std::string_view name) const {
    // There is a usual one, and a first charge may only lead to the next.
    constexpr std::string_view kOptional[] = {"", "Reload", "ChargedReleasing_0"};
    auto found = std::ranges::find(Clips, name, &host::Clip::Name);
    if (found != Clips.end()) {
        return *found;
    }
    if (std::ranges::find(kOptional, name) == std::end(kOptional)) {
        LogError("nobody has drawn this weapon's '" + std::string(name) + "'", Key);
    }
    return nullptr;
}

}  // namespace pellorin
