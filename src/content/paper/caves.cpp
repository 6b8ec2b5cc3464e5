#include "content/paper/caves.h"

#include <algorithm>

#include "content/paper/figure.h"
#include "content/paper/paper_ground.h"
#include "host/scene/object.h"

namespace content {
namespace {

using host::Color;
using host::Vec2;

constexpr int kMinRoofCells = 6;   // least thickness of the ground above a cave, in cells
constexpr int kMaxCaveHeight = 9;  // in cells; a higher space doesn't count as a cave
// Least width in cells of a cave that is open at a side or has a thin roof.
constexpr int kMinCaveWidth = 8;
constexpr int kMaxDoorCells = 3;  // greatest number of open cells at the sides of a cellar
// Least thickness of the ground below a cellar, in cells. The floor between two storeys of a house is
// thinner, so storeys don't count as cellars.
constexpr int kMinBedrock = 3;
constexpr int kMaxHatchWidth = 5;  // greatest width of planks that close a shaft like a lid, in cells
constexpr int kMaxShaftWidth = 6;  // in cells; a wider hole isn't a shaft
constexpr int kTaperLength = 2;  // length in cells of the part at a wall's end in which the wall gets thinner
// The wall is drawn in square blocks, so that blocks out of view can be left out. This is the length of a
// block's sides in cells.
constexpr int kBlockCells = 16;
// how many cells the wall continues outside of the map, because the camera may show them
constexpr int kCellsBeyondMap = 8;
constexpr int kWallOrder = -30;

constexpr std::string_view kPaintings[] = {"buried/painting_hunt", "buried/painting_chase",
                                           "buried/painting_menu", "buried/painting_queue",
                                           "buried/painting_moon", "buried/painting_fire"};
constexpr int kPaintingWidth = 5, kPaintingHeight = 2;  // size of a drawing on a wall, in cells
// Height of drawings above the floor in cells. The first value is for high caves, the second for low ones.
constexpr int kAboveFloor[] = {2, 1};
constexpr float kPaintingDistance = 7;  // least distance between two drawings, in world units

constexpr int kMinLampRoom = 3;    // least height of the air below a lamp, in cells
constexpr int kLampDistance = 14;  // distance between two lamps, in cells
constexpr float kGlowScale = 2.4f;
constexpr int kLampOrder = -9;  // in front of things that hang from the ground

// How caves look in a region. The walls are transparent if the background of the region already shows rooms.
struct Inside {
    std::string_view Region;
    float Wall;  // opacity of the wall
    std::string_view Lamp;
    std::string_view Glow = "fx/glow";
};
constexpr Inside kInsides[] = {
    {"", 1, "prop/lantern"},
    {"tunnels", 0.2f, "prop/tunnels_lamp", "fx/glow_pale"},
    {"frozen", 1, "prop/frozen_lamp"},
    // With an opacity below 1 the wall has no torn edge. In the water such an edge would look like a stain.
    {"lake", 0.99f, "prop/lantern"},
    {"laboratory", 0.3f, "prop/lantern"},
    {"deep ruin", 0.4f, "prop/lantern"},
};

const Inside& InsideOf(const Region& region) {
    const Inside* own = std::ranges::find(kInsides, region.Name, &Inside::Region);
    return own == std::end(kInsides) ? kInsides[0] : *own;
}

class CaveWalls {
public:
    // A stage that is higher than wide is a shaft. Then there is a rock wall behind the whole stage.
    // `isClear`: the back walls of caves are nearly transparent. Then a cave below another cave also gets a
    // back wall, even if the floor between them is thin.
    CaveWalls(const StageMap& map, bool isClear) : _map(map), _inside(Cells(), map.Height() > map.Width()) {
        for (int column = 0; column < map.Width(); ++column) {
            int roof = 0;
            for (int row = map.Height() - 1; row >= 0;) {
                int floor = row;
                while (floor >= 0 && map.IsSolid(column, floor) == map.IsSolid(column, row)) {
                    --floor;
                }
                const int high = row - floor;
                if (map.IsSolid(column, row)) {
                    roof = isClear ? roof + high : high;
                } else if (roof >= kMinRoofCells && high <= kMaxCaveHeight) {
                    for (; row > floor; --row) {
                        _inside[At(column, row)] = true;
                    }
                } else {
                    roof = 0;
                }
                row = floor;
            }
        }
        RemoveOverhangs();
        AddCellars();
        AddDryRooms();
        AddShafts();
    }

    bool IsInside(int column, int row) const {
        return column >= 0 && column < _map.Width() && row >= 0 && row < _map.Height() &&
               _inside[At(column, row)];
    }
    // Returns how thick the wall of a cave is at a corner of cells, from 0 to 1: the fraction of the free
    // cells around it that are inside a cave. So the wall gets thinner towards the open air. Cells behind a
    // floor or a ceiling don't count.
    float ThicknessAt(int x, int y) const {
        int air = 0, inside = 0;
        for (int column = x - kTaperLength; column < x + kTaperLength; ++column) {
            const auto count = [&](int row, int step) {
                for (int i = 0; i < kTaperLength && !_map.IsSolid(column, row); ++i, row += step) {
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
        int Doors = 0;             // number of open cells at the sides of the room
        bool IsOnBedrock = true;   // false if the room is above another room
        bool IsBeginning = false;  // true: the stage begins in this room, which has its own background
        bool IsUnderSky = false;
    };

    // Removes caves that are only the air below a single rock. A wall there would look like a stain on the
    // background.
    void RemoveOverhangs() {
        for (const Room& cave : RoomsOf(_inside)) {
            if (cave.Doors > 0 && cave.Wide < kMinCaveWidth) {
                std::ranges::for_each(cave.Cells, [this](size_t cell) { _inside[cell] = false; });
            }
        }
    }
    // Adds cellars. A cellar has a thinner roof than a cave, and only doors and hatches lead into it. The
    // storeys of a house aren't cellars, because there is no thick ground below them.
    void AddCellars() {
        std::vector<bool> covered(Cells(), false);
        for (int column = 0; column < _map.Width(); ++column) {
            int below = kMaxCaveHeight + 1;  // distance down from the nearest ground above, in cells
            for (int row = _map.Height() - 1; row >= 0; --row) {
                const bool isSolid = _map.IsSolid(column, row);
                below = isSolid || IsHatch(column, row) ? 0 : below + 1;
                covered[At(column, row)] = !isSolid && !IsInside(column, row) && below <= kMaxCaveHeight;
            }
        }
        for (const Room& cellar : RoomsOf(covered)) {
            if (cellar.Doors <= kMaxDoorCells && cellar.Wide >= kMinCaveWidth && cellar.IsOnBedrock &&
                !cellar.IsBeginning) {
                std::ranges::for_each(cellar.Cells, [this](size_t cell) { _inside[cell] = true; });
            }
        }
    }
    // Adds the dry rooms of houses that are under water. The hero comes into these rooms from below. Like
    // caves, they get a wall at the back, because otherwise players would see the sky through the house.
    void AddDryRooms() {
        std::vector<bool> dry(Cells(), false);
        for (int row = 0; row < _map.Height(); ++row) {
            for (int column = 0; column < _map.Width(); ++column) {
                dry[At(column, row)] = !_map.IsSolid(column, row) && !_map.IsWater(column, row);
            }
        }
        for (const Room& bubble : RoomsOf(dry)) {
            if (bubble.Doors == 0 || bubble.Wide < kMinCaveWidth || bubble.IsUnderSky || bubble.IsBeginning) {
                continue;
            }
            const auto row = static_cast<size_t>(_map.Width());
            for (size_t cell : bubble.Cells) {
                for (size_t below = 0; below <= kTaperLength * row && below <= cell; below += row) {
                    // The wall continues a little below the water, and fades there.
                    _inside[cell - below] = true;
                }
            }
        }
    }

    // Shafts that lead out of a cave, and gaps between two caves, also get the cave's back wall. Otherwise
    // players would see the sky before the hero is outside.
    void AddShafts() {
        for (int row = 1; row < _map.Height(); ++row) {
            for (int column = 0; column < _map.Width(); ++column) {
                const int first = column;
                bool isJoined = IsInside(first - 1, row), isDry = true;
                while (column < _map.Width() && !_map.IsSolid(column, row) && !IsInside(column, row)) {
                    isJoined |= IsInside(column, row - 1);
                    isDry &= !_map.IsWater(column, row);
                    ++column;
                }
                isJoined |= IsInside(column, row);
                const bool isShut = first > 0 && column < _map.Width();
                for (int x = first;
                     x < column && isShut && isJoined && isDry && column - first <= kMaxShaftWidth; ++x) {
                    _inside[At(x, row)] = true;
                }
            }
        }
    }

    // Returns whether planks close the shaft at this cell, from one wall to the other.
    bool IsHatch(int column, int row) const {
        int left = column, right = column;
        while (_map.At(left, row) == '=') {
            --left;
        }
        while (_map.At(right, row) == '=') {
            ++right;
        }
        return left < right && right - left - 1 <= kMaxHatchWidth && _map.IsSolid(left, row) &&
               _map.IsSolid(right, row);
    }
    bool IsOnBedrock(int column, int floor) const {
        int row = floor;
        while (_map.IsSolid(column, row)) {
            --row;
        }
        return row < 0 || floor - row >= kMinBedrock;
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
                        y != row && IsHatch(column, std::min(y, row));  // the hatch is in the lower cell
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

// A colour in the gradient across the edge of a wall. `Thickness` is 0 outside of the wall and 1 inside.
struct Shade {
    float Thickness;
    Color Paper;
};

// Returns the colours of a wall. Its edge looks like torn paper. Transparent walls have no such edge.
std::vector<Shade> ShadesOf(Color paper) {
    // Values of `Thickness`: where the dark edge begins, how wide it is, and how far its colour fades on both
    // sides.
    constexpr float kEdgeStart = 0.5f, kEdgeWidth = 0.05f, kFadeWidth = 0.004f;
    if (paper.a < 1) {
        return {{0, paper.WithAlpha(0)}, {1, paper}};
    }
    const Color edge = host::Lerp(paper, kInk, 0.35f);
    return {{kEdgeStart - kFadeWidth, edge.WithAlpha(0)},
            {kEdgeStart, edge},
            {kEdgeStart + kEdgeWidth, edge},
            {kEdgeStart + kEdgeWidth + kFadeWidth, paper},
            {1, paper}};
}

struct WallCorner {
    Vec2 Place;
    float Thickness;
};

// Paints the part of a cell in which the wall's thickness is between those of `from` and `to`.
void PaintPart(std::vector<host::PaintCorner>& triangles, std::vector<WallCorner> part, const Shade& from,
               const Shade& to) {
    for (const auto& [end, side] : {std::pair(from.Thickness, 1.0f), std::pair(to.Thickness, -1.0f)}) {
        std::vector<WallCorner> left;
        for (size_t i = 0; i < part.size(); ++i) {
            const WallCorner &a = part[i], &b = part[(i + 1) % part.size()];
            const bool isIn = (a.Thickness - end) * side >= 0;
            if (isIn) {
                left.push_back(a);
            }
            if (isIn != ((b.Thickness - end) * side >= 0)) {
                const float way = (end - a.Thickness) / (b.Thickness - a.Thickness);
                left.push_back({host::Lerp(a.Place, b.Place, way), end});
            }
        }
        part = std::move(left);
    }
    const auto paint = [&](const WallCorner& corner) {
        const float way = (corner.Thickness - from.Thickness) / (to.Thickness - from.Thickness);
        triangles.push_back({corner.Place, host::Lerp(from.Paper, to.Paper, way), {}});
    };
    for (size_t i = 2; i < part.size(); ++i) {
        paint(part[0]);
        paint(part[i - 1]);
        paint(part[i]);
    }
}

void BuildWall(const CaveWalls& walls, const StageMap& map, Color paper, int left, int bottom,
               host::Object& parent) {
    constexpr float kThicknessVariation = 0.1f;
    std::vector<host::PaintCorner> triangles;
    const std::vector<Shade> shades = ShadesOf(paper);
    auto corner = [&](int x, int y) {
        float thick = walls.ThicknessAt(std::clamp(x, 0, map.Width()), y);
        if (thick > 0 && thick < 1) {
            thick += kThicknessVariation * (static_cast<float>(ChanceAt(x, y) % 64) / 64 - 0.5f);
        }
        return WallCorner{Vec2(x, y) * StageMap::kCell, thick};
    };
    const int right = std::min(left + kBlockCells, map.Width()),
              top = std::min(bottom + kBlockCells, map.Height());
    const int first = left == 0 ? -kCellsBeyondMap : left,
              end = right == map.Width() ? right + kCellsBeyondMap : right;
    for (int row = bottom; row < top; ++row) {
        for (int column = first; column < end; ++column) {
            if (map.IsSolid(std::clamp(column, 0, map.Width() - 1), row)) {
                continue;
            }
            const std::vector<WallCorner> cell{corner(column, row), corner(column + 1, row),
                                               corner(column + 1, row + 1), corner(column, row + 1)};
            for (size_t i = 1; i < shades.size(); ++i) {
                PaintPart(triangles, cell, shades[i - 1], shades[i]);
            }
        }
    }
    // Adds stones to the wall. They are a little darker than the wall.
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
                for (int y = row; y > row - kMinLampRoom && hasRoom; --y) {
                    hasRoom = walls.IsInside(x, y) && map.At(x, y) == '.';
                }
            }
            for (int y = row - kMinLampRoom; !map.IsSolid(column, y) && y >= 0 && hasRoom; --y) {
                // No lamp hangs above a mark of the map, because the mark may stand for a beam that reaches
                // up to this place.
                hasRoom = !StageMap::IsMark(map.At(column - 1, y)) && !StageMap::IsMark(map.At(column, y));
            }
            if (!hasRoom) {
                continue;
            }
            free = column + kLampDistance;
            // The lamp is between two cells, because other things that hang from the ground are in the middle
            // of a cell.
            const Vec2 place = Vec2(column, row + 1) * StageMap::kCell;
            PlaceProp(look.Lamp, place, kLampOrder, 0, &parent);
            PlaceProp(look.Glow, place - Vec2{0, 0.3f}, kWallOrder + 1, 0, &parent)
                .SetLocalScale({kGlowScale, kGlowScale, 1});
        }
    }
}

// Adds drawings by people who lived here long ago, at places where the wall is empty.
void HangPaintings(const CaveWalls& walls, const StageMap& map, Color chalk, host::Object& parent) {
    std::vector<Vec2> taken;
    size_t next = ChanceAt(map.Width(), map.Height());
    const auto hang = [&](int column, int row, int above) {
        const Vec2 place = (Vec2(column, row) + Vec2(kPaintingWidth, kPaintingHeight) / 2) * StageMap::kCell;
        bool isFree = std::ranges::all_of(
            taken, [&](Vec2 other) { return (other - place).Length() > kPaintingDistance; });
        for (int x = column; x <= column + kPaintingWidth && isFree; ++x) {
            for (int y = row - above; y < row + kPaintingHeight + above - 1 && isFree; ++y) {
                // Below a low drawing there may be people and things, but no ground. All other cells must be
                // empty.
                const bool isBelow = above == kAboveFloor[1] && y < row;
                isFree = walls.IsInside(x, y) && walls.ThicknessAt(x, y) == 1 &&
                         (isBelow ? !map.IsSolid(x, y) : map.At(x, y) == '.');
            }
        }
        if (isFree) {
            taken.push_back(place);
            PlaceProp(kPaintings[next++ % std::size(kPaintings)], place, kWallOrder, 0, &parent)
                .Get<host::Renderer>()
                ->Tint = chalk;
        }
    };
    for (int above : kAboveFloor) {
        for (int row = above; row < map.Height(); ++row) {
            for (int column = 1; column < map.Width() - kPaintingWidth; ++column) {
                hang(column, row, above);
            }
        }
    }
}

}  // namespace

void BuildCaves(const Region& region, const StageMap& map) {
    constexpr float kMaxClearAlpha = 0.5f;
    const Inside& look = InsideOf(region);
    const bool isClear = look.Wall <= kMaxClearAlpha;
    const CaveWalls walls(map, isClear);
    host::Object& caves = host::CreateObject("Caves");
    const Color paper = host::Lerp(region.Near, region.Mist, 0.36f).WithAlpha(look.Wall);
    for (int bottom = 0; bottom < map.Height(); bottom += kBlockCells) {
        for (int left = 0; left < map.Width(); left += kBlockCells) {
            BuildWall(walls, map, paper, left, bottom, caves);
        }
    }
    HangLamps(walls, map, look, caves);
    if (!isClear) {  // on a clear wall, the paintings would seem to float in front of the scenery
        HangPaintings(walls, map, host::Lerp(paper, region.Mist, 0.4f).WithAlpha(0.8f), caves);
    }
}

}  // namespace content
