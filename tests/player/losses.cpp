#include "losses.h"

#include <memory>
#include <utility>

#include "combat/attack_formula.h"
#include "fighter.h"
#include "hands.h"
#include "hero/hero_manager.h"
#include "host/scene/scene.h"
#include "monsters/monster.h"

namespace player {
namespace {

using redev::quastel::HeroManager;

constexpr int kMercy = 15;  // deaths

std::map<std::string, int> losses;
std::string hurtLast;

// Bullets and animals' teeth belong to nobody whom one could name, so it was whoever is nearest.
std::string NameOf(const redev::quastel::Offensive* attack) {
    if (attack && attack->Monster) {
        return attack->Monster->MonsterData.Key();
    }
    if (const Prey foe = NearestPrey()) {
        return foe.Name;
    }
    return attack ? attack->Owner().Name() : "something";
}

int Losses() {
    int sum = 0;
    for (const auto& [by, count] : losses) {
        sum += count;
    }
    return sum;
}

struct Feels : redev::quastel::DefensiveModule {
    void HitCallback(const redev::quastel::AttackFormulaBelt& belt) override {
        if (belt.Result.Sum() > 0) {
            hurtLast = NameOf(belt.offensive.Get());
        }
    }
};

}  // namespace

void WatchHero() {
    static const auto feels = std::make_shared<Feels>();
    static bool lived = false;
    if (!HeroManager::Instance || !HeroManager::Instance->Defender()) {
        return;
    }
    HeroManager::Instance->Defender()->AddModuleDistinctly(feels);
    HeroManager::Instance->Defender()->isSandBag = Losses() >= kMercy;
    if (std::exchange(lived, IsAlive()) && !IsAlive()) {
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
