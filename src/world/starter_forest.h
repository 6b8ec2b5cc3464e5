#pragma once

#include "components/animation_event.h"
#include "dialogue/talk_triggers.h"
#include "dialogue/talking_bubble.h"
#include "host/animation/animator.h"
#include "host/drawing/camera.h"
#include "host/sound/source.h"

namespace redev::quastel {

// The hero's first minutes in the oldest stage. They happen only once in a saved game: a cutscene, a movement
// of the camera through the forest, and two conversations with Simmer. This component must be on the object
// with the animator whose state "StarterIntroCameraRoute" moves the camera. No stage uses it. The beginning
// of the current game is in `tutorial_start.h`.
class StarterForest : public Component, public ITalkingQeueue, public IAnimationEventListener {
public:
    static constexpr std::string_view StarterIntroCameraRoute = "StarterIntroCameraRoute";

    redev::Curve Curve;  // opacity of the black cover at the beginning of the cutscene
    Ref<SoundSource> _bgm;
    Ref<AnimationEvent> _animationEvent;  // calls this object when the cutscene ends
    DialoguesAsset _talk1, _talk2;
    Ref<Object> _deadHero;  // lies in the hero's place until he stands up
    Ref<Object> _tutorialMove, _firstSimmer;
    Ref<Object> _camera;  // moves through the stage

    void Fields(FieldList& fields) override;
    void Start() override;

    const Dialogues& Dialogue() const override { return *_dialogue; }
    void EndOfDialogue() override { TalkEnd = true; }
    void Callback() override { _animationEnded = true; }
    void CallbackWithNumber(int index) override;
    void CameraTourEnd() { _cameraTourEnded = true; }  // called by the clip that moves the camera

private:
    Routine Intro();
    Routine Film();
    Routine LookAround();
    Routine GetUp();
    Routine Talk(DialoguesAsset dialogue);

    DialoguesAsset _dialogue;  // the conversation in the speech bubble
    bool TalkEnd = false, _cameraTourEnded = false, _animationEnded = false;
};

}  // namespace redev::quastel
