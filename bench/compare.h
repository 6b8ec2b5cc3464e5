#pragma once

#include <functional>
#include <string_view>

// How much the host costs: each of its services beside a bare loop that does the same work, timed in the same
// run, so that the ratio holds on any machine.
namespace bench {

// Times both in turns and prints a row of the table. `most` is the ratio that we allow ourselves. The time of
// `tidy`, which runs after each round, isn't counted.
void Compare(std::string_view what, double most, const std::function<void()>& host,
             const std::function<void()>& bare, const std::function<void()>& tidy = {});

// Prints a row for a number that must not exceed `most`.
void Report(std::string_view what, double most, double value, std::string_view unit);

// Seconds that a frame of the world takes, in the quickest few of so many.
double BestFrame(int frames);

// Keeps the compiler from leaving out the work whose result this is.
void Use(float result);

// How often `new` was called since the start.
long Allocations();

// One for each file of this folder.
void CompareScenes();
void ComparePhysics();
void CompareDrawing();
void CountFrame();
void CountCrowd();
void CountHero();
void CountStage();
void CountFight();
void CountBullets();
void CountMonsters();
void CountWeapons();
void CountAnimals();
void CountMenus();
void CountWindow();

}  // namespace bench
