/*
 * Offers an empty list of menus, so a loop over it does nothing.
 */
#include "content/older_menus/older_menus.h"

namespace content {

std::span<const OlderMenu> OtherMenus() {
    return {};
}

}  // namespace content
