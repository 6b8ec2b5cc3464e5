#pragma once

#include <array>

#include "framework/names.h"
#include "host/animation/animator.h"
#include "host/animation/clip_graph.h"

// Components for trying how a figure looks when clips are exchanged on two layers: J begins the lower one
// anew, K the upper one, with one clip and another in turn. The figure stands beside the component, has three
// clips and a child "Shoot". Each class exchanges them in another way.
namespace redev {

class AnimationTestConroller : public Component {
public:
    std::vector<const Clip*> clips;

    void Fields(FieldList& fields) override { fields.Add("clips", clips); }
    void Start() override;
    void Update(float dt) override;

    virtual void AnimatonGraph(Animator& animator);
    virtual void Replace(int layer, const Clip* clip);  // without a clip the layer is empty

protected:
    static constexpr int kLayers = 2;

    // Makes a graph in place of the plan that the figure follows.
    ClipGraph& MakeGraph(Animator& animator);

private:
    std::unique_ptr<ClipGraph> _graph;
    int index = 0;  // how often K was pressed
};

// Each layer keeps its clip, which begins anew.
class AnimationTestConroller2 : public AnimationTestConroller {
public:
    void AnimatonGraph(Animator& animator) override;
    void Replace(int layer, const Clip* clip) override;

private:
    std::array<ClipPlayer, kLayers> clipPlayables;
};

// All clips have their places from the start, two on each layer, and one of them has all the weight. Where a
// place is empty, the layer shows nothing.
class AnimationTestConroller3 : public AnimationTestConroller {
public:
    void AnimatonGraph(Animator& animator) override;
    void Replace(int layer, const Clip* clip) override;

private:
    std::array<std::array<ClipPlayer, 2>, kLayers> SubMixers;
};

// The figure goes on with its plan, whose present state begins anew.
class AnimationTestConrollerAnimator : public AnimationTestConroller {
public:
    void AnimatonGraph(Animator& animator) override { _animator = animator; }
    void Replace(int layer, const Clip* clip) override;

private:
    Ref<Animator> _animator;
};

// Stands on figures that may be moved by hand while they are animated.
class AnimationFreeToMove : public Component {};

}  // namespace redev
