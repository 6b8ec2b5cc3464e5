#include "content/bosses/last_boss_stage.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>
#include <vector>

#include "combat/defensive.h"
#include "content/bosses/last_boss.h"
#include "content/bosses/putrid.h"
#include "content/display/hints.h"
#include "content/pages/page_layers.h"
#include "content/paper/figure.h"
#include "content/paper/slips.h"
#include "content/stages/stage_parts.h"
#include "framework/layers.h"
#include "framework/utility.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/base/smooth.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/input/input.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/sound/source.h"
#include "host/ui/canvas.h"
#include "stages/final_boss/final_stage.h"
#include "stages/final_boss/heal_pack.h"
#include "ui/chapter/boss_advice.h"
#include "ui/chapter/boss_display.h"
#include "ui/chapter/papers.h"

namespace content {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;

constexpr int kPutridOrder = -8;   // the boss and his turrets; the hero falls in front of them
constexpr Vec2 kParked{-60, -60};  // place for templates, out of view

// Returns an object of the scene that is being built. Ordinary searches can't find it yet.
Object& Placed(std::string_view name) {
    return NeededPart(host::ActiveScene(), name);
}

Object& Root(std::string_view name, Vec2 place) {
    Object& root = host::CreateObject(name);
    root.SetPosition(place);
    return root;
}

// --- The boss's turrets: two friends in tins ---

struct Friend {
    const char *Turret, *Picture, *Beaten, *Free, *Muzzle;
    bool LooksRight;
};
constexpr Friend kFriends[] = {
    {"FinalBossStage01_SimmerTurret_0000", "boss/putrid/turret_simmer", "boss/putrid/turret_simmer_beaten",
     "npc/simmer", "_gunPointSimmer", true},
    {"FinalBossStage01_GrillTurret_0000", "boss/putrid/turret_grill", "boss/putrid/turret_grill_beaten",
     "npc/grill", "_gunPointGrill", false},
};

constexpr int kBeforeHero = 12;
constexpr Vec2 kFriendPlace{0, 0.5f};  // where a freed friend stands, in units from the turret's foot

// A friend leaps out of the burst tin towards the camera, so that no player misses it, waves, and lands on
// the plate.
void LeapOut(Clip& clip, float begins, float side) {
    constexpr float kRiseTime = 0.35f, kWaveTime = 1.5f, kFallTime = 0.4f;  // seconds
    constexpr float kNearScale = 2.4f, kWaveTurn = 10;
    const Vec2 top{1.3f * side, 1.3f}, near{kNearScale, kNearScale};
    const float waves = begins + kRiseTime, falls = waves + kWaveTime, lands = falls + kFallTime;
    std::vector<host::Key<float>> turns{{begins, 0}};
    for (float time = waves, turn = kWaveTurn; time < falls; time += 0.25f, turn = -turn) {
        turns.push_back({time, turn});
    }
    turns.push_back({falls, 0});
    clip.Switch("Friend", begins)
        .Move("Friend", {{begins, kFriendPlace}, {waves, top}, {falls, top}, {lands, kFriendPlace}})
        .Scale(
            "Friend",
            {{begins, {1, 1}}, {waves, near}, {falls, near}, {lands, {1.15f, 0.8f}}, {lands + 0.15f, {1, 1}}})
        .Turn("Friend", turns)
        .Switch("Rays", waves, falls)
        .Move("Rays", {{0, top + Vec2{0, 1}}})
        .Scale("Rays", {{waves, {0.2f, 0.2f}}, {waves + 0.15f, {0.65f, 0.65f}}, {falls, {0.75f, 0.75f}}})
        .Switch("Plate", begins)
        .Move("Plate", {{0, kFriendPlace}});
}

// Shows a friend after the rescue from a turret: the friend falls down the shaft beside the hero, on a plate,
// and cheers.
class FreeFriend : public host::Component {
public:
    host::Ref<host::Animator> Turret;

    void LateUpdate(float) override {
        Owner()
            .Find("Falls along")
            ->SetActive(pellorin::SceneDataFinalStage::PutridStage != pellorin::final_boss::kWithTurrets ||
                        Turret->IsIn("SimmerSaved"));
    }
};

void AddFreeFriend(const Friend& who, Vec2 foot, host::Animator& turret) {
    constexpr Vec2 kHop{0, 0.3f}, kSwing{0, 0.06f};
    Object& root = Root(std::string("Free: ") + who.Turret, foot + kFriendPlace);
    Object& falls = Child(root, "Falls along");
    AddSheet(falls, "Plate", "stage/plate", {}, kPutridOrder + 1);
    AddSheet(falls, "Friend", who.Free, {}, kPutridOrder + 2).Get<host::Sprite>()->FlipX = !who.LooksRight;
    falls.Add<host::Animator>().Plan = host::PlanOf(*KeepClip(
        Clip("A freed friend cheers")
            .Loops()
            .Move("Plate", {{0, {}}, {1.5f, kSwing}, {3, {}}})
            .Move("Friend",
                  {{0, {}}, {0.2f, kHop}, {0.4f, {}}, {0.6f, kHop}, {0.8f, {}}, {1.5f, kSwing}, {3, {}}})
            .Turn("Friend", {{0, 0}, {0.2f, 14}, {0.4f, 0}, {0.6f, -14}, {0.8f, 0}, {3, 0}})));
    falls.SetActive(false);
    root.Add<FreeFriend>().Turret = turret;
}

void DressTurret(const Friend& who) {
    // The turret is low, so that a hero who floats at the lower edge of the view can reach it. Its rings of
    // bullets start high above it. When they get down to the turret, the bullets are so far apart that the
    // hero can stand between them.
    constexpr Vec2 kMuzzle{0, 2.4f};  // from the turret's foot, in units
    constexpr float kTurretDepth = 0.7f;
    Object& turret = Placed(who.Turret);
    turret.SetPosition(turret.Position() - host::Vec3{0, kTurretDepth, 0});
    auto& tin = turret.Add<host::Sprite>();
    tin.Show(who.Picture);
    tin.FlipX = who.LooksRight;
    tin.Order = kPutridOrder + 1;
    Object& blast = AddSheet(turret, "Blast", "fx/blast", {0, 0.6f}, kPutridOrder + 3);
    blast.SetActive(false);
    blast.Add<host::SoundEmitter>().Event = "event:/Tin/Explode";
    AddSheet(turret, "Rays", "fx/beaten_rays", {}, kBeforeHero).SetActive(false);
    AddSheet(turret, "Friend", who.Free, kFriendPlace, kBeforeHero + 1).SetActive(false);
    AddSheet(turret, "Plate", "stage/plate", kFriendPlace, kPutridOrder + 1).SetActive(false);
    const float side = who.LooksRight ? 1.0f : -1.0f;
    Root(who.Muzzle, turret.Position().XY() + kMuzzle * Vec2{side, 1});

    constexpr float kBurstTime = 1.4f;
    const host::Picture* bent = host::FindPicture(who.Beaten);
    Clip beaten(std::string("Beaten: ") + who.Turret), explodes(std::string("Bursts: ") + who.Turret),
        saved(std::string("Saved: ") + who.Turret);
    beaten.Drive("", &host::Sprite::Image, {{0, bent}})
        .Switch("Blast", 0, 0.25f)
        .Scale("", {{0, {1.2f, 0.7f}}, {0.12f, {0.94f, 1.06f}}, {0.25f, {1, 1}}});
    explodes.Drive("", &host::Sprite::Image, {{0, bent}})
        .Switch("Blast", {{0, true},
                          {0.15f, false},
                          {0.5f, true},
                          {0.65f, false},
                          {kBurstTime, true},
                          {kBurstTime + 0.3f, false}})
        .Move("Blast", {{0, {-0.3f, 0.4f}}, {0.4f, {0.3f, 0.8f}}, {kBurstTime - 0.1f, {0, 0.6f}}},
              host::Between::Steps)
        .Scale("Blast",
               {{0, {0.5f, 0.5f}}, {kBurstTime - 0.1f, {0.5f, 0.5f}}, {kBurstTime + 0.2f, {1.8f, 1.8f}}})
        .Enable<host::Sprite>("", 0, kBurstTime + 0.1f);
    LeapOut(explodes, kBurstTime + 0.1f, side);
    saved.Enable<host::Sprite>("", 0, 0).Switch("Friend", 0, 0).Switch("Plate", 0, 0);
    host::AnimatorPlan plan(who.Turret);
    plan.State("Shoots");
    plan.State("Beaten", KeepClip(std::move(beaten)));
    plan.State("Explode", KeepClip(std::move(explodes)));
    plan.State("SimmerSaved", KeepClip(std::move(saved)));
    auto& animator = turret.Add<host::Animator>();
    animator.Plan = host::KeepPlan(std::move(plan));
    AddFreeFriend(who, turret.Position().XY(), animator);
}

// While Putrid comes round after his first defeat, the freed friends say what they see. Otherwise players
// would wait for a quarter of a minute without a word.
class FriendsComment : public host::Component {
public:
    void Update(float dt) override {
        struct Line {
            float At;  // seconds since Putrid's defeat
            const char* Text;
        };
        constexpr Line kLines[] = {{1.5f, "橘兒：「它睡著了？」"},
                                   {4.8f, "西米：「它醒了！它還沒吃飽！」"},
                                   {8, "橘兒：「餐巾掉了。它的禮貌也掉了。」"},
                                   {11.5f, "西米：「殭屍，它又要上桌了！」"}};
        constexpr float kReadingTime = 2.8f;  // seconds
        const bool begins = Owner().Get<host::Animator>()->IsIn("Stage1Defeat");
        const bool goesOn = begins || (_time > 0 && pellorin::Timeline::IsAnyPlaying());
        const float before = std::exchange(_time, goesOn ? _time + dt : 0);
        for (const Line& line : kLines) {
            if (before < line.At && line.At <= _time) {
                pellorin::BossAdvice::SayAbove(line.Text, kReadingTime, pellorin::BossAdvice::kBelowCards);
            }
        }
    }

private:
    float _time = 0;  // seconds since Putrid's defeat; 0: he isn't defeated, or fights again
};

// Lifts Putrid's head during the spell cards of his second round. A hero who floats at the lower edge of the
// view can't reach it there, so he has to jump to strike. Every few seconds the head goes to the other side.
// It ducks before each move, so that the player sees what comes. The places from which Putrid shoots move
// with the head.
class LiftsHead : public host::Component {
public:
    void Start() override {
        for (const char* point : {"_pointPutrid", "PutridPointStage2"}) {
            _follows.emplace_back(host::Find(point));
        }
    }

    void Update(float dt) override {
        constexpr float kStayTime = 4.5f, kDuckTime = 0.7f, kMoveTime = 0.45f;  // seconds
        constexpr Vec2 kLifted{1.2f, 1.35f}, kDuck{0, -0.4f};
        auto* target = Owner().GetAbove<redev::quastel::Defensive>();  // null until the fight is ready
        const auto* stage = dynamic_cast<pellorin::SceneDataFinalStage*>(pellorin::SceneEvent::Current);
        if (!target || !stage) {
            return;
        }
        const bool isCard = pellorin::SceneDataFinalStage::PutridStage == pellorin::final_boss::kAlone &&
                            stage->Shaft().IsSpellCardActive();
        _time = isCard ? _time + dt : kStayTime - kDuckTime;  // ducks and rises as soon as a card begins
        if (_time > kStayTime) {
            _time = 0;
            _side = -_side;
            _isLifted = true;
        }
        _isLifted = _isLifted && isCard;
        const Vec2 goal = (_isLifted ? kLifted * Vec2{_side, 1} : Vec2{}) +
                          (isCard && _time > kStayTime - kDuckTime ? kDuck : Vec2{});
        const Vec2 before = std::exchange(_offset, host::Smooth(_offset, goal, _velocity, kMoveTime, dt));
        const Vec2 step = _offset - before;
        target->Owner().SetPosition(target->Owner().Position().XY() + step);
        for (const host::Ref<Object>& point : _follows) {
            point->SetPosition(point->Position().XY() + step);
        }
    }

private:
    std::vector<host::Ref<Object>> _follows;
    bool _isLifted = false;
    float _side = 1;          // where the head is while it is lifted: 1 right, -1 left
    float _time = 0;          // seconds that it has been there
    Vec2 _offset, _velocity;  // from the head's usual place
};

// Points an arrow at the target that the hero has to strike next. In the arena this target is the clock.
// Before the arena, the component also updates the display of the fight while no cut-scene plays.
class NextTarget : public host::Component {
public:
    void Start() override {
        _arrow = AddPointer(Owner(), {});
        // Draws the arrow in front of the windows that pop up and hit the hero.
        _arrow->Get<host::Sprite>()->Sorting = host::SortingLayer::Foreground;
        _clock = host::Find("Stage03Core");
    }

    void Update(float) override {
        const auto* stage = dynamic_cast<pellorin::SceneDataFinalStage*>(pellorin::SceneEvent::Current);
        const auto* target = stage ? stage->Shaft().NextTarget() : nullptr;
        const bool isPlayed = stage && !pellorin::Timeline::IsAnyPlaying();
        const bool isArena = isPlayed && pellorin::SceneDataFinalStage::IsArena();
        _arrow->SetActive(target || isArena);
        if (isArena) {
            PointAt(_clock->Get<host::Collider>()->Bounds());
            pellorin::BossAdvice::SayAbove("撐住！敲計時器！");
        } else if (isPlayed) {
            pellorin::BossDisplay::ReportFight(stage->Shaft().Fight());
        }
        if (isPlayed && target) {
            PointAt(target->Bounds());
        }
    }

private:
    void PointAt(const host::Area& body) {
        constexpr float kArrowHeight = 0.1f;  // units
        _arrow->SetPosition(Vec2{body.Center().x, body.max.y + kArrowHeight});
    }

    host::Ref<Object> _arrow, _clock;
};

// A plate that carries the hero while he floats at the lower edge of the view. Without it he would seem to
// stand on air.
class CarriesHero : public host::Component {
public:
    void LateUpdate(float dt) override {
        // Seconds for which the plate stays visible after the hero has left the lower edge of the view. He
        // bobs up and down there, so without this time the plate would flicker.
        constexpr float kLingerTime = 0.15f;
        constexpr Vec2 kFeet{0, -0.2f};  // from the hero's position
        const auto* stage = dynamic_cast<pellorin::SceneDataFinalStage*>(pellorin::SceneEvent::Current);
        _lingers = stage && stage->DoesHeroFloat() ? kLingerTime : _lingers - dt;
        const bool isSeen =
            _lingers > 0 && pellorin::SceneDataFinalStage::PutridStage != pellorin::final_boss::kEnd;
        Owner().Get<host::Sprite>()->SetEnabled(isSeen);
        Owner().SetPosition(pellorin::SceneDataFinalStage::HeroPosition() + kFeet);
    }

private:
    float _lingers = 0;
};

// --- Platforms and scraps that the hero falls past ---

struct PlatformKind {
    const char* Picture;
    float Width;  // width of the unscaled sprite, in units
};

// Draws the platforms behind all figures, so that no platform hides a figure. Only the platform on which the
// hero stands is in front.
class PlatformDrawOrder : public host::Component {
public:
    void LateUpdate(float) override {
        const bool carriesHero = redev::quastel::HeroManager::TheGround() == &Owner();
        Owner().GetBelow<host::Sprite>()->Order = carriesHero ? kPutridOrder + 5 : kPutridOrder - 1;
    }
};

void BuildPlatform(Object& platform, const PlatformKind& kind, float width) {
    constexpr float kThickness = 0.14f;
    const float scale = width / kind.Width;
    AddSheet(platform, "Picture", kind.Picture, {}, kPutridOrder - 1)
        .SetLocalScale({scale, std::min(scale, 1.0f), 1});
    platform.Add<host::Body>().Kind = host::BodyKind::Kinematic;
    auto& floor = platform.Add<host::BoxCollider>();
    floor.Size = {width, kThickness};
    floor.Offset = {0, -kThickness / 2};
    platform.Add<host::OneWayPlatform>().Layers = ~(1u << redev::FallingLayer);
    platform.Add<PlatformDrawOrder>();
}

// Thirty narrow platforms fall at random places. The hero stands on the first one with his companions.
void HangPlatforms() {
    constexpr float kNarrowWidth = 0.8f, kWidthForFour = 2.2f;
    constexpr host::Vec3 kMiddleOffset{0.15f, 0, 0};
    constexpr PlatformKind kKinds[] = {
        {"stage/plate", 1.2f}, {"tile/deep_ruin_plank", 1.5f}, {"stage/floor", 1}, {"stage/plate", 1.2f}};
    Object& templates = Root("FallingPlatforms", kParked);
    for (const PlatformKind& kind : kKinds) {
        BuildPlatform(host::CreateObject("Platform", &templates), kind, kNarrowWidth);
    }
    Object& first = Placed("_startingPlatform");
    StandOnGround(first);
    first.SetPosition(first.Position() + kMiddleOffset);
    BuildPlatform(first, kKinds[1], kWidthForFour);
}

// Scraps of paper rush upwards, because everybody in this fight is falling.
void LetAirRush(Vec2 middle) {
    constexpr const char* kScraps[] = {"fx/air_ticket", "fx/air_leaflet", "fx/air_crumb"};
    for (const char* scrap : kScraps) {
        Object& air = Root("Air rushes", middle - Vec2{0, 6});
        auto& scraps = air.Add<host::Particles>();
        scraps.Image = host::FindPicture(scrap);
        scraps.Order = kPutridOrder - 2;
        scraps.Loop = true;
        scraps.Rate = 4;
        scraps.Life = {2.6f, 3.4f};
        scraps.Speed = {3, 5};
        scraps.Direction = {90, 90};
        scraps.Radius = 4;
        scraps.Size = {1.6f, 2.8f};
        scraps.Spin = {-200, 200};
    }
}

// --- The beginning: the hero's friends at the door ---

void DressDebut() {
    constexpr FigurePart kHero[] = {
        {"Hero/Back Foot", "hero/foot", {-13, -12}, 0, 0},
        {"Hero/Front Foot", "hero/foot", {8, -13}, 0, 1},
        {"Hero/Body", "hero/body", {0, -18}, 0, 3},
        {"Hero/Body/Back Hand", "hero/hand", {-8, 14}, -100, 2},
        {"Hero/Body/Head", "hero/head", {4, 19}, 0, 4},
        {"Hero/Body/Front Hand", "hero/hand", {14, 10}, 20, 5},
    };
    Object& debut = Placed("FinalBossStartDebut");
    Object& actor = host::CreateObject("Hero", &debut);
    actor.SetLocalPosition({});
    BuildFigure(debut, kHero, 2);
    AddSheet(debut, "Tree", "npc/putrid_tree", Vec2{-0.5f, 0} - kHeroCenter, -2);
    AddSheet(debut, "Pineapple", "npc/pineapple/putrid", Vec2{0.5f, 0} - kHeroCenter, -1);
    AddSheet(debut, "Soul", "npc/soul_man", Vec2{0.95f, 0} - kHeroCenter, -3);
    constexpr Vec2 kOnBack{-0.25f, -0.13f}, kOnGround = Vec2{-0.29f, 0} - kHeroCenter;
    Object& things = Child(debut, "Things");
    AddSheet(things, "Load", "npc/hero_load", kOnBack, 6);
    AddSheet(things, "Chopsticks", "npc/chopsticks", Vec2{0.24f, 0} - kHeroCenter, 1).SetActive(false);

    Clip steps("The hero steps forward"), go("The others stay behind"), gone("Nobody is at the door");
    steps.Switch("Hero", 0, 0.9f);
    go.Switch("Hero", 0, 0);
    gone.Switch("Hero", 0, 0);
    // greatest angle by which the hero's friends tumble, in degrees; the air lifts them off their feet
    float tumbles = 70;
    for (const char* name : {"Tree", "Pineapple", "Soul", "Things"}) {
        go.Switch(name, 0, 3.5f)
            .Move(name, {{0, debut.Find(name)->LocalPosition().XY()},
                         {3.5f, debut.Find(name)->LocalPosition().XY() + Vec2{0, 4}}})
            .Turn(name, {{0, 0}, {3.5f, tumbles}});
        gone.Switch(name, 0, 0);
        tumbles *= -0.8f;
    }
    host::AnimatorPlan plan("At the last door");
    plan.State("Waits");
    plan.State("FinalBossStartDebut_2", KeepClip(std::move(steps)));
    plan.State("FinalBossStartDebut_End", KeepClip(std::move(go)));
    plan.State("FinalBossStartDebut_End_Absent", KeepClip(std::move(gone)));
    plan.Layer("His load");
    plan.State("Is on his back");
    plan.State("Lays the table",
               KeepClip(Clip("He lays the table")
                            .Move("Things/Load", {{0, kOnBack}, {0.4f, kOnGround}})
                            .Switch("Things/Chopsticks", 0.6f)
                            .Scale("Things/Chopsticks", {{0.6f, {1.5f, 1.5f}}, {0.75f, {1, 1}}})));
    debut.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// --- The arena ---

// Turns the clock's hand to show how much time is left.
class ClockHand : public host::Component {
public:
    void Update(float) override {
        const auto* stage = dynamic_cast<pellorin::SceneDataFinalStage*>(pellorin::SceneEvent::Current);
        const float left = pellorin::SceneDataFinalStage::IsArena() ? stage->Stage3Progress() : 1;
        Owner().SetLocalAngles({0, 0, 360 * left});
    }
};

void DressClock() {
    Object& core = Placed("Stage03Core");
    StandOnGround(core);
    Object& timer = AddSheet(core, "Timer", "boss/putrid/core", {}, 1);
    AddSheet(timer, "Pointer", "boss/putrid/core_hand", {-0.007f, 0.34f}, 2).Add<ClockHand>();
    auto& touch = core.Add<host::BoxCollider>();
    touch.IsTrigger = true;
    touch.Size = {0.7f, 0.8f};
    touch.Offset = {0, 0.4f};
}

constexpr host::Color kRoomRed = host::Color::Hex(0x8a2233);  // the walls of the last room

void DressBlack() {
    constexpr int kOrderBeforeAll = 500, kOrderBehindAll = 2000;
    constexpr float kCoverScale = 960;  // so large that no camera sees its edge
    Object& black = Root("Black", {20, 4});
    black.SetLocalScale({kCoverScale, kCoverScale, 1});
    host::Sprite& night = AddPlainSheet(black, {0, 0, 0, 0});
    // The black sheet is in front of the damage numbers, so that they fade together with everything else.
    night.Sorting = host::SortingLayer::UI;
    night.Order = kOrderBeforeAll;
    Object& red = host::CreateObject("Red", &black);
    red.SetLocalPosition({});
    host::Sprite& room = AddPlainSheet(red, kRoomRed);
    room.Sorting = host::SortingLayer::Background;
    room.Order = kOrderBehindAll;
    red.SetActive(false);
    host::AnimatorPlan plan("The last room");
    plan.State("Waits");
    plan.State("Stage03BackGround", KeepClip(Clip("The last room is red").Switch("Red", 0)));
    black.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// Builds the picture of a man in a red room. The battery people describe this man while the screen is black.
// The lines of their talk show the picture: the man is far away at first, and at the end so near that players
// see the jumper in his hands.
void BuildManInRed() {
    constexpr int kOrder = 140;  // behind the text window
    constexpr Vec2 kMan{264, 318}, kPlace{0, 60}, kJumper{150, 135}, kJumperPlace{0, -108};
    constexpr float kFar = 0.3f;  // scale of the man's picture at the start of the talk
    Object& canvas = host::CreateCanvas("Man in the red", kOrder).Owner();
    canvas.GetOrAdd<host::CanvasGroup>().Alpha = 0;
    Object& room = AddStretched(canvas, "Room");
    room.Add<host::CanvasGroup>();
    auto& red = AddStretched(room, "Red").Add<host::Image>();
    red.Tint = kRoomRed;
    red.TakesPointer = false;
    Object& man = host::CreateRect("Man", &room, kMan, kPlace).Owner();
    Draw(man, "npc/consul").TakesPointer = false;
    Object& jumper = host::CreateRect("Jumper", &man, kJumper, kJumperPlace).Owner();
    Draw(jumper, "boss/putrid/jumper").TakesPointer = false;
    man.SetLocalScale({kFar, kFar, 1});

    constexpr auto kAlpha = &host::CanvasGroup::Alpha;
    host::AnimatorPlan plan("The man in the red");
    plan.State("Is unseen");
    plan.State("Appears", KeepClip(Clip("The red appears").Drive("", kAlpha, {{0, 0}, {1.5f, 1}})));
    plan.Layer("Distance");
    plan.State("Is far");
    plan.State("Is near",
               KeepClip(Clip("The man is near").Scale("Room/Man", {{0, {kFar, kFar}}, {1.2f, {1, 1}}})));
    // This changes another opacity than "Appears". So the red doesn't flash if the player skips the talk,
    // which plays all states at once.
    plan.Layer("End");
    plan.State("Stays");
    plan.State("Vanishes", KeepClip(Clip("The red vanishes").Drive("Room", kAlpha, {{0, 1}, {0.8f, 0}})));
    canvas.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// The hand that sets the hero down in the last room.
void DressHand() {
    Object& hand = Placed("HandStart");
    Object& holds = AddSheet(hand, "Holds", "boss/putrid/grab_open", {0, 0.95f}, 8);
    holds.Get<host::Sprite>()->Sorting = host::SortingLayer::Fx;
    host::AnimatorPlan plan("The hand lets him go");
    plan.State(
        "Lets go",
        KeepClip(
            Clip("The hand lets him go").Move("Holds", {{0, {0, 0.75f}}, {3, {0, 0.75f}}, {4.6f, {0, 5}}})));
    hand.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// --- The display ---

constexpr host::Color kGold = host::Color::Hex(0xffc94f);

// Adds a bar that gets shorter from right to left.
Object& AddBar(Object& parent, std::string_view name, Vec2 corner, Vec2 size, host::Color tint) {
    Object& bar = Add(parent, name, corner, size);
    bar.Get<host::Rect>()->SetPivot({0, 0.5f});
    bar.Get<host::Rect>()->SetAnchoredPosition({corner.x, -corner.y - size.y / 2});
    auto& colour = bar.Add<host::Image>();
    colour.Tint = tint;
    colour.TakesPointer = false;
    return bar;
}

struct HealthCard {
    const char *Name, *Bar;
    struct {
        const char* Picture;
        float Size;  // size as a fraction of the panel's height
    } Face;
    float Middle;  // x of the panel's centre, measured from the centre of the screen
    Vec2 Size;
};
constexpr HealthCard kCards[] = {
    {"LeftHealth", "LeftHealthBar", {"boss/putrid/turret_simmer", 1.3f}, -410, {260, 40}},
    {"CenterHealth", "CenterHealthBar", {"boss/putrid/head", 0.9f}, 0, {480, 52}},
    {"RightHealth", "RightHealthBar", {"boss/putrid/turret_grill", 1.3f}, 410, {260, 40}},
};

// On a phone the two outer panels leave the corners of the screen free for the player's thumbs.
HealthCard BetweenThumbs(HealthCard card) {
    if (card.Middle != 0) {
        card.Middle = std::copysign(326.0f, card.Middle);
        card.Size.x = 170;
        card.Face.Size = 0.9f;
    }
    return card;
}

// Shows a heart for each spell card that is still to come. When the next spell card begins, a heart jumps
// into the boss's health bar, and the bar fills up. So players see why the boss is healed, and how many times
// this will still happen.
class CardHearts : public host::Component {
public:
    std::vector<host::Ref<host::Rect>> Hearts;  // one for each spell card that is still to come
    host::Ref<host::Rect> Jumper, Bar;

    void LateUpdate(float) override {
        const auto* stage = dynamic_cast<pellorin::SceneDataFinalStage*>(pellorin::SceneEvent::Current);
        const int left = stage ? stage->Shaft().Fight().Round.Later : 0;
        const float way = stage ? stage->Shaft().Filled() : 1;
        for (int i = 0; i < pellorin::CountOf(Hearts); ++i) {
            Hearts[static_cast<size_t>(i)]->Owner().SetActive(i < left);
        }
        Jumper->Owner().SetActive(way < 1);
        if (way < 1) {
            constexpr float kJumpHeight = 50;  // points
            const Vec2 from = Hearts[static_cast<size_t>(left)]->AnchoredPosition();
            const Vec2 end =
                Bar->AnchoredPosition() + Vec2{Bar->SizeDelta().x * Bar->Owner().LocalScale().x, 0};
            Jumper->SetAnchoredPosition(from + (end - from) * way +
                                        Vec2{0, 4 * kJumpHeight * way * (1 - way)});
        }
    }
};

void AddCardsLeft(Object& paper, Object& bar) {
    constexpr int kMaxHearts = 5;
    auto& row = paper.Add<CardHearts>();
    row.Bar = *bar.Get<host::Rect>();
    for (int i = 0; i < kMaxHearts; ++i) {
        row.Hearts.emplace_back(AddHeart(paper, i));
    }
    row.Jumper = AddHeart(paper, kMaxHearts);
    row.Jumper->Owner().SetActive(false);
}

// Shows a part of the display only once the hero can fight, and not during talks.
class ShowOnceFighting : public host::Component {
public:
    void Start() override { _paper = Owner().GetOrAdd<host::CanvasGroup>(); }
    void LateUpdate(float) override {
        _begun = _begun || pellorin::BossDisplay::Shown();
        _paper->Alpha = _begun && !pellorin::Timeline::IsAnyPlaying() ? 1 : 0;
    }

private:
    host::Ref<host::CanvasGroup> _paper;
    bool _begun = false;
};

void BuildDisplay() {
    constexpr int kOrder = 104;  // drawn behind the newer display
    // In points. If the display were farther from the edge, the text window of a talk wouldn't cover it
    // completely.
    constexpr float kEdgeDistance = 28;
    // Points between the upper edge of the screen and the boss's bar. The timer of his spell card is in this
    // gap. At the lower edge the bar would cover his mouth.
    constexpr float kBelowTime = 56;
    Object& canvas = host::CreateCanvas("CanvasFinalStage", kOrder).Owner();
    Object& cards = AddStretched(canvas, "GameObject");
    cards.Add<ShowOnceFighting>();
    for (const HealthCard& usual : kCards) {
        const HealthCard card = redev::Porting::IsMobile ? BetweenThumbs(usual) : usual;
        host::Rect& paper = host::CreateRect(card.Name, &cards, card.Size);
        const float edge = card.Middle == 0 ? 1 : 0;  // 1: the upper edge of the screen, 0: the lower one
        const Vec2 place{card.Middle, edge > 0 ? -kBelowTime : kEdgeDistance};
        paper.SetAnchor({0.5f, edge}).SetPivot({0.5f, edge}).SetAnchoredPosition(place);
        Draw(paper.Owner(), "boss/bar").TakesPointer = false;
        const float height = card.Size.y;
        const float size = height * card.Face.Size;
        auto& face =
            Draw(Add(paper.Owner(), "Face", {height * 0.6f - size / 2, height / 2 - size / 2}, {size, size}),
                 card.Face.Picture);
        face.KeepAspect = true;
        face.TakesPointer = false;
        const Vec2 corner{card.Size.x * 0.131f, height * 0.33f};
        Object& bar =
            AddBar(paper.Owner(), card.Bar, corner, {card.Size.x * 0.834f, height * 0.33f}, kAccent);
        if (card.Middle == 0) {
            AddCardsLeft(paper.Owner(), bar);
        }
        FadeOverOthers(paper.Owner(), pellorin::Paper::Card);
    }

    // Shows how much time is left, in a spell card or in the arena.
    Object& above = host::CreateCanvas("CanvasSpellDuration", kOrder).Owner();
    host::Rect& slip = host::CreateRect("SpellDuration", &above, {560, 32});
    slip.SetAnchor({0.5f, 1}).SetPivot({0.5f, 1}).SetAnchoredPosition({0, -14});
    Draw(slip.Owner(), "boss/bar_card").TakesPointer = false;
    AddBar(slip.Owner(), "SpellDurationBar", {18, 14}, {524, 8}, kGold);
    FadeOverOthers(slip.Owner(), pellorin::Paper::Card);
}

// Adds the prompt that asks the player to tear the page. This takes several blows. The key in the prompt
// moves up and down in the rhythm in which blows count.
void AddWayToTear(Object& page, Vec2 place) {
    constexpr float kNodTime = 0.7f;
    Object& prompt = host::CreateRect("Strike", &page, {260, 60}, place).Owner();
    Draw(prompt, "ui/slip", kSlipBorder).TakesPointer = false;
    Caption(page, "Strike", "撕開", 26, kAccentShade);
    AddKeyCap(page, "Strike", redev::quastel::InputName::MainAttack);
    static const Clip* const nods =
        KeepClip(Clip("Its key nods")
                     .Loops()
                     .Scale("", {{0, {1.12f, 1.12f}}, {kNodTime / 2, {1, 1}}, {kNodTime, {1.12f, 1.12f}}}));
    prompt.Add<host::Animator>().Plan = host::PlanOf(*nods);
}

// Tears the page a little at each press. Only slow presses count for the boss's page, and without these small
// tears the player would believe that the page ignores the others.
class TearsAtEachPress : public host::Component {
public:
    std::vector<host::Ref<Object>> Tears;

    void OnEnable() override {
        _torn = 0;
        for (const host::Ref<Object>& tear : Tears) {
            tear->SetActive(false);
        }
    }
    void Update(float) override {
        if (host::AnyKeyDown() && _torn < Tears.size()) {
            Tears[_torn++]->SetActive(true);
        }
    }

private:
    size_t _torn = 0;
};

void AddSmallTears(Object& page) {
    constexpr Vec2 kPlaces[] = {{290, -60},  {-330, 60},  {120, 130}, {-80, -130}, {400, 40},    {-410, -90},
                                {200, -150}, {-200, 140}, {60, 0},    {340, 150},  {-260, -20},  {430, -140},
                                {-390, 150}, {130, -70},  {-120, 40}, {250, 60},   {-330, -160}, {370, -40}};
    constexpr Vec2 kTear{96, 96};
    auto& tears = page.Add<TearsAtEachPress>();
    for (const Vec2& place : kPlaces) {
        Object& tear = host::CreateRect("Tear", &page, kTear, place).Owner();
        Draw(tear, "boss/putrid/bag_nick").TakesPointer = false;
        tear.SetLocalAngles({0, 0, place.x + place.y});  // any angle, but always the same
        tear.SetActive(false);
        tears.Tears.emplace_back(tear);
    }
}

// Builds the page of the hero's bag as it looks after the boss has damaged it. The page covers the fight
// until the player tears it.
void BuildPage() {
    constexpr int kOrder = 130;
    constexpr Vec2 kPage{960, 440};
    Object& canvas = host::CreateCanvas("CanvasStage3", kOrder).Owner();
    Object& root = AddStretched(canvas, "StatusRoot");
    host::Rect& shaking = host::CreateRect("ShakingRoot", &root, kPage);
    Draw(shaking.Owner(), "boss/putrid/bag_page");
    const char* crack = "boss/putrid/bag_break_";
    int number = 0;
    for (const char* name : {"Break", "Break (1)", "Break (2)"}) {
        host::Rect& torn = host::CreateRect(name, &shaking.Owner(), kPage);
        Draw(torn.Owner(), crack + std::to_string(++number)).TakesPointer = false;
    }
    AddSmallTears(shaking.Owner());
    AddWayToTear(root, {0, -kPage.y / 2});

    Object& hint = host::CreateCanvas("Break (6)", kOrder - 1).Owner();
    host::Rect& bag = host::CreateRect("Bag", &hint, {88, 72});
    bag.SetAnchor({1, 1}).SetPivot({1, 1}).SetAnchoredPosition({-24, -20});
    Draw(bag.Owner(), "boss/putrid/bag_scrap").TakesPointer = false;

    Object& burst = host::CreateObject("BreakUiParticle");
    auto& scraps = burst.Add<host::Particles>();
    scraps.Image = host::FindPicture("boss/putrid/bag_scrap");
    scraps.PlayOnEnable = false;
    scraps.Rate = 0;
    scraps.Burst = 24;
    scraps.Duration = 0.1f;
    scraps.Life = {0.7f, 1.3f};
    scraps.Speed = {1.5f, 5};
    scraps.Radius = 1.2f;
    scraps.Size = {0.3f, 0.8f};
    scraps.Spin = {-300, 300};
    scraps.Pull = {0, -6};
    scraps.Sorting = host::SortingLayer::Foreground;
}

void MakeHealPack() {
    Object& pack = Root("HealPack", kParked);
    AddSheet(pack, "Glow", "fx/glow", {}, 1);
    AddSheet(pack, "Box", "dish/dumplings", {}, 2);
    pack.Add<pellorin::final_boss::HealPack>();
}

}  // namespace

void DressLastStage(Object& putrid) {
    constexpr Vec2 kMouth{0, 0.65f};  // offset from the boss's lower edge
    putrid.SetPosition({Placed("ShaftRoom").Position().x, putrid.Position().y - kHeroCenter.y});
    for (std::string_view anchor : {"_pointPutrid", "PutridPointStage2"}) {
        Root(anchor, putrid.Position().XY() + kMouth);
    }
    DressPutrid(putrid);
    putrid.Add<FriendsComment>();
    putrid.Add<LiftsHead>();
    for (const Friend& who : kFriends) {
        DressTurret(who);
    }
    host::CreateObject("Next target").Add<NextTarget>();
    PlaceProp("stage/plate", kParked, kPutridOrder + 5).Add<CarriesHero>();
    HangPlatforms();
    LetAirRush(Placed("ShaftRoom").Position().XY());
    DressDebut();
    MakeHealPack();
    DressBlack();
    BuildManInRed();
    Object& last = Placed("PutridStage03");
    last.SetPosition({Placed("ArenaRoom").Position().x, last.Position().y - kHeroCenter.y});
    DressLastForm(last);
    DressClock();
    DressHand();
    BuildDisplay();
    BuildPage();
    AddLastBossPatterns();
}

}  // namespace content
