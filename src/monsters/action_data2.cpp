#include "monsters/action_data2.h"

#include "framework/text.h"

namespace pellorin {

void ActionData2::AddNeeds(MonsterNeeds& needs) const {
    needs.BeginClip(AnimationClipName);
    for (const auto& callback : OnEnableToCallback) {
        callback->AddNeeds(needs);
    }
    needs.EndClip();
    needs.Add(BodyUse::Range, rangeNameRelativeToPrefabRoot);
}

std::string ActionData2::Describe() const {
    std::vector<std::string> texts;
    for (const auto& callback : OnEnableToCallback) {
        if (std::string text = callback->Describe(); !text.empty()) {
            texts.push_back(std::move(text));
        }
    }
    return Join(texts, "，");  // untranslated
}

}  // namespace pellorin
