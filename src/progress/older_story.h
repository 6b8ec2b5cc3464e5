#pragma once

#include <array>
#include <vector>

#include "framework/containers.h"
#include "host/base/math.h"
#include "progress/inventory.h"

// The state of the first stages, their dialogues and their cooking stations. UserData contains it, but it
// isn't saved.
namespace redev {

enum class Species : int {
    None,
    Poppy,
    RedRibbon,
    BullFamily,
    MetalSnail,
    FlyRibbon,
    TeaElf,
    PipiShrimp,
    Toad,
    Centipede,
    GreenRibbon,
    SimpleRibbon,
    SimpleFish,
    TreePerson,
};

struct SpeciesInstanceData {
    redev::Species Species = redev::Species::None;
    Vec2 Position;
};
using SpeciesData = NonAllocArray<SpeciesInstanceData>;

// --- Stages ---

struct SceneData {
    static constexpr int kMostCreatures = 100;

    bool Visited = false;
    redev::SpeciesData SpeciesData{kMostCreatures};
};
struct StarterForest : SceneData {
    std::array<bool, 3> FoodChestsOpened{};
};
struct NanRenMt1 : SceneData {
    bool SimmerLadder = false;  // whether Simmer's ladder is there
};

// --- How far Simmer's story has come ---

enum class MainStory : int {
    None,
    FirstIntro,
    SimmerHintPot,
    NangRenPot,
    NangRenMt,
    NangRenBullFieldArrival,
    NangRenHanShauBanBuDien,
    NangRenSteak,
    GrillMarks,
    AreRiMountainTop,
};

struct Simmer {
    std::vector<bool> HasChatted;
    bool FirstIntro = false;
    std::array<bool, 6> Intro6{};
    bool GrllMark = false, BeACook = false;
    MainStory NanLinnerStory = MainStory::None;  // the last step of the story that the player has seen
    bool HasSteak = false, AreRiMountainTop = false;
};

// --- Cooking stations ---

struct CrafterSaveData {
    quastel::ItemsSaveFile Input{8}, Output{1}, Fuel{1};
};

}  // namespace redev
