#pragma once

#include "components/game/gizmos.h"

namespace redev::quastel {
class Explorer;
class FactionDic;
}  // namespace redev::quastel

namespace pellorin {

class ActionCouncil3;
class BulletHellFaction;
struct MonsterFormationUnit;

// Markers that show developers what happens in a fight. The battle updates them. In debug mode, the keys C
// and P show and hide them.
//
// - C shows the possible actions of each monster, their ranges, how the monster finds its way, where bullets
//   hit and whom, where camera tunnels begin and end, and where animals look (green) and go (blue).
// - P shows the ground as monsters know it, their places around the hero, and their ways there.
class DebugViews {
public:
    static DebugViews& Instance();
    void Update();

private:
    void DrawActions();
    void DrawRanges(const ActionCouncil3& council);
    void DrawBullets(const BulletHellFaction& side);
    void DrawReceivers(const redev::quastel::FactionDic& side);
    void DrawMovers();
    void DrawTunnels();
    void DrawBrains();
    void DrawCouncillors();
    void DrawMap(const redev::quastel::Explorer& explorer);
    Vec2 FreeRow(Vec2 place);
    void DrawGround();
    void DrawFormation();
    void DrawPlaces(std::string_view side, const std::vector<MonsterFormationUnit*>& units);

    bool IsGizmosEnabled = false;  // true: shows free cells, and the monsters' paths to their places
    GizmosList _gizmos;
    std::vector<Vec2> _path;
    std::vector<Vec2> _rows;  // positions of the texts about monsters, so that no text covers another
};

}  // namespace pellorin
