#include "host/sound/recipe.h"

#include <algorithm>
#include <cctype>

namespace host {
namespace {

constexpr std::string_view kMusicWords = "bgm music theme tune song";

bool IsLetter(char c) {
    return std::isalpha(static_cast<unsigned char>(c)) != 0;
}
bool IsUpper(char c) {
    return std::isupper(static_cast<unsigned char>(c)) != 0;
}

uint32_t SeedOf(std::string_view name) {
    uint32_t seed = 2166136261u;
    for (char c : name) {
        seed = (seed ^ static_cast<unsigned char>(c)) * 16777619u;
    }
    return seed;
}

}  // namespace

std::vector<std::string> WordsOf(std::string_view name) {
    std::vector<std::string> words;
    for (size_t i = 0; i < name.size(); ++i) {
        if (!IsLetter(name[i])) {
            continue;
        }
        // A capital begins a word, but "BGM" is one.
        bool begins =
            i == 0 || !IsLetter(name[i - 1]) ||
            (IsUpper(name[i]) && (!IsUpper(name[i - 1]) ||
                                  (i + 1 < name.size() && IsLetter(name[i + 1]) && !IsUpper(name[i + 1]))));
        if (begins) {
            words.emplace_back();
        }
        words.back() += static_cast<char>(std::tolower(static_cast<unsigned char>(name[i])));
    }
    return words;
}

bool Names(std::string_view recipeWords, std::string_view word) {
    constexpr size_t kEnding = 3;  // letters, as in "hits" or "talking"
    while (!recipeWords.empty()) {
        std::string_view candidate = recipeWords.substr(0, recipeWords.find(' '));
        if (word.starts_with(candidate) && word.size() <= candidate.size() + kEnding &&
            (candidate.size() > 2 || word == candidate)) {
            return true;
        }
        recipeWords.remove_prefix(std::min(candidate.size() + 1, recipeWords.size()));
    }
    return false;
}

SoundPlan PlanSound(std::string_view name) {
    SoundPlan plan{.Name = std::string(name), .Seed = SeedOf(name)};
    auto words = WordsOf(name);
    bool music = std::any_of(words.begin(), words.end(),
                             [](const std::string& word) { return Names(kMusicWords, word); });
    music ? PlanTune(plan) : PlanEffect(plan);
    return plan;
}

std::vector<float> MakeSound(const SoundPlan& plan) {
    return plan.Tune ? MakeTune(plan) : MakeEffect(plan);
}

}  // namespace host
