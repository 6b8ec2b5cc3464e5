#include "content/stages/lab_devices.h"

#include <algorithm>
#include <cmath>
#include <string>
#include <utility>
#include <vector>

#include "combat/offensive.h"
#include "combat/trigger_attack.h"
#include "components/fx_items.h"
#include "components/script_actions.h"
#include "components/script_conditions.h"
#include "content/paper/beam.h"
#include "content/paper/figure.h"
#include "content/paper/region.h"
#include "content/stages/stage_parts.h"
#include "framework/layers.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/drawing/sprite.h"
#include "host/physics/body.h"
#include "host/physics/collider.h"
#include "host/physics/physics.h"
#include "host/scene/scene.h"
#include "host/sound/sound.h"
#include "older_bosses/fight_room.h"
#include "progress/game_manager.h"
#include "world/hazards.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;

constexpr int kBeforeHero = 6;
constexpr float kDoorHeight = 2;                       // units
constexpr float kOpenTime = 0.35f, kCloseTime = 0.2f;  // seconds
constexpr std::string_view kHero = "BodyMovingCollider";
// The stage plays a sound when an animator state with this name begins. So bells and laser gates need such a
// state.
constexpr std::string_view kRingState = "LabDoorOpen";
constexpr int kLaserDamage = 8;
constexpr float kLaserHitInterval = 1;  // seconds between two hits on a hero who stays in the beam

Object& Picture(Object& parent, std::string_view picture, int order = kDeviceOrder, Vec2 place = {}) {
    Object& part = PlaceProp(picture, {}, order, 0, &parent);
    part.SetLocalPosition(place);
    return part;
}

// Makes a door that slides up into the ceiling when its state "Opens" plays. It disappears up there.
// Otherwise players would see it on the next floor if the ceiling is thin.
Object& MakeShutter(std::string_view name, Vec2 place, std::string_view picture) {
    static const host::AnimatorPlan* const plan = [] {
        host::AnimatorPlan made("Shutter");
        made.State("Shut");
        made.State("Opens", host::KeepClip(Clip("A shutter goes up")
                                               .Lasts(kOpenTime)
                                               .Move("Leaf", {{0, {}},
                                                              {0.08f, {0, -0.06f}},
                                                              {kOpenTime, {0, kDoorHeight * 0.94f}}})))
            .GoAtEnd("Open");
        made.State(
            "Open",
            host::KeepClip(
                Clip("A shutter is up").Switch("Leaf", 0, 0).Move("Leaf", {{0, {0, kDoorHeight * 0.94f}}})));
        made.State("Closes",
                   host::KeepClip(Clip("A shutter comes down")
                                      .Lasts(kCloseTime)
                                      .Switch("Leaf", 0)
                                      .Move("Leaf", {{0, {0, kDoorHeight * 0.94f}}, {kCloseTime, {}}})))
            .GoAtEnd("Shut");
        return host::KeepPlan(std::move(made));
    }();
    Object& shutter = host::CreateObject(name);
    shutter.SetPosition(place);
    Object& leaf = Child(shutter, "Leaf");
    leaf.Add<host::Body>().Kind = host::BodyKind::Kinematic;
    Picture(leaf, picture, kBehindGround);  // behind the ceiling when the door is open
    auto& solid = leaf.Add<host::BoxCollider>();
    solid.Size = {0.3f, kDoorHeight};
    solid.Offset = {0, kDoorHeight / 2};
    shutter.Add<host::Animator>().Plan = plan;
    return shutter;
}

// Adds a note with the door's number to a bell or a door. This is necessary because a bell may open a door on
// another floor. The first door has the number 1, although there is no number in its name.
Object& PinNumber(Object& thing, std::string_view door, Vec2 place, int order) {
    constexpr float kSize = 26;
    const size_t bracket = door.find('(');
    const int number = bracket == door.npos ? 0 : std::stoi(std::string(door.substr(bracket + 1)));
    Object& note = Picture(thing, "stage/lab_note", order, place);
    auto& label = host::CreateObject("Number", &note).Add<host::Label>();
    label.Text = std::to_string(number + 1);
    label.Style.Size = kSize;
    label.Style.Bold = true;
    label.Style.Tint = kInk;
    label.Order = order;
    return note;
}

// Adds a note to the wall above a bell. It shows the number of the door that the bell opens, and an arrow
// that points to the left or right, up, or down.
void PinWay(Object& bell, const Object& door) {
    constexpr Vec2 kOnWall{0, 1.05f};  // above the bell, and higher than the hero's head
    constexpr float kArrowDistance = 0.27f, kSameFloorHeight = 1;
    const host::Vec3 way = door.Position() - bell.Position();
    const float up = std::abs(way.y) < kSameFloorHeight ? 0 : std::copysign(1.0f, way.y);
    const float angle = std::atan2(up, std::copysign(1.0f, way.x));
    Object& note = PinNumber(bell, door.Name(), kOnWall, kDeviceOrder);
    Object& arrow = Picture(note, "stage/lab_arrow", kDeviceOrder,
                            Vec2{std::cos(angle), std::sin(angle)} * kArrowDistance);
    arrow.SetLocalAngles({0, 0, angle * host::kRadToDeg});
}

class PitGate : public host::Component {
public:
    void Start() override { Owner().Get<host::Animator>()->Play("Open"); }
    void Update(float) override {
        const bool fights = redev::quastel::FightRoom::IsFightOn();
        if (std::exchange(_isShut, fights) != fights) {
            Owner().Get<host::Animator>()->Play(fights ? "Closes" : "Opens");
            host::PlayOnce("event:/Arena/Gate", Owner());
        }
    }

private:
    bool _isShut = false;
};

// Adds the area in which the hero touches the object.
void OnTouch(Object& object, Vec2 size) {
    auto& area = object.Add<host::BoxCollider>();
    area.IsTrigger = true;
    area.Size = size;
    area.Offset = {0, size.y / 2};
    object.Add<redev::RedevHVSConditionColliderEnter>().mustInclude = {std::string(kHero)};
}

void AlsoPlays(Object& touched, Object& actor, std::string_view state) {
    auto& plays = touched.Add<redev::RedevHVSActionAnimatorPlay>();
    plays.animator = actor.Get<host::Animator>();
    plays.parameterName = state;
}

Object& MakeBell(std::string_view name, Vec2 place, const host::AnimatorPlan* plan) {
    Object& bell = host::CreateObject(name);
    bell.SetPosition(place);
    Picture(bell, "stage/lab_button").SetName("Bell");
    bell.Add<host::Animator>().Plan = plan;
    OnTouch(bell, {0.4f, 0.6f});
    AlsoPlays(bell, bell, kRingState);
    return bell;
}

constexpr float kSwingTime = 0.4f;  // seconds
Clip Rings(std::string_view name) {
    return Clip(name)
        .Turn("Bell", {{0, 0}, {0.06f, 14}, {0.14f, -12}, {0.22f, 8}, {0.3f, -4}, {0.36f, 0}})
        .Scale("Bell", {{0, {1, 1}}, {0.05f, {1.15f, 0.8f}}, {0.16f, {1, 1}}});
}

// Keeps a door open after it was opened once, even if the hero dies. The saved game contains the names of
// these doors.
class RememberOpenDoor : public host::Component {
public:
    void Start() override {
        _door = *Owner().Get<host::Animator>();
        _key = Owner().InScene().Name() + ":" + std::string(Owner().Name());
        _isOpen = redev::QSManager::Instance->UserData.HasTrigger(_key);
        if (_isOpen) {
            _door->Play("Open");
        }
    }
    void Update(float) override {
        const std::string_view state = _door->StateName();
        if (_isOpen && state == "Opens") {  // a bell was touched again: the door must not open a second time
            _door->Play("Open");
        } else if (!_isOpen && state == "Open") {
            _isOpen = true;
            redev::QSManager::Instance->UserData.SetTrigger(_key);
        }
    }

private:
    host::Ref<host::Animator> _door;
    std::string _key;
    bool _isOpen = false;
};

}  // namespace

// --- Doors ---

Object& PlaceLabDoor(std::string_view name, Vec2 place) {
    Object& door = MakeShutter(name, place, "stage/lab_door");
    door.Add<RememberOpenDoor>();
    PinNumber(*door.Find("Leaf"), name, {0, 0.9f}, kBehindGround);
    return door;
}

Object& PlacePitGate(std::string_view name, Vec2 place) {
    Object& gate = MakeShutter(name, place, "stage/lab_door");
    gate.Add<PitGate>();
    return gate;
}

Object& PlaceLabBell(std::string_view path, Vec2 place) {
    static const host::AnimatorPlan* const plan = [] {
        host::AnimatorPlan made("Bell");
        made.State("Waits");
        made.State(std::string(kRingState), host::KeepClip(Rings("A bell rings").Lasts(kSwingTime)))
            .GoAtEnd("Waits");
        return host::KeepPlan(std::move(made));
    }();
    constexpr float kDistanceBehindDoor = 0.6f;  // units
    Object& bell = MakeBell(path, place, plan);
    if (Object* door = FindOrMakePart(bell.InScene(), path.substr(0, path.find('/')))) {
        AlsoPlays(bell, *door, "Opens");
        PinWay(bell, *door);
        const float side = door->Position().x > place.x ? kDistanceBehindDoor : -kDistanceBehindDoor;
        Object& behind = Child(*door, "Behind", {side, 0});
        OnTouch(behind, {0.4f, kDoorHeight});
        AlsoPlays(behind, *door, "Opens");
    }
    return bell;
}

Object& PlaceCage(std::string_view path, Vec2 place) {
    Object& cage = MakeShutter(path, place, "stage/lab_cage");
    const std::string bell = std::string(path.substr(0, path.find('/'))) + "/Button";
    if (Object* rings = FindOrMakePart(cage.InScene(), bell)) {
        AlsoPlays(*rings, cage, "Opens");
    }
    return cage;
}

// --- Lasers ---

// While the hero touches the bell of a laser gate, the time for which the gate stays off starts again and
// again. Otherwise the beam would come back while he waits in front of it, and he couldn't ring the bell
// again, because he touches it already.
class KeepGateOff : public host::Component {
public:
    void OnTriggerStay(host::Collider& other) override {
        auto& gate = *Owner().Get<host::Animator>();
        const float swung = kSwingTime / gate.StateSeconds();
        if (other.Owner().Name() == kHero && gate.IsIn(kRingState) && gate.Progress() > swung) {
            gate.Play(kRingState, host::Animator::kAnyLayer, swung);
        }
    }
};

// Turns the gun of a laser in the direction of the beam, so that the beam comes out of its muzzle.
class AimGun : public host::Component {
public:
    host::Ref<Object> Beam;

    void LateUpdate(float) override { Owner().SetLocalAngles(Beam->LocalAngles()); }
};

// Moves a laser from its mark in the map up to the ceiling. The area in which it notices the hero stays where
// it is.
class HangsFromCeiling : public host::Component {
public:
    host::Ref<Object> Range;

    void Start() override {
        constexpr float kMaxCeilingHeight = 3;  // greatest height of the ceiling above the mark, in units
        constexpr float kDistanceBelowCeiling = 0.72f;  // units
        const host::RayHit ceiling =
            host::CastRay(Owner().Position().XY(), {0, 1}, kMaxCeilingHeight, redev::GroundFilter);
        if (ceiling) {
            const host::Vec3 up{0, ceiling.Distance - kDistanceBelowCeiling, 0};
            Owner().SetPosition(Owner().Position() + up);
            Range->SetPosition(Range->Position() - up);
        }
    }
};

Object& PlaceLaserGate(std::string_view name, Vec2 place) {
    constexpr float kOffTime = 3.5f;  // seconds for which the gate stays off
    // in units; the upper end of the beam is behind the ceiling
    constexpr float kHeight = 4, kBeamWidth = 0.1f;
    static const host::AnimatorPlan* const plan = [] {
        host::AnimatorPlan made("Laser gate");
        made.State("Waits");
        made.State(std::string(kRingState),
                   host::KeepClip(
                       Rings("A gate is off").Lasts(kOffTime).Switch("Beam", {{0, false}, {kOffTime, true}})))
            .GoAtEnd("Waits");
        return host::KeepPlan(std::move(made));
    }();
    Object& gate = host::CreateObject(name);
    gate.SetPosition(place);
    Object& bell = MakeBell("Button", place, plan);
    bell.SetParent(&gate);
    bell.Add<KeepGateOff>();
    Object& beam = Child(bell, "Beam");
    Object& light = Picture(beam, "stage/laser_gate", kBehindGround);
    light.SetLocalAngles({0, 0, 90});
    light.SetLocalScale({kHeight, 1, 1});
    auto& solid = beam.Add<host::BoxCollider>();
    solid.Size = {kBeamWidth, kHeight};
    solid.Offset = {0, kHeight / 2};
    return gate;
}

namespace {

Object& MakeLaser(std::string_view name, Vec2 place) {
    // kLength: length of the beam in units, enough for a shaft. kAimTime: seconds. kReach: radius, in units,
    // of the area in which the laser notices the hero. The area must not contain the bells of laser gates,
    // where the hero has to wait.
    constexpr float kLength = 9, kAimTime = 0.7f, kReach = 1;
    // kBarrelOffset: offset from the gun's grip to the middle of its barrel.
    constexpr Vec2 kGunOffset{0, 0.42f}, kBarrelOffset{-0.12f, -0.23f};
    static const host::AnimatorPlan* const state = [] {
        host::AnimatorPlan made("Laser");
        made.State("Waits");
        made.State("LaserTrap");
        return host::KeepPlan(std::move(made));
    }();
    static const host::AnimatorPlan* const burns =
        host::PlanOf(*host::KeepClip(Clip("A laser aims, then burns")
                                         .Switch("Aim", 0, kAimTime)
                                         .Switch("Beam", {{0, false}, {kAimTime, true}})));

    Object& laser = host::CreateObject(name);
    laser.SetPosition(place);
    laser.Add<host::Animator>().Plan = state;
    Object& gun = Child(laser, "Gun", kGunOffset);
    Picture(gun, "stage/laser_head", kBeforeHero, kBarrelOffset);
    Object &head = Child(laser, "Head", kGunOffset), &end = Child(laser, "End", kGunOffset + Vec2{0, -2});
    Object& body = Child(laser, "Body", kGunOffset);
    body.Add<host::Animator>().Plan = burns;
    gun.Add<AimGun>().Beam = body;
    Object &aim = Child(body, "Aim"), &beam = Child(body, "Beam");
    LayLights(aim, "stage/laser_aim", kLength, kBeamOrder);
    LayLights(beam, "stage/laser_beam", kLength, kBeamOrder);
    auto& hits = beam.Add<host::BoxCollider>();
    hits.IsTrigger = true;
    hits.Size.y = 0.1f;
    redev::quastel::Offensive::Create(hits, false, kLaserDamage).TriggerAttack()->Cooldown =
        kLaserHitInterval;
    aim.Add<BeamEnds>();
    beam.Add<BeamEnds>();

    auto& stretched = laser.Add<redev::quastel::LaserController>();
    stretched.Head = head;
    stretched.End = end;
    stretched.Body = body;
    auto& range = Child(laser, "Range", {0, -1.6f}).Add<host::CircleCollider>();
    range.Size = kReach;
    range.IsTrigger = true;
    Object& group = Child(laser, "Active");
    auto& active = group.Add<redev::FxManager>();
    group.Add<redev::FxGameObject>().TheGameObject = body;
    auto& heard = group.Add<redev::FxAnimatorPlay>();
    heard.animator = laser.Get<host::Animator>();
    heard.StateName = "LaserTrap";
    body.SetActive(false);

    auto& trap = laser.Add<redev::quastel::Laser>();
    trap.LaserController = stretched;
    trap.Active = active;
    trap.Range = range;
    return laser;
}

}  // namespace

Object& PlaceLaser(std::string_view name, Vec2 place) {
    Object& laser = MakeLaser(name, place);
    laser.Add<HangsFromCeiling>().Range = laser.Find("Range");
    return laser;
}

Object& PlaceCupboard(std::string_view name, Vec2 place) {
    // Units; seconds; seconds for which the cupboard rests at each end.
    constexpr float kTravelDistance = 1.5f, kTravelTime = 2.4f, kRestTime = 0.8f;
    Object& block = host::CreateObject(name);
    block.SetPosition(place);
    Object& root = Child(block, "Root");
    Picture(root, "stage/lab_cupboard");
    root.Add<host::Body>().Kind = host::BodyKind::Kinematic;
    auto& solid = root.Add<host::BoxCollider>();
    solid.Size = {0.9f, 0.9f};
    solid.Offset = {0, 0.45f};
    block.Add<host::Animator>().Plan =
        host::PlanOf(*host::KeepClip(Clip("A cupboard goes to and fro")
                                         .Loops()
                                         .Move("Root", {{0, {}},
                                                        {kTravelTime, {kTravelDistance, 0}},
                                                        {kTravelTime + kRestTime, {kTravelDistance, 0}},
                                                        {2 * kTravelTime + kRestTime, {}},
                                                        {2 * (kTravelTime + kRestTime), {}}})));
    return block;
}

Object& PlaceArmedCupboard(std::string_view path, Vec2 place) {
    constexpr std::string_view kItsLaser = "LaserTrap (12)";  // the lasers of all cupboards have this name
    Object& block = PlaceCupboard(path, place);
    MakeLaser(kItsLaser, place + Vec2{0, 0.5f}).SetParent(block.Find("Root"));
    return block;
}

}  // namespace content
