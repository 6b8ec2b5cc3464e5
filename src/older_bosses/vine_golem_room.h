#pragma once

#include <memory>

#include "dialogue/dialogues.h"
#include "dialogue/sure_talk.h"
#include "host/drawing/camera.h"
#include "host/sound/source.h"
#include "older_bosses/vine_golem.h"
#include "world/interactable.h"

// The room where the vine golem sleeps: a talk wakes him and begins the fight, and the room opens when he has
// had enough.
namespace redev::quastel::vinegolem {

using DialoguesAsset = std::shared_ptr<Dialogues>;

// Keeps both fighters in the picture. It widens at once, and comes closer slowly.
class CameraZoomBetween : public Component {
public:
    Ref<Object> Target1, Target2;
    Ref<host::Camera> Camera;

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void OnDisable() override;

private:
    float _usual = 0;  // half the picture's height, in units, as it was before
};

// Wakes the golem. This one remembers nothing.
class VineTrigger : public Component, public IInteract, public ITalkingCallback, public ICreatureStatusEvent {
public:
    DialoguesAsset _Dialogues, _retreated;
    Ref<quastel::vinegolem::BossVineGolem> BossVineGolem;
    Ref<Animator> _BossVineGolemAnimator;          // "VineStart" wakes the golem
    Ref<FxManager> _silence, _startFight, _preFx;  // the last one as long as the golem wakes
    Ref<Object> _rotate;                           // faces the hero who comes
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
    virtual bool WakesHim() { return true; }  // the talk that has ended
    virtual Routine Opening();
    virtual float MusicPitch() const;
    void FaceHim();     // the game holds its breath
    void BeginFight();  // and goes on

private:
    void FollowHero();

    SureTalk _talk;
};

// This one knows whether the golem was met and beaten, and closes the room.
class VineTrigger_Vruna : public VineTrigger {
public:
    DialoguesAsset _VineBossSeen, _VineBossSeen2, _VineBossChat;
    Ref<Object> _outline;      // while the golem can be woken
    Ref<Object> _Bosswarning;  // until the golem is beaten
    Ref<Animator> _RoomBlock1, _RoomBlock2;
    Ref<Object> _FakeVine;            // sleeps there until the fight
    Ref<Object> _VineDefeatedTalker;  // after it
    Ref<Object> _CameraPrisoner;      // the fight's room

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
