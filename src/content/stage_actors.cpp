/*
 * Gives the scripted scenes of certain stages their pictures and movements. `DressActors` looks
 * for the stage's rows in `kRows` and hands the object at each row's path to a function. This
 * function adds the pictures as children and gives the object an animator plan with one state for
 * each name that a script can play. Clips find the children by path, so the names in a `Dress...`
 * function and its clips must agree. Most pieces start switched off, and a state's clip has to say
 * for each piece whether it is seen.
 */
#include "content/stage_actors.h"

#include "content/figure.h"
#include "content/monsters/figures.h"
#include "content/stage_extras.h"
#include "content/stage_parts.h"
#include "host/animation/animator.h"
#include "host/animation/clip.h"
#include "host/animation/director.h"
#include "host/drawing/sprite.h"
#include "host/physics/collider.h"

namespace content {
namespace {

using host::Clip;
using host::KeepClip;
using host::Object;
using host::Vec2;

// --- The meat turret's room ---

constexpr int kActors = 1;  // drawn before the stage, behind the hero

// Two lips behind the turret, which shut the way out until he is beaten. Nobody gets behind him, either.
void BuildThroat(Object& actor) {
    constexpr Vec2 kPlace{1, 0};
    constexpr float kHeight = 1, kHisFront = -1.25f, kBehindLips = 0.3f, kRoom = 6;
    constexpr int kUnseen = 1;  // the layer of what nobody climbs
    constexpr int kBeforePoison = 15;
    Object& throat = host::CreateObject("Throat", &actor);
    throat.SetLocalPosition(kPlace);
    Object& wall = host::CreateObject("Wall", &throat);
    wall.Layer = kUnseen;
    auto& shut = wall.Add<host::BoxCollider>();
    // The wall reaches from -1.25 to 0.3 beside the throat, so it is 1.55 wide and its centre is
    // at -0.475. Its front is far before the lips, which keeps the hero from getting behind the
    // turret.
    shut.Size = {kBehindLips - kHisFront, kRoom};
    shut.Offset = {(kBehindLips + kHisFront) / 2, kRoom / 2};
    // The lips are placed in the world, not relative to their parent, so the throat needs its
    // final position before this line.
    const Vec2 floor = throat.Position().XY();
    PlaceProp("prop/flesh_lip", floor + Vec2{0, kHeight}, kBeforePoison, 0, &throat).SetName("Upper");
    PlaceProp("prop/flesh_lip", floor, kBeforePoison, 180, &throat).SetName("Lower");
}

// An old banana joins a roast, which wakes up, and is alone again in the end.
void BuildCore(Object& actor) {
    constexpr Vec2 kBanana{-1.3f, 0}, kMouth{0, 0.95f};
    constexpr const char *kBody = "Core/BackTin/Body", *kBarrel = "Core/BackTin/Body/Barrel";
    StandOnFloor(actor);
    Object& core = host::CreateObject("Core", &actor);
    core.SetLocalPosition({});
    BuildFigure(core, MonsterFigure("meat_turret"), kActors);
    // Until the film wakes him, he is a roast: a shut body, and a barrel scaled to nothing. The
    // film undoes both.
    actor.Find(kBody)->Get<host::Sprite>()->Show("boss/meat_turret/body_shut");
    actor.Find(kBarrel)->SetLocalScale({0, 0, 1});
    PlaceProp("npc/banana_old", actor.Position().XY() + kBanana, kActors, 0, &actor).SetName("Banana");
    BuildThroat(actor);

    constexpr float kHop = 0.7f, kSwallows = 1.3f, kWakes = 2, kArms = 2.4f;
    // The banana hops on the spot, leaves at 0.7 seconds, flies in an arc and reaches the mouth at
    // 1.3, where it is switched off. The core wobbles from then until 1.8 and opens its body at 2.
    // The barrel grows until 2.4, a little too large at first, and then swings once.
    Clip joins("The banana joins in");
    joins
        .Move("Banana", {{0, kBanana},
                         {0.15f, kBanana + Vec2{0, 0.15f}},
                         {0.3f, kBanana},
                         {kHop, kBanana},
                         {1, {-0.7f, 1.7f}},
                         {kSwallows, kMouth}})
        .Turn("Banana", {{kHop, 0}, {kSwallows, -200}})
        .Scale("Banana", {{1, {1, 1}}, {kSwallows, {0.2f, 0.2f}}})
        .Switch("Banana", 0, kSwallows)
        .Scale("Core", {{kSwallows, {1, 1}},
                        {kSwallows + 0.1f, {1.18f, 0.8f}},
                        {kSwallows + 0.3f, {0.9f, 1.14f}},
                        {kSwallows + 0.5f, {1, 1}}})
        .Drive(kBody, &host::Sprite::Image,
               {{0, host::FindPicture("boss/meat_turret/body_shut")},
                {kWakes, host::FindPicture("boss/meat_turret/body")}})
        .Scale(kBarrel, {{kWakes, {0, 0}}, {kArms, {1.2f, 1.2f}}, {kArms + 0.15f, {1, 1}}})
        .Turn(kBarrel, {{kArms, -3}, {kArms + 0.3f, -42}, {kArms + 0.7f, -3}})
        .Lasts(3.4f);
    auto& film = actor.Parent()->Find("CancerBossStart")->GetOrAdd<host::Director>();
    // The director sits on a sibling of the actor, but the clip's paths begin at the actor's
    // children, so it has to be told where to look.
    film.Stage = actor;
    film.Motion = KeepClip(std::move(joins));

    // He himself is there in place of the roast.
    Clip fights("The core fights"), alone("The banana is alone"), opens("The throat opens");
    // A span from 0 to 0 means that the object is off for the whole clip. The throat isn't
    // mentioned, so it stays shut during the fight.
    fights.Switch("Core", 0, 0).Switch("Banana", 0, 0);
    constexpr float kOut = 3, kLands = 3.7f;
    // The banana comes out at 3 seconds, turns once in the air and lands at 3.7 where it stood in
    // the beginning. From 5.1 to 6.2 its width is negative, so it looks the other way for a moment
    // and then back.
    alone.Switch("Core", 0, 0)
        .Switch("Banana", kOut)
        .Move("Banana", {{kOut, {0, 0.3f}}, {3.3f, {-0.7f, 1.5f}}, {kLands, kBanana}})
        .Turn("Banana", {{kOut, 0}, {kLands, 360}})
        .Scale("Banana", {{kOut, {0.3f, 0.3f}},
                          {3.3f, {1, 1}},
                          {kLands, {1, 1}},
                          {kLands + 0.1f, {1.2f, 0.8f}},
                          {kLands + 0.25f, {1, 1}},
                          {5, {1, 1}},
                          {5.1f, {-1, 1}},
                          {6.2f, {-1, 1}},
                          {6.3f, {1, 1}}});
    // The wall goes at 0.4 seconds, shortly before the lips are flat at 0.5, so the way is free
    // when it looks free.
    opens.Switch("Core", 0, 0)
        .Switch("Throat/Wall", 0, 0.4f)
        .Scale("Throat/Upper", {{0, {1, 1}}, {0.15f, {0.9f, 1.1f}}, {0.5f, {1.1f, 0.2f}}})
        .Scale("Throat/Lower", {{0, {1, 1}}, {0.15f, {0.9f, 1.1f}}, {0.5f, {1.1f, 0.2f}}});
    host::AnimatorPlan plan("The meat turret's room");
    plan.State("Waits");
    plan.State("CancerBossIdle", KeepClip(std::move(fights)));
    plan.State("CancerBossDefeated", KeepClip(std::move(alone)));
    plan.State("DoorOpen", KeepClip(std::move(opens)));
    actor.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

constexpr int kBelowGround = -12, kBefore = 4;  // where he walks

// A part that only its clips show.
Object& Piece(Object& actor, std::string_view name, std::string_view picture, Vec2 place, int order) {
    // Without a slash, `rfind` returns the largest number, and adding 1 makes it 0, which then
    // means "directly below the actor". "Shutters/Left" gives 9: the new object is called "Left"
    // and its parent is "Shutters", which has to exist already. A piece that is already there is
    // used again.
    const size_t slash = name.rfind('/') + 1;
    Object* known = actor.Find(name);
    Object& piece = known ? *known
                          : host::CreateObject(name.substr(slash),
                                               slash ? actor.Find(name.substr(0, slash - 1)) : &actor);
    piece.SetLocalPosition(place);
    auto& sheet = piece.GetOrAdd<host::Sprite>();
    sheet.Show(picture);
    sheet.Order = order;
    // Pieces stay unseen until a clip switches them on. With the object, its collider is off as
    // well.
    piece.SetActive(false);
    return piece;
}

// The states that a script plays, each with its clip.
void SetStates(Object& actor, std::string_view name, std::initializer_list<const char*> states,
               Clip (*act)(std::string_view state)) {
    host::AnimatorPlan plan(name);
    plan.State("Waits");
    for (const char* state : states) {
        // `act` runs once for each name while the stage is built. It is a plain function pointer,
        // so a lambda passed here can't capture anything.
        plan.State(state, KeepClip(act(state)));
    }
    actor.GetOrAdd<host::Animator>().Plan = host::KeepPlan(std::move(plan));
}

// --- Shutters: they close a fight in, eight units apart ---

constexpr float kToShutter = 4.25f, kShutterHeight = 4.6f;
constexpr const char* kDogs = "CloseTheDoorrAndUnleashTheDogs";
constexpr const char *kShutters = "Shutters", *kShutter[] = {"Shutters/Left", "Shutters/Right"};

void HangShutters(Object& actor, std::string_view picture) {
    // The actor needs a sibling of this name with a collider; its centre becomes the middle of the
    // fight. The height comes from the actor, so `StandOnFloor` has to run before this function.
    const Object& room = *actor.Parent()->Find("DetainCameraRange");
    Object& shutters = host::CreateObject(kShutters, &actor);
    shutters.SetPosition({room.Get<host::Collider>()->Bounds().Center().x, actor.Position().y, 0});
    for (const char* name : kShutter) {
        // Both start in the middle; the clips move them to their sides, 4.25 units away. The walls
        // are 0.5 wide, which leaves 8 units between them. The offset of half the height puts
        // their lower edge on the floor.
        auto& wall = Piece(actor, name, picture, {}, kBefore).Add<host::BoxCollider>();
        wall.Size = {0.5f, kShutterHeight};
        wall.Offset = {0, kShutterHeight / 2};
    }
}

// Adds both shutters to a clip in one of three ways: opening states raise them and then switch
// them off, the state `closes` drops them, and in all other states they are simply down. So a
// state that is played during the fight keeps the hero in without any extra work.
void MoveShutters(Clip& clip, std::string_view state, std::string_view closes) {
    constexpr float kFalls = 0.25f, kRises = 0.8f;
    float side = -kToShutter;
    for (const char* name : kShutter) {
        const Vec2 down{side, 0}, up{side, kShutterHeight};
        if (state == "DoorOpen" || state == "OpenDoor") {
            clip.Switch(name, 0, kRises).Move(name, {{0, down}, {kRises, up}});
        } else if (state == closes) {
            clip.Switch(name, 0).Move(name, {{0, up}, {kFalls, down}});
        } else {
            clip.Switch(name, 0).Move(name, {{0, down}});
        }
        side = -side;
    }
}

// A fight behind shutters and nothing more.
void DressArena(Object& actor) {
    StandOnFloor(actor);
    HangShutters(actor, "prop/new_town_shutter");
    SetStates(actor, "Fight behind shutters",
              {kDogs, "HighWayFightClubCloseDoor", "CloseDoor", "SkeletonSpawn", "CloseDoorIdle", "DoorOpen",
               "OpenDoor"},
              [](std::string_view state) {
                  Clip clip("Shutters " + std::string(state));
                  // "CloseDoorIdle" doesn't end with "CloseDoor", so there the shutters already
                  // stand on the floor and don't fall a second time. The same goes for
                  // "SkeletonSpawn".
                  const bool closes = state == kDogs || state.ends_with("CloseDoor");
                  MoveShutters(clip, state, closes ? state : "");
                  return clip;
              });
}

// --- The plants who become one ---

// How they stand on the board, and on one another.
struct Plant {
    const char *Name, *Picture;
    Vec2 Board, Tower;
    float Jumps;  // seconds
};
// The order is that of the tower, from the bottom up. A jump takes 0.4 seconds, so each plant has
// landed before the next one starts: the carrot at 0.7, the orange at 1.4 and the strawberry at
// 2.1.
constexpr Plant kPlants[] = {
    {"Carrot", "npc/carrot", {0, 2}, {}, 0.3f},
    {"Orange", "npc/orange", {-0.75f, 2}, {0.03f, 0.65f}, 1},
    {"Strawberry", "npc/strawberry", {0.75f, 2}, {-0.04f, 1.2f}, 1.7f},
};
constexpr const char* kPlantBoss = "PlantBossSprite";

// They pop up on the board; later they jump down, climb on one another and are squeezed into one.
Clip ActPlants(std::string_view state) {
    constexpr float kHop = 0.4f, kSqueeze = 3.4f, kOne = 3.8f;
    Clip clip("Plants " + std::string(state));
    MoveShutters(clip, state, "PlantBossStart");
    // Each plant pops up 0.2 seconds after the one before it: at 0, 0.2 and 0.4.
    float later = 0;
    for (const Plant& plant : kPlants) {
        if (state == "PlantBossStart") {
            clip.Switch(plant.Name, later)
                .Move(plant.Name, {{0, plant.Board}})
                .Scale(plant.Name,
                       {{later, {0.2f, 0.1f}}, {later + 0.1f, {0.9f, 1.2f}}, {later + 0.2f, {1, 1}}});
            later += 0.2f;
        } else if (state == "PlantBossSpawn") {
            // The highest point of the jump is 1.4 above the middle between start and goal. For
            // the carrot, the middle of {0, 2} and {0, 0} is {0, 1}, so it first rises to 2.4 and
            // then drops.
            const Vec2 top = (plant.Board + plant.Tower) * 0.5f + Vec2{0, 1.4f};
            clip.Switch(plant.Name, 0, kOne)
                .Move(plant.Name, {{plant.Jumps, plant.Board},
                                   {plant.Jumps + kHop / 2, top},
                                   {plant.Jumps + kHop, plant.Tower},
                                   {kSqueeze, plant.Tower},
                                   {kOne, {0, 0.3f}}})
                .Scale(plant.Name, {{0, {1, 1}}, {kSqueeze, {1, 1}}, {kOne, {1.3f, 0.3f}}});
        } else {
            // Neither on the board nor in the tower: in the fight and after it, the plants are
            // gone.
            clip.Switch(plant.Name, 0, 0);
        }
    }
    // The boss appears at 3.8 seconds, the moment in which the plants vanish. They end wide and
    // flat, and he begins wide and flat, which hides the exchange. In the other states his span is
    // empty.
    const bool appears = state == "PlantBossSpawn";
    clip.Switch(kPlantBoss, appears ? kOne : 0, appears ? host::kForever : 0)
        .Scale(kPlantBoss, {{kOne, {1.3f, 0.2f}}, {kOne + 0.12f, {0.9f, 1.15f}}, {kOne + 0.25f, {1, 1}}});
    return clip;
}

void DressPlants(Object& actor) {
    StandOnFloor(actor);
    HangShutters(actor, "prop/new_town_shutter");
    for (const Plant& plant : kPlants) {
        Piece(actor, plant.Name, plant.Picture, plant.Board, kBefore);
    }
    Piece(actor, kPlantBoss, "boss/plant_boss_blade", {}, kBefore);
    SetStates(actor, "Plants become one", {"PlantBossStart", "PlantBossSpawn", "PlantBossIdle", "DoorOpen"},
              ActPlants);
}

// --- The second body bores its way up ---

Clip ActDrill(std::string_view state) {
    Clip clip("Drill " + std::string(state));
    // In every other state, such as "Dead", the drill is off.
    if (state != "ChangeGetter2") {
        return clip.Switch("Drill", 0, 0);
    }
    constexpr float kFrom = 2, kThere = 5.6f, kDeep = 1.7f;
    std::vector<host::Key<Vec2>> way;
    std::vector<host::Key<bool>> quakes{{0, false}};
    for (float at = kFrom; at < kThere; at += 0.1f) {
        // The depth shrinks evenly from 1.7 to 0: halfway, at 3.8 seconds, it is 0.85. Each key
        // also jumps 0.03 to the other side, so that the drill shakes while it rises.
        const float deep = kDeep * (kThere - at) / (kThere - kFrom);
        way.push_back({at, {way.size() % 2 == 0 ? 0.03f : -0.03f, -deep}});
    }
    // The loop stops before the end, so this key brings the drill exactly to its place, without
    // the sideways shift.
    way.push_back({kThere, {}});
    // Shakes the camera for half a second at a time, first from 2 to 2.5 and then from 3.2 to 3.7.
    // Every start needs its own end, or the shaking would go on.
    for (float at = kFrom; at < kThere; at += 1.2f) {
        quakes.push_back({at, true});
        quakes.push_back({at + 0.5f, false});
    }
    return clip.Switch("Drill", kFrom).Move("Drill", way).Switch("ShakeCamera", quakes).Lasts(7);
}

void DressDrill(Object& actor) {
    StandOnFloor(actor);
    Piece(actor, "Drill", "boss/plant_boss_drill", {}, kBelowGround);
    SetStates(actor, "The second body", {"ChangeGetter2", "Dead"}, ActDrill);
}

// --- The train ---

Clip ActTrain(std::string_view) {
    constexpr float kArrives = 2.4f;
    // The train comes in from 16 units to the right, and the camera shakes for 0.3 seconds when it
    // stops. There is only one state, so its name isn't looked at.
    return Clip("Train arrives")
        .Switch("Train", 0)
        .Move("Train", {{0, {16, 0}}, {kArrives, {}}})
        .Switch("ShakeCamera", kArrives, kArrives + 0.3f);
}

void DressTrain(Object& actor) {
    StandOnFloor(actor);
    Piece(actor, "Train", "prop/new_town_train", {}, kBelowGround);
    SetStates(actor, "The train", {"PlantRebelTrainIn"}, ActTrain);
}

// --- The vine golem wakes up ---

Clip ActGolem(std::string_view state) {
    Clip clip("Golem " + std::string(state));
    if (state == "Gone") {
        return clip.Switch("Golem", 0, 0);
    }
    std::vector<host::Key<float>> shivers;
    // Tilts the golem by 2 degrees to either side in turn, ten times a second. The key after the
    // loop sets him upright again at 2.5 seconds, when he stops crouching and stretches.
    for (float at = 0.5f; at < 2.5f; at += 0.1f) {
        shivers.push_back({at, shivers.size() % 2 == 0 ? 2.0f : -2.0f});
    }
    shivers.push_back({2.5f, 0});
    return clip.Switch("Golem", 0)
        .Turn("Golem", shivers)
        .Scale("Golem", {{0, {1, 1}}, {2.5f, {1.08f, 0.9f}}, {3.2f, {0.94f, 1.12f}}, {3.6f, {1, 1}}})
        .Lasts(4);
}

void DressGolem(Object& actor) {
    StandOnFloor(actor);
    // `Piece` leaves its object switched off, but the golem has to be seen before he wakes up,
    // while no clip is playing yet.
    Piece(actor, "Golem", "boss/vine_golem", {}, kBefore).SetActive(true);
    SetStates(actor, "The golem wakes", {"StandUp", "Gone"}, ActGolem);
}

struct ActorRow {
    std::string_view Stage, Path;
    void (*Dress)(Object& actor);
};
// The stage's name has to match exactly. A stage may have several rows, one for each object that a
// script plays; each object has a plan of its own.
constexpr ActorRow kRows[] = {
    {"VineGolemBossRoom_Hard", "Vine/StartingPerformance", DressGolem},
    {"_Chpt02_05_PlantRebel_2", "FightClub/StartingPerformance", DressArena},
    {"_Chpt02_16_HighWay", "FightClub01/StartingPerformance", DressArena},
    {"_Chpt02_16_HighWay", "FightClub02/StartingPerformance", DressArena},
    {"_Chpt02_16_HighWay", "FightClub03/StartingPerformance", DressArena},
    {"_Chpt03_00_DeepRuin_1", "FightClub/StartingPerformance", DressArena},
    {"_Chpt02_02_mountain_CancerBossRoom", "FightClub/StartingPerformance", BuildCore},
    {"_Chpt02_06_PlantRebel_BossRoom", "FightClub/StartingPerformance", DressPlants},
    {"_Chpt02_06_PlantRebel_BossRoom", "FightClub/Getter2", DressDrill},
    {"_Chpt02_06_PlantRebel_BossRoom", "PlantRebel_End/StartingPerformance_PlantREbelEnd", DressTrain},
};

}  // namespace

void DressActors(host::Scene& stage) {
    DressExtras(stage);
    // Goes through all rows without stopping at the first match, since "_Chpt02_16_HighWay" alone
    // has three fights.
    for (const ActorRow& row : kRows) {
        if (row.Stage == stage.Name()) {
            row.Dress(*FindOrMakePart(stage, row.Path));
        }
    }
}

}  // namespace content
