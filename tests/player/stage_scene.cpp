// "Room" and "Cellar": two small stages that lead to each other, run by a real battle. E gives 57 experience,
// F1 to F4 give the hero another weapon, F5 puts a spike where he is, or takes it away, F6 gives him a vacuum
// and seeds to throw, and drops an item before him; there is a target to hit. The dens have wild creatures;
// F7 drops bone powder on plants.

#include <algorithm>

#include "combat/defensive.h"
#include "combat/offensive.h"
#include "content/paper/figure.h"
#include "content/paper/paper_ground.h"
#include "content/paper/ponds.h"
#include "content/people/people.h"
#include "content/stages/stage_base.h"
#include "content/wildlife/creatures.h"
#include "cuisine/wound_signs.h"
#include "framework/text.h"
#include "host/drawing/sprite.h"
#include "host/input/input.h"
#include "host/scene/scene.h"
#include "monsters/ground_mover.h"
#include "progress/experience.h"
#include "progress/user_status.h"
#include "scene/battle_runtime.h"
#include "scene/exits.h"
#include "scene/scene_data.h"
#include "state.h"
#include "tables/cuisine_items/ingredient_datas.h"
#include "tables/cuisine_items/key_item_catalogues.h"
#include "tables/scenes/scene_table.h"
#include "wildlife/creature_utility.h"
#include "wildlife/light_creature.h"
#include "wildlife/plants.h"
#include "wildlife/poppy.h"
#include "world/drop_items.h"
#include "world/wood_tree.h"

namespace {

using host::Json;
using host::Object;
using host::Ref;
using redev::quastel::Defensive;

// BuildRoom reads three marks from this map: '@' for the hero, 't' for the target and 'x' for the
// exit. Both stages are built from it and differ in their region, so a change here moves things in
// both.
constexpr std::string_view kRoom = R"(
....................
....................
....................
....................
....................
....................
....................
......===...........
....................
..@......t.......x..
####################
####################
)";

// SceneEvent::Initialize receives pointers to these two, so they live outside BuildRoom, which
// runs anew for each scene.
pellorin::SceneData room, cellar;

// The powder starts 1.2 units above the plant's own position.
void DropBonePowder(const Object& plant) {
    auto powder = std::make_shared<redev::ItemData>();
    powder->SetKey("BonePowder");
    redev::quastel::BattleManager::Instance().Drop(powder, plant.Position().XY() + host::Vec2{0, 1.2f}, {});
}

// The experience comes out where this component's object stands, and BuildRoom puts that 3 units
// right of the hero's mark and 1.5 above it. Dens have no Giver, so E does nothing there.
class Giver : public host::Component {
public:
    void Update(float) override {
        if (host::KeyDown(host::KeyCode::E)) {
            redev::quastel::ExpManager::Instance()->Generate(57, Owner().Position().XY());
        }
    }
};

// Handles F1 to F4, F6 and F7. Rooms get it from BuildTarget, dens from BuildDen.
class Armoury : public host::Component {
public:
    // Set in rooms alone. In dens it stays empty, and then the section "stage" leaves out
    // "target".
    Ref<Defensive> Target;

    void Update(float) override {
        constexpr std::string_view kWeapons[] = {"GrassSword", "PipiAxe", "PipiSpear", "SnailDagger"};
        for (int i = 0; i < 4; ++i) {
            // Counts on F1 to F4 having consecutive key codes in the order of kWeapons: with i = 2
            // it tests F3, which gives "PipiSpear".
            if (host::KeyDown(static_cast<host::KeyCode>(static_cast<int>(host::KeyCode::F1) + i))) {
                auto& status = pellorin::UserStatus::Current();
                status.SetMainWeapon(pellorin::WeaponData2Base::FindByKey(kWeapons[i]));
                status.Refresh();
            }
        }
        // Both lists are complete before the first item falls. Each plant found gets one powder,
        // and a scene without such plants gets none.
        if (host::KeyDown(host::KeyCode::F7)) {
            std::vector<redev::quastel::TreePerson*> trees;
            std::vector<redev::quastel::Poppy*> poppies;
            host::CollectAll(trees);
            host::CollectAll(poppies);
            for (const auto* tree : trees) {
                DropBonePowder(tree->Owner());
            }
            for (const auto* poppy : poppies) {
                DropBonePowder(poppy->Owner());
            }
        }
        if (host::KeyDown(host::KeyCode::F6)) {
            auto& status = pellorin::UserStatus::Current();
            status.SetSubWeapon(pellorin::WeaponData2Base::FindByKey("MorningTestical"));
            status.Refresh();
        }
        // Tests the same key as the block above, so one press gives the second weapon, the vacuum
        // and the item on the ground.
        if (host::KeyDown(host::KeyCode::F6)) {
            pellorin::UserStatus::Current().SetKeyItem(pellorin::SpecialItems::Vacuum, true);
            auto item = std::make_shared<redev::ItemData>();
            item->Apply(pellorin::IngredientDatas::RawToad);
            // Ahead means 1.5 units towards greater x, whichever way the hero faces, and 0.8 units
            // up.
            const host::Vec2 ahead = redev::IHero::Instance->WorldPosition() + host::Vec2{1.5f, 0.8f};
            redev::quastel::BattleManager::Instance().Drop(item, ahead, {});
        }
    }
};

// A switch: one press of F5 creates the spike, the next one removes it. The state of the switch is
// whether Spike refers to a living object.
class SpikeSetter : public host::Component {
public:
    Ref<Object> Spike;

    void Update(float) override {
        if (!host::KeyDown(host::KeyCode::F5)) {
            return;
        }
        // The reference isn't cleared here: the next press counts on it being empty once the
        // object is destroyed. The return keeps the press that removes a spike from setting a new
        // one at once.
        if (Spike) {
            host::Destroy(Spike.Get());
            return;
        }
        Spike = host::CreateObject("Spike");
        // Takes the hero's position at the moment of the press. The spike stays there when he
        // walks on, so he can leave it and come back.
        Spike->SetPosition(redev::IHero::Instance->WorldPosition());
        auto& shape = Spike->Add<host::BoxCollider>();
        shape.IsTrigger = true;
        redev::quastel::Offensive::Create(shape, false, 12);
    }
};

// Builds the target from two separate objects: the figure is what one sees, and "Sandbag" with its
// child "Body" is what one hits. The box takes its centre and size from the bounds of the figure's
// sprite, so another picture needs no new numbers.
void BuildTarget(host::Vec2 place) {
    Object& monster = host::CreateObject("Sandbag");
    Object& figure = content::PlaceProp("monster/onion", place, 1);
    Object& body = host::CreateObject("Body", &monster);
    const host::Area seen = figure.Get<host::Sprite>()->Bounds();
    body.SetPosition(seen.Center());
    auto& shape = body.Add<host::BoxCollider>();
    shape.Size = seen.Size();
    // In rooms this is the one place that creates the Armoury. Without the target, F1 to F4, F6
    // and F7 would do nothing there.
    host::CreateObject("Armoury").Add<Armoury>().Target =
        Defensive::CreateDefensiveStructure(monster, figure.Get<host::Sprite>(), shape, 500, false);
}

// Builds either stage, as kScenes registers it under both names. It runs again each time one of
// them is loaded.
void BuildRoom(std::string_view name) {
    static bool isNew = true;
    // The scene data outlive the scene, so the exits are added on the first call alone. Otherwise
    // each walk through an exit would add one more trigger named "Exit" to both stages.
    if (std::exchange(isNew, false)) {
        room.Triggers.emplace_back("Exit", std::make_shared<pellorin::ExitTo>("Cellar", "Exit"));
        cellar.Triggers.emplace_back("Exit", std::make_shared<pellorin::ExitTo>("Room", "Exit"));
    }
    // Both stages are made known whichever is being built, because the exit of each names the
    // other.
    const pellorin::SceneEvent::Named events[] = {{"Room", &room}, {"Cellar", &cellar}};
    pellorin::SceneEvent::Initialize(events);
    content::StageMap map(kRoom);
    // Any name but "Room" gives the tunnels.
    content::BuildGround(map, content::FindRegion(name == "Room" ? "forest" : "tunnels"));
    content::BuildStageBase(map.Mark('@'), map.Bounds());
    BuildTarget(map.Mark('t'));
    host::CreateObject("Giver").Add<Giver>().Owner().SetPosition(map.Mark('@') + host::Vec2{3, 1.5f});
    host::CreateObject("SpikeSetter").Add<SpikeSetter>();
    // Has the same name as the triggers in the scene data above. Whoever renames one must look at
    // the others too.
    Object& exit = host::CreateObject("Exit");
    exit.SetPosition(map.Mark('x') + host::Vec2{0, 0.5f});
    exit.Add<host::BoxCollider>().IsTrigger = true;
}

// The map for dens that name no other. It has a single 's', so it holds one creature, and a 'k'
// beside it, where BuildDen puts somebody to talk to.
constexpr std::string_view kDen = R"(
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#..@.......sk.....#
###################
###################
)";
// In so small a place an animal can't lose sight of the hero.
constexpr std::string_view kBurrow = R"(
#############.....#
#############.....#
#############.....#
#############.....#
#############.....#
#############.....#
#############.....#
#############.....#
#############.....#
#############.@.s.#
###################
###################
)";
// The hero starts between the two: the talker is in the cell to his left, the creature two cells
// to his right.
constexpr std::string_view kTalk = R"(
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#......k@.s.......#
###################
###################
)";
// Has four marks for creatures. A den may name fewer, and the marks left over stay empty, but not
// more.
constexpr std::string_view kMeadow = R"(
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#.@.....s..s.ss...#
###################
###################
)";
// The hero stands above and watches in peace.
constexpr std::string_view kPasture = R"(
#.................#
#.................#
#.................#
#........@........#
#.......===.......#
#.................#
#.................#
#.................#
#.................#
#.......s..s.ss...#
###################
###################
)";
// The creature's mark lies in the water, one row below the surface, while the hero stands on the
// bank to the left.
constexpr std::string_view kPool = R"(
......................................
......................................
......................................
......................................
......................................
......................................
......................................
......................................
#..@.................................#
########~~~~~~########################
########~~~s~~########################
########~~~~~~########################
########~~~~~~########################
######################################
######################################
)";

// A wider pool, with 18 cells of water instead of 6 and three marks close together in it, for
// several creatures at once.
constexpr std::string_view kHuntPool = R"(
......................................
......................................
......................................
......................................
......................................
......................................
......................................
......................................
#..@.................................#
########~~~~~~~~~~~~~~~~~~############
########~~s~s~s~~~~~~~~~~~############
########~~~~~~~~~~~~~~~~~~############
########~~~~~~~~~~~~~~~~~~############
######################################
######################################
)";

// The fish is in the corner of what the screen shows around the hero.
constexpr std::string_view kFarPool = R"(
......................................
......................................
......................................
......................................
......................................
......................................
......................................
......................................
#..@.................................#
##################~~~~~~##############
##################~s~~~~##############
##################~~~~~~##############
##################~~~~~~##############
######################################
######################################
)";

// Nobody comes near the animal that lives up there.
constexpr std::string_view kLoft = R"(
#....................................#
#....................................#
#.................................s..#
#....................................#
#....................................#
#....................................#
#....................................#
#....................................#
#..@.................................#
######################################
######################################
)";

// The creature's mark is right under the ceiling, out of the hero's reach from the floor where he
// starts.
constexpr std::string_view kNest = R"(
###################
###################
#..........s......#
#.................#
#.................#
#.................#
#.................#
#.................#
#.................#
#..@..............#
###################
###################
)";

// All kinds of ground on which something may land.
constexpr std::string_view kHills = R"(
#...#...................................#
#...#...................................#
#...#...................................#
#...#...................................#
#...#...................................#
#...#...................................#
#...#...................................#
#...#........./###\.....................#
#...#.@....../#####\....====..........s.#
###########################====~~~~######
###########################~~~~~~~~######
#########################################
#########################################
)";

// A den is a stage of its own with its creatures and map. Data belongs to the entry because
// SceneEvent keeps working with it after BuildDen has received the name.
struct Den {
    std::string_view Scene, Creatures, Map = kDen;  // one creature for each mark, separated by commas
    pellorin::SceneData Data = {};
};
// Not constant, since BuildDen passes on the address of an entry's Data. Names must be unique, as
// the search stops at the first match. An entry with several creatures needs a map with at least
// as many 's' marks: "Boar,Goat,Boar" takes three of the four in kMeadow, while MarshDen fills all
// four.
Den dens[] = {
    {"ShrimpDen", "PipiShrimp"},
    {"ToadDen", "Toad", kBurrow},
    {"PoppyDen", "Poppy"},
    {"WaspDen", "FlyRibbon"},
    {"MosquitoDen", "SimpleRibbon"},
    {"HopperDen", "Ribbon"},
    {"FairyDen", "RedRibbon"},
    {"ElfDen", "TeaElf"},
    {"CowDen", "Cow"},
    {"BullDen", "Bull"},
    {"BoarDen", "Boar"},
    {"CalfDen", "BullKid"},
    {"SnailDen", "Snail"},
    {"TreeDen", "TreePerson"},
    {"CrabDen", "Crab"},
    {"SlimeDen", "Slime"},
    {"SpiderDen", "Spider"},
    {"NestDen", "Spider nest", kNest},
    {"CobraDen", "Puncturer"},
    {"MantisDen", "Mantis"},
    {"SamuriceDen", "Samurice"},
    {"MushroomDen", "Mushroom"},
    {"PeaDen", "PeaCannon"},
    {"DurianDen", "Durian"},
    {"SpiritDen", "WaterElemental"},
    {"TumourDen", "Turmor"},
    {"FireflyMeadow", "DeadFireFly_Big,FireFly,SniperFly,FireFly", kMeadow},
    {"BoarMeadow", "Boar,Goat,Boar", kMeadow},
    {"Orchard", "Banana,GuavaLeaf,SwineCorpse", kMeadow},
    {"PastureDen", "Cow,TreePerson,Bull", kPasture},
    {"TalkDen", "PipiShrimp", kTalk},
    {"CrabTalk", "Crab", kTalk},
    {"TeaPasture", "Cow,TeaElf,Cow", kPasture},
    {"MarshDen", "Toad,SimpleRibbon,SimpleRibbon,SimpleRibbon", kMeadow},
    {"HuntPool", "Tadpole,PipiShrimp,Tadpole", kHuntPool},
    {"FishPool", "SimpleFish", kPool},
    {"FarPool", "SimpleFish", kFarPool},
    {"FairyLoft", "RedRibbon", kLoft},
    {"TadpolePool", "Tadpole", kPool},
    {"Hills", "Snail", kHills},
};

// The name must be in dens, because the result of the search is used unchecked. This holds since
// kScenes registers this function under just those names.
void BuildDen(std::string_view name) {
    Den& den = *std::ranges::find(dens, name, &Den::Scene);
    const pellorin::SceneEvent::Named events[] = {{den.Scene, &den.Data}};
    pellorin::SceneEvent::Initialize(events);
    content::StageMap map(den.Map);
    content::BuildGround(map, content::FindRegion("tunnels"));
    // Runs for each den, also for those whose map has no water.
    content::BuildPonds(map, content::FindRegion("tunnels"));
    content::BuildStageBase(map.Mark('@'), map.Bounds());
    const std::vector<host::Vec2>& places = map.Marks('s');
    const std::vector<std::string_view> creatures = redev::Split(den.Creatures, ',');
    for (size_t i = 0; i < creatures.size(); ++i) {
        // Pairs the creatures with the marks by their order. The checked access throws if a den
        // names more creatures than its map has marks, instead of reading beyond the list.
        content::PlaceCreature(creatures[i], places.at(i));
    }
    // A loop, because many maps have no 'k': those dens simply get no talker.
    for (host::Vec2 place : map.Marks('k')) {
        content::PlaceTalker("[Talker]FirstIntro", "FirstIntro", place);
    }
    // Its Target stays empty, as dens have nothing to hit but the creatures. The weapon keys work
    // here all the same.
    host::CreateObject("Armoury").Add<Armoury>();
}

// One of the items on the ground.
const player::StateSection kDrop("drop", [] {
    // With several items on the ground, which one is reported depends on the order of the search,
    // so a test should have just one there.
    const auto* drop = host::FindFirst<redev::quastel::DropItem>();
    if (!drop) {
        return Json();
    }
    Json state;
    state.Add("x", drop->Owner().Position().x);
    state.Add("y", drop->Owner().Position().y);
    return state;
});

// Reports one creature with the same four members, whichever of three kinds of component moves it.
// A GroundMover goes first, then a CreatureUtility, then a LightCreature. The value is null if
// there is none of them. For several creatures at once, use "animals".
const player::StateSection kWild("wild", [] {
    if (const auto* mover = host::FindFirst<redev::quastel::newtype::GroundMover>()) {
        Json state;
        state.Add("x", mover->Position().x);
        state.Add("y", mover->Position().y);
        state.Add("health", mover->Health.value);
        state.Add("clip", std::string(mover->Animator->StateName()));
        return state;
    }
    const auto* motor = host::FindFirst<redev::quastel::CreatureUtility>();
    const auto* light = host::FindFirst<redev::quastel::LightCreature>();
    if (!motor && !light) {
        return Json();
    }
    Json state;
    // From here on at least one of the two is there. If both are found, all values come from the
    // motor, so that they don't mix two creatures.
    const Object& body = motor ? motor->Owner() : light->Owner();
    state.Add("x", body.Position().x);
    state.Add("y", body.Position().y);
    state.Add("health", (motor ? motor->Health : light->Health).value);
    state.Add("clip", std::string((motor ? motor->Animator : light->Animator)->StateName()));
    return state;
});

// The icons over figures that are poisoned, burning and so on.
const player::StateSection kWoundSigns("wound_signs", [] {
    std::vector<pellorin::WoundSigns*> all;
    host::CollectAll(all);
    Json names = Json::List();
    for (const pellorin::WoundSigns* signs : all) {
        if (signs->Signs) {
            for (const Object* sign : signs->Signs->Children()) {
                if (sign->ActiveSelf()) {
                    names.Append(std::string(sign->Name()));
                }
            }
        }
    }
    return names;
});

// All living animals, with their feelings.
const player::StateSection kAnimals("animals", [] {
    // The order must match the numbers of the feelings, which serve as indexes: a feeling with the
    // value 2 reads "hunger". A new feeling needs its name here, or the access goes beyond the
    // array.
    constexpr std::string_view kFeelings[] = {"none", "scared", "hunger", "love", "anger", "happy"};
    std::vector<redev::quastel::ISensor*> animals;
    host::CollectAll(animals);
    Json state = Json::List();
    for (const redev::quastel::ISensor* animal : animals) {
        // The dead drop out, so the places of the others in the list shift: "animals.1" may become
        // "animals.0".
        if (!animal->IsVital()) {
            continue;
        }
        // ISensor gives no way to the object, so this casts across to the component that
        // implements it. A sensor that isn't a component would throw std::bad_cast.
        const auto& body = dynamic_cast<const host::Component&>(*animal).Owner();
        // Each living animal needs one of these two components, because the lines below turn to
        // the second without a check when the first is absent.
        const auto* motor = body.Get<redev::quastel::CreatureUtility>();
        const auto* light = body.Get<redev::quastel::LightCreature>();
        Json one;
        const std::string_view name = body.Name();
        // Cuts off what follows the name of the kind: "Toad(Clone)" becomes "Toad". Without a
        // parenthesis find returns npos, and the whole name stays.
        one.Add("kind", std::string(name.substr(0, name.find('('))));
        one.Add("feeling", kFeelings[static_cast<size_t>(animal->Feeling())]);
        one.Add("x", body.Position().x);
        one.Add("y", body.Position().y);
        one.Add("health", (motor ? motor->Health : light->Health).value);
        one.Add("clip", std::string((motor ? motor->Animator : light->Animator)->StateName()));
        state.Append(std::move(one));
    }
    return state;
});

// Runs in PrepareGame, before any of these scenes is loaded. A new entry in dens is registered by
// itself.
const player::BeforeGame kScenes([] {
    for (const Den& den : dens) {
        host::RegisterScene(den.Scene, BuildDen);
    }
    host::RegisterScene("Room", BuildRoom);
    host::RegisterScene("Cellar", BuildRoom);
});

// How many blows the first tree still bears.
const player::StateSection kTimber("timber", [] {
    const auto* tree = host::FindFirst<redev::quastel::WoodTree>();
    return tree ? Json(tree->Health) : Json();
});

// Null until there are both a stage and a battle, so a test can wait for it after loading a scene.
const player::StateSection kStage("stage", [] {
    const pellorin::SceneEvent* stage = pellorin::SceneEvent::Current;
    if (!stage || !pellorin::BattleManager2Component::Instance()) {
        return Json();
    }
    Json state;
    state.Add("name", stage->SceneName());
    state.Add("leaving", pellorin::ExitTo::Pending != nullptr);
    state.Add("touches", pellorin::Interactables::Current->LastInteractable() != nullptr);
    // Dens have an Armoury without a target, hence the second condition.
    if (const Armoury* armoury = host::FindFirst<Armoury>(); armoury && armoury->Target) {
        state.Add("target", armoury->Target->CurrentHealth.value);
    }
    // Running may still point to a timeline that has ended, so its end is checked as well.
    state.Add("script", pellorin::Timeline::Running && !pellorin::Timeline::Running->IsDone());
    return state;
});

}  // namespace
