#pragma once

#include <memory>
#include <vector>

#include "host/animation/clip.h"

namespace host {

class Animator;
struct GraphState;

// The state of a ClipPlayer, which the graph shares.
struct PlayerState {
    GraphState* Graph;  // null once the graph is destroyed
    const Clip* Source;
    double Time = 0;
    double Duration = kForever;
    float Speed = 1;
    float Weight = 0;
    bool Paused = false;
    bool Begins = true;  // the next frame shows `Time` before it advances
};

// A clip that plays on a layer of a graph. It may be kept after the graph or its figure is destroyed: it then
// counts as ended, and changing it does nothing.
class ClipPlayer {
public:
    ClipPlayer() = default;

    bool Valid() const;
    // Not paused, and its duration isn't over.
    bool IsPlaying() const { return Valid() && !_state->Paused && _state->Time < _state->Duration; }
    // An invalid ClipPlayer counts as ended, a paused one doesn't.
    bool HasEnded() const { return !Valid() || _state->Time >= _state->Duration; }

    const Clip* Played() const { return Valid() ? _state->Source : nullptr; }
    double Time() const { return Valid() ? _state->Time : 0; }
    double Duration() const { return Valid() ? _state->Duration : 0; }
    float Speed() const { return Valid() ? _state->Speed : 0; }
    float Weight() const { return Valid() ? _state->Weight : 0; }

    void SetTime(double seconds);
    // Playing stops at this time; with kForever a clip holds its end, or loops if it is a loop.
    void SetDuration(double seconds);
    void SetSpeed(float speed);
    void SetWeight(float weight);  // relative to the other players of the layer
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
// ClipPlayers that mix. Upper layers cover lower ones. The code that made the graph owns it. Its calls move
// nothing: the figure moves in the frame's animation step, or when code calls Animator::Advance.
class ClipGraph {
public:
    explicit ClipGraph(Animator& animator);
    ~ClipGraph();
    ClipGraph(const ClipGraph&) = delete;
    ClipGraph& operator=(const ClipGraph&) = delete;

    // Plays only this clip on the layer, from its beginning and without end, and gives the layer full weight.
    // Each clip has one player on a layer, which keeps its speed. Null empties the layer and sets its weight
    // to 0.
    ClipPlayer Play(int layer, const Clip* clip);
    // Returns the player of a clip, which mixes with the others of the layer; a new player has weight 0.
    ClipPlayer Mix(int layer, const Clip* clip);
    // Pauses all players of the layer and sets their weight to 0; the layer keeps its own weight.
    void Empty(int layer);
    // Removes a player. Code that still holds it finds that it has ended.
    void End(const ClipPlayer& player);

    // Returns the player that Play started last on the layer, even if the layer was emptied since.
    ClipPlayer Current(int layer) const;
    // True if the clip and its layer both have a weight above 0.
    bool IsShown(const Clip* clip, int layer) const;

    int Layers() const;  // grows when a new layer is used
    float Weight(int layer) const;
    void SetWeight(int layer, float weight);
    void SetAllWeights(float weight);

    // Opaque layers hide all lower layers, even the parts that their own clips don't drive: a figure that is
    // hurt no longer strikes. Otherwise the legs may walk on a lower layer while an arm throws.
    void SetOpaque(bool opaque);

    void SetSpeed(float speed);  // 0 freezes

private:
    std::shared_ptr<GraphState> _state;
};

}  // namespace host
