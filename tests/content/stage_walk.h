#pragma once

#include <algorithm>
#include <cmath>
#include <deque>
#include <map>
#include <set>
#include <utility>
#include <vector>

#include "content/stage_map.h"

// Where a player gets on a stage's map: a plain model of the hero's legs. He is as wide and fast as the real
// one, jumps as high, falls through planks if he likes, and can't do more than that.
class StageWalk {
public:
    using Cell = std::pair<int, int>;  // column and row in which he stands

    explicit StageWalk(const content::StageMap& map, bool jumpsInAir = false)
        : _map(map), _jumpsInAir(jumpsInAir) {}

    // All cells where he can come to stand, and where he gets from each in one move.
    std::map<Cell, std::set<Cell>> From(host::Vec2 place) const {
        std::map<Cell, std::set<Cell>> moves;
        std::deque<Cell> open{CellAt(place.x / kCell, place.y / kCell)};
        while (!open.empty()) {
            const Cell cell = open.front();
            open.pop_front();
            auto [found, isNew] = moves.try_emplace(cell);
            if (!isNew) {
                continue;
            }
            std::set<Cell>& next = found->second;
            MoveFrom(cell, [&next](float x, float y) { next.insert(CellAt(x, y)); });
            open.insert(open.end(), next.begin(), next.end());
        }
        return moves;
    }

    // Of these cells, those from which he can't get to any of the places.
    static std::set<Cell> Traps(const std::map<Cell, std::set<Cell>>& moves,
                                const std::vector<host::Vec2>& places) {
        std::set<Cell> out, left;
        for (host::Vec2 place : places) {
            out.insert(CellAt(place.x / kCell, place.y / kCell));
        }
        for (const auto& [cell, next] : moves) {
            left.insert(cell);
        }
        for (size_t before = left.size() + 1; left.size() < before;) {
            before = left.size();
            std::erase_if(left, [&](const Cell& cell) {
                const std::set<Cell>& next = moves.at(cell);
                const bool leads = out.contains(cell) || std::ranges::any_of(next, [&](const Cell& to) {
                                       return out.contains(to);
                                   });
                if (leads) {
                    out.insert(cell);
                }
                return leads;
            });
        }
        return left;
    }

    static Cell CellAt(float x, float y) {
        return {static_cast<int>(std::floor(x)), static_cast<int>(std::floor(y + 0.01f))};
    }

private:
    // All in cells and seconds.
    static constexpr float kCell = content::StageMap::kCell;
    static constexpr float kSpeed = 2.3f / kCell, kJump = 4.6f / kCell, kAirJump = 4 / kCell,
                           kGravity = 9.81f / kCell;
    static constexpr float kHalfWidth = 0.12f / kCell, kHeight = 0.52f / kCell;
    static constexpr float kStep = 1 / 50.0f;
    static constexpr float kRounded = 0.3f;  // the feet slide over so high an edge, and up a slope

    struct Body {
        float X, Y, Rise;
        float Time;
    };

    bool IsBlocked(float x, float bottom, float top) const {
        for (float side : {x - kHalfWidth, x + kHalfWidth}) {
            for (int row = static_cast<int>(std::floor(bottom)); row <= static_cast<int>(std::floor(top));
                 ++row) {
                if (_map.IsSolid(static_cast<int>(std::floor(side)), row)) {
                    return true;
                }
            }
        }
        return x < kHalfWidth || x > static_cast<float>(_map.Width()) - kHalfWidth;
    }

    // The height of a slope in the cell; the cell's own foot without one.
    float FloorAt(float x, float row) const {
        const char cell = _map.At(static_cast<int>(std::floor(x)), static_cast<int>(row));
        const float along = x - std::floor(x);
        return row + (cell == '/' ? along : cell == '\\' ? 1 - along : 0);
    }

    template <class Add>
    void MoveFrom(Cell cell, const Add& add) const {
        const auto [column, row] = cell;
        const float x = static_cast<float>(column) + 0.5f, y = FloorAt(x, static_cast<float>(row));
        if (_map.At(column, row - 1) == '=') {
            Fly({x, y - 0.35f, 0, 0}, 0, 0, 0, add);
        }
        for (float way : {-1.0f, 1.0f}) {
            Fly({x, y, 0, 0}, way, 0, 1 / kSpeed, add);
            Fly({x, y, 0, 0}, way, 0, 0.7f, add);
            for (float holds : {0.15f, 0.3f, 0.5f, 0.75f, 3.0f}) {
                Fly({x, y, kJump, 0}, way, 0, holds, add);
                Fly({x, y, kJump, 0}, way, 0.3f, holds, add);
            }
        }
    }

    // Whether he lands between two heights, and where.
    bool Lands(float x, float from, float to, float& floor) const {
        for (float foot : {x, x - 0.1f, x + 0.1f}) {
            const int column = static_cast<int>(std::floor(foot));
            for (int row = static_cast<int>(std::floor(from)); row >= static_cast<int>(std::floor(to)) - 1;
                 --row) {
                const char cell = _map.At(column, row);
                float top = static_cast<float>(row) + 1;
                if (cell == '/' || cell == '\\') {
                    if (foot != x) {
                        continue;
                    }
                    top = FloorAt(x, static_cast<float>(row));
                } else if (cell != '#' && cell != '=') {
                    continue;
                }
                if (top <= from + kRounded && top >= to) {
                    floor = top;
                    return true;
                }
            }
        }
        return false;
    }

    // Holds the direction from one moment for a while, and tells where he stands then.
    template <class Add>
    void Fly(Body body, float way, float after, float holds, const Add& add) const {
        bool jumped = !_jumpsInAir;
        for (; body.Time < 8; body.Time += kStep) {
            const bool moves = body.Time >= after && body.Time < after + holds;
            const float x = body.X + (moves ? way * kSpeed * kStep : 0);
            if (!IsBlocked(x, body.Y + kRounded, body.Y + kHeight)) {
                body.X = x;
            }
            body.Rise -= kGravity * kStep;
            if (!jumped && body.Rise < 0 && body.Time > 0.1f) {
                jumped = true;
                body.Rise = kAirJump;
            }
            const float y = body.Y + body.Rise * kStep;
            float floor = 0;
            if (body.Rise > 0 && IsBlocked(body.X, y + kRounded, y + kHeight)) {
                body.Rise = 0;
            } else if (body.Rise <= 0 && Lands(body.X, body.Y, y, floor)) {
                body.Y = floor;
                body.Rise = 0;
                if (body.Time >= after + holds || holds > 2) {
                    add(body.X, body.Y);
                    return;
                }
            } else {
                body.Y = y;
            }
            if (body.Y < -1) {
                return;  // out of the stage
            }
        }
    }

    const content::StageMap& _map;
    bool _jumpsInAir;
};
