#pragma once

#include "framework/names.h"
#include "host/ui/graphics.h"

namespace redev::quastel {

// A developer's first exercise: a story in twenty steps, one per press of a button. No stage has it.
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
