/*
 * Builds the page of recommended dishes and moves a cursor over it. Awake describes the lists by
 * paths and by functions that return dishes, and Initalize then finds the cells for them. At each
 * Refresh a list calls its function again, fills its cells in order and updates the one detail
 * panel that all lists share. The navigator takes its size from the list in the current column.
 */
#include "ui/legacy/dish_lists.h"

#include <algorithm>
#include <iterator>
#include <map>
#include <ranges>
#include <tuple>

#include "engine/extension.h"
#include "framework/collections.h"
#include "host/ui/layout.h"
#include "localization/translated_words.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "ui/framework/navigation_cursor.h"

namespace redev::quastel::UI {

using pellorin::UserStatus;

// --- The page ---

void CellStruct::Show(const Object& cell, CuisineData* dish) const {
    for (size_t i = 0; i < Paths.size(); ++i) {
        // The position of a path in Paths is the part number that Map receives. Without a dish the
        // part is empty, which blanks a Text and disables an Image, so cells don't keep old
        // content.
        const CellPart part = dish ? Map(*dish, i) : CellPart();
        const Object* object = cell.Find(Paths[i]);
        if (Text* label = object ? object->Get<Text>() : nullptr) {
            const auto* words = std::get_if<std::string>(&part);
            ShowTranslated(*label, words ? *words : "");
        } else if (Image* image = object ? object->Get<Image>() : nullptr) {
            const auto* picture = std::get_if<const Picture*>(&part);
            image->Look = picture ? *picture : nullptr;
            image->SetEnabled(picture);
        }
    }
}

void UIDetail::Refresh(CuisineData* dish) const {
    Root->SetActive(dish);
    Show(*Root, dish);
}

LayoutNode::LayoutNode(std::string path, CellStruct cell, Data data)
    : _path(std::move(path)), _cell(std::move(cell)), _data(std::move(data)) {}

void LayoutNode::Initalize(const Object& page, UIDetail& detail) {
    const Object& list = *page.Find(_path);
    const auto* line = list.Get<LineLayout>();
    // A container without a LineLayout counts as vertical, which decides whether Width or Height
    // is the number of cells.
    _isHorizontal = line && !line->Vertical;
    _cells.assign(list.Children().begin(), list.Children().end());
    _detail = &detail;
}

void LayoutNode::Refresh(int hovered) {
    const std::vector<CuisineData*> dishes = _data();
    for (int i = 0; const Ref<Object>& cell : _cells) {
        _cell.Show(*cell, GetOrDefault(dishes, i++));
    }
    // A `hovered` outside the list falls back to the first cell. The fallback is evaluated in any
    // case, so at(0) throws if the container has no cells.
    _current = GetOrDefault(_cells, hovered, _cells.at(0))->Get<Rect>();
    _detail->Refresh(GetOrDefault(dishes, hovered));
}

void UIPage::Initalize(const Object& root) {
    for (std::vector<LayoutNode>& column : Layout) {
        for (LayoutNode& node : column) {
            node.Initalize(root, Detail);
        }
    }
}

void UIPage::Refresh(int index) {
    Current().Refresh(index);
}

// The last list decides what the shared panel shows. In the layout from Awake this is the
// defensive list, which is empty, so the panel ends up hidden until the list with the cursor is
// refreshed.
void UIPage::RefreshAll() {
    for (std::vector<LayoutNode>& column : Layout) {
        for (LayoutNode& node : column) {
            node.Refresh(0);
        }
    }
}

void Navigator::OnLeft() {
    // NavToLeft wraps around: from column 0 of 2 it would go to (0 + 2 - 1) % 2 = 1. This check
    // stops the cursor at the edge instead.
    if (_page.CanLeft()) {
        _page.NavToLeft();
    }
}
void Navigator::OnRight() {
    if (_page.CanRight()) {
        _page.NavToRight();
    }
}

void Navigator::RefreshLite() {
    const LayoutNode& list = _page.Current();
    // The order matters: Clamp needs the size of the new list, for example after a move from eight
    // cells to three, and the cursor needs the Rect that Refresh has just chosen.
    Width = list.Width();
    Height = list.Height();
    Clamp();
    _page.Refresh(Index());
    UINavigatorCursor::Instance().SizeSync2(list.CurrentRectransform(), 12, 12);
}

// --- Which dishes are worth eating ---

namespace {

std::vector<CuisineData*> AllDishes() {
    std::vector<CuisineData*> dishes;
    for (const auto& chapter : CuisineData::Chapters) {
        for (pellorin::CuisineDataBase* dish : chapter) {
            if (auto* usual = dynamic_cast<CuisineData*>(dish)) {
                dishes.push_back(usual);
            }
        }
    }
    return dishes;
}

std::vector<CuisineData*> Stomach() {
    std::vector<CuisineData*> dishes;
    for (pellorin::CuisineDataBase* dish : UserStatus::Current().Stomach()) {
        if (auto* usual = dynamic_cast<CuisineData*>(dish)) {
            dishes.push_back(usual);
        }
    }
    return dishes;
}

CellPart CellValueMapping(CuisineData& dish, size_t part) {
    return part == 0 ? CellPart(dish.Icon()) : CellPart(dish.FormatedDescription());
}

// Returns the value for one part of the details. No page shows part 2, which is a list of ingredients.
CellPart CuisineDetailMapping(CuisineData& dish, size_t part) {
    switch (part) {
        case 0:
            return pellorin::Translate(dish.Name);
        case 1:
            return dish.Icon();
        case 3:
            return dish.FormatedDescription();
        default:
            return {};
    }
}

}  // namespace

std::vector<CuisineData*> RecommendCuisines() {
    // Tuples compare from left to right and false sorts before true, so the conditions are negated
    // where true should come first. The score is negative to put high ones first: two cookable,
    // unlocked dishes outside the stomach with scores 5 and 3 get (true, false, false, -5) and
    // (true, false, false, -3).
    const auto rank = [](CuisineData* dish) {
        return std::tuple(!dish->IsEquipt(), !dish->IsCrafted() && !dish->CanCraft(), dish->IsLocked(),
                          -dish->RecommendedingScore());
    };
    // Dishes with the same rank stay in the order of the table.
    std::multimap<decltype(rank(nullptr)), CuisineData*> ranked;
    for (CuisineData* dish : AllDishes()) {
        ranked.emplace(rank(dish), dish);
    }
    std::vector<CuisineData*> dishes;
    std::ranges::copy(ranked | std::views::values, std::back_inserter(dishes));
    return dishes;
}

std::vector<CuisineData*> RecommendDefensiveCuisine() {
    return {};
}

void RecommendCuisineUI::Awake() {
    const CellStruct whole{CellValueMapping, {"PathGroup/Icon", "Description"}},
        icon{CellValueMapping, {"Icon"}};
    _page.Layout = {
        {{"CurrentStomach/Padding/Stomach", whole, Stomach}},
        {{"RecommandArea/Padding/RecoomandsList", icon, RecommendCuisines},
         {"RecommandArea/Padding/DefensiveRecoomandsList", icon, RecommendDefensiveCuisine}},
    };
    _page.Detail.Map = CuisineDetailMapping;
    // The order must match the cases of CuisineDetailMapping. The third path is part 2, which has
    // no value, so its object is blanked.
    _page.Detail.Paths = {"Padding/Name", "Padding/IconArea/Icon", "Padding/Requiement",
                          "Padding/Description"};
    _page.Detail.Root = Root->Find("Detail");
    // Needs the finished Layout and Root, and must run before any Refresh, because it finds the
    // cells and gives each list its pointer to Detail.
    _page.Initalize(*Root);
    _navigator.Close = [this] { SetShowing(false); };
}

void RecommendCuisineUI::SetShowing(bool showing) {
    if (!Root || showing == Showing()) {
        return;
    }
    Root->SetActive(showing);
    if (showing) {
        _page.RefreshAll();
        UINavigatorInput::Isolate(&_navigator);
    } else {
        UINavigatorInput::DetachIfActive(&_navigator);
        UINavigatorCursor::Hide();
    }
}

}  // namespace redev::quastel::UI
