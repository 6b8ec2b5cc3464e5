/*
 * Builds the panels for the crafting table, the heater and the altar, and two controls that the
 * cookbook uses too. AddPanel makes a hidden card and the step that shows it, AddWords adds the
 * text about the chosen slot, and AddWork adds what the crafting table and the heater have in
 * common. The component that runs a panel sits on an object of its own below the canvas, not on
 * the card. Each builder hands it sample contents at the end, when the controls are in place.
 */
#include "content/older/menus/others.h"
#include "content/pages/item_grids_looks.h"
#include "dialogue/dialogues.h"
#include "host/drawing/sprite.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "ui/legacy/crafting_panels.h"

// Small panels for the contents of a station and for its result. They are on the left, so that the hero stays
// visible.
namespace content {

using host::Object;
using host::TextAlign;
using host::Vec2;
using namespace redev::quastel;

namespace {

constexpr Vec2 kPlace{40, 120};
// The upper row just fits into the width: four slots from 18 to 282, the arrow from 288 to 334,
// and the result from 340 to 406.
constexpr float kWidth = 420, kSlotsTop = 92, kSlotDistance = 66;

std::shared_ptr<redev::Item> Pieces(std::string_view item, int count) {
    auto pieces = std::make_shared<redev::Item>(redev::QSManager::Instance->OlderLists->AllItem.Find(item));
    // The count has 8 bits, so it must be between 0 and 255. 256 would become 0.
    pieces->Count = static_cast<uint8_t>(count);
    return pieces;
}

// The builder puts its controls on Card and returns Step.
struct Panel {
    Object& Card;
    FlowStep& Step;
};

Panel AddPanel(Object& canvas, std::string_view name, float height) {
    Object& card = Add(canvas, name, kPlace, {kWidth, height});
    card.SetActive(false);
    Draw(card, "ui/slip", kSlipBorder);
    // The step is on the same card that it shows and hides, unlike in the notebooks, where Root is
    // the notebook's.
    auto& step = card.Add<StepGameObjectActive>();
    step.Root = card;
    return {card, step};
}

// Adds slots for items. The text about the chosen slot is below the panel.
InventoryUIController& AddSlots(Object& card, std::string_view name, Vec2 place, int columns, int rows,
                                host::Text& title, host::Text& description) {
    Object& slots =
        Add(card, name, place,
            {kSlotDistance * static_cast<float>(columns), kSlotDistance * static_cast<float>(rows)});
    InventoryUIController& grid = AddItemGrid(slots, {}, columns, rows);
    // All grids of a panel write into the same two labels, so these describe one slot at a time.
    grid.Title = title;
    grid.Description = description;
    return grid;
}

// The labels that the slot grids of one panel share.
struct Words {
    host::Text &Title, &Description;
};
// Both labels together are 88 points high. The callers choose `top` so that 12 points stay free
// below them, such as 310 + 88 = 398 on a card of 410.
Words AddWords(Object& card, float top) {
    return {AddLabel(card, "SlotName", {20, top}, {380, 32}, {}, 22),
            AddParagraph(card, "SlotDescription", {20, top + 32}, {380, 56}, 18)};
}

// Adds the slots for ingredients on the left, the slot for the result on the right, and a progress bar below
// them.
UI::CraftingTableUIController& AddWork(Object& card, Words words) {
    auto& panel = card.Add<UI::CraftingTableUIController>();
    panel.Icon = Draw(Add(card, "Station", {18, 14}, {64, 64}), "ui/recipe");
    panel.Title = AddLabel(card, "Title", {94, 14}, {240, 40}, {}, 28);
    panel.Title->Style.Serif = true;
    panel.CookbookButton = AddCookbookButton(card, {356, 18});
    panel.Input = AddSlots(card, "Input", {18, kSlotsTop}, 4, 2, words.Title, words.Description);
    // Half a slot lower than the input, which puts the single slot in the middle of the two rows:
    // its centre is at 92 + 33 + 33 = 158, where the rows meet.
    panel.Result =
        AddSlots(card, "Result", {340, kSlotsTop + kSlotDistance / 2}, 1, 1, words.Title, words.Description);
    Write(Add(card, "To", {288, kSlotsTop + kSlotDistance / 2}, {46, 60}), ">", 36).TakesPointer = false;
    // It starts 4 points below the second row, at 228, and ends at 242. The callers place their
    // own controls from 250 on.
    panel.Progress = AddBar(card, "Progress", {18, kSlotsTop + 2 * kSlotDistance + 4}, {384, 14});
    return panel;
}

// Adds a crafting station to the page itself, so that the page can be opened in a stage without a station.
Crafter& AddCrafter(Object& card, std::string_view title) {
    auto& crafter = host::CreateObject("Try", &card).Add<Crafter>();
    crafter._title = title;
    crafter._Method = Method::Simmer;
    // Only the item's data is needed here, so the count has no effect.
    crafter._failureItem = Pieces("GrillVomit", 1)->Data;
    crafter.Icon = host::FindPicture("ui/wok");
    return crafter;
}

Heater& AddPot(Object& card) {
    host::AnimatorPlan plan("Pot for a try");
    plan.Bool("Working");
    plan.State("Hover");
    Crafter& crafter = AddCrafter(card, "慢燉");
    // This must happen before _canBeBurned is set below, which reads the item from this slot.
    crafter.SaveData.Fuel.Set(0, Pieces("Wood", 10));
    Object& object = crafter.Owner();
    auto& pot = object.Add<Heater>();
    pot._craftingTable = crafter;
    pot._animator = object.Add<host::Animator>();
    pot._animator->Plan = host::KeepPlan(std::move(plan));
    pot._spriteRender = object.Add<host::Sprite>();
    pot._spriteRender->Show("ui/wok");
    // The pot has a picture, but it must not appear in the stage, since it only serves the panel.
    pot._spriteRender->SetEnabled(false);
    pot._canBeBurned = {crafter.SaveData.Fuel[0]->Data};
    return pot;
}

// Sample data. With it the page can also be opened if there is no altar in the stage.
class EmptyTable : public IAltarData {
public:
    EmptyTable() { _table->Name = "供桌"; }
    // The caller shares the ownership, so the table can live longer than this object.
    std::shared_ptr<IInventory> Table() const override { return _table; }
    // This is a reference to a member, so it is only valid while this object exists.
    const std::shared_ptr<redev::Character>& AltarOwner() const override { return _nobody; }
    int Methods() const override { return Method::SimmerMethods; }

private:
    // As many as the slots that BuildAltar adds.
    std::shared_ptr<BasicInventory> _table = std::make_shared<BasicInventory>(5);
    std::shared_ptr<redev::Character> _nobody = std::make_shared<redev::Character>();
};

}  // namespace

FlowStep& BuildCraftingTable(Object& canvas) {
    const Panel panel = AddPanel(canvas, "CraftingTable", 410);
    auto& work = AddWork(panel.Card, AddWords(panel.Card, 310));
    Object& button = Add(panel.Card, "Craft", {130, 250}, {160, 52});
    Draw(button, "ui/red_slip", kSlipBorder);
    AddLabel(button, "Text", {8, 2}, {144, 48}, "製作", 24, TextAlign::Center).Tint = kPaper;
    auto& press = button.Add<host::Button>();
    // `work` refers to a component of the card, so the captured reference stays valid after this
    // function has returned.
    press.Clicked = {[&work] { work.ClickCraft(); }};

    auto& table = host::CreateObject("ManualCraft", &canvas).Add<UI::ManualCraft>();
    table.CraftingTable = work;
    table.ActionName = AddLabel(panel.Card, "Action", {94, 50}, {240, 30}, {}, 20);
    table.Craft = press;
    Crafter& crafter = AddCrafter(panel.Card, "合成台");
    // The samples must be in the slots before Refresh passes the crafter to the table.
    crafter.SaveData.Input.Set(0, Pieces("SnailMeat", 6));
    crafter.SaveData.Input.Set(1, Pieces("CrabMeat", 2));
    table.Refresh(crafter);
    return panel.Step;
}

FlowStep& BuildHeater(Object& canvas) {
    const Panel panel = AddPanel(canvas, "Heater", 430);
    const Words words = AddWords(panel.Card, 330);
    auto& heater = host::CreateObject("HeaterUI", &canvas).Add<UI::HeaterUI>();
    heater.CraftingTable = AddWork(panel.Card, words);
    // The fuel's slot is below the progress bar, and the bar for the fire's power is on its right,
    // from 140 to 402.
    heater.Fuel = AddSlots(panel.Card, "Fuel", {18, 254}, 1, 1, words.Title, words.Description);
    Draw(Add(panel.Card, "Fire", {92, 264}, {40, 40}), "ui/flames").TakesPointer = false;
    heater.FirePower = AddBar(panel.Card, "FirePower", {140, 276}, {262, 16});
    heater.Refresh(AddPot(panel.Card));
    return panel.Step;
}

FlowStep& BuildAltar(Object& canvas) {
    // An altar has no result and no cookbook button, so it does without AddWork and has a lower
    // card.
    const Panel panel = AddPanel(canvas, "Altar", 300);
    const Words words = AddWords(panel.Card, 200);
    auto& altar = host::CreateObject("AltarPanel", &canvas).Add<UI::Altar>();
    altar.Panel = panel.Card.Add<UI::StationPanel>();
    altar.Title = AddLabel(panel.Card, "Title", {20, 14}, {380, 44}, {}, 28);
    altar.Title->Style.Serif = true;
    altar.Offering = AddSlots(panel.Card, "Offering", {20, 76}, 5, 1, words.Title, words.Description);
    altar.New = AddGlow(panel.Card, "New", "ui/new", {366, 16}, {34, 34});
    altar.Progress = AddBar(panel.Card, "Progress", {20, 160}, {380, 16});
    altar.Show(EmptyTable());
    return panel.Step;
}

// --- Shared with the cookbook ---

SimpleSlider AddBar(Object& page, std::string_view name, Vec2 place, Vec2 size) {
    Object& bar = Add(page, name, place, size);
    bar.Add<host::Image>().Tint = kInk;
    auto& fill = AddStretched(bar, "Fill").Add<host::Image>();
    fill.Owner().Get<host::Rect>()->Stretch(3);
    fill.Tint = kAccent;
    fill.Method = host::Image::Fill::Horizontal;
    // The bar starts empty. Its owner moves it through the returned slider, which refers to the
    // objects made here.
    fill.Filled = 0;
    return {._Parent = bar.Get<host::Rect>(), ._Fill = fill.Owner().Get<host::Rect>(), ._image = fill};
}

UI::CookbookButton& AddCookbookButton(Object& page, Vec2 place) {
    Object& button = Add(page, "CookbookButton", place, {46, 46});
    Draw(button, "ui/served");
    button.Add<host::Button>().Clicked = {[] {
        // The cookbook is looked up at each click, not when the button is built, because it may
        // not exist yet. Without a cookbook, a click does nothing.
        if (auto* book = UI::CookbookController::FindCookbook()) {
            book->SetShowing(!book->Showing());
        }
    }};
    auto& tells = button.Add<UI::CookbookButton>();
    // The sign sticks out 8 points beyond the upper and the right edge of the button: 28 + 26 = 54
    // of 46.
    tells._New = AddGlow(button, "New", "ui/new", {28, -8}, {26, 26});
    return tells;
}

}  // namespace content
