#pragma once

#include <memory>
#include <vector>

#include "host/animation/driven_values.h"
#include "host/scene/component.h"

namespace host {

class Director;

// A moment of a cut-scene with data of its own: a conversation that begins, a scene that is asked for. Copies
// of a director share it.
class Cue {
public:
    virtual ~Cue() = default;
    virtual void OnStart(Director& director) = 0;
};

// Plays a cut-scene: one clip that moves the whole stage, and cues at their times. It begins when its object
// is switched on, so off and on starts it over; switched off or stopped, it returns everything that it has
// moved.
class Director final : public Component {
public:
    enum class Ending { Hold, Loop, Stop };
    struct TimedCue {
        float Time;
        std::shared_ptr<Cue> What;
    };

    const Clip* Motion = nullptr;
    Ref<Object> Stage;  // root of the clip's paths, on which its events call; the own object unless it is set
    std::vector<TimedCue> Cues;
    Ending AtEnd = Ending::Hold;
    bool PlaysAtOnce = true;
    bool Unscaled = false;  // goes on while the game stands still

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    void Play();  // goes on after a pause, begins anew after the end
    void Pause() { _playing = false; }
    void Stop();

    // Before its end, and not paused.
    bool IsPlaying() const { return _playing && _time < Duration(); }
    float Time() const { return _time; }  // stays at the duration when it has ended
    void SetTime(float seconds);
    // Seconds until the clip and all cues are over.
    float Duration() const;

private:
    friend struct AnimationOrder;
    template <class T>
    friend class ActiveList;

    void Step(float dt);

    float _time = 0;
    bool _playing = false;
    bool _begins = true;  // the next frame shows `_time` itself, before it goes on
    DrivenValues _values;
    std::vector<const ClipEvent*> _events;
    size_t _order = 0;  // its place among the active ones
};

}  // namespace host
