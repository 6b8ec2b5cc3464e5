#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "framework/utility.h"
#include "host/drawing/picture.h"
#include "localization/localization_manager.h"

namespace redev::quastel {

// Where the speaker's portrait is in the talking window.
enum class Position : int { Left = 0, Center = 1, Right = 2 };

// A line in the form that older scripts use. `LineStarted` gets it each time that a line begins.
struct TalkData {
    std::string Text, Name;
    std::string Emotion;  // this decides which portrait of the speaker is shown
    const Picture* EmotionFile = nullptr;
    std::string TextInEnglish, TextInSimplfiedChinese;
    bool XFlip = false;
    quastel::Position Position = quastel::Position::Left;

    // Returns the text in this language. There are only translations to English and simplified Chinese here.
    // For other languages this returns the untranslated text.
    std::string GetText(Language language) const;
};

}  // namespace redev::quastel

namespace pellorin {

// One line of a conversation. Its texts are untranslated.
class Sentence {
public:
    std::string Text;
    std::string Name;      // name of the speaker; empty for signs and voices
    std::string Portrait;  // name of an image in the conversation's scene
    quastel::Position Position = quastel::Position::Center;
    bool XFlip = false;
    std::string Sfx;           // sound event that plays when the line begins
    std::string ReplacingBGM;  // music event that replaces the stage's music
    bool BgmResuminig = true;  // true: the stage's music continues after the conversation
    std::string Actor, State;  // an object in the stage, and the state that it plays when the line begins

    const Picture* GetPortraitSprite() const;
    // The result is cached, so the reference stays valid.
    const TalkData& GetTalkData() const;

private:
    mutable std::optional<TalkData> _talkdata;
};

// A conversation. The story's table contains one object for each conversation, which exists as long as the
// program runs. Scripts start the conversation, and the talking window plays it. The saved game stores its
// key when the player has seen it.
class Dialogues2 {
public:
    std::string Key;
    int Exp = 0;  // experience points for hearing the conversation for the first time
    std::vector<Sentence> Sentences;

    int Count() const { return static_cast<int>(Sentences.size()); }
    const Sentence& operator[](int index) const { return Sentences.at(static_cast<size_t>(index)); }
    bool IsTalked() const;  // returns whether the player has already seen this conversation

    // Registers the story's table. Before this call no conversation can be found.
    static void Init();
    static Dialogues2* FindByKey(std::string_view key);  // returns null if no conversation has this key
    // Returns the conversation with this key. Can be called before `Init`, so that other tables can use it.
    // If the key is wrong, logs an error, and returns a conversation without lines.
    static Dialogues2& Named(std::string_view key);
};

}  // namespace pellorin
