#pragma once

#include <string>

#include "hero/animation_clips.h"
#include "host/animation/clip_graph.h"
#include "weapons/older/handheld.h"

namespace redev::quastel::arms {

// A component of an older weapon. Plays the weapon's attack when the player presses the attack key for the
// hand that holds the weapon. No weapon uses it.
class InputToAttack : public Component {
public:
    std::string InputKey = "MainAttack";  // if the weapon has no WeaponData, this decides which hand holds it
    const host::Clip* Clip = nullptr;
    quastel::AnimationLayer Layer = AnimationLayer::Main;
    std::string AnimatorParameterName;  // older name of the clip, which is used if `Clip` is null
    bool IsHeld = false;                // if true, the older clip plays until another clip replaces it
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
