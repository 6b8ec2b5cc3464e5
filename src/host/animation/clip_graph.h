#pragma once

#include <memory>
#include <vector>

#include "host/animation/clip.h"

namespace host {

class Animator;
struct GraphState;

// The data of a ClipPlayer. All copies of the ClipPlayer and the graph share this object, so a change by one
// of them counts for all.
struct PlayerState {
    GraphState* Graph;  // null after the graph was destroyed
    const Clip* Source;
    double Time = 0;
    double Duration = kForever;
    float Speed = 1;
    float Weight = 0;
    bool Paused = false;
    bool Begins = true;  // true: the next frame shows `Time` first, and advances it afterwards
};

// A clip that plays on a layer of a graph. Code may keep it after the graph or the figure was destroyed. Then
// it counts as ended, and calls that change it have no effect.
class ClipPlayer {
public:
    ClipPlayer() = default;

    bool Valid() const;
    // Returns true if the clip isn't paused and hasn't reached its end.
    bool IsPlaying() const { return Valid() && !_state->Paused && _state->Time < _state->Duration; }
    // Returns true if the clip's duration has passed, or if the ClipPlayer isn't valid. Pausing the clip
    // doesn't end it.
    bool HasEnded() const { return !Valid() || _state->Time >= _state->Duration; }

    const Clip* Played() const { return Valid() ? _state->Source : nullptr; }
    double Time() const { return Valid() ? _state->Time : 0; }
    double Duration() const { return Valid() ? _state->Duration : 0; }
    float Speed() const { return Valid() ? _state->Speed : 0; }
    float Weight() const { return Valid() ? _state->Weight : 0; }

    void SetTime(double seconds);
    // The clip stops at this time. With kForever it stays at its end, or repeats if it is a clip that
    // repeats.
    void SetDuration(double seconds);
    void SetSpeed(float speed);
    void SetWeight(float weight);  // this clip's share, compared with the weights of the layer's other clips
    void Play() { SetPaused(false); }
    void Pause() { SetPaused(true); }

    bool operator==(const ClipPlayer& other) const { return _state == other._state; }

private:
    friend class ClipGraph;

    explicit ClipPlayer(std::shared_ptr<PlayerState> state) : _state(std::move(state)) {}
    void SetPaused(bool paused);

    std::shared_ptr<PlayerState> _state;
};

// Plays clips on the figure of an animator without an AnimatorPlan. Each layer has a number, a weight and any
// number of ClipPlayers, which are mixed. Layers with higher numbers override the others. The code that
// creates the graph owns it. Calls don't move the figure: it moves in the animation step of the frame, or
// when code calls Animator::Advance.
class ClipGraph {
public:
    explicit ClipGraph(Animator& animator);
    ~ClipGraph();
    ClipGraph(const ClipGraph&) = delete;
    ClipGraph& operator=(const ClipGraph&) = delete;

    // Plays only this clip on the layer, from its beginning and without a time limit, and gives the layer its
    // full weight. If the clip has played on this layer before, it keeps its ClipPlayer and its speed. If
    // `clip` is null, the layer plays nothing, and its weight is 0.
    ClipPlayer Play(int layer, const Clip* clip);
    // Returns the player of a clip, which is mixed with the others on the layer. A new player has the weight
    // 0.
    ClipPlayer Mix(int layer, const Clip* clip);
    // Pauses all players on the layer, and sets their weights to 0. The weight of the layer doesn't change.
    void Empty(int layer);
    // Removes a player from the graph. Copies of this player in other code then count as ended.
    void End(const ClipPlayer& player);

    // Returns the player that was started by the last call of Play on this layer, even if Empty was called
    // since.
    ClipPlayer Current(int layer) const;
    // Returns whether the clip and its layer both have a weight above 0.
    bool IsShown(const Clip* clip, int layer) const;

    int Layers() const;  // returns the number of layers; it grows when a new layer is used
    float Weight(int layer) const;
    void SetWeight(int layer, float weight);
    void SetAllWeights(float weight);

    // True: a layer hides all lower layers completely, even parts that its own clips don't change. For
    // example, a figure that is hurt no longer strikes. False: lower layers stay visible, so that the legs
    // can walk while an arm throws.
    void SetOpaque(bool opaque);

    void SetSpeed(float speed);  // with 0 the figure stands still

private:
    std::shared_ptr<GraphState> _state;
};

}  // namespace host
