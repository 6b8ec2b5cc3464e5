#include "host/animation/clip.h"

#include <algorithm>
#include <limits>

namespace host {
namespace {

constexpr float kHold = std::numeric_limits<float>::infinity();  // the value stays until the next key

Curve StepsOf(Clip::Switches values) {
    std::vector<CurveKey> keys;
    for (auto [time, on] : values) {
        keys.push_back({time, on ? 1.0f : 0.0f, 0, kHold});
    }
    return Curve(std::move(keys));
}

Curve EasedOf(Clip::Points points) {
    std::vector<CurveKey> keys;
    for (auto [time, value] : points) {
        keys.push_back({time, value});
    }
    return Curve(std::move(keys));
}

Curve EasedPart(Clip::Places places, float Vec2::* part) {
    std::vector<CurveKey> keys;
    for (auto& [time, place] : places) {
        keys.push_back({time, place.*part});
    }
    return Curve(std::move(keys));
}

}  // namespace

Clip& Clip::Add(std::string_view path, Channel what, Curve values, std::string_view component,
                std::string_view field, int part) {
    _tracks.push_back({std::string(path), what, std::string(component), std::string(field), part, std::move(values), {}});
    return *this;
}

Clip& Clip::Switch(std::string_view path, Switches values) { return Add(path, Channel::Active, StepsOf(values)); }

Clip& Clip::SwitchComponent(std::string_view path, std::string_view component, Switches values) {
    return Add(path, Channel::Enabled, StepsOf(values), component);
}

Clip& Clip::Move(std::string_view path, Places places) {
    return Add(path, Channel::X, EasedPart(places, &Vec2::x)).Add(path, Channel::Y, EasedPart(places, &Vec2::y));
}

Clip& Clip::Turn(std::string_view path, Points degrees) { return Add(path, Channel::Angle, EasedOf(degrees)); }

Clip& Clip::Scale(std::string_view path, Places scales) {
    return Add(path, Channel::ScaleX, EasedPart(scales, &Vec2::x))
        .Add(path, Channel::ScaleY, EasedPart(scales, &Vec2::y));
}

Clip& Clip::Mirror(std::string_view path, Switches values) {
    std::vector<CurveKey> keys;
    for (auto [time, mirrored] : values) {
        keys.push_back({time, mirrored ? 180.0f : 0.0f, 0, kHold});
    }
    return Add(path, Channel::AngleY, Curve(std::move(keys)));
}

Clip& Clip::Set(std::string_view path, std::string_view component, std::string_view field, Curve values) {
    return Add(path, Channel::Field, std::move(values), component, field);
}

Clip& Clip::Tint(std::string_view path, Colors colors, std::string_view component, std::string_view field) {
    float Color::* const parts[] = {&Color::r, &Color::g, &Color::b, &Color::a};
    for (int part = 0; part < 4; ++part) {
        std::vector<CurveKey> keys;
        for (auto& [time, color] : colors) {
            keys.push_back({time, color.*parts[part]});
        }
        Add(path, Channel::Field, Curve(std::move(keys)), component, field, part);
    }
    return *this;
}

Clip& Clip::Show(std::string_view path, Pictures pictures, std::string_view component, std::string_view field) {
    Add(path, Channel::Field, {}, component, field);
    for (auto [time, name] : pictures) {
        _tracks.back().PictureNames.emplace_back(time, name);
    }
    return *this;
}

Clip& Clip::Event(float time, std::string_view method, EventArgument argument) {
    auto place = std::upper_bound(_calls.begin(), _calls.end(), time,
                                  [](float t, const Call& call) { return t < call.Time; });
    _calls.insert(place, {time, std::string(method), std::move(argument)});
    return *this;
}

}  // namespace host
