#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "dialogue/dialogues2.h"
#include "engine/asset_lists.h"

// Conversations and people as older scripts hold them. The talking window looks such a conversation up by its
// key; speech bubbles show its lines and the people's faces.
namespace redev {

struct Dialogues : DataAsset {
    std::string Key;
    int Exp = 35;
    std::vector<quastel::TalkData> Lines;

    Dialogues() = default;
    // Copies the lines of a conversation of the story, with the portraits of its scene if that is loaded.
    explicit Dialogues(const pellorin::Dialogues2& dialogues);

    redev::AchievementData AchievementData() const { return {Key, Exp}; }

    // --- For translators: a row for each line, whose last two columns are read back ---
    static constexpr int Columns = 6;
    std::string Export() const;
    // Returns false, and logs it, if the rows don't match the lines.
    bool Import(std::string_view csv);
};

// A character who talks: all of his names, and a portrait for each emotion.
struct Character : DataAsset {
    std::vector<std::string> Names;
    std::vector<std::pair<std::string, const Picture*>> EmotionPair;
    const Picture* Icon = nullptr;
    std::string OfferingTableDescription;  // describes the table for gifts to this person
    std::string DenyOffering = "別人吃過，我不吃";

    // Returns the first portrait if there is none for this emotion.
    const Picture* GetPortraitSprite(std::string_view emotion) const;
};

struct CharacterList : DataAsset {
    std::vector<std::shared_ptr<Character>> Characters;

    // Returns the first character with that name, or null.
    const Character* GetCharacter(std::string_view talker) const;
};

}  // namespace redev
