#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace redev {

// One effect in an effect group. When the group is triggered, this component sets an animator's parameter,
// plays a sound, or shows an object. The usual kinds are in components/fx_items.h; other subsystems add their
// own.
class FxItem : public Component {
public:
    virtual bool IsPlaying() const { return false; }
    virtual void Toggle(bool onOff) = 0;
};

}  // namespace redev
