#pragma once

#include <unordered_map>

#include "host/ui/graphics.h"
#include "host/ui/pointer.h"
#include "wildlife/digestion.h"

// Shows the older hero's stomach as a strip. The width of each food shows how much space it takes, and a bar
// below it shrinks while the food is digested.
namespace redev::quastel {

class StomachBar;

class Food : public Component, public PointerHoverListener {
public:
    int Index = 0;
    Ref<host::Rect> Rect;
    std::vector<Ref<Image>> Icons;
    Ref<host::Rect> Slider;  // shows the time until the food is digested
    Ref<StomachBar> _Container;

    void Fields(FieldList& fields) override;
    void Refresh(float width) { Slider->SetSize({width, Slider->Size().y}); }
    void OnPointerEnter(const PointerEvent&) override;
};

class StomachBar : public Component {
public:
    std::vector<Ref<Food>> _foods;
    int UnitSize = 28;  // width of one unit of stomach space, in screen points
    Ref<host::Rect> _rectTransform;
    Ref<Text> _name, _description;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Refresh();  // called by the display that shows the bar
    void UpdateCell(int index, const FoodInStomach* data, Food& cell);
    void Hover(const Food& cell);

private:
    std::unordered_map<const Food*, std::shared_ptr<FoodData>> _foodDic;
};

}  // namespace redev::quastel
