#pragma once

#include "framework/names.h"
#include "host/animation/director.h"
#include "host/scene/object.h"

namespace redev::quastel {

// The opening cutscene of a new game, in which the hero is put together. He can't move until it ends. It is
// skipped if this saved game has already shown it, or if the hero has travelled before.
class TutorialStart : public Component {
public:
    Ref<Object> TutorialMove;  // the hints at how to move, shown after the cutscene
    Ref<Director> Film;

    void Fields(FieldList& fields) override;
    void Start() override { Play(); }

    void Play();
    void End();

private:
    Routine Opening();
};

// Clips switch on an object with one of the next two components to take the control from the player, or to
// give it back.
class PlayerLoseControlOnEnabl : public Component {
public:
    void OnEnable() override;
};
class PlayerRegainControllOnEnable : public Component {
public:
    void OnEnable() override;  // lets the hero move, even if a conversation was cut off
};

}  // namespace redev::quastel
