// The sheet "animals": each animal and plant in its moods, and in the middle of each of its clips.

#include <algorithm>
#include <ranges>

#include "content/wildlife/creatures.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/animation/clip_graph.h"
#include "host/drawing/camera.h"
#include "host/physics/body.h"
#include "host/scene/scene.h"
#include "picture.h"
#include "script.h"
#include "sheets.h"
#include "state.h"
#include "wildlife/moods.h"

namespace {

using host::Vec2;
using redev::Feeling;

constexpr std::pair<const char*, Feeling> kMoods[] = {
    {"hungry", Feeling::Hunger}, {"angry", Feeling::Anger}, {"afraid", Feeling::Scared},
    {"in love", Feeling::Love},  {"happy", Feeling::Happy},
};

// Loads an empty stage for the animal and takes one cell per look: first untouched, then per mood,
// then per clip. Each look waits 0.8 s before it measures the bounds.
void Show(const std::string& name) {
    constexpr float kPoseFraction = 0.6f;                 // fraction of a clip's length
    constexpr float kIconMargin = 0.2f, kMinSize = 1.1f;  // units: space for the icons of its mood
    player::Do("load Easel");
    host::Object& animal = content::PlaceCreature(name, {});
    if (auto* body = animal.Get<host::Body>()) {
        // The stage has no ground, so the animal would fall out of its cell during the waits.
        body->GravityScale = 0;
    }
    Vec2 size;
    const auto look = [&](std::string_view caption) {
        player::Do("wait 0.8");
        const host::Area bounds = player::BoundsOf(animal);
        // Only the first look sets the size, and the later cells reuse it, so that the animal has
        // the same scale in all of them. An animal of 0.5 by 1 units gets 1.1 by 1.4.
        if (size == Vec2{}) {
            size = {std::max(bounds.Size().x + 2 * kIconMargin, kMinSize),
                    std::max(bounds.Size().y + 2 * kIconMargin, kMinSize)};
        }
        player::Cell(caption, host::Area::Around(bounds.Center() + Vec2{0, kIconMargin / 2}, size));
    };
    look("at ease");
    if (auto* moods = animal.Get<redev::quastel::Moods>()) {
        // Switched off so that its own updates don't replace the mood that is shown for the
        // picture.
        moods->SetEnabled(false);
        for (const auto& [caption, feeling] : kMoods) {
            // Moods for which this animal has no look get no cell.
            if (moods->Looks[static_cast<size_t>(feeling)]) {
                moods->Show(feeling);
                look(caption);
            }
        }
        // Clears the last mood, or its icon would stay in the cells of the clips.
        moods->Show(Feeling::None);
    }
    auto* figure = animal.GetBelow<host::Animator>();
    if (figure && figure->Plan) {
        for (const host::PlanState& state : figure->Plan->Layers.front().States | std::views::drop(1)) {
            if (state.Played) {
                // Lives until the end of this pass, so it holds the pose at 60% of the clip while
                // `look` waits.
                host::ClipGraph graph(*figure);
                graph.Play(0, state.Played).SetTime(state.Played->Length() * kPoseFraction);
                graph.SetSpeed(0);
                look(state.Name);
            }
        }
    }
}

const player::BeforeGame kEasel([] {
    host::RegisterScene("Easel", [](std::string_view) {
        host::CreateObject("Eye").Add<host::Camera>().Background = host::Color::Hex(0xc6cbb0);
    });
});

const player::Sheet kAnimals("animals", content::CreatureNames, Show);

}  // namespace
