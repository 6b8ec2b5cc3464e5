#pragma once

#include "content/monsters/attack_details.h"

// How each monster looks and attacks: a file for each boss, and for each region. A monster's abilities and
// their damage are in the tables, in the region's file below `tables/monsters`.
namespace content::kinds {

using enum Style;
using enum AttackTiming::Manner;
using enum AttackEffect::Entry;

// Height of the floor, relative to the position of a monster that stands on it.
inline constexpr float kFloorHeight = -0.17f;
inline constexpr host::Vec2 kRoomSize{8.6f, 5};  // units; a range of this size covers a boss's whole room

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
