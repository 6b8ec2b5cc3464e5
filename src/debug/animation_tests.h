#pragma once

#include <array>

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"

// Components to test how a figure looks when clips are replaced on two layers. J plays the next clip on the
// lower layer, K on the upper one; each key alternates between two clips. The figure is on the same object,
// and has three clips and a child "Shoot". Each class replaces the clips in another way.
namespace redev {

class AnimationTestConroller : public Component {
public:
    std::vector<const Clip*> clips;

    void Fields(FieldList& fields) override { fields.Add("clips", clips); }
    void Start() override;
    void Update(float dt) override;

    virtual void AnimatonGraph(Animator& animator);
    virtual void Replace(int layer, const Clip* clip);  // null: the layer plays nothing

protected:
    static constexpr int kLayers = 2;

    // Replaces the figure's plan by a new graph, and returns the graph.
    ClipGraph& MakeGraph(Animator& animator);

private:
    std::unique_ptr<ClipGraph> _graph;
    int index = 0;  // how many times the developer has pressed K
};

// Plays one clip on each layer. Replace ignores its parameter `clip`, and plays the layer's clip from the
// start again.
class AnimationTestConroller2 : public AnimationTestConroller {
public:
    void AnimatonGraph(Animator& animator) override;
    void Replace(int layer, const Clip* clip) override;

private:
    std::array<ClipPlayer, kLayers> clipPlayables;
};

// Mixes up to two clips on each layer. Replace makes the given clip the only one on its layer, and plays it
// from the beginning.
class AnimationTestConroller3 : public AnimationTestConroller {
public:
    void AnimatonGraph(Animator& animator) override;
    void Replace(int layer, const Clip* clip) override;

private:
    std::array<std::array<ClipPlayer, 2>, kLayers> SubMixers;
};

// Ignores the clip. Instead, the current state of the figure's own animator plays from its start again.
class AnimationTestConrollerAnimator : public AnimationTestConroller {
public:
    void AnimatonGraph(Animator& animator) override { _animator = animator; }
    void Replace(int layer, const Clip* clip) override;

private:
    Ref<Animator> _animator;
};

// Marks figures that may be moved by hand while they are animated.
class AnimationFreeToMove : public Component {};

}  // namespace redev
