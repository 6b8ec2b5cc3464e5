#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "dialogue/dialogues2.h"
#include "engine/asset_lists.h"

// Conversations and people in the form that older scripts use. Speech bubbles show the lines and portraits
// that are stored here. The talking window only uses the key, and shows the `Dialogues2` with this key.
namespace redev {

struct Dialogues : DataAsset {
    std::string Key;
    int Exp = 35;
    std::vector<quastel::TalkData> Lines;

    Dialogues() = default;
    // Copies the lines of a conversation. If the scene with its portraits is loaded, copies the portraits,
    // too.
    explicit Dialogues(const pellorin::Dialogues2& dialogues);

    redev::AchievementData AchievementData() const { return {Key, Exp}; }

    // --- For translators: a row for each line, whose last two columns are read back ---
    static constexpr int Columns = 6;
    std::string Export() const;
    // If the rows don't match the lines, returns false and writes this to the log.
    bool Import(std::string_view csv);
};

// A person who talks: all names of this person, and a portrait for each emotion.
struct Character : DataAsset {
    std::vector<std::string> Names;
    std::vector<std::pair<std::string, const Picture*>> EmotionPair;
    const Picture* Icon = nullptr;
    std::string OfferingTableDescription;  // text about the table where the hero gives things to this person
    std::string DenyOffering = "別人吃過，我不吃";

    // Returns the portrait for this emotion. If there is none, returns the first portrait.
    const Picture* GetPortraitSprite(std::string_view emotion) const;
};

struct CharacterList : DataAsset {
    std::vector<std::shared_ptr<Character>> Characters;

    // Returns the first person who has this name, or null.
    const Character* GetCharacter(std::string_view talker) const;
};

}  // namespace redev
