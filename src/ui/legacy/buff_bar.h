#pragma once

#include <vector>

#include "host/animation/animator.h"
#include "progress/name_records.h"
#include "ui/legacy/buff_list.h"

// For pages of the older generation: shows the dishes in the hero's stomach in seven slots.
namespace redev::quastel::UI {

class BuffUIManager;

// A slot of the stomach. While the pointer is over the slot, the name and description of its dish are shown.
class BuffCell : public Component, public PointerHoverListener {
public:
    Ref<BuffUIManager> _manager;
    Ref<Image> _icon;
    Ref<Object> _deletingHint;
    Ref<FxManager> _infoPop;        // shows the texts _name and _description
    Ref<Text> _name, _description;  // all slots share these texts

    void Fields(FieldList& fields) override;
    void Start() override { _infoPop->Stop(); }
    void OnDisable() override;
    void Refresh(const Buff& buff);
    void RemoveThisBuff();  // the hero spits out this dish
    void OnPointerEnter(const PointerEvent&) override;
    void OnPointerExit(const PointerEvent&) override { _infoPop->Stop(); }

private:
    std::shared_ptr<BuffData> _buff;
};

// The seven slots of the hero's stomach, in a row. They are refreshed every two seconds.
class BuffUIManager : public Component {
public:
    static constexpr std::string_view Empty = "Stomach_Empty", Eat = "Stomach_Eat", Vomit = "Stomach_Vomit";

    std::vector<Ref<BuffCell>> _cells;
    Ref<Animator> _Animator;  // the hero's face; has an animator state for each of the names above
    float Counter = 0;        // seconds until the next update; other code can delay it

    void Fields(FieldList& fields) override;
    void Update(float dt) override;
    void Refresh();
    int GetCellIndex(const BuffCell& cell) const;
};

}  // namespace redev::quastel::UI

// --- A separate page on which the hero spits dishes out ---
namespace redev::quastel::BuffBook {

// The seven slots of the hero's stomach, as simple images.
class BuffesInStomach : public Component {
public:
    std::vector<Ref<Image>> Cells;  // one for each slot

    void Fields(FieldList& fields) override { fields.Add("Cells", Cells); }
    void Refresh();
};

// Shows all dishes that the hero has cooked, and marks those in his stomach.
class AllCuisines : public Component {
public:
    struct CuisinesCell {
        Ref<Image> Icon;
        Ref<FxManager> Equipted;
    };
    std::vector<CuisinesCell> Cells;
    Ref<redev::Pager> Pager;

    void Fields(FieldList& fields) override { fields.Add("Pager", Pager); }
    void Refresh();
};

// The player moves over the slots with keys. When the player confirms, the hero spits out the chosen dish.
class BuffRemoverNavigator : public UINavigation2DNavigationHorizontal {
public:
    Ref<BuffBook::BuffesInStomach> BuffesInStomach;
    Ref<BuffBook::AllCuisines> AllCuisines;

    void Fields(FieldList& fields) override;
    int Width() const override { return 1; }
    int Max() const override { return BuffesList::kSlots - 1; }
    void Refresh() override;
    void Use() override;
    void Debug_Delete() override { Use(); }
};

}  // namespace redev::quastel::BuffBook
