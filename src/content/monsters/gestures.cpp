#include "content/monsters/gestures.h"

#include <iterator>

namespace content {
namespace {

using enum Style;

constexpr Gesture kGestures[] = {
    // Bites: draws back, then snaps
    {{{12, 0}, -10, {1.1f, 0.88f}, -30}, {{-22, 2}, 10, {1.12f, 0.96f}, 18}, {{-8, 0}, 4, {1.03f, 0.95f}, 4}},
    // Stabs
    {{{16, 0}, -11, {0.94f, 1.04f}, -46}, {{-28, 0}, 13, {1.12f, 0.94f}, 26}, {{-10, 0}, 5, {1, 0.97f}, 12}},
    // Strikes: the tool goes back over the head, then down
    {{{10, 0}, -13, {0.98f, 1.06f}, -35},
     {{-14, 0}, 13, {1.07f, 0.93f}, 66},
     {{-6, 0}, 7, {1.02f, 0.95f}, 76}},
    // Leaps: crouches, then jumps with a stretched body
    {{{4, 0}, -4, {1.2f, 0.7f}, 34}, {{-12, 10}, 18, {0.92f, 1.16f}, -22}, {{-4, 0}, 4, {1.1f, 0.84f}, 14}},
    // Clings: pulls its body together, then stretches forward
    {{{12, 0}, -12, {0.84f, 1.06f}, -18},
     {{-20, 0}, 4, {1.18f, 0.98f}, 12},
     {{-4, 0}, 14, {0.98f, 0.96f}, 20}},
    // Shoots: leans back, then is pushed back by the shot
    {{{-3, 0}, 5, {1.05f, 0.95f}, 10}, {{11, 0}, -5, {0.95f, 1.03f}, -9}, {{4, 0}, 7, {1.02f, 0.95f}, 20}},
    // Throws: the load goes back and down, then up
    {{{6, 0}, -7, {1.06f, 0.92f}, -56}, {{-8, 4}, 9, {0.95f, 1.1f}, 58}, {{-2, 0}, 2, {1, 0.98f}, 34}},
    // Flies: swings back in the air first
    {{{16, 10}, -26, {0.94f, 1.06f}, -62},
     {{-24, -6}, 32, {1.12f, 0.94f}, 52},
     {{-8, -6}, 16, {1, 0.94f}, 30}},
    // Casts: rises, spreads, sinks
    {{{0, 18}, 0, {0.93f, 1.11f}, -44}, {{0, -6}, 0, {1.1f, 0.92f}, 38}, {{0, -9}, 8, {1.04f, 0.95f}, 12}},
    // Climbs: lifts one of its hands, then slaps the hero with it
    {{{8, 0}, -12, {0.96f, 1.04f}, -60}, {{-20, 0}, 8, {1.08f, 0.94f}, 28}, {{-6, 0}, 2, {1.04f, 0.9f}, 6}},
    // Digs: sinks almost out of sight, jumps out
    {{{0, -24}, 0, {1.06f, 0.62f}}, {{-16, 28}, 26, {1, 1.1f}, 14}, {{-8, 0}, 12, {1, 0.92f}, 8}},
    // Lies on the ground: swells
    {{{}, 0, {1.08f, 0.92f}, -10}, {{}, 0, {0.96f, 1.1f}, 10}, {{}, 0, {1.02f, 0.96f}}},
    // Lifts: the tool goes from low to high
    {{{4, 0}, 10, {1.08f, 0.9f}, 70},
     {{-16, 4}, -10, {0.95f, 1.1f}, -24},
     {{-4, 0}, -7, {0.98f, 1.02f}, -50}},
    // Whirls
    {{{6, 0}, -14, {0.92f, 1.08f}, 60}, {{-6, 2}, 4, {1.04f, 0.98f}, 52}, {{0, 0}, 10, {1.04f, 0.93f}, 70}},
    // Rolls
    {{{6, 0}, -8, {1.12f, 0.8f}, -20}, {{0, 2}, 0, {0.94f, 0.94f}}, {{-2, 0}, 6, {1.05f, 0.92f}}},
    // Rams
    {{{18, 0}, -14, {0.9f, 1.05f}, -30}, {{-14, 0}, 17, {1.12f, 0.92f}, 30}, {{-6, 0}, -8, {1, 0.96f}, 10}},
};
static_assert(std::size(kGestures) == static_cast<size_t>(Rams) + 1);

}  // namespace

Gesture GestureOf(Style style, int variant, bool inHand) {
    // If a monster has several attacks of one style, they must look different. So each further attack turns
    // the tool and the body by this many more degrees.
    constexpr float kToolTurnPerVariant = 17, kLeanPerVariant = 4;
    constexpr float kMinToolAngle = -20, kToolLift = 26, kLiftPerVariant = 6;  // degrees; points; points
    Gesture gesture = kGestures[static_cast<size_t>(style)];
    for (Pose* pose : {&gesture.Sign, &gesture.Blow}) {
        pose->Tool -= kToolTurnPerVariant * static_cast<float>(variant);
        pose->Turn -= kLeanPerVariant * static_cast<float>(variant);
    }
    for (Pose* pose : {&gesture.Sign, &gesture.Rest}) {
        if (inHand && pose->Tool < kMinToolAngle) {
            pose->Tool = kMinToolAngle;
            pose->Lift = kToolLift + kLiftPerVariant * static_cast<float>(variant);
        }
    }
    return gesture;
}

Style StyleOfAttack(Style own, bool strikes, bool shoots) {
    if (shoots && !strikes) {
        return own == Throws || own == Casts ? own : Shoots;
    }
    return own == Shoots || own == Throws ? Stabs : own;
}

}  // namespace content
