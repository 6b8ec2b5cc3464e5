#include "tour.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <string>
#include <vector>

#include "combat/defensive.h"
#include "errands.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/storage/files.h"
#include "journey.h"
#include "monsters/monster.h"
#include "progress/boss_records.h"
#include "progress/save_slots.h"
#include "scene/camera_tunnels.h"
#include "script.h"
#include "speakers.h"
#include "state.h"
#include "tables/scenes/scene_table.h"
#include "twins.h"
#include "walk.h"

namespace player {
namespace {

using host::Vec2;
using redev::quastel::HeroManager;

// People who had left, or died, when the hero first came to `Stage`: with a saved game from there, he must
// not meet them in earlier stages.
struct Moment {
    std::string_view Stage;
    std::vector<std::string_view> Gone;  // by their images' names
};
const Moment kLater[] = {
    {"_Chpt02_mountain_C04", {}},
    {"_Chpt02_15_SnowLand_Base", {"boss/vine_golem", "npc/cone", "npc/grill", "npc/simmer"}},
    {"_Chpt03_00_DeepRuin_1", {"boss/vine_golem", "npc/cone"}},
    {"_Chpt03_10_TheMemory", {"npc/zhang"}},
};
// Exceptions: a farewell is said in each visit, and the boss of a second journey is only there for the fight.
constexpr std::string_view kStays[] = {"_Chpt03_2_BossRoom_SoulWallCrack", "VineGolemBossRoom_Hard"};

std::vector<std::string> faults;

void Tell(const std::string& fault) {
    if (std::ranges::find(faults, fault) == faults.end()) {
        fmt::print("{}\n", fault);
        faults.push_back(fault);
    }
}

// The number of all faults, including those that are found by watching each frame.
size_t Faults() {
    return faults.size() + UnseenSpeakers().size() + SeenTwins().size();
}

std::string FileOf(std::string_view stage) {
    return fmt::format("stages/{}.sav", stage);
}

// The saved games with which the hero visits a stage again. A boss's other room, for a second journey, has
// none of its own.
std::vector<Moment> MomentsAfter(const std::vector<std::string>& way, size_t stage) {
    std::vector<Moment> moments;
    for (size_t i = stage + 1; i < way.size(); ++i) {
        const auto* later = std::ranges::find(kLater, way[i], &Moment::Stage);
        const bool isLater = later != std::end(kLater);
        if ((moments.empty() || isLater) && host::FileExists(FileOf(way[i]))) {
            moments.push_back(isLater ? *later : Moment{way[i], {}});
        }
    }
    return moments;
}

// The places of things and people, and those where something begins.
std::vector<Vec2> PlacesIn(const std::string& scene) {
    std::vector<Vec2> places;
    for (const Errand& errand : ErrandsIn(scene)) {
        places.push_back(errand.Place);
    }
    for (const pellorin::NeededObject& need : pellorin::NeedsOfStage(scene).Objects) {
        const host::Object* trigger = need.Use == pellorin::Use::Trigger ? host::Find(need.Path) : nullptr;
        if (trigger) {
            places.push_back(trigger->Position().XY());
        }
    }
    std::ranges::sort(places, {}, &Vec2::x);
    return places;
}

void LookForTwins(const std::string& scene) {
    for (const std::string& person : TwinsInStage()) {
        Tell(fmt::format("{} is twice in {}", person, scene));
    }
}

void LookForWhoLeft(const std::string& scene, const Moment& moment) {
    if (std::ranges::find(kStays, scene) != std::end(kStays)) {
        return;
    }
    const host::Camera* camera = host::Camera::Main();
    std::vector<host::Sprite*> sprites;
    host::CollectAll(sprites);
    for (const host::Sprite* sprite : sprites) {
        const bool isGone =
            sprite->Image && std::ranges::find(moment.Gone, sprite->Image->Name()) != moment.Gone.end();
        if (isGone && camera && sprite->IsVisible() &&
            camera->VisibleArea().Contains(sprite->Bounds().Center())) {
            Tell(fmt::format("one sees {} in {}, who has left before {}", sprite->Image->Name(), scene,
                             moment.Stage));
        }
    }
}

// Presses the key that a prompt shows: what the prompt names has to happen at once. The hero comes back if it
// was an exit.
void TakeAtItsWord(const std::string& scene, Vec2 place) {
    constexpr float kMaxAnswerTime = 0.3f, kLeavingTime = 3;  // seconds
    const std::string verb(VerbHere());
    if (verb.empty() || verb == "砍柴" || !CanMove()) {  // a tree takes more than one blow
        return;
    }
    Tap("Interact");
    bool isAnswered = false;
    for (float waits = 0; waits < kMaxAnswerTime && !isAnswered; waits += host::kFrameSeconds) {
        Step();
        isAnswered = !CanMove() || VerbHere() != verb;
    }
    if (!isAnswered) {
        Tell(fmt::format("the key does nothing for \"{}\" in {} at {:.0f} {:.0f}", verb, scene, place.x,
                         place.y));
    }
    if (verb == "前往" && isAnswered) {
        Wait(kLeavingTime);
        Do("load " + scene);
    }
    Settle();
}

void LookRound(const std::string& scene, const Moment& moment) {
    constexpr float kLookingTime = 0.5f;  // seconds
    for (Vec2 place : PlacesIn(scene)) {
        if (host::ActiveScene().Name() != scene || !HeroManager::Instance) {
            return;
        }
        HeroManager::Instance->Teleport(place);
        Wait(kLookingTime);
        LookForWhoLeft(scene, moment);
        LookForTwins(scene);
        TakeAtItsWord(scene, place);
        if (!Settle() && host::ActiveScene().Name() == scene) {
            Tell(fmt::format("he is held in {} at {:.0f} {:.0f}", scene, place.x, place.y));
            return;
        }
        if (pellorin::DetainCamera::IsHeroLockedIn() || pellorin::Monster::FightingBoss()) {
            return;  // the hero would have to fight now
        }
    }
}

// Lets the hero die. He wakes at his last save point, mostly in the same stage.
void DieAndComeBack(const std::string& scene) {
    constexpr float kLyingTime = 1, kWakingTime = 2;  // seconds
    if (!IsAlive() || host::ActiveScene().Name() != scene) {
        return;
    }
    isAtRisk = true;
    HeroManager::Instance->Defender()->CurrentHealth.value = 0;
    Wait(kLyingTime);
    LiveThrough([] {});
    isAtRisk = false;
    Wait(kWakingTime);
    if (!Settle()) {
        Tell("he is held after a death in " + scene);
    }
}

}  // namespace

bool Remember(const std::string& file) {
    redev::UserData game;
    const auto text = host::ReadFile(file);
    if (!text || !redev::UserData::Read(*text, game)) {
        return false;
    }
    redev::SaveSlotsUi::Load(game);
    return true;
}

std::string Tour(std::string_view onlyStage) {
    const std::vector<std::string> way = WholeWay();
    const size_t before = Faults();
    isWatched = true;
    for (size_t i = 0; i < way.size(); ++i) {
        if (!onlyStage.empty() && way[i] != onlyStage) {
            continue;
        }
        bool isFirst = true;
        for (const Moment& moment : MomentsAfter(way, i)) {
            const int errors = host::LogErrors();
            const std::string file = FileOf(moment.Stage);
            if (!Remember(file)) {
                return "the journey has kept no " + file;
            }
            if (moment.Stage == std::rbegin(kLater)->Stage) {
                pellorin::DeleteBossRecords();  // for a rematch
            }
            fmt::print("-- {} with {}\n", way[i], file);
            Do("load " + way[i]);
            if (!Settle()) {
                Tell(fmt::format("he is held as he comes to {} with {}", way[i], file));
                continue;
            }
            LookRound(way[i], moment);
            if (isFirst) {
                DieAndComeBack(way[i]);
            }
            if (host::LogErrors() > errors) {
                Tell(fmt::format("an error in {}: {}", way[i], host::LastLogError()));
            }
            isFirst = false;
        }
    }
    isWatched = false;
    return Faults() == before ? "" : fmt::format("{} faults", Faults() - before);
}

}  // namespace player
