#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <ranges>
#include <string>
#include <typeinfo>
#include <vector>

#include "framework/names.h"
#include "host/ui/graphics.h"
#include "ui/framework/pager.h"

// The description of a page is a tree. It says which texts, images and switches in the scene show which
// value, and which cells show which list. Each cell is connected to its objects once. Then each refresh
// passes the current data through the tree.
namespace pellorin {

// A pointer to the data that a page or a cell shows. The data can have any class, and the PageItem doesn't
// own it. Null for cells after the end of a list.
class PageItem {
public:
    PageItem() = default;
    template <class T>
    PageItem(T* record) : _record(record), _class(record ? &typeid(std::remove_const_t<T>) : nullptr) {}

    // Returns null if the data has another class.
    template <class T>
    T* As() const {
        bool isOne = _class && *_class == typeid(std::remove_const_t<T>);
        return isOne ? static_cast<T*>(const_cast<void*>(_record)) : nullptr;
    }
    explicit operator bool() const { return _record; }
    bool operator==(const PageItem& other) const { return _record == other._record; }

private:
    const void* _record = nullptr;
    const std::type_info* _class = nullptr;
};

// The part of a UINode that doesn't depend on its template parameters. It describes how its cells show their
// data.
class UINodeData {
public:
    using Refresher = std::function<void(const PageItem&)>;

    struct Value {
        std::string Path;  // path of the object, relative to the cell
        std::function<Refresher(Object&)> Bind;
    };
    struct List {
        std::string Path;  // path of the parent object of the cells
        std::shared_ptr<const UINodeData> Node;
        std::optional<Pager2> Pager;
    };

    std::vector<List> Lists;
    std::vector<Value> Values;
    // Returns whether the cell is visible; if empty, the cell is always visible.
    std::function<bool(const PageItem&)> RootActive;

    // Fills `items` with the list that belongs to `above`, which is the data one level higher in the tree.
    // Returns false if there is no list.
    bool GetData(const PageItem& above, std::vector<PageItem>& items) const {
        items.clear();
        return _list && _list(above, items);
    }
    // For a node that shows a single item. Returns this item.
    PageItem GetSingleData(const PageItem& above = {}) const { return _single ? _single(above) : above; }

protected:
    std::function<bool(const PageItem&, std::vector<PageItem>&)> _list;
    std::function<PageItem(const PageItem&)> _single;
};

// How a value is shown, for types that can be shown in several ways.
enum class Shown {
    Usual,
    Localizing,  // for a text that is already translated: in the font and size for the player's language
    GameObject,  // for a bool: activates or deactivates the whole object, not only what is drawn on it
};

namespace detail {
UINodeData::Refresher BindText(Object& object, bool localizing, std::function<std::string(const PageItem&)>);
UINodeData::Refresher BindImage(Object& object, std::function<const Picture*(const PageItem&)>);
UINodeData::Refresher BindColor(Object& object, std::function<Color(const PageItem&)>);
UINodeData::Refresher BindSwitch(Object& object, bool wholeObject, std::function<bool(const PageItem&)>);
}  // namespace detail

// Describes cells that each show a T. `Above` is the class of the data one level higher in the tree; it can
// be void if the cells don't need that data. If a cell has no data, the getters are called with null.
template <class Above, class T>
class UINode : public UINodeData {
public:
    static constexpr std::string_view Root = "[Root]";  // path that stands for the cell itself

    // `selector` returns one of these: a T*, a range of T that exists until after the page's next refresh, or
    // a pointer to such a range.
    template <class Selector>
    explicit UINode(Selector selector) {
        auto select = [selector](const PageItem& above) -> decltype(auto) {
            if constexpr (std::is_void_v<Above>) {
                return selector();
            } else {
                return selector(above.As<Above>());
            }
        };
        using Result = std::remove_cvref_t<decltype(select(PageItem()))>;
        if constexpr (std::is_convertible_v<Result, const T*>) {
            _single = [select](const PageItem& above) { return PageItem(const_cast<T*>(select(above))); };
        } else {
            _list = [select](const PageItem& above, std::vector<PageItem>& items) {
                auto addAll = [&items](auto&& records) {
                    for (auto&& record : records) {
                        if constexpr (std::is_convertible_v<decltype(record), const T*>) {
                            items.emplace_back(const_cast<T*>(record));
                        } else {
                            items.emplace_back(&record);
                        }
                    }
                    return true;
                };
                if constexpr (std::is_pointer_v<Result>) {
                    Result records = select(above);
                    return records && addAll(*records);
                } else {
                    return addAll(select(above));
                }
            };
        }
    }

    // Shows a text, an image, a colour or a switch. This depends on the type that `getter` returns.
    template <class Getter>
    UINode& Add(std::string path, Getter getter, Shown shown = Shown::Usual) {
        using Value = std::remove_cvref_t<std::invoke_result_t<Getter, T*>>;
        auto get = [getter](const PageItem& item) { return getter(item.As<T>()); };
        if constexpr (std::is_same_v<Value, bool>) {
            if (path == Root) {
                RootActive = get;
                return *this;
            }
        }
        Values.push_back({std::move(path), [=](Object& object) {
                              if constexpr (std::is_same_v<Value, bool>) {
                                  return detail::BindSwitch(object, shown == Shown::GameObject, get);
                              } else if constexpr (std::is_same_v<Value, Color>) {
                                  return detail::BindColor(object, get);
                              } else if constexpr (std::is_convertible_v<Value, const Picture*>) {
                                  return detail::BindImage(object, get);
                              } else {
                                  return detail::BindText(object, shown == Shown::Localizing, get);
                              }
                          }});
        return *this;
    }

    template <class Item>
    UINode& Add(std::string path, std::shared_ptr<UINode<T, Item>> cells, std::optional<Pager2> pager = {}) {
        Lists.push_back({std::move(path), std::move(cells), std::move(pager)});
        return *this;
    }
    template <class Item>
    UINode& Add(std::string path, std::shared_ptr<UINode<void, Item>> cells,
                std::optional<Pager2> pager = {}) {
        Lists.push_back({std::move(path), std::move(cells), std::move(pager)});
        return *this;
    }
};

class NodeCellGenerator;

// One object on a page that is described by a node. It is connected to the child objects that the node
// mentions. Child objects that are missing are logged and ignored.
class UICell {
public:
    Ref<Rect> RectTransform;
    PageItem Data;  // the data that this cell shows
    // One for each list in the cell, in the same order as in the node.
    std::vector<std::unique_ptr<NodeCellGenerator>> Generators;

    UICell(Rect& rect, const UINodeData& node);
    ~UICell();
    void Refresh(const PageItem& data);

private:
    const UINodeData& _node;
    std::vector<UINodeData::Refresher> _values;
};

// The cells of one list. The number of cells is the number of children that the list's object had; all cells
// are copies of the first child. If the list is longer, it has several pages.
class NodeCellGenerator {
public:
    const std::string Path;
    Ref<Object> Parent;
    std::vector<std::unique_ptr<UICell>> Cells;
    std::vector<PageItem> Datas;  // the whole list; updated by each refresh
    PageItem DefaultData;         // shown in cells after the end of the list
    int CurrentPage = 0;
    int MaxPage = 1;  // number of pages
    // If set, returns the number of pages. Otherwise the number depends on the length of the list.
    std::function<int(const NodeCellGenerator&)> CustomeMaxPage;

    NodeCellGenerator(const UINodeData::List& list, const Object& root);

    // These functions turn the page. The visible page number changes in the next refresh. If the list has no
    // pager, they do nothing.
    void Next();
    void Prev();
    void Refresh(const PageItem& data);
    UICell* GetCell(const PageItem& selected) const;  // returns the cell that shows this data, or null
    PageItem At(int cell) const;                      // returns the data of a cell on the current page

private:
    std::shared_ptr<const UINodeData> _node;
    std::optional<Pager2> _pager;
};

}  // namespace pellorin
