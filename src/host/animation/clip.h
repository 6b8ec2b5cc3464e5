#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/base/curve.h"
#include "host/scene/fields.h"

namespace host {

// What an animation does over time, as plain data: it switches objects on and off, moves their parts and calls
// methods by name. Whoever makes a clip keeps it for the whole run; all others hold a plain pointer to it and know
// it by that. Paths lead from the animated object ("Hand/Weapon"; "" is the object itself).
//
//     Clip chop("Chop", 0.4f);
//     chop.Turn("Hand", {{0, 60}, {0.15f, -80}, {0.4f, 0}})
//         .Switch("Hand/Blade", {{0, false}, {0.1f, true}, {0.2f, false}})
//         .Event(0.1f, "SendAttack");
class Clip {
public:
    using Points = std::initializer_list<std::pair<float, float>>;      // time, value
    using Places = std::initializer_list<std::pair<float, Vec2>>;       // time, place
    using Switches = std::initializer_list<std::pair<float, bool>>;     // time, on or off
    using Colors = std::initializer_list<std::pair<float, Color>>;
    using Pictures = std::initializer_list<std::pair<float, std::string_view>>;

    Clip(std::string_view name, float length, bool loops = false) : Name(name), Length(length), Loops(loops) {}

    Clip& Switch(std::string_view path, Switches values);
    // Of a component, by its class's plain name ("BoxCollider").
    Clip& SwitchComponent(std::string_view path, std::string_view component, Switches values);
    // Local places, eased between the keys.
    Clip& Move(std::string_view path, Places places);
    Clip& Turn(std::string_view path, Points degrees);
    Clip& Scale(std::string_view path, Places scales);
    // Faces the other way: a turn about y by 180 degrees.
    Clip& Mirror(std::string_view path, Switches values);
    // A field that the component's class declares: bool, int, float, colour or picture.
    Clip& Set(std::string_view path, std::string_view component, std::string_view field, Curve values);
    Clip& Tint(std::string_view path, Colors colors, std::string_view component = "Sprite",
               std::string_view field = "Tint");
    Clip& Show(std::string_view path, Pictures pictures, std::string_view component = "Sprite",
               std::string_view field = "Image");
    // Calls the method of that name on every component of the animated object that has one.
    Clip& Event(float time, std::string_view method, EventArgument argument = {});

    std::string Name;
    float Length;  // seconds
    bool Loops;

    // --- For the player of clips ---
    enum class Channel { Active, Enabled, X, Y, Angle, AngleY, ScaleX, ScaleY, Field };
    struct Track {
        std::string Path;
        Channel What;
        std::string Component, FieldName;
        int Part = 0;                                            // of a colour: r, g, b, a
        Curve Values;                                            // switches are 0 and 1
        std::vector<std::pair<float, std::string>> PictureNames;  // instead of values
    };
    struct Call {
        float Time;
        std::string Method;
        EventArgument Argument;
    };
    const std::vector<Track>& Tracks() const { return _tracks; }
    const std::vector<Call>& Calls() const { return _calls; }  // by time

private:
    Clip& Add(std::string_view path, Channel what, Curve values, std::string_view component = {},
              std::string_view field = {}, int part = 0);

    std::vector<Track> _tracks;
    std::vector<Call> _calls;
};

}  // namespace host
