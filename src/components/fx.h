#pragma once

#include <vector>

#include "framework/pools.h"
#include "host/animation/animator.h"
#include "host/drawing/particles.h"
#include "host/sound/source.h"

namespace redev {

using SoundLayer = std::vector<Ref<SoundSource>>;

// Plays one of the layer's sources, chosen at random. If that one was destroyed, nothing is heard.
void PlayOneOf(const SoundLayer& sounds);
void StopAll(const SoundLayer& sounds);

// One effect on one object: a flash, a puff of dust, an aura. It drives the first animator and the first
// particles on or below it, with up to three layers of sound. The code that needs it plays and ends it.
class Fx : public RedevBehaviour {
public:
    static constexpr const char* AnimattionStart = "Start";
    static constexpr const char* AnimationEnd = "End";

    SoundLayer Sounds, SoundsLayer2, SoundsLayer3;
    bool UsingAnimatorParameter =
        false;  // true: set the animator's triggers, instead of switching the object off and on
    bool DebugLog = false;

    void Fields(FieldList& fields) override;
    void Awake() override;

    void Play();
    void Launch(Vec3 position);
    // Ends the effect. Particles in the air, and an animator with triggers, still finish.
    void End();
    bool IsPlaying() const { return _isPlaying; }
    void SetIsPlaying(bool playing);
    // Removes the effect from its parent, so that it doesn't follow the parent while it plays. Each Play
    // begins at its old position relative to that parent.
    void Unparent();

private:
    void Begin();

    Ref<Particles> _particleSystem;
    Ref<Animator> _animator;
    bool _isPlaying = true;
    Vec2 _offset;
    Ref<Object> _oldParent;
};

// A pool of existing effects, which are played in turn.
class PoolFxComponent : public PoolComponent<Fx> {
public:
    bool autoFind = false;  // true: use all effects below its object

    void Fields(FieldList& fields) override;
    void Awake() override;
};

}  // namespace redev
