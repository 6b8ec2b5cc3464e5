#include "host/sound/recipe.h"

#include <algorithm>
#include <cctype>
#include <map>
#include <utility>

namespace host {
namespace {

constexpr std::string_view kMusicWords = "bgm music theme tune song";

// Returns true for letters, digits, and every byte of a character beyond ASCII.
bool IsLetter(char c) {
    return static_cast<unsigned char>(c) >= 0x80 || std::isalnum(static_cast<unsigned char>(c)) != 0;
}
bool IsUpper(char c) {
    return std::isupper(static_cast<unsigned char>(c)) != 0;
}

std::vector<std::string> WordsOf(std::string_view part) {
    std::vector<std::string> words;
    for (size_t i = 0; i < part.size(); ++i) {
        if (!IsLetter(part[i])) {
            continue;
        }
        // A capital begins a new word, but several capitals in a row are one word, such as "BGM".
        const bool afterLetter = i > 0 && IsLetter(part[i - 1]);
        const bool beforeSmall = i + 1 < part.size() && IsLetter(part[i + 1]) && !IsUpper(part[i + 1]);
        if (!afterLetter || (IsUpper(part[i]) && (!IsUpper(part[i - 1]) || beforeSmall))) {
            words.emplace_back();
        }
        words.back() += static_cast<char>(std::tolower(static_cast<unsigned char>(part[i])));
    }
    return words;
}

// Returns true if both words are the same, or if `word` only has an additional ending: "talking" is a form of
// "talk".
bool IsForm(std::string_view word, std::string_view of) {
    const size_t ending = of.size() > 3 ? 3 : of.size() == 3 ? 1 : 0;
    return word.starts_with(of) && word.size() <= of.size() + ending;
}

uint32_t SeedOf(std::string_view name) {
    uint32_t seed = 2166136261u;
    for (char c : name) {
        seed = (seed ^ static_cast<unsigned char>(c)) * 16777619u;
    }
    return seed;
}

}  // namespace

NameParts PartsOf(std::string_view name) {
    NameParts parts;
    while (!name.empty()) {
        const size_t slash = name.rfind('/');
        parts.push_back(WordsOf(name.substr(slash + 1)));  // a name without a slash has only one part
        name = name.substr(0, slash == std::string_view::npos ? 0 : slash);
    }
    return parts;
}

bool Calls(const std::vector<std::string>& words, std::string_view recipeWords) {
    while (!recipeWords.empty()) {
        const std::string_view wanted = recipeWords.substr(0, recipeWords.find(' '));
        if (std::any_of(words.begin(), words.end(),
                        [&](const std::string& word) { return IsForm(word, wanted); })) {
            return true;
        }
        recipeWords.remove_prefix(std::min(wanted.size() + 1, recipeWords.size()));
    }
    return false;
}

SoundPlan PlanSound(std::string_view name) {
    SoundPlan plan{.Name = std::string(name), .Seed = SeedOf(name)};
    const NameParts parts = PartsOf(name);
    const bool music =
        std::any_of(parts.begin(), parts.end(), [](const auto& words) { return Calls(words, kMusicWords); });
    music ? PlanTune(plan, parts) : PlanEffect(plan, parts);
    return plan;
}

const SoundPlan& PlanWithMoreMusicians(const SoundPlan& plan, int joined) {
    static std::map<std::pair<const SoundPlan*, int>, SoundPlan> plans;
    const auto [fuller, isNew] = plans.try_emplace({&plan, joined}, plan);
    fuller->second.ExtraGroups = joined;
    return fuller->second;
}

std::vector<float> MakeSound(const SoundPlan& plan) {
    return plan.IsMusic() ? MakeTune(plan) : MakeEffect(plan);
}

}  // namespace host
