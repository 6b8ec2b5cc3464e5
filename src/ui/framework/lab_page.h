#pragma once

#include <memory>
#include <string>
#include <vector>

#include "ui/framework/page_registry.h"
#include "ui/framework/ui_node.h"

// A small experimental page with values and lists. It finds its parts by their paths below the canvas. Each
// list can have its own cursor. A NaviWrapper passes the player's inputs to one of these cursors.
namespace pellorin::lab {

class RootList;

// The cursor in a list, and what the player's inputs do in this list.
class Navigator {
public:
    enum class LayoutType { Vertical = 0, Horizontal = 1 };

    int Index = 0;  // index of the cell under the cursor, on the list's current page
    LayoutType Layout = LayoutType::Vertical;
    RootList* Controller = nullptr;  // the list to which the cursor belongs; set by the page
    // How many pages the list turns when the cursor moves beyond its left or right edge. 1 is the next page.
    int OnLeft = 0, OnRight = 0;
    std::function<void(const PageItem&)> OnHover;  // called with the data under the cursor
    std::string ToToggle;  // path of an object that is hidden while the cursor is on an empty cell
    // Indexes of other lists. No code uses them, because the cursor never leaves its list.
    int Right = 0, OnConfirm = 0, Up = 0, Left = 0, Down = 0;

    virtual ~Navigator() = default;
    virtual void Confirm() = 0;
    virtual void Deny() {}
    virtual void Hover() {}
};

// A list on a `Page`, with its cells and its cursor.
class RootList {
public:
    const std::string Id;  // path of the list
    const std::shared_ptr<lab::Navigator> Navigator;
    NodeCellGenerator Cells;

    // Paths in `list` are relative to the canvas, but Navigator::ToToggle is relative to the page.
    RootList(const UINodeData::List& list, std::shared_ptr<lab::Navigator> navigator,
             const PageItem& defaultData, const Object& canvas, const Object& page);
    RootList(const RootList&) = delete;

    Rect* CurrentRect() const;  // returns the rectangle of the cell under the cursor, or null
    void Refresh();
    void Turn(int pages);           // the first page follows the last one
    void Go(const PageItem& data);  // turns to the page that contains this data, and moves the cursor to it

private:
    Ref<Object> _toToggle;
};

class Page : public IPage {
public:
    explicit Page(std::string rootPath) : _rootPath(std::move(rootPath)) {}

    // --- The description. All paths begin at the canvas. ---
    template <class T>
    void Add(std::string path, std::shared_ptr<UINode<void, T>> cells,
             std::shared_ptr<Navigator> navigator = {}, std::optional<Pager2> pager = {},
             T* defaultData = nullptr) {
        _described.push_back(
            {{std::move(path), std::move(cells), std::move(pager)}, std::move(navigator), defaultData});
    }
    // Sets the description of everything that isn't in a list, such as a title.
    void Add(const UINodeData& values) { _values = values; }

    // --- IPage ---
    bool Inited() const override { return static_cast<bool>(_root); }
    std::string_view RootPath() const override { return _rootPath; }
    void Initialize(Object& uiRoot, MainEngine& engine) override;
    void SetShowing(bool showing) override;

    void Refresh();
    void GoTo(const PageItem& data);
    std::shared_ptr<Navigator> DefaultNavigator() const;  // returns the cursor of the first list that has one
    std::shared_ptr<Navigator> GetNavigator(std::string_view id) const;

private:
    struct DescribedList {
        UINodeData::List List;
        std::shared_ptr<lab::Navigator> Navigator;
        PageItem DefaultData;
    };
    std::string _rootPath;
    std::vector<DescribedList> _described;
    UINodeData _values;
    Ref<Object> _root;
    std::unique_ptr<UICell> _cell;  // shows the values that don't belong to a list
    std::vector<std::unique_ptr<RootList>> _lists;
};

// Allows UINavigatorInput to move the cursor of one list.
class NaviWrapper : public UINavigationGridIndexerPublic, public INavInput {
public:
    static inline NaviWrapper* Instance = nullptr;  // the instance that was created last

    explicit NaviWrapper(std::shared_ptr<Navigator> navigator);
    explicit NaviWrapper(Page& page);
    ~NaviWrapper() override;

    void SetNavigator(std::shared_ptr<Navigator> navigator);
    void Update();  // moves the cursor if other code has changed the index

    void Confirm() override;
    void Cancel() override;
    void RefreshLite() override;
    void OnLeft() override;
    void OnRight() override;

private:
    void Turn(int pages);

    std::shared_ptr<Navigator> _navigator;
    Page* _page = nullptr;
    int _lastIndex = 0;
};

}  // namespace pellorin::lab
