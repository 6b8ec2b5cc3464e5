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

// How a value changes between two keys. Pictures, switches and whole numbers always step.
enum class Between { Soft, Straight, Steps };

template <class T>
struct Key {
    float Time;
    T Value;
};

// Up to four numbers, or a pointer to an asset, which can't be mixed.
struct ClipValue {
    float Numbers[4] = {};
    const void* Asset = nullptr;
};

// Where to find a driven field: the component, which may be null, and the member's address.
struct FieldPlace {
    Component* Part = nullptr;
    void* Member = nullptr;
};

// One value over the clip's time.
struct ClipTrack {
    enum class Target : uint8_t { Active, Enabled, Position, Angles, Scale, Field };
    enum class Kind : uint8_t { Numbers, Whole, Switch, Asset };

    std::string Path;
    Target What = Target::Field;
    Kind Is = Kind::Numbers;
    int Count = 1;  // how many numbers it drives; angles are z, y, x
    std::vector<Curve> Numbers;
    std::vector<Key<const void*>> Assets;
    std::function<FieldPlace(Object&)> Locate;  // for Enabled and Field

    ClipValue At(float time) const;
};

// Calls the method of that name on every component of the animated object that declares it.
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

    // Switches an object on from one time up to another, and off otherwise.
    Clip& Switch(std::string_view path, float from, float to = kForever);
    Clip& Switch(std::string_view path, const std::vector<Key<bool>>& keys);
    // The same for the first component of a class, as in Enable<Collider>("Body", 0, 0.3f).
    template <class T>
    Clip& Enable(std::string_view path, float from, float to = kForever) {
        return AddSwitch(path, ClipTrack::Target::Enabled, Window(from, to),
                         [](Object& object) { return FieldPlace{object.Get<T>()}; });
    }

    // Position, rotation about z, and scale, relative to the parent. The z position stays as it is.
    Clip& Move(std::string_view path, const std::vector<Key<Vec2>>& keys, Between between = Between::Soft);
    Clip& Turn(std::string_view path, const std::vector<Key<float>>& keys, Between between = Between::Soft);
    Clip& Scale(std::string_view path, const std::vector<Key<Vec2>>& keys, Between between = Between::Soft);
    Clip& TurnInSpace(std::string_view path, const std::vector<Key<Vec3>>& keys,
                      Between between = Between::Soft);

    // Drives a public field of the first component of a class: a number, vector, colour, switch, or a pointer
    // to a shared asset such as a picture.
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
            Reach(keys.empty() ? 0 : keys.back().Time);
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

    // Returns the time in the clip after so many seconds of playing: loops start again, other clips hold
    // their end.
    float Moment(double playedTime) const;
    // Appends the events after `from`, up to `to`, both in playing time. The first step also includes those
    // at `from`.
    void CollectEvents(double from, double to, bool first, std::vector<const ClipEvent*>& due) const;

private:
    static std::vector<Key<bool>> Window(float from, float to);
    ClipTrack& AddTrack(std::string_view path, ClipTrack::Target what);
    Clip& AddSwitch(std::string_view path, ClipTrack::Target what, const std::vector<Key<bool>>& keys,
                    std::function<FieldPlace(Object&)> locate = {});
    template <class V>
    void SetKeys(ClipTrack& track, const std::vector<Key<V>>& keys, Between between);
    void Reach(float time);

    std::string _name;
    float _length = 0;
    bool _lengthTold = false;
    bool _loop = false;
    std::vector<ClipTrack> _tracks;
    std::vector<ClipEvent> _events;  // by time
};

// Keeps a clip until the program ends, so that a plain pointer to it may be held. If a clip of the same name
// is already kept, that one stays and is returned: a scene's builder may run again.
const Clip* KeepClip(Clip clip);
const Clip* FindClip(std::string_view name);

}  // namespace host
