#pragma once

#include "host/scene/object.h"

// The display of a battle, which the scene "BattleManagerPelko2" builds.
namespace content {

// Builds the canvas "CanvasInterative" with its BattleUiManager: bars, corner buttons, the effects of damage
// and death, the black strips of cutscenes, the black cover. The canvas "CanvasThatDontIntreactWith" holds
// the prompt.
void BuildBattleHud();
// Builds the display of a boss: his health, and the time for which his spell card can't be broken yet.
void BuildBossHud();
// Moves the boss's bar to the upper edge of the screen, for fights whose ground is at the lower edge.
void RaiseBossHud();
// Adds "FlyingItem", the icon that BattleManager2Ui shows, to the canvas "CanvasCover".
void AddFlyingItem(host::Object& cover);
// Builds "CanvasOverlay", whose animation "WhiteOut" fades the screen to white at the end of a chapter.
void BuildWhiteOut();

// Registers the scene "battleUiRemake": the newer display, which covers the older one and hides its panels.
void RegisterNewerHud();

// Covers the screen in black until the battle's display is loaded. Each stage has one.
void BuildCurtain();

}  // namespace content
