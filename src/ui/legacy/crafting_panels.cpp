/*
 * Connects the panels for crafting, heating and offerings to the stations in the world. A
 * `Refresh` or `Show` call hands over a station, and the item grids then work on inventories
 * shared with it. `ManualCraft` and `HeaterUI` pass most of this on to a
 * `CraftingTableUIController`. Opening and closing ends in `StationPanel`, which remembers the
 * frame of the last change. The altar also runs a timer on its first slot and judges the item
 * there once.
 */
#include "ui/legacy/crafting_panels.h"

#include <algorithm>

#include "engine/extension.h"
#include "framework/collections.h"
#include "host/input/input.h"
#include "host/scene/world.h"
#include "localization/translated_words.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "ui/chapter/hud_parts.h"

namespace redev::quastel::UI {
namespace {

// Returns one inventory of a station. The pointer keeps all inventories of the station alive, because the
// panel may exist longer than the station.
std::shared_ptr<IInventory> Part(const quastel::Crafter& crafter, ItemsSaveFile CrafterSaveData::* part) {
    // The aliasing constructor of shared_ptr is used here: the result points to one member but
    // shares ownership of the whole `Stores` object.
    return {crafter.Stores, &(crafter.Stores.get()->*part)};
}

void Fill(InventoryUIController& grid, std::shared_ptr<IInventory> items) {
    grid.Datas = std::move(items);
    grid.Refresh();
}

}  // namespace

// Only a real change stores the frame. A call that asks for the present state therefore doesn't
// block a key press in the same frame.
void StationPanel::SetShowing(bool showing) {
    if (showing != Showing()) {
        _lastChangeFrame = Time().Frame;
        Owner().SetActive(showing);
    }
}

// If `Update` closes the panel in frame 100, a call in frame 100 does nothing, so the same press
// can't open it again. From frame 101 on, the call works.
void StationPanel::Use() {
    if (_lastChangeFrame != Time().Frame) {
        SetShowing(!Showing());
    }
}

void StationPanel::Update(float) {
    if (KeyDown(KeyCode::E) && _lastChangeFrame != Time().Frame) {
        SetShowing(false);
    }
}

// --- Work ---

void CraftingTableUIController::Fields(FieldList& fields) {
    fields.Add("Input", Input).Add("Result", Result).Add("Icon", Icon);
    fields.Add("CookbookButton", CookbookButton).Add("Crafter", Crafter).Add("Title", Title);
    fields.Add("Progress", Progress).Method("ClickCraft", &CraftingTableUIController::ClickCraft);
}

void CraftingTableUIController::Refresh(quastel::Crafter& craftingTable) {
    Icon->Look = craftingTable.Icon;
    // `ClickCraft` and `ManualCraft::Update` read this later, so it must be the station whose
    // inventories are shown.
    Crafter = craftingTable;
    Fill(*Input, Part(craftingTable, &CrafterSaveData::Input));
    Fill(*Result, Part(craftingTable, &CrafterSaveData::Output));
    ShowTranslated(*Title, pellorin::Translate(craftingTable._title));
    Progress.Refresh(craftingTable.ProgressZeroToOne);
    CookbookButton->Refresh();
}

void CraftingTableUIController::ClickCraft() {
    if (Crafter) {
        Crafter->Craft(1);
        // The work may have changed the items and the progress, so the whole panel is filled
        // again.
        Refresh(*Crafter);
    }
}

void ManualCraft::Fields(FieldList& fields) {
    fields.Add("CraftingTable", CraftingTable).Add("ActionName", ActionName).Add("Craft", Craft);
}

void ManualCraft::Start() {
    SetShowing(false);
    Instance = *this;
}

void ManualCraft::Update(float) {
    const Ref<quastel::Crafter>& crafter = CraftingTable->Crafter;
    if (Craft) {
        // A negative index means that no valid item was found. The check runs on every update,
        // because the input can change while the panel is open.
        Craft->Interactable = crafter && IInventoryExtension::FindValidIndex(crafter->SaveData.Input) >= 0;
    }
}

void ManualCraft::Refresh(quastel::Crafter& craftingTable) {
    if (ActionName) {
        ShowTranslated(*ActionName,
                       pellorin::Translate(QSManager::GetMethodInfo(craftingTable._Method).LoneName));
    }
    CraftingTable->Refresh(craftingTable);
}

void HeaterUI::Fields(FieldList& fields) {
    fields.Add("FirePower", FirePower).Add("Fuel", Fuel).Add("CraftingTable", CraftingTable);
}

void HeaterUI::Start() {
    SetShowing(false);
    Instance = *this;
}

// Only the two sliders are updated here; the grids and the title keep what `Refresh` gave them.
// `_pot` is null until the first `Refresh`.
void HeaterUI::LateUpdate(float) {
    if (Showing() && _pot) {
        FirePower.Refresh(_pot->FirePowerRate);
        CraftingTable->Progress.Refresh(_pot->_craftingTable->ProgressZeroToOne);
    }
}

void HeaterUI::Refresh(Heater& pot) {
    _pot = pot;
    Fill(*Fuel, Part(*pot._craftingTable, &CrafterSaveData::Fuel));
    CraftingTable->Refresh(*pot._craftingTable);
    FirePower.Refresh(pot.FirePowerRate);
}

// --- Offerings ---

void Altar::Fields(FieldList& fields) {
    fields.Add("Panel", Panel).Add("Offering", Offering).Add("Title", Title).Add("New", New);
    fields.Add("Progress", Progress);
}

void Altar::Start() {
    _instance = *this;
    New->End();
    SetShowing(false);
}

// The owner and the methods are kept for `Judge`. The timer isn't reset here, because `Update`
// does so when it finds another item.
void Altar::Show(const IAltarData& altarData) {
    _owner = altarData.AltarOwner();
    _methods = altarData.Methods();
    Fill(*Offering, altarData.Table());
    ShowTranslated(*Title, pellorin::Translate(altarData.Table()->Name));
}

void Altar::Refresh(const IAltarData& altarData) {
    if (_instance) {
        _instance->Show(altarData);
    }
}

void Altar::SetShowing(bool showing) {
    if (_instance) {
        _instance->Panel->SetShowing(showing);
    }
}

void Altar::Use() {
    if (_instance) {
        _instance->Panel->Use();
    }
}

void Altar::Update(float dt) {
    constexpr float kJudgingTime = 5;  // seconds until an item in the first slot is judged
    // No time passes while the panel is closed, and `Datas` is tested because it can be null
    // before the first `Show`.
    const std::shared_ptr<Item> item = Showing() && Offering->Datas ? (*Offering->Datas)[0] : nullptr;
    if (!Item::Exists(item.get())) {
        return;
    }
    // Items are compared by pointer, so another item of the same kind starts at zero. An empty
    // slot returns earlier and keeps the time of the last item.
    if (item != _last) {
        _progress = 0;
        _last = item;
        New->End();
    }
    if (_progress > kJudgingTime) {
        return;
    }
    _progress += dt;
    Progress.Refresh(_progress / kJudgingTime);
    // With steps of 0.5, ten steps give exactly 5, which isn't enough. The eleventh gives 5.5 and
    // judges the item, and from then on the check above returns early, so this happens once.
    if (_progress > kJudgingTime) {
        Judge(*item);
    }
}

void Altar::Judge(Item& offering) const {
    ScreenConsole* console = ScreenConsole::Instance.Get();
    auto tell = [console](std::string_view text) {
        if (console) {
            console->Log(text);
        }
    };
    // An item that already has a receiver is refused. Without an owner, the text comes from a
    // default `Character`.
    if (offering.OfferTo) {
        tell(_owner ? _owner->DenyOffering : Character().DenyOffering);
        return;
    }
    offering.OfferTo = _owner.get();
    const auto teaches = [&](const std::shared_ptr<Recipe>& recipe) {
        // `_methods` is a bit mask: with 6, a recipe with method 2 or 4 passes, but one with
        // method 1 doesn't. The recipe must also use the item and still be locked in the cookbook.
        return (recipe->Method & _methods) && Contains(recipe->Ingredients, offering.Data) &&
               !QSManager::Instance->UserData.Cookbook.Find(*recipe).Unlocked;
    };
    if (std::ranges::any_of(AllRecipes(), teaches)) {
        New->Play();
    }
    tell(NoRecipe);
}

}  // namespace redev::quastel::UI
