/*
 * Lets two keys swap clips on the two layers of a figure. Start builds the playback through the
 * virtual AnimatonGraph, and Update passes the chosen clip to the virtual Replace, so each variant
 * overrides these two and shares the key handling. Replace works with what AnimatonGraph has set
 * up, so it must not run before Start.
 */
#include "debug/animation_tests.h"

#include "components/contacts.h"
#include "host/base/log.h"
#include "host/input/input.h"
#include "progress/without_battle.h"

namespace redev {

void AnimationTestConroller::Start() {
    Owner().Add<WithoutBattle>();
    AnimatonGraph(*Ref<Animator>(Owner().Get<Animator>()));
    Ref<Object>(Owner().Find("Shoot"))->Add<OnEnableTo>();
}

void AnimationTestConroller::Update(float) {
    if (KeyDown(KeyCode::J)) {
        Replace(0, clips.at(0));
        LogMessage("Replace_0");
    }
    if (KeyDown(KeyCode::K)) {
        ++index;
        // Odd presses choose clip 2 and even presses clip 1: the first press makes `index` 1, and
        // 1 % 2 + 1 is 2. `at` throws if the clip is missing.
        Replace(1, clips.at(static_cast<size_t>(index % 2 + 1)));
    }
}

ClipGraph& AnimationTestConroller::MakeGraph(Animator& animator) {
    animator.Plan = nullptr;
    _graph = std::make_unique<ClipGraph>(animator);
    for (int layer = 0; layer < kLayers; ++layer) {
        _graph->SetWeight(layer, 1);
    }
    return *_graph;
}

void AnimationTestConroller::AnimatonGraph(Animator& animator) {
    MakeGraph(animator);
}

void AnimationTestConroller::Replace(int layer, const Clip* clip) {
    _graph->End(_graph->Current(layer));
    if (clip) {
        _graph->Play(layer, clip);
    }
}

// --- The others ---

void AnimationTestConroller2::AnimatonGraph(Animator& animator) {
    ClipGraph& graph = MakeGraph(animator);
    for (int layer = 0; layer < kLayers; ++layer) {
        clipPlayables[layer] = graph.Play(layer, clips.at(static_cast<size_t>(layer)));
    }
}

void AnimationTestConroller2::Replace(int layer, const Clip*) {
    clipPlayables[layer].SetTime(0);
    clipPlayables[layer].Play();
}

void AnimationTestConroller3::AnimatonGraph(Animator& animator) {
    ClipGraph& graph = MakeGraph(animator);
    SubMixers[0][0] = graph.Mix(0, clips.at(0));
    SubMixers[1] = {graph.Mix(1, clips.at(1)), graph.Mix(1, clips.at(2))};
    for (auto& places : SubMixers) {
        for (ClipPlayer& player : places) {
            player.SetWeight(1);
        }
    }
}

void AnimationTestConroller3::Replace(int layer, const Clip* clip) {
    // Clip 2 is in the second place of the upper layer. Clips 0 and 1 are each in the first place
    // of their layer, so they both give 0.
    const size_t chosen = clip == clips.at(2) ? 1 : 0;
    for (size_t place = 0; place < 2; ++place) {
        SubMixers[layer][place].SetWeight(place == chosen ? 1 : 0);
    }
    // Only the player of the given clip goes back to its start.
    for (auto& places : SubMixers) {
        for (ClipPlayer& player : places) {
            if (player.Played() == clip) {
                player.SetTime(0);
                player.Play();
            }
        }
    }
}

void AnimationTestConrollerAnimator::Replace(int layer, const Clip*) {
    _animator->Play("", layer, 0);
}

}  // namespace redev
