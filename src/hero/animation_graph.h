#pragma once

#include <unordered_map>
#include <vector>

#include "hero/animation_clips.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"
#include "host/sound/sound.h"
#include "monsters/player_queue.h"

namespace pellorin {

// The priority of the clip on a layer. TryReplace only replaces the clip if the new one has a higher
// priority.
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

// Plays clips on several layers. Each layer plays one clip at a time, and hides the layers with lower
// numbers. Each monster has a graph of this class; the hero has a HeroAnimationGraph.
class AnimationGraphBase {
public:
    bool Log = false;

    AnimationGraphBase(Animator& animator, int layers);
    virtual ~AnimationGraphBase() = default;

    // Plays the clip at once, even if the current clip has a higher priority. The priority of the layer
    // doesn't change. If `clip` is null, the layer plays nothing.
    virtual ClipPlayer Replace(int layer, const Clip* clip);
    ClipPlayer Replace(int layer, const Clip* clip, AnimationPriority priority);
    bool CanReplace(int layer, AnimationPriority priority) const;
    bool TryReplace(int layer, const Clip* clip, AnimationPriority priority, ClipPlayer& player);
    bool IsActive(const Clip* clip, int layer) const { return clip && _graph.IsShown(clip, layer); }

    // Ends the sound when another clip replaces this clip.
    void BindSfx(SoundInstance sound, const Clip* clip, int layer);
    virtual void Clear();  // lets other clips replace the current ones; the hero's graph also ends them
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

// The graph of the hero. In addition, it can start another clip when a clip has ended, sets the speeds of
// attacks, and shows how far the bow is drawn.
class HeroAnimationGraph : public AnimationGraphBase {
public:
    redev::quastel::HeroAnimations& HeroAnimations;
    float BowForceRate = 0;  // how far the bow is drawn, from 0 (not in use) to 1
    float CastSpeed = 0, MeleeSpeed = 0, SubMeleeSpeed = 0;  // speeds of attack clips, set in each frame
    ClipPlayer QuickFall, SwordArt;                          // the last quick fall and the last sword art
    std::vector<ClipPlayer> Current;       // for each layer: the clip that Replace has started last
    PlayerQueue Queue{*this};              // starts the next clip when a clip that plays only once has ended
    static inline ClipPlayer Attack;       // clip of the last attack
    static inline ClipPlayer AbortAttack;  // the last clip that interrupted an attack

    HeroAnimationGraph(Animator& animator, redev::quastel::HeroAnimations& animations);

    using AnimationGraphBase::Replace;
    ClipPlayer Replace(int layer, const Clip* clip) override;
    // Plays the clip once. After it the layer plays `loop`, which may be null.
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

    void Update();  // call this in each frame; it starts the next clip on at most one layer
    void Clear() override;

private:
    void DrawBow();
};

}  // namespace pellorin
