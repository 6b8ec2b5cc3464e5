#pragma once

namespace host {

// X ends the program as soon as its server is gone. `end` comes before, and doesn't return. Other displays
// let the program know, which quits as by the window's button.
void WhenDisplayIsGone(void (*end)());

}  // namespace host
