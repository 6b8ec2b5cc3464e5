/*
 * Plays the game stage by stage up to a given scene and prints a table of how it went. Travel
 * looks up the hero's scene in a list of stages, plays its set piece and errands, leads him to the
 * exit, and begins again with wherever he is then. BossFight uses the same steps for a single
 * room. Failures travel upwards as text, and an empty text means success. The flags and the
 * reading time from hands.h are shared by both.
 */
#include "journey.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <map>

#include "errands.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/storage/files.h"
#include "kitchen.h"
#include "last_fight.h"
#include "lies.h"
#include "losses.h"
#include "progress/boss_records.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "script.h"
#include "set_pieces.h"
#include "state.h"
#include "walk.h"
#include "weapons/weapon_data2.h"

namespace player {
namespace {

using pellorin::UserStatus;

// A stage's address in kWay is the measure of progress: Travel compares pointers, and a later
// entry counts as further. Entries must therefore stay in the order of play. A scene that is
// crossed twice has an entry for each visit, as _4_Tutorial does, because the exits differ.
struct Stage {
    std::string_view Scene, Exit;
};
// All stages. On a second journey the first boss is a different one.
constexpr Stage kWay[] = {
    {"_4_Tutorial", "Exit Head to _NangRenMt_groundDashThing"},
    {"_NangRenMt_groundDashThing", "Exit L"},
    {"_4_Tutorial", "Exit Head to _5_Home2"},
    {"_5_Home2", "Exit Head to VineGolemBossRoom"},
    {"VineGolemBossRoom", "Exit Head to _6_BauZhanYen"},
    {"VineGolemBossRoom_Hard", "Exit Head to _6_BauZhanYen"},
    {"_6_BauZhanYen", "Exit Head to _6_1BauZhanYen"},
    {"_6_1BauZhanYen", "Exit Head to WangCaiBossRoom"},
    {"WangCaiBossRoom", "ExitTail"},
    {"_7_BauZhanYenTunnel", "Exit Head to _8_BauZhanYenTunnel_2"},
    {"_8_BauZhanYenTunnel_2", "Exit ToRainCity"},
    {"_9_RainCity", "Exit_RainCity2"},
    {"_10_RainCity_2", "Exit ToAreShan"},
    {"_11_AreRiShan", "ExitTail"},
    {"_12_AreRiShan02", "Exit Head to _13_AreRiShan_Village"},
    {"_13_AreRiShan_Village", "ExitTail"},
    {"_14_AreRiShan_GrillBossRoom_pelkoRemaster", "Exit ToFrozenSoil"},
    {"_15_FrozenSoil", "Exit ToCancer"},
    {"_16_FrozenSoilCancerZone", "Exit ToShawamaBossRoom"},
    {"_17_FrozenSoilShawamaBossRoom", "Exit ToLabEnd"},
    {"_17_2_FrozenSoilLabEnd", "Exit ToElevator"},
    {"_18_FrozenSoilElevator", "Exit ToSurface"},
    {"_19_Surface", "Exit ToAreShanElevator"},
    {"_20_AreShanElevator", "Exit ToAreShan"},
    {"_21_AreRiShan_BurningCorpse", "ExitTail"},
    {"_Chpt02_mountain_C04", "ExitTail"},
    {"_Chpt02_02_mountain_CancerBossRoom", "ExitTail"},
    {"_Chpt02_03_GrillHouse", "ExitTail"},
    {"_Chpt02_04_PlantRebel", "ExitTail"},
    {"_Chpt02_05_PlantRebel_2", "ExitTail"},
    {"_Chpt02_06_PlantRebel_BossRoom", "ExitTail"},
    {"_Chpt02_07_0_LakeTrain", "ExitTail"},
    {"_Chpt02_07_Lake", "ExitTail"},
    {"_Chpt02_08_Lake_2", "ExitTail"},
    {"_Chpt02_09_DroneLab", "ExitTail"},
    {"_Chpt02_10_DroneLab_2", "ExitTail"},
    {"_Chpt02_11_DroneLab_BossRoom_pelko", "ExitTail"},
    {"_Chpt02_12_DroneLab_NickleRoom", "ExitTail"},
    {"_Chpt02_13_SnowLand", "ExitTail"},
    {"_Chpt02_14_SnowLand_2", "ExitTail"},
    {"_Chpt02_15_SnowLand_Base", "ExitTail"},
    {"_Chpt02_16_HighWay", "ExitTail"},
    {"_Chpt02_17_HighWay_SimmerBossRoom", "ExitTail"},
    {"_Chpt02_18_GovermentBase", "ExitTail"},
    {"_Chpt02_19_HighWay_SoulWallCrack", "Chpt2EndCrackcutscene"},
    {"_Chpt02_EndingElevator", "Exit ToAreShan"},
    {"_Chpt02_20_Chpt2End", "ExitTail"},
    {"_Chpt03_00_DeepRuin_1", "ExitTail"},
    {"_Chpt03_00_DeepRuin_2", "ExitTail"},
    {"_Chpt03_00_DeepRuin_PutridBoss", "ExitTail"},
    {"_Chpt03_01_NickleShip", "ExitTail"},
    {"_Chpt03_2_GovermentBase_Ruin", "ExitTail"},
    {"_Chpt03_2_BossRoom_SoulWallCrack", "ExitTail"},
    {"_Chpt03_04_1_Train_TO_Desert", "ExitTail"},
    {"_Chpt03_04_Desert", "ExitTail"},
    {"_Chpt03_05_Desert_2", "ExitTail"},
    {"_Chpt03_06_Desert_BossRoom_ConeBoss", "ExitTail"},
    {"_Chpt03_07_UncleZsOffice", "_Chpt03_OfficeCutScene"},
    {"_Chpt03_04_1_Train_TO_TowerDefence", "ExitTail"},
    {"_Chpt03_towerDefence_Start", "TalkToStart"},
    {"_Chpt03_towerDefence", "TalkToExit"},
    {"_Chpt03_08_TheWarp", "OthrtowrldMessage"},
    {"_Chpt03_09_BeforeFinalBoss", "ExitTail"},
    {"_Chpt03_FinalBoss", ""},
    {"_Chpt03_10_TheMemory", "_Chpt03_10_TheMemoryEnd"},
};

// The blade that the hero gets for a boss: it breaks a spell card within the card's time, but not before the
// card has shown its attacks.
struct BossRoom {
    // Scene must match the scene's name exactly and must also be in kWay, where BossFight finds
    // the exit. Weapon is the name for the script's "take" command.
    std::string_view Scene, Weapon;
};
constexpr BossRoom kBossRooms[] = {
    {"VineGolemBossRoom", "PipiSword"},
    {"VineGolemBossRoom_Hard", "GorgonSword"},
    {"WangCaiBossRoom", "MantisSword"},
    {"_14_AreRiShan_GrillBossRoom_pelkoRemaster", "SamuriceSword"},
    {"_17_FrozenSoilShawamaBossRoom", "GorgonSword"},
    {"_Chpt02_02_mountain_CancerBossRoom", "GalacticEdge"},
    {"_Chpt02_06_PlantRebel_BossRoom", "GalacticEdge"},
    {"_Chpt02_11_DroneLab_BossRoom_pelko", "GalacticEdge"},
    {"_Chpt02_17_HighWay_SimmerBossRoom", "GalacticEdge"},
    {"_Chpt03_00_DeepRuin_PutridBoss", "GalacticEdge"},
    {"_Chpt03_2_BossRoom_SoulWallCrack", "GalacticEdge"},
    {"_Chpt03_06_Desert_BossRoom_ConeBoss", "GalacticEdge"},
    {"_Chpt03_FinalBoss", "GalacticEdge"},
};

// Asked anew each time, because any frame can bring another scene.
std::string Scene() {
    return host::ActiveScene().Name();
}

// The stage where the hero is now. Some scenes are on the way twice, so this looks ahead first. After a death
// he may wake up in an earlier stage.
const Stage* StageFrom(const Stage* now) {
    // Coming back to _4_Tutorial from the second entry finds the third, whose exit leads to
    // _5_Home2. If he wakes up there after a death in _5_Home2, nothing lies ahead, and the search
    // from the start gives the first entry. An unknown scene gives the end of kWay.
    const auto isHere = [](const Stage& stage) { return stage.Scene == Scene(); };
    const Stage* ahead = std::find_if(now, std::end(kWay), isHere);
    return ahead != std::end(kWay) ? ahead : std::find_if(std::begin(kWay), std::end(kWay), isHere);
}

// --- The report ---

class Report {
public:
    Report() {
        // The column widths must be the same as in End.
        fmt::print("{:<42}{:>7}{:>9}{:>7}  {:<24}{:<22}{:>6}  {}\n", "stage", "minutes", "reading", "deaths",
                   "by", "weapon", "dishes", "new");
    }
    // Notes the running totals, so that End can subtract them. The name is kept as a view, so it
    // must outlive the stage; those in kWay do.
    void Begin(std::string_view stage) {
        _stage = stage;
        _begun = host::Time().UnscaledNow;
        _read = readSeconds;
        _made = made.size();
    }
    // Prints a line for the stage that the hero has just left.
    void End() {
        int deaths = 0, most = 0;
        std::string killer;
        for (const auto& [by, count] : TakeLosses()) {
            deaths += count;
            // exchange gives the highest count so far and raises it in the same step. With counts
            // of 2, 5 and 3, the killer is set at 2 and at 5, but not at 3. In a tie the first one
            // stays.
            if (count > std::exchange(most, std::max(most, count))) {
                killer = by;
            }
        }
        UserStatus& player = UserStatus::Current();
        // Free places in the stomach are null.
        const auto eaten =
            std::ranges::count_if(player.Stomach(), [](const auto* dish) { return dish != nullptr; });
        const double read = readSeconds - _read;
        fmt::print("{:<42}{:>7.1f}{:>9.1f}{:>7}  {:<24}{:<22}{:>6}  {}\n", _stage,
                   (host::Time().UnscaledNow - _begun + read) / 60, read / 60, deaths, killer,
                   player.MainWeapon() ? player.MainWeapon()->Key() : "", eaten,
                   fmt::join(made.begin() + static_cast<std::ptrdiff_t>(_made), made.end(), " "));
        // A journey takes long; each line should be visible at once, and be there even if the game
        // crashes later.
        std::fflush(stdout);
    }

private:
    std::string_view _stage;
    double _begun = 0, _read = 0;
    size_t _made = 0;
};

// --- From stage to stage ---

// Saves the game at each stage's entrance, as "stages/SCENE.sav" among the player's files, so that other
// tests can begin there with all that the hero has by then. Games of a second journey are in "stages/again".
void KeepGame() {
    // Works on a copy, so that the changes below don't reach the game that is being played.
    redev::UserData game = redev::QSManager::Instance->UserData;
    // The hero's present belongings are in UserStatus, so they are exported now instead of relying
    // on what the copy holds.
    game.UserStatusData = UserStatus::Current().Export();
    game.Version = redev::QSManager::Version;
    game.SceneName = Scene();
    // No save point and full health, so that a test begins at the entrance and unhurt.
    game.SavePointName.clear();
    game.HealthRate = 1;
    const std::string folder = UserStatus::Current().NewGamePlus ? "stages/again/" : "stages/";
    host::WriteFile(folder + Scene() + ".sav", game.Write());
}

// Waits in two parts: first for the door to change the scene, then for the new scene to have a
// hero. Loading uses StepFrame, which leaves keys and `passed` alone. If the door stays shut, the
// old hero is still there and the second loop ends at once. Neither timeout is reported, so the
// caller must compare scenes.
void WaitForAnotherScene(const std::string& from) {
    constexpr float kMaxDoorTime = 6, kMaxLoadingTime = 20;  // seconds
    for (float spent = 0; spent < kMaxDoorTime && Scene() == from; spent += host::kFrameSeconds) {
        Step();
    }
    for (float spent = 0; spent < kMaxLoadingTime && !redev::quastel::HeroManager::Instance;
         spent += host::kFrameSeconds) {
        StepFrame();
    }
}

// Leads the hero to the exit and through it, and fights all that stops him. A door may ask whether he is
// sure.
std::string GoOn(std::string_view exit) {
    constexpr Patience kPatience{.Seconds = 900};
    constexpr int kMaxTries = 4;
    const std::string scene = Scene();
    std::string failure;
    for (int tries = 0; tries < kMaxTries; ++tries) {
        failure = FightHeroTo(exit, kPatience);
        // Another try wouldn't free a hero who is locked in, and in another scene this exit no
        // longer matters.
        if (Scene() != scene || failure.starts_with("locked in")) {
            break;
        }
        Tap("Interact");
        Wait(0.4f);
        // The short waits give the box time to open and to take the new choice before it is
        // confirmed.
        if (StateAt("input_state").ToText() == "DiaBox") {
            Tap("Right");
            Wait(0.2f);
            Tap("Confirm");
        }
        WaitForAnotherScene(scene);
        if (Scene() != scene) {
            break;
        }
        // The next try needs a hero who can move, with talks and pages out of the way.
        Settle();
    }
    // Any other scene counts as success, even an earlier one where he woke up after a death;
    // Travel then looks up the stage again.
    return Scene() != scene ? "" : fmt::format("he doesn't get out by '{}': {}", exit, failure);
}

// Each round of the loop handles one stay in a scene. `stage` is where the hero is and can go back
// after a death, while `furthest` moves only forwards and decides when a line of the report begins
// and ends. Time and deaths in earlier stages that he has to repeat thus count for the furthest
// one.
std::string Travel(std::string_view until) {
    constexpr int kMaxVisits = 60;
    // Errors from before the journey don't count against it.
    const int errors = host::LogErrors();
    std::map<std::string, int> visits;
    const Stage* stage = kWay;
    const Stage* furthest = nullptr;
    Errands errands;
    Report report;
    while (true) {
        Settle();
        const std::string scene = Scene();
        stage = StageFrom(stage);
        // Comes before the checks below, so that the last stage gets its line both when he arrives
        // and when he ends up in a scene that isn't in the list.
        if (furthest && (scene == until || stage > furthest)) {
            report.End();
        }
        if (scene == until) {
            return {};
        }
        // The limit ends a journey on which he keeps dying and coming back: the 61st stay in the
        // same scene fails.
        if (stage == std::end(kWay) || ++visits[scene] > kMaxVisits) {
            return "he doesn't know the way on";
        }
        if (stage > furthest || !furthest) {
            furthest = stage;
            report.Begin(stage->Scene);
            // Happens on reaching a new entry, so coming back after a death doesn't overwrite the
            // game. A scene with two entries is saved at both under one name, and the later game
            // remains.
            KeepGame();
        }
        std::string failure = PlaySetPiece();
        // A set piece or an errand can itself lead to another scene. The remaining steps would
        // then use the wrong exit, so they are left out and the loop looks again.
        if (failure.empty() && Scene() == scene) {
            failure = errands.Run(stage->Exit);
        }
        if (failure.empty() && Scene() == scene) {
            failure = GoOn(stage->Exit);
        }
        // A logged error ends the journey even if the hero got on well, and replaces any other
        // reason.
        if (host::LogErrors() > errors) {
            failure = "an error was logged: " + host::LastLogError();
        }
        if (!failure.empty()) {
            report.End();
            return failure;
        }
    }
}

}  // namespace

// Lists each scene once, in the order of its first entry. Both rooms of the first boss are
// included, though a single journey passes through one of them.
std::vector<std::string> WholeWay() {
    std::vector<std::string> scenes;
    for (const Stage& stage : kWay) {
        if (std::ranges::find(scenes, stage.Scene) == scenes.end()) {
            scenes.emplace_back(stage.Scene);
        }
    }
    return scenes;
}

std::string BossFight(std::string_view scene, bool again, bool mortal) {
    const auto room = std::ranges::find(kBossRooms, scene, &BossRoom::Scene);
    if (room == std::end(kBossRooms)) {
        return fmt::format("there is no boss in '{}'", scene);
    }
    // The kind of journey, the boss records and the moves are set before loading, so that the room
    // starts with them.
    UserStatus::Current().NewGamePlus = again;
    pellorin::DeleteBossRecords();
    LearnAllMoves();
    Do(fmt::format("load {}", scene));
    // Counted after loading, so errors from the loading itself don't fail the fight.
    const int errors = host::LogErrors();
    const size_t lies = ToldLies().size();
    isOnJourney = true;
    isSpared = !mortal;
    Settle();
    Do(fmt::format("take {}", room->Weapon));
    // Used below without a check for the end of kWay, which holds as long as every boss room has
    // an entry there.
    const Stage* stage = StageFrom(kWay);
    std::string failure = PlaySetPiece();
    if (failure.empty() && Scene() == stage->Scene) {
        failure = GoOn(stage->Exit);
    }
    // These are global and would otherwise change how later tests play.
    isOnJourney = isSpared = false;
    // New lies turn a won fight into a failure; the first new one is quoted. A logged error takes
    // precedence over both.
    if (failure.empty() && ToldLies().size() > lies) {
        failure = fmt::format("{} lies, such as: {}", ToldLies().size() - lies, ToldLies().at(lies));
    }
    return host::LogErrors() > errors ? "an error was logged: " + host::LastLogError() : failure;
}

std::string Journey(std::string_view until) {
    isOnJourney = true;
    std::string failure = Travel(until);
    // Reached after failures too, since Travel returns them as text. The scene put before the
    // message is the one where the hero ended up, not necessarily the furthest.
    isOnJourney = false;
    return failure.empty() ? "" : fmt::format("{}: {}", Scene(), failure);
}

}  // namespace player
