#include "dialogue/dialogues2.h"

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

bool Dialogues2::IsTalked() {
    return UserStatus::Current().Talked.Contains(this);
}

}  // namespace pellorin
