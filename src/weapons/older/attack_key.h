#pragma once

#include <string>

#include "hero/animation_clips.h"
#include "host/animation/clip_graph.h"
#include "weapons/older/handheld.h"

namespace redev::quastel::arms {

// A component of an older weapon that plays the attack when the key of its hand is pressed. No weapon has it.
class InputToAttack : public Component {
public:
    std::string InputKey = "MainAttack";  // decides the hand if the weapon has no WeaponData
    const host::Clip* Clip = nullptr;
    quastel::AnimationLayer Layer = AnimationLayer::Main;
    std::string AnimatorParameterName;  // older name of the clip, used if Clip is null
    bool IsHeld = false;                // true: the older clip plays until another clip replaces it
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
