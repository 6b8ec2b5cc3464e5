#pragma once

#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {

// Somebody whom a stage has at several places, for she is wherever the hero comes by. Only the one nearest to
// him can be seen, and none while she acts in a moment of the story, so that she never stands beside herself.
// The stage's builder adds one for each such person.
class OneOfEach : public Component {
public:
    std::vector<Ref<Sprite>> Figures;
    std::vector<Ref<Sprite>> InStory;  // only there for that moment

    void LateUpdate(float dt) override;

private:
    float _untilLook = 0;  // seconds
};

}  // namespace redev::quastel
