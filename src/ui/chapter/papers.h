#pragma once

#include <vector>

#include "framework/names.h"
#include "host/ui/canvas.h"

namespace pellorin {

// All that lies over the stage, and may hide somebody there, or something else that one reads. `kRules` in
// papers.cpp has a row for each: what it gives way to, and how much of it stays.
enum class Paper {
    Card,  // of the display: a bar, a message, a button
    HealthCard,
    Notice,  // of something new
    Advice,
    StageName,
    Marks,  // at the screen's edge, of what is out of sight
    Prompt,
    Arrow,  // over what the prompt speaks of
    Bubble,
    BubbleWords,
    SmallBar,  // of somebody's health, above him
    DishSigns,
    Slip,  // at a thing that has nothing more for the hero
    Loss,  // what a blow has just cost the hero
};

// Each asks in each frame, with its place in the world, how much of its colours it may keep there; with none
// it waits, or goes. So the others know where it lies.
float MayShow(Paper paper, const Area& place = {});
Area PlaceOf(const Rect& paper);  // in the world, also of what lies over the screen

// Asks for all places of a paper, and fades its layers.
class GivesWay : public Component {
public:
    Paper Is = Paper::Card;
    std::vector<Ref<Rect>> Places;
    std::vector<Ref<CanvasGroup>> Layers;

    void LateUpdate(float dt) override;

private:
    float _shown = 1;  // of their colours
};
// With all that lies on it. Without other places it asks for its own.
void LetGiveWay(Object& paper, Paper is, std::vector<Ref<Rect>> places = {});

}  // namespace pellorin
