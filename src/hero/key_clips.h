#pragma once

#include "engine/input_name.h"
#include "host/animation/clip_graph.h"
#include "host/scene/component.h"

namespace redev::quastel {

class HeroManager;

enum class InputKeyCondition { None, Press, Down, Up };

// Plays a clip of the hero when the player presses a key. HeroManager updates it in each frame in which the
// player can move the hero. It never plays the jump, because HeroManager does this itself. It plays the roll
// only if the hero can't dash on the ground.
class InputToAnimatorTrigger : public Component {
public:
    std::string Input = "Jump";  // the clip's name for `FindKeyByOldAnimatorParameter`
    quastel::InputKeyCondition InputKeyCondition = quastel::InputKeyCondition::Down;
    std::string AnimatorParameter = "Jump";  // name of the clip for `FindKeyByOldAnimatorParameter`

    void Fields(FieldList& fields) override;
    void Start() override { _inputName = ParseInputName(Input); }
    void UpdateWith(HeroManager& hero);
    static bool StopJump();  // returns true if the hero can't jump at the moment

private:
    bool IsMet() const;

    InputName _inputName = InputName::None;
    ClipPlayer _play;
};

// Keeps an `InputToAnimatorTrigger` disabled. No stage uses it.
class InputToAnimatorTriggerJump : public Component {
public:
    Ref<quastel::InputToAnimatorTrigger> InputToAnimatorTrigger;

    void Fields(FieldList& fields) override { fields.Add("InputToAnimatorTrigger", InputToAnimatorTrigger); }
    void Update(float) override { InputToAnimatorTrigger->SetEnabled(false); }
};

}  // namespace redev::quastel
