/*
 * Plays sounds when animated objects change state. `Bind` attaches a component to each listed
 * object, and the component then compares the animator's state with the last one in every update.
 */
#include "scene/animator_sounds.h"

#include <algorithm>

#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/sound/sound.h"

namespace pellorin {

void AnimatorSfxBinder::Bind() const {
    for (const std::string& path : AnimatorPathes) {
        Object* object = host::Find(path);
        if (object && object->Get<Animator>()) {
            // The component keeps a pointer to this binder, which must therefore outlive it.
            object->Add<AnimatorSfxBinderComponent>().Data = this;
        } else {
            LogError("the stage lacks an animated object that is to be heard", path);
        }
    }
}

void AnimatorSfxBinderComponent::Update(float dt) {
    _delay -= dt;
    auto* animator = Owner().Get<Animator>();
    // States aren't recorded during the delay, so the one active when it ends still gets its
    // sound.
    if (_delay > 0 || !animator || !Data) {
        return;
    }
    const std::string_view state = animator->StateName();
    if (state == _playing) {
        return;
    }
    // Remembered even without a matching sound, so the search runs once for each change.
    _playing = state;
    const auto& sounds = Data->AnimatorStateSfxMapper;
    const auto sound = std::ranges::find(sounds, state, [](const auto& pair) { return pair.first; });
    if (sound != sounds.end()) {
        PlayOnce(sound->second, Owner().Position().XY());
    }
}

}  // namespace pellorin
