/*
 * Draws the hidden state of a battle over the picture: monsters' actions and ranges, bullets, hit
 * areas, paths, camera tunnels, and what animals aim at. Update runs the whole frame, and the
 * other methods only read the game's objects and pass shapes or text to _gizmos. Two switches work
 * inside the debug mode: ShowsMarks governs the marks of fighters, tunnels and animals, while
 * IsGizmosEnabled governs the ground cells and the formation. _rows and _path are working storage
 * that is used again, so what they hold matters only during the drawing that fills them.
 */
#include "debug/debug_views.h"

#include <fmt/format.h>

#include "bullets/bullet_hits.h"
#include "bullets/bullet_pool.h"
#include "combat/faction.h"
#include "debug/debug_manager.h"
#include "framework/collections.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "monsters/action_council.h"
#include "monsters/formation.h"
#include "monsters/monster.h"
#include "monsters/monster_actions.h"
#include "monsters/monster_list.h"
#include "monsters/moving_method.h"
#include "monsters/path_finder.h"
#include "scene/battle_area.h"
#include "scene/scene_data.h"
#include "wildlife/brain.h"
#include "wildlife/councillors.h"

namespace pellorin {
namespace {

constexpr Color kRangeColor{0, 0, 1, 0.1f}, kTunnelColor{1, 0.3f, 1, 1};
constexpr float kRowHeight = 0.2f;   // units
// FreeRow takes this as the width of a line, whatever its text says.
constexpr float kLineLength = 3.5f;  // units
constexpr Color kLookingColor{0, 1, 0, 1}, kMovingColor{0, 0, 1, 1};
constexpr float kTargetRadius = 0.1f;
constexpr float kCellScale = 0.95f;  // as a fraction of a cell's size; the gaps make the cells easier to see

// Gives capitalised words, whereas fmt would print a bool as "true" or "false".
std::string_view Word(bool value) {
    return value ? "True" : "False";
}

// Tries the three kinds of action that have a range, one after the other. The result is null for
// other kinds, so the caller must check it.
const Collider* RangeOf(Action& action) {
    if (auto* told = dynamic_cast<CustomeAction2*>(&action)) {
        return told->Range.Get();
    }
    if (auto* strike = dynamic_cast<Melee*>(&action)) {
        return strike->Range.Get();
    }
    auto* shot = dynamic_cast<Shoot2*>(&action);
    return shot ? shot->Range.Get() : nullptr;
}

}  // namespace

DebugViews& DebugViews::Instance() {
    static DebugViews instance;
    return instance;
}

// Begin comes before the check of the mode, so it also runs in frames that draw nothing.
void DebugViews::Update() {
    _gizmos.Begin();
    if (!DebugManager::DebugMode()) {
        return;
    }
    if (DebugManager::ShowsMarks()) {
        DrawActions();
        DrawRanges(ActionCouncil3::Monster);
        DrawRanges(ActionCouncil3::HeroMinions);
        DrawBullets(BulletHellFaction::Monster);
        DrawBullets(BulletHellFaction::Hero);
        DrawReceivers(quastel::FactionManager::Instance().Monsters);
        DrawReceivers(quastel::FactionManager::Instance().Hero);
        DrawMovers();
        DrawTunnels();
        DrawBrains();
        DrawCouncillors();
    }
    // P works in the debug mode even while ShowsMarks is false. Leaving the mode doesn't reset the
    // switch here.
    if (KeyDown(KeyCode::P)) {
        IsGizmosEnabled = !IsGizmosEnabled;
    }
    if (IsGizmosEnabled) {
        DrawGround();
        DrawFormation();
    }
}

void DebugViews::DrawActions() {
    // Without this, the places taken in the last frame would push the same texts higher in each
    // frame.
    _rows.clear();
    for (const auto& action : ActionCouncil3::Monster.Members()) {
        if (!action->Owner || action->Owner->IsDead()) {
            continue;
        }
        const Monster& owner = *action->Owner;
        // Each action has its own row above its owner: the one at index 2 starts 2 * 0.2 = 0.4
        // units up.
        const float row = kRowHeight * static_cast<float>(IndexOf(owner.AllActions, action));
        _gizmos.Draw(
            fmt::format("{},Active:{},Weight:{},counter:{:.1f},CanExecute:{}", action->Name,
                        Word(action->Active()), action->Weight, action->counter, Word(action->CanExecute())),
            FreeRow(owner.WorldPosition() + Vec2{0, row}));
    }
}

// Returns a free place for text. If two monsters stand close together, the lines of one are above those of
// the other.
Vec2 DebugViews::FreeRow(Vec2 place) {
    // Climbs one row at a time until no earlier text is near. With a text at the same x and y = 1,
    // a new one at y = 1 moves to 1.2. There the distance of 0.2 is no longer below 0.2 * 0.9 =
    // 0.18, so the loop ends. The factor keeps rounding errors from making neighbouring rows count
    // as overlapping.
    while (std::ranges::any_of(_rows, [place](Vec2 row) {
        return std::abs(row.x - place.x) < kLineLength && std::abs(row.y - place.y) < kRowHeight * 0.9f;
    })) {
        place.y += kRowHeight;
    }
    // Records the place, so that later texts in this frame avoid it.
    return _rows.emplace_back(place);
}

void DebugViews::DrawRanges(const ActionCouncil3& council) {
    for (const auto& action : council.Members()) {
        // Shows only actions that are active but not being carried out at the moment.
        const Collider* range =
            action->Active() && !Contains(council.Acting(), action) ? RangeOf(*action) : nullptr;
        if (range) {
            _gizmos.Draw(range->Bounds().Center(), range->Bounds().Size(), kRangeColor);
        }
    }
}

// Draws one bullet of each pool, as large as its hit box.
void DebugViews::DrawBullets(const BulletHellFaction& side) {
    constexpr Color kBulletColor{1, 0, 0, 1};
    for (const auto& pool : side.Managers()) {
        // A null pool starts at -1 and skips the loop. Otherwise the search runs from the last
        // index down and stops at the first active bullet.
        for (int i = pool ? pool->Count() - 1 : -1; i >= 0; --i) {
            if (pool->IsActive(i)) {
                _gizmos.Draw(pool->Position[i], Vec2{2, 2} * pool->Radius, kBulletColor);
                break;
            }
        }
    }
}

void DebugViews::DrawReceivers(const quastel::FactionDic& side) {
    for (const Ref<quastel::Defensive>& defensive : side) {
        if (defensive && defensive->IsAlive() && defensive->BulletHellTrigger && defensive->Collider &&
            defensive->Collider->Enabled() && BattleArea::InRange(defensive->WolrdPosition())) {
            defensive->BulletHellTrigger->DrawGizmos(_gizmos);
        }
    }
}

void DebugViews::DrawMovers() {
    for (const Ref<Monster>& monster : MonsterList::Instance()) {
        if (monster && monster->IsValid() && monster->MovingMethod2 && !monster->IsDead()) {
            monster->MovingMethod2->DrawGizmos(*monster, _gizmos);
        }
    }
}

void DebugViews::DrawTunnels() {
    // The cast gives null if there is no current scene event or it is of another type, and then no
    // tunnels are drawn.
    if (const auto* stage = dynamic_cast<const SceneData*>(SceneEvent::Current)) {
        for (const CameraTunnelNodeData& tunnel : stage->CameraTunnel) {
            const Object* marker = host::FindBelowActive(tunnel.Path);
            if (const Sprite* picture = marker ? marker->Get<Sprite>() : nullptr) {
                const Area shown = picture->Bounds();
                _gizmos.DrawFrame({shown.min - SceneData::Border, shown.max + SceneData::Border},
                                  kTunnelColor);
            }
        }
    }
}

// Skips animals outside of the camera's view, because their brains don't run.
void DebugViews::DrawBrains() {
    std::vector<quastel::BasicAI_mod*> brains;
    host::CollectAll(brains);
    for (const quastel::BasicAI_mod* brain : brains) {
        if (BattleArea::InRange(brain->Owner().Position().XY())) {
            _gizmos.DrawCircle(brain->LookingTarget(), kTargetRadius, kLookingColor);
            _gizmos.DrawCircle(brain->MovingTarget(), kTargetRadius, kMovingColor);
        }
    }
}

void DebugViews::DrawCouncillors() {
    std::vector<redev::ICouncilor*> councillors;
    host::CollectAll(councillors);
    for (const redev::ICouncilor* councillor : councillors) {
        const redev::CreatureAi* ai = councillor->Ai();
        if (ai && BattleArea::InRange(ai->Target)) {
            // Here the two colours mean something else than in DrawBrains: blue is a target chosen
            // out of hunger, green one chosen for another feeling.
            const bool hungry = councillor->StandFor() == redev::Feeling::Hunger;
            _gizmos.DrawCircle(ai->Target, kTargetRadius, hungry ? kMovingColor : kLookingColor);
        }
        // Stands outside the check above, so the map is drawn even if the explorer has no AI or
        // its target is out of range.
        if (const auto* explorer = dynamic_cast<const quastel::Explorer*>(councillor)) {
            DrawMap(*explorer);
        }
    }
}

// Draws the parts of the map that the animal hasn't seen yet, and those to which it currently doesn't try to
// go.
void DebugViews::DrawMap(const quastel::Explorer& explorer) {
    constexpr Color kUnknownColor{0, 1, 1, 0.2f};
    redev::Map& map = explorer.Mind.Memory->Map;
    const std::vector<bool>& explored = map.Explored();
    for (int i = 0; i < CountOf(explored); ++i) {
        const Vec2 place = map.GetPosition(i);
        if (!BattleArea::InRange(place)) {
            continue;
        }
        // Comes first, so an abandoned place gets a circle even if it has been explored. A place
        // that is explored and not abandoned stays empty.
        if (explorer.Mind.HasAbandoned(i)) {
            _gizmos.DrawCircle(place, map.Size.x / 2, kUnknownColor);
        } else if (!explored[static_cast<size_t>(i)]) {
            _gizmos.Draw(place, map.Size * kCellScale, kUnknownColor);
        }
    }
}

// Draws the cells. The farther a cell is from ground and walls, the darker it is.
void DebugViews::DrawGround() {
    constexpr float kFadingDistance = 10;
    // Falls from 1 at 0 cells to 0.5 at 5 cells and 0 at 10. The maximum keeps it from going
    // negative farther away.
    const auto near = [](int cells) {
        return std::max(0.0f, (kFadingDistance - static_cast<float>(cells)) / kFadingDistance);
    };
    for (const PathfinderCell& cell : PathFinder::Instance().Nodes()) {
        if (!cell.IsGround()) {
            // Red stands for the left wall, green for the ground and blue for the right wall. A
            // cell 2 from the left wall, 5 above the ground and 12 from the right wall gets 0.8,
            // 0.5 and 0.
            _gizmos.Draw(cell.WorldPosition, PathFinder::GridSize * kCellScale,
                         {near(cell.LeftDistanceFromWall), near(cell.HeightFromGround),
                          near(cell.RightDistanceFromWall), 0.1f});
        }
    }
}

void DebugViews::DrawFormation() {
    const MonsterFormation& formation = MonsterFormation::Instance();
    DrawPlaces("Right", formation.Right());
    DrawPlaces("Left", formation.Left());
    DrawPlaces("Surround", formation.Surround());
}

void DebugViews::DrawPlaces(std::string_view side, const std::vector<MonsterFormationUnit*>& units) {
    PathFinder& finder = PathFinder::Instance();
    for (size_t i = 0; i < units.size(); ++i) {
        const MonsterFormationUnit& unit = *units[i];
        // The label shows the index in the list, such as "Left:0", at the unit's MovingTarget. The
        // path below leads to PathFindingMovingTarget instead, so it may end elsewhere.
        _gizmos.Draw(fmt::format("{}:{}", side, i), unit.MovingTarget);
        // Runs once per unit in each frame. Each path must be drawn before the next call, because
        // all units share _path.
        finder.Find(unit.CurrentPosition, unit.PathFindingMovingTarget, _path, finder.Default);
        for (Vec2 place : _path) {
            _gizmos.Draw(place);
        }
    }
}

}  // namespace pellorin
