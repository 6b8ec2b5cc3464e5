#pragma once

#include <functional>
#include <string_view>

// The heart beat: StepFrame runs one frame of 1/60 s in the order below, for the window, the tests and the
// scripted player alike. Physics, animation, drawing and the rest join it at their stage.
namespace host {

class Component;

inline constexpr float kFrameSeconds = 1.0f / 60;

// The stages of a frame that other parts of the host fill. Between them run, in this order: the fixed
// callbacks (before each Physics), the frame callbacks, routines and delayed calls, (Animation), the late
// callbacks, (After), the destroys, the scene loads, and (Settle).
enum class Stage {
    Input,      // once, before all else; gets the unscaled frame time
    Physics,    // once a fixed step, after the fixed callbacks; gets the step's length
    Frame,      // before the frame callbacks; gets the game's frame time
    Animation,  // gets the game's frame time
    After,      // after the late callbacks: visibility, sound; gets the unscaled frame time
    Settle,     // last of all: layouts, of what there is to see now; gets the unscaled frame time
};

// Steps of one stage run in the order in which they were added. Add each once, from a start-up function.
void AddStep(Stage stage, std::function<void(float)> step);

void StepFrame();

// Whether the last frame ended with a scene that came. Nothing in it has started yet, so that its pages would
// show blank for a blink: the screen keeps the last picture until the next frame.
bool SceneHasJustCome();

// Time as the game sees it. Delta is scaled and 0 in a pause.
struct Clock {
    float Delta = 0;
    float UnscaledDelta = 0;
    double Now = 0;
    double UnscaledNow = 0;
    long Frame = 0;
    float FixedDelta = 0.02f;  // the length of a physics step; shorter in slow motion, which stays smooth so
    float FixedFraction = 0;   // how far the frame lies between the last two fixed steps, for drawing
};
Clock& Time();

float TimeScale();
// Each holder has a scale of its own, and the smallest counts. A holder lets go by setting 1; all do when a
// scene comes alone. The log names the holder that stops the game, or lets it go on.
void SetTimeScale(float scale, std::string_view holder);

int ObjectCount();

// Runs code that must not take the game down: what it throws is logged once with the name, and false is
// returned.
bool Guarded(std::string_view about, const std::function<void()>& call);

// Inside a catch block: logs what a component's callback has thrown, once for each object, callback and text.
void ReportThrown(const Component& component, std::string_view callback);

// Ends everything: disable and destroy callbacks of all scenes, then the objects, templates, routines, scene
// sources and steps. The next use starts a new world. For the program's end and between tests.
void EndWorld();

}  // namespace host
