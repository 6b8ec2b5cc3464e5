#pragma once

#include <string>
#include <vector>

#include "framework/names.h"
#include "host/animation/clip_graph.h"

namespace pellorin {

class Monster;

// A clip that a boss plays during a spell card.
struct SpellCardAnimationData {
    std::string clipName;
    float speed = 1;
    bool TurnToTarget = false;  // turns the boss to the hero before the clip
    std::string Sfx;
};

// Plays several clips of a boss one after the other, in a loop. The boss's spell card owns and updates this
// object.
class PlayAnimationSequenceLoop {
public:
    std::vector<SpellCardAnimationData> AnimationData;

    void Reset(Monster& monster);  // starts with the first clip
    void UpdateWith(Monster& monster);
    void Stop();

private:
    void Play(Monster& monster);

    size_t _index = 0;
    ClipPlayer _playable;
};

}  // namespace pellorin
