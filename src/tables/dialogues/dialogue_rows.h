#pragma once

#include <vector>

#include "dialogue/dialogues2.h"

// How conversations are written down: a row for each, and in it a row for each line.
namespace pellorin {

struct Speaker {
    const char* Name;
    const char* Portrait;                                // used if the line has none
    quastel::Position Side = quastel::Position::Center;  // where the speaker usually stands
    bool IsTurnedAway = false;

    constexpr Speaker At(quastel::Position side) const { return {Name, Portrait, side, IsTurnedAway}; }
    // The portrait is mirrored, because the speaker refuses to look at the others.
    constexpr Speaker TurnedAway() const { return {Name, Portrait, Side, true}; }
};

struct LineRow {
    Speaker Who;
    const char* Text;
    const char* Portrait = nullptr;
    const char* Sfx = "";
    const char* Music = "";   // replaces the stage's music
    bool MusicStays = false;  // `Music` goes on after the talk
    const char *Actor = "", *State = "";

    // Makes the animator of the object `actor` play a state while the line is shown.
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

// The conversations of the chapters.
const std::vector<DialogueRow>& NamedDialogues();
const std::vector<DialogueRow>& Chater1Dias();
const std::vector<DialogueRow>& ExampleDialogues();  // of the developers' stage

// The speakers, with their usual portraits. The person who speaks most in a talk is in the middle, the others
// are beside him. If there is only one other speaker, the dialogue window chooses a free side for him.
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

// Music that belongs to persons: to Simmer, and to people who flatter the powerful.
inline constexpr const char *kSimmersTheme = "event:/BGM/SimmerTheme",
                            *kLickspittle = "event:/BGM/_Chpt_01_Lickspittle";

}  // namespace pellorin
