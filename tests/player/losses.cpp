#include "losses.h"

#include <fmt/format.h>

#include <fstream>
#include <memory>
#include <utility>

#include "ambushes.h"
#include "combat/attack_formula.h"
#include "dangers.h"
#include "fighter.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/animation/clip.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "host/storage/files.h"
#include "monsters/monster.h"
#include "state.h"

namespace player {
namespace {

using redev::quastel::HeroManager;

constexpr int kDeathsUntilMercy = 15;

std::map<std::string, int> losses;
std::string hurtLast;

// The name of the hero's attacker. Bullets and animals' teeth have no named owner: then it is the nearest
// foe.
std::string NameOf(const redev::quastel::Offensive* attack) {
    if (attack && attack->Monster) {
        return attack->Monster->MonsterData.Key();
    }
    if (const Prey foe = NearestPrey()) {
        return foe.Name;
    }
    return attack ? attack->Owner().Name() : "something";
}

// The clip that the attacker plays. Older attackers lend their hits a common object, whose name says nothing;
// for the first chapter's bosses the state has their clip.
std::string AttackOf(const redev::quastel::Offensive* attack) {
    if (attack && attack->Monster) {
        const host::Clip* clip = ClipOf(*attack->Monster);
        return clip ? clip->Name() : "";
    }
    const host::Json elder = StateAt("elder");
    return elder.Type() == host::Json::Kind::Object ? StateAt("elder.clip").ToText()
           : attack                                 ? attack->Owner().Name()
                                                    : "";
}

// Writes a line for each hit on the hero on a journey: "hits.tsv" among the player's files.
void Note(std::string_view by, std::string_view with, float damage) {
    if (!isOnJourney) {
        return;
    }
    static std::ofstream file;
    if (!file.is_open()) {
        file.open(host::DataFolder() + "/hits.tsv");
        file << "stage\tseconds\tby\twith\tdamage\thealth left\tx\ty\n";
    }
    const host::Vec2 place = HeroManager::Instance->WorldPosition();
    file << fmt::format("{}\t{:.1f}\t{}\t{}\t{:.0f}\t{:.0f}\t{:.1f}\t{:.1f}\n", host::ActiveScene().Name(),
                        host::Time().UnscaledNow, by, with, damage, HeroManager::Instance->Health().value,
                        place.x, place.y)
         << std::flush;
}

struct Feels : redev::quastel::DefensiveModule {
    void HitCallback(const redev::quastel::AttackFormulaBelt& belt) override {
        const float damage = belt.Result.Sum();
        if (damage > 0) {
            const redev::quastel::Offensive* attack = belt.offensive.Get();
            hurtLast = NameOf(attack);
            if (attack && isOnJourney) {
                JudgeHit(*attack);
            }
            Note(hurtLast, AttackOf(attack), damage);
        }
    }
};

}  // namespace

int Losses() {
    int sum = 0;
    for (const auto& [by, count] : losses) {
        sum += count;
    }
    return sum;
}

void WatchHero() {
    WatchForAmbushes();
    static const auto feels = std::make_shared<Feels>();
    static bool lived = false;
    if (!HeroManager::Instance || !HeroManager::Instance->Defender()) {
        return;
    }
    HeroManager::Instance->Defender()->AddModuleDistinctly(feels);
    HeroManager::Instance->Defender()->isSandBag = isSpared || Losses() >= kDeathsUntilMercy;
    if (std::exchange(lived, IsAlive()) && !IsAlive()) {
        Note(hurtLast, "died", 0);
        CountLoss(hurtLast);
    }
}

void CountLoss(std::string_view by) {
    ++losses[std::string(by)];
}

std::map<std::string, int> TakeLosses() {
    return std::exchange(losses, {});
}

}  // namespace player
