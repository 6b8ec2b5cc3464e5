#pragma once

#include "host/scene/object.h"

// The display of a battle. The scene "BattleManagerPelko2" builds it.
namespace content {

// Builds the canvas "CanvasInterative" with its BattleUiManager: bars, buttons in the corners, effects of
// damage and death, the black strips of cut-scenes, and the black cover. Also builds the canvas
// "CanvasThatDontIntreactWith" with the prompt that shows which key uses the thing beside the hero.
void BuildBattleHud();
// Builds the display of a boss: his health, and how long his spell card can't be broken.
void BuildBossHud();
// Moves the boss's bar to the upper edge of the screen. For fights in which the ground is at the lower edge.
void RaiseBossHud();
// Adds "FlyingItem", the icon that BattleManager2Ui shows, to the canvas "CanvasCover".
void AddFlyingItem(host::Object& cover);
// Builds "CanvasOverlay". Its animation "WhiteOut" makes the screen white at the end of a chapter.
void BuildWhiteOut();

// Registers the scene "battleUiRemake": the newer display, which covers the older one and hides its panels.
void RegisterNewerHud();

// Makes the screen black until the battle's display is loaded. Each stage calls this.
void BuildCurtain();

}  // namespace content
