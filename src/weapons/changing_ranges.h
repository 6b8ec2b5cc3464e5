#pragma once

#include <utility>
#include <vector>

#include "combat/range.h"

// Numbers of the tables that change on their own: how many bullets a volley has, how fast they are. Who reads
// one says at which time; for bullets that is the time since their shooter began.
namespace pellorin {

// Another one at each reading, both ends included.
Range RandomlyBetween(float from, float to);

// From one to the other, and stays there. With onlyOdd it takes the odd numbers on its way.
Range OverTime(float from, float to, float seconds, bool onlyOdd = false);
// The same again and again.
Range OverTimeLooply(int from, int to, int seconds);
// To and fro like a swing, from the middle on towards the end.
Range SineLooply(float from, float to, int seconds);

// Nothing at first.
Range Delay(int seconds, int count);

// One after the other, each for so many seconds; then from the beginning on. Each is read at the full time.
Range InTurn(std::vector<std::pair<float, Range>> pieces);

}  // namespace pellorin
