#pragma once

#include <limits>
#include <memory>
#include <string>

#include "host/animation/clip.h"

namespace host {

class Animator;
struct GraphNode;

// A source of motion in a ClipGraph: a clip that plays, or a mixer of others. Copies mean the same node. It may
// outlive its graph: it then isn't valid, answers zeros and takes no orders.
class Motion {
public:
    Motion() = default;

    bool IsValid() const;
    bool operator==(const Motion&) const = default;
    // A speed of 0 freezes the node and all below it.
    float Speed() const;
    void SetSpeed(float speed);
    void Play();
    void Pause();
    // Whether it was told to play; it may still stand at its end.
    bool IsPlaying() const;

protected:
    friend class Animator;
    friend class ClipGraph;
    friend class ClipMixer;
    explicit Motion(std::shared_ptr<GraphNode> node) : _node(std::move(node)) {}

    std::shared_ptr<GraphNode> _node;
};

// One clip at its own time. It goes on counting past the clip's end, where the clip holds its last picture or, if
// it loops, begins again.
class ClipPlayer : public Motion {
public:
    static constexpr double kForever = std::numeric_limits<double>::infinity();

    ClipPlayer() = default;

    const Clip* Playing() const;
    double Time() const;
    void SetTime(double time);  // events at that very time are still to come
    double Duration() const;
    void SetDuration(double duration);  // only a number for those who ask IsDone
    bool IsDone() const { return Time() >= Duration(); }

private:
    friend class ClipGraph;
    using Motion::Motion;
};

// Blends its inputs by weight. A layered one lays each input over the earlier ones instead.
class ClipMixer : public Motion {
public:
    ClipMixer() = default;

    int Inputs() const;
    int Add(Motion input, float weight = 0);  // answers its number
    void Connect(int input, Motion motion, float weight);
    void Disconnect(int input);
    Motion Input(int input) const;
    float Weight(int input) const;
    void SetWeight(int input, float weight);

private:
    friend class ClipGraph;
    using Motion::Motion;
};

// Lets code play clips on an animator without a state machine. The animator evaluates it in each frame's animation
// step, never inside a call; the graph belongs to whoever made it.
class ClipGraph {
public:
    ClipGraph(Animator& animator, std::string name);
    ~ClipGraph();
    ClipGraph(const ClipGraph&) = delete;
    ClipGraph& operator=(const ClipGraph&) = delete;

    ClipPlayer NewPlayer(const Clip* clip);
    ClipMixer NewMixer(int inputs = 0, bool layered = false);
    void SetOutput(Motion motion);
    void Play() { _playing = true; }
    void Stop() { _playing = false; }
    const std::string& Name() const { return _name; }

private:
    friend class Animator;

    std::string _name;
    Ref<Animator> _animator;
    Motion _output;
    bool _playing = false;
    std::vector<std::weak_ptr<GraphNode>> _nodes;
};

}  // namespace host
