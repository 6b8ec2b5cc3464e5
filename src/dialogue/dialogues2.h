#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "framework/utility.h"
#include "host/drawing/picture.h"
#include "localization/localization_manager.h"

namespace redev::quastel {

// The portrait of the talking window that shows the speaker.
enum class Position : int { Left = 0, Center = 1, Right = 2 };

// A line as older scripts know it. They get one whenever a line begins.
struct TalkData {
    std::string Text, Name;
    std::string Emotion;  // names the speaker's portrait
    const Picture* EmotionFile = nullptr;
    std::string TextInEnglish, TextInSimplfiedChinese;
    bool XFlip = false;
    quastel::Position Position = quastel::Position::Left;

    // The player's own languages have no column here: they get the source text.
    std::string GetText(Language language) const;
};

}  // namespace redev::quastel

namespace pellorin {

// One line of a conversation. Its texts are source texts.
class Sentence {
public:
    std::string Text;
    std::string Name;      // the speaker's; empty for signs and voices
    std::string Portrait;  // names the picture; the window shows the one from the conversation's scene
    quastel::Position Position = quastel::Position::Center;
    bool XFlip = false;
    std::string Sfx;           // an event that is heard as the line begins
    std::string ReplacingBGM;  // takes the place of the stage's music,
    bool BgmResuminig = true;  // which comes back when the conversation is over
    std::string Actor, State;  // an object in the stage, and the state that it plays then

    const Picture* GetPortraitSprite() const;
    // Returns the same object each time.
    const TalkData& GetTalkData() const;

private:
    mutable std::optional<TalkData> _talkdata;
};

// A conversation. The story's table holds one record of each for the whole run: scripts start it, the talking
// window plays it, and the saved game remembers by its key that it was heard.
class Dialogues2 {
public:
    std::string Key;
    int Exp = 0;  // experience for hearing it the first time
    std::vector<Sentence> Sentences;

    int Count() const { return static_cast<int>(Sentences.size()); }
    const Sentence& operator[](int index) const { return Sentences.at(static_cast<size_t>(index)); }
    bool IsTalked() const;  // the player has heard it

    // Registers the story's table. Until then nothing is found.
    static void Init();
    static Dialogues2* FindByKey(std::string_view key);  // none for an unknown key
    // For tables that are made before this one. An unknown key is logged, and its conversation has no lines.
    static Dialogues2& Named(std::string_view key);
};

}  // namespace pellorin
