#pragma once

#include <vector>

#include "framework/names.h"
#include "host/ui/canvas.h"

namespace pellorin {

// Everything that lies over the stage, and may hide somebody there or another paper. `kRules` in papers.cpp
// has a row for each: what it gives way to, and how much of it stays.
enum class Paper {
    Card,  // of the display: a bar, a message, a button
    HealthCard,
    Notice,  // of something new
    Advice,
    StageName,
    Marks,  // at the screen's edge, of what is out of sight
    Prompt,
    Arrow,  // over the thing that the prompt is about
    Bubble,
    BubbleWords,
    SmallBar,  // of somebody's health, above him
    DishSigns,
    Slip,  // at a thing that has nothing more for the hero
    Loss,  // what a blow has just cost the hero
};

// Each paper calls it in each frame, with its place in the world. Returns the opacity that the paper may have
// there; at 0 the paper has to wait or to go. The call also registers the place for the other papers.
float MayShow(Paper paper, const Area& place = {});
Area PlaceOf(const Rect& paper);  // area in the world, also of papers that are fixed to the screen

// Calls MayShow for all places of a paper, and fades its layers.
class GivesWay : public Component {
public:
    Paper Is = Paper::Card;
    std::vector<Ref<Rect>> Places;
    std::vector<Ref<CanvasGroup>> Layers;

    void LateUpdate(float dt) override;

private:
    float _shown = 1;  // the layers' opacity
};
// Makes the paper give way, with all that lies on it. Without `places` its own rectangle counts.
void LetGiveWay(Object& paper, Paper is, std::vector<Ref<Rect>> places = {});

}  // namespace pellorin
