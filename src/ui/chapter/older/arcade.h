#pragma once

#include <string>

#include "components/animation_event.h"
#include "components/fx_manager.h"
#include "host/animation/director.h"
#include "host/ui/graphics.h"

// For a machine in an arcade: shows a demo while nobody plays, begins a new game when somebody presses a key,
// and shows the demo again when the player has gone. No version is built that way at present.
namespace redev::quastel {

struct ArcadeSetting {
    std::string ArcadeMaintitleName = "_logo_Arcade";

    static bool IsArcadeMode() { return false; }
};

class ArcadeManager;

// Plays the demo, which is a cut-scene.
class ArcadeViedoPlayer : public Component {
public:
    Ref<quastel::ArcadeManager> ArcadeManager;
    Ref<host::Director> Player;
    Ref<FxManager> StartFx, LeavingFx;

    void Fields(FieldList& fields) override;
    void Play();
    void Update(float dt) override;
};

class ArcadeManager : public Component, public IAnimationEventListener {
public:
    float Delay = 1;              // seconds from the key press to the game
    float PlayVideoCounter = 10;  // seconds until the demo starts
    Ref<ArcadeViedoPlayer> ViedoPlayer;
    Ref<FxManager> PressFx;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;
    void PressAnyKeyToStart();
    void Reset();
    void Callback() override;  // called when the screen is dark
    void CallbackWithNumber(int) override {}

private:
    void DeleteSaveFile();

    bool _begun = false;  // true from the key press until the game begins
    Ref<AnimationEvent> _blackCover;
};

// Sends the game back to the title when nobody has pressed a key for long. It is off until other code enables
// it.
class IdleReturn : public Component {
public:
    int Cooldown = 300;        // seconds without a key press until the game returns to the title
    float HintCountDown = 30;  // a hint is visible during these last seconds
    Ref<FxManager> IdleHint;
    quastel::ArcadeSetting ArcadeSetting;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

private:
    float _idleCounter = 30;
};

// Writes the name of the difficulty into a label, which isn't drawn.
class DifficultyDisplayer : public Component {
public:
    Ref<Text> Label;

    void Fields(FieldList& fields) override { fields.Add("Label", Label); }
    void OnEnable() override;
};

}  // namespace redev::quastel
