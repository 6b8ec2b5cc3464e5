/*
 * Gives test scripts a view of the developers' tools and a switch for them. The section "debug" is
 * put together anew on each call of its function and copes with a stage that lacks the manager,
 * the older display or the sheet window. TurnDebugMode reads the same mode that the section
 * reports.
 */
#include "debug_tools.h"

#include "combat/battle_manager.h"
#include "components/game/gizmos.h"
#include "debug/debug_manager.h"
#include "debug/workbench_windows.h"
#include "host/scene/scene.h"
#include "host/ui/graphics.h"
#include "state.h"

namespace player {
namespace {

using redev::quastel::DebugManager;

const StateSection kDebug("debug", [] {
    host::Json state;
    state.Add("mode", DebugManager::DebugMode());
    const DebugManager* manager = DebugManager::Instance();
    // Outside stages there may be no manager, which reads the same as an instruction that is
    // hidden.
    state.Add("text", manager && manager->insctruction->IsActive() ? manager->insctruction->Words : "");
    const auto& older = redev::quastel::BattleManager::Instance().UI;
    state.Add("older_display", older && older->ActiveSelf());
    std::vector<pellorin::GizmosMark*> marks;
    host::CollectAll(marks);
    state.Add("marks", static_cast<int>(std::ranges::count_if(marks, &host::Renderer::IsVisible)));
    const auto* sheets = host::FindFirst<redev::quastel::SheetWindow>();
    state.Add("imported", sheets ? static_cast<int>(sheets->Manager.Cusines().size()) : 0);
    return state;
});

}  // namespace

std::string TurnDebugMode(bool on) {
    DebugManager* manager = DebugManager::Instance();
    if (!manager) {
        return "the debug tools are only in stages";
    }
    // The manager is only asked to toggle, so asking for the mode that is already on must do
    // nothing, or it would be switched off.
    if (DebugManager::DebugMode() != on) {
        manager->ToggleDevMode();
    }
    return {};
}

}  // namespace player
