#include "content/stages/stage_maker.h"

#include <algorithm>
#include <cmath>
#include <span>
#include <string>

#include "components/camera_prisoner.h"
#include "content/dishes/key_items.h"
#include "content/monsters/asset_scenes.h"
#include "content/music.h"
#include "content/older/bosses/parts.h"
#include "content/paper/figure.h"
#include "content/paper/paper_ground.h"
#include "content/people/people.h"
#include "content/people/story_things.h"
#include "content/stages/lab_devices.h"
#include "content/stages/mission_car.h"
#include "content/stages/stage_base.h"
#include "content/stages/stage_dangers.h"
#include "content/stages/stage_effects.h"
#include "content/stages/stage_looks.h"
#include "content/stages/stage_parts.h"
#include "content/stages/stage_things.h"
#include "content/wildlife/creatures.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "progress/achievements.h"
#include "scene/scene_data.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/scenes/scene_table.h"
#include "world/one_of_each.h"

namespace content {
namespace {

using host::Vec2;

constexpr char kStart = '@';
constexpr std::string_view kWeather = "---Mechanic---/", kFightRoom = "Fight room";
constexpr int kSceneryOrder = -9;  // behind the things that stand about by chance

struct Stage {
    const Region& Look;
    const StageMap& Map;
    const pellorin::StageNeeds Needs;
    StageTunes& Tunes;
};

// --- What a name stands for, if the description doesn't know it ---

// What lies below its own point hangs from the ceiling, if there is one.
void PlacePicture(const Stage& stage, std::string_view name, Vec2 place) {
    const host::Area area = host::FindPicture(name)->WorldArea();
    const int column = static_cast<int>(place.x / StageMap::kCell);
    const int row = static_cast<int>(std::lround(place.y / StageMap::kCell));
    const bool hangs = area.max.y < -area.min.y && stage.Map.IsSolid(column, row + 1);
    PlaceProp(name, place + Vec2{0, hangs ? StageMap::kCell : 0}, kSceneryOrder);
}

void PlaceCook(const Stage& stage, std::string_view name, Vec2 place) {
    PlaceCookingSpot(name, place, stage.Look, true);
}

void PlaceSmithy(const Stage& stage, std::string_view name, Vec2 place) {
    PlaceForge(name, place, stage.Look);
}

void PlaceStop(const Stage& stage, std::string_view name, Vec2 place) {
    PlaceTeleportStop(name.substr(name.find(' ') + 1), place, stage.Look);
}

void PlaceItem(const Stage&, std::string_view name, Vec2 place) {
    PlaceKeyItem(name.substr(name.find(' ') + 1), place);
}

void PlaceLoot(const Stage&, std::string_view name, Vec2 place) {
    PlaceChest(name.substr(name.find(' ') + 1), place);
}

void PlaceTree(const Stage&, std::string_view name, Vec2 place) {
    pellorin::Ingredient3* better = pellorin::Ingredient3::FindByKey(name.substr(name.rfind(' ') + 1));
    PlaceWoodTree(place, better ? *better : pellorin::IngredientDatas::Wood);
}

void PlaceWildlife(const Stage&, std::string_view name, Vec2 place) {
    SettleCreature(name.substr(name.find('/') + 1), place);
}

void PlaceMarker(const Stage&, std::string_view name, Vec2 place) {
    PlaceMonster(name.substr(name.find('/') + 1), place);
}

void PlaceGate(const Stage&, std::string_view name, Vec2 place) {
    PlacePitGate(name, place);
}

void PlaceElevator(const Stage&, std::string_view name, Vec2 place) {
    PlaceLift(std::stof(std::string(name.substr(name.find(' ') + 1))), place);
}

void PlaceStick(const Stage&, std::string_view name, Vec2 place) {
    PlaceFirstWeapon(name, place);
}

void PlaceSign(const Stage&, std::string_view name, Vec2 place) {
    PlaceTutorialSign(name.substr(name.find('/') + 1), place);
}

void PlaceSomebody(const Stage&, std::string_view name, Vec2 place) {
    PlaceTalker(name, name.substr(name.find(']') + 1), place);
}

void PlaceTune(const Stage& stage, std::string_view name, Vec2 place) {
    stage.Tunes.AddGate(name.substr(name.find(' ') + 1), place);
}

void PlaceFight(const Stage& stage, std::string_view name, Vec2 place) {
    stage.Tunes.AddFight(name.substr(name.find(' ') + 1), stage.Look.Name, place);
}

void PlaceSave(const Stage& stage, std::string_view name, Vec2 place) {
    PlaceSavePoint(name, place, stage.Look);
}

// A room for the camera that the story takes away: until then it shows the whole stage.
void PlaceRoom(const Stage& stage, std::string_view name, Vec2) {
    auto& room = host::CreateObject(name).Add<redev::CameraPrisoner>();
    room.BottomLeft = stage.Map.Bounds().min;
    room.TopRight = stage.Map.Bounds().max;
}

// --- Of the ride up the mountain ---

void PlaceWay(const Stage&, std::string_view name, Vec2 place) {
    PlaceRoad(name.substr(name.find(' ') + 1), place);
}

void PlaceRide(const Stage&, std::string_view name, Vec2 place) {
    PlaceMissionStart(name.substr(name.find(' ') + 1), place);
}

void PlaceVomit(const Stage&, std::string_view name, Vec2 place) {
    PlacePuddle(name.substr(name.find(' ') + 1), place);
}

void PlaceBar(const Stage&, std::string_view, Vec2) {
    BuildCarHealth();
}

// Whoever gets as far as this stage has earned it.
void PlaceReward(const Stage&, std::string_view name, Vec2) {
    host::CreateObject(name).Add<pellorin::ACHIEVEMENT_Surface>();
}

struct Kind {
    std::string_view NameBegins;
    void (*Place)(const Stage& stage, std::string_view name, Vec2 place);
};
constexpr Kind kKinds[] = {
    {"prop/", PlacePicture},       {"npc/", PlacePicture},
    {"Cook", PlaceCook},           {"wild/", PlaceWildlife},
    {"monster/", PlaceMarker},     {"First weapon", PlaceStick},
    {"Second weapon", PlaceStick}, {"Forge", PlaceSmithy},
    {"Stop ", PlaceStop},          {"Tutorial/", PlaceSign},
    {"Save ", PlaceSave},          {"CameraPrisoner", PlaceRoom},
    {"Item ", PlaceItem},          {"Wood tree", PlaceTree},
    {"Chest ", PlaceLoot},         {"[Talker]", PlaceSomebody},
    {"Lift ", PlaceElevator},      {"Tune ", PlaceTune},
    {"Fight ", PlaceFight},        {"Savepoint", PlaceSave},
    {"Road ", PlaceWay},           {"Ride ", PlaceRide},
    {"Puddle ", PlaceVomit},       {"Canvas_Escorting", PlaceBar},
    {"Pit gate", PlaceGate},       {"Reached the surface", PlaceReward},
};

// --- What the description knows by its name ---

using Marks = std::span<const Vec2>;  // where it is: once, or from one corner to the other

// Between two marks; at a single one a gate, as high as somebody jumps.
host::Area Between(Marks marks) {
    constexpr Vec2 kGate{0.5f, 1.5f};
    if (marks.size() == 1) {
        return {marks[0] - Vec2{kGate.x / 2, 0}, marks[0] + Vec2{kGate.x / 2, kGate.y}};
    }
    const Vec2 half{StageMap::kCell / 2, 0};
    return {
        Vec2{std::min(marks[0].x, marks[1].x), std::min(marks[0].y, marks[1].y)} - half,
        Vec2{std::max(marks[0].x, marks[1].x), std::max(marks[0].y, marks[1].y) + StageMap::kCell} + half};
}

host::Object& MakeArea(const Stage&, const pellorin::NeededObject& what, Marks marks) {
    return PlaceArea(what.Path, Between(marks));
}

// Of several uses the first in this list tells what is made; all others are places and nothing more.
struct ByUse {
    pellorin::Use Use;
    host::Object& (*Make)(const Stage& stage, const pellorin::NeededObject& what, Marks marks);
};
constexpr ByUse kUses[] = {
    {pellorin::Use::Exit,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         return PlaceExit(what.Path, marks[0], stage.Look);
     }},
    {pellorin::Use::Stove,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         return PlaceCookingSpot(what.Path, marks[0], stage.Look, false);
     }},
    {pellorin::Use::Forge,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         return PlaceForge(what.Path, marks[0], stage.Look);
     }},
    {pellorin::Use::Stall,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         return PlaceStall(what.Path, marks[0], stage.Look);
     }},
    {pellorin::Use::Talker,
     [](auto&, auto& what, Marks marks) -> host::Object& {
         return PlaceTalker(what.Path, what.State, marks[0]);
     }},
    {pellorin::Use::Trigger, MakeArea},
    {pellorin::Use::Area, MakeArea},
    {pellorin::Use::CameraRange,
     [](auto&, auto& what, Marks marks) -> host::Object& {
         return PlaceArea(what.Path, FightView((marks.front() + marks.back()) / 2));
     }},
    {pellorin::Use::Tunnel,
     [](auto&, auto& what, Marks marks) -> host::Object& { return PlaceTunnel(what.Path, Between(marks)); }},
    {pellorin::Use::Spike,
     [](auto&, auto& what, Marks marks) -> host::Object& { return PlaceSpikes(what.Path, marks[0]); }},
    {pellorin::Use::Step,
     [](auto&, auto& what, Marks marks) -> host::Object& { return PlaceCracker(what.Path, marks[0]); }},
    {pellorin::Use::Platform,
     [](auto&, auto& what, Marks marks) -> host::Object& {
         return PlacePlate(what.Path, marks.front(), marks.back());
     }},
    {pellorin::Use::Portal,
     [](auto&, auto& what, Marks marks) -> host::Object& { return PlacePortal(what.Path, marks[0]); }},
    {pellorin::Use::Candy,
     [](auto&, auto& what, Marks marks) -> host::Object& { return PlaceCandy(what.Path, marks[0]); }},
    // He came from there, and won't go back.
    {pellorin::Use::Arrival,
     [](auto& stage, auto& what, Marks marks) -> host::Object& {
         PlacePicture(stage, "prop/doorway_shut", marks[0]);
         return PlaceAnchor(what.Path, marks[0]);
     }},
};

// Of a laboratory the description asks only what is heard of them.
struct Device {
    std::string_view Begins, Ends;
    host::Object& (*Make)(std::string_view name, Vec2 place);
};
constexpr Device kDevices[] = {
    {"LabDoor", "/Button", PlaceLabBell}, {"LabDoor", "/Cage", PlaceCage},
    {"LabDoor", "", PlaceLabDoor},        {"LaserDoor", "", PlaceLaserGate},
    {"LaserTrap", "", PlaceLaser},        {"AllBlock/MovingBlock", "", PlaceMovingCupboard},
};

// The one of that name, or the first of its parts.
const pellorin::NeededObject* NeedOf(const Stage& stage, std::string_view name, pellorin::Use use) {
    const auto found = std::ranges::find_if(stage.Needs.Objects, [=](const pellorin::NeededObject& object) {
        const std::string_view path = object.Path;
        return object.Use == use &&
               (path == name || (path.starts_with(name) && path.substr(name.size()).starts_with('/') &&
                                 use == pellorin::Use::Platform));
    });
    return found != stage.Needs.Objects.end() ? &*found : nullptr;
}

host::Object& MakeDescribed(const Stage& stage, std::string_view name, Marks marks) {
    for (const ByUse& kind : kUses) {
        if (const pellorin::NeededObject* what = NeedOf(stage, name, kind.Use)) {
            return kind.Make(stage, *what, marks);
        }
    }
    for (const Device& device : kDevices) {
        if (name.starts_with(device.Begins) && name.ends_with(device.Ends)) {
            return device.Make(name, marks[0]);
        }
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

// "IceSpike*" is a row: each mark, from left to right, is the next object whose name begins so.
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
            story->Place(name.substr(story->NameBegins.size()), mark);
        }
    } else if (name.ends_with('*')) {
        PlaceRow(stage, name.substr(0, name.size() - 1), marks);
    } else if (isDescribed || kind == std::end(kKinds)) {
        PlaceDescribed(stage, name, marks);
    } else {
        for (Vec2 mark : marks) {
            kind->Place(stage, name, mark);
        }
    }
}

// Whether the stage's description plays one.
bool HasTune(std::string_view scene) {
    const auto* stage = dynamic_cast<const pellorin::SceneData*>(pellorin::SceneEvent::FindBy(scene));
    return stage && !stage->BGM.empty();
}

constexpr std::string_view kInStory = "Person";  // of a moment, who comes and goes

// Who goes along with the hero waits for him at many places of a stage, and is at one of them.
void KeepOneOfEach(host::Scene& scene) {
    std::vector<host::Sprite*> people;
    for (host::Object* root : scene.Roots()) {
        root->CollectBelow(people, true);
    }
    for (std::string_view name : {"simmer", "grill", "nickle"}) {
        auto& one = host::CreateObject("One " + std::string(name)).Add<redev::quastel::OneOfEach>();
        const host::Picture* looks = host::FindPicture("npc/" + std::string(name));
        for (host::Sprite* figure : people) {
            if (figure->Owner().Name() == name) {
                one.Figures.emplace_back(*figure);
            } else if (figure->Image == looks && figure->Owner().Name().starts_with(kInStory)) {
                one.InStory.emplace_back(*figure);
            }
        }
    }
}

// Who has a place of his own within a screen isn't drawn again in the company of others, who are talked to.
void DrawNobodyTwice(host::Scene& scene) {
    constexpr float kScreen = 12;  // units
    constexpr size_t kAlone = 2;   // he himself and the hint
    std::vector<host::Sprite*> people;
    for (host::Object* root : scene.Roots()) {
        root->CollectBelow(people);
    }
    const auto isInCompany = [](const host::Sprite& figure) {
        const host::Object* talker = figure.Owner().Parent();
        return talker && talker->Child(kAlone);
    };
    for (std::string_view name : {"khamur", "wei", "yating"}) {
        std::vector<Vec2> homes;
        for (const host::Sprite* figure : people) {
            if (figure->Owner().Name() == name && !isInCompany(*figure)) {
                homes.push_back(figure->Owner().Position().XY());
            }
        }
        for (const host::Sprite* figure : people) {
            const Vec2 place = figure->Owner().Position().XY();
            if (figure->Owner().Name() == name && isInCompany(*figure) &&
                std::ranges::any_of(homes, [&](Vec2 home) { return (home - place).Length() < kScreen; })) {
                figure->Owner().SetActive(false);
            }
        }
    }
}

void Build(const StagePlan& plan) {
    const StageMap map(plan.Map);
    const Region& region = FindRegion(plan.Region);
    StageTunes tunes;
    const Stage stage{region, map, pellorin::NeedsOfStage(plan.Scene), tunes};
    DressStage(region, map, plan.Story);
    host::Scene& scene = BuildGround(map, region).InScene();
    for (bool isPart : {false, true}) {  // parts after what they belong to
        for (const StagePlace& place : plan.Places) {
            if ((place.Name.find('/') != place.Name.npos) != isPart) {
                continue;
            }
            if (map.Marks(place.Mark).empty()) {
                host::LogError("the stage's map has no place for this", std::string(place.Name));
            } else {
                Place(stage, place.Name, map.Marks(place.Mark));
            }
        }
    }
    BuildNeededEffects(stage.Needs);
    AddNeededParts(scene, stage.Needs);
    KeepOneOfEach(scene);
    DrawNobodyTwice(scene);
    if (!HasTune(plan.Scene)) {
        tunes.Begin(plan.Region);
    }
    // Last, so that its camera room is the one in force.
    BuildStageBase(map.Mark(kStart) + kHeroStands, map.Bounds());
}

}  // namespace

const StagePlans& AllStages() {
    static const StagePlans all = [] {
        StagePlans stages;
        for (const StagePlans* plans :
             {&CampStages(), &ForestStages(), &TunnelStages(), &RainCityStages(), &MountainStages(),
              &FrozenStages(), &SurfaceStages(), &NewTownStages(), &LakeStages(), &LaboratoryStages(),
              &SnowStages(), &HighwayStages(), &RuinStages(), &DesertStages(), &CapitalStages()}) {
            stages.insert(stages.end(), plans->begin(), plans->end());
        }
        return stages;
    }();
    return all;
}

void RegisterStages() {
    for (const StagePlan& plan : AllStages()) {
        host::RegisterScene(plan.Scene, [&plan](std::string_view) { Build(plan); });
    }
    // Loaded beside the first ruin, to which it adds nothing any more.
    host::RegisterScene("_Chpt03_00_DeepRuin_1_pelko", [](std::string_view) {});
}

}  // namespace content
