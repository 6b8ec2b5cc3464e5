#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

#include "host/animation/clip.h"

// Attacks that the usual gesture doesn't tell: a part goes up, a face shuts, a blow has times or a hit box of
// its own. Mostly bosses have rows here, and a few common monsters; `attacks.cpp` and `moves.cpp` make clips
// of them.
namespace content {

// A part of a figure at rest, as the sign of a blow, and while the boss is weak.
struct PosedPart {
    std::string_view Figure, Part;
    struct At {
        host::Vec2 Place;  // as in FigurePart
        float Turn = 0;
    } Rest, Sign, Weak;
    std::string_view Picture = {}, SignPicture = {}, WeakPicture = {};  // where they change
};
std::vector<PosedPart> PosesOf(std::string_view figure);
// Some attacks have a sign of their own.
std::vector<PosedPart> PosesOf(std::string_view figure, std::string_view monster, std::string_view clip);

// Seconds of an attack's sign, of its blow, and of the weakness after it.
struct AttackTiming {
    std::string_view Monster, Clip;
    float Sign, Blow, Rest;
    enum class Manner : uint8_t {
        Usual,
        Holds,  // the sign's pose, until the blow is over
        Pants,  // out of breath, where a blade reaches him
    } Manner = Manner::Usual;
};
const AttackTiming* AttackTimingOf(std::string_view monster, std::string_view clip);
bool EverPants(std::string_view monster);

// A part that a clip switches at other moments than with the blow.
struct AttackMoment {
    std::string_view Monster, Clip, Part;
    float From, To;  // seconds
};
std::vector<AttackMoment> MomentsOf(std::string_view monster, std::string_view clip);
// The first clip that tells a moment of the part; none: it follows the blow.
std::string_view ClipThatTimes(std::string_view monster, std::string_view part);

// What a clip calls by name, beside the usual.
struct AttackCall {
    std::string_view Monster, Clip, Method;
    float At;  // seconds
};
std::vector<AttackCall> CallsOf(std::string_view monster, std::string_view clip);

// What isn't drawn with the figure: a gun's place, a fist that flies. It looks to the right.
struct AttackPart {
    std::string_view Monster, Part;
    host::Vec2 Place;  // units from its parent
    std::string_view Picture = {};
    host::Vec2 Size = {};  // of a hit box or a range; none: as far as the blow is drawn
};
const AttackPart* AttackPartOf(std::string_view monster, std::string_view part);
std::vector<AttackPart> PartsOf(std::string_view monster);

// Moves such parts as the clip says.
void MoveParts(host::Clip& clip, std::string_view monster);

// Puts the parts into their sign from `sign` to `hit`, and into weakness from `weak` to `end`.
void PoseParts(host::Clip& clip, std::span<const PosedPart> parts, float sign, float hit, float weak,
               float end);

}  // namespace content
