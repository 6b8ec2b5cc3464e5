#pragma once

#include <memory>

#include "dialogue/dialogues.h"
#include "dialogue/sure_talk.h"
#include "host/drawing/camera.h"
#include "host/sound/source.h"
#include "older_bosses/vine_golem.h"
#include "world/interactable.h"

// The room where the vine golem sleeps: a talk wakes him and begins the fight, and the room opens when he
// gives up.
namespace redev::quastel::vinegolem {

using DialoguesAsset = std::shared_ptr<Dialogues>;

// Keeps both fighters in the camera's view. It zooms out at once, and in again slowly.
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

// Wakes the golem when the hero talks to him. Saves nothing; `VineTrigger_Vruna` does.
class VineTrigger : public Component, public IInteract, public ITalkingCallback, public ICreatureStatusEvent {
public:
    DialoguesAsset _Dialogues, _retreated;
    Ref<quastel::vinegolem::BossVineGolem> BossVineGolem;
    Ref<Animator> _BossVineGolemAnimator;  // "VineStart" wakes the golem
    // Effects: the stage's music falls silent; the fight begins; `_preFx` lasts until the golem is awake.
    Ref<FxManager> _silence, _startFight, _preFx;
    Ref<Object> _rotate;  // the golem's figure, which turns to the hero
    Ref<SoundSource> _battleBgm;
    Ref<quastel::vinegolem::CameraZoomBetween> CameraZoomBetween;
    Ref<Object> _temple;  // shows after the fight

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
    virtual bool WakesHim() { return true; }  // whether the talk that has ended wakes the golem
    virtual Routine Opening();
    virtual float MusicPitch() const;
    void FaceHim();     // pauses the game while the golem wakes up
    void BeginFight();  // resumes the game and lets the golem fight

private:
    void FollowHero();

    SureTalk _talk;
};

// Like `VineTrigger`, but also saves whether the golem was met and beaten, and closes the room.
class VineTrigger_Vruna : public VineTrigger {
public:
    DialoguesAsset _VineBossSeen, _VineBossSeen2, _VineBossChat;
    Ref<Object> _outline;      // shows while the golem can be woken
    Ref<Object> _Bosswarning;  // shows until the golem is beaten
    Ref<Animator> _RoomBlock1, _RoomBlock2;
    Ref<Object> _FakeVine;            // the sleeping golem that is there until the fight
    Ref<Object> _VineDefeatedTalker;  // lets the hero talk to the beaten golem
    Ref<Object> _CameraPrisoner;      // the camera's limits during the fight

    void Fields(FieldList& fields) override;
    void Start() override;
    void SetAvailable(bool available) override;
    void Beaten() override;
    void Retreated() override;

protected:
    const DialoguesAsset& Dialogue() const override;
    bool WakesHim() override;
    Routine Opening() override;
    float MusicPitch() const override;

private:
    void PlayBlocks(std::string_view state);
};

}  // namespace redev::quastel::vinegolem
