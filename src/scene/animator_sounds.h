#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/animation/animator.h"

namespace pellorin {

// Sounds for animated objects. Each time the animator of an object enters a state, the sound for this state
// plays at the object's position.
struct AnimatorSfxBinder {
    // Names of a state and of its sound; the first entry for a state is used.
    using Mapper = std::vector<std::pair<std::string, std::string>>;

    std::vector<std::string> AnimatorPathes;
    Mapper AnimatorStateSfxMapper;

    void Bind() const;
};

// Plays the sounds of one animator. There is no sound in the first second, because the stage is still being
// prepared.
class AnimatorSfxBinderComponent : public Component {
public:
    const AnimatorSfxBinder* Data = nullptr;

    void Update(float dt) override;

private:
    float _delay = 1;  // seconds until the sounds begin
    // Name of the last state; the text belongs to the animator's plan, which exists longer than this
    // component.
    std::string_view _playing;
};

}  // namespace pellorin
