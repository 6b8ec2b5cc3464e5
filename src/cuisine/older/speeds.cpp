/*
 * Adds the nodes for the hero's speeds to the list that a pointer to member selects in
 * HeroManager, and takes them out again, so one class serves several speeds. Without a hero, Join
 * and Leave do nothing.
 */
#include "cuisine/older/speeds.h"

#include "hero/hero_manager.h"

namespace redev::quastel::dishes {

bool SpeedNode::HasJoined() {
    const HeroManager* hero = HeroManager::Instance.Get();
    return hero && Contains(hero->*_list, *this);
}

void SpeedNode::Join() {
    if (HeroManager* hero = HeroManager::Instance.Get()) {
        AddDistinclty(hero->*_list, *this);
    }
}

void SpeedNode::Leave() {
    if (HeroManager* hero = HeroManager::Instance.Get()) {
        // Erases all entries equal to this node, and nothing if it never joined.
        std::erase(hero->*_list, Ref<Pipeline2BeltFloat>(*this));
    }
}

MeleeAttackSpeedScaler::MeleeAttackSpeedScaler()
    : Telling(&HeroManager::MeleeAttackSpeedPipeline, "提高近戰武器攻擊速度 {0}% 。") {}
AxeAngry::AxeAngry()
    : Telling(&HeroManager::MeleeAttackSpeedPipeline,
              "受到傷害後，提高斧頭傷害30%、提高近戰武器攻擊速度 {0}% ，持續4秒。") {}
CastSpeedScaler::CastSpeedScaler() : Telling(&HeroManager::CastSpeedPipeline, "增加{0}%施法速度") {}

}  // namespace redev::quastel::dishes
