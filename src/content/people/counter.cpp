#include "content/people/counter.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "content/people/faces.h"
#include "content/people/makes_room.h"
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
constexpr float kMustBeSeen = 2, kSpeaks = 1, kListens = 0.05f;
constexpr std::string_view kBosses = "boss/";

// Somebody in the stage, and how much it matters that one sees him.
struct Somebody {
    float Left, Right;  // points from the picture's middle
    float Weight;
    float Feet = INFINITY;  // the height in the stage at which he stands, if he speaks
    float Place = Left;     // where he will stand once the picture rests
};

// The picture as it will rest: a talk may begin while it still follows the hero.
struct View {
    Area Seen = host::Camera::Main()->VisibleArea();
    redev::quastel::CameraController* Mover =
        host::Camera::Main()->Owner().GetAbove<redev::quastel::CameraController>();
    float Middle = Mover ? Mover->RestsAt() : Seen.Center().x;
    float Scale = host::kScreenSize.x / Seen.Size().x;  // points for a unit

    bool Shows(const Area& figure) const {
        const Vec2 place = figure.Center();
        return std::abs(place.x - Middle) < Seen.Size().x / 2 && place.y > Seen.min.y && place.y < Seen.max.y;
    }
    Somebody At(const Area& figure, float weight, float feet = INFINITY) const {
        return {(figure.min.x - Middle) * Scale, (figure.max.x - Middle) * Scale, weight, feet};
    }
    // With his way there on the screen.
    Somebody Hero(const Area& figure, float weight) const {
        const float way = (Middle - Seen.Center().x) * Scale;
        Somebody hero = At(figure, weight);
        hero.Left += std::min(way, 0.0f);
        hero.Right += std::max(way, 0.0f);
        return hero;
    }
};

using Figures = std::vector<std::pair<std::string, Area>>;

// Whom one sees, by the names of pictures. Bosses are put together from a folder's.
Figures FiguresIn(const View& view) {
    Figures all;
    std::vector<host::Sprite*> sprites;
    host::CollectAll(sprites);
    for (const host::Sprite* sprite : sprites) {
        if (!sprite->Image || !sprite->IsActive() || !view.Shows(sprite->Bounds())) {
            continue;
        }
        const std::string& name = sprite->Image->Name();
        const Vec2 way{WayOf(sprite->Owner()), 0};
        const Area part{sprite->Bounds().min + way, sprite->Bounds().max + way};
        const size_t folder = name.starts_with(kBosses) ? name.find('/', kBosses.size()) : name.npos;
        const auto whole = folder == name.npos
                               ? all.end()
                               : std::ranges::find(all, name.substr(0, folder), &Figures::value_type::first);
        if (whole == all.end()) {
            all.emplace_back(name.substr(0, folder), part);
            continue;
        }
        auto& [from, to] = whole->second;
        from = {std::min(from.x, part.min.x), std::min(from.y, part.min.y)};
        to = {std::max(to.x, part.max.x), std::max(to.y, part.max.y)};
    }
    return all;
}

using Weights = std::map<std::string, float, std::less<>>;

// By their figures. Where there isn't room for all, a face stands before him who says least, but not while he
// says it.
Weights WeightsOf(const pellorin::Dialogues2& talk, size_t now) {
    std::map<std::string_view, float> lines;  // of each speaker, whatever he looks like by then
    for (const pellorin::Sentence& line : talk.Sentences) {
        lines[line.Name] += (kSpeaks - kListens) / static_cast<float>(talk.Sentences.size());
    }
    Weights weights;
    for (const std::string& figure : FiguresOf(talk.Key)) {
        weights[figure] = kListens;
    }
    for (const pellorin::Sentence& line : talk.Sentences) {
        weights[FigureOf(line)] = kListens + lines[line.Name];
    }
    if (now < talk.Sentences.size()) {
        weights[FigureOf(talk.Sentences[now])] = kMustBeSeen;
    }
    weights.erase("");  // voices
    return weights;
}

std::vector<Somebody> WhoIsThere(Weights weights, const View& view) {
    std::vector<Somebody> all;
    if (const auto* hero = redev::quastel::HeroManager::Instance.Get()) {
        constexpr Vec2 kBody{0.45f, 0.55f}, kWorn{1.3f, 0.55f};  // nobody can hit him now, so he has no size
        constexpr float kWears = 0.2f;                           // what he holds and wears matters less
        all.push_back(view.Hero(Area::Around(hero->WorldPosition(), kBody), kMustBeSeen));
        all.push_back(view.Hero(Area::Around(hero->WorldPosition(), kWorn), kWears));
    }
    const Figures figures = FiguresIn(view);
    for (const auto& [usual, other] : OtherFigures()) {
        const auto speaker = weights.find(usual);
        if (speaker != weights.end() &&
            std::ranges::find(figures, usual, &Figures::value_type::first) == figures.end()) {
            weights.emplace(other, speaker->second);
        }
    }
    for (const auto& [name, figure] : figures) {
        if (const auto speaker = weights.find(name); speaker != weights.end()) {
            const bool isGiant = name.starts_with(kBosses);  // one sees him wherever his feet are
            all.push_back(view.At(figure, speaker->second, isGiant ? INFINITY : figure.min.y));
        } else if (name.starts_with("npc/") || name.starts_with(kBosses)) {
            all.push_back(view.At(figure, kListens));
        }
    }
    return all;
}

// From where to where those stand who speak, also beside the picture. Of several who look so it is the
// nearest to the hero.
Counter::Range WhereTalkersStand(const Weights& weights) {
    constexpr Vec2 kNear{8.5f, 2};  // units: further off one can't show both
    Counter::Range range;
    const auto* hero = redev::quastel::HeroManager::Instance.Get();
    if (!hero) {
        return range;
    }
    std::map<std::string_view, Area> nearest;
    std::vector<host::Sprite*> sprites;
    host::CollectAll(sprites);
    const auto wayOf = [hero](const Area& figure) { return figure.Center() - hero->WorldPosition(); };
    for (const host::Sprite* sprite : sprites) {
        if (!sprite->Enabled() || !sprite->Image || !sprite->Image->Name().starts_with("npc/") ||
            !weights.contains(sprite->Image->Name())) {
            continue;
        }
        const Vec2 aside{WayOf(sprite->Owner()), 0};
        const Area figure{sprite->Bounds().min + aside, sprite->Bounds().max + aside};
        const Vec2 way = wayOf(figure);
        if (std::abs(way.x) > kNear.x || std::abs(way.y) > kNear.y) {
            continue;
        }
        const auto [known, isNew] = nearest.try_emplace(sprite->Image->Name(), figure);
        if (!isNew && way.Length() < wayOf(known->second).Length()) {
            known->second = figure;
        }
    }
    for (const auto& [name, figure] : nearest) {
        range.Left = std::min(range.Left, figure.min.x);
        range.Right = std::max(range.Right, figure.max.x);
    }
    return range;
}

// The widest face at each side, in points with some air; 0 where nobody speaks.
using Widths = std::array<float, Counter::kSides>;
Widths WidthsOf(const pellorin::Dialogues2& talk) {
    constexpr float kFace = 290, kFrame = 345;
    Widths widths{};
    for (const pellorin::Sentence& line : talk.Sentences) {
        float& width = widths.at(static_cast<size_t>(line.Position));
        width = std::max(width, !PortraitOf(line) ? 0 : IsFramed(line) ? kFrame : kFace);
    }
    return widths;
}

// Where the faces would like to stand, and how much.
struct Wish {
    Counter::Places Places = kUsual;
    float Pull = 0.0002f;  // for each point
};

// How much a face there hides of them, and how far it is from where it would like to be. Only columns count,
// since the picture sinks until they stand as high as the faces.
float CostOf(float width, float place, size_t side, const Wish& wish, const std::vector<Somebody>& there) {
    constexpr float kHangsOver = 0.0007f;  // for each point
    constexpr float kEndOfPaper = 630;     // there one sees where a figure is cut off
    float cost = wish.Pull * std::abs(place - wish.Places.at(side)) +
                 kHangsOver * std::max(std::abs(place) + width / 2 - kEndOfPaper, 0.0f);
    for (const Somebody& one : there) {
        const float hidden = std::min(place + width / 2, one.Right) - std::max(place - width / 2, one.Left);
        cost += hidden > 0 ? one.Weight * hidden / (one.Right - one.Left) : 0;
    }
    return cost;
}

// Those who speak, from the left on, each at a place.
struct Order {
    float Cost = 0;
    Counter::Places Places = kUsual;
    float Last = -INFINITY, LastWidth = 0;  // of the last one, in points

    void Add(float width, float place, size_t side, const Wish& wish, const std::vector<Somebody>& there) {
        constexpr float kCovers = 0.00025f;  // for each point of a neighbour
        const float covers = std::max((LastWidth + width) / 2 - (place - Last), 0.0f);
        Cost += CostOf(width, place, side, wish, there) + kCovers * covers;
        Places.at(side) = Last = place;
        LastWidth = width;
    }
};

Order BestOrder(const Widths& widths, const Wish& wish, const std::vector<Somebody>& there) {
    constexpr int kSteps = 52;  // from end to end
    constexpr float kStep = 20, kEnd = kSteps * kStep / 2, kApart = 8 * kStep;
    std::vector<Order> best(1);  // of those so far, for each place of the last one
    for (size_t side = 0; side < Counter::kSides; ++side) {
        const float width = widths.at(side);
        if (width == 0) {
            continue;
        }
        const std::vector<Order> before = std::exchange(best, std::vector<Order>(kSteps + 1, {INFINITY}));
        for (int i = 0; i <= kSteps; ++i) {
            const float place = static_cast<float>(i) * kStep - kEnd;
            Order& here = best.at(static_cast<size_t>(i));
            for (Order with : before) {
                if (place - with.Last >= kApart) {
                    with.Add(width, place, side, wish, there);
                    here = with.Cost < here.Cost ? with : here;
                }
            }
        }
    }
    return std::ranges::min(best, {}, &Order::Cost);
}

// Who spoke there last took part in what a line plays in the stage, and isn't seen in it any more.
bool HasGone(const TalkingUIManager& window, size_t side) {
    const pellorin::Dialogues2* talk = window.Conversation();
    const pellorin::Sentence *his = nullptr, *play = nullptr;
    for (int i = 0; talk && i <= window.Line() && i < talk->Count(); ++i) {
        const pellorin::Sentence& line = (*talk)[i];
        const bool speaksNow = i == window.Line();
        his = static_cast<size_t>(line.Position) != side ? his : speaksNow ? nullptr : &line;
        play = line.Actor.empty() ? play : &line;
    }
    const host::Object* actor = his && play ? host::Find(play->Actor) : nullptr;
    if (!actor) {
        return false;
    }
    std::vector<host::Sprite*> cast;
    actor->CollectBelow(cast, true);
    const auto figure = std::ranges::find_if(cast, [name = FigureOf(*his)](const host::Sprite* one) {
        return one->Image && one->Image->Name() == name;
    });
    return figure != cast.end() && !(*figure)->Owner().IsActive();
}

}  // namespace

void Counter::OnEnable() {
    _places = kUsual;
    _comesUp = true;
    Choose();
}

// The picture may still follow the hero, or somebody comes.
void Counter::LateUpdate(float) {
    constexpr float kLooksEvery = 0.1f, kSteps = 0.15f;  // seconds
    constexpr float kTurns = 2;  // of the faces' scale, a second: as paper does, they turn out of sight
    const float dt = host::Time().UnscaledDelta;
    _untilLook -= dt;
    if (_untilLook <= 0) {
        _untilLook = kLooksEvery;
        Choose();
    }
    const auto* window = Owner().GetAbove<TalkingUIManager>();
    const host::Image* portraits[] = {window->_prtraitLeft.Get(), window->_prtraitCenter.Get(),
                                      window->_prtraitRight.Get()};
    const bool comesUp = std::exchange(_comesUp, false);
    for (size_t side = 0; side < kSides; ++side) {
        host::Object& portrait = portraits[side]->Owner();
        if (HasGone(*window, side)) {
            const host::Vec3 size = portrait.LocalScale();
            portrait.SetLocalScale({host::MoveTowards(size.x, 0, kTurns * dt), size.y, size.z});
            portrait.SetActive(portrait.LocalScale().x != 0);
        }
        auto& rect = *portrait.Get<host::Rect>();
        const Vec2 place = rect.AnchoredPosition();
        const float x = portrait.IsActive() && !comesUp
                            ? host::Smooth(place.x, _places.at(side), _speeds.at(side), kSteps, dt)
                            : _places.at(side);
        rect.SetAnchoredPosition({x, place.y});
    }
}

// The picture goes there, but runs after nobody who comes or leaves.
void Counter::ShowTalkers(const Range& now) {
    constexpr float kStill = 0.04f;  // units between two looks
    const auto isStill = [](float x, float last) { return x == last || std::abs(x - last) < kStill; };
    const Range last = std::exchange(_range, now);
    auto* mover = host::Camera::Main()->Owner().GetAbove<redev::quastel::CameraController>();
    if (mover && (_comesUp || (isStill(now.Left, last.Left) && isStill(now.Right, last.Right)))) {
        mover->TalkersLeft = now.Left;
        mover->TalkersRight = now.Right;
    }
}

void Counter::Choose() {
    const auto* window = Owner().GetAbove<TalkingUIManager>();
    const pellorin::Dialogues2* talk = window->Conversation();
    if (!talk || talk->Sentences.empty() || !host::Camera::Main()) {
        return;
    }
    const Widths widths = WidthsOf(*talk);
    const Weights weights = WeightsOf(*talk, static_cast<size_t>(window->Line()));
    ShowTalkers(WhereTalkersStand(weights));
    const View view;
    const std::vector<Somebody> there = WhoIsThere(weights, view);
    if (view.Mover) {
        view.Mover->TalkersFeet =
            there.empty() ? INFINITY : std::ranges::min(there, {}, &Somebody::Feet).Feet;
    }
    constexpr float kWorthIt = 0.12f;  // of somebody who is seen then
    constexpr float kStill = 5;        // points: nobody makes room for who is still on his way
    constexpr float kStays = 0.001f;   // for each point: faces that one sees move no further than they must
    const Wish wish = _comesUp ? Wish{} : Wish{_places, kStays};
    Order now;
    for (size_t side = 0; side < kSides; ++side) {
        if (widths.at(side) > 0) {
            now.Add(widths.at(side), _places.at(side), side, wish, there);
        }
    }
    float stand = 0;
    for (const Somebody& one : there) {
        stand += one.Place;
    }
    const bool stands = std::abs(std::exchange(_stand, stand) - stand) < kStill;
    const Order best = BestOrder(widths, wish, there);
    if (_comesUp ? now.Cost > best.Cost : stands && now.Cost > best.Cost + kWorthIt) {
        _places = best.Places;
    }
}

}  // namespace content
