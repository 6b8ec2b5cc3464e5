/*
 * Converts a boss's health into a position on one bar that the rounds share, and finds its tears;
 * those at thresholds also come from LeftOfBar, so the fill reaches them exactly at that health.
 */
#include "ui/chapter/boss_bar.h"

#include <algorithm>

#include "bullets/boss_phases.h"
#include "combat/defensive.h"
#include "framework/collections.h"
#include "monsters/monster.h"

namespace pellorin {

// Each stretch before a card and in it is at least so wide that one sees it sink.
float LeftOfBar(const Monster& boss, float health, const Rounds& rounds) {
    constexpr float kNarrowest = 0.06f;  // of one body's health
    const float most = boss.Defensive->CurrentHealth.max;
    float all = 0, left = 0, upper = most;
    for (int i = 1; i <= CountOf(boss.SpellSteps3->HealthSections); ++i) {
        const float lower = boss.SpellSteps3->GetThresholdAfter(i);
        // With a maximum of 100 and thresholds of 50, 48 and 0, the widths are 0.5, 0.06 instead
        // of 0.02, and 0.48. Dividing by their sum, 1.04, keeps the result within the round.
        const float width = std::max((upper - lower) / most, kNarrowest);
        all += width;
        left += width * Clamp01((health - lower) / (upper - lower));
        upper = lower;
    }
    return Lerp(rounds.From(), rounds.To(), left / all);
}

std::vector<float> TearsOfBar(const Monster& boss, const Rounds& rounds) {
    std::vector<float> tears;
    for (int i = 1; i < CountOf(boss.SpellSteps3->HealthSections); i += 2) {
        tears.push_back(LeftOfBar(boss, boss.SpellSteps3->GetThresholdAfter(i), rounds));
    }
    // The end of the present round, `Part(Later)`, is only torn if no threshold in the round is.
    const int ends = tears.empty() ? rounds.Later : rounds.Later - 1;
    for (int i = 1; i <= ends; ++i) {
        tears.push_back(rounds.Part(i));
    }
    return tears;
}

std::vector<float> TearsOfBar(int rounds, float casts) {
    std::vector<float> tears;
    for (int later = 0; later < rounds; ++later) {
        const Rounds round{rounds, later};
        // Two rounds with `casts` 0.5 give 0.25 and 0.75.
        tears.push_back(Lerp(round.From(), round.To(), casts));
    }
    return tears;
}

}  // namespace pellorin
