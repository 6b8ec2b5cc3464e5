#include "weapons/weapon_parts.h"

#include <algorithm>

namespace pellorin {

const host::Clip* WeaponAsset::FindClip(std::string_view name) const {
    auto found = std::ranges::find(Clips, name, &host::Clip::Name);
    return found != Clips.end() ? *found : nullptr;
}

}  // namespace pellorin
