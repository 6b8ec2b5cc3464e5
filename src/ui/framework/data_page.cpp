/*
 * Connects the description of a page with the objects of the scene and moves the cursor between
 * its lists. Initialize builds the root cell first, then a navigator for each list found in it,
 * and at last refreshes and hides the page. After that, the input methods work on `_activeNav`:
 * Transit changes it through the layouts, Confirm and Cancel through the confirming stack.
 */
#include "ui/framework/data_page.h"

#include "components/game/sfx.h"
#include "host/base/log.h"
#include "host/input/input.h"

namespace pellorin {
namespace {

constexpr int kMaxListDepth = 5;  // how deep the cursor can go into lists that are inside other lists

// Adds the lists of this cell before those inside their cells, so outer lists come first. The root
// has depth 0, and the last call has depth 5.
void CollectLists(const UICell& cell, int depth, std::vector<NodeCellGenerator*>& lists) {
    for (const auto& list : cell.Generators) {
        lists.push_back(list.get());
    }
    for (const auto& list : cell.Generators) {
        for (const auto& inner : list->Cells) {
            if (depth < kMaxListDepth) {
                CollectLists(*inner, depth + 1, lists);
            }
        }
    }
}

}  // namespace

void UIPage2::PlayOpenSfx() const {
    if (!OpenSfx.empty()) {
        Sfx::PlayOneShot(OpenSfx, {});
    }
}

void UIPage2::AddList(UINodeData::List list) {
    if (_rootPath.empty()) {
        // "Book/Items/List" gives "Book". A path without a slash is taken whole, since `substr`
        // then gets `npos`. Later lists don't change the name.
        _rootPath = list.Path.substr(0, list.Path.find('/'));
    }
    _node.Lists.push_back(std::move(list));
}

void UIPage2::Initialize(Object& uiRoot, MainEngine& engine) {
    Engine = &engine;
    Root = uiRoot.Find(_rootPath);
    if (!Root) {
        LogError("沒有：" + _rootPath, uiRoot.Path());  // untranslated
        // `Root` stays null, so Inited keeps returning false.
        return;
    }
    RootCell = std::make_unique<UICell>(*uiRoot.Get<Rect>(), _node);
    BuildNavigation();
    if (_hover) {
        _hover->Initalize(uiRoot);
    }
    Refresh();
    SetShowing(false);
}

void UIPage2::BuildNavigation() {
    _subNavs.Clear();
    std::vector<NodeCellGenerator*> lists;
    CollectLists(*RootCell, 0, lists);
    for (NodeCellGenerator* list : lists) {
        _subNavs.Add(std::make_unique<SubNavigatorCellGenerator>(*list));
    }
    for (NavigatorLayoutSibling& layout : _layouts) {
        for (SubNavigator* list : layout.Apply(_subNavs, *Root->Parent())) {
            // The index counts the cells in the order of Rects, so the pointer and the list must
            // number them alike.
            for (int index = 0; const Ref<Rect>& rect : list->Rects()) {
                auto& pointer = rect->Owner().GetOrAdd<NavigatorForMouse>();
                pointer.SubNav = list;
                pointer.Page = this;
                pointer.Index = index++;
            }
        }
    }
    SubNavigator* first = _layouts.empty() ? nullptr : _layouts[0].First();
    _activeNav = first ? first : _subNavs.First();
}

void UIPage2::SetShowing(bool showing) {
    if (Root) {
        Root->SetActive(showing);
    }
}

void UIPage2::Refresh() {
    if (_hover) {
        _hover->Hover(_activeNav->GetCurrentData(), _activeNav->Path());
    }
    RefreshDetailOnly();
}
void UIPage2::RefreshDetailOnly() {
    RootCell->Refresh(_detail.GetSingleData());
}

// Asks each layout in turn, starting from the list that the previous layout may already have
// chosen. A list whose current cell is missing or inactive is passed over, and the cursor stays.
void UIPage2::Transit(NEWS direction) {
    _transited = false;
    for (NavigatorLayoutSibling& layout : _layouts) {
        SubNavigator* next = layout.Shift(direction, _activeNav->Path());
        Rect* cell = next ? next->CurrentHover() : nullptr;
        if (cell && cell->Owner().IsActive()) {
            _transited = _transited || next != _activeNav;
            _activeNav = next;
        }
    }
}

void UIPage2::OnLeft() {
    // The list handles the key first, so Transit sees its updated state.
    _activeNav->OnLeft();
    Transit(NEWS::West);
}
void UIPage2::OnRight() {
    _activeNav->OnRight();
    Transit(NEWS::East);
}

void UIPage2::Confirm() {
    if (SubNavigator* next = _confirmingStack.Push(_activeNav, _subNavs, *Engine)) {
        _activeNav = next;
    }
}

// Returns true if the cursor stayed in the same list. Going back from the second list of a step to
// the first returns false.
bool UIPage2::Cancel() {
    SubNavigator* before = _activeNav;
    if (SubNavigator* last = _confirmingStack.Pop(before, _subNavs)) {
        _activeNav = last;
    }
    for (NavigatorLayoutSibling& layout : _layouts) {
        layout.Reset(*_activeNav);
    }
    return _activeNav == before;
}

void UIPage2::LateUpdate(UINavigatorInput& input) {
    if (KeyDown(KeyCode::E)) {
        input.SetCurrent(nullptr);
        SetShowing(false);
    }
}

}  // namespace pellorin
