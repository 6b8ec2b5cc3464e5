/*
 * Moves `_time` forward in Step, shows the clip at that time through `_values`, and then runs the
 * clip's events and the cues that the step has passed. SetTime sets `_begins`, which makes the
 * next step show the new time before time advances. Stop and the end of a stopping cut-scene give
 * the changed values back through Rebind.
 */
#include "host/animation/director.h"

#include "host/animation/animation_state.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace host {

void Director::Fields(FieldList& fields) {
    fields.Add("Motion", Motion).Add("Stage", Stage).Add("Cues", Cues).Add("AtEnd", AtEnd);
    fields.Add("PlaysAtOnce", PlaysAtOnce).Add("Speed", Speed).Add("Unscaled", Unscaled);
    fields.Method("Play", &Director::Play).Method("Stop", &Director::Stop);
}

void Director::OnEnable() {
    TheOrder().Directors.Join(*this);
    if (PlaysAtOnce) {
        Play();
    }
}

void Director::OnDisable() {
    TheOrder().Directors.Leave(*this);
    if (Owner().InScene().Loaded()) {
        Stop();
    }
}

void Director::Play() {
    if (_time >= Duration()) {
        SetTime(0);
    }
    _playing = true;
}

void Director::Stop() {
    _playing = false;
    SetTime(0);
    _values.Rebind();
}

void Director::SetTime(float seconds) {
    _time = seconds;
    _begins = true;
}

float Director::Duration() const {
    float duration = Motion ? Motion->Length() : 0;
    for (const TimedCue& cue : Cues) {
        duration = std::max(duration, cue.Time);
    }
    return duration;
}

void Director::Step(float dt) {
    if (!_playing) {
        return;
    }
    const float duration = Duration();
    // The end is shown for one step before the loop restarts.
    if (_time >= duration && !_begins && AtEnd == Ending::Loop) {
        SetTime(0);
    }
    const bool begins = std::exchange(_begins, false);
    const float before = _time;
    if (!begins) {
        _time = std::min(_time + dt * Speed, duration);
    }
    const bool endsNow = _time >= duration && (begins || before < duration);

    Object& stage = Stage ? *Stage : Owner();
    if (Motion) {
        _values.Begin(stage);
        // A late cue can make the duration longer than the clip. With a clip of 4 seconds and a
        // cue at 6, the clip's last moment is held from 4 to 6.
        _values.Add(Motion, std::min(_time, Motion->Length()), 1);
        _values.EndLayer(1);
        Motion->CollectEvents(before, _time, begins, _events);
        _values.Write();
        CallEvents(stage, _events);
    }
    for (size_t i = 0; i < Cues.size() && IsActive(); ++i) {
        // A step from 1.9 to 2 runs a cue at 2, and the next step, which starts at 2, doesn't run
        // it again.
        if (Cues[i].Time <= _time && (Cues[i].Time > before || (begins && Cues[i].Time == before))) {
            RunGuarded(Owner().Path(), [this, cue = Cues[i].What] { cue->OnStart(*this); });
        }
    }
    if (endsNow && AtEnd == Ending::Stop && IsActive()) {
        _playing = false;
        _values.Rebind();
    }
}

}  // namespace host
