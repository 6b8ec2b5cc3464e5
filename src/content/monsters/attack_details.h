#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "content/monsters/guns.h"
#include "content/monsters/looks.h"
#include "host/animation/clip.h"
#include "monsters/monster_needs.h"

// Details of attacks that differ from the usual gesture of their style: a part goes up, a face shuts, a blow
// has its own timing or hit box. Mostly bosses have such rows, and a few common monsters; the rows are in
// `kinds`, in a file for each boss and region. `attacks.cpp` and `moves.cpp` make clips of them.
namespace content {

// The poses of a figure's part: during the sign of a blow, and while the boss is weak.
struct PosedPart {
    std::string_view Part;
    struct At {
        host::Vec2 Place;  // as in FigurePart
        float Turn = 0;
    } Sign, Weak;
    std::string_view SignPicture = {}, WeakPicture = {};  // if the part's picture changes for that pose

    At Rest = {};  // `PosesOf` copies this and all members below from the figure
    std::string_view Picture = {};
};
// Some attacks have a sign of their own.
struct AttackSign {
    std::string_view Clip, Part;
    PosedPart::At Sign;
};
std::vector<PosedPart> PosesOf(std::string_view figure);
std::vector<PosedPart> PosesOf(std::string_view figure, std::string_view monster, std::string_view clip);

// Degrees by which a dying monster falls over. One that would then stand on its tail ends belly up.
constexpr float kOnItsBack = 94, kBellyUp = 184;

// An arm that would stick into the ground once the boss has fallen over.
struct FallenPart {
    std::string_view Part;
    PosedPart::At Lies;
};

// An attack whose style isn't the usual one of its monster.
struct AttackStyle {
    std::string_view Clip;
    Style Means;
};
const AttackStyle* AttackStyleOf(std::string_view monster, std::string_view clip);

// Seconds of an attack's sign, of its blow, and of the weakness after it.
struct AttackTiming {
    std::string_view Clip;
    float Sign, Blow, Rest;
    enum class Manner : uint8_t {
        Usual,
        Holds,  // the sign's pose, until the blow is over
        Pants,  // out of breath, where a blade reaches it
    } Manner = Manner::Usual;
};
const AttackTiming* AttackTimingOf(std::string_view monster, std::string_view clip);
bool EverPants(std::string_view monster);

// A part that a clip switches at other moments than with the blow.
struct AttackMoment {
    std::string_view Clip;
    std::string Part;
    float From, To;   // seconds
    float Every = 0;  // seconds from each time to the next
    int Times = 1;
    bool Numbered = false;  // it is another part each time: "Gun", "Gun (1)", "Gun (2)"
};
std::vector<AttackMoment> MomentsOf(std::string_view monster, std::string_view clip);  // a row for each time
// The first clip with an `AttackMoment` of the part. Empty if there is none: then the part follows the blow.
std::string_view ClipThatTimes(std::string_view monster, std::string_view part);

// A method that a clip calls by name, beside the usual ones.
struct AttackCall {
    std::string_view Clip, Method;
    float At;  // seconds
};
std::vector<AttackCall> CallsOf(std::string_view monster, std::string_view clip);

// A part that isn't drawn with the figure: a gun's place, a fist that flies. It looks to the right.
struct AttackPart {
    std::string_view Part;
    host::Vec2 Place;  // units from its parent
    std::string_view Picture = {};
    host::Vec2 Size = {};  // of a hit box, a flame or a range; by default as large as the drawn blow
};
const AttackPart* AttackPartOf(std::string_view monster, std::string_view part);

// Such a part's place and turn at a moment of a clip.
struct AttackKey {
    std::string_view Clip, Part;
    float At;
    host::Vec2 Place;
    float Turn = 0;
};
// A part of the figure that flies off, and is missing there until it is back.
struct FlownPart {
    std::string_view Clip, Part;
    float From, To;  // seconds
};
// How large the boss is, from a clip's beginning to its end.
struct AttackSize {
    std::string_view Clip;
    float From, To;
};
// Moves parts, resizes the monster and hides parts that have flown off, as the rows of that clip say.
void MoveParts(host::Clip& clip, std::string_view monster);

// Whether the hit box is a laser: lasers are drawn as beams, not as arcs, and a line shows first where they
// will burn.
bool IsBeam(std::string_view monster, std::string_view hitBox);

// The look of a thing that a monster sends out or leaves behind: a shot, a blast, a link of its own body.
// Without a row a shot is soft, and ends in a flash.
struct AttackEffect {
    std::string_view Name, Picture;
    float Size = 0;  // units that a blast is high; 0: as it is drawn
    enum class Entry : uint8_t {
        Lands,   // on the hero: a mark lies at his feet
        Rises,   // from the ground, which is marked
        Bursts,  // in the air, too, where a mark would float: a ring is its sign
        Stays,   // as long as it is on
        RunsIn,  // from beyond the picture, and shows its way ahead
        Burns,   // on the ground, wherever its owner goes
        Pours,   // out of a flame thrower
    } Comes = Entry::Lands;
    std::string_view Holds = {};  // the picture of a chain's end, shown while the chain holds the hero
    float Sign = 0.6f;            // seconds for which it is announced
    bool Bites = false;           // sounds like jaws
};
const AttackEffect* AttackEffectOf(std::string_view monster, std::string_view name);

// How one monster looks and attacks.
struct MonsterDetails {
    MonsterLook Look;
    std::vector<AttackStyle> Styles;
    std::vector<PosedPart> Poses;  // of its figure, for all monsters that wear it
    std::vector<AttackSign> Signs;
    std::vector<FallenPart> Fallen;
    PosedPart::At Lies = {};  // the whole fallen figure; without a turn it follows from the outline
    std::vector<AttackTiming> Timings;
    std::vector<AttackMoment> Moments;
    std::vector<AttackCall> Calls;
    std::vector<AttackPart> Parts;
    std::vector<AttackKey> Ways;
    std::vector<FlownPart> Flown;
    std::vector<AttackSize> Sizes;
    std::vector<std::string_view> Beams;  // hit boxes
    std::vector<AttackEffect> Effects;
    std::vector<HeldGun> Guns;
    // Turns to the hero as each blow ends, and while it reels. A monster that is never idle wouldn't turn by
    // itself, and would only use attacks that need nobody before it.
    bool FollowsHero = false;
    bool StandsStill = false;  // it doesn't hop down from planks
};
const MonsterDetails& DetailsOf(std::string_view monster);  // empty if there is none
// Logs names in the monster's details that its record doesn't have. Otherwise nobody would notice them: the
// shot would look like any other, the laser like a blow.
void TellMisspelt(std::string_view monster, const pellorin::MonsterNeeds& needs);

// Puts the parts into their sign from `sign` to `hit`, and into weakness from `weak` to `end`.
void PoseParts(host::Clip& clip, std::span<const PosedPart> parts, float sign, float hit, float weak,
               float end);

}  // namespace content
