#pragma once

// The numbers that make the hero quick, light or tough. Change them here. Dishes, weapons and other things
// modify them in the game.
namespace redev::quastel::hero_numbers {

// --- The hero's health, and hits on him ---
inline constexpr int kHealth = 40;
// Factors for the damage of each hit on the hero, by difficulty.
inline constexpr float kEasyDamageFactor = 0.3f, kHardDamageFactor = 1.4f, kNewGamePlusDamageFactor = 1.5f;
inline constexpr float kInvulnerableTime = 0.4f;  // seconds, from the start of a roll or a dash

// --- How the hero runs and jumps ---
inline constexpr float kWalkingSpeed = 2.3f;  // units per second; a cell of a stage's map is 0.5 units wide
inline constexpr float kArrivalSpeedFactor = 0.8f;    // in the first second after the hero enters a stage
inline constexpr float kAttackingSpeedFactor = 0.6f;  // while the hero strikes on the ground
inline constexpr float kJumpSpeed = 4.6f;  // units per second; enough for two cells up, and a soft landing
inline constexpr float kHardLandingSpeed = 4.7f;  // units per second; a faster fall ends in a hard landing

// --- How the hero dashes ---
inline constexpr float kDashSeconds = 0.2f;
inline constexpr float kDashSpeed = 3.75f, kAirDashSpeed = 3.5f;  // units per second
inline constexpr float kDashRiseSpeed = 0.05f;  // units per second; speed upwards during a dash

}  // namespace redev::quastel::hero_numbers
