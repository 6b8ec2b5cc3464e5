#pragma once

#include <vector>

#include "framework/names.h"
#include "host/ui/canvas.h"

namespace pellorin {

// Kinds of panels, bars, speech bubbles and icons in front of the stage. They may hide a character or each
// other. `kRules` in papers.cpp tells for each kind when it fades, and to which opacity.
enum class Paper {
    Card,  // a part of the display: a bar, a message, a button
    HealthCard,
    Notice,  // the notice about a new ingredient
    Advice,
    StageName,
    Marks,  // icons at the edge of the screen for things that are out of sight
    Prompt,
    Arrow,  // an arrow above the object that the prompt is about
    Bubble,
    BubbleWords,
    SmallBar,  // the health bar above a character
    DishSigns,
    Slip,  // a label at an object that the hero has already used up
    Loss,  // the number of the damage that the hero has just taken
};

// Returns the opacity that a panel may have now; 0: it must wait or disappear. Each panel calls this in each
// frame with its area in the world. The area is stored, so that other panels can fade if they overlap.
float AllowedOpacity(Paper paper, const Area& place = {});
// returns the panel's area in the world, even if the panel is fixed to the screen
Area PlaceOf(const Rect& paper);

// Fades a panel when something more important is behind it. Calls `AllowedOpacity` for all areas of the
// panel.
class GivesWay : public Component {
public:
    Paper Is = Paper::Card;
    std::vector<Ref<Rect>> Places;
    std::vector<Ref<CanvasGroup>> Layers;

    void LateUpdate(float dt) override;

private:
    float _shown = 1;  // present opacity of the panel
};
// Adds a `GivesWay` to a panel. Then the panel fades with all its children when something more important is
// behind it. If `places` is empty, the area of the panel's own Rect is used.
void FadeOverOthers(Object& paper, Paper is, std::vector<Ref<Rect>> places = {});

}  // namespace pellorin
