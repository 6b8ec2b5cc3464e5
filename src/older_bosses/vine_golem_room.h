#pragma once

#include <memory>

#include "dialogue/dialogues.h"
#include "dialogue/sure_talk.h"
#include "host/drawing/camera.h"
#include "host/sound/source.h"
#include "older_bosses/vine_golem.h"
#include "world/interactable.h"

// The room where the vine golem sleeps. A talk wakes him and starts the fight. The room opens when he gives
// up.
namespace redev::quastel::vinegolem {

using DialoguesAsset = std::shared_ptr<Dialogues>;

// Keeps both fighters in view. When they move apart, the camera zooms out at once. When they come closer, it
// zooms in slowly.
class CameraZoomBetween : public Component {
public:
    Ref<Object> Target1, Target2;
    Ref<host::Camera> Camera;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDisable() override;

private:
    float _usual = 0;  // the camera's `OrthographicSize` before the fight
};

// Wakes the golem when the hero talks to him. Only `VineTrigger_Vruna` saves that this has happened.
class VineTrigger : public Component, public IInteract, public ITalkingCallback, public ICreatureStatusEvent {
public:
    DialoguesAsset _Dialogues, _retreated;
    Ref<quastel::vinegolem::BossVineGolem> BossVineGolem;
    Ref<Animator> _BossVineGolemAnimator;  // the trigger "VineStart" wakes the golem
    // `_silence` stops the stage's music, `_startFight` begins the fight, and `_preFx` plays until the golem
    // is awake.
    Ref<FxManager> _silence, _startFight, _preFx;
    Ref<Object> _rotate;  // the golem's body, which turns to the hero
    Ref<SoundSource> _battleBgm;
    Ref<quastel::vinegolem::CameraZoomBetween> CameraZoomBetween;
    Ref<Object> _temple;  // visible after the fight

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

    bool Availible() const override { return true; }
    void SetAvailable(bool) override {}
    void Interact() override;
    std::string_view Verb() const override { return "叫醒"; }
    void EndOfDialogue() override;
    void Retreated() override;

protected:
    virtual const DialoguesAsset& Dialogue() const { return _Dialogues; }
    virtual bool WakesGolem() { return true; }  // returns true if the talk that has ended wakes the golem
    virtual Routine Opening();
    virtual float MusicPitch() const;
    void PauseForOpening();  // pauses the game while the golem wakes up
    void BeginFight();       // lets the game continue and the golem fight

private:
    void FollowHero();

    RetryingTalk _talk;
};

// Like `VineTrigger`, but also closes the room, and saves whether the hero has met and beaten the golem.
class VineTrigger_Vruna : public VineTrigger {
public:
    DialoguesAsset _VineBossSeen, _VineBossSeen2, _VineBossChat;
    Ref<Object> _outline;      // visible while the hero can wake the golem
    Ref<Object> _Bosswarning;  // visible until the golem is beaten
    Ref<Animator> _RoomBlock1, _RoomBlock2;
    Ref<Object> _FakeVine;            // the sleeping golem, visible until the fight
    Ref<Object> _VineDefeatedTalker;  // lets the hero talk to the beaten golem
    Ref<Object> _CameraPrisoner;      // the limits of the camera during the fight

    void Fields(FieldList& fields) override;
    void Start() override;
    void SetAvailable(bool available) override;
    void Beaten() override;
    void Retreated() override;

protected:
    const DialoguesAsset& Dialogue() const override;
    bool WakesGolem() override;
    Routine Opening() override;
    float MusicPitch() const override;

private:
    void PlayBlocks(std::string_view state);
};

}  // namespace redev::quastel::vinegolem
