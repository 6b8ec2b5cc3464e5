/*
 * Searches the shared monster list by distance, and answers two smaller questions about older
 * enemies and New Game Plus health. First relies on Find, which filters before it sorts, so the
 * sort handles only monsters that qualify.
 */
#include "combat/nearest_monsters.h"

#include <algorithm>

#include "combat/battle_manager.h"
#include "combat/defensive.h"
#include "combat/faction.h"
#include "engine/asset_manager.h"

namespace redev::quastel {

void FindNearestMonster::Find(Vec2 place, std::vector<Ref<Defensive>>& list, float radius) {
    const auto distance = [place](const Ref<Defensive>& monster) {
        return (monster->WolrdPosition() - place).Length();
    };
    list.clear();
    for (const Ref<Defensive>& monster : FactionManager::Instance().Monsters) {
        if (monster && monster->IsAlive() && !monster->IsCorpse && !monster->IsWeaknessSpot &&
            !monster->isSandBag && distance(monster) <= radius) {
            list.push_back(monster);
        }
    }
    // The projection makes the sort compare distances; monsters at equal distances come out in no
    // fixed order.
    std::ranges::sort(list, {}, distance);
}

Defensive* FindNearestMonster::First(Vec2 place, float radius) {
    std::vector<Ref<Defensive>> list;
    Find(place, list, radius);
    return list.empty() ? nullptr : list.front().Get();
}

bool IsOlderEnemy(const host::Collider& body) {
    const pellorin::AssetManager* assets = pellorin::AssetManager::Instance;
    const IDefensive* older = BattleManager::Instance().GetReciever(body);
    const RedevRadioData* health = older ? older->HealthGauge() : nullptr;
    return assets && health && health->value > health->min && older->Faction() &&
           Contains(older->Faction()->_Enemies, assets->HeroFaction);
}

float MonsterHealthCalculate(float healthMax) {
    constexpr float kHealthFactor = 2, kExtraHealth = 1000;
    const ISavedGame* game = ISavedGame::Instance;
    // A maximum of 500 becomes 500 * 2 + 1000 = 2000 in New Game Plus; without a saved game it
    // stays 500.
    return game && game->NewGamePlus() ? healthMax * kHealthFactor + kExtraHealth : healthMax;
}

}  // namespace redev::quastel
