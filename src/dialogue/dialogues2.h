#pragma once

#include <span>
#include <string>
#include <string_view>

#include "framework/utility.h"

namespace pellorin {

// A scripted conversation. There is one record of each for the whole run.
// PENDING: its sentences, and the story's table, which fills AllPairs
class Dialogues2 {
public:
    static inline std::vector<Pair<Dialogues2*>> AllPairs;  // the table, in order

    std::string Key;
    int Exp = 0;  // for the first time it is heard

    static void Init();                                  // gives the records their keys
    static Dialogues2* FindByKey(std::string_view key);  // none for an unknown key
    // For other tables, which are made before the keys are given out.
    // PENDING: a key that the story doesn't know is an error; as yet each gets a record that says nothing
    static Dialogues2& Named(std::string_view key);
    bool IsTalked();                                     // the player has heard it
};

}  // namespace pellorin
