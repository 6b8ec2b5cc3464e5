#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/animation/animator.h"

namespace pellorin {

// Sounds of animated objects: each time an object's animator enters a state, the sound event for that state
// plays at the object's position.
struct AnimatorSfxBinder {
    using Mapper = std::vector<std::pair<std::string, std::string>>;  // state, sound; the first match counts

    std::vector<std::string> AnimatorPathes;
    Mapper AnimatorStateSfxMapper;

    void Bind() const;
};

// Plays the sounds of one animator. It is silent during the first second, while the stage is set up.
class AnimatorSfxBinderComponent : public Component {
public:
    const AnimatorSfxBinder* Data = nullptr;

    void Update(float dt) override;

private:
    float _delay = 1;           // seconds
    std::string_view _playing;  // the last state; the animator's plan, which lives longer, owns the string
};

}  // namespace pellorin
