#pragma once

#include <string>

#include "hero/animation_clips.h"
#include "host/animation/clip_graph.h"
#include "weapons/older/handheld.h"

namespace redev::quastel::arms {

// On an older weapon: its hand's key plays the attack. No weapon has it.
class InputToAttack : public Component {
public:
    std::string InputKey = "MainAttack";  // which hand, where the weapon has no record
    const host::Clip* Clip = nullptr;
    quastel::AnimationLayer Layer = AnimationLayer::Main;
    std::string AnimatorParameterName;  // the clip's older name, where it has none
    bool IsHeld = false;                // such a clip stays as long as nothing else takes its layer
    Ref<HandheldComponent> Handheld;

    void Fields(FieldList& fields) override;
    void Start() override;
    void OnDisable() override { _pressed = false; }

    void Update_();
    bool MainHand() const;

private:
    void PlayClip();
    void PlayBackcapacity();
    void Play(int layer, const host::Clip& clip, const host::Clip* loopClip);

    host::ClipPlayer _playable;
    bool _pressed = false;
};

}  // namespace redev::quastel::arms
