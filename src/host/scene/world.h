#pragma once

#include <functional>
#include <string_view>

// The game's loop. StepFrame runs one frame of 1/60 s in the order below. The window, the tests and the
// scripted player all call it. Physics, animation, drawing and other parts add their work with AddStep.
namespace host {

class Component;

inline constexpr float kFrameSeconds = 1.0f / 60;

// The stages of a frame to which other parts of the host can add steps. A frame runs everything in this
// order: Input, the FixedUpdate callbacks (each time followed by Physics), Frame, the Update callbacks,
// routines and delayed calls, Animation, the LateUpdate callbacks, After, the destruction of objects, the
// loading of scenes, Settle.
enum class Stage {
    Input,      // first in the frame; gets the unscaled frame time
    Physics,    // in each fixed step, after the fixed callbacks; gets the step's length
    Frame,      // before the frame callbacks; gets the scaled frame time
    Animation,  // after the frame callbacks; gets the scaled frame time
    After,      // after the late callbacks, for visibility and sound; gets the unscaled frame time
    Settle,  // last in the frame, to arrange the layouts that are visible now; gets the unscaled frame time
};

// Adds a step to a stage. Steps of one stage run in the order in which they were added. Add each step only
// once, from a start-up function.
void AddStep(Stage stage, std::function<void(float)> step);

void StepFrame();

// Returns true if a scene was loaded at the end of the last frame. Its components haven't started yet, so its
// pages would be blank: the screen shows the previous frame for one frame longer.
bool WasSceneJustLoaded();

// The game's time. Delta is scaled, and 0 while the game is paused.
struct Clock {
    float Delta = 0;
    float UnscaledDelta = 0;
    double Now = 0;
    double UnscaledNow = 0;
    long Frame = 0;
    // seconds of a physics step; shorter in slow motion, so that movements stay smooth
    float FixedDelta = 0.02f;
    // position of this frame between the last two fixed steps, from 0 to 1; used for drawing
    float FixedFraction = 0;
};
Clock& Time();

float TimeScale();
// Sets the time scale that a holder, such as a page, asks for. The smallest scale of all holders applies. A
// holder sets 1 to remove its scale, and LoadScene removes all. The log names the holder that stops the game
// or lets it continue.
void SetTimeScale(float scale, std::string_view holder);

int ObjectCount();

// Runs code whose errors must not end the game. If it throws, the exception is logged once with the name
// `about`, and false is returned.
bool RunGuarded(std::string_view about, const std::function<void()>& call);

// Logs the exception of a component's callback, once for each object, callback and text. Call this inside a
// catch block.
void LogCaughtException(const Component& component, std::string_view callback);

// Ends the world: calls the disable and destroy callbacks of all scenes, then removes all objects, templates,
// routines, scene builders and steps. The next use starts a new world. Called at the program's end and
// between tests.
void EndWorld();

}  // namespace host
