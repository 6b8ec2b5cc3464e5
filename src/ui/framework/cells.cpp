/*
 * Regroups the drawn parts of cells by kind, so that similar graphics become neighbours in the
 * hierarchy, and forwards pointer events from cells to their manager. `Cells::Optimize` keeps a
 * list of the parts it took from each cell, which `Cell` later needs to find or hide them.
 * `UIGridOptimizer` does a similar job without such a record. The rest sets the states of an
 * animated cell and fills and opens a pop-up for an item.
 */
#include "ui/framework/cells.h"

#include <algorithm>
#include <utility>

#include "framework/hierarchy.h"
#include "localization/translated_words.h"

namespace redev {

namespace {

// Looks at direct children only; graphics deeper down move along with them.
std::vector<Ref<Object>> DrawnChildren(const Object& object) {
    std::vector<Ref<Object>> drawn;
    for (Object* child : object.Children()) {
        if (child->Get<Image>() || child->Get<Text>()) {
            drawn.emplace_back(child);
        }
    }
    return drawn;
}

}  // namespace

// Once the parts have moved, they are no longer children of the cell, so the stored list has to
// answer. This lets `Optimize` run again.
std::vector<Ref<Object>> Cell::Parts() const {
    return _moved.empty() ? DrawnChildren(Owner()) : _moved;
}

// Moved parts don't disappear when their cell is switched off, so they are switched here.
void Cell::ShowMovedParts(bool shown) const {
    for (const Ref<Object>& part : _moved) {
        if (part) {
            part->SetActive(shown);
        }
    }
}

void Cell::OnPointerDown(const PointerEvent&) {
    if (Manager) {
        Manager->CellDown(Index);
    }
}
void Cell::OnPointerEnter(const PointerEvent&) {
    if (Manager) {
        Manager->CellHover(Index);
    }
}

void Cells::Init(ICellsManager& manager) {
    for (int index = 0; const Ref<Cell>& cell : All) {
        cell->Index = index++;
        cell->Manager = &manager;
    }
}

void Cells::Fields(FieldList& fields) {
    fields.Add("All", All).Add("CellPrefab", CellPrefab).Add("Groups", Groups);
    fields.Method("Optimize", &Cells::Optimize);
}

Object& Cells::AddGroup(const Object& like, bool interactable) {
    Object& group = CreateRect("BatchOptimize:" + like.Name(), &Owner()).Owner();
    if (!interactable) {
        auto& passive = group.Add<CanvasGroup>();
        // Groups of images and texts must let the pointer through, or they could cover the cells
        // that react to it.
        passive.BlocksPointer = passive.Interactable = false;
    }
    Groups.emplace_back(group);
    return group;
}

// Group 0 holds the cells, and group i + 1 holds part i of each cell. A background and a label
// thus give three groups: cells, backgrounds, labels. A cell with more parts than the form makes
// `at` throw, as does an empty `All` without a prefab.
void Cells::Optimize() {
    const std::vector<Ref<Object>> before = std::exchange(Groups, {});
    const Cell& form = CellPrefab ? *CellPrefab : *All.at(0);
    AddGroup(form.Owner(), true);
    for (const Ref<Object>& kind : form.Parts()) {
        AddGroup(*kind, false);
    }
    for (const Ref<Cell>& cell : All) {
        cell->_moved = cell->Parts();
        cell->Owner().SetParent(Groups[0].Get());
        for (size_t i = 0; const Ref<Object>& part : cell->_moved) {
            part->SetParent(Groups.at(++i).Get());
        }
    }
    // The old groups go last, because until the loop above has run they still contain the cells
    // and parts.
    for (const Ref<Object>& group : before) {
        Destroy(group.Get());
    }
}

void UIGridOptimizer::Optimize(std::span<Object* const> cells) {
    Object* target = cells.empty() ? nullptr : cells[0]->Parent();
    for (const Object* cell : cells) {
        for (const Ref<Object>& part : DrawnChildren(*cell)) {
            part->SetParent(target);
            if (!part->Get<Text>()) {
                // Images go to the front of the order, behind the texts, which stay where
                // `SetParent` puts them.
                part->SetSiblingIndex(0);
            }
        }
    }
}

void UIGridOptimizer::OptimizeRecursive(Object& root, std::span<const Object* const> blacklist) {
    // Iterates over a copy, because the loop adds children to `root`.
    for (Object* child : std::vector<Object*>(root.Children().begin(), root.Children().end())) {
        const size_t place = child->SiblingIndex();
        std::vector<Rect*> below;
        child->CollectBelow(below, true);
        for (Rect* part : below) {
            Object& object = part->Owner();
            // Only the listed object itself stays; objects below it are still moved.
            if (std::ranges::find(blacklist, &object) != blacklist.end()) {
                continue;
            }
            object.SetParent(&root);
            const Vec2 size = part->Size(), at = object.LocalPosition().XY();
            part->SetAnchor({0.5f, 0.5f}).SetSize(size);
            object.SetLocalPosition(Vec3{at.x, at.y, 0});
            if (object.Get<Text>()) {
                object.SetSiblingIndex(root.Children().size());
            } else if (object.Get<Image>()) {
                // Images take the former place of their branch, so that branches keep their order
                // in depth, while texts go to the end.
                object.SetSiblingIndex(place);
            }
        }
    }
}

void CellAnimator::Refresh(bool highlighted, bool disabled, bool pressed) {
    Animator->SetLayerWeight(1, 1);
    Animator->SetBool("Highlighted", highlighted);
    Animator->SetBool("Disabled", disabled);
    if (pressed) {
        Animator->SetTrigger("Pressed");
    }
}

void ItemPop::Fields(FieldList& fields) {
    fields.Add("Name", Name).Add("Description", Description).Add("Icon", Icon);
}

void ItemPop::Start() {
    _localizers.emplace_back(*Name);
    _localizers.emplace_back(*Description);
}

void ItemPop::Refresh(std::string_view itemName, std::string_view description, const Picture* icon) {
    redev::Refresh(_localizers);  // sets the font and its size for the player's language
    ShowTranslated(*Name, itemName);
    ShowTranslated(*Description, description);
    Icon->Look = icon;
}

void ItemPopOpener::Pop(std::string_view name, std::string_view description, const Picture* icon) {
    if (Ref<ItemPopOpener>& opener = FindOnce<ItemPopOpener>()) {
        opener->ItemPop->Refresh(name, description, icon);
        // Switching off first makes the pop-up start anew even if it is still open from the
        // previous item.
        opener->Root->SetActive(false);
        opener->Root->SetActive(true);
    }
}

}  // namespace redev
