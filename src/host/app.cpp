#include "host/app.h"

#if __has_include(<malloc.h>)
#include <malloc.h>
#endif

#include <chrono>
#include <csignal>
#include <cstdlib>
#include <thread>
#include <utility>

#include "host/animation/animation.h"
#include "host/base/log.h"
#include "host/debug/debug_window.h"
#include "host/drawing/camera.h"
#include "host/drawing/display_loss.h"
#include "host/drawing/renderer.h"
#include "host/drawing/still_world.h"
#include "host/input/input.h"
#include "host/input/real_devices.h"
#include "host/pace.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"
#include "host/scene/world.h"
#include "host/sound/follow_device.h"
#include "host/sound/sound.h"
#include "host/ui/canvas.h"

namespace host {
namespace {

// pause between two checks whether the next frame must start
constexpr std::chrono::milliseconds kNapTime{1};
constexpr std::chrono::milliseconds kAwayCheckInterval{50};
constexpr double kAwayFrameInterval = 1;  // seconds between two frames while the player uses another window
// In bytes. Blocks of memory that are larger than the first value are returned to the system as soon as they
// are free. The free memory of smaller blocks is only returned when it exceeds the second value.
constexpr int kMinReturnedBytes = 1 << 20;
constexpr int kMaxKeptBytes = 1 << 26;
// While a page pauses the world and the player has done nothing for kRestDelay, a frame is drawn only every
// kRestingFrameInterval. Both are in seconds.
constexpr double kRestDelay = 1, kRestingFrameInterval = 0.1;

bool quitting = false;
volatile std::sig_atomic_t terminalClosed = 0;

// Time of the player's last input, and time at which the last frame was drawn. Both are in unscaled time.
struct {
    double Touched = 0, Shown = 0;
    Vec2 Mouse;
} seen;

double SecondsSince(std::chrono::steady_clock::time_point& last) {
    auto now = std::chrono::steady_clock::now();
    return std::chrono::duration<double>(now - std::exchange(last, now)).count();
}

void FollowDevices() {
    if (!PumpRealDevices() || terminalClosed) {
        Quit();
    }
    FollowSoundDevice();
}

// Waits while the player uses another window. During this time nothing moves, there is no sound, and the last
// frame stays on the screen.
void WaitForPlayer() {
    PauseSounds(true);
    double shown = kAwayFrameInterval;  // seconds since the last frame was drawn
    auto last = std::chrono::steady_clock::now();
    while (!quitting && !HasFocus()) {
        std::this_thread::sleep_for(kAwayCheckInterval);
        FollowDevices();
        shown += SecondsSince(last);
        if (TakeRedrawRequest() || shown >= kAwayFrameInterval) {
            DrawFrame();
            shown = 0;
        }
    }
    PauseSounds(false);
}

void Play() {
    FramePace pace;
    auto last = std::chrono::steady_clock::now();
    while (!quitting) {
        if (!HasFocus()) {
            WaitForPlayer();
            last = std::chrono::steady_clock::now();
        }
        int due = pace.FramesDue(SecondsSince(last));
        for (int frame = 0; frame < due && !quitting; ++frame) {
            FollowDevices();
            StepFrame();
        }
        if (due > 0 && !WasSceneJustLoaded()) {
            ShowFrame();
        } else {
            std::this_thread::sleep_for(kNapTime);
        }
    }
}

// Behind a page, the paused world is drawn only once (see still_world.h). This draws it again after a key
// press, because debug keys and the settings can change it. Also stores when the player last did something.
void RedrawAfterKeyPresses(float) {
    const bool presses = AnyKeyHeld();
    if (presses) {
        RepaintWorld();
    }
    const Vec2 mouse = MousePlace();
    const bool points = !(mouse == std::exchange(seen.Mouse, mouse)) || MouseWheel().y != 0;
    if (presses || points || AxisRaw("Horizontal") != 0 || AxisRaw("Vertical") != 0) {
        seen.Touched = Time().UnscaledNow;
    }
}

// Returns large blocks of memory to the system as soon as a stage no longer needs them. Small blocks, which
// images use, stay in the program: otherwise it would take twice as long to make the images of a crowd.
void ReturnLargeMemory() {
#ifdef __GLIBC__
    mallopt(M_MMAP_THRESHOLD, kMinReturnedBytes);
    mallopt(M_TRIM_THRESHOLD, kMaxKeptBytes);
#endif
}

// The connection to the display was lost in the middle of a frame, and no library works any more. So this
// only ends the world, which saves the game.
void EndWithoutDisplay() {
    EndWorld();
    LogMessage("the display is gone: the game is saved, and ends");
    std::_Exit(1);
}

void ListenAtCamera(float) {
    if (Camera* camera = Camera::Main()) {
        SetListenerPlace(camera->Owner().Position().XY());
    }
}

}  // namespace

void ShowFrame() {
    const double now = Time().UnscaledNow;
    const bool rests = IsWorldImageFrozen() && now > seen.Touched + kRestDelay;
    if (!rests || now >= seen.Shown + kRestingFrameInterval) {
        DrawFrame();
        seen.Shown = now;
    }
}

void StartHost() {
    quitting = false;
    seen = {};
    ReturnLargeMemory();
    StartInput();
    StartPhysics();
    StartAnimation();
    StartDrawing();
    StartInterface();
    AddStep(Stage::After, ListenAtCamera);
    AddStep(Stage::After, RedrawAfterKeyPresses);
    StartSound();
    StartDebugWindows();
}

int RunApp(const WindowOptions& window, const std::function<void()>& begin) {
    if (!OpenWindow(window)) {
        return 1;
    }
    // When the player closes the terminal, the game ends as if the player had closed the window, so the game
    // is saved. But if it was started with nohup, it continues.
    if (std::signal(SIGHUP, [](int) { terminalClosed = 1; }) == SIG_IGN) {
        std::signal(SIGHUP, SIG_IGN);
    }
    std::signal(SIGPIPE, SIG_IGN);  // otherwise the game would end when the program that reads its log ends
    StartHost();
    OpenRealDevices();
    OpenSoundDevice();
    OnDisplayLost(EndWithoutDisplay);
    begin();
    Play();
    EndWorld();
    CloseSoundDevice();
    CloseRealDevices();
    CloseScreen();
    return 0;
}

void Quit() {
    quitting = true;
}

}  // namespace host
