#include "dialogue/last_words.h"

#include <string_view>
#include <utility>

#include "dialogue/dialogues2.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"

namespace pellorin {
namespace {

const Dialogues2* toCome = nullptr;

// Sets `toCome`: a boss's last words that the player hasn't read to the end yet, or null. Until the player
// has read them, the experience points for them are part of `ExpInOrbs`, so that they are saved. Returns the
// previous value of `toCome`.
const Dialogues2* SetToCome(const Dialogues2* words) {
    const auto worth = [](const Dialogues2* talk) { return talk ? talk->Exp : 0; };
    redev::UserData::ExpInOrbs += worth(words) - worth(toCome);
    return std::exchange(toCome, words);
}

// Achievements for defeated bosses. `EndEarly` gives them if the stage ends during the boss's last words,
// because some fights only give them after these words.
constexpr struct {
    std::string_view Words;
    Achievement Earned;
} kHonours[] = {
    {"VineBossDefeated", Achievement::ACHIEVEMENT_VineGolum},
    {"WancaiDefeated", Achievement::ACHIEVEMENT_WangCai},
    {"CancerBossDefeated", Achievement::ACHIEVEMENT_MeatTurret},
    {"PlantBossDefeated", Achievement::ACHIEVEMENT_PlantBoss},
    {"DefeatDroneBoss", Achievement::ACHIEVEMENT_Nickle},
};

}  // namespace

void LastWords::Begin(const Dialogues2& words) {
    UserStatus& status = UserStatus::Current();
    if (status.SetHeard(*Dialogues2::FindByKey(words.Key), true)) {
        SetToCome(&words);
        status.SaveToFile();
    }
}

bool LastWords::AreUnheard(const Dialogues2& words) {
    return toCome == &words;
}

bool LastWords::AreUnheard() {
    return toCome;
}

bool LastWords::MarkHeard(Dialogues2& words) {
    const bool wereToCome = AreUnheard(words);
    if (wereToCome) {
        SetToCome(nullptr);
    }
    return UserStatus::Current().SetHeard(words, true) || wereToCome;
}

void LastWords::EndEarly() {
    const Dialogues2* words = SetToCome(nullptr);
    if (!words) {
        return;
    }
    QSManager::Instance->UserData.Exp += words->Exp;
    for (const auto& [key, earned] : kHonours) {
        if (key == words->Key) {
            AchievementManager::GainAchievement(earned);
        }
    }
}

}  // namespace pellorin
