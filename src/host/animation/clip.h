#pragma once

#include <limits>
#include <string>
#include <string_view>
#include <vector>

#include "host/base/curve.h"
#include "host/scene/object.h"

// Animation as an artist would draw it by hand: how the parts of a figure move, which of them are on, and
// when its components are called. Clips are plain data, made in code once and shared by all animators:
//
//     const Clip* chop = KeepClip(Clip("Chop")
//                                     .Lasts(0.4f)
//                                     .Turn("Arm", {{0, 60}, {0.1f, -80}, {0.4f, 0}})
//                                     .Switch("Arm/Blade/Hit", 0.1f, 0.2f)
//                                     .Drive("Face", &Sprite::Image, {{0, FindPicture("hero/angry")}})
//                                     .Call("SendAttack", 0.1f));
//
// Paths begin below the animated object; an empty path is the object itself. Paths without an object are
// skipped.
namespace host {

inline constexpr float kForever = std::numeric_limits<float>::infinity();

// How a value changes between two keys. Images, switches and whole numbers always change at once (Steps).
enum class Between { Soft, Straight, Steps };

template <class T>
struct Key {
    float Time;
    T Value;
};

// Up to four numbers, or a pointer to an asset. Numbers can change gradually between two keys, assets can't.
struct ClipValue {
    float Numbers[4] = {};
    const void* Asset = nullptr;
};

// Where a field is that a clip changes: its component, which may be null, and the address of the field.
struct FieldPlace {
    Component* Part = nullptr;
    void* Member = nullptr;
};

// How one value changes during the clip.
struct ClipTrack {
    enum class Target : uint8_t { Active, Enabled, Position, Angles, Scale, Field };
    enum class Kind : uint8_t { Numbers, Whole, Switch, Asset };

    std::string Path;
    Target What = Target::Field;
    Kind Is = Kind::Numbers;
    int Count = 1;  // how many numbers the track changes; the order of angles is z, y, x
    std::vector<Curve> Numbers;
    std::vector<Key<const void*>> Assets;
    std::function<FieldPlace(Object&)> Locate;  // finds the field; only set if `What` is Enabled or Field

    ClipValue At(float time) const;
};

// Calls the method with this name on all components of the animated object that have it.
struct ClipEvent {
    float Time;
    std::string Method;
    EventArgument Argument;
};

class Clip {
public:
    explicit Clip(std::string_view name) : _name(name) {}

    // --- Making a clip ---
    // Sets the clip's length. Without this call a clip lasts until its last key or event.
    Clip& Lasts(float seconds);
    Clip& Loops();

    // Switches an object on at `from` and off at `to`. Before and after this time it is off.
    Clip& Switch(std::string_view path, float from, float to = kForever);
    Clip& Switch(std::string_view path, const std::vector<Key<bool>>& keys);
    // The same for a component: the first one of this class on the object. For example,
    // Enable<Collider>("Body", 0, 0.3f).
    template <class T>
    Clip& Enable(std::string_view path, float from, float to = kForever) {
        return AddSwitch(path, ClipTrack::Target::Enabled, Window(from, to),
                         [](Object& object) { return FieldPlace{object.Get<T>()}; });
    }

    // These functions change the position, the rotation around z, and the scale, all relative to the parent.
    // The z of the position doesn't change.
    Clip& Move(std::string_view path, const std::vector<Key<Vec2>>& keys, Between between = Between::Soft);
    Clip& Turn(std::string_view path, const std::vector<Key<float>>& keys, Between between = Between::Soft);
    Clip& Scale(std::string_view path, const std::vector<Key<Vec2>>& keys, Between between = Between::Soft);
    Clip& TurnInSpace(std::string_view path, const std::vector<Key<Vec3>>& keys,
                      Between between = Between::Soft);

    // Changes a public field of the first `T` on the object at `path`. The field can be a number, a vector, a
    // colour, a bool, or a pointer to an asset such as an image.
    template <class T, class V>
    Clip& Drive(std::string_view path, V T::* member, const std::vector<Key<std::type_identity_t<V>>>& keys,
                Between between = Between::Soft) {
        ClipTrack& track = AddTrack(path, ClipTrack::Target::Field);
        track.Locate = [member](Object& object) {
            T* part = object.Get<T>();
            return part ? FieldPlace{part, &(part->*member)} : FieldPlace{};
        };
        if constexpr (std::is_pointer_v<V>) {
            track.Is = ClipTrack::Kind::Asset;
            for (const auto& key : keys) {
                track.Assets.push_back({key.Time, key.Value});
            }
            ExtendTo(keys.empty() ? 0 : keys.back().Time);
        } else if constexpr (std::is_integral_v<V>) {
            static_assert(std::is_same_v<V, bool> || std::is_same_v<V, int>);
            track.Is = std::is_same_v<V, bool> ? ClipTrack::Kind::Switch : ClipTrack::Kind::Whole;
            SetKeys(track, keys, Between::Steps);
        } else {
            SetKeys(track, keys, between);
        }
        return *this;
    }

    Clip& Call(std::string_view method, float time, EventArgument argument = {});

    // --- Reading a clip ---
    const std::string& Name() const { return _name; }
    float Length() const { return _length; }
    const std::vector<ClipTrack>& Tracks() const { return _tracks; }

    // Returns the time in the clip after it has played for `playedTime` seconds. A clip that repeats starts
    // again. Other clips stay at their end.
    float TimeInClip(double playedTime) const;
    // Adds the events after `from`, up to and including `to`, to `due`. Both times count from the start of
    // playing. If `first` is true, also adds the events exactly at `from`.
    void CollectEvents(double from, double to, bool first, std::vector<const ClipEvent*>& due) const;

private:
    static std::vector<Key<bool>> Window(float from, float to);
    ClipTrack& AddTrack(std::string_view path, ClipTrack::Target what);
    Clip& AddSwitch(std::string_view path, ClipTrack::Target what, const std::vector<Key<bool>>& keys,
                    std::function<FieldPlace(Object&)> locate = {});
    template <class V>
    void SetKeys(ClipTrack& track, const std::vector<Key<V>>& keys, Between between);
    void ExtendTo(float time);

    std::string _name;
    float _length = 0;
    bool _hasOwnLength = false;
    bool _loop = false;
    std::vector<ClipTrack> _tracks;
    std::vector<ClipEvent> _events;  // in the order of their times
};

// Stores a clip until the program ends, so that code may keep a pointer to it. If a clip with the same name
// is already stored, returns the stored one, because the builder of a scene may run several times.
const Clip* KeepClip(Clip clip);
const Clip* FindClip(std::string_view name);

}  // namespace host
