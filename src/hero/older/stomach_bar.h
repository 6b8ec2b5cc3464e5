#pragma once

#include <unordered_map>

#include "host/ui/graphics.h"
#include "host/ui/pointer.h"
#include "wildlife/digestion.h"

// Shows the older hero's stomach as a strip. The width of each food shows how much space it needs. Below it
// is a bar that gets shorter while the hero digests the food.
namespace redev::quastel {

class StomachBar;

class Food : public Component, public PointerHoverListener {
public:
    int Index = 0;
    Ref<host::Rect> Rect;
    std::vector<Ref<Image>> Icons;
    Ref<host::Rect> Slider;  // shows how long it takes until the food is digested
    Ref<StomachBar> _Container;

    void Fields(FieldList& fields) override;
    void Refresh(float width) { Slider->SetSize({width, Slider->Size().y}); }
    void OnPointerEnter(const PointerEvent&) override;
};

class StomachBar : public Component {
public:
    std::vector<Ref<Food>> _foods;
    int UnitSize = 28;  // width in points of one unit of space in the stomach
    Ref<host::Rect> _rectTransform;
    Ref<Text> _name, _description;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Refresh();  // shows what is in the stomach now; called in each frame
    void UpdateCell(int index, const FoodInStomach* data, Food& cell);
    void Hover(const Food& cell);

private:
    std::unordered_map<const Food*, std::shared_ptr<FoodData>> _foodDic;
};

}  // namespace redev::quastel
