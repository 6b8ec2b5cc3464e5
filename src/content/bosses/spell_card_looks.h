#pragma once

namespace content {

// Builds the effects of breaking a spell card and of beating a boss. Called once, by the battle's scene.
void BuildBossEffects();

// Registers a scene for each background that a spell card can have.
void RegisterSpellCards();

}  // namespace content
