#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "ui/framework/ui_node.h"

// A status page shows several lists at once, and the cursor is in one of them. Each list knows its grid and
// where in it the cursor was last; a layout says which list lies beside which. Lists are named by the path of
// their object below the pages' canvas.
namespace pellorin {

// The direction of a move.
enum class NEWS { North, East, West, South };

class SubNavigator {
public:
    int Width = 10, Height = 10;
    int Index = 0;  // of the cell under the cursor, row by row

    virtual ~SubNavigator() = default;
    virtual const std::string& Path() const = 0;
    virtual std::vector<Ref<Rect>> Rects() const = 0;  // all cells
    virtual Rect* CurrentHover() const = 0;            // the cell under the cursor, or null
    virtual PageItem GetCurrentData() const = 0;       // what that cell shows
    // Called when a move leaves the list on that side.
    virtual void OnRight() {}
    virtual void OnLeft() {}

    // Call it when the cursor enters the list by a move in that direction. The cursor goes to the near edge
    // and keeps its row or column.
    void TransitFrom(NEWS news);

protected:
    void SetSizeByLayoutGroup(int cells, const Object& parent);
};

// A list whose cells are the children of an object, such as a row of buttons. GetCurrentData returns the list
// itself, so that handlers can read Index.
class SubNavigatorPlain : public Entity, public SubNavigator {
public:
    SubNavigatorPlain(std::string path, const Object& root);

    const std::string& Path() const override { return _path; }
    std::vector<Ref<Rect>> Rects() const override { return _rects; }
    Rect* CurrentHover() const override;
    PageItem GetCurrentData() const override { return this; }

private:
    std::string _path;
    std::vector<Ref<Rect>> _rects;
};

// The cells of a page's list. Hidden cells don't count. A move over the left or right edge turns the list's
// page.
class SubNavigatorCellGenerator : public SubNavigator {
public:
    explicit SubNavigatorCellGenerator(NodeCellGenerator& cells);

    const std::string& Path() const override { return _cells.Path; }
    std::vector<Ref<Rect>> Rects() const override;
    Rect* CurrentHover() const override;
    PageItem GetCurrentData() const override;
    void OnRight() override { _cells.Next(); }
    void OnLeft() override { _cells.Prev(); }

private:
    const UICell* Current() const;

    NodeCellGenerator& _cells;
};

// The lists of one page, in the order in which they were found.
class SubNavigators {
public:
    SubNavigator* Find(std::string_view path) const;  // null for an unknown path
    SubNavigator* First() const { return _all.empty() ? nullptr : _all.front().get(); }
    // Does nothing if there is already a list with that path.
    void Add(std::unique_ptr<SubNavigator> one);
    void Clear() { _all.clear(); }

private:
    std::vector<std::unique_ptr<SubNavigator>> _all;
};

// Which list of a page lies beside which: rows of paths. A list that fills several places is named in each.
class NavigatorLayoutSibling {
public:
    struct Place {
        int Column = 0, Row = 0;
    };

    Place DefaultIndex;  // of the list in which the cursor begins

    NavigatorLayoutSibling() = default;
    explicit NavigatorLayoutSibling(std::vector<std::vector<std::string>> rows) : _paths(std::move(rows)) {}

    // Binds the layout to a page's lists, and adds a plain list for each path that has none. Returns the
    // layout's lists, column by column.
    std::vector<SubNavigator*> Apply(SubNavigators& lists, const Object& root);
    SubNavigator* First() const { return At(DefaultIndex); }
    // Tells the layout in which list the cursor is now, however it got there.
    void Reset(const SubNavigator& active) { _index = PlaceOf(active.Path()); }
    // Returns the list into which a move out of the list at `path` leads, with the cursor at its edge. That
    // is the same list if there is none on that side.
    SubNavigator* Shift(NEWS news, std::string_view path);

private:
    const std::string* PathAt(Place place) const;  // null outside the layout, and for an empty place
    SubNavigator* At(Place place) const;
    Place PlaceOf(std::string_view path) const;  // the first place with that path

    std::vector<std::vector<std::string>> _paths;
    Place _index;
    const SubNavigators* _lists = nullptr;
};

// Reports to a page which data is under the cursor, and shows the object that marks the active list.
class NavigatorHover {
public:
    // `toToggle`: path below the canvas of an object that is shown while the cursor is in the list, or in a
    // list below that object. Throws if the list was already added.
    template <class T>
    void Add(std::string list, std::function<void(T*)> callback, std::string toToggle = {}) {
        Add(std::move(list), std::move(toToggle),
            [callback = std::move(callback)](const PageItem& item) { callback(item.As<T>()); });
    }
    void Add(std::string list, std::string toToggle, std::function<void(const PageItem&)> callback = {});

    void Initalize(const Object& canvasRoot);
    void Hover(const PageItem& hovered, std::string_view list);

private:
    struct Entry {
        std::string TogglePath;
        std::function<void(const PageItem&)> Callback;
        Ref<Object> Toggle;
    };
    std::map<std::string, Entry, std::less<>> _entries;
};

}  // namespace pellorin
