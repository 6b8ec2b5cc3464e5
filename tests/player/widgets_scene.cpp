// "Widgets": small displays that no page uses any more, and older cells whose item is set by hand.

#include "content/paper/slips.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "progress/game_manager.h"
#include "progress/older_lists.h"
#include "state.h"
#include "ui/framework/small_widgets.h"
#include "ui/legacy/item_list.h"

namespace {

using content::Add;
using content::Draw;
using content::Write;
using host::Object;
using host::Vec2;
using namespace redev::quastel;

class MoreThanHalf : public AchiementNavData {
public:
    // The fraction makes visible how the cell turns it into text: cutting it off gives 50,
    // rounding gives 51.
    void Calculate() override { Percent = 50.9f; }
};
class Fortune : public ExpSumCalculatorData {
public:
    // A fixed sum, so the display doesn't depend on any progress in the game.
    void Calculate() override { Exp = 1234; }
};

// Refreshes the displays that don't refresh themselves.
class Shows : public host::Component {
public:
    // These three are empty when Build adds the component, and are filled by AddNumbers and
    // AddItems. Start uses them unchecked, so it must not run before Build is through.
    host::Ref<ExpSumCell> Sum;
    host::Ref<UI::IngredientCell> Ingredient;
    host::Ref<UI::ItemListDisplayerCell> Item;

    void Start() override {
        Sum->Refresh();
        // The item has to be set before both refreshes, since the ingredient cell is given the
        // same data. This also needs the game manager to exist already.
        Item->ItemData = redev::QSManager::Instance->OlderLists->AllItem.Find("CrabMeat");
        Item->Refresh();
        Ingredient->Refresh(Item->ItemData.get(), 7);
    }
};

// Adds a text in a box of 260 by 50 and returns it, so that callers can hand it straight to a
// display's field. The place is relative to the object passed as canvas.
host::Text& Line(Object& canvas, Vec2 place, std::string_view words = {}) {
    host::Text& text = Write(Add(canvas, "Line", place, {260, 50}), words, 28);
    text.Tint = content::kAccent;
    return text;
}

void AddNumbers(Object& canvas, Shows& shows) {
    Object& numbers = Add(canvas, "Numbers", {}, {});
    numbers.SetActive(false);  // until all its fields are set
    auto& percent = numbers.Add<AchiementNavCell>();
    percent.AchiementNavData = numbers.Add<MoreThanHalf>();
    // The texts hang on the canvas, not on the inactive object, which holds only the components
    // that write into them.
    percent.Percent = Line(canvas, {60, 60});
    shows.Sum = numbers.Add<ExpSumCell>();
    shows.Sum->ExpSumCalculator = numbers.Add<Fortune>();
    shows.Sum->Text = Line(canvas, {360, 60});
    auto& time = numbers.Add<GameTimeDisplayer>();
    time.Minute = Line(canvas, {60, 140});
    // This field takes the whole object of the colon, whereas the minute and second fields take
    // the texts themselves.
    time.Column = Line(canvas, {210, 140}, ":").Owner();
    time.Seconds = Line(canvas, {360, 140});
    numbers.Add<InputScenarioDisplay>().Text = Line(canvas, {660, 140});
    // Has to stay last: the components above are added before their fields are filled, and would
    // otherwise wake up with empty ones.
    numbers.SetActive(true);
}

void AddLooks(Object& canvas) {
    Object& ring = Add(canvas, "Ring", {60, 240}, {160, 160});
    Draw(ring, "ui/served");
    Line(ring, {-50, 160});
    // Gets no references, unlike the displays in AddNumbers. The picture and the text are
    // therefore put on the ring before it.
    ring.Add<RadialEnergyBar>();
    auto& frame = canvas.Add<FrameFx>();
    frame.frame = Draw(Add(canvas, "Frame", {360, 240}, {160, 160}), "ui/slip", content::kSlipBorder);
    // Set by hand, so that the frame shows its hover look without a pointer over it.
    frame.Hover = true;

    Object& goes = Add(canvas, "Goes", {660, 240}, {160, 160});
    Draw(goes, "dish/pudding");
    goes.Add<host::Button>();
    goes.Add<RedevUIClickOff>();
    Object& leads = Add(canvas, "Leads", {960, 240}, {160, 160});
    Draw(leads, "ui/bag");
    leads.Add<RedevUiButtonUrl>().url = "https://example.org";
}

void AddItems(Object& canvas, Shows& shows) {
    Object& cell = Add(canvas, "Ingredient", {60, 500}, {500, 100});
    shows.Ingredient = cell.Add<UI::IngredientCell>();
    // The unknown dish and the name below are only what the cell starts with, until Shows::Start
    // refreshes it with the real item.
    shows.Ingredient->Icon = Draw(Add(cell, "Icon", {}, {100, 100}), "ui/dish_unknown");
    shows.Ingredient->Count = Line(cell, {60, 20});
    shows.Ingredient->Name = Line(cell, {240, 20}, "食材");
    Object& picture = Add(canvas, "Item", {660, 500}, {100, 100});
    shows.Item = picture.Add<UI::ItemListDisplayerCell>();
    // Here the picture sits on the same object as the cell, while the ingredient cell above has
    // its icon and texts as children.
    shows.Item->Image = Draw(picture, "ui/dish_unknown");
}

// Shows is created first because the functions that add the displays store references in it. The
// scene's name isn't needed, as there is only one layout.
void Build(std::string_view) {
    host::CreateObject("Camera").Add<host::Camera>();
    Object& canvas = host::CreateCanvas("Widgets").Owner();
    canvas.Add<host::Image>().Tint = content::kDim;
    auto& shows = canvas.Add<Shows>();
    AddNumbers(canvas, shows);
    AddLooks(canvas);
    AddItems(canvas, shows);
}

const player::BeforeGame kScene([] { host::RegisterScene("Widgets", Build); });

}  // namespace
