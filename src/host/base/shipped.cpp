/*
 * Looks for a folder by its name, first from the program's own folder upwards, then from the
 * current folder upwards.
 */
#include "host/base/shipped.h"

#include <filesystem>

#include "host/base/log.h"

namespace host {

std::string ShippedFolder(std::string_view name) {
    namespace fs = std::filesystem;
    std::error_code error;
    for (fs::path start :
         {fs::read_symlink("/proc/self/exe", error).parent_path(), fs::current_path(error)}) {
        for (fs::path folder = start; !folder.empty(); folder = folder.parent_path()) {
            if (fs::is_directory(folder / name, error)) {
                return (folder / name).string();
            }
            // The root is its own parent, so without this check the loop wouldn't end.
            if (folder == folder.root_path()) {
                break;
            }
        }
    }
    LogError("a folder isn't beside the program or above it", name);
    return std::string(name);
}

}  // namespace host
