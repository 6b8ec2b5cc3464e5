#pragma once

#include <algorithm>
#include <cmath>
#include <deque>
#include <functional>
#include <map>
#include <optional>
#include <queue>
#include <set>
#include <utility>
#include <vector>

#include "content/maps/stage_map.h"
#include "content/maps/stage_maps.h"
#include "hero/hero_numbers.h"
#include "tables/scenes/scene_table.h"

// Finds out where a player can go on a stage's map, by a simple model of the hero: as wide and fast as the
// real hero, jumps as high, can drop through planks, and can't do more than that.
class StageWalk {
public:
    using Cell = std::pair<int, int>;          // column and row in which the hero stands
    static constexpr float kUntilLanding = 3;  // seconds

    // Two places where something that carries the hero stops: he gets on at one and off at the other.
    using Ride = std::pair<host::Vec2, host::Vec2>;

    explicit StageWalk(const content::StageMap& map, bool jumpsInAir = false,
                       const std::vector<Ride>& rides = {})
        : _map(map), _jumpsInAir(jumpsInAir) {
        for (int row = 0; row < map.Height(); ++row) {
            for (int column = 0; column < map.Width(); ++column) {
                _cells.push_back(map.At(column, row));
            }
        }
        for (auto [one, other] : rides) {
            const Cell ends[] = {CellAt(one), CellAt(other)};
            for (int i : {0, 1}) {
                for (int side : {-1, 0, 1}) {
                    const Cell stop{ends[i].first + side, ends[i].second};
                    _rides[stop] = ends[1 - i];
                    char& below = _cells.at((stop.second - 1) * map.Width() + stop.first);
                    below = below == '.' ? '=' : below;
                }
            }
        }
    }

    // The model of a stage, with its plates, which move between two marks, its crackers, which last long
    // enough to run over them, and its portals. From the second chapter on the hero has the air jump for
    // sure.
    static StageWalk Of(const content::StagePlan& plan, const content::StageMap& map,
                        bool jumpsInAir = false) {
        std::vector<Ride> rides;
        for (const content::StagePlace& place : plan.Places) {
            if (place.Name.starts_with("MovingPlate")) {
                rides.emplace_back(map.Marks(place.Mark).front(), map.Marks(place.Mark).back());
            }
        }
        const std::vector<pellorin::NeededObject> needs = pellorin::NeedsOfStage(plan.Scene).Objects;
        for (size_t i = 0; i + 1 < needs.size(); ++i) {
            if (needs[i].Use == pellorin::Use::Portal) {  // the next need is the portal's other end
                rides.emplace_back(PlaceOf(plan, map, needs[i].Path), PlaceOf(plan, map, needs[i + 1].Path));
            }
        }
        const bool isLater = plan.Scene.starts_with("_Chpt");
        StageWalk legs(map, jumpsInAir || isLater, rides);
        legs._dives = isLater;
        for (const content::StagePlace& place : plan.Places) {
            if (place.Name.starts_with("[StepToAnimator]")) {
                legs.LayCrackers(map.Marks(place.Mark));
            }
        }
        return legs;
    }

    static host::Vec2 PlaceOf(const content::StagePlan& plan, const content::StageMap& map,
                              std::string_view name) {
        auto place = std::ranges::find(plan.Places, name, &content::StagePlace::Name);
        return map.Mark(place != plan.Places.end() ? place->Mark : '@');
    }

    // The keys that lead the hero from one cell to another.
    struct Move {
        float Way = 0;               // -1 left, 1 right
        float After = 0, Holds = 0;  // seconds until the direction is held, and for how long
        bool Jumps = false, Drops = false;
        bool Swims = false;       // up to the surface and out of the water
        bool Rides = false;       // stands still until the hero is there
        bool JumpsAgain = false;  // in the air, as soon as the hero falls
    };
    // For each cell where the hero can come to stand: the cells that he reaches from there in one move.
    using Moves = std::map<Cell, std::map<Cell, Move>>;

    Moves From(const std::vector<host::Vec2>& places) const {
        Moves moves;
        std::deque<Cell> open;
        for (host::Vec2 place : places) {
            if (place.x >= 0) {  // a negative column would stand for water
                open.push_back(CellAt(place));
            }
        }
        while (!open.empty()) {
            const Cell cell = open.front();
            open.pop_front();
            auto [found, isNew] = moves.try_emplace(cell);
            if (!isNew) {
                continue;
            }
            Explore(cell, found->second);
            for (const auto& [to, move] : found->second) {
                open.push_back(to);
            }
        }
        return moves;
    }

    // The length of a dive in moves. Jumping from raft to raft takes the hero three cells and more in a move.
    static int LengthOfDive(Cell from, Cell to) {
        constexpr int kCellsPerMove = 3;
        return 1 + (std::abs(from.first - to.first) + std::abs(from.second - to.second)) / kCellsPerMove;
    }

    // How many moves it takes from each cell to the nearest of the places. Cells without a way there are
    // missing. The water itself counts as its nearest shore: how long a dive is depends on where it begins.
    static std::map<Cell, int> Distances(const Moves& moves, const std::vector<host::Vec2>& places) {
        std::map<Cell, std::vector<Cell>> back;
        for (const auto& [cell, next] : moves) {
            for (const auto& [to, move] : next) {
                back[to].push_back(cell);
            }
        }
        std::map<Cell, int> distances;
        using Reached = std::pair<int, Cell>;
        std::priority_queue<Reached, std::vector<Reached>, std::greater<>> open;
        for (host::Vec2 place : places) {
            open.emplace(0, CellAt(place));
        }
        while (!open.empty()) {
            const auto [way, cell] = open.top();
            open.pop();
            if (!distances.try_emplace(cell, way).second) {
                continue;
            }
            for (Cell before : back[cell]) {
                if (before.first >= 0) {
                    open.emplace(way + 1, before);
                    continue;
                }
                distances.try_emplace(before, way);
                for (Cell diver : back[before]) {
                    if (!distances.contains(diver)) {
                        open.emplace(way + LengthOfDive(diver, cell), diver);
                    }
                }
            }
        }
        return distances;
    }

    bool MustHurry(Cell cell) const { return _crackers.contains(cell); }
    // Whether something that carries the hero stops there, and isn't always there.
    bool IsStop(Cell cell) const { return _rides.contains(cell); }

    static Cell CellAt(host::Vec2 place) { return CellAt(place.x / kCell, place.y / kCell); }

private:
    void LayCrackers(const std::vector<host::Vec2>& places) {
        for (host::Vec2 place : places) {
            const auto [column, row] = CellAt(place);
            for (int x : {column - 1, column, column + 1}) {
                char& below = _cells.at((row - 1) * _map.Width() + x);
                below = below == '.' ? '=' : below;
                _crackers.insert({x, row});
            }
        }
    }

    static Cell CellAt(float x, float y) {  // in cells
        return {static_cast<int>(std::floor(x)), static_cast<int>(std::floor(y + 0.01f))};
    }

    // All in cells and seconds.
    static constexpr float kCell = content::StageMap::kCell;
    static constexpr float kSpeed = redev::quastel::hero_numbers::kWalkingSpeed / kCell;
    static constexpr float kJumpVelocity = redev::quastel::hero_numbers::kJumpSpeed / kCell;
    static constexpr float kAirJumpVelocity = 4 / kCell, kGravity = 9.81f / kCell;
    static constexpr float kHalfWidth = 0.12f / kCell, kHeight = 0.52f / kCell;
    static constexpr float kStepTime = 1 / 30.0f;
    static constexpr float kMaxEdgeHeight = 0.3f;  // the feet slide over it, as up a slope

    // Like `StageMap::At`, but fast, because it is called millions of times.
    char At(int column, int row) const {
        const bool isInside = column >= 0 && column < _map.Width() && row >= 0 && row < _map.Height();
        return isInside ? _cells.data()[row * _map.Width() + column] : '.';
    }
    static int Floor(float x) { return static_cast<int>(x + 8) - 8; }  // fast, and right for x >= -8

    struct Body {
        float X, Y, Rise;
        float Time;
    };

    bool IsBlocked(float x, float bottom, float top) const {
        for (float side : {x - kHalfWidth, x + kHalfWidth}) {
            for (int row = Floor(bottom); row <= Floor(top); ++row) {
                if (At(Floor(side), row) == '#') {
                    return true;
                }
            }
        }
        return x < kHalfWidth || x > static_cast<float>(_map.Width()) - kHalfWidth;
    }

    // The height of the slope in the cell, or the cell's lower edge if it has none.
    float FloorAt(float x, float row) const {
        const char cell = At(static_cast<int>(std::floor(x)), static_cast<int>(row));
        const float along = x - std::floor(x);
        return row + (cell == '/' ? along : cell == '\\' ? 1 - along : 0);
    }

    // The hero can dive to all floors of the water, and leave it at all its shores. In `Moves` the whole
    // water is one cell: its column is -1, its row the index of the first cell of the water.
    void Dive(Cell water, std::map<Cell, Move>& found) const {
        const Move swims{.Swims = true};
        std::vector<char> seen(_cells.size());
        std::deque<int> open{water.second};
        seen[static_cast<size_t>(water.second)] = 1;
        while (!open.empty()) {
            const int column = open.front() % _map.Width(), row = open.front() / _map.Width();
            open.pop_front();
            if (_map.IsSolid(column, row - 1)) {
                found.try_emplace({column, row}, swims);
            }
            for (auto [x, y] : {std::pair(-1, 0), {1, 0}, {0, -1}, {0, 1}}) {
                const int next = (row + y) * _map.Width() + column + x;
                if (_map.IsWater(column + x, row + y) && !seen[static_cast<size_t>(next)]) {
                    seen[static_cast<size_t>(next)] = 1;
                    open.push_back(next);
                }
                const bool isHatch = y == 0 && At(column, row + 1) == '=' && !_map.IsSolid(column, row + 2);
                if (isHatch) {
                    found.try_emplace({column, row + 2}, swims);
                }
                const bool isShore = y == 0 && !_map.IsWater(column, row + 1) && At(column, row + 1) != '#';
                if (isShore && (_map.IsSolid(column + x, row) || At(column + x, row) == '=') &&
                    !_map.IsSolid(column + x, row + 1)) {
                    found.try_emplace({column + x, row + 1}, swims);
                }
            }
        }
    }
    Cell WaterOf(Cell cell) const {
        std::vector<char> seen(_cells.size());
        int first = cell.second * _map.Width() + cell.first;
        std::deque<int> open{first};
        while (!open.empty()) {
            const int at = open.front();
            open.pop_front();
            const int column = at % _map.Width(), row = at / _map.Width();
            if (!_map.IsWater(column, row) || std::exchange(seen[static_cast<size_t>(at)], 1)) {
                continue;
            }
            first = std::min(first, at);
            for (int next : {at - 1, at + 1, at - _map.Width(), at + _map.Width()}) {
                if (next >= 0 && next < static_cast<int>(_cells.size())) {
                    open.push_back(next);
                }
            }
        }
        return {-1, first};
    }

    void Explore(Cell cell, std::map<Cell, Move>& found) const {
        if (cell.first < 0) {
            Dive(cell, found);
            return;
        }
        const auto [column, row] = cell;
        if (_dives && _map.IsWater(column, row)) {
            found.try_emplace(WaterOf(cell), Move{.Swims = true});
        }
        const float x = static_cast<float>(column) + 0.5f, y = FloorAt(x, static_cast<float>(row));
        auto attempt = [&](const Move& move) {
            const float from = move.Drops ? y - 0.35f : y;
            for (bool again : {false, true}) {
                if (again && !_jumpsInAir) {
                    continue;
                }
                std::optional<Cell> to = Fly({x, from, move.Jumps ? kJumpVelocity : 0, 0}, move, again);
                if (to && *to != cell) {
                    Move made = move;
                    made.JumpsAgain = again;
                    found.try_emplace(*to, made);
                }
            }
        };
        if (auto ride = _rides.find(cell); ride != _rides.end()) {
            found.try_emplace(ride->second, Move{.Rides = true});
        }
        if (At(column, row - 1) == '=') {
            attempt({.Drops = true});
        }
        for (float way : {-1.0f, 1.0f}) {
            attempt({way, 0, 1 / kSpeed});
            attempt({way, 0, 0.7f});
            if (_map.IsWater(column, row)) {
                if (!_dives) {
                    Swim(cell, way, found);
                }
                continue;
            }
            for (float holds : {0.2f, 0.45f, 0.7f, kUntilLanding}) {
                attempt({way, 0, holds, true});
            }
            attempt({way, 0.3f, 0.3f, true});  // up beside an edge, then over it
            attempt({way, 0.3f, kUntilLanding, true});
        }
    }

    // From the water the hero can only jump onto ground that is level with its surface.
    void Swim(Cell cell, float way, std::map<Cell, Move>& found) const {
        auto [column, row] = cell;
        while (_map.IsWater(column, row)) {
            ++row;
        }
        for (; _map.IsWater(column, row - 1); column += static_cast<int>(way)) {
            if (At(column, row - 1) == '=') {
                break;
            }
        }
        if ((_map.IsSolid(column, row - 1) || At(column, row - 1) == '=') && !_map.IsSolid(column, row)) {
            found.try_emplace({column, row}, Move{.Way = way, .Swims = true});
        }
    }

    // Whether the hero lands between two heights, and where.
    bool Lands(float x, float from, float to, float& floor) const {
        for (float foot : {x, x - 0.1f, x + 0.1f}) {
            const int column = Floor(foot);
            for (int row = Floor(from); row >= Floor(to) - 1; --row) {
                const char cell = At(column, row);
                float top = static_cast<float>(row) + 1;
                if (cell == '/' || cell == '\\') {
                    if (foot != x) {
                        continue;
                    }
                    top = FloorAt(x, static_cast<float>(row));
                } else if (cell != '#' && cell != '=') {
                    continue;
                }
                if (top <= from + kMaxEdgeHeight && top >= to) {
                    floor = top;
                    return true;
                }
            }
        }
        return false;
    }

    // Returns the cell in which the hero stands after the move, or nullopt if he leaves the stage. He may
    // jump a second time when he falls.
    std::optional<Cell> Fly(Body body, const Move& move, bool jumpsAgain) const {
        bool stands = !move.Jumps && !move.Drops;
        for (; body.Time < 8; body.Time += kStepTime) {
            const bool moves = body.Time >= move.After && body.Time < move.After + move.Holds;
            const float x = body.X + (moves ? move.Way * kSpeed * kStepTime : 0);
            if (!IsBlocked(x, body.Y + kMaxEdgeHeight, body.Y + kHeight)) {
                body.X = x;
            }
            body.Rise -= kGravity * kStepTime;
            if (jumpsAgain && !stands && body.Rise < 0 && body.Time > 0.1f) {
                jumpsAgain = false;
                body.Rise = kAirJumpVelocity;
            }
            const float y = body.Y + body.Rise * kStepTime;
            float floor = 0;
            if (body.Rise > 0 && IsBlocked(body.X, y + kMaxEdgeHeight, y + kHeight)) {
                body.Rise = 0;
            } else if (stands = body.Rise <= 0 && Lands(body.X, body.Y, y, floor); stands) {
                body.Y = floor;
                body.Rise = 0;
                if (body.Time >= move.After + move.Holds || move.Holds == kUntilLanding) {
                    return CellAt(body.X, body.Y);
                }
            } else {
                body.Y = y;
            }
            if (body.Y < -1) {
                break;
            }
        }
        return std::nullopt;
    }

    const content::StageMap& _map;
    std::vector<char> _cells;
    std::map<Cell, Cell> _rides;
    std::set<Cell> _crackers;  // the cells in which the hero stands on crackers
    bool _jumpsInAir;
    bool _dives = true;
};
