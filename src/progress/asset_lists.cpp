#include "progress/asset_lists.h"

namespace redev {

const Picture* Icons::Find(std::string_view name) const {
    auto found = std::ranges::find_if(
        Sprites, [name](const Picture* sprite) { return sprite && sprite->Name() == name; });
    return found == Sprites.end() ? Default : *found;
}

}  // namespace redev
