#include "content/paper/flinch.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/drawing/drawings.h"
#include "host/drawing/sprite.h"

namespace content {
namespace {

using host::Vec2;

constexpr std::string_view kInk = "#2a1720", kEyeWhite = "#fff3d6";

// A circle in the text of an SVG file.
struct Circle {
    size_t Begin = 0, Size = 0;  // its position in the text
    Vec2 Middle;
    float Radius = 0;
    bool IsInk = false, IsWhite = false;
};

float NumberOf(std::string_view shape, std::string_view name) {
    const size_t at = shape.find(fmt::format(" {}=\"", name));
    return at == shape.npos ? 0 : std::strtof(shape.data() + at + name.size() + 3, nullptr);
}

std::vector<Circle> CirclesIn(const std::string& drawing) {
    std::vector<Circle> circles;
    for (size_t at = 0; (at = drawing.find("<circle", at)) != drawing.npos; ++at) {
        const size_t size = drawing.find("/>", at) + 2 - at;
        const std::string_view shape(drawing.data() + at, size);
        const auto isFilled = [shape](std::string_view colour) {
            return shape.find(fmt::format("fill=\"{}\"", colour)) != shape.npos;
        };
        circles.push_back({at,
                           size,
                           {NumberOf(shape, "cx"), NumberOf(shape, "cy")},
                           NumberOf(shape, "r"),
                           isFilled(kInk),
                           isFilled(kEyeWhite)});
    }
    return circles;
}

bool IsPair(const Circle& left, const Circle& right) {
    constexpr float kMinDistance = 15, kMaxDistance = 60, kMaxSlope = 0.6f;
    const Vec2 between = right.Middle - left.Middle;
    return left.IsInk && right.IsInk && left.Radius == right.Radius && between.x > kMinDistance &&
           between.x < kMaxDistance && std::abs(between.y) < between.x * kMaxSlope;
}

// Returns the indices of the circles that are eyes.
std::vector<size_t> EyesAmong(const std::vector<Circle>& circles) {
    constexpr float kMinSingleRadius = 8;
    std::optional<size_t> largest;
    for (size_t left = 0; left < circles.size(); ++left) {
        for (size_t right = left + 1; right < circles.size(); ++right) {
            if (IsPair(circles[left], circles[right])) {
                return {left, right};
            }
        }
        if (circles[left].IsInk && circles[left].Radius >= kMinSingleRadius &&
            (!largest || circles[left].Radius > circles[*largest].Radius)) {
            largest = left;
        }
    }
    return largest ? std::vector{*largest} : std::vector<size_t>{};
}

// Returns a shut eye: two lines that meet at the nose.
std::string Squeezed(Vec2 middle, float radius, bool isRight) {
    constexpr float kLineWidth = 0.5f;  // as a fraction of the radius
    const float side = isRight ? -radius : radius;
    return fmt::format(R"(<path d="M{:.1f} {:.1f} L{:.1f} {:.1f} L{:.1f} {:.1f}" fill="none" stroke="{}" )"
                       R"(stroke-width="{:.1f}"/>)",
                       middle.x - side, middle.y - radius * 0.8f, middle.x + side, middle.y, middle.x - side,
                       middle.y + radius * 0.8f, kInk, radius * kLineWidth);
}

// Returns the picture of the same face with its eyes squeezed shut, or null if the picture shows no eyes. An
// eye is a round ink dot, with or without a white around it: two dots of the same size side by side, or a
// single large one.
const host::Picture* WithEyesShut(const host::Picture& face) {
    const std::string name = face.Name() + " hurt";
    if (host::HasPicture(name)) {
        return host::FindPicture(name);
    }
    std::string drawing = host::ShapesOf(face);
    const std::vector<Circle> circles = CirclesIn(drawing);
    const std::vector<size_t> eyes = EyesAmong(circles);
    if (eyes.empty()) {
        return nullptr;
    }
    for (size_t i = eyes.size(); i-- > 0;) {
        const Circle& dot = circles[eyes[i]];
        const Circle* white = eyes[i] > 0 ? &circles[eyes[i] - 1] : nullptr;
        const bool hasWhite =
            white && white->IsWhite && (white->Middle - dot.Middle).Length() < white->Radius;
        drawing.replace(dot.Begin, dot.Size,
                        hasWhite ? Squeezed(white->Middle, white->Radius * 0.7f, i > 0)
                                 : Squeezed(dot.Middle, dot.Radius * 1.2f, i > 0));
    }
    const Vec2 size = face.Size();
    return &host::KeepDrawing(
        name, fmt::format("<!-- pivot {0},{1} -->\n<svg width=\"{2}\" height=\"{3}\" viewBox=\"0 0 {2} {3}\">"
                          "{4}</svg>\n",
                          face.Pivot().x, size.y - face.Pivot().y, size.x, size.y, drawing));
}

}  // namespace

host::Clip FlinchClip(std::string_view name, std::string_view figure, float width, float strength) {
    constexpr float kLength = 0.3f, kHeld = 0.12f;                           // seconds
    constexpr float kWidthFraction = 0.4f, kMinWay = 0.14f, kMaxWay = 0.3f;  // fraction of the width; units
    constexpr Vec2 kSqueezed{-0.22f, 0.12f}, kStretched{0.04f, -0.03f};      // changes of the scale
    constexpr float kLean = 15;                                              // degrees
    const Vec2 way{-std::clamp(width * kWidthFraction, kMinWay, kMaxWay) * strength, 0}, whole{1, 1};
    const float lean = kLean * strength;
    return host::Clip(name)
        .Lasts(kLength)
        .Move(figure, {{0, way * 0.7f}, {kHeld / 2, way}, {kHeld, way}, {kLength, {}}})
        .Turn(figure, {{0, lean}, {kHeld, lean}, {kLength, 0}})
        .Scale(figure,
               {{0, whole + kSqueezed * strength}, {kHeld, whole + kStretched * strength}, {kLength, whole}});
}

void ShutEyes(host::Clip& clip, std::string_view root, std::span<const FigurePart> parts) {
    for (const FigurePart& part : parts) {
        if (part.Path == "Mouth") {
            continue;  // `WithEyesShut` could take a round mouth for an eye
        }
        if (const host::Picture* shut = WithEyesShut(*host::FindPicture(part.Picture))) {
            clip.Drive(fmt::format("{}/{}", root, part.Path), &host::Sprite::Image, {{0, shut}});
        }
    }
}

}  // namespace content
