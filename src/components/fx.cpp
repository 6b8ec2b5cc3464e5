/*
 * Starts and ends an effect made of sounds, an animation and particles, each of which may be
 * missing. Play and Launch differ only in where they put the object; both continue in Begin, and
 * End undoes it. `_isPlaying` records which of the two ran last.
 */
#include "components/fx.h"

#include "framework/collections.h"
#include "host/base/log.h"

namespace redev {

void PlayOneOf(const SoundLayer& sounds) {
    if (Ref<SoundSource> chosen = RandomChooseNonAlloc(sounds)) {
        chosen->Play();
    }
}

void StopAll(const SoundLayer& sounds) {
    for (const Ref<SoundSource>& sound : sounds) {
        if (sound) {
            sound->Stop();
        }
    }
}

void Fx::Fields(FieldList& fields) {
    fields.Add("Sounds", Sounds).Add("SoundsLayer2", SoundsLayer2).Add("SoundsLayer3", SoundsLayer3);
    fields.Add("UsingAnimatorParameter", UsingAnimatorParameter).Add("DebugLog", DebugLog);
}

void Fx::Awake() {
    _animator = Owner().GetBelow<Animator>();
    _particleSystem = Owner().GetBelow<Particles>();
}

void Fx::Play() {
    // After Unparent the object no longer follows its old parent, so its place is worked out anew
    // at each start.
    if (_oldParent) {
        SetPosition(_oldParent->ToWorld(_offset));
    }
    Begin();
}

void Fx::Launch(Vec3 position) {
    SetPosition(position);
    Begin();
}

void Fx::Begin() {
    _isPlaying = true;
    if (_animator && UsingAnimatorParameter) {
        // Clears the opposite trigger, because one that is still waiting could end the new
        // animation at once.
        _animator->ResetTrigger(AnimationEnd);
        _animator->SetTrigger(AnimattionStart);
    } else if (_animator) {
        // Switching on alone would change nothing if the object is still active. Particles and
        // sounds start after this, so the switch can't interrupt them.
        Owner().SetActive(false);
        Owner().SetActive(true);
    }
    if (_particleSystem) {
        _particleSystem->Play();
    }
    if (!_animator && !_particleSystem) {
        Owner().SetActive(true);
    }
    for (const SoundLayer* layer : {&Sounds, &SoundsLayer2, &SoundsLayer3}) {
        PlayOneOf(*layer);
    }
}

void Fx::End() {
    _isPlaying = false;
    for (const SoundLayer* layer : {&Sounds, &SoundsLayer2, &SoundsLayer3}) {
        StopAll(*layer);
    }
    if (!_animator && !_particleSystem) {
        if (DebugLog) {
            LogMessage("!_Animator && _ParticleSystem==null", Owner().Path());
        }
        Owner().SetActive(false);
        return;
    }
    // With triggers the object stays active, so that its end animation can be seen.
    if (_animator && UsingAnimatorParameter) {
        _animator->ResetTrigger(AnimattionStart);
        _animator->SetTrigger(AnimationEnd);
    } else if (_animator) {
        Owner().SetActive(false);
    }
    if (_particleSystem) {
        _particleSystem->Stop();
    }
}

void Fx::SetIsPlaying(bool playing) {
    // Acts only on a change, so passing the same value in each frame doesn't restart the effect.
    if (playing != _isPlaying) {
        playing ? Play() : End();
    }
}

void Fx::Unparent() {
    // The offset must be read before the object is detached, while its local position still refers
    // to the parent. A second call without a new parent would set `_oldParent` to null, and Play
    // would then leave the object where it is.
    _offset = Owner().LocalPosition().XY();
    _oldParent = Owner().Parent();
    Owner().SetParent(nullptr);
}

void PoolFxComponent::Fields(FieldList& fields) {
    PoolComponent::Fields(fields);
    fields.Add("autoFind", autoFind);
}

void PoolFxComponent::Awake() {
    if (autoFind) {
        std::vector<Fx*> below;
        Owner().CollectBelow(below, true);
        // Replaces whatever `Instances` contained before.
        Instances.assign(below.begin(), below.end());
    }
}

}  // namespace redev
