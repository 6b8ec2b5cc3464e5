#include "content/people/counter.h"

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <iterator>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "components/gestures.h"
#include "content/hero/hero_clips.h"
#include "content/paper/figure.h"
#include "content/people/faces.h"
#include "content/people/people.h"
#include "content/people/runs_off.h"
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

using host::Area, host::Vec2;
using pellorin::Dialogues2;
using redev::quastel::CameraController, redev::quastel::HeroManager;

constexpr std::string_view kBosses = "boss/";
bool IsPart(std::string_view picture) {
    return picture.starts_with(kBosses) && picture.find('/', kBosses.size()) != picture.npos;
}
bool IsSomebody(std::string_view picture) {
    return picture.starts_with("npc/") || (picture.starts_with(kBosses) && !IsPart(picture));
}

// Returns the figure with this sprite that is nearest to the hero, or null. A boss consists of several
// sprites; for him, `looks` is the folder with their images.
host::Sprite* FindFigure(const std::string& looks, Vec2 hero) {
    // In units. The screen can't show the hero together with a figure that is farther away.
    constexpr Vec2 kMaxDistance{8.5f, 2.5f};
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
        const Vec2 way = sprite->Bounds().Center() + WayOf(sprite->Owner()) - hero;
        if (std::abs(way.x) < kMaxDistance.x && std::abs(way.y) < kMaxDistance.y && way.Length() < least) {
            least = way.Length();
            nearest = sprite;
        }
    }
    return nearest;
}

// Like `FindFigure`, but also finds a speaker whose figure has another sprite at the moment.
host::Sprite* FindSpeaker(const std::string& looks, Vec2 hero) {
    host::Sprite* figure = FindFigure(looks, hero);
    for (const auto& [usual, other] : OtherFigures()) {
        figure = !figure && usual == looks ? FindFigure(std::string(other), hero) : figure;
    }
    return figure;
}

// Returns the figures of all speakers near the hero, in the order in which they speak.
std::vector<host::Sprite*> FiguresIn(const Dialogues2& talk, Vec2 hero) {
    std::vector<std::string> names = FiguresOf(talk.Key);
    for (const pellorin::Sentence& line : talk.Sentences) {
        if (const std::string name = FigureOf(line); std::ranges::find(names, name) == names.end()) {
            names.push_back(name);
        }
    }
    std::vector<host::Sprite*> figures;
    for (const std::string& name : names) {
        if (host::Sprite* figure = FindSpeaker(name, hero)) {
            figures.push_back(figure);
        }
    }
    return figures;
}

// Returns the area of the whole figure. A boss in a fight consists of several sprites, which IsPart
// recognises by the folder of their images.
Area WholeOf(const host::Sprite& figure) {
    Area all = figure.Bounds();
    const auto* body = IsPart(figure.Image->Name()) ? figure.Owner().GetAbove<host::Animator>() : nullptr;
    std::vector<host::Sprite*> parts;
    if (body) {
        body->Owner().CollectBelow(parts);
    }
    for (const host::Sprite* part : parts) {
        if (part->IsVisible() && part->Image && IsPart(part->Image->Name())) {
            all = Around({all, part->Bounds()});
        }
    }
    return all;
}

constexpr float kMaxBodyWidth = 0.4f;  // units
Area GroundOf(const host::Sprite& figure, Vec2 hero) {
    // In units. The text window may cover the feet of a person who is taller than this. For such a person,
    // this function uses `hero.y` instead of the height of the feet.
    constexpr float kGiantHeight = 1.5f;
    constexpr float kMaxBossWidth = 1;  // units
    const Area area = WholeOf(figure);
    const Vec2 way = WayOf(figure.Owner());
    const Vec2 feet{area.Center().x + way.x, area.Size().y > kGiantHeight ? hero.y : area.min.y + way.y};
    return Area::Around(
        feet, {std::min(area.Size().x, IsPart(figure.Image->Name()) ? kMaxBossWidth : kMaxBodyWidth), 0});
}

Grounds GroundsOf(std::span<host::Sprite* const> figures, Vec2 hero) {
    Grounds people;
    std::ranges::transform(figures, std::back_inserter(people),
                           [=](const host::Sprite* figure) { return GroundOf(*figure, hero); });
    return people;
}

LargeFaces FacesOf(const Dialogues2& talk) {
    // In points: width of a portrait, and width of one that shows the speaker in a photograph or on a screen.
    constexpr float kFaceWidth = 270, kFrameWidth = 365;
    LargeFaces faces;
    for (const pellorin::Sentence& line : talk.Sentences) {
        if (PortraitOf(line)) {
            float& width = faces[static_cast<size_t>(line.Position)];
            width = std::max(width, IsFramed(line) ? kFrameWidth : kFaceWidth);
        }
    }
    return faces;
}

// Returns the height of the view's middle. The view moves down until the text window covers nobody, even if
// it must leave the limits of the camera for this. But the highest person stays in view, and the view doesn't
// go below the stage's ground, which ends at 0.
float FindHeight(const Area& people, float usual) {
    // least and greatest height of the view's middle above the people's feet, in units
    constexpr float kMinAboveFeet = 0.77f, kMaxAboveFeet = 1.4f;
    const float wanted = std::max(people.min.y + kMinAboveFeet, people.max.y - kMaxAboveFeet);
    return std::min(usual, std::max(wanted, host::Camera::Main()->OrthographicSize));
}

// During these conversations the view is lower than usual. Otherwise the text window would cover the giant
// face about which the people talk.
constexpr std::string_view kAboutFace[] = {"FinalBossStart", "FinalBossStart2", "FinalBossStart3"};

// Returns the mouth of the face that the conversation is about, or null.
const host::Sprite* MouthOfFace(const Dialogues2& talk, Vec2 hero) {
    const bool isAbout = std::ranges::find(kAboutFace, talk.Key) != std::end(kAboutFace);
    return isAbout ? FindFigure("boss/putrid/mouth", hero) : nullptr;
}

// Returns the place to which the middle of the view moves: its usual place, or a lower one if a large face
// must be visible down to its mouth.
Vec2 ViewPlaceFor(const host::Sprite* mouth, Vec2 rests) {
    // distance from the middle of the view down to the text window, in units
    constexpr float kTextWindowDepth = 1.1f;
    return {rests.x, mouth ? std::min(rests.y, mouth->Bounds().min.y + kTextWindowDepth) : rests.y};
}

// Returns the places of the people near the hero whose names are mentioned in the talk. Speakers aren't
// included.
Grounds PeopleMentionedIn(const Dialogues2& talk, const std::vector<host::Sprite*>& speakers, Vec2 hero) {
    constexpr float kMaxHeightDifference = 1;  // units
    std::vector<host::Sprite*> figures;
    for (const std::string& name : FiguresNamedIn(talk)) {
        host::Sprite* figure = FindFigure(name, hero);
        if (figure && figure->IsVisible() &&
            std::abs(figure->Bounds().min.y - hero.y) < kMaxHeightDifference &&
            std::ranges::find(speakers, figure) == speakers.end()) {
            figures.push_back(figure);
        }
    }
    return GroundsOf(figures, hero);
}

// Returns the figure that speaks the line. Returns null if there is none, for example because the hero reads
// a text. If this happens in the first line, returns the first figure of the whole talk instead.
const host::Sprite* SpeakerOf(const Dialogues2& talk, int line, Vec2 hero) {
    const std::string looks = FigureOf(talk[line]);
    const host::Sprite* speaker = !looks.empty() ? FindSpeaker(looks, hero) : nullptr;
    if (speaker || line > 0) {
        return speaker;
    }
    const std::vector<host::Sprite*> figures = FiguresIn(talk, hero);
    return !figures.empty() ? figures.front() : nullptr;
}

// greatest distance from the hero at which people take part in the talk, in units
constexpr Vec2 kTalkReach{3.6f, 1.5f};

// Returns the places of the large pots near the hero. These pots belong to the story, so the portraits of a
// talk leave space for them.
Grounds PotsBy(Vec2 hero) {
    Grounds pots;
    for (const char* looks : {"prop/capital_pot", "prop/train_pot", "stage/pot_yours"}) {
        const host::Sprite* pot = FindFigure(looks, hero);
        const Area area = pot ? pot->Bounds() : Area();
        if (pot && Area::Around(hero, 2 * kTalkReach).Contains(area.Center())) {
            pots.push_back(Area::Around({area.Center().x, area.min.y}, {area.Size().x, 0}));
        }
    }
    return pots;
}

// Returns the areas of all people near `middle`, also of those who don't take part in the talk. The nearest
// one is first.
Grounds Bystanders(Vec2 middle) {
    std::vector<host::Sprite*> figures;
    host::CollectAll(figures);
    std::erase_if(figures, [=](const host::Sprite* one) {
        const Vec2 way = one->Bounds().Center() - middle;
        return !one->IsVisible() || !one->Image || !IsSomebody(one->Image->Name()) ||
               std::abs(way.x) > kTalkReach.x || std::abs(way.y) > kTalkReach.y;
    });
    Grounds people = GroundsOf(figures, middle);
    std::ranges::sort(people, {}, [=](const Area& one) { return std::abs(one.Center().x - middle.x); });
    return people;
}

// If an earlier line has started a cut-scene in which the speaker arrives, skips to the end of the cut-scene.
// Otherwise the speaker wouldn't be there yet if the player reads fast.
void SkipToArrival(const pellorin::Sentence& line, Vec2 hero) {
    // In units. If the speaker's remaining way is shorter than this, nothing is skipped.
    constexpr float kFarDistance = 1;
    const host::Sprite* speaker = line.Actor.empty() ? FindFigure(FigureOf(line), hero) : nullptr;
    auto* film = speaker ? speaker->Owner().GetAbove<host::Animator>() : nullptr;
    if (film && std::abs(WayOf(speaker->Owner()).x) > kFarDistance) {
        film->Play({}, host::Animator::kAnyLayer, 1);
    }
}

// If the speaker looks different from this line on, also changes the speaker's figure in the stage.
void ChangeLooks(const pellorin::Sentence& line, Vec2 hero) {
    const std::string usual = FigureOf(line), now = SpriteNameIn(line);
    host::Sprite* figure = now != usual ? FindFigure(usual, hero) : nullptr;
    for (const MoodLook& look : MoodLooksOf(usual)) {
        figure = !figure && now != look.Picture ? FindFigure(look.Picture, hero) : figure;
    }
    if (figure) {
        figure->Show(now);
    }
}

// Returns what the hero's figure does while the line tells what he does. Returns null if he does nothing.
const host::Clip* HeroGestureIn(const pellorin::Sentence& line) {
    struct Gesture {
        std::string_view Mood;  // the start of the mood that the hero's portrait has in this line
        const host::Clip* (*Clip)();
    };
    constexpr Gesture kGestures[] = {{"nods", HeroNods},
                                     {"shakes his head", HeroShakesHead},
                                     {"says nothing", nullptr},
                                     {"listens", nullptr},
                                     {"", HeroReachesOut}};  // all other moods
    const std::string_view mood = HeroMoodIn(line);
    const auto* gesture =
        std::ranges::find_if(kGestures, [mood](const Gesture& one) { return mood.starts_with(one.Mood); });
    return !mood.empty() && gesture->Clip ? gesture->Clip() : nullptr;
}

// how much higher the drawing order of people is during a talk
constexpr int kForward = 8;

CameraController* View() {
    const host::Camera* camera = host::Camera::Main();
    return camera ? camera->Owner().GetAbove<CameraController>() : nullptr;
}

// Returns whether the last speaker on this side has left the stage or is just leaving it, in a cut-scene that
// one of the lines has started.
bool HasGone(const Dialogues2& talk, int now, size_t side) {
    const pellorin::Sentence *his = nullptr, *play = nullptr;
    for (int i = 0; i <= now && i < talk.Count(); ++i) {
        const pellorin::Sentence& line = talk[i];
        his = static_cast<size_t>(line.Position) != side ? his : i == now ? nullptr : &line;
        play = line.Actor.empty() ? play : &line;
    }
    const host::Object* actor = his && play ? host::Find(play->Actor) : nullptr;
    if (!actor) {
        return false;
    }
    std::vector<host::Sprite*> cast;
    actor->CollectBelow(cast, true);
    const std::string him = FigureOf(*his);
    // Keeps only the figures of this speaker. There may be several, each with another sprite.
    std::erase_if(cast, [&him](const host::Sprite* one) {
        return !one->Image || (one->Image->Name() != him && !one->Image->Name().starts_with(him + "/"));
    });
    return !cast.empty() && std::ranges::none_of(cast, [](const host::Sprite* one) {
        const auto* runs = one->Owner().Get<RunsOff>();
        return one->Owner().IsActive() && !(runs && runs->Enabled());
    });
}

}  // namespace

void Counter::OnDisable() {
    if (CameraController* view = View()) {
        view->FixedPlace.reset();
    }
    for (const host::Ref<host::Sprite>& part : std::exchange(_forward, {})) {
        if (part) {
            part->Order -= kForward;
        }
    }
    _hero.End(HeroManager::Instance.Get());
}

void Counter::LateUpdate(float dt) {
    constexpr float kWalkSpeed = 4;  // units per second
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
        SkipToArrival((*talk)[_line], hero->WorldPosition());
        ChangeLooks((*talk)[_line], hero->WorldPosition());
        ArrangeView(*hero, *talk);
        const Vec2 feet = _hero.Feet(*hero);
        if (const host::Sprite* speaker = SpeakerOf(*talk, _line, feet)) {
            _hero.LookAt(*hero, GroundOf(*speaker, feet).Center().x);
        }
        auto* gestures = hero->Owner().Get<redev::Gestures>();
        if (const host::Clip* gesture = HeroGestureIn((*talk)[_line]); gestures && gesture) {
            gestures->Play(*gesture);
        }
    }
    _hero.Update(*hero, kWalkSpeed * dt);
    SizeFaces(last >= 0);
    host::Image* portraits[] = {window._prtraitLeft.Get(), window._prtraitCenter.Get(),
                                window._prtraitRight.Get()};
    for (size_t side = 0; side < kFaceSides; ++side) {
        if (const host::Picture* look = portraits[side]->Look;
            look && portraits[side]->Tint != host::Color()) {
            portraits[side]->Look = &ListenerPortrait(*look);
        }
        host::Object& portrait = portraits[side]->Owner();
        Place(portrait, side, last >= 0 && portrait.IsActive(), HasGone(*talk, _line, side));
    }
}

void Counter::SizeFaces(bool areSeen) {
    constexpr float kGrowthPerSecond = 1;  // how much the scale of the portraits changes per second
    const float last = areSeen ? Owner().LocalScale().x : _order.Size;
    const float size = host::MoveTowards(last, _order.Size, kGrowthPerSecond * host::Time().UnscaledDelta);
    Owner().SetLocalScale({size, size, 1});
}

void Counter::Place(host::Object& portrait, size_t side, bool isSeen, bool hasGone) {
    constexpr float kGlideTime = 0.15f;  // seconds
    // Change of the scale per second. A portrait gets narrower until it is gone, like a sheet of paper that
    // turns.
    constexpr float kTurnSpeed = 2;
    const float dt = host::Time().UnscaledDelta, goal = _order.Faces.at(side) / _order.Size;
    auto& rect = *portrait.Get<host::Rect>();
    const Vec2 place = rect.AnchoredPosition();
    const float x = isSeen ? host::Smooth(place.x, goal, _speeds.at(side), kGlideTime, dt) : goal;
    rect.SetAnchoredPosition({x, place.y});
    if (hasGone) {
        const host::Vec3 size = portrait.LocalScale();
        portrait.SetLocalScale({host::MoveTowards(size.x, 0, kTurnSpeed * dt), size.y, size.z});
        portrait.SetActive(portrait.LocalScale().x != 0);
    }
}

// Draws the figures, with all their parts, in front of animals and of things on the ground.
void Counter::BringForward(std::span<host::Sprite* const> figures) {
    for (const host::Sprite* figure : figures) {
        std::vector<host::Sprite*> parts;
        if (figure->Order == kPersonOrder) {
            figure->Owner().CollectBelow(parts, true);
        }
        for (host::Sprite* part : parts) {
            part->Order += kForward;
            _forward.emplace_back(*part);
        }
    }
}

// Chooses the places of the view and of the portraits. If there isn't space for everybody, the last speakers
// are hidden. The portraits get smaller to make space for a large pot, but not for people who only stand
// there.
void Counter::ArrangeView(const HeroManager& hero, const Dialogues2& talk) {
    // Greatest distance between the hero and the middle of the view, in units.
    constexpr float kMaxHeroDistance = 3.6f;
    constexpr float kWidthAtWork = 2.2f;     // units for the hero and his stove or anvil
    constexpr float kHeroWidth = 0.9f;       // units for the hero with all that he wears and holds
    constexpr float kGiantFaceWidth = 1.6f;  // units; enough for both eyes of Putrid's giant face
    CameraController* view = View();
    if (!view) {
        return;
    }
    const Vec2 feet = _hero.Feet(hero);
    const host::Sprite* mouth = MouthOfFace(talk, feet);
    const Vec2 rests = ViewPlaceFor(mouth, view->RestingPlace());
    const bool follows = view->Target.Get() == &hero.Owner();  // false while a script moves the camera
    Vec2 from{follows ? view->ClampToRoom({feet.x - kMaxHeroDistance, 0}).x : rests.x, rests.y};
    Vec2 to{follows ? view->ClampToRoom({feet.x + kMaxHeroDistance, 0}).x : rests.x, rests.y};
    const std::vector<host::Sprite*> figures = FiguresIn(talk, feet);
    BringForward(figures);
    Grounds people = GroundsOf(figures, feet);
    if (mouth) {
        people.insert(people.begin(),
                      Area::Around({mouth->Bounds().Center().x, rests.y}, {kGiantFaceWidth, 0}));
    }
    people.insert(people.begin(), Area::Around(feet, {kHeroWidth, 0}));
    const LargeFaces faces = FacesOf(talk);
    // The view doesn't change while the player reads, unless somebody has come, left or moved.
    const bool reads = _line > 0 && view->FixedPlace;
    const auto isSeen = [&](const Area& one) { return IsPlaceVisible(_order, faces, one); };
    if (reads && std::ranges::all_of(people, isSeen)) {
        return;
    }
    FaceOrder best{.Middle = rests};
    Grounds seen;
    const auto show = [&](const Area& one, float smallest) {
        seen.push_back(one);
        from.y = to.y = FindHeight(Around(seen), rests.y);
        if (const std::optional<FaceOrder> order = FindOrder(faces, seen, from, to, smallest)) {
            best = *order;
            return true;
        }
        seen.pop_back();
        return false;
    };
    const auto showAll = [&](float hero) {
        people.front() = Area::Around(feet, {hero, 0});
        best = {.Middle = rests};
        seen.clear();
        for (const Area& one : people) {
            constexpr float kMinScale = 0.55f;
            show(one, kMinScale);
        }
        return seen.size();
    };
    // Leaves space between the portraits for everything that the hero wears and holds. If there is then no
    // space for another person, leaves only space for the hero's body.
    if (const size_t most = showAll(kMaxBodyWidth); showAll(kHeroWidth) < most) {
        showAll(kMaxBodyWidth);
    }
    if (!reads || !std::ranges::all_of(seen, isSeen)) {
        for (const Area& pot : PotsBy(feet)) {
            constexpr float kSmallerScale = 0.7f;
            show(pot, kSmallerScale);
        }
        for (const Area& one : PeopleMentionedIn(talk, figures, feet)) {
            if (!show(Area::Around(one.Center(), {kWidthAtWork, 0}), best.Size)) {
                show(one, best.Size);
            }
        }
        for (const Area& one : Bystanders(feet)) {
            show(one, best.Size);
        }
        _order = best;
        view->FixedPlace = _order.Middle;
    }
}

}  // namespace content
