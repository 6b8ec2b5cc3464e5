#pragma once

#include <vector>

#include "dialogue/dialogues2.h"

// How conversations are written down: a row for each, and in it a row for each line.
namespace pellorin {

struct Speaker {
    const char* Name;
    const char* Portrait;                                // unless the line has another one
    quastel::Position Side = quastel::Position::Center;  // where he likes to stand
};

struct LineRow {
    Speaker Who;
    const char* Text;
    const char* Portrait = nullptr;
    const char* Sfx = "";
    const char* Music = "";   // in place of the stage's,
    bool MusicStays = false;  // for good
};

struct DialogueRow {
    const char* Key;
    int Exp;
    std::vector<LineRow> Lines;
};

// The chapters.
const std::vector<DialogueRow>& NamedDialogues();
const std::vector<DialogueRow>& Chater1Dias();

// The people, with their usual faces.
namespace speakers {
// clang-format off
using enum quastel::Position;
inline constexpr Speaker
    Nobody{"", "Npc_none", Right},
    Simmer{"西米", "SimmerDialogue_Smile"},
    Khamur{"克哈穆爾", "SkeletonDia", Right},
    Wei{"志偉", "ZhiWeiDia", Right},
    Yating{"雅婷", "YaTing", Left},
    Grill{"橘兒", "Grill_Idle"},
    ForestKing{"森林之王", "Grill_MaskShadow"},
    BigVine{"大藤蔓", "VineBoss", Left},
    Briar{"棘笆", "VineDia", Left},
    Cone{"甜筒", "CookieConeDia", Right},
    Zhang{"張伯", "PoskaDia", Right},
    Wangcai{"旺財", "WangCaiDai", Right},
    Professor{"蕈菇教授", "ProfessorFungus_Smile", Right},
    IDump{"iDump", "Dia_iBot"},
    Nickle{"奈珂", "Nickle", Right},
    Rob{"阿祥", "Rob_Smile", Right},
    Computer{"電腦", "Npc_none"},
    Somebody{"？？？", "Npc_none"},
    OldPhoto{"舊照片", "Dia_Picture_SimmerGrill"};
// clang-format on
}  // namespace speakers

}  // namespace pellorin
