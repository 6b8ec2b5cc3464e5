/*
 * Builds the lists of a page from their descriptions and connects the cursor of one list to the
 * shared grid input. NaviWrapper acts as a grid with a single row or column; it copies its index
 * to the Navigator, and the lists read it from there when they refresh. Page::Initialize must run
 * before Page::Refresh, because it creates the cell for the values that belong to no list.
 */
#include "ui/framework/lab_page.h"

#include <algorithm>
#include <stdexcept>

#include "framework/collections.h"
#include "host/base/log.h"
#include "host/ui/layout.h"
#include "ui/framework/navigation_cursor.h"

namespace pellorin::lab {

// --- Lists ---

RootList::RootList(const UINodeData::List& list, std::shared_ptr<lab::Navigator> navigator,
                   const PageItem& defaultData, const Object& canvas, const Object& page)
    : Id(list.Path), Navigator(std::move(navigator)), Cells(list, canvas) {
    Cells.DefaultData = defaultData;
    if (Navigator) {
        // A plain pointer back to this list, valid only while the list exists. Page holds its
        // lists by unique_ptr, so their addresses stay the same when the vector grows.
        Navigator->Controller = this;
        _toToggle = Navigator->ToToggle.empty() ? nullptr : page.Find(Navigator->ToToggle);
        if (auto* line = Cells.Parent ? Cells.Parent->Get<LineLayout>() : nullptr) {
            Navigator->Layout =
                line->Vertical ? Navigator::LayoutType::Vertical : Navigator::LayoutType::Horizontal;
        }
    }
}

Rect* RootList::CurrentRect() const {
    const int index = Navigator ? Navigator->Index : 0;
    // The index can be -1 if the list has no cells, so both ends are checked.
    return index >= 0 && index < CountOf(Cells.Cells) ? Cells.Cells[index]->RectTransform.Get() : nullptr;
}

void RootList::Refresh() {
    Cells.Refresh({});
    if (Navigator && Navigator->OnHover) {
        const PageItem hovered = Cells.At(Navigator->Index);
        Navigator->OnHover(hovered);
        if (_toToggle) {
            _toToggle->SetActive(static_cast<bool>(hovered));
        }
    }
}

void RootList::Turn(int pages) {
    if (Cells.MaxPage > 0) {
        // Adding MaxPage keeps the sum from becoming negative: with 3 pages, turning by -1 from
        // page 0 gives (0 + 3 - 1) % 3 = 2. The cells change only at the next Refresh.
        Cells.CurrentPage = (Cells.CurrentPage + Cells.MaxPage + pages) % Cells.MaxPage;
    }
}

void RootList::Go(const PageItem& data) {
    Cells.Refresh({});  // updates the cells, because their data may have changed
    auto found = std::ranges::find(Cells.Datas, data);
    if (found != Cells.Datas.end() && !Cells.Cells.empty()) {
        // With 5 cells on a page, the data at position 7 is in cell 2 of page 1. If the data
        // occurs twice, the first place counts; if it is absent, page and cursor stay.
        auto place = static_cast<int>(found - Cells.Datas.begin());
        Cells.CurrentPage = place / CountOf(Cells.Cells);
        if (Navigator) {
            Navigator->Index = place % CountOf(Cells.Cells);
        }
    }
    Refresh();
}

// --- The page ---

void Page::Initialize(Object& uiRoot, MainEngine&) {
    _root = uiRoot.Find(_rootPath);
    if (!_root) {
        throw std::invalid_argument("a page has no '" + _rootPath + "'");
    }
    _cell = std::make_unique<UICell>(*uiRoot.Get<Rect>(), _values);
    _lists.clear();
    for (const DescribedList& one : _described) {
        // GetNavigator returns the first list with a path, so a second cursor under the same path
        // couldn't be found. Lists without a cursor skip this check.
        if (one.Navigator && GetNavigator(one.List.Path)) {
            throw std::invalid_argument("two lists of a page are '" + one.List.Path + "'");
        }
        _lists.push_back(
            std::make_unique<RootList>(one.List, one.Navigator, one.DefaultData, uiRoot, *_root));
    }
    // Also refreshes the lists, so OnHover callbacks can already run during Initialize.
    SetShowing(false);
}

void Page::SetShowing(bool showing) {
    if (_root) {
        _root->SetActive(showing);
        Refresh();
    }
}

void Page::Refresh() {
    for (const auto& list : _lists) {
        list->Refresh();
    }
    _cell->Refresh({});
}

void Page::GoTo(const PageItem& data) {
    for (const auto& list : _lists) {
        list->Go(data);
    }
}

std::shared_ptr<Navigator> Page::DefaultNavigator() const {
    auto first = std::ranges::find_if(_lists, [](const auto& list) { return list->Navigator != nullptr; });
    return first == _lists.end() ? nullptr : (*first)->Navigator;
}

std::shared_ptr<Navigator> Page::GetNavigator(std::string_view id) const {
    auto found = std::ranges::find(_lists, id, [](const auto& list) -> std::string_view { return list->Id; });
    return found == _lists.end() ? nullptr : (*found)->Navigator;
}

// --- The driver ---

NaviWrapper::NaviWrapper(std::shared_ptr<Navigator> navigator) {
    NavInput = Instance = this;
    SetNavigator(std::move(navigator));
}

NaviWrapper::NaviWrapper(Page& page) : _page(&page) {
    NavInput = Instance = this;
    SetNavigator(page.DefaultNavigator());
}

NaviWrapper::~NaviWrapper() {
    // A wrapper that was created later may have replaced this one, and must stay registered.
    if (Instance == this) {
        Instance = nullptr;
    }
}

void NaviWrapper::SetNavigator(std::shared_ptr<Navigator> navigator) {
    _navigator = std::move(navigator);
    if (_navigator) {
        const int cells = _navigator->Controller ? CountOf(_navigator->Controller->Cells.Cells) : 0;
        const bool horizontal = _navigator->Layout == Navigator::LayoutType::Horizontal;
        // A vertical list has Width 1, so each step to the left or right goes beyond the edge and
        // calls OnLeft or OnRight, which can turn the page.
        Width = horizontal ? cells : 1;
        Height = horizontal ? 1 : cells;
    }
    RefreshLite();
}

void NaviWrapper::RefreshLite() {
    if (!_navigator) {
        return;
    }
    // The index must be set before the page refreshes, because RootList::Refresh and CurrentRect
    // read it from the Navigator.
    _navigator->Index = Index();
    _navigator->Hover();
    if (_page) {
        _page->Refresh();
    }
    UINavigatorCursor& cursor = UINavigatorCursor::Instance();
    cursor.Cursor = cursor.CursorDefault;
    if (Rect* cell = _navigator->Controller ? _navigator->Controller->CurrentRect() : nullptr) {
        cursor.SizeSync(cell);
    }
}

void NaviWrapper::Confirm() {
    if (_navigator) {
        _navigator->Confirm();
        RefreshLite();
    }
}

void NaviWrapper::Cancel() {
    if (_navigator) {
        _navigator->Deny();
    }
    if (_page) {
        _page->SetShowing(false);
    }
    UINavigatorInput::Instance().SetCurrent(nullptr);
    LogMessage("Cancel _navWrapper ");
}

void NaviWrapper::OnLeft() {
    Turn(_navigator ? _navigator->OnLeft : 0);
}
void NaviWrapper::OnRight() {
    Turn(_navigator ? _navigator->OnRight : 0);
}

void NaviWrapper::Turn(int pages) {
    // The callers pass 0 if there is no navigator, so the first test also protects the access to
    // `_navigator`.
    if (pages != 0 && _navigator->Controller) {
        _navigator->Controller->Turn(pages);
    }
    if (_page && _navigator) {
        _page->Refresh();
    }
}

void NaviWrapper::Update() {
    if (Index() != _lastIndex) {
        RefreshLite();
    }
    _lastIndex = Index();
}

}  // namespace pellorin::lab
