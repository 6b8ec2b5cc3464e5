#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "ui/framework/ui_node.h"

// A status page shows several lists at the same time, and the cursor is in one of them. Each list has a
// SubNavigator, which stores the size of its grid and the last position of the cursor in it. A
// NavigatorLayoutSibling says which lists are side by side. The name of a list is the path of its object,
// relative to the pages' canvas.
namespace pellorin {

// The direction in which the cursor moves.
enum class NEWS { North, East, West, South };

class SubNavigator {
public:
    int Width = 10, Height = 10;
    int Index = 0;  // index of the cell under the cursor, counted row by row

    virtual ~SubNavigator() = default;
    virtual const std::string& Path() const = 0;
    virtual std::vector<Ref<Rect>> Rects() const = 0;  // returns the rectangles of all cells
    virtual Rect* CurrentHover() const = 0;  // returns the rectangle of the cell under the cursor, or null
    virtual PageItem GetCurrentData() const = 0;  // returns the data in the cell under the cursor
    // Called when the cursor leaves the list on the right or left side.
    virtual void OnRight() {}
    virtual void OnLeft() {}

    // Call this when the cursor enters the list after a move in the direction `news`. The cursor goes to the
    // nearest edge, and stays in the same row or column.
    void TransitFrom(NEWS news);

protected:
    void SetSizeByLayoutGroup(int cells, const Object& parent);
};

// A list whose cells are the children of an object, such as a row of buttons. The cells have no data, so
// GetCurrentData returns the list itself. Callbacks then read its `Index`.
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

// The cells of a list on a page. Hidden cells are ignored. If the cursor moves beyond the left or right edge,
// the list turns to another page.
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

// All lists on a page, in the order in which they were found.
class SubNavigators {
public:
    SubNavigator* Find(std::string_view path) const;  // returns null if the path is unknown
    SubNavigator* First() const { return _all.empty() ? nullptr : _all.front().get(); }
    // Does nothing if a list with this path already exists.
    void Add(std::unique_ptr<SubNavigator> one);
    void Clear() { _all.clear(); }

private:
    std::vector<std::unique_ptr<SubNavigator>> _all;
};

// A table of paths that says which lists of a page are side by side. If a list is as high as several rows,
// each of these rows contains its path.
class NavigatorLayoutSibling {
public:
    struct Place {
        int Column = 0, Row = 0;
    };

    Place DefaultIndex;  // place of the list in which the cursor begins

    NavigatorLayoutSibling() = default;
    explicit NavigatorLayoutSibling(std::vector<std::vector<std::string>> rows) : _paths(std::move(rows)) {}

    // Connects the layout to the lists of a page. If there is no list for a path, adds a SubNavigatorPlain.
    // Returns the lists in the layout, column by column.
    std::vector<SubNavigator*> Apply(SubNavigators& lists, const Object& root);
    SubNavigator* First() const { return At(DefaultIndex); }
    // Remembers in which list the cursor is. Call this after each move that `Shift` hasn't made.
    void Reset(const SubNavigator& active) { _index = PlaceOf(active.Path()); }
    // Returns the list that is beside the list at `path` in this direction, with the cursor at its edge. If
    // there is none, returns the same list.
    SubNavigator* Shift(NEWS news, std::string_view path);

private:
    const std::string* PathAt(Place place) const;  // null if the place is empty or outside of the layout
    SubNavigator* At(Place place) const;
    Place PlaceOf(std::string_view path) const;  // returns the first place with this path

    std::vector<std::vector<std::string>> _paths;
    Place _index;
    const SubNavigators* _lists = nullptr;
};

// Tells a page which data is under the cursor, and shows the object that marks the active list.
class NavigatorHover {
public:
    // `toToggle`: path of an object, relative to the canvas. It is visible while the cursor is in this list,
    // or in a list that is a child of the object. Throws if the list was already added.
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
