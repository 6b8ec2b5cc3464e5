#pragma once

#include <string>
#include <vector>

#include "framework/names.h"
#include "host/animation/clip_graph.h"

namespace pellorin {

class Monster;

// A clip of a boss, as a spell card plays it.
struct SpellCardAnimationData {
    std::string clipName;
    float speed = 1;
    bool TurnToTarget = false;  // before the clip begins
    std::string Sfx;
};

// Plays clips of a boss one after the other, and then from the first on. Its spell card owns and updates it.
class PlayAnimationSequenceLoop {
public:
    std::vector<SpellCardAnimationData> AnimationData;

    void Reset(Monster& monster);  // from the first one
    void UpdateWith(Monster& monster);
    void Stop();

private:
    void Play(Monster& monster);

    size_t _index = 0;
    ClipPlayer _playable;
};

}  // namespace pellorin
