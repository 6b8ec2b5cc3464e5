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

// Details of attacks that differ from the usual gesture of their style: a part of the figure is raised, a
// face shuts, a blow has its own timing or hit box. Bosses and a few common monsters have rows for this in
// `kinds`, a file for each boss and region. `attacks.cpp` and `moves.cpp` make clips of them.
namespace content {

// The poses of one part of a figure: during the warning before a blow, and while the boss is weak.
struct PosedPart {
    std::string_view Part;
    struct At {
        host::Vec2 Place;  // in screen points, as in FigurePart
        float Turn = 0;
    } Sign, Weak;
    std::string_view SignPicture = {}, WeakPicture = {};  // if the part's image changes for that pose

    At Rest = {};  // `PosesOf` copies this and all members below from the figure
    std::string_view Picture = {};
};
// The pose of a part during the warning of one attack, if it differs from the part's usual one.
struct AttackSign {
    std::string_view Clip, Part;
    PosedPart::At Sign;
    std::string_view Picture = {};  // if its image differs, too
};
std::vector<PosedPart> PosesOf(std::string_view figure);
std::vector<PosedPart> PosesOf(std::string_view figure, std::string_view monster, std::string_view clip);

// Degrees by which a dying monster turns as it falls over. A monster that would come to rest on its tail
// turns further, belly up.
constexpr float kOnItsBack = 94, kBellyUp = 184;

// The final pose of a part, such as an arm, that would stick into the ground once the boss has fallen over.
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

// How many seconds an attack's warning, its blow and the weakness after it take.
struct AttackTiming {
    std::string_view Clip;
    float Sign, Blow, Rest;
    enum class Manner : uint8_t {
        Usual,
        Holds,  // keeps the warning's pose until the blow is over
        Pants,  // rests out of breath afterwards, where a blade can reach the monster
    } Manner = Manner::Usual;
};
const AttackTiming* AttackTimingOf(std::string_view monster, std::string_view clip);
bool EverPants(std::string_view monster);

// A part that a clip switches on at times of its own, not together with the blow.
struct AttackMoment {
    std::string_view Clip;
    std::string Part;
    float From, To;   // seconds
    float Every = 0;  // seconds from each time to the next
    int Times = 1;
    bool Numbered = false;  // each time switches on the next part: "Gun", "Gun (1)", "Gun (2)"
};
std::vector<AttackMoment> MomentsOf(std::string_view monster, std::string_view clip);  // a row for each time
// The first clip with an `AttackMoment` of the part. Empty if there is none: then the part follows the blow.
std::string_view ClipThatTimes(std::string_view monster, std::string_view part);

// A method that a clip calls by name, in addition to the usual ones.
struct AttackCall {
    std::string_view Clip, Method;
    float At;  // seconds
};
std::vector<AttackCall> CallsOf(std::string_view monster, std::string_view clip);

// A part that isn't drawn with the figure: the position of a gun, a fist that flies. It faces right.
struct AttackPart {
    std::string_view Part;
    host::Vec2 Place;  // units from its parent
    std::string_view Picture = {};
    host::Vec2 Size = {};  // of a hit box, a flame or a range; by default as large as the drawn blow
};
const AttackPart* AttackPartOf(std::string_view monster, std::string_view part);

// A keyframe of an `AttackPart`: its place and turn at one time of a clip.
struct AttackKey {
    std::string_view Clip, Part;
    float At;
    host::Vec2 Place;
    float Turn = 0;
};
// A part of the figure that flies off, and is hidden there until it is back.
struct FlownPart {
    std::string_view Clip, Part;
    float From, To;  // seconds
};
// The boss's scale at a clip's beginning and at its end.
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
// Without such a row a shot is a soft round bullet, and ends in a flash.
struct AttackEffect {
    std::string_view Name, Picture;
    float Size = 0;  // units that a blast is high; 0: as it is drawn
    enum class Entry : uint8_t {
        Lands,   // on the hero; a mark at his feet warns of it
        Rises,   // from the ground; a mark there warns of it
        Bursts,  // anywhere, even in the air, where a mark would float: a ring warns of it
        Stays,   // is visible as long as it is switched on
        RunsIn,  // from outside the view; its path is shown first
        Burns,   // on the ground, wherever its owner goes
        Pours,   // out of a flame thrower
    } Comes = Entry::Lands;
    std::string_view Holds = {};  // the image of a chain's end, shown while the chain holds the hero
    float Sign = 0.6f;            // seconds of warning before it hurts
    bool Bites = false;           // makes the sound of jaws
};
const AttackEffect* AttackEffectOf(std::string_view monster, std::string_view name);

// How one monster looks and attacks.
struct MonsterDetails {
    MonsterLook Look;
    std::vector<AttackStyle> Styles;
    std::vector<PosedPart> Poses;  // apply to all monsters with this figure
    std::vector<AttackSign> Signs;
    std::vector<FallenPart> Fallen;
    // The fallen figure's pose; if its `Turn` is 0, the pose is computed from the figure's outline.
    PosedPart::At Lies = {};
    std::vector<AttackTiming> Timings;
    std::vector<AttackMoment> Moments;
    std::vector<AttackCall> Calls;
    std::vector<AttackPart> Parts;
    std::vector<AttackKey> Ways;
    std::vector<FlownPart> Flown;
    std::vector<AttackSize> Sizes;
    std::vector<std::string_view> Beams;  // hit boxes that are lasers
    std::vector<AttackEffect> Effects;
    std::vector<HeldGun> Guns;
    // Turns the monster to the hero at the end of each blow and while the monster reels. A monster that is
    // never idle wouldn't turn by itself, and would only use attacks that need no target in front of it.
    bool FollowsHero = false;
    bool StandsStill = false;  // it doesn't hop down from planks
};
const MonsterDetails& DetailsOf(std::string_view monster);  // empty if there is none
// Logs names in the monster's details that its table row (`MonsterData2`) doesn't have. Otherwise nobody
// would notice them: the shot would look like any other, the laser like a blow.
void TellMisspelt(std::string_view monster, const pellorin::MonsterNeeds& needs);

// Adds the parts' poses to the clip: the warning's from `sign` to `hit`, those of weakness from `weak` to
// `end`, in seconds.
void PoseParts(host::Clip& clip, std::span<const PosedPart> parts, float sign, float hit, float weak,
               float end);

}  // namespace content
