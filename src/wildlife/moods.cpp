/*
 * Turns the feeling that the sensor reports into clips and particles. Update asks for the feeling,
 * Show switches the clip and the sign, and a countdown adds twitches. Start must run first, since
 * Update needs the sensor.
 */
#include "wildlife/moods.h"

#include <cmath>

#include "wildlife/creature_utility.h"

namespace redev::quastel {

namespace {

constexpr float kTwitchInterval = 7;  // seconds between two twitches

}  // namespace

void Moods::Fields(FieldList& fields) {
    fields.Add("Gestures", Gestures).Add("Looks", Looks).Add("Twitch", Twitch).Add("Signs", Signs);
}

void Moods::Start() {
    _sensor = Owner().Get<ISensor>();
    _motor = Owner().Get<CreatureUtility>();
    // Each animal starts at a different time, so that they don't all twitch together.
    _twitchCounter = std::fmod(std::abs(Owner().Position().x), 1.0f) * kTwitchInterval;
}

void Moods::Update(float dt) {
    const bool lives = _sensor->IsVital();
    const redev::Feeling feeling = lives ? _sensor->Feeling() : redev::Feeling::None;
    Show(feeling);
    if (!lives || (_motor && _motor->IsAttacking)) {
        // Takes back the clip that Show has just set. The countdown to the next twitch also rests
        // meanwhile.
        Gestures->KeepPlaying(nullptr);
        return;
    }
    // This goes below zero while a feeling has its own clip, so an overdue twitch plays as soon as
    // that feeling ends.
    _twitchCounter -= dt;
    if (!Looks[static_cast<size_t>(feeling)] && _twitchCounter <= 0) {
        _twitchCounter = kTwitchInterval;
        Gestures->Play(*Twitch);
    }
}

void Moods::Show(redev::Feeling feeling) {
    // Needed even if the feeling is the same, because Update clears the clip during an attack.
    Gestures->KeepPlaying(Looks[static_cast<size_t>(feeling)]);
    if (feeling == _shown) {
        return;
    }
    for (redev::Feeling one : {_shown, feeling}) {
        if (const Ref<host::Particles>& sign = Signs[static_cast<size_t>(one)]) {
            sign->Owner().SetActive(one == feeling);
        }
    }
    _shown = feeling;
}

}  // namespace redev::quastel
