#include "content/people/counter.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <string>
#include <utility>
#include <vector>

#include "content/people/faces.h"
#include "content/people/people.h"
#include "dialogue/talking_ui_manager.h"
#include "hero/hero_manager.h"
#include "host/base/smooth.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/ui/rect.h"
#include "scene/camera_controller.h"

namespace content {
namespace {

using host::Area;
using host::Vec2;
using redev::quastel::TalkingUIManager;

constexpr Counter::Places kUsual{-372, 0, 372};

// Somebody in the stage, and how much it matters that one sees him.
struct Somebody {
    Area Figure;  // on the screen
    float Weight;
    float Feet = INFINITY;  // the height in the stage at which he stands, if he speaks
};

std::vector<Somebody> WhoIsThere(const pellorin::Dialogues2& talk) {
    constexpr float kSpeaks = 1, kListens = 0.05f;
    const host::Camera& camera = *host::Camera::Main();
    const Area seen = camera.VisibleArea();
    const auto onScreen = [&camera](const Area& figure) {
        return Area{camera.WorldToScreen(figure.min), camera.WorldToScreen(figure.max)};
    };
    std::vector<Somebody> all;
    if (const auto* hero = redev::quastel::HeroManager::Instance.Get()) {
        constexpr Vec2 kHero{0.45f, 0.55f};  // nobody can hit him now, so his body has no size
        all.push_back({onScreen(Area::Around(hero->WorldPosition(), kHero)), kSpeaks});
    }
    // Where there isn't room for all, a face stands before him who says least.
    std::map<std::string, float> speakers;
    for (const std::string& figure : FiguresOf(talk.Key)) {
        speakers[figure] = kListens;
    }
    for (const pellorin::Sentence& line : talk.Sentences) {
        if (const auto speaker = speakers.find(FigureOf(line)); speaker != speakers.end()) {
            speaker->second += (kSpeaks - kListens) / static_cast<float>(talk.Sentences.size());
        }
    }
    std::map<std::string, Area> bosses;  // each is put together from a folder's pictures
    std::vector<host::Sprite*> sprites;
    host::CollectAll(sprites);
    for (const host::Sprite* sprite : sprites) {
        if (!sprite->Image || !sprite->IsVisible() || !seen.Contains(sprite->Bounds().Center())) {
            continue;
        }
        const std::string& name = sprite->Image->Name();
        const Area figure = onScreen(sprite->Bounds());
        if (name.starts_with("boss/")) {
            Area& whole = bosses.try_emplace(name.substr(0, name.rfind('/')), figure).first->second;
            whole = {{std::min(whole.min.x, figure.min.x), std::min(whole.min.y, figure.min.y)},
                     {std::max(whole.max.x, figure.max.x), std::max(whole.max.y, figure.max.y)}};
        } else if (const auto speaker = speakers.find(name); speaker != speakers.end()) {
            all.push_back({figure, speaker->second, sprite->Bounds().min.y});
        } else if (name.starts_with("npc/")) {
            all.push_back({figure, kListens});
        }
    }
    for (const auto& [name, figure] : bosses) {
        all.push_back({figure, kSpeaks});
    }
    return all;
}

// How much a face there hides of them, and how far it is from its usual place. Only columns count, since the
// picture sinks until they stand as high as the faces.
float CostOf(float place, float usual, const std::vector<Somebody>& there) {
    constexpr float kFace = 290, kPull = 0.0002f;  // points with some air, and for each of them
    const float left = host::kScreenSize.x / 2 + place - kFace / 2;
    float cost = kPull * std::abs(place - usual);
    for (const auto& [figure, weight, feet] : there) {
        const float hidden = std::min(left + kFace, figure.max.x) - std::max(left, figure.min.x);
        cost += hidden > 0 ? weight * hidden / figure.Size().x : 0;
    }
    return cost;
}

// Those who speak, each at the best place that leaves room for the others.
struct Order {
    float Cost = 0;
    Counter::Places Places = kUsual;
};
Order BestOrder(const std::array<bool, Counter::kSides>& speaks, const std::vector<Somebody>& there) {
    constexpr int kSteps = 52, kApart = 9;  // from end to end, and between two faces
    constexpr float kStep = 20, kEnd = kSteps * kStep / 2;
    std::array<Order, kSteps + 1> best;  // of those so far, with nobody right of there
    bool isFirst = true;
    for (size_t side = 0; side < Counter::kSides; ++side) {
        if (!speaks.at(side)) {
            continue;
        }
        const auto before = best;
        for (int i = 0; i <= kSteps; ++i) {
            const float place = static_cast<float>(i) * kStep - kEnd;
            Order with = isFirst       ? Order{}
                         : i >= kApart ? before.at(static_cast<size_t>(i - kApart))
                                       : Order{INFINITY};
            with.Cost += CostOf(place, kUsual.at(side), there);
            with.Places.at(side) = place;
            const auto at = static_cast<size_t>(i);
            best.at(at) = i > 0 && best.at(at - 1).Cost <= with.Cost ? best.at(at - 1) : with;
        }
        isFirst = false;
    }
    return best.back();
}

}  // namespace

void Counter::OnEnable() {
    _places = kUsual;
    _comesUp = true;
    Choose(0);
}

// The picture may still follow the hero, or somebody comes.
void Counter::LateUpdate(float) {
    constexpr float kLooksEvery = 0.25f, kSteps = 0.15f;  // seconds
    constexpr float kWorthIt = 0.3f;                      // of somebody who is seen then
    const float dt = host::Time().UnscaledDelta;
    _untilLook -= dt;
    if (_untilLook <= 0) {
        _untilLook = kLooksEvery;
        Choose(kWorthIt);
    }
    const auto* window = Owner().GetAbove<TalkingUIManager>();
    const host::Image* portraits[] = {window->_prtraitLeft.Get(), window->_prtraitCenter.Get(),
                                      window->_prtraitRight.Get()};
    const bool comesUp = std::exchange(_comesUp, false);
    for (size_t side = 0; side < kSides; ++side) {
        auto& rect = *portraits[side]->Owner().Get<host::Rect>();
        const Vec2 place = rect.AnchoredPosition();
        const float x = portraits[side]->Owner().IsActive() && !comesUp
                            ? host::Smooth(place.x, _places.at(side), _speeds.at(side), kSteps, dt)
                            : _places.at(side);
        rect.SetAnchoredPosition({x, place.y});
    }
}

void Counter::Choose(float gain) {
    const pellorin::Dialogues2* talk = Owner().GetAbove<TalkingUIManager>()->Conversation();
    if (!talk || talk->Sentences.empty() || !host::Camera::Main()) {
        return;
    }
    std::array<bool, kSides> speaks{};
    for (const pellorin::Sentence& line : talk->Sentences) {
        speaks.at(static_cast<size_t>(line.Position)) |= PortraitOf(line) != nullptr;
    }
    const std::vector<Somebody> there = WhoIsThere(*talk);
    if (auto* view = host::Camera::Main()->Owner().GetAbove<redev::quastel::CameraController>()) {
        view->TalkersFeet = there.empty() ? INFINITY : std::ranges::min(there, {}, &Somebody::Feet).Feet;
    }
    float now = 0;
    for (size_t side = 0; side < kSides; ++side) {
        now += speaks.at(side) ? CostOf(_places.at(side), kUsual.at(side), there) : 0;
    }
    if (const Order best = BestOrder(speaks, there); now > best.Cost + gain) {
        _places = best.Places;
    }
}

}  // namespace content
