#pragma once

namespace content {

// Builds the bursts of a broken spell card and of a beaten boss. The battle's scene needs them once.
void BuildBossEffects();

// A scene for each picture that stands behind a spell card.
void RegisterSpellCards();

}  // namespace content
