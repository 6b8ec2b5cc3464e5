/*
 * Finds pictures by their file names without the folder.
 */
#include "progress/named_pictures.h"

#include <algorithm>

namespace redev {

using host::Picture;

std::string_view ShortName(const Picture& picture) {
    const std::string_view name = picture.Name();
    // Without a slash, `rfind` returns `npos`, and adding 1 wraps to 0, so the whole name is kept.
    return name.substr(name.rfind('/') + 1);
}

const Picture* FindNamed(std::span<const Picture* const> pictures, std::string_view name) {
    auto found = std::ranges::find_if(
        pictures, [name](const Picture* picture) { return picture && ShortName(*picture) == name; });
    return found == pictures.end() ? nullptr : *found;
}

}  // namespace redev
