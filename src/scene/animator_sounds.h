#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/animation/animator.h"

namespace pellorin {

// Sounds of animated objects: each time an object enters a state, the event for that state plays at its
// place.
struct AnimatorSfxBinder {
    using Mapper = std::vector<std::pair<std::string, std::string>>;  // by state; the first match counts

    std::vector<std::string> AnimatorPathes;
    Mapper AnimatorStateSfxMapper;

    void Bind() const;
};

// Watches one animator. It is silent at first, while the stage is set up.
class AnimatorSfxBinderComponent : public Component {
public:
    const AnimatorSfxBinder* Data = nullptr;

    void Update(float dt) override;

private:
    float _delay = 1;           // seconds
    std::string_view _playing;  // the last state; the animator's plan, which outlives it, owns the name
};

}  // namespace pellorin
