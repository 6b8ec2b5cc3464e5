#pragma once

#include "framework/names.h"
#include "host/scene/ref.h"

namespace redev {

// Something that other code can trigger. Usually this is a condition of a script, which then runs its
// actions.
class ISendable {
public:
    virtual ~ISendable() = default;
    virtual void send() = 0;
};

inline void send(const Ref<ISendable>& condition) {
    if (condition) {
        condition->send();
    }
}

}  // namespace redev
