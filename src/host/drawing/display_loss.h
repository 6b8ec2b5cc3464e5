#pragma once

namespace host {

// When the X11 server ends, X11 ends the program immediately. `end` is called before this, and must not
// return. Other displays send an event, and the program quits as if the player had closed the window.
void OnDisplayLost(void (*end)());

}  // namespace host
