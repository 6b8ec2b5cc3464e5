#pragma once

#include "engine/input_name.h"
#include "host/animation/clip_graph.h"
#include "host/scene/component.h"

namespace redev::quastel {

class HeroManager;

enum class InputKeyCondition { None, Press, Down, Up };

// Lets a key play a clip of the hero, who updates it in each frame that the player controls. It never plays
// the jump, and the roll only where the hero can't dash: the hero does both by himself.
class InputToAnimatorTrigger : public Component {
public:
    std::string Input = "Jump";  // the key's name
    quastel::InputKeyCondition InputKeyCondition = quastel::InputKeyCondition::Down;
    std::string AnimatorParameter = "Jump";  // the clip's older name

    void Fields(FieldList& fields) override;
    void Start() override { _inputName = ParseInputName(Input); }
    void UpdateWith(HeroManager& hero);
    static bool StopJump();  // nothing may lift the hero now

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
