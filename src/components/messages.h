#pragma once

#include <string>

#include "framework/names.h"
#include "host/base/log.h"
#include "host/scene/object.h"

namespace redev {

// Calls a method by name on the object's components. Logs it if none of them has the method.
inline void SendTo(Object& target, std::string_view method, const EventArgument& argument = {}) {
    if (target.Send(method, argument) == 0) {
        LogError("nobody takes the message '" + std::string(method) + "'", target.Path());
    }
}

}  // namespace redev
