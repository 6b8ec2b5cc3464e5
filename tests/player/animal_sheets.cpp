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

Vec2 SizeOf(const Object& animal) {
    constexpr float kRoom = 1.5f, kLeast = 1.1f;
    std::vector<host::Sprite*> parts;
    animal.CollectBelow(parts);
    Vec2 size{kLeast, kLeast};
    for (const host::Sprite* part : parts) {
        const Vec2 own = part->Bounds().Size() * kRoom;
        size = {std::max(size.x, own.x), std::max(size.y, own.y)};
    }
    return size;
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
    const Vec2 size = SizeOf(first);
    for (const auto& [caption, animal] : cells) {
        player::Cell(caption, host::Area::Around(animal->Position().XY() + Vec2{0, size.y * 0.35f}, size));
    }
}

const player::BeforeGame kEasel([] {
    host::RegisterScene("Easel", [](std::string_view) {
        host::CreateObject("Eye").Add<host::Camera>().Background = host::Color::Hex(0xc6cbb0);
    });
});

const player::Sheet kAnimals("animals", content::CreatureNames, Show);

}  // namespace
