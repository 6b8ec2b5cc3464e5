#pragma once

#include "content/monsters/attack_details.h"

// The looks and the attacks of all monsters. There is a file for each boss and for each region.
// `tables/monsters` contains the abilities and the damage of the monsters.
namespace content::kinds {

using enum Style;
using enum AttackTiming::Manner;
using enum AttackEffect::Entry;

// Height of the floor relative to the position of a monster that stands on this floor.
inline constexpr float kFloorHeight = -0.17f;
// in units; a range of this size is as large as the whole room of a boss
inline constexpr host::Vec2 kRoomSize{8.6f, 5};

std::vector<MonsterDetails> Allies();
std::vector<MonsterDetails> BossGrill();
std::vector<MonsterDetails> Cancer();
std::vector<MonsterDetails> ConeBoss();
std::vector<MonsterDetails> Desert();
std::vector<MonsterDetails> DroneBoss();
std::vector<MonsterDetails> Lab();
std::vector<MonsterDetails> Lake();
std::vector<MonsterDetails> MeatTurret();
std::vector<MonsterDetails> Others();
std::vector<MonsterDetails> PlantBoss();
std::vector<MonsterDetails> Plants();
std::vector<MonsterDetails> Ruin();
std::vector<MonsterDetails> RuinCleric();
std::vector<MonsterDetails> Shawama();
std::vector<MonsterDetails> Simmer();
std::vector<MonsterDetails> SimmerArmy();
std::vector<MonsterDetails> Snow();
std::vector<MonsterDetails> VineGolem();
std::vector<MonsterDetails> Wangcai();

}  // namespace content::kinds
