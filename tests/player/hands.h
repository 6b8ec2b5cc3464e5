#pragma once

#include <string_view>

// What whoever plays the hero by himself has to do it with: the keys, and time that passes.
namespace player {

extern float passed;      // seconds of the game since he set out, without talks
extern bool isAtRisk;     // else nobody hurts him on the way
extern bool isForgotten;  // monsters let him pass, except where a fight shuts him in
// He lives on what he finds: nobody ever heals him, and he hunts animals and fights bosses, too.
extern bool isOnJourney;
extern bool isSpared;       // nobody can kill him on a journey
extern bool isWatched;      // whoever speaks unseen, or is seen twice, is told
extern double readSeconds;  // that somebody would have taken to read what people have said

// A frame. He skips what people say.
void Step();
void Wait(float seconds);
void Press(std::string_view input, bool down);
void Tap(std::string_view input);
bool IsAlive();
bool CanMove();
// On his first journey, with all the errors of that. Whoever chooses the third difficulty has played before.
bool IsNewcomer();
// As such he forgets himself now and then, and goes for whom he strikes.
bool IsGreedy();
void LetGo();  // of all keys that move him

// Until he can go on: talks go by, and pages that have opened are closed. False: they aren't.
bool Settle(float seconds = 40);

// What somebody who looks ahead may do next.
struct Plan {
    int Way = 0, Then = 0;  // of his feet, the second one after a moment
    bool Jumps = false, Dashes = false, Drops = false;
};
// The keys for that.
class Legs {
public:
    static constexpr float kDashRests = 0.6f;  // seconds

    float DashesAgain = 0;  // from then on he can
    void Do(const Plan& plan);

private:
    bool _jumped = false;  // the key has to be let go before it counts again
};

}  // namespace player
