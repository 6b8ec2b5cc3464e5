#pragma once

#include <algorithm>
#include <string_view>

#include "dialogue/dialogues2.h"

namespace pellorin {

// True if the conversation is a text on a sign or a wall. Some of these name the sign in place of a speaker.
inline bool IsWritten(const Dialogues2& dialogue) {
    static constexpr std::string_view kSigns[] = {"留言板", "餐廳招牌", "紙條", "螢幕", "星門簡報"};
    // The portraits of texts without a name: no image, and a drawing.
    static constexpr std::string_view kPictures[] = {"Npc_none", "OthrtowrldPaper"};
    return std::ranges::all_of(dialogue.Sentences, [](const Sentence& line) {
        return line.Name.empty() ? std::ranges::find(kPictures, line.Portrait) != std::end(kPictures)
                                 : std::ranges::find(kSigns, line.Name) != std::end(kSigns);
    });
}

}  // namespace pellorin
