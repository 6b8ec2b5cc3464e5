#pragma once

namespace content {

// What bursts as a spell card breaks and as a boss is beaten. The battle's scene needs them once.
void BuildBossEffects();

// A scene for each picture that stands behind a spell card.
void RegisterSpellCards();

}  // namespace content
