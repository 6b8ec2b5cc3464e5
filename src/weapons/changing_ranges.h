#pragma once

#include <utility>
#include <vector>

#include "combat/range.h"

// Ranges whose values change over time. The tables use them, for example for the number of bullets or for
// their speed. The code that reads a Range must pass the time. For bullets this is the time since their
// emitter was started.
namespace pellorin {

// A random number from `from` to `to`, and another one each time that the range is read.
Range RandomlyBetween(float from, float to);

// Changes gradually from `from` to `to`, and then stays there. If `onlyOdd` is true, returns only odd
// numbers.
Range OverTime(float from, float to, float seconds, bool onlyOdd = false);
// Like OverTime, but begins again when it has reached the end.
Range OverTimeLooply(int from, int to, int seconds);
// Changes between the two numbers like a sine wave. It starts in the middle, and first moves towards `to`.
Range SineLooply(float from, float to, int seconds);

// Returns 0 for the first `seconds`, and after that always returns `count`.
Range Delay(int seconds, int count);

// Uses several ranges in turn, each for the number of seconds beside it, and then begins again with the first
// one. Each range is read with the total time, so it doesn't start anew when its turn comes.
Range InTurn(std::vector<std::pair<float, Range>> pieces);

}  // namespace pellorin
