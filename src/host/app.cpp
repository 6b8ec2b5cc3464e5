#include "host/app.h"

#include <chrono>
#include <thread>
#include <utility>

#include "host/animation/animation.h"
#include "host/debug/debug_window.h"
#include "host/drawing/camera.h"
#include "host/drawing/renderer.h"
#include "host/input/input.h"
#include "host/input/real_devices.h"
#include "host/pace.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"
#include "host/scene/world.h"
#include "host/sound/sound.h"
#include "host/ui/canvas.h"

namespace host {
namespace {

constexpr std::chrono::milliseconds kNap{1};          // between looks at the clock while no frame is due
constexpr std::chrono::milliseconds kPlayerAway{50};  // between looks for him

bool quitting = false;

double SecondsSince(std::chrono::steady_clock::time_point& last) {
    auto now = std::chrono::steady_clock::now();
    return std::chrono::duration<double>(now - std::exchange(last, now)).count();
}

// Nothing moves or sounds while the player is in another window. The picture stays.
void WaitForPlayer() {
    HoldSound(true);
    while (!quitting && !HasFocus()) {
        std::this_thread::sleep_for(kPlayerAway);
        if (!PumpRealDevices()) {
            Quit();
        }
        DrawFrame();
    }
    HoldSound(false);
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
            if (!PumpRealDevices()) {
                Quit();
            }
            StepFrame();
        }
        if (due > 0) {
            DrawFrame();
        } else {
            std::this_thread::sleep_for(kNap);
        }
    }
}

void ListenAtCamera(float) {
    if (Camera* camera = Camera::Main()) {
        SetListenerPlace(camera->Owner().Position().XY());
    }
}

}  // namespace

void StartHost() {
    quitting = false;
    StartInput();
    StartPhysics();
    StartAnimation();
    StartDrawing();
    StartInterface();
    AddStep(Stage::After, ListenAtCamera);
    StartSound();
    StartDebugWindows();
}

int RunApp(const WindowOptions& window, const std::function<void()>& begin) {
    if (!OpenWindow(window)) {
        return 1;
    }
    StartHost();
    OpenRealDevices();
    OpenSoundDevice();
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
bool IsQuitting() {
    return quitting;
}

}  // namespace host
