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

// Details of attacks that differ from the usual movement of their style. For example, a part of the figure is
// raised, or a blow has its own timing or its own hit box. Bosses and a few other monsters have rows for this
// in the folder `kinds`, with one file for each boss and each region. `attacks.cpp` and `moves.cpp` make
// clips of these rows.
namespace content {

// The poses of one part of a figure: during the warning before an attack, and while the monster is weak after
// it.
struct PosedPart {
    std::string_view Part;
    struct At {
        host::Vec2 Place;  // in screen points, like the places in FigurePart
        float Turn = 0;
    } Sign, Weak;
    // images that replace the part's usual image in these poses; empty: the usual image
    std::string_view SignPicture = {}, WeakPicture = {};

    At Rest = {};  // `PosesOf` copies this member and all members below it from the figure
    std::string_view Picture = {};
};
// The pose of a part during the warning of a single attack, if it differs from the part's usual pose for
// warnings.
struct AttackSign {
    std::string_view Clip, Part;
    PosedPart::At Sign;
    std::string_view Picture = {};  // empty: the part's usual image for warnings
};
std::vector<PosedPart> PosesOf(std::string_view figure);
std::vector<PosedPart> PosesOf(std::string_view figure, std::string_view monster, std::string_view clip);

// Degrees by which a dying monster turns when it falls. Some monsters would then lie on their tail. They turn
// farther, until their belly is up.
constexpr float kOnItsBack = 94, kBellyUp = 184;

// How a part lies after the boss has fallen. For parts, such as an arm, that would otherwise be inside the
// ground.
struct FallenPart {
    std::string_view Part;
    PosedPart::At FallenPose;
};

// An attack whose style isn't the usual style of its monster.
struct AttackStyle {
    std::string_view Clip;
    Style Means;
};
const AttackStyle* AttackStyleOf(std::string_view monster, std::string_view clip);

// Seconds for an attack's warning, for its blow, and for the rest after it, in which the monster is weak.
struct AttackTiming {
    std::string_view Clip;
    float Sign, Blow, Rest;
    enum class Manner : uint8_t {
        Usual,
        Holds,  // keeps the pose of the warning until the blow is over
        Pants,  // rests out of breath after the blow, at a place where the hero can reach it
    } Manner = Manner::Usual;
};
const AttackTiming* AttackTimingOf(std::string_view monster, std::string_view clip);
bool HasPantingAttack(std::string_view monster);

// A part that a clip switches on at the times given here, not together with the blow.
struct AttackMoment {
    std::string_view Clip;
    std::string Part;
    float From, To;   // seconds
    float Every = 0;  // seconds after which the part is switched on again, if `Times` is above 1
    int Times = 1;
    bool Numbered = false;  // true: switches on another part each time: "Gun", then "Gun (1)", then "Gun (2)"
};
// Returns the rows for this clip. A part that is switched on several times has one row for each time.
std::vector<AttackMoment> MomentsOf(std::string_view monster, std::string_view clip);
// Returns the first clip that has an `AttackMoment` for this part. Returns an empty text if there is none;
// then the part is switched on together with the blow.
std::string_view ClipWithMomentOf(std::string_view monster, std::string_view part);

// A method that the clip of an attack calls by name, in addition to the usual methods.
struct AttackCall {
    std::string_view Clip, Method;
    float At;  // seconds from the start of the clip
};
std::vector<AttackCall> CallsOf(std::string_view monster, std::string_view clip);

// A part that the monster's figure doesn't contain: the position of a gun, a hit box, a range, or decoration.
// Places are for a monster that faces right.
struct AttackPart {
    std::string_view Part;
    host::Vec2 Place;  // place relative to the part's parent, in units
    std::string_view Picture = {};
    host::Vec2 Size = {};  // size of a hit box, a flame or a range; by default the size of the drawn blow
};
const AttackPart* AttackPartOf(std::string_view monster, std::string_view part);

// A keyframe of an `AttackPart`: where it is at one time of a clip, and how far it is turned.
struct AttackKey {
    std::string_view Clip, Part;
    float At;
    host::Vec2 Place;
    float Turn = 0;
};
// A part of the figure that flies away. Until it is back, it isn't drawn at its usual place.
struct FlownPart {
    std::string_view Clip, Part;
    float From, To;  // the part is away between these seconds of the clip
};
// The scale of the boss at the beginning and at the end of a clip.
struct AttackSize {
    std::string_view Clip;
    float From, To;
};
// Adds what the monster's `MonsterDetails` say about this clip: how parts move, when parts have flown away,
// and how the monster's size changes.
void MoveParts(host::Clip& clip, std::string_view monster);

// Returns whether the hit box is a laser. A laser is drawn as a beam, not as an arc. Before it hurts, a line
// shows where it will burn.
bool IsBeam(std::string_view monster, std::string_view hitBox);

// How a thing looks that a monster sends out or leaves behind, such as a bullet, an explosion or a link of
// its own body. A bullet without such a row is soft and round, and ends in a flash.
struct AttackEffect {
    std::string_view Name, Picture;
    float Size = 0;  // height of an explosion in units; 0: the height of its image
    enum class Entry : uint8_t {
        Lands,  // comes down on the hero; a mark at his feet is the warning
        Rises,  // shoots up from the ground; a mark on the ground is the warning
        // explodes anywhere, even in the air; a ring is the warning, because a mark would float there
        Bursts,
        Stays,   // isn't animated; visible while its object is active
        RunsIn,  // comes from outside of the view; first its path is shown
        Burns,   // burns on the ground below its owner, and moves with it
        Pours,   // comes out of a flame thrower
    } Comes = Entry::Lands;
    // for chains: image of the end, which is shown while the chain holds the hero
    std::string_view HoldingPicture = {};
    float Sign = 0.6f;   // seconds of warning before it hurts
    bool Bites = false;  // true: makes the sound of jaws
};
const AttackEffect* AttackEffectOf(std::string_view monster, std::string_view name);

// How one monster looks and attacks.
struct MonsterDetails {
    MonsterLook Look;
    std::vector<AttackStyle> Styles;
    std::vector<PosedPart> Poses;  // poses of the figure; all monsters with this figure use them
    std::vector<AttackSign> Signs;
    std::vector<FallenPart> Fallen;
    // The pose of the whole figure after it has fallen. If its `Turn` is 0, the pose is calculated from the
    // figure's outline.
    PosedPart::At FallenPose = {};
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
    // True: the monster turns to the hero after each blow and while it is stunned. Monsters that are never
    // idle need this, because they don't turn by themselves. With the hero behind them, they couldn't use
    // most of their attacks.
    bool FollowsHero = false;
    bool StandsStill = false;  // true: the monster never jumps
    // Width of the area in which blows hit the monster, in units. For monsters that spread their arms or
    // blades. 0: the figure's width.
    float HurtWidth = 0;
};
const MonsterDetails& DetailsOf(std::string_view monster);  // returns empty details if the monster has none
// Logs each name in the monster's details that doesn't exist in its table row (`MonsterData2`). Without this
// nobody would notice the mistake: a bullet would just have the usual look, and a laser would look like a
// blow.
void LogUnknownNames(std::string_view monster, const pellorin::MonsterNeeds& needs);

// Adds the poses of these parts to the clip: the pose of the warning between `sign` and `hit`, and the pose
// of weakness between `weak` and `end`. All times are in seconds.
void PoseParts(host::Clip& clip, std::span<const PosedPart> parts, float sign, float hit, float weak,
               float end);

}  // namespace content
