#include "tour.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <string>
#include <vector>

#include "combat/defensive.h"
#include "content/people/whereabouts.h"
#include "errands.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/base/log.h"
#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/storage/files.h"
#include "journey.h"
#include "monsters/monster.h"
#include "progress/boss_records.h"
#include "progress/save_slots.h"
#include "scene/camera_tunnels.h"
#include "script.h"
#include "state.h"
#include "tables/scenes/scene_table.h"
#include "twins.h"
#include "walk.h"

namespace player {
namespace {

using host::Vec2;
using redev::quastel::HeroManager;

// Each time somebody else has left, or died.
constexpr std::string_view kLater[] = {"_Chpt02_mountain_C04", "_Chpt02_15_SnowLand_Base",
                                       "_Chpt03_00_DeepRuin_1", "_Chpt03_10_TheMemory"};

std::vector<std::string> faults;

void Tell(const std::string& fault) {
    if (std::ranges::find(faults, fault) == faults.end()) {
        fmt::print("{}\n", fault);
        faults.push_back(fault);
    }
}

// What he knows when he comes again. A boss's other room, for a second journey, has no game of its own.
std::vector<std::string> MomentsAfter(const std::vector<std::string>& way, size_t stage) {
    std::vector<std::string> moments;
    for (size_t i = stage + 1; i < way.size(); ++i) {
        const bool isLater = std::ranges::find(kLater, way[i]) != std::end(kLater);
        const std::string file = fmt::format("stages/{}.sav", way[i]);
        if ((moments.empty() || isLater) && host::FileExists(file)) {
            moments.push_back(file);
        }
    }
    return moments;
}

// Where something lies, somebody stands, or something begins.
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

void LookForWhoLeft() {
    const host::Camera* camera = host::Camera::Main();
    std::vector<host::Sprite*> sprites;
    host::CollectAll(sprites);
    for (const host::Sprite* sprite : sprites) {
        if (camera && sprite->Image && sprite->IsVisible() &&
            camera->VisibleArea().Contains(sprite->Bounds().Center()) &&
            content::IsAwayByStory(sprite->Image->Name())) {
            Tell(fmt::format("one sees {} in {}, who has left", sprite->Image->Name(),
                             host::ActiveScene().Name()));
        }
    }
}

void LookRound(const std::string& scene) {
    constexpr float kLooks = 0.5f;  // seconds
    for (Vec2 place : PlacesIn(scene)) {
        if (host::ActiveScene().Name() != scene || !HeroManager::Instance) {
            return;
        }
        HeroManager::Instance->Teleport(place);
        Wait(kLooks);
        LookForWhoLeft();
        LookForTwins(scene);
        UseWhatIsThere();
        if (!Settle() && host::ActiveScene().Name() == scene) {
            Tell(fmt::format("he is held in {} at {:.0f} {:.0f}", scene, place.x, place.y));
            return;
        }
        if (pellorin::DetainCamera::Holds() || pellorin::Monster::FightingBoss()) {
            return;  // as he would have to fight now
        }
    }
}

// He wakes where he has rested last, mostly in the same stage.
void DieAndComeBack(const std::string& scene) {
    constexpr float kLies = 1, kWakes = 2;  // seconds
    if (!IsAlive() || host::ActiveScene().Name() != scene) {
        return;
    }
    isAtRisk = true;
    HeroManager::Instance->Defender()->CurrentHealth.value = 0;
    Wait(kLies);
    LiveThrough([] {});
    isAtRisk = false;
    Wait(kWakes);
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
    isWatched = true;
    for (size_t i = 0; i < way.size(); ++i) {
        if (!onlyStage.empty() && way[i] != onlyStage) {
            continue;
        }
        bool isFirst = true;
        for (const std::string& moment : MomentsAfter(way, i)) {
            const int errors = host::LogErrors();
            if (!Remember(moment)) {
                return "the journey has kept no " + moment;
            }
            if (moment.find(kLater[std::size(kLater) - 1]) != moment.npos) {
                pellorin::DeleteBossRecords();  // for a rematch
            }
            fmt::print("-- {} with {}\n", way[i], moment);
            Do("load " + way[i]);
            if (!Settle()) {
                Tell(fmt::format("he is held as he comes to {} with {}", way[i], moment));
                continue;
            }
            LookRound(way[i]);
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
    return faults.empty() ? "" : fmt::format("{} faults", faults.size());
}

}  // namespace player
