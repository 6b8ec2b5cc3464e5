#pragma once

#include "host/animation/animator.h"
#include "host/ui/graphics.h"
#include "host/ui/pointer.h"
#include "localization/text_localizer.h"

// Plain cells of the older lists, and the panel that tells what the player has got.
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

    void OnPointerDown(const PointerEvent&) override;
    void OnPointerEnter(const PointerEvent&) override;
};

class Cells : public Component {
public:
    std::vector<Ref<Cell>> All;

    void Fields(FieldList& fields) override { fields.Add("All", All); }
    void Init(ICellsManager& manager);  // who hears of the pointer from now on
    // The T of each cell that has one.
    template <class T>
    void GetCells(std::vector<Ref<T>>& list) const {
        list.clear();
        for (const Ref<Cell>& cell : All) {
            if (T* found = cell->Owner().Get<T>()) {
                list.emplace_back(*found);
            }
        }
    }
};

// How a cell looks. The second layer of its animator shows it.
class CellAnimator : public Component {
public:
    Ref<host::Animator> Animator;

    void Fields(FieldList& fields) override { fields.Add("Animator", Animator); }
    void Refresh(bool highlighted, bool disabled, bool pressed);
};

// A small panel with an icon and a few words.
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

// Shows the scene's panel anew, also while it is still there. A scene may have none.
class ItemPopOpener : public Component {
public:
    Ref<redev::ItemPop> ItemPop;
    Ref<Object> Root;

    void Fields(FieldList& fields) override { fields.Add("ItemPop", ItemPop).Add("Root", Root); }
    // The texts are translated already.
    static void Pop(std::string_view name, std::string_view description, const Picture* icon);
};

}  // namespace redev
