#pragma once

#include <memory>
#include <vector>

#include "host/animation/clip.h"

namespace host {

class Animator;
struct GraphState;

// The inside of a ClipPlayer, which the graph shares.
struct PlayerState {
    GraphState* Graph;  // none once it is gone
    const Clip* Source;
    double Time = 0;
    double Duration = kForever;
    float Speed = 1;
    float Weight = 0;
    bool Paused = false;
    bool Begins = true;  // the next frame shows `Time` itself, before it goes on
};

// One playing of a clip on a layer of a graph. It may be kept after the graph or its figure is gone: it then
// reads as ended, and changing it does nothing.
class ClipPlayer {
public:
    ClipPlayer() = default;

    bool Valid() const;
    // True if it isn't paused, and before its duration.
    bool IsPlaying() const { return Valid() && !_state->Paused && _state->Time < _state->Duration; }
    // An invalid one has ended too; a paused one hasn't.
    bool HasEnded() const { return !Valid() || _state->Time >= _state->Duration; }

    const Clip* Played() const { return Valid() ? _state->Source : nullptr; }
    double Time() const { return Valid() ? _state->Time : 0; }
    double Duration() const { return Valid() ? _state->Duration : 0; }
    float Speed() const { return Valid() ? _state->Speed : 0; }
    float Weight() const { return Valid() ? _state->Weight : 0; }

    void SetTime(double seconds);
    // Playing stands still there; kForever lets a clip hold its end, or loop if it does.
    void SetDuration(double seconds);
    void SetSpeed(float speed);
    void SetWeight(float weight);  // its share in the mix of its layer
    void Play() { SetPaused(false); }
    void Pause() { SetPaused(true); }

    bool operator==(const ClipPlayer& other) const { return _state == other._state; }

private:
    friend class ClipGraph;

    explicit ClipPlayer(std::shared_ptr<PlayerState> state) : _state(std::move(state)) {}
    void SetPaused(bool paused);

    std::shared_ptr<PlayerState> _state;
};

// Plays clips on an animator's figure without a plan: numbered layers, each with a weight and any number of
// players that mix. Upper layers cover lower ones. The code that made it owns it. Nothing moves inside its
// calls, only in the frame's animation step, or when the animator is advanced by hand.
class ClipGraph {
public:
    explicit ClipGraph(Animator& animator);
    ~ClipGraph();
    ClipGraph(const ClipGraph&) = delete;
    ClipGraph& operator=(const ClipGraph&) = delete;

    // The clip alone on that layer, from its beginning and without end, the layer at full weight. There is
    // one player for each clip and layer, which keeps its speed. None empties the layer and takes its weight.
    ClipPlayer Play(int layer, const Clip* clip);
    // The player of a clip beside the others of the layer; a new one has no weight yet.
    ClipPlayer Mix(int layer, const Clip* clip);
    // Pauses all players of the layer and takes their weight; the layer keeps its own.
    void Empty(int layer);
    // Takes a player out for good: all who hold it find that it has ended.
    void End(const ClipPlayer& player);

    // The player that Play started last on the layer, also after the layer was emptied.
    ClipPlayer Current(int layer) const;
    // The clip and its layer both have weight.
    bool IsShown(const Clip* clip, int layer) const;

    int Layers() const;  // grows with use
    float Weight(int layer) const;
    void SetWeight(int layer, float weight);
    void SetAllWeights(float weight);

    // Opaque layers hide all that lies below them, also what their own clips don't drive: a figure that is
    // hurt strikes no longer. Otherwise legs may walk on below an arm that throws.
    void SetOpaque(bool opaque);

    void SetSpeed(float speed);  // 0 freezes

private:
    std::shared_ptr<GraphState> _state;
};

}  // namespace host
