#pragma once

#include <vector>

#include "framework/names.h"
#include "host/physics/collider.h"

namespace pellorin {

// A cell of the grid, with its distances to the ground and the walls.
struct PathfinderCell {
    static constexpr int kFarFromWalls = 11, kSolid = 255;

    int HeightFromGround = 0;  // number of cells down to the ground; 0: this cell is inside the ground
    int LeftDistanceFromWall = kFarFromWalls, RightDistanceFromWall = kFarFromWalls;
    bool IsOneWay = false;  // true: the only ground in this cell is a one-way platform
    Vec2 WorldPosition;

    bool IsGround() const { return HeightFromGround == 0; }
};

// Decides which cells a path may use, for one way of moving.
class IPathfinderContext {
public:
    virtual ~IPathfinderContext() = default;
    virtual bool IsWalkable(const PathfinderCell& cell) const = 0;
};

// Allows all cells, except those in solid ground.
class AirMover : public IPathfinderContext {
public:
    bool IsWalkable(const PathfinderCell& cell) const override { return !cell.IsGround() || cell.IsOneWay; }
};

// A coarse grid of the ground around the camera, in which monsters search for paths. The battle updates the
// grid in each frame. `MonsterFormation` runs before that, so it uses the grid of the previous frame.
class PathFinder {
public:
    static constexpr Vec2 GridSize{0.2f, 0.3f};
    static constexpr int Width = 30, Height = 13;
    struct Point {
        int X = 0, Y = 0;
        bool operator==(const Point&) const = default;
    };

    static PathFinder& Instance();
    AirMover Default;

    void Update();

    Point GetPoint(Vec2 position) const;  // returns the nearest point of the grid
    Vec2 ToWorldPosition(Point point) const;
    const PathfinderCell& GetNode(Vec2 position) const { return At(GetPoint(position)); }
    const std::vector<PathfinderCell>& Nodes() const { return _cells; }
    bool IsWalkable(Vec2 position, const IPathfinderContext& context) const {
        return context.IsWalkable(GetNode(position));
    }
    // Returns the nearest free cell. If there is none near, returns the cell of the position itself.
    Point GetNeareastAirIndex(Vec2 position) const { return GetNeareastAirIndex(position, Default); }
    // Returns the nearest cell that `context` allows.
    Point GetNeareastAirIndex(Vec2 position, const IPathfinderContext& context) const;
    Vec2 ClampInside(Vec2 position) const { return ToWorldPosition(GetNeareastAirIndex(position)); }
    // Returns true if there is no ground in an area of `width` x `height` cells. The position is in the
    // middle of the area's lowest row.
    bool HasSpace(Vec2 position, int width, int height) const;

    // Sets `result` to the path, including both ends. It is empty if there is no path.
    void Find(Vec2 from, Vec2 to, std::vector<Vec2>& result, const IPathfinderContext& context);

    // Searches all cells that can be reached from `from`. Afterwards, `Reached` returns whether a position is
    // among them.
    void Flood(Vec2 from, const IPathfinderContext& context);
    bool Reached(Vec2 to) const;

private:
    struct Step {
        float Cost, Estimate;
        int From;
        int Search;  // number of the search that has set the other members; later searches ignore them
        bool Done;
    };

    PathFinder();
    int IndexOf(Point point) const { return point.X + point.Y * Width; }
    const PathfinderCell& At(Point point) const { return _cells[static_cast<size_t>(IndexOf(point))]; }
    static Point Clamp(Point point);
    void Sample();
    void Measure();
    template <class Visit>
    void VisitNeighbours(int index, const Visit& visit) const;

    std::vector<PathfinderCell> _cells;
    std::vector<Collider*> _ground;
    std::vector<Step> _steps;
    std::vector<std::pair<float, int>> _open;  // a heap with the best cell first
    std::vector<char> _reached;
    Vec2 _origin;
    int _search = 0;
};

}  // namespace pellorin
