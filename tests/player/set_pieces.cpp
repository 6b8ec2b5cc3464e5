/*
 * Looks up the active scene's name in a table and runs the routine that plays that scene's fight
 * or errand. The routines share one loop, Try, which repeats an attempt until a test of the game's
 * state holds or the scene changes. They differ in that test and in how an attempt gets the event
 * going. An empty result means that nothing is left to do here, which is also the answer for
 * scenes outside the table, and a text says why the hero gave up.
 */
#include "set_pieces.h"

#include <algorithm>
#include <functional>
#include <vector>

#include "fighter.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "last_fight.h"
#include "losses.h"
#include "monsters/monster.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"
#include "scene/battle_runtime.h"
#include "script.h"
#include "siege.h"
#include "stages/escort.h"
#include "state.h"
#include "walk.h"

namespace player {
namespace {

using redev::quastel::HeroManager;

constexpr int kMaxTries = 40;

std::string Scene() {
    return host::ActiveScene().Name();
}

bool HasHeard(std::string_view dialogue) {
    auto* known = pellorin::Dialogues2::FindByKey(dialogue);
    return known && pellorin::UserStatus::Current().Talked.Contains(known);
}

// Tries again and again, until the hero has won or is led to another stage.
std::string Try(const std::function<bool()>& isWon, const std::function<void()>& attempt) {
    // A copy from before the first attempt, since an attempt may lead to another scene. A
    // different name later ends the loop like a win.
    const std::string scene = Scene();
    for (int tries = 0; tries < kMaxTries; ++tries) {
        Settle();
        // Tested before each attempt, so an event that was won earlier returns at once and isn't
        // started again.
        if (Scene() != scene || isWon()) {
            return {};
        }
        LiveThrough(attempt);
    }
    return "he doesn't get over it";
}

// --- Bosses ---

bool IsBossThere() {
    return pellorin::Monster::FightingBoss() || NearestPrey().IsBoss;
}

// A boss may be out of sight while he plays a spell card or talks.
void FightBoss(const std::function<bool()>& isWon) {
    constexpr float kMaxQuietTime = 16;  // seconds
    const std::string scene = Scene();
    // Only an unbroken absence counts, because each sight of the boss sets `quiet` back to 0. The
    // loop also ends on a death, and Try then decides whether to attempt it again.
    for (float quiet = 0; quiet < kMaxQuietTime && IsAlive() && Scene() == scene && !isWon();) {
        if (IsBossThere()) {
            quiet = 0;
            FightWhoeverIsNear();
        } else {
            quiet += host::kFrameSeconds;
            Step();
        }
    }
}

// `isWon` reads the game's progress and not the boss's absence, because FightBoss also returns
// after a quiet spell or a death.
std::string Beat(std::string_view caller, const std::function<bool()>& isWon) {
    return Try(isWon, [&] {
        if (!IsBossThere()) {
            FightHeroTo(caller, {.Seconds = 60, .Lives = 1});
        }
        // Asked again, because the walk alone may have brought the boss. "ExitTail" is only walked
        // to, while "VineTrigger" is tapped if nobody has appeared by then.
        if (!IsBossThere() && !caller.starts_with("Exit")) {
            Tap("Interact");
            Wait(0.5f);
        }
        Settle();
        FightBoss(isWon);
    });
}

std::string BeatGolem() {
    return Beat("VineTrigger", [] { return redev::QSManager::Instance->UserData.VineBossDefeated; });
}
std::string BeatGolemAgain() {
    return Beat("Vine", [] { return HasHeard("VineGolemExDefeated"); });
}
std::string BeatHound() {
    return Beat("ExitTail", [] { return HasHeard("WancaiDefeated"); });
}
std::string BeatKing() {
    return Beat("GrillTrigger",
                [] { return redev::QSManager::Instance->UserData.AreRiShanBossGrillDefeated; });
}
// Nickle's second fight begins in the cellar. After a death the hero begins with the first again.
std::string BeatNickle() {
    const auto isWon = [] { return HasHeard("DefeatDroneBoss"); };
    // Both variables outlive a single attempt: they tell the next one which of the two fights to
    // look for.
    bool isBelow = false;
    int deaths = Losses();
    return Try(isWon, [&] {
        // `deaths` still holds the count from the start of the previous attempt, so a death during
        // that attempt sends the hero back to the first fight.
        isBelow = isBelow && Losses() == deaths;
        deaths = Losses();
        if (!IsBossThere()) {
            // The exchange yields the old value and flips it. The first attempt goes to "ExitTail"
            // and sets `isBelow`; the second, if nobody died, goes to the barrier and clears it
            // again.
            FightHeroTo(std::exchange(isBelow, !isBelow) ? "[DisableBossBarrier] (2)" : "ExitTail",
                        {.Seconds = 120, .Lives = 1});
        }
        FightBoss(isWon);
    });
}

// --- Others ---

std::string RideUpTheMountain() {
    using Escort = pellorin::Stage_Chpt02_mountain_C04::_Chpt02_mountain_C04;
    const std::string scene = Scene();
    const auto isOver = [&] { return HasHeard("EscortingGrillEnd") || Scene() != scene; };
    return Try(isOver, [&] {
        constexpr float kFightTime = 10;  // seconds
        // Skipped if the escort is still under way, so that a new attempt carries on with it.
        if (!Escort::Escorting()) {
            FightHeroTo("Ride _1C04Farm_GrillAndVineStart");
            FightHeroTo("_1C04Farm_GrillAndVineStart");
            Tap("Interact");
            Wait(0.5f);
            Settle();
        }
        while (!isOver() && IsAlive() && Escort::Escorting()) {
            // Fights in slices of 10 seconds, because the condition passed here doesn't notice
            // when the escort stops. The outer loop looks at that between slices.
            FightUntil(kFightTime, [&] { return isOver() || !IsAlive(); });
        }
    });
}

// The hero wakes the boss whom nobody can kill, once more after each death, and runs back to the lift.
std::string RunFromPutrid() {
    constexpr float kLeapTime = 0.37f, kMaxRunTime = 60;  // seconds
    const std::string scene = Scene();
    const auto isAway = [&] { return Scene() != scene; };
    return Try(isAway, [&] {
        // Holds a direction key while `step` repeats. The end conditions are only tested between
        // steps, and the key is released whichever of them ends the run.
        const auto runs = [&](std::string_view way, float seconds, const std::function<void()>& step) {
            Press(way, true);
            for (const double end = host::Time().Now + seconds;
                 host::Time().Now < end && CanMove() && !isAway();) {
                step();
            }
            Press(way, false);
        };
        // If the chase is already on, the hero skips the way to the boss and runs at once.
        if (!pellorin::BattleManager2Component::PutruidChasing) {
            FightHeroTo("Savepoint_RecycleBin (4)");
            runs("Right", 5, Step);
            Settle(300);
        }
        runs("Left", kMaxRunTime, [] {
            Tap("Jump");
            Wait(kLeapTime);
        });
    });
}

std::string DefendThePots() {
    const auto isWon = [] { return StateAt("pots.won").ToBool(); };
    return Try(isWon, [&] {
        constexpr float kMaxDefenceTime = 1800;
        const int deaths = Losses();
        // DefendPots returns an empty string for a win. A failure is counted here only if the
        // number of losses hasn't changed, or a death would count twice.
        if (!DefendPots(kMaxDefenceTime, isWon).empty() &&
            Losses() == deaths) {  // the hero may live again already
            CountLoss("a lost pot");
        }
        for (float spent = 0; spent < 30 && !CanMove(); spent += host::kFrameSeconds) {
            StepFrame();
        }
    });
}

std::string BeatPutrid() {
    const std::string scene = Scene();
    // The result of LastFight isn't used: only a change of scene ends the tries.
    return Try([&] { return Scene() != scene; }, [] { LastFight(400, isSpared); });
}

struct SetPiece {
    std::string_view Scene;
    std::string (*Play)();
};
// Names are compared whole, so "VineGolemBossRoom" doesn't also catch the room whose name ends in
// "_Hard".
constexpr SetPiece kSetPieces[] = {
    {"VineGolemBossRoom", BeatGolem},
    {"VineGolemBossRoom_Hard", BeatGolemAgain},
    {"WangCaiBossRoom", BeatHound},
    {"_14_AreRiShan_GrillBossRoom_pelkoRemaster", BeatKing},
    {"_Chpt02_mountain_C04", RideUpTheMountain},
    {"_Chpt02_11_DroneLab_BossRoom_pelko", BeatNickle},
    {"_Chpt03_00_DeepRuin_PutridBoss", RunFromPutrid},
    {"_Chpt03_towerDefence", DefendThePots},
    {"_Chpt03_FinalBoss", BeatPutrid},
};

}  // namespace

std::string PlaySetPiece() {
    const auto* piece = std::ranges::find(kSetPieces, Scene(), &SetPiece::Scene);
    return piece == std::end(kSetPieces) ? "" : piece->Play();
}

}  // namespace player
