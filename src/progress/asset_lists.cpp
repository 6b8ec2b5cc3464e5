/*
 * Finds pictures by their short names and falls back to a substitute if there is no match.
 */
#include "progress/asset_lists.h"

#include <span>

namespace redev {
namespace {

const Picture* Named(std::span<const Picture* const> sprites, std::string_view name) {
    // The first match wins; null entries are skipped.
    auto found = std::ranges::find_if(
        sprites, [name](const Picture* sprite) { return sprite && sprite->ShortName() == name; });
    return found == sprites.end() ? nullptr : *found;
}

}  // namespace

const Picture* Icons::Find(std::string_view name) const {
    const Picture* found = Named(Sprites, name);
    return found ? found : Default;
}

const Picture* Icons::FindOlder(std::string_view name) const {
    const Picture* found = Named(Sprites, name);
    // Null if the substitute is missing too.
    return found ? found : Named(Sprites, "DesertEagle");
}

}  // namespace redev
