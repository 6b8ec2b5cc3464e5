#include "content/display/battle_hud.h"

#include <algorithm>
#include <utility>

#include "components/fx_items.h"
#include "components/fx_manager.h"
#include "content/display/sliding_digits.h"
#include "content/paper/slips.h"
#include "content/people/talking_window.h"
#include "dialogue/talking_ui_manager.h"
#include "framework/game_side.h"
#include "framework/geometry.h"
#include "framework/utility.h"
#include "host/animation/animator.h"
#include "host/base/smooth.h"
#include "host/drawing/camera.h"
#include "host/drawing/ready_picture.h"
#include "host/input/input.h"
#include "host/storage/preferences.h"
#include "host/ui/layout.h"
#include "localization/text_localizer.h"
#include "progress/game_manager.h"
#include "scene/camera_controller.h"
#include "scene/interactables.h"
#include "ui/chapter/battle_ui_manager.h"
#include "ui/chapter/flying_items.h"
#include "ui/chapter/hud_parts.h"
#include "ui/chapter/new_hints.h"
#include "ui/chapter/papers.h"
#include "ui/chapter/status_bars.h"
#include "world/interactable.h"
#include "world/traps.h"

namespace content {
namespace {

using host::Clip;
using host::Color;
using host::Image;
using host::Object;
using host::Rect;
using host::Text;
using host::TextAlign;
using host::Vec2;
using redev::quastel::BattleUiManager;
using Group = host::CanvasGroup;

constexpr int kPromptOrder = 90, kHudOrder = 100;  // behind the pages
constexpr int kDeathOrder = 120;                   // in front of the display `battleUiRemake`
constexpr int kBlackOrder = 400;                   // in front of the battle's whole display
constexpr Color kMana = Color::Hex(0x2fc4d4);
constexpr Color kNothing{0, 0, 0, 0};

// Adds a part of the display. `anchor` is a corner or a side of the screen. `place` is the position of the
// part's middle, relative to the anchor.
Object& AddAnchored(Object& parent, std::string_view name, Vec2 anchor, Vec2 place, Vec2 size) {
    Rect& rect = host::CreateRect(name, &parent, size);
    rect.SetAnchor(anchor).SetAnchoredPosition(place);
    return rect.Owner();
}

host::Animator& Animate(Object& object, host::AnimatorPlan plan) {
    auto& animator = object.Add<host::Animator>();
    animator.Plan = KeepPlan(std::move(plan));
    animator.Unscaled = true;
    return animator;
}

// --- The bars ---

constexpr int kSegments = 20;  // enough for 400 points of health and shields
constexpr Vec2 kSegmentSize{46, 28};

redev::quastel::HealthPair& AddSegment(Object& row) {
    static const Clip* const tremble = KeepClip(Clip("Segment trembles")
                                                    .Move("Shake", {{0, {0, 0}},
                                                                    {0.04f, {-4, 3}},
                                                                    {0.1f, {4, -3}},
                                                                    {0.16f, {-3, -2}},
                                                                    {0.22f, {2, 1}},
                                                                    {0.28f, {0, 0}}}));
    Object& segment = host::CreateRect("Segment", &row, kSegmentSize).Owner();
    host::AnimatorPlan plan("Segment of health");
    plan.State("Still");
    plan.State(redev::quastel::HealthPair::AniShake, tremble).GoAtEnd("Still");

    Object& shaken = AddStretched(segment, "Shake");
    Draw(shaken, "ui/segment_back").TakesPointer = false;
    Draw(AddStretched(shaken, "Background"), "ui/segment").TakesPointer = false;
    Object& fill = AddStretched(AddStretched(shaken, "Fill Area"), "Fill");
    Image& look = Draw(fill, "ui/segment_fill");
    look.Tint = kAccent;
    look.Method = Image::Fill::Horizontal;
    look.TakesPointer = false;

    auto& health = segment.Add<redev::quastel::HealthPair>();
    health._Slider._Parent = segment.Get<Rect>();
    health._Slider._image = look;
    health._animator = Animate(segment, std::move(plan));
    return health;
}

redev::quastel::SimpleSlider AddBar(Object& bar, Color tint) {
    bar.Add<Image>().Tint = kInk;
    Image& fill = AddStretched(bar, "Fill").Add<Image>();
    fill.Owner().Get<Rect>()->Stretch(3);
    fill.Tint = tint;
    fill.Method = Image::Fill::Horizontal;
    return {._Parent = bar.Get<Rect>(), ._Fill = fill.Owner().Get<Rect>(), ._image = fill};
}

void AddStatusBars(Object& panel) {
    auto& bars = panel.Add<redev::quastel::StatusBars>();
    Draw(Add(panel, "Heart", {0, 0}, {40, 40}), "ui/heart");
    Object& row = Add(panel, "Health", {44, 4}, {kSegmentSize.x * kSegments, kSegmentSize.y});
    row.Add<host::LineLayout>().Spacing = -4;
    for (int i = 0; i < kSegments; ++i) {
        bars.Health.emplace_back(AddSegment(row));
    }
    Object& will = Add(panel, "Will", {46, 36}, {150, 12});
    auto& pair = will.Add<redev::quastel::BarPair>();
    pair._Slider = AddBar(will, kMana);
    bars.Will = pair;
}

// Adds the row below the bars: the time that the player has played, and the weapons in the hero's hands.
void AddTimeAndWeapons(Object& panel) {
    constexpr Vec2 kFirstPlace{46, 54}, kDigit{12, 22};
    // kPartDistance: points from the hours to the minutes, and from the minutes to the seconds
    constexpr float kLetters = 19, kPartDistance = 34;
    Draw(Add(panel, "Slip", {32, 46}, {160, 38}), "ui/slip", kSlipBorder).TakesPointer = false;
    auto& time = panel.Add<redev::quastel::SlidingNumberGameTime>();
    float x = kFirstPlace.x;
    for (host::Ref<redev::RedevFxSlidingNumber>* part :
         {&time.Hour, &time.Minutes, &time.Seconds, &time.CentSeconds}) {
        *part = AddSlidingDigits(panel, {x, kFirstPlace.y}, kDigit, 2, kLetters);
        if (part != &time.CentSeconds) {
            Write(Add(panel, "Colon", {x + 2 * kDigit.x, kFirstPlace.y},
                      {kPartDistance - 2 * kDigit.x, kDigit.y}),
                  ":", kLetters);
        }
        x += kPartDistance;
    }

    constexpr Vec2 kWeapon{40, 40};
    const auto hand = [&panel, kWeapon](float left) -> Image& {
        Object& icon = Add(panel, "Weapon", {left, 36}, kWeapon);
        auto& image = icon.Add<Image>();
        image.KeepAspect = true;
        image.TakesPointer = false;
        return image;
    };
    auto& hands = panel.Add<redev::quastel::CurrentWeaponOnHand>();
    hands.MainWeapon = hand(206);
    hands.SubWeapon = hand(252);
}

// --- The corner buttons ---

Object& AddCornerButton(Object& corner, std::string_view name, std::string_view picture, float fromRight) {
    Object& button = AddAnchored(corner, name, {1, 1}, {-fromRight, -29.7f}, {50, 50});
    Draw(button, picture);
    button.Add<host::Button>();
    return button;
}

// Adds a small icon to the bag's button. `Hint` shows the icon when the bag contains something new of one
// kind, for example a new dish.
template <class Hint>
void AddNewHint(Object& bag, std::string_view picture, Vec2 place) {
    Object& hint = host::CreateObject("New " + std::string(picture), &bag);
    Object& sign = AddAnchored(bag, "Sign", {0, 0}, place, {24, 24});
    Draw(sign, picture).TakesPointer = false;
    sign.SetActive(false);
    hint.Add<redev::FxGameObject>().TheGameObject = sign;
    hint.Add<Hint>().New = hint.Add<redev::FxManager>();
}

void AddCorner(Object& hud) {
    Object& corner = AddStretched(hud, "TopRight");
    AddCornerButton(corner, "Setting", "ui/gear", 30);
    Object& bag = AddCornerButton(corner, "Inventory", "ui/bag", 90);
    Object& isNew = AddAnchored(bag, "FxNew", {1, 1}, {-4, -4}, {24, 24});
    Draw(isNew, "ui/new").TakesPointer = false;
    isNew.SetActive(false);
    AddNewHint<redev::quastel::BuffboockNewDisplayer>(bag, "ui/served", {2, 0});
    AddNewHint<redev::quastel::WeaponCraftingNewHintDisplayer>(bag, "ui/anvil", {26, -2});
}

// Adds the button that calls Simmer for help. Its name appears while the pointer is over it.
Object& AddRoadsideHelp(Object& hud) {
    Object& help = AddAnchored(hud, "CallSimmer", {1, 1}, {-52, -86}, {70, 40});
    Draw(help, "ui/slip", kSlipBorder);
    Write(AddStretched(help, "Sign"), "SOS", 16).TakesPointer = false;  // untranslated
    auto& call = help.Add<redev::quastel::CallSimmer>();
    call._button = help.Add<host::Button>();
    call._nameText =
        WriteOnScene(AddAnchored(help, "Name", {0, 0.5f}, {-150, 8}, {270, 24}), "", 18, TextAlign::Right);
    call._descriptionText = WriteOnScene(AddAnchored(help, "Description", {0, 0.5f}, {-250, -20}, {470, 24}),
                                         "", 18, TextAlign::Right);
    return help;
}

// --- Where the hero is, and what happens to him ---

// Pauses the animation of the stage's name while somebody speaks, unless the name was already visible for a
// second, which is enough to read it.
class WaitsForTalk : public host::Component {
public:
    void Update(float dt) override {
        constexpr float kReadingTime = 1;  // seconds
        const bool talks = redev::quastel::TalkingUIManager::Showing();
        const float shown = Owner().Get<Group>()->Alpha;
        _read = shown == 0 ? 0 : _read + (shown == 1 && !talks ? dt : 0);
        Owner().Get<host::Animator>()->Speed = talks && _read < kReadingTime ? 0 : 1;
    }

private:
    float _read = 0;  // seconds for which the name was visible
};

Text& AddSceneName(Object& hud) {
    Object& place = AddAnchored(hud, "SceneName", {0.5f, 1}, {0, -146}, {720, 112});
    place.Add<Group>().Alpha = 0;
    host::AnimatorPlan plan("Name of a stage");
    plan.State("Arrives",
               KeepClip(Clip("Name of a stage")
                            .Drive("", &Group::Alpha, {{0, 0}, {1.4f, 0}, {1.9f, 1}, {4.4f, 1}, {5, 0}})
                            .Scale("", {{1.4f, {0.94f, 0.94f}}, {5, {1.03f, 1.03f}}})));
    // This animation stops while a page is open, because the page covers the name.
    Animate(place, std::move(plan)).Unscaled = false;
    place.Add<WaitsForTalk>();
    Text& name = WriteOnScene(AddStretched(place, "Words"), "", 44);
    name.Style.Serif = true;
    name.Style.Outline = 4;        // a thicker outline would fill the hole in a question mark
    name.Style.SmallestSize = 32;  // a long name takes two lines and shrinks, but not below this size
    FadeOverOthers(name.Owner(), pellorin::Paper::StageName);
    return name;
}

// Adds lines of messages in the lower left corner, on the same dark paper as the texts of signs.
void AddConsole(Object& hud) {
    constexpr int kLines = 5;
    constexpr Vec2 kLine{900, 50};
    constexpr float kMargin = redev::quastel::ConsoleLine::kMargin;
    using redev::quastel::ConsoleLine;
    Rect& place = host::CreateRect("Console", &hud, {kLine.x, 266});
    // kBesideThumb is for phones: to the side of the player's thumb, below the button with which the hero
    // uses things.
    constexpr Vec2 kCorner{24, 20}, kBesideThumb{210, 0};
    place.SetPivot({0, 0}).SetAnchor({0, 0});
    place.SetAnchoredPosition(redev::Porting::IsMobile ? kBesideThumb : kCorner);
    auto& lines = place.Owner().Add<host::LineLayout>();
    lines.Vertical = true;
    lines.Align = {0, 0};
    lines.Spacing = 4;
    host::AnimatorPlan plan("Line of the console");
    plan.State(ConsoleLine::Clear, KeepClip(Clip("Line goes").Drive("", &Group::Alpha, {{0, 0}})));
    plan.State(
        ConsoleLine::Show,
        KeepClip(Clip("Line shows").Drive("", &Group::Alpha, {{0, 0}, {0.15f, 1}, {4, 1}, {4.8f, 0}})));
    for (int i = 0; i < kLines; ++i) {
        Object& object = host::CreateRect("Line", &place.Owner(), kLine).Owner();
        object.Add<Group>().Alpha = 0;
        auto& line = object.Add<ConsoleLine>();
        Object& slip = AddStretched(object, "Slip");
        Object& paper = Add(slip, "Paper", {0, 0}, kLine);
        Draw(paper, "ui/bubble", 18).TakesPointer = false;
        line.Paper = paper.Get<Rect>();
        line.Paper->SetPivot({0, 0.5f}).SetAnchoredPosition({0, -kLine.y / 2});
        line._Text = WriteOnScene(Add(slip, "Text", {kMargin, 0}, {640, kLine.y}), "", 24, TextAlign::Left);
        line._Center = WriteOnScene(Add(slip, "Center", {660, 0}, {140, kLine.y}), "", 24);
        line._Right =
            WriteOnScene(Add(slip, "Right", {800, 0}, {100 - kMargin, kLine.y}), "", 24, TextAlign::Right);
        FadeOverOthers(slip, pellorin::Paper::Card, {*line.Paper});
        line._animator = Animate(object, plan);
    }
    place.Owner().Add<redev::quastel::ScreenConsole>();
}

// Adds the black strips at the upper and lower edge of the screen in cut-scenes. They slide in each time that
// the panel is switched on.
Object& AddPausePanel(Object& hud) {
    constexpr Vec2 kSheet{1300, 84};
    Object& panel = AddStretched(hud, "PauseingUI");
    Object& upper = AddAnchored(panel, "Upper", {0.5f, 1}, {}, kSheet);
    Object& lower = AddAnchored(panel, "Lower", {0.5f, 0}, {}, kSheet);
    lower.SetLocalAngles({0, 0, 180});
    Draw(upper, "ui/strip").TakesPointer = false;
    Draw(lower, "ui/strip").TakesPointer = false;
    const float edge = host::kScreenSize.y / 2, away = edge + kSheet.y / 2, there = edge - kSheet.y / 2;
    Animate(panel, *host::PlanOf(*KeepClip(Clip("Cut-scene begins")
                                               .Move("Upper", {{0, {0, away}}, {0.35f, {0, there}}})
                                               .Move("Lower", {{0, {0, -away}}, {0.35f, {0, -there}}}))));
    panel.SetActive(false);
    return panel;
}

host::Animator& AddHurtFlash(Object& hud) {
    Object& flash = AddStretched(hud, "HurtFlash");
    flash.Add<Group>().Alpha = 0;
    Draw(flash, "ui/hurt").TakesPointer = false;
    auto& sound = flash.Add<host::SoundEmitter>();
    sound.Event = "event:/HeroSfx/Hurt";
    sound.SetEnabled(false);
    host::AnimatorPlan plan("Hurt flash");
    plan.State("Nothing");
    plan.State(BattleUiManager::_HurtFlash,
               KeepClip(Clip("Hurt flash")
                            .Drive("", &Group::Alpha, {{0, 0.85f}, {0.08f, 0.85f}, {0.4f, 0}})
                            .Scale("", {{0, {1.03f, 1.03f}}, {0.4f, {1.1f, 1.1f}}})))
        .GoAtEnd("Nothing");
    return Animate(flash, std::move(plan));
}

// Adds the effect that shows that the hero is nearly dead: the edges of the screen pulse once per second.
void AddDyingHint(Object& hud) {
    static const Clip* const breathes =
        KeepClip(Clip("Near death")
                     .Loops()
                     .Drive("", &Group::Alpha, {{0, 0}, {0.35f, 0.4f}, {1, 0}})
                     .Scale("", {{0, {1.08f, 1.08f}}, {0.35f, {1.05f, 1.05f}}, {1, {1.08f, 1.08f}}}));
    Object& edges = AddStretched(hud, "Edges");
    edges.Add<Group>().Alpha = 0;
    Draw(edges, "ui/hurt").TakesPointer = false;
    Animate(edges, *host::PlanOf(*breathes));
    edges.SetActive(false);
    Object& hint = host::CreateObject("DyingHint", &hud);
    hint.Add<redev::FxGameObject>().TheGameObject = edges;
    hint.Add<redev::quastel::DyingHint>().Fx = hint.Add<redev::FxManager>();
}

// Adds the icons of the things that the hero picks up. An icon flies to the bag's button, hops, and
// disappears.
void AddPickedItems(Object& hud) {
    constexpr int kIcons = 8;
    static const Clip* const flight =
        KeepClip(Clip("Picked thing flies")
                     .Scale("Icon", {{0, {0.7f, 0.7f}},
                                     {0.1f, {1.15f, 1.15f}},
                                     {0.5f, {0.8f, 0.8f}},
                                     {0.58f, {1.1f, 0.9f}},
                                     {0.7f, {0, 0}}})
                     .Move("Icon", {{0.5f, {0, 0}}, {0.58f, {0, 16}}, {0.7f, {0, 0}}})
                     .Call("End", 0.7f));
    auto& picks = hud.Add<redev::quastel::FlyingItemManager>();
    picks.Ingredients = AddAnchored(hud, "BagPlace", {1, 1}, {-90, -30}, {50, 50}).Get<Rect>();
    picks.MainWeapons = picks.SubWeapons = picks.Ingredients;
    for (int i = 0; i < kIcons; ++i) {
        Object& item = host::CreateRect("PickedItem", &hud, {44, 44}).Owner();
        Image& icon = AddStretched(item, "Icon").Add<Image>();
        icon.KeepAspect = true;
        icon.TakesPointer = false;
        Animate(item, *host::PlanOf(*flight));
        auto& flying = item.Add<redev::quastel::FlyingItem>();
        flying.Icon = icon;
        picks.FlyingPool.Instances.emplace_back(flying);
        item.SetActive(false);
    }
}

constexpr float kDarkeningStart = 2.8f, kDarkeningEnd = 3;  // seconds after the death screen has appeared

// The death screen is a restaurant bill. Each death shows the next of these dishes, with its note. All saved
// games share the count, so that the player sees all dishes before one is repeated.
struct LastOrder {
    std::string_view Dish, Note;
};
constexpr LastOrder kLastOrders[] = {
    {"本日特餐：你", "剛才還在動，保證新鮮。"}, {"外帶：一位", "請自備容器。"},
    {"湯品：昨天的你", "越燉越有深度。"},       {"退貨：英雄一名", "理由：與照片不符。"},
    {"賞味期限：剛剛", "請盡速復活。"},         {"熟度：全熟", "客人點的是三分熟。"},
    {"過敏原：你", "可能含有微量勇氣。"},       {"評價：一顆星", "「咬到一半就不動了。」"},
    {"招待：再死一次", "服務費另計。"},         {"員工餐：又是你", "主廚說，這次擺盤有進步。"},
};
// Name of the preference that counts the death screens in all saved games. The count decides which of
// `kLastOrders` is next.
constexpr const char* kNextOrder = "NextLastOrder";

// Writes a new bill each time that the hero dies. A player who has read the bill needn't wait: every key
// skips to the moment at which the screen gets dark.
class DeathBill : public host::Component {
public:
    void Start() override {
        _dish = redev::TextLocalizer(*Owner().Find("Bill/Dish")->Get<Text>());
        _note = redev::TextLocalizer(*Owner().Find("Bill/Note")->Get<Text>());
    }

    void Update(float) override {
        // Seconds in which keys are ignored, because players still press them when the hero dies.
        constexpr float kMinDeathTime = 1;
        auto& animator = *Owner().Get<host::Animator>();
        const bool isServed = animator.IsIn(BattleUiManager::DieMessage);
        if (isServed && !_isServed) {
            const int next = host::PreferenceInt(kNextOrder);
            host::SetPreference(kNextOrder, next + 1);
            const LastOrder& order = kLastOrders[static_cast<size_t>(next) % std::size(kLastOrders)];
            _dish.SetOriginText(order.Dish);
            _note.SetOriginText(order.Note);
        }
        _isServed = isServed;
        const float seconds = animator.Progress() * animator.StateSeconds();
        if (animator.IsIn(BattleUiManager::DieMessage) && seconds > kMinDeathTime &&
            seconds < kDarkeningStart && host::AnyKeyDown()) {
            animator.Play(BattleUiManager::DieMessage, host::Animator::kAnyLayer,
                          kDarkeningStart / animator.StateSeconds());
        }
    }

private:
    redev::TextLocalizer _dish, _note;
    bool _isServed = false;
};

// Builds the death screen: a restaurant bill on which the hero is the meal. When the screen is dark, the hero
// can be revived.
host::Animator& AddDeath(Object& hud) {
    Object& death = AddStretched(hud, "DieInDamage");
    death.Add<Group>().Alpha = 0;
    auto& canvas = death.Add<host::Canvas>();
    canvas.Order = kDeathOrder;
    canvas.TakesPointer = false;
    Image& dim = AddStretched(death, "Dim").Add<Image>();
    dim.Tint = kDim;
    dim.TakesPointer = false;
    Object& bill = host::CreateRect("Bill", &death, {440, 510}).Owner();
    Draw(bill, "ui/ticket").TakesPointer = false;
    Object& head = Add(bill, "Head", {146, 60}, {144, 120});
    Draw(head, "hero/head").TakesPointer = false;
    head.SetLocalAngles({0, 0, -82});
    Draw(Add(bill, "Plate", {70, 122}, {300, 120}), "ui/served").TakesPointer = false;
    Write(Add(bill, "Dish", {30, 282}, {380, 76}), "", 40).Style.Serif = true;
    Write(Add(bill, "Note", {40, 368}, {360, 84}), "", 24);
    Image& dark = AddStretched(death, "Dark").Add<Image>();
    dark.Tint = kNothing;
    dark.TakesPointer = false;

    death.Add<redev::quastel::ReviveAvailibleReciever>();
    death.Add<DeathBill>();
    host::AnimatorPlan plan("Death");
    plan.State(BattleUiManager::Clear, KeepClip(Clip("Death is over").Drive("", &Group::Alpha, {{0, 0}})));
    plan.State(
        BattleUiManager::DieMessage,
        KeepClip(Clip("Death")
                     .Drive("", &Group::Alpha, {{0, 0}, {0.12f, 1}})
                     .Scale("Bill", {{0, {1.7f, 1.7f}}, {0.18f, {0.96f, 0.96f}}, {0.26f, {1, 1}}})
                     .Turn("Bill", {{0, 14}, {0.18f, -4}, {3, -3}})
                     .Drive("Dark", &Image::Tint,
                            {{0, kNothing}, {kDarkeningStart, kNothing}, {kDarkeningEnd, {0, 0, 0, 1}}})
                     .Call("CanRevive", kDarkeningEnd)));
    return Animate(death, std::move(plan));
}

// --- The prompt ---

// Keeps the prompt above the hero's head. If he stands at a thing with people in it, such as a car, the
// prompt must also be above their faces. Such a thing has a child "Prompt" at the right height.
class OverHero : public host::Component {
public:
    static constexpr int kOrder = redev::quastel::CameraController::kOrder + 1;  // runs after the camera

    void LateUpdate(float) override {
        constexpr Vec2 kAboveFeet{0, 1.05f};
        const auto* hero = redev::IHero::Instance.Get();
        const host::Camera* camera = host::Camera::Main();
        if (hero && camera) {
            Vec2 place = hero->WorldPosition() + kAboveFeet;
            const auto* thing =
                dynamic_cast<const host::Component*>(redev::quastel::Interactable::Current.Get());
            if (const Object* higher = thing ? thing->Owner().Find("Prompt") : nullptr) {
                place.y = std::max(place.y, higher->Position().y);
            }
            place.y += Hop();
            redev::WorldToLocalScaledAnchoredPosition(place, *camera, *Owner().Get<Rect>(),
                                                      *Owner().Parent()->Get<Rect>());
            float& alpha = Owner().Get<Group>()->Alpha;
            const host::Area paper = pellorin::PlaceOf(*Owner().Get<Rect>());
            alpha = std::min(alpha, pellorin::AllowedOpacity(pellorin::Paper::Prompt, paper));
            StackPicture(paper, alpha);
        }
    }

private:
    // How far the prompt is raised. It hops when the hero strikes a person to whom he can only talk, to show
    // the player the right key.
    static float Hop() {
        // kSeconds: duration of two hops, the second one lower
        constexpr float kHopHeight = 0.3f, kSeconds = 0.5f;
        const float rest = host::Clamp01(1 - redev::quastel::PersonTarget::SecondsSinceHit() / kSeconds);
        return kHopHeight * rest * std::abs(std::sin(2 * host::kPi * rest));
    }
    // Moves the icon above a thing farther up, because the prompt would cover a part of it. Also makes the
    // icon as transparent as the prompt. This is necessary in each frame, because the icon's clip resets
    // both.
    static void StackPicture(const host::Area& paper, float alpha) {
        constexpr float kMargin = 0.08f;  // units between the prompt and the icon
        const auto* hint = pellorin::HoverHintInteractable::Latest.Get();
        Object* shown = hint && hint->Owner().IsActive() ? hint->Owner().Find("Hint") : nullptr;
        if (auto* picture = shown ? shown->Get<host::Sprite>() : nullptr) {
            const float below = paper.max.y - kMargin - picture->Bounds().min.y;
            shown->SetPosition(shown->Position() + host::Vec3{0, std::max(0.0f, below), 0});
            picture->Tint.a = alpha;
        }
    }
};

// Makes the prompt and its key wider if the key has a long name, such as "Middle click".
class RoomForKey : public host::Component {
public:
    host::Ref<Rect> Cap, Key, Words;

    void LateUpdate(float) override {
        constexpr float kEdge = 6, kMaxExtraWidth = 110;  // points
        const auto& name = *Key->Owner().Get<Text>();
        const float more = std::clamp(name.WantedSize().x + kEdge - kKey.x, 0.0f, kMaxExtraWidth);
        const Vec2 grows{more - std::exchange(_more, more), 0};
        for (Rect* part : {Owner().Get<Rect>(), Cap.Get(), Key.Get()}) {
            part->SetSizeDelta(part->SizeDelta() + grows);
        }
        // A part that gets wider grows to both sides. So these parts are also moved by half of the growth, to
        // keep their left edges in place.
        for (Rect* part : {Cap.Get(), Key.Get()}) {
            part->SetAnchoredPosition(part->AnchoredPosition() + grows * 0.5f);
        }
        Words->SetAnchoredPosition(Words->AnchoredPosition() + grows);
    }

    static constexpr Vec2 kKey{28, 26};

private:
    float _more = 0;
};

Object& BuildPrompt() {
    host::Canvas& canvas = host::CreateCanvas("CanvasThatDontIntreactWith", kPromptOrder);
    canvas.TakesPointer = false;
    Object& prompt = host::CreateRect("InteractHint", &canvas.Owner(), {170, 66}).Owner();
    prompt.Add<OverHero>();
    prompt.Add<host::CanvasGroup>().BlocksPointer = false;
    Draw(prompt, "ui/prompt");
    Object& cap = Add(prompt, "Key", {9, 7}, {36, 38});
    Draw(cap, "ui/prompt_key", 12);
    Text& key = Write(Add(cap, "Text", {4, 3}, RoomForKey::kKey), "", 20);
    key.Tint = kPaper;
    key.Style.SmallestSize = 7;
    key.Style.Wrap = false;
    Add(prompt, "Icon", {6, 5}, {42, 42}).Add<Image>().KeepAspect = true;
    Text& words = Write(Add(prompt, "Words", {50, 8}, {106, 36}), "", 25);
    auto& room = prompt.Add<RoomForKey>();
    room.Cap = cap.Get<Rect>();
    room.Key = key.Owner().Get<Rect>();
    room.Words = words.Owner().Get<Rect>();
    prompt.SetActive(false);
    return canvas.Owner();
}

Image& AddBlack(Object& canvas) {
    Image& black = AddStretched(canvas, "Black").Add<Image>();
    const float shade = BattleUiManager::CoverShade;
    black.Tint = Color(shade, shade, shade);
    black.TakesPointer = false;
    return black;
}

// Renders images before they are needed. Otherwise large images that appear suddenly would be late, for
// example when the hero is hurt. The background of prompts and names would appear later than the text on it.
void RenderLargeImagesInAdvance(Object& hud) {
    constexpr std::pair<const char*, float> kSudden[] = {
        {"ui/hurt", 1.1f},   {"ui/rays", 1.45f}, {"ui/talk", 1},      {"ui/talk_name", 1},
        {"ui/dark_slip", 1}, {"ui/strip", 1},    {"boss/bar", 1},     {"ui/ticket", 1},
        {"ui/ticket", 1.7f}, {"ui/prompt", 1},   {"ui/prompt_key", 1}};
    for (const auto& [picture, scale] : kSudden) {
        auto& ready = hud.Add<host::ReadyPicture>();
        ready.Image = host::FindPicture(picture);
        ready.Scale = scale;
    }
}

}  // namespace

void BuildBattleHud() {
    Object& prompt = BuildPrompt();
    Object& hud = host::CreateCanvas("CanvasInterative", kHudOrder).Owner();
    auto& display = hud.Add<BattleUiManager>();
    RenderLargeImagesInAdvance(hud);
    display._hurtFlash = AddHurtFlash(hud);
    AddDyingHint(hud);
    Object& bars = Add(hud, "StatusBars", {18, 14}, {400, 60});
    AddStatusBars(bars);
    AddTimeAndWeapons(bars);
    display._controlPanels = {bars, AddRoadsideHelp(hud)};
    AddCorner(hud);
    display._sceneName = AddSceneName(hud);
    AddConsole(hud);
    AddPickedItems(hud);
    display._progress =
        AddBar(AddAnchored(hud, "Progress", {0.5f, 0}, {0, 110}, {220, 16}), Color::Hex(0xffc94f));
    display.PauseingUI = AddPausePanel(hud);
    display._DieInDamage = AddDeath(hud);
    display.TalkingUIManager = BuildTalkingWindow();

    auto& cover = host::CreateRect("BlackCover", &hud).Stretch().Owner().Add<host::Canvas>();
    cover.Order = kBlackOrder;
    cover.TakesPointer = false;
    display._TransitionBlack = AddBlack(cover.Owner());
    display._TransitBionCurveRevive = host::Curve({{0, 1}, {0.35f, 1}, {1.1f, 0}});
    hud.Add<redev::quastel::EanbleMainCameraWhenStart>();

    for (Object* root : {&prompt, &hud}) {
        std::vector<redev::LocalizeOnStart*> labels;
        root->CollectBelow(labels, true);
        display._uiLocaliaztion.insert(display._uiLocaliaztion.end(), labels.begin(), labels.end());
    }
}

void AddFlyingItem(Object& cover) {
    Object& item = host::CreateRect("FlyingItem", &cover, {96, 96}).Owner();
    AddStretched(item, "Icon").Add<Image>().KeepAspect = true;
    host::AnimatorPlan plan("Flying item");
    plan.State("Flies",
               KeepClip(Clip("Item flies")
                            .Scale("Icon", {{0, {0.4f, 0.4f}}, {0.12f, {1.2f, 1.2f}}, {0.5f, {0.9f, 0.9f}}})
                            .Turn("Icon", {{0, -30}, {0.5f, 0}})));
    plan.State("Arrival",
               KeepClip(Clip("Item arrives").Scale("Icon", {{0, {1.25f, 1.25f}}, {0.25f, {0, 0}}})));
    Animate(item, std::move(plan)).Unscaled = false;
}

// Adds the hero, who floats home through the white screen. This tells the player that the story continues.
void AddDriftingHero(Object& canvas) {
    struct Part {
        const char* Picture;
        Vec2 Place;  // position of the image's pivot in points
    };
    constexpr Part kParts[] = {{"hero/foot", {-13, -12}}, {"hero/foot", {8, -13}}, {"hero/hand", {-12, -4}},
                               {"hero/body", {0, -18}},   {"hero/head", {4, 1}},   {"hero/hand", {14, -8}}};
    Object& hero = host::CreateRect("Hero", &canvas, {}).Owner();
    for (const Part& part : kParts) {
        const host::Area area = host::FindPicture(part.Picture)->WorldArea();
        Rect& rect = host::CreateRect("Part", &hero, area.Size() * host::kPointsPerUnit,
                                      part.Place + area.Center() * host::kPointsPerUnit);
        Draw(rect.Owner(), part.Picture).TakesPointer = false;
    }
    hero.SetActive(false);
}

void BuildWhiteOut() {
    host::Canvas& canvas = host::CreateCanvas("CanvasOverlay", kBlackOrder - 1);
    canvas.TakesPointer = false;
    Image& white = AddStretched(canvas.Owner(), "White").Add<Image>();
    white.Tint = {1, 1, 1, 0};
    AddDriftingHero(canvas.Owner());
    host::AnimatorPlan plan("White-out");
    plan.State("Nothing");
    // Seconds until the screen is white, and until the next scene begins.
    constexpr float kWhiteTime = 6, kEndTime = 15;
    // The drifting hero only appears when the screen is already white. Otherwise players would see the hero
    // twice.
    constexpr float kDriftStart = kWhiteTime + 0.5f;
    plan.State("WhiteOut",
               KeepClip(Clip("White-out")
                            .Drive("White", &Image::Tint, {{0, {1, 1, 1, 0}}, {kWhiteTime, {1, 1, 1, 1}}})
                            .Switch("Hero", kDriftStart)
                            .Move("Hero", {{kDriftStart, {-760, -160}}, {kEndTime, {330, 130}}},
                                  host::Between::Straight)
                            .Turn("Hero", {{kDriftStart, 0}, {kEndTime, -900}}, host::Between::Straight)
                            .Scale("Hero", {{kDriftStart, {2.4f, 2.4f}}, {kEndTime, {0.3f, 0.3f}}},
                                   host::Between::Straight)));
    Animate(canvas.Owner(), std::move(plan));
}

void BuildCurtain() {
    host::Canvas& canvas = host::CreateCanvas("CameraBlackBlocker", kBlackOrder);
    canvas.TakesPointer = false;
    AddBlack(canvas.Owner());
    canvas.Owner().Add<redev::quastel::CameraBlackBlocker>();
}

}  // namespace content
