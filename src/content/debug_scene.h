#pragma once

namespace content {

// The scene "Debug", which lies beside every stage.
void RegisterDebug();

}  // namespace content
