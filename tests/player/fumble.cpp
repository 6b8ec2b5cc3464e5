#include "fumble.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <cmath>
#include <deque>
#include <random>

#include "engine/hero_control_state.h"
#include "engine/main_engine.h"
#include "engine/user_input.h"
#include "framework/utility.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/input/devices.h"
#include "host/input/pads.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/ui/pointer.h"
#include "script.h"
#include "state.h"

namespace player {
namespace {

using host::KeyCode;

// Some keys are in this list twice, so that they are pressed often enough.
constexpr std::string_view kInputs[] = {
    "Right",     "Left",       "Up",   "Down",  "Confirm",  "Confirm",  "Deny",         "Quit",
    "SubAttack", "MainAttack", "Jump", "Dodge", "Interact", "Interact", "OpenStatusUi",
};
constexpr std::string_view kWays[] = {"Right", "Right", "Left", "Up", "Down"};
constexpr size_t kMaxReportedInputs = 12;
constexpr int kFramesOfATurn = 30;  // frames in which a page closes
constexpr int kFramesOfALine = 12;  // frames for which a line of a talk stays
constexpr int kPad = 0;             // the controller, if there is one

void StepFrames(int count) {
    for (int i = 0; i < count; ++i) {
        StepFrame();
    }
}

class Fumbler {
public:
    explicit Fumbler(uint64_t seed) : _chance(seed) {}

    void Act() {
        constexpr int kMaxFrames = 40;
        const int dice = Below(10);
        if (Below(12) == 0) {
            Turn();
        }
        if (redev::Porting::IsMobile) {
            Touch();
        } else if (dice < 6 && host::HasPad()) {
            HitPad(1 + (Below(4) == 0 ? Below(kMaxFrames) : 0));
        } else if (dice < 6) {
            const std::string_view name = kInputs[Below(std::size(kInputs))];
            Hit(KeyOf(name), Below(4) == 0 ? Below(kMaxFrames) : 1, name);
        } else if (dice < 7) {
            const auto keys = host::AllKeyCodes();
            const KeyCode key = keys[Below(keys.size())];
            Hit(key, 1, host::KeyName(key));
        } else {
            Click();
        }
        StepFrames(Below(3) == 0 ? Below(kMaxFrames) : Below(4));
    }

    std::string Told() const { return fmt::format("{}", fmt::join(_done, ", ")); }

private:
    // Doesn't use the standard library's distributions, because they differ between machines.
    int Below(size_t count) { return static_cast<int>(_chance() % count); }

    void Note(std::string what) {
        _done.push_back(std::move(what));
        if (_done.size() > kMaxReportedInputs) {
            _done.pop_front();
        }
    }

    void Hit(KeyCode key, int frames, std::string_view name) {
        Note(std::string(name));
        host::Devices().Key(key, true);
        StepFrames(frames);
        host::Devices().Key(key, false);
        StepFrame();
    }

    // Holds another direction from now on, or none.
    void Turn() {
        host::Devices().Key(_way, false);
        const std::string_view name = kWays[Below(std::size(kWays))];
        _way = Below(3) == 0 ? KeyCode::None : KeyOf(name);
        if (_way != KeyCode::None) {
            Note(fmt::format("hold {}", name));
            host::Devices().Key(_way, true);
        }
    }

    // Any button of the controller, or a stick as far as it goes.
    void HitPad(int frames) {
        using host::PadControl;
        constexpr int kControls = static_cast<int>(PadControl::Action4);
        const auto control = static_cast<PadControl>(1 + Below(kControls));
        Note(fmt::format("pad {}", static_cast<int>(control)));
        host::Devices().MovePad(kPad, control, 1);
        StepFrames(frames);
        host::Devices().MovePad(kPad, control, 0);
        StepFrame();
    }

    // Returns a random place on the screen, if possible one where a page or the display has something.
    host::Vec2 Aim() {
        constexpr int kGlances = 20;
        host::Vec2 place;
        for (int i = 0; i < kGlances; ++i) {
            place = {static_cast<float>(Below(1280)), static_cast<float>(Below(720))};
            if (host::InterfaceAt(place)) {
                break;
            }
        }
        return place;
    }

    // Taps, drags, or leaves the finger on the screen and goes on with the other one.
    void Touch() {
        constexpr int kFingerCount = 2, kDragRange = 200, kMaxFrames = 40;  // points, frames
        const int finger = Below(kFingerCount);
        const host::Vec2 place = Aim();
        Note(fmt::format("finger {} at {} {}", finger, place.x, place.y));
        host::Devices().TouchUp(finger);
        StepFrames(2);
        host::Devices().TouchDown(finger, place);
        StepFrames(1 + Below(4));
        if (Below(3) == 0) {
            const host::Vec2 pull{static_cast<float>(Below(kDragRange)),
                                  static_cast<float>(Below(kDragRange))};
            host::Devices().TouchMove(finger, place + pull - host::Vec2{kDragRange / 2, kDragRange / 2});
            StepFrames(Below(kMaxFrames));
        }
        if (Below(4) != 0) {
            host::Devices().TouchUp(finger);
            StepFrame();
        }
    }

    void Click() {
        const host::Vec2 place = Aim();
        host::Devices().MoveMouse(place);
        StepFrame();
        Hit(Below(8) == 0 ? KeyCode::Mouse1 : KeyCode::Mouse0, 1,
            fmt::format("click {} {}", place.x, place.y));
    }

    std::mt19937_64 _chance;  // its own, so that the game's random numbers don't change what is pressed
    std::deque<std::string> _done;
    KeyCode _way = KeyCode::None;  // the direction that is held
};

// Whether the player can go on: in a stage the hero can walk again, in the title no page is left open. Pages
// close by the key for that; talks, panels and full-screen images need another one.
bool GoesOn() {
    constexpr int kTries = 400;  // the last talk is long
    const pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
    for (int i = 0; i < kTries; ++i) {
        const bool isPage = engine && engine->CurrentState() != engine->HeroControlState;
        if (!isPage && (!redev::quastel::HeroManager::Instance || CanMove())) {
            return true;
        }
        const KeyCode key = isPage || i % 4 == 0 ? KeyOf("Deny") : KeyCode::Return;
        host::Devices().Key(key, true);
        StepFrame();
        host::Devices().Key(key, false);
        StepFrames(isPage ? kFramesOfATurn : kFramesOfALine);
    }
    return false;
}

// Whether the game still treats a key as pressed though all are released: the hero couldn't move, or wouldn't
// stop striking.
bool IsStillPressed() {
    const pellorin::MainEngine* engine = pellorin::MainEngine::Instance();
    return engine && std::ranges::any_of(engine->Input->All(), &pellorin::UserInputKey::IsPressing);
}

}  // namespace

std::string Fumble(float seconds, uint64_t seed) {
    Fumbler fumbler(seed);
    const int errors = host::LogErrors();
    const double end = host::Time().UnscaledNow + seconds;
    while (host::Time().UnscaledNow < end && host::LogErrors() == errors) {
        fumbler.Act();
    }
    host::Devices().ReleaseAll();
    StepFrames(2);
    const std::string told = fumbler.Told();
    const bool goesOn = host::LogErrors() != errors || GoesOn();
    if (host::LogErrors() != errors) {
        return fmt::format("{}; after {}", host::LastLogError(), told);
    }
    if (IsStillPressed()) {
        return fmt::format("an input stays pressed; after {}", told);
    }
    return goesOn ? ""
                  : fmt::format("he can't go on, {} has the input; after {}", StateAt("input_state").Write(),
                                told);
}

}  // namespace player
