#pragma once

#include <vector>

#include "framework/pools.h"
#include "host/animation/animator.h"
#include "host/drawing/particles.h"
#include "host/sound/source.h"

namespace redev {

using SoundLayer = std::vector<Ref<SoundSource>>;

// Plays one of the layer's sounds, chosen at random. If the chosen source was destroyed, nothing plays.
void PlayOneOf(const SoundLayer& sounds);
void StopAll(const SoundLayer& sounds);

// One effect on one object, for example a flash, a puff of dust or an aura. It consists of the first animator
// and the first particles on this object or its children, and of up to three layers of sound. Other code
// plays and ends the effect.
class Fx : public RedevBehaviour {
public:
    static constexpr const char* AnimattionStart = "Start";
    static constexpr const char* AnimationEnd = "End";

    SoundLayer Sounds, SoundsLayer2, SoundsLayer3;
    bool UsingAnimatorParameter =
        false;  // true: sets triggers of the animator; false: switches the object off and on
    bool DebugLog = false;

    void Fields(FieldList& fields) override;
    void Awake() override;

    void Play();
    void Launch(Vec3 position);
    // Ends the effect. Particles that already fly still finish. An animator that is controlled by triggers
    // also finishes.
    void End();
    bool IsPlaying() const { return _isPlaying; }
    void SetIsPlaying(bool playing);
    // Removes the effect from its parent, so that it doesn't follow the parent while it plays. Each Play
    // starts at the place that the effect had relative to that parent.
    void Unparent();

private:
    void Begin();

    Ref<Particles> _particleSystem;
    Ref<Animator> _animator;
    bool _isPlaying = true;
    Vec2 _offset;
    Ref<Object> _oldParent;
};

// A pool of effects that exist already. They are played in turn.
class PoolFxComponent : public PoolComponent<Fx> {
public:
    bool autoFind = false;  // true: the pool consists of all effects on this object and below it

    void Fields(FieldList& fields) override;
    void Awake() override;
};

}  // namespace redev
