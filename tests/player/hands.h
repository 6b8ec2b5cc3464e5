#pragma once

#include <string_view>

// The scripted player's means to play the hero: the keys, and time that passes.
namespace player {

extern float passed;      // seconds of the game since the hero set out, without talks
extern bool isAtRisk;     // otherwise nobody hurts the hero on the way
extern bool isForgotten;  // monsters let the hero pass, except where a fight shuts him in
// The hero lives on what he finds: nobody ever heals him, and he hunts animals and fights bosses, too.
extern bool isOnJourney;
extern bool isSpared;       // nobody can kill the hero on a journey
extern bool isWatched;      // speakers who aren't seen, and people who are there twice, are printed
extern double readSeconds;  // that a player would have taken to read what people have said

// Plays a frame. Skips what people say.
void Step();
void Wait(float seconds);
void Press(std::string_view input, bool down);
void Tap(std::string_view input);
bool IsAlive();
bool CanMove();
// Whether a beginner plays, with all a beginner's errors. On the third difficulty the player has played
// before.
bool IsNewcomer();
// Now and then a beginner forgets caution and goes for the target.
bool IsGreedy();
void LetGo();  // releases the keys for moving and striking

// Waits until the hero can go on: skips talks, and closes pages that have opened. False if he still can't.
bool Settle(float seconds = 40);

// The hero's next moves, for a player who looks ahead.
struct Plan {
    int Way = 0, Then = 0;  // -1: to the left, 1: to the right; the second one after a moment
    bool Jumps = false, Dashes = false, Drops = false;
};
// Presses the keys for a plan.
class Legs {
public:
    static constexpr float kDashRests = 0.6f;  // seconds

    float DashesAgain = 0;  // when the hero can dash again, as `passed` counts
    void Do(const Plan& plan);

private:
    bool _jumped = false;  // the key has to be let go before it counts again
};

}  // namespace player
