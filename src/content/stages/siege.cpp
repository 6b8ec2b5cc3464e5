#include "content/stages/siege.h"

#include <algorithm>
#include <cmath>
#include <span>
#include <string>
#include <utility>

#include "components/game/sfx.h"
#include "content/display/hints.h"
#include "content/paper/figure.h"
#include "content/paper/slips.h"
#include "content/stages/siege_friends.h"
#include "content/stages/siege_turns.h"
#include "content/stages/stage_dangers.h"
#include "content/stages/stage_parts.h"
#include "framework/geometry.h"
#include "framework/utility.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/base/smooth.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/sound/source.h"
#include "host/ui/canvas.h"
#include "localization/text_localizer.h"
#include "stages/pots.h"
#include "stages/tower_defence.h"
#include "ui/chapter/boss_advice.h"
#include "ui/chapter/papers.h"
#include "world/guava_tree.h"

namespace content {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Rect;
using host::Vec2;

constexpr Vec2 kMiddle{0, 0.3f};  // middle of a pot, above the ground
constexpr Vec2 kOutOfSight{0, -100};
constexpr const char* kFire = "stage/pot_fire";
constexpr int kPotOrder = -5, kSteamOrder = -3, kDishOrder = 2, kBeforeFoes = 19, kSignOrder = 20;

Object& CreateAt(std::string_view name, Vec2 place) {
    Object& object = host::CreateObject(name);
    object.SetPosition(place);
    return object;
}

// Adds a clip to an object. It plays from its start each time that the object is switched on.
void PlayOnceShown(Object& object, Clip clip) {
    object.Add<host::Animator>().Plan = host::PlanOf(*KeepClip(std::move(clip)));
}

// --- The three pots that the hero defends ---

// Where monsters appear, in units from their pot. Most places are on the side from which the hero doesn't
// come: he goes to the pot forty times, and each monster on his way costs him time. There are many places,
// because up to forty monsters come at the same time, and they would otherwise stand inside each other.
constexpr Vec2 kLeft[] = {{-4, 0}, {-3.8f, 0}, {-3.6f, 0}, {-3.4f, 0}, {-3.2f, 0},
                          {-3, 0}, {-2.8f, 0}, {-2.6f, 0}, {-2.4f, 0}};
constexpr Vec2 kTop[] = {{2.2f, 0}, {2.4f, 0}, {2.6f, 0}, {2.8f, 0},  {3, 0},
                         {3.2f, 0}, {3.4f, 0}, {3.6f, 0}, {5.6f, -6}, {6, -6}};
constexpr Vec2 kRight[] = {{4, 0}, {3.8f, 0}, {3.6f, 0}, {3.4f, 0}, {3.2f, 0},
                           {3, 0}, {2.8f, 0}, {2.6f, 0}, {2.4f, 0}};

struct Pot {
    std::string_view Name, Points, Dish;
    const char *Picture, *DishPicture, *Friend;
    // The friend's words when the pot is attacked out of view, and when it will soon break.
    std::string_view Cry, LastCall;
    // x relative to the pot, in units. The dish lies where the hero reaches it before the monsters do.
    float FriendStands, DishLies;
    std::span<const Vec2> Besiegers;
};
constexpr Pot kDefended[] = {
    {"PotLeft", "TDSpawningPoint (6)", "_SimmerProduction", "stage/pot_simmer", "stage/carry_simmer",
     "npc/simmer", "西米：「我的鍋！快來！」", "西米：「鍋要破了！什麼都別管，快來！」", -0.95f, 2.2f, kLeft},
    {"PotTop", "TDSpawningPoint", "_NickleProduciton", "stage/pot_nickle", "stage/carry_nickle", "npc/nickle",
     "奈珂：「我的鍋有客人。沒有訂位。」", "奈珂：「我的鍋快沒了。這是尖叫。」", 0.95f, -0.85f, kTop},
    {"PotRight", "TDSpawningPoint (13)", "_GrillProduction", "stage/pot_grill", "stage/carry_grill",
     "npc/grill", "橘兒：「它們在舔我的鍋！」", "橘兒：「再舔一口，我的鍋就沒了！」", 0.95f, -2.2f, kRight},
};

// Returns the animations of a pot. When the siege begins, the sprite of the pot becomes a child of an object
// that shakes. So players see each hit.
const host::AnimatorPlan* PotPlan() {
    constexpr const char *kLook = "Shaker/Look", *kCrack = "Shaker/Look/Crack",
                         *kCracks = "Shaker/Look/Cracks", *kSteamOf = "Steam", *kLost = "Lost";
    const auto state = [&](const char* name, bool hasCrack, bool hasCracks, bool cooks) {
        Clip clip(std::string("Pot ") + name);
        clip.Loops().Switch(kLook, 0).Switch(kLost, 0, 0);
        clip.Switch(kCrack, 0, hasCrack ? host::kForever : 0)
            .Switch(kCracks, 0, hasCracks ? host::kForever : 0);
        return clip.Switch(kSteamOf, 0, cooks ? host::kForever : 0);
    };
    const auto bubbles = [&](Clip clip, float seconds, float by) {
        clip.Scale(kLook, {{0, {1, 1}},
                           {seconds * 0.3f, {1 + by, 1 - by}},
                           {seconds * 0.6f, {1 - by, 1 + by}},
                           {seconds, {1, 1}}});
        return KeepClip(std::move(clip));
    };
    Clip dies("Pot breaks"), wins("Pot is happy");
    dies.Switch(kLook, 0, 0.9f)
        .Switch(kLost, 0.9f)
        .Switch(kSteamOf, 0, 0)
        .Drive(kLook, &host::Sprite::Order, {{0, kBeforeFoes}})
        .Drive(kLost, &host::Sprite::Order, {{0, kBeforeFoes}})
        .Turn(kLook,
              {{0, 0}, {0.1f, 6}, {0.2f, -6}, {0.3f, 8}, {0.4f, -8}, {0.55f, 10}, {0.7f, -10}, {0.9f, 0}})
        .Scale(kLook, {{0.6f, {1, 1}}, {0.9f, {1.35f, 1.25f}}})
        .Scale(kLost, {{0.9f, {1.3f, 0.3f}}, {1.05f, {0.95f, 1.1f}}, {1.2f, {1, 1}}})
        .Lasts(2);
    wins.Loops()
        .Switch(kLook, 0)
        .Switch(kLost, 0, 0)
        .Switch(kCrack, 0, 0)
        .Switch(kCracks, 0, 0)
        .Move(
            kLook,
            {{0, kMiddle * -1}, {0.2f, Vec2{0, 0.25f} - kMiddle}, {0.4f, kMiddle * -1}, {0.6f, kMiddle * -1}})
        .Scale(kLook, {{0.38f, {1, 1}}, {0.45f, {1.12f, 0.88f}}, {0.6f, {1, 1}}});
    host::AnimatorPlan plan("A pot under siege");
    plan.State("TDTower", bubbles(state("waits", false, false, false), 2.4f, 0.012f));
    plan.State("TDTowerHealth_3", bubbles(state("cooks", false, false, true), 1.2f, 0.025f));
    plan.State("TDTowerHealth_2", bubbles(state("is hurt", true, false, true), 1, 0.03f));
    plan.State("TDTowerHealth_1", bubbles(state("is cracked", false, true, true), 0.6f, 0.045f));
    plan.State("TDTowHealth_0", bubbles(state("nearly breaks", true, true, false), 0.24f, 0.07f));
    plan.State("TDTowerDie", KeepClip(std::move(dies)));
    plan.State("TDTowerWin", KeepClip(std::move(wins)));
    return host::KeepPlan(std::move(plan));
}

// Adds steam, which is visible while the pot cooks.
void AddSteam(Object& pot, float height) {
    Object& steam = host::CreateObject("Steam", &pot);
    steam.SetLocalPosition({});
    PlaceProp("fx/steam", pot.Position().XY() + Vec2{0, height}, kSteamOrder, 0, &steam).SetName("Cloud");
    constexpr float kCloudRiseTime = 1.6f;
    steam.Add<host::Animator>().Plan = host::PlanOf(*KeepClip(
        Clip("A pot steams")
            .Loops()
            .Move("Cloud", {{0, {0, 0.5f}}, {kCloudRiseTime, {0.08f, 1}}})
            .Scale("Cloud", {{0, {0.3f, 0.3f}}, {0.5f, {0.9f, 0.9f}}, {kCloudRiseTime, {0.1f, 0.1f}}})));
}

void SetUpPot(size_t number, host::Scene& stage) {
    const Pot& row = kDefended[number];
    Object& pot = NeededPart(stage, row.Name);
    const Vec2 floor = pot.Position().XY() - kHeroCenter;
    pot.SetPosition(floor + kMiddle);
    Object& look = PlaceProp(row.Picture, floor, kPotOrder, 0, &pot);
    look.SetName("Look");
    PlaceProp(kFire, floor, kPotOrder + 1, 0, &look);
    PlaceProp("stage/pot_crack_1", floor, kPotOrder + 1, 0, &look).SetName("Crack");
    PlaceProp("stage/pot_crack_2", floor, kPotOrder + 1, 0, &look).SetName("Cracks");
    PlaceProp("stage/pot_lost", floor, kPotOrder, 0, &pot).SetName("Lost");
    AddSteam(pot, 0.5f);
    Object& body = host::CreateObject("Body", &pot);
    body.SetLocalPosition({});
    auto& shape = body.Add<host::BoxCollider>();
    shape.Size = {0.85f, 0.75f};
    shape.IsTrigger = true;
    pot.GetOrAdd<host::Animator>().Plan = PotPlan();
    AddFriendAtPot(
        {number, row.Friend, row.DishPicture, floor + Vec2{row.FriendStands, 0}, floor.x + row.DishLies});

    Object& points = CreateAt(row.Points, floor + kHeroCenter);
    for (Vec2 place : row.Besiegers) {
        host::CreateObject("Point", &points).SetLocalPosition(place);
    }

    Object& dish = PlaceProp(row.DishPicture, floor + Vec2{row.DishLies, 0.12f}, kDishOrder);
    dish.SetName(row.Dish);
    dish.Add<host::Body>().Kind = host::BodyKind::Kinematic;
    // the area is high, so that the hero also takes the dish when he jumps over it
    auto& reach = dish.Add<host::BoxCollider>();
    reach.IsTrigger = true;
    reach.Size = {0.6f, 1.6f};
    reach.Offset = {0, 0.7f};
    PlaceProp("fx/glow", floor + Vec2{row.DishLies, 0.32f}, kDishOrder - 1, 0, &dish);
    Object& arrow = PlaceProp("ui/hint/arrow", floor + Vec2{row.DishLies, 0.9f}, kDishOrder, 0, &dish);
    arrow.SetName("Arrow");
    PlayOnceShown(dish, Clip("A dish is ready")
                            .Loops()
                            .Move("Arrow", {{0, {0, 0.8f}}, {0.35f, {0, 0.65f}}, {0.7f, {0, 0.8f}}}));
    dish.Add<host::SoundEmitter>().Event = "event:/_Chpt03_towerDefence/DishReady";
}

// --- Markers at the screen's edge ---

// On a phone, the next two functions move a marker away from the buttons in the lower corners of the screen.
// MarkerPlaceOnPhone moves it sideways, to the space between the buttons. AboveKeys moves it up, above the
// buttons. A marker outside of the screen isn't moved.
Vec2 MarkerPlaceOnPhone(Vec2 mark) {
    constexpr float kMinX = 290, kMaxX = 796;  // screen points
    const bool isFree = !redev::Porting::IsMobile || mark.x < 0;
    return {isFree ? mark.x : std::clamp(mark.x, kMinX, kMaxX), mark.y};
}
Vec2 AboveKeys(Vec2 mark) {
    constexpr float kMinY = 260;
    return {mark.x, MarkerPlaceOnPhone(mark) == mark ? mark.y : std::max(mark.y, kMinY)};
}

// --- The hero's own pot ---

// Shows how much food the hero has brought to his own pot: the pot and the heap in it grow. While he carries
// a dish, his hands are full, so the markers of other dishes are half transparent, and an arrow points at his
// pot. If his pot is out of view, there is a marker at the edge of the screen instead.
class ServingSigns : public host::Component {
public:
    host::Ref<Object> Heap, Arrow;
    host::Ref<Object> Guest;  // the arrow over the guest to whom the hero must speak after the siege
    host::Ref<host::CanvasGroup> Waiting;
    host::Ref<Rect> Mark;

    void Update(float) override {
        const auto* stage = dynamic_cast<pellorin::SceneDataTowerDefence*>(pellorin::SceneEvent::Current);
        if (!stage) {
            return;
        }
        // in each frame the heap grows by this fraction of what is missing
        constexpr float kHeapGrowth = 0.1f;
        constexpr float kPotGrowth = 0.45f;  // a full pot is larger by this fraction
        constexpr float kPaleAlpha = 0.5f;
        const float full =
            static_cast<float>(stage->MyPotProgress()) / pellorin::SceneDataTowerDefence::MyPotProgressMax;
        _heap += (full - _heap) * kHeapGrowth;
        Heap->SetLocalScale({0.6f + 0.4f * _heap, _heap, 1});
        const float size = 1 + kPotGrowth * _heap;
        Owner().SetLocalScale({size, size, 1});

        const bool carries = pellorin::HeroCarriesDish() && !stage->Won();
        const bool waits = std::ranges::any_of(
            stage->Pots(), [](const pellorin::PotToDefence& pot) { return pot.CookingDuration <= 0; });
        const bool isHeld = pellorin::Timeline::IsAnyPlaying();
        const bool isCalled = std::ranges::any_of(
            stage->Pots(), [](const pellorin::PotToDefence& pot) { return pot.Root && pot.IsNearlyLost(); });
        // This hint is for players who think that they only have to defend the pots.
        if (waits && !carries && !isHeld && !isCalled && stage->MyPotProgress() == 0) {
            pellorin::BossAdvice::SayAbove("把煮好的菜端進你的鍋子！", pellorin::BossAdvice::kStep,
                                           pellorin::BossAdvice::kBelowCards);
        }
        const bool isSeen = Owner().Get<host::Sprite>()->IsVisible();
        Arrow->SetActive(carries);
        Guest->SetActive(stage->Won() && !isHeld);
        Waiting->Alpha = carries ? kPaleAlpha : 1;
        Mark->Owner().SetActive(carries && !isSeen);
        if (carries && !isSeen) {
            PlaceMark();
        }
    }

private:
    // Places the marker of the hero's own pot. If the pot is to the left or right of the screen, this marker
    // is above the markers of the other pots, which are at the same place. If the pot is below the screen,
    // the marker is right at the edge: farther up it would cover the fight.
    void PlaceMark() {
        constexpr float kPadding = 150, kEdgePadding = 60;  // screen points
        constexpr Vec2 kAboveWarning{0, 150};
        const float x = host::Camera::Main()->WorldToScreen(Owner().Position()).x;
        const bool isBeside = x < kPadding || x > host::kScreenSize.x - kPadding;
        const Vec2 place = pellorin::SceneDataTowerDefence::GetAnchordPosition(
            Owner().Position(), *Mark->Owner().Parent()->Get<Rect>(), isBeside ? kPadding : kEdgePadding);
        Mark->SetAnchoredPosition(isBeside ? AboveKeys(place) + kAboveWarning : MarkerPlaceOnPhone(place));
    }

    float _heap = 0;
};

void SetUpOwnPot(Object& area, Rect& mark, host::CanvasGroup& waiting) {
    Vec2& takes = area.Get<host::BoxCollider>()->Size;
    const Vec2 floor{area.Position().x, area.Position().y - takes.y / 2};
    Object& pot = PlaceProp("stage/pot_yours", floor, kPotOrder, 0, &area);
    // The area is at least as wide as the pot, so that the hero can put a dish in wherever he touches the
    // pot.
    takes.x = std::max(takes.x, pot.Get<host::Sprite>()->Image->WorldArea().Size().x);
    PlaceProp(kFire, floor, kPotOrder + 1, 0, &pot);
    Object& heap = PlaceProp("stage/pot_heap", floor + Vec2{0, 0.52f}, kPotOrder - 1, 0, &pot);
    auto& signs = pot.Add<ServingSigns>();
    signs.Heap = heap;
    signs.Arrow = AddPointer(pot, floor + Vec2{0, 1.3f});
    Object& guest = NeededPart(area.InScene(), "TalkToExit/EndingDebut/milk_tea");
    // the arrow is a child of the guest, so it moves with the guest
    signs.Guest = AddPointer(guest, guest.Position().XY() + Vec2{0, 1.1f});
    signs.Mark = mark;
    signs.Waiting = waiting;

    Object& putIn = CreateAt("_putinFx", floor + Vec2{0, 0.8f});
    PlaceProp("fx/charge_ring", putIn.Position().XY(), kSignOrder, 0, &putIn).SetName("Ring");
    PlaceProp("fx/steam", putIn.Position().XY(), kSignOrder, 0, &putIn).SetName("Steam");
    PlayOnceShown(putIn,
                  Clip("A dish goes in")
                      .Switch("Ring", 0, 0.4f)
                      .Scale("Ring", {{0, {0.3f, 0.3f}}, {0.4f, {2.2f, 2.2f}}})
                      .Switch("Steam", 0, 0.9f)
                      .Move("Steam", {{0, {}}, {0.9f, {0, 0.9f}}})
                      .Scale("Steam", {{0, {0.5f, 0.5f}}, {0.3f, {1.8f, 1.8f}}, {0.9f, {0.2f, 0.2f}}}));
    putIn.Add<host::SoundEmitter>().Event = "event:/_Chpt03_towerDefence/Cook";
}

// --- The display ---

constexpr int kBelowDisplay = 95;
constexpr float kRightOfHealth = 100;  // points by which the pots' bars are right of the screen's middle
constexpr Vec2 kOffScreen{-2000, -2000};

host::Image& AddImage(Object& parent, std::string_view name, std::string_view picture, Vec2 size,
                      Vec2 place) {
    auto& image = host::CreateRect(name, &parent, size, place).Owner().Add<host::Image>();
    image.Show(picture);
    image.KeepAspect = true;
    image.TakesPointer = false;
    return image;
}

// Adds a bar that gets shorter from right to left.
host::Image& AddFill(Object& parent, std::string_view name, host::Color tint) {
    auto& fill = host::CreateRect(name, &parent).Stretch(3).Owner().Add<host::Image>();
    fill.Tint = tint;
    fill.Method = host::Image::Fill::Horizontal;
    fill.TakesPointer = false;
    return fill;
}

// Adds a panel of paper as a background. Without it, players couldn't see its contents well in front of the
// planks.
Object& AddCard(Object& parent, Vec2 size, Vec2 place = {}) {
    host::Image& card = AddImage(parent, "Card", "ui/slip", size, place);
    card.KeepAspect = false;
    card.Border = kSlipBorder;
    return card.Owner();
}

// Shakes a sign of a pot that will soon break, but not during a cut-scene. Returns how far the sign is
// turned, from 0 to 1.
float ShakeIfNearlyLost(Object& sign, const pellorin::PotToDefence& pot) {
    constexpr double kShakesPerSecond = 2.5;
    constexpr float kTurn = 10, kSwell = 0.25f;  // degrees; fraction of the size
    const float shake =
        pot.Defensive && pot.IsNearlyLost() && !pellorin::Timeline::IsAnyPlaying()
            ? static_cast<float>(std::sin(2 * host::kPi * kShakesPerSecond * host::Time().Now))
            : 0;
    sign.SetLocalAngles({0, 0, kTurn * shake});
    sign.SetLocalScale({1 + kSwell * std::abs(shake), 1 + kSwell * std::abs(shake), 1});
    return std::abs(shake);
}

// The last call for a pot that will soon break, wherever the hero is: the pot's bar flashes red, its friend
// cries for help, and an alarm rings. One lost pot ends the siege.
class LastCall : public host::Component {
public:
    size_t Pot = 0;

    void LateUpdate(float dt) override {
        constexpr float kInterval = 7, kReadingTime = 3.5f;  // seconds
        const auto* stage = dynamic_cast<pellorin::SceneDataTowerDefence*>(pellorin::SceneEvent::Current);
        if (!stage || !stage->Pots()[Pot].Root) {
            return;  // the stage is still loading
        }
        const pellorin::PotToDefence& pot = stage->Pots()[Pot];
        const float shake = ShakeIfNearlyLost(*Owner().Find("Pot"), pot);
        Owner().Find("Card")->Get<host::Image>()->Tint = Lerp(host::Color(), kAccent, shake);
        _rests -= dt;
        if (pot.IsNearlyLost() && _rests <= 0 && !pellorin::Timeline::IsAnyPlaying()) {
            _rests = kInterval;
            pellorin::BossAdvice::SayAbove(kDefended[Pot].LastCall, kReadingTime,
                                           pellorin::BossAdvice::kBelowCards);
            pellorin::Sfx::PlayOneShot("event:/_Chpt03_towerDefence/PotAlarm", {});
        }
    }

private:
    float _rests = 0;  // seconds until the friend may call again
};

void AddBars(Object& canvas) {
    Object& bars = host::CreateRect("Pots", &canvas, {600, 60})
                       .SetAnchor({0.5f, 1})
                       .SetAnchoredPosition({kRightOfHealth, -36})
                       .Owner();
    float at = -330;
    size_t number = 0;
    for (const Pot& pot : kDefended) {
        Object& root = host::CreateRect("Bars", &bars, {150, 50}, {at, 0}).Owner();
        AddCard(root, {166, 62});
        Object& bar = host::CreateRect("Bar", &root, {74, 18}, {28, -4}).Owner();
        auto& back = bar.Add<host::Image>();
        back.Tint = kInk;
        back.TakesPointer = false;
        AddFill(bar, "BarRed", kAccentShade);
        AddFill(bar, "BarGreen", host::Color::Hex(0xa5c45a));
        AddImage(root, "Pot", pot.Picture, {52, 52}, {-42, 0});
        FadeOverOthers(root, pellorin::Paper::Card);
        root.Add<LastCall>().Pot = number++;
        at += 160;
    }
}

void AddDeliveries(Object& canvas) {
    // The panel is beside the pots' bars, because below them it would hide the upper floor.
    Object& panel = host::CreateRect("_myPotUiRoot", &canvas, {320, 50})
                        .SetAnchor({0.5f, 1})
                        .SetAnchoredPosition({kRightOfHealth + 235, -36})
                        .Owner();
    AddCard(panel, {320, 62});
    Object& bar = host::CreateRect("Bar", &panel, {230, 18}, {30, -11}).Owner();
    auto& back = bar.Add<host::Image>();
    back.Tint = kInk;
    back.TakesPointer = false;
    Rect& progress = host::CreateRect("_MyPotProgress", &bar);
    progress.SetPivot({0, 0.5f}).Stretch(3);
    auto& fill = progress.Owner().Add<host::Image>();
    fill.Tint = host::Color::Hex(0xffc94f);
    fill.TakesPointer = false;
    AddImage(panel, "Pot", "stage/pot_yours", {56, 56}, {-120, 0});
    Object& title = host::CreateRect("Title", &panel, {230, 24}, {30, 10}).Owner();
    host::Text& words = Write(title, "傳奇料理", 18);
    words.Tint = kInk;
    words.TakesPointer = false;
    title.Add<redev::LocalizeOnStart>();
    FadeOverOthers(panel, pellorin::Paper::Card);
}

// An arrow beside a marker at the edge of the screen. It points to the thing outside of the screen that the
// marker stands for.
class WayArrow : public host::Component {
public:
    host::Ref<Object> Goal;

    void LateUpdate(float) override {
        constexpr float kArrowDistance = 62, kMargin = 24;  // points
        const Vec2 mark = Owner().Parent()->Position().XY();
        const Vec2 way = host::Camera::Main()->WorldToScreen(Goal->Position()) - mark;
        Vec2 place = way.Normalized() * kArrowDistance;
        if (mark.y + place.y < kMargin) {  // otherwise the arrow would be below the screen
            place = {std::copysign(kArrowDistance, way.x), kMargin - mark.y};
        }
        Owner().Get<Rect>()->SetAnchoredPosition(place);
        Owner().SetLocalAngles({0, 0, redev::SignedAngle({0, -1}, way)});
    }
};

void AddArrow(Object& mark, Object& goal) {
    AddImage(mark, "Arrow", "ui/hint/arrow", {40, 35}, {}).Owner().Add<WayArrow>().Goal = goal;
}

// The panel for a dish that the hero should get. It leaves space for a warning about the same pot: it is
// below the warning, or beside it for the upper pot. Farther down, the upper pot's panel would be in the
// middle of the screen, and look like a part of the stage.
class WaitingDish : public host::Component {
public:
    size_t Pot = 0;

    void LateUpdate(float) override {
        constexpr float kSideOffset = 150, kLeftEdgeWidth = 300, kUnderAdvice = -36;  // points
        constexpr Vec2 kBelow{0, -104};
        constexpr size_t kUpperPot = 1;
        const auto* stage = dynamic_cast<pellorin::SceneDataTowerDefence*>(pellorin::SceneEvent::Current);
        if (!stage || !stage->Pots()[Pot].ReadySymbol) {
            return;
        }
        const pellorin::PotToDefence& pot = stage->Pots()[Pot];
        const Vec2 mark = pot.ReadySymbol->AnchoredPosition();
        const bool isWarned = pot.Ui.WarnMark && pot.Ui.WarnMark->AnchoredPosition() == mark;
        Vec2 place;
        if (Pot != kUpperPot) {
            place = kBelow + MarkerPlaceOnPhone(mark) - mark;
        } else {
            place = {!isWarned ? 0 : mark.x < kLeftEdgeWidth ? kSideOffset : -kSideOffset, kUnderAdvice};
        }
        Owner().Get<Rect>()->SetAnchoredPosition(place);
    }
};

// The warning that monsters attack a pot. The stage makes a copy for each pot, and sets its position. Each
// copy shows the image of its pot, and the direction to it. The icon is a child, because it must be moved if
// it would cover the buttons of a phone or a dish on the ground.
class Warning : public host::Component {
public:
    void Start() override {
        _sign = Owner().Find("Sign")->Get<Rect>();
        const auto* stage = dynamic_cast<pellorin::SceneDataTowerDefence*>(pellorin::SceneEvent::Current);
        for (size_t i = 0; stage && i < std::size(kDefended); ++i) {
            const pellorin::PotToDefence& pot = stage->Pots()[i];
            if (pot.Ui.WarnMark && &pot.Ui.WarnMark->Owner() == &Owner()) {
                AddImage(_sign->Owner(), "Pot", kDefended[i].Picture, {66, 66}, {});
                AddArrow(_sign->Owner(), *pot.Root);
                _pot = i;
            }
        }
    }

    void LateUpdate(float dt) override {
        constexpr float kRiseSpeed = 900;  // points per second
        const Vec2 mark = Owner().Get<Rect>()->AnchoredPosition();
        _above = host::MoveTowards(_above, AboveDishes(Owner().Position().XY()), kRiseSpeed * dt);
        _sign->SetAnchoredPosition(AboveKeys(mark) - mark + Vec2{0, _above});
        if (mark.x > 0) {
            CryOnce();
        }
        if (const auto* stage =
                dynamic_cast<pellorin::SceneDataTowerDefence*>(pellorin::SceneEvent::Current)) {
            ShakeIfNearlyLost(_sign->Owner(), stage->Pots()[_pot]);
        }
    }

private:
    static float AboveDishes(Vec2 sign) {
        constexpr Vec2 kCoveredDistance{95, 110};
        constexpr float kHeightWithArrow = 165;  // points
        const auto* stage = dynamic_cast<pellorin::SceneDataTowerDefence*>(pellorin::SceneEvent::Current);
        for (size_t i = 0; stage && i < std::size(kDefended); ++i) {
            const auto& dish = stage->Pots()[i].Prouction;  // null until the siege begins
            if (!dish || !dish->Owner().IsActive()) {
                continue;
            }
            const Vec2 way = host::Camera::Main()->WorldToScreen(dish->Owner().Position()) - sign;
            if (std::abs(way.x) < kCoveredDistance.x && std::abs(way.y) < kCoveredDistance.y) {
                return way.y + kHeightWithArrow;
            }
        }
        return 0;
    }

    void CryOnce() {
        constexpr float kReadingTime = 3;  // seconds
        const auto* stage = dynamic_cast<pellorin::SceneDataTowerDefence*>(pellorin::SceneEvent::Current);
        if (stage && std::exchange(_lastWave, stage->Wave()) != stage->Wave()) {
            pellorin::BossAdvice::SayAbove(kDefended[_pot].Cry, kReadingTime,
                                           pellorin::BossAdvice::kBelowCards);
        }
    }

    host::Ref<Rect> _sign;
    size_t _pot = 0;
    int _lastWave = -1;  // number of the last wave in which the friend called for help
    float _above = 0;
};

// Adds the warnings for pots that monsters attack, and a panel for each finished dish that the hero should
// fetch. Returns the parent of these panels.
host::CanvasGroup& AddMarks(Object& canvas, host::Scene& stage) {
    for (const char* name : {"Warn", "_WarnLeft", "_WarnUP", "_WarnRight"}) {
        AddImage(canvas, name, "stage/pot_warn", {110, 110}, kOffScreen);
    }
    Object& warn = *canvas.Find("Warn");
    warn.Get<host::Image>()->SetEnabled(false);
    AddImage(warn, "Sign", "stage/pot_warn", {110, 110}, {});
    warn.Add<Warning>();
    Object& waiting = AddStretched(canvas, "Dishes that wait");
    size_t number = 0;
    for (const char* name : {"_ReadyLeft", "_ReadyCenter", "_ReadyRight"}) {
        const Pot& pot = kDefended[number];
        Object& root = host::CreateRect(name, &waiting, {84, 84}, kOffScreen).Owner();
        Object& card = AddCard(root, {88, 80});
        card.Add<WaitingDish>().Pot = number++;
        AddArrow(card, *FindOrMakePart(stage, pot.Name));
        AddImage(card, "Dish", pot.DishPicture, {62, 62}, {});
    }
    return waiting.Add<host::CanvasGroup>();
}

Rect& AddWayHome(Object& canvas, Object& ownPot) {
    Rect& mark = host::CreateRect("Way home", &canvas, {100, 100}, kOffScreen);
    mark.SetAnchor({0, 0});
    Object& card = AddCard(mark.Owner(), {96, 80});
    AddArrow(card, ownPot);
    AddImage(card, "Pot", "stage/pot_yours", {78, 78}, {});
    return mark;
}

// --- Help for the hero ---

// When the hero has lost a pot, the siege starts again, but his health isn't restored. So a drink lies beside
// his own pot, and he can take it before the first monsters come.
void AddDrink(Vec2 floor) {
    constexpr float kAllHealth = 100000;
    Object& drink = CreateAt("Drink", floor + Vec2{-0.55f, 0.16f});
    PlaceProp("dish/HealthRegenerationGuavaJuiceRecipe", drink.Position().XY(), kDishOrder, 0, &drink)
        .SetLocalScale({0.8f, 0.8f, 1});
    auto& reach = drink.Add<host::BoxCollider>();
    reach.IsTrigger = true;
    reach.Size = {1.2f, 0.5f};
    auto& heals = drink.Add<redev::quastel::GuavaTreeHeadGuava>();
    heals.HealthToAdd = kAllHealth;
    heals.DelayToAvailable = 2.2f;  // in seconds; first the curtain opens
    heals.FxPick = AddSound(drink, "Drunk", "event:/Guava/Heal");
}

void AddRest(Vec2 floor) {
    Object& spark = PlaceProp("ui/heart", kOutOfSight, kSignOrder);
    spark.SetName("FX_Heal_Big");
    PlaceCandy("SpeedUp", kOutOfSight);
    CreateAt("Reenforce", floor);
}

}  // namespace

void DressSiege(Object& ownPot) {
    host::Scene& stage = ownPot.InScene();
    for (size_t i = 0; i < std::size(kDefended); ++i) {
        SetUpPot(i, stage);
    }
    Object& canvas = host::CreateCanvas("CanvasTowerDefence", kBelowDisplay).Owner();
    FadeOverOthers(canvas, pellorin::Paper::Marks);
    AddBars(canvas);
    AddDeliveries(canvas);
    host::CanvasGroup& waiting = AddMarks(canvas, stage);
    SetUpOwnPot(ownPot, AddWayHome(canvas, ownPot), waiting);
    AddDrink({ownPot.Position().x, ownPot.Position().y - ownPot.Get<host::BoxCollider>()->Size.y / 2});
    AddRest(ownPot.Position().XY());
    AddTurns(ownPot);
}

}  // namespace content
