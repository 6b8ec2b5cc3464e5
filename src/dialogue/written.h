#pragma once

#include <algorithm>
#include <string_view>

#include "dialogue/dialogues2.h"

namespace pellorin {

// Returns whether the conversation is a text on a sign or a wall. In some of these texts the name of the sign
// is in the place of the speaker's name.
inline bool IsWritten(const Dialogues2& dialogue) {
    static constexpr std::string_view kSigns[] = {"留言板", "餐廳招牌", "紙條", "螢幕", "星門簡報"};
    // The portraits of texts without a speaker's name: one is empty, the other is a drawing.
    static constexpr std::string_view kPictures[] = {"Npc_none", "OthrtowrldPaper"};
    return std::ranges::all_of(dialogue.Sentences, [](const Sentence& line) {
        return line.Name.empty() ? std::ranges::find(kPictures, line.Portrait) != std::end(kPictures)
                                 : std::ranges::find(kSigns, line.Name) != std::end(kSigns);
    });
}

}  // namespace pellorin
