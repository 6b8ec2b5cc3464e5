/*
 * Holds the shapes, papers and numbers that give the edge of the ground its look in each region,
 * and finds the set for a given region. Point arrays form outlines, lists of outlines go into the
 * entries of one table, and EdgeOf searches that table by the region's name before it tries
 * FarEdges. Several entries share the same lists, so a change to one shape can alter more than one
 * region.
 */
#include "content/paper/ground_edges.h"

#include <algorithm>

namespace content {
namespace {

using host::Color;
using host::Vec2;

// The outlines of things that grow on the ground. Each shape is filled with triangles that meet in the middle
// of its lower side. So a straight line from there to any point of the outline must stay inside the shape.
constexpr Vec2 kBlade[] = {{0.38f, 0}, {0.5f, 0.13f}, {0.6f, 0}};
constexpr Vec2 kBlades[] = {{0.3f, 0}, {0.36f, 0.1f}, {0.46f, 0.02f}, {0.58f, 0.19f}, {0.7f, 0}};
// The tips lean out past the base, which runs from 0.34 to 0.7 with its middle at 0.52. The line
// from there to the tip at (0.28, 0.16) is only about 0.013 high at x = 0.5, under the notch at
// 0.05, so it stays inside. Check a moved notch or tip in the same way.
constexpr Vec2 kLeaning[] = {{0.34f, 0}, {0.28f, 0.16f}, {0.5f, 0.05f}, {0.76f, 0.13f}, {0.7f, 0}};
constexpr Outline kGrass[] = {kBlade, kBlades, kLeaning};

constexpr Vec2 kCrumb[] = {{0.34f, 0}, {0.38f, 0.05f}, {0.52f, 0.07f}, {0.62f, 0.03f}, {0.66f, 0}};
constexpr Vec2 kStraw[] = {{0.28f, 0}, {0.18f, 0.1f}, {0.4f, 0.05f}, {0.56f, 0.13f}, {0.7f, 0}};
constexpr Outline kTrodden[] = {kStraw, kCrumb};

constexpr Vec2 kStone[] = {{0.2f, 0}, {0.26f, 0.07f}, {0.44f, 0.1f}, {0.62f, 0.05f}, {0.68f, 0}};
constexpr Vec2 kStones[] = {{0.24f, 0},     {0.3f, 0.05f},  {0.42f, 0.05f}, {0.5f, 0.02f},
                            {0.58f, 0.08f}, {0.74f, 0.06f}, {0.8f, 0}};
constexpr Outline kGravel[] = {kStone, kStones};

constexpr Vec2 kSlab[] = {{0.06f, 0}, {0.08f, 0.035f}, {0.9f, 0.025f}, {0.92f, 0}};
constexpr Vec2 kTilted[] = {{0.1f, 0}, {0.12f, 0.06f}, {0.9f, 0.012f}, {0.92f, 0}};
// A shape may be listed more than once, which raises its share of the list: here the level slab
// fills two of three places.
constexpr Outline kPaving[] = {kSlab, kTilted, kSlab};

// Both outer tips reach beyond the base, which is 0.26 to 0.74. The notches at 0.07 must stay
// above the lines from the base's middle to those tips, which pass them at about 0.045 and 0.047.
constexpr Vec2 kEar[] = {{0.26f, 0},     {0.12f, 0.17f}, {0.4f, 0.07f}, {0.52f, 0.27f},
                         {0.62f, 0.07f}, {0.88f, 0.15f}, {0.74f, 0}};
constexpr Vec2 kStubble[] = {{0.26f, 0},     {0.28f, 0.1f}, {0.4f, 0.02f}, {0.47f, 0.13f},
                             {0.56f, 0.02f}, {0.7f, 0.09f}, {0.7f, 0}};
constexpr Outline kRice[] = {kEar, kStubble, kEar};

// This drift takes the full width from 0 to 1, while the bump below leaves 0.2 free on both sides.
constexpr Vec2 kDrift[] = {{0, 0}, {0.14f, 0.05f}, {0.4f, 0.085f}, {0.68f, 0.06f}, {1, 0}};
constexpr Vec2 kBump[] = {{0.2f, 0}, {0.3f, 0.04f}, {0.5f, 0.055f}, {0.7f, 0.035f}, {0.8f, 0}};
constexpr Outline kSnow[] = {kDrift, kBump};

constexpr Vec2 kReed[] = {{0.34f, 0}, {0.2f, 0.2f}, {0.44f, 0.08f}, {0.62f, 0.3f}, {0.68f, 0}};
// Also part of kBurnt, so a change here shows in the surface region and in the burning village.
constexpr Vec2 kShard[] = {{0.3f, 0}, {0.34f, 0.1f}, {0.5f, 0.04f}, {0.6f, 0}};
constexpr Outline kDry[] = {kReed, kShard};

constexpr Vec2 kStump[] = {{0.28f, 0},     {0.3f, 0.17f},  {0.42f, 0.1f},
                           {0.52f, 0.21f}, {0.64f, 0.08f}, {0.68f, 0}};
constexpr Outline kBurnt[] = {kStump, kShard};

// The outlines of kTeeth all begin at x = 0 and end at x = 1 with the same height, 0.12.
// Neighbours can then meet without a step, in whatever order they follow one another. Keep both
// ends equal in a new tooth.
constexpr Vec2 kTooth[] = {{0, 0.12f}, {0.14f, 0.12f}, {0.42f, 0.25f}, {0.72f, 0.12f}, {1, 0.12f}};
constexpr Vec2 kLongTooth[] = {{0, 0.12f}, {0.2f, 0.13f}, {0.56f, 0.31f}, {0.84f, 0.12f}, {1, 0.12f}};
constexpr Vec2 kSmallTooth[] = {{0, 0.12f}, {0.3f, 0.12f}, {0.5f, 0.18f}, {0.66f, 0.12f}, {1, 0.12f}};
constexpr Outline kTeeth[] = {kTooth, kLongTooth, kSmallTooth};

constexpr Vec2 kStraight[] = {{0, 0.11f}, {0.5f, 0.12f}, {1, 0.11f}};
// The chip is cut out between 0.4 and 0.64, away from the ends, which keep the 0.11 of the
// straight piece.
constexpr Vec2 kChipped[] = {{0, 0.11f},    {0.4f, 0.12f},  {0.46f, 0.07f},
                             {0.6f, 0.08f}, {0.64f, 0.12f}, {1, 0.11f}};
constexpr Outline kKerb[] = {kStraight, kStraight, kChipped};

constexpr Vec2 kLobe[] = {{0, 0.15f},     {0.16f, 0.24f}, {0.42f, 0.27f},
                          {0.62f, 0.17f}, {0.84f, 0.21f}, {1, 0.15f}};
// The long drip reaches 0.38, but both ends stay at 0.15 to match kLobe.
constexpr Vec2 kRunning[] = {{0, 0.15f},     {0.2f, 0.2f}, {0.36f, 0.38f}, {0.48f, 0.36f},
                             {0.56f, 0.18f}, {0.8f, 0.2f}, {1, 0.15f}};
constexpr Outline kLobes[] = {kLobe, kRunning, kLobe};

// Measured away from the base with positive numbers, just like the grass. The data itself does not
// say that these shapes point downwards.
constexpr Vec2 kRoot[] = {{0.3f, 0}, {0.36f, 0.16f}, {0.28f, 0.33f}, {0.54f, 0.18f}, {0.64f, 0}};
constexpr Vec2 kRoots[] = {{0.1f, 0},      {0.22f, 0.21f}, {0.4f, 0.05f},
                           {0.54f, 0.06f}, {0.68f, 0.32f}, {0.84f, 0}};
constexpr Outline kHangingRoots[] = {kRoot, kRoots};
constexpr Vec2 kIcicle[] = {{0.26f, 0}, {0.38f, 0.38f}, {0.52f, 0}};
constexpr Vec2 kIcicles[] = {{0.06f, 0},     {0.16f, 0.24f}, {0.3f, 0.04f}, {0.46f, 0.48f},
                             {0.64f, 0.04f}, {0.76f, 0.2f},  {0.88f, 0}};
constexpr Outline kHangingIce[] = {kIcicles, kIcicle};
constexpr Vec2 kBroken[] = {{0.2f, 0}, {0.26f, 0.1f}, {0.44f, 0.05f}, {0.58f, 0.14f}, {0.7f, 0}};
constexpr Outline kBrokenStone[] = {kBroken};

constexpr PlankPaper kWood = Paper(0xf0c48a, 0xc9814f, 0x8f5a38);

// Buried shapes are closed outlines around the origin: the last point repeats the first, and the
// points run clockwise with y upwards. Repeat the first point in a new shape too, or its last side
// is absent from the list.
constexpr Vec2 kBuriedStone[] = {{-0.11f, -0.02f}, {-0.04f, 0.05f},  {0.07f, 0.06f},  {0.11f, 0},
                                 {0.03f, -0.06f},  {-0.08f, -0.06f}, {-0.11f, -0.02f}};
constexpr Vec2 kBrick[] = {{-0.1f, -0.08f}, {-0.11f, 0.07f}, {0.08f, 0.09f}, {0.1f, -0.06f}, {-0.1f, -0.08f}};
constexpr Vec2 kBone[] = {{-0.13f, 0.01f},  {-0.17f, 0.05f},  {-0.12f, 0.07f}, {-0.09f, 0.035f},
                          {0.1f, 0.015f},   {0.13f, 0.05f},   {0.17f, 0.02f},  {0.14f, -0.01f},
                          {0.16f, -0.05f},  {0.11f, -0.05f},  {0.09f, -0.02f}, {-0.1f, 0},
                          {-0.14f, -0.03f}, {-0.17f, -0.01f}, {-0.13f, 0.01f}};
constexpr Vec2 kBowl[] = {{-0.13f, 0.06f},  {0.13f, 0.04f},   {0.1f, -0.05f}, {0.03f, -0.1f},
                          {-0.05f, -0.09f}, {-0.11f, -0.03f}, {-0.13f, 0.06f}};
// Three of the six entries are the stone, so it makes up half of the list.
constexpr Outline kBuriedThings[] = {kBuriedStone, kBone, kBuriedStone, kBrick, kBuriedStone, kBowl};
constexpr Buried kLeftovers{kBuriedThings, 0.16f, 0.15f, kPaper, 0.14f};

constexpr Vec2 kWindow[] = {{-0.1f, -0.1f}, {-0.1f, 0.09f}, {0.09f, 0.1f}, {0.1f, -0.1f}, {-0.1f, -0.1f}};
// The upper side rises from 0 to 0.01 and passes x = 0 at 0.005, so the origin is only just inside
// this shape.
constexpr Vec2 kHalfOpen[] = {{-0.1f, -0.1f}, {-0.1f, 0}, {0.1f, 0.01f}, {0.1f, -0.1f}, {-0.1f, -0.1f}};
constexpr Outline kWindowShapes[] = {kWindow, kHalfOpen, kWindow};
constexpr Buried kWindows{kWindowShapes, 0.2f, 0, Color::Hex(0xffd98a), 0.3f};

constexpr Vec2 kTile[] = {
    {-0.23f, -0.09f}, {-0.23f, 0.09f}, {0.23f, 0.1f}, {0.22f, -0.09f}, {-0.23f, -0.09f}};
// The right part of a tile, broken off near x = -0.05. It is not centred: it keeps the position
// that this part has in the whole tile.
constexpr Vec2 kHalfTile[] = {
    {-0.05f, -0.09f}, {-0.06f, 0.09f}, {0.22f, 0.09f}, {0.23f, -0.1f}, {-0.05f, -0.09f}};
constexpr Outline kTileShapes[] = {kTile, kHalfTile, kTile};
constexpr Buried kTiles{kTileShapes, 0.3f, 0, kPaper, 0.07f};

constexpr Vec2 kCrystal[] = {{-0.16f, -0.05f}, {-0.03f, 0.13f}, {0.05f, 0.02f},
                             {0.15f, -0.08f},  {0, -0.11f},     {-0.16f, -0.05f}};
constexpr Vec2 kShardOfIce[] = {
    {-0.04f, -0.14f}, {-0.08f, 0.05f}, {0.03f, 0.15f}, {0.08f, -0.03f}, {-0.04f, -0.14f}};
constexpr Outline kIceShapes[] = {kCrystal, kShardOfIce, kCrystal, kBone};
constexpr Buried kIce{kIceShapes, 0.2f, 0.15f, Color::Hex(0xbfe6f4), 0.2f};

// Entries are filled by position, and three of the values are lists of outlines, so check their
// order when you add a region. The first entry is also the fallback of EdgeOf and must stay first.
// The name must equal the region's name exactly.
const GroundEdge kEdges[] = {
    {"forest", 0.075f, kGrass, 0.5f, kTeeth, kHangingRoots, kWood, kLeftovers},
    {"camp", 0.06f, kTrodden, 0.3f, kTeeth, kHangingRoots, kWood, kLeftovers},
    {"tunnels", 0.07f, kGravel, 0.4f, kKerb, kBrokenStone, Paper(0xc3d0c2, 0x8aa39c, 0x5f7a78), kTiles},
    {"rain city", 0.065f, kPaving, 1, kKerb, kBrokenStone, Paper(0xa5ccd8, 0x4a7fa8, 0x2f5678), kWindows},
    {"mountain", 0.075f, kRice, 0.45f, kTeeth, kHangingRoots, kWood, kLeftovers},
    {"frozen", 0.13f, kSnow, 0.6f, kLobes, kHangingIce, Paper(0xf8fdff, 0xa8d8ea, 0x7fb0cc), kIce},
    {"surface", 0.07f, kDry, 0.35f, kKerb, kBrokenStone, Paper(0xece8f4, 0xb8adc6, 0x8a7fa0), kLeftovers},
    {"burning village", 0.06f, kBurnt, 0.4f, kTeeth, kHangingRoots, Paper(0xd9764a, 0x6a3a40, 0x4a2a38),
     kLeftovers},
};

}  // namespace

// Returns a reference to a table entry, not a copy. If a name is in both tables, the entry in
// kEdges wins.
const GroundEdge& EdgeOf(const Region& region) {
    // The braced list needs two elements of one type, so the array is turned into a span to match
    // what FarEdges returns.
    for (std::span<const GroundEdge> edges : {std::span<const GroundEdge>(kEdges), FarEdges()}) {
        const auto edge = std::ranges::find(edges, region.Name, &GroundEdge::Region);
        if (edge != edges.end()) {
            return *edge;
        }
    }
    // An unknown or misspelt name ends here without an error and gets the forest's edge.
    return kEdges[0];
}

}  // namespace content
