#pragma once

#include <utility>
#include <vector>

#include "combat/range.h"

// Ranges that change over time, for the tables: how many bullets a volley has, how fast they are. The code
// that reads a Range passes the time; for bullets, that is the time since their emitter started.
namespace pellorin {

// Returns a random number at each reading; both ends are included.
Range RandomlyBetween(float from, float to);

// Moves from the first number to the second, and stays there. With `onlyOdd` it only returns odd numbers.
Range OverTime(float from, float to, float seconds, bool onlyOdd = false);
// Like OverTime, but starts anew each time that it has reached the end.
Range OverTimeLooply(int from, int to, int seconds);
// Oscillates between both numbers in a sine wave, which starts halfway and first moves towards `to`.
Range SineLooply(float from, float to, int seconds);

// Returns 0 for `seconds`, and then `count`.
Range Delay(int seconds, int count);

// Uses one range after the other, each for the seconds beside it, and then starts again with the first. Each
// range is passed the total time, not the time since its turn began.
Range InTurn(std::vector<std::pair<float, Range>> pieces);

}  // namespace pellorin
