/*
 * Describes the hero's poses as clips: keys of angle, place and size for the parts of his figure,
 * plus the events that the game reacts to at set times. MakeHeroAnimations gathers the main clips
 * in one set, partly from functions with hand-set keys and partly from kBlows, whose rows go
 * through MakeBlow. BlowTimes turns a blow's strike time into the times of its poses, so that the
 * moving fist and the attack event stay in step. The public functions whose names begin with
 * "Hero" return clips that are laid over the current animation. Their keys are therefore offsets,
 * while the main clips give places outright.
 */
#include "content/hero/hero_clips.h"

#include <algorithm>
#include <cmath>

#include "content/hero/hero_template.h"

namespace content {
namespace {

using host::Clip;
using host::KeepClip;
using host::Vec2;
using redev::quastel::HeroAnimations;

// Paths of the animated parts; a part follows the movement of the parts named before it in its
// path. The head and the back hand thus lean with the body, but the feet don't. `Hand` and `Mask`
// are outside `Figure`: a clip that moves or shrinks the whole hero must treat them separately, or
// they stay where they were.
constexpr const char *kFigure = "Figure", *kBody = "Figure/Body", *kHead = "Figure/Body/Head",
                     *kBackHand = "Figure/Body/Back Hand", *kBackFoot = "Figure/Back Foot",
                     *kFrontFoot = "Figure/Front Foot", *kHand = "Hand", *kFist = "Hand/HandSprite (1)",
                     *kWorn = "Mask";

// Converts a place given in the points of the hero's drawing into the unit of the clips.
// `kHeroHand` and `kHeroMiddle` are also in points, so they too are divided by `kHeroPoints`
// before they are used as keys.
constexpr Vec2 Points(float x, float y) {
    return Vec2{x, y} / kHeroPoints;
}

// --- In the air ---

// Place of the hand while the hero is in the air. There it doesn't cover his face when he aims upwards.
constexpr Vec2 kHandInAir = Points(20, 22);

// The clip is short, because the hero can't strike while it plays. It ends with the first pose of the fall.
const Clip* Jump() {
    // The size, the feet, the fist and the hand end with the values at which Fall starts, e.g. -35
    // and 15 degrees for the feet. If one of these changes in Fall, change it here too, or the
    // hero twitches when the clips change.
    return KeepClip(
        Clip("Hero jump")
            .Lasts(0.16f)
            .Scale(kFigure, {{0, {1.16f, 0.78f}}, {0.06f, {0.86f, 1.18f}}, {0.16f, {0.96f, 1.04f}}})
            .Turn(kBackFoot, {{0, 0}, {0.08f, -50}, {0.16f, -35}})
            .Turn(kFrontFoot, {{0, 0}, {0.08f, 40}, {0.16f, 15}})
            .Turn(kBackHand, {{0, -100}, {0.1f, -170}, {0.16f, -150}})
            .Turn(kHead, {{0, 0}, {0.1f, 8}, {0.16f, -2}})
            .Turn(kFist, {{0, -40}, {0.1f, -15}, {0.16f, -30}})
            .Move(kHand, {{0, kHeroHand / kHeroPoints}, {0.08f, kHandInAir}, {0.16f, kHandInAir}})
            .Switch("HeroSFX/SoundFx_Jump", 0, 0.15f)
            .Call("RealJump", 0)
            .Call("Jump", 0));
}

// When the hero jumps a second time, in mid-air, he does a somersault.
const Clip* AirJump() {
    // The turn runs at an even speed and is complete at 0.28 s. As -360 degrees looks like 0, the
    // hero is upright again when another clip takes over. The hand stays close to the curled body
    // until 0.2 s and then goes to its place for the fall.
    return KeepClip(Clip("Hero air jump")
                        .Lasts(0.3f)
                        .Turn(kFigure, {{0, 0}, {0.28f, -360}}, host::Between::Straight)
                        .Scale(kFigure, {{0, {0.9f, 0.9f}}, {0.24f, {0.9f, 0.9f}}, {0.3f, {1, 1}}})
                        .Turn(kBackFoot, {{0, 60}})
                        .Turn(kFrontFoot, {{0, 60}})
                        .Turn(kBackHand, {{0, -40}})
                        .Move(kHand, {{0, Points(4, 26)}, {0.2f, Points(4, 26)}, {0.3f, kHandInAir}})
                        .Switch("HeroSFX/SoundFx_Jump", 0, 0.15f)
                        .Call("RealJump", 0)
                        .Call("Jump", 0));
}

// Loops for as long as the hero falls. The first and the last key of each moving part are equal,
// so the repeat shows no jump.
const Clip* Fall() {
    return KeepClip(Clip("Hero fall")
                        .Loops()
                        .Scale(kFigure, {{0, {0.96f, 1.04f}}})
                        .Turn(kBackFoot, {{0, -35}, {0.12f, -25}, {0.24f, -35}})
                        .Turn(kFrontFoot, {{0, 15}, {0.12f, 25}, {0.24f, 15}})
                        .Turn(kBackHand, {{0, 130}, {0.12f, 145}, {0.24f, 130}})
                        .Turn(kHead, {{0, -6}})
                        .Turn(kFist, {{0, -30}, {0.12f, -20}, {0.24f, -30}})
                        .Move(kHand, {{0, kHandInAir}}));
}

// The hero is pulled long and thin, a little too far at first (0.72 wide at 0.05 s) and then back
// to 0.78. Width and height change in opposite directions, so he seems to keep his mass. The hand
// goes 12 points above its usual place, as if it lagged behind.
const Clip* QuickFall() {
    return KeepClip(Clip("Hero quick fall")
                        .Lasts(0.1f)
                        .Scale(kFigure, {{0, {1.1f, 0.9f}}, {0.05f, {0.72f, 1.3f}}, {0.1f, {0.78f, 1.22f}}})
                        .Turn(kBackFoot, {{0, 0}})
                        .Turn(kFrontFoot, {{0, 0}})
                        .Turn(kBackHand, {{0, 95}})
                        .Move(kHand, {{0, kHeroHand / kHeroPoints + Points(-2, 12)}}));
}

const Clip* Land() {
    // The figure must sink as it is squashed, or its feet would leave the ground. Its height is
    // about 28 points times its vertical scale: 0.6 gives 17 and 0.68 gives 19. Change the keys of
    // both tracks together.
    return KeepClip(
        Clip("Hero lands")
            .Lasts(0.15f)
            .Scale(kFigure, {{0, {1.3f, 0.6f}}, {0.04f, {1.24f, 0.68f}}, {0.15f, {1, 1}}})
            .Move(kFigure, {{0, Points(0, 17)}, {0.04f, Points(0, 19)}, {0.15f, kHeroMiddle / kHeroPoints}})
            .Turn(kBackFoot, {{0, -12}, {0.15f, 0}})
            .Turn(kFrontFoot, {{0, 12}, {0.15f, 0}})
            .Move(kHand, {{0, Points(16, 13)}, {0.15f, kHeroHand / kHeroPoints}})
            .Call("Grounded", 0));
}

// --- On the ground ---

const Clip* Idle() {
    // A slow breath of one second. The hand sinks by 1.5 points along with the body, which it
    // wouldn't do by itself because it isn't part of the figure.
    return KeepClip(Clip("Hero stands")
                        .Loops()
                        .Scale(kFigure, {{0, {1, 1}}, {0.5f, {1.02f, 0.97f}}, {1, {1, 1}}})
                        .Turn(kHead, {{0, 0}, {0.5f, -2}, {1, 0}})
                        .Turn(kFist, {{0, -40}, {0.5f, -46}, {1, -40}})
                        .Turn(kBackHand, {{0, -100}, {0.5f, -94}, {1, -100}})
                        .Move(kHand, {{0, kHeroHand / kHeroPoints},
                                      {0.5f, kHeroHand / kHeroPoints - Points(0, 1.5f)},
                                      {1, kHeroHand / kHeroPoints}}));
}

// The clip of a single step. Both feet look the same, so the clip can repeat although the feet have changed
// places. The hero can stop after each step.
const Clip* Run() {
    // The keys and the sound are timed as parts of this value, so the pace can be changed here
    // alone.
    constexpr float kStepTime = 0.15f;
    // The feet share one pivot and swing from 55 to -55 degrees and the other way round, so the
    // last pose equals the first with the feet exchanged. The body is lowest at both ends of the
    // step and 5 points higher in the middle. The sound is switched off after 0.09 s, which lets
    // the next step switch it on again.
    return KeepClip(
        Clip("Hero runs")
            .Lasts(kStepTime)
            .Move(kBackFoot, {{0, Points(-3, -12)}})
            .Move(kFrontFoot, {{0, Points(-3, -12)}})
            .Turn(kBackFoot, {{0, 55}, {kStepTime, -55}})
            .Turn(kFrontFoot, {{0, -55}, {kStepTime, 55}})
            .Turn(kBody, {{0, -10}})
            .Turn(kFist, {{0, -20}, {kStepTime / 2, -45}, {kStepTime, -20}})
            .Move(kBody, {{0, Points(2, -19)}, {kStepTime / 2, Points(2, -14)}, {kStepTime, Points(2, -19)}})
            .Turn(kBackHand, {{0, -130}, {kStepTime / 2, -80}, {kStepTime, -130}})
            .Move(kHand, {{0, kHeroHand / kHeroPoints + Points(3, 0)},
                          {kStepTime / 2, kHeroHand / kHeroPoints + Points(5, 4)},
                          {kStepTime, kHeroHand / kHeroPoints + Points(3, 0)}})
            .Switch("HeroSFX/SoundFx_Run", 0, kStepTime * 0.6f)
            .Call("Walk", 0));
}

const Clip* Roll() {
    // The hero is curled up and low until 0.36 s, and grows to full size only when the turn is
    // nearly done. "Stop" comes at the very end, so the movement of the roll lasts as long as the
    // clip.
    return KeepClip(
        Clip("Hero rolls")
            .Lasts(0.4f)
            .Turn(kFigure, {{0, 0}, {0.38f, -360}}, host::Between::Straight)
            .Move(kFigure, {{0, Points(0, 20)}, {0.36f, Points(0, 20)}, {0.4f, kHeroMiddle / kHeroPoints}})
            .Scale(kFigure, {{0, {0.85f, 0.85f}}, {0.36f, {0.85f, 0.85f}}, {0.4f, {1, 1}}})
            .Turn(kBackFoot, {{0, 70}})
            .Turn(kFrontFoot, {{0, 70}})
            .Move(kHand, {{0, Points(4, 20)}})
            .Call("Roll", 0)
            .Call("Stop", 0.4f));
}

const Clip* Dash() {
    // The clip calls "Roll" as well as "Dash" at its start. "Stop" comes at 0.22 s, slightly
    // before the end, while the figure is still straightening up from its forward lean.
    return KeepClip(
        Clip("Hero dashes")
            .Lasts(0.24f)
            .Turn(kFigure, {{0, -10}, {0.04f, -28}, {0.18f, -24}, {0.24f, 0}})
            .Scale(kFigure,
                   {{0, {1.1f, 0.9f}}, {0.04f, {1.3f, 0.82f}}, {0.18f, {1.2f, 0.88f}}, {0.24f, {1, 1}}})
            .Turn(kBackFoot, {{0, -60}, {0.2f, -70}, {0.24f, 0}})
            .Turn(kFrontFoot, {{0, -35}, {0.2f, -45}, {0.24f, 0}})
            .Turn(kBackHand, {{0, -190}})
            .Move(kHand, {{0, kHeroHand / kHeroPoints + Points(8, -2)}})
            .Call("Roll", 0)
            .Switch("HeroSFX/SoundFx_Dash", 0, 0.2f)
            .Call("Dash", 0)
            .Call("Stop", 0.22f));
}

// The hero falls on his face. If he fell on his back, his scarf and dishes would be inside the ground.
const Clip* Die() {
    // Negative angles tip the hero forwards. He first sways back by 14 degrees, then falls to -92
    // and settles at -88. The head is turned the other way within the figure: -88 + 68 leaves it
    // at only -20 degrees, so his face isn't pressed into the ground.
    return KeepClip(
        Clip("Hero dies")
            .Lasts(0.6f)
            .Turn(kFigure, {{0, 0}, {0.15f, 14}, {0.45f, -92}, {0.6f, -88}})
            .Move(kFigure, {{0, kHeroMiddle / kHeroPoints}, {0.15f, Points(-4, 30)}, {0.45f, Points(-6, 17)}})
            .Turn(kHead, {{0, 0}, {0.15f, -8}, {0.45f, 62}, {0.6f, 68}})
            .Move(kHand, {{0, kHeroHand / kHeroPoints}, {0.45f, Points(22, 6)}}));
}

// The hero is folded up like paper, with all that he wears, and is unfolded at another place.
const Clip* Leave() {
    // The figure has no width from 0.5 s on and stays like this for the rest of the clip. The hand
    // and the mask shrink on their own tracks and are gone by 0.3 s, before the figure is.
    return KeepClip(Clip("Hero leaves")
                        .Lasts(1.5f)  // long enough that the hero is at the other place before the clip ends
                        .Scale(kFigure, {{0, {1, 1}}, {0.15f, {1.3f, 0.7f}}, {0.5f, {0, 2}}})
                        .Scale(kHand, {{0, {1, 1}}, {0.3f, {0, 0}}})
                        .Scale(kWorn, {{0, {1, 1}}, {0.3f, {0, 0}}}));
}
// Starts with the scale at which Leave ends, no width and double height, so the two clips fit
// together. The mask stays hidden until 0.15 s, when the figure is wide enough to wear it.
const Clip* Arrive() {
    return KeepClip(Clip("Hero arrives")
                        .Lasts(0.25f)
                        .Scale(kFigure, {{0, {0, 2}}, {0.12f, {1.2f, 0.8f}}, {0.25f, {1, 1}}})
                        .Scale(kHand, {{0, {0, 0}}, {0.2f, {1, 1}}})
                        .Scale(kWorn, {{0, {0, 0}}, {0.15f, {0, 0}}, {0.25f, {1, 1}}}));
}

// --- Blows ---

struct NamedBlow {
    // The member of HeroAnimations that receives the finished clip. This lets one loop fill
    // differently named members from the table.
    const Clip* HeroAnimations::* Place;
    const char* Name;
    content::Blow Blow;
    const char* Lets = nullptr;  // name of the event that releases a shot or a thrown thing
};
// The numbers are From, To, Strike, Length and, where given, Hand. "Hero chops" swings from 110 to
// -50 degrees, strikes at 0.08 s and ends at 0.32 s. Length must be more than Strike + 0.05,
// because the swing still runs on for that time after the contact and the fist then needs time to
// return. A row with a member that is already in the table would replace the earlier clip.
constexpr NamedBlow kBlows[] = {
    {&HeroAnimations::Chop, "Hero chops", {110, -50, 0.08f, 0.32f}},
    {&HeroAnimations::ChopDagger, "Hero stabs", {20, -20, 0.05f, 0.2f}},
    {&HeroAnimations::ChopAxe, "Hero hews", {150, -70, 0.18f, 0.5f}},
    {&HeroAnimations::Spear, "Hero thrusts", {-10, 10, 0.1f, 0.35f}},
    {&HeroAnimations::Katana, "Hero draws", {-140, 60, 0.1f, 0.4f}},
    {&HeroAnimations::KatanaDash, "Hero draws dashing", {-140, 60, 0.05f, 0.3f, 0, "Dash"}},
    {&HeroAnimations::SwordDash, "Hero slashes dashing", {110, -50, 0.05f, 0.3f, 0, "Dash"}},
    {&HeroAnimations::FallingSlash, "Hero slashes falling", {140, -90, 0.1f, 0.4f, 0, "FallingSlash"}},
    {&HeroAnimations::JumperSlash, "Hero slashes jumping", {-90, 140, 0.05f, 0.4f, 0, "RealJump"}},
    {&HeroAnimations::EnSuiZan, "Hero whirls", {0, -360, 0.05f, 0.5f}},
    {&HeroAnimations::SubSword, "Hero cuts with the other hand", {90, -60, 0.08f, 0.32f, 1}},
    {&HeroAnimations::SubAxe, "Hero hews with the other hand", {140, -70, 0.15f, 0.45f, 1}},
    {&HeroAnimations::LitPunch, "Hero punches", {-20, 10, 0.05f, 0.22f, 1}},
    {&HeroAnimations::ShieldPunch, "Hero pushes the shield", {-20, 10, 0.08f, 0.3f, 1}},
    {&HeroAnimations::Throw, "Hero throws", {130, -40, 0.12f, 0.35f, 1}, "Throw"},
    {&HeroAnimations::StaffCast, "Hero casts", {30, 90, 0.15f, 0.45f}, "Cast"},
    {&HeroAnimations::StaffShoot, "Hero shoots from a staff", {40, 0, 0.1f, 0.3f}, "Shoot"},
    {&HeroAnimations::Summon, "Hero summons", {30, 110, 0.2f, 0.6f}, "Summon"},
    {&HeroAnimations::HeroMachineGun, "Hero shoots fast", {8, 0, 0.03f, 0.12f, 1}, "Shoot"},
    {&HeroAnimations::ReleaseTheBow, "Hero lets the string go", {12, 0, 0.02f, 0.25f}, "ReleaseTheBow"},
};

// A still pose in which only the fist has a key. Nothing else moves, so the clip needs an explicit
// length.
const Clip* Hold(std::string_view name, float fist) {
    return KeepClip(Clip(name).Loops().Lasts(1).Turn(kFist, {{0, fist}}));
}

}  // namespace

// For a normal blow the contact is at `Strike`. With `throws`, `Strike` is instead the moment when
// the swing begins, and the contact comes `kBlowSwing` later.
BlowTimes::BlowTimes(const Blow& blow, bool throws) : Contact(blow.Strike + (throws ? kBlowSwing : 0)) {
    // The swing normally takes 0.07 s: a contact at 0.18 s gives a wind-up until 0.11 s. For a
    // contact earlier than about 0.117 s the second value wins. At 0.05 s the first would be
    // -0.02, before the clip starts, while the second gives 0.02. So the poses keep their order as
    // long as the contact is later than 0.
    WoundUp = std::max(Contact - kBlowSwing, Contact * 0.4f);
    Through = Contact + 0.05f;
}

// The fist starts at 60% of the wind-up angle, so that the blow is readable from its first frame.
// For "Hero chops" it goes from 66 to 110 degrees at 0.032 s, passes -2 at the contact at 0.08 s,
// reaches -50 at 0.13 s and is back at 0 at 0.32 s. "SendAttack" is called at `Strike` even if
// `throws` delays the contact, and carries the number of the hand.
Clip MakeHandBlow(std::string_view name, const Blow& blow, bool throws) {
    const BlowTimes at(blow, throws);
    return Clip(name)
        .Lasts(blow.Length)
        .Turn(kFist, {{0, blow.From * 0.6f},
                      {at.WoundUp, blow.From},
                      {at.Contact, std::lerp(blow.From, blow.To, kContact)},
                      {at.Through, blow.To},
                      {blow.Length, 0}})
        .Call("SendAttack", blow.Strike, {.Int = blow.Hand});
}

// Takes the clip of the hand alone and adds tracks for the body, the back hand and the feet. The
// added poses use the same BlowTimes as the fist, so the weight shifts exactly when the fist
// arrives.
Clip MakeBlow(std::string_view name, const Blow& blow, bool throws) {
    // The lean changes its sign at the contact. In a blow with falling angles the body leans back
    // by 10 degrees and then forwards by 10. With rising angles, as in "Hero thrusts", it leans
    // forwards by 6 first and then back.
    const float lean = blow.From > blow.To ? 10.0f : -6.0f;
    const BlowTimes at(blow, throws);
    Clip clip = MakeHandBlow(name, blow, throws);
    clip.Turn(kBody, {{0, lean}, {at.WoundUp, lean}, {at.Contact, -lean}, {blow.Length, 0}})
        .Turn(kBackHand, {{0, -100}, {at.Contact, -150}, {blow.Length, -100}})
        // The feet make a long step forwards. This pose looks right no matter whether the hero stands, runs
        // or falls.
        .Turn(kBackFoot, {{0, -15}, {at.Contact, -40}, {blow.Length, 0}})
        .Turn(kFrontFoot, {{0, 10}, {at.Contact, 35}, {blow.Length, 0}})
        .Call("Attacking", 0);
    // `Event` must never be null, as its first character is read here. `NamedBlow::Lets` is
    // different: there null means that there is no event.
    if (*blow.Event) {
        clip.Call(blow.Event, 0);
    }
    return clip;
}

// The hero bends away from the blow. His arms and legs follow later.
const Clip* HeroFlinches() {
    // The keys are changes to whatever pose the hero has: 0 degrees, an empty place and a scale of
    // 1 leave it as it is. The clip ends with these values, so he slips back into his animation
    // without a jerk.
    return KeepClip(Clip("Hero flinches")
                        .Lasts(0.2f)
                        .Turn(kFigure, {{0, 36}, {0.1f, 30}, {0.2f, 0}})
                        .Move(kFigure, {{0, Points(-7, 1)}, {0.1f, Points(-6, 0)}, {0.2f, {}}})
                        .Scale(kFigure, {{0, {0.88f, 1.06f}}, {0.08f, {1.04f, 0.97f}}, {0.2f, {1, 1}}})
                        .Turn(kHead, {{0, -12}, {0.1f, -16}, {0.2f, 0}})
                        .Turn(kBackHand, {{0, 80}, {0.12f, 60}, {0.2f, 0}})
                        .Move(kHand, {{0, Points(-4, 9)}, {0.1f, Points(-5, 7)}, {0.2f, {}}})
                        .Turn(kFrontFoot, {{0, 40}, {0.12f, 30}, {0.2f, 0}})
                        .Turn(kBackFoot, {{0, -20}, {0.12f, -12}, {0.2f, 0}}));
}

// Two equal nods, lowest at 0.2 s and 0.65 s. The whole figure gives way slightly with each of
// them.
const Clip* HeroNods() {
    return KeepClip(Clip("Hero nods")
                        .Lasts(0.9f)
                        .Turn(kHead, {{0, 0}, {0.2f, -24}, {0.45f, 0}, {0.65f, -24}, {0.9f, 0}})
                        .Scale(kFigure, {{0, {1, 1}},
                                         {0.2f, {1.03f, 0.95f}},
                                         {0.45f, {1, 1}},
                                         {0.65f, {1.03f, 0.95f}},
                                         {0.9f, {1, 1}}}));
}

// The hero's head swings to both sides, and is narrower there, as if it turned away.
const Clip* HeroShakesHead() {
    // The head has this width at the four outermost places, and its full width halfway between
    // them. For example, it is at the back at 0.15 s and in front at 0.35 s, so it is widest at
    // 0.25 s. If the times of one track change, those of the other must follow.
    constexpr Vec2 kTurned{0.75f, 1};
    const Vec2 back = Points(-6, 0), forth = Points(6, 0);
    return KeepClip(
        Clip("Hero shakes his head")
            .Lasts(1)
            .Move(kHead, {{0, {}}, {0.15f, back}, {0.35f, forth}, {0.55f, back}, {0.75f, forth}, {1, {}}})
            .Scale(kHead, {{0, {1, 1}},
                           {0.15f, kTurned},
                           {0.25f, {1, 1}},
                           {0.35f, kTurned},
                           {0.45f, {1, 1}},
                           {0.55f, kTurned},
                           {0.65f, {1, 1}},
                           {0.75f, kTurned},
                           {1, {1, 1}}}));
}

// The hero leans forwards and holds the pose from 0.2 s to 0.6 s. The hand needs its own track
// with the same times, because it doesn't follow the figure.
const Clip* HeroReachesOut() {
    return KeepClip(Clip("Hero reaches out")
                        .Lasts(0.9f)
                        .Turn(kFigure, {{0, 0}, {0.2f, -14}, {0.6f, -14}, {0.9f, 0}})
                        .Move(kHand, {{0, {}}, {0.2f, Points(12, 10)}, {0.6f, Points(12, 10)}, {0.9f, {}}}));
}

// Starts with the strongest bend, since the feet have already met the ground. Unlike Land, it
// calls no event and changes only the look, so it can play over a run.
const Clip* HeroBendsKnees() {
    return KeepClip(Clip("Hero gives way")
                        .Lasts(0.08f)
                        .Scale(kFigure, {{0, {1.16f, 0.8f}}, {0.03f, {1.12f, 0.85f}}, {0.08f, {1, 1}}})
                        .Move(kFigure, {{0, Points(0, -6)}, {0.03f, Points(0, -5)}, {0.08f, {}}})
                        .Move(kHand, {{0, Points(2, -6)}, {0.08f, {}}}));
}

// While the hero rises in a jump, this is added to the pose of the fall: his body is stretched, his arm
// points down.
const Clip* HeroRises() {
    // The angles make sense only as a sum with those of Fall. The front foot, for instance, is at
    // 15 to 25 degrees there and so at -25 to -15 here. After a change to Fall, check this pose
    // too.
    return KeepClip(Clip("Hero rises")
                        .Loops()
                        .Turn(kFigure, {{0, -6}})
                        .Turn(kHead, {{0, 14}})
                        .Turn(kBackHand, {{0, 100}})
                        .Turn(kBackFoot, {{0, -25}})
                        .Turn(kFrontFoot, {{0, -40}})
                        .Move(kHand, {{0, Points(-6, -5)}}));
}

// The hero slides down a wall. His feet and hands touch the wall, and his head is away from it. Otherwise he
// would seem to fall in front of the wall.
const Clip* HeroClings() {
    // The figure is shifted by 9 points and the hand by 10, on separate tracks. Keep the two
    // shifts alike, or the hand comes away from the body.
    return KeepClip(Clip("Hero clings")
                        .Loops()
                        .Turn(kFigure, {{0, 14}})
                        .Move(kFigure, {{0, Points(-9, 2)}})
                        .Turn(kHead, {{0, -6}})
                        .Turn(kBackHand, {{0, -60}})
                        .Turn(kFrontFoot, {{0, 40}})
                        .Turn(kBackFoot, {{0, 75}})
                        .Move(kHand, {{0, Points(-10, 8)}}));
}

// The hero leans against a storm that pushes him back. If he stood upright, he would seem to slide.
const Clip* HeroBraces() {
    // A quick tremble of 0.3 s that ends as it began, so it can loop. The figure is lowered by 3
    // points because it is also made less tall.
    return KeepClip(
        Clip("Hero braces himself")
            .Lasts(0.3f)
            .Loops()
            .Scale(kFigure, {{0, {1.08f, 0.88f}}, {0.15f, {1.06f, 0.91f}}, {0.3f, {1.08f, 0.88f}}})
            .Move(kFigure, {{0, Points(0, -3)}})
            .Turn(kHead, {{0, -8}, {0.15f, -5}, {0.3f, -8}})
            .Turn(kBackFoot, {{0, -35}})
            .Turn(kFrontFoot, {{0, 30}})
            .Move(kHand, {{0, Points(3, -3)}}));
}

// Hides the hero while he travels to another place.
const Clip* HeroIsAway() {
    // An empty value means a size of zero here, whereas in a `Move` key it means no shift. The
    // figure, the hand and the mask each need a track, or a part of the hero would remain visible.
    // The clip loops, so he stays hidden until it is taken away.
    return KeepClip(Clip("Hero is away")
                        .Loops()
                        .Scale(kFigure, {{0, {}}})
                        .Scale(kHand, {{0, {}}})
                        .Scale(kWorn, {{0, {}}}));
}

// The figure lies forwards by 30 to 38 degrees and the head is turned back by 24 to 30, which
// keeps the face nearly level: -38 + 30 is -8, and -30 + 24 is -6.
const Clip* HeroSwims() {
    // One stroke of the arms. They pull during the first 60% of it, 0.42 s, and return faster in
    // the remaining 0.28 s. The feet kick twice in the same time, in opposite directions.
    constexpr float kStrokeTime = 0.7f;
    return KeepClip(
        Clip("Hero swims")
            .Lasts(kStrokeTime)
            .Loops()
            .Turn(kFigure, {{0, -38}, {kStrokeTime / 2, -30}, {kStrokeTime, -38}})
            .Turn(kHead, {{0, 30}, {kStrokeTime / 2, 24}, {kStrokeTime, 30}})
            .Turn(kBackHand, {{0, -140}, {kStrokeTime * 0.6f, 40}, {kStrokeTime, -140}})
            .Turn(kBackFoot, {{0, -30},
                              {kStrokeTime / 4, 30},
                              {kStrokeTime / 2, -30},
                              {kStrokeTime * 0.75f, 30},
                              {kStrokeTime, -30}})
            .Turn(kFrontFoot, {{0, 20},
                               {kStrokeTime / 4, -40},
                               {kStrokeTime / 2, 20},
                               {kStrokeTime * 0.75f, -40},
                               {kStrokeTime, 20}})
            .Move(kHand,
                  {{0, Points(10, 4)}, {kStrokeTime * 0.6f, Points(-8, -8)}, {kStrokeTime, Points(10, 4)}}));
}

// Builds a new set on each call, as nothing is cached here. The caller shares ownership of the
// set, while the clips in it are plain pointers that come from KeepClip.
std::shared_ptr<HeroAnimations> MakeHeroAnimations() {
    auto clips = std::make_shared<HeroAnimations>();
    clips->Idle = Idle();
    clips->Move = Run();
    clips->Roll = Roll();
    clips->Jump = Jump();
    clips->AirJUmp = AirJump();
    clips->Fall = Fall();
    clips->QuickFall = QuickFall();
    clips->Grounded = Land();
    clips->Dash = Dash();
    clips->Die = Die();
    clips->Telporting = Leave();
    clips->Telported = Arrive();
    for (const NamedBlow& blow : kBlows) {
        Clip clip = MakeBlow(blow.Name, blow.Blow);
        // The event must be added before KeepClip, which returns a pointer to a constant clip. It
        // has the same time as "SendAttack": "Throw" is called 0.12 s after the start of its clip.
        if (blow.Lets) {
            clip.Call(blow.Lets, blow.Blow.Strike);
        }
        (*clips).*blow.Place = KeepClip(std::move(clip));
    }
    // A series of three chops. The second swings the opposite way to the first, so the fist
    // needn't be brought back for it. The third has the widest swing, 230 degrees, and strikes
    // later, at 0.12 s instead of 0.07 s.
    clips->SwordChops = {KeepClip(MakeBlow("Hero chops first", {110, -50, 0.07f, 0.3f})),
                         KeepClip(MakeBlow("Hero chops second", {-70, 70, 0.07f, 0.3f})),
                         KeepClip(MakeBlow("Hero chops third", {150, -80, 0.12f, 0.42f}))};
    // The figure starts at 60% of its width and widens within 0.1 s, which makes a flat picture
    // seem to turn.
    clips->TurnAround =
        KeepClip(Clip("Hero turns").Lasts(0.1f).Scale(kFigure, {{0, {0.6f, 1}}, {0.1f, {1, 1}}}));
    clips->ShieldDefence = Hold("Hero guards", 30);
    clips->BowIdle = Hold("Hero holds the bow", 0);
    // The fist rises by 6 degrees with each stage of the draw. The last stage has the 12 degrees
    // from which "Hero lets the string go" swings back, so keep the two equal.
    clips->DrawTheBows = {Hold("Hero draws the bow 1", 0), Hold("Hero draws the bow 2", 6),
                          Hold("Hero draws the bow 3", 12)};
    // After a hit the hero can't be hurt for a moment. `Untouchable` and `Tochable`, the clips for the start
    // and the end of this time, stay null. Otherwise they would interrupt the clips of his weapons.
    return clips;
}

}  // namespace content
