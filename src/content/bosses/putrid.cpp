#include "content/bosses/putrid.h"

#include <algorithm>
#include <string>
#include <tuple>
#include <utility>
#include <vector>

#include "content/paper/figure.h"
#include "hero/hero_manager.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/animation/clip_graph.h"
#include "host/base/smooth.h"
#include "host/drawing/camera.h"
#include "host/drawing/light.h"
#include "host/drawing/sprite.h"
#include "scene/camera_controller.h"
#include "stages/final_boss/final_stage.h"

namespace content {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;
using redev::quastel::HeroManager;

constexpr int kOrderBehindFight = -8;
constexpr int kHisOrder = kBehindGround - 1;  // behind the ground, so that Putrid looks over its edge
constexpr int kOrderBeforeHim = 12;           // drawing order for things in front of Putrid

// Converts a position from screen points, as the tables of figures use them, to units.
constexpr Vec2 UnitsFromPoints(float x, float y) {
    return Vec2{x, y} / host::kPointsPerUnit;
}

constexpr FigurePart kPutrid[] = {
    {"BackEye", "boss/putrid/eye", {-62, 150}, 0, 1},
    {"Eye", "boss/putrid/eye", {48, 152}, 0, 2},
    {"BackEye/BackPupil", "boss/putrid/pupil", {-9, -6}, 0, 3},
    {"Eye/Pupil", "boss/putrid/pupil", {-9, -6}, 0, 4},
    {"Lips", "boss/putrid/mouth", {-11, 88}, 0, 5},
    {"Napkin", "boss/putrid/napkin", {0, 50}, 0, 6},
    {"BackGrip", "boss/putrid/grip", {-220, 40}, 4, 8},
    {"BackGrip/Fork", "boss/putrid/fork", {0, 0}, 0, 7},
    {"Grip", "boss/putrid/grip", {220, 40}, -4, 10, true},
    {"Grip/Knife", "boss/putrid/knife", {0, 0}, 0, 9, true},
};

// A part of Putrid that a pose moves to another place. `Place` is measured like the places in `kPutrid`.
struct Posed {
    const char* Part;
    Vec2 Place;
    float Turn = 0;
    const char* Picture = nullptr;
};
struct Pose {
    const char* State;
    float Holds;  // seconds until the part moves back to its usual place
    std::vector<Posed> Parts;
};

const FigurePart& Usual(std::string_view part) {
    return *std::ranges::find(kPutrid, part, &FigurePart::Path);
}

// Putrid takes up a pose quickly, so that the player sees this warning some time before the attack.
Clip PoseClip(const Pose& pose) {
    constexpr float kMoveTime = 0.12f, kReturnTime = 0.25f;
    Clip clip(std::string("Putrid ") + pose.State);
    for (const Posed& posed : pose.Parts) {
        const FigurePart& usual = Usual(posed.Part);
        const Vec2 from = usual.Place / host::kPointsPerUnit, to = posed.Place / host::kPointsPerUnit;
        const float end = pose.Holds + kReturnTime;
        clip.Move(posed.Part, {{0, from}, {kMoveTime, to}, {pose.Holds, to}, {end, from}});
        clip.Turn(posed.Part,
                  {{0, usual.Turn}, {kMoveTime, posed.Turn}, {pose.Holds, posed.Turn}, {end, usual.Turn}});
        if (posed.Picture) {
            clip.Drive(posed.Part, &host::Sprite::Image,
                       {{0, host::FindPicture(posed.Picture)}, {end, host::FindPicture(usual.Picture)}});
        }
    }
    return clip;
}

// Putrid breathes, and his knife and fork move with him.
Clip Idle(std::string_view name, float seconds, bool isLate) {
    Clip clip(name);
    clip.Loops().Move("Lips", {{0, UnitsFromPoints(-11, 88)},
                               {seconds / 2, UnitsFromPoints(-11, 85)},
                               {seconds, UnitsFromPoints(-11, 88)}});
    for (auto [grip, side] : {std::pair{"BackGrip", -1.0f}, {"Grip", 1.0f}}) {
        const Vec2 low = UnitsFromPoints(220 * side, 40), high = low + Vec2{0, isLate ? 0.18f : 0.06f};
        clip.Move(grip, {{0, low}, {seconds / 2, high}, {seconds, low}});
        clip.Turn(grip,
                  {{0, -4 * side}, {seconds / 2, (isLate ? 14.0f : -1.0f) * side}, {seconds, -4 * side}});
    }
    if (isLate) {  // later in the fight, Putrid has lost his napkin, and his mouth is open
        clip.Switch("Napkin", 0, 0);
        clip.Drive("Lips", &host::Sprite::Image, {{0, host::FindPicture("boss/putrid/mouth_open")}});
    }
    return clip;
}

const std::vector<Pose>& Poses() {
    static const std::vector<Pose> poses{
        {"PutridCast",
         1.2f,
         {{"BackGrip", {-235, 250}, 20},
          {"Grip", {235, 250}, -20},
          {"Lips", {-11, 80}, 0, "boss/putrid/mouth_open"}}},
        {"PutridPoint",
         1.2f,
         {{"BackGrip", {-250, 250}, -150},
          {"Grip", {270, 120}, 20, "boss/putrid/hand_point"},
          {"Lips", {-11, 81}, 0, "boss/putrid/mouth_open"},
          {"Napkin", {0, 38}, 0}}},
        {"PutridCast1",
         1.2f,
         {{"BackGrip", {-120, 70}, -50}, {"Grip", {120, 70}, 50}, {"Napkin", {0, 62}, 0}}},
        {"FinalBossStage2Test 1",
         1.2f,
         {{"BackGrip", {-290, 90}, 70},
          {"Grip", {290, 90}, -70},
          {"Lips", {-11, 80}, 0, "boss/putrid/mouth_open"}}},
    };
    return poses;
}

// Putrid's pose after he has lost a spell card. He keeps it until another state plays.
Clip LostCardClip(std::string_view state) {
    constexpr float kHoldTime = 1;
    return PoseClip({state.data(),
                     kHoldTime,
                     {{"BackEye", {-62, 145}, 0, "boss/putrid/eye_shut"},
                      {"Eye", {48, 147}, 0, "boss/putrid/eye_shut"},
                      {"BackEye/BackPupil", {0, 900}, 0},
                      {"Eye/Pupil", {0, 900}, 0},
                      {"BackGrip", {-220, -30}, 60, "boss/putrid/hand"},
                      {"Grip", {220, -30}, -30}}})
        .Lasts(kHoldTime);
}

// Putrid's eyes close, and his hands sink. Then he wakes up with an open mouth, raises his hands, and loses
// his napkin. Finally he beats knife and fork together, because he wants to eat.
Clip Defeat() {
    constexpr float kShutTime = 1.2f, kWakeTime = 4.5f, kRisenTime = 7, kEnd = 11;
    constexpr float kFirstBeat = 8, kBeatInterval = 1, kBeatTime = 0.15f;
    std::vector<host::Key<float>> shivers;
    for (float time = kWakeTime; time < kEnd; time += 0.08f) {
        shivers.push_back({time, shivers.size() % 2 == 0 ? 3.0f : -3.0f});
    }
    Clip clip("Putrid Stage1Defeat");
    for (const char* eye : {"BackEye", "Eye"}) {
        clip.Drive(eye, &host::Sprite::Image,
                   {{0, host::FindPicture("boss/putrid/eye")},
                    {kShutTime, host::FindPicture("boss/putrid/eye_shut")},
                    {kWakeTime, host::FindPicture("boss/putrid/eye_spray")}});
        clip.Turn(eye, shivers);
    }
    clip.Switch("BackEye/BackPupil", 0, kShutTime).Switch("Eye/Pupil", 0, kShutTime);
    std::vector<host::Key<Vec2>> bites{{kFirstBeat, {1, 1}}};
    for (auto [grip, side, sunk] : {std::tuple{"BackGrip", -1.0f, 2.5f}, {"Grip", 1.0f, 3.0f}}) {
        const Vec2 low = UnitsFromPoints(240 * side, -60), high = UnitsFromPoints(250 * side, 200),
                   together = UnitsFromPoints(85 * side, 215);
        std::vector<host::Key<Vec2>> way{
            {0, UnitsFromPoints(220 * side, 40)}, {sunk, low}, {kWakeTime, low}, {kRisenTime, high}};
        for (float beat = kFirstBeat; beat < kEnd; beat += kBeatInterval) {
            way.insert(way.end(), {{beat, high}, {beat + kBeatTime, together}, {beat + 3 * kBeatTime, high}});
        }
        clip.Move(grip, way);
        clip.Turn(grip,
                  {{0, -4 * side}, {sunk, -80 * side}, {kWakeTime, -80 * side}, {kRisenTime, -30 * side}});
    }
    for (float beat = kFirstBeat; beat < kEnd; beat += kBeatInterval) {
        bites.insert(bites.end(),
                     {{beat, {1, 1}}, {beat + kBeatTime, {1.15f, 1.4f}}, {beat + 3 * kBeatTime, {1, 1}}});
    }
    clip.Drive("Lips", &host::Sprite::Image,
               {{0, host::FindPicture("boss/putrid/mouth")},
                {kWakeTime, host::FindPicture("boss/putrid/mouth_open")}})
        .Scale("Lips", bites);
    clip.Move("Napkin",
              {{0, UnitsFromPoints(0, 50)}, {4.5f, UnitsFromPoints(0, 50)}, {7, UnitsFromPoints(60, -420)}});
    clip.Turn("Napkin", {{4.5f, 0}, {7, 130}});
    return clip.Lasts(kEnd);
}

// --- Moods: in the talk before the fight, and at dinner ---

// Somebody knocks: Putrid opens his eyes wide, and looks up at the hero.
Clip LooksAtHero() {
    constexpr Vec2 kPupilPlace = UnitsFromPoints(11, 12);
    constexpr float kWideScale = 1.35f, kOvershoot = 1.15f;
    constexpr float kOpenTime = 0.12f, kSettleTime = 0.35f;  // seconds
    const Vec2 wide{kWideScale, kWideScale}, small{1 / kWideScale, 1 / kWideScale};
    Clip clip("Putrid looks at the hero");
    for (auto [eye, pupil] : {std::pair{"BackEye", "BackEye/BackPupil"}, {"Eye", "Eye/Pupil"}}) {
        clip.Scale(eye, {{0, {1, 1}}, {kOpenTime, wide * kOvershoot}, {kSettleTime, wide}});
        clip.Scale(pupil, {{0, {1, 1}}, {kOpenTime, small}});
        clip.Move(pupil, {{0, UnitsFromPoints(-9, -6)}, {kOpenTime, kPupilPlace}});
    }
    return clip;
}

// Putrid shakes all over, and his cutlery rattles.
Clip Trembles() {
    constexpr float kShiverTime = 0.07f, kBodyTurn = 0.6f, kCutleryTurn = 5;  // seconds, degrees
    const auto shivers = [](float turn) {
        return std::vector<host::Key<float>>{{0, turn}, {kShiverTime, -turn}, {2 * kShiverTime, turn}};
    };
    return Clip("Putrid trembles")
        .Loops()
        .Turn("", shivers(kBodyTurn))
        .Turn("BackGrip/Fork", shivers(kCutleryTurn))
        .Turn("Grip/Knife", shivers(-kCutleryTurn));
}

// Tears fall from both eyes in turn, past the napkin or the bowl.
void AddTears(host::AnimatorPlan& plan, Object& putrid) {
    constexpr float kFallTime = 1.1f, kTearInterval = 1.8f;  // seconds
    constexpr int kTearOrder = 6;
    Clip clip("Putrid cries");
    clip.Loops().Lasts(kTearInterval);
    for (const auto& [name, eye, begins] : {std::tuple{"BackTear", UnitsFromPoints(-86, 122), 0.0f},
                                            {"Tear", UnitsFromPoints(74, 124), kTearInterval - kFallTime}}) {
        Object& tear = AddSheet(putrid, name, "fx/drop", eye, kTearOrder);
        tear.Get<host::Sprite>()->Tint = host::Color::Hex(0xb8f5f0);
        tear.SetActive(false);
        clip.Switch(name, begins, begins + kFallTime)
            .Move(name,
                  {{begins, eye}, {begins + 0.3f, eye}, {begins + kFallTime, eye - UnitsFromPoints(0, 95)}})
            .Scale(name, {{begins, {0.2f, 0.2f}}, {begins + 0.3f, {2.2f, 2.2f}}});
    }
    plan.Layer("Tears");
    plan.State("Has dry eyes");
    plan.State("Cries", KeepClip(std::move(clip)));
}

// --- The dinner ---

constexpr const char* kDinner = "PutridStage3Defeat";
// seconds until Putrid takes the bowl, and until he holds it up
constexpr float kTakeTime = 5.4f, kRaisedTime = 7;
constexpr float kHeroOffset = -1.6f;  // units from Putrid's middle
constexpr Vec2 kBowlInHands{0.27f, 0.06f}, kServedPlace{kHeroOffset + 0.27f, 0.28f}, kBowlPlace{0, 0.62f};

// Putrid opens his mouth once, and chews.
Clip Bite() {
    constexpr float kOpenTime = 0.2f, kCloseTime = 0.8f, kChewTime = 0.35f;  // seconds
    std::vector<host::Key<Vec2>> sizes{{0, {1, 1}}, {kCloseTime, {1, 1}}};
    for (float time = kCloseTime; time < kCloseTime + 4 * kChewTime; time += kChewTime) {
        sizes.insert(sizes.end(), {{time + kChewTime / 2, {0.7f, 1.5f}}, {time + kChewTime, {1, 1}}});
    }
    return Clip("Putrid takes a bite")
        .Drive("Lips", &host::Sprite::Image,
               {{0, host::FindPicture("boss/putrid/mouth")},
                {kOpenTime, host::FindPicture("boss/putrid/mouth_open")},
                {kCloseTime, host::FindPicture("boss/putrid/mouth")}})
        .Scale("Lips", sizes);
}

// The hero goes to Putrid and holds the bowl out to him until Putrid takes it. The camera shows the floor
// under both of them, above the black strip that a cut-scene has at the lower edge.
class BringsDinner : public host::Component {
public:
    void LateUpdate(float dt) override {
        // Units per second; units from the middle of the view down to the floor.
        constexpr float kWalkSpeed = 2.5f, kFloorDepth = 1.7f;
        HeroManager* hero = HeroManager::Instance.Get();
        if (!hero || pellorin::SceneDataFinalStage::PutridStage != pellorin::final_boss::kEnd) {
            return;
        }
        const Vec2 his = Owner().Position().XY();
        const host::Camera* camera = host::Camera::Main();
        auto* view = camera ? camera->Owner().GetAbove<redev::quastel::CameraController>() : nullptr;
        // If other code already holds the camera, for example a talk, the camera stays there.
        if (view && !view->FixedPlace) {
            view->FixedPlace = his + Vec2{0, kFloorDepth};
        }
        if (_time > kTakeTime || !Owner().Get<host::Animator>()->IsIn(kDinner)) {
            return;
        }
        _time += dt;
        const Vec2 now = hero->WorldPosition();
        const float place = his.x + kHeroOffset, x = host::MoveTowards(now.x, place, kWalkSpeed * dt);
        hero->SetWorldPosition({x, now.y});
        hero->FaceManager->SetFaceRight(x <= place);
        pellorin::HeroAnimationGraph& graph = *hero->HeroAnimationGraph;
        if (x != place && !_walk.IsPlaying()) {
            _walk = graph.PlayMainLoop(graph.HeroAnimations.Move);
        } else if (x == place && std::exchange(_walk, {}).IsPlaying()) {
            graph.PlayMainLoop(graph.HeroAnimations.Idle);
        }
        if (_time <= kTakeTime) {
            Owner().Find("Bowl")->SetPosition(Vec2{x, now.y} +
                                              kBowlInHands * Vec2{x <= place ? 1.0f : -1.0f, 1});
        }
    }

private:
    float _time = 0;  // seconds since the dinner began
    host::ClipPlayer _walk;
};

// A light on the hero's left leg, in front of all figures. It glows when the talk comes to that leg. Then the
// leg kicks Putrid.
void AddGlowingLeg(Vec2 his) {
    constexpr const char *kLight = "Light", *kHit = "Hit";
    constexpr Vec2 kHitPlace{0.24f, 0.14f};
    constexpr float kGlowTime = 1.6f, kKickTime = 0.25f;  // seconds
    constexpr int kBeforeHero = 8;
    Object& leg = host::CreateObject("Left leg");
    leg.SetPosition(his + Vec2{kHeroOffset, 0.06f});
    auto& light = host::CreateObject(kLight, &leg).Add<host::Light>();
    light.Order = kBeforeHero;
    light.Range = 0.3f;
    light.Owner().SetActive(false);
    AddSheet(leg, kHit, "fx/hit_pale", kHitPlace, kBeforeHero).SetActive(false);

    host::AnimatorPlan plan("The left leg");
    plan.State("Is dark");
    plan.State("Glows", KeepClip(Clip("The leg glows")
                                     .Loops()
                                     .Lasts(kGlowTime)
                                     .Switch(kLight, 0)
                                     .Drive(kLight, &host::Light::Intensity,
                                            {{0, 1.2f}, {kGlowTime / 2, 2}, {kGlowTime, 1.2f}})));
    plan.State("Kicks",
               KeepClip(Clip("The leg kicks")
                            .Switch(kLight, 0)
                            .Move(kLight, {{0, {}}, {kKickTime, kHitPlace}, {kKickTime * 3, {}}})
                            .Switch(kHit, kKickTime, kKickTime * 2)
                            .Scale(kHit, {{kKickTime, {0.3f, 0.3f}}, {kKickTime * 2, {0.55f, 0.55f}}})))
        .GoAtEnd("Glows");
    leg.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

}  // namespace

void DressPutrid(Object& putrid) {
    auto& head = putrid.Add<host::Sprite>();
    head.Show("boss/putrid/head");
    BuildFigure(putrid, kPutrid, kOrderBehindFight);
    // In the shaft there is no floor that could hide the lower end of Putrid's body. So he gets a trunk.
    AddSheet(putrid, "Trunk", "boss/putrid/trunk", UnitsFromPoints(0, -25), 1);
    host::AnimatorPlan plan("Putrid in the shaft");
    plan.State("Waits", KeepClip(Idle("Putrid waits", 2.6f, false)));
    for (const Pose& pose : Poses()) {
        plan.State(pose.State, KeepClip(PoseClip(pose))).GoAtEnd("Waits");
    }
    plan.State("Stage1Defeat", KeepClip(Defeat())).GoAtEnd("Stage2");
    plan.State("Stage2", KeepClip(Idle("Putrid without manners", 1.1f, true)));
    plan.State("PutridBreak", KeepClip(LostCardClip("PutridBreak")));
    plan.State("Stage2Defeat", KeepClip(LostCardClip("Stage2Defeat").Switch("Napkin", 0, 0)));
    // The conversation before the fight plays these states.
    plan.Layer("Gaze");
    plan.State("Looks down");
    plan.State("Looks at the hero", KeepClip(LooksAtHero()));
    plan.Layer("Nerves");
    plan.State("Sits still");
    plan.State("Trembles", KeepClip(Trembles()));
    AddTears(plan, putrid);
    putrid.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

void DressLastForm(Object& last) {
    auto& head = last.Add<host::Sprite>();
    head.Show("boss/putrid/head");
    BuildFigure(last, kPutrid, kHisOrder);
    Object& bowl = PlaceProp("dish/claw_rice", last.Position().XY() + kBowlPlace, kOrderBeforeHim, 0, &last);
    bowl.SetName("Bowl");
    bowl.SetActive(false);

    // Putrid puts his fork below the floor, and then takes the bowl with the same hand. He looks at the bowl,
    // then at the hero, and then at the bowl again. He eats when the dialogue says so.
    constexpr Vec2 kBelowBowl{0.06f, -0.33f}, kAway = UnitsFromPoints(-225, -230), kLower{0, -0.16f};
    // Seconds from the start of the clip until Putrid looks at the hero, and until he looks at the bowl
    // again.
    constexpr float kDoubtTime = 10, kDareTime = 15;
    const auto looksTo = [](Vec2 bowl) {
        constexpr Vec2 kLookAtHero = UnitsFromPoints(-14, -14);
        return std::vector<host::Key<Vec2>>{{0, UnitsFromPoints(-9, -6)}, {1, kLookAtHero},
                                            {kTakeTime, kLookAtHero},     {kRaisedTime, bowl},
                                            {kDoubtTime, bowl},           {kDoubtTime + 0.4f, kLookAtHero},
                                            {kDareTime - 1, kLookAtHero}, {kDareTime, bowl}};
    };
    Clip sits("Putrid sits down");
    sits.Move("BackGrip", {{0, UnitsFromPoints(-220, 40)},
                           {2, kAway},
                           {3.6f, kAway},
                           {kTakeTime - 0.4f, kServedPlace + kBelowBowl},
                           {kTakeTime, kServedPlace + kBelowBowl},
                           {kRaisedTime, kBowlPlace + kBelowBowl},
                           {kDoubtTime, kBowlPlace + kBelowBowl},
                           {kDoubtTime + 1, kBowlPlace + kBelowBowl + kLower},
                           {kDareTime, kBowlPlace + kBelowBowl + kLower},
                           {kDareTime + 1.5f, kBowlPlace + kBelowBowl}})
        .Switch("BackGrip/Fork", 0, 2)
        .Move(
            "Grip",
            {{0, UnitsFromPoints(220, 40)}, {4, UnitsFromPoints(225, -60)}, {19, UnitsFromPoints(225, -60)}})
        .Turn("Grip", {{0, -4}, {4, -70}})
        .Move("BackEye/BackPupil", looksTo(UnitsFromPoints(8, -16)))
        .Move("Eye/Pupil", looksTo(UnitsFromPoints(-8, -16)))
        .Switch("Bowl", 0)
        .Move("Bowl", {{0, kServedPlace},
                       {kTakeTime, kServedPlace},
                       {kRaisedTime, kBowlPlace},
                       {kDoubtTime, kBowlPlace},
                       {kDoubtTime + 1, kBowlPlace + kLower},
                       {kDareTime, kBowlPlace + kLower},
                       {kDareTime + 1.5f, kBowlPlace}})
        .Lasts(19);

    // During the dinner souls come out of Putrid. They illustrate what he says.
    struct Soul {
        const char* Picture;
        Vec2 Floats;
        float Leaves;  // seconds until the soul comes out
    };
    constexpr Vec2 kHead{0, 1};
    for (const Soul& soul : {Soul{"npc/soul_man", {-1.9f, 0.9f}, 9},
                             {"npc/soul_woman", {1.9f, 0.9f}, 12},
                             {"npc/soul_loose", {1.5f, 1.8f}, 15}}) {
        Object& ghost = PlaceProp(soul.Picture, last.Position().XY(), -kOrderBeforeHim, 0, &last);
        ghost.SetActive(false);
        sits.Switch(ghost.Name(), soul.Leaves)
            .Move(ghost.Name(), {{soul.Leaves, kHead}, {soul.Leaves + 2, soul.Floats}})
            .Scale(ghost.Name(), {{soul.Leaves, {0.2f, 0.2f}}, {soul.Leaves + 2, {1, 1}}});
    }
    last.Add<BringsDinner>();
    AddGlowingLeg(last.Position().XY());
    host::AnimatorPlan plan("Putrid in the arena");
    plan.State("Waits", KeepClip(Idle("Putrid waits in the arena", 2, false)));
    plan.State(kDinner, KeepClip(std::move(sits)));
    plan.Layer("Dinner");
    plan.State("Is served");
    plan.State("Takes a bite", KeepClip(Bite()));
    plan.State("Is eaten up", KeepClip(Clip("Putrid's bowl is empty")
                                           .Drive("Bowl", &host::Sprite::Image,
                                                  {{0, host::FindPicture("boss/putrid/bowl_empty")}})));
    AddTears(plan, last);
    last.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

}  // namespace content
