#pragma once

#include <algorithm>
#include <string_view>

#include "dialogue/dialogues2.h"

namespace pellorin {

// True for a text that is read from a sign or a wall. Some of these have a name where a speaker would be.
inline bool IsWritten(const Dialogues2& dialogue) {
    static constexpr std::string_view kSigns[] = {"留言板", "餐廳招牌", "紙條", "螢幕", "星門簡報"};
    static constexpr std::string_view kPictures[] = {"Npc_none", "OthrtowrldPaper"};  // one is a drawing
    return std::ranges::all_of(dialogue.Sentences, [](const Sentence& line) {
        return line.Name.empty() ? std::ranges::find(kPictures, line.Portrait) != std::end(kPictures)
                                 : std::ranges::find(kSigns, line.Name) != std::end(kSigns);
    });
}

}  // namespace pellorin
