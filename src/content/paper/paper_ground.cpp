#include "content/paper/paper_ground.h"

#include <algorithm>
#include <array>
#include <tuple>

#include "content/paper/figure.h"
#include "content/paper/ground_edges.h"
#include "framework/layers.h"
#include "hero/surroundings.h"
#include "host/physics/physics.h"
#include "host/scene/object.h"

namespace content {
namespace {

using host::Area;
using host::Color;
using host::Vec2;

// length in cells of a block's sides; a block is drawn as a whole or not at all
constexpr int kBlockCells = 16;
// How many cells the ground continues at the stage's sides and below it, because the camera may show them.
constexpr int kCellsBeyondStage = 8;
constexpr float kInkWidth = 0.03f;     // in world units, like the constants below
constexpr float kFadeWidth = 0.0075f;  // edges fade over one point, so that slanted edges look smooth
// how far a piece continues under the next piece; otherwise players would see gaps
constexpr float kOverlap = 0.01f;
constexpr float kMaxEdgeHeight = 0.5f;  // greatest height of things that grow on an edge or hang from it
constexpr float kStringLength = 2.4f;   // length of the strings that hold the planks
// Size of the invisible walls at the stage's sides. The height of the stage is added to the walls' height.
constexpr Vec2 kEndWallSize{1, 20};
// Distances from the air in cells. Up to the first distance the earth is light. From the second one on it is
// dark.
constexpr float kLitEarthDepth = 1, kDarkEarthDepth = 5;
constexpr Color kDeep = Color::Hex(0x2b2434);

// The kinds of random choices for a cell. Each choice always has the same result for the same cell.
enum Choice { kGrown, kGrowth, kShade, kHanging, kHangs, kBuried, kBuriedX, kBuriedY, kLeft, kRight };

// Returns a random number from 0 to 1. It is always the same for a cell and a choice, so that the ground
// looks the same in each visit.
float Cut(int column, int row, Choice what) {
    return static_cast<float>(ChanceAt(column, row, what + 1) & 1023u) / 1024.0f;
}
Outline Pick(std::span<const Outline> shapes, float chance) {
    return shapes[static_cast<size_t>(chance * static_cast<float>(shapes.size()))];
}

class Scissors {
public:
    explicit Scissors(std::vector<host::PaintCorner>& triangles) : _triangles(triangles) {}

    void Triangle(Vec2 a, Vec2 b, Vec2 c, Color color) {
        for (Vec2 corner : {a, b, c}) {
            _triangles.push_back({corner, color, {}});
        }
    }
    void Quad(Vec2 a, Vec2 b, Vec2 c, Vec2 d, Color color) { Quad(a, b, c, d, color, color, color, color); }
    void Quad(Vec2 a, Vec2 b, Vec2 c, Vec2 d, Color colorA, Color colorB, Color colorC, Color colorD) {
        for (const host::PaintCorner& corner : {host::PaintCorner{a, colorA},
                                                {b, colorB},
                                                {c, colorC},
                                                {a, colorA},
                                                {c, colorC},
                                                {d, colorD}}) {
            _triangles.push_back(corner);
        }
    }
    void Stroke(Vec2 from, Vec2 to, Color color, float width = kInkWidth) {
        Vec2 along = (to - from).Normalized() * (width / 2);
        Vec2 side = Vec2{-along.y, along.x} * (1 - kFadeWidth / width),
             soft = side * (1 + 2 * kFadeWidth / width);
        Vec2 a = from - along, b = to + along;
        Color none = color.WithAlpha(0);
        Quad(a - side, b - side, b + side, a + side, color);
        Quad(from + side, to + side, to + soft, from + soft, color, color, none, none);
        Quad(from - side, to - side, to - soft, from - soft, color, color, none, none);
    }
    void Strokes(std::span<const Vec2> points, Color color, float width = kInkWidth) {
        for (size_t i = 1; i < points.size(); ++i) {
            Stroke(points[i - 1], points[i], color, width);
        }
    }
    // Fills a shape with triangles between `middle` and each side of the shape.
    void Fan(Vec2 middle, std::span<const Vec2> points, Color color) {
        for (size_t i = 1; i < points.size(); ++i) {
            Triangle(middle, points[i - 1], points[i], color);
        }
    }

private:
    std::vector<host::PaintCorner>& _triangles;
};

class GroundCutter {
public:
    GroundCutter(const StageMap& map, const Region& region);
    void CutCell(Scissors& cut, int column, int row) const;

private:
    // Returns the character of a cell in the map. The ground continues outside of the map, at its sides and
    // below it.
    char CellAt(int column, int row) const {
        const char cell = _map.At(std::clamp(column, 0, _map.Width() - 1), std::max(row, 0));
        const bool isSlope = cell == '/' || cell == '\\';
        return isSlope && !IsInside(column, row) ? '#' : cell;
    }
    bool IsInside(int column, int row) const { return column >= 0 && column < _map.Width() && row >= 0; }
    bool IsGround(int column, int row) const {
        const char cell = CellAt(column, row);
        return cell == '#' || cell == '/' || cell == '\\' || row < 0;
    }
    float& Distance(int x, int y) { return _distances[static_cast<size_t>(y * (_map.Width() + 1) + x)]; }
    Color EarthAt(int x, int y) const;
    void CutTop(Scissors& cut, Vec2 from, Vec2 to, int column, int row) const;
    bool IsOverMark(int column, int row) const;
    bool IsHangingBlock(int column, int row) const;
    void CutUnderside(Scissors& cut, Vec2 from, Vec2 to, int column, int row) const;
    void DrawBuriedThings(Scissors& cut, Vec2 low, int column, int row) const;

    const StageMap& _map;
    const Region& _region;
    const GroundEdge& _edge;
    Color _shade;
    std::vector<float> _distances;  // distance between each corner of a cell and the nearest air, in cells
};

GroundCutter::GroundCutter(const StageMap& map, const Region& region)
    : _map(map), _region(region), _edge(EdgeOf(region)), _shade(host::Lerp(region.Top, region.Near, 0.6f)) {
    const int width = map.Width(), height = map.Height();
    _distances.assign(static_cast<size_t>((width + 1) * (height + 1)), kDarkEarthDepth);
    for (int y = 0; y <= height; ++y) {
        for (int x = 0; x <= width; ++x) {
            auto isWhole = [&](int column, int row) {
                return IsGround(column, row) && (map.IsSolid(column, row) || map.At(column, row) == '.');
            };
            if (!isWhole(x, y) || !isWhole(x - 1, y) || !isWhole(x, y - 1) || !isWhole(x - 1, y - 1)) {
                Distance(x, y) = 0;
            }
        }
    }
    // Calculates how far each point is from the edge of the ground, in cells. The first pass starts at the
    // lower left corner, the second at the upper right. Each pass uses the distances of the neighbours that
    // it has already visited.
    auto learn = [&](int x, int y, int step) {
        for (auto [dx, dy, far] : {std::tuple(1, 0, 1.0f), {0, 1, 1.0f}, {1, 1, 1.4f}, {-1, 1, 1.4f}}) {
            int nx = x - dx * step, ny = y - dy * step;
            if (nx >= 0 && nx <= width && ny >= 0 && ny <= height) {
                Distance(x, y) = std::min(Distance(x, y), Distance(nx, ny) + far);
            }
        }
    };
    for (int y = 0; y <= height; ++y) {
        for (int x = 0; x <= width; ++x) {
            learn(x, y, 1);
        }
    }
    for (int y = height; y >= 0; --y) {
        for (int x = width; x >= 0; --x) {
            learn(x, y, -1);
        }
    }
}

Color GroundCutter::EarthAt(int x, int y) const {
    float far =
        _distances[static_cast<size_t>(std::max(y, 0) * (_map.Width() + 1) + std::clamp(x, 0, _map.Width()))];
    return host::Lerp(_region.Earth, kDeep,
                      0.9f * host::Clamp01((far - kLitEarthDepth) / (kDarkEarthDepth - kLitEarthDepth)));
}

// Draws the top layer of the ground: its shade, the layer itself, what grows on it, and a line of ink along
// it.
void GroundCutter::CutTop(Scissors& cut, Vec2 from, Vec2 to, int column, int row) const {
    Vec2 along = to - from, down{0, -1}, over = to + along * kOverlap;
    std::vector<Vec2> points;
    auto trace = [&](Outline outline, float side) -> const std::vector<Vec2>& {
        points.clear();
        for (Vec2 point : outline) {
            points.push_back(from + along * point.x + Vec2{0, point.y * side});
        }
        return points;
    };
    trace(Pick(_edge.Shade, Cut(column, row, kShade)), -1);
    for (size_t i = 1; i < points.size(); ++i) {
        Vec2 left{points[i - 1].x, from.y + along.y * (points[i - 1].x - from.x) / along.x};
        Vec2 right{points[i].x, from.y + along.y * (points[i].x - from.x) / along.x};
        cut.Quad(points[i - 1], points[i], right, left, _shade);
    }
    cut.Strokes(points, _shade, 2 * kFadeWidth);
    const Vec2 underInk{0, kInkWidth / 4};
    cut.Quad(from + down * _edge.Top, over + down * _edge.Top, over + underInk, from + underInk, _region.Top);
    cut.Stroke(from + down * _edge.Top, over + down * _edge.Top, _region.Top, 2 * kFadeWidth);
    if (Cut(column, row, kGrown) < _edge.Frequency) {
        trace(Pick(_edge.Grows, Cut(column, row, kGrowth)), 1);
        cut.Fan(host::Lerp(points.front(), points.back(), 0.5f), points, _region.Top);
        points.insert(points.begin(), from);
        points.push_back(to);
        cut.Strokes(points, kInk);
    } else {
        cut.Stroke(from, to, kInk);
    }
}

// Returns whether there is a mark of the map below this cell. Then nothing may hang from the ceiling here,
// because the thing at the mark, such as a door, may be as high as the ceiling.
bool GroundCutter::IsOverMark(int column, int row) const {
    constexpr int kMaxRoomHeight = 9;  // greatest height of a room with a door, in cells
    for (int y = row - 1; y >= row - kMaxRoomHeight && !_map.IsSolid(column, y); --y) {
        if (StageMap::IsMark(_map.At(column, y))) {
            return true;
        }
    }
    return false;
}

// Returns whether the ground here is a narrow block with air on both sides, such as the upper part of a gate.
// Roots, icicles or stones hang from the whole lower side of such a block, because it would look unfinished
// without them. A wide ceiling has them only in some places.
bool GroundCutter::IsHangingBlock(int column, int row) const {
    constexpr int kMaxWidth = 6;  // greatest width of such a block, in cells
    int width = 1;
    for (const int step : {-1, 1}) {
        for (int x = column + step; IsGround(x, row); x += step) {
            if (++width > kMaxWidth) {
                return false;
            }
        }
    }
    return true;
}

void GroundCutter::CutUnderside(Scissors& cut, Vec2 from, Vec2 to, int column, int row) const {
    cut.Quad(from, to, to + Vec2{0, 0.08f}, from + Vec2{0, 0.08f}, host::Lerp(_region.Earth, kInk, 0.3f));
    std::vector<Vec2> points{from};
    const bool hangs = Cut(column, row, kHanging) < 0.5f || IsHangingBlock(column, row);
    if (hangs && !IsOverMark(column, row)) {
        for (Vec2 point : Pick(_edge.Hangs, Cut(column, row, kHangs))) {
            points.push_back(from + Vec2{(to.x - from.x) * point.x, -point.y});
        }
        cut.Fan(host::Lerp(points[1], points.back(), 0.5f), std::span(points).subspan(1), _shade);
    }
    points.push_back(to);
    cut.Strokes(points, kInk);
}

// Draws the things that are visible inside the earth of some cells.
void GroundCutter::DrawBuriedThings(Scissors& cut, Vec2 low, int column, int row) const {
    const Buried& buried = _edge.Inside;
    const float chance = Cut(column, row, kBuried);
    if (chance >= buried.Frequency ||
        _distances[static_cast<size_t>(row * (_map.Width() + 1) + column)] > kDarkEarthDepth - 1) {
        return;
    }
    const Vec2 stray{Cut(column, row, kBuriedX) - 0.5f, Cut(column, row, kBuriedY) - 0.5f};
    const Vec2 place = low + Vec2{StageMap::kCell, StageMap::kCell} / 2 + stray * buried.Stray;
    std::vector<Vec2> points;
    for (Vec2 point : Pick(buried.Shapes, chance / buried.Frequency)) {
        points.push_back(place + point);
    }
    cut.Fan(place, points, host::Lerp(EarthAt(column, row), buried.Paper, buried.Strength));
}

void GroundCutter::CutCell(Scissors& cut, int column, int row) const {
    constexpr float c = StageMap::kCell;
    char cell = CellAt(column, row);
    if (cell != '#' && cell != '/' && cell != '\\') {
        return;
    }
    Vec2 low{static_cast<float>(column) * c, static_cast<float>(row) * c}, high = low + Vec2{c, c};
    Vec2 lowRight{high.x, low.y}, highLeft{low.x, high.y};
    Color earth = EarthAt(column, row), earthRight = EarthAt(column + 1, row);
    if (cell == '/') {
        cut.Triangle(low, lowRight, high, _region.Earth);
        CutTop(cut, low, high, column, row);
        return;
    }
    if (cell == '\\') {
        cut.Triangle(low, lowRight, highLeft, _region.Earth);
        CutTop(cut, highLeft, lowRight, column, row);
        return;
    }
    Vec2 over{kOverlap, 0};
    cut.Quad(low, lowRight + over, high + over, highLeft, earth, earthRight, EarthAt(column + 1, row + 1),
             EarthAt(column, row + 1));
    if (IsInside(column, row) && _map.IsSolid(column, row + 1)) {
        DrawBuriedThings(cut, low, column, row);
    }
    if (!IsGround(column, row - 1)) {
        CutUnderside(cut, low, lowRight, column, row);
    }
    if (!IsGround(column, row + 1)) {
        CutTop(cut, highLeft, high, column, row);
    }
    // Draws a slightly wavy line where the cell's side touches air. There is no line between two cells of
    // ground.
    if (!IsGround(column - 1, row)) {
        Vec2 bend{0.05f * (Cut(column, row, kLeft) - 0.5f), c / 2};
        cut.Strokes(std::array{low, low + bend, highLeft}, kInk);
    }
    if (!IsGround(column + 1, row)) {
        Vec2 bend{0.05f * (Cut(column, row, kRight) - 0.5f), c / 2};
        cut.Strokes(std::array{lowRight, lowRight + bend, high}, kInk);
    }
}

// Draws the strings that hold a plank, as in a paper theatre. An end that lies on the ground has no string.
void CutStrings(Scissors& cut, float length, bool leftRests, bool rightRests) {
    const float left = -length / 2, right = length / 2;
    for (const auto& [x, rests] : {std::pair{left + 0.16f, leftRests}, {right - 0.16f, rightRests}}) {
        if (!rests) {
            const Vec2 half{kInkWidth / 4, 0}, foot{x, 0}, end{x, kStringLength};
            const Color faded = kInk.WithAlpha(0), dark = kInk.WithAlpha(0.6f);
            cut.Quad(foot - half, foot + half, end + half, end - half, dark, dark, faded, faded);
        }
    }
}

// Draws a plank of that length. Its upper side, on which people walk, is at y 0.
void CutPlank(Scissors& cut, float length, const PlankPaper& paper) {
    const float left = -length / 2, right = length / 2;
    const Vec2 front[] = {
        {left + 0.035f, 0}, {left + 0.06f, -0.2f}, {right - 0.06f, -0.185f}, {right - 0.03f, 0}};
    cut.Quad(front[0], front[1], front[2], front[3], paper.Front);
    cut.Quad(front[1] + Vec2{0, 0.06f}, front[1], front[2], front[2] + Vec2{0, 0.06f}, paper.Belly);
    int mark = 0;
    for (float x = left + 0.25f; x < right - 0.4f; x += 0.55f + 0.5f * Cut(++mark, 0, kGrown)) {
        cut.Stroke({x, -0.09f}, {x + 0.06f + 0.15f * Cut(mark, 0, kGrowth), -0.088f}, paper.Belly, 0.026f);
    }
    cut.Strokes(std::array{front[0], front[1], front[2], front[3]}, kInk);
    const Vec2 top[] = {
        {left, 0.035f}, {left + 0.01f, -0.03f}, {right, -0.02f}, {right, 0.045f}, {left, 0.035f}};
    cut.Quad(top[0], top[1], top[2], top[3], paper.Top);
    cut.Strokes(top, kInk);
}

// --- The parts of a stage's ground ---

void PaintEarth(host::Object& ground, const StageMap& map, const Region& region) {
    const GroundCutter cutter(map, region);
    for (int bottom = 0; bottom < map.Height(); bottom += kBlockCells) {
        for (int left = 0; left < map.Width(); left += kBlockCells) {
            std::vector<host::PaintCorner> triangles;
            Scissors cut(triangles);
            const int top = std::min(bottom + kBlockCells, map.Height());
            const int right = std::min(left + kBlockCells, map.Width());
            const int first = left == 0 ? -kCellsBeyondStage : left;
            const int end = right == map.Width() ? right + kCellsBeyondStage : right;
            const int lowest = bottom == 0 ? -kCellsBeyondStage : bottom;
            for (int row = lowest; row < top; ++row) {
                for (int column = first; column < end; ++column) {
                    cutter.CutCell(cut, column, row);
                }
            }
            if (triangles.empty()) {
                continue;
            }
            auto& block = host::CreateObject("Block", &ground).Add<PaperGround>();
            block.Order = kGroundOrder;
            block.Triangles = std::move(triangles);
            block.Covers = {Vec2(first, lowest) * StageMap::kCell - Vec2{0, kMaxEdgeHeight},
                            Vec2(end, top) * StageMap::kCell + Vec2{0, kMaxEdgeHeight}};
        }
    }
}

// Builds the colliders. If the stage has a sky and a rock reaches up to the stage's upper end, the hero can't
// climb the highest part of this rock. Otherwise he would be at the upper edge of the screen, behind the
// buttons.
void MakeSolid(host::Object& ground, const StageMap& map) {
    constexpr float kHeadroom = 2;  // space for a jump from below and for the hero's head, in units
    const float end = map.Bounds().max.y, climbed = end - kHeadroom;
    bool hasSky = false;
    for (int column = 0; column < map.Width(); ++column) {
        hasSky = hasSky || !map.IsSolid(column, map.Height() - 1);
    }
    const auto add = [&ground](std::vector<Vec2> corners, int layer) {
        host::Object& shape = host::CreateObject("Shape", &ground);
        shape.Layer = layer;
        shape.Add<host::PolygonCollider>().Points = std::move(corners);
    };
    for (std::vector<Vec2>& corners : map.Ground()) {
        const auto [low, high] = std::ranges::minmax(corners, {}, &Vec2::y);
        if (!hasSky || high.y <= end) {
            add(std::move(corners), redev::GroundLayer);
            continue;
        }
        std::vector<Vec2> upper = corners;
        for (Vec2& corner : upper) {
            corner.y = std::max(corner.y, climbed);
        }
        add(std::move(upper), redev::EdgeLayer);
        if (low.y < climbed) {
            for (Vec2& corner : corners) {
                corner.y = std::min(corner.y, climbed);
            }
            add(std::move(corners), redev::GroundLayer);
        }
    }
}

// Adds invisible walls at the sides of the stage. Without them the hero could fall out of the stage, because
// a side may be open and there is no ground outside.
void WallOffSides(host::Object& ground, const Area& world) {
    for (float side : {world.min.x - kEndWallSize.x / 2, world.max.x + kEndWallSize.x / 2}) {
        auto& end = host::CreateObject("End", &ground).Add<host::BoxCollider>();
        end.Owner().Layer = redev::EdgeLayer;
        end.Size = {kEndWallSize.x, world.Size().y + kEndWallSize.y};
        end.Offset = {side, world.Center().y};
    }
}

// Adds a plank. The hero can jump up through it and drop down through it.
void AddPlank(host::Object& ground, const StageMap& map, const Area& area, const PlankPaper& paper) {
    host::Object& plank = host::CreateObject("Plank", &ground);
    plank.SetPosition(area.Center());
    plank.Add<host::BoxCollider>().Size = area.Size();
    plank.Add<host::OneWayPlatform>().Layers = ~(1u << redev::FallingLayer);

    auto addLook = [&](int order, float above) -> PaperGround& {
        auto& look = host::CreateObject("Look", &plank).Add<PaperGround>();
        look.Owner().SetLocalPosition({0, area.Size().y / 2});
        look.Order = order;
        look.Covers = Area::Around({0, above / 2}, {area.Size().x + 0.2f, above + 0.6f});
        return look;
    };
    Scissors board(addLook(-5, 0).Triangles);
    CutPlank(board, area.Size().x, paper);
    const int row = static_cast<int>(area.min.y / StageMap::kCell);
    const int before = static_cast<int>(area.min.x / StageMap::kCell) - 1;
    const int behind = static_cast<int>(area.max.x / StageMap::kCell);
    Scissors strings(addLook(-15, kStringLength).Triangles);
    CutStrings(strings, area.Size().x, map.IsSolid(before, row), map.IsSolid(behind, row));
}

}  // namespace

void PaperGround::Fields(host::FieldList& fields) {
    Renderer::Fields(fields);
    fields.Add("Covers", Covers).Add("Triangles", Triangles);
}

Area PaperGround::Bounds() const {
    const Vec2 place = Owner().Position().XY();
    return {Covers.min + place, Covers.max + place};
}

void PaperGround::Draw(const host::Mat& toScreen) {
    host::DrawTriangles(nullptr, toScreen * Owner().World(), Triangles);
}

host::Object& BuildGround(const StageMap& map, const Region& region) {
    host::Object& ground = host::CreateObject("Ground");
    ground.Layer = redev::GroundLayer;
    if (!region.Steps.empty()) {
        ground.Add<redev::quastel::GroundSound>().Run = region.Steps;
    }
    PaintEarth(ground, map, region);
    MakeSolid(ground, map);
    WallOffSides(ground, map.Bounds());
    for (const Area& area : map.Planks()) {
        AddPlank(ground, map, area, EdgeOf(region).Plank);
    }
    return ground;
}

}  // namespace content
