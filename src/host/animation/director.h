#pragma once

#include <memory>
#include <vector>

#include "host/animation/driven_values.h"
#include "host/scene/component.h"

namespace host {

class Director;

// An event of a cut-scene with data of its own, such as the start of a conversation. Copies of a director
// share it.
class Cue {
public:
    virtual ~Cue() = default;
    virtual void OnStart(Director& director) = 0;
};

// Plays a cut-scene: one clip that moves the whole stage, and cues at their times. It starts when its object
// is switched on, so switching it off and on restarts it. When it is switched off or stopped, it resets
// everything that it has moved.
class Director final : public Component {
public:
    enum class Ending { Hold, Loop, Stop };
    struct TimedCue {
        float Time;
        std::shared_ptr<Cue> What;
    };

    const Clip* Motion = nullptr;
    Ref<Object> Stage;  // root of the clip's paths; receives its events. By default this object
    std::vector<TimedCue> Cues;
    Ending AtEnd = Ending::Hold;
    bool PlaysAtOnce = true;
    float Speed = 1;        // 2 plays the cut-scene in half of its duration
    bool Unscaled = false;  // continues while the game is paused

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    void Play();  // resumes after a pause, restarts after the end
    void Pause() { _playing = false; }
    void Stop();

    // False while it is paused and after its end.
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
    bool _begins = true;  // the next frame shows `_time` before it advances
    DrivenValues _values;
    std::vector<const ClipEvent*> _events;
    size_t _order = 0;  // index in the list of active directors
};

}  // namespace host
