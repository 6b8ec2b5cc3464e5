/*
 * Connects the description of a page to scene objects, then passes data through these connections.
 * Building is recursive: a cell creates a generator for each list in its node, and a generator
 * creates the cells of its list. The Bind functions look up a component once and return a closure
 * that writes to it. A refresh goes the same way down: the generator reads its list and gives an
 * item to each cell, which refreshes its inner lists before its own values.
 */
#include "ui/framework/ui_node.h"

#include <algorithm>
#include <stdexcept>

#include "framework/collections.h"
#include "host/base/log.h"
#include "host/scene/object.h"
#include "localization/text_localizer.h"
#include "localization/translated_words.h"

namespace pellorin {
namespace {

void FillCells(const NodeCellGenerator& list) {
    for (int i = 0; const auto& cell : list.Cells) {
        cell->Refresh(list.At(i++));
    }
}

}  // namespace

// --- Showing values ---

UINodeData::Refresher detail::BindText(Object& object, bool localizing,
                                       std::function<std::string(const PageItem&)> get) {
    Ref<Text> label = object.Get<Text>();
    if (!label) {
        throw std::invalid_argument("no text label at '" + object.Path() + "'");
    }
    if (!localizing) {
        return [label, get = std::move(get)](const PageItem& item) { ShowTranslated(*label, get(item)); };
    }
    // The closure owns its localizer and keeps it between refreshes; `mutable` gives it non-const
    // access.
    return [localizer = TextLocalizer(*label), get = std::move(get)](const PageItem& item) mutable {
        localizer.SetText(get(item));
    };
}

UINodeData::Refresher detail::BindImage(Object& object, std::function<const Picture*(const PageItem&)> get) {
    Ref<Image> image = object.Get<Image>();
    if (!image) {
        throw std::invalid_argument("no image at '" + object.Path() + "'");
    }
    return [image, get = std::move(get)](const PageItem& item) { image->Look = get(item); };
}

UINodeData::Refresher detail::BindColor(Object& object, std::function<Color(const PageItem&)> get) {
    Graphic* image = object.Get<Image>();
    Ref<Graphic> shown = image ? image : object.Get<Text>();
    if (!shown) {
        // An empty Refresher tells the UICell constructor to skip this value.
        return {};
    }
    return [shown, get = std::move(get)](const PageItem& item) { shown->Tint = get(item); };
}

UINodeData::Refresher detail::BindSwitch(Object& object, bool wholeObject,
                                         std::function<bool(const PageItem&)> get) {
    Ref<Graphic> graphic = object.Get<Graphic>();
    // Disabling the graphic leaves the object and its children active. An object without a graphic
    // is switched as a whole, even if `wholeObject` is false.
    if (graphic && !wholeObject) {
        return [graphic, get = std::move(get)](const PageItem& item) { graphic->SetEnabled(get(item)); };
    }
    return [whole = Ref<Object>(object), get = std::move(get)](const PageItem& item) {
        whole->SetActive(get(item));
    };
}

// --- Cells ---

UICell::UICell(Rect& rect, const UINodeData& node) : RectTransform(rect), _node(node) {
    Object& root = rect.Owner();
    // Lists come before values, because a generator replaces the placed children with copies. A
    // value whose path leads into a list would otherwise be bound to an object that is about to be
    // destroyed.
    for (const UINodeData::List& list : node.Lists) {
        Generators.push_back(std::make_unique<NodeCellGenerator>(list, root));
    }
    for (const UINodeData::Value& value : node.Values) {
        Object* object = root.Find(value.Path);
        if (!object) {
            LogError("not found:" + value.Path, root.Path());
            continue;
        }
        if (UINodeData::Refresher refresher = value.Bind(*object)) {
            _values.push_back(std::move(refresher));
        }
    }
}
// Defined here because destroying Generators needs the complete NodeCellGenerator, which is only
// declared before UICell in the header.
UICell::~UICell() = default;

void UICell::Refresh(const PageItem& data) {
    Data = data;
    for (const auto& generator : Generators) {
        generator->Refresh(data);
    }
    for (const UINodeData::Refresher& refresher : _values) {
        refresher(data);
    }
    // Runs last and also for a cell without data, so RootActive must accept a null item.
    if (_node.RootActive) {
        RectTransform->Owner().SetActive(_node.RootActive(data));
    }
}

NodeCellGenerator::NodeCellGenerator(const UINodeData::List& list, const Object& root)
    : Path(list.Path), Parent(root.Find(list.Path)), _node(list.Node) {
    if (!Parent) {
        LogError("not found:" + Path, root.Path());
        return;
    }
    // A snapshot, because the copies are added to the same parent while the loop runs.
    std::vector<Object*> placed(Parent->Children().begin(), Parent->Children().end());
    for (size_t i = 0; i < placed.size(); ++i) {
        Object& cell = Copy(*placed[0], Parent.Get());
        cell.SetLocalScale({1, 1, 1});
        Cells.push_back(std::make_unique<UICell>(cell.Get<Rect>()->SetPivot({0.5f, 0.5f}), *_node));
    }
    // The examples go only after the loop, since the first is the model for each copy. They must
    // be gone before a SubNavigatorCellGenerator measures a grid, because its height counts the
    // parent's children.
    for (Object* example : placed) {
        DestroyNow(example);
    }
    if (list.Pager) {
        _pager = list.Pager;
        _pager->Initialize(root);
    }
}

// Fills the cells at once, because the cursor reads the data in the new cells before the next refresh.
void NodeCellGenerator::Next() {
    // Pages count from 0, so with MaxPage 3 the last one is 2.
    if (_pager && CurrentPage < MaxPage - 1) {
        ++CurrentPage;
        FillCells(*this);
    }
}
void NodeCellGenerator::Prev() {
    if (_pager && CurrentPage > 0) {
        --CurrentPage;
        FillCells(*this);
    }
}

// If the node has no list, Datas is empty, the cells show DefaultData and MaxPage keeps its value.
void NodeCellGenerator::Refresh(const PageItem& data) {
    const bool exists = _node->GetData(data, Datas);
    FillCells(*this);
    if (exists && !Cells.empty()) {
        // Rounds up: 25 items in 10 cells give 34 / 10 = 3 pages. The check for empty Cells
        // prevents a division by zero when the parent wasn't found.
        MaxPage = static_cast<int>((Datas.size() + Cells.size() - 1) / Cells.size());
    }
    if (CustomeMaxPage) {
        // Called after Datas is filled, so the callback can use the new list.
        MaxPage = CustomeMaxPage(*this);
    }
    if (_pager) {
        _pager->Refresh(CurrentPage + 1, MaxPage);
    }
}

PageItem NodeCellGenerator::At(int cell) const {
    // With 10 cells on page 2, cell 3 shows item 23.
    return GetOrDefault(Datas, cell + CountOf(Cells) * CurrentPage, DefaultData);
}

UICell* NodeCellGenerator::GetCell(const PageItem& selected) const {
    // Compares only record pointers, and only with the cells of the current page. A null item
    // finds the first cell without data.
    auto found = std::ranges::find(Cells, selected, &UICell::Data);
    return found == Cells.end() ? nullptr : found->get();
}

}  // namespace pellorin
