#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "host/animation/clip.h"

// Bosses are told by more than a gesture: a part of them goes up, a face shuts. Their attacks have times of
// their own, too.
namespace content {

// A part of a figure at rest, as the sign of a blow, and while the boss is weak.
struct PosedPart {
    std::string_view Figure, Part;
    struct At {
        host::Vec2 Place;  // as in FigurePart
        float Turn = 0;
    } Rest, Sign, Weak;
    std::string_view Picture = {}, WeakPicture = {};  // where they change
};
std::vector<const PosedPart*> PosesOf(std::string_view figure);

// Seconds of an attack's sign, of its blow, and of the weakness after it.
struct BossTiming {
    std::string_view Boss, Clip;
    float Sign, Blow, Rest;
};
const BossTiming* BossTimingOf(std::string_view boss, std::string_view clip);

// A part that an attack switches at other moments than with the blow.
struct BossMoment {
    std::string_view Boss, Clip, Part;
    float From, To;  // seconds
};
std::vector<const BossMoment*> MomentsOf(std::string_view boss, std::string_view clip);

// Puts the parts into their sign from `sign` to `hit`, and into weakness from `weak` to `end`.
void PoseParts(host::Clip& clip, std::span<const PosedPart* const> parts, float sign, float hit, float weak,
          float end);

}  // namespace content
