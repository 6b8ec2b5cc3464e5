// The sheet "animals": each animal and plant in its moods, and in the middle of all that it does.

#include <algorithm>
#include <memory>
#include <ranges>

#include "content/wildlife/creatures.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/animation/clip_graph.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/scene/scene.h"
#include "script.h"
#include "sheets.h"
#include "state.h"
#include "wildlife/moods.h"

namespace {

using host::Object;
using host::Vec2;
using redev::Feeling;

constexpr std::pair<const char*, Feeling> kMoods[] = {
    {"at ease", Feeling::None},  {"hungry", Feeling::Hunger}, {"angry", Feeling::Anger},
    {"afraid", Feeling::Scared}, {"in love", Feeling::Love},  {"happy", Feeling::Happy},
};

Object& Place(const std::string& name, Vec2 place) {
    Object& animal = content::PlaceCreature(name, place);
    if (auto* body = animal.Get<host::Body>()) {
        body->GravityScale = 0;
    }
    return animal;
}

host::Area BoundsOf(const Object& animal) {
    std::vector<host::Sprite*> parts;
    animal.CollectBelow(parts);
    host::Area all = parts.front()->Bounds();
    for (const host::Sprite* part : parts) {
        const host::Area own = part->Bounds();
        all = {{std::min(all.min.x, own.min.x), std::min(all.min.y, own.min.y)},
               {std::max(all.max.x, own.max.x), std::max(all.max.y, own.max.y)}};
    }
    return all;
}

void Show(const std::string& name) {
    constexpr float kApart = 6, kMiddle = 0.6f;  // units, and of a clip
    player::Do("load Easel");
    std::vector<std::pair<std::string, Object*>> cells;
    const auto place = [&](std::string_view caption) -> Object& {
        const Vec2 at{kApart * static_cast<float>(cells.size()), 0};
        return *cells.emplace_back(caption, &Place(name, at)).second;
    };
    Object& first = place("at ease");
    for (const auto& [caption, feeling] : kMoods) {
        const auto* moods = first.Get<redev::quastel::Moods>();
        if (moods && moods->Looks[static_cast<size_t>(feeling)]) {
            auto& shown = *place(caption).Get<redev::quastel::Moods>();
            shown.Show(feeling);
            shown.SetEnabled(false);
        }
    }
    std::vector<std::unique_ptr<host::ClipGraph>> graphs;
    const auto* figure = first.GetBelow<host::Animator>();
    if (figure && figure->Plan) {
        for (const host::PlanState& state : figure->Plan->Layers.front().States | std::views::drop(1)) {
            if (state.Played) {
                auto& animator = *place(state.Name).GetBelow<host::Animator>();
                auto& graph = *graphs.emplace_back(std::make_unique<host::ClipGraph>(animator));
                graph.Play(0, state.Played).SetTime(state.Played->Length() * kMiddle);
                graph.SetSpeed(0);
            }
        }
    }
    player::Do("wait 0.8");
    constexpr float kSigns = 0.2f, kLeast = 1.1f;  // units: room for what it feels
    const Vec2 own = BoundsOf(first).Size() + Vec2{kSigns, kSigns} * 2;
    const Vec2 size{std::max(own.x, kLeast), std::max(own.y, kLeast)};
    for (const auto& [caption, animal] : cells) {
        player::Cell(caption, host::Area::Around(BoundsOf(*animal).Center() + Vec2{0, kSigns / 2}, size));
    }
}

const player::BeforeGame kEasel([] {
    host::RegisterScene("Easel", [](std::string_view) {
        host::CreateObject("Eye").Add<host::Camera>().Background = host::Color::Hex(0xc6cbb0);
    });
});

const player::Sheet kAnimals("animals", content::CreatureNames, Show);

}  // namespace
