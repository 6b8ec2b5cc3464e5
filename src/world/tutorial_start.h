#pragma once

#include "framework/names.h"
#include "host/animation/director.h"
#include "host/scene/object.h"

namespace redev::quastel {

// The opening of a new game: the hero is put together, and can't move until then. It is skipped if this saved
// game has already shown it, or if the hero has travelled before.
class TutorialStart : public Component {
public:
    Ref<Object> TutorialMove;  // the hints at how to move, which come after it
    Ref<Director> Film;

    void Fields(FieldList& fields) override;
    void Start() override { Play(); }

    void Play();
    void End();

private:
    Routine Opening();
};

// Clips take the control from the player, and give it back, by switching on an object with one of these.
class PlayerLoseControlOnEnabl : public Component {
public:
    void OnEnable() override;
};
class PlayerRegainControllOnEnable : public Component {
public:
    void OnEnable() override;  // lets the hero move, even if a conversation was cut off
};

}  // namespace redev::quastel
