#pragma once

#include <string>

#include "framework/names.h"
#include "host/base/log.h"
#include "host/scene/object.h"

namespace redev {

// Calls a method by name on a component of the object that somebody has to have; it is logged if nobody does.
inline void SendTo(Object& target, std::string_view method, const EventArgument& argument = {}) {
    if (target.Send(method, argument) == 0) {
        LogError("nobody takes the message '" + std::string(method) + "'", target.Path());
    }
}

}  // namespace redev
