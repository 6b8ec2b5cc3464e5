#include "ui/framework/cells.h"

#include "framework/hierarchy.h"
#include "localization/translated_words.h"

namespace redev {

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
    redev::Refresh(_localizers);  // for the font and its size
    ShowTranslated(*Name, itemName);
    ShowTranslated(*Description, description);
    Icon->Look = icon;
}

void ItemPopOpener::Pop(std::string_view name, std::string_view description, const Picture* icon) {
    if (Ref<ItemPopOpener>& opener = FindOnce<ItemPopOpener>()) {
        opener->ItemPop->Refresh(name, description, icon);
        opener->Root->SetActive(false);
        opener->Root->SetActive(true);
    }
}

}  // namespace redev
