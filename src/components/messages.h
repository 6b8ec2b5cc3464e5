#pragma once

#include <string>

#include "framework/names.h"
#include "host/base/log.h"
#include "host/scene/object.h"

namespace redev {

// Calls the method with this name on the object's components. If no component has such a method, writes an
// error to the log.
inline void SendTo(Object& target, std::string_view method, const EventArgument& argument = {}) {
    if (target.Send(method, argument) == 0) {
        LogError("nobody takes the message '" + std::string(method) + "'", target.Path());
    }
}

}  // namespace redev
