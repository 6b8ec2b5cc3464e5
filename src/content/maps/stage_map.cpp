#include "content/maps/stage_map.h"

#include <algorithm>

namespace content {
namespace {

constexpr float kPlankHeight = 0.16f;  // world units

}  // namespace

StageMap::StageMap(std::string_view text) {
    while (!text.empty()) {
        size_t end = text.find('\n');
        std::string_view row = text.substr(0, end);
        text = end == std::string_view::npos ? std::string_view{} : text.substr(end + 1);
        if (!row.empty() || !_rows.empty()) {  // skips the line break at the beginning of a raw string
            _rows.emplace_back(row);
        }
    }
    while (!_rows.empty() && _rows.back().empty()) {
        _rows.pop_back();
    }
    _height = static_cast<int>(_rows.size());
    for (const std::string& row : _rows) {
        _width = std::max(_width, static_cast<int>(row.size()));
    }
    AddSteps();
    for (int column = 0; column < _width; ++column) {
        for (int row = 0; row < _height; ++row) {
            char mark = At(column, row);
            if (IsMark(mark)) {
                _marks[mark].push_back({(column + 0.5f) * kCell, row * kCell});
            }
        }
    }
    CloseHoles();
}

// Fills holes in the rock that contain only marks. The things at these marks are buried, and nobody should
// get in.
void StageMap::CloseHoles() {
    for (int row = 1; row < _height - 1; ++row) {
        int first = 0;  // first column of a row of cells that have rock above and below
        for (int column = 0; column < _width; ++column) {
            if (IsSolid(column, row)) {
                std::string& cells = _rows[static_cast<size_t>(_height - 1 - row)];
                std::fill(cells.begin() + first, cells.begin() + column, '#');
                first = column + 1;
            } else if (!IsMark(At(column, row)) || !IsSolid(column, row + 1) || !IsSolid(column, row - 1)) {
                first = column + 1;
                while (first < _width && !IsSolid(first, row)) {
                    ++first;
                }
                column = first++;
            }
        }
    }
}

// If a bank is as high as the water's surface, adds a step in the water beside it. Narrow holes get no step,
// because the hero dives through them. If the water is deep, the step is a plank, because rock would stop a
// hero who swims up along the bank.
void StageMap::AddSteps() {
    const auto isBank = [this](int column, int row) {
        return IsSolid(column, row) && IsSolid(column, row - 1) && !IsSolid(column, row + 1);
    };
    const auto isWide = [this](int column, int row, int side) {
        constexpr int kMaxHoleWidth = 5;  // cells
        int wide = 0;
        while (wide <= kMaxHoleWidth && IsWater(column + wide * side, row)) {
            ++wide;
        }
        return wide > kMaxHoleWidth;
    };
    std::vector<std::pair<char*, char>> steps;
    for (int row = 1; row < _height; ++row) {
        for (int column = 0; column < _width; ++column) {
            const bool isSurface =
                At(column, row) == '~' && At(column, row - 1) == '~' && !IsWater(column, row + 1);
            if (isSurface && ((isBank(column - 1, row) && isWide(column, row, 1)) ||
                              (isBank(column + 1, row) && isWide(column, row, -1)))) {
                steps.emplace_back(&_rows[static_cast<size_t>(_height - row)][static_cast<size_t>(column)],
                                   IsSolid(column, row - 2) ? '#' : '=');
            }
        }
    }
    for (const auto& [cell, step] : steps) {
        *cell = step;
    }
}

char StageMap::At(int column, int row) const {
    if (row < 0 || row >= _height || column < 0) {
        return '.';
    }
    const std::string& text = _rows[static_cast<size_t>(_height - 1 - row)];
    return column < static_cast<int>(text.size()) ? text[static_cast<size_t>(column)] : '.';
}

std::vector<std::vector<host::Vec2>> StageMap::Ground() const {
    constexpr int kRockMargin = 10;  // in cells; how far rock continues above and below the map
    std::vector<std::vector<host::Vec2>> pieces;
    auto add = [&](std::initializer_list<host::Vec2> cells) {
        std::vector<host::Vec2>& corners = pieces.emplace_back(cells);
        for (host::Vec2& corner : corners) {
            corner *= kCell;
        }
    };
    std::vector<bool> taken(static_cast<size_t>(_width * _height));
    auto isTaken = [&](int column, int row) { return taken[static_cast<size_t>(row * _width + column)]; };

    // Joins the cells of rock to a few large boxes. A box begins at a cell that isn't in a box yet. It is as
    // wide as the rock in this row, and continues downwards as long as there is rock over the whole width.
    for (int row = _height - 1; row >= 0; --row) {
        for (int column = 0; column < _width; ++column) {
            if (!IsSolid(column, row) || isTaken(column, row)) {
                continue;
            }
            int right = column;
            while (IsSolid(right, row) && !isTaken(right, row)) {
                ++right;
            }
            int bottom = row;
            auto isWhole = [&](int below) {
                for (int i = column; i < right; ++i) {
                    if (!IsSolid(i, below) || isTaken(i, below)) {
                        return false;
                    }
                }
                return true;
            };
            while (bottom > 0 && isWhole(bottom - 1)) {
                --bottom;
            }
            for (int y = bottom; y <= row; ++y) {
                std::fill_n(taken.begin() + y * _width + column, right - column, true);
            }
            auto x0 = static_cast<float>(column), x1 = static_cast<float>(right);
            // The rock continues outside of the map. So nobody can crawl under the floor or over the ceiling.
            const float y0 = static_cast<float>(bottom == 0 ? -kRockMargin : bottom),
                        y1 = static_cast<float>(row == _height - 1 ? _height + kRockMargin : row + 1);
            add({{x0, y0}, {x1, y0}, {x1, y1}, {x0, y1}});
        }
    }
    // A slope that continues over several cells is one long triangle.
    for (int row = 0; row < _height; ++row) {
        for (int column = 0; column < _width; ++column) {
            char cell = At(column, row);
            int step = cell == '/' ? 1 : -1;
            if ((cell != '/' && cell != '\\') || At(column - step, row - 1) == cell) {
                continue;
            }
            int length = 1;
            while (At(column + length * step, row + length) == cell) {
                ++length;
            }
            auto n = static_cast<float>(length), y = static_cast<float>(row);
            if (cell == '/') {
                auto x = static_cast<float>(column);
                add({{x, y}, {x + n, y}, {x + n, y + n}});
            } else {
                auto x = static_cast<float>(column + 1);
                add({{x - n, y}, {x, y}, {x - n, y + n}});
            }
        }
    }
    return pieces;
}

std::vector<host::Area> StageMap::Planks() const {
    std::vector<host::Area> planks;
    for (int row = 0; row < _height; ++row) {
        for (int column = 0; column < _width; ++column) {
            if (At(column, row) != '=' || At(column - 1, row) == '=') {
                continue;
            }
            int right = column;
            while (At(right, row) == '=') {
                ++right;
            }
            float top = static_cast<float>(row + 1) * kCell;
            planks.push_back({{static_cast<float>(column) * kCell, top - kPlankHeight},
                              {static_cast<float>(right) * kCell, top}});
        }
    }
    return planks;
}

// Returns whether there is water in the cell. This is also true for a plank or a mark in water.
bool StageMap::IsWater(int column, int row) const {
    const char cell = At(column, row);
    if (cell == '~') {
        return true;
    }
    if (cell != '=' && !IsMark(cell)) {
        return false;
    }
    const auto next = [&](int step) {
        int beside = column;
        while (At(beside, row) == cell || (IsMark(cell) && IsMark(At(beside, row)))) {
            beside += step;
        }
        return At(beside, row);
    };
    const char left = next(-1), right = next(1);
    const bool isBesideWater = left == '~' || right == '~';
    if (cell == '=') {
        const bool isUnderWater = At(column, row + 1) == '~' && At(column, row - 1) == '~';
        const bool isLid = left == '#' && right == '#' && At(column, row - 1) == '~';
        return isUnderWater || isBesideWater || isLid;
    }
    const auto holdsWater = [](char side) { return side == '~' || side == '#'; };
    return isBesideWater && holdsWater(left) && holdsWater(right);
}

// Returns for each cell the lowest and the highest row of all water that is connected with this cell.
std::vector<std::pair<int, int>> StageMap::Waters() const {
    std::vector<std::pair<int, int>> reach(static_cast<size_t>(_width * _height));
    for (int start = 0; start < _width * _height; ++start) {
        if (!IsWater(start % _width, start / _width) || reach[static_cast<size_t>(start)].second > 0) {
            continue;
        }
        std::vector<int> body{start};
        std::pair<int, int> rows{start / _width, start / _width + 1};
        reach[static_cast<size_t>(start)] = rows;
        for (size_t i = 0; i < body.size(); ++i) {
            const int column = body[i] % _width, row = body[i] / _width;
            rows = {std::min(rows.first, row), std::max(rows.second, row + 1)};
            for (auto [x, y] :
                 {std::pair(column - 1, row), {column + 1, row}, {column, row - 1}, {column, row + 1}}) {
                if (IsWater(x, y) && reach[static_cast<size_t>(y * _width + x)].second == 0) {
                    reach[static_cast<size_t>(y * _width + x)] = rows;
                    body.push_back(y * _width + x);
                }
            }
        }
        for (int cell : body) {
            reach[static_cast<size_t>(cell)] = rows;
        }
    }
    return reach;
}

std::vector<Pond> StageMap::Ponds() const {
    std::vector<Pond> ponds;
    const std::vector<std::pair<int, int>> bodies = Waters();
    for (int row = 0; row < _height; ++row) {
        for (int column = 0; column < _width; ++column) {
            auto isSurface = [&](int x) { return IsWater(x, row) && !IsWater(x, row + 1); };
            if (!isSurface(column) || isSurface(column - 1)) {
                continue;
            }
            Pond& pond = ponds.emplace_back();
            pond.Surface = host::Vec2(column, row + 1) * kCell;
            for (int x = column; isSurface(x); ++x) {
                int bottom = row;
                while (IsWater(x, bottom - 1)) {
                    --bottom;
                }
                pond.Bottoms.push_back(static_cast<float>(bottom) * kCell);
                pond.Covered.push_back(IsSolid(x, row + 1));
            }
            const auto [lowest, highest] = bodies[static_cast<size_t>(row * _width + column)];
            pond.Lowest = static_cast<float>(lowest) * kCell;
            pond.Highest = static_cast<float>(highest) * kCell;
        }
    }
    return ponds;
}

const std::vector<host::Vec2>& StageMap::Marks(char mark) const {
    static const std::vector<host::Vec2> none;
    auto found = _marks.find(mark);
    return found == _marks.end() ? none : found->second;
}

host::Vec2 StageMap::Mark(char mark) const {
    const std::vector<host::Vec2>& marks = Marks(mark);
    return marks.empty() ? host::Vec2{} : marks.front();
}

uint32_t ChanceAt(int column, int row, int salt) {
    uint32_t h = static_cast<uint32_t>(column) * 73856093u ^ static_cast<uint32_t>(row) * 19349663u ^
                 static_cast<uint32_t>(salt) * 83492791u;
    h = (h ^ (h >> 13)) * 0x5bd1e995u;
    return h ^ (h >> 15);
}

}  // namespace content
