/*
 * Builds a handful of test conversations on the first call and returns the same vector on later
 * calls.
 */
#include "tables/dialogues/dialogue_rows.h"

namespace pellorin {

// Conversations that only developers see.
const std::vector<DialogueRow>& ExampleDialogues() {
    using speakers::Nobody;
    using enum quastel::Position;
    // `At` returns a changed copy, so only the second line of `Example` is on the right; the lines
    // after it are on the left again.
    constexpr Speaker kSomebody{"名稱", "Npc_none", Left};
    static const std::vector<DialogueRow> rows{
        {"Example_Result", 0, {{Nobody, "好了，對話變了"}}},
        {"ExampleCondition", 0, {{Nobody, "條件對話，講過這個之後才會開啟另一句"}}},
        {"TalkeToLeft", 0, {{Nobody, "先跟左邊的講話"}}},
        {"TalkeToLeft2", 0, {{Nobody, "測試"}}},
        {"TalkeToRight", 0, {{Nobody, "先跟右邊的那個傢伙講話"}}},
        {"Example",
         0,
         {{kSomebody, "對話範例"},
          {kSomebody.At(Right), "講完話才會繼續"},
          {kSomebody, "對話3"},
          {kSomebody, "對話4"},
          {kSomebody, "對話4"},
          {kSomebody, "對話5"}}},
    };
    return rows;
}

}  // namespace pellorin
