#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/animation/animator.h"

namespace pellorin {

// Sounds of animated objects: each time one of them enters a state, the event for it plays at its place.
struct AnimatorSfxBinder {
    using Mapper = std::vector<std::pair<std::string, std::string>>;  // by state; the first that fits

    std::vector<std::string> AnimatorPathes;
    Mapper AnimatorStateSfxMapper;

    void Bind() const;
};

// Listens to one animator. It is silent at first, while the stage puts things in order.
class AnimatorSfxBinderComponent : public Component {
public:
    const AnimatorSfxBinder* Data = nullptr;

    void Update(float dt) override;

private:
    float _delay = 1;           // seconds
    std::string_view _playing;  // the state seen last; plans outlive their animators
};

}  // namespace pellorin
