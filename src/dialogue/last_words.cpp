#include "dialogue/last_words.h"

#include <fmt/format.h>

#include <string_view>
#include <utility>

#include "dialogue/dialogues2.h"
#include "framework/game_side.h"
#include "progress/achievements.h"
#include "progress/game_manager.h"
#include "progress/user_status.h"

namespace pellorin {
namespace {

const Dialogues2* toCome = nullptr;
bool stayHeard = false;

// None, once they are over. Their experience is on its way to him as long.
const Dialogues2* SetToCome(const Dialogues2* words) {
    const auto worth = [](const Dialogues2* talk) { return talk ? talk->Exp : 0; };
    redev::UserData::ExpUnderWay += worth(words) - worth(toCome);
    return std::exchange(toCome, words);
}

// What it earns to hear them out. Who does gets it there, from the fight itself.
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

std::string LastWords::MarkOf(std::string_view words) {
    return fmt::format("[Unsaid] {}", words);
}

bool LastWords::AreOwed(const Dialogues2& words) {
    const redev::ISavedGame* game = redev::ISavedGame::Instance;
    return game && game->HasTriggered(MarkOf(words.Key));
}

void LastWords::BeginAsHeard(const Dialogues2& words) {
    Begin(words);
    stayHeard = true;
}

void LastWords::Begin(const Dialogues2& words) {
    stayHeard = false;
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
    std::erase(redev::UserData::Current().Triggerd, MarkOf(words.Key));
    return UserStatus::Current().SetHeard(words, true) || wereToCome;
}

void LastWords::CutShort() {
    const Dialogues2* words = SetToCome(nullptr);
    if (!words) {
        return;
    }
    redev::UserData& record = redev::UserData::Current();
    record.SetTrigger(MarkOf(words->Key));
    if (stayHeard) {
        record.Exp += words->Exp;
    } else {
        UserStatus::Current().SetHeard(*Dialogues2::FindByKey(words->Key), false);
    }
    for (const auto& [key, earned] : kHonours) {
        if (key == words->Key) {
            AchievementManager::GainAchievement(earned);
        }
    }
}

}  // namespace pellorin
