#pragma once

// The numbers that make the hero quick, light or tough. Change them here. Dishes, weapons and other things
// modify them in the game.
namespace redev::quastel::hero_numbers {

// --- The hero's health, and hits on him ---
inline constexpr int kHealth = 40;
// Factors for the damage of each hit on the hero.
inline constexpr float kEasy = 0.3f, kHard = 1.4f, kNewGamePlus = 1.5f;
inline constexpr float kUntouchable = 0.4f;  // seconds of protection by a roll or a dash

// --- How the hero runs and jumps ---
inline constexpr float kWalkingSpeed = 2.3f;  // units per second; a cell of a stage's map is 0.5 units wide
inline constexpr float kArrivingPace = 0.8f;  // factor for the speed in the first second after the arrival
inline constexpr float kStrikingPace = 0.6f;  // factor for the speed during blows on the ground
inline constexpr float kJumpSpeed = 4.6f;     // units per second; enough for two cells up, and a soft landing
inline constexpr float kHardLanding = 4.7f;   // units per second; a faster fall ends in a hard landing

// --- How the hero dashes ---
inline constexpr float kDashSeconds = 0.2f;
inline constexpr float kDashSpeed = 3.75f, kAirDashSpeed = 3.5f;  // units per second
inline constexpr float kDashRise = 0.05f;                         // units per second

}  // namespace redev::quastel::hero_numbers
