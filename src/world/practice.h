#pragma once

#include "framework/names.h"
#include "host/ui/graphics.h"

namespace redev::quastel {

// An exercise for new developers: a story with twenty steps. Each press of a button shows the next step. No
// stage uses it.
class Practice : public Component {
public:
    int StoryLine = 0, DeadFlag = 0;
    Ref<host::Text> OutputMessage;
    Ref<host::Image> Toad;

    void Fields(FieldList& fields) override;
    void Start() override;

    void Next();
    void Yes();
    void Cum();
};

}  // namespace redev::quastel
