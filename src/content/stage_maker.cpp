/*
 * Registers a builder for each stage plan; when it is called, it turns the plan into objects.
 * Build lays the region's look and the ground first, then goes through the plan's places: Place
 * picks a function by how a name begins, or else by what the stage's description uses the name
 * for. Then come the parts that the description asks for, the music, and the base with hero and
 * camera. A Stage hands scene, region, map and needs to the placing functions.
 */
#include "content/stage_maker.h"

#include <algorithm>
#include <string>

#include "components/camera_prisoner.h"
#include "content/creatures.h"
#include "content/figure.h"
#include "content/key_items.h"
#include "content/monsters/asset_scenes.h"
#include "content/music.h"
#include "content/paper_ground.h"
#include "content/people.h"
#include "content/stage_base.h"
#include "content/stage_looks.h"
#include "content/stage_parts.h"
#include "content/stage_things.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "scene/scene_data.h"
#include "tables/scenes/scene_table.h"

namespace content {
namespace {

using host::Vec2;

constexpr char kStart = '@';
constexpr Vec2 kHeroStands{0, 0.22f};  // his middle, above the ground
constexpr int kSceneryOrder = -9;      // behind the things that stand about by chance

// Map refers to a local of Build, so a Stage must not outlive that call.
struct Stage {
    const host::Scene& Scene;  // that is being built
    const Region& Look;
    const StageMap& Map;
    const pellorin::StageNeeds Needs;
};

// --- What a name stands for ---

void PlacePicture(const Stage&, std::string_view name, Vec2 place) {
    PlaceProp(name, place, kSceneryOrder);
}

// The whole path must match. An object may be listed several times with different uses, so one hit
// on the wanted use is enough.
bool IsUsedAs(const Stage& stage, std::string_view name, pellorin::Use use) {
    return std::ranges::any_of(stage.Needs.Objects, [=](const pellorin::NeededObject& object) {
        return object.Path == name && object.Use == use;
    });
}

void PlaceCook(const Stage& stage, std::string_view name, Vec2 place) {
    PlaceCookingSpot(name, place, !IsUsedAs(stage, name, pellorin::Use::Trigger));
}

void PlaceSmithy(const Stage&, std::string_view name, Vec2 place) {
    PlaceForge(name, place);
}

void PlaceStop(const Stage&, std::string_view name, Vec2 place) {
    // Only what follows the first space goes on: "Stop Old Mill" becomes "Old Mill".
    PlaceTeleportStop(name.substr(name.find(' ') + 1), place);
}

void PlaceItem(const Stage&, std::string_view name, Vec2 place) {
    PlaceKeyItem(name.substr(name.find(' ') + 1), place);
}

void PlaceLoot(const Stage&, std::string_view name, Vec2 place) {
    PlaceChest(name.substr(name.find(' ') + 1), place);
}

void PlaceTree(const Stage&, std::string_view, Vec2 place) {
    PlaceWoodTree(place);
}

void PlaceWildlife(const Stage&, std::string_view name, Vec2 place) {
    SettleCreature(name.substr(name.find('/') + 1), place);
}

void PlaceMarker(const Stage&, std::string_view name, Vec2 place) {
    PlaceMonster(name.substr(name.find('/') + 1), place);
}

void PlaceElevator(const Stage&, std::string_view name, Vec2 place) {
    // The text after the space has to begin with a number, as in "Lift 4.5"; otherwise std::stof
    // throws.
    PlaceLift(std::stof(std::string(name.substr(name.find(' ') + 1))), place);
}

void PlaceStick(const Stage&, std::string_view name, Vec2 place) {
    PlaceFirstWeapon(name, place);
}

void PlaceSign(const Stage&, std::string_view name, Vec2 place) {
    PlaceTutorialSign(name.substr(name.find('/') + 1), place);
}

void PlaceSomebody(const Stage&, std::string_view name, Vec2 place) {
    PlaceTalker(name, place);
}

void PlaceSave(const Stage&, std::string_view name, Vec2 place) {
    PlaceSavePoint(name, place);
}

// A room for the camera that the story takes away: until then it shows the whole stage.
void PlaceRoom(const Stage& stage, std::string_view name, Vec2) {
    auto& room = host::CreateObject(name).Add<redev::CameraPrisoner>();
    room.BottomLeft = stage.Map.Bounds().min;
    room.TopRight = stage.Map.Bounds().max;
}

// Begins as soon as the hero comes by, on the ground or above it.
void PlaceStory(std::string_view name, Vec2 place) {
    constexpr Vec2 kGate{0.5f, 4};
    host::Object& story = host::CreateObject(name);
    story.SetPosition(place);
    auto& gate = story.Add<host::BoxCollider>();
    gate.IsTrigger = true;
    gate.Size = kGate;
    // Lifts the box by half its height: 4 high and 2 up, it reaches from the mark to 4 units above
    // it.
    gate.Offset = {0, kGate.y / 2};
}

void PlacePartOf(const Stage& stage, std::string_view owner, std::string_view name, Vec2 place) {
    // The owner is looked up among what is placed so far, so a plan has to list it before its
    // parts.
    host::CreateObject(name, FindPlaced(stage.Scene, owner)).SetPosition(place);
}

struct Kind {
    std::string_view NameBegins;
    void (*Place)(const Stage& stage, std::string_view name, Vec2 place);
};
// The first row whose text begins the name wins. No text here begins another, so the order is free
// until a row such as "Save" joins "Save ".
constexpr Kind kKinds[] = {
    {"prop/", PlacePicture},  {"npc/", PlacePicture},        {"Cook", PlaceCook},
    {"wild/", PlaceWildlife}, {"monster/", PlaceMarker}, {"First weapon", PlaceStick},  {"Second weapon", PlaceStick},
    {"Forge", PlaceSmithy},   {"Stop ", PlaceStop},          {"Tutorial/", PlaceSign},
    {"Save ", PlaceSave},     {"CameraPrisoner", PlaceRoom}, {"Item ", PlaceItem},
    {"Wood tree", PlaceTree}, {"Chest ", PlaceLoot},         {"[Talker]", PlaceSomebody}, {"Lift ", PlaceElevator},
};

void Place(const Stage& stage, std::string_view name, Vec2 place) {
    for (const Kind& kind : kKinds) {
        if (name.starts_with(kind.NameBegins)) {
            kind.Place(stage, name, place);
            return;
        }
    }
    // Reached only by names that no row takes. The last slash divides them: "Gate/Bell/Rope" makes
    // "Rope" below "Gate/Bell".
    if (const size_t slash = name.rfind('/'); slash != name.npos) {  // a part of what stands elsewhere
        PlacePartOf(stage, name.substr(0, slash), name.substr(slash + 1), place);
    } else if (IsUsedAs(stage, name, pellorin::Use::Trigger)) {
        // Asked before the exit, so a name with both uses becomes a story's gate.
        PlaceStory(name, place);
    } else if (IsUsedAs(stage, name, pellorin::Use::Exit)) {
        PlaceExit(name, place, stage.Look);
    } else {
        PlaceAnchor(name, place);
        PlacePicture(stage, "prop/doorway_shut", place);  // he came from there, and won't go back
    }
}

// Whether the stage's description plays one.
bool HasTune(std::string_view scene) {
    // The cast gives null for a null pointer and for an event of another type; both count as
    // having no tune.
    const auto* stage = dynamic_cast<const pellorin::SceneData*>(pellorin::SceneEvent::FindBy(scene));
    return stage && !stage->BGM.empty();
}

void Build(const StagePlan& plan) {
    const StageMap map(plan.Map);
    const Region& region = FindRegion(plan.Region);
    const Stage stage{host::CreateObject("Stage").InScene(), region, map, pellorin::NeedsOfStage(plan.Scene)};
    DressStage(region, map, plan.Story);
    BuildGround(map, region);
    for (const StagePlace& place : plan.Places) {
        // A mark may occur several times in the map, and the thing is placed at each. If there is
        // none, the stage is built without it.
        if (map.Marks(place.Mark).empty()) {
            host::LogError("the stage's map has no place for this", std::string(place.Name));
        }
        for (Vec2 mark : map.Marks(place.Mark)) {
            Place(stage, place.Name, mark);
        }
    }
    // Comes after the places, because parts are hung below objects that have to exist by then.
    AddNeededParts(stage.Scene, stage.Needs);
    if (!HasTune(plan.Scene)) {
        PlayTune(plan.Region);
    }
    // Last, so that its camera room is the one in force.
    BuildStageBase(map.Mark(kStart) + kHeroStands, map.Bounds());
}

}  // namespace

const StagePlans& AllStages() {
    static const StagePlans all = [] {
        StagePlans stages;
        for (const StagePlans* plans : {&CampStages(), &ForestStages(), &TunnelStages(), &RainCityStages(),
                                        &MountainStages(), &FrozenStages(), &SurfaceStages()}) {
            stages.insert(stages.end(), plans->begin(), plans->end());
        }
        return stages;
    }();
    return all;
}

void RegisterStages() {
    for (const StagePlan& plan : AllStages()) {
        // The reference points into the static list of AllStages, which doesn't change once it is
        // built, so it still holds when the scene is built later.
        host::RegisterScene(plan.Scene, [&plan](std::string_view) { Build(plan); });
    }
}

}  // namespace content
