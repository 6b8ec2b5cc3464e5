#include "framework/part_binder.h"

#include "host/base/log.h"

namespace redev {

void PartBinder::LogMissingPart(const std::type_info& type, const Object* child) const {
    const std::string& full = NameOfType(type);
    const std::string name = full.substr(full.rfind(':') + 1);  // the whole name if it has no namespace
    if (child) {
        LogError("Component not foound:" + name + " in child:" + child->Name(), child->Path());
    } else {
        LogError("No " + name + " Componant attached.", _from.Owner().Path());
    }
}

}  // namespace redev
