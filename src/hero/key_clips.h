#pragma once

#include "engine/input_name.h"
#include "host/animation/clip_graph.h"
#include "host/scene/component.h"

namespace redev::quastel {

class HeroManager;

enum class InputKeyCondition { None, Press, Down, Up };

// Plays a clip of the hero when a key is pressed. HeroManager updates it in each frame in which the player
// controls the hero. It never plays the jump, and plays the roll only if the hero has no ground dash, because
// HeroManager handles both itself.
class InputToAnimatorTrigger : public Component {
public:
    std::string Input = "Jump";  // the key's name
    quastel::InputKeyCondition InputKeyCondition = quastel::InputKeyCondition::Down;
    std::string AnimatorParameter = "Jump";  // older name of the clip

    void Fields(FieldList& fields) override;
    void Start() override { _inputName = ParseInputName(Input); }
    void UpdateWith(HeroManager& hero);
    static bool StopJump();  // whether the hero can't jump now

private:
    bool IsMet() const;

    InputName _inputName = InputName::None;
    ClipPlayer _play;
};

// Keeps an `InputToAnimatorTrigger` switched off. No stage uses it.
class InputToAnimatorTriggerJump : public Component {
public:
    Ref<quastel::InputToAnimatorTrigger> InputToAnimatorTrigger;

    void Fields(FieldList& fields) override { fields.Add("InputToAnimatorTrigger", InputToAnimatorTrigger); }
    void Update(float) override { InputToAnimatorTrigger->SetEnabled(false); }
};

}  // namespace redev::quastel
