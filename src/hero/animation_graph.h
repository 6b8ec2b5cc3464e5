#pragma once

#include <unordered_map>
#include <vector>

#include "hero/animation_clips.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"
#include "host/sound/sound.h"
#include "monsters/player_queue.h"

namespace pellorin {

// The priority of the clip on a layer. Only a clip with a higher priority may replace it.
enum class AnimationPriority {
    Base,
    BasicMoving,
    Grounded,
    WeaponAttack,
    AxeThrow,
    Whirlwind,
    GroundDash,
    GroundDashSkill,
    Jump,
    GroundJumperSlash,
    EnSuiZan,
    FallingSlash,
    AirDash,
    AirDashSkill,
    JumperSlash,
    QuickFall,
    EndMotion,
    Die,
};

// Plays one clip at a time on each of its numbered layers; an upper layer hides those below it. Monsters use
// this class as it is. The owner of the figure owns the graph.
class AnimationGraphBase {
public:
    bool Log = false;

    AnimationGraphBase(Animator& animator, int layers);
    virtual ~AnimationGraphBase() = default;

    // Plays the clip at once, even over one of higher priority; the layer's priority stays. Null empties the
    // layer.
    virtual ClipPlayer Replace(int layer, const Clip* clip);
    ClipPlayer Replace(int layer, const Clip* clip, AnimationPriority priority);
    bool CanReplace(int layer, AnimationPriority priority) const;
    bool TryReplace(int layer, const Clip* clip, AnimationPriority priority, ClipPlayer& player);
    bool IsActive(const Clip* clip, int layer) const { return clip && _graph.IsShown(clip, layer); }

    // Ends the sound when another clip replaces this one.
    void BindSfx(SoundInstance sound, const Clip* clip, int layer);
    virtual void Clear();  // resets the priorities of all layers
    void ClearLayer(int layer);
    void SetAllWeight(float weight) { _graph.SetAllWeights(weight); }
    void SetSpeed(float speed) { _graph.SetSpeed(speed); }
    ClipGraph& Playable() { return _graph; }
    int LayersCount() const { return static_cast<int>(_layers.size()); }

protected:
    ClipGraph _graph;

private:
    struct SubLayer {
        AnimationPriority Priority = AnimationPriority::Base;
        std::unordered_map<const Clip*, SoundInstance> Sounds;
    };
    std::vector<SubLayer> _layers;
};

// The hero's graph. It also plays a following clip after each clip that plays once, sets the speeds of
// attacks, and shows how far the bow is drawn.
class HeroAnimationGraph : public AnimationGraphBase {
public:
    redev::quastel::HeroAnimations& HeroAnimations;
    float BowForceRate = 0;  // how far the bow is drawn, from 0 (put away) to 1
    float CastSpeed = 0, MeleeSpeed = 0, SubMeleeSpeed = 0;  // set before any attack plays
    ClipPlayer QuickFall, SwordArt;                          // the last clip of each kind
    std::vector<ClipPlayer> Current;                         // by layer: the clip that Replace started last
    PlayerQueue Queue{*this};                                // the clips that follow those that play once
    static inline ClipPlayer Attack;                         // clip of the last attack
    static inline ClipPlayer AbortAttack;                    // the last clip that interrupted an attack

    HeroAnimationGraph(Animator& animator, redev::quastel::HeroAnimations& animations);

    using AnimationGraphBase::Replace;
    ClipPlayer Replace(int layer, const Clip* clip) override;
    // After the clip, the layer plays `loop`, which may be null.
    ClipPlayer PlayOnce(int layer, const Clip* clip, const Clip* loop,
                        AnimationPriority priority = AnimationPriority::Base);
    bool TryPlayOnce(const Clip* clip, const Clip* loop, int layer, AnimationPriority priority,
                     ClipPlayer& player);
    ClipPlayer PlayMainOnce(const Clip* clip, const Clip* thenLoop) { return PlayOnce(0, clip, thenLoop); }
    ClipPlayer PlaySubMeleeOnce(const Clip* clip, const Clip* thenLoop) {
        return PlayOnce(1, clip, thenLoop);
    }
    ClipPlayer PlayShootOnce(const Clip* clip, const Clip* loop) { return PlayOnce(2, clip, loop); }
    ClipPlayer PlayMainLoop(const Clip* clip) { return Replace(0, clip); }
    ClipPlayer PlaySubMeleeLoop(const Clip* clip) { return Replace(1, clip); }
    ClipPlayer PlayHurt(const Clip* clip) { return Replace(3, clip); }

    void Update();  // called once a frame; ends at most one clip
    void Clear() override;

private:
    void DrawBow();
};

}  // namespace pellorin
