#pragma once

// Reads the real keyboard, mouse, touch screen and controllers. The program's loop does this before each
// frame, and everything is reported to Devices(). Controllers may be connected and disconnected at any time.
namespace host {

// Call this after the window is open. When it returns, all connected controllers are known.
void OpenRealDevices();
// Reports what the devices did since the last call. Returns false when the player has closed the window.
bool PumpRealDevices();
// Returns false while the player works in another window.
bool HasFocus();
// Returns true once after the window was uncovered or resized, because its content may be lost then.
bool TakeRedrawRequest();
void CloseRealDevices();

}  // namespace host
