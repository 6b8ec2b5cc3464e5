#include "ui/chapter/boss_fight.h"

#include <algorithm>

#include "bullets/boss_phases.h"
#include "bullets/spell_card.h"
#include "combat/damage_numbers.h"
#include "combat/defensive.h"
#include "combat/own_blows.h"
#include "combat/spared_health.h"
#include "framework/collections.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"
#include "monsters/targets.h"

namespace pellorin {
namespace {

using redev::quastel::IsLastBlow;

// Returns the filled fraction of the boss's bar at this health. The bar has two sections for each spell card:
// the health that the boss loses before it, and the health that he loses during it. Short sections are drawn
// wider, so that players see how they shrink.
float LeftOfBar(const Monster& boss, float health) {
    constexpr float kMinWidth = 0.06f;
    const float most = boss.Defensive->CurrentHealth.max;
    float all = 0, left = 0, upper = most;
    for (int i = 1; i <= CountOf(boss.SpellSteps3->HealthSections); ++i) {
        const float lower = boss.SpellSteps3->GetThresholdAfter(i);
        const float width = std::max((upper - lower) / most, kMinWidth);
        all += width;
        left += width * Clamp01((health - lower) / (upper - lower));
        upper = lower;
    }
    return left / all;
}

// Returns how much health the boss loses from the beginning to the end of his present spell card.
float HealthOfCard(const Monster& boss) {
    return boss.SpellSteps3->GetThresholdAfter(2 * boss.spellCardIndex - 1) - boss.GetNextHealthThreshold();
}

// Damages the lid of a spell card.
void CrackCard(float part) {
    Monster* boss = Monster::FightingBoss();
    if (!boss || !boss->SpellCard) {
        return;
    }
    float& health = boss->Defensive->CurrentHealth.value;
    const float end = boss->GetNextHealthThreshold(), damage = part * HealthOfCard(*boss);
    if (boss->CanBreakCard() && IsLastBlow(health - end)) {
        return;
    }
    health = std::max(health - damage, end + quastel::kSparedHealth);
    if (auto* numbers = quastel::DamageNumberManagers::OfMonsters(true)) {
        numbers->Summon(static_cast<int>(std::ceil(damage)), boss->Defensive->Bounds(),
                        boss->Defensive->Sequence());
    }
}

}  // namespace

std::string_view BossFight::Advice() const {
    if (AdviceWhileProtected || !Lid) {
        return AdviceWhileProtected.value_or(Opening);
    }
    if (NeedsOneBlow()) {
        constexpr float kReachHeight = 0.7f;  // how high the hero can strike without a jump, in units
        const Vec2 hero = HeroPlace();
        const bool hangs = (Body.min + BodyMargin.min).y > GroundBelow(hero).value_or(hero).y + kReachHeight;
        return hangs ? "就是現在，跳起來打！" : "就是現在，再打一下！";
    }
    return Trick.empty() ? "玻璃罩擋下大部分傷害，打破它！" : Trick;
}

BossFight FightInRounds(std::string_view key, const Rounds& round, const RedevRadioData& health, float casts,
                        bool inCard) {
    // The bosses of the first chapter shoot few bullets, so each one has to crack the lid more than a blow.
    constexpr float kShotCrack = 0.15f;
    BossFight fight{
        .Key = key, .Left = std::max(health.rate(), 0.0f), .Round = round, .ShotCrack = kShotCrack};
    for (int later = 0; later < round.All; ++later) {
        fight.BarMarks.push_back(static_cast<float>(later) + casts);
    }
    if (inCard) {
        fight.Lid = IsLastBlow(health.value) ? 0 : Clamp01(health.rate() / casts);
    }
    return fight;
}

std::function<void(float)> CrackLidOf(float& health, float whole, const host::Collider& body) {
    constexpr float kMinHealth = 1;
    return [&health, whole, body = Ref<const host::Collider>(body)](float part) {
        if (!body || health <= kMinHealth) {
            return;
        }
        const float lost = std::min(part * whole, health - kMinHealth);
        health -= lost;
        if (auto* numbers = quastel::DamageNumberManagers::OfMonsters(true)) {
            numbers->Summon(static_cast<int>(std::ceil(lost)), body->Bounds());
        }
    };
}

BossFight FightOf(const Monster& boss, const Rounds& bodies) {
    BossFight fight{.Key = boss.MonsterData.Key(),
                    .HitBox = boss.Defensive->Collider,
                    .Body = boss.Defensive->Bounds(),
                    .Round = bodies,
                    .HeroHits = quastel::CountHeroHitsOn(*boss.Defensive),
                    .AllHits = quastel::CountHitsOn(*boss.Defensive)};
    const auto later = static_cast<float>(bodies.Later);
    for (int i = 1; i < CountOf(boss.SpellSteps3->HealthSections); i += 2) {
        fight.BarMarks.push_back(later + LeftOfBar(boss, boss.SpellSteps3->GetThresholdAfter(i)));
    }
    // Adds a mark where each later round begins. If the present round has spell cards, the next round gets no
    // mark, because it begins as soon as the last spell card is broken.
    for (int end = fight.BarMarks.empty() ? bodies.Later : bodies.Later - 1; end > 0; --end) {
        fight.BarMarks.push_back(static_cast<float>(end));
    }
    const float end = boss.GetNextHealthThreshold();
    float health = boss.Defensive->CurrentHealth.value;
    // if this is false, the spell card ends in this frame, and there is no lid any more
    if (boss.SpellCard && (health > end || !boss.CanBreakCard())) {
        // The lid can't break for some time, but a strong hero would use up its health earlier. So the
        // displayed health never falls faster than this time runs out.
        const float all = HealthOfCard(boss);
        health =
            std::max(IsLastBlow(health - end) ? end : health, end + boss.SpellCard->TimeLeftRate() * all);
        fight.Lid = (health - end) / all;
        fight.Clock = boss.SpellCard->ShieldRate();
        fight.Crack = CrackCard;
    }
    fight.Left = LeftOfBar(boss, health);
    return fight;
}

}  // namespace pellorin
