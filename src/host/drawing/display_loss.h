#pragma once

namespace host {

// X11 ends the program as soon as its server is gone. `end` is called before that, and doesn't return. Other
// displays send an event, and the program quits as if the player had closed the window.
void WhenDisplayIsGone(void (*end)());

}  // namespace host
