/*
 * Builds two sample pages and starts the first. Each page ties paths of objects in the scene to
 * functions that fetch records and turn them into text or pictures. Navigators link the lists to
 * the rest: when the cursor hovers over an entry, they store it in a static Selected pointer, and
 * the detail area and the tag list read that pointer. The nodes therefore hold no records of their
 * own, and their functions must cope with null, which stands for an empty row or no selection.
 */
#include "debug/lab_example.h"

#include "engine/asset_manager.h"
#include "engine/main_engine.h"
#include "engine/navigation_states.h"
#include "framework/collections.h"
#include "host/scene/scene.h"
#include "ui/framework/navigation_cursor.h"

namespace pellorin::lab_example {
namespace {

constexpr const char* kNothing = "--";

template <class T>
T* At(std::vector<T>& records, int index) {
    // An index outside the list gives null instead of a record, so a cursor on an empty cell
    // clears the selection.
    return index >= 0 && index < CountOf(records) ? &records[static_cast<size_t>(index)] : nullptr;
}

std::vector<ExampleData> Named(std::initializer_list<const char*> names, int number = 0) {
    std::vector<ExampleData> records;
    for (const char* name : names) {
        records.emplace_back().Name = name;
        records.back().Number = number;
    }
    return records;
}

// --- The lists' cursors ---

class Silent : public lab::Navigator {
public:
    void Confirm() override {}
};

// Selects the entry under the cursor.
class RecordNav : public Silent {
public:
    explicit RecordNav(std::vector<ExampleData>& records) : _records(records) {}
    // The pointer leads into the vector itself. Adding or removing records can leave it dangling,
    // so the sample lists keep their size once they are created.
    void Hover() override { ExampleData::Selected = At(_records, Index); }

private:
    std::vector<ExampleData>& _records;
};

class IngredientNav : public Silent {
public:
    void Hover() override {
        const ExampleData* selected = ExampleData::Selected;
        // The tags belong to the record that was selected in another list, so this list has no
        // records of its own. Without a selection the text becomes empty.
        ExampleData::SelectedTags = selected ? GetOrDefault(selected->Tags, Index) : "";
    }
};

// The numbers below are indexes of lists on the page.
std::shared_ptr<lab::Navigator> StomachNav() {
    auto nav = std::make_shared<RecordNav>(ExampleData::Stomach);
    // Right leads to list 1, the recommended dishes. These numbers follow the order in which
    // RecoomandsCuisine() adds its lists, so a change there needs a change here.
    nav->Right = 1;
    nav->OnConfirm = 5;
    return nav;
}
std::shared_ptr<lab::Navigator> RecoomandNav() {
    auto nav = std::make_shared<RecordNav>(ExampleData::DatasRecommands);
    nav->OnConfirm = 5;
    nav->Left = 0;
    // Down leads to list 2, the defensive dishes, whose own Up leads back to 1. Left goes to the
    // stomach, list 0, from both.
    nav->Down = 2;
    return nav;
}
std::shared_ptr<lab::Navigator> DefensiveNav() {
    auto nav = std::make_shared<RecordNav>(ExampleData::DatasDefensive3);
    nav->Left = 0;
    nav->OnConfirm = 5;
    nav->Up = 1;
    return nav;
}
std::shared_ptr<lab::Navigator> NavTelportingTempleList() {
    auto nav = std::make_shared<Silent>();
    nav->OnLeft = -1;
    nav->OnRight = 1;
    nav->OnHover = [](const PageItem& stop) {
        ExampleTelportingData::Selected = stop.As<ExampleTelportingData>();
    };
    return nav;
}

const Picture* IconOf(const ExampleData* record) {
    return record ? record->Icon : nullptr;
}

auto Icons(std::vector<ExampleData>& records) {
    // The lambda refers to the caller's vector and does not copy it, so the vector must live as
    // long as the cells. The callers pass static ones.
    auto cells = std::make_shared<UINode<void, ExampleData>>([&records]() -> auto& { return records; });
    cells->Add("Icon", IconOf);
    return cells;
}

}  // namespace

std::vector<ExampleData> ExampleData::Stomach = Named({"Bosb", "asdfs", "dfasdf"}, 1);
std::vector<ExampleData> ExampleData::DatasRecommands = Named({"Data2"});
std::vector<ExampleData> ExampleData::DatasDefensive3 = Named({"Data3"});
std::string ExampleData::SelectedTags;
ExampleData* ExampleData::Selected = nullptr;

std::vector<ExampleTelportingData> ExampleTelportingData::Datas = [] {
    std::vector<ExampleTelportingData> stops(14);
    // The counter starts at 1, so the 14 names end in _1 to _14.
    for (int number = 1; ExampleTelportingData & stop : stops) {
        stop.Name = "ExampleTelportingData_" + std::to_string(number++);
    }
    return stops;
}();
ExampleTelportingData* ExampleTelportingData::Selected = nullptr;

std::unique_ptr<lab::Page> TestModel::TelportingUI() {
    using Stop = ExampleTelportingData;
    const std::string pager = "TelportingUI/Center/Padding/Left/Pager/";
    auto names = std::make_shared<UINode<void, Stop>>([]() -> auto& { return Stop::Datas; });
    names->Add("Name", [](const Stop* stop) { return stop ? stop->Name : kNothing; });
    // The source is a function rather than a fixed pointer, because Selected changes as the cursor
    // moves.
    UINode<void, Stop> details([] { return Stop::Selected; });
    details.Add("TelportingUI/Center/Padding/Detail/Screenshot",
                [](const Stop*) { return Stop::Selected ? Stop::Selected->ScreenShot : nullptr; });
    details.Add("TelportingUI/Center/Padding/Detail/Name",
                [](const Stop*) { return Stop::Selected ? Stop::Selected->Name : kNothing; });

    auto page = std::make_unique<lab::Page>("TelportingUI");
    page->Add("TelportingUI/Center/Padding/Left/NameList", names, NavTelportingTempleList(),
              Pager2(pager + "LeftArrow", pager + "RightArrow", pager + "CurrentPage", pager + "MaxPage"));
    page->Add(details);
    return page;
}

std::unique_ptr<lab::Page> TestModel::RecoomandsCuisine() {
    using Data = ExampleData;
    // A list inside a list: its source takes the record of the outer row and returns that record's
    // ingredients, or null for an empty row.
    auto icons = std::make_shared<UINode<Data, IngredientExample>>(
        [](Data* record) { return record ? &record->Ingredients : nullptr; });
    icons->Add("Icon", [](const IngredientExample* piece) { return piece ? piece->Icon : nullptr; });
    auto stomach = std::make_shared<UINode<void, Data>>([]() -> auto& { return Data::Stomach; });
    stomach->Add("PathGroup/Icon", IconOf).Add("Description", [](const Data* record) {
        return record ? record->Name : kNothing;
    });
    stomach->Add("Icons", icons);
    // Shows the three tags of the selected record. With no selection the source is null, and there
    // are no tags to read.
    auto tags = std::make_shared<UINode<void, std::string>>(
        [] { return Data::Selected ? &Data::Selected->Tags : nullptr; });
    tags->Add("Icon", [](const std::string* tag) { return tag ? *tag : ""; });
    UINode<void, Data> details([] { return Data::Selected; });
    // Makes a reader for one text member, so that name and description share the check for null.
    // The inner lambda copies the member pointer, since it outlives the call of text().
    const auto text = [](std::string Data::* member) {
        return [member](const Data*) { return Data::Selected ? Data::Selected->*member : ""; };
    };
    details.Add("RecommandsCuisine/Detail/Padding/Name", text(&Data::Name));
    details.Add("RecommandsCuisine/Detail/Padding/Description", text(&Data::Description));
    details.Add("RecommandsCuisine/Detail/Padding/IconArea/Icon",
                [](const Data*) { return IconOf(Data::Selected); });

    auto page = std::make_unique<lab::Page>("RecommandsCuisine");
    // The order of these calls gives the lists their indexes: stomach 0, recommended 1, defensive
    // 2, tags 3. The navigators above rely on it.
    page->Add("RecommandsCuisine/CurrentStomach/Padding/Stomach", stomach, StomachNav());
    page->Add("RecommandsCuisine/RecommandArea/Padding/RecoomandsList", Icons(Data::DatasRecommands),
              RecoomandNav());
    page->Add("RecommandsCuisine/RecommandArea/Padding/DefensiveRecoomandsList", Icons(Data::DatasDefensive3),
              DefensiveNav());
    page->Add("RecommandsCuisine/Detail/Padding/Requiement", tags, std::make_shared<IngredientNav>());
    page->Add(details);
    return page;
}

void Main::Start() {
    AssetManager::InitializeWithoutBattleManager();
    Object& canvas = *Ref<Object>(host::Find("Canvas"));
    UINavigatorCursor::Instance().CursorDefault = canvas.Find("CursorDefault")->Get<Rect>();
    MainEngine& engine = *MainEngine::Instance();
    // The dishes must stay first, because the front page is the one that is shown and receives the
    // input below.
    Pages.push_back(TestModel::RecoomandsCuisine());
    Pages.push_back(TestModel::TelportingUI());
    for (const auto& page : Pages) {
        page->Initialize(canvas, engine);
        page->Refresh();
    }
    Pages.front()->SetShowing(true);
    _wrapper = std::make_unique<lab::NaviWrapper>(*Pages.front());
    // Only a bare pointer is passed on, so _wrapper keeps the object alive after Start() ends.
    UINavigatorInput::Instance().SetCurrent(_wrapper.get());
    engine.SetNextInputState(std::make_shared<UINavi>());
}

}  // namespace pellorin::lab_example
