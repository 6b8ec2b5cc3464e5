#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace redev {

// One part of an effect: turns its group's "on" and "off" into something to be seen or heard.
class FxItem : public Component {
public:
    virtual bool IsPlaying() const { return false; }
    virtual void Toggle(bool onOff) = 0;
};

}  // namespace redev
