/*
 * Matches a fixed row of cells with the foods in the stomach by index and describes the food under
 * the pointer. Each refresh sizes the strip, then fills or hides the cells and notes in _foodDic
 * what they show. A cell that the pointer enters passes itself to the bar, which looks up its food
 * there.
 */
#include "hero/older/stomach_bar.h"

#include "framework/game_side.h"

namespace redev::quastel {
namespace {

void SetWidth(host::Rect& rect, float width) {
    rect.SetSize({width, rect.Size().y});
}

}  // namespace

void Food::Fields(FieldList& fields) {
    fields.Add("Index", Index).Add("Rect", Rect).Add("Icons", Icons).Add("Slider", Slider);
    fields.Add("_Container", _Container);
}

void Food::OnPointerEnter(const PointerEvent&) {
    _Container->Hover(*this);
}

void StomachBar::Fields(FieldList& fields) {
    fields.Add("_foods", _foods).Add("UnitSize", UnitSize).Add("_rectTransform", _rectTransform);
    fields.Add("_name", _name).Add("_description", _description);
}

void StomachBar::Start() {
    _name->Words.clear();
    _description->Words.clear();
}

void StomachBar::Refresh() {
    const Stomach* stomach = IHero::Instance ? IHero::Instance->Stomach() : nullptr;
    if (!stomach) {
        return;
    }
    SetWidth(*_rectTransform, static_cast<float>(UnitSize * stomach->SpaceCapacity));
    for (int i = 0; i < static_cast<int>(_foods.size()); ++i) {
        UpdateCell(i, i < stomach->Count() ? &(*stomach)[i] : nullptr, *_foods[static_cast<size_t>(i)]);
    }
}

void StomachBar::UpdateCell(int index, const FoodInStomach* data, Food& cell) {
    cell.Index = index;
    cell.Owner().SetActive(data != nullptr);
    // An empty cell gets a null entry, so that Hover can't describe a food that has left it.
    _foodDic[&cell] = data ? data->Data : nullptr;
    if (!data) {
        return;
    }
    const float width = static_cast<float>(data->Space * UnitSize);
    SetWidth(*cell.Rect, width);
    for (const Ref<Image>& icon : cell.Icons) {
        icon->Look = data->Data->Sprite;
    }
    // With UnitSize 28, a food of Space 2 is 56 points wide; when Time is half of
    // DurationInStomach, its bar has 28.
    cell.Refresh((1 - data->Time / data->DurationInStomach) * width);
}

void StomachBar::Hover(const Food& cell) {
    if (const std::shared_ptr<FoodData>& food = _foodDic[&cell]) {
        _description->Words = food->DescriptionInStomach;
    }
}

}  // namespace redev::quastel
