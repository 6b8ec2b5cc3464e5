#pragma once

namespace content {

// Builds the effects for a broken spell card and for a defeated boss. Called once, by the battle's scene.
void BuildBossEffects();

// Registers a scene for each background that a spell card can have.
void RegisterSpellCards();

}  // namespace content
