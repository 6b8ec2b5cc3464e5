#pragma once

#include <functional>
#include <string_view>

// StepFrame runs one frame of 1/60 s in the order below, for the window, the tests and the scripted player
// alike. Physics, animation, drawing and the rest add their steps to its stages.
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
    Settle,     // last of all, for layouts of what is visible now; gets the unscaled frame time
};

// Steps of one stage run in the order in which they were added. Add each once, from a start-up function.
void AddStep(Stage stage, std::function<void(float)> step);

void StepFrame();

// Whether a scene was loaded at the end of the last frame. Its components haven't started yet, so its pages
// would be blank for a moment: the screen keeps showing the previous frame until the next one.
bool SceneHasJustCome();

// Time as the game sees it. Delta is scaled and 0 in a pause.
struct Clock {
    float Delta = 0;
    float UnscaledDelta = 0;
    double Now = 0;
    double UnscaledNow = 0;
    long Frame = 0;
    float FixedDelta = 0.02f;  // the length of a physics step; shorter in slow motion, to keep it smooth
    float FixedFraction = 0;   // how far the frame lies between the last two fixed steps, for drawing
};
Clock& Time();

float TimeScale();
// Each holder, such as a page, has a scale of its own, and the smallest one applies. A holder removes its
// scale by setting 1; LoadScene removes all. The log names the holder that stops the game, or lets it go on.
void SetTimeScale(float scale, std::string_view holder);

int ObjectCount();

// Runs code that must not end the game: an exception is logged once with the name, and the call returns
// false.
bool Guarded(std::string_view about, const std::function<void()>& call);

// Call it inside a catch block: logs the exception of a component's callback, once for each object, callback
// and text.
void ReportThrown(const Component& component, std::string_view callback);

// Ends everything: calls the disable and destroy callbacks of all scenes, then removes the objects,
// templates, routines, scene sources and steps. The next use starts a new world. For the program's end and
// between tests.
void EndWorld();

}  // namespace host
