// "Kind_1", "Kind_2", ...: a den for each kind of animal, in which several of them live. "Ark": all animals
// that live on land, placed as in a stage. F8 kills all animals, F9 lets two shrimps mate. "Wasps", "Fairies"
// and "Mosquitoes": hives call these against a toad and a tomato.

#include <algorithm>
#include <string>

#include "combat/battle_manager.h"
#include "content/monsters/asset_scenes.h"
#include "content/older/hives.h"
#include "content/paper/paper_ground.h"
#include "content/paper/ponds.h"
#include "content/stages/stage_base.h"
#include "content/wildlife/creatures.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "scene/scene_data.h"
#include "state.h"
#include "wildlife/brain.h"
#include "wildlife/hives.h"
#include "wildlife/pipi_shrimp.h"
#include "wildlife/species.h"

namespace {

// The builders look places up by letter: '@' goes to BuildStageBase, and BuildDen puts an animal
// at each 's'. There are two of these, because F9 does nothing with fewer than two shrimps.
constexpr std::string_view kLand = R"(
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#..@......s..s....#
###################
###################
)";
// Here 's' is the toad's place and 'm' that of the monster, right beside it, so that the fight
// starts at once.
constexpr std::string_view kBattle = R"(
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#..@.....sm.......#
###################
###################
)";
constexpr std::string_view kMonster = "Tomato";
// Both 's' marks lie among the '~' cells, so that the animals start in the pond and not on its
// bank.
constexpr std::string_view kWater = R"(
......................................
......................................
......................................
......................................
......................................
......................................
......................................
......................................
#..@.................................#
####~~~~~~~~~~~~~~~~~~~~~~############
####~~~s~~s~~~~~~~~~~~~~~~############
####~~~~~~~~~~~~~~~~~~~~~~############
####~~~~~~~~~~~~~~~~~~~~~~############
######################################
######################################
)";
// Needs an 's' for each kind in kKinds whose map is kLand, 18 at present. BuildArk leaves out the
// kinds for which no mark remains, so a new land kind needs another mark here.
constexpr std::string_view kArk = R"(
#..........................................................#
#..........................................................#
#..........................................................#
#..........................................................#
#..........................................................#
#..........................................................#
#..........................................................#
#..........................................................#
#..........................................................#
#.@.....................s.s.s.s.s.s.s.s.s.s.s.s.s.s.s.s.s.s#
############################################################
############################################################
)";

// The map also tells BuildArk where a kind lives: one that names no map gets kLand, and only those
// are let into the ark.
struct Kind {
    std::string_view Name, Map = kLand;
};
// The order gives the scenes their numbers, counted from one: "Kind_4" is SimpleFish. A kind put
// in the middle renumbers all scenes after it, so new ones belong at the end.
constexpr Kind kKinds[] = {
    {"PipiShrimp"},
    {"Toad"},
    {"Snail"},
    {"SimpleFish", kWater},
    {"SimpleFish_Red", kWater},
    {"Tadpole", kWater},
    {"TreePerson"},
    {"Poppy"},
    {"FlyRibbon"},
    {"Ribbon"},
    {"SimpleRibbon"},
    {"RedRibbon"},
    {"TeaElf"},
    {"Cow"},
    {"Bull"},
    {"BullKid"},
    {"FireFly"},
    {"DeadFireFly_Big"},
    {"SniperFly"},
    {"Boar"},
    {"Goat"},
};

// Listens for the two keys in every scene that BuildPlace makes. It collects the animals anew each
// frame, so those born or called later are found as well.
class Reaper : public host::Component {
public:
    void Update(float) override {
        std::vector<redev::quastel::PipiShrimp*> shrimps;
        host::CollectAll(shrimps);
        // The size is checked first, because the code below takes the shrimps 0 and 1.
        if (host::KeyDown(host::KeyCode::F9) && shrimps.size() > 1) {
            for (redev::quastel::PipiShrimp* shrimp : shrimps) {
                shrimp->UpdateWith(60);  // grown up
            }
            shrimps[0]->Mate = *shrimps[1];
            shrimps[0]->Act({.Index = 1});
        }
        if (!host::KeyDown(host::KeyCode::F8)) {
            return;
        }
        std::vector<redev::quastel::ISensor*> animals;
        host::CollectAll(animals);
        for (redev::quastel::ISensor* animal : animals) {
            // Sensors that aren't vital are passed over. The cast below is to a reference, so a
            // vital animal without IDefensive would throw std::bad_cast and not be skipped
            // quietly.
            if (animal->IsVital()) {
                constexpr float kDeadly = 999;
                dynamic_cast<redev::quastel::IDefensive&>(*animal).Hurt(
                    {.Damage = redev::quastel::DamageTypes::OfMass(kDeadly)});
            }
        }
    }
};

// Sets up what all these scenes share: scene data, ground, ponds, monsters, the base and the keys.
// It returns the map, so that the caller can put its own animals at the marks. `scene` becomes the
// name of the only scene event.
content::StageMap BuildPlace(std::string_view scene, std::string_view text) {
    // The data, the name and the event are static, so that they still exist after this function
    // has returned. The next scene that is built overwrites them.
    static pellorin::SceneData data;
    static std::string name;
    name = scene;
    static pellorin::SceneEvent::Named events[1];
    events[0] = {name, &data};
    pellorin::SceneEvent::Initialize(events);
    content::StageMap map(text);
    content::BuildGround(map, content::FindRegion("tunnels"));
    content::BuildPonds(map, content::FindRegion("tunnels"));
    // Only kBattle has an 'm'; with the other maps this loop does nothing.
    for (host::Vec2 place : map.Marks('m')) {
        content::PlaceMonster(kMonster, place);
    }
    content::BuildStageBase(map.Mark('@'), map.Bounds());
    host::CreateObject("Reaper").Add<Reaper>();
    return map;
}

void BuildDen(std::string_view scene) {
    // "Kind_4" gives "4", and 4 - 1 = 3 is the index of SimpleFish. The index isn't checked here:
    // the names registered below run from 1 to the size of kKinds, and a kind added there gets its
    // scene without further work.
    const Kind& kind = kKinds[std::stoul(std::string(scene.substr(scene.find('_') + 1))) - 1];
    const content::StageMap map = BuildPlace(scene, kind.Map);
    for (host::Vec2 place : map.Marks('s')) {
        content::PlaceCreature(kind.Name, place);
    }
}

void BuildArk(std::string_view scene) {
    const content::StageMap map = BuildPlace(scene, kArk);
    // The iterator is kept while Marks is called again for the end, so this relies on Marks
    // handing out the same stored list each time.
    auto place = map.Marks('s').begin();
    for (const Kind& kind : kKinds) {
        // A kind from the water uses up no mark: Snail stands at the third, the fish and the
        // tadpole are passed over, and TreePerson stands at the fourth. The maps are compared by
        // their text.
        if (kind.Map == kLand && place != map.Marks('s').end()) {
            content::PlaceReturningCreature(kind.Name, *place++);
        }
    }
}

void BuildHives(std::string_view scene) {
    // The scene with the tomato's assets is registered before BuildPlace places the tomato. Its
    // name is made from that of the scene, so each of the three has its own.
    host::RegisterScene(std::string(scene) + "_MonsterAsset",
                        [](std::string_view) { content::BuildMonsterAssets(kMonster); });
    const content::StageMap map = BuildPlace(scene, kBattle);
    const host::Vec2 toad = map.Mark('s');
    content::PlaceCreature("Toad", toad);
    host::Object& hives = host::CreateObject("Hives");
    // One builder serves three scenes and tells them apart by name; whatever is neither "Wasps"
    // nor "Fairies" gets the mosquitoes.
    content::AddHives(hives, hives,
                      scene == "Wasps"     ? "Wasp_Hero_pelko"
                      : scene == "Fairies" ? "RedRibbon_Hero"
                                           : "MozzieHero",
                      3);
    // The hives hang 1.5 units to the left of the toad, while the tomato stands on its right.
    hives.SetPosition(toad - host::Vec2{1.5f, 0});
}

// The number of living animals of each kind.
const player::StateSection kSpecies("species", [] {
    std::vector<redev::quastel::SpecisManager*> managers;
    host::CollectAll(managers);
    host::Json state;
    // Kinds without a manager in the scene don't appear at all, rather than with a zero.
    for (const auto* manager : managers) {
        state.Add(manager->Kind, manager->GetCurrenPopulation());
    }
    return state;
});

const player::StateSection kHives("hives", [] {
    const auto* describer = host::FindFirst<redev::quastel::HiveDescriber>();
    host::Json state;
    // Without a describer the section stays an empty object, so a test can tell "no hives" from
    // hives with an empty text.
    if (describer) {
        std::string text;
        describer->Describe(text);
        state.Add("text", text);
    }
    return state;
});

const player::BeforeGame kScenes([] {
    for (const char* scene : {"Wasps", "Fairies", "Mosquitoes"}) {
        host::RegisterScene(scene, BuildHives);
    }
    for (size_t i = 1; i <= std::size(kKinds); ++i) {
        host::RegisterScene("Kind_" + std::to_string(i), BuildDen);
    }
    host::RegisterScene("Ark", BuildArk);
});

}  // namespace
