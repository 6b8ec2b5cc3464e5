#include "weapons/weapon_parts.h"

#include <algorithm>
#include <string>
#include <utility>

#include "host/base/log.h"

namespace pellorin {

const host::Clip* WeaponAsset::FindClip(std::string_view name) const {
    // These clips may be missing: there is a default clip for reloading, and the first stage of a charged
    // attack may have no attack of its own.
    constexpr std::string_view kOptional[] = {"", "Reload", "ChargedReleasing_0"};
    // The tables name these clips, but the clips don't exist. The weapons don't need them, because they
    // strike in their own way.
    constexpr std::pair<std::string_view, std::string_view> kUndrawn[] = {
        {"WarHammer", "HeroIdle"}, {"ChainHook", "Charging_0"}, {"FlameThrower", "Shoot"}};
    auto found = std::ranges::find(Clips, name, &host::Clip::Name);
    if (found != Clips.end()) {
        return *found;
    }
    if (std::ranges::find(kOptional, name) == std::end(kOptional) &&
        std::ranges::find(kUndrawn, std::pair(std::string_view(Key), name)) == std::end(kUndrawn)) {
        LogWarning("nobody has drawn this weapon's '" + std::string(name) + "'", Key);
    }
    return nullptr;
}

}  // namespace pellorin
