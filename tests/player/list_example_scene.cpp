// "ListExample": how an older list shows data of any kind. The arrows move through its cells, beyond the last
// column the pages turn, and the large cell shows the entry under the cursor.

#include "content/older/menus/notebook.h"
#include "hero/keys.h"
#include "host/drawing/camera.h"
#include "host/scene/scene.h"
#include "progress/ingredients.h"
#include "state.h"
#include "ui/framework/master_cells.h"

namespace {

using host::Object;
using namespace redev::quastel;

// Turns a list of records into cells of a notebook page and repeats one of them in a large cell.
// Build fills the records and links the parts; when the page is enabled, the generator translates
// the records into the general form with texts, images and colours, and the list's displayer gets
// the result. The grid then passes the data of the visible cells on to the detail display. The
// links have to be set before the notebook is activated, since the first refresh already follows
// them.
struct ExampleData {
    std::string Name, Key;
    const host::Picture* Icon = nullptr;
    host::Color Color;
};

class ExampleGenerator : public redev::UIDataGenerator<ExampleData> {
public:
    // The order of the entries here is a contract: RefreshWithoutAlloc fills them by index, and
    // Bind lists a cell's widgets in the same order. A new text needs a place in all three.
    redev::DataForUI Format() const override {
        return {.Texts = {{"Name", ""}, {"Key", ""}}, .Images = {{"Icon"}}, .Colors = {{"Color"}}};
    }
    // Overwrites only the values of an entry that already has the layout from Format, so the
    // indices used here have to exist there.
    void RefreshWithoutAlloc(redev::DataForUI& shown, const ExampleData& data) const override {
        shown.Texts[0].Value = data.Name;
        shown.Texts[1].Value = data.Key;
        shown.Images[0].Value = data.Icon;
        shown.Colors[0].Value = data.Color;
    }
};

class UIDatasGeneratorComponentExample : public host::Component {
public:
    // The capacity handed to the generator. Build adds at most 20 records, which leaves room for
    // ten more.
    static constexpr int kMaxItems = 30;

    std::vector<ExampleData> Datas;
    host::Ref<redev::MasterCellsDisplayer> MasterCellsDisplayer;

    void OnEnable() override { Refresh(); }
    void Refresh() { MasterCellsDisplayer->Refresh(_generator.Generate(Datas)); }

private:
    redev::UIDatasGenerator<ExampleData> _generator{kMaxItems, std::make_shared<ExampleGenerator>()};
};

class ExampleGrid : public UINavigationGrid {
public:
    host::Ref<redev::MasterCellsDisplayer> List;
    host::Ref<redev::DetailDisplayer> Detail;

    // The list comes first, because the detail display takes its data from the cells. Its old
    // entries are cleared, so that it holds one entry per cell, in the order of the cells, also
    // after a page has turned.
    void Refresh() override {
        List->Refresh();
        Detail->Datas.clear();
        for (const auto& cell : List->Cells) {
            Detail->Datas.push_back(cell->Data);
        }
        Detail->Refresh();
    }
    void Close() override {}
    void Use() override {}
    void NextPage() override { List->Pager->NextPage(); }
    void PrePage() override { List->Pager->PrePage(); }
};

class Keys : public host::Component {
public:
    void Update(float) override { UpdateKeySchemes(); }
};

// Small and large cells share these parts, and Bind finds them by name. The places are measured
// within a cell 150 wide: the icon begins at (150 - 48) / 2 = 51, and the texts leave 6 on both
// sides, 6 + 138 + 6 = 150.
const content::PathPart kParts[] = {
    {"Frame", {}, {150, 96}, "ui/slip", content::kSlipBorder},
    {"Icon", {51, 6}, {48, 48}, "ui/dish_unknown"},
    {"Name", {6, 54}, {138, 22}, "", 0, 17},
    {"Key", {6, 74}, {138, 18}, "", 0, 12},
};

// Connects the parts of a cell with the slots of the data. The record's colour tints the frame,
// not the icon. Each name has to occur in kParts, since the found objects are used unchecked.
redev::MasterCell& Bind(Object& cell) {
    auto& shown = cell.Add<redev::MasterCell>();
    shown.Texts = {cell.Find("Name")->Get<host::Text>(), cell.Find("Key")->Get<host::Text>()};
    shown.Images = {cell.Find("Icon")->Get<host::Image>()};
    shown.ImageColors = {cell.Find("Frame")->Get<host::Image>()};
    return shown;
}

void Build(std::string_view) {
    host::CreateObject("Camera").Add<host::Camera>();
    Object& canvas = host::CreateCanvas("ListExample").Owner();
    canvas.Add<Keys>();
    const content::Notebook book = content::AddNotebook(canvas, "List");
    auto& list = book.Left.Add<redev::MasterCellsDisplayer>();
    const content::Cells cells =
        content::AddCells(book.Left, {.Place = {10, 20}, .Size = {150, 96}, .Columns = 3, .Rows = 4}, kParts);
    for (Object* cell : cells) {
        list.Cells.emplace_back(Bind(*cell));
    }
    list.Pager = content::AddPager(book.Left);
    auto& datas = book.Left.Add<UIDatasGeneratorComponentExample>();
    datas.MasterCellsDisplayer = list;
    for (pellorin::Ingredient3* one : pellorin::Ingredient3::AllDatas().first(20)) {
        // The shade depends on how many records are there already: 0.6 for the first, 0.98 for the
        // twentieth. So the frames go from red to almost white, and each record can be told from
        // its neighbours.
        const float shade = 0.6f + 0.02f * static_cast<float>(datas.Datas.size());
        datas.Datas.push_back({one->Name, one->Key, one->IconSprite(), host::Color(1, shade, shade)});
    }

    const content::Cells large =
        content::AddCells(book.Right, {.Place = {160, 200}, .Size = {150, 96}}, kParts);
    auto& detail = book.Right.Add<redev::DetailDisplayer>();
    detail.MasterCell = Bind(*large[0]);
    // Doubles the cell with everything in it, from 150 by 96 to 300 by 192, so the same parts
    // serve without a second layout.
    large[0]->SetLocalScale({2, 2, 1});
    auto& grid = book.Root.Add<ExampleGrid>();
    grid.List = list;
    grid.Detail = detail;
    detail.NavigationGrid = grid;
    // The 3 repeats Columns from the list's cells above; change both together, or the cursor's
    // steps no longer fit the rows on the page.
    content::AddCursor(book, grid, cells, 3);
    book.Root.SetActive(true);
}

const player::BeforeGame kScene([] { host::RegisterScene("ListExample", Build); });

}  // namespace
