#pragma once

#include "framework/names.h"
#include "host/scene/component.h"

namespace redev {

// Turns its group's signal into one deed: an animator's parameter, a sound, an object that shows. The usual
// kinds stand in components/fx_items.h; other subsystems add their own.
class FxItem : public Component {
public:
    virtual bool IsPlaying() const { return false; }
    virtual void Toggle(bool onOff) = 0;
};

}  // namespace redev
