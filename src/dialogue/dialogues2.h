#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "framework/utility.h"
#include "host/drawing/picture.h"
#include "localization/localization_manager.h"

namespace redev::quastel {

// The place in the talking window where the speaker's portrait shows.
enum class Position : int { Left = 0, Center = 1, Right = 2 };

// A line in the form that older scripts use: `LineStarted` passes one on whenever a line begins.
struct TalkData {
    std::string Text, Name;
    std::string Emotion;  // names the speaker's portrait
    const Picture* EmotionFile = nullptr;
    std::string TextInEnglish, TextInSimplfiedChinese;
    bool XFlip = false;
    quastel::Position Position = quastel::Position::Left;

    // Only English and simplified Chinese have a column here; other languages get the untranslated text.
    std::string GetText(Language language) const;
};

}  // namespace redev::quastel

namespace pellorin {

// One line of a conversation. Its texts are untranslated.
class Sentence {
public:
    std::string Text;
    std::string Name;      // the speaker's; empty for signs and voices
    std::string Portrait;  // name of an image in the conversation's scene
    quastel::Position Position = quastel::Position::Center;
    bool XFlip = false;
    std::string Sfx;           // sound event that plays as the line begins
    std::string ReplacingBGM;  // music event that replaces the stage's music
    bool BgmResuminig = true;  // the stage's music comes back after the conversation
    std::string Actor, State;  // an object in the stage, and the state that it plays as the line begins

    const Picture* GetPortraitSprite() const;
    // Returns the same object each time.
    const TalkData& GetTalkData() const;

private:
    mutable std::optional<TalkData> _talkdata;
};

// A conversation. The story's table holds each of them once, until the program ends: scripts start it, the
// talking window plays it, and the saved game remembers by its key that it was heard.
class Dialogues2 {
public:
    std::string Key;
    int Exp = 0;  // experience for hearing it the first time
    std::vector<Sentence> Sentences;

    int Count() const { return static_cast<int>(Sentences.size()); }
    const Sentence& operator[](int index) const { return Sentences.at(static_cast<size_t>(index)); }
    bool IsTalked() const;  // whether the player has heard it

    // Registers the story's table. Until then no conversation is found.
    static void Init();
    static Dialogues2* FindByKey(std::string_view key);  // null for an unknown key
    // Returns the conversation of that key for tables that are made before this one. An unknown key is
    // logged, and its conversation has no lines.
    static Dialogues2& Named(std::string_view key);
};

}  // namespace pellorin
