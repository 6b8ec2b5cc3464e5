#pragma once

#include <functional>
#include <string_view>

// What the host costs: each of its services is compared with a bare loop that does the same work, timed in
// the same run, so that the ratio is valid on any machine.
namespace bench {

// Times both alternately and prints a row of the table. `most` is the highest ratio that we allow. The time
// of `tidy`, which runs after each round, isn't counted.
void Compare(std::string_view what, double most, const std::function<void()>& host,
             const std::function<void()>& bare, const std::function<void()>& tidy = {});

// Prints a row for a number that must not exceed `most`.
void Report(std::string_view what, double most, double value, std::string_view unit);

// Returns the seconds for a frame of the world, from the fastest few of so many frames.
double BestFrame(int frames);

// Prevents the compiler from removing the work that has this result.
void Use(float result);

// Returns how often `new` was called since the start.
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
