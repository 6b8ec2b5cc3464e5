/*
 * Measures what each older menu adds to a frame. CountMenus enters a room, fills the player's
 * records so that there is much to list, and times the world with the menus closed. Then it opens
 * each menu in turn, lets it settle, counts allocations, times it and closes it again. The closed
 * time is the baseline for all of them, so flow 1 must be restored after every menu.
 */
#include <string>

#include "compare.h"
#include "host/app.h"
#include "host/base/log.h"
#include "host/scene/world.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "rooms.h"
#include "ui/chapter/flow_steps.h"
#include "ui/legacy/older_pages.h"
#include "weapons/older/all_weapons.h"

namespace bench {
namespace {

using redev::quastel::OlderPages;

constexpr std::string_view kScene = "Reading room";
constexpr std::string_view kRoom = R"(
#..........#
#..........#
#....@.....#
############
)";
constexpr int kSettlingFrames = 120, kMeasuredFrames = 300;
constexpr double kMaxMicroseconds = 300;

// Gives the player some of every item, and makes each weapon new, which takes longest to show.
void FillRecords() {
    redev::UserData& record = redev::QSManager::Instance->UserData;
    constexpr int kCountOfEach = 50;
    for (const auto& item : *redev::AllDataList<redev::ItemData>::Instance) {
        record.Ingredients().SetCount(item.get(), kCountOfEach);
    }
    for (const auto& weapon : pellorin::Weapons::AllWeaponDatas()) {
        record.WeaponCrafting().Update({.RecipeName = weapon->AssetName, .Available = true});
    }
    for (const char* held : {"GrassSword", "GoatLightlingBow_Recipe"}) {
        const auto weapon = redev::WeaponDataList::Instance()->Find(held);
        // The list depends on the weapon's MainHand. Both names must be in the data list, since
        // the result of Find is used unchecked.
        record.GetWeaponList(weapon->MainHand).Put(redev::RuntimeWeapon(*weapon));
    }
}

}  // namespace

// The menus of the older generation, which update their lists in each frame: what an open menu adds.
void CountMenus() {
    host::StartHost();
    EnterRoom(kScene, kRoom, [](const content::StageMap&) {});
    FillRecords();
    // One menu is opened and closed before the baseline, so what the first opening leaves behind
    // counts as part of it.
    OlderPages::Open(OlderPages::Names.front());
    Step(kSettlingFrames);
    redev::quastel::FlowManager::Get()->SetCurrent(1);
    Step(kSettlingFrames);
    const double closed = BestFrame(kMeasuredFrames);
    for (std::string_view name : OlderPages::Names) {
        OlderPages::Open(name);
        Step(kSettlingFrames);
        if (OlderPages::Current() != name) {
            // Only logged: the rows are still printed, for whatever is open.
            host::LogError("it doesn't open", name);
        }
        const long before = Allocations();
        Step(kMeasuredFrames);
        // Computed before the title is built, so that the strings of this function aren't counted.
        const double allocated = static_cast<double>(Allocations() - before) / kMeasuredFrames;
        const std::string what = "older menu " + std::string(name);
        Report(what + ": allocations in a frame", 0, allocated, "");
        Report(what + ": more than without it", kMaxMicroseconds, (BestFrame(kMeasuredFrames) - closed) * 1e6,
               "µs");
        redev::quastel::FlowManager::Get()->SetCurrent(1);
        Step(2);
    }
    host::EndWorld();
}

}  // namespace bench
