/*
 * Builds short test conversations and finds table entries by index. `Saying` builds each sample at
 * its first request. The sample is a local static, so later calls return a reference to the same
 * object.
 */
#include "dialogue/sample_dialogues.h"

#include "tables/dialogues/dialogues_list.h"

namespace pellorin {
namespace {

Dialogues2 Saying(std::initializer_list<const char*> lines) {
    Dialogues2 dialogue;
    for (const char* line : lines) {
        dialogue.Sentences.emplace_back().Text = line;
    }
    return dialogue;
}

}  // namespace

const Dialogues2& SampleDialogues::WeaponShop() {
    static const Dialogues2 sample = Saying({"這是武器屋"});
    return sample;
}
const Dialogues2& SampleDialogues::Example() {
    static const Dialogues2 sample = Saying({"範例", "第二句"});
    return sample;
}
const Dialogues2& SampleDialogues::DanagerField() {
    static const Dialogues2 sample = Saying({"前面有怪"});
    return sample;
}

void FindById(std::span<const DialoguesID> ids, std::vector<const Dialogues2*>& list) {
    const auto& all = DialoguesList::Table();
    for (DialoguesID id : ids) {
        // A negative ID becomes a huge `size_t`, so it also fails the range check and gives null.
        const auto place = static_cast<size_t>(id);
        list.push_back(place < all.size() ? all[place] : nullptr);
    }
}

}  // namespace pellorin
