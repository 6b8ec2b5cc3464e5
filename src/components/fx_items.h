#pragma once

#include "components/fx.h"
#include "components/fx_manager.h"
#include "framework/state_machines.h"
#include "host/ui/canvas.h"

// The kinds of effect items (FxItem), which an FxManager switches on and off. An item without a target does
// nothing.
namespace redev {

// --- Animators ---

class FxAnimatorItem : public FxItem {
public:
    std::string TriggerName = "FxStart";
    Ref<Animator> animator;

    void Fields(FieldList& fields) override;
};

class FxAnimatorBool : public FxAnimatorItem {
public:
    bool OnOff = false;

    FxAnimatorBool() { TriggerName = "On/Off"; }
    void Toggle(bool onOff) override;
    bool CanPlay() const { return true; }
    // Returns the AnimatorStatus on the animator's object, and adds it if it is missing.
    redev::AnimatorStatus& AnimatorStatus();
};

class FxAnimatorBoolReverse : public FxAnimatorItem {
public:
    void Toggle(bool onOff) override;
};

// Inverts the parameter at each toggle, no matter whether it is toggled on or off.
class FxAnimatorBoolToggle : public FxAnimatorItem {
public:
    void Toggle(bool onOff) override;
};

class FxAnimatorTriggerWithData : public FxItem {
public:
    Ref<Animator> animator;
    const redev::AnimatorTriggerState* AnimatorTriggerState = nullptr;

    void Fields(FieldList& fields) override;
    void Toggle(bool onOff) override;
};

class FxAnimatorPlay : public FxItem {
public:
    Ref<Animator> animator;
    std::string StateName;

    void Fields(FieldList& fields) override;
    void Toggle(bool onOff) override;
};

// When it is toggled on, switches its own object off and on again, which restarts all animators and particles
// there. When it is toggled off, switches the object off.
class FxAnimatorReset : public FxItem {
public:
    void Toggle(bool onOff) override;
};
using FxAnimatorRest = FxAnimatorReset;

// --- Objects ---

class FxGameObject : public FxItem {
public:
    Ref<Object> TheGameObject;  // null: the object of this component
    bool Reverse = false;

    void Fields(FieldList& fields) override;
    void Toggle(bool onOff) override;
};

// Switches an object on, or off if OnOff() returns false, each time that the effect group is toggled. It does
// the same when the group is switched on and when it is switched off.
class FxGameObjectBase : public FxItem {
public:
    Ref<Object> MyGameObject;

    void Fields(FieldList& fields) override { fields.Add("MyGameObject", MyGameObject); }
    void Start() override;
    void Toggle(bool onOff) override;
    virtual bool OnOff() const = 0;
};

class FxGameObjectOn : public FxGameObjectBase {
public:
    bool OnOff() const override { return true; }
};

class FxGameObjectOff : public FxGameObjectBase {
public:
    bool OnOff() const override { return false; }
};

class FxGameObjectChildrenIsolator : public FxItem {
public:
    Ref<Object> ToIsolate;
    Ref<redev::GameObjectChildrenStateMachine> GameObjectChildrenStateMachine;

    void Fields(FieldList& fields) override;
    void Toggle(bool onOff) override;
};

// --- Changes over time ---

// Fades the canvas group on its object while it is toggled on. This also works while the game is paused.
class FxCanvasGroupFade : public FxItem {
public:
    redev::AnimationCurvePack AnimationCurvePack;
    float time = 0;

    FxCanvasGroupFade() { AnimationCurvePack.Input = Curve::EaseInOut(0.5f, 1, 1, 0); }
    void Fields(FieldList& fields) override;
    void Toggle(bool onOff) override;
    void Update(float dt) override;

private:
    Ref<CanvasGroup> _canvasGroup;
    // False after this item was toggled off. The component itself stays enabled, because groups skip disabled
    // items.
    bool _fades = true;
};

// Changes the progress of the lerper (a component that blends between two states) on the same object. The
// progress grows while this item is toggled on, and shrinks otherwise.
class FxItemLerperBase : public FxItem {
public:
    // seconds in which the progress grows from 0 to 1, and shrinks back
    float DurationOn = 2, DurationOff = 0.5f;
    bool OnOff = false;

    void Fields(FieldList& fields) override;
    void Toggle(bool onOff) override { OnOff = onOff; }
    void Update(float dt) override;

private:
    Ref<LerperBase> _lerperBase;
};

// --- Sounds ---

class FxAudioEventEmitter : public FxItem {
public:
    bool Log = false;

    void Fields(FieldList& fields) override { fields.Add("Log", Log); }
    void Toggle(bool onOff) override;
};

class FxSound : public FxItem {
public:
    SoundLayer Sounds, SoundsLayer2, SoundsLayer3;

    void Fields(FieldList& fields) override;
    void Toggle(bool onOff) override;
    // Collects the sound sources on its object and on the active children.
    void Collect();
};

// Plays one of its sound sources each time that it is toggled on. The sources take turns, beginning with the
// second.
class FxSoundFifo : public FxItem {
public:
    SoundLayer audioSources;
    int Index = 0;

    void Fields(FieldList& fields) override;
    void Toggle(bool onOff) override;
};

class FxSoundPlayOnce : public FxItem {
public:
    Ref<SoundSource> AudioSource;

    void Fields(FieldList& fields) override { fields.Add("AudioSource", AudioSource); }
    void Toggle(bool onOff) override;
};

// --- Particles, and other effects ---

// Plays its particles when it is toggled on, and stops them when it is toggled off. Exception: if no particle
// is visible when it is toggled off, the particles start to play. Only tests use it.
class FxParticle : public FxItem {
public:
    bool OnOff = false;

    void Toggle(bool onOff) override;

private:
    Ref<Particles> _particleSystem;
};

class FxParticleBurst : public FxItem {
public:
    Ref<Particles> ParticleSystem;

    void Fields(FieldList& fields) override { fields.Add("ParticleSystem", ParticleSystem); }
    void Toggle(bool onOff) override;
};

// Toggles a group of effects. At the first toggle it copies the group from an asset.
class FxScritable : public FxItem {
public:
    const redev::FxAsset* FxAsset = nullptr;
    Ref<FxManager> fxmanager;

    void Fields(FieldList& fields) override { fields.Add("FxAsset", FxAsset); }
    void Toggle(bool onOff) override;
};

class FxOld : public FxItem {
public:
    Ref<redev::Fx> Fx;
    bool Trigger = false;  // true: each toggle restarts the effect, even while it plays

    void Fields(FieldList& fields) override;
    void Toggle(bool onOff) override;
};

// Creates a group of effects that plays the sound once, at half its volume, each time that the group is
// toggled on.
struct FxCounting {
    static FxManager& Init(const SoundSource& audioSource);
};

}  // namespace redev
