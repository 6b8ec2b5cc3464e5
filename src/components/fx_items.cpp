/*
 * Turns the on or off signal of an effect group into actions on animators, objects, sounds and
 * particles. The items act at once in Toggle, except for the fade and the lerper, whose Toggle
 * only stores a state that Update then applies frame by frame. Targets come from the fields, or
 * are looked up on the item's own object at first use and kept. FxCounting builds a complete group
 * in code.
 */
#include "components/fx_items.h"

#include "framework/collections.h"
#include "framework/hierarchy.h"
#include "host/base/log.h"
#include "host/scene/world.h"

namespace redev {

// --- Animators ---

void FxAnimatorItem::Fields(FieldList& fields) {
    fields.Add("TriggerName", TriggerName).Add("animator", animator);
}

void FxAnimatorBool::Toggle(bool onOff) {
    OnOff = onOff;
    if (animator) {
        animator->SetBool(TriggerName, onOff);
    }
}

AnimatorStatus& FxAnimatorBool::AnimatorStatus() {
    return animator->Owner().GetOrAdd<redev::AnimatorStatus>();
}

void FxAnimatorBoolReverse::Toggle(bool onOff) {
    if (animator) {
        animator->SetBool(TriggerName, !onOff);
    }
}

void FxAnimatorBoolToggle::Toggle(bool) {
    if (animator) {
        animator->SetBool(TriggerName, !animator->GetBool(TriggerName));
    }
}

void FxAnimatorTriggerWithData::Fields(FieldList& fields) {
    fields.Add("animator", animator).Add("AnimatorTriggerState", AnimatorTriggerState);
}

void FxAnimatorTriggerWithData::Toggle(bool onOff) {
    if (!animator || !AnimatorTriggerState) {
        LogError("!", Owner().Path());
        return;
    }
    const std::string& trigger = AnimatorTriggerState->Trigger();
    onOff ? animator->SetTrigger(trigger) : animator->ResetTrigger(trigger);
}

void FxAnimatorPlay::Fields(FieldList& fields) {
    fields.Add("animator", animator).Add("StateName", StateName);
}

void FxAnimatorPlay::Toggle(bool) {
    if (animator) {
        animator->Play(StateName);
    }
}

void FxAnimatorReset::Toggle(bool onOff) {
    Owner().SetActive(false);
    if (onOff) {
        Owner().SetActive(true);
    }
}

// --- Objects ---

void FxGameObject::Fields(FieldList& fields) {
    fields.Add("TheGameObject", TheGameObject).Add("Reverse", Reverse);
}

void FxGameObject::Toggle(bool onOff) {
    Object& target = TheGameObject ? *TheGameObject : Owner();
    // With Reverse, toggling on gives true != true, so the object is switched off, and toggling
    // off switches it on.
    target.SetActive(onOff != Reverse);
}

void FxGameObjectBase::Start() {
    if (!MyGameObject) {
        // An unset target stays null until Start has run, so a toggle before that only logs the
        // warning below.
        MyGameObject = Owner();
    }
}

void FxGameObjectBase::Toggle(bool) {
    if (MyGameObject) {
        MyGameObject->SetActive(OnOff());
    } else {
        LogWarning("!GameObject", Owner().Path());
    }
}

void FxGameObjectChildrenIsolator::Fields(FieldList& fields) {
    fields.Add("ToIsolate", ToIsolate).Add("GameObjectChildrenStateMachine", GameObjectChildrenStateMachine);
}

void FxGameObjectChildrenIsolator::Toggle(bool onOff) {
    if (onOff) {
        GameObjectChildrenStateMachine->Isolate(*ToIsolate);
    }
}

// --- Changes over time ---

void FxCanvasGroupFade::Fields(FieldList& fields) {
    fields.Add("AnimationCurvePack", AnimationCurvePack);
}

void FxCanvasGroupFade::Toggle(bool onOff) {
    // Only toggling on rewinds the clock. Toggling off leaves the alpha as it is, so the canvas
    // group stays at the opacity that it had reached.
    time = onOff ? 0 : time;
    _fades = onOff;
}

void FxCanvasGroupFade::Update(float) {
    if (!_fades) {
        return;
    }
    if (!_canvasGroup) {
        _canvasGroup = Owner().Get<CanvasGroup>();
    }
    time += Time().UnscaledDelta;
    _canvasGroup->Alpha = AnimationCurvePack.Output.At(time);
}

void FxItemLerperBase::Fields(FieldList& fields) {
    fields.Add("DurationOn", DurationOn).Add("DurationOff", DurationOff).Add("OnOff", OnOff);
}

void FxItemLerperBase::Update(float dt) {
    if (!_lerperBase) {
        _lerperBase = Owner().Get<LerperBase>();
    }
    float& progress = _lerperBase->Progress;
    // The old value is first pulled back to the bound and then moved, so the result can lie beyond
    // 0 or 1. If the progress has grown to 1.3, a frame of 0.1 seconds after toggling off gives 1
    // - 0.1 / 0.5 = 0.8, without first working off the excess.
    progress =
        OnOff ? std::max(0.0f, progress) + dt / DurationOn : std::min(1.0f, progress) - dt / DurationOff;
}

// --- Sounds ---

void FxAudioEventEmitter::Toggle(bool onOff) {
    // Toggling off doesn't stop the emitter; it only reaches the log.
    if (onOff) {
        Owner().GetOrAdd<SoundEmitter>().Play();
    }
    if (Log) {
        LogMessage(std::string("FxAudioEventEmitter:") + (onOff ? "True" : "False"), Owner().Path());
    }
}

void FxSound::Fields(FieldList& fields) {
    fields.Add("Sounds", Sounds).Add("SoundsLayer2", SoundsLayer2).Add("SoundsLayer3", SoundsLayer3);
}

void FxSound::Toggle(bool onOff) {
    for (const SoundLayer* layer : {&Sounds, &SoundsLayer2, &SoundsLayer3}) {
        // One source is chosen per layer, so up to three sounds start together. The choice isn't
        // remembered, which is why toggling off stops whole layers.
        onOff ? PlayOneOf(*layer) : StopAll(*layer);
    }
}

void FxSound::Collect() {
    std::vector<SoundSource*> found;
    Owner().CollectBelow(found);
    // Replaces the first layer, so repeated calls add no duplicates. The other two layers stay as
    // they are.
    Sounds.assign(found.begin(), found.end());
}

void FxSoundFifo::Fields(FieldList& fields) {
    fields.Add("audioSources", audioSources).Add("Index", Index);
}

void FxSoundFifo::Toggle(bool onOff) {
    if (!onOff) {
        StopAll(audioSources);
    } else if (Ref<SoundSource> next = NextLooply(audioSources, Index)) {
        next->Play();
    }
}

void FxSoundPlayOnce::Toggle(bool onOff) {
    constexpr float kVolume = 0.5f;
    if (onOff && AudioSource) {
        AudioSource->PlayOnce(AudioSource->Clip, kVolume);
    }
}

// --- Particles, and other effects ---

void FxParticle::Toggle(bool onOff) {
    if (!_particleSystem) {
        _particleSystem = Owner().Get<Particles>();
    }
    // A repeated value is ignored, and so is a first toggle off, because OnOff starts as false.
    // Without particles OnOff isn't updated, so the same toggle can still take effect once they
    // exist.
    if (onOff == OnOff || !_particleSystem) {
        return;
    }
    OnOff = onOff;
    if (onOff || _particleSystem->Count() == 0) {
        _particleSystem->Play();
    } else {
        _particleSystem->Stop();
    }
}

void FxParticleBurst::Toggle(bool onOff) {
    if (ParticleSystem) {
        onOff ? ParticleSystem->Play() : ParticleSystem->Stop();
    }
}

void FxScritable::Toggle(bool onOff) {
    if (!fxmanager) {
        fxmanager = Instantiate(*FxAsset->FxPrefab);
    }
    fxmanager->Toggle(onOff);
}

void FxOld::Fields(FieldList& fields) {
    fields.Add("Fx", Fx).Add("Trigger", Trigger);
}

void FxOld::Toggle(bool onOff) {
    if (!Trigger) {
        Fx->SetIsPlaying(onOff);
    } else {
        onOff ? Fx->Play() : Fx->End();
    }
}

FxManager& FxCounting::Init(const SoundSource& audioSource) {
    Object& object = CreateObject("FxCounting");
    auto& item = object.Add<FxSoundPlayOnce>();
    item.AudioSource = Instantiate(audioSource);
    auto& group = object.GetOrAdd<FxManager>();
    // Init collects the items that exist at this moment, so it has to follow the adding of the
    // sound item. It also marks the group as ready, so the first Toggle doesn't collect again.
    group.Init();
    return group;
}

}  // namespace redev
