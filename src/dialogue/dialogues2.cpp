#include "dialogue/dialogues2.h"

#include <algorithm>
#include <deque>

#include "progress/user_status.h"

namespace pellorin {
namespace {

RecordTable<Dialogues2> dialogues;

}  // namespace

void Dialogues2::Init() {
    dialogues.Clear();
    for (const auto& [name, dialogue] : AllPairs) {
        dialogue->Key = name;
        dialogues.Add(name, *dialogue);
    }
}

Dialogues2* Dialogues2::FindByKey(std::string_view key) {
    return dialogues.Find(key);
}

Dialogues2& Dialogues2::Named(std::string_view key) {
    const auto known = std::ranges::find(AllPairs, key, &Pair<Dialogues2*>::Name);
    if (known != AllPairs.end()) {
        return *known->Data;
    }
    static std::deque<Dialogues2> silent;
    AllPairs.push_back({std::string(key), &silent.emplace_back()});
    return silent.back();
}

bool Dialogues2::IsTalked() {
    return UserStatus::Current().Talked.Contains(this);
}

}  // namespace pellorin
