#pragma once

#include <string_view>

// How the scripted player controls the hero: by keys, and by letting time pass.
namespace player {

extern float passed;      // seconds of the game since the hero set out, without talks
extern bool isAtRisk;     // otherwise each step heals the hero, except on a journey
extern bool isForgotten;  // monsters are stunned and let the hero pass, except in a locked arena
// The hero only has what he finds: no script heals him, and he also hunts animals and fights bosses.
extern bool isOnJourney;
extern bool isSpared;       // nobody can kill the hero on a journey
extern bool isWatched;      // prints speakers who aren't seen, and people who are there twice
extern double readSeconds;  // the time that a player would need to read all that was said

// Plays a frame. Skips what people say.
void Step();
void Wait(float seconds);
void Press(std::string_view input, bool down);
void Tap(std::string_view input);
bool IsAlive();
bool CanMove();
// Whether the scripted player makes all the errors of a beginner. On the third difficulty he has played the
// game before.
bool IsNewcomer();
// Now and then a beginner forgets caution and goes for the target.
bool IsGreedy();
void LetGo();  // releases the keys for moving and striking

// Waits until the hero can go on: skips talks, and closes pages that have opened. False if he still can't.
bool Settle(float seconds = 40);

// The hero's next moves, for a player who looks ahead.
struct Plan {
    int Way = 0, Then = 0;  // direction now, and a moment later: -1 left, 1 right
    bool Jumps = false, Dashes = false, Drops = false;
};
// Presses the keys for a plan.
class Legs {
public:
    static constexpr float kDashCooldown = 0.6f;  // seconds

    float DashesAgain = 0;  // the value of `passed` from which the hero can dash again
    void Do(const Plan& plan);

private:
    bool _jumped = false;  // the jump key must be released before it counts again
};

}  // namespace player
