#pragma once

// Numbers that decide how fast, how light and how strong the hero is. Change them here. During the game,
// dishes, weapons and other things change them further.
namespace redev::quastel::hero_numbers {

// --- The hero's health, and hits on him ---
inline constexpr int kHealth = 40;
// Factors for the damage of each hit on the hero: for the difficulties "easy" and "hard", and for a new game
// after the credits.
inline constexpr float kEasyDamageFactor = 0.3f, kHardDamageFactor = 1.4f, kNewGamePlusDamageFactor = 1.5f;
// seconds from the start of a roll or a dash in which nothing can hit the hero
inline constexpr float kInvulnerableTime = 0.4f;

// --- How the hero runs and jumps ---
// in units per second; a cell of a stage's map is half a unit wide
inline constexpr float kWalkingSpeed = 2.3f;
// factor for the speed in the first second after the hero has entered a stage
inline constexpr float kArrivalSpeedFactor = 0.8f;
// factor for the speed while the hero strikes on the ground
inline constexpr float kAttackingSpeedFactor = 0.6f;
// in units per second; with it the hero can jump two cells high, and lands softly
inline constexpr float kJumpSpeed = 4.6f;
// in units per second; after a faster fall the hero lands hard
inline constexpr float kHardLandingSpeed = 4.7f;

// --- How the hero dashes ---
inline constexpr float kDashSeconds = 0.2f;
inline constexpr float kDashSpeed = 3.75f, kAirDashSpeed = 3.5f;  // units per second
inline constexpr float kDashRiseSpeed = 0.05f;  // upward speed during a dash, in units per second

}  // namespace redev::quastel::hero_numbers
