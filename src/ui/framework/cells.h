#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "host/animation/animator.h"
#include "host/ui/graphics.h"
#include "host/ui/pointer.h"
#include "localization/text_localizer.h"

// Simple cells for the older lists, and the panel that tells the player what he has received.
namespace redev {

class ICellsManager {
public:
    virtual ~ICellsManager() = default;
    virtual void CellDown(int index) = 0;
    virtual void CellHover(int index) = 0;
};

class Cell : public Component, public PointerPressListener, public PointerHoverListener {
public:
    int Index = 0;
    ICellsManager* Manager = nullptr;
    std::vector<Ref<Text>> Texts;
    std::vector<Ref<Image>> Images;

    void Fields(FieldList& fields) override { fields.Add("Texts", Texts).Add("Images", Images); }
    void OnEnable() override { ShowMovedParts(true); }
    void OnDisable() override { ShowMovedParts(false); }
    void OnPointerDown(const PointerEvent&) override;
    void OnPointerEnter(const PointerEvent&) override;

private:
    friend class Cells;
    // Returns the images and texts of the cell, even if Optimize has moved them out of it.
    std::vector<Ref<Object>> Parts() const;
    void ShowMovedParts(bool shown) const;

    std::vector<Ref<Object>> _moved;  // the images and texts that Optimize has moved out of the cell
};

class Cells : public Component {
public:
    std::vector<Ref<Cell>> All;
    Ref<Cell> CellPrefab;  // template of the cells; null: the first cell is the template
    std::vector<Ref<Object>> Groups;

    void Fields(FieldList& fields) override;
    void Init(ICellsManager& manager);  // calls `manager` when the pointer enters or presses a cell
    // Changes the order of the objects: first all cells, then all images and texts of each kind, so that
    // equal ones can be drawn together. The positions on the screen stay the same.
    void Optimize();
    // Sets `list` to the components of type `T` on the cells.
    template <class T>
    void GetCells(std::vector<Ref<T>>& list) const {
        list.clear();
        for (const Ref<Cell>& cell : All) {
            if (T* found = cell->Owner().Get<T>()) {
                list.emplace_back(*found);
            }
        }
    }

private:
    Object& AddGroup(const Object& like, bool interactable);
};

// Speeds up the drawing of cells without a `Cells` component. Their images move behind everything else in the
// cells' parent, and their texts in front of it.
struct UIGridOptimizer {
    static void Optimize(std::span<Object* const> cells);
    // Makes all objects with a Rect direct children of `root`, however deep they are below it. Objects on the
    // blacklist stay where they are.
    static void OptimizeRecursive(Object& root, std::span<const Object* const> blacklist);
};

// Shows the state of a cell with the second layer of its animator.
class CellAnimator : public Component {
public:
    Ref<host::Animator> Animator;

    void Fields(FieldList& fields) override { fields.Add("Animator", Animator); }
    void Refresh(bool highlighted, bool disabled, bool pressed);
};

// A small panel with an icon and a short text.
class ItemPop : public Component {
public:
    Ref<Text> Name, Description;
    Ref<Image> Icon;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Refresh(std::string_view itemName, std::string_view description, const Picture* icon);

private:
    std::vector<TextLocalizer> _localizers;
};

// Shows the ItemPop panel of the scene, and restarts it if it is still open. Does nothing if the scene has no
// such panel.
class ItemPopOpener : public Component {
public:
    Ref<redev::ItemPop> ItemPop;
    Ref<Object> Root;

    void Fields(FieldList& fields) override { fields.Add("ItemPop", ItemPop).Add("Root", Root); }
    // The texts must already be translated.
    static void Pop(std::string_view name, std::string_view description, const Picture* icon);
};

}  // namespace redev
