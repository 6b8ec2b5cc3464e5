#pragma once

#include "framework/names.h"
#include "host/animation/director.h"
#include "host/scene/object.h"

namespace redev::quastel {

// The first cutscene of a new game, in which the hero is put together. He can't move until it ends. It is
// skipped if the player has already seen it in this saved game, or if the hero has travelled before.
class TutorialStart : public Component {
public:
    Ref<Object> TutorialMove;  // shows the player how to move; visible after the cutscene
    Ref<Director> Film;

    void Fields(FieldList& fields) override;
    void Start() override { Play(); }

    void Play();
    void End();

private:
    Routine Opening();
};

// Two components for clips, which run when a clip activates their objects. The first one takes the control of
// the hero from the player, and the second one gives it back.
class PlayerLoseControlOnEnabl : public Component {
public:
    void OnEnable() override;
};
class PlayerRegainControllOnEnable : public Component {
public:
    void OnEnable() override;  // also resets `Talking`, in case a conversation was interrupted
};

}  // namespace redev::quastel
