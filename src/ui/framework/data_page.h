#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "ui/framework/confirming_stack.h"
#include "ui/framework/mouse_navigator.h"
#include "ui/framework/page_registry.h"

namespace pellorin {

// A page of the status book. The constructor of a derived page describes the page: which lists and values in
// the scene show which data, how the cursor moves between the lists, and what the confirm key does in each
// list. All paths are relative to the pages' canvas. The first name in the first list's path is the page's
// own object. In each stage the description is connected to new objects.
class UIPage2 : public IPage2, public IPageForMouse {
public:
    std::string OpenSfx;  // path of the sound that plays when the page opens; if empty, there is no sound

    void PlayOpenSfx() const;

    // --- IPage2 ---
    bool Inited() const override { return static_cast<bool>(Root); }
    std::string_view RootPath() const override { return _rootPath; }
    void Initialize(Object& uiRoot, MainEngine& engine) override;
    bool Showing() const override { return Root && Root->ActiveSelf(); }
    void SetShowing(bool showing) override;
    int Index() const override { return _activeNav->Index; }
    void SetIndex(int index) override { _activeNav->Index = index; }
    int GridWidth() const override { return _activeNav->Width; }
    int GridHeight() const override { return _activeNav->Height; }
    Rect* CurrentHover() const override { return _activeNav->CurrentHover(); }
    bool Transited() const override { return _transited; }
    void OnDown() override { Transit(NEWS::South); }
    void OnLeft() override;
    void OnRight() override;
    void OnUp() override { Transit(NEWS::North); }
    bool Cancel() override;
    void Confirm() override;
    void Exit() override {}
    void Refresh() override;
    void Hover(Rect&) override {}
    void Click(Rect&) override {}
    void DoubleClick(Rect&) override {}
    void LateUpdate(UINavigatorInput& input) override;

    SubNavigator* ActiveNav() const { return _activeNav; }
    void SetActiveNav(SubNavigator& list) override { _activeNav = &list; }
    // Shows the current data again. Unlike Refresh, it doesn't call the callbacks of `NavigatorHover`.
    void RefreshDetailOnly();

protected:
    // --- The description ---
    template <class Item>
    void Add(std::string path, std::shared_ptr<UINode<void, Item>> cells, std::optional<Pager2> pager = {}) {
        AddList({std::move(path), std::move(cells), std::move(pager)});
    }
    // Adds the description of a single item, for example of the dish that the player has chosen: its values,
    // and lists such as its ingredients. `detail` also finds the item.
    template <class Item>
    void Add(const UINode<void, Item>& detail) {
        for (const UINodeData::List& list : detail.Lists) {
            AddList({list.Path, list.Node, {}});
        }
        _node.Values.insert(_node.Values.end(), detail.Values.begin(), detail.Values.end());
        _detail = detail;
    }
    void Add(NavigatorLayoutSibling layout) { _layouts.push_back(std::move(layout)); }
    void Add(NavigatorConfirmingStack steps) { _confirmingStack = std::move(steps); }
    void Add(NavigatorHover hover) { _hover = std::move(hover); }

    Ref<Object> Root;
    std::unique_ptr<UICell> RootCell;  // connects all values and lists of the page with their objects
    MainEngine* Engine = nullptr;

private:
    void AddList(UINodeData::List list);
    void BuildNavigation();
    void Transit(NEWS direction);

    std::string _rootPath;
    UINodeData _node, _detail;
    std::vector<NavigatorLayoutSibling> _layouts;
    NavigatorConfirmingStack _confirmingStack;
    std::optional<NavigatorHover> _hover;
    SubNavigators _subNavs;
    SubNavigator* _activeNav = nullptr;
    bool _transited = false;  // whether the cursor's last move led to another list
};

// An unfinished page for editing routes. It has a title and buttons, but no lists of its own. No code uses
// it.
class RouteEditor : public UIPage2 {
public:
    struct Button {
        std::string Name;
        std::function<void(const PageItem&)> Action;
    };
    std::string Title = "--";
    std::vector<Button> Buttons;
};

}  // namespace pellorin
