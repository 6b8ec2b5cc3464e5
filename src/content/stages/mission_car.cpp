#include "content/stages/mission_car.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <stdexcept>
#include <string>
#include <vector>

#include "content/paper/figure.h"
#include "content/paper/slips.h"
#include "content/people/people.h"
#include "content/people/story_things.h"
#include "content/people/whereabouts.h"
#include "content/stages/stage_parts.h"
#include "content/stages/stage_things.h"
#include "dialogue/talk_triggers.h"
#include "framework/layers.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "host/ui/canvas.h"
#include "localization/text_localizer.h"
#include "stages/escort.h"
#include "stages/escort_car.h"
#include "ui/chapter/papers.h"
#include "world/chests.h"
#include "world/hazards.h"

namespace content {
namespace {

using host::Between;
using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;
using Escort = pellorin::Stage_Chpt02_mountain_C04::_Chpt02_mountain_C04;

constexpr std::string_view kRoad = "Road ";

// --- The car's figure: it drives to the right. All measures in units. ---

constexpr float kWheelRadius = 75.0f / 270, kRoofBack = -0.363f;
constexpr Vec2 kRoof{kRoofBack, 1.55f};  // position of the roof above the road; the hero stands on it
constexpr float kPostScale = 0.92f;  // with this scale the upper end of the post is at the boards of the roof
constexpr Vec2 kRoofSize{1.85f, 0.16f};
// Position of the car relative to the road below it. It is at the height of a hero on the car's roof, because
// the escort puts the hero at the car's position when he was left behind.
constexpr Vec2 kMiddle{0, kRoof.y + 0.26f};
constexpr Vec2 kTurret{kRoofBack - 0.45f, kRoof.y};

const host::Picture& Body() {
    return *host::FindPicture("stage/car_body");
}

// Builds the car's body, with wheels, roof and driver.
void BuildCar(Object& car) {
    const host::Picture& body = Body();
    car.SetLocalPosition({0, kWheelRadius - body.Joint("axle").y, 0});
    auto& sheet = car.GetOrAdd<host::Sprite>();
    sheet.Show("stage/car_body");
    sheet.Order = 3;
    AddSheet(car, "BackWheel", "stage/car_wheel", body.Joint("axle", 0), 4);
    AddSheet(car, "FrontWheel", "stage/car_wheel", body.Joint("axle", 1), 4);
    AddSheet(car, "Driver", "stage/car_driver", body.Joint("driver"), 1);
    for (int i : {0, 1}) {
        AddSheet(car, "Post", "stage/car_post", body.Joint("posts", i), 0).SetLocalScale({1, kPostScale, 1});
    }
    AddSheet(car, "Roof", "stage/car_roof", kRoof - car.LocalPosition().XY(), 5);
}

Object& AddPatient(Object& holder) {
    return AddSheet(holder, "Patient", "stage/car_patient",
                    Body().Joint("patient") + Vec2{0, kWheelRadius - Body().Joint("axle").y}, 2);
}

// Returns the animations of the car. When it is destroyed, it loses its wheels and falls down. The roof stays
// where it is, because the hero stands there with his lamp.
const host::AnimatorPlan* CarPlan() {
    constexpr float kWheelTurnTime = 0.9f, kFallStart = 0.12f, kLandingTime = 0.3f, kRollTime = 1;
    // height of the car's lower side above the road, while it has wheels, in units
    constexpr float kBellyHeight = 0.25f;
    Clip drives("The car drives"), wrecked("The car is wrecked");
    drives.Loops();
    for (const char* wheel : {"BackWheel", "FrontWheel"}) {
        drives.Turn(wheel, {{0, 0}, {kWheelTurnTime, -360}}, Between::Straight);
        const float side = wheel[0] == 'B' ? -1 : 1, road = Body().Joint("axle").y + kBellyHeight;
        wrecked.Move(wheel, {{0, {side * 0.7f, road - kBellyHeight}},
                             {kLandingTime, {side * 1.2f, 0.5f}},
                             {kRollTime, {side * 1.45f, road}}});
        wrecked.Turn(wheel, {{0, 0}, {kRollTime, side * -500}});
    }
    drives.Scale("Driver", {{0, {1, 1}}, {kWheelTurnTime / 2, {1.02f, 0.97f}}, {kWheelTurnTime, {1, 1}}});
    const Vec2 car{0, kWheelRadius - Body().Joint("axle").y}, roof = kRoof - car, belly{0, kBellyHeight};
    wrecked.Move("", {{0, car}, {kFallStart, car}, {kLandingTime, car - belly}}, Between::Straight)
        .Scale("",
               {{kLandingTime, {1, 1}}, {kLandingTime + 0.06f, {1.06f, 0.9f}}, {kLandingTime + 0.2f, {1, 1}}})
        .Move("Roof", {{0, roof}, {kFallStart, roof}, {kLandingTime, roof + belly}}, Between::Straight)
        .Turn("Roof", {{0, 0}, {0.1f, -5}, {kLandingTime, 4}, {kLandingTime + 0.15f, 2}})
        .Switch("Thud", kLandingTime)
        .Switch("Blast", 0, 0.5f)
        .Scale("Blast", {{0, {0.3f, 0.3f}}, {0.12f, {1.3f, 1.3f}}, {0.5f, {0.9f, 0.9f}}})
        .Lasts(2);
    host::AnimatorPlan plan("The car");
    plan.State("CarDriving", KeepClip(std::move(drives)));
    plan.State("_Chpt02_MissionSaveingGrill_Dead", KeepClip(std::move(wrecked)));
    return host::KeepPlan(std::move(plan));
}

// --- The car's drives ---

struct Drive {
    const char* State;
    float Speed;            // in units per second, at the normal speed of the clip
    float Waits;            // seconds until the car starts; the hero gets on during this time
    bool HasTurret = true;  // true: the patient is on the roof, and shoots when hit; false: in bed
    bool CrashesAtEnd = false;
};
constexpr Drive kDrives[] = {
    {"Section_0", 1.3f, 4, false},
    {"Section_0_1", 1.3f, 1, false},
    {"Section_1", 1.4f, 1.5f},
    {"Section_2_Dash", 1.7f, 2},
    {"Section_3_turboDash", 2.9f, 2, true, true},
};
// In units per second. The car goes down more slowly than the hero falls, so that he stays on its roof.
constexpr float kClimbSpeed = 2, kSinkSpeed = 3.4f;
// Units that the car rolls over a leaf, from the stems that lift the car to the edge of the terrace. `Growth`
// explains the leaf and the stems.
constexpr float kTerraceToStems = 3.3f;

std::vector<Vec2> RoadOf(const host::Scene& stage, std::string_view section) {
    const std::string right = std::string(kRoad) + std::string(section), left = right + " <";
    std::vector<Vec2> road;
    bool isLeft = false;
    for (const Object* root : stage.Roots()) {
        if (root->Name() == right || root->Name() == left) {
            road.push_back(root->Position().XY());
            isLeft = root->Name() == left;
        }
    }
    if (isLeft) {
        std::ranges::reverse(road);
    }
    return road;
}

constexpr const char *kHolder = "VineSaveingGrill", *kOnRoad = "VineSaveingGrill/[Keyed]Drivning",
                     *kInAir = "VineSaveingGrill/[Keyed]Flying";
constexpr const char *kGrown = "VineSaveingGrill/Grown", *kStems = "VineSaveingGrill/Grown/Stems";

// Where the road goes up or down a step, the car's driver, a plant, grows stems that carry the car to the new
// height. He also grows a leaf, which is a bridge for the car between the stems and the road. The stems and
// the leaf don't move with the car.
struct Growth {
    std::vector<host::Key<bool>> Flies{{0, false}}, Drives{{0, true}}, Shows{{0, false}};
    std::vector<host::Key<Vec2>> LeafScale{{0, {1, 1}}}, Stays{{0, {}}}, Stems{{0, {1, 0}}};

    // Adds the keys for a step in the road. `way` is the height of the step in units, and negative if the
    // road goes down. `time` is when the car begins to climb or sink. Returns the time at which it arrives.
    float Reach(float time, float way, float speed) {
        const bool climbs = way > 0;
        const float height = std::abs(way), there = time + height / (climbs ? kClimbSpeed : kSinkSpeed);
        Flies.insert(Flies.end(), {{time, true}, {there, false}});
        Drives.insert(Drives.end(), {{time, false}, {there, true}});

        // The stems and the leaf at one time of the drive. The leaf connects the stems to the terrace. The
        // car rolls over it after going up, or before going down.
        struct Moment {
            float Time, Aside, Height;  // seconds; x of stems and leaf from the car; height of the stems
        };
        const float toTerrace = climbs ? 1.0f : -1.0f, low = climbs ? time : there,
                    high = climbs ? there : time;
        std::array<Moment, 3> moments{
            {{low, 0, 0},
             {high, 0, height},
             {high + toTerrace * kTerraceToStems / speed, -toTerrace * kTerraceToStems, height}}};
        if (!climbs) {
            std::ranges::reverse(moments);
        }
        for (const Moment& moment : moments) {
            Stays.push_back({moment.Time, {moment.Aside, 0}});
            Stems.push_back({moment.Time, {1, moment.Height}});
        }
        LeafScale.push_back({moments.front().Time, {toTerrace, 1}});
        Shows.insert(Shows.end(), {{moments.front().Time, true}, {moments.back().Time, false}});
        return there;
    }
};

float SideOf(Vec2 from, Vec2 to) {
    return to.x < from.x ? -1.0f : 1.0f;
}

// Makes the clip of a drive, which begins where the last one has ended. `looked` is the direction in which
// the car faced then. When the car turns, the hero on its roof moves with it.
Clip MakeDrive(std::string_view name, const Drive& drive, const std::vector<Vec2>& road, float looked) {
    constexpr float kTurnTime = 0.08f;  // seconds
    const auto roofAt = [](float side) { return Vec2{kRoof.x * side, kRoof.y - kMiddle.y}; };
    std::vector<host::Key<Vec2>> way{{0, road[0] + kMiddle}, {drive.Waits, road[0] + kMiddle}}, looks,
        platform{{0, roofAt(looked)}}, turret;
    Growth growth;
    float time = drive.Waits;
    for (size_t i = 1; i < road.size(); ++i) {
        const Vec2 from = road[i - 1], to = road[i];
        const float side = SideOf(from, to), turns = i == 1 ? 0 : time;
        looks.push_back({time, {side, 1}});
        if (side != looked) {
            platform.insert(platform.end(), {{turns, roofAt(looked)}, {turns + kTurnTime, roofAt(side)}});
            looked = side;
        }
        turret.push_back({time, {kTurret.x * side, kTurret.y - kMiddle.y}});
        if (std::abs(to.y - from.y) > 0.1f) {
            time = growth.Reach(time, to.y - from.y, drive.Speed);
            way.push_back({time, Vec2{from.x, to.y} + kMiddle});
        }
        time += std::abs(to.x - from.x) / drive.Speed;
        way.push_back({time, to + kMiddle});
    }
    Clip clip(name);
    clip.Move("", way, Between::Straight)
        .Scale(kHolder, looks, Between::Steps)
        .Move("Platform", platform, Between::Straight)
        .Move("Turret", turret, Between::Steps)
        .Switch(kInAir, growth.Flies)
        .Switch(kOnRoad, growth.Drives)
        .Switch(kGrown, growth.Shows)
        .Move(kGrown, growth.Stays, Between::Straight)
        .Scale(kGrown, growth.LeafScale, Between::Steps)
        .Scale(kStems, growth.Stems, Between::Straight);
    for (const char* car : {kOnRoad, kInAir}) {
        clip.Switch(std::string(car) + "/Patient", 0, drive.HasTurret ? 0 : host::kForever);
    }
    if (drive.CrashesAtEnd) {
        // seconds until the car stops; duration of the fire in seconds
        constexpr float kRollTime = 0.5f, kBlastTime = 0.4f;
        clip.Switch("DashAttack", 0).Switch("SfxExplode", time - kRollTime, time + kBlastTime);
        clip.Switch("GrillTruckExplode", time, time + kBlastTime)
            .Scale("GrillTruckExplode", {{time, {0.4f, 0.4f}},
                                         {time + kBlastTime / 3, {1.3f, 1.3f}},
                                         {time + kBlastTime, {0.7f, 0.7f}}});
        time += kRollTime;
    }
    return clip.Lasts(time);
}

// Between two drives, the patient climbs from the bed onto the roof of the car, and the car turns in the
// direction of the next drive. After that the patient shoots from the roof.
constexpr const char *kClimber = "VineSaveingGrill/Climber", *kClimbsUp = "He climbs on the roof";

Clip MakeClimb(const Drive& next, const std::vector<Vec2>& road, float looked) {
    // Seconds until the patient is at the highest point of the leap, until the landing, and until the end of
    // the clip.
    constexpr float kLeapTopTime = 0.3f, kLandingTime = 0.65f, kEndTime = 1;
    // highest point of the leap, in units from the patient's place on the roof
    constexpr Vec2 kLeapTopOffset{-0.2f, 0.75f};
    const Vec2 bed = Body().Joint("patient") + Vec2{0, kWheelRadius - Body().Joint("axle").y};
    const std::string smoke = std::string(kClimber) + "/Smoke", thud = std::string(kClimber) + "/Thud";
    Clip clip = MakeDrive(kClimbsUp, next, road, looked);
    clip.Switch(kClimber, 0)
        .Move(kClimber, {{0, bed}, {kLeapTopTime, kTurret + kLeapTopOffset}, {kLandingTime, kTurret}})
        .Scale(
            kClimber,
            {{0, {1, 0.7f}}, {kLeapTopTime, {0.9f, 1.1f}}, {kLandingTime, {1.15f, 0.8f}}, {kEndTime, {1, 1}}})
        .Switch(smoke, kLandingTime, kEndTime)
        .Scale(smoke, {{kLandingTime, {0.3f, 0.3f}}, {kEndTime, {1, 1}}})
        .Switch(thud, kLandingTime);
    return clip.Lasts(kEndTime);
}

void BuildClimber(Object& holder) {
    constexpr int kBeforeRoof = 6;
    Object& climber = AddSheet(holder, "Climber", "stage/car_turret", {}, kBeforeRoof);
    AddSheet(climber, "Smoke", "fx/puff", {0, 0.15f}, kBeforeRoof + 1).SetActive(false);
    AddSwitchedSound(climber, "Thud", "event:/Extras/Lands");
    climber.SetActive(false);
}

const host::AnimatorPlan* DrivePlan(const host::Scene& stage, Object& car) {
    host::AnimatorPlan plan("The road up the mountain");
    plan.State("Waits");
    std::vector<Vec2> last;
    const Drive* before = nullptr;
    float looks = 1;
    for (const Drive& drive : kDrives) {
        std::vector<Vec2> road = RoadOf(stage, drive.State);
        if (road.empty()) {
            continue;
        }
        if (last.empty()) {
            car.SetPosition(road.front() + kMiddle);
        } else {
            road.insert(road.begin(), last.back());
        }
        if (before && drive.HasTurret && !before->HasTurret) {
            // In lengths of the clip. It is above 1, so that `PlayAnimation::IsFinished` sees that this clip
            // has ended before the next state begins.
            constexpr float kExitTime = 1.02f;
            plan.Layers.back().States.back().Transitions.push_back({kClimbsUp, {}, 0, kExitTime});
            plan.State(kClimbsUp, KeepClip(MakeClimb(drive, road, looks)));
            looks = SideOf(road[0], road[1]);
        }
        plan.State(drive.State,
                   KeepClip(MakeDrive(std::string("The car drives ") + drive.State, drive, road, looks)));
        before = &drive;
        looks = SideOf(road[road.size() - 2], road.back());
        last = road;
    }
    return host::KeepPlan(std::move(plan));
}

// Builds two stems under the car, and a leaf that reaches the terrace.
void BuildGrown(Object& holder) {
    constexpr Vec2 kLeafEnds{2.4f, -0.02f}, kLeafSize{0.5f, 4};  // the leaf is below both wheels of the car
    Object& grown = host::CreateObject("Grown", &holder);
    Object& leaf = AddSheet(grown, "Leaf", "stage/car_stem", kLeafEnds, -1);
    leaf.SetLocalAngles({0, 0, -90});
    leaf.SetLocalScale({kLeafSize.x, kLeafSize.y, 1});
    Object& stems = host::CreateObject("Stems", &grown);
    for (float x : {-0.72f, 0.72f}) {
        AddSheet(stems, "Stem", "stage/car_stem", {x, 0}, -2);
    }
    grown.SetActive(false);
}

void SizeBox(Object& object, Vec2 size, Vec2 offset = {}) {
    auto& box = *object.Get<host::BoxCollider>();
    box.Size = size;
    box.Offset = offset;
}

void BuildTurret(Object& turret) {
    constexpr float kBulletRadius = 0.2f;
    AddSheet(turret, "Figure", "stage/car_turret", {}, kDeviceOrder + 8).SetSiblingIndex(0);
    SizeBox(turret, {0.7f, 0.75f}, {0, 0.38f});
    turret.Find("gunpoint")->SetLocalPosition(host::FindPicture("stage/car_turret")->Joint("muzzle"));
    Object& bullet = *turret.Find("bullet");
    AddSheet(bullet, "Light", "bullet/yours_bolt", {}, kDeviceOrder + 9).SetLocalScale({1.6f, 1.6f, 1});
    SizeBox(bullet, {kBulletRadius * 2, kBulletRadius * 2});
    Object& end = *turret.Find("bulletEnd");
    end.SetPosition({0, -100, 0});
    AddSheet(end, "Spark", "fx/hit", {}, kDeviceOrder + 9);
    end.Add<host::Animator>().Plan =
        host::PlanOf(*KeepClip(Clip("A lamp's shot ends")
                                   .Switch("Spark", 0, 0.25f)
                                   .Scale("Spark", {{0, {0.4f, 0.4f}}, {0.25f, {1, 1}}})));
}

// Gives the hero the thing in the puddle as soon as he steps into it. Otherwise he would have to strike the
// puddle, and players wouldn't think of that.
class PuddleSurface : public redev::quastel::HeroArea {
public:
    host::Ref<redev::quastel::VrunaChest> Puddle;

protected:
    void Enter(redev::quastel::HeroSurroundings&) override {
        if (Puddle) {
            Puddle->ChestHealth = 0;
            Puddle->Owner().Find("Box")->Get<host::Sprite>()->SetEnabled(false);  // the hero has picked it up
        }
    }
    void Leave(redev::quastel::HeroSurroundings&) override {}
};

// Shows spare wheels next to the car's health bar: one for each time that the player can still start this
// section again, after the car was destroyed or the hero has died. If there is none left, the whole ride
// starts again. The images aren't hearts, because players would take hearts for the car's health.
class TriesLeft : public host::Component {
public:
    std::vector<host::Ref<host::Rect>> Wheels;

    void LateUpdate(float) override {
        for (int i = 0; i < pellorin::CountOf(Wheels); ++i) {
            Wheels[static_cast<size_t>(i)]->Owner().SetActive(i < Escort::RollbacksLeft());
        }
    }
};

}  // namespace

Object& PlaceRoad(std::string_view section, Vec2 place) {
    const std::string_view state = section.substr(0, section.find(' '));
    if (std::ranges::find(kDrives, state, &Drive::State) == std::end(kDrives)) {
        throw std::out_of_range("the car has no such drive");
    }
    Object& mark = host::CreateObject(std::string(kRoad) + std::string(section));
    mark.SetPosition(place);
    return mark;
}

Object& PlaceMissionStart(std::string_view conversation, Vec2 place) {
    Object& start = PlaceTalker(conversation, conversation, place);
    for (Object* figure : start.Children()) {
        if (figure->Get<host::Sprite>()) {
            figure->SetActive(false);  // hidden, because the speakers sit in the car
        }
    }
    Object& holder = host::CreateObject("Parked", &start);
    holder.SetPosition(place);
    holder.Add<host::SortingGroup>().Order = kDeviceOrder;
    BuildCar(host::CreateObject("Car", &holder));
    AddPatient(holder);
    host::CreateObject("Prompt", &start).SetPosition(place + kRoof + Vec2{0, 0.35f});
    start.Get<host::BoxCollider>()->Size = {2.6f, 0.7f};
    auto& talk = start.Add<redev::quastel::TalkingTrigger_SavingGrillStart>();
    talk._ToTalks = {std::make_shared<redev::Dialogues>(*FindConversations(conversation).front())};
    talk._Self = start;
    return start;
}

Object& PlacePuddle(std::string_view ingredient, Vec2 place) {
    constexpr Vec2 kSize{0.9f, 0.4f};
    Object& puddle = PlaceChest(ingredient, place);
    puddle.Find("Box")->Get<host::Sprite>()->Show("fx/vomit");
    puddle.Find("Lid")->Get<host::Sprite>()->SetEnabled(false);
    puddle.Get<redev::quastel::VrunaChest>()->OpensByHand = false;
    Object& surface = host::CreateObject("Surface", &puddle);
    surface.SetLocalPosition(kHeroCenter * -1);
    auto& area = surface.Add<host::BoxCollider>();
    area.IsTrigger = true;
    area.Size = kSize;
    area.Offset = {0, kSize.y / 2};
    surface.Add<PuddleSurface>().Puddle = *puddle.Get<redev::quastel::VrunaChest>();
    return puddle;
}

void DressMission(Object& mission) {
    Object &drive = *mission.Find("Sprite"), &block = *mission.Find("Roadblock");
    const Vec2 blocked = block.Position().XY() - kHeroCenter;
    mission.SetPosition({});  // at the origin, because the clips move the car in world coordinates
    block.SetPosition(blocked);
    Object& holder = *drive.Find(kHolder);
    holder.SetLocalPosition(kMiddle * -1);
    // Draws the car in front of the steam, and of everything beside the road.
    holder.Add<host::SortingGroup>().Order = kPersonOrder + 4;
    Object& car = *drive.Find("VineSaveingGrill/[Keyed]Drivning/CarDriving");
    BuildCar(car);
    AddSheet(car, "Blast", "fx/blast", {0, 0.4f}, 9).SetActive(false);
    AddSwitchedSound(car, "Thud", "event:/Extras/Lands");
    AddPatient(*drive.Find(kOnRoad));
    car.GetOrAdd<host::Animator>().Plan = CarPlan();
    Object& flying = *drive.Find("VineSaveingGrill/[Keyed]Flying/CarFlying");
    BuildCar(flying);
    AddPatient(*drive.Find(kInAir));
    BuildGrown(holder);
    BuildClimber(holder);
    drive.Find(kInAir)->SetActive(false);

    Object& roof = *drive.Find("Platform/OneWayPrefab");
    drive.Find("Platform")->SetLocalPosition(kRoof - kMiddle);
    SizeBox(roof, kRoofSize, {0, -kRoofSize.y / 2});
    roof.Get<host::Collider>()->IsTrigger = false;
    roof.Add<host::Body>().Kind = host::BodyKind::Kinematic;
    // the hero can drop down through the roof, to the monsters at the wheels
    roof.Add<host::OneWayPlatform>().Layers = ~(1u << redev::FallingLayer);
    drive.Find("Turret")->SetLocalPosition(kTurret - kMiddle);
    BuildTurret(*drive.Find("Turret"));
    SizeBox(*drive.Find("DamageReciver"), {2.3f, 1.5f}, Vec2{0, 0.85f} - kMiddle);
    SizeBox(*drive.Find("DashAttack"), {3.2f, 1.8f}, Vec2{0, 0.95f} - kMiddle);
    for (auto [name, picture] :
         {std::pair{"SfxExplode", "fx/blast_smoke"}, {"GrillTruckExplode", "fx/blast"}}) {
        Object& part = *drive.Find(name);
        part.SetLocalPosition(Vec2{0, 0.8f} - kMiddle);
        AddSheet(part, "Picture", picture, {}, kDeviceOrder + 10);
        part.SetActive(false);
    }
    drive.GetOrAdd<host::Animator>().Plan = DrivePlan(mission.InScene(), drive);
    drive.SetActive(false);  // the ride starts when this is switched on

    std::vector<redev::quastel::TalkingTrigger_SavingGrillStart*> starts;
    for (Object* root : mission.InScene().Roots()) {
        root->CollectBelow(starts, true);
    }
    for (auto* start : starts) {
        start->_GrillMission = drive;
    }
    constexpr float kTerraceHeight = 3.5f, kImageHeight = 4.6f;  // units
    PlaceProp("prop/new_town_shutter", blocked, kDeviceOrder, 0, &block)
        .SetLocalScale({1, kTerraceHeight / kImageHeight, 1});
    auto& wall = block.Add<host::BoxCollider>();
    wall.Size = {0.5f, kTerraceHeight};
    wall.Offset = {0, kTerraceHeight / 2};
    block.Add<pellorin::Stage_Chpt02_mountain_C04::Roadblock>().Ram =
        *drive.Find("DashAttack")->Get<host::Collider>();
}

void DressGrillChat(Object& place) {
    Object& talker = *place.Find("GrillChatTalker");
    const std::string_view kind = "Chats ";
    Object& company = FindStoryKind(kind)->Place(
        "_1C04Farm_GrillChat 1,_1C04Farm_GrillChat 2,_1C04Farm_GrillChat 3,_1C04Farm_GrillStarGateChat,"
        "_1C04Farm_GrillStarGateChat 1,_1C04Farm_GrillRevive",
        place.Position().XY() - kHeroCenter);
    company.SetParent(&talker);
    LeaveAfter(company, "GrillRevive01");  // after this conversation the friends are in the patient's house
    talker.SetActive(false);
}

// Builds the health bar of the car. It is on a panel with the patient's name. The panel trembles when the car
// is hit.
void BuildCarHealth() {
    constexpr int kOrder = 103;  // drawn behind the bars and icons of newer_hud.cpp
    constexpr Vec2 kCard{420, 56}, kBar{280, 18};
    constexpr float kBelowEdge = 70;
    host::Canvas& canvas = host::CreateCanvas("Canvas_Escorting", kOrder);
    canvas.TakesPointer = false;
    Object& shaker = AddStretched(canvas.Owner(), "CarHealthShaker");
    Object& card = host::CreateRect("CarHealth", &shaker, kCard).Owner();
    card.Get<host::Rect>()->SetAnchor({0.5f, 1}).SetPivot({0.5f, 1}).SetAnchoredPosition({0, -kBelowEdge});
    Draw(card, "ui/dark_slip", kSlipBorder).TakesPointer = false;
    host::Text& name =
        Write(Add(Add(card, "TitleBG", {14, 8}, {100, 40}), "GameObject", {0, 0}, {100, 40}), "橘兒", 24);
    name.Tint = kPaper;
    name.Owner().Add<redev::LocalizeOnStart>();
    Object& bar = Add(card, "Value", {118, 19}, kBar);
    for (auto [part, tint] :
         {std::pair{"ValueDelta", kPaper}, {"ValueCurrent", host::Color::Hex(0xffc94f)}}) {
        host::Rect& value = host::CreateRect(part, &bar, kBar);
        value.SetAnchor({0, 0.5f}).SetPivot({0, 0.5f}).SetAnchoredPosition({});
        value.Owner().Add<host::Image>().Tint = tint;
    }
    FadeOverOthers(canvas.Owner(), pellorin::Paper::Card, {*card.Get<host::Rect>()});
    auto& tries = card.Add<TriesLeft>();
    for (int i = 0; i < Escort::kMaxRollbacks; ++i) {
        host::Rect& wheel = AddHeart(card, i);
        wheel.Owner().Get<host::Image>()->Show("stage/car_wheel");
        tries.Wheels.emplace_back(wheel);
    }
    host::AnimatorPlan plan("The car's health");
    plan.State("Hangs");
    const auto shakes = [&](const char* state, float turn) {
        plan.State(state, KeepClip(Clip(std::string("The car's health ") + state)
                                       .Turn("CarHealth",
                                             {{0, 0}, {0.06f, turn}, {0.16f, -turn * 0.6f}, {0.3f, 0}})))
            .GoAtEnd("Hangs");
    };
    shakes("UIHealthBarShake", 4);
    shakes("Shake2", -5);
    shaker.Add<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

}  // namespace content
