/*
 * Turns lists of keys into curves, reads them at a given time, and finds the events that are due.
 * The making methods each append a track or an event and, unless Lasts has set a length, extend
 * the clip to its latest time. When a clip plays, TimeInClip maps the played time to a time in the
 * clip for ClipTrack::At, while CollectEvents works with the played time itself, because one step
 * can cross several repetitions. Kept clips are shared and reached through const pointers.
 */
#include "host/animation/clip.h"

#include <cmath>
#include <map>

#include "host/base/log.h"

namespace host {

namespace {

// with this slope the value doesn't change until the next key
constexpr float kStepSlope = std::numeric_limits<float>::infinity();

// These overloads write the parts of a value to `out` and return how many there are. `out` needs
// room for four numbers, because a colour has four.
int Numbers(float value, float* out) {
    out[0] = value;
    return 1;
}
int Numbers(Vec2 value, float* out) {
    out[0] = value.x, out[1] = value.y;
    return 2;
}
int Numbers(Vec3 value, float* out) {
    out[0] = value.x, out[1] = value.y, out[2] = value.z;
    return 3;
}
int Numbers(Color value, float* out) {
    out[0] = value.r, out[1] = value.g, out[2] = value.b, out[3] = value.a;
    return 4;
}

}  // namespace

ClipValue ClipTrack::At(float time) const {
    ClipValue value;
    // Asset tracks keep the default Count of 1 but have no curves, so they must skip this loop.
    for (int i = 0; i < Count && Is != Kind::Asset; ++i) {
        value.Numbers[i] = Numbers[i].At(time);
    }
    // The last key that isn't after `time` wins, so the keys must be in the order of their times.
    // The first key also counts before its own time: with keys at 0.2 and 0.5, time 0.1 gives the
    // first and 0.6 the second.
    for (const auto& key : Assets) {
        if (key.Time <= time || &key == &Assets.front()) {
            value.Asset = key.Value;
        }
    }
    return value;
}

// --- Making a clip ---

Clip& Clip::Lasts(float seconds) {
    // This length wins whether it is set before or after the keys. With Lasts(0.4f), a key at 0.6
    // doesn't make the clip longer.
    _length = seconds;
    _hasOwnLength = true;
    return *this;
}

Clip& Clip::Loops() {
    _loop = true;
    return *this;
}

void Clip::ExtendTo(float time) {
    // A key or event at infinity is ignored here, so it can't make the clip endless.
    if (!_hasOwnLength && std::isfinite(time)) {
        _length = std::max(_length, time);
    }
}

ClipTrack& Clip::AddTrack(std::string_view path, ClipTrack::Target what) {
    // The next call may move the tracks, so callers must finish with the reference before they add
    // another.
    ClipTrack& track = _tracks.emplace_back();
    track.Path = path;
    track.What = what;
    return track;
}

template <class V>
void Clip::SetKeys(ClipTrack& track, const std::vector<Key<V>>& keys, Between between) {
    float numbers[4] = {};
    if constexpr (std::is_integral_v<V>) {
        track.Count = 1;
    } else {
        // The count comes from an empty value, not from the keys, so a track without keys still
        // gets the number of curves that `At` reads.
        track.Count = Numbers(V{}, numbers);
    }
    track.Numbers.resize(static_cast<size_t>(track.Count));
    for (const Key<V>& key : keys) {
        if constexpr (std::is_integral_v<V>) {
            numbers[0] = static_cast<float>(key.Value);
        } else {
            Numbers(key.Value, numbers);
        }
        for (int i = 0; i < track.Count; ++i) {
            // For Soft and Straight, 0 is only a placeholder: the slopes are set below, once the
            // curve has all its keys.
            float slope = between == Between::Steps ? kStepSlope : 0;
            track.Numbers[i].Add({key.Time, numbers[i], slope, slope});
        }
        ExtendTo(key.Time);
    }
    for (Curve& curve : track.Numbers) {
        if (between == Between::Soft) {
            curve.Soften();
        } else if (between == Between::Straight) {
            curve.Straighten();
        }
    }
}
// The template is defined here, but Drive uses it from the header. Another value type needs its
// own line here and, unless it is integral, a `Numbers` overload, or the program won't build.
template void Clip::SetKeys(ClipTrack&, const std::vector<Key<bool>>&, Between);
template void Clip::SetKeys(ClipTrack&, const std::vector<Key<int>>&, Between);
template void Clip::SetKeys(ClipTrack&, const std::vector<Key<float>>&, Between);
template void Clip::SetKeys(ClipTrack&, const std::vector<Key<Vec2>>&, Between);
template void Clip::SetKeys(ClipTrack&, const std::vector<Key<Vec3>>&, Between);
template void Clip::SetKeys(ClipTrack&, const std::vector<Key<Color>>&, Between);

// Window(0.1, 0.2) gives the keys off at 0, on at 0.1 and off at 0.2. If `from` is 0, the first
// key is left out. If `to` is kForever, the last one is left out, and the switch stays on.
std::vector<Key<bool>> Clip::Window(float from, float to) {
    std::vector<Key<bool>> keys{{from, true}};
    if (from > 0) {
        keys.insert(keys.begin(), {0, false});
    }
    if (std::isfinite(to)) {
        keys.push_back({to, false});
    }
    return keys;
}

Clip& Clip::AddSwitch(std::string_view path, ClipTrack::Target what, const std::vector<Key<bool>>& keys,
                      std::function<FieldPlace(Object&)> locate) {
    ClipTrack& track = AddTrack(path, what);
    track.Is = ClipTrack::Kind::Switch;
    track.Locate = std::move(locate);
    SetKeys(track, keys, Between::Steps);
    return *this;
}

Clip& Clip::Switch(std::string_view path, float from, float to) {
    return AddSwitch(path, ClipTrack::Target::Active, Window(from, to));
}
Clip& Clip::Switch(std::string_view path, const std::vector<Key<bool>>& keys) {
    return AddSwitch(path, ClipTrack::Target::Active, keys);
}

Clip& Clip::Move(std::string_view path, const std::vector<Key<Vec2>>& keys, Between between) {
    SetKeys(AddTrack(path, ClipTrack::Target::Position), keys, between);
    return *this;
}
Clip& Clip::Turn(std::string_view path, const std::vector<Key<float>>& keys, Between between) {
    SetKeys(AddTrack(path, ClipTrack::Target::Angles), keys, between);
    return *this;
}
Clip& Clip::Scale(std::string_view path, const std::vector<Key<Vec2>>& keys, Between between) {
    SetKeys(AddTrack(path, ClipTrack::Target::Scale), keys, between);
    return *this;
}
Clip& Clip::TurnInSpace(std::string_view path, const std::vector<Key<Vec3>>& keys, Between between) {
    ClipTrack& track = AddTrack(path, ClipTrack::Target::Angles);
    SetKeys(track, keys, between);
    // The track stores the angles in the order z, y, x, because most tracks only rotate around z.
    std::swap(track.Numbers[0], track.Numbers[2]);
    return *this;
}

Clip& Clip::Call(std::string_view method, float time, EventArgument argument) {
    // Inserting before the first later event keeps the list sorted, and events with the same time
    // stay in the order of their calls.
    auto later = std::find_if(_events.begin(), _events.end(),
                              [time](const ClipEvent& event) { return event.Time > time; });
    _events.insert(later, {time, std::string(method), std::move(argument)});
    ExtendTo(time);
    return *this;
}

// --- Reading a clip ---

float Clip::TimeInClip(double playedTime) const {
    // A repeating clip without a length also goes this way, because the division below would be by
    // zero. Negative times give 0.
    if (!_loop || _length <= 0) {
        return static_cast<float>(std::clamp<double>(playedTime, 0, _length));
    }
    // With a length of 0.5, a played time of 1.25 is two full rounds and gives 0.25. Exactly 1.0
    // gives 0, not 0.5.
    return static_cast<float>(playedTime - std::floor(playedTime / _length) * _length);
}

void Clip::CollectEvents(double from, double to, bool first, std::vector<const ClipEvent*>& due) const {
    // Time runs backwards when a player has a negative speed. No events are due then.
    if (_events.empty() || to < from) {
        return;
    }
    double round = 0, lastRound = 0;  // when the first and the last repetition to check begin, in seconds
    if (_loop && _length > 0) {
        // Starts one round earlier, because an event exactly at the end of the clip belongs to the round
        // before.
        round = std::max(0.0, std::floor(from / _length) - 1) * _length;
        lastRound = std::floor(to / _length) * _length;
    }
    // A clip that doesn't repeat gets exactly one pass. The minimum step lets the loop end even if
    // the length is 0. For a repeating clip of 0.5 seconds, from 0.75 to 1.25, the rounds begin at
    // 0, 0.5 and 1; an event at 0.5 falls on 0.5, 1 and 1.5, and only 1 is due.
    for (; round <= lastRound; round += std::max(_length, 1e-3f)) {
        for (const ClipEvent& event : _events) {
            double time = round + event.Time;
            // Leaving out `from` but including `to` means that two steps in a row don't both
            // report an event on their border. Events after the clip's end never come up.
            if (event.Time <= _length && time <= to && (time > from || (first && time == from))) {
                // The pointers lead into this clip's list, so they are valid only while the clip
                // exists and gets no more events.
                due.push_back(&event);
            }
        }
    }
}

// --- Keeping ---

static std::map<std::string, Clip, std::less<>>& KeptClips() {
    static auto* clips = new std::map<std::string, Clip, std::less<>>;
    return *clips;
}

const Clip* KeepClip(Clip clip) {
    const auto [kept, isNew] = KeptClips().try_emplace(clip.Name(), clip);
    // Running the same builder again gives an equal length and number of tracks, so it logs
    // nothing.
    if (!isNew &&
        (kept->second.Length() != clip.Length() || kept->second.Tracks().size() != clip.Tracks().size())) {
        LogError("two clips have the same name", "clip " + clip.Name());
    }
    return &kept->second;
}

const Clip* FindClip(std::string_view name) {
    auto found = KeptClips().find(name);
    return found == KeptClips().end() ? nullptr : &found->second;
}

}  // namespace host
