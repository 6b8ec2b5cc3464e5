#pragma once

#include "debug/gizmos.h"

namespace pellorin {

class ActionCouncil3;
class BulletHellFaction;
struct MonsterFormationUnit;

// What developers see of a fight: C shows what each monster could do, how far that reaches and where bullets
// strike, P the ground as monsters know it, their places about the hero and their ways there. The battle
// updates it.
class DebugViews {
public:
    static DebugViews& Instance();
    void Update();

private:
    void DrawActions();
    void DrawRanges(const ActionCouncil3& council);
    void DrawBullets(const BulletHellFaction& side);
    void DrawGround();
    void DrawFormation();
    void DrawPlaces(std::string_view side, const std::vector<MonsterFormationUnit*>& units);

    bool IsGizmosEnabled = false;  // the ground and the ways
    GizmosList _gizmos;
    std::vector<Vec2> _path;
};

}  // namespace pellorin
