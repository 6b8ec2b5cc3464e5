#pragma once

namespace content {

// The scenes that lie beside every stage, first of all the battle's own, and who drives a stage.
void RegisterBattle();

}  // namespace content
