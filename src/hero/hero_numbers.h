#pragma once

// The numbers that make the hero quick, light or tough: turn them here. Dishes, weapons and other things
// change them further.
namespace redev::quastel::hero_numbers {

// --- How much the hero bears ---
inline constexpr int kHealth = 40;
inline constexpr float kEasy = 0.3f, kHard = 1.4f, kNewGamePlus = 1.5f;  // of each hit on the hero
inline constexpr float kUntouchable = 0.4f;                              // seconds, by a roll or a dash

// --- How the hero runs and jumps ---
inline constexpr float kWalkingSpeed = 2.3f;  // units a second; a cell of a stage's map has 0.5
inline constexpr float kArrivingPace = 0.8f;  // of the usual speed, for a second
inline constexpr float kStrikingPace = 0.6f;  // of the usual speed
inline constexpr float kJumpSpeed = 4.6f;     // units a second; enough for two cells, and a soft landing
inline constexpr float kHardLanding = 4.7f;   // units a second; a faster fall ends in a hard landing

// --- How the hero dashes ---
inline constexpr float kDashSeconds = 0.2f;
inline constexpr float kDashSpeed = 3.75f, kAirDashSpeed = 3.5f;  // units a second
inline constexpr float kDashRise = 0.05f;                         // likewise

}  // namespace redev::quastel::hero_numbers
