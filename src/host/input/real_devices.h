#pragma once

// The real keyboard, mouse, touch screen and controllers. The program's loop reads them before each frame and
// reports to Devices(). Controllers may be plugged in and out at any time.
namespace host {

// Call it after the window is open: controllers that are plugged in already are known when it returns.
void OpenRealDevices();
// False once the player has closed the window.
bool PumpRealDevices();
// False while the player works in another window.
bool HasFocus();
// Returns true once after the window was uncovered or resized, because its content may be lost then.
bool TakeLostPicture();
void CloseRealDevices();

}  // namespace host
