#pragma once

#include <vector>

#include "dialogue/dialogues2.h"

// The format of the tables with conversations. Each conversation has a row, which contains a row for each
// line of text.
namespace pellorin {

struct Speaker {
    const char* Name;
    const char* Portrait;                                // used if the line has no portrait of its own
    quastel::Position Side = quastel::Position::Center;  // where the speaker usually stands
    bool IsTurnedAway = false;

    constexpr Speaker At(quastel::Position side) const { return {Name, Portrait, side, IsTurnedAway}; }
    // Mirrors the portrait, because the speaker refuses to look at the others.
    constexpr Speaker TurnedAway() const { return {Name, Portrait, Side, true}; }
};

struct LineRow {
    Speaker Who;
    const char* Text;
    const char* Portrait = nullptr;
    const char* Sfx = "";
    const char* Music = "";   // if set, plays instead of the stage's music
    bool MusicStays = false;  // whether `Music` continues after the dialogue
    const char *Actor = "", *State = "";

    // While this line is shown, the animator of the object `actor` plays the state `state`.
    constexpr LineRow Plays(const char* actor, const char* state) const {
        LineRow row = *this;
        row.Actor = actor;
        row.State = state;
        return row;
    }
};

struct DialogueRow {
    const char* Key;
    int Exp;
    std::vector<LineRow> Lines;
};

// Return the conversations of the chapters.
const std::vector<DialogueRow>& NamedDialogues();
const std::vector<DialogueRow>& Chater1Dias();
const std::vector<DialogueRow>& ExampleDialogues();  // for the developers' example stage

// The speakers with their usual portraits. The person who speaks most in a conversation is in the middle, and
// the others are at the sides. If only two people speak, the dialogue window chooses a side for the second
// one.
namespace speakers {
// clang-format off
using enum quastel::Position;
inline constexpr Speaker
    Nobody{"", "Npc_none"},
    Simmer{"西米", "SimmerDialogue_Smile"},
    Khamur{"克哈穆爾", "SkeletonDia", Left},
    Wei{"志偉", "ZhiWeiDia"},
    Yating{"雅婷", "YaTing", Left},
    Grill{"橘兒", "Grill_Idle"},
    ForestKing{"森林之王", "Grill_MaskShadow"},
    BigVine{"大藤蔓", "VineBoss"},
    Briar{"棘笆", "VineDia"},
    Cone{"甜筒", "CookieConeDia"},
    Zhang{"張伯", "PoskaDia"},
    Wangcai{"旺財", "WangCaiDai", Left},
    Professor{"蕈菇教授", "ProfessorFungus_Smile"},
    IDump{"iDump", "Dia_iBot"},
    Nickle{"奈珂", "Nickle"},
    Rob{"阿祥", "Rob_Smile"},
    Computer{"電腦", "Npc_none"},
    Somebody{"？？？", "Npc_none"},
    OldPhoto{"舊照片", "Dia_Picture_SimmerGrill"};
// clang-format on
}  // namespace speakers

// Music for certain people: for Simmer, and for those who flatter powerful people.
inline constexpr const char *kSimmersTheme = "event:/BGM/SimmerTheme",
                            *kLickspittle = "event:/BGM/_Chpt_01_Lickspittle";

}  // namespace pellorin
