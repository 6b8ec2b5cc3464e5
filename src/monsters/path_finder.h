#pragma once

#include <vector>

#include "framework/names.h"
#include "host/physics/collider.h"

namespace pellorin {

// A cell of the grid, and how far a body in it is from ground and walls.
struct PathfinderCell {
    static constexpr int kFarFromWalls = 11, kSolid = 255;

    int HeightFromGround = 0;  // 0 in the ground, otherwise the number of cells down to it
    int LeftDistanceFromWall = kFarFromWalls, RightDistanceFromWall = kFarFromWalls;
    bool IsOneWay = false;  // its only ground is a one-way platform
    Vec2 WorldPosition;

    bool IsGround() const { return HeightFromGround == 0; }
};

// Decides which cells the path of a kind of mover may use.
class IPathfinderContext {
public:
    virtual ~IPathfinderContext() = default;
    virtual bool IsWalkable(const PathfinderCell& cell) const = 0;
};

// Lets a monster move everywhere but in solid ground.
class AirMover : public IPathfinderContext {
public:
    bool IsWalkable(const PathfinderCell& cell) const override { return !cell.IsGround() || cell.IsOneWay; }
};

// The ground around the camera as a coarse grid, in which monsters search for paths. The battle updates it in
// each frame, after the formation.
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
    // Returns a free place near the position, or the position's own cell.
    Point GetNeareastAirIndex(Vec2 position) const { return GetNeareastAirIndex(position, Default); }
    // Returns a place near the position where a mover of that kind can be.
    Point GetNeareastAirIndex(Vec2 position, const IPathfinderContext& context) const;
    Vec2 ClampInside(Vec2 position) const { return ToWorldPosition(GetNeareastAirIndex(position)); }
    // Returns whether this many cells are free above the position, half of the width to each side.
    bool HasSpace(Vec2 position, int width, int height) const;

    // Fills `result` with the path, both ends included. Leaves it empty if there is no path.
    void Find(Vec2 from, Vec2 to, std::vector<Vec2>& result, const IPathfinderContext& context);

    // Searches once for many queries: afterwards `Reached` returns whether a place can be reached from
    // `from`.
    void Flood(Vec2 from, const IPathfinderContext& context);
    bool Reached(Vec2 to) const;

private:
    struct Step {
        float Cost, Estimate;
        int From;
        int Search;  // the number of the search that wrote the other members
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
    std::vector<std::pair<float, int>> _open;  // a heap, the best first
    std::vector<char> _reached;
    Vec2 _origin;
    int _search = 0;
};

}  // namespace pellorin
