/*
 * Lets scene objects make sound in two ways. A SoundSource keeps the state of its main clip
 * itself, and SoundState advances and shows it; clips from PlayOnce become separate entries in
 * SoundState, which Stop doesn't reach. A SoundEmitter only holds a handle to an event. Both can
 * start when enabled and stop when disabled.
 */
#include "host/sound/source.h"

#include <algorithm>

#include "host/scene/object.h"
#include "host/sound/sound_state.h"
#include "host/ui/canvas.h"

namespace host {

float ClipLength(std::string_view clip) {
    return clip.empty() ? 0 : PlanOf(clip).Seconds;
}

void SoundSource::Fields(FieldList& fields) {
    fields.Add("Clip", Clip)
        .Add("Volume", Volume)
        .Add("Pitch", Pitch)
        .Add("Loop", Loop)
        .Add("Mute", Mute)
        .Add("PlayOnAwake", PlayOnAwake)
        .Add("FromPlace", FromPlace)
        .Add("Output", Output)
        .Method("Play", &SoundSource::Play)
        .Method("Stop", &SoundSource::Stop);
}

void SoundSource::OnEnable() {
    if (PlayOnAwake) {
        Play();
    }
}

void SoundSource::OnDisable() {
    Stop();
}

void SoundSource::Play() {
    if (!IsActive() || Clip.empty()) {
        return;
    }
    // A looping clip skips this test, so it is never silenced for coming too soon.
    const bool tooSoon =
        !Loop && Sounds().ComesTooSoon(PlanOf(Clip), FromPlace ? Owner().Position().XY() : Vec2{});
    if (tooSoon && _playing) {
        return;  // lets the previous sound continue, for example while a text appears letter by letter
    }
    _playing = true;
    SetTime(0);
    // Must follow SetTime, which clears `_heard`. A clip that comes too soon still counts as
    // playing, but silently.
    _heard.Voice = tooSoon ? kUnheard : 0;
}

void SoundSource::Stop() {
    _playing = false;
    _time = 0;
}

void SoundSource::SetTime(float seconds) {
    const float length = ClipLength(Clip);
    // A time outside the clip restarts it: with a length of 2 seconds, 1.5 is kept, but 2 and -1
    // become 0. Without a clip the length is 0, so the result is always 0.
    _time = seconds >= 0 && seconds < length ? seconds : 0;
    _heard = {};
}

void SoundSource::PlayOnce(std::string_view clip, float volume) {
    if (!IsActive() || clip.empty()) {
        return;
    }
    SoundInstance sound = Sounds().Create(PlanOf(clip));
    SoundState::Playing& playing = *Sounds().Find(sound);
    playing.Once = true;
    playing.OnSource = true;
    playing.Output = Output;
    // Calculated once, at the start: 0.5 for a source at 0.5 gives 0.25, and a later change of
    // Volume or Mute doesn't alter this entry.
    playing.Volume = Mute ? 0 : volume * Volume;
    playing.Pitch = std::max(Pitch, 0.0f);
    playing.Place = FromPlace ? Owner().Position().XY() : Vec2{};
    sound.Start();
    sound.Release();
}

void SoundEmitter::Fields(FieldList& fields) {
    fields.Add("Event", Event).Method("Play", &SoundEmitter::Play).Method("Stop", &SoundEmitter::Stop);
}

void SoundEmitter::OnEnable() {
    if (!Event.empty()) {
        Play();
    }
}

void SoundEmitter::OnDisable() {
    Stop();
}

void SoundEmitter::Play() {
    // Fades out the previous event before its handle is overwritten; afterwards this emitter
    // couldn't stop it any more.
    Stop();
    _sound = CreateSound(Event);
    // Sounds of a canvas over the screen have no position in the world.
    if (const auto* canvas = Owner().GetAbove<Canvas>(); !canvas || canvas->IsInWorld()) {
        _sound.Attach(Owner());
    }
    _sound.Start();
    // The handle stays usable after the release, so Stop can still fade out a looping event.
    _sound.Release();
}

void SoundEmitter::Stop() {
    _sound.FadeOut();
}

}  // namespace host
