#include "wildlife/moods.h"

#include <cmath>

#include "wildlife/creature_utility.h"

namespace redev::quastel {

namespace {

constexpr float kTwitches = 7;  // seconds between two

}  // namespace

void Moods::Fields(FieldList& fields) {
    fields.Add("Gestures", Gestures).Add("Looks", Looks).Add("Twitch", Twitch);
}

void Moods::Start() {
    _sensor = Owner().Get<ISensor>();
    _motor = Owner().Get<CreatureUtility>();
    _twitchCounter = std::fmod(std::abs(Owner().Position().x), 1.0f) * kTwitches;  // not all at once
}

void Moods::Update(float dt) {
    if (!_sensor->IsVital() || (_motor && _motor->IsAttacking)) {
        Gestures->Hold(nullptr);
        return;
    }
    const host::Clip* look = Looks[static_cast<size_t>(_sensor->Feeling())];
    Gestures->Hold(look);
    _twitchCounter -= dt;
    if (!look && _twitchCounter <= 0) {
        _twitchCounter = kTwitches;
        Gestures->Play(*Twitch);
    }
}

}  // namespace redev::quastel
