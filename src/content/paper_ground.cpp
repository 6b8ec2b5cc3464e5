/*
 * Turns the map of a stage into its ground: paper shapes to look at and colliders to stand on.
 * BuildGround goes through the cells in slices; CutCell adds the triangles of one cell to its
 * slice, and CutTop those of an upper edge. Triangles added later cover earlier ones, so the order
 * of the calls matters. The colliders come from the map's own outlines and planks, not from the
 * triangles, so a change to the drawing doesn't change where one can walk.
 */
#include "content/paper_ground.h"

#include "hero/walking.h"
#include "host/drawing/sprite.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"

namespace content {
namespace {

using host::Color;
using host::Vec2;

constexpr int kSliceCells = 16;     // the width of what is drawn at once or not at all
constexpr float kInkWidth = 0.03f;  // world units, like all below
constexpr float kTopHeight = 0.075f;
constexpr float kFringe = 0.12f;   // the shade under the top
constexpr float kOverlap = 0.01f;  // pieces reach under their right neighbour, so that no gap shines through
constexpr int kGroundLayer = 0;
// Differs from the small salts below, so that whether something is buried doesn't depend on the
// same number as its place or size.
constexpr int kBuriedSeed = 7919;

// The same cut at the same place each time: chance by position, not from the game's own.
float Cut(int column, int row, int salt) {
    // Mixes position and salt in unsigned numbers, where overflow is well defined. The lowest 10
    // bits of the result give 1024 steps from 0 to 1, both included. Decisions with the same salt
    // in the same cell get the same number.
    uint32_t h = static_cast<uint32_t>(column) * 73856093u ^ static_cast<uint32_t>(row) * 19349663u ^
                 static_cast<uint32_t>(salt) * 83492791u;
    h = (h ^ (h >> 13)) * 0x5bd1e995u;
    return static_cast<float>((h ^ (h >> 15)) & 1023u) / 1023.0f;
}

Color Shaded(Color color, float light) {
    return {color.r * light, color.g * light, color.b * light, color.a};
}

// Adds shapes to a list of triangles that it doesn't own. The list must outlive it; in BuildGround
// it belongs to the slice.
class Scissors {
public:
    explicit Scissors(std::vector<host::PaintCorner>& triangles) : _triangles(triangles) {}

    void Triangle(Vec2 a, Vec2 b, Vec2 c, Color color) {
        for (Vec2 corner : {a, b, c}) {
            _triangles.push_back({corner, color, {}});
        }
    }
    // The corners must follow each other around the shape, because it is split along the line from
    // `a` to `c`.
    void Quad(Vec2 a, Vec2 b, Vec2 c, Vec2 d, Color color) {
        Triangle(a, b, c, color);
        Triangle(a, c, d, color);
    }
    void Stroke(Vec2 from, Vec2 to, Color color) {
        // Both ends reach half the ink's width too far, so that strokes that meet at a corner
        // leave no notch. From {0, 0} to {1, 0}, the stroke covers x from -0.015 to 1.015.
        Vec2 along = (to - from).Normalized() * (kInkWidth / 2), side{-along.y, along.x};
        Quad(from - along - side, to + along - side, to + along + side, from - along + side, color);
    }

private:
    std::vector<host::PaintCorner>& _triangles;
};

// The top edge from one corner to the other: shade, growth, ink, and a blade of grass here and there.
void CutTop(Scissors& cut, Vec2 from, Vec2 to, const Region& region, int column, int row) {
    // `from` must be the left end: the overlap goes on beyond `to`, under the right neighbour,
    // which is drawn later. `down` is vertical on slopes, too.
    Vec2 down{0, -1}, over = to + (to - from) * kOverlap;
    Color shade = host::Lerp(region.Top, region.Near, 0.6f);
    // The shade ends in a point that hangs 0.24 to 0.36 below the edge, somewhere in its middle
    // part.
    float drip = kFringe + 0.12f * Cut(column, row, 1);
    Vec2 middle = host::Lerp(from, to, 0.3f + 0.4f * Cut(column, row, 2));
    cut.Quad(from, from + down * kFringe, over + down * kFringe, over, shade);
    cut.Triangle(host::Lerp(from, to, 0.1f) + down * kFringe, middle + down * (kFringe + drip),
                 host::Lerp(from, to, 0.9f) + down * kFringe, shade);
    // Covers the upper part of the shade, of which a strip of 0.045 and the point remain visible.
    cut.Quad(from, from + down * kTopHeight, over + down * kTopHeight, over, region.Top);
    // The ink follows a blade of grass here and there.
    Vec2 left = to, tip = to, right = to;
    if (Cut(column, row, 3) > 0.55f) {
        // Fewer than half of the edges get a blade. Its foot is at 35 to 65 percent of the edge
        // and reaches 11 percent to each side, so it stays clear of the corners.
        Vec2 foot = host::Lerp(from, to, 0.35f + 0.3f * Cut(column, row, 4)), half = (to - from) * 0.11f;
        left = foot - half;
        right = foot + half;
        tip = foot + Vec2{0.06f * (Cut(column, row, 5) - 0.5f), 0.09f + 0.09f * Cut(column, row, 6)};
        cut.Triangle(left, right, tip, region.Top);
    }
    // Without a blade, all three points are equal to `to`: this stroke is the whole edge, and the
    // others have no length.
    cut.Stroke(from, left, kInk);
    cut.Stroke(left, tip, kInk);
    cut.Stroke(tip, right, kInk);
    cut.Stroke(right, to, kInk);
}

// Draws a cell that is full ground or a slope, from back to front: earth, buried things, sides,
// underside, top. Slopes only get their earth and their upper edge.
void CutCell(Scissors& cut, const StageMap& map, const Region& region, int column, int row) {
    constexpr float c = StageMap::kCell;
    char cell = map.At(column, row);
    Vec2 low{static_cast<float>(column) * c, static_cast<float>(row) * c}, high = low + Vec2{c, c};
    Vec2 lowRight{high.x, low.y}, highLeft{low.x, high.y};
    if (cell == '/') {
        cut.Triangle(low, lowRight, high, region.Earth);
        CutTop(cut, low, high, region, column, row);
        return;
    }
    if (cell == '\\') {
        cut.Triangle(low, lowRight, highLeft, region.Earth);
        CutTop(cut, highLeft, lowRight, region, column, row);
        return;
    }
    cut.Quad(low, lowRight + Vec2{kOverlap, 0}, high + Vec2{kOverlap, 0}, highLeft, region.Earth);
    // Beyond the left, right and lower borders of the map everything counts as ground, so no ink
    // is drawn there. A '=' doesn't count, so ground next to it gets an edge.
    auto isGround = [&](int x, int y) {
        char other = map.At(x, y);
        return other == '#' || other == '/' || other == '\\' || x < 0 || x >= map.Width() || y < 0;
    };
    // Something lies buried here and there: stones, a brick, what is left of lunch.
    if (map.IsSolid(column, row + 1) && Cut(column, row, kBuriedSeed) > 0.86f) {
        // At most 0.13 large and at least 0.15 away from the cell's left and lower sides, so it
        // doesn't stick out there.
        Vec2 place = low + Vec2{0.15f + 0.2f * Cut(column, row, 6), 0.15f + 0.2f * Cut(column, row, 7)};
        float size = 0.07f + 0.06f * Cut(column, row, 8);
        Color buried = host::Lerp(region.Earth, kPaper, 0.16f);
        cut.Quad(place + Vec2{-size, -size * 0.5f}, place + Vec2{size, -size * 0.7f},
                 place + Vec2{size * 0.8f, size * 0.5f}, place + Vec2{-size * 0.7f, size * 0.6f}, buried);
    }
    // The sides wave a little, the inner one never shows.
    if (!isGround(column - 1, row)) {
        // Only the middle of the line moves, by up to 0.025 to either side. The ends stay in the
        // corners, where the lines of the neighbouring cells go on.
        float bend = 0.05f * (Cut(column, row, 9) - 0.5f);
        cut.Stroke(low, low + Vec2{bend, c / 2}, kInk);
        cut.Stroke(low + Vec2{bend, c / 2}, highLeft, kInk);
    }
    if (!isGround(column + 1, row)) {
        float bend = 0.05f * (Cut(column, row, 10) - 0.5f);
        cut.Stroke(lowRight, lowRight + Vec2{bend, c / 2}, kInk);
        cut.Stroke(lowRight + Vec2{bend, c / 2}, high, kInk);
    }
    if (!isGround(column, row - 1)) {
        // A darker strip along the underside, drawn before the ink so that the line stays on top.
        cut.Quad(low, lowRight, lowRight + Vec2{0, 0.08f}, low + Vec2{0, 0.08f}, Shaded(region.Earth, 0.75f));
        cut.Stroke(low, lowRight, kInk);
    }
    if (!isGround(column, row + 1)) {
        CutTop(cut, highLeft, high, region, column, row);
    }
}

}  // namespace

void PaperGround::Fields(host::FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("Covers", Covers).Add("Triangles", Triangles);
}

void PaperGround::Draw(const host::Mat& toScreen) {
    // The corners are relative to the slice's object, so its own matrix applies first. Without a
    // picture, only the colours of the corners show.
    host::DrawTriangles(nullptr, toScreen * Owner().World(), Triangles);
}

host::Object& BuildGround(const StageMap& map, const Region& region) {
    host::Object& ground = host::CreateObject("Ground");
    ground.Layer = kGroundLayer;
    for (int start = 0; start < map.Width(); start += kSliceCells) {
        // The last slice may be narrower: 40 columns give slices of 16, 16 and 8.
        int end = std::min(start + kSliceCells, map.Width());
        auto& slice = host::CreateObject("Slice", &ground).Add<PaperGround>();
        slice.Sorting = host::SortingLayer::Default;
        slice.Order = -10;
        Scissors cut(slice.Triangles);
        // Rows go from bottom to top, because the shade of a slope hangs into the cell below it
        // and must cover that cell's earth. Columns go from left to right, so that each cell
        // covers the overlap of the one before.
        for (int row = 0; row < map.Height(); ++row) {
            for (int column = start; column < end; ++column) {
                if (char cell = map.At(column, row); cell == '#' || cell == '/' || cell == '\\') {
                    CutCell(cut, map, region, column, row);
                }
            }
        }
        // The extra 0.2 leaves room for grass: a blade is up to 0.18 high, and its ink adds a
        // little.
        slice.Covers = {{static_cast<float>(start) * StageMap::kCell, -0.2f},
                        {static_cast<float>(end) * StageMap::kCell, map.Bounds().max.y + 0.2f}};
    }
    for (const std::vector<Vec2>& corners : map.Ground()) {
        auto& shape = host::CreateObject("Shape", &ground).Add<host::PolygonCollider>();
        shape.Points = corners;
    }
    for (const host::Area& area : map.Planks()) {
        host::Object& plank = host::CreateObject("Plank", &ground);
        plank.SetPosition(area.Center());
        plank.Add<host::BoxCollider>().Size = area.Size();
        // The mask has all bits set except that of kPassingLayer.
        plank.Add<host::OneWayPlatform>().Layers =
            ~(1u << redev::quastel::BodyColliderLayerManager::kPassingLayer);
        // The picture is an old shop sign, stretched to the length of the plank.
        host::Object& look = host::CreateObject("Look", &plank);
        auto& sprite = look.Add<host::Sprite>();
        sprite.Show("tile/plank");
        sprite.Order = -5;
        // If the picture is missing, the plank still has its collider.
        if (sprite.Image) {
            // A picture that is 2 units wide gets the scale 1.5 on a plank of 3 units. The height
            // isn't scaled.
            float width = area.Size().x / (sprite.Image->Size().x / host::kFileUnitsPerUnit);
            look.SetLocalScale({width, 1, 1});
            look.SetLocalPosition(
                {0, area.Size().y / 2 - (sprite.Image->Size().y / 2 - 24) / host::kFileUnitsPerUnit});
        }
    }
    return ground;
}

}  // namespace content
