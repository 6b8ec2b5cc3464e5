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

// Remembers the boss's last words until the player has heard them; null: there are none. Meanwhile their
// experience counts as experience that the hero will still get.
const Dialogues2* SetToCome(const Dialogues2* words) {
    const auto worth = [](const Dialogues2* talk) { return talk ? talk->Exp : 0; };
    redev::UserData::ExpUnderWay += worth(words) - worth(toCome);
    return std::exchange(toCome, words);
}

// Achievements for a boss's defeat if his last words are cut short. A player who hears them out gets the
// achievement from the fight itself.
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

bool LastWords::AreToCome(const Dialogues2& words) {
    return toCome == &words;
}

bool LastWords::AreToCome() {
    return toCome;
}

bool LastWords::Hear(Dialogues2& words) {
    const bool wereToCome = AreToCome(words);
    if (wereToCome) {
        SetToCome(nullptr);
    }
    return UserStatus::Current().SetHeard(words, true) || wereToCome;
}

void LastWords::CutShort() {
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
