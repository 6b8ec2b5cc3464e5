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

// The way of a move.
enum class NEWS { North, East, West, South };

class SubNavigator {
public:
    int Width = 10, Height = 10;
    int Index = 0;  // of the cell under the cursor, row by row

    virtual ~SubNavigator() = default;
    virtual const std::string& Path() const = 0;
    virtual std::vector<Ref<Rect>> Rects() const = 0;  // all cells
    virtual Rect* CurrentHover() const = 0;            // the cell under the cursor; none if there is none
    virtual PageItem GetCurrentData() const = 0;       // the record of that cell
    // A move leaves the list on that side.
    virtual void OnRight() {}
    virtual void OnLeft() {}

    // The cursor comes in by a move that way: onto the near edge, where it was last along it.
    void TransitFrom(NEWS news);

protected:
    void SetSizeByLayoutGroup(int cells, const Object& parent);
};

// The children of an object, such as a row of buttons. It is its own data: handlers ask for the Index.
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

// The cells of a page's list. Only those that are shown count, and its edges turn the pages.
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
    SubNavigator* Find(std::string_view path) const;  // none for an unknown path
    SubNavigator* First() const { return _all.empty() ? nullptr : _all.front().get(); }
    // The one of that path stays if there is one already.
    void Add(std::unique_ptr<SubNavigator> one);
    void Clear() { _all.clear(); }

private:
    std::vector<std::unique_ptr<SubNavigator>> _all;
};

// Which list of a page lies beside which: rows of paths. One that fills several places is named in each.
class NavigatorLayoutSibling {
public:
    struct Place {
        int Column = 0, Row = 0;
    };

    Place DefaultIndex;  // of the list in which the cursor begins

    NavigatorLayoutSibling() = default;
    explicit NavigatorLayoutSibling(std::vector<std::vector<std::string>> rows) : _paths(std::move(rows)) {}

    // Binds it to a page's lists, and makes plain ones of the paths that have none. Answers them, column by
    // column.
    std::vector<SubNavigator*> Apply(SubNavigators& lists, const Object& root);
    SubNavigator* First() const { return At(DefaultIndex); }
    // The cursor is in that list now, however it came there.
    void Reset(const SubNavigator& active) { _index = PlaceOf(active.Path()); }
    // The list that a move out of the list at `path` leads into; the same one where there is none. It has
    // taken the cursor at its edge.
    SubNavigator* Shift(NEWS news, std::string_view path);

private:
    const std::string* PathAt(Place place) const;  // none outside, and for an empty place
    SubNavigator* At(Place place) const;
    Place PlaceOf(std::string_view path) const;  // the first one

    std::vector<std::vector<std::string>> _paths;
    Place _index;
    const SubNavigators* _lists = nullptr;
};

// Tells a page over which record the cursor is, and shows the marks of that list.
class NavigatorHover {
public:
    // `toToggle`: below the canvas, an object that is shown while the cursor is in the list, or in one below
    // that object. Throws for a list that has been added.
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
