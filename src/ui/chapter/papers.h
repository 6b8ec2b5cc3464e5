#pragma once

#include <vector>

#include "framework/names.h"
#include "host/ui/canvas.h"

namespace pellorin {

// Kinds of panels, bars, bubbles and icons that are drawn over the stage, and may hide a character or each
// other. `kRules` in papers.cpp has a row for each kind: what makes it fade, and to which opacity.
enum class Paper {
    Card,  // a panel of the display: a bar, a message, a button
    HealthCard,
    Notice,  // the notice of a new ingredient
    Advice,
    StageName,
    Marks,  // icons at the screen's edge for things that are out of sight
    Prompt,
    Arrow,  // an arrow over the thing that the prompt is about
    Bubble,
    BubbleWords,
    SmallBar,  // the health bar above a character
    DishSigns,
    Slip,  // a label at an object that the hero has already used up
    Loss,  // the number of the damage that the hero has just taken
};

// Returns the opacity that a panel may have now; at 0 it has to wait or to disappear. Every panel calls this
// in each frame, with its area in the world. The area is stored, so that other panels can fade when they
// overlap it.
float MayShow(Paper paper, const Area& place = {});
Area PlaceOf(const Rect& paper);  // area in the world, even for a panel that is fixed to the screen

// Fades a panel when it has to make way for something. Calls `MayShow` for all areas of the panel.
class GivesWay : public Component {
public:
    Paper Is = Paper::Card;
    std::vector<Ref<Rect>> Places;
    std::vector<Ref<CanvasGroup>> Layers;

    void LateUpdate(float dt) override;

private:
    float _shown = 1;  // opacity of the panel
};
// Adds a `GivesWay` to the panel, which fades it with everything on it. If `places` is empty, the area of the
// panel's own rectangle is used.
void LetGiveWay(Object& paper, Paper is, std::vector<Ref<Rect>> places = {});

}  // namespace pellorin
