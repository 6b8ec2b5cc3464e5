#include "content/people/counter.h"

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <map>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "content/paper/figure.h"
#include "content/people/faces.h"
#include "content/people/people.h"
#include "dialogue/talking_ui_manager.h"
#include "host/animation/animator.h"
#include "host/base/smooth.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/ui/rect.h"
#include "scene/camera_controller.h"

namespace content {
namespace {

using host::Area, host::Vec2, host::kPointsPerUnit;
using pellorin::Dialogues2;
using redev::quastel::CameraController, redev::quastel::HeroManager;
using Order = Counter::Order;
using Places = Counter::Places;

// The nearest to the hero who looks so. Bosses have a folder of pictures.
host::Sprite* FindFigure(const std::string& looks, Vec2 hero) {
    constexpr Vec2 kNear{8.5f, 2.5f};  // units: further off one can't show both
    std::vector<host::Sprite*> sprites;
    host::CollectAll(sprites);
    host::Sprite* nearest = nullptr;
    float least = INFINITY;
    for (host::Sprite* sprite : sprites) {
        if (!sprite->Enabled() || !sprite->Image) {
            continue;
        }
        const std::string& name = sprite->Image->Name();
        if (name != looks && !name.starts_with(looks + '/')) {
            continue;
        }
        const Vec2 way = sprite->Bounds().Center() + Vec2{WayOf(sprite->Owner()), 0} - hero;
        if (std::abs(way.x) < kNear.x && std::abs(way.y) < kNear.y && way.Length() < least) {
            least = way.Length();
            nearest = sprite;
        }
    }
    return nearest;
}

// All whom one wants to see beside the hero, in the order in which they speak.
std::vector<host::Sprite*> FiguresIn(const Dialogues2& talk, Vec2 hero) {
    std::vector<std::string> names = FiguresOf(talk.Key);
    for (const pellorin::Sentence& line : talk.Sentences) {
        if (const std::string name = FigureOf(line); std::ranges::find(names, name) == names.end()) {
            names.push_back(name);
        }
    }
    std::vector<host::Sprite*> figures;
    for (const std::string& name : names) {
        host::Sprite* figure = FindFigure(name, hero);
        for (const auto& [usual, other] : OtherFigures()) {
            figure = !figure && usual == name ? FindFigure(std::string(other), hero) : figure;
        }
        if (figure) {
            figures.push_back(figure);
        }
    }
    return figures;
}

// The ground below each of them.
using People = std::vector<Area>;
constexpr float kBody = 0.4f;  // units of somebody's width, at most
People PeopleOf(std::span<host::Sprite* const> figures, Vec2 hero) {
    constexpr float kGiant = 1.5f;  // units: one sees him wherever his feet are
    People people;
    for (const host::Sprite* figure : figures) {
        const Area area = figure->Bounds();
        const Vec2 feet{area.Center().x + WayOf(figure->Owner()),
                        area.Size().y > kGiant ? hero.y : area.min.y};
        people.push_back(Area::Around(feet, {std::min(area.Size().x, kBody), 0}));
    }
    return people;
}

Area Around(const People& people) {
    Area all = people.front();
    for (const Area& one : people) {
        all = {{std::min(all.min.x, one.min.x), std::min(all.min.y, one.min.y)},
               {std::max(all.max.x, one.max.x), std::max(all.max.y, one.max.y)}};
    }
    return all;
}

struct Face {
    float Width = 270, Core = 0.8f;  // points, and the share of that without arms and ears
};
using Faces = std::map<size_t, Face>;  // by the side at which somebody speaks
Faces FacesOf(const Dialogues2& talk) {
    constexpr Face kFrame{365, 0.95f};
    Faces faces;
    for (const pellorin::Sentence& line : talk.Sentences) {
        if (PortraitOf(line)) {
            Face& face = faces[static_cast<size_t>(line.Position)];
            face = IsFramed(line) ? kFrame : face;
        }
    }
    return faces;
}

constexpr float kEnd = 630;  // points from the picture's middle to the paper's end

// What is given up where there isn't room for all, first what one minds least.
struct Squeeze {
    float Apart;         // the faces, in widths: less than 1, and they cover each other
    bool Hides = false;  // an arm or an ear may be before somebody
};
constexpr Squeeze kSqueezes[] = {{1},    {0.9f},       {0.9f, true}, {0.75f},     {0.75f, true},
                                 {0.5f}, {0.5f, true}, {0.3f},       {0.3f, true}};

bool Hides(float face, float width, const Area& one, Vec2 middle) {
    constexpr float kCrowns = 1.1f;  // units from the picture's middle: who stands higher is seen anyway
    const Vec2 way = one.Center() - middle;
    return way.y < kCrowns &&
           std::abs(way.x * kPointsPerUnit - face) < (one.Size().x * kPointsPerUnit + width) / 2;
}

// From both ends of the paper on they stand where they hide nobody.
std::optional<Places> Line(Faces faces, const People& people, Vec2 middle, Squeeze squeeze, bool fromRight) {
    constexpr float kStep = 5, kBeyond = 30;
    const float end = squeeze.Hides ? kEnd + kBeyond : kEnd;
    Places places{};
    for (float left = -end, right = end; !faces.empty(); fromRight = !fromRight) {
        const auto [side, face] = fromRight ? *faces.rbegin() : *faces.begin();
        const float width = squeeze.Hides ? face.Core * face.Width : face.Width;
        const float inwards = fromRight ? -1 : 1;
        float place = (fromRight ? right : left) + inwards * face.Width / 2;
        while (place >= left && place <= right && std::ranges::any_of(people, [&](const Area& one) {
                   return Hides(place, width, one, middle);
               })) {
            place += inwards * kStep;
        }
        if (place < left + face.Width / 2 || place > right - face.Width / 2) {
            return {};
        }
        places.at(side) = place;
        (fromRight ? right : left) = place + inwards * (squeeze.Apart - 0.5f) * face.Width;
        faces.erase(side);
    }
    return places;
}

// A single face is beyond whom the hero talks to, or at the other end where a wall leaves it no room.
std::optional<Places> LineUp(const Faces& faces, const People& people, bool isOneGap, Vec2 middle,
                             Squeeze squeeze) {
    const Area all = Around(people);
    const People taken = isOneGap ? People{all} : people;
    const bool fromRight = faces.size() == 1 && people.front().Center().x < all.Center().x;
    const std::optional<Places> places = Line(faces, taken, middle, squeeze, fromRight);
    if (faces.size() != 1) {
        return places;
    }
    const std::optional<Places> others = Line(faces, taken, middle, squeeze, !fromRight);
    const size_t side = faces.begin()->first;
    const bool isFurther = others && (!places || std::abs(others->at(side)) > std::abs(places->at(side)));
    return isFurther ? others : places;
}

// All of them stand in the picture's middle, or as near to it as there is room.
std::optional<Order> FindOrderOf(const Faces& faces, const People& people, bool isOneGap, Vec2 from, Vec2 to,
                                 Squeeze squeeze) {
    constexpr float kStep = 0.2f, kHalf = kEnd / kPointsPerUnit;
    const Area all = Around(people);
    from.x = std::max(from.x, all.max.x - kHalf);
    to.x = std::min(to.x, all.min.x + kHalf);
    const float wish = std::max(std::min(all.Center().x, to.x), from.x);
    for (float way = 0; way <= to.x - from.x; way = way > 0 ? -way : kStep - way) {
        const Vec2 middle{wish + way, from.y};
        const auto places = middle.x >= from.x && middle.x <= to.x
                                ? LineUp(faces, people, isOneGap, middle, squeeze)
                                : std::nullopt;
        if (places) {
            return Order{*places, middle};
        }
    }
    return {};
}

// A face stands among the people rather than before another face, but nowhere else.
std::optional<Order> FindOrder(const Faces& faces, const People& people, Vec2 from, Vec2 to) {
    for (const Squeeze& squeeze : kSqueezes) {
        for (bool isOneGap : {true, false}) {
            if (const auto order = FindOrderOf(faces, people, isOneGap, from, to, squeeze)) {
                return order;
            }
        }
    }
    return {};
}

// Down until the paper hides nobody, also below the room, as far as the highest is still seen. A stage's
// earth ends at 0.
float FindHeight(const Area& people, float usual) {
    constexpr float kLowest = 0.77f, kHighest = 1.4f;  // units from the picture's middle to their feet
    const float wanted = std::max(people.min.y + kLowest, people.max.y - kHighest);
    return std::min(usual, std::max(wanted, host::Camera::Main()->OrthographicSize));
}

bool Shows(const Order& order, const Faces& faces, const Area& one) {
    constexpr float kPaper = 1.25f;  // units from the picture's middle down to its edge
    const Vec2 way = one.Center() - order.Middle;
    return std::abs(way.x) < kEnd / kPointsPerUnit && way.y > -kPaper &&
           std::ranges::none_of(faces, [&](const auto& row) {
               const auto& [side, face] = row;
               return Hides(order.Faces.at(side), face.Core * face.Width, one, order.Middle);
           });
}

// Who stands about there, and says nothing.
People Bystanders(Vec2 middle) {
    constexpr Vec2 kNear{3.6f, 1.5f};  // units
    std::vector<host::Sprite*> figures;
    host::CollectAll(figures);
    std::erase_if(figures, [=](const host::Sprite* one) {
        const Vec2 way = one->Bounds().Center() - middle;
        return !one->IsVisible() || one->Order != kPersonOrder || !one->Image ||
               !one->Image->Name().starts_with("npc/") || std::abs(way.x) > kNear.x ||
               std::abs(way.y) > kNear.y;
    });
    return PeopleOf(figures, middle);
}

// The picture moves a little where one sees more of them by that.
Order ForBystanders(const Order& order, const Faces& faces, const People& seen, Vec2 from, Vec2 to) {
    constexpr float kStep = 0.1f, kFurthest = 1;  // units
    const People others = Bystanders(order.Middle);
    Faces whole = faces;
    for (auto& [side, face] : whole) {
        face.Core = 1;
    }
    Order best = order;
    std::ptrdiff_t most = 0;
    for (float way = 0; way <= kFurthest; way = way > 0 ? -way : kStep - way) {
        const Order moved{order.Faces, order.Middle + Vec2{way, 0}};
        const std::ptrdiff_t count =
            std::ranges::count_if(others, [&](const Area& one) { return Shows(moved, faces, one); });
        const bool isRoom =
            moved.Middle.x >= from.x && moved.Middle.x <= to.x &&
            std::ranges::all_of(seen, [&](const Area& one) { return Shows(moved, whole, one); });
        if (count > most && (isRoom || way == 0)) {
            best = moved;
            most = count;
        }
    }
    return best;
}

// Who comes in a film that an earlier line has begun is there once he speaks, however fast one reads.
void LetArrive(const pellorin::Sentence& line, Vec2 hero) {
    constexpr float kFar = 1;  // units
    const host::Sprite* speaker = line.Actor.empty() ? FindFigure(FigureOf(line), hero) : nullptr;
    auto* film = speaker ? speaker->Owner().GetAbove<host::Animator>() : nullptr;
    if (film && std::abs(WayOf(speaker->Owner())) > kFar) {
        film->Play({}, host::Animator::kAnyLayer, 1);
    }
}

CameraController* View() {
    const host::Camera* camera = host::Camera::Main();
    return camera ? camera->Owner().GetAbove<CameraController>() : nullptr;
}

// Who spoke there last took part in what a line plays in the stage, and isn't seen in it any more.
bool HasGone(const Dialogues2& talk, int now, size_t side) {
    const pellorin::Sentence *his = nullptr, *play = nullptr;
    for (int i = 0; i <= now && i < talk.Count(); ++i) {
        const pellorin::Sentence& line = talk[i];
        his = static_cast<size_t>(line.Position) != side ? his : i == now ? nullptr : &line;
        play = line.Actor.empty() ? play : &line;
    }
    const host::Object* actor = his && play ? host::Find(play->Actor) : nullptr;
    std::vector<host::Sprite*> cast;
    if (actor) {
        actor->CollectBelow(cast, true);
    }
    const auto figure = std::ranges::find_if(
        cast, [&](const host::Sprite* one) { return one->Image && one->Image->Name() == FigureOf(*his); });
    return figure != cast.end() && !(*figure)->Owner().IsActive();
}

}  // namespace

void Counter::OnDisable() {
    if (CameraController* view = View()) {
        view->Stays.reset();
    }
    for (const host::Ref<host::Sprite>& figure : std::exchange(_forward, {})) {
        if (figure) {
            figure->Order = kPersonOrder;
        }
    }
    _hero.End(HeroManager::Instance.Get());
}

void Counter::LateUpdate(float dt) {
    constexpr float kWalks = 4;  // units a second
    const auto& window = *Owner().GetAbove<redev::quastel::TalkingUIManager>();
    const Dialogues2* talk = window.Conversation();
    HeroManager* hero = HeroManager::Instance.Get();
    const int last = std::exchange(_line, window.Line());
    if (!hero || !talk) {
        return;
    }
    if (last < 0) {
        _hero.Begin(*hero, *talk);
    }
    if (last != _line && _line < talk->Count()) {
        LetArrive((*talk)[_line], hero->WorldPosition());
        Decide(*hero, *talk);
    }
    _hero.Update(*hero, kWalks * dt);
    const host::Image* portraits[] = {window._prtraitLeft.Get(), window._prtraitCenter.Get(),
                                      window._prtraitRight.Get()};
    for (size_t side = 0; side < kSides; ++side) {
        host::Object& portrait = portraits[side]->Owner();
        Place(portrait, side, last >= 0 && portrait.IsActive(), HasGone(*talk, _line, side));
    }
}

void Counter::Place(host::Object& portrait, size_t side, bool isSeen, bool hasGone) {
    constexpr float kSteps = 0.15f;  // seconds
    constexpr float kTurns = 2;      // of its scale, a second: as paper does, it turns out of sight
    const float dt = host::Time().UnscaledDelta, goal = _order.Faces.at(side);
    auto& rect = *portrait.Get<host::Rect>();
    const Vec2 place = rect.AnchoredPosition();
    const float x = isSeen ? host::Smooth(place.x, goal, _speeds.at(side), kSteps, dt) : goal;
    rect.SetAnchoredPosition({x, place.y});
    if (hasGone) {
        const host::Vec3 size = portrait.LocalScale();
        portrait.SetLocalScale({host::MoveTowards(size.x, 0, kTurns * dt), size.y, size.z});
        portrait.SetActive(portrait.LocalScale().x != 0);
    }
}

// No animal stands before them, nor does anything that lies there.
void Counter::BringForward(std::span<host::Sprite* const> figures) {
    constexpr int kBeforeAnimals = 5;
    for (host::Sprite* figure : figures) {
        if (figure->Order == kPersonOrder) {
            figure->Order = kBeforeAnimals;
            _forward.emplace_back(*figure);
        }
    }
}

// Where there isn't room for all, those are hidden who speak last.
void Counter::Decide(const HeroManager& hero, const Dialogues2& talk) {
    constexpr float kKeepsHero = 3.6f;  // units from the picture's middle, at most
    CameraController* view = View();
    if (!view) {
        return;
    }
    const Vec2 rests = view->RestsAt(), feet = _hero.Feet(hero);
    const bool follows = view->Target.Get() == &hero.Owner();  // else a script holds the picture
    Vec2 from{follows ? view->InRoom({feet.x - kKeepsHero, 0}).x : rests.x, rests.y};
    Vec2 to{follows ? view->InRoom({feet.x + kKeepsHero, 0}).x : rests.x, rests.y};
    const std::vector<host::Sprite*> figures = FiguresIn(talk, feet);
    BringForward(figures);
    People people = PeopleOf(figures, feet);
    people.insert(people.begin(), Area::Around(feet, {kBody, 0}));
    const Faces faces = FacesOf(talk);
    Order best{.Middle = rests};
    People seen;
    for (const Area& one : people) {
        seen.push_back(one);
        from.y = to.y = FindHeight(Around(seen), rests.y);
        if (const std::optional<Order> order = FindOrder(faces, seen, from, to)) {
            best = *order;
        } else {
            seen.pop_back();
        }
    }
    // Whoever reads is left in peace, unless somebody has come, gone or moved meanwhile.
    const bool isGood = std::ranges::all_of(seen, [&](const Area& one) { return Shows(_order, faces, one); });
    if (_line == 0 || !view->Stays || !isGood) {
        _order = ForBystanders(best, faces, seen, from, to);
        view->Stays = _order.Middle;
    }
}

}  // namespace content
