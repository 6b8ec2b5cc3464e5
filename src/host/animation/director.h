#pragma once

#include <memory>
#include <vector>

#include "host/animation/driven_values.h"
#include "host/scene/component.h"

namespace host {

class Director;

// An event in a cut-scene that has its own data, for example the start of a conversation. All copies of a
// director use the same object.
class Cue {
public:
    virtual ~Cue() = default;
    virtual void OnStart(Director& director) = 0;
};

// Plays a cut-scene: a clip that can move everything in the stage, and cues at certain times. It starts when
// its object is switched on. So switching the object off and on starts it again. When it is switched off or
// stopped, it resets everything that it has moved.
class Director final : public Component {
public:
    enum class Ending { Hold, Loop, Stop };
    struct TimedCue {
        float Time;
        std::shared_ptr<Cue> What;
    };

    const Clip* Motion = nullptr;
    // The paths in the clip start at this object, and the clip's events call methods of its components. Null:
    // the object of this component.
    Ref<Object> Stage;
    std::vector<TimedCue> Cues;
    Ending AtEnd = Ending::Hold;
    bool PlaysAtOnce = true;
    float Speed = 1;        // 2 plays the cut-scene in half of its duration
    bool Unscaled = false;  // true: also plays while the game is paused

    void Fields(FieldList& fields) override;
    void OnEnable() override;
    void OnDisable() override;

    void Play();  // continues after a pause; after its end, starts again
    void Pause() { _playing = false; }
    void Stop();

    // Returns false while it is paused, and after its end.
    bool IsPlaying() const { return _playing && _time < Duration(); }
    float Time() const { return _time; }  // after its end, this returns the duration
    void SetTime(float seconds);
    // Returns the seconds from the start until the clip is over and all cues have started.
    float Duration() const;

private:
    friend struct AnimationOrder;
    template <class T>
    friend class ActiveList;

    void Step(float dt);

    float _time = 0;
    bool _playing = false;
    bool _begins = true;  // true: the next frame shows `_time` first, and advances it afterwards
    DrivenValues _values;
    std::vector<const ClipEvent*> _events;
    size_t _order = 0;  // index in the list of active directors
};

}  // namespace host
