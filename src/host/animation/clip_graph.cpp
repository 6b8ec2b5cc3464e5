/*
 * Plays clips on numbered layers and mixes them by weight. A ClipGraph changes a GraphState, and
 * each ClipPlayer is a handle that shares a PlayerState with its layer, so handles may outlive the
 * player's place in the graph. In each frame, Step moves the players forward, collects their
 * events, and passes their poses to the DrivenValues, layer by layer. Play shows one clip alone on
 * a layer, while Mix adds one beside the others and leaves the weights to the caller.
 */
#include "host/animation/clip_graph.h"

#include "host/animation/animation_state.h"

namespace host {

// --- Players ---

bool ClipPlayer::Valid() const {
    // Graph becomes null when End removes the player or the graph is destroyed. The setters below
    // still work on such a player, but nothing plays it any more.
    return _state && _state->Graph && _state->Graph->Figure;
}
void ClipPlayer::SetTime(double seconds) {
    if (_state) {
        _state->Time = seconds;
        // The next step then shows exactly this time before moving on, and includes events that
        // lie exactly on it.
        _state->Begins = true;
    }
}
void ClipPlayer::SetDuration(double seconds) {
    if (_state) {
        _state->Duration = seconds;
    }
}
void ClipPlayer::SetSpeed(float speed) {
    if (_state) {
        _state->Speed = speed;
    }
}
void ClipPlayer::SetWeight(float weight) {
    if (_state) {
        _state->Weight = weight;
    }
}
void ClipPlayer::SetPaused(bool paused) {
    if (_state) {
        _state->Paused = paused;
    }
}

// --- The graph ---

GraphLayer& GraphState::Layer(int layer) {
    // Negative numbers mean layer 0, and missing layers are created: asking for layer 2 when only
    // layer 0 exists adds 1 and 2. This may move the layers, so don't keep the reference. Find
    // never creates one.
    auto index = static_cast<size_t>(std::max(layer, 0));
    if (index >= Layers.size()) {
        Layers.resize(index + 1);
    }
    return Layers[index];
}

const GraphLayer* GraphState::Find(int layer) const {
    return layer >= 0 && layer < static_cast<int>(Layers.size()) ? &Layers[layer] : nullptr;
}

ClipGraph::ClipGraph(Animator& animator) : _state(std::make_shared<GraphState>()) {
    _state->Figure = animator;
    animator._graphs.push_back(_state);
    // This list holds a plain pointer, so the destructor must remove it before the state is freed.
    TheOrder().Graphs.push_back(_state.get());
}

ClipGraph::~ClipGraph() {
    _state->Gone = true;
    for (GraphLayer& layer : _state->Layers) {
        for (auto& player : layer.Players) {
            // Handles can keep a player alive after the graph. Without this, Valid would follow a
            // pointer to a freed GraphState.
            player->Graph = nullptr;
        }
    }
    std::erase(TheOrder().Graphs, _state.get());
}

ClipPlayer ClipGraph::Play(int layer, const Clip* clip) {
    // This must come before Mix, or it would silence the new player too. Mix may return a player
    // that was used before and has just been silenced, so its time, duration and weight are set
    // again below.
    Empty(layer);
    SetWeight(layer, clip ? 1 : 0);
    if (!clip) {
        return {};
    }
    ClipPlayer player = Mix(layer, clip);
    player.SetTime(0);
    player.SetDuration(kForever);
    player.SetWeight(1);
    player.Play();
    if (Animator* figure = _state->Figure.Get()) {
        figure->_rest = 0;
    }
    _state->Layer(layer).Current = player._state;
    return player;
}

ClipPlayer ClipGraph::Mix(int layer, const Clip* clip) {
    if (!clip) {
        return {};
    }
    auto& players = _state->Layer(layer).Players;
    // A clip has at most one player on a layer. Mixing it again returns the same player with its
    // time and weight unchanged.
    for (auto& player : players) {
        if (player->Source == clip) {
            return ClipPlayer(player);
        }
    }
    players.push_back(std::make_shared<PlayerState>(PlayerState{_state.get(), clip}));
    return ClipPlayer(players.back());
}

void ClipGraph::Empty(int layer) {
    // The players stay in the list, silent and paused, so that Mix can find them again. Use End to
    // remove one.
    for (auto& player : _state->Layer(layer).Players) {
        player->Weight = 0;
        player->Paused = true;
    }
}

void ClipGraph::End(const ClipPlayer& player) {
    for (GraphLayer& layer : _state->Layers) {
        // An empty handle or a player of another graph matches nothing and stays as it is. The
        // layer's Current may still hold the removed player, but Valid then returns false for it.
        if (std::erase(layer.Players, player._state) > 0) {
            player._state->Graph = nullptr;
        }
    }
}

ClipPlayer ClipGraph::Current(int layer) const {
    const GraphLayer* found = _state->Find(layer);
    return found ? ClipPlayer(found->Current) : ClipPlayer();
}

bool ClipGraph::IsShown(const Clip* clip, int layer) const {
    const GraphLayer* found = _state->Find(layer);
    if (!clip || !found || found->Weight <= 0) {
        return false;
    }
    // A paused player counts as shown as long as it has weight.
    return std::any_of(found->Players.begin(), found->Players.end(),
                       [clip](const auto& player) { return player->Source == clip && player->Weight > 0; });
}

int ClipGraph::Layers() const {
    return static_cast<int>(_state->Layers.size());
}
float ClipGraph::Weight(int layer) const {
    const GraphLayer* found = _state->Find(layer);
    return found ? found->Weight : 0;
}
void ClipGraph::SetWeight(int layer, float weight) {
    _state->Layer(layer).Weight = weight;
}
void ClipGraph::SetAllWeights(float weight) {
    for (GraphLayer& layer : _state->Layers) {
        layer.Weight = weight;
    }
}
void ClipGraph::SetOpaque(bool opaque) {
    _state->Opaque = opaque;
}
void ClipGraph::SetSpeed(float speed) {
    _state->Speed = speed;
}

// --- A frame ---

// Moves the player's time forward. A clip that has just started waits for one frame, so that its beginning is
// shown. `Animator::Advance` (`byHand`) skips this wait.
static void Advance(PlayerState& player, double seconds, bool byHand) {
    // The order of the tests matters: a paused player doesn't reach the exchange, so it keeps
    // Begins and still shows its first frame when it goes on.
    if (!player.Paused && (!std::exchange(player.Begins, false) || byHand)) {
        // Time stops at Duration: 0.9 plus 0.2 with a duration of 1 gives 1. If the time is
        // already past the duration, it stays there and doesn't jump back.
        player.Time = std::min(player.Time + seconds * player.Speed, std::max(player.Time, player.Duration));
    }
}

void GraphState::Step(float dt, bool byHand, DrivenValues& values, std::vector<const ClipEvent*>& events) {
    for (GraphLayer& layer : Layers) {
        for (auto& player : layer.Players) {
            // These must be read first, because Advance clears Begins and changes Time.
            const bool begins = player->Begins, runs = !player->Paused;
            const double before = player->Time;
            Advance(*player, dt * Speed, byHand);
            // Players without weight still move forward, so they are at the right time when they
            // are faded in. Their events in the meantime are dropped.
            if (player->Weight <= 0 || layer.Weight <= 0) {
                continue;
            }
            const Clip& clip = *player->Source;
            // A paused player may keep Begins, so without this check an event exactly at its time
            // would be collected in each frame.
            if (runs) {
                clip.CollectEvents(before, player->Time, begins, events);
            }
            // If a repeating clip has ended after a whole number of rounds, `TimeInClip` returns 0, its
            // beginning. But the figure must keep the pose of the clip's end.
            float moment = clip.TimeInClip(player->Time);
            // If a clip of 0.5 seconds repeats with a duration of 1, it ends at time 1, where the
            // moment is 0. The pose is then taken at 0.5. A player still at time 0 hasn't ended,
            // even if its duration is 0.
            bool ended = player->Time > 0 && player->Time >= player->Duration;
            values.Add(&clip, ended && moment == 0 ? clip.Length() : moment, player->Weight);
        }
        values.EndLayer(layer.Weight, Opaque);
    }
}

void GraphState::AdvanceTimeOnly(float dt) {
    for (GraphLayer& layer : Layers) {
        for (auto& player : layer.Players) {
            // Events that are passed here aren't made up for later, because Step only looks onward
            // from the player's current time.
            Advance(*player, dt * Speed, false);
        }
    }
}

}  // namespace host
