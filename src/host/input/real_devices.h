#pragma once

// The real keyboard, mouse, touch screen and controllers. The program's loop pumps them before each frame,
// and what they did goes into Devices(). Controllers may come and go.
namespace host {

// Call it after the window is open: controllers that are plugged in already are known when it returns.
void OpenRealDevices();
// False once the player has closed the window.
bool PumpRealDevices();
// False while the player works in another window.
bool HasFocus();
// Once after the window was uncovered or got another size: what it shows may be lost.
bool TakeLostPicture();
void CloseRealDevices();

}  // namespace host
