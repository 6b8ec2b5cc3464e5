#include "weapons/weapon_parts.h"

#include <algorithm>
#include <string>
#include <utility>

#include "host/base/log.h"

namespace pellorin {

const host::Clip* WeaponAsset::FindClip(std::string_view name) const {
    // There is a usual one, and a first charge may only lead to the next. The last three are named by a
    // hammer, a hook and a flame thrower, which strike in their own way.
    constexpr std::pair<std::string_view, std::string_view> kOptional[] = {
        {"", ""},
        {"", "Reload"},
        {"", "ChargedReleasing_0"},
        {"WarHammer", "HeroIdle"},
        {"ChainHook", "Charging_0"},
        {"FlameThrower", "Shoot"},
    };
    auto found = std::ranges::find(Clips, name, &host::Clip::Name);
    if (found != Clips.end()) {
        return *found;
    }
    const bool isOptional = std::ranges::any_of(kOptional, [&](const auto& optional) {
        const auto& [weapon, clip] = optional;
        return clip == name && (weapon.empty() || weapon == Key);
    });
    if (!isOptional) {
        LogError("nobody has drawn this weapon's '" + std::string(name) + "'", Key);
    }
    return nullptr;
}

}  // namespace pellorin
