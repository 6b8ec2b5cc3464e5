#include "content/stages/stage_maker.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <ranges>
#include <span>
#include <stdexcept>
#include <string>
#include <vector>

#include "components/camera_prisoner.h"
#include "content/bosses/regrown_shawama.h"
#include "content/dishes/key_items.h"
#include "content/monsters/asset_scenes.h"
#include "content/monsters/looks.h"
#include "content/music.h"
#include "content/older/bosses/parts.h"
#include "content/paper/figure.h"
#include "content/paper/paper_ground.h"
#include "content/people/one_of_each.h"
#include "content/people/people.h"
#include "content/people/story_things.h"
#include "content/people/whereabouts.h"
#include "content/stages/lab_devices.h"
#include "content/stages/lying_things.h"
#include "content/stages/mission_car.h"
#include "content/stages/signs.h"
#include "content/stages/stage_base.h"
#include "content/stages/stage_dangers.h"
#include "content/stages/stage_effects.h"
#include "content/stages/stage_looks.h"
#include "content/stages/stage_parts.h"
#include "content/stages/stage_things.h"
#include "content/wildlife/creatures.h"
#include "dialogue/bubble_talkers.h"
#include "dialogue/story_triggers.h"
#include "framework/text.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "progress/achievements.h"
#include "progress/key_items.h"
#include "progress/teleport_stops.h"
#include "scene/menu_openers.h"
#include "scene/scene_event.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/scenes/scene_table.h"

namespace content {
namespace {

using host::Vec2;

constexpr char kStart = '@';
constexpr std::string_view kWeather = "---Mechanic---/", kFightRoom = "Fight room";
constexpr std::string_view kStop = "Stop ";
constexpr std::string_view kFirstStove = "prop/stove";  // for the dishes of the first chapter, in all regions

// Returns the region whose forge is used for weapons of the first chapter. These forges look the same in all
// regions.
const Region& FirstForge() {
    return FindRegion("camp");
}

struct Stage {
    const Region& Look;
    const StageMap& Map;
    const std::vector<Vec2> Stops;  // places of the teleport stops
    const pellorin::StageNeeds Needs;
    StageTunes& Tunes;
};

// Returns `found`. Throws if it is null, for example because of a spelling mistake. Then the stage is built
// without this thing, and the log shows its name and its mark.
template <class T>
T& ThrowIfNull(T* found, std::string_view what, std::string_view name) {
    return found ? *found : throw std::out_of_range(fmt::format("there is no {} '{}'", what, name));
}

float KnownNumber(std::string_view text) {
    const float number = redev::FloatOrDefault(text, std::nanf(""));
    return !std::isnan(number) ? number : throw std::out_of_range(fmt::format("'{}' is no number", text));
}

// --- Things that the stage's description doesn't name ---

struct Thing {
    std::string_view Name;  // the `Name` of the thing's `StagePlace`
    // The name without its first word. The first word says what kind of thing this is.
    std::string_view What;
    Vec2 Place;
};

// Places an image by its name. An image that is mostly below its pivot hangs from the ceiling if there is
// one.
//
// The images are drawn behind the grass and the roots of the ground: otherwise a house would cover the
// ground's edge and the hero's helpers. There are two exceptions. A hole is drawn in front of the ground. An
// image as high as a room is the wall behind everything in this room.
void PlacePicture(const Stage& stage, const Thing& thing) {
    constexpr int kOnGround = kGroundOrder + 1, kBehindHelpers = kBehindGround - 2;
    // In units. An image that is deeper than the first value is a hole. One that is higher than the second
    // value is the wall of a room.
    constexpr float kMinHoleDepth = 0.05f, kMinRoomHeight = 3.3f;
    const host::Area area = host::FindPicture(thing.Name)->WorldArea();
    const int column = static_cast<int>(thing.Place.x / StageMap::kCell);
    const int row = static_cast<int>(std::lround(thing.Place.y / StageMap::kCell));
    const bool hangs = area.max.y < -area.min.y && stage.Map.IsSolid(column, row + 1);
    const bool isHole = area.min.y < -kMinHoleDepth && stage.Map.IsSolid(column, row - 1);
    LeaveWhileOneIsMissing(PlaceProp(thing.Name, thing.Place + Vec2{0, hangs ? StageMap::kCell : 0},
                                     area.Size().y > kMinRoomHeight ? kRoomWallOrder
                                     : isHole                       ? kOnGround
                                                                    : kBehindHelpers),
                           {std::string(thing.Name)});
}

void PlaceStop(const Stage& stage, const Thing& thing) {
    ThrowIfNull(pellorin::TelportingStopData::FindByKey(thing.What), "teleport stop", thing.What);
    PlaceTeleportStop(thing.What, thing.Place, stage.Look);
}

void PlaceItem(const Stage&, const Thing& thing) {
    ThrowIfNull(pellorin::ImportantItem2::FindByKey(thing.What), "key item", thing.What);
    PlaceKeyItem(thing.What, thing.Place);
}

void PlaceMarker(const Stage&, const Thing& thing) {
    ThrowIfNull(LookOf(thing.What), "monster", thing.What);
    PlaceMonster(thing.What, thing.Place);
}

pellorin::Ingredient3& KnownIngredient(std::string_view key) {
    return ThrowIfNull(pellorin::Ingredient3::FindByKey(key), "ingredient", key);
}

void PlaceLoot(const Stage&, const Thing& thing) {
    for (const auto& key : std::views::split(thing.What, ',')) {
        KnownIngredient({key.begin(), key.end()});
    }
    PlaceChest(thing.What, thing.Place);
}

// Places a tree that gives wood. With "Wood tree INGREDIENT" it gives this ingredient instead.
void PlaceTree(const Stage&, const Thing& thing) {
    PlaceWoodTree(thing.Place, thing.What.empty() ? pellorin::IngredientDatas::Wood
                                                  : KnownIngredient(thing.What.substr(1)));
}

// Places a save point. If there is a teleport stop near it, the area of the save point reaches to the stop,
// so that the game is also saved when the hero arrives there.
void PlaceSave(const Stage& stage, const Thing& thing) {
    constexpr float kMaxDistance = 2.6f;  // greatest distance between the stop and the save point, in units
    auto& area = *PlaceSavePoint(thing.Name, thing.Place, stage.Look).Get<host::BoxCollider>();
    for (const Vec2 stop : stage.Stops) {
        const float way = stop.x - thing.Place.x;
        if (stop.y == thing.Place.y && std::abs(way) < kMaxDistance) {
            area.Size.x += std::abs(way);
            area.Offset.x += way / 2;
        }
    }
}

// Adds a limit for the camera: it can't leave the stage until the story removes this limit.
void PlaceRoom(const Stage& stage, const Thing& thing) {
    auto& room = host::CreateObject(thing.Name).Add<redev::CameraPrisoner>();
    room.BottomLeft = stage.Map.Bounds().min;
    room.TopRight = stage.Map.Bounds().max;
}

struct Kind {
    std::string_view NameBegins;
    void (*Place)(const Stage& stage, const Thing& thing);
};
constexpr Kind kKinds[] = {
    {"prop/", PlacePicture},
    {"npc/", PlacePicture},
    {"stage/pot_", PlacePicture},
    // Gives players an achievement when they reach this stage.
    {"Reached the surface",
     [](auto&, auto& thing) {
         host::CreateObject(thing.Name).template Add<pellorin::ACHIEVEMENT_Surface>();
     }},
    {"monster/", PlaceMarker},
    {"wild/", [](auto&, auto& thing) { PlaceReturningCreature(thing.What, thing.Place); }},
    {"[Talker]", [](auto&, auto& thing) { PlaceTalker(thing.Name, thing.What, thing.Place); }},
    {"Tutorial/", [](auto&, auto& thing) { PlaceTutorialSign(thing.What, thing.Place); }},
    {"Drop sign", [](auto&, auto& thing) { PlaceDropSign(thing.Place); }},
    {"Way ", [](auto&, auto& thing) { PlaceWaySign(thing.What, thing.Place); }},
    {"Item ", PlaceItem},
    {"Chest ", PlaceLoot},
    {"Wood tree", PlaceTree},
    {"First weapon", [](auto&, auto& thing) { PlaceFirstWeapon(thing.Name, thing.Place); }},
    {"Second weapon", [](auto&, auto& thing) { PlaceFirstWeapon(thing.Name, thing.Place); }},
    {"Cook", [](auto&, auto& thing) { PlaceCookingSpot(thing.Name, thing.Place, kFirstStove, true); }},
    {"Forge", [](auto&, auto& thing) { PlaceForge(thing.Name, thing.Place, FirstForge(), true); }},
    {"Save ", PlaceSave},
    {"Savepoint", PlaceSave},
    {kStop, PlaceStop},
    {"Lift ", [](auto&, auto& thing) { PlaceLift(KnownNumber(thing.What), thing.Place); }},
    {"Cupboard", [](auto&, auto& thing) { PlaceCupboard(thing.Name, thing.Place); }},
    {"Pit gate", [](auto&, auto& thing) { PlacePitGate(thing.Name, thing.Place); }},
    {"CameraPrisoner", PlaceRoom},
    {"Tune ", [](auto& stage, auto& thing) { stage.Tunes.AddGate(thing.What, thing.Place); }},
    {"Fight ",
     [](auto& stage, auto& thing) { stage.Tunes.AddFight(thing.What, stage.Look.Name, thing.Place); }},
    {"Regrown Shawama",
     [](auto& stage, auto& thing) {
         PlaceRegrownShawama(thing.Place, stage.Tunes.AddChange(stage.Look.Name));
     }},
    // Marks for the ride up the mountain.
    {"Road ", [](auto&, auto& thing) { PlaceRoad(thing.What, thing.Place); }},
    {"Ride ", [](auto&, auto& thing) { PlaceMissionStart(thing.What, thing.Place); }},
    {"Puddle ",
     [](auto&, auto& thing) {
         KnownIngredient(thing.What);
         PlacePuddle(thing.What, thing.Place);
     }},
    {"Canvas_Escorting", [](auto&, auto&) { BuildCarHealth(); }},
};

// --- Things that the stage's description names ---

// places of a thing in the map: either one, or two at the corners of an area
using Marks = std::span<const Vec2>;

// Returns the area between two marks. If there is only one mark, returns a narrow area that stands on it.
host::Area Between(Marks marks) {
    constexpr Vec2 kGateSize{0.5f, 1.5f};
    if (marks.size() == 1) {
        return {marks[0] - Vec2{kGateSize.x / 2, 0}, marks[0] + Vec2{kGateSize.x / 2, kGateSize.y}};
    }
    const Vec2 half{StageMap::kCell / 2, 0};
    return {
        Vec2{std::min(marks[0].x, marks[1].x), std::min(marks[0].y, marks[1].y)} - half,
        Vec2{std::max(marks[0].x, marks[1].x), std::max(marks[0].y, marks[1].y) + StageMap::kCell} + half};
}

host::Object& MakeArea(const Stage&, const pellorin::NeededObject& what, Marks marks) {
    return PlaceArea(what.Path, Between(marks));
}

// in units; a little more than the 6 units that the hero can rise with five additional jumps in mid-air
constexpr float kMaxLeapHeight = 6.5f;
constexpr float kSingleLeapHeight = 1.8f;  // in units; height of a single jump from the ground

// Makes an area so high that the hero can't jump over it, even with all his abilities. It ends at a floor
// above it. It also ends at the height of a ledge beside it: a hero at the edge of this ledge would touch the
// area, but wouldn't see the speaker.
void RaiseGate(host::Object& gate, const StageMap& map, float highest = kMaxLeapHeight) {
    constexpr float kInset = 0.01f;  // in units; without it, the area's edge could count as the next cell
    auto& shape = *gate.Get<host::BoxCollider>();
    const host::Area area = host::Area::Around(gate.Position().XY() + shape.Offset, shape.Size);
    const auto cellAt = [](float place) { return static_cast<int>(place / StageMap::kCell); };
    const int first = cellAt(area.min.x + kInset), last = cellAt(area.max.x - kInset);
    const auto isGround = [&map](int column, int row) {
        return map.IsSolid(column, row) || map.At(column, row) == '=';
    };
    const auto isLedge = [&](int column, int row) {
        return isGround(column, row) && !isGround(column, row + 1);
    };
    const auto ends = [&](int row) {
        return isLedge(first - 1, row) || isLedge(last + 1, row) ||
               std::ranges::any_of(std::views::iota(first, last + 1),
                                   [&](int column) { return isGround(column, row); });
    };
    float top = area.max.y;
    while (top - area.min.y < highest && !ends(cellAt(top))) {
        top = static_cast<float>(cellAt(top) + 1) * StageMap::kCell;
    }
    shape.Size.y += top - area.max.y;  // only the upper edge moves
    shape.Offset.y += (top - area.max.y) / 2;
}

// If the bowl of a portal is near a wall, moves it to this wall. Otherwise the hero could jump over the bowl
// and stand behind it. From there he could only leave through the portal.
Vec2 LeanOnWall(const StageMap& map, Vec2 mark) {
    constexpr float kHalfBowlWidth = 0.5f;  // units
    constexpr int kMaxCellsAway = 2;
    const int column = static_cast<int>(mark.x / StageMap::kCell),
              row = static_cast<int>(mark.y / StageMap::kCell);
    for (int away = 1; away <= kMaxCellsAway; ++away) {
        if (map.IsSolid(column - away, row)) {
            return {static_cast<float>(column - away + 1) * StageMap::kCell + kHalfBowlWidth, mark.y};
        }
        if (map.IsSolid(column + away, row)) {
            return {static_cast<float>(column + away) * StageMap::kCell - kHalfBowlWidth, mark.y};
        }
    }
    return mark;
}

// If a wall is near a door, lets the hero use the door from anywhere between them. Otherwise a hero who has
// run on to the wall would stand beside the door, and the key would do nothing.
void ReachToWall(host::Object& door, const StageMap& map, Vec2 mark) {
    constexpr int kMaxCellsAway = 5;
    auto& area = *door.Get<host::BoxCollider>();
    const int column = static_cast<int>(mark.x / StageMap::kCell),
              row = static_cast<int>(mark.y / StageMap::kCell);
    for (int side : {-1, 1}) {
        int away = 1;
        while (away <= kMaxCellsAway && !map.IsSolid(column + side * away, row)) {
            ++away;
        }
        const auto direction = static_cast<float>(side);
        const float wall = (static_cast<float>(away) - 0.5f) * StageMap::kCell;  // distance from the mark
        const float gap = wall - area.Size.x / 2 - direction * area.Offset.x;
        if (away <= kMaxCellsAway && gap > 0) {
            area.Size.x += gap;  // only the edge on this side moves
            area.Offset.x += direction * gap / 2;
        }
    }
}

// Returns the length of the row of forks that begins at this mark, in cells. Returns 0 if another fork of the
// row is to the left of the mark. The whole row hurts and sinks at once. Otherwise the next fork would freeze
// the hero again as soon as he has thawed.
int ForksFrom(const StageMap& map, Vec2 mark) {
    const int column = static_cast<int>(mark.x / StageMap::kCell),
              row = static_cast<int>(mark.y / StageMap::kCell);
    const char fork = map.At(column, row);
    if (map.At(column - 1, row) == fork) {
        return 0;
    }
    int forks = 1;
    while (map.At(column + forks, row) == fork) {
        ++forks;
    }
    return forks;
}

host::Object& MakeGate(const Stage& stage, const pellorin::NeededObject& what, Marks marks) {
    host::Object& gate = PlaceArea(what.Path, Between(marks));
    if (marks.front().x == marks.back().x) {
        RaiseGate(gate, stage.Map);
    }
    return gate;
}

// Searches the needs of the stage's description for an object with this path and this use. Returns null if
// there is none. For a platform, the path may also lead to a part of the object `name`.
const pellorin::NeededObject* NeedOf(const Stage& stage, std::string_view name, pellorin::Use use) {
    const auto found = std::ranges::find_if(stage.Needs.Objects, [=](const pellorin::NeededObject& object) {
        const std::string_view path = object.Path;
        return object.Use == use &&
               (path == name || (path.starts_with(name) && path.substr(name.size()).starts_with('/') &&
                                 use == pellorin::Use::Platform));
    });
    return found != stage.Needs.Objects.end() ? &*found : nullptr;
}

// Returns the region of a scene. Scenes that aren't stages, such as the ending, have the region of the first
// camp, because its doors are the usual ones.
const Region& RegionOf(std::string_view scene) {
    const auto plan = std::ranges::find(AllStages(), scene, &StagePlan::Scene);
    return FindRegion(plan != AllStages().end() ? plan->Region : "camp");
}

// Functions that make an object, one for each `Use` in the stage's description. If an object has several
// uses, the first of these rows that fits decides.
struct ByUse {
    pellorin::Use Use;
    host::Object& (*Make)(const Stage& stage, const pellorin::NeededObject& what, Marks marks);
};
constexpr ByUse kUses[] = {
    {pellorin::Use::Exit,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         host::Object& door = PlaceExit(what.Path, marks[0], stage.Look, RegionOf(what.State));
         ReachToWall(door, stage.Map, marks[0]);
         return door;
     }},
    {pellorin::Use::Stove,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         const bool isKnown = what.State == pellorin::UiOpener::FirstBook;
         return PlaceCookingSpot(what.Path, marks[0],
                                 isKnown ? kFirstStove : RegionPicture(stage.Look, "stove", kFirstStove),
                                 false);
     }},
    {pellorin::Use::Forge,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         const bool isKnown = what.State == pellorin::UiOpener::FirstBook;
         return PlaceForge(what.Path, marks[0], isKnown ? FirstForge() : stage.Look, false);
     }},
    {pellorin::Use::Stall,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         return PlaceStall(what.Path, marks[0], stage.Look);
     }},
    {pellorin::Use::Refight,
     [](auto&, auto& what, Marks marks) -> host::Object& {
         return PlaceUsed(what.Path, marks[0], "prop/dream_machine");
     }},
    {pellorin::Use::Photograph,
     [](auto&, auto& what, Marks marks) -> host::Object& {
         return PlaceUsed(what.Path, marks[0], "prop/ark_photo");
     }},
    {pellorin::Use::Talker,
     [](auto&, auto& what, Marks marks) -> host::Object& {
         constexpr float kStepsBeside = 0.6f;  // units; the hero can also talk from a step beside the people
         host::Object& talker = PlaceTalker(what.Path, what.State, marks[0]);
         talker.Get<host::BoxCollider>()->Size.x += kStepsBeside;
         return talker;
     }},
    {pellorin::Use::Crop,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         return PlaceCrop(what.Path, marks[0], NeedOf(stage, what.Path, pellorin::Use::Animator));
     }},
    {pellorin::Use::Trigger, MakeGate},
    {pellorin::Use::Area, MakeArea},
    {pellorin::Use::CameraRange,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         Vec2 floor = (marks.front() + marks.back()) / 2;
         // Only the area of the last fight has no parent. The hero floats in that fight, so the area isn't
         // moved down to the ground.
         if (what.Path.find('/') == std::string::npos) {
             return PlaceArea(what.Path, FightView(floor - Vec2{0, StageMap::kCell}));
         }
         const auto column = static_cast<int>(floor.x / StageMap::kCell);
         while (floor.y > 0 && !stage.Map.IsSolid(column, static_cast<int>(floor.y / StageMap::kCell) - 1)) {
             floor.y -= StageMap::kCell;
         }
         return PlaceArea(what.Path, FightView(floor));
     }},
    {pellorin::Use::Tunnel,
     [](auto&, auto& what, Marks marks) -> host::Object& { return PlaceTunnel(what.Path, Between(marks)); }},
    {pellorin::Use::Spike,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         return PlaceSpikes(what.Path, marks[0], ForksFrom(stage.Map, marks[0]));
     }},
    {pellorin::Use::Step,
     [](auto&, auto& what, Marks marks) -> host::Object& { return PlaceCracker(what.Path, marks[0]); }},
    {pellorin::Use::Platform,
     [](auto&, auto& what, Marks marks) -> host::Object& {
         return PlacePlate(what.Path, marks.front(), marks.back());
     }},
    {pellorin::Use::Portal,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         return PlacePortal(what.Path, LeanOnWall(stage.Map, marks[0]));
     }},
    {pellorin::Use::Candy,
     [](auto&, auto& what, Marks marks) -> host::Object& { return PlaceCandy(what.Path, marks[0]); }},
    // Where the hero arrives, there is a shut door behind him. There is no door if he falls into the stage
    // ("LyingHero") or comes by ship ("RuinBaseStart").
    {pellorin::Use::Arrival,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         if (!NeedOf(stage, "LyingHero", pellorin::Use::Object) &&
             !NeedOf(stage, "RuinBaseStart", pellorin::Use::Animator)) {
             PlacePicture(stage, {"prop/doorway_shut", {}, marks[0]});
         }
         return PlaceAnchor(what.Path, marks[0]);
     }},
};

constexpr std::string_view kBell = "/Button";

// Devices of the laboratory. The stage's description doesn't say what they are, so the beginning and the end
// of the name decide which device is built.
struct Device {
    std::string_view Begins, Ends;
    host::Object& (*Make)(std::string_view name, Vec2 place);
};
constexpr Device kDevices[] = {
    {"LabDoor", kBell, PlaceLabBell},
    {"LabDoor", "/Cage", PlaceCage},
    {"LabDoor", "", PlaceLabDoor},
    {"LaserDoor", "", PlaceLaserGate},
    {"LaserTrap", "", PlaceLaser},
    {"AllBlock/MovingBlock", "", PlaceArmedCupboard},
    // Only positions. Other code builds these things: the floor that the drone boss breaks, its splinters,
    // and the roadblock on the way up the mountain.
    {"AllBlock/[HitToBreak2]", "", PlaceAnchor},
    {"BreakEffect (1)", "", PlaceAnchor},
    {"MissionSaveingGrill/Roadblock", "", PlaceAnchor},
};

host::Object& MakeDescribed(const Stage& stage, std::string_view name, Marks marks) {
    for (const ByUse& kind : kUses) {
        if (const pellorin::NeededObject* what = NeedOf(stage, name, kind.Use)) {
            return kind.Make(stage, *what, marks);
        }
    }
    for (const Device& device : kDevices) {
        if (name.starts_with(device.Begins) && name.ends_with(device.Ends)) {
            host::Object& made = device.Make(name, marks[0]);
            // Makes the bell's area so high that the hero can't jump over it. Otherwise he would stand in
            // front of a door that is still shut.
            if (host::Object* bell = device.Ends == kBell ? &made : made.Find("Button")) {
                RaiseGate(*bell, stage.Map);
            }
            return made;
        }
    }
    // Returns whether the description needs this place, one of its children, or an object that contains it.
    const auto isAsked = [name](const pellorin::NeededObject& object) {
        const std::string_view path = object.Path;
        const bool isWhole = object.Use == pellorin::Use::Object || object.Use == pellorin::Use::Animator;
        return path == name || path.starts_with(std::string(name) + '/') ||
               (isWhole && name.starts_with(std::string(path) + '/'));
    };
    if (std::ranges::none_of(stage.Needs.Objects, isAsked)) {
        throw std::out_of_range("neither the stage's description nor a kind of thing knows this name");
    }
    return PlaceAnchor(name, marks[0]);
}

void PlaceDescribed(const Stage& stage, std::string_view name, Marks marks) {
    host::Object& made = MakeDescribed(stage, name, marks);
    if (const size_t slash = name.rfind('/'); slash != name.npos) {
        FindOrMakeRoot(made.InScene(), name.substr(0, name.find('/')));
        made.SetName(name.substr(slash + 1));
        made.SetParent(FindOrMakePart(made.InScene(), name.substr(0, slash)));
    }
}

// Places a row of objects. With "IceSpike*", each mark from left to right becomes the next object whose name
// begins with "IceSpike".
void PlaceRow(const Stage& stage, std::string_view begin, Marks marks) {
    std::vector<std::string_view> names;
    for (const pellorin::NeededObject& object : stage.Needs.Objects) {
        const std::string_view name = std::string_view(object.Path).substr(0, object.Path.find('/'));
        if (name.starts_with(begin) && std::ranges::find(names, name) == names.end()) {
            names.push_back(name);
        }
    }
    if (names.size() != marks.size()) {
        host::LogError("the stage's map has another number of places for a row than its description",
                       std::string(begin));
    }
    for (size_t i = 0; i < std::min(names.size(), marks.size()); ++i) {
        PlaceDescribed(stage, names[i], marks.subspan(i, 1));
    }
}

void Place(const Stage& stage, std::string_view name, Marks marks) {
    const auto kind =
        std::ranges::find_if(kKinds, [=](const Kind& each) { return name.starts_with(each.NameBegins); });
    const bool isDescribed = std::ranges::any_of(
        kUses, [&](const ByUse& each) { return NeedOf(stage, name, each.Use) != nullptr; });
    if (name.starts_with(kWeather)) {
        PlaceWeatherArea(host::ActiveScene(), name, Between(marks));
    } else if (name == kFightRoom) {
        elders::PlaceFightRoom(Between(marks));
    } else if (const StoryKind* story = FindStoryKind(name)) {
        for (Vec2 mark : marks) {
            host::Object& placed = story->Place(name.substr(story->NameBegins.size()), mark);
            const auto* moment = placed.Get<redev::quastel::StoryTrigger>();
            // Makes the area so high that the hero can't jump over it. Areas of people who only talk stay
            // low. Otherwise their talk would already start while the hero is high above them.
            if (moment && !moment->Moment->HasFlag(redev::quastel::StoryMoment::Spoken)) {
                RaiseGate(placed, stage.Map);
            }
            // Makes the area around a speaker so high that a hero who jumps stays inside it. Otherwise the
            // speaker would start again at each landing.
            if (placed.Get<redev::quastel::BubbleTalker>()) {
                RaiseGate(placed, stage.Map, kSingleLeapHeight);
            }
        }
    } else if (name.ends_with('*')) {
        PlaceRow(stage, name.substr(0, name.size() - 1), marks);
    } else if (isDescribed || kind == std::end(kKinds)) {
        PlaceDescribed(stage, name, marks);
    } else {
        for (Vec2 mark : marks) {
            kind->Place(stage, {name, name.substr(kind->NameBegins.size()), mark});
        }
    }
}

std::vector<Vec2> StopsOf(const StagePlan& plan, const StageMap& map) {
    std::vector<Vec2> stops;
    for (const StagePlace& place : plan.Places) {
        if (place.Name.starts_with(kStop)) {
            stops.insert(stops.end(), map.Marks(place.Mark).begin(), map.Marks(place.Mark).end());
        }
    }
    return stops;
}

// Returns whether the stage's description names its music. If not, the region's music plays.
bool HasTune(std::string_view scene) {
    const pellorin::SceneEvent* stage = pellorin::SceneEvent::FindBy(scene);
    return stage && !stage->BGM.empty();
}

void Build(const StagePlan& plan) {
    const StageMap map(plan.Map);
    const Region& region = FindRegion(plan.Region);
    StageTunes tunes;
    const Stage stage{region, map, StopsOf(plan, map), pellorin::NeedsOfStage(plan.Scene), tunes};
    DressStage(region, map, plan.Story, plan.Aside, plan.Evening);
    host::Scene& scene = BuildGround(map, region).InScene();
    for (bool isPart : {false, true}) {  // first the parents, then their children
        for (const StagePlace& place : plan.Places) {
            if ((place.Name.find('/') != place.Name.npos) != isPart) {
                continue;
            }
            const auto tell = [&](std::string_view fault) {
                host::LogError(
                    fmt::format("{}: mark '{}', \"{}\": {}", plan.Scene, place.Mark, place.Name, fault));
            };
            if (map.Marks(place.Mark).empty()) {
                tell("the map has no such mark");
                continue;
            }
            const size_t before = scene.Roots().size();
            try {
                Place(stage, place.Name, map.Marks(place.Mark));
                if (!place.Until.empty()) {
                    for (host::Object* made : scene.Roots() | std::views::drop(before)) {
                        LeaveAfter(*made, place.Until);
                    }
                }
            } catch (const std::logic_error& unknown) {
                tell(unknown.what());
                while (scene.Roots().size() > before) {
                    // removes the parts that were created before the exception
                    host::DestroyNow(scene.Roots().back());
                }
            }
        }
    }
    PointPortals(scene, stage.Needs);
    BuildNeededEffects(stage.Needs);
    AddNeededParts(scene, stage.Needs);
    KeepOneOfEach(scene);
    if (!HasTune(plan.Scene)) {
        tunes.Begin(plan.Region);
    }
    if (map.Marks(kStart).empty()) {
        host::LogError(fmt::format("its map has no '{}', where one begins", kStart), plan.Scene);
    }
    // The camera uses the limits that were created last. These must be the limits of the whole stage, so this
    // step comes last.
    BuildStageBase(map.Mark(kStart) + kHeroCenter, map.Bounds());
}

}  // namespace

const StagePlans& AllStages() {
    static const StagePlans all = [] {
        StagePlans stages;
        for (const StagePlans* plans :
             {&CampStages(), &ForestStages(), &TunnelStages(), &RainCityStages(), &MountainStages(),
              &FrozenStages(), &SurfaceStages(), &NewTownStages(), &LakeStages(), &LaboratoryStages(),
              &SnowStages(), &HighwayStages(), &RuinStages(), &DesertStages(), &CapitalStages(),
              &ExampleStages()}) {
            stages.insert(stages.end(), plans->begin(), plans->end());
        }
        return stages;
    }();
    return all;
}

void RegisterStages() {
    for (const StagePlan& plan : AllStages()) {
        const StagePlan& first = *std::ranges::find(AllStages(), plan.Scene, &StagePlan::Scene);
        if (&first != &plan) {
            host::LogError("there are two maps of this stage", plan.Scene);
            continue;
        }
        host::RegisterScene(plan.Scene, [&plan](std::string_view) { Build(plan); });
    }
    // The first ruin still loads this scene, but it is empty now.
    host::RegisterScene("_Chpt03_00_DeepRuin_1_pelko", [](std::string_view) {});
}

}  // namespace content
