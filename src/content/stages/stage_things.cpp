#include "content/stages/stage_things.h"

#include <algorithm>
#include <memory>

#include "combat/battle_manager.h"
#include "components/fx_items.h"
#include "content/paper/figure.h"
#include "content/paper/scenery.h"
#include "content/stages/signs.h"
#include "content/stages/stage_parts.h"
#include "content/wildlife/creatures.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/base/smooth.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"
#include "scene/camera_tunnels.h"
#include "scene/scene_data.h"
#include "scene/scene_triggers.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/scenes/scene_table.h"
#include "world/chests.h"
#include "world/cooking_spot.h"
#include "world/lift.h"
#include "world/save_point.h"
#include "world/teleport.h"
#include "world/weapon_crafter.h"
#include "world/wood_tree.h"

namespace content {
namespace {

using host::Clip;
using host::CreateObject;
using host::Object;
using host::Vec2;

constexpr int kThingOrder = -3;    // behind the hero
constexpr float kUseWidth = 0.5f;  // width of the area in which the hero can use a thing, in units
// How much farther the hero's figure reaches to each side than his collider, in units. Stages only notice his
// collider. So the areas of things are wider by this distance.
constexpr float kFigureHalfWidth = 0.12f;

// Makes an object with an area that the hero can touch. The object is at the height of the hero's middle. The
// caller adds sprites, which stand on the ground.
Object& MakeThing(std::string_view name, Vec2 place) {
    Object& thing = CreateObject(name);
    thing.SetPosition(place + kHeroCenter);
    auto& area = thing.Add<host::BoxCollider>();
    area.Size = {kUseWidth, 0.6f};
    area.IsTrigger = true;
    return thing;
}

// Lets the hero use a thing as soon as his figure is in front of any part of its image.
void SetUseArea(Object& thing, float left, float right) {
    auto& area = *thing.Get<host::BoxCollider>();
    area.Size.x = right - left + 2 * kFigureHalfWidth;
    area.Offset.x = (left + right) / 2;
}
void SetUseArea(Object& thing, std::string_view picture) {
    const host::Area drawn = host::FindPicture(picture)->WorldArea();
    SetUseArea(thing, drawn.min.x, drawn.max.x);
}

// Adds the area in which blows hit a thing that stands on the ground.
host::Collider& AddHitArea(Object& thing, Vec2 size) {
    Object& body = CreateObject("Body", &thing);
    body.SetLocalPosition(Vec2{0, size.y / 2} - kHeroCenter);
    body.Layer = redev::quastel::BattleManager::RecieverLayer;
    auto& area = body.Add<host::BoxCollider>();
    area.Size = size;
    area.IsTrigger = true;
    return area;
}

// --- The save point ---

// Returns the states and clips of a rice cooker, which is a save point. When the hero comes to a full cooker,
// he eats all the rice. If the hero is hurt and the cooker is empty, a label tells him to look for another
// one.
const host::AnimatorPlan* CookerPlan() {
    // In degrees. kAjarAngle is how far the rice in a full cooker lifts the lid.
    constexpr float kAjarAngle = 14, kOpenAngle = 74;
    constexpr Vec2 kPressedScale{1, 0.6f};
    constexpr float kOpenTime = 0.4f, kEatenTime = 1.3f, kCloseTime = 0.15f;
    const Clip* full = KeepClip(Clip("Cooker full")
                                    .Loops()
                                    .Turn("Lid", {{0, kAjarAngle},
                                                  {0.08f, kAjarAngle + 5},
                                                  {0.16f, kAjarAngle},
                                                  {0.24f, kAjarAngle + 3},
                                                  {0.32f, kAjarAngle},
                                                  {2, kAjarAngle}})
                                    .Scale("Full/Rice", {{0, kPressedScale}})
                                    .Switch("Eaten", 0, 0));
    const Clip* eaten = KeepClip(
        Clip("Cooker is eaten")
            .Turn(
                "Lid",
                {{0, kAjarAngle}, {0.16f, kOpenAngle + 16}, {0.3f, kOpenAngle - 6}, {kOpenTime, kOpenAngle}})
            .Scale("Full/Rice", {{0, kPressedScale},
                                 {0.2f, {0.95f, 1.25f}},
                                 {kOpenTime, {1, 1}},
                                 {0.55f, {1, 0.7f}},
                                 {0.75f, {1, 0.7f}},
                                 {0.85f, {0.96f, 0.35f}},
                                 {1.1f, {0.96f, 0.35f}},
                                 {kEatenTime, {0.9f, 0}}})
            .Switch("Full/Light", 0, 0)
            .Switch("Full", 0, kEatenTime)
            .Switch("Eaten/Lamp", kEatenTime));
    const Clip* empty = KeepClip(Clip("Cooker empty").Turn("Lid", {{0, kOpenAngle}}).Switch("Full", 0, 0));
    const Clip* sendsOn = KeepClip(
        Clip("Cooker sends on").Turn("Lid", {{0, kOpenAngle}}).Switch("Full", 0, 0).Switch("Slip", 0));
    constexpr const char *kOn = "On/Off", *kHungry = redev::quastel::SavePointTrigger::kHungry;
    host::AnimatorPlan plan("Save point");
    plan.Bool(kOn);
    plan.Bool(kHungry);
    plan.State("Found", full).Go("Empty", {host::When::Is(kOn)}).Go("Full", {host::When::IsNot(kOn)});
    plan.State("Full", full).Go("Is eaten", {host::When::Is(kOn)});
    plan.State("Is eaten", eaten).GoAtEnd("Empty");
    plan.State("Empty", empty)
        .Go("Full", {host::When::IsNot(kOn)}, kCloseTime)
        .Go("Sends on", {host::When::Is(kHungry)});
    plan.State("Sends on", sendsOn).Go("Empty", {host::When::IsNot(kHungry)});
    return host::KeepPlan(std::move(plan));
}

void AddSteam(Object& parent, Vec2 place, float rate = 1.5f) {
    auto& steam = CreateObject("Steam", &parent).Add<host::Particles>();
    steam.Owner().SetLocalPosition(place);
    steam.Image = host::FindPicture("fx/steam");
    steam.Loop = true;
    steam.Rate = rate;
    steam.Life = {1.2f, 1.7f};
    steam.Speed = {0.2f, 0.35f};
    steam.Direction = {85, 95};
    steam.Size = {0.4f, 0.6f};
    steam.EndSize = 1.4f;
    steam.Order = kThingOrder + 3;
}

// Adds the parts of the older teleport stops. The name of a stop is its key. Smoke rises from the stop after
// the hero has been there.
void MakeTemple(Object& stop) {
    Object& glow = AddSheet(stop, "Outline", "fx/glow", Vec2{0, 0.4f} - kHeroCenter, kThingOrder - 1);
    stop.Add<redev::FxGameObject>().TheGameObject = stop.Find("Steam");
    auto& temple = stop.Add<redev::quastel::TelportingTemple>();
    temple.Data = std::make_shared<redev::TelportingTempleData>();
    temple.Data->SetKey(stop.Name());
    temple.Outline = glow;
    temple.FxActivated = stop.Add<redev::FxManager>();
}

// A shutter that comes down in front of an exit while the hero can't leave because of a fight.
class ShutsInFights : public host::Component {
public:
    host::Ref<Object> Shutter;
    float Height = 1;  // scale of the shutter's image when it is shut

    void Start() override {
        if (const auto* stage = pellorin::SceneData2::Find(Owner().InScene().Name())) {
            const auto way = std::ranges::find(stage->Triggers, Owner().Name(),
                                               [](const auto& each) { return each.first; });
            _way = way != stage->Triggers.end() ? way->second : nullptr;
        }
    }
    void LateUpdate(float dt) override {
        constexpr float kRollSpeed = 4;  // heights of the shutter per second
        _down = host::MoveTowards(_down, IsShut() ? 1 : 0, kRollSpeed * dt);
        Shutter->SetActive(_down > 0);
        Shutter->SetLocalScale({1, _down * Height, 1});
    }

private:
    // When a boss changes into his next body, `FightingBoss` returns null for a moment. The shutter stays
    // shut during this time.
    bool IsShut() const {
        const bool isBarred = _way && _way->Verb().empty();
        return pellorin::DetainCamera::IsHeroLockedIn() ||
               (isBarred && (_down > 0 || pellorin::Monster::FightingBoss()));
    }

    std::shared_ptr<pellorin::ITrigger> _way;  // the exit's trigger in the stage's table, or null
    float _down = 0;
};

}  // namespace

Object& PlaceSavePoint(std::string_view name, Vec2 place, const Region& region) {
    // In units. The area is high, so that the game is also saved when the hero jumps over the cooker.
    constexpr float kSaveHeight = 3;
    // The label is in the earth below the cooker, because the hero and his prompt are above.
    constexpr Vec2 kSlipOffset{0, -0.3f};
    Object& point = MakeThing(name, place);
    const Vec2 ground = kHeroCenter * -1;
    auto& area = *point.Get<host::BoxCollider>();
    area.Size.y = kSaveHeight;
    area.Offset = ground + Vec2{0, kSaveHeight / 2};
    SetUseArea(point, "prop/rice_cooker");
    const host::Picture* body = host::FindPicture("prop/rice_cooker");
    const Vec2 rim = ground + Vec2{0, 0.36f};
    Object& full = CreateObject("Full", &point);
    full.SetLocalPosition({});
    AddSheet(full, "Glow", "fx/glow", rim, kThingOrder - 3);
    const Vec2 hinge = ground + body->Joint("hinge");
    AddSheet(full, "Light", "prop/rice_light", hinge, kThingOrder - 1);
    AddSheet(full, "Rice", "prop/rice_heap", rim, kThingOrder + 1);
    AddSteam(full, rim + Vec2{0.1f, 0.15f}, 3);
    Object& eaten = CreateObject("Eaten", &point);
    eaten.SetLocalPosition({});
    AddSheet(eaten, "Pot", "prop/rice_pot", rim, kThingOrder - 2);
    AddSheet(eaten, "Spoon", "prop/rice_spoon", rim + Vec2{0.08f, 0}, kThingOrder - 1);
    AddSheet(eaten, "Lamp", "prop/cooker_lamp", ground + body->Joint("lamp"), kThingOrder + 1);
    AddSheet(point, "Body", RegionPicture(region, "cooker", "prop/rice_cooker"), ground, kThingOrder);
    AddSheet(point, "Lid", "prop/rice_cooker_lid", hinge, kThingOrder + 2);
    Object& slip = AddNote(point, "空了。你吃光了。別的電鍋都是滿的。");
    slip.SetName("Slip");
    slip.SetLocalPosition(ground + kSlipOffset);
    slip.Get<host::Sprite>()->FlipY = true;  // mirrored, so that its corner points up at the cooker
    slip.SetActive(false);

    point.Add<host::Animator>().Plan = CookerPlan();
    point.Add<redev::FxAnimatorBool>().animator = point.Get<host::Animator>();
    point.Add<redev::FxManager>();
    point.Add<redev::quastel::SavePointTrigger>();
    point.Add<Workplace>();
    return point;
}

Object& PlaceExit(std::string_view name, Vec2 place, const Region& region, const Region& beyond) {
    constexpr int kStrips = 4;
    constexpr float kStripWidth = 0.155f;
    Object& exit = MakeThing(name, place);
    const Vec2 ground = kHeroCenter * -1;
    const std::string door = RegionPicture(region, "door", RegionPicture(beyond, "door", "prop/doorway"));
    SetUseArea(exit, door);
    // Drawn behind the ground. So the grass covers the lower edge of the door.
    AddSheet(exit, "Door", door, ground, kBehindGround);
    const Vec2 rod = ground + host::FindPicture(door)->Joint("curtain");
    Clip sways = Clip(std::string("Curtain sways")).Loops();
    for (int i = 0; i < kStrips; ++i) {
        const std::string strip = "Strip" + std::to_string(i);
        const float side = static_cast<float>(i) - (kStrips - 1) / 2.0f;
        Object& cloth =
            AddSheet(exit, strip, "prop/curtain", rod + Vec2{side * kStripWidth, 0}, kThingOrder - 2 + i % 2);
        cloth.Get<host::Sprite>()->Tint = region.Top;
        const float most = 3 + static_cast<float>(i % 2);
        sways.Turn(strip, {{0, -most}, {1.3f + 0.1f * static_cast<float>(i), most}, {2.8f, -most}});
    }
    exit.Add<host::Animator>().Plan = host::PlanOf(*host::KeepClip(std::move(sways)));
    auto& shuts = exit.Add<ShutsInFights>();
    shuts.Shutter = AddSheet(exit, "Shutter", "prop/door_shutter", rod, kThingOrder);
    shuts.Height = (ground.y - rod.y) / host::FindPicture("prop/door_shutter")->WorldArea().min.y;
    shuts.Shutter->SetActive(false);
    // The icon of the exit floats at this place. It is so high that it doesn't cover the prompt above the
    // hero.
    CreateObject("InteracteeHint", &exit).SetLocalPosition(ground + Vec2{0, 1.78f});
    return exit;
}

// Adds the place for the star that shows that there is a new recipe. It is on the corner of the thing, not in
// the air beside it.
void PinNewHint(Object& thing) {
    CreateObject("NewHint", &thing).SetLocalPosition({-0.3f, 0.52f});
}

Object& PlaceCookingSpot(std::string_view name, Vec2 place, std::string_view stove, bool isOfChapter1) {
    const bool hasCook = BuildCookingSpot(place, stove);
    Object& spot = MakeThing(name, place);
    const host::Area drawn = host::FindPicture(stove)->WorldArea();
    const float cook = kCookOffset + host::FindPicture("npc/wei")->WorldArea().min.x;
    SetUseArea(spot, hasCook ? cook : drawn.min.x, drawn.max.x);
    PinNewHint(spot);
    spot.Add<Workplace>();
    if (isOfChapter1) {
        spot.Add<redev::quastel::TutorialBuffGiver>();
    }
    return spot;
}

Object& PlaceTunnel(std::string_view name, const host::Area& shown) {
    Object& tunnel = CreateObject(name);
    tunnel.SetPosition(shown.Center());
    auto& marker = tunnel.Add<host::Sprite>();
    marker.Show("stage/plate");
    const Vec2 drawn = marker.Image->WorldArea().Size(),
               size = shown.Size() - pellorin::SceneData::Border * 2;
    tunnel.SetLocalScale({size.x / drawn.x, size.y / drawn.y, 1});
    marker.SetEnabled(false);
    return tunnel;
}

Object& PlaceTeleportStop(std::string_view key, Vec2 place, const Region& region) {
    const pellorin::TelportingStopData* data = pellorin::TelportingStopData::FindByKey(key);
    Object& stop = MakeThing(data ? data->GameObjectName() : std::string(key), place);
    const std::string bowl = RegionPicture(region, "incense", "prop/incense");
    AddSheet(stop, "Bowl", bowl, kHeroCenter * -1, kThingOrder);
    SetUseArea(stop, bowl);
    AddSteam(stop, Vec2{0, 0.75f} - kHeroCenter);
    if (stop.Name() == key) {
        MakeTemple(stop);
    }
    return stop;
}

Object& PlaceCrop(std::string_view name, Vec2 place, bool hasStates) {
    constexpr Vec2 kSize{0.5f, 0.6f};
    constexpr const char *kRipe = "Normal", *kPicked = "Dead";
    Object& crop = CreateObject(name);
    crop.SetPosition(place + Vec2{0, kSize.y / 2});
    crop.Add<host::BoxCollider>().Size = kSize;
    PlaceProp("prop/mountain_radishes", place, kThingOrder, 0, &crop).SetName(kRipe);
    PlaceProp("prop/mountain_hay", place, kThingOrder, 0, &crop).SetName(kPicked);
    if (hasStates) {
        host::AnimatorPlan plan("Crop");
        for (const char* state : {kRipe, kPicked}) {
            const float picked = state == kPicked ? 0 : host::kForever;
            plan.State(
                state,
                KeepClip(
                    Clip(std::string("Crop ") + state).Switch(kRipe, 0, picked).Switch(kPicked, picked)));
        }
        crop.Add<host::Animator>().Plan = KeepPlan(std::move(plan));
    }
    return crop;
}

Object& PlaceChest(std::string_view ingredients, Vec2 place) {
    constexpr Vec2 kSize{0.8f, 0.42f}, kHinge{0.27f, 0.24f};
    // larger than the chest, so that a hero who stands close to it also hits it
    constexpr Vec2 kHitSize{1.1f, 0.7f};
    constexpr float kHealth = 8;
    Object& chest = CreateObject("Chest " + std::string(ingredients));
    chest.SetPosition(place + kHeroCenter);
    AddSheet(chest, "Box", "prop/chest", kHeroCenter * -1, kThingOrder);
    AddSheet(chest, "Lid", "prop/chest_lid", kHinge - kHeroCenter, kThingOrder + 1);
    AddSwitchedSound(chest, "Knock", "event:/Chest/Hit");
    AddSwitchedSound(chest, "Creak", "event:/Chest/Open");
    auto& animator = chest.Add<host::Animator>();
    host::AnimatorPlan plan("Chest");
    plan.State("Chest");
    plan.State("ChestHurt", KeepClip(Clip("The chest is struck")
                                         .Turn("Box", {{0, 0}, {0.05f, -5}, {0.15f, 3}, {0.25f, 0}})
                                         .Turn("Lid", {{0, 0}, {0.06f, -14}, {0.25f, 0}})
                                         .Switch("Knock", 0, 0.25f)))
        .GoAtEnd("Chest");
    plan.State(
        "Chest_open",
        KeepClip(
            Clip("The chest opens").Turn("Lid", {{0, 0}, {0.12f, -118}, {0.25f, -100}}).Switch("Creak", 0)));
    animator.Plan = KeepPlan(plan);

    host::Collider& hit = AddHitArea(chest, kHitSize);

    auto& loot = chest.Add<redev::quastel::VrunaChest>();
    loot.Animator = animator;
    loot.DamageReciever = hit;
    loot.MaxHealth = loot.ChestHealth = kHealth;
    // The hero can't use things in the layer in which blows hit. So the area in which he can open the chest
    // is a separate object.
    Object& reach = CreateObject("Reach", &chest);
    auto& area = reach.Add<host::BoxCollider>();
    area.IsTrigger = true;
    area.Size = kSize;
    reach.Add<redev::quastel::Interactable>().Delegate = loot;
    for (size_t comma = 0; comma != std::string_view::npos;) {
        comma = ingredients.find(',');
        if (auto* ingredient = pellorin::Ingredient3::FindByKey(ingredients.substr(0, comma))) {
            loot.ToDrop.push_back(ingredient->GetBackwardCapacity_ItemData());
        }
        ingredients.remove_prefix(comma == std::string_view::npos ? 0 : comma + 1);
    }
    return chest;
}

namespace {

// Returns the plan of a tree that gives wood. Each blow makes the hole in its side larger. At the last blow
// the tree falls, and only its stump is left.
const host::AnimatorPlan* WoodTreePlan() {
    constexpr int kBlows = redev::quastel::WoodTree::kHitsUntilUsedUp;
    constexpr float kFallTime = 0.5f, kVanishTime = 1.1f;
    const auto struck = [](int blow) { return "Struck " + std::to_string(blow); };
    host::AnimatorPlan plan("Wood tree");
    for (const char* trigger : {"Start", "End", "Hurt"}) {
        plan.Trigger(trigger);
    }
    plan.State("Stands").Go(struck(1), {host::When::Is("Hurt")}).Go("Nods", {host::When::Is("Start")});
    plan.State(
            "Nods",
            KeepClip(host::Clip("The tree sees somebody").Turn("Tree", {{0, 0}, {0.1f, 2.5f}, {0.35f, 0}})))
        .Go(struck(1), {host::When::Is("Hurt")})
        .Go("Stands", {host::When::Is("End")});
    for (int blow = 1; blow < kBlows; ++blow) {
        const float cut = 0.4f + 0.25f * static_cast<float>(blow);
        plan.State(struck(blow),
                   KeepClip(host::Clip("The tree is struck")
                                .Lasts(0.5f)
                                .Turn("Tree", {{0, 0}, {0.05f, -9}, {0.14f, 7}, {0.24f, -4}, {0.36f, 0}})
                                .Scale("Tree/Notch", {{0, {cut, cut}}})
                                .Switch("Tree/Notch", 0)
                                .Switch("Chips", 0.02f, 0.45f)))
            .Go(struck(blow + 1), {host::When::Is("Hurt")});
    }
    plan.State(struck(kBlows),
               KeepClip(host::Clip("The tree falls")
                            .Turn("Tree", {{0, 0}, {0.12f, 6}, {kFallTime, -84}, {0.6f, -78}, {0.7f, -84}})
                            .Move("Tree", {{0, {}}, {0.12f, {}}, {kFallTime, {0.16f, 0.14f}}})
                            .Switch("Tree", 0, kVanishTime)
                            .Switch("Chips", 0.02f, 0.45f)
                            .Switch("Thud", kFallTime)
                            .Switch("Stump", 0)));
    return KeepPlan(std::move(plan));
}

}  // namespace

Object& PlaceWoodTree(Vec2 place, pellorin::Ingredient3& gives) {
    constexpr Vec2 kTrunkSize{0.3f, 0.8f}, kCutPlace{0.12f, 0.3f};
    Object& tree = MakeThing("WoodTree", place);
    tree.Get<host::BoxCollider>()->Size = {0.7f, 0.6f};
    Object& figure = CreateObject("Figure", &tree);
    figure.SetLocalPosition(kHeroCenter * -1);
    Object& trunk = AddSheet(figure, "Tree", "prop/wood_tree", {}, kThingOrder);
    AddSheet(trunk, "Notch", "prop/wood_notch", kCutPlace, kThingOrder + 1).SetActive(false);
    AddSheet(figure, "Stump", "prop/wood_stump", {}, kThingOrder - 1).SetActive(false);
    AddShards(figure, "Chips", "fx/wood_chip", kCutPlace, "event:/Hit/Physical");
    AddSwitchedSound(figure, "Thud", "event:/WoodTree/Breaks");
    auto& animator = figure.Add<host::Animator>();
    animator.Plan = WoodTreePlan();

    host::Collider& hit = AddHitArea(tree, kTrunkSize);

    auto& wood = tree.Add<redev::quastel::WoodTree>();
    wood.DamageReciever = hit;
    wood.Side = &WildSide();
    wood.Animator = animator;
    wood.ItemDrop = gives.GetBackwardCapacity_ItemData();
    return tree;
}

Object& PlaceStall(std::string_view name, Vec2 place, const Region& region) {
    Object& stall = MakeThing(name, place);
    const Vec2 ground = kHeroCenter * -1;
    const std::string counter = RegionPicture(region, "stall", "prop/new_town_stall");
    AddSheet(stall, "Counter", counter, ground, kThingOrder);
    AddSheet(stall, "Sign", "prop/stall_sign_buff", ground + host::FindPicture(counter)->Joint("sign"),
             kThingOrder + 1);
    SetUseArea(stall, counter);
    AddSheet(stall, "InteracteeHint", "ui/hint/stall", {0, 1.75f}, kThingOrder + 8);
    return stall;
}

Object& PlaceUsed(std::string_view name, Vec2 place, std::string_view picture) {
    Object& thing = MakeThing(name, place);
    AddSheet(thing, "Picture", picture, kHeroCenter * -1, kThingOrder);
    SetUseArea(thing, picture);
    return thing;
}

Object& PlaceForge(std::string_view name, Vec2 place, const Region& region, bool isOfChapter1) {
    PlaceProp(RegionPicture(region, "forge", "prop/forge"), place, kThingOrder);
    Object& forge = MakeThing(name, place);
    forge.Get<host::BoxCollider>()->Size = {1.2f, 0.6f};
    PinNewHint(forge);
    forge.Add<Workplace>();
    if (isOfChapter1) {
        forge.Add<redev::quastel::WeaponCrafter>();
    }
    return forge;
}

void AddLiftRope(Object& cage, float rise) {
    // In units. kRopeAboveTop is the length of the rope above the cage when the cage is at the top.
    constexpr float kCageHeight = 1.55f, kRopeAboveTop = 9;
    AddSheet(cage, "Rope", "stage/lift_rope", {0, kCageHeight}, kBehindGround)
        .SetLocalScale({1, rise + kRopeAboveTop, 1});
}

// Places a lift. Its cage is drawn behind the hero. Only its floor can carry him.
Object& PlaceLift(float rise, Vec2 place) {
    constexpr Vec2 kFloorSize{1.5f, 0.12f};
    Object& lift = CreateObject("Lift");
    lift.SetPosition(place);
    auto& cage = lift.Add<host::Sprite>();
    cage.Show("prop/lift_cage_empty");
    cage.Order = kThingOrder;
    AddLiftRope(lift, rise);
    lift.Add<host::Body>().Kind = host::BodyKind::Kinematic;
    auto& floor = lift.Add<host::BoxCollider>();
    floor.Size = kFloorSize;
    floor.Offset = {0, -kFloorSize.y / 2};
    lift.Add<host::OneWayPlatform>();
    AddSwitchedSound(lift, pellorin::Lift::kMotor, "event:/Stage/Lift");
    auto& motor = lift.Add<pellorin::Lift>();
    motor.Rise = rise;
    motor.Floor = {kFloorSize.x / 2, 0.35f};
    return lift;
}

Object& PlaceAnchor(std::string_view name, Vec2 place) {
    Object& anchor = CreateObject(name);
    anchor.SetPosition(place + kHeroCenter);
    return anchor;
}

Object& PlaceArea(std::string_view name, const host::Area& area) {
    Object& object = CreateObject(name);
    object.SetPosition(area.Center());
    auto& shape = object.Add<host::BoxCollider>();
    shape.Size = area.Size();
    shape.IsTrigger = true;
    return object;
}

}  // namespace content
