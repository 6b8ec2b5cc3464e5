/*
 * Turns input items into a failure item through work that is fed to a `Crafter`. A `Heater` feeds
 * it in each update from burning fuel, while a `CraftingTable` only hands its crafter to a panel.
 * The work adds up as progress, and each time it passes 1, one craft is attempted. Fuel, input and
 * output are in the crafter's `SaveData`, which the heater reads and changes too.
 */
#include "world/crafting.h"

#include "combat/battle_manager.h"
#include "framework/collections.h"
#include "host/base/random.h"
#include "ui/chapter/hud_parts.h"
#include "ui/legacy/crafting_panels.h"

namespace redev::quastel {
namespace {

constexpr float kWorkPerProduct = 5;
constexpr int kFullFireFuelCount = 10;

constexpr std::string_view kFailAssembleMessage = "…看來組不出東西", kNoiseMsg = "產生雜質",
                           kFullMsg = "已無空間";
constexpr std::string_view kCookingFailMsg[] = {
    "你怎麼有辦法煮出還沒吃過看起來就像已經消化到一半的食物？",
    "欸！這是鍋子，不是便盆！",
    "光靠視覺傳達就覺得臭，這就叫藝術家。",
    "哇，料理怎麼這麼難呀？」(嘲諷語氣",
    "我知道我知道！企鵝跟牛都會反芻！這道菜有相關的致敬嗎？",
    "不！不行！別吃那個！這樣好了，你看這裡有塊磚頭，你可以吃磚頭，來。",
};

constexpr std::string_view kUse =
    "使用";  // prompt at a station; not shown while there is no `ManualCraft` panel to open

void ShowOnConsole(std::string_view text, std::string_view center = {}) {
    if (ScreenConsole* console = ScreenConsole::Instance.Get()) {
        console->Log(text, center, {});
    }
}

}  // namespace

// --- Crafter ---

void Crafter::Fields(FieldList& fields) {
    fields.Add("_title", _title).Add("_Method", _Method).Add("_failureItem", _failureItem);
}

// Makes at most one attempt per call and drops the surplus: progress 0.9 plus 2 units of work
// gives 1.3, which leads to one attempt and progress 0. Without input the progress stays as it is.
void Crafter::Craft(float number) {
    if (IInventoryExtension::FindValidIndex(SaveData.Input) < 0) {
        return;
    }
    ProgressZeroToOne += number / kWorkPerProduct;
    if (ProgressZeroToOne > 1) {
        ProgressZeroToOne = 0;
        Craft();
    }
}

// Needs a valid input item, because the index isn't checked again below. `Hatch` and `Assemble`
// return before any item is used up, but the caller has already reset the progress.
void Crafter::Craft() {
    if (_Method == Method::Hatch) {
        return;
    }
    if (_Method == Method::Assemble) {
        ShowOnConsole(kFailAssembleMessage);
        return;
    }
    ShowOnConsole(kCookingFailMsg[RandomRange(0, static_cast<int>(std::size(kCookingFailMsg)))]);
    --SaveData.Input[IInventoryExtension::FindValidIndex(SaveData.Input)]->Count;
    Place(std::make_shared<Item>(_failureItem));
}

// Tries the output first, then the input, and at last drops the product on the ground, so that a
// full station doesn't destroy it.
void Crafter::Place(const std::shared_ptr<Item>& product) {
    if (IInventoryExtension::HasRoomFor(&SaveData.Output, *product)) {
        IInventoryExtension::Add(SaveData.Output, product);
    } else if (IInventoryExtension::HasRoomFor(&SaveData.Input, *product)) {
        ShowOnConsole(_title, kNoiseMsg);
        IInventoryExtension::Add(SaveData.Input, product);
    } else {
        ShowOnConsole(_title, kFullMsg);
        BattleManager::Instance().Drop(product->Data, Owner().Position().XY());
    }
}

void Crafter::Stop() {
    SetEnabled(false);
    ProgressZeroToOne = 0;
}

// --- The stations ---

void CraftingTable::Fields(FieldList& fields) {
    fields.Add("_Crafter", _Crafter).Add("_spriteRenderer", _spriteRenderer);
}

void CraftingTable::Start() {
    _Crafter->Icon = _spriteRenderer->Image;
    Interactable::Register(*this);
}

std::string_view CraftingTable::Verb() const {
    return UI::ManualCraft::Instance ? kUse : "";
}

// Opens the panel, or closes it if it is open. The panel also closes when the hero leaves.
void CraftingTable::Interact() {
    if (UI::ManualCraft* panel = UI::ManualCraft::Instance.Get()) {
        // `Use` can also close the panel, so `Showing` has to be asked afterwards.
        panel->CraftingTable->Use();
        if (panel->Showing()) {
            panel->Refresh(*_Crafter);
        }
    }
}

void CraftingTable::SetAvailable(bool available) {
    if (UI::ManualCraft* panel = UI::ManualCraft::Instance.Get(); panel && !available) {
        panel->SetShowing(false);
    }
}

void Heater::Fields(FieldList& fields) {
    fields.Add("_craftingTable", _craftingTable).Add("_animator", _animator);
    fields.Add("_spriteRender", _spriteRender).Add("_canBeBurned", _canBeBurned);
}

void Heater::Start() {
    _craftingTable->Icon = _spriteRender->Image;
    Interactable::Register(*this);
}

// Updates the fire. A stack of fuel burns as a whole: the fire lowers its `Life`, but not its `Count`.
void Heater::Update(float dt) {
    // Cleared first, so that the rate reads 0 when the early return below is taken.
    FirePowerRate = 0;
    CrafterSaveData& stores = _craftingTable->SaveData;
    const std::shared_ptr<Item> fuel = stores.Fuel[0];
    const bool isBurning = Item::Exists(fuel.get()) && Contains(_canBeBurned, fuel->Data);
    // The animation needs both fuel and input, but the fuel burns down even if there is nothing to
    // craft.
    _animator->SetBool("Working", isBurning && IInventoryExtension::FindValidIndex(stores.Input) >= 0);
    if (!isBurning) {
        _craftingTable->Stop();
        return;
    }
    // From ten pieces on, the stack loses its `Life` at half the rate.
    fuel->Life -= fuel->Count >= kFullFireFuelCount ? dt / 2 : dt;
    // The cast prevents an integer division, which would give 0 below ten pieces. Four pieces give
    // 0.4, so a product takes about 12.5 seconds instead of 5; twenty pieces still give 1.
    FirePowerRate = std::min(1.0f, static_cast<float>(fuel->Count) / kFullFireFuelCount);
    _craftingTable->Craft(dt * FirePowerRate);
}

std::string_view Heater::Verb() const {
    return UI::HeaterUI::Instance ? kUse : "";
}

void Heater::Interact() {
    if (UI::HeaterUI* panel = UI::HeaterUI::Instance.Get()) {
        panel->CraftingTable->Use();
        panel->Refresh(*this);
    }
}

// Leaving only closes the panel. `Update` doesn't look at `_Activated`, so the fire burns on while
// the hero is away.
void Heater::SetAvailable(bool available) {
    if (available) {
        _animator->Play("Hover");
    } else if (UI::HeaterUI* panel = UI::HeaterUI::Instance.Get()) {
        panel->SetShowing(false);
    }
    _Activated = available;
}

}  // namespace redev::quastel
