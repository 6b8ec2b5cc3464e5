#pragma once

#include <string>

#include "components/animation_event.h"
#include "components/fx_manager.h"
#include "host/animation/director.h"
#include "host/ui/graphics.h"

// For arcade machines: a demo runs while nobody plays. A key press starts a new game, and the demo returns
// when the player has left. At present there is no such version of the game.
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
    float Delay = 1;              // seconds from the key press until the game begins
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

// Returns to the title when nobody has pressed a key for a long time. Disabled until other code enables it.
class IdleReturn : public Component {
public:
    int Cooldown = 300;        // seconds without a key press before the game returns to the title
    float HintCountDown = 30;  // the hint appears this many seconds before the return
    Ref<FxManager> IdleHint;
    quastel::ArcadeSetting ArcadeSetting;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

private:
    float _idleCounter = 30;
};

// Not used. Writes the name of the difficulty into its label, but the label stays hidden.
class DifficultyDisplayer : public Component {
public:
    Ref<Text> Label;

    void Fields(FieldList& fields) override { fields.Add("Label", Label); }
    void OnEnable() override;
};

}  // namespace redev::quastel
