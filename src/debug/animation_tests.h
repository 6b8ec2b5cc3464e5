#pragma once

#include <array>

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"

// Components to test how a figure looks when clips are replaced on two layers: J restarts the lower one, K
// the upper one, alternating between two clips. The figure is on the component's object, and has three clips
// and a child "Shoot". Each class replaces the clips in a different way.
namespace redev {

class AnimationTestConroller : public Component {
public:
    std::vector<const Clip*> clips;

    void Fields(FieldList& fields) override { fields.Add("clips", clips); }
    void Start() override;
    void Update(float dt) override;

    virtual void AnimatonGraph(Animator& animator);
    virtual void Replace(int layer, const Clip* clip);  // null empties the layer

protected:
    static constexpr int kLayers = 2;

    // Replaces the figure's plan by a graph.
    ClipGraph& MakeGraph(Animator& animator);

private:
    std::unique_ptr<ClipGraph> _graph;
    int index = 0;  // number of times that K was pressed
};

// Each layer keeps its clip and restarts it.
class AnimationTestConroller2 : public AnimationTestConroller {
public:
    void AnimatonGraph(Animator& animator) override;
    void Replace(int layer, const Clip* clip) override;

private:
    std::array<ClipPlayer, kLayers> clipPlayables;
};

// All clips are added at the start, up to two on each layer, and one of them gets all the weight. If the clip
// doesn't exist, the layer shows nothing.
class AnimationTestConroller3 : public AnimationTestConroller {
public:
    void AnimatonGraph(Animator& animator) override;
    void Replace(int layer, const Clip* clip) override;

private:
    std::array<std::array<ClipPlayer, 2>, kLayers> SubMixers;
};

// The figure keeps its plan, whose current state is restarted.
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
