#pragma once

#include <utility>
#include <vector>

#include "combat/range.h"

// Numbers of the tables that change on their own: how many bullets a volley has, how fast they are. The
// reader of a number says at which time; for bullets that is the time since their shooter began.
namespace pellorin {

// Another number at each reading, both ends included.
Range RandomlyBetween(float from, float to);

// Changes from one number to the other, and stays there. With onlyOdd it takes the odd numbers on its way.
Range OverTime(float from, float to, float seconds, bool onlyOdd = false);
// Like OverTime, again and again.
Range OverTimeLooply(int from, int to, int seconds);
// To and fro like a swing, from the middle on towards the end.
Range SineLooply(float from, float to, int seconds);

// 0 for so many seconds, and then `count`.
Range Delay(int seconds, int count);

// One range after the other, each for so many seconds; then from the beginning on. Each is read at the whole
// time, not at the time since its turn began.
Range InTurn(std::vector<std::pair<float, Range>> pieces);

}  // namespace pellorin
