#pragma once

#include "host/scene/object.h"

// The display of a battle. The scene "BattleManagerPelko2" calls each of these once.
namespace content {

// "CanvasInterative" with its BattleUiManager: bars, corner buttons, what hurt and death look like, the
// panel of cut-scenes, the black cover. Beside it "CanvasThatDontIntreactWith", with the prompt.
void BuildBattleHud();
// The health of a boss, and how long his spell card can't be broken.
void BuildBossHud();
// Moves the boss's bar to the upper edge, for fights on the lowest ground that the picture shows.
void RaiseBossHud();
// Adds what BattleManager2Ui shows to a canvas "CanvasCover": "FlyingItem".
void AddFlyingItem(host::Object& cover);
// "CanvasOverlay", whose state "WhiteOut" ends a chapter.
void BuildWhiteOut();

// The scene "battleUiRemake": the newer display, which is drawn over the other one and hides its panels.
void RegisterNewerHud();

// Covers the screen in black until the battle's display is loaded. Each stage has one.
void BuildCurtain();

}  // namespace content
