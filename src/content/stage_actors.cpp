#include "content/stage_actors.h"

#include <algorithm>
#include <iterator>
#include <string>

#include "host/drawing/sprite.h"
#include "host/physics/collider.h"

namespace content {
namespace {

using host::Clip;
using host::Object;
using host::Vec2;

constexpr int kBelowGround = -12, kBefore = 4;  // where the hero walks

// A part that only its clips show.
Object& Piece(Object& actor, std::string_view name, std::string_view picture, Vec2 place, int order) {
    Object* known = actor.Find(name);
    Object& piece = known ? *known : host::CreateObject(name, &actor);
    piece.SetLocalPosition(place);
    auto& sheet = piece.GetOrAdd<host::Sprite>();
    sheet.Show(picture);
    sheet.Order = order;
    piece.SetActive(false);
    return piece;
}

// --- Shutters: they close a fight in, eight units apart ---

constexpr float kToShutter = 4.25f, kShutterHeight = 4.6f;
constexpr const char* kShutters[] = {"Left", "Right"};

void HangShutters(Object& actor, std::string_view picture) {
    for (const char* name : kShutters) {
        Object& shutter = Piece(actor, name, picture, {}, kBefore);
        auto& wall = shutter.Add<host::BoxCollider>();
        wall.Size = {0.5f, kShutterHeight};
        wall.Offset = {0, kShutterHeight / 2};
    }
}

void MoveShutters(Clip& clip, std::string_view state, std::string_view closes) {
    constexpr float kFalls = 0.25f, kRises = 0.8f;
    float side = -kToShutter;
    for (const char* name : kShutters) {
        const Vec2 down{side, 0}, up{side, kShutterHeight};
        if (state == "DoorOpen") {
            clip.Switch(name, 0, kRises).Move(name, {{0, down}, {kRises, up}});
        } else if (state == closes) {
            clip.Switch(name, 0).Move(name, {{0, up}, {kFalls, down}});
        } else {
            clip.Switch(name, 0).Move(name, {{0, down}});
        }
        side = -side;
    }
}

// --- The plants who become one ---

// How they stand on the board, and on one another.
struct Plant {
    const char *Name, *Picture;
    Vec2 Board, Tower;
    float Jumps;  // seconds
};
constexpr Plant kPlants[] = {
    {"Carrot", "npc/carrot", {0, 2}, {}, 0.3f},
    {"Orange", "npc/orange", {-0.75f, 2}, {0.03f, 0.65f}, 1},
    {"Strawberry", "npc/strawberry", {0.75f, 2}, {-0.04f, 1.2f}, 1.7f},
};
constexpr const char* kPlantBoss = "PlantBossSprite";

void DressPlants(Object& actor) {
    HangShutters(actor, "prop/new_town_shutter");
    for (const Plant& plant : kPlants) {
        Piece(actor, plant.Name, plant.Picture, plant.Board, kBefore);
    }
    Piece(actor, kPlantBoss, "boss/plant_boss_blade", {}, kBefore);
}

// They pop up on the board; later they jump down, climb on one another and are squeezed into one.
Clip ActPlants(std::string_view state) {
    constexpr float kHop = 0.4f, kSqueeze = 3.4f, kOne = 3.8f;
    Clip clip("Plants " + std::string(state));
    MoveShutters(clip, state, "PlantBossStart");
    float later = 0;
    for (const Plant& plant : kPlants) {
        if (state == "PlantBossStart") {
            clip.Switch(plant.Name, later)
                .Move(plant.Name, {{0, plant.Board}})
                .Scale(plant.Name, {{later, {0.2f, 0.1f}}, {later + 0.1f, {0.9f, 1.2f}}, {later + 0.2f, {1, 1}}});
            later += 0.2f;
        } else if (state == "PlantBossSpawn") {
            const Vec2 top = (plant.Board + plant.Tower) * 0.5f + Vec2{0, 1.4f};
            clip.Switch(plant.Name, 0, kOne)
                .Move(plant.Name, {{plant.Jumps, plant.Board},
                                   {plant.Jumps + kHop / 2, top},
                                   {plant.Jumps + kHop, plant.Tower},
                                   {kSqueeze, plant.Tower},
                                   {kOne, {0, 0.3f}}})
                .Scale(plant.Name, {{0, {1, 1}}, {kSqueeze, {1, 1}}, {kOne, {1.3f, 0.3f}}});
        } else {
            clip.Switch(plant.Name, 0, 0);
        }
    }
    const bool appears = state == "PlantBossSpawn";
    clip.Switch(kPlantBoss, appears ? kOne : 0, appears ? host::kForever : 0)
        .Scale(kPlantBoss, {{kOne, {1.3f, 0.2f}}, {kOne + 0.12f, {0.9f, 1.15f}}, {kOne + 0.25f, {1, 1}}});
    return clip;
}

// --- The second body bores its way up ---

void DressDrill(Object& actor) {
    Piece(actor, "Drill", "boss/plant_boss_drill", {}, kBelowGround);
}

Clip ActDrill(std::string_view state) {
    Clip clip("Drill " + std::string(state));
    if (state != "ChangeGetter2") {
        return clip.Switch("Drill", 0, 0);
    }
    constexpr float kFrom = 2, kThere = 5.6f, kDeep = 1.7f;
    std::vector<host::Key<Vec2>> way;
    std::vector<host::Key<bool>> quakes{{0, false}};
    for (float at = kFrom; at < kThere; at += 0.1f) {
        const float deep = kDeep * (kThere - at) / (kThere - kFrom);
        way.push_back({at, {way.size() % 2 == 0 ? 0.03f : -0.03f, -deep}});
    }
    way.push_back({kThere, {}});
    for (float at = kFrom; at < kThere; at += 1.2f) {
        quakes.push_back({at, true});
        quakes.push_back({at + 0.5f, false});
    }
    return clip.Switch("Drill", kFrom).Move("Drill", way).Switch("ShakeCamera", quakes).Lasts(7);
}

// --- The train ---

void DressTrain(Object& actor) {
    Piece(actor, "Train", "prop/new_town_train", {}, kBelowGround);
}

Clip ActTrain(std::string_view) {
    constexpr float kArrives = 2.4f;
    return Clip("Train arrives")
        .Switch("Train", 0)
        .Move("Train", {{0, {16, 0}}, {kArrives, {}}})
        .Switch("ShakeCamera", kArrives, kArrives + 0.3f);
}

constexpr StageActor kActors[] = {
    {"_Chpt02_06_PlantRebel_BossRoom", "FightClub/StartingPerformance", DressPlants, ActPlants},
    {"_Chpt02_06_PlantRebel_BossRoom", "FightClub/Getter2", DressDrill, ActDrill},
    {"_Chpt02_06_PlantRebel_BossRoom", "PlantRebel_End/StartingPerformance_PlantREbelEnd", DressTrain, ActTrain},
};

}  // namespace

const StageActor* FindActor(std::string_view stage, std::string_view path) {
    const auto actor = std::ranges::find_if(
        kActors, [=](const StageActor& each) { return each.Stage == stage && each.Path == path; });
    return actor == std::end(kActors) ? nullptr : actor;
}

}  // namespace content
