/*
 * Finds icons by name and falls back to a substitute image, so the result is null only if the
 * substitute is missing too.
 */
#include "engine/asset_lists.h"

#include "progress/named_pictures.h"

namespace redev {

const Picture* Icons::Find(std::string_view name) const {
    const Picture* found = FindNamed(Sprites, name);
    return found ? found : Default;
}

const Picture* Icons::FindOlder(std::string_view name) const {
    const Picture* found = FindNamed(Sprites, name);
    return found ? found : FindNamed(Sprites, "DesertEagle");
}

}  // namespace redev
