#include "content/paper/caves.h"

#include <algorithm>

#include "content/paper/figure.h"
#include "content/paper/paper_ground.h"
#include "host/scene/object.h"

namespace content {
namespace {

using host::Color;
using host::Vec2;

constexpr int kRoof = 6;       // cells of ground that make a cave of what is below them
constexpr int kHighest = 9;    // cells from a cave's floor to its roof; what is higher is open air
constexpr int kNarrowest = 8;  // cells from side to side, where a cave is open or its roof is thin
constexpr int kDoors = 3;      // cells of open air beside a cellar, at most
constexpr int kBedrock = 3;    // cells of ground below a cellar; a storey's floor is thinner
constexpr int kHatch = 5;      // cells of planks, at most, that lie on a shaft like a lid
constexpr int kSoft = 2;       // cells over which a wall fades
constexpr int kBlock = 16;     // cells to each side of what is drawn at once or not at all
constexpr int kBeyond = 8;     // cells that the last ones go on beside the map, where the camera may look
constexpr int kWallOrder = -30;

constexpr std::string_view kPaintings[] = {"buried/painting_hunt", "buried/painting_chase",
                                           "buried/painting_menu"};
constexpr int kPaintingWide = 5, kPaintingHigh = 2, kAboveFloor = 2;  // cells
constexpr float kBetweenPaintings = 7;                                // world units

constexpr int kLampRoom = 5;       // cells of air below a lamp's roof
constexpr int kBetweenLamps = 14;  // cells
constexpr float kGlow = 2.4f;      // times its picture
constexpr int kLampOrder = -9;     // before what hangs from the ground

// What caves look like. Where the region's sheets show rooms already, its walls are thin.
struct Inside {
    std::string_view Region;
    float Wall;  // its alpha
    std::string_view Lamp;
    std::string_view Glow = "fx/glow";
};
constexpr Inside kInsides[] = {
    {"", 1, "prop/lantern"},
    {"tunnels", 0.2f, "prop/tunnels_lamp", "fx/glow_pale"},
    {"frozen", 0.4f, "prop/frozen_lamp"},
    {"laboratory", 0.3f, "prop/lantern"},
    {"deep ruin", 0.4f, "prop/lantern"},
};

const Inside& InsideOf(const Region& region) {
    const Inside* own = std::ranges::find(kInsides, region.Name, &Inside::Region);
    return own == std::end(kInsides) ? kInsides[0] : *own;
}

class CaveWalls {
public:
    explicit CaveWalls(const StageMap& map) : _map(map), _inside(Cells(), false) {
        for (int column = 0; column < map.Width(); ++column) {
            int roof = 0;
            for (int row = map.Height() - 1; row >= 0;) {
                int floor = row;
                while (floor >= 0 && map.IsSolid(column, floor) == map.IsSolid(column, row)) {
                    --floor;
                }
                const int high = row - floor;
                if (map.IsSolid(column, row)) {
                    roof = high;
                } else if (roof >= kRoof && high <= kHighest) {
                    for (; row > floor; --row) {
                        _inside[At(column, row)] = true;
                    }
                }
                row = floor;
            }
        }
        LeaveOverhangsOut();
        AddCellars();
        AddBubbles();
    }

    bool IsInside(int column, int row) const {
        return column >= 0 && column < _map.Width() && row >= 0 && row < _map.Height() &&
               _inside[At(column, row)];
    }
    // At a corner of the cells: which part of the air around lies in a cave. Floors and ceilings part it.
    float ThicknessAt(int x, int y) const {
        int air = 0, inside = 0;
        for (int column = x - kSoft; column < x + kSoft; ++column) {
            const auto count = [&](int row, int step) {
                for (int i = 0; i < kSoft && !_map.IsSolid(column, row); ++i, row += step) {
                    ++air;
                    inside += IsInside(column, row);
                }
            };
            if (column >= 0 && column < _map.Width()) {
                count(y, 1);
                count(y - 1, -1);
            }
        }
        return air == 0 ? 0 : static_cast<float>(inside) / static_cast<float>(air);
    }

private:
    struct Room {
        std::vector<size_t> Cells;
        int Wide = 0;
        int Doors = 0;             // cells beside it that lie in the open
        bool IsOnBedrock = true;   // not above another room
        bool IsBeginning = false;  // of the stage, whose sheets are made for it
        bool IsUnderSky = false;
    };

    // The air below a single rock is no cave: a wall there looks like a stain on the sheets.
    void LeaveOverhangsOut() {
        for (const Room& cave : RoomsOf(_inside)) {
            if (cave.Doors > 0 && cave.Wide < kNarrowest) {
                std::ranges::for_each(cave.Cells, [this](size_t cell) { _inside[cell] = false; });
            }
        }
    }
    // Below a thinner roof, too, one is in a cave where one gets in by a door or a hatch only. The storeys of
    // a house are none.
    void AddCellars() {
        std::vector<bool> covered(Cells(), false);
        for (int column = 0; column < _map.Width(); ++column) {
            int below = kHighest + 1;  // cells below what covers it
            for (int row = _map.Height() - 1; row >= 0; --row) {
                const bool isSolid = _map.IsSolid(column, row);
                below = isSolid || IsHatch(column, row) ? 0 : below + 1;
                covered[At(column, row)] = !isSolid && !IsInside(column, row) && below <= kHighest;
            }
        }
        for (const Room& cellar : RoomsOf(covered)) {
            if (cellar.Doors <= kDoors && cellar.Wide >= kNarrowest && cellar.IsOnBedrock &&
                !cellar.IsBeginning) {
                std::ranges::for_each(cellar.Cells, [this](size_t cell) { _inside[cell] = true; });
            }
        }
    }
    // Where one comes up from below into a dry room of a drowned house, there is no sky.
    void AddBubbles() {
        std::vector<bool> dry(Cells(), false);
        for (int row = 0; row < _map.Height(); ++row) {
            for (int column = 0; column < _map.Width(); ++column) {
                dry[At(column, row)] = !_map.IsSolid(column, row) && !_map.IsWater(column, row);
            }
        }
        for (const Room& bubble : RoomsOf(dry)) {
            if (bubble.Doors == 0 || bubble.Wide < kNarrowest || bubble.IsUnderSky || bubble.IsBeginning) {
                continue;
            }
            const auto row = static_cast<size_t>(_map.Width());
            for (size_t cell : bubble.Cells) {
                for (size_t below = 0; below <= kSoft * row && below <= cell; below += row) {
                    _inside[cell - below] = true;  // the wall fades below the water
                }
            }
        }
    }

    // Planks from wall to wall.
    bool IsHatch(int column, int row) const {
        int left = column, right = column;
        while (_map.At(left, row) == '=') {
            --left;
        }
        while (_map.At(right, row) == '=') {
            ++right;
        }
        return left < right && right - left - 1 <= kHatch && _map.IsSolid(left, row) &&
               _map.IsSolid(right, row);
    }
    bool IsOnBedrock(int column, int floor) const {
        int row = floor;
        while (_map.IsSolid(column, row)) {
            --row;
        }
        return row < 0 || floor - row >= kBedrock;
    }

    std::vector<Room> RoomsOf(const std::vector<bool>& cells) const {
        std::vector<Room> rooms;
        std::vector<bool> seen(Cells(), false);
        for (size_t start = 0; start < Cells(); ++start) {
            if (!cells[start] || seen[start]) {
                continue;
            }
            Room room{{start}};
            seen[start] = true;
            int left = _map.Width(), right = 0;
            for (size_t next = 0; next < room.Cells.size(); ++next) {
                const int column = static_cast<int>(room.Cells[next]) % _map.Width(),
                          row = static_cast<int>(room.Cells[next]) / _map.Width();
                left = std::min(left, column);
                right = std::max(right, column);
                room.IsBeginning |= _map.At(column, row) == '@';
                room.IsUnderSky |= row == _map.Height() - 1;
                for (const auto& [x, y] : {std::pair(column - 1, row), std::pair(column + 1, row),
                                           std::pair(column, row - 1), std::pair(column, row + 1)}) {
                    const bool isShut =
                        y != row && IsHatch(column, std::min(y, row));  // the lower one is the lid
                    if (x < 0 || x >= _map.Width() || isShut) {
                        continue;
                    }
                    if (_map.IsSolid(x, y)) {
                        room.IsOnBedrock &= y > row || x != column || IsOnBedrock(x, y);
                    } else if (y < 0 || y >= _map.Height() || !cells[At(x, y)]) {
                        room.Doors += !IsInside(x, y);
                    } else if (!seen[At(x, y)]) {
                        seen[At(x, y)] = true;
                        room.Cells.push_back(At(x, y));
                    }
                }
            }
            room.Wide = right - left + 1;
            rooms.push_back(std::move(room));
        }
        return rooms;
    }

    size_t Cells() const { return static_cast<size_t>(_map.Width() * _map.Height()); }
    size_t At(int column, int row) const { return static_cast<size_t>(row * _map.Width() + column); }

    const StageMap& _map;
    std::vector<bool> _inside;
};

void BuildWall(const CaveWalls& walls, const StageMap& map, Color paper, int left, int bottom,
               host::Object& parent) {
    std::vector<host::PaintCorner> triangles;
    auto corner = [&](int x, int y) {
        const float thick = walls.ThicknessAt(std::clamp(x, 0, map.Width()), y);
        return host::PaintCorner{Vec2(x, y) * StageMap::kCell, paper.WithAlpha(paper.a * thick)};
    };
    const int right = std::min(left + kBlock, map.Width()), top = std::min(bottom + kBlock, map.Height());
    const int first = left == 0 ? -kBeyond : left, end = right == map.Width() ? right + kBeyond : right;
    for (int row = bottom; row < top; ++row) {
        for (int column = first; column < end; ++column) {
            if (map.IsSolid(std::clamp(column, 0, map.Width() - 1), row)) {
                continue;
            }
            const host::PaintCorner a = corner(column, row), b = corner(column + 1, row);
            const host::PaintCorner c = corner(column + 1, row + 1), d = corner(column, row + 1);
            if (a.Tint.a + b.Tint.a + c.Tint.a + d.Tint.a > 0) {
                triangles.insert(triangles.end(), {a, b, c, a, c, d});
            }
        }
    }
    // Stones in the wall, a little darker than the rest.
    for (int row = bottom; row + 1 < top; ++row) {
        for (int column = left; column + 1 < right; ++column) {
            const uint32_t chance = ChanceAt(column, row);
            const float thick = walls.ThicknessAt(column + 1, row + 1);
            if (chance % 9 != 0 || thick < 1) {
                continue;
            }
            const Vec2 low = Vec2(column, row) * StageMap::kCell;
            const float width = 0.4f + 0.1f * static_cast<float>(chance / 9 % 5), height = 0.3f;
            const Color stone = host::Lerp(paper, kInk, 0.1f).WithAlpha(paper.a);
            const Vec2 corners[] = {low + Vec2{0.05f, 0.1f}, low + Vec2{width, 0.06f},
                                    low + Vec2{width + 0.06f, height}, low + Vec2{0, height + 0.06f}};
            for (int i : {0, 1, 2, 0, 2, 3}) {
                triangles.push_back({corners[i], stone, {}});
            }
        }
    }
    if (!triangles.empty()) {
        auto& wall = host::CreateObject("Wall", &parent).Add<PaperGround>();
        wall.Order = kWallOrder;
        wall.Triangles = std::move(triangles);
        wall.Covers = {Vec2(first, bottom) * StageMap::kCell, Vec2(end, top) * StageMap::kCell};
    }
}

void HangLamps(const CaveWalls& walls, const StageMap& map, const Inside& look, host::Object& parent) {
    for (int row = 0; row < map.Height(); ++row) {
        int free = 2;
        for (int column = 1; column < map.Width() - 1; ++column) {
            bool hasRoom = column >= free;
            for (int x = column - 1; x <= column + 1 && hasRoom; ++x) {
                hasRoom = map.IsSolid(x, row + 1);
                for (int y = row; y > row - kLampRoom && hasRoom; --y) {
                    hasRoom = walls.IsInside(x, y) && map.At(x, y) == '.';
                }
            }
            for (int y = row - kLampRoom; !map.IsSolid(column, y) && y >= 0 && hasRoom; --y) {
                hasRoom = !StageMap::IsMark(map.At(column, y));  // a beam may rise there
            }
            if (!hasRoom) {
                continue;
            }
            free = column + kBetweenLamps;
            const Vec2 place{(static_cast<float>(column) + 0.5f) * StageMap::kCell,
                             static_cast<float>(row + 1) * StageMap::kCell};
            PlaceProp(look.Lamp, place, kLampOrder, 0, &parent);
            PlaceProp(look.Glow, place - Vec2{0, 0.3f}, kWallOrder + 1, 0, &parent)
                .SetLocalScale({kGlow, kGlow, 1});
        }
    }
}

// Who lived here before has left drawings, where the wall is free.
void HangPaintings(const CaveWalls& walls, const StageMap& map, Color chalk, host::Object& parent) {
    std::vector<Vec2> taken;
    size_t next = ChanceAt(map.Width(), map.Height());
    for (int row = kAboveFloor; row < map.Height(); ++row) {
        for (int column = 1; column < map.Width() - kPaintingWide; ++column) {
            const Vec2 place = (Vec2(column, row) + Vec2(kPaintingWide, kPaintingHigh) / 2) * StageMap::kCell;
            bool isFree = std::ranges::all_of(
                taken, [&](Vec2 other) { return (other - place).Length() > kBetweenPaintings; });
            for (int x = column; x <= column + kPaintingWide && isFree; ++x) {
                for (int y = row - kAboveFloor; y <= row + kPaintingHigh && isFree; ++y) {
                    isFree = walls.IsInside(x, y) && map.At(x, y) == '.' && walls.ThicknessAt(x, y) == 1;
                }
            }
            if (isFree) {
                taken.push_back(place);
                PlaceProp(kPaintings[next++ % std::size(kPaintings)], place, kWallOrder, 0, &parent)
                    .Get<host::Renderer>()
                    ->Tint = chalk;
            }
        }
    }
}

}  // namespace

void BuildCaves(const Region& region, const StageMap& map) {
    const CaveWalls walls(map);
    host::Object& caves = host::CreateObject("Caves");
    const Inside& look = InsideOf(region);
    const Color paper = host::Lerp(region.Near, region.Mist, 0.36f).WithAlpha(look.Wall);
    for (int bottom = 0; bottom < map.Height(); bottom += kBlock) {
        for (int left = 0; left < map.Width(); left += kBlock) {
            BuildWall(walls, map, paper, left, bottom, caves);
        }
    }
    HangLamps(walls, map, look, caves);
    HangPaintings(walls, map, host::Lerp(paper, region.Mist, 0.4f).WithAlpha(0.8f), caves);
}

}  // namespace content
