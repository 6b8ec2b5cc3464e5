/*
 * Samples the ground into a grid of 30 x 13 cells and answers questions about ways through it.
 * `Update` rebuilds the grid: `Sample` marks the ground, then `Measure` derives the distances from
 * these marks. `Find` returns one shortest path, while `Flood` marks all reachable cells for later
 * calls of `Reached`. Both searches use `_open` as their work list, so one must not run inside the
 * other. Before the first `Update`, all cells count as solid ground.
 */
#include "monsters/path_finder.h"

#include <cmath>

#include "framework/layers.h"
#include "host/physics/physics.h"
#include "scene/battle_area.h"
#include "world/ground_checks.h"

namespace pellorin {
namespace {

constexpr int kAirSearchRadius = 4;  // cells
constexpr float kDiagonalLength = 1.41421356f;
// size of the area that is checked instead of a point, because the ground has small gaps
constexpr Vec2 kPointSize{0.02f, 0.02f};

// Returns the nearest whole number. A half is rounded to the nearest even number.
int Nearest(float cells) {
    return static_cast<int>(std::nearbyint(cells));
}

}  // namespace

PathFinder& PathFinder::Instance() {
    static PathFinder finder;
    return finder;
}

// `_steps` and `_reached` take their size from `_cells`, so `_cells` must stay declared before
// them.
PathFinder::PathFinder()
    : _cells(static_cast<size_t>(Width * Height)), _steps(_cells.size()), _reached(_cells.size()) {}

// --- The grid ---

void PathFinder::Update() {
    // Rounds down to whole cells, so the sampled points don't shift with each small movement of
    // the area. For example, a `DownLeft.x` of 0.45 and one of 0.55 both give 0.2 * 2 + 1 = 1.4.
    _origin = {GridSize.x * std::floor(BattleArea::DownLeft.x / GridSize.x) + 1,
               GridSize.y * std::floor(BattleArea::DownLeft.y / GridSize.y) + 1};
    Sample();
    Measure();
}

// Finds all ground in the area with one query, then compares each cell with the result.
void PathFinder::Sample() {
    _ground.clear();
    OverlapArea({_origin, ToWorldPosition({Width - 1, Height - 1})}, _ground, GroundFilter);
    for (int y = 0; y < Height; ++y) {
        for (int x = 0; x < Width; ++x) {
            // Resets the cell, including its wall distances. `IsOneWay` starts as true, which here
            // means that no solid ground has been found yet.
            _cells[static_cast<size_t>(IndexOf({x, y}))] = {
                .HeightFromGround = 1, .IsOneWay = true, .WorldPosition = ToWorldPosition({x, y})};
        }
    }
    for (const Collider* ground : _ground) {
        const Area box = ground->Bounds();
        const bool plank = quastel::OneWayColliders::IsOneWayPlatform(*ground);
        // `GetPoint` limits both corners to the grid, so a collider that extends beyond it can't
        // cause an index out of range.
        const Point from = GetPoint(box.min), to = GetPoint(box.max);
        for (int y = from.Y; y <= to.Y; ++y) {
            for (int x = from.X; x <= to.X; ++x) {
                PathfinderCell& cell = _cells[static_cast<size_t>(IndexOf({x, y}))];
                // Solid ground sets `IsOneWay` to false, and the cell is then left alone. So solid
                // ground wins over a platform in the same cell, whichever comes first.
                if (cell.IsOneWay && Overlaps(*ground, Area::Around(cell.WorldPosition, kPointSize))) {
                    cell.HeightFromGround = 0;
                    cell.IsOneWay = plank;
                }
            }
        }
    }
}

// Calculates the distance from each free cell to the ground below and to the walls on both sides. Ground in
// the outermost columns doesn't count as a wall.
void PathFinder::Measure() {
    constexpr int kFar = PathfinderCell::kFarFromWalls, kSolid = PathfinderCell::kSolid;
    // Counts the free cells between a cell and the wall. Beside a wall (255) the result is 0, then
    // 1, 2 and so on, up to 11, where it stays.
    auto next = [](int neighbour) { return neighbour == kSolid ? 0 : std::min(neighbour + 1, int{kFar}); };
    for (int y = 0; y < Height; ++y) {
        PathfinderCell* row = &_cells[static_cast<size_t>(IndexOf({0, y}))];
        for (int x = 0; x < Width; ++x) {
            // Rows are handled from the bottom up, so the row below is already final. A free cell
            // directly above ground keeps its 1, and the next one up gets 2.
            if (!row[x].IsGround() && y > 0 && !row[x - Width].IsGround()) {
                row[x].HeightFromGround = row[x - Width].HeightFromGround + 1;
            }
            if (x > 0) {
                row[x].LeftDistanceFromWall =
                    row[x].IsGround() ? kSolid : next(row[x - 1].LeftDistanceFromWall);
            }
        }
        // The distance to the right depends on the right neighbour, so it needs a second pass in
        // the opposite direction.
        for (int x = Width - 2; x >= 0; --x) {
            row[x].RightDistanceFromWall =
                row[x].IsGround() ? kSolid : next(row[x + 1].RightDistanceFromWall);
        }
    }
}

// --- Places ---

Vec2 PathFinder::ToWorldPosition(Point point) const {
    return {_origin.x + GridSize.x * static_cast<float>(point.X),
            _origin.y + GridSize.y * static_cast<float>(point.Y)};
}

PathFinder::Point PathFinder::Clamp(Point point) {
    return {std::clamp(point.X, 0, Width - 1), std::clamp(point.Y, 0, Height - 1)};
}

PathFinder::Point PathFinder::GetPoint(Vec2 position) const {
    const Vec2 cells{(position.x - _origin.x) / GridSize.x, (position.y - _origin.y) / GridSize.y};
    // Limits the value before rounding, so a position far outside gives a cell at the edge. For
    // example, 0.55 units right of the origin is 2.75 cells, which gives column 3.
    return {Nearest(std::clamp(cells.x, 0.0f, static_cast<float>(Width - 1))),
            Nearest(std::clamp(cells.y, 0.0f, static_cast<float>(Height - 1)))};
}

PathFinder::Point PathFinder::GetNeareastAirIndex(Vec2 position, const IPathfinderContext& context) const {
    const Point at = GetPoint(position);
    // Looks below, above, right and left at growing distance, but not diagonally.
    for (int i = 0; i <= kAirSearchRadius; ++i) {
        for (const Point tried :
             {Point{at.X, at.Y - i}, {at.X, at.Y + i}, {at.X + i, at.Y}, {at.X - i, at.Y}}) {
            const PathfinderCell& cell = At(Clamp(tried));
            // Ground is excluded separately, because a context such as `AirMover` also allows
            // one-way platforms.
            if (!cell.IsGround() && context.IsWalkable(cell)) {
                return Clamp(tried);
            }
        }
    }
    return at;
}

bool PathFinder::HasSpace(Vec2 position, int width, int height) const {
    const Point at = GetPoint(position);
    // Cells beyond the edge of the grid aren't checked, so they count as free.
    for (int y = at.Y; y < std::min(at.Y + height, Height); ++y) {
        for (int x = std::max(at.X - width / 2, 0); x < std::min(at.X + width / 2, Width); ++x) {
            if (At({x, y}).IsGround()) {
                return false;
            }
        }
    }
    return true;
}

// --- Ways ---

template <class Visit>
void PathFinder::VisitNeighbours(int index, const Visit& visit) const {
    const int x = index % Width, y = index / Width;
    for (int dy = -1; dy <= 1; ++dy) {
        for (int dx = -1; dx <= 1; ++dx) {
            const Point next{x + dx, y + dy};
            // A point that `Clamp` would change lies outside the grid. A corner cell thus has
            // three neighbours.
            if ((dx != 0 || dy != 0) && next == Clamp(next)) {
                visit(IndexOf(next), dx != 0 && dy != 0 ? kDiagonalLength : 1.0f);
            }
        }
    }
}

// An A* search. The straight distance is never longer than the real way, so the path is shortest
// when the last cell is taken from the heap.
void PathFinder::Find(Vec2 from, Vec2 to, std::vector<Vec2>& result, const IPathfinderContext& context) {
    // If the target of a climbing monster jumps, `end` is on the ground below the target, because the monster
    // can't leave the ground and the walls.
    const Point end = GetNeareastAirIndex(to, context);
    const int first = IndexOf(GetNeareastAirIndex(from)), last = IndexOf(end);
    auto estimate = [end](int index) {
        return std::hypot(static_cast<float>(index % Width - end.X),
                          static_cast<float>(index / Width - end.Y));
    };
    // The standard heap puts the greatest element first; the reversed comparison puts the lowest
    // estimate there.
    auto worse = [](const auto& a, const auto& b) { return a.first > b.first; };

    result.clear();
    // The new number makes the steps of earlier searches invalid without clearing them.
    ++_search;
    _open.clear();
    _open.push_back({estimate(first), first});
    _steps[static_cast<size_t>(first)] = {0, estimate(first), -1, _search, false};
    while (!_open.empty()) {
        std::pop_heap(_open.begin(), _open.end(), worse);
        const int index = _open.back().second;
        _open.pop_back();
        Step& step = _steps[static_cast<size_t>(index)];
        // A cell is pushed again when a cheaper way to it is found. Its best entry comes out
        // first, and the others are skipped here.
        if (std::exchange(step.Done, true)) {
            continue;
        }
        if (index == last) {
            // Follows the cells backwards until the -1 of the first cell, so the result has to be
            // reversed.
            for (int i = last; i >= 0; i = _steps[static_cast<size_t>(i)].From) {
                result.push_back(_cells[static_cast<size_t>(i)].WorldPosition);
            }
            std::reverse(result.begin(), result.end());
            return;
        }
        VisitNeighbours(index, [&](int next, float way) {
            Step& neighbour = _steps[static_cast<size_t>(next)];
            const float cost = step.Cost + way;
            const bool seen = neighbour.Search == _search;
            if ((seen && (neighbour.Done || neighbour.Cost <= cost)) ||
                !context.IsWalkable(_cells[static_cast<size_t>(next)])) {
                return;
            }
            neighbour = {cost, cost + estimate(next), index, _search, false};
            _open.push_back({neighbour.Estimate, next});
            std::push_heap(_open.begin(), _open.end(), worse);
        });
    }
}

void PathFinder::Flood(Vec2 from, const IPathfinderContext& context) {
    std::fill(_reached.begin(), _reached.end(), 0);
    _open.clear();
    auto reach = [this](int index) {
        _reached[static_cast<size_t>(index)] = 1;
        // The heap's list serves as a plain stack here, and the 0 is unused. Cells are marked when
        // they are pushed, so none is pushed twice.
        _open.push_back({0, index});
    };
    reach(IndexOf(GetNeareastAirIndex(from)));
    while (!_open.empty()) {
        const int index = _open.back().second;
        _open.pop_back();
        VisitNeighbours(index, [&](int next, float) {
            if (!_reached[static_cast<size_t>(next)] &&
                context.IsWalkable(_cells[static_cast<size_t>(next)])) {
                reach(next);
            }
        });
    }
}

bool PathFinder::Reached(Vec2 to) const {
    // The position is first moved to a free cell near it, so a target slightly inside the ground
    // can still count as reached.
    return _reached[static_cast<size_t>(IndexOf(GetNeareastAirIndex(to)))] != 0;
}

}  // namespace pellorin
